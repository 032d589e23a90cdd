// Formulas of cells and names from their own records, for those few that are told wrongly elsewhere.
import type { Bytes } from '../../office/binary/bytes'
import { formulaAt } from './formula'
import { namedPlaces, type Tokens } from './named-places'
import { recordsOf } from './records'

/** Formulas without "="; undefined where a part of them isn't told here. */
export interface ToldFormulas {
  ofCell(sheet: number, r: number, c: number): string | undefined
  ofName(number: number): string | undefined
}

const [FORMULA, SHARED, ARRAY] = [0x0006, 0x04bc, 0x0221]
/** The only token of cells that share their formula: it names the cell behind which the formula stands. */
const SAME = 0x01
const COLUMNS = 256
/** Before, references were shorter. */
const VERSION_97 = 0x0600

/** Nothing is read before somebody asks. */
export function toldFormulas(bytes: Bytes): ToldFormulas {
  let known: ReturnType<typeof namedPlaces> | undefined
  const sheets: { own: Map<number, Tokens>; shared: Map<number, Tokens> }[] = []
  function common() {
    if (known) return known
    known = namedPlaces()
    for (const record of recordsOf(bytes, 0)) known.read(bytes, record)
    return known
  }
  const isOlder = bytes.u16(4) !== VERSION_97
  const told = (tokens: Tokens | undefined, r: number, c: number): string | undefined =>
    tokens && !isOlder ? formulaAt(bytes, tokens.at, tokens.size, { r, c }, common().places) : undefined
  return {
    ofCell(sheet, r, c) {
      sheets[sheet] ??= tokensOn(bytes, common().starts[sheet]?.at ?? -1)
      const { own, shared } = sheets[sheet]
      const tokens = own.get(r * COLUMNS + c)
      if (!tokens || bytes.u8(tokens.at) !== SAME) return told(tokens, r, c)
      const first = bytes.u16(tokens.at + 1) * COLUMNS + bytes.u16(tokens.at + 3)
      return told(shared.get(first), r, c)
    },
    ofName: number => told(common().formulas[number], 0, 0),
  }
}

function tokensOn(bytes: Bytes, start: number) {
  const [own, shared] = [new Map<number, Tokens>(), new Map<number, Tokens>()]
  let last = 0
  const tokens = (at: number): Tokens => ({ at: at + 2, size: bytes.u16(at) })
  for (const { type, at } of recordsOf(bytes, start)) {
    if (type === FORMULA) {
      last = bytes.u16(at) * COLUMNS + bytes.u16(at + 2)
      own.set(last, tokens(at + 20))
    }
    if (type === SHARED) shared.set(last, tokens(at + 8))
    if (type === ARRAY) shared.set(last, tokens(at + 12))
  }
  return { own, shared }
}
