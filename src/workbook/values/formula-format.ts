// A formula typed into a cell without a number format takes one: dates from TODAY and its like, money and percent from
// the cells that it adds, picks or refers to. Products and quotients are something else than their cells.
import { type FormulaAst, UNION } from '../../formula/syntax/tree'
import { cellAt, forCells, isFormula } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import type { CellArea, CellRecord, CellStyle, Workbook } from '../workbook'
import { fmtKind } from './display'
import { literal } from './literal'
import { differ, HOURS as PAST_MIDNIGHT, unitOf } from './units'

/** The part of a style that says how numbers are shown. */
export type NumberFormat = Pick<CellStyle, 'fmt' | 'dec' | 'th' | 'cur' | 'nf'>

const DATE: NumberFormat = { fmt: 'date' }
const MOMENT: NumberFormat = { fmt: 'datetime' }
const TIME: NumberFormat = { fmt: 'time' }
/**
 * How long something took goes on past midnight, and may be negative: other programs show such a time of day as another
 * one. Seconds that its cells show are shown too.
 */
const lengthOf = (...times: readonly (NumberFormat | undefined)[]): NumberFormat => ({
  nf: times.some(time => /s/i.test(time?.nf ?? '')) ? `${PAST_MIDNIGHT}:ss` : PAST_MIDNIGHT,
})
/** Of cells that count different things: their sum is a bare number, whatever is added to it. */
const MIXED: NumberFormat = {}
/** They need decimals that their cells don't have, unless these are times. */
const AVERAGING = new Set(['AVERAGE', 'AVERAGEIF', 'AVERAGEIFS', 'MEDIAN'])
const ADDING = new Set(['SUM', 'SUMIF', 'SUMIFS', 'SUBTOTAL', 'AGGREGATE'])

/** Counts, products and variances, which SUBTOTAL and AGGREGATE choose by number, are something else than their cells. */
const OTHERWISE = new Set([2, 3, 6, 10, 11])

const MADE: Readonly<Record<string, NumberFormat>> = {
  TODAY: DATE,
  DATE,
  DATEVALUE: DATE,
  EDATE: DATE,
  EOMONTH: DATE,
  WORKDAY: DATE,
  'WORKDAY.INTL': DATE,
  NOW: MOMENT,
  TIME,
  TIMEVALUE: TIME,
}

/** Which arguments a function adds up or picks from: those from a first one on, or a list in order of weight. */
const GIVEN: Readonly<Record<string, number | readonly number[]>> = {
  SUM: 0,
  MIN: 0,
  MAX: 0,
  MINA: 0,
  MAXA: 0,
  SUBTOTAL: 1,
  AGGREGATE: 2,
  CHOOSE: 1,
  IFERROR: 0,
  IFNA: 0,
  IF: 1,
  [UNION]: 0,
  AVERAGE: 0,
  MEDIAN: 0,
  SUMIF: [2, 0],
  AVERAGEIF: [2, 0],
  AVERAGEIFS: [0],
  SUMIFS: [0],
  MINIFS: [0],
  MAXIFS: [0],
  LARGE: [0],
  SMALL: [0],
  ABS: [0],
  INDEX: [0],
  LOOKUP: [2, 1],
  XLOOKUP: [2],
  IFS: [1, 3, 5, 7],
  SWITCH: [2, 4, 6, 8],
  OFFSET: [0],
}

interface Formats {
  workbook: Workbook
  evaluation: Evaluation
  /** How many parts of the formula may still be asked. Names can stand for each other without end. */
  left: number
}

/** More cells than this have no say. */
const MOST_CELLS = 500
const MOST_PARTS = 1000

function formatOf(tree: FormulaAst | undefined, si: number, formats: Formats): NumberFormat | undefined {
  const { evaluation } = formats
  if (formats.left-- < 0) return undefined
  switch (tree?.t) {
    case 'ref':
    case 'range':
      return formatIn(tree, si, formats)
    case 'name':
      return formatOf(evaluation.nameTree(tree.v, tree.sheet, si) ?? undefined, si, formats)
    case 'un':
    case 'at':
      return formatOf(tree.a, si, formats)
    case 'bin':
      return tree.op === '+' || tree.op === '-' ? formatOfSum(tree, si, formats) : undefined
    case 'fn':
      return formatOfCall(tree, si, formats)
    default:
      return undefined
  }
}

