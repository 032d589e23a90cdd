// Files dropped on an open PDF: they open by themselves, or their pages are added at its end.

import { h } from '../../../shell/base/dom'
import { startFileDrop } from '../../../shell/input/file-drop'
import { _t } from '../../../shell/texts/translate'
import { icon } from '../../../shell/ui/icons'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { importAndOpen } from '../../../workspace/files/import-open'
import { changeFile } from '../../file/change-file'
import { loadForWriting } from '../../lib/writer'
import type { PdfScreen } from '../../screen/screen'
import { appendDocument } from '../join/merge'
import { type Go, openAsNew } from '../new-document'
import { underProgress } from '../progress'
import { loadForeign } from './foreign'
import { appendPicture, documentOfPictures, isPicture } from './picture-pages'
import { askSize, isPdf } from './run-input'

/**
 * Sorts the files, asks what to do with them and goes one of two ways. A cancelled question gives
 * null, which matches neither branch, so nothing happens.
 */
async function takeDropped(screen: PdfScreen, files: readonly File[], go: Go): Promise<void> {
  const pdfs = files.filter(isPdf)
  // The test for PDFs comes first: a file named .pdf whose type says image would otherwise stand
  // in both lists and be added twice.
  const pictures = files.filter(file => !isPdf(file) && isPicture(file))
  if (pdfs.length + pictures.length === 0)
    return toast(_t('Faqat PDF yoki rasm (JPG, PNG) qoʻshish mumkin'), 3500)
  // With no file open there is nothing to add to, so the question is skipped.
  const answer = screen.file ? await ask(pdfs, pictures) : 'open'
  try {
    // Both branches are awaited, so that a failure deep inside them lands in the catch below and
    // the user sees its message.
    if (answer === 'add') await append(screen, pdfs, pictures)
    else if (answer === 'open') await open(pdfs[0], pictures, go)
  } catch (error) {
    console.warn('The dropped files were not taken', error)
    toast((error as Error).message, 5000)
  }
}

/**
 * The title is the file name for a single PDF, otherwise a count. As soon as there is a PDF only
 * PDFs are counted: two PDFs with three pictures give "2 ta PDF".
 */
function ask(pdfs: readonly File[], pictures: readonly File[]): Promise<'open' | 'add' | null> {
  const title =
    pdfs.length === 1 && pictures.length === 0
      ? (pdfs[0]?.name ?? '')
      : pdfs.length > 0
        ? _t('{n} ta PDF', { n: pdfs.length })
        : _t('{n} ta rasm', { n: pictures.length })
  return modal<'open' | 'add' | null>(title, h('p', null, _t('Bu faylni nima qilamiz?')), [
    { label: _t('Bekor qilish'), value: null },
    { label: _t('Alohida ochish'), value: 'open' },
    { label: _t('Shu PDFʼga qoʻshish'), value: 'add', primary: true },
  ])
}

const bytesOf = async (file: File): Promise<Uint8Array> => new Uint8Array(await file.arrayBuffer())

/** Adds the pages of files at the end: PDFs first, then pictures. True when they are there. */
export function append(
  screen: PdfScreen,
  pdfs: readonly File[],
  pictures: readonly File[],
): Promise<boolean> {
  // The number of the first page to be added, taken before the change: 4 for a document of 3
  // pages. It is both the page to show afterwards and the measure of whether anything was added.
  const next = screen.view.pages.length + 1
  const count = pdfs.length + pictures.length
  return changeFile(
    screen,
    _t('Sahifa qoʻshish'),
    plain =>
      underProgress(_t('Sahifa qoʻshish'), async tell => {
        const all = await loadForWriting(plain)
        // One index runs through both lists and serves the progress too. With 2 PDFs and 1
        // picture, indexes 0 and 1 are PDFs and index 2, no longer below pdfs.length, is the
        // picture.
        for (const [index, file] of [...pdfs, ...pictures].entries()) {
          await tell(index, count, file.name)
          if (index >= pdfs.length) await appendPicture(all, await bytesOf(file), 'a4')
          else {
            const one = await loadForeign(await bytesOf(file), file.name)
            // One refused file ends the whole addition. What was already appended lives only in
            // `all`, which is dropped here without being saved.
            if (!one) return null
            await appendDocument(all, one, file.name)
          }
        }
        // For a document of 3 pages `next` is 4, so it is saved only with 4 pages or more; if the
        // files brought no page, null is given instead of bytes.
        return all.getPageCount() >= next ? all.save({ updateFieldAppearances: false }) : null
      }),
    { page: next },
  )
}

/**
 * A PDF goes before pictures: the size of pages is asked for only when no PDF was dropped.
 */
async function open(pdf: File | undefined, pictures: readonly File[], go: Go): Promise<void> {
  if (pdf) await importAndOpen({ name: pdf.name, data: await pdf.arrayBuffer() }, go)
  else await openPictures(pictures, go)
}

/** A new document of pictures alone. */
export async function openPictures(pictures: readonly File[], go: Go): Promise<void> {
  const size = await askSize()
  // Cancelled before any picture was read.
  if (!size) return
  const bytes = await documentOfPictures(pictures, size)
  if (bytes) await openAsNew(_t('Rasmlardan PDF'), bytes, go)
}

/** Covers the pages while files are dragged over the window. */
export function startDropping(screen: PdfScreen, stage: HTMLElement, go: Go): void {
  const cover = h(
    'div',
    { class: 'pdf-drop', hidden: true, 'aria-hidden': 'true' },
    h('div', null, h('span', { html: icon('folder') }), _t('PDF yoki rasmni shu yerga tashlang')),
  )
  stage.append(cover)
  startFileDrop({
    hover: on => {
      cover.hidden = !on
    },
    // The drop handler doesn't wait for the work; failures while adding or opening are reported
    // inside takeDropped.
    take: files => void takeDropped(screen, files, go),
  })
}
