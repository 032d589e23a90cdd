// The cells of one row as markup. A row is painted as a whole, because long texts run on over the empty cells
// beside them and hide the grid lines there.
import { esc } from '../../../shell/base/dom'
import { cellAt, columnWidth } from '../../../workbook/cells'
import type { RuleLook } from '../../../workbook/tool-records'
import { isNumberText } from '../../../workbook/values/number-texts'
import type { CellArea, CellRecord, CellStyle } from '../../../workbook/workbook'
import { borderCss, fillCss, fillOf, textCss } from './cell-look'
import { heldCss, indentOf, turnOf } from './file-looks'
import { over } from './table-looks'
import { shortened } from './texts/number-room'
import { FARTHEST, type Flow, flowOf } from './texts/text-flow'
import { partsMarkup } from './texts/text-parts'
import { PADDING } from './texts/text-size'
import type { CellText, Painting } from './types'

/** A drawn cell. Where only the text differs, only the text is written. */
export interface CellMarkup {
  /** Up to the text, with the element that holds it. */
  before: string
  text: string
  after: string
}

export const markupOf = ({ before, text, after }: CellMarkup): string => before + esc(text) + after

const noStyle: CellStyle = {}

/** A text set to both edges keeps to its cell, as does whatever else a file says. */
const ALIGNMENTS: ReadonlySet<unknown> = new Set(['left', 'center', 'right'])

/** What a cell shows, and how much room its text takes. */
interface Content {
  cell: CellRecord | undefined
  style: CellStyle
  rule: RuleLook | null
  text: CellText
  wraps: boolean
  /** In px; 0 for a text that wraps. */
  needed: number
  flow: Flow | null
}

function contentOf(painting: Painting, { r1: r, c1: c, c2 }: CellArea, width: number): Content {
  const cell = cellAt(painting.sheet, r, c)
  const style = over(painting.under?.(r, c), cell?.s ?? noStyle)
  const rule = painting.rule?.(r, c) ?? null
  const text = painting.text(r, c, cell, rule)
  // A number over two lines would read as two.
  const wraps = Boolean(style.wrap) && text.cls !== 'num'
  const isTurned = turnOf(style) !== undefined
  const needed = text.text && !wraps && !isTurned ? painting.measure(text.text, style) + indentOf(style) : 0
  const runsOn = style.al === undefined || ALIGNMENTS.has(style.al)
  // Nothing of a hidden column is seen, also not beside it.
  const flow =
    columnWidth(painting.sheet, c) > 0 && needed > width - PADDING && text.cls === '' && c === c2 && runsOn
      ? flowOf(painting, r, c, width, needed, style.al)
      : null
  return { cell, style, rule, text, wraps, needed, flow }
}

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

  const { sheet } = painting
  const contents = new Map<number, Content>()
  /** Columns whose right edge a text runs over. */
  const crossed = new Set<number>()
  const add = (c: number): void => {
    if (painting.mergeOf(r, c)) return
    const content = contentOf(painting, { r1: r, c1: c, r2: r, c2: c }, painting.geometry.cols.size(c))
    const { flow } = content
    const isBeside = c < first || c > last
    // Beside these columns only texts count that run on into them.
    if (isBeside && !(flow && flow.first <= last && flow.last >= first)) return
    contents.set(c, content)
    for (let at = flow?.first ?? 0; at < (flow?.last ?? 0); at++) crossed.add(at)
  }
  for (let c = Math.max(0, first - FARTHEST); c < first; c++) if (cellAt(sheet, r, c)?.v) add(c)
  for (const c of columns) add(c)
  for (let c = last + 1; c <= last + FARTHEST; c++) {
    const record = cellAt(sheet, r, c)
    if (record?.v && (record.s?.al === 'right' || record.s?.al === 'center')) add(c)
  }

  for (const [c, content] of contents) {
    const width = painting.geometry.cols.size(c)
    cells.push(
      paint(
        painting,
        { r1: r, c1: c, r2: r, c2: c },
        {
          attributes: c < first || c > last ? ' aria-hidden="true"' : ` data-c="${c}"`,
          place: `left:${painting.geometry.x(c) - origin}px;width:${width}px;`,
          width,
          crossed: crossed.has(c),
        },
        content,
      ),
    )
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
  return paint(
    painting,
    merge,
    { attributes, place, width: w, crossed: false },
    contentOf(painting, merge, w),
  )
}

interface Frame {
  attributes: string
  /** Declarations of position and size. */
  place: string
  width: number
  /** A text runs on over its right edge. */
  crossed: boolean
}

function paint(
  painting: Painting,
  area: CellArea,
  { attributes: given, place, width, crossed }: Frame,
  { cell, style, rule, text, wraps, needed, flow }: Content,
): CellMarkup {
  const { sheet } = painting
  const { r1: r, c1: c, r2, c2 } = area
  let attributes = given
  const classes: string[] = []
  let css = text.text ? textCss(style, rule, text) : fillCss(style, rule)
  css += borderCss(style, fillOf(style, rule), {
    below: cellAt(sheet, r2 + 1, c),
    right: cellAt(sheet, r, c2 + 1),
    ...(r2 > r && { lowest: cellAt(sheet, r2, c) }),
    ...(c2 > c && { rightmost: cellAt(sheet, r, c2) }),
    topFree: r === 0 || painting.geometry.rows.size(r - 1) === 0 || painting.mergeOf(r - 1, c) !== undefined,
    leftFree: c === 0 || painting.geometry.cols.size(c - 1) === 0 || painting.mergeOf(r, c - 1) !== undefined,
  })
  if (text.cls && !style.al) classes.push(text.cls)
  if (style.va === 'm') classes.push('mid')
  if (style.va === 't') classes.push('top')
  if (wraps) classes.push('wrap')
  if (text.text && turnOf(style) !== undefined) classes.push('turned')
  if (painting.marked?.(r, c)) classes.push('marked')

  if (text.cls === 'num' && needed > width - PADDING) {
    if (needed < width) classes.push('tight')
    else {
      classes.push('cut')
      const short = shortened(text.text, style, width, painting.measure)
      if (short !== null) attributes += ` data-short="${short}"`
      // Between two edges that are nearly one, at least a piece of a sign is seen.
      if (painting.measure(short ?? '#', style) > width - PADDING) classes.push('tight')
    }
  }
  if (flow) classes.push('spill')
  if (crossed) classes.push('crossed')
  // The last row of a heading over several rows may be the one with the filter.
  const button = painting.button(r, c) ?? painting.button(r2, c)
  let after = text.text ? '</span>' : ''
  if (button) after += `<span class="fbtn${button.on ? ' on' : ''}" data-fc="${c}">▼</span>`
  let title = ''
  if (cell?.n?.t) {
    title = ` title="${esc(cell.n.a ? `${cell.n.a}:\n${cell.n.t}` : cell.n.t)}"`
    after += '<span class="cmt-ind"></span>'
  }
  if (text.text && !text.cls && isNumberText(sheet, r, c)) after += '<span class="txt-ind"></span>'
  const names = classes.length ? ` class="${classes.join(' ')}"` : ''
  const before = `<td${attributes}${names}${title} style="${place}${css && esc(css)}">`
  const held = [flow?.css, heldCss(style)].filter(Boolean).join(';')
  const holder = text.text ? `<span class="cv"${held && ` style="${held}"`}>` : ''
  const parts = text.text && cell && partsMarkup(cell)
  return {
    before: before + holder + (parts || ''),
    text: parts ? '' : text.text,
    after: `${after}</td>`,
  }
}
