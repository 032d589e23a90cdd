// Formulas of a binary workbook, which stand there as rows of tokens in the order of their evaluation. Here are those of rules
// and a few of cells; the others are read elsewhere.
import { addr, sheetPrefix } from '../../formula/addresses'
import type { Bytes } from '../../office/binary/bytes'
import { oldFunction } from './functions'
import type { NamedPlaces } from './named-places'
import { textAt } from './records'

export interface Corner {
  r: number
  c: number
}

/** The last ones make an area of others: what both have in common, both, and all from one to the other. */
const OPERATORS = new Map(
  ['+', '-', '*', '/', '^', '&', '<', '<=', '=', '>=', '>', '<>', ' ', ',', ':'].map((s, i) => [i + 3, s]),
)
const [PLUS, MINUS, PERCENT, BRACKETS, MISSING] = [0x12, 0x13, 0x14, 0x15, 0x16]
const [TEXT, ATTRIBUTE, ERROR, LOGICAL, WHOLE, DECIMAL] = [0x17, 0x19, 0x1c, 0x1d, 0x1e, 0x1f]
/** Without their class, which stands in two higher bits. */
const [FUNCTION, OPEN_FUNCTION, NAME, NAME_BEYOND] = [0x01, 0x02, 0x03, 0x19]
/** The function that its first argument names. */
const NAMED = 255
/** Areas that were found beforehand: how many bytes follow before the tokens that say the same. */
const FOUND: ReadonlyMap<number, number> = new Map([
  ...[0x06, 0x07, 0x08].map(kind => [kind, 6] as const),
  ...[0x09, 0x0e, 0x0f].map(kind => [kind, 2] as const),
])
const [CELL, AREA, CELL_BESIDE, AREA_BESIDE] = [0x04, 0x05, 0x0c, 0x0d]
const [CELL_ELSEWHERE, AREA_ELSEWHERE] = [0x1a, 0x1b]
/** References whose cells are gone, and how many bytes follow. */
const LOST: ReadonlyMap<number, number> = new Map([
  [0x0a, 4],
  [0x0b, 8],
  [0x1c, 6],
  [0x1d, 10],
])
const ERRORS: Readonly<Record<number, string>> = {
  ...{ 0: '#NULL!', 7: '#DIV/0!', 15: '#VALUE!', 23: '#REF!', 29: '#NAME?', 36: '#NUM!', 42: '#N/A' },
}
/** What an attribute says: choices follow, or the one argument is summed up. */
const [CHOICES, SUM] = [0x04, 0x10]

