// Tables. A cell shows what it says itself, or what the table's style says for its place.

import type { CellLook, TableElement } from '../../../../deck/elements'
import { cellColors, styledCell } from '../../../../deck/tables/cell-colors'
import { roleStyle } from '../../../../deck/text/role-style'
import type { TextParagraph } from '../../../../deck/text/types'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import type { Page } from '../page'
import { readParagraphs } from '../text/paragraphs'
import { fillIn, readFill } from './fills'
import type { ElementPlace } from './place'
import { cellFill, cellLine, readTableStyle, tableStyle, usualLine } from './table-style'

/**
 * Counted as rows times grid columns, before a single cell is read: 200 rows of 100 columns still
 * pass, 201 rows don't.
 */
const MOST_CELLS = 20_000
/**
 * Left has no entry, so a left-aligned paragraph looks up undefined and its cell stores no
 * alignment.
 */
const ALIGNMENTS = { c: 'c', r: 'r', j: 'j' } as const

/**
 * Works in two passes. The cells are first read against what the style gives their place, then the
 * commonest size, font, line and margins go to the table itself, and lookOf keeps per cell only
 * what differs. A table without rows or with too many cells gives undefined, which readFrame turns
 * into a counted loss.
 */
export function readTable(
  table: XmlElement,
  place: ElementPlace & { id: string },
  page: Page,
): TableElement | undefined {
  const { source } = page
  // A missing or zero width counts as 1, so the sum below can be divided by as soon as there is
  // one column.
  const columns = kids(kid(table, 'a:tblGrid'), 'a:gridCol').map(column => Math.max(1, num(column, 'w') ?? 1))
  const rows = kids(table, 'a:tr')
  if (!rows.length || rows.length * columns.length > MOST_CELLS) return undefined
  const properties = kid(table, 'a:tblPr')
  const isOn = (name: string) => /^(?:1|true)$/.test(attr(properties, name) ?? '')
  const style = tableStyle(kid(properties, 'a:tableStyleId')?.textContent?.trim(), source.tableStyles)
  // The texts start empty but already have the rows and cells of the file, since styledCell,
  // roleStyle and cellColors are handed this element before its texts are known.
  const el: TableElement = {
    type: 'table',
    ...place,
    rows: rows.map(row => kids(row, 'a:tc').map(() => '')),
    header: isOn('firstRow'),
    band: isOn('bandRow'),
    ...(style && { style: readTableStyle(style, isOn, page) }),
  }
  if (el.header) delete el.header
  if (el.band) delete el.band

  const cells = rows.map((row, r) =>
    kids(row, 'a:tc').map((cell, c) => readCell(cell, styledCell(el, [r, c]), page)),
  )
  // A cell of the deck is plain text in one look: what is more than that, the user should know of.
  if (cells.flat().some(isMixed)) page.losses.other++
  // Sizes are weighed by letters, not by runs: one run of 30 letters at 12 beats two runs of 5
  // letters at 18. The winner is stored only if it differs from the size of the role.
  const letters = mostUsed(
    cells.flat().flatMap(({ paras }) => paras.flatMap(({ runs }) => runs.map(run => [run.sz, run.t.length]))),
  )
  if (letters && letters !== roleStyle(el, source.theme).size) el.fs = letters
  const font = mostUsed(
    cells.flat().flatMap(({ paras }) => paras.flatMap(({ runs }) => runs.map(run => [run.f, run.t.length]))),
  )
  if (font && font !== roleStyle(el, source.theme).font) el.font = font

  el.rows = cells.map(row =>
    row.map(({ paras }) => paras.map(({ runs }) => runs.map(run => run.t).join('')).join('\n')),
  )
  // The keys are row and column from zero, so "2,0" is the first cell of the third row. Cells
  // without a look of their own get no entry.
  const looks = cells.flatMap((row, r) =>
    row.flatMap((cell, c): [string, CellLook][] => {
      const look = lookOf(cell, el, [r, c], page)
      return Object.keys(look).length ? [[`${r},${c}`, look]] : []
    }),
  )
  if (looks.length) el.cs = Object.fromEntries(looks)
  const size = { rows: rows.length, columns: columns.length }
  const merge = rows.flatMap((row, r) => kids(row, 'a:tc').flatMap((cell, c) => mergeOf(cell, r, c, size)))
  if (merge.length) el.merge = merge
  const sum = columns.reduce((all, width) => all + width, 0)
  // Shares of the whole width: columns of 3000 and 1000 become 0.75 and 0.25.
  el.colW = columns.map(width => width / sum)
  // The frame of some programs says nothing about the table in it.
  if (sum > columns.length) el.w = Math.round(sum * source.across * 10) / 10
  // A cell's own line speaks for the table only if at least half of the cells have one: with 3 of
  // 6 the commonest of them wins, with 2 of 6 the style's line is taken.
  const lines = cells.flat().flatMap(cell => (cell.line ? [[cell.line, 1] as const] : []))
  const line = lines.length * 2 >= cells.flat().length ? mostUsed(lines) : usualLine(style, page)
  if (line !== source.theme.colors.tableLine) el.line = line
  // The four margins are joined into one string because mostUsed counts in a Map, where two arrays
  // with equal numbers would be different keys.
  const room = mostUsed(deep(table, 'a:tc').map(cell => [sidesOf(kid(cell, 'a:tcPr')).join(), 1]))
  const sides = room?.split(',').map(Number) ?? []
  // One unusual side is enough to store all four. Even positions are left and right and scale with
  // the width of the page, odd ones are top and bottom and scale with its height.
  if (sides.some((side, at) => side !== SIDES[at]?.[1]))
    el.ins = sides.map(
      (side, at) => Math.round(side * (at % 2 ? source.down : source.across) * 10) / 10,
    ) as typeof el.ins
  shareHeights(
    el,
    rows.map(row => Math.max(0, num(row, 'h') ?? 0)),
    page,
  )
  return el
}

