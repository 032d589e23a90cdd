// Printing: all pages are drawn first, so that no sheet comes out blank.
import { PrintCenter } from '../../print/center/print-center'
import { published } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import { decryptPdf } from '../crypt/decrypt'
import { isProtected } from '../crypt/security'
import { openPdf, type PdfDocument } from '../lib/engine'
import { loadForWriting } from '../lib/writer'
import type { PdfScreen } from '../screen/screen'
import { flattenForPrint } from '../tools/flatten'
import { picturesOfPages } from '../tools/picture-copy'
import { progress } from '../tools/progress'
import { drawPage, release } from '../view/draw-page'
import { nameOf } from './name'
import { snapshot, written } from './output'

/** The phone shell prints whole files. */
type PrintOnPhone = (name: string, bytes: Uint8Array) => Promise<unknown>

const DOTS_PER_INCH = 150
const LIMITS = { density: 1, pixels: 12_000_000 }

export async function printPdf(screen: PdfScreen): Promise<void> {
  const work = snapshot(screen)
  if (!work) return
  const { password } = work.file
  const bytes = async () => (await written(screen, work, _t('Chop etish'))) ?? work.file.bytes
  if (PrintCenter.available()) {
    await PrintCenter.open({
      kind: 'pdf',
      name: nameOf(screen),
      current: () => screen.view.current,
      getPdf: async () => printable(await bytes(), password),
      fallback: () => void told(async () => printPictures(await bytes(), password)),
    })
    return
  }
  await told(async () => {
    const onPhone = published<PrintOnPhone>('KelvaraPrintPdf')
    if (!onPhone) return printPictures(await bytes(), password)
    const whole = await bytes()
    if (isProtected(whole)) toast(_t('Chop etishga tayyorlanmoqda...'), 2500)
    await onPhone(`${nameOf(screen)}.pdf`, await printable(whole, password))
  })
}

async function told(print: () => Promise<unknown>): Promise<void> {
  try {
    await print()
  } catch (error) {
    console.error(error)
    toast(_t('Chop etib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
  }
}

/**
 * For those who print whole files: in plain, with marks and fields as a part of the pages, since they often leave them
 * out. What can't be taken apart becomes pictures of its pages.
 */
async function printable(bytes: Uint8Array, password: string | undefined): Promise<Uint8Array> {
  try {
    const plain = isProtected(bytes) ? ((await decryptPdf(bytes, password)) ?? bytes) : bytes
    const document = await loadForWriting(await flattenForPrint(plain))
    return await document.save({ addDefaultPage: false, updateFieldAppearances: false })
  } catch (error) {
    console.warn('The pages are printed as pictures', error)
    return picturesOfPages(bytes, password)
  }
}

/** For the dialog of the browser. */
async function printPictures(bytes: Uint8Array, password: string | undefined): Promise<void> {
  const opened = await openPdf(bytes, { password })
  if (!opened) return
  try {
    await printPages(opened.pdf)
  } finally {
    await opened.pdf.loadingTask.destroy()
  }
}

async function printPages(pdf: PdfDocument): Promise<void> {
  const pictures = h('div', { class: 'print-pages' })
  const style = h('style')
  const step = progress(_t('Chop etishga tayyorlanmoqda'))
  const addresses: string[] = []
  /** Each size of paper has a name, under which its pages ask for it. */
  const papers = new Map<string, string>()
  try {
    for (let n = 1; n <= pdf.numPages; n++) {
      step.set(n, pdf.numPages)
      const page = await pdf.getPage(n)
      const { width, height } = page.getViewport({ scale: 1 })
      const size = `${width.toFixed(1)}pt ${height.toFixed(1)}pt`
      const paper = papers.get(size) ?? `paper${papers.size}`
      papers.set(size, paper)
      const viewport = page.getViewport({ scale: DOTS_PER_INCH / 72 })
      const { surface, done } = await drawPage(page, viewport, LIMITS, { fields: true })
      await done
      const blob = await new Promise<Blob | null>(resolve => surface.toBlob(resolve, 'image/png'))
      release(surface)
      page.cleanup()
      const address = URL.createObjectURL(blob ?? new Blob())
      addresses.push(address)
      const picture = h('img', { src: address, alt: '' })
      // A hair lower than the paper: browsers round, and would add an empty sheet.
      picture.style.cssText = `page: ${paper}; width: ${width}pt; height: ${height - 0.5}pt`
      pictures.append(picture)
      await picture.decode()
    }
    const sizes = Array.from(papers, ([size, name]) => `@page ${name} { size: ${size}; margin: 0 }`)
    style.textContent = sizes.join('\n')
    document.body.append(style, pictures)
    step.close()
    await untilPrinted()
  } finally {
    step.close()
    style.remove()
    pictures.remove()
    for (const address of addresses) URL.revokeObjectURL(address)
  }
}

/** Some browsers go on while their dialog is open: the pages have to stay until it is done. */
const untilPrinted = (): Promise<unknown> =>
  new Promise(resolve => {
    addEventListener('afterprint', resolve, { once: true })
    window.print()
  })