/** The formula without "="; undefined when a part of it isn't told here. References that move are told from `home`. */
export function formulaAt(
  bytes: Bytes,
  start: number,
  size: number,
  home: Corner,
  { names, sheets, beyond }: NamedPlaces,
): string | undefined {
  const parts: string[] = []
  const join = (count: number, make: (taken: string[]) => string): boolean => {
    if (parts.length < count) return false
    parts.push(make(parts.splice(parts.length - count, count)))
    return true
  }
  for (let at = start; at < start + size; ) {
    const token = bytes.u8(at++)
    const operator = OPERATORS.get(token)
    if (operator) {
      if (!join(2, taken => taken.join(operator))) return undefined
    } else if (token === PLUS || token === MINUS) {
      if (!join(1, ([of]) => `${token === PLUS ? '+' : '-'}${of}`)) return undefined
    } else if (token === PERCENT) {
      if (!join(1, ([of]) => `${of}%`)) return undefined
    } else if (token === BRACKETS) {
      if (!join(1, ([of]) => `(${of})`)) return undefined
    } else if (token === MISSING) parts.push('')
    else if (token === TEXT) {
      const [letters, kind] = [bytes.u8(at), bytes.u8(at + 1)]
      // The choices of a list are parted by zeros.
      parts.push(
        `"${textAt(bytes, at + 1, letters)
          .replaceAll('\0', ',')
          .replaceAll('"', '""')}"`,
      )
      at += 2 + letters * (kind & 1 ? 2 : 1)
    } else if (token === ATTRIBUTE) {
      const [kind, more] = [bytes.u8(at), bytes.u16(at + 1)]
      if (kind & SUM && !join(1, ([of]) => `SUM(${of})`)) return undefined
      at += 3 + (kind & CHOICES ? 2 * (more + 1) : 0)
    } else if (token === ERROR) parts.push(ERRORS[bytes.u8(at++)] ?? '#N/A')
    else if (token === LOGICAL) parts.push(bytes.u8(at++) ? 'TRUE' : 'FALSE')
    else if (token === WHOLE) {
      parts.push(String(bytes.u16(at)))
      at += 2
    } else if (token === DECIMAL) {
      parts.push(String(bytes.f64(at)))
      at += 8
    } else if (token >= 0x20) {
      const kind = token & 0x1f
      if (kind === FUNCTION || kind === OPEN_FUNCTION) {
        const isOpen = kind === OPEN_FUNCTION
        const number = bytes.u16(isOpen ? at + 1 : at) & 0x7fff
        const { name = '', count: usual } = oldFunction(number) ?? {}
        const count = isOpen ? bytes.u8(at) & 0x7f : usual
        const isKnown = name !== '' || number === NAMED
        const call = (taken: string[]): string => `${name || taken.shift()}(${taken.join(';')})`
        if (!isKnown || count === undefined || !join(count, call)) return undefined
        at += isOpen ? 3 : 2
      } else if (kind === NAME) {
        const name = names[bytes.u16(at) - 1]
        if (!name) return undefined
        parts.push(name)
        at += 4
      } else if (kind === NAME_BEYOND) {
        const name = beyond?.[bytes.u16(at)]?.[bytes.u16(at + 2) - 1]
        if (!name) return undefined
        parts.push(name)
        at += 6
      } else if (FOUND.has(kind)) at += FOUND.get(kind) ?? 0
      else if (kind === CELL || kind === CELL_BESIDE) {
        parts.push(cornerAt(bytes, at, at + 2, kind === CELL_BESIDE, home))
        at += 4
      } else if (kind === AREA || kind === AREA_BESIDE) {
        const [first, last] = [0, 2].map(offset =>
          cornerAt(bytes, at + offset, at + offset + 4, kind === AREA_BESIDE, home),
        )
        parts.push(`${first}:${last}`)
        at += 8
      } else if (kind === CELL_ELSEWHERE || kind === AREA_ELSEWHERE) {
        const sheet = sheets[bytes.u16(at)]
        if (sheet === undefined) return undefined
        const isArea = kind === AREA_ELSEWHERE
        const [row, column] = [at + 2, at + (isArea ? 6 : 4)]
        const first = cornerAt(bytes, row, column, false, home)
        const last = isArea ? `:${cornerAt(bytes, row + 2, column + 2, false, home)}` : ''
        parts.push(sheetPrefix(sheet) + first + last)
        at += isArea ? 10 : 6
      } else if (LOST.has(kind)) {
        parts.push('#REF!')
        at += LOST.get(kind) ?? 0
      } else return undefined
    } else return undefined
  }
  return parts.length === 1 ? parts[0] : undefined
}

function cornerAt(bytes: Bytes, row: number, column: number, isBeside: boolean, home: Corner): string {
  const [r, c] = [bytes.u16(row), bytes.u16(column)]
  const [rowMoves, columnMoves] = [(c & 0x8000) !== 0, (c & 0x4000) !== 0]
  const place = {
    r: isBeside && rowMoves ? (home.r + r) & 0xffff : r,
    c: isBeside && columnMoves ? (home.c + (c & 0xff)) & 0xff : c & 0xff,
  }
  const [, letters = '', digits = ''] = /^([A-Z]+)(\d+)$/.exec(addr(place.r, place.c)) ?? []
  return `${columnMoves ? '' : '$'}${letters}${rowMoves ? '' : '$'}${digits}`
}
