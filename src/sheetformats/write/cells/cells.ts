// The cells of a sheet, row by row, and what files say of rows.
import { createBreath } from '../../../shell/base/breath'
import type { GrowingEntry } from '../../../shell/zip/packing'
import { usualHeight } from '../../../workbook/cells'
import { grownHeight, isFitted } from '../../../workbook/places/geometry'
import type { CellArea, SheetModel } from '../../../workbook/workbook'
import type { StyleWriter } from '../looks/styles'
import { type CellWriter, cellWriter } from './cell'
import { closedBeside } from './groups'
import { filledRows, type Place } from './places'

/** Adds the cells to the part of their sheet and gives the area that they take. */
export async function writeCells(
  sheet: SheetModel,
  si: number,
  writer: CellWriter,
  part: GrowingEntry,
): Promise<CellArea> {
  const { evaluation, styles, sizes } = writer
  const filled = filledRows(sheet, si, evaluation)
  const filtered = evaluation.filteredRows(si)
  const hidden = (r: number): boolean =>
    sheet.hidR?.[r] !== undefined || sheet.rowH[r] === 0 || filtered.has(r)
  const { groupR = {} } = sheet
  const closed = closedBeside(groupR, hidden, sheet.luggage?.attributes?.outlinePr?.summaryBelow)
  let end = filled.count
  const reach = (r: number | string): void => {
    end = Math.max(end, Number(r) + 1)
  }
  for (const sizes of [sheet.rowH, sheet.hidR]) for (const r in sizes) reach(r)
  filtered.forEach(reach)
  const formats = rowFormats(sheet, end, styles)
  for (const rows of [formats.keys(), Object.keys(groupR), closed]) for (const r of rows) reach(r)

  /** Other programs don't look for themselves how high the texts of a row are. */
  const heightOf = (r: number, places: readonly Place[]): number | undefined => {
    const own = sheet.rowH[r]
    if ((own !== undefined && !isFitted(sheet, r)) || !places.some(needsRoom)) return own
    const wanted = writer.naturalHeight(si, r) ?? 0
    return own === undefined ? (wanted > usualHeight(sheet) ? wanted : undefined) : grownHeight(own, wanted)
  }

  const rowAttributes = (r: number, places: readonly Place[]): string => {
    const height = heightOf(r, places)
    const custom = height === sheet.rowH[r] && !isFitted(sheet, r) ? ' customHeight="1"' : ''
    const size = height ? ` ht="${sizes.height(height)}"${custom}` : ''
    const format = formats.get(r)
    const look = format === undefined ? '' : ` s="${format}" customFormat="1"`
    const group = (groupR[r] ? ` outlineLevel="${groupR[r]}"` : '') + (closed.has(r) ? ' collapsed="1"' : '')
    return `${look}${size}${hidden(r) ? ' hidden="1"' : ''}${group}`
  }

  /** The start of the row until something stands in it. */
  let start = ''
  const write = cellWriter(sheet, si, writer, text => {
    if (start) part.add(start)
    start = ''
    part.add(text)
  })

  const used: CellArea = { r1: 0, c1: 0, r2: 0, c2: 0 }
  const breath = createBreath()
  for (let r = 0; r < end; r++) {
    const turn = breath()
    if (turn) await turn
    const places = filled.places(r)
    const attributes = rowAttributes(r, places)
    start = `<row r="${r + 1}"${attributes}>`
    for (const place of places) write(r, place)
    if (!start) {
      part.add('</row>')
      used.r2 = r
    } else if (attributes) part.add(`<row r="${r + 1}"${attributes}/>`)
    else continue
    used.c2 = Math.max(used.c2, places.at(-1)?.c ?? 0)
  }
  return used
}

/** Whether a cell may be higher than a line of the usual size. */
const needsRoom = ({ cell }: Place): boolean =>
  cell?.v !== undefined && Boolean(cell.s?.wrap || Number(cell.s?.fs) > 11 || cell.v.includes('\n'))

/** Every row needs an element of its own, so beyond the data not all of a million are written. */
const BEYOND_DATA = 10_000

/** The formats of rows that have one for all their cells. */
function rowFormats({ rowS = [] }: SheetModel, used: number, styles: StyleWriter): Map<number, number> {
  const formats = new Map<number, number>()
  for (const { first, last, s } of rowS)
    for (let r = first; r <= Math.min(last, used + BEYOND_DATA); r++) formats.set(r, styles.format(s))
  return formats
}
