// The tables of an OpenDocument spreadsheet: which style each cell has, how wide columns and how high rows are. Such
// files say "a million times this row" where a sheet ends, so repetitions are followed only as far as people use
// sheets.

import { MAXC, MAXR } from '../../../formula/addresses'
import { attributeOf, tagsIn } from '../../../office/tags'
import type { SheetModel } from '../../../workbook/workbook'
import type { AreaLink } from '../../read/links'
import { TOO_LARGE } from '../extracted-book'
import type { RawArea } from '../raw-book'
import { fromOpenFormula } from './formula'
import type { Frame } from './pictures'
import { protectionOf } from './protection'
import type { ValidatedArea } from './rules/validation'
import { addStyles, DEFAULT, type DocumentStyle, pixels } from './styles'

export interface TableLooks {
  hidden: boolean
  /** Only its unlocked cells may change. */
  protect?: SheetModel['protect']
  tab?: string
  /** The style of its pages, and the cells that are printed. */
  pages?: string
  printed?: string
  /** Rows and columns that every page repeats. */
  titles?: [first: number, last: number]
  titleCols?: [first: number, last: number]
  merges: RawArea[]
  /** What lines say of themselves, by row and column. */
  rows: Line[]
  cols: Line[]
  /** Moments of a day, which the library cuts to seconds, and those that it counts otherwise. */
  times: { r: number; c: number; days: number }[]
  /** Cells with parts of texts that have a style, and where the first of these begins. */
  spans: { r: number; c: number; from: number }[]
  frames: Frame[]
  links: AreaLink[]
  validated: ValidatedArea[]
  /** By row and column. */
  cells: DocumentStyle[][]
  formulas: { r: number; c: number; text: string }[]
  /** What empty places look like, by column. */
  columns: (DocumentStyle | undefined)[]
  /** In px, by column and row. */
  widths: number[]
  heights: number[]
}

export interface Line {
  hidden?: true
  /** It is hidden by the filter. */
  filtered?: true
  level?: number
  breaks?: true
  fitted?: true
}

const COLUMNS = 1024
const CELLS_ALIKE = 256
const COLUMNS_ALIKE = 512
const ROWS_ALIKE = 1000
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
  /** How deep the present rows and columns are grouped. */
  depth: number
  /** The present cell; none while the sheet's own shapes go by. */
  at?: { r: number; c: number }
  /** The first repeated row or column, while they last. */
  head?: number
  side?: number
}

/** `common` is the part with the styles that the user knows by name. */
export function readTables(content: string, common = ''): TableLooks[] {
  const styles = new Map<string, DocumentStyle>()
  const codes = new Map<string, string>()
  for (const text of [common, content]) addStyles(text, styles, codes)
  const tables: Walk[] = []
  for (const { name, kind, attributes, from } of tagsIn(
    content,
    ['table', 'span', ...Object.keys(STEPS)].join('|'),
  )) {
    const table = tables.at(-1)
    if (kind === 'end') {
      if (table && name.endsWith('-group')) table.depth--
      if (table?.head !== undefined && name === 'table-header-rows') {
        table.titles ??= [table.head, table.r + table.repeated - 1]
        table.head = undefined
      }
      if (table?.side !== undefined && name === 'table-header-columns') {
        table.titleCols ??= [table.side, table.c - 1]
        table.side = undefined
      }
    } else if (name === 'table')
      tables.push({
        ...begun(styles, attributeOf(attributes, 'style-name'), attributeOf(attributes, 'print-ranges')),
        ...(attributeOf(attributes, 'protected') === 'true' && {
          protect: protectionOf(
            attributeOf(attributes, 'protection-key'),
            attributeOf(attributes, 'protection-key-digest-algorithm'),
            attributeOf(attributes, 'protection-key-digest-algorithm-2'),
          ),
        }),
      })
    else if (name === 'span') {
      const { at, spans = [] } = table ?? {}
      const last = spans.at(-1)
      if (at && (last?.r !== at.r || last.c !== at.c)) spans.push({ ...at, from })
    } else if (table) STEPS[name]?.(table, attribute => attributeOf(attributes, attribute), kind === 'start')
  }
  return tables
}

const begun = (styles: Styles, style = '', printed?: string): Walk => ({
  hidden: styles.get(style)?.hidden === true,
  tab: styles.get(style)?.tab,
  pages: styles.get(style)?.pages,
  printed,
  frames: [],
  links: [],
  validated: [],
  merges: [],
  rows: [],
  cols: [],
  times: [],
  spans: [],
  depth: 0,
  cells: [],
  formulas: [],
  columns: [],
  widths: [],
  heights: [],
  styles,
  defaults: [],
  r: 0,
  c: 0,
  repeated: 0,
  filled: 0,
})

type Step = (table: Walk, get: (attribute: string) => string | undefined, hasContent: boolean) => void

const times = (count: string | undefined): number => Math.max(1, Math.trunc(Number(count)) || 1)

