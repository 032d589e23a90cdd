// What may be typed into cells of a binary workbook.
import type { Bytes } from '../../office/binary/bytes'
import { areaText } from '../../workbook/areas/areas'
import type { DvRule } from '../../workbook/tool-records'
import { areasAt } from './conditions'
import { formulaAt } from './formula'
import type { NamedPlaces } from './named-places'
import { textAt } from './records'

/**
 * The place in each list is the number that the record stores, so the order must stay as it is.
 */
const TYPES = ['any', 'whole', 'decimal', 'list', 'date', 'time', 'textLength', 'custom'] as const
const OPERATORS = [
  ...(['between', 'notBetween', 'equal', 'notEqual'] as const),
  ...(['greaterThan', 'lessThan', 'greaterThanOrEqual', 'lessThanOrEqual'] as const),
]
const STYLES = ['stop', 'warning', 'information'] as const

/**
 * Bits of the same flags that hold the type, the error style and the operator in their other
 * parts.
 */
const [BLANK, NO_BUTTON, PROMPT, ERROR] = [1 << 8, 1 << 9, 1 << 18, 1 << 19]

/** The rule of a record; undefined for one whose formula isn't told here. */
export function validationAt(bytes: Bytes, start: number, places: NamedPlaces): DvRule | undefined {
  const flags = bytes.u32(start)
  // Moves on with every text and formula, so these must be read in the order in which they stand.
  let at = start + 4
  const text = (): string => {
    const [letters, kind] = [bytes.u16(at), bytes.u8(at + 2)]
    const found = textAt(bytes, at + 2, letters)
    // Two bytes of count and one of kind, then the letters: five letters of two bytes take 3 + 10
    // = 13.
    at += 3 + letters * (kind & 1 ? 2 : 1)
    // An empty text is a zero.
    return found === '\0' ? '' : found
  }
  const [promptTitle, errorTitle, prompt, error] = [text(), text(), text(), text()]
  const formulas = [1, 2].map(() => {
    // Only the places are kept for now: relative references need the first area, which stands
    // behind both formulas.
    const size = bytes.u16(at)
    const from = at + 4
    at = from + size
    return { from, size }
  })
  const areas = areasAt(bytes, at)
  const [first] = areas
  if (!first) return undefined
  const [f1, f2] = formulas.map(({ from, size }) =>
    size === 0 ? '' : formulaAt(bytes, from, size, { r: first.r1, c: first.c1 }, places),
  )
  // An absent formula is an empty text and passes; one that can't be told drops the whole rule.
  if (f1 === undefined || f2 === undefined) return undefined
  const type = TYPES[flags & 15] ?? 'any'
  /** Some programs write one also where nothing is compared. */
  const hasEnd = type !== 'list' && type !== 'custom' && f2
  // Flags of 0x00500001 give 5, "lessThan", with type "whole" and style "stop". "between" and
  // "stop" are left out of the rule below.
  const [op, errorStyle] = [OPERATORS[(flags >> 20) & 15], STYLES[(flags >> 4) & 7]]
  return {
    sqref: areas.map(areaText).join(' '),
    type,
    ...(op && op !== 'between' && { op }),
    ...(f1 && { f1 }),
    ...(hasEnd && { f2 }),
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
