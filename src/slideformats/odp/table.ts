// Tables. A cell says itself how it looks, or its table's template does, or the frame around it.

import type { Box, CellLook, TableElement } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import type { TextRun } from '../../deck/text/types'
import type { Properties } from '../../office/open-document/styles'
import { attr, count, deep, kid, kids, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { mostUsed } from '../settle-text'
import { fillOf } from './looks'
import type { Odp } from './page'
import { type Around, readParagraphs } from './text'

/**
 * Limits rows times columns, and is tested before any cell is read.
 */
const MOST_CELLS = 20_000
/**
 * Limit given to count for repeated columns, repeated cells and spans, so that a huge number in a
 * file can't blow up the loops.
 */
const MOST_REPEATED = 200

interface Looks {
  graphic: Properties
  around: Around
}

/**
 * Reads columns first, then cells row by row, then row heights. Sizes and runs are gathered on the
 * way, since the size and font of the whole table are chosen from them at the end. Undefined means
 * no rows or too many cells.
 */
export function readTable(
  table: XmlElement,
  place: Box & { id: string },
  frame: Looks,
  odp: Odp,
): TableElement | undefined {
  const { styles } = odp
  const length = (kind: 'table-column' | 'table-row', element: XmlElement, name: string) =>
    points(styles.resolve(kind, kind, attr(element, 'style-name'))[name])
  const widths = deep(table, 'table-column').flatMap(column => {
    // Only the proportions matter later, so 1 stands in for a missing width: four columns that all
    // lack one get a quarter each.
    const width = length('table-column', column, 'column-width') ?? 1
    return Array.from({ length: count(column, 'number-columns-repeated', MOST_REPEATED) }, () => width)
  })
  const rows = deep(table, 'table-row')
  if (!rows.length || rows.length * widths.length > MOST_CELLS) return undefined
  const el: TableElement = {
    type: 'table',
    ...place,
    rows: [],
    header: false,
    band: false,
    cs: {},
    merge: [],
  }
  const template = templateOf(table, rows.length, widths.length, odp)
  const sizes: number[] = []
  const letters: TextRun[] = []
  rows.forEach((row, r) => {
    const texts: string[] = []
    for (const cell of kids(row)) {
      // Covered cells count too. They hold the places under a merged cell, and without them the
      // cells after it would slide to the left.
      if (!/^(?:covered-)?table-cell$/.test(cell.localName)) continue
      // The column comes from the texts so far, not from the index of the element, because a
      // repeated cell fills several columns.
      const c = texts.length
      const own = attr(cell, 'style-name') ?? attr(row, 'default-cell-style-name')
      // Names go from weak to strong: the template's styles first, the cell's own or the row's
      // default last.
      const { text, look, size, runs } = readCell(cell, [...template(r, c), own], frame, odp)
      if (size) sizes.push(size)
      letters.push(...runs)
      // A cell at row 0, column 2 that is repeated three times fills "0,2" to "0,4". The copies
      // share one look object.
      for (let copy = count(cell, 'number-columns-repeated', MOST_REPEATED); copy > 0; copy--) {
        if (el.cs) el.cs[`${r},${texts.length}`] = look
        texts.push(text)
      }
      const [down = 1, across = 1] = ['number-rows-spanned', 'number-columns-spanned'].map(span =>
        count(cell, span, MOST_REPEATED),
      )
      // Spans are cut at the edge of the table: in a table of 5 rows, a cell in row 3 that spans 4
      // gets 2. The width stays at least 1 even where a row has more cells than there are columns.
      const [most, widest] = [rows.length - r, Math.max(1, widths.length - c)]
      if (down > 1 || across > 1) el.merge?.push([r, c, Math.min(down, most), Math.min(across, widest)])
    }
    el.rows.push(texts)
  })

  const sum = (lengths: readonly number[]) => lengths.reduce((all, each) => all + each, 0)
  // Shares of the whole: widths of 100, 100 and 200 become 0.25, 0.25 and 0.5.
  if (widths.length) el.colW = widths.map(width => width / sum(widths))
  const said = rows.map(row => length('table-row', row, 'row-height') ?? 0)
  // Rows that are as high as their text share what the others leave of the frame.
  const open = said.filter(height => !height).length
  // Dividing by odp.down brings the frame's height back to points, the unit of the row heights.
  // With a frame of 300 pt and rows of 100, 0 and 0, the open rows get 100 each. With no open row
  // the divisor is 1.
  const left = Math.max(0, place.h / odp.down - sum(said)) / (open || 1)
  const heights = said.map(height => height || left)
  // Heights are set only if each row ends up with one and at least one row stated its own. The
  // table's height then follows their sum, which may differ from the frame's.
  if (heights.every(Boolean) && open < rows.length) {
    el.rowH = heights.map(height => height / sum(heights))
    el.h = Math.round(sum(heights) * odp.down)
  }
  // The size in the middle is that of most cells.
  const size = sizes.sort((one, other) => one - other)[sizes.length >> 1]
  if (size) el.fs = size
  const font = mostUsed(letters, run => run.f)
  if (font) el.font = font
  return el
}

/**
 * Merges all named styles into one look, later names over earlier ones, and keeps in the look only
 * what differs from what holds anyway.
 */
function readCell(cell: XmlElement, names: readonly (string | undefined)[], frame: Looks, odp: Odp) {
  const { styles, theme } = odp
  const resolve = (kind: 'graphic' | 'text' | 'paragraph' | 'table-cell') =>
    Object.assign({}, ...names.map(name => styles.resolve(kind, 'table-cell', name))) as Properties
  const graphic = { ...resolve('graphic'), ...resolve('table-cell') }
  // Letters start from those of the frame, but paragraph properties come from the cell's styles
  // alone.
  const around: Around = {
    text: { ...frame.around.text, ...resolve('text') },
    paragraph: resolve('paragraph'),
    // Lists in a cell have no looks by level, so every depth gets the same one.
    level: () => around,
  }
  const paras = readParagraphs(cell, around, odp)
  const runs = paras.flatMap(paragraph => paragraph.runs)
  const [first] = runs
  const align = paras[0]?.align
  const anchor = graphic['textarea-vertical-align'] ?? graphic['vertical-align']
  // The fill is the cell's, else the frame's, else "none". Bold needs all runs to be bold, while
  // the colour is that of the first run. Without an anchor the text stands at the top; only
  // "middle" is left unsaid.
  const look: CellLook = {
    f: (fillOf(graphic, odp) ?? fillOf(frame.graphic, odp))?.fill ?? 'none',
    ...(first?.c && first.c !== theme.colors.text && { c: first.c }),
    ...(runs.length > 0 && runs.every(run => run.b) && { b: true }),
    ...(align && align !== 'l' && { al: align }),
    ...(anchor !== 'middle' && { va: anchor === 'bottom' ? 'b' : 't' }),
  }
  // An empty paragraph still has a run with no text; its size is left out so that empty cells
  // don't sway the size of the table.
  return { text: parasText(paras), look, size: first?.t ? first.sz : undefined, runs }
}

/** The styles that the table's template gives a cell, the last of them says the last word. */
function templateOf(table: XmlElement, rows: number, columns: number, { file }: Odp) {
  const name = attr(table, 'template-name')
  const template = [file.styles, file.content]
    .flatMap(part => deep(part, 'table-template'))
    .find(element => attr(element, 'name') === name)
  const isOn = (part: string) => attr(table, `use-${part}-styles`) === 'true'
  const style = (part: string) => attr(kid(template, part), 'style-name')
  // Later entries win when readCell merges them, so the first row beats the last row, which beats
  // the columns, then the bands, then the body.
  return (row: number, column: number): (string | undefined)[] => {
    // Bands start below a first row that has its own style: with one, row 1 is odd and row 2 even;
    // without one, row 0 is odd.
    const band = (row - Number(isOn('first-row'))) % 2 ? 'even-rows' : 'odd-rows'
    return [
      style('body'),
      isOn('banding-rows') ? style(band) : undefined,
      column === 0 && isOn('first-column') ? style('first-column') : undefined,
      column === columns - 1 && isOn('last-column') ? style('last-column') : undefined,
      row === rows - 1 && isOn('last-row') ? style('last-row') : undefined,
      row === 0 && isOn('first-row') ? style('first-row') : undefined,
    ]
  }
}
