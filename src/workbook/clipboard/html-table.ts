// Tables as HTML, the other form in which cells travel through the clipboard.
import { spellOutLooks } from '../../richtext/foreign/cell-looks'
import { tableGrid } from '../../richtext/model/table-grid'
import { valueNow } from '../../richtext/model/text-now'
import { esc } from '../../shell/base/dom'
import { paintColor, safeColor } from '../../shell/safe/colours'
import type { CellArea, CellStyle } from '../workbook'
import { spreadOut } from './nested-tables'

export interface StyledText {
  text: string
  style?: CellStyle
}

export interface CopiedText extends StyledText {
  /** Numbers stand at the right without being told. */
  isNumber?: boolean
  /** How far a merge reaches that begins here; what it covers isn't there. */
  span?: { rows: number; columns: number }
  covered?: boolean
}

/** Cells without a span begin alike when they look alike: by looks, for texts and for numbers. */
const beginnings = new WeakMap<CellStyle, { text?: string; number?: string }>()
const PLAIN: CellStyle = {}

/** One cell of the table that goes to the clipboard. */
export function cellHtml({ text, style = PLAIN, isNumber, span, covered }: CopiedText): string {
  if (covered) return ''
  const kind = isNumber && text ? 'number' : 'text'
  const known = beginnings.get(style) ?? {}
  const begin = (!span && known[kind]) || beginning(style, kind === 'number', span)
  if (!span && !known[kind]) beginnings.set(style, { ...known, [kind]: begin })
  return `${begin}${esc(text)}</td>`
}

function beginning(style: CellStyle, isNumber: boolean, span: CopiedText['span']): string {
  const al = style.al ?? (isNumber && 'right')
  const attributes = [
    al && al !== 'left' && ` align="${esc(al)}"`,
    span && span.rows > 1 && ` rowspan="${span.rows}"`,
    span && span.columns > 1 && ` colspan="${span.columns}"`,
  ]
  const [bg, fc] = [safeColor(style.bg), safeColor(style.fc)]
  const css = [
    style.b && 'font-weight:bold;',
    style.i && 'font-style:italic;',
    bg && `background:${bg};`,
    fc && `color:${fc};`,
  ]
  return `<td style="${css.filter(Boolean).join('')}"${attributes.filter(Boolean).join('')}>`
}

/** Cells from elsewhere, by rows. What a merge covers is empty text; merges count from the first cell. */
export interface ForeignCells {
  rows: readonly (readonly StyledText[])[]
  merges: readonly CellArea[]
}

/**
 * The first table in a piece of HTML with what its cells look like; null without one. The markup is read in a document
 * of its own, where nothing loads and no script runs.
 */
export function readTable(html: string): ForeignCells | null {
  if (!/<table/i.test(html)) return null
  const source = new DOMParser().parseFromString(html, 'text/html')
  const table = source.querySelector('table')
  if (!table) return null
  spellOutLooks(source)
  return cellsOf(table, styleOf)
}

/** Everything in a piece of HTML that has tables: these below each other, and each line of text around them in a row. */
export function readTables(html: string): ForeignCells | null {
  if (!/<table/i.test(html)) return null
  const source = new DOMParser().parseFromString(html, 'text/html')
  if (!source.querySelector('table')) return null
  spellOutLooks(source)
  const rows: (readonly StyledText[])[] = []
  const merges: CellArea[] = []
  let end = 0
  const write = (text: string): void => {
    for (const line of text.split('\n')) {
      if (line || end > 0) rows.push([{ text: line }])
      if (line) end = rows.length
    }
  }
  const read = (parent: Element): void => {
    for (const node of parent.childNodes) {
      if (node instanceof HTMLTableElement) {
        const table = cellsOf(node, styleOf)
        const top = rows.length
        merges.push(...table.merges.map(one => ({ ...one, r1: one.r1 + top, r2: one.r2 + top })))
        for (const row of table.rows) rows.push(row)
        end = rows.length
      } else if (node instanceof HTMLElement && node.querySelector('table')) read(node)
      else if (node instanceof HTMLElement && !/^(?:STYLE|SCRIPT|META|BR)$/.test(node.tagName))
        write(cellText(node))
      else if (node instanceof Text && node.data.trim()) write(node.data.replace(/\s+/g, ' ').trim())
    }
  }
  read(source.body)
  // Empty lines at the end would only clear what stands there.
  return { rows: rows.slice(0, end), merges }
}

