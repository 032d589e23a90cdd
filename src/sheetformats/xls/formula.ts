// Formulas of rules in a binary workbook, which stand there as rows of tokens in the order of their evaluation. Those of
// cells are read elsewhere; here are the operators and functions that people use in conditions.
import { addr } from '../../formula/addresses'
import type { Bytes } from '../../office/binary/bytes'
import { textAt } from './records'

export interface Corner {
  r: number
  c: number
}

const OPERATORS = new Map(
  ['+', '-', '*', '/', '^', '&', '<', '<=', '=', '>=', '>', '<>'].map((s, i) => [i + 3, s]),
)
const [PLUS, MINUS, PERCENT, BRACKETS, MISSING] = [0x12, 0x13, 0x14, 0x15, 0x16]
const [TEXT, ATTRIBUTE, LOGICAL, WHOLE, DECIMAL] = [0x17, 0x19, 0x1d, 0x1e, 0x1f]
/** Without their class, which stands in two higher bits. */
const [FUNCTION, OPEN_FUNCTION, NAME] = [0x01, 0x02, 0x03]
const [CELL, AREA, CELL_BESIDE, AREA_BESIDE] = [0x04, 0x05, 0x0c, 0x0d]
/** What an attribute says: choices follow, or the one argument is summed up. */
const [CHOICES, SUM] = [0x04, 0x10]

/** By number. How many arguments those take that always take as many. */
const FUNCTIONS = new Map<number, readonly [name: string, arguments_?: number]>([
  ...([
    [0, ['COUNT']],
    [1, ['IF']],
    [2, ['ISNA', 1]],
    [3, ['ISERROR', 1]],
    [4, ['SUM']],
  ] as const),
  ...([
    [5, ['AVERAGE']],
    [6, ['MIN']],
    [7, ['MAX']],
    [8, ['ROW']],
    [9, ['COLUMN']],
  ] as const),
  ...([
    [24, ['ABS', 1]],
    [25, ['INT', 1]],
    [27, ['ROUND', 2]],
    [31, ['MID', 3]],
  ] as const),
  ...([
    [32, ['LEN', 1]],
    [33, ['VALUE', 1]],
    [36, ['AND']],
    [37, ['OR']],
    [38, ['NOT', 1]],
  ] as const),
  ...([
    [39, ['MOD', 2]],
    [65, ['DATE', 3]],
    [67, ['DAY', 1]],
    [68, ['MONTH', 1]],
  ] as const),
  ...([
    [69, ['YEAR', 1]],
    [70, ['WEEKDAY']],
    [74, ['NOW', 0]],
    [82, ['SEARCH']],
  ] as const),
  ...([
    [102, ['VLOOKUP']],
    [112, ['LOWER', 1]],
    [113, ['UPPER', 1]],
    [115, ['LEFT']],
  ] as const),
  ...([
    [116, ['RIGHT']],
    [118, ['TRIM', 1]],
    [124, ['FIND']],
    [126, ['ISERR', 1]],
  ] as const),
  ...([
    [127, ['ISTEXT', 1]],
    [128, ['ISNUMBER', 1]],
    [129, ['ISBLANK', 1]],
  ] as const),
  ...([
    [169, ['COUNTA']],
    [221, ['TODAY', 0]],
    [345, ['SUMIF']],
    [346, ['COUNTIF', 2]],
  ] as const),
  [347, ['COUNTBLANK', 1]],
])

/**
 * The formula without "="; undefined when a part of it isn't told here. References that move are told from `home`;
 * `names` are those of the workbook, in order.
 */
export function formulaAt(
  bytes: Bytes,
  start: number,
  size: number,
  home: Corner,
  names: readonly string[],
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
    } else if (token === LOGICAL) parts.push(bytes.u8(at++) ? 'TRUE' : 'FALSE')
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
        const [name, usual] = FUNCTIONS.get(bytes.u16(isOpen ? at + 1 : at) & 0x7fff) ?? []
        const count = isOpen ? bytes.u8(at) & 0x7f : usual
        if (!name || count === undefined || !join(count, taken => `${name}(${taken.join(';')})`))
          return undefined
        at += isOpen ? 3 : 2
      } else if (kind === NAME) {
        const name = names[bytes.u16(at) - 1]
        if (!name) return undefined
        parts.push(name)
        at += 4
      } else if (kind === CELL || kind === CELL_BESIDE) {
        parts.push(cornerAt(bytes, at, at + 2, kind === CELL_BESIDE, home))
        at += 4
      } else if (kind === AREA || kind === AREA_BESIDE) {
        const [first, last] = [0, 2].map(offset =>
          cornerAt(bytes, at + offset, at + offset + 4, kind === AREA_BESIDE, home),
        )
        parts.push(`${first}:${last}`)
        at += 8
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
