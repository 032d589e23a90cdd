// The spreadsheet's page: its frame, then what starts, in order.

import { clearCommands } from '../sheet/editing/clear'
import { formulaBar, startNameBox } from '../sheet/editing/formula-bar'
import { startStatus } from '../sheet/grid/status'
import { startZoom } from '../sheet/grid/zoom'
import { shortcutList } from '../sheet/input/shortcut-list'
import { basicCommands } from '../sheet/screen/basic-commands'
import { addCommands, startCommands } from '../sheet/screen/commands'
import { createScreen } from '../sheet/screen/create-screen'
import { attachRecord, openRecord } from '../sheet/screen/record'
import { initTabs } from '../shell/frame/chrome'
import { statusBar } from '../shell/frame/status-bar'
import { titleBar } from '../shell/frame/title-bar'
import { startShortcutHelp } from '../shell/input/shortcut-help'
import { appName } from '../shell/start/config'
import { startPage } from '../shell/start/start-page'
import { files } from '../shell/texts/dictionary/files'
import { formulas } from '../shell/texts/dictionary/formulas'
import { sheet } from '../shell/texts/dictionary/sheet'
import { sheetModel } from '../shell/texts/dictionary/sheet-model'
import { templateNames, templateWords } from '../shell/texts/dictionary/templates'
import { _t } from '../shell/texts/translate'
import { need } from '../shell/ui/dom'
import { toast } from '../shell/ui/toast'

startPage({ dictionaries: [sheet, sheetModel, formulas, files, templateNames, templateWords] })
document.body.prepend(
  titleBar({
    icon: 'sheet',
    name: _t('Nomsiz jadval'),
    nameTitle: _t('Jadval nomi'),
    commands: [
      { cmd: 'undo', icon: 'undo', title: _t('Bekor qilish (Ctrl+Z)') },
      { cmd: 'redo', icon: 'redo', title: _t('Qaytarish (Ctrl+Y)') },
    ],
  }),
  formulaBar(),
)
document.body.append(
  statusBar({
    facts: [{ id: 'stMode', text: _t('Tayyor') }, { id: 'stAgg' }],
    zoom: { min: 50, max: 200, step: 10 },
  }),
)

initTabs()
const screen = createScreen(need('#gridWrap'))
addCommands(basicCommands, clearCommands)
startCommands(screen)
startNameBox(screen, () => toast(_t('Notoʻgʻri manzil yoki nom')))
startStatus(screen)
startZoom(screen)
startShortcutHelp(shortcutList)
const autosave = attachRecord(screen, () => Promise.reject(new Error('no writer')))
void openRecord(screen, autosave, appName('sheet'))
