// The word processor's page: its frame, then what starts, in order.
import { ribbon, ribbonTabs } from '../shell/frame/ribbon'
import { statusBar } from '../shell/frame/status-bar'
import { titleBar } from '../shell/frame/title-bar'
import { appName } from '../shell/start/config'
import { startPage } from '../shell/start/start-page'
import { doc } from '../shell/texts/dictionary/doc'
import { docTables } from '../shell/texts/dictionary/doc-tables'
import { files } from '../shell/texts/dictionary/files'
import { templateNames, templateWords } from '../shell/texts/dictionary/templates'
import { _t } from '../shell/texts/translate'
import { need } from '../shell/ui/dom'
import { clipboardItems, paragraphItems, startContextMenu } from '../wordproc/context-menu'
import { basicCommands } from '../wordproc/editing/basic-commands'
import { addCommands, startCommands } from '../wordproc/editing/commands'
import { createEditor } from '../wordproc/editing/create-editor'
import { startFormatBoxes } from '../wordproc/editing/format-boxes'
import { attachRecord, openRecord, startDocName } from '../wordproc/editing/record'
import { startStates } from '../wordproc/editing/states'
import { startPageSetup } from '../wordproc/layout/page-setup'
import { startPageView } from '../wordproc/layout/page-view'
import { startPrinting } from '../wordproc/layout/print'
import { startTabStops } from '../wordproc/layout/tab-stops'
import { startZoom } from '../wordproc/layout/zoom'
import { clipboardCommands } from '../wordproc/paste/clipboard-commands'
import { startPaste } from '../wordproc/paste/start-paste'
import { pictureCommands } from '../wordproc/pictures/insert-picture'
import { startPictures } from '../wordproc/pictures/selected-picture'
import { panels, titleCommands } from '../wordproc/ribbon/panels'
import { startTables } from '../wordproc/tables/start-tables'
import { tableCommands, tableItems } from '../wordproc/tables/table-menu'

startPage({ dictionaries: [doc, docTables, files, templateNames, templateWords] })
const tabs = panels()
document.body.prepend(
  titleBar({
    icon: 'doc',
    name: _t('Nomsiz hujjat'),
    nameTitle: _t('Hujjat nomi'),
    commands: titleCommands(),
  }),
  ribbonTabs(tabs),
  ribbon(tabs),
)
document.body.append(
  statusBar({
    facts: [{ id: 'stPage' }, { id: 'stWords' }, { id: 'stLang', text: _t('Oʻzbek (lotin)') }],
    zoom: { min: 50, max: 200, step: 10 },
  }),
)

const editor = createEditor({ root: need('#editor'), desk: need('#docArea'), wrap: need('#pageWrap') })
addCommands(basicCommands, clipboardCommands, tableCommands, pictureCommands)
startCommands(editor)
startPageSetup(editor)
startPageView(editor)
startTabStops(editor)
startZoom(editor)
startPrinting(editor)
startPaste(editor)
startTables(editor)
startPictures(editor)
startContextMenu(editor, [clipboardItems, tableItems, paragraphItems])
addCommands({ print: () => print() })
startFormatBoxes(editor)
startStates(editor)
const autosave = attachRecord(editor, () => Promise.reject(new Error('no writer')))
startDocName(editor, appName('doc'))
void openRecord(editor, autosave, appName('doc'))
