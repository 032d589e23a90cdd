// The pages of a PDF as pictures that print in place of whatever else the page shows, each on paper of its own size.
import { contentOf } from '../../office/pictures/drawn-picture'
import { h } from '../../shell/base/dom'
import type { Size } from '../layout/sides'
import type { PdfDocument, PdfPage } from '../pdf-engine'

export interface PaperPictures {
  /** Of each page, in points. */
  sizes: readonly Size[]
  remove(): void
}

/** `draw` gives a surface that nobody else needs. Resolves when all pictures stand, ready to be printed. */
export async function paperPictures(
  pdf: PdfDocument,
  draw: (page: PdfPage) => Promise<HTMLCanvasElement>,
  onPage: (page: number) => void = () => {},
): Promise<PaperPictures> {
  const pictures = h('div', { class: 'print-pages' })
  const style = h('style')
  const addresses: string[] = []
  const sizes: Size[] = []
  /** Each size of paper has a name, under which its pages ask for it. */
  const papers = new Map<string, string>()
  const remove = () => {
    style.remove()
    pictures.remove()
    for (const address of addresses) URL.revokeObjectURL(address)
  }
  try {
    for (let n = 1; n <= pdf.numPages; n++) {
      onPage(n)
      const page = await pdf.getPage(n)
      const { width, height } = page.getViewport({ scale: 1 })
      sizes.push([width, height])
      const size = `${width.toFixed(1)}pt ${height.toFixed(1)}pt`
      const paper = papers.get(size) ?? `paper${papers.size}`
      papers.set(size, paper)
      const surface = await draw(page)
      const content = contentOf(surface, 'image/png')
      // Gives its memory back at once.
      surface.width = surface.height = 0
      page.cleanup()
      const address = URL.createObjectURL(new Blob([content], { type: 'image/png' }))
      addresses.push(address)
      const picture = h('img', { src: address, alt: '' })
      // A hair lower than the paper: browsers round, and would add an empty sheet.
      picture.style.cssText = `page: ${paper}; width: ${width}pt; height: ${height - 0.5}pt`
      pictures.append(picture)
      await picture.decode()
    }
  } catch (error) {
    remove()
    throw error
  }
  const rules = Array.from(papers, ([size, name]) => `@page ${name} { size: ${size}; margin: 0 }`)
  // Some browsers take margins from the paper without a name alone.
  style.textContent = ['@page { margin: 0 }', ...rules].join('\n')
  document.body.append(style, pictures)
  return { sizes, remove }
}
