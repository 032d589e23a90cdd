// The tables of an OpenDocument spreadsheet: which style each cell has, how wide columns and how high rows are. Such
// files say "a million times this row" where a sheet ends, so repetitions are followed only as far as people use
// sheets.

import { attributeOf, tagsIn } from '../../../ooxml/tags'
import { TOO_LARGE } from '../extracted-book'
import { fromOpenFormula } from './formula'
import { addStyles, DEFAULT, type DocumentStyle } from './styles'

export interface TableLooks {
  hidden: boolean
  /** By row and column. */
  cells: DocumentStyle[][]
  formulas: { r: number; c: number; text: string }[]
  /** What empty places look like, by column. */
  columns: (DocumentStyle | undefined)[]
  /** In px, by column and row. */
  widths: number[]
  heights: number[]
}

const COLUMNS = 1024
const CELLS_ALIKE = 256
const COLUMNS_ALIKE = 512
const ROWS_ALIKE = 1000
const LAST_ROW = 5000
/** More cells than this are no table but an attack. */
const MOST_CELLS = 20_000_000

type Styles = ReadonlyMap<string, DocumentStyle>

/** Where the walk through a table is. */
interface Walk extends TableLooks {
  styles: Styles
  /** What the columns say of cells that name no style. */
  defaults: (string | undefined)[]
  r: number
  c: number
  /** How many rows the present one stands for. */
  repeated: number
  /** Cells with content so far, repeated ones included. */
  filled: number
}

/** `common` is the part with the styles that the user knows by name. */
export function readTables(content: string, common = ''): TableLooks[] {
  const styles = new Map<string, DocumentStyle>()
  for (const text of [common, content]) addStyles(text, styles)
  const tables: Walk[] = []
  for (const { name, kind, attributes } of tagsIn(content, ['table', ...Object.keys(STEPS)].join('|'))) {
    if (kind === 'end') continue
    const table = tables.at(-1)
    if (name === 'table') tables.push(begun(styles, attributeOf(attributes, 'style-name')))
    else if (table) STEPS[name]?.(table, attribute => attributeOf(attributes, attribute), kind === 'start')
  }
  return tables
}

const begun = (styles: Styles, style = ''): Walk => ({
  hidden: styles.get(style)?.hidden === true,
  ...{ cells: [], formulas: [], columns: [], widths: [], heights: [] },
  ...{ styles, defaults: [], r: 0, c: 0, repeated: 0, filled: 0 },
})

type Step = (table: Walk, get: (attribute: string) => string | undefined, hasContent: boolean) => void

const times = (count: string | undefined): number => Math.max(1, Math.trunc(Number(count)) || 1)

const cell: Step = (table, get, hasContent) => {
  const { r, c, repeated, styles, defaults } = table
  const count = times(get('number-columns-repeated'))
  if (hasContent) table.filled += count * repeated
  if (table.filled > MOST_CELLS) throw new Error(TOO_LARGE)
  table.c += count
  if (r > LAST_ROW) return

  const formula = fromOpenFormula(get('formula') ?? '')
  if (formula) table.formulas.push({ r, c, text: formula })
  const own = get('style-name')
  const right = Math.min(c + Math.min(count, CELLS_ALIKE), COLUMNS)
  const bottom = Math.min(r + (repeated > ROWS_ALIKE ? 1 : repeated), LAST_ROW + 1)
  for (let column = c; column < right; column++) {
    const style = styles.get(own ?? defaults[column] ?? DEFAULT)
    if (!style) continue
    for (let row = r; row < bottom; row++) {
      const line = table.cells[row] ?? []
      table.cells[row] = line
      line[column] = style
    }
  }
}

const STEPS: Readonly<Record<string, Step>> = {
  'table-column': (table, get) => {
    const count = times(get('number-columns-repeated'))
    const width = table.styles.get(get('style-name') ?? '')?.width
    const end = Math.min(table.c + count, COLUMNS)
    for (; table.c < end; table.c++) {
      const style = get('default-cell-style-name')
      table.defaults[table.c] = style
      table.columns[table.c] = table.styles.get(style ?? DEFAULT)
      if (width && count < COLUMNS_ALIKE) table.widths[table.c] = Math.round(width)
    }
  },
  'table-row': (table, get) => {
    table.r += table.repeated
    table.repeated = times(get('number-rows-repeated'))
    table.c = 0
    const height = table.styles.get(get('style-name') ?? '')?.height
    if (!height || table.repeated >= ROWS_ALIKE) return
    const end = Math.min(table.r + table.repeated, LAST_ROW + 1)
    for (let row = table.r; row < end; row++) table.heights[row] = Math.round(height)
  },
  'table-cell': cell,
  // The library makes one for each place, filled or not.
  'covered-table-cell': (table, get) => cell(table, get, true),
}
