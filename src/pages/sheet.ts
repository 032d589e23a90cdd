// The spreadsheet's page: its frame, then what starts, in order.
import { startUzbekTools } from '../language/start'
import { sumCommands } from '../sheet/editing/auto-sum'
import { clearCommands } from '../sheet/editing/clear'
import { startClipboard } from '../sheet/editing/clipboard/clipboard'
import { fillCommands, startFilling } from '../sheet/editing/fill'
import { formulaBar, startNameBox } from '../sheet/editing/formula-bar'
import { publishAutomation } from '../sheet/files/automation'
import { openWorkbook } from '../sheet/files/open-workbook'
import { publishPhoneHooks } from '../sheet/files/phone-hooks'
import { attachRecord } from '../sheet/files/record'
import { startFiles } from '../sheet/files/start-files'
import { startDocName } from '../sheet/files/workbook-name'
import { startFormatLists } from '../sheet/format/format-lists'
import { lookCommands } from '../sheet/format/looks'
import { numberCommands } from '../sheet/format/numbers'
import { startPainter } from '../sheet/format/painter'
import { startStates } from '../sheet/format/states'
import { startStatus } from '../sheet/grid/status'
import { startZoom } from '../sheet/grid/zoom'
import { shortcutList } from '../sheet/input/shortcut-list'
import { startContextMenu } from '../sheet/ribbon/context-menu'
import { menuCommands } from '../sheet/ribbon/menus'
import { panels, titleCommands } from '../sheet/ribbon/panels'
import { viewCommands } from '../sheet/ribbon/view-commands'
import { basicCommands } from '../sheet/screen/basic-commands'
import { addCommands, startCommands } from '../sheet/screen/commands'
import { createScreen } from '../sheet/screen/create-screen'
import { goToName } from '../sheet/structure/go-to-name'
import { mergeCommands } from '../sheet/structure/merge'
import { nameCommands } from '../sheet/structure/names-dialog'
import { noteCommands } from '../sheet/structure/notes'
import { protectionCommands } from '../sheet/structure/protection'
import { lineCommands } from '../sheet/structure/rows-columns'
import { sheetCommands } from '../sheet/structure/sheet-changes'
import { sheetBar, startSheetTabs } from '../sheet/structure/sheet-tabs'
import { sortCommands } from '../sheet/structure/sorting'
import { initTabs } from '../shell/frame/chrome'
import { ribbon, ribbonTabs } from '../shell/frame/ribbon'
import { statusBar } from '../shell/frame/status-bar'
import { titleBar } from '../shell/frame/title-bar'
import { startBarKeys } from '../shell/input/bar-keys'
import { startShortcutHelp } from '../shell/input/shortcut-help'
import { startPage } from '../shell/start/start-page'
import { files } from '../shell/texts/dictionary/files'
import { formulas } from '../shell/texts/dictionary/formulas'
import { language } from '../shell/texts/dictionary/language'
import { sheet } from '../shell/texts/dictionary/sheet'
import { sheetFiles } from '../shell/texts/dictionary/sheet-files'
import { sheetModel } from '../shell/texts/dictionary/sheet-model'
import { sheetTools } from '../shell/texts/dictionary/sheet-tools'
import { sheetformats } from '../shell/texts/dictionary/sheetformats'
import { templateNames, templateWords } from '../shell/texts/dictionary/templates'
import { _t } from '../shell/texts/translate'
import { need } from '../shell/ui/dom'

startPage({
  dictionaries: [
    sheet,
    sheetModel,
    sheetTools,
    sheetFiles,
    sheetformats,
    formulas,
    files,
    language,
    templateNames,
    templateWords,
  ],
})
startUzbekTools()
const tabs = panels()
document.body.prepend(
  titleBar({
    icon: 'sheet',
    name: _t('Nomsiz jadval'),
    nameTitle: _t('Jadval nomi'),
    commands: titleCommands(),
  }),
  ribbonTabs(tabs, _t('Fayl')),
  ribbon(tabs),
  formulaBar(),
)
document.body.append(
  sheetBar(),
  statusBar({
    facts: [{ id: 'stMode', text: _t('Tayyor') }, { id: 'stAgg' }],
    zoom: { min: 50, max: 200, step: 10 },
  }),
)

const screen = createScreen(need('#gridWrap'))
const autosave = attachRecord(screen)
const { commands: fileCommands, showMenu } = startFiles(screen, autosave)
initTabs(showMenu)
addCommands(
  fileCommands,
  ...[basicCommands, clearCommands, startClipboard(screen), fillCommands, sumCommands],
  ...[lookCommands, numberCommands, startPainter(screen)],
  ...[
    lineCommands,
    mergeCommands,
    noteCommands,
    nameCommands,
    sortCommands,
    sheetCommands,
    protectionCommands,
  ],
  ...[menuCommands, viewCommands],
)
startCommands(screen)
startNameBox(screen, name => goToName(screen, name))
startFilling(screen)
startFormatLists(screen)
startStates(screen)
startSheetTabs(screen)
startContextMenu(screen)
startStatus(screen)
startZoom(screen)
startShortcutHelp(shortcutList)
startBarKeys(() => (screen.edit.open ? screen.edit.field.focus() : screen.focus()))
startDocName(screen, autosave.touch)
publishPhoneHooks(screen)
const ready = publishAutomation(screen)
void openWorkbook(screen, autosave).then(ready)
