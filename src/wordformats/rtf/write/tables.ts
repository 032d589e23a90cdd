// Tables: each row says where its cells end and how they look, then their texts follow. The row of a table in a
// cell says it behind them.
import { columnWidths, tableGrid } from '../../../richtext/model/table-grid'
import { px } from '../../docx/write/story'
import { hex } from '../../docx/write/text/looks'
import { lineRtf } from './borders'
import { type Block, type Draft, inTable, joinBlocks, numberOf, unlessZero } from './draft'
import { twipsOf } from './inline'

const NARROWEST = 200

export function tableRtf(draft: Draft, table: HTMLTableElement, depth: number): string {
  const shape = tableGrid(table)
  const { grid, pos, rows, columns } = shape
  const widths = columnWidths(table, draft.scale, shape).map(width =>
    Math.max(NARROWEST, Math.round(width * 15)),
  )
  const [first] = pos.keys()
  const gap = first ? twipsOf(getComputedStyle(first).paddingLeft) : 108
  const place = placeWords(table)
  const lines = rows.map((row, index) => {
    let edge = twipsOf(place ? '0' : getComputedStyle(table).marginLeft)
    const height = twipsOf(row.style.height)
    const isHead = row.parentElement?.localName === 'thead'
    let words = `\\trowd\\trgaph${gap}${place}\\trleft${edge}${unlessZero('trrh', height)}${isHead ? '\\trhdr' : ''}`
    const texts: string[] = []
    for (let column = 0; column < columns; ) {
      const cell = grid[index]?.[column]
      let end = column + 1
      while (cell && grid[index]?.[end] === cell) end++
      for (const width of widths.slice(column, end)) edge += width
      const begins = cell && pos.get(cell)?.row === index
      const goesOn = cell && grid[index + 1]?.[column] === cell
      const merge = cell && !begins ? '\\clvmrg' : goesOn ? '\\clvmgf' : ''
      words += `${merge}${cell ? cellWords(draft, table, cell, gap) : ''}\\cellx${edge}`
      texts.push(cellText(draft, begins ? cell : undefined, depth))
      column = end
    }
    return depth === 1
      ? `${words}\n${texts.join('')}\\row\n`
      : `${texts.join('')}{\\*\\nesttableprops${words}\\nestrow}{\\nonesttables\\par}\n`
  })
  return `${lines.join('')}${depth === 1 ? '\\pard\n' : ''}`
}

/** The paragraphs of a cell; the mark of the cell ends the last one. */
function cellText(draft: Draft, cell: HTMLTableCellElement | undefined, depth: number): string {
  const out: Block[] = []
  if (cell) draft.walk({ draft, out, depth }, cell)
  const last = out.at(-1)?.isParagraph ? out.pop()?.rtf : undefined
  const end = depth === 1 ? '\\cell' : '\\nestcell'
  return `${joinBlocks(out)}${last ?? `\\pard\\plain${inTable(depth)} `}${end}\n`
}

function placeWords({ style }: HTMLTableElement): string {
  if (style.marginLeft !== 'auto') return ''
  return style.marginRight === 'auto' ? '\\trqc' : '\\trqr'
}

const SIDES = [
  ['t', 'top'],
  ['l', 'left'],
  ['b', 'bottom'],
  ['r', 'right'],
] as const

/**
 * The room between the lines of a cell and its text, where it isn't that of the row. Programs read and write the upper and
 * the left side the other way round than their names say.
 */
function roomWords(css: CSSStyleDeclaration, gap: number): string {
  const rooms = [
    ['l', css.paddingTop, 0],
    ['t', css.paddingLeft, gap],
    ['b', css.paddingBottom, 0],
    ['r', css.paddingRight, gap],
  ] as const
  return rooms
    .map(([letter, room, usual]) => {
      const width = twipsOf(room)
      return width === usual ? '' : `\\clpadf${letter}3\\clpad${letter}${width}`
    })
    .join('')
}

function cellWords(draft: Draft, table: HTMLTableElement, cell: HTMLTableCellElement, gap: number): string {
  const css = getComputedStyle(cell)
  const align =
    css.verticalAlign === 'middle' ? '\\clvertalc' : css.verticalAlign === 'bottom' ? '\\clvertalb' : ''
  const ground = hex(css.backgroundColor)
  // The dotted lines of a table without lines are only drawn on the screen.
  const borders = table.classList.contains('nb')
    ? ''
    : SIDES.map(([letter, side]) => {
        const width = px(css.getPropertyValue(`border-${side}-width`))
        // The thinnest line of the screen stands for half a point.
        const twips = width <= 0 ? 0 : width <= 1 ? 10 : Math.min(75, Math.round(width * 15))
        const line = lineRtf(draft, css, side, () => twips)
        return line && `\\clbrdr${letter}${line}`
      }).join('')
  return align + borders + roomWords(css, gap) + (ground ? `\\clcbpat${numberOf(draft.colours, ground)}` : '')
}
