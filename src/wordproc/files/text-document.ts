// The text as a document of the workspace: how it stands in its record, comes from files and goes to them.
import type { DocumentKind, SaveRow } from '../../editor/document/kind'
import { macrosKept } from '../../editor/document/notices'
import { languageOfText } from '../../richtext/language/convert-text'
import { freshSettings, type PageSettings, pageDims } from '../../richtext/model/page-settings'
import { signRules } from '../../richtext/model/signs'
import { countWords, wordCount } from '../../richtext/selection/words'
import { isLongMarkup } from '../../richtext/surface/markup'
import { createBreath } from '../../shell/base/breath'
import { $$, h } from '../../shell/base/dom'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import { fontStack } from '../../shell/ui/fonts'
import { pause } from '../../workspace/bounded'
import { DOC_EXT } from '../../workspace/files/file-types'
import { dropUnusedParts, withParts } from '../../workspace/store/large-parts'
import { joinedMarkup, namedPictures } from '../../workspace/store/named-pictures'
import { documentTemplate } from '../../workspace/templates/open-template'
import type { Editor } from '../editing/editor'
import { withMarginTexts } from '../headers/fragments'
import { withRoomForHeaders } from '../headers/room'
import { drawClauseNumbers } from '../layout/clause-numbers'
import type { FarLayout } from '../layout/far-layout'
import { layoutTabs } from '../layout/tab-stops'
import { firstZoom, openAtZoom, setZoom } from '../layout/zoom'
import { removeFirstPages, showFirstPages } from './first-pages'
import { readFile, type ShowBeginning } from './read-file'
import { shownPictures } from './version-pictures'
import type { ViewHooks } from './view-hooks'
import { saveExt, WRITTEN, type WrittenFormat, writeFile } from './write-file'

/** The browser draws within this time, in ms. */
const DRAWN = 30

/** What a version of a document keeps. */
interface VersionData {
  html?: string
  settings?: Partial<PageSettings>
  /** The names of the pictures that stand beside it. */
  pictures?: readonly string[]
}

/**
 * Takes the pictures out of the markup and leaves names in their place; the pictures travel beside
 * the data as parts. `shownPictures` is the way back, and needs the id of the document for it.
 */
function versionData(whole: string, settings: Partial<PageSettings>): VersionData {
  const { html, parts } = namedPictures(whole)
  return withParts({ html, settings, pictures: [...parts.keys()] }, parts)
}

/**
 * A missing hook and a hook that answers 0 both fall through to `firstZoom`. Settings are a
 * parameter because `open` needs the zoom before the editor has taken over the new ones.
 */
const openingZoom = (editor: Editor, view: ViewHooks, settings: PageSettings): number =>
  view.initialZoom?.(pageDims(settings)[0]) || firstZoom(editor, settings)