/**
 * The order left, top, right, bottom matters: readTable picks the scale by position. The numbers
 * are what a cell has when it names no margin.
 */
const SIDES = [
  ['marL', 91_440],
  ['marT', 45_720],
  ['marR', 91_440],
  ['marB', 45_720],
] as const
const sidesOf = (properties: XmlElement | undefined): number[] =>
  SIDES.map(([name, usual]) => Math.max(0, num(properties, name) ?? usual))

/**
 * These may be set as long as the runs of a cell agree on them; one of the MARKS makes a cell
 * mixed even if all its runs share it.
 */
const LOOKS = ['b', 'c', 'sz', 'f'] as const
const MARKS = ['i', 'u', 's', 'va', 'hl', 'link'] as const

/**
 * Runs of mere spaces don't count, so a bold word followed by a plain space is still one look.
 */
function isMixed({ paras }: Cell): boolean {
  const runs = paras.flatMap(paragraph => paragraph.runs).filter(run => run.t.trim())
  return (
    paras.some(({ list }) => list) ||
    runs.some(run => MARKS.some(name => run[name]) || LOOKS.some(name => run[name] !== runs[0]?.[name]))
  )
}

interface Cell {
  paras: TextParagraph[]
  /** What the cell says itself. */
  fill?: string
  /** It says whether its letters are bold, and so they stay wherever it goes. */
  saysBold: boolean
  /**
   * Undefined stands for the middle; a cell that names no anchor gets 't'.
   */
  anchor: CellLook['va']
  line?: string
}

function readCell(cell: XmlElement, styled: ReturnType<typeof styledCell>, page: Page): Cell {
  const properties = kid(cell, 'a:tcPr')
  const own = fillIn(properties)
  const paras = readParagraphs(kid(cell, 'a:txBody'), {
    page,
    styles: [kid(kid(cell, 'a:txBody'), 'a:lstStyle'), page.source.textStyle],
    color: styled.c,
    bold: Boolean(styled.b),
    lines: 1,
  })
  // A run counts as saying it even when it says "not bold". The length is checked too, because
  // every() is true for a cell without written runs.
  const written = deep(cell, 'a:r').filter(run => kid(run, 'a:t')?.textContent?.trim())
  const saysBold = written.length > 0 && written.every(run => attr(kid(run, 'a:rPr'), 'b') !== undefined)
  const fill = own && cellFill(readFill(own, page))
  const anchor = attr(properties, 'anchor')
  return {
    paras,
    ...(fill && { fill }),
    saysBold,
    anchor: anchor === 'ctr' ? undefined : anchor === 'b' ? 'b' : 't',
    line: cellLine(properties, page),
  }
}

