// The word processor's page: the editor with its commands, the frame that shows them, then what starts, in order.

import { startUzbekTools } from '../language/start'
import { linkItems } from '../richtext/insert/links'
import { clipboardCommands } from '../richtext/paste/clipboard-commands'
import { initTabs } from '../shell/frame/chrome'
import { ribbon, ribbonTabs } from '../shell/frame/ribbon'
import { statusBar } from '../shell/frame/status-bar'
import { titleBar } from '../shell/frame/title-bar'
import { startBarKeys } from '../shell/input/bar-keys'
import { startShortcutHelp } from '../shell/input/shortcut-help'
import { startPage } from '../shell/start/start-page'
import { doc } from '../shell/texts/dictionary/doc'
import { docFiles } from '../shell/texts/dictionary/doc-files'
import { docRibbon } from '../shell/texts/dictionary/doc-ribbon'
import { docTables } from '../shell/texts/dictionary/doc-tables'
import { docText } from '../shell/texts/dictionary/doc-text'
import { files } from '../shell/texts/dictionary/files'
import { language } from '../shell/texts/dictionary/language'
import { templateNames, templateWords } from '../shell/texts/dictionary/templates'
import { wordformats } from '../shell/texts/dictionary/wordformats'
import { _t } from '../shell/texts/translate'
import { need } from '../shell/ui/dom'
import { startBlocks } from '../wordproc/blocks/start-blocks'
import { clipboardItems, paragraphItems, startContextMenu } from '../wordproc/context-menu'
import { basicCommands } from '../wordproc/editing/basic-commands'
import { addCommands, startCommands } from '../wordproc/editing/commands'
import { createEditor } from '../wordproc/editing/create-editor'
import { startFormatBoxes } from '../wordproc/editing/status/format-boxes'
import { startStates } from '../wordproc/editing/status/states'
import { startDocName } from '../wordproc/files/document-name'
import { openDocument } from '../wordproc/files/open-document'
import { attachRecord } from '../wordproc/files/record'
import { startFiles } from '../wordproc/files/start-files'
import { publishViewHooks } from '../wordproc/files/view-hooks'
import { pageNumberCommands } from '../wordproc/headers/page-numbers'
import { marginContent, startHeaders } from '../wordproc/headers/show-headers'
import { startFarText } from '../wordproc/layout/far-text'
import { startPageSetup } from '../wordproc/layout/page-setup'
import { startPageView } from '../wordproc/layout/page-view'
import { startPrinting } from '../wordproc/layout/sheets/print'
import { startTabStops } from '../wordproc/layout/tab-stops'
import { startZoom } from '../wordproc/layout/zoom'
import { startPaste } from '../wordproc/paste/start-paste'
import { pictureCommands } from '../wordproc/pictures/insert-picture'
import { startPictures } from '../wordproc/pictures/selected-picture'
import { pageCommands } from '../wordproc/ribbon/page-menus'
import { panels, titleCommands } from '../wordproc/ribbon/panels'
import { shortcutCommands, shortcutList } from '../wordproc/ribbon/shortcut-list'
import { startShortcuts } from '../wordproc/ribbon/shortcuts'
import { startStylesGallery } from '../wordproc/ribbon/styles-gallery'
import { startTables } from '../wordproc/tables/start-tables'
import { tableCommands, tableItems } from '../wordproc/tables/table-menu'
import { startLanguage } from '../wordproc/text/start-language'
import { startText } from '../wordproc/text/start-text'

startPage({
  dictionaries: [
    ...[doc, docFiles, docRibbon, docTables, docText, files, language],
    ...[templateNames, templateWords, wordformats],
  ],
})
startUzbekTools()

const editor = createEditor({ root: need('#editor'), desk: need('#docArea'), wrap: need('#pageWrap') })
const autosave = attachRecord(editor)
const printing = startPrinting(editor, marginContent(editor))
const { commands: fileCommands, showMenu } = startFiles(editor, autosave, printing)
addCommands(basicCommands, fileCommands, clipboardCommands, tableCommands, pictureCommands)
// In a table Tab belongs to the cells: other features hear it after them.
startTables(editor)
addCommands(pageCommands, pageNumberCommands, shortcutCommands)
addCommands(startBlocks(editor), startText(editor, autosave.snapshot), startLanguage(editor, autosave))

// The ribbon shows the commands that stand in the table by now.
const tabs = panels()
document.body.prepend(
  titleBar({
    icon: 'doc',
    name: _t('Nomsiz hujjat'),
    nameTitle: _t('Hujjat nomi'),
    commands: titleCommands(),
  }),
  ribbonTabs(tabs, _t('Fayl')),
  ribbon(tabs),
)
document.body.append(
  statusBar({
    facts: [
      { id: 'stPage' },
      { id: 'stWords' },
      { id: 'stLang' },
      { id: 'stSpell', title: _t('Keyingi xatoga oʻtish') },
    ],
    zoom: { min: 50, max: 200, step: 10 },
  }),
)
initTabs(showMenu)
startShortcutHelp(shortcutList)

startCommands(editor)
startDocName(editor)
startFormatBoxes(editor)
startStylesGallery(editor)
startStates(editor)
startPageSetup(editor)
startHeaders(editor)
startPageView(editor)
startFarText(editor)
startTabStops(editor)
startZoom(editor)
startPaste(editor)
startPictures(editor)
startShortcuts(editor)
startContextMenu(editor, [clipboardItems, linkItems, tableItems, paragraphItems])
startBarKeys(() => editor.restoreSel())
void openDocument(editor, autosave, publishViewHooks(editor))
