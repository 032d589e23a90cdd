// What the library read in a cell, as the raw text that a sheet keeps.

import { parseAddr } from '../../../formula/addresses'
import { shift } from '../../../formula/rewriting/rewrite'
import { shapeOf } from '../../../formula/rewriting/shape'
import { withoutSheetRanges } from '../../../formula/rewriting/sheet-ranges'
import { bound, untried, withResult } from '../../../formula/rewriting/stored-form'
import { dateToSerial } from '../../../formula/serial-dates'
import { parse } from '../../../formula/syntax/parse'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { E, FErr, isErr, type Scalar } from '../../../formula/values'
import { mayGiveArray } from '../../../workbook/evaluation/may-give-array'
import { literal, rawText } from '../../../workbook/values/literal'
import { fromFile, type IsArea, inOneCell, isOfToday } from '../../formulas/formulas'
import { withOtherFiles } from '../ooxml/other-files'
import { type Table, withoutTables } from '../ooxml/tables'
import type { RawCell } from '../raw-book'
import { type IsComputed, isComputedInPart } from './computed'

/** Errors by their numbers in files. */
const ERRORS: Readonly<Record<number, string>> = {
  0: '#NULL!',
  7: '#DIV/0!',
  15: '#VALUE!',
  23: '#REF!',
  29: '#NAME?',
  36: '#NUM!',
  42: '#N/A',
}

export interface TextSource {
  sheet: string
  /** The names of all sheets. */
  sheets: readonly string[]
  isArea: IsArea
  keepsArrays?: boolean
  isComputed: IsComputed
  tables?: readonly Table[]
  /** Takes the formulas that name tables, as they are stored. */
  tableFormulas?: Set<string>
  /** The other files that formulas look into, by their numbers. */
  files?: readonly string[]
  /** Any cell of the sheet. */
  cellAt(r: number, c: number): RawCell | undefined
}

export type CellReader = (cell: RawCell, r: number, c: number) => string | undefined

/** Reads the cells of one sheet in reading order. */
export function cellReader(source: TextSource): CellReader {
  const { sheet, sheets, isArea, isComputed, tables = [], tableFormulas, files = [] } = source
  /**
   * For the areas of array formulas what their other cells hold: the formula again where all show the same
   * single value, or an empty text where the array will cover them.
   */
  const repeated = new Map<string, string>()

  /** The shapes of formulas that stay as they are. */
  const unchanged = new Set<string>()

  const formulaText = (cell: RawCell, r: number, c: number): string | undefined => {
    const { shared } = cell
    const stored = shared ? shift(shared.formula, r - shared.r, c - shared.c) : cell.f
    if (!stored) return undefined
    const isOwn = cell.F === undefined && !/[![]/.test(stored)
    const shape = isOwn ? shapeOf(stored) : ''
    if (isOwn && unchanged.has(shape)) return `=${stored}`
    const formula = readFormula(cell, stored, r, c)
    // Without a result to keep, a formula that can't be computed comes as it is, too: others of its shape may have one.
    if (isOwn && formula === `=${stored}` && isComputed(stored) && !isComputedInPart(stored))
      unchanged.add(shape)
    return formula
  }

  const readFormula = (cell: RawCell, stored: string, r: number, c: number): string | undefined => {
    const byCells = withoutTables(stored, tables, { sheet, r, c })
    if (byCells !== stored) tableFormulas?.add(stored)
    const own = withOtherFiles(byCells, files)
    const formula = fromFile(
      withoutSheetRanges(own, sheets),
      cell.F !== undefined,
      isArea,
      source.keepsArrays,
    )
    // A table in another file has no cells that could be named.
    if (formula.includes('[') && !/^(?:[^"'[]|"[^"]*"|'[^']*')*$/.test(formula)) return undefined
    if (!isComputed(formula) || hasList(formula)) return `=${withItsResult(formula, cell, r, c)}`
    const isOne = !cell.F?.includes(':') && !cell.D && !isOfToday(formula)
    const whole = isOne ? inOneCell(formula, isArea) : formula
    const kept = isComputedInPart(whole) ? withItsResult(whole, cell, r, c) : whole
    if (kept !== whole) return `=${untried(kept)}`
    const [first, last] = (cell.D ? '' : (cell.F ?? '')).split(':').map(parseAddr)
    if (!first || !last || isOfToday(formula) || !givesArray(`=${whole}`)) return `=${whole}`
    return `=${bound(whole, last.r - first.r + 1, last.c - first.c + 1)}`
  }

  /** What isn't computed here goes on to show what the file says. An error says nothing that the suite doesn't. */
  const withItsResult = (formula: string, cell: RawCell, r: number, c: number): string => {
    const [first, last = first] = (cell.F ?? '').split(':').map(parseAddr)
    const [height, width] = first && last ? [last.r - first.r + 1, last.c - first.c + 1] : [1, 1]
    const isSmall = height * width <= MOST_RESULTS
    const results = Array.from({ length: isSmall ? height : 1 }, (_, i) =>
      Array.from({ length: isSmall ? width : 1 }, (_, j) => resultOf(source.cellAt(r + i, c + j))),
    )
    const [[own = null] = []] = results
    if (own !== null && !isErr(own)) return withResult(formula, results)
    return height * width > 1 && !cell.D ? bound(formula, height, width) : formula
  }

  return (cell, r, c) => {
    if (cell.text !== undefined) return cell.text
    if (cell.F?.includes(':') && !cell.f) return repeated.get(cell.F)
    const formula = formulaText(cell, r, c)
    if (formula && cell.F?.includes(':')) repeated.set(cell.F, givesArray(formula) ? '' : formula)
    return formula ?? valueText(cell)
  }
}

function givesArray(formula: string): boolean {
  try {
    return mayGiveArray(parse(formula.slice(1)))
  } catch {
    return true // It can't be computed at all, so one cell with it is enough.
  }
}

/** A bracket that is no call and holds a comma, as programs write that part decimals by it: "L6-(-4,3)". */
const LIST = /(?:^|[-+*/^&=<>,;(])\s*\([^()]*[,;]/

function hasList(formula: string): boolean {
  if (!LIST.test(formula)) return false
  const isList = (tree: FormulaAst): boolean =>
    (tree.t === 'fn' && (tree.name === '' || tree.args.some(isList))) ||
    ('a' in tree && isList(tree.a)) ||
    ('b' in tree && isList(tree.b))
  try {
    return isList(parse(formula))
  } catch {
    return false
  }
}

/** So many cells of an array keep their results. */
const MOST_RESULTS = 10_000

/** What a formula's cell shows; null when the file doesn't tell. */
const resultOf = (cell: RawCell | undefined): Scalar =>
  cell?.t === 's' ? String(cell.v ?? '') : literal(cell && valueText(cell))

function valueText({ t, v }: RawCell): string | undefined {
  if (v === undefined || v === null) return undefined
  if (t === 'e')
    return rawText(new FErr(typeof v === 'string' && v.startsWith('#') ? v : (ERRORS[Number(v)] ?? '#N/A')))
  if (v instanceof Date)
    return Number.isNaN(v.getTime())
      ? undefined
      : String(dateToSerial(v.getFullYear(), v.getMonth() + 1, v.getDate()))
  if (typeof v === 'number' && !Number.isFinite(v)) return undefined
  // An empty text is more than nothing: it is counted, and what stands beside it ends there.
  if (t === 's' && v === '') return "'"
  // Files know no such error.
  if (v === E.CIRC.err) return v
  return rawText(typeof v === 'string' ? v.replace(/\r\n?/g, '\n') : v)
}
