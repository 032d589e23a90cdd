// Files dropped on an open PDF: they open by themselves, or their pages are added at its end.
import { startFileDrop } from '../../shell/input/file-drop'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { icon } from '../../shell/ui/icons'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { addressOf } from '../../workspace/files/file-types'
import { importAndOpen } from '../../workspace/files/import-open'
import { Store } from '../../workspace/store/documents'
import { changeFile } from '../file/change-file'
import { loadForWriting } from '../lib/writer'
import type { PdfScreen } from '../screen/screen'
import { loadForeign } from './foreign'
import { appendDocument } from './merge'
import { appendPicture, documentOfPictures, isPicture } from './picture-pages'
import { askSize, isPdf } from './run-input'

/** `go` leaves for another document, saving first. */
export async function takeDropped(
  screen: PdfScreen,
  files: readonly File[],
  go: (address: string) => unknown,
): Promise<void> {
  // The two lists never share a file, because pictures are taken only from what isn't a PDF. Files
  // of neither kind are left out silently as long as at least one file can be used.
  const pdfs = files.filter(isPdf)
  const pictures = files.filter(file => !isPdf(file) && isPicture(file))
  if (pdfs.length + pictures.length === 0)
    return toast(_t('Faqat PDF yoki rasm (JPG, PNG) qoʻshish mumkin'), 3500)
  // Three outcomes: 'add', 'open', or null after a cancel, which falls through both branches.
  // Without an open file it is 'open' at once.
  const answer = screen.file ? await ask(pdfs, pictures) : 'open'
  try {
    if (answer === 'add') await append(screen, pdfs, pictures)
    else if (answer === 'open') await open(pdfs[0], pictures, go)
  } catch (error) {
    // The console keeps the whole error, while the user sees just its message for five seconds.
    console.warn('The dropped files were not taken', error)
    toast((error as Error).message, 5000)
  }
}

/**
 * Names what was dropped in the title: a lone PDF by its file name, three pictures as "3 ta rasm".
 * Pictures that come along with PDFs don't show in the count.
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

/**
 * Builds the longer document from the bytes that changeFile hands over and gives back new bytes,
 * or null when no page came in.
 */
async function append(screen: PdfScreen, pdfs: readonly File[], pictures: readonly File[]): Promise<void> {
  // Read before the change, while the view still counts the old pages: with 5 pages the first new
  // one is number 6.
  const next = screen.view.pages.length + 1
  await changeFile(
    screen,
    _t('Sahifa qoʻshish'),
    async plain => {
      const all = await loadForWriting(plain)
      // Files are read one after another, so their pages keep the order of the list and only one
      // file's bytes are being loaded at a time.
      for (const file of pdfs) {
        const one = await loadForeign(await bytesOf(file), file.name)
        // A file that comes back as null is passed over, and the others still go in.
        if (one) await appendDocument(all, one)
      }
      // Pictures follow after all PDFs, whatever the order in which they were dropped.
      for (const file of pictures) await appendPicture(all, await bytesOf(file), 'a4')
      // If every file was passed over, 5 pages are still 5, less than `next` at 6, and null is
      // returned.
      return all.getPageCount() >= next ? all.save({ updateFieldAppearances: false }) : null
    },
    { page: next },
  )
}

/**
 * Hands a PDF to the common import, or turns the pictures into a new stored document and leaves
 * for it.
 */
async function open(
  pdf: File | undefined,
  pictures: readonly File[],
  go: (address: string) => unknown,
): Promise<void> {
  if (pdf) {
    await importAndOpen({ name: pdf.name, data: await pdf.arrayBuffer() }, go)
    return
  }
  // Asked before the files are read, so a cancel costs nothing.
  const size = await askSize()
  if (!size) return
  // The files are read side by side, yet Promise.all gives their bytes in the order of the list,
  // which becomes the order of the pages.
  const bytes = await documentOfPictures(await Promise.all(pictures.map(bytesOf)), size)
  const record = {
    id: Store.newId(),
    type: 'pdf' as const,
    name: _t('Rasmlardan PDF'),
    updated: Date.now(),
    pdfData: bytes.slice().buffer,
    isNew: true,
  }
  // Stored before leaving, so that the address leads to a record that exists. If storing fails,
  // `go` isn't called and the user stays on this screen.
  await Store.put(record)
  go(addressOf(record))
}

/** Covers the pages while files are dragged over the window. */
export function startDropping(screen: PdfScreen, stage: HTMLElement, go: (address: string) => unknown): void {
  const cover = h(
    'div',
    { class: 'pdf-drop', hidden: true, 'aria-hidden': 'true' },
    h('div', null, h('span', { html: icon('folder') }), _t('PDF yoki rasmni shu yerga tashlang')),
  )
  stage.append(cover)
  startFileDrop({
    // Only the hidden state changes; the cover stays in the stage and is used again for the next
    // drag.
    hover: on => {
      cover.hidden = !on
    },
    take: files => void takeDropped(screen, files, go),
  })
}
