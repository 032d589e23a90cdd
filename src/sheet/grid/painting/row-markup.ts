// The cells of one row as markup. A row is painted as a whole, because long texts run on over the empty cells
// beside them and hide the grid lines there.
import { addr } from '../../../formula/addresses'
import { esc } from '../../../shell/ui/dom'
import type { RuleLook } from '../../model/tool-records'
import type { CellArea, CellRecord, CellStyle, SheetModel } from '../../model/workbook'
import type { Geometry } from '../places/geometry'
import { borderCss, fillOf, textCss } from './cell-look'
import { shortened } from './number-room'
import { type Measure, PADDING } from './text-size'

export interface CellText {
  text: string
  /** "num", "bool" or "err"; empty for texts. */
  cls: string
  color?: string | null
  negative?: boolean
}

/** What the rows of one window are painted from. */
export interface Painting {
  sheet: SheetModel
  geometry: Geometry
  text(r: number, c: number, cell: CellRecord | undefined, rule: RuleLook | null): CellText
  rule: ((r: number, c: number) => RuleLook | null) | null
  button(r: number, c: number): { on: boolean } | null
  measure: Measure
  /** The merge that a cell belongs to. */
  mergeOf(r: number, c: number): CellArea | undefined
  /** The merges that are drawn with a row: it is the first of their rows that is there. */
  mergesWith(r: number): readonly CellArea[]
}

/** A drawn cell. Where only the text differs, only the text is written. */
export interface CellMarkup {
  /** Up to the text, with the element that holds it. */
  before: string
  text: string
  after: string
}

export const markupOf = ({ before, text, after }: CellMarkup): string => before + esc(text) + after

const FARTHEST = 14
const noStyle: CellStyle = {}

/** The cells of a row at some columns, `origin` px further left than they stand in the sheet. */
export function rowCells(
  painting: Painting,
  r: number,
  columns: readonly number[],
  origin: number,
): CellMarkup[] {
  const cells: CellMarkup[] = []
  const [first = 0, last = -1] = [columns[0], columns.at(-1)]
  for (const merge of painting.mergesWith(r))
    if (merge.c1 <= last && merge.c2 >= first) cells.push(paintMerge(painting, r, merge, first, origin))
  // Texts that begin left of these columns and run on into them.
  let crossed = -1
  for (let c = Math.max(0, first - FARTHEST); c < first; c++) {
    if (!painting.sheet.cells[addr(r, c)]?.v || painting.mergeOf(r, c)) continue
    const { cell, reaches } = paintCell(painting, r, c, origin, false, ' aria-hidden="true"')
    if (reaches < first) continue
    cells.push(cell)
    crossed = reaches
  }
  for (const c of columns) {
    if (painting.mergeOf(r, c)) continue
    const { cell, reaches } = paintCell(painting, r, c, origin, c < crossed, ` data-c="${c}"`)
    cells.push(cell)
    crossed = Math.max(crossed, reaches)
  }
  return cells
}

function paintMerge(
  painting: Painting,
  r: number,
  merge: CellArea,
  first: number,
  origin: number,
): CellMarkup {
  const { geometry } = painting
  const { x, y, w, h } = geometry.rect(merge)
  const place = `left:${x - origin}px;top:${y - geometry.y(r)}px;width:${w}px;height:${h}px;`
  // Where the first cell isn't among the drawn ones, what is drawn only continues it.
  const own = merge.c1 >= first && merge.r1 === r
  const attributes = own
    ? ` data-c="${merge.c1}" colspan="${merge.c2 - merge.c1 + 1}" rowspan="${merge.r2 - merge.r1 + 1}"`
    : ' aria-hidden="true"'
  return paint(painting, merge, { attributes, place, width: w, crossed: false }).cell
}

