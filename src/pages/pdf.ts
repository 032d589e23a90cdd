// The PDF page: its frame, then what starts, in order.

import { startFrame } from '../editor/frame'
import { showStates } from '../editor/states'
import { batchCommands } from '../pdf/batch/batch-command'
import { startCompare } from '../pdf/compare/compare'
import { convertCommands } from '../pdf/convert/commands'
import { leave } from '../pdf/file/leave'
import { showHomeIcon, startName } from '../pdf/file/name'
import { startDamageNotice } from '../pdf/file/opening/damage-notice'
import { createSaving, sharedFile } from '../pdf/file/out/save'
import { startPending } from '../pdf/file/pending'
import { startFoundMarks } from '../pdf/find/found-marks'
import { addOutline } from '../pdf/find/outline'
import { addResults } from '../pdf/find/results'
import { createSearch } from '../pdf/find/search'
import { startSearchBar } from '../pdf/find/search-bar'
import { startSidePanel } from '../pdf/find/side-panel'
import { addThumbnails } from '../pdf/find/thumbnails'
import { createFormEditor } from '../pdf/forms/form-editor'
import { startFingers } from '../pdf/input/fingers'
import { startReadingKeys } from '../pdf/input/keys'
import { pagerCommands, statusBar } from '../pdf/input/pager'
import { phoneBar, startBack } from '../pdf/input/phone-bar'
import { startSelectAll } from '../pdf/input/select-all'
import { startSelectionBar } from '../pdf/input/selection-bar'
import { startWheel } from '../pdf/input/wheel'
import { startWriting } from '../pdf/input/writing'
import { startMarks } from '../pdf/marks/start-marks'
import { createOutlineEditor } from '../pdf/outline/outline-editor'
import { copyCommands } from '../pdf/pages/copy-commands'
import { createOrganiser } from '../pdf/pages/organiser/organiser-command'
import { pageCommands } from '../pdf/pages/page-commands'
import { partCommands } from '../pdf/pages/part-commands'
import { startFormNotice } from '../pdf/protect/form-notice'
import { protectCommands } from '../pdf/protect/protect-commands'
import { startScanHint } from '../pdf/recognise/hint'
import { recogniseCommands } from '../pdf/recognise/recognise-command'
import { startStates } from '../pdf/ribbon/states'
import { keySections, TITLE, tabs } from '../pdf/ribbon/tabs'
import { commands, run } from '../pdf/screen/commands'
import { stampCommands } from '../pdf/stamps/stamp-commands'
import { createScreen } from '../pdf/start/create-screen'
import { fileCommands } from '../pdf/start/file-commands'
import { startFile } from '../pdf/start/start-file'
import { startDropping } from '../pdf/tools/added/dropped'
import { fieldCommands, startFields } from '../pdf/view/layers/fields'
import { startSelecting } from '../pdf/view/layers/selecting'
import { restoreView, viewCommands } from '../pdf/view/view-commands'
import { startLayout } from '../phone/layout/phone-layout'
import { setView } from '../phone/layout/view-mode'
import { startPhonePdf } from '../phone/start-pdf'
import { startPhoneBridge } from '../platform/device/bridge'
import { $, h, need } from '../shell/base/dom'
import { publish } from '../shell/base/publish'
import { isPhone } from '../shell/input/phone-layout'
import { startPage } from '../shell/start/start-page'
import { _t } from '../shell/texts/translate'
import { pdfDrawings } from '../shell/ui/drawings/pdf'
import { addDrawings } from '../shell/ui/icon-drawings'
import { startOwnLists } from '../workspace/own-lists'

startPhoneBridge()
startLayout()
startPage()
addDrawings(pdfDrawings)
startOwnLists()
const stage = need('.pdf-stage')
/**
 * The one screen that nearly everything below is given. It is made from the stage, so the stage
 * has to be looked up first.
 */
const screen = createScreen(stage)
const side = startSidePanel(need('.pdf-viewer'))
/**
 * Shared by the search bar, the results, the found marks and the comparison, so that they work on
 * one search.
 */
