// Text that lies under a painted box: nobody sees it on the page, and everybody can copy it out of the file.
import { openPdf } from '../lib/engine'
import { numbersOf } from '../lib/fitted'
import { loadForWriting, type PDFDict, type PDFObject, pdfWriter, type Writer } from '../lib/writer'
import type { Rect } from '../screen/mark'
import { textUnder } from './words/covered-text'

/** Shapes that can be filled, and places that another program has only marked to be blacked out. */
const SHAPES = new Set(['Square', 'Circle', 'Polygon', 'Redact'])
const HIDDEN = 2

/** The pages, counted from 1, on which marks cover words. */
export async function pagesWithCoveredText(bytes: Uint8Array): Promise<number[]> {
  const writer = await pdfWriter()
  const document = await loadForWriting(bytes)
  const covers = document.getPages().map(({ node }) =>
    (node.Annots()?.asArray() ?? []).flatMap(one => {
      const annotation = document.context.lookup(one)
      const cover = annotation instanceof writer.PDFDict && coverOf(writer, annotation)
      return cover ? [cover] : []
    }),
  )
  if (covers.every(({ length }) => length === 0)) return []
  const opened = await openPdf(bytes)
  if (!opened) return []
  try {
    const found: number[] = []
    for (const [at, rects] of covers.entries()) {
      if (rects.length === 0) continue
      const page = await opened.pdf.getPage(at + 1)
      const { covered } = await textUnder(page, rects)
      if (covered.some(Boolean)) found.push(at + 1)
      page.cleanup()
    }
    return found
  } finally {
    await opened.pdf.loadingTask.destroy()
  }
}

function coverOf(writer: Writer, annotation: PDFDict): Rect | undefined {
  const entry = (key: string): PDFObject | undefined => annotation.lookup(writer.PDFName.of(key))
  const kind = `${entry('Subtype') ?? ''}`.slice(1)
  const isFilled = kind === 'Redact' || numbersOf(writer, entry('IC')).length > 0
  const isClear = Number(`${entry('CA') ?? 1}`) < 1 || Number(`${entry('F') ?? 0}`) & HIDDEN
  if (!SHAPES.has(kind) || !isFilled || isClear) return undefined
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = numbersOf(writer, entry('Rect'))
  return [Math.min(x1, x2), Math.min(y1, y2), Math.max(x1, x2), Math.max(y1, y2)]
}
