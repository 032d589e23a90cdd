// The cells of one row as markup. A row is painted as a whole, because long texts run on over the empty cells
// beside them and hide the grid lines there.
import { addr } from '../../formula/addresses'
import { esc } from '../../shell/ui/dom'
import type { CellArea, CellRecord, CellStyle, SheetModel } from '../model/workbook'
import type { RuleLook } from '../screen/hooks'
import { borderCss, fillOf, textCss } from './cell-look'
import type { Geometry } from './geometry'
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

const FARTHEST = 14
const noStyle: CellStyle = {}

/** The cells of a row at some columns, `origin` px further left than they stand in the sheet. */
export function rowCells(
  painting: Painting,
  r: number,
  columns: readonly number[],
  origin: number,
): string[] {
  const cells: string[] = []
  const [first = 0, last = -1] = [columns[0], columns.at(-1)]
  for (const merge of painting.mergesWith(r))
    if (merge.c1 <= last && merge.c2 >= first) cells.push(paintMerge(painting, r, merge, first, origin))
  // Texts that begin left of these columns and run on into them.
  let crossed = -1
  for (let c = Math.max(0, first - FARTHEST); c < first; c++) {
    if (!painting.sheet.cells[addr(r, c)]?.v || painting.mergeOf(r, c)) continue
    const cell = paintCell(painting, r, c, origin, false)
    if (cell.reaches < first) continue
    cells.push(cell.markup.replace('<td', '<td aria-hidden="true"'))
    crossed = cell.reaches
  }
  for (const c of columns) {
    if (painting.mergeOf(r, c)) continue
    const cell = paintCell(painting, r, c, origin, c < crossed)
    cells.push(cell.markup.replace('<td', `<td data-c="${c}"`))
    crossed = Math.max(crossed, cell.reaches)
  }
  return cells
}

function paintMerge(painting: Painting, r: number, merge: CellArea, first: number, origin: number): string {
  const { geometry } = painting
  const box = geometry.rect(merge)
  const top = box.y - geometry.y(r)
  const place = `left:${box.x - origin}px;top:${top}px;width:${box.w}px;height:${box.h}px;`
  const inside = paintInside(painting, merge, false, box.w)
  // Where the first cell isn't among the drawn ones, what is drawn only continues it.
  const own = merge.c1 >= first && merge.r1 === r
  const attributes = own
    ? ` data-c="${merge.c1}" colspan="${merge.c2 - merge.c1 + 1}" rowspan="${merge.r2 - merge.r1 + 1}"`
    : ' aria-hidden="true"'
  return `<td${attributes}${inside.attributes(place)}>${inside.content}</td>`
}

function paintCell(painting: Painting, r: number, c: number, origin: number, crossed: boolean) {
  const { geometry } = painting
  const width = geometry.cols.size(c)
  const place = `left:${geometry.x(c) - origin}px;width:${width}px;`
  const inside = paintInside(painting, { r1: r, c1: c, r2: r, c2: c }, crossed, width)
  return { markup: `<td${inside.attributes(place)}>${inside.content}</td>`, reaches: inside.reaches }
}

interface Inside {
  attributes(place: string): string
  content: string
  /** The last column that the text runs on into. */
  reaches: number
}

function paintInside(painting: Painting, area: CellArea, crossed: boolean, width: number): Inside {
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
  if (style.wrap) classes.push('wrap')

  let content = ''
  let reaches = c2
  if (text.text) {
    let room = ''
    const needed = style.wrap ? 0 : painting.measure(text.text, style)
    if (needed > width - PADDING) {
      if (text.cls === 'num') {
        if (!fits(painting, text.text, style, width)) classes.push('cut')
      } else if (text.cls === '' && (!style.al || style.al === 'left') && c === c2) {
        const flow = flowOver(painting, r, c, width, needed + PADDING)
        if (flow.last > c) {
          reaches = flow.last
          classes.push('spill')
          room = ` style="width:${flow.width - PADDING + 1}px"`
        }
      }
    }
    content = `<span class="cv"${room}>${esc(text.text)}</span>`
  }
  if (crossed || reaches > c2) classes.push('crossed')
  const button = painting.button(r, c)
  if (button) content += `<span class="fbtn${button.on ? ' on' : ''}" data-fc="${c}">▼</span>`
  let title = ''
  if (cell?.n?.t) {
    title = ` title="${esc(cell.n.a ? `${cell.n.a}:\n${cell.n.t}` : cell.n.t)}"`
    content += '<span class="cmt-ind"></span>'
  }
  const names = classes.length ? ` class="${classes.join(' ')}"` : ''
  return { attributes: place => `${names}${title} style="${place}${esc(css)}"`, content, reaches }
}

/** Cut decimals leave a number readable, cut thousands or exponents make it another number. */
function fits(painting: Painting, text: string, style: CellStyle, width: number): boolean {
  const plain = !style.nf && (!style.fmt || style.fmt === 'general') && !text.includes('e')
  const comma = text.indexOf(',')
  return plain && comma > 0 && painting.measure(text.slice(0, comma), style) <= width - PADDING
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
