// One sheet of the library's result as a sheet of the suite, all but its cells, which follow in batches.
import { addr, MAXC, MAXR, parseAddr } from '../../formula/addresses'
import { DEFAULT_HEIGHT, DEFAULT_WIDTH } from '../../sheet/model/cells'
import { type CellArea, type CellRecord, newSheet, type SheetModel } from '../../sheet/model/workbook'
import { pointsToPx, widthToPx } from '../sizes'
import { decode } from '../text/encodings'
import { type LibraryArea, type LibrarySheet, rowsOf } from './library'
import { attributeOf, tagsIn } from './tags'

/** Sizes that differ by less from the usual ones are those of other programs' empty sheets. */
const SAME_WIDTH = 2
const SAME_HEIGHT = 1
/** Files may size columns up to the last one; only those around the data are worth keeping. */
const FAR_COLUMN = 255
const FAR_FROM_DATA = 64
const LAST_DEFAULT_ROW = 5000
const BEYOND_DATA = 5

export function extractSheet(name: string, source: LibrarySheet, properties?: string): SheetModel {
  const sheet = newSheet(name)
  const used = areaOf(source['!ref'])
  const [lastRow, lastColumn] = [used?.r2 ?? 0, used?.c2 ?? 0]
  for (const merge of source['!merges'] ?? []) {
    const area = wholeArea(merge)
    if (area) sheet.merges.push(area)
  }

  const sized = new Set<number>()
  source['!cols']?.forEach((column, c) => {
    if (!column || c > MAXC || (c > lastColumn + FAR_FROM_DATA && c > FAR_COLUMN)) return
    const width = column.width
      ? widthToPx(column.width)
      : (column.wpx ?? Math.round((column.wch ?? 0) * 7 + 5))
    if (width > 0) sized.add(c)
    if (width > 0 && Math.abs(width - DEFAULT_WIDTH) > SAME_WIDTH) sheet.colW[c] = width
    if (column.hidden) (sheet.hidC ??= {})[c] = true
  })
  const high = new Set<number>()
  source['!rows']?.forEach((row, r) => {
    if (!row || r > MAXR) return
    const height = row.hpt !== undefined ? pointsToPx(row.hpt) : (row.hpx ?? 0)
    if (height > 0) high.add(r)
    if (height > 0 && Math.abs(height - DEFAULT_HEIGHT) > SAME_HEIGHT) sheet.rowH[r] = height
    if (row.hidden) (sheet.hidR ??= {})[r] = true
  })

  const filter = areaOf(source['!autofilter']?.ref)
  if (filter) sheet.filter = { r: filter.r1, c1: filter.c1, c2: filter.c2, ex: {} }

  if (properties && used) {
    const [width, height] = defaultSizes(properties)
    if (Math.abs(width - DEFAULT_WIDTH) > SAME_WIDTH)
      for (let c = 0; c <= Math.min(lastColumn + BEYOND_DATA, FAR_COLUMN); c++)
        if (!sized.has(c)) sheet.colW[c] = width
    if (Math.abs(height - DEFAULT_HEIGHT) > SAME_HEIGHT)
      for (let r = 0; r <= Math.min(lastRow + BEYOND_DATA, LAST_DEFAULT_ROW); r++)
        if (!high.has(r)) sheet.rowH[r] = height
  }
  return sheet
}

/** The size in px of what has none of its own, by the sheet's format properties. */
function defaultSizes(properties: string): [width: number, height: number] {
  const number = (name: string): number => Number(attributeOf(properties, name)) || 0
  const [width, base, height] = [
    number('defaultColWidth'),
    number('baseColWidth'),
    number('defaultRowHeight'),
  ]
  return [width ? widthToPx(width) : base ? Math.round(base * 7 + 8) : 64, height ? pointsToPx(height) : 20]
}

/** What the XML of a sheet says of sizes in general. */
export function formatProperties(text: string): string | undefined {
  for (const { attributes } of tagsIn(text, 'sheetFormatPr')) return attributes || ' '
  return undefined
}

function areaOf(reference: string | undefined): CellArea | undefined {
  const [start, end = start] = (reference ?? '').split(':').map(parseAddr)
  return start && end ? { r1: start.r, c1: start.c, r2: end.r, c2: end.c } : undefined
}

/** A merge within the sheet and of more than one cell. */
function wholeArea({ s, e }: LibraryArea): CellArea | undefined {
  const area = { r1: s.r, c1: s.c, r2: Math.min(e.r, MAXR), c2: Math.min(e.c, MAXC) }
  const isArea = area.r1 >= 0 && area.c1 >= 0 && area.r2 >= area.r1 && area.c2 >= area.c1
  return isArea && (area.r1 < area.r2 || area.c1 < area.c2) ? area : undefined
}

/** Takes over sizes in px where they differ from the usual ones. */
export function setSizes(sheet: SheetModel, widths: readonly number[], heights: readonly number[]): void {
  widths.forEach((width, c) => {
    if (Math.abs(width - DEFAULT_WIDTH) > SAME_WIDTH) sheet.colW[c] = width
  })
  heights.forEach((height, r) => {
    if (Math.abs(height - DEFAULT_HEIGHT) > SAME_HEIGHT) sheet.rowH[r] ??= height
  })
}

/** The notes of a sheet as cells that hold nothing else. */
export function notesOf(source: LibrarySheet): SheetModel['cells'] {
  const cells: Record<string, CellRecord> = {}
  for (const { r, row } of rowsOf(source))
    row.forEach((cell, c) => {
      const text = cell?.c
        ?.map(({ t = '' }) => t)
        .join('\n')
        .trim()
      if (text) cells[addr(r, c)] = { n: { a: authorOf(cell.c?.[0]?.a), t: text } }
    })
  return cells
}

/** The library hands on the name's bytes as they stand in XML, one sign for each. */
function authorOf(name = ''): string {
  if (!/^[\0-\xff]*$/.test(name)) return name
  try {
    return decode(
      Uint8Array.from(name, sign => sign.charCodeAt(0)),
      'utf-8',
      true,
    )
  } catch {
    return name
  }
}