function formatIn(
  tree: FormulaAst & { t: 'ref' | 'range' },
  si: number,
  { workbook, evaluation }: Formats,
): NumberFormat | undefined {
  const owner = tree.sheet === undefined ? si : evaluation.sheetIndex(tree.sheet)
  const sheet = workbook.sheets[owner]
  if (!sheet) return undefined
  if (tree.t === 'ref') return ownFormat(cellAt(sheet, tree.r, tree.c)?.s)
  const { rows, cols } = evaluation.extent(owner)
  const area: CellArea = { ...tree, r2: Math.min(tree.r2, rows - 1), c2: Math.min(tree.c2, cols - 1) }
  let found: NumberFormat | undefined
  let seen = 0
  let plain = false
  let last: CellStyle | undefined
  let unit = ''
  let isMixed = false
  forCells(sheet, area, cell => {
    if (!cell.v) return
    // One amount of another money is enough, wherever it stands.
    if (cell.s !== last) {
      last = cell.s
      const own = unitOf(last)
      isMixed ||= differ(unit, own)
      unit ||= own
    }
    if (seen++ > MOST_CELLS) return
    const own = ownFormat(cell.s)
    if (!own && typeof literal(cell.v) === 'number') plain = true
    // The one that hides the least of their sum.
    if (own && (!found || (own.fmt === found.fmt && (own.dec ?? 0) > (found.dec ?? 0)))) found = own
  })
  if (isMixed) return MIXED
  // An amount beside plain numbers is one of them; a percentage or a day is something else.
  return plain && !['general', 'number', 'currency'].includes(fmtKind(found)) ? undefined : found
}

/** Undefined when the style shows numbers as they come. */
function ownFormat(style: CellStyle | undefined): NumberFormat | undefined {
  if (!style) return undefined
  const kind = fmtKind(style)
  const { fmt, dec, th, cur, nf } = style
  if (kind === 'text' || (kind === 'general' && dec === undefined && !th)) return undefined
  const format = { fmt, dec, th, cur, nf }
  return Object.fromEntries(Object.entries(format).filter(([, value]) => value !== undefined))
}

function formatOfSum(
  { op, a, b }: FormulaAst & { t: 'bin' },
  si: number,
  formats: Formats,
): NumberFormat | undefined {
  const [x, y] = [formatOf(a, si, formats), formatOf(b, si, formats)]
  if (x === MIXED || y === MIXED || differ(unitOf(x), unitOf(y))) return MIXED
  const [left, right] = [fmtKind(x), fmtKind(y)]
  const isDay = (kind: string): boolean => kind === 'date' || kind === 'datetime'
  if (isDay(left) && isDay(right)) return undefined
  if (left === 'time' && right === 'time') return lengthOf(x, y)
  if (left === 'date' && right === 'time') return op === '+' ? MOMENT : x
  if (isDay(left)) return x
  if (isDay(right)) return op === '+' ? y : undefined
  // A percentage is one beside others and beside the whole: "1 - B2".
  const isPlain = (operand: FormulaAst, kind: string): boolean => kind === 'general' && operand.t !== 'num'
  if ((left === 'percent' && isPlain(b, right)) || (right === 'percent' && isPlain(a, left))) return undefined
  if (left === 'percent' && right !== 'general') return y
  return x ?? y
}

function formatOfCall(
  { name, args }: FormulaAst & { t: 'fn' },
  si: number,
  formats: Formats,
): NumberFormat | undefined {
  const made = MADE[name]
  if (made) return made
  if (name === 'LET') return formatOf(args.at(-1), si, formats)
  if (name === 'VLOOKUP' || name === 'HLOOKUP') return formatOf(foundLine(name, args), si, formats)
  const given = GIVEN[name]
  if (given === undefined) return undefined
  const [chosen] = args
  const byNumber = name === 'SUBTOTAL' || name === 'AGGREGATE'
  if (byNumber && chosen?.t === 'num' && OTHERWISE.has(chosen.v % 100)) return undefined
  const deciding = typeof given === 'number' ? args.slice(given) : given.map(i => args[i])
  // "SUMIF" and "LOOKUP" name a second range only for want of the first; the others put values of all together.
  const isChain = typeof given !== 'number' && given.length <= 2
  let found: NumberFormat | undefined
  for (const argument of deciding) {
    const format = formatOf(argument, si, formats)
    if (format === MIXED || differ(unitOf(found), unitOf(format))) return MIXED
    found ??= format
    if (found && isChain) break
  }
  if (AVERAGING.has(name) && fmtKind(found) !== 'time') return undefined
  return found && ADDING.has(name) && fmtKind(found) === 'time' ? lengthOf(found) : found
}

/** The column or row of a table that a lookup gives values of. */
function foundLine(name: string, [, table, number]: readonly FormulaAst[]): FormulaAst | undefined {
  if (table?.t !== 'range' || number?.t !== 'num') return undefined
  if (name === 'VLOOKUP') return { ...table, c1: table.c1 + number.v - 1, c2: table.c1 + number.v - 1 }
  return { ...table, r1: table.r1 + number.v - 1, r2: table.r1 + number.v - 1 }
}

/** To be called for a cell that has got a formula. A format that the user chose stays. */
export function takeFormat(cell: CellRecord, si: number, workbook: Workbook, evaluation: Evaluation): void {
  if (!isFormula(cell.v) || ownFormat(cell.s) || fmtKind(cell.s) === 'text') return
  const format = formatOf(evaluation.tree(cell.v), si, { workbook, evaluation, left: MOST_PARTS })
  if (format && format !== MIXED) cell.s = { ...cell.s, ...format }
}