const cell: Step = (table, get, hasContent) => {
  const { r, c, repeated, styles, defaults } = table
  const count = times(get('number-columns-repeated'))
  if (hasContent) table.filled += count * repeated
  if (table.filled > MOST_CELLS) throw new Error(TOO_LARGE)
  table.c += count
  table.at = { r, c }
  if (r > MAXR || (r === MAXR && !hasContent)) return

  const formula = fromOpenFormula(get('formula') ?? '')
  if (formula) table.formulas.push({ r, c, text: formula })
  const [wide, high] = [times(get('number-columns-spanned')), times(get('number-rows-spanned'))]
  if (wide > 1 || high > 1) table.merges.push({ s: { r, c }, e: { r: r + high - 1, c: c + wide - 1 } })
  const rule = get('content-validation-name')
  if (rule)
    table.validated.push({
      rule,
      r1: r,
      c1: c,
      r2: Math.min(r + repeated - 1, MAXR),
      c2: Math.min(c + count - 1, MAXC),
    })
  const days = daysIn(get('time-value')) ?? earlyMoment(get('date-value'))
  if (days !== undefined) table.times.push({ r, c, days })
  const own = get('style-name')
  const right = Math.min(c + Math.min(count, CELLS_ALIKE), COLUMNS)
  const bottom = Math.min(r + (repeated > ROWS_ALIKE ? 1 : repeated), MAXR + 1)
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

/** "PT15H30M17.99S" as a part of a day. */
function daysIn(time: string | undefined): number | undefined {
  const [, hours, minutes, seconds] = /^-?PT(\d+)H(\d+)M([\d.]+)S$/.exec(time ?? '') ?? []
  const sign = time?.startsWith('-') ? -1 : 1
  return hours === undefined
    ? undefined
    : (sign * (Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds))) / 86_400
}

/** Days to 1 January 1970. */
const TO_1970 = 25_569
const MS_PER_DAY = 86_400_000

/** A moment before March 1900, where the library counts a day that never was. Hours alone stand at the end of 1899. */
function earlyMoment(date = ''): number | undefined {
  if (!/^(?:1899|1900-0[12])/.test(date)) return undefined
  const time = Date.parse(`${date}${date.includes('T') ? '' : 'T00:00:00'}Z`)
  return Number.isNaN(time) ? undefined : time / MS_PER_DAY + TO_1970
}

function lineOf(table: Walk, visibility: string | undefined, style: DocumentStyle | undefined): Line {
  return {
    ...(visibility && visibility !== 'visible' && { hidden: true }),
    ...(visibility === 'filter' && { filtered: true }),
    ...(table.depth > 0 && { level: Math.min(table.depth, 7) }),
    ...(style?.fitted && { fitted: true }),
  }
}

const STEPS: Readonly<Record<string, Step>> = {
  frame: (table, get) => {
    const [x = 0, y = 0, w = 0, h = 0] = ['x', 'y', 'width', 'height'].map(name => pixels(get(name)) ?? 0)
    table.frames.push({ ...(table.at ?? { r: 0, c: 0 }), x, y, w, h })
  },
  image: (table, get) => {
    const frame = table.frames.at(-1)
    const href = get('href')
    // Charts have a picture too, for who can't draw them.
    if (frame && href && /^(?:\.\/)?Pictures\//.test(href)) frame.href ??= href
  },
  a: (table, get) => {
    const [to = '', ...place] = (get('href') ?? '').split('#')
    const inside = place.join('#')
    const { r, c } = table.at ?? { r: 0, c: 0 }
    const link = {
      ...(to && { to }),
      ...(inside && { at: inside.replace(/^\$?([^.!]+)\.(?=\$?[A-Z]+\$?\d)/, '$1!') }),
    }
    if (table.at && (to || inside)) table.links.push({ area: { r1: r, c1: c, r2: r, c2: c }, link })
  },
  'table-column': (table, get) => {
    const count = times(get('number-columns-repeated'))
    const own = table.styles.get(get('style-name') ?? '')
    const width = own?.width
    const line = lineOf(table, get('visibility'), own)
    if (own?.breaks) table.cols[table.c] = { breaks: true }
    const end = Math.min(table.c + count, COLUMNS)
    for (; table.c < end; table.c++) {
      const style = get('default-cell-style-name')
      table.defaults[table.c] = style
      table.columns[table.c] = table.styles.get(style ?? DEFAULT)
      if (width && count < COLUMNS_ALIKE) table.widths[table.c] = Math.round(width)
      if (Object.keys(line).length > 0) table.cols[table.c] = { ...table.cols[table.c], ...line }
    }
  },
  'table-row': (table, get) => {
    table.r += table.repeated
    table.repeated = times(get('number-rows-repeated'))
    table.c = 0
    const own = table.styles.get(get('style-name') ?? '')
    const line = lineOf(table, get('visibility'), own)
    // Some programs tell the last row by itself. Whoever keeps it walks through all that are missing before it.
    if (table.r >= MAXR) return
    if (own?.breaks) table.rows[table.r] = { breaks: true }
    if (table.repeated >= ROWS_ALIKE) return
    const end = Math.min(table.r + table.repeated, MAXR + 1)
    for (let row = table.r; row < end; row++) {
      if (own?.height) table.heights[row] = Math.round(own.height)
      table.rows[row] = { ...table.rows[row], ...line }
    }
  },
  'table-row-group': table => {
    table.depth++
  },
  'table-column-group': table => {
    table.depth++
  },
  'table-header-columns': table => {
    table.side = table.c
  },
  'table-header-rows': table => {
    table.head = table.r + table.repeated
  },
  'table-cell': cell,
  // The library makes one for each place, filled or not.
  'covered-table-cell': (table, get) => cell(table, get, true),
}
