// What the library doesn't know of old binary workbooks: how their cells look, where their links lead, and which
// rows stay in view.
import { type CellLink, readLooks, type SheetLooks } from '../../legacy/xls/read-looks'
import type { CellStyle } from '../../sheet/model/workbook'
import { lineLooks } from '../line-looks'
import { digitWidth } from '../sizes'
import type { LibraryCell } from './library'
import type { SheetSource } from './source'

const LAST_COLUMN = 255
/** The number of the style that cells have when nobody gives them one. */
const USUAL = 15

export function withOldLooks(sources: readonly SheetSource[], file: Uint8Array): SheetSource[] {
  const looks = readLooks(file)
  return sources.map((source, index) => {
    const sheet = looks?.sheets.find(({ name }) => name === source.name) ?? looks?.sheets[index]
    if (!looks || !sheet) return source
    const data = (source.cells['!data'] ??= [])
    addStyles(data, sheet, looks.styles)
    for (const link of sheet.links) addLink(data, link)
    const { frozen, gridOff, columns, rows } = sheet
    const { ff, fs } = looks.styles[USUAL] ?? {}
    const widths = sheet.widths.map(width => Math.round((width / 7) * digitWidth(ff, fs)))
    const lines = lineLooks(columns, rows, looks.styles, looks.styles[USUAL])
    return { ...source, widths, frozen, gridOff, ...lines }
  })
}

function addStyles(
  data: NonNullable<SheetSource['cells']['!data']>,
  { cells }: SheetLooks,
  styles: readonly CellStyle[],
): void {
  cells.forEach((line, r) => {
    const row = (data[r] ??= [])
    // Formatting of a whole row ends with its data.
    const last = line?.[LAST_COLUMN] === undefined ? LAST_COLUMN : row.length - 1
    line?.forEach((number, c) => {
      const style = styles[number]
      const cell = row[c]
      if (cell) cell.style = style
      else if (c <= last && style) row[c] = { t: 'z', style }
    })
  })
}

/** Longer texts can't stand in a formula. */
const LONGEST = 255

/** A cell has no place for a link beside its text, but a formula for both. */
function addLink(
  data: readonly (readonly LibraryCell[] | undefined)[],
  { r1, c1, r2, c2, address }: CellLink,
): void {
  const quoted = (text: string) => `"${text.replaceAll('"', '""')}"`
  for (const row of data.slice(r1, r2 + 1))
    for (const cell of row?.slice(c1, c2 + 1) ?? [])
      if (cell?.t === 's' && !cell.f && String(cell.v).length <= LONGEST && address.length <= LONGEST)
        cell.f = `HYPERLINK(${quoted(address)},${quoted(String(cell.v))})`
}
