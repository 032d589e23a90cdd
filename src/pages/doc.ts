// The word processor's page: what it can do, its frame, then what starts, in order.

import { keepDocument } from '../editor/document/keep-document'
import { startEditorPage } from '../editor/editor-page'
import { startUzbekTools } from '../language/start'
import { startPhoneDocument } from '../phone/document/start-document'
import { startLayout } from '../phone/layout/phone-layout'
import { startPhoneEditor } from '../phone/start-editor'
import { phoneDocTools } from '../phone/tools/doc-tools'
import { startPhoneBridge } from '../platform/device/bridge'
import { letterCommands } from '../richtext/format/letter-commands'
import { linkItems } from '../richtext/insert/links'
import { clipboardCommands } from '../richtext/paste/clipboard-commands'
import { need } from '../shell/base/dom'
import { expectWhenQuiet } from '../shell/base/load-script'
import { publish } from '../shell/base/publish'
import { startPage } from '../shell/start/start-page'
import { _t } from '../shell/texts/translate'
import { documentDrawings } from '../shell/ui/drawings/document'
import { addDrawings } from '../shell/ui/icon-drawings'
import { startBlocks } from '../wordproc/blocks/start-blocks'
import { startComments } from '../wordproc/comments/start-comments'
import { captionCommands } from '../wordproc/contents/caption-command'
import { startCaptions } from '../wordproc/contents/captions'
import { startContents } from '../wordproc/contents/contents-block'
import { startCrossReferences } from '../wordproc/contents/cross-references'
import { withOwnBookmarks } from '../wordproc/contents/headings'
import { clipboardItems, paragraphItems, startContextMenu } from '../wordproc/context-menu'
import { commands } from '../wordproc/editing/commands'
import { createEditor } from '../wordproc/editing/create-editor'
import { startFormatBoxes } from '../wordproc/editing/status/format-boxes'
import { startStates } from '../wordproc/editing/status/states'
import { viewCommands } from '../wordproc/editing/view-commands'
import { expectFormats } from '../wordproc/files/formats'
import { createPrintingOut } from '../wordproc/files/print-document'
import { textDocument } from '../wordproc/files/text-document'
import { publishViewHooks } from '../wordproc/files/view-hooks'
import { headerCommands, startHeaderEditing } from '../wordproc/headers/header-commands'
import { pageNumberCommands } from '../wordproc/headers/page-numbers'
import { marginContent, startHeaders } from '../wordproc/headers/show-headers'
import { startClauseNumbers } from '../wordproc/layout/clause-numbers'
import { startFarLayout } from '../wordproc/layout/far-layout'
import { startFarText } from '../wordproc/layout/far-text'
import { startListMarks } from '../wordproc/layout/list-marks'
import { startPageSetup } from '../wordproc/layout/page-setup'
import { startPageView } from '../wordproc/layout/page-view'
import { startPrinting } from '../wordproc/layout/sheets/print'
import { startSigns } from '../wordproc/layout/signs'
import { startTabStops } from '../wordproc/layout/tab-stops'
import { startWideTables } from '../wordproc/layout/wide-tables'
import { pageZoom } from '../wordproc/layout/zoom'
import { mergeCommands } from '../wordproc/merge/merge-command'
import { startNavigation } from '../wordproc/navigation/navigation-pane'
import { receiveNotes, startCopiedNotes } from '../wordproc/notes/copied-notes'
import { startNotes } from '../wordproc/notes/keep-notes'
import { noteCommands, noteItems, startNoteMarks } from '../wordproc/notes/note-commands'
import { startCopiedNumbers } from '../wordproc/paste/copied-numbers'
import { startPaste } from '../wordproc/paste/start-paste'
import { pictureCommands } from '../wordproc/pictures/insert-picture'
import { startPictures } from '../wordproc/pictures/selected-picture'
import { startWebPictures } from '../wordproc/pictures/web-pictures'
import { changeItems, startReview } from '../wordproc/review/start-review'
import { keySections } from '../wordproc/ribbon/key-list'
import { pageCommands } from '../wordproc/ribbon/page-menus'
import { styleCommands } from '../wordproc/ribbon/style-commands'
import { startStylesGallery } from '../wordproc/ribbon/styles-gallery'
import { startTabs } from '../wordproc/ribbon/tab-character'
import { tabs, titlePlaces } from '../wordproc/ribbon/tabs'
import { startCopiedRows } from '../wordproc/tables/copied-rows'
import { startTables } from '../wordproc/tables/start-tables'
import { tableCommands } from '../wordproc/tables/table-commands'
import { mergeItems, tableItems } from '../wordproc/tables/table-menu'
import { startBlanks } from '../wordproc/text/blanks'
import { startLanguage } from '../wordproc/text/start-language'
import { startText } from '../wordproc/text/start-text'
import { startOwnLists } from '../workspace/own-lists'

startPhoneBridge()
startLayout()
startPage()
addDrawings(documentDrawings)
startOwnLists()
startUzbekTools()
// An id in the address calls for the formats right away, before the editor is made. "?id=" counts
// as well, since has() looks at the name and not at the value.
if (new URLSearchParams(location.search).has('id')) expectFormats()

