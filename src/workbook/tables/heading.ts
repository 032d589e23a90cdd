// Where the heading of a table stands: below the titles, in as many lines as its merged cells and second lines need, with
// the row that numbers the columns.
import type { Scalar } from '../../formula/values'
import type { CellArea } from '../workbook'
import { type Content, columnsOf, contentAt, type Rows, type TableCells } from './contents'
import { groupName } from './other-rows'

/** The last row is the one that numbers the columns, where there is one. */
export interface Heading extends Rows {
  /** The last row with names; below it may stand units. */
  names: number
  /** Nothing tells for certain that the rows name the columns: the first record could look so, too. */
  isGuess: boolean
}

/** So many rows are looked at for what a column holds below its name. */
const LOOKED_AT = 10
const MOST_TITLES = 20
/** A list without any number is judged by so many rows. */
const MOST_TEXTS = 100

export function findHeading(cells: TableCells): { titles: Rows | null; heading: Heading | null } {
  const { area } = cells
  const top = firstWideRow(cells)
  const heading = headingAt(cells, top)
  if (top === area.r1 || (heading && !heading.isGuess))
    return { titles: heading && top > area.r1 ? { first: area.r1, last: top - 1 } : null, heading }
  return { titles: null, heading: headingAt(cells, area.r1) }
}

/** Titles and what is told beside them fill few cells of their rows. */
function firstWideRow(cells: TableCells): number {
  const { area } = cells
  const widths: number[] = []
  for (let r = area.r1; r <= Math.min(area.r2, area.r1 + MOST_TITLES); r++) widths.push(widthOf(cells, r))
  const half = Math.max(...widths) / 2
  return area.r1 + widths.findIndex(width => width > half)
}

/** How many columns the names in a row cover; what reaches over the whole table names none. */
function widthOf(cells: TableCells, r: number): number {
  const { area, merges = [] } = cells
  let width = 0
  for (const c of columnsOf(area)) {
    if (contentAt(cells, r, c) === 'nothing') continue
    const merge = merges.find(one => one.r1 === r && one.c1 === c)
    const covered = merge ? merge.c2 - merge.c1 + 1 : 1
    width += covered > area.c2 - area.c1 ? 1 : covered
  }
  return width
}

function headingAt(cells: TableCells, first: number): Heading | null {
  const { area } = cells
  if (first >= area.r2) return null
  let line = first
  while (line < area.r2 && (goesOnByMerges(cells, first, line) || isSecondLine(cells, line + 1))) line++
  const numbered = line < area.r2 && numbersColumns(cells, line + 1)
  const last = numbered ? line + 1 : line
  const names = line > first && areUnits(cells, line) ? line - 1 : line
  // What merges tie together may be records as well.
  if (line > first && hasAmounts(cells, { first, last: line }, last + 1)) return null
  if (numbered || line > first) return { first, names, last, isGuess: false }
  const likeness = namesOver(cells, first, last + 1)
  return likeness && { first, names, last, isGuess: likeness === 'perhaps' }
}

const isIn = (area: CellArea, r: number, c: number): boolean =>
  r >= area.r1 && r <= area.r2 && c >= area.c1 && c <= area.c2

/** A name that reaches further down, or one over several names in the next row. */
function goesOnByMerges(cells: TableCells, first: number, r: number): boolean {
  const { area, merges = [] } = cells
  const here = merges.filter(
    one => isIn(area, one.r1, one.c1) && one.r1 >= first && one.r1 <= r && one.r2 >= r,
  )
  if (here.some(({ r2 }) => r2 > r)) return true
  return here.some(
    ({ r2, c1, c2 }) =>
      r2 === r &&
      c1 < c2 &&
      c2 - c1 < area.c2 - area.c1 &&
      columnsOf({ ...area, c1, c2 }).some(c => isNameOverNumbers(cells, r + 1, c)) &&
      !columnsOf(area).some(c => isAmount(contentAt(cells, r + 1, c))),
  )
}

const isAmount = (content: Content): boolean => content === 'number' || content === 'date'

/** What a column holds first from a row on. */
function contentBelow(cells: TableCells, r: number, c: number): Content {
  const last = Math.min(cells.area.r2, r + LOOKED_AT)
  for (let below = r; below <= last; below++) {
    const content = contentAt(cells, below, c)
    if (content !== 'nothing') return content
  }
  return 'nothing'
}

const isNameOverNumbers = (cells: TableCells, r: number, c: number): boolean =>
  contentAt(cells, r, c) === 'text' && isAmount(contentBelow(cells, r + 1, c))

/**
 * Units or names under others, where nothing is merged: they look like the line above, or stand over numbers alone and leave
 * out a column that only the line above names.
 */
function isSecondLine(cells: TableCells, r: number): boolean {
  const { area, isStrong } = cells
  const columns = columnsOf(area)
  if (r >= area.r2 || columns.some(c => isAmount(contentAt(cells, r, c))) || beginsGroups(cells, r))
    return false
  const filled = columns.filter(c => contentAt(cells, r, c) !== 'nothing')
  if (isStrong && filled.every(c => isStrong(r, c) && !isStrong(r + 1, c)))
    return columns.some(c => isStrong(r - 1, c))
  return (
    filled.every(c => isNameOverNumbers(cells, r, c)) &&
    columns.some(
      c =>
        contentAt(cells, r, c) === 'nothing' &&
        contentAt(cells, r - 1, c) === 'text' &&
        contentAt(cells, r + 1, c) !== 'nothing',
    )
  )
}

