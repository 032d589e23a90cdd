// Printing: all pages are drawn first, so that no sheet comes out blank.
import { published } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import { isProtected } from '../crypt/security'
import { openPdf, type PdfDocument } from '../lib/engine'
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
  const { file } = work
  try {
    const bytes = (await written(screen, work, _t('Chop etish'))) ?? file.bytes
    const onPhone = published<PrintOnPhone>('KelvaraPrintPdf')
    if (onPhone) {
      if (isProtected(bytes)) toast(_t('Chop etishga tayyorlanmoqda...'), 2500)
      // What prints whole files often leaves marks and fields out.
      const open = isProtected(bytes)
        ? await picturesOfPages(bytes, file.password)
        : await flattenForPrint(bytes)
      await onPhone(`${nameOf(screen)}.pdf`, open)
      return
    }
    const opened = await openPdf(bytes, { password: file.password })
    if (!opened) return
    try {
      await printPages(opened.pdf)
    } finally {
      await opened.pdf.loadingTask.destroy()
    }
  } catch (error) {
    console.error(error)
    toast(_t('Chop etib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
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