/**
 * Made before the rest because nearly all that starts below takes this one editor. The three
 * elements have to stand in the page by now, as they are looked up here.
 */
const editor = createEditor({ root: need('#editor'), desk: need('#docArea'), wrap: need('#pageWrap') })
startSigns(editor)
startClauseNumbers(editor)
startListMarks(editor)
/**
 * Kept in a constant since the document, the printing, the page view, the wide tables and the tab
 * stops have to work with the same one.
 */
const farLayout = startFarLayout(editor)
/**
 * Evaluated from the inside out: publishViewHooks runs first, textDocument takes its result with
 * the editor and the far layout, and keepDocument wraps that. Name, autosave and open come from
 * here; opening waits until the last line.
 */
const kept = keepDocument(textDocument(editor, publishViewHooks(editor), farLayout))
const { autosave } = kept
const paper = createPrintingOut(
  editor,
  startPrinting(editor, marginContent(editor), () => {
    // A callback for later: contents and references are constants declared further down, so
    // running it before their lines would throw a ReferenceError. The far layout has its turn
    // before the two page counts.
    farLayout.atOnce()
    contents.countPages()
    references.countPages()
  }),
  kept.name.get,
)
publish({ KelvaraSharePdf: paper.sharePdf })

const pages = startPageView(editor, farLayout)
/**
 * Needs the page view from the line above. The result serves in three places: the commands, the
 * context menu and the page count in the printing callback.
 */
const contents = startContents(editor, pages)
const references = startCrossReferences(editor)
const comments = startComments(editor)

// Between blanks of a form Tab goes on to the next one, in a table it belongs to the cells, in a list to its levels;
// elsewhere it is a sign.
startBlanks(editor)
startTables(editor)
// Arguments are evaluated from top to bottom, so the start functions among them, such as
// startNavigation and startReview, do their work while the list is being built, and add gets what
// they return. The editor page below is given the same commands object.
commands.add(
  letterCommands,
  viewCommands,
  clipboardCommands,
  paper.commands,
  tableCommands,
  pictureCommands,
  pageCommands,
  pageNumberCommands,
  styleCommands,
  noteCommands,
  captionCommands,
  contents.commands,
  comments.commands,
  startNavigation(editor),
  headerCommands(kept.name.get),
  mergeCommands(editor, { name: kept.name.get, autosave }),
  startReview(editor),
  startBlocks(editor),
  startText(editor, autosave.snapshot),
  startLanguage(editor, autosave),
)
// Last in the order that the comment above startBlanks gives for Tab: the plain sign comes after
// blanks and tables, so moving this line up could take the key from them.
startTabs(editor)

startEditorPage({
  context: editor,
  commands,
  document: kept,
  icon: 'doc',
  nameTitle: _t('Hujjat nomi'),
  title: titlePlaces,
  tabs: tabs(),
  facts: [
    { id: 'stPage' },
    { id: 'stWords' },
    { id: 'stLang' },
    { id: 'stSpell', title: _t('Keyingi xatoga oʻtish') },
  ],
  zoom: pageZoom(editor),
  keys: keySections,
  onKey: editor.onKey,
  // Wrapped in a function because showStates gets its value after this call. Passing the constant
  // itself would throw here, and so would calling the wrapper while startEditorPage is still
  // running.
  showStates: () => showStates(),
})
startFormatBoxes(editor)
startStylesGallery(editor)
const showStates = startStates(editor)
startPageSetup(editor)
startHeaders(editor)
// Takes the function that gives the name, as headerCommands does above, so that the name can be
// asked for when it is needed and isn't fixed at the start.
startHeaderEditing(editor, kept.name.get)
startFarText(editor)
startWideTables(editor, farLayout)
startTabStops(editor, farLayout)
startNotes(editor)
startNoteMarks(editor)
startCaptions(editor)
startCopiedNotes(editor)
/**
 * This receiver and the next come out of their start functions, so both lines stand before
 * startPaste, whose prepare step calls them.
 */
const receiveNumbers = startCopiedNumbers(editor)
const receiveRows = startCopiedRows(editor)
startPaste(editor, {
  prepare(source) {
    receiveNotes(editor, source)
    receiveNumbers(source)
    receiveRows(source)
  },
  // Works from the inside out: comments.rename gets the HTML first, and withOwnBookmarks goes on
  // with its result, so the text that comes back has been through both.
  rename: html => withOwnBookmarks(editor, comments.rename(html)),
})
startPictures(editor)
startWebPictures(editor)
startContextMenu(editor, [
  mergeItems,
  clipboardItems,
  noteItems,
  contents.items,
  linkItems,
  changeItems,
  comments.items,
  tableItems,
  paragraphItems,
])
startPhoneEditor(phoneDocTools)
startPhoneDocument()
// Opening comes last, after all the starts above, and nothing waits for it. expectFormats is
// handed on once the opening has succeeded; with an id in the address it has been called before,
// near the top.
void kept.open().then(() => expectWhenQuiet(expectFormats))