/** "Mevalar" right below the names of the columns: merged over the table, or with others of its kind further down. */
function beginsGroups(cells: TableCells, r: number): boolean {
  const group = groupName(cells, r)
  if (!group || group.isMerged) return group !== null
  for (let below = r + 1; below <= Math.min(cells.area.r2, r + MOST_TEXTS); below++)
    if (groupName(cells, below)?.c === group.c) return true
  return false
}

/** "dona", "soʻm": each stands under a name of its own. */
function areUnits(cells: TableCells, r: number): boolean {
  const { area, merges = [] } = cells
  return columnsOf(area).every(
    c =>
      contentAt(cells, r, c) === 'nothing' ||
      (contentAt(cells, r - 1, c) === 'text' &&
        !merges.some(one => one.r1 === r - 1 && one.c1 === c && one.c2 > c)),
  )
}

/** "1 2 3 4", also behind "А Б" and in brackets. The first record can look so too: then the second one counts on. */
function numbersColumns(cells: TableCells, r: number): boolean {
  const { area, valueAt } = cells
  const filled = columnsOf(area).filter(c => contentAt(cells, r, c) !== 'nothing')
  const signs = filled.map(c => columnNumber(valueAt(r, c)))
  const from = signs.findIndex(sign => typeof sign === 'number')
  const numbers = signs.slice(from).filter(sign => typeof sign === 'number')
  if (from < 0 || numbers.length < 2 || from + numbers.length < signs.length) return false
  if (filled.length <= (area.c2 - area.c1 + 1) / 2) return false
  if (signs.slice(0, from).some(sign => sign !== 'letter')) return false
  if (numbers.some((n, i) => n !== (numbers[0] ?? 0) + i) || (numbers[0] !== 1 && numbers[0] !== from + 1))
    return false
  const [begin = area.c1] = filled
  const isOtherwise = filled.some(c => {
    const below = contentBelow(cells, r + 1, c)
    return below === 'text' && typeof valueAt(r, c) === 'number'
  })
  return isOtherwise || columnNumber(valueAt(r + 1, begin)) !== 2
}

function columnNumber(value: Scalar | undefined): number | 'letter' | undefined {
  if (typeof value === 'number') return Number.isInteger(value) ? value : undefined
  if (typeof value !== 'string') return undefined
  const [, digits, letter] = /^\(?(?:(\d{1,3})|(\p{L}))\)?\.?$/u.exec(value.trim()) ?? []
  return digits ? Number(digits) : letter ? 'letter' : undefined
}

export const isYear = (n: number): boolean => Number.isInteger(n) && n >= 1900 && n < 2200

/** Whether numbers that stand over columns of numbers name them, as years and days do that count on; else they are data. */
export const countOn = (numbers: readonly number[]): boolean =>
  numbers.length !== 1 && numbers.every((n, i) => i === 0 || n === (numbers[i - 1] ?? 0) + 1)

/** Amounts in rows of which some are merged: names have none. */
const hasAmounts = (cells: TableCells, { first, last }: Rows, below: number): boolean =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i).some(
    r => numbersOver(cells, r, below) === 'data',
  )

/** What the numbers of a row are over the numbers below them. */
function numbersOver(cells: TableCells, r: number, below: number): 'none' | 'names' | 'perhaps' | 'data' {
  const numbers: number[] = []
  let standsOverTexts = false
  for (const c of columnsOf(cells.area)) {
    const [here, under] = [contentAt(cells, r, c), contentBelow(cells, below, c)]
    // A day over amounts names them.
    if (!isAmount(here) || (here === 'date' && under !== 'date')) continue
    if (here === 'date') return 'data'
    standsOverTexts ||= under === 'text'
    const value = cells.valueAt(r, c)
    const next = cells.valueAt(below, c)
    if (typeof value !== 'number') return 'data'
    if (isYear(value) && typeof next === 'number' && isYear(next)) return 'data'
    numbers.push(value)
  }
  if (numbers.length === 0) return 'none'
  const isCounted = countOn(numbers) && numbers[0] === 1 && numbers.length > 2
  // Over texts an amount is a remark; but the days of a time sheet have marks below them.
  if (standsOverTexts) return isCounted ? 'names' : 'data'
  const rises = numbers.every((n, i) => i === 0 || n > (numbers[i - 1] ?? 0))
  const falls = numbers.every((n, i) => i === 0 || n < (numbers[i - 1] ?? 0))
  if (numbers.every(isYear)) return numbers.length > 1 && (rises || falls) ? 'names' : 'perhaps'
  if (!countOn(numbers)) return 'data'
  return isCounted ? 'names' : 'perhaps'
}

/** Whether a row names the columns above the rows from `below` on. */
function namesOver(cells: TableCells, r: number, below: number): 'surely' | 'perhaps' | null {
  const { area, isStrong } = cells
  const columns = columnsOf(area)
  const numbers = numbersOver(cells, r, below)
  if (isStrong && columns.some(c => isStrong(r, c) && !isStrong(below, c)))
    return numbers === 'data' ? 'perhaps' : 'surely'
  // Numbers alone are amounts, also when they count on.
  if (numbers === 'data' || columns.every(c => contentAt(cells, r, c) === 'number')) return null
  if (numbers === 'names' || columns.some(c => contentAt(cells, r, c) === 'date')) return 'surely'
  if (numbers === 'perhaps') return 'perhaps'
  if (columns.some(c => isNameOverNumbers(cells, r, c))) return 'surely'
  // Where all are texts nothing tells the first row from the others.
  for (let at = below; at <= Math.min(area.r2, r + MOST_TEXTS); at++)
    if (columns.some(c => isAmount(contentAt(cells, at, c)))) return null
  return columns.every(c => contentAt(cells, r, c) === 'text') ? 'perhaps' : null
}
