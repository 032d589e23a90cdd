// What may be typed into cells of a binary workbook. Formulas are rows of tokens there; lists, limits and single ranges are
// one token each, and that is nearly all that people use.
import { addr } from '../../formula/addresses'
import type { Bytes } from '../../ooxml/bytes'
import type { DvRule } from '../../sheet/model/tool-records'
import { textAt } from './records'

const TYPES = ['any', 'whole', 'decimal', 'list', 'date', 'time', 'textLength', 'custom'] as const
const OPERATORS = [
  ...(['between', 'notBetween', 'equal', 'notEqual'] as const),
  ...(['greaterThan', 'lessThan', 'greaterThanOrEqual', 'lessThanOrEqual'] as const),
]
const STYLES = ['stop', 'warning', 'information'] as const

const [BLANK, NO_BUTTON, PROMPT, ERROR] = [1 << 8, 1 << 9, 1 << 18, 1 << 19]

interface Corner {
  r: number
  c: number
}

/** The rule of a record; undefined for one whose formula isn't told here. `names` are those of the workbook, in order. */
export function validationAt(bytes: Bytes, start: number, names: readonly string[]): DvRule | undefined {
  const flags = bytes.u32(start)
  let at = start + 4
  const text = (): string => {
    const [letters, kind] = [bytes.u16(at), bytes.u8(at + 2)]
    const found = textAt(bytes, at + 2, letters)
    at += 3 + letters * (kind & 1 ? 2 : 1)
    // An empty text is a zero.
    return found === '\0' ? '' : found
  }
  const [promptTitle, errorTitle, prompt, error] = [text(), text(), text(), text()]
  const formulas = [1, 2].map(() => {
    const size = bytes.u16(at)
    const from = at + 4
    at = from + size
    return { from, size }
  })
  const areas = Array.from({ length: Math.min(bytes.u16(at), 10_000) }, (_, i) => {
    const [r1 = 0, r2 = 0, c1 = 0, c2 = 0] = [0, 2, 4, 6].map(offset => bytes.u16(at + 2 + i * 8 + offset))
    return { r1, r2, c1, c2 }
  })
  const [first] = areas
  if (!first) return undefined
  const [f1, f2] = formulas.map(({ from, size }) =>
    size === 0 ? '' : formulaAt(bytes, from, size, { r: first.r1, c: first.c1 }, names),
  )
  if (f1 === undefined || f2 === undefined) return undefined
  const type = TYPES[flags & 15] ?? 'any'
  const [op, errorStyle] = [OPERATORS[(flags >> 20) & 15], STYLES[(flags >> 4) & 7]]
  return {
    sqref: areas
      .map(({ r1, c1, r2, c2 }) =>
        r1 === r2 && c1 === c2 ? addr(r1, c1) : `${addr(r1, c1)}:${addr(r2, c2)}`,
      )
      .join(' '),
    type,
    ...(op && op !== 'between' && { op }),
    ...(f1 && { f1 }),
    ...(f2 && { f2 }),
    ...(flags & BLANK && { blank: true }),
    ...(flags & NO_BUTTON && { noDrop: true }),
    ...(flags & ERROR && { showErr: true }),
    ...(flags & PROMPT && { showPrompt: true }),
    ...(errorStyle && errorStyle !== 'stop' && { errorStyle }),
    ...(errorTitle && { errorTitle }),
    ...(error && { error }),
    ...(promptTitle && { promptTitle }),
    ...(prompt && { prompt }),
  }
}

const [TEXT, WHOLE, DECIMAL] = [0x17, 0x1e, 0x1f]
/** Without their class, which stands in two higher bits. */
const [NAME, CELL, AREA, CELL_BESIDE, AREA_BESIDE] = [0x03, 0x04, 0x05, 0x0c, 0x0d]

/** A formula of one token; undefined for others. */
function formulaAt(
  bytes: Bytes,
  at: number,
  size: number,
  home: Corner,
  names: readonly string[],
): string | undefined {
  const token = bytes.u8(at)
  const isWhole = (length: number): boolean => size === 1 + length
  if (token === WHOLE && isWhole(2)) return String(bytes.u16(at + 1))
  if (token === DECIMAL && isWhole(8)) return String(bytes.f64(at + 1))
  if (token === TEXT) {
    const text = textAt(bytes, at + 2, bytes.u8(at + 1))
    // The choices of a list are parted by zeros.
    return `"${text.replaceAll('\0', ',').replaceAll('"', '""')}"`
  }
  if (token < 0x20) return undefined
  const kind = token & 0x1f
  if (kind === NAME && isWhole(4)) return names[bytes.u16(at + 1) - 1]
  const corner = (row: number, column: number): string => {
    const [r, c] = [bytes.u16(at + row), bytes.u16(at + column)]
    const [rowMoves, columnMoves] = [(c & 0x8000) !== 0, (c & 0x4000) !== 0]
    const isBeside = kind === CELL_BESIDE || kind === AREA_BESIDE
    const place = {
      r: isBeside && rowMoves ? (home.r + r) & 0xffff : r,
      c: isBeside && columnMoves ? (home.c + (c & 0xff)) & 0xff : c & 0xff,
    }
    const [, letters = '', digits = ''] = /^([A-Z]+)(\d+)$/.exec(addr(place.r, place.c)) ?? []
    return `${columnMoves ? '' : '$'}${letters}${rowMoves ? '' : '$'}${digits}`
  }
  if ((kind === CELL || kind === CELL_BESIDE) && isWhole(4)) return corner(1, 3)
  if ((kind === AREA || kind === AREA_BESIDE) && isWhole(8)) return `${corner(1, 5)}:${corner(3, 7)}`
  return undefined
}
