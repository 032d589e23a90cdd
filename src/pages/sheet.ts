// The spreadsheet's page: what it can do, its frame, then what starts, in order.

import { keepDocument } from '../editor/document/keep-document'
import { startEditorPage } from '../editor/editor-page'
import { alphabetCommands } from '../language/scripts/conversion-commands'
import { startUzbekTools } from '../language/start'
import { startLayout } from '../phone/layout/phone-layout'
import { startPhoneEditor } from '../phone/start-editor'
import { phoneSheetTools } from '../phone/tools/sheet-tools'
import { startPhoneBridge } from '../platform/device/bridge'
import { startAssist } from '../sheet/assist/start-assist'
import { startCharts } from '../sheet/charts/start-charts'
import { sumCommands } from '../sheet/editing/areas/auto-sum'
import { clearCommands } from '../sheet/editing/areas/clear'
import { fillCommands, startFilling } from '../sheet/editing/areas/fill'
import { startClipboard } from '../sheet/editing/clipboard/clipboard'
import { formulaBar, startNameBox } from '../sheet/editing/formula-bar'
import { publishAutomation } from '../sheet/files/automation'
import { expectFile, expectFormats } from '../sheet/files/formats'
import { publishPhoneHooks } from '../sheet/files/phone-hooks'
import { workbookDocument } from '../sheet/files/workbook-document'
import { startFilters } from '../sheet/filters/start-filters'
import { startFind } from '../sheet/find/find-bar'
import { startFormatLists } from '../sheet/format/format-lists'
import { lookCommands } from '../sheet/format/looks'
import { numberCommands } from '../sheet/format/numbers'
import { startPainter } from '../sheet/format/painter'
import { startStates } from '../sheet/format/states'
import { startStatus } from '../sheet/grid/status'
import { keySections } from '../sheet/input/key-list'
import { startTouch } from '../sheet/input/touch/start-touch'
import { startPictures } from '../sheet/pictures/picture-layer'
import { startPivots } from '../sheet/pivots/pivot-commands'
import { startPrinting } from '../sheet/print/printing'
import { startContextMenu } from '../sheet/ribbon/context-menu'
import { tabs, titlePlaces } from '../sheet/ribbon/tabs'
import { viewCommands } from '../sheet/ribbon/view-commands'
import { startRules } from '../sheet/rules/start-rules'
import { basicCommands } from '../sheet/screen/basic-commands'
import { commands } from '../sheet/screen/commands'
import { createScreen } from '../sheet/start/create-screen'
import { goToName } from '../sheet/structure/go-to-name'
import { mergeCommands } from '../sheet/structure/merge'
import { nameCommands } from '../sheet/structure/name-command'
import { noteCommands } from '../sheet/structure/notes'
import { protectionCommands } from '../sheet/structure/protection'
import { lineCommands } from '../sheet/structure/rows-columns'
import { sheetCommands } from '../sheet/structure/sheet-changes'
import { sheetBar, startSheetTabs } from '../sheet/structure/sheet-tabs'
import { sortCommands } from '../sheet/structure/sorting'
import { textConversion } from '../sheet/tools/convert-texts'
import { dataToolCommands } from '../sheet/tools/data-tools'
import { startValidation } from '../sheet/validation/start-validation'
import { need } from '../shell/base/dom'
import { expectWhenQuiet } from '../shell/base/load-script'
import { startPage } from '../shell/start/start-page'
import { _t } from '../shell/texts/translate'
import { chartDrawings } from '../shell/ui/drawings/charts'
import { spreadsheetDrawings } from '../shell/ui/drawings/spreadsheet'
import { addDrawings } from '../shell/ui/icon-drawings'
import { startOwnLists } from '../workspace/own-lists'

