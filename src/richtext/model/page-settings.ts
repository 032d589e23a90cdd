// Paper, margins and defaults of a word document. Lengths are CSS px at 96 dpi, font sizes are points.

import type { Target } from '../../language/scripts/target'

export type PaperSize = 'A4' | 'A5' | 'A3' | 'Letter' | 'Legal'
export type Orientation = 'portrait' | 'landscape'

export const HEADER_TEXTS = [
  'header',
  'footer',
  'firstHeader',
  'firstFooter',
  'evenHeader',
  'evenFooter',
] as const
export type HeaderText = (typeof HEADER_TEXTS)[number]

export interface HeaderFooterSettings {
  /** "orig": as read from a file whose own parts go back unchanged; "own": written from the fragments. */
  src: 'orig' | 'own'
  /** Of those written from the fragments, the ones that are still as the file has them: their parts go back. */
  kept?: readonly HeaderText[]
  /** The source holds pictures or tables that the fragments show only as text. */
  complex?: boolean
  /** In which of them, where the file said it. */
  drawn?: readonly HeaderText[]
  diffFirst?: boolean
  header?: string
  footer?: string
  firstHeader?: string
  firstFooter?: string
  /** Pages with even numbers have their own, as in books. */
  diffEven?: boolean
  evenHeader?: string
  evenFooter?: string
  /** What became of the tracked changes in the parts of the source. */
  decided?: 'accepted' | 'rejected'
  /** The alphabets into which the texts were turned, one after the other; those in the parts of the source follow. */
  turned?: readonly Target[]
}

/** Lines around the text of each page: their looks, and how far from the edge of the paper they stand, in px. */
export interface PageFrame {
  readonly lines: readonly [top: string, right: string, bottom: string, left: string]
  readonly inset: readonly [top: number, right: number, bottom: number, left: number]
  /** Only the first page has them, or all others. */
  readonly pages?: 'first' | 'others'
}

/** Columns of text. The page shows them below each other; files get them back. */
export interface PageColumns {
  readonly count: number
  /** Between them, in px. */
  readonly gap: number
  readonly hasLine?: boolean
  /** Each has a width of its own, which only Word files keep. */
  readonly areUneven?: boolean
}

export interface PageSettings {
  size: PaperSize
  orient: Orientation
  /** Top, right, bottom, left. */
  margins: [number, number, number, number]
  /**
   * By how much the top and bottom margins are higher than they were set, for header and footer to fit in. Files keep
   * what was set: other programs make that room themselves.
   */
  grown?: readonly [top: number, bottom: number]
  /** How far header and footer stand from the edges of the paper, where a file says it. */
  edges?: readonly [header: number, footer: number]
  font: string
  fontSize: number
  /** Older form of page numbering: a centred number in the footer while there is no `hf`. */
  pageNumbers: boolean
  /** Distance of the default tab stops in points; 36 when absent. */
  tabStop?: number
  /** The number of the first page; 1 when absent. */
  firstPage?: number
  /** In which signs the first pages are counted, as the first of them looks: i, I, a or A; in digits when absent. */
  pageSigns?: string
  frame?: PageFrame
  columns?: PageColumns
  /** Changes are being tracked. */
  track?: boolean
  /** The source tells what its pages were like before somebody changed them, and whether that was accepted since. */
  formerPages?: 'kept' | 'accepted'
  hf?: HeaderFooterSettings | null
}

export const freshSettings = (): PageSettings => ({
  size: 'A4',
  orient: 'portrait',
  margins: [96, 96, 96, 96],
  font: 'Times New Roman',
  fontSize: 12,
  pageNumbers: false,
})

/** Portrait width and height. */
export const PAGE_SIZES: Readonly<Record<PaperSize, readonly [number, number]>> = {
  A4: [794, 1123],
  A5: [559, 794],
  A3: [1123, 1587],
  Letter: [816, 1056],
  Legal: [816, 1344],
}

/** Width and height of the paper as it lies; an unknown size counts as A4. */
export function pageDims({ size, orient }: Pick<PageSettings, 'size' | 'orient'>): [number, number] {
  const [width, height] = Object.hasOwn(PAGE_SIZES, size) ? PAGE_SIZES[size] : PAGE_SIZES.A4
  return orient === 'landscape' ? [height, width] : [width, height]
}

/** The margins without what they have grown by. */
export function setMargins({ margins, grown = [0, 0] }: PageSettings): PageSettings['margins'] {
  const [top, right, bottom, left] = margins
  return [top - grown[0], right, bottom - grown[1], left]
}

/** The settings as writers of files take them: the paper as it lies and its margins, in px. */
export interface ExportSettings {
  pw: number
  ph: number
  mt: number
  mr: number
  mb: number
  ml: number
  orient: Orientation
  pageNumbers: boolean
  /** Distances of header and footer from the edges of the paper. */
  edges?: PageSettings['edges']
  hf: HeaderFooterSettings | null
  track: boolean
  formerPages?: PageSettings['formerPages']
  /** Distance of the default tab stops in points, when the document has its own. */
  tabStop?: number
  firstPage?: number
  pageSigns?: string
  columns?: PageColumns
  /** The name of the document. */
  title: string
}

export function exportSettings(settings: PageSettings, title: string): ExportSettings {
  const [pw, ph] = pageDims(settings)
  const [mt, mr, mb, ml] = setMargins(settings)
  const {
    orient,
    pageNumbers,
    edges,
    hf = null,
    track = false,
    tabStop,
    firstPage,
    pageSigns,
    columns,
  } = settings
  const { formerPages } = settings
  const own = { pageNumbers, edges, hf, track, formerPages, tabStop, firstPage, pageSigns, columns }
  return { pw, ph, mt, mr, mb, ml, orient, ...own, title }
}