function paintCell(
  painting: Painting,
  r: number,
  c: number,
  origin: number,
  crossed: boolean,
  attributes: string,
): Painted {
  const width = painting.geometry.cols.size(c)
  const place = `left:${painting.geometry.x(c) - origin}px;width:${width}px;`
  return paint(painting, { r1: r, c1: c, r2: r, c2: c }, { attributes, place, width, crossed })
}

interface Frame {
  attributes: string
  /** Declarations of position and size. */
  place: string
  width: number
  /** A text from the left runs on over the cell. */
  crossed: boolean
}

interface Painted {
  cell: CellMarkup
  /** The last column that the text runs on into. */
  reaches: number
}

function paint(painting: Painting, area: CellArea, { attributes, place, width, crossed }: Frame): Painted {
  const { sheet } = painting
  const { r1: r, c1: c, r2, c2 } = area
  const cell = sheet.cells[addr(r, c)]
  const style = cell?.s ?? noStyle
  const rule = painting.rule?.(r, c) ?? null
  const text = painting.text(r, c, cell, rule)
  const classes: string[] = []
  let css = cell?.s || rule || text.color || text.cls === 'err' ? textCss(style, rule, text) : ''
  css += borderCss(style, fillOf(style, rule), {
    below: sheet.cells[addr(r2 + 1, c)],
    right: sheet.cells[addr(r, c2 + 1)],
    topFree: r === 0 || painting.geometry.rows.size(r - 1) === 0 || painting.mergeOf(r - 1, c) !== undefined,
    leftFree: c === 0 || painting.geometry.cols.size(c - 1) === 0 || painting.mergeOf(r, c - 1) !== undefined,
  })
  if (text.cls && !style.al) classes.push(text.cls)
  if (style.va === 'm') classes.push('mid')
  if (style.va === 't') classes.push('top')
  // A number over two lines would read as two.
  const wraps = style.wrap && text.cls !== 'num'
  if (wraps) classes.push('wrap')

  let room = ''
  let reaches = c2
  if (text.text) {
    const needed = wraps ? 0 : painting.measure(text.text, style)
    if (needed > width - PADDING) {
      if (text.cls === 'num' && needed < width) classes.push('tight')
      else if (text.cls === 'num') {
        classes.push('cut')
        const short = shortened(text.text, style, width, painting.measure)
        if (short !== null) attributes += ` data-short="${short}"`
      } else if (text.cls === '' && (!style.al || style.al === 'left') && c === c2) {
        const flow = flowOver(painting, r, c, width, needed + PADDING)
        if (flow.last > c) {
          reaches = flow.last
          classes.push('spill')
          room = ` style="width:${flow.width - PADDING + 1}px"`
        }
      }
    }
  }
  if (crossed || reaches > c2) classes.push('crossed')
  const button = painting.button(r, c)
  let after = text.text ? '</span>' : ''
  if (button) after += `<span class="fbtn${button.on ? ' on' : ''}" data-fc="${c}">▼</span>`
  let title = ''
  if (cell?.n?.t) {
    title = ` title="${esc(cell.n.a ? `${cell.n.a}:\n${cell.n.t}` : cell.n.t)}"`
    after += '<span class="cmt-ind"></span>'
  }
  const names = classes.length ? ` class="${classes.join(' ')}"` : ''
  const before = `<td${attributes}${names}${title} style="${place}${css && esc(css)}">`
  const holder = text.text ? `<span class="cv"${room}>` : ''
  return { cell: { before: before + holder, text: text.text, after: `${after}</td>` }, reaches }
}

/** How far a text may run on over empty cells, and the width it then has. */
function flowOver(painting: Painting, r: number, c: number, width: number, needed: number) {
  const { sheet, geometry } = painting
  let last = c
  let sum = width
  while (sum < needed && last < geometry.cols.count - 1 && last - c < FARTHEST) {
    const next = last + 1
    const cell = sheet.cells[addr(r, next)]
    if (cell?.v || painting.mergeOf(r, next) || painting.text(r, next, cell, null).text) break
    sum += geometry.cols.size(next)
    last = next
  }
  return { last, width: sum }
}