/** The cells of a table in a document whose looks are spelled out. */
export function cellsOf(
  table: HTMLTableElement,
  styleOf: (cell: HTMLTableCellElement) => CellStyle | undefined,
): ForeignCells {
  const read = (cell: HTMLTableCellElement): StyledText => ({ text: cellText(cell), style: styleOf(cell) })
  if (table.querySelector('table')) return spreadOut(table, read)
  const { grid, pos } = tableGrid(table)
  const texts = new Map([...pos.keys()].map(cell => [cell, read(cell)]))
  const rows = grid.map((line, r) =>
    Array.from(line, (cell, c): StyledText => {
      const place = cell && pos.get(cell)
      const isFirst = place?.row === r && place.column === c
      return (cell && isFirst && texts.get(cell)) || { text: '' }
    }),
  )
  const merges = [...pos].flatMap(([cell, { row, column }]): CellArea[] => {
    let r2 = row
    while (grid[r2 + 1]?.[column] === cell) r2++
    const c2 = column + Math.max(1, cell.colSpan) - 1
    return r2 > row || c2 > column ? [{ r1: row, c1: column, r2, c2 }] : []
  })
  return { rows, merges }
}

const BLACK = '#000000'
const WHITE = '#ffffff'

/** How a cell looks, as far as all of its text does. */
export function styleOf(cell: HTMLTableCellElement): CellStyle | undefined {
  const texts = textNodes(cell).filter(text => text.data.trim())
  /** From the text outwards, to the table. */
  const around = (node: Text): HTMLElement[] => {
    const found: HTMLElement[] = []
    for (let at = node.parentElement; at && at.tagName !== 'TABLE'; at = at.parentElement) found.push(at)
    return found
  }
  const everywhere = (holds: (element: HTMLElement) => boolean): boolean =>
    texts.length > 0 && texts.every(text => around(text).some(holds))
  const colours = texts.map(text => colourOf(around(text).find(({ style }) => style.color)?.style.color))
  const [fc] = colours
  const bg = colourOf(
    [cell, cell.parentElement].find(element => element?.style.backgroundColor)?.style.backgroundColor,
  )
  const al = /^(left|center|right)$/.exec(cell.style.textAlign)?.[0] as CellStyle['al']
  const style: CellStyle = {
    ...(everywhere(isBold) && { b: true }),
    ...(everywhere(({ tagName, style }) => /^(I|EM)$/.test(tagName) || style.fontStyle === 'italic') && {
      i: true,
    }),
    ...(fc && fc !== BLACK && colours.every(colour => colour === fc) && { fc }),
    ...(bg && bg !== WHITE && { bg }),
    ...(al && { al }),
  }
  return Object.keys(style).length > 0 ? style : undefined
}

const isBold = ({ tagName, style }: HTMLElement): boolean =>
  /^(B|STRONG|TH)$/.test(tagName) || style.fontWeight === 'bold' || Number(style.fontWeight) >= 600

/** The same few colours come in every cell, and a canvas takes its time. */
const colours = new Map<string, string | undefined>()

function colourOf(colour: string | undefined): string | undefined {
  if (!colour || colour === 'transparent') return undefined
  if (!colours.has(colour)) colours.set(colour, readColour(colour))
  return colours.get(colour)
}

/** Names of colours are known to the browser alone. What one can see through is no colour of a cell. */
function readColour(colour: string): string | undefined {
  const known = paintColor(colour)
  if (known) return known.length === 7 ? known : undefined
  const pen = document.createElement('canvas').getContext('2d')
  if (pen) pen.fillStyle = colour
  return paintColor(pen?.fillStyle)
}

/** The text as it is seen: breaks of the source are spaces, breaks of the markup are breaks. */
function cellText(original: HTMLElement): string {
  const cell = original.querySelector('del,sup') ? valueNow(original) : original
  // Most cells hold nothing but a text.
  if (cell.childElementCount === 0)
    return (cell.textContent ?? '')
      .replace(/[ \t\r\n]+/g, ' ')
      .replaceAll('\u00a0', ' ')
      .trim()
  for (const text of textNodes(cell)) text.data = text.data.replace(/[ \t\r\n]+/g, ' ')
  for (const br of cell.querySelectorAll('br')) br.replaceWith('\n')
  for (const block of cell.querySelectorAll('p, div, li')) if (block.nextElementSibling) block.append('\n')
  return (cell.textContent ?? '')
    .replaceAll('\u00a0', ' ')
    .replace(/ *\n */g, '\n')
    .trim()
}

function textNodes(root: HTMLElement): Text[] {
  const walker = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const found: Text[] = []
  for (let node = walker.nextNode(); node; node = walker.nextNode()) found.push(node as Text)
  return found
}
