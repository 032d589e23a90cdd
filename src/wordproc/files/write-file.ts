// The document as a file, in each format that the editor writes.
import { clauseNumbers } from '../../richtext/model/clauses'
import { writtenText } from '../../richtext/model/file-marks'
import { firstLine } from '../../richtext/model/list-items'
import { counted, markerAt } from '../../richtext/model/list-markers'
import { exportSettings } from '../../richtext/model/page-settings'
import { BEGINS_ANEW, NOTE_TEXTS } from '../../richtext/model/pieces'
import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { joinBytes } from '../../shell/zip/join-bytes'
import { TYPES } from '../../workspace/files/file-types'
import { noteSum } from '../../workspace/files/newer/outside-file'
import type { WrittenFile } from '../../workspace/files/saving'
import type { RecordOf } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import { CHANGES } from '../review/changes'
import { decide } from '../review/decide'
import { loadFormats } from './formats'
import { webPage } from './web-page'

export const WRITTEN = ['docx', 'docm', 'dotx', 'rtf', 'html', 'txt'] as const
export type WrittenFormat = (typeof WRITTEN)[number]

/**
 * What Ctrl+S writes. An RTF file stays one; macros need their own kind of file, unless the user has chosen one
 * without them.
 */
export const saveExt = (record: RecordOf<'doc'> | undefined): 'docx' | 'docm' | 'rtf' => {
  if (record?.fileExt === 'rtf') return 'rtf'
  return record?.keep && !(record.handle && record.fileExt === 'docx') ? 'docm' : 'docx'
}

export async function writeFile(
  editor: Editor,
  ext: WrittenFormat,
  name: string,
  { srcDocx, keep }: Pick<RecordOf<'doc'>, 'srcDocx' | 'keep'> = {},
): Promise<WrittenFile> {
  const type = TYPES[ext]?.mime ?? ''
  const text = (content: string) => new Blob([content], { type: `${type};charset=utf-8` })
  if (ext === 'html') return { blob: text(webPage(editor, name)), losses: leftOut(editor, 'html') }
  if (ext === 'txt') return { blob: text(plainText(editor)), losses: leftOut(editor, 'txt') }
  const { writeDocxPieces, writeRtf, retypePackage } = await loadFormats()
  const settings = exportSettings(editor.settings, name)
  if (ext === 'rtf') {
    const { text: content, losses } = await writeRtf(editor.root, settings)
    return { blob: new Blob([content], { type }), losses }
  }

  const losses = new Set<string>()
  const { pieces, sum } = await writeDocxPieces(editor.root, settings, {
    source: srcDocx && new Uint8Array(srcDocx),
    onMissingPicture(_address, cause) {
      console.warn('A picture is missing in the file', cause)
      losses.add(_t('rasmlar'))
    },
  })
  if (keep && ext !== 'docm') losses.add(_t('makroslar'))
  const content =
    ext === 'docx' ? pieces.map(asCopied) : [await retypePackage(joinBytes(pieces), ext, keep ?? null)]
  const blob = new Blob(content, { type })
  if (ext === 'docx') noteSum(blob, sum)
  return { blob, losses: [...losses] }
}

/** Shorter pieces are copied as quickly as their copies are named. */
const SHORT = 1 << 15
const copies = new WeakMap<Uint8Array, Blob>()

/** Pictures are the same bytes at each save: the browser copies them out of the page once. */
function asCopied(piece: Uint8Array<ArrayBuffer>): BlobPart {
  if (piece.length < SHORT) return piece
  const copy = copies.get(piece) ?? new Blob([piece])
  copies.set(piece, copy)
  return copy
}

/** Nobody expects looks in plain text, nor comments in a page for readers. */
function leftOut({ root, settings: { hf } }: Editor, ext: 'html' | 'txt'): string[] {
  const hasMargins = [hf?.header, hf?.footer, hf?.firstHeader, hf?.firstFooter].some(Boolean)
  return [
    ...(hasMargins ? [_t('kolontitullar')] : []),
    ...(ext === 'txt' && root.querySelector('img') ? [_t('rasmlar')] : []),
    ...(ext === 'txt' && root.querySelector('.cmt') ? [_t('sharhlar')] : []),
  ]
}

/** The text as it reads now, with the line ends that every editor of plain text knows. */
export function plainText({ root, wrap }: Editor): string {
  const copy = root.cloneNode(true) as HTMLElement
  // Rules for the document on the screen may hide what is far from the window.
  copy.removeAttribute('id')
  // Only a page that is laid out knows which texts stand on lines of their own.
  Object.assign(copy.style, { position: 'absolute', top: '0', visibility: 'visible', opacity: '0' })
  wrap.append(copy)
  decide({ root: copy }, [...copy.querySelectorAll<HTMLElement>(CHANGES)], true)
  const texts = document.createTreeWalker(copy, NodeFilter.SHOW_TEXT)
  for (let text = texts.nextNode(); text instanceof Text; text = texts.nextNode()) {
    const written = writtenText(text)
    if (written !== text.data) text.data = written
  }
  for (const tab of copy.querySelectorAll<HTMLElement>('.tab')) {
    tab.style.whiteSpace = 'pre'
    tab.textContent = '\t'
  }
  for (const page of copy.querySelectorAll('.toc-n')) {
    page.before(h('span', { style: { whiteSpace: 'pre' } }, '\t'))
    if (page.parentElement) page.parentElement.style.display = 'block'
  }
  writeNoteNumbers(copy)
  // All are read first: what is written into one item must not count in the next.
  const markers = [...copy.querySelectorAll<HTMLElement>('li')].map(item => [item, markerAt(item)] as const)
  for (const [item, marker] of markers) firstLine(item).prepend(`${marker} `)
  for (const [clause, number] of clauseNumbers(copy)) if (number) clause.prepend(`${number} `)
  // biome-ignore lint/performance/useDomNodeTextContent: its line breaks are what this is about
  const text = copy.innerText
  copy.remove()
  return text.replace(/\r?\n/g, '\r\n')
}

/** The numbers of notes are drawn by the style sheet. In brackets they can't be taken for digits of the text before them. */
function writeNoteNumbers(root: HTMLElement): void {
  const signs = new Map<string | undefined, string>()
  const counts = { fn: 0, en: 0 }
  for (const mark of $$(`.fn-ref,.en-ref,${BEGINS_ANEW}`, root)) {
    if (mark.matches(BEGINS_ANEW)) Object.assign(counts, { fn: 0, en: 0 })
    else if (mark.dataset.mark) mark.textContent = mark.dataset.mark
    else {
      mark.textContent = mark.matches('.fn-ref') ? `[${++counts.fn}]` : `[${counted('i', ++counts.en)}]`
      signs.set(mark.dataset.fn, mark.textContent)
    }
  }
  for (const note of $$(NOTE_TEXTS, root)) {
    const sign = signs.get(note.dataset.fn)
    if (sign) firstLine(note).prepend(`${sign} `)
  }
}