export const textDocument = (
  editor: Editor,
  view: ViewHooks,
  far: Pick<FarLayout, 'keepWhole'>,
): DocumentKind<'doc', WrittenFormat> => ({
  kind: 'doc',
  untitled: 'Nomsiz hujjat',
  missing: 'Hujjat topilmadi',
  newLabel: 'Yangi hujjat',

  async open({ html = '', settings, hf }, signal) {
    // Stored settings may be partial or absent, so fresh ones lie beneath them and the editor gets
    // a full set.
    const whole = withMarginTexts({ ...freshSettings(), ...settings }, hf)
    openAtZoom(editor, openingZoom(editor, view, whole))
    // Long markup is put in with waits between, which the signal can break off; short markup goes
    // in at once.
    if (isLongMarkup(html)) await editor.openLong(html, whole, createBreath(signal))
    else editor.open(html, whole)
    // The first pages that `read` may have shown give way only now, when the real text stands in
    // the editor.
    removeFirstPages()
    showText('stLang', languageOfText(editor.root.textContent ?? ''))
    const start = document.createRange()
    // The start of the first block, or of the root itself if it has no element.
    start.setStart(editor.root.firstElementChild ?? editor.root, 0)
    editor.lastRange = start
  },
  shown() {
    editor.showStates(true)
    // Set before the event goes out, so that a listener that looks at `ready` finds it true.
    view.ready = true
    document.dispatchEvent(new Event('kelvara:docready'))
  },
  // `open` merges a stored `hf` into the settings, so the separate field is written empty and the
  // settings alone carry those texts.
  content: () => ({ html: joinedMarkup(editor.pieces()), settings: editor.settings, hf: undefined }),
  onChange: listener => editor.on('change', listener),
  focus: () => editor.restoreSel(),
  setReadOnly: view.setReadOnly,
  template: documentTemplate,
  async read(record, signal, seen) {
    const show: ShowBeginning = async ({ html, settings }) => {
      editor.settings = await withRoomForHeaders(editor, settings)
      // The reading may have been given up during the wait above; throwing here keeps its pages
      // from being shown over whatever comes next.
      signal.throwIfAborted()
      editor.settingsChanged()
      setZoom(editor, openingZoom(editor, view, editor.settings))
      // `seen` is told only if there really were first pages to show. The pause after it lets the
      // browser draw them before reading goes on.
      if (showFirstPages(editor, html)) seen?.()
      await pause(DRAWN)
    }
    // Without `seen` nobody waits for a beginning, and the reader gets no function to show one.
    const { settings, ...opened } = await readFile(editor, record, createBreath(signal), seen && show)
    return { ...opened, settings: await withRoomForHeaders(editor, settings) }
  },
  opened() {
    // The address names the record from its first write on.
    const id = new URLSearchParams(location.search).get('id')
    // A new document has no id in the address yet, so nothing is done for it. The work isn't
    // awaited and a failure is only logged: opening doesn't depend on it.
    if (id) dropUnusedParts(id, []).catch(console.warn)
  },
  notices: ({ fromTemplate, fromOther, keep }) => [
    ...(fromTemplate
      ? [
          _t(
            'Andoza ochildi — undan yangi hujjat yaratildi. Saqlaganda yangi .docx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.',
          ),
        ]
      : []),
    ...(fromOther ? [noticeOf(fromOther)] : []),
    ...(keep ? [macrosKept()] : []),
  ],

  ext: 'docx',
  own: ['docx', 'docm', 'rtf'],
  fuller: { rtf: 'docx' },
  written: WRITTEN,
  saveExt,
  write(ext, record, name) {
    // Whoever saves right after an edit gets its new numbers, notes and comments, too.
    editor.settle()
    // For docx and rtf the writer first waits for its formats to load and reads the root after
    // that, so the whole writing runs inside `keepWhole`, not just its start.
    return far.keepWhole(() => writeFile(editor, ext, name, record))
  },
  formats: record => [
    { saveAs: 'docx', icon: 'saveas', label: 'Word hujjati sifatida (.docx)' },
    ...(record?.keep ? [withMacros] : []),
    { saveAs: 'dotx', icon: 'saveas', label: 'Word andozasi sifatida (.dotx)' },
    'exportPdf',
    { saveAs: 'html', icon: 'html', label: 'Veb sahifa (.html)' },
    { saveAs: 'rtf', icon: 'txt', label: 'RTF hujjat (.rtf)' },
    { saveAs: 'txt', icon: 'txt', label: 'Oddiy matn (.txt)' },
  ],
  apart: ['print'],
  opens: [...DOC_EXT, 'xml'],

  snapshot: () => ({
    data: versionData(joinedMarkup(editor.pieces()), structuredClone(editor.settings)),
    label: _t('{n} soʻz', { n: wordCount(editor).words }),
  }),
  // Makes a version from stored content, without the editor. For the count, tags and named
  // entities become spaces: "<p>bir</p><p>ikki&nbsp;uch</p>" leaves three words apart, where
  // dropping them would join all three.
  versionOf: ({ html = '', settings }) => ({
    data: versionData(html, { ...freshSettings(), ...settings }),
    label: _t('{n} soʻz', { n: countWords(html.replace(/<[^>]*>|&\w+;/g, ' ')) }),
  }),
  async restore(data, record) {
    const { html: named = '', settings } = data as VersionData
    // The only wait, and it comes before the editor is touched: if the pictures can't be read, the
    // document stays as it was.
    const html = await shownPictures(named, record?.id)
    // Holds whichever settings are not in use. With portrait in the editor and landscape in the
    // version, the first swap puts landscape in the editor and portrait here; the next one turns
    // that round.
    let other: PageSettings = { ...freshSettings(), ...structuredClone(settings) }
    /** Headers and footers stand there, too. */
    const swapPaper = () => {
      ;[editor.settings, other] = [other, editor.settings]
      editor.settingsChanged()
    }
    editor.checkpoint()
    editor.root.innerHTML = html || '<p><br></p>'
    swapPaper()
    // The swap just made by hand is handed to the history, so undo and redo run it again along
    // with the text. It is its own reverse, so one function serves both ways.
    editor.checkpointWith(swapPaper)
    editor.changed()
  },
  async preview(data, record) {
    const { html = '', settings } = data as VersionData
    return previewPage({ html: await shownPictures(html, record?.id), settings })
  },
})

/** What becomes of a file that isn't written as it came. */
function noticeOf(type: string): string {
  if (type === 'doc95')
    return _t(
      'Eski Word 6/95 fayli: faqat matni va jadvallari ochildi. Saqlaganda .docx formatida saqlanadi.',
    )
  if (type === 'doc' || type === 'dot')
    return _t('Eski .doc fayl ochildi. Saqlaganda .docx formatida saqlanadi.')
  // Also the answer for types not named above.
  return _t('Fayl ochildi. Saqlaganda .docx formatida saqlanadi (Word va boshqa dasturlarda ochiladi).')
}

const withMacros: SaveRow<WrittenFormat> = {
  saveAs: 'docm',
  icon: 'saveas',
  label: 'Makrosli Word hujjati sifatida (.docm)',
}

/**
 * Returns the page at once, and finishes its numbers, tabs and size in the next frame, when it can
 * be measured.
 */
function previewPage({ html = '', settings }: VersionData): HTMLElement {
  const { font, fontSize } = { ...freshSettings(), ...settings }
  const page = h('div', {
    class: 'page',
    html,
    style: { fontFamily: fontStack(font), fontSize: `${fontSize}pt` },
  })
  for (const element of $$('[contenteditable]', page)) element.removeAttribute('contenteditable')
  // The rules stand inside the page, so they go when the preview goes.
  page.append(h('style', null, signRules(page)))
  // Once it stands on the screen; the whole width of the sheet is seen there.
  requestAnimationFrame(() => {
    drawClauseNumbers(page, settings?.tabStop)
    layoutTabs({ root: page, settings: { ...freshSettings(), ...settings }, zoom: 1 })
    // Measured after the tabs are laid out. A page without a parent gives 0 and keeps its size; a
    // narrower one isn't enlarged. With 400 px of room and a page of 800 px the zoom is 0.5.
    const room = page.parentElement?.clientWidth ?? 0
    if (room && room < page.offsetWidth) page.style.zoom = `${room / page.offsetWidth}`
  })
  return page
}
