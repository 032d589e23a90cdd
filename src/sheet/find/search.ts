// What a search finds in cells, and what replacing makes of them. Cells are searched by the text that editing them
// starts from: a number has its decimal comma there and a date its day, so nothing is found or changed that nobody
// sees. What a cell shows is found as well, but can't be replaced.
import { MAXC, MAXR } from '../../formula/addresses'
import { isReference, tokensOf } from '../../formula/rewriting/rewrite'
import { searchFor } from '../../richtext/find/search-pattern'
import { editCell, forCells, isFormula } from '../../workbook/cells'
import { literal } from '../../workbook/values/literal'
import { normalizeInput, rawForEdit } from '../../workbook/values/typed-input'
import { plainText, type TypedInput, takeTyped } from '../../workbook/values/typed-value'
import type { CellArea, CellRecord, SheetModel } from '../../workbook/workbook'
import type { Place } from '../screen/screen'

export interface CellSearch {
  text: string
  matchCase: boolean
  /** The whole content has to be the text. */
  wholeCell: boolean
}

interface Found {
  start: number
  end: number
}

/** The stretches of a text that are found. */
export type Matcher = (text: string) => Found[]

export function matcherFor({ text, matchCase, wholeCell }: CellSearch): Matcher {
  const search = searchFor({ text, matchCase, wholeWord: false, isPattern: false })
  return where =>
    search(where)
      .map(found => ({ start: found.index, end: found.index + found[0].length }))
      .filter(({ start, end }) => !wholeCell || (start === 0 && end === where.length))
}

function searchedText(cell: CellRecord): string {
  const value = isFormula(cell.v) ? null : literal(cell.v)
  return typeof value === 'string' ? value : rawForEdit(cell)
}

const whole: CellArea = { r1: 0, c1: 0, r2: MAXR, c2: MAXC }

/** The cells where something is found, row by row. */
export function findCells(
  sheet: SheetModel,
  matches: Matcher,
  shownAt: (r: number, c: number) => string,
): Place[] {
  const found: Place[] = []
  forCells(sheet, whole, (cell, r, c) => {
    if (!cell.v) return
    const text = searchedText(cell)
    let isFound = matches(text).length > 0
    if (!isFound) {
      const shown = shownAt(r, c)
      isFound = shown !== text && matches(shown).length > 0
    }
    if (isFound) found.push({ r, c })
  })
  return found
}

const WORD = /[\p{L}\p{N}_.]/u

/**
 * In the names of a formula whole words are meant: with another letter in "Stavka!F1", or another number for the 25 of "C25",
 * "C$25" or "25:30", it would read other cells or none. "A1" may be the beginning of "A10".
 */
function meantIn(formula: string) {
  const cuts = (at: number): boolean => WORD.test(formula.charAt(at - 1)) && WORD.test(formula.charAt(at))
  const named = tokensOf(formula.slice(1)).filter(
    token => isReference(token) || token.t === 'name' || token.t === 'fn',
  )
  return ({ start, end }: Found): boolean => {
    const token = named.find(({ p, len }) => start <= p + len && end > p + 1)
    if (!token) return true
    const isInCell = isReference(token) && (!token.sheet || end > formula.indexOf('!', token.p) + 1)
    const isRow = start > token.p && end - start < token.len && /\d/.test(formula.charAt(start))
    return !cuts(start) && (isInCell ? !isRow : !cuts(end))
  }
}

/** What a cell becomes; null when nothing is found in it, or a formula would be left that can't be read. */
export function replacedIn(
  cell: CellRecord | undefined,
  matches: Matcher,
  replacement: string,
): TypedInput | null {
  if (!cell?.v) return null
  const before = searchedText(cell)
  const found = isFormula(cell.v) ? matches(before).filter(meantIn(before)) : matches(before)
  if (found.length === 0) return null
  let text = ''
  let done = 0
  for (const { start, end } of found) {
    text += before.slice(done, start) + replacement
    done = end
  }
  text += before.slice(done)
  // What was marked as a text stays one.
  if (cell.v.startsWith("'")) return { v: text && plainText(text) }
  try {
    return normalizeInput(text, cell.s)
  } catch {
    return null
  }
}

export interface Replacement extends Place {
  input: TypedInput
}

/** What replacing everything on a sheet writes, and where. */
export function replacementsIn(sheet: SheetModel, matches: Matcher, text: string): Replacement[] {
  const found: Replacement[] = []
  forCells(sheet, whole, (cell, r, c) => {
    const input = replacedIn(cell, matches, text)
    if (input) found.push({ r, c, input })
  })
  return found
}

export function writeReplacements(sheet: SheetModel, replacements: readonly Replacement[]): void {
  for (const { r, c, input } of replacements) editCell(sheet, r, c, cell => takeTyped(cell, input))
}
