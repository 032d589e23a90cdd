// A file that was opened becomes a document: its content in the document's own dialect, its page settings, and
// what the record keeps to write it back. Nothing here touches the page or the store.
import type { Content } from '../../editor/document/kind'
import { hasHoleInText } from '../../office/binary/holes'
import { textToHtml } from '../../richtext/foreign/plain-text'
import { readForeignHtml } from '../../richtext/foreign/read-html'
import { sanitizeHtml, sanitizeLongHtml } from '../../richtext/foreign/sanitize'
import { inParagraphs } from '../../richtext/input/insert-blocks'
import {
  freshSettings,
  type HeaderFooterSettings,
  type PageSettings,
} from '../../richtext/model/page-settings'
import { type Breath, createBreath } from '../../shell/base/breath'
import { h } from '../../shell/base/dom'
import { safeFontName } from '../../shell/safe/fonts'
import { damagedText, userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import type { ImportResult } from '../../wordformats/import-result'
import { isMacroExt, isTemplateExt, OOXML } from '../../workspace/files/file-types'
import { partlyRead } from '../../workspace/files/partly-read'
import type { RecordOf } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import { holdWebPictures } from '../pictures/web-pictures'
import { decodeText } from './decode-text'
import { loadFormats } from './formats'

/** The document, and how it goes back to a file. Without a handle it is tied to none. */
export type OpenedFile = Content<'doc'> & { settings: PageSettings }

/** What is shown of a long file while it is being read. */
export type ShowBeginning = (beginning: { html: string; settings: PageSettings }) => Promise<void>

/** Reads the bytes that a record came with. Fails with what the user should read. */
export async function readFile(
  editor: Editor,
  record: RecordOf<'doc'>,
  breath: Breath = createBreath(),
  show?: ShowBeginning,
): Promise<OpenedFile> {
  const { importExt: ext = '', importData: data = new ArrayBuffer(0) } = record
  if ((OOXML.docx as readonly string[]).includes(ext)) return readWordFile(record, ext, data, breath, show)
  if (ext === 'wordml') {
    const { wordXmlToDocx } = await loadFormats()
    const { buffer } = await wordXmlToDocx(data)
    const damaged = hasHoleInText(new Uint8Array(data), '>') && partlyRead(record, damagedText())
    return {
      ...(await readWordFile(record, 'docx', buffer, breath)),
      handle: null,
      fromOther: ext,
      ...damaged,
    }
  }
  const reader = OTHERS.get(ext)
  if (reader) {
    const readOther: Read = (await loadFormats())[reader]
    return readOtherFile(record, ext, data, await readOther(data, breath), breath)
  }
  if (ext === 'rtf') return readRichText(record, data, breath)
  const text = () => decodeText(new Uint8Array(data))
  const plain = {
    settings: freshSettings(),
    fileExt: ext,
    handle: null,
    ...(hasHoleInText(new Uint8Array(data)) && partlyRead(record, damagedText())),
  }
  if (ext === 'html' || ext === 'htm') return { html: readWebPage(editor, text()), ...plain }
  if (ext === 'txt' || ext === 'md') return { html: textToHtml(text()), ...plain }
  throw userError(_t('Kelvara .{ext} fayllarini hozircha ocha olmaydi.', { ext }))
}

async function readWordFile(
  record: RecordOf<'doc'>,
  ext: string,
  data: ArrayBuffer,
  breath: Breath,
  show?: ShowBeginning,
): Promise<OpenedFile> {
  const { readDocx, lossesOf, extractMacros } = await loadFormats()
  const result = await readDocx(
    data,
    breath,
    show && (beginning => show({ html: sanitizeHtml(beginning.html), settings: settingsOf(beginning) })),
  )
  const keep = isMacroExt(ext) ? await extractMacros(data, 'docx') : null
  const fileExt = keep ? 'docm' : 'docx'
  // A file of another kind must not be replaced by this one.
  const ownHandle = ext === fileExt ? record.handle : null
  const losses = ext === fileExt ? await lossesOf(result.office, breath) : []
  return {
    html: await sanitizeLongHtml(result.html, breath),
    settings: settingsOf(result),
    fileExt,
    keep,
    handle: ownHandle,
    ...(result.damaged ? partlyRead(record, damagedText()) : { srcDocx: data }),
    ...(losses.length > 0 && { lossy: losses }),
    ...(isTemplateExt(ext) && { fromTemplate: ext }),
  }
}

/** Files that aren't written: their documents go to Word files of their own. */
type Read = (data: ArrayBuffer, breath: Breath) => ImportResult | Promise<ImportResult>
const OTHERS = new Map<string, 'readDoc' | 'readOdt'>([
  ['doc', 'readDoc'],
  ['dot', 'readDoc'],
  ['odt', 'readOdt'],
  ['ott', 'readOdt'],
  ['fodt', 'readOdt'],
])

const readOtherFile = async (
  record: RecordOf<'doc'>,
  ext: string,
  data: ArrayBuffer,
  result: ImportResult,
  breath: Breath,
): Promise<OpenedFile> => ({
  html: await sanitizeLongHtml(result.html, breath),
  settings: settingsOf(result),
  fileExt: 'docx',
  handle: null,
  ...(result.asDocx && { srcDocx: (await result.asDocx()).buffer }),
  ...(result.losses?.length && { lossy: result.losses }),
  ...((result.damaged || (ext === 'fodt' && hasHoleInText(new Uint8Array(data), '>'))) &&
    partlyRead(record, damagedText())),
  ...(ext === 'ott' ? { fromTemplate: ext } : { fromOther: result.old ? 'doc95' : ext }),
})

/** Such a file goes back as it came; what the document doesn't take over of it is named before. */
async function readRichText(record: RecordOf<'doc'>, data: ArrayBuffer, breath: Breath): Promise<OpenedFile> {
  const { readRtf, gathered } = await loadFormats()
  const { losses, ...result } = readRtf(data)
  return {
    html: await sanitizeLongHtml(gathered(result.html), breath),
    settings: settingsOf(result),
    fileExt: 'rtf',
    handle: record.handle,
    ...(result.damaged && partlyRead(record, damagedText())),
    ...(losses.length > 0 && { lossy: losses }),
  }
}

/** The settings of a new document with what the file says. */
function settingsOf({ page, defFont, defSize, hf, track }: ImportResult): PageSettings {
  const fresh = freshSettings()
  return {
    ...fresh,
    ...page,
    font: (defFont && safeFontName(defFont)) || fresh.font,
    fontSize: defSize || fresh.fontSize,
    ...(track !== undefined && { track }),
    hf: hf ? headersOf(hf) : null,
  }
}

function headersOf(hf: NonNullable<ImportResult['hf']>): HeaderFooterSettings {
  const clean = (html = '') => sanitizeHtml(html)
  return {
    src: hf.src ?? 'orig',
    complex: hf.complex,
    ...(hf.drawn && { drawn: hf.drawn }),
    diffFirst: hf.diffFirst,
    header: clean(hf.header),
    footer: clean(hf.footer),
    firstHeader: clean(hf.firstHeader),
    firstFooter: clean(hf.firstFooter),
    ...(hf.diffEven && {
      diffEven: true,
      evenHeader: clean(hf.evenHeader),
      evenFooter: clean(hf.evenFooter),
    }),
  }
}

/** Text that stands in no paragraph gets one: the caret needs it. */
function readWebPage(editor: Editor, text: string): string {
  const { content } = h('template', { html: readForeignHtml(editor, text, holdWebPictures) })
  return h('div', null, inParagraphs([...content.childNodes])).innerHTML
}