/** What differs from a table that nobody formatted. */
function lookOf(
  { paras, fill, saysBold, anchor }: Cell,
  el: TableElement,
  place: readonly [row: number, column: number],
  { source }: Page,
): CellLook {
  // Without a style a cell that says nothing lets the slide through.
  const ground = fill ?? (el.style ? undefined : 'none')
  // The colours of this place before the cell adds its own. With a style a fill of the cell is
  // kept even if it equals them; without one, only if it differs.
  const usual = cellColors(el, place, {}, source.theme)
  const own = ground && (el.style || ground.toLowerCase() !== usual.ground.toLowerCase()) && { f: ground }
  // Worked out again on the cell's own ground, so that a letter colour is stored only if it
  // differs from the one this ground would bring.
  const { ink } = cellColors(el, place, ground ? { f: ground } : {}, source.theme)
  const runs = paras.flatMap(paragraph => paragraph.runs).filter(run => run.t.trim())
  const color = runs[0]?.c
  // True for a cell without text as well, which is why the result asks for runs before it stores
  // bold.
  const bold = runs.every(run => run.b)
  // The head of a table without a style is always bold here.
  const isBoldOwn = el.style ? saysBold || bold !== usual.bold : bold && !usual.bold
  const align = ALIGNMENTS[paras[0]?.align as 'c']
  return {
    ...own,
    ...(runs.length > 0 && isBoldOwn && { b: bold }),
    ...(color && color !== ink.toLowerCase() && { c: color }),
    ...(align && { al: align }),
    ...(anchor && { va: anchor }),
  }
}

function mergeOf(
  cell: XmlElement,
  row: number,
  column: number,
  size: { rows: number; columns: number },
): [number, number, number, number][] {
  // Spans end at the edge of the grid: a gridSpan of 5 in column 4 of 6 becomes 2, counting
  // columns from zero.
  const span = (name: string, most: number) => Math.min(most, Math.max(1, Math.trunc(num(cell, name) ?? 1)))
  const [rows, columns] = [span('rowSpan', size.rows - row), span('gridSpan', size.columns - column)]
  // Cells that lie under another one add nothing, since the cell at the top left already describes
  // the whole area.
  const isCovered = ['hMerge', 'vMerge'].some(name => /^(?:1|true)$/.test(attr(cell, name) ?? ''))
  return isCovered || (rows === 1 && columns === 1) ? [] : [[row, column, rows, columns]]
}

/** Rows are at least as high as they say. The frame may be higher, since their text is. */
function shareHeights(el: TableElement, heights: readonly number[], { source }: Page): void {
  const sum = heights.reduce((all, height) => all + height, 0)
  // Shares are stored only if a row differs from the first by more than 1; a sum of zero would
  // leave nothing to divide by. Heights of 300 and 100 become 0.75 and 0.25.
  if (sum && heights.some(height => Math.abs(height - (heights[0] ?? 0)) > 1))
    el.rowH = heights.map(height => Math.round((height / sum) * 10_000) / 10_000)
  const whole = Math.round(sum * source.down * 10) / 10
  // Keeps the height of the frame, followed by what each row asks for, when the frame is more than
  // 1 higher than its rows together.
  if (el.h > whole + 1)
    el.least = [el.h, ...heights.map(height => Math.round(height * source.down * 10) / 10)]
  // With rows of 100 in total, a frame of 80 grows to 100 and one of 120 stays.
  el.h = Math.max(el.h, whole)
}

/**
 * Adds up the counts per value and skips undefined. On a tie the value seen first wins, as the Map
 * keeps its order and the sort is stable; without values the result is undefined.
 */
function mostUsed<T>(values: readonly (readonly [T | undefined, number])[]): T | undefined {
  const counts = new Map<T, number>()
  for (const [value, count] of values)
    if (value !== undefined) counts.set(value, (counts.get(value) ?? 0) + count)
  return [...counts].sort(([, one], [, other]) => other - one)[0]?.[0]
}
