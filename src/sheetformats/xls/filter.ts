// What a column of a binary workbook's filter asks for: one or two comparisons, or the largest or smallest values. Lists of
// choices are cut to one or two of them, or stand where only newer programs look: where rows are in sight that these leave
// out, the hidden ones say it all.
import type { Bytes } from '../../office/binary/bytes'
import type { FileFilterColumn, FilterChoices } from '../../workbook/tool-records'
import { textAt } from './records'

const [OR, RANKED, LARGEST, PERCENT] = [1, 1 << 4, 1 << 5, 1 << 6]
const [SHORT_NUMBER, NUMBER, TEXT, EMPTY, FILLED] = [0x02, 0x04, 0x06, 0x0c, 0x0e]
const OPERATORS = [
  undefined,
  'lessThan',
  'equal',
  'lessThanOrEqual',
  'greaterThan',
  'notEqual',
  'greaterThanOrEqual',
]
/** Each comparison takes ten bytes; their texts stand behind both. */
const [FIRST, SIZE] = [4, 10]

/** A column whose hidden rows tell what it leaves out. */
const byRows = (id: number): FileFilterColumn => ({ id, hidden: [] })

/** `choices` are those that the record has room for. */
export function filterColumnAt(
  bytes: Bytes,
  at: number,
): { column: FileFilterColumn; choices?: FilterChoices } {
  const [id, flags] = [bytes.u16(at), bytes.u16(at + 2)]
  if (flags & RANKED) {
    const top = {
      n: flags >> 7,
      ...(!(flags & LARGEST) && { bottom: true as const }),
      ...(flags & PERCENT && { pct: true as const }),
    }
    return { column: { id, top } }
  }
  let texts = at + FIRST + 2 * SIZE
  const custom = [at + FIRST, at + FIRST + SIZE].flatMap(place => {
    const [type, op] = [bytes.u8(place), OPERATORS[bytes.u8(place + 1)] ?? 'equal']
    switch (type) {
      case TEXT: {
        const letters = bytes.u8(place + 6)
        const v = textAt(bytes, texts, letters)
        texts += 1 + letters * (bytes.u8(texts) & 1 ? 2 : 1)
        return { op, v }
      }
      case NUMBER:
        return { op, v: String(bytes.f64(place + 2)) }
      case SHORT_NUMBER:
        return { op, v: String(shortNumber(bytes, place + 2)) }
      case EMPTY:
        return { op: 'equal', v: '' }
      case FILLED:
        return { op: 'notEqual', v: ' ' }
      default:
        return []
    }
  })
  if (custom.some(({ op, v }) => op !== 'equal' || /[*?]/.test(v)))
    return { column: { id, custom, ...(!(flags & OR) && { and: true }) } }
  const include = custom.flatMap(({ v }) => v || [])
  const choices: FilterChoices = { include, ...(include.length < custom.length && { blank: true }) }
  return { column: byRows(id), ...(custom.length > 0 && { choices }) }
}

/** The same as newer programs add it: undefined for a colour or an icon. */
export const newFilterColumnAt = (bytes: Bytes, at: number): FileFilterColumn | undefined =>
  bytes.u32(at + 18) === 0 ? byRows(bytes.u16(at + 12)) : undefined

/** A whole number, or the upper half of a decimal one; either may stand for a hundredth. */
function shortNumber(bytes: Bytes, at: number): number {
  const bits = bytes.u32(at)
  const half = new DataView(new ArrayBuffer(8))
  half.setUint32(0, bits & ~3)
  const value = bits & 2 ? (bits | 0) >> 2 : half.getFloat64(0)
  return bits & 1 ? value / 100 : value
}