// Builds the spreadsheet's page in one run from top to bottom, where later steps use what earlier
// ones made. The screen comes first and is handed to the tools that work on it, and their commands
// gather in one shared list. The kept document wraps the workbook of that screen and gives
// autosave, name and read-only state to the parts that need them. The frame then receives the
// screen, the commands and the document together. Opening the document comes last, when the tools
// have been started.
startPhoneBridge()
expectFile()
startLayout()
startPage()
// The drawings are registered before the commands and the ribbon, which may ask for them, are put
// together.
addDrawings(spreadsheetDrawings, chartDrawings)
startOwnLists()
startUzbekTools()

// The screen needs the formula bar; the page puts it in its place.
const above = formulaBar()
// The bar is already in the body when createScreen runs; the same element goes to the frame
// further down as bars.above.
document.body.prepend(above)
const screen = createScreen(need('#gridWrap'))
// Nothing in this first batch needs more than the screen. The starters written inside the list run
// as arguments, in this order, before add itself is called.
commands.add(
  basicCommands,
  clearCommands,
  startClipboard(screen),
  fillCommands,
  sumCommands,
  lookCommands,
  numberCommands,
  startPainter(screen),
  lineCommands,
  mergeCommands,
  noteCommands,
  nameCommands,
  sortCommands,
  sheetCommands,
  protectionCommands,
  viewCommands,
  startTouch(screen),
)
const guide = startAssist(screen)
/**
 * Has to stand between the two batches: it needs the screen, and finding, printing and text
 * conversion below need its autosave or its name.
 */
const kept = keepDocument(workbookDocument(screen))
// kept.name.get is handed over uncalled, so the printing can ask for the name when it needs it and
// isn't tied to the one known at start.
commands.add(
  startFind(screen, kept.autosave.snapshot),
  startFilters(screen),
  startRules(screen),
  startCharts(screen),
  startPivots(screen),
  startPrinting(screen, kept.name.get),
  startValidation(screen),
  dataToolCommands,
  textConversion(kept.autosave),
  alphabetCommands,
)
startPictures(screen)

// The screen had to exist before the document could be kept, so it gets the read-only state only
// now, in a second step.
screen.join({ readOnly: kept.readOnly })
// In the zoom part, the current zoom is read through an arrow at each call, while setZoom is
// passed without its object and so must not depend on being called on the grid.
startEditorPage({
  context: screen,
  commands,
  document: kept,
  icon: 'sheet',
  nameTitle: _t('Jadval nomi'),
  title: titlePlaces,
  tabs: tabs(),
  bars: { above, below: sheetBar() },
  facts: [{ id: 'stMode', text: _t('Tayyor') }, { id: 'stAgg' }],
  zoom: { area: screen.grid.box, zoom: () => screen.grid.zoom, setZoom: screen.grid.setZoom },
  keys: keySections,
  onKey: screen.onKey,
  // Goes through the screen's event, so whoever listens to 'states' also hears the requests that
  // come from the frame.
  showStates: () => screen.emit('states'),
})
// The record keeps what is being typed; it lets go of it when the edit ends.
screen.on('typing', () => screen.edit.open && kept.autosave.touchLocal())
screen.on('edit', () => {
  // The record may not exist yet, hence the question mark. With the edit closed and a draft still
  // in the record, touchLocal runs once more; with the edit open, or with no draft left,
  // refreshing the status is enough.
  if (!screen.edit.open && kept.record?.editDraft) kept.autosave.touchLocal()
  else kept.autosave.status()
})

// From here to the phone editor no result is kept: these starters run after the frame has been
// started and before the document is asked to open.
startNameBox(screen, name => goToName(screen, name))
startFilling(screen)
startFormatLists(screen)
startStates(screen)
startSheetTabs(screen)
startContextMenu(screen)
startStatus(screen)
publishPhoneHooks(screen)
startPhoneEditor(phoneSheetTools)
/**
 * Gives back a function that is held until the document has opened, so that readiness isn't
 * reported while the opening is still going on.
 */
const ready = publishAutomation(screen, kept, guide)
// The page doesn't wait for this promise. Both steps inside run only if the opening succeeds;
// after a rejection neither is reached.
void kept.open().then(() => {
  ready()
  // The function is passed, not called, which leaves the moment to expectWhenQuiet.
  expectWhenQuiet(expectFormats)
})
