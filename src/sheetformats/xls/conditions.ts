// Conditional formats of a binary workbook: a record with the cells, then one for each rule.
import type { Bytes } from '../../office/binary/bytes'
import { areaText } from '../../workbook/areas/areas'
import type { CfRule, RuleOperator } from '../../workbook/tool-records'
import type { CellArea } from '../../workbook/workbook'
import { type Corner, formulaAt } from './formula'
import type { NamedPlaces } from './named-places'

export interface RuledCells {
  sqref: string
  home: Corner
}

const MOST_AREAS = 10_000

/**
 * A count of two bytes, then eight bytes for each area: both rows first, then both columns. Counts
 * above `MOST_AREAS` are cut.
 */
export function areasAt(bytes: Bytes, at: number): CellArea[] {
  return Array.from({ length: Math.min(bytes.u16(at), MOST_AREAS) }, (_, i) => {
    const [r1 = 0, r2 = 0, c1 = 0, c2 = 0] = [0, 2, 4, 6].map(offset => bytes.u16(at + 2 + i * 8 + offset))
    return { r1, c1, r2, c2 }
  })
}

/**
 * The areas begin twelve bytes into the record. The top left corner of the first one becomes
 * `home`, from which `formulaAt` reckons moving references; without areas there is nothing to
 * return.
 */
export function ruledCellsAt(bytes: Bytes, at: number): RuledCells | undefined {
  const areas = areasAt(bytes, at + 12)
  const [first] = areas
  return first && { sqref: areas.map(areaText).join(' '), home: { r: first.r1, c: first.c1 } }
}

/**
 * Places in the list are the operator codes in the file; 0 stands for none, which a comparison
 * can't do without.
 */
const OPERATORS: readonly (RuleOperator | undefined)[] = [
  ...([undefined, 'between', 'notBetween', 'equal', 'notEqual'] as const),
  ...(['greaterThan', 'lessThan', 'greaterThanOrEqual', 'lessThanOrEqual'] as const),
]
const [COMPARES, ASKS] = [1, 2]

/** The parts of a format that a rule has, by their bits, and their sizes. */
const [NUMBERS, FONT, ALIGNMENT, LINES, PATTERN] = [1 << 25, 1 << 26, 1 << 27, 1 << 28, 1 << 29]
const [FONT_SIZE, ALIGNMENT_SIZE, LINES_SIZE] = [118, 8, 8]
const NONE = 0xffffffff

type Colour = (number: number) => string | undefined

/** `isWhole` is false when the rule changes more of the look than is told here. */
export function conditionAt(
  bytes: Bytes,
  at: number,
  size: number,
  { sqref, home }: RuledCells,
  places: NamedPlaces,
  colour: Colour,
): { rule: CfRule; isWhole: boolean } | undefined {
  const [type, op] = [bytes.u8(at), OPERATORS[bytes.u8(at + 1)]]
  const [first, second] = [bytes.u16(at + 2), bytes.u16(at + 4)]
  // Formulas stand at the end of the record, behind a look of varying length, so their place is
  // counted back from `size`: with 137 bytes and one formula of 3, it begins at 134.
  const formulas = at + size - first - second
  const f = [formulaAt(bytes, formulas, first, home, places)]
  if (second > 0) f.push(formulaAt(bytes, formulas + first, second, home, places))
  const known = f.filter(text => text !== undefined)
  // One formula that can't be told drops the whole rule.
  if (known.length < f.length || !(type === ASKS || (type === COMPARES && op))) return undefined
  const flags = bytes.u32(at + 6)
  const style = styleAt(bytes, at + 12, flags, colour)
  return {
    rule: {
      sqref,
      ...(type === ASKS ? { type: 'expression' } : { type: 'cellIs', op }),
      f: known,
      style: style ?? {},
      // The first rule that holds is the only one there.
      stop: true,
    } as CfRule,
    isWhole: style !== undefined && !(flags & (NUMBERS | ALIGNMENT | LINES)),
  }
}

/** Undefined when its parts can't be told from each other. */
function styleAt(bytes: Bytes, start: number, flags: number, colour: Colour): CfRule['style'] {
  if (flags & NUMBERS) return undefined
  let at = start
  const style: NonNullable<CfRule['style']> = {}
  if (flags & FONT) {
    // A set bit in `unchanged` means that the rule leaves that part of the font as it is, so the
    // property stays out of `style` instead of becoming false.
    const [marks, unchanged] = [bytes.u32(at + 68), bytes.u32(at + 88)]
    const ink = bytes.u32(at + 80)
    const fc = ink === NONE ? undefined : colour(ink)
    if (fc) style.fc = fc
    const weight = bytes.u16(at + 72)
    if (!(unchanged & 2)) {
      style.i = (marks & 2) !== 0
      if (weight < 0x7fff) style.b = weight >= 600
    }
    if (!(unchanged & 0x80)) style.st = (marks & 0x80) !== 0
    if (bytes.u32(at + 96) === 0) style.u = bytes.u8(at + 76) !== 0
    at += FONT_SIZE
  }
  // Alignment and lines aren't read, but `at` must still pass over them, or the pattern would be
  // read from the wrong bytes.
  if (flags & ALIGNMENT) at += ALIGNMENT_SIZE
  if (flags & LINES) at += LINES_SIZE
  if (flags & PATTERN) {
    const colours = bytes.u16(at + 2)
    // Here a clear bit means that the colour is given. Flags 0x2403ffff have bit 17 set and bit 18
    // clear, so only the back colour counts. Where both are given, the back one wins.
    const [hasFront, hasBack] = [!(flags & (1 << 17)), !(flags & (1 << 18))]
    const bg = hasBack ? colour((colours >> 7) & 127) : hasFront ? colour(colours & 127) : undefined
    if (bg) style.bg = bg
  }
  return style
}
