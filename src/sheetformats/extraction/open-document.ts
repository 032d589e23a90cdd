// The looks of the tables in an OpenDocument spreadsheet: styles of cells, widths of columns, heights of rows. Such files say "a million times this row" where a sheet ends, so repetitions
// are followed only as far as people use sheets.
import { addStyles, DEFAULT, type DocumentStyle } from './document-styles'
import { TOO_LARGE } from './extracted-book'
import type { LibrarySheet } from './library'
import { fromOpenFormula } from './open-formula'
import { attributeOf, type Tag, tagsIn } from './tags'

export interface TableLooks {
  name: string
  /** By row and column. */
  cells: DocumentStyle[][]
  /** Where the formulas are read wrongly by the library, here as they are. */
  formulas: { r: number; c: number; text: string }[]
  /** In px, by column and row. */
  widths: number[]
  heights: number[]
}

const COLUMNS = 1024
const CELLS_ALIKE = 256
const ROWS_ALIKE = 1000
const LAST_ROW = 5000
/** More cells than this are no table but an attack. */
const MOST_CELLS = 20_000_000

type Styles = Map<string, DocumentStyle>

/** Reads the tables of a document; `common` is the part with the styles that the user knows by name. */
export function readTables(content: string, common = ''): TableLooks[] {
  const styles: Styles = new Map()
  for (const text of [common, content]) addStyles(text, styles)
  const tables: TableLooks[] = []
  const walk = walkTables(styles, tables)
  for (const tag of tagsIn(content, 'table|table-column|table-row|table-cell|covered-table-cell')) walk(tag)
  return tables
}

/** Follows the tags of the tables and notes the looks of their cells. */
function walkTables(styles: Styles, tables: TableLooks[]): (tag: Tag) => void {
  let table: TableLooks | undefined
  let defaults: (string | undefined)[] = []
  let column = 0
  let row = 0
  let repeated = 1
  let made = 0
  const times = (attributes: string, name: string): number =>
    Math.max(1, Math.trunc(Number(attributeOf(attributes, name))) || 1)

  return ({ name, kind, attributes }) => {
    if (name === 'table') {
      if (kind !== 'start') return
      table = {
        name: attributeOf(attributes, 'name') ?? '',
        cells: [],
        formulas: [],
        widths: [],
        heights: [],
      }
      tables.push(table)
      defaults = []
      column = 0
      row = 0
      repeated = 0
      return
    }
    if (!table || kind === 'end') return
    const style = attributeOf(attributes, 'style-name')
    if (name === 'table-column') {
      const count = times(attributes, 'number-columns-repeated')
      const width = styles.get(style ?? '')?.width
      for (let i = 0; i < count && column < COLUMNS; i++) {
        defaults[column] = attributeOf(attributes, 'default-cell-style-name')
        if (width && count < 512) table.widths[column] = Math.round(width)
        column++
      }
      return
    }
    if (name === 'table-row') {
      row += repeated
      repeated = times(attributes, 'number-rows-repeated')
      column = 0
      const height = styles.get(style ?? '')?.height
      if (height && repeated < ROWS_ALIKE)
        for (let i = 0; i < repeated && row + i <= LAST_ROW; i++) table.heights[row + i] = Math.round(height)
      return
    }
    const count = times(attributes, 'number-columns-repeated')
    if (kind === 'start' || name === 'covered-table-cell') made += count * repeated
    if (made > MOST_CELLS) throw new Error(TOO_LARGE)
    const formula = attributeOf(attributes, 'formula')
    const text = formula && fromOpenFormula(formula)
    if (text) table.formulas.push({ r: row, c: column, text })
    const rows = repeated > ROWS_ALIKE ? 1 : repeated
    if (row <= LAST_ROW)
      for (let i = 0; i < Math.min(count, CELLS_ALIKE) && column + i < COLUMNS; i++) {
        const look = styles.get(style ?? defaults[column + i] ?? DEFAULT)
        if (!look) continue
        for (let j = 0; j < rows && row + j <= LAST_ROW; j++) {
          table.cells[row + j] ??= []
          const line = table.cells[row + j]
          if (line) line[column + i] = look
        }
      }
    column += count
  }
}

/** Gives the cells of a sheet their styles. Empty places get a cell where a fill or a border is seen. */
export function dressCells(sheet: LibrarySheet, { cells, formulas }: TableLooks): void {
  sheet['!data'] ??= []
  const data = sheet['!data']
  for (const { r, c, text } of formulas) Object.assign(data[r]?.[c] ?? {}, { f: text })
  cells.forEach((looks, r) => {
    data[r] ??= []
    const row = data[r]
    looks.forEach(({ look, general }, c) => {
      const cell = row?.[c]
      if (!cell) {
        if (row && (look.bg || look.bd)) row[c] = { t: 'z', style: look }
        return
      }
      if (Object.keys(look).length > 0) cell.style = look
      if (general && cell.z === '0') delete cell.z
    })
  })
}
