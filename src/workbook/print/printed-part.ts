// What of a sheet goes to paper: the print area, or everything that leaves a trace. Charts belong to it.
import { MAXC, MAXR } from '../../formula/addresses'
import { refsIn } from '../../formula/rewriting/names'
import { overlap } from '../areas/areas'
import { columnWidth, DEFAULT_HEIGHT, forCells, rowHeight, usualHeight } from '../cells'
import { chartAreas } from '../charts/chart-places'
import type { Evaluation } from '../evaluation/evaluation'
import { pictureAreas } from '../luggage/picture-places'
import { createGeometry, type Geometry } from '../places/geometry'
import { rangesOf } from '../rules/ranges'
import type { SheetPrintSettings } from '../tool-records'
import type { CellArea, SheetModel } from '../workbook'
import { type Lines, type PagePlan, pagePlan, type Together } from './pages'

export interface PrintedSheet {
  plan: PagePlan
  /** Where the cells stand as they are printed. */
  geometry: Geometry
}

/** The height of a row that has none of its own; `undefined` counts as normal. */
export type NaturalHeight = (r: number) => number | undefined

/** 15 points, as files say: a page holds as many plain rows here as in other programs. */
const PLAIN_ROW = 20

/** The settings of each part that is printed: a print area may have several, each with pages of its own. */
export function partsToPrint({ print, luggage }: SheetModel): (SheetPrintSettings | undefined)[] {
  const areas = luggage?.printed?.areas?.split(' ') ?? []
  // Whoever has chosen another part means that one alone.
  return areas.length > 1 && areas[0] === print?.area ? areas.map(area => ({ ...print, area })) : [print]
}

/** The number that a sheet gives its first page. */
export function firstPageOf({ luggage }: SheetModel): number | undefined {
  const { useFirstPageNumber, firstPageNumber } = luggage?.attributes?.pageSetup ?? {}
  return /^(?:1|true)$/.test(useFirstPageNumber ?? '') ? Number(firstPageNumber ?? 1) : undefined
}

/** Null when there is nothing to print. */
export function printedSheet(
  sheet: SheetModel,
  si: number,
  evaluation: Evaluation,
  natural: NaturalHeight = () => undefined,
  settings: SheetPrintSettings | undefined = sheet.print,
): PrintedSheet | null {
  const filtered = evaluation.filteredRows(si)
  const area = printArea(settings)
  const cells = area ?? inkedPart(sheet, evaluation.extent(si))
  const heights = new Map<number, number>()
  for (let r = cells?.r1 ?? 0; r <= (cells?.r2 ?? -1); r++) {
    if (sheet.rowH[r] !== undefined) continue
    const height = natural(r) ?? usualHeight(sheet)
    heights.set(r, height === DEFAULT_HEIGHT ? PLAIN_ROW : height)
  }
  const geometry = createGeometry(sheet, { rows: MAXR + 1, cols: MAXC + 1 }, { filtered, natural: heights })
  const covered = [...chartAreas(sheet, geometry), ...pictureAreas(sheet)]
  const part = area ?? [cells ?? [], covered].flat().reduce<CellArea | null>(around, null)
  if (!part) return null

  const isShown = (r: number) => !filtered.has(r) && rowHeight(sheet, r) > 0
  const lines = (first: number, last: number, size: (line: number) => number): Lines =>
    Array.from({ length: last - first + 1 }, (_, at) => [first + at, size(first + at)] as const).filter(
      ([, px]) => px > 0,
    )
  const height = (r: number) => (isShown(r) ? geometry.rows.size(r) : 0)
  const [first, last = first] = (settings?.titleRows ?? '').split(':').map(text => Number(text) - 1)
  const head = first !== undefined && first >= 0 && last !== undefined ? lines(first, last, height) : []
  const [titles] = refsIn(sheet.luggage?.printed?.columns ?? '')
  const side = titles ? lines(titles.c1, titles.c2, c => columnWidth(sheet, c)) : []
  const kept = [...sheet.merges, ...covered].filter(one => overlap(one, part))
  const together: Together = {
    rows: kept.map(({ r1, r2 }) => [r1, r2]),
    cols: kept.map(({ c1, c2 }) => [c1, c2]),
    begins: { rows: keysOf(sheet.breakR), cols: keysOf(sheet.breakC) },
  }
  const rows = lines(part.r1, part.r2, height)
  const cols = lines(part.c1, part.c2, c => columnWidth(sheet, c))
  if (rows.length === 0 || cols.length === 0) return null
  return { plan: pagePlan(settings, rows, cols, together, head, side), geometry }
}

const printArea = (settings: SheetPrintSettings | undefined): CellArea | null =>
  (settings?.area && rangesOf(settings.area.toUpperCase())[0]) || null

const around = (all: CellArea | null, one: CellArea): CellArea => ({
  r1: 0,
  c1: 0,
  r2: Math.max(all?.r2 ?? 0, one.r2),
  c2: Math.max(all?.c2 ?? 0, one.c2),
})

/** From the first cell to the last one with a value, a line or a fill: other looks can't be seen on paper. */
function inkedPart(sheet: SheetModel, used: { rows: number; cols: number }): CellArea | null {
  let [rows, cols] = [0, 0]
  const own = { rows: 0, cols: 0 }
  forCells(sheet, { r1: 0, c1: 0, r2: MAXR, c2: MAXC }, ({ v, s }, r, c) => {
    own.rows = Math.max(own.rows, r + 1)
    own.cols = Math.max(own.cols, c + 1)
    if (!v && !s?.bd && !s?.bg) return
    rows = Math.max(rows, r + 1)
    cols = Math.max(cols, c + 1)
  })
  // What formulas spill reaches beyond the records.
  if (used.rows > own.rows) rows = used.rows
  if (used.cols > own.cols) cols = used.cols
  return rows && cols ? { r1: 0, c1: 0, r2: rows - 1, c2: cols - 1 } : null
}

const keysOf = (marks: object = {}): number[] => Object.keys(marks).map(Number)