const search = createSearch(screen)
const searchBar = startSearchBar(screen, search, stage)
/**
 * Comes before the saving, which takes it. Leaving the page and the file commands need both;
 * opening the file needs this one alone.
 */
const pending = startPending(screen)
const saving = createSaving(screen, pending)
startDamageNotice(screen)
/**
 * Handed to the thumbnails, outline, marks, results and comparison. The layout is asked for at
 * each call, not once at the start, so a change of it counts from the next call on.
 */
const closeOnPhone = () => {
  if (isPhone()) side.close()
}

/**
 * Bundles what leave needs, so that callers pass an address and nothing else. The promise is
 * dropped, so they get nothing to wait for.
 */
const go = (address: string) => void leave(screen, pending, saving, address)

const organiser = createOrganiser(screen, saving, go)
addThumbnails(screen, side, closeOnPhone)
/**
 * Made before addOutline, which takes it; its own commands are added separately below.
 */
const outlineEditor = createOutlineEditor(screen, side)
const outlineCommands = addOutline(screen, side, closeOnPhone, outlineEditor)
/**
 * Stands before the form editor and the commands, which use parts of it: putAway, editor and
 * commands.
 */
const marks = startMarks(screen, {
  stage,
  selection: startSelectionBar(screen),
  side,
  afterChoice: closeOnPhone,
})
const formEditor = createFormEditor(screen, marks.putAway)
const resultCommands = addResults(screen, search, side, closeOnPhone)
startFoundMarks(screen, search)
const compareCommands = startCompare(screen, search, side, closeOnPhone)

// Filled before the frame starts, which is given the same object.
commands.add(
  viewCommands,
  marks.commands,
  protectCommands(marks.editor.take),
  stampCommands(marks.editor),
  fieldCommands,
  side.commands,
  searchBar.commands,
  outlineCommands,
  resultCommands,
  pagerCommands,
  formEditor.commands,
  outlineEditor.commands,
  organiser.commands,
  pageCommands,
  partCommands(go),
  copyCommands(go),
  fileCommands(saving, pending),
  convertCommands(go),
  recogniseCommands,
  compareCommands,
  batchCommands,
)
stage.append(h('div', { id: 'pagePill', 'aria-hidden': 'true' }))
startFrame({
  context: screen,
  commands,
  icon: 'pdf',
  name: 'PDF',
  nameTitle: _t('PDF fayl nomi'),
  badge: 'PDF',
  title: TITLE,
  tabs: tabs(),
  below: [statusBar(screen), phoneBar(screen)],
  keys: keySections,
  onKey: startReadingKeys(screen),
  showStates: () => showStates(commands, screen),
  // Without preventScroll the browser could scroll to bring the area into view and move what the
  // reader sees.
  toDocument: () => screen.area.focus({ preventScroll: true }),
})
startWheel(screen)
startFingers(screen)
startWriting(screen)
startSelecting(screen.area)
startSelectAll(screen)
startStates(screen)
startFields(screen)
startFormNotice(screen)

startDropping(screen, stage, go)
// startScanHint is called here and what it returns becomes the first argument; the others are
// handed over as functions, uncalled. The side panel is closed this way on phones alone: elsewhere
// its entry gives false and does nothing.
startBack(
  startScanHint(screen, stage),
  organiser.close,
  formEditor.close,
  marks.close,
  searchBar.close,
  () => isPhone() && side.close(),
  marks.putAway,
)
startName(go)
// A function, so sharedFile looks at the screen when it is called and not at the start.
publish({ KelvaraShare: () => sharedFile(screen) })

startPhonePdf(() => {
  showHomeIcon()
  restoreView(screen)
})
screen.area.focus({ preventScroll: true })
// The promise gives the name of what comes next; without one the page stays as it is. With "sign"
// the tab "sign" is clicked and the command "signature" runs, while any other name stands for both
// its tab and its command.
void startFile(screen, pending).then(next => {
  if (!next) return
  setView(false, { quiet: true })
  // A name without a tab skips the click, and the command still runs.
  $(`.tabs [data-tab="${next}"]`)?.click()
  run(screen, next === 'sign' ? 'signature' : next)
})
