// The numbers that pages carry beside their place: "iv" in a preface, "A-3" in an appendix. Files keep them as runs that
// begin at a place; here each page has its own, so that it can take it along.
import type { PDFDict, PDFDocument, Writer } from '../../lib/writer'
import { nameEntries } from './name-tree'

export interface PageLabel {
  /** "D" for 1, 2, 3, "r" for i, ii, iii …; without one the prefix is all. */
  style?: string
  prefix: string
  number: number
}

/** One for each page; none where a page is just called by its place. */
export function pageLabels(writer: Writer, document: PDFDocument): (PageLabel | undefined)[] {
  const { PDFHexString, PDFName, PDFNumber, PDFString } = writer
  const starts = runs(writer, document)
  let start = 0
  let run: PDFDict | undefined
  return Array.from({ length: document.getPageCount() }, (_, page) => {
    const next = starts.get(page)
    if (next) [start, run] = [page, next]
    if (!run) return undefined
    const [style, prefix, first] = ['S', 'P', 'St'].map(name => run?.lookup(PDFName.of(name)))
    const label: PageLabel = {
      style: style instanceof PDFName ? style.decodeText() : undefined,
      prefix: prefix instanceof PDFString || prefix instanceof PDFHexString ? prefix.decodeText() : '',
      number: (first instanceof PDFNumber ? first.asNumber() : 1) + page - start,
    }
    return isPlace(label, page) ? undefined : label
  })
}

const isPlace = ({ style, prefix, number }: PageLabel, page: number) =>
  style === 'D' && prefix === '' && number === page + 1

/** By the page that each begins with. */
function runs(writer: Writer, { catalog, context }: PDFDocument): Map<number, PDFDict> {
  const { PDFDict, PDFName, PDFNumber } = writer
  const entries = nameEntries(writer, catalog.lookup(PDFName.of('PageLabels')), 'Nums')
  return new Map(
    entries.flatMap(([page, value]): [number, PDFDict][] => {
      const run = context.lookup(value)
      return page instanceof PDFNumber && run instanceof PDFDict ? [[page.asNumber(), run]] : []
    }),
  )
}

/** `labels` are those of all pages, in their order. */
export function labelPages(
  { PDFHexString, PDFName }: Writer,
  { catalog, context }: PDFDocument,
  labels: readonly (PageLabel | undefined)[],
): void {
  const key = PDFName.of('PageLabels')
  if (!labels.some(label => label)) return void catalog.delete(key)
  const numbers = context.obj([])
  let before: PageLabel | undefined
  for (const [page, own] of labels.entries()) {
    const label = own ?? { style: 'D', prefix: '', number: page + 1 }
    const { style, prefix, number } = label
    const goesOn =
      before?.style === style && before?.prefix === prefix && (!style || before.number + 1 === number)
    before = label
    if (goesOn) continue
    const run = context.obj({ St: number })
    if (style) run.set(PDFName.of('S'), PDFName.of(style))
    if (prefix) run.set(PDFName.of('P'), PDFHexString.fromText(prefix))
    numbers.push(context.obj(page))
    numbers.push(run)
  }
  catalog.set(key, context.obj({ Nums: numbers }))
}
