// What formulas of a binary workbook name by number: its names, its sheets, and what stands in other files and programs.
import type { Bytes } from '../../office/binary/bytes'
import { type SheetRecord, textAt } from './records'

/** What formulas name by number. */
export interface NamedPlaces {
  /** The names of the workbook, in order. */
  names: readonly string[]
  /** Its sheets, by the numbers that references have for them; none where another file is meant. */
  sheets: readonly (string | undefined)[]
  /** Names by the same numbers: those of the workbook itself, and functions that others add to the program. */
  beyond?: readonly (readonly string[] | undefined)[]
}

/** Where the tokens of a formula stand. */
export interface Tokens {
  at: number
  size: number
}

const [SHEET, NAME] = [0x0085, 0x0018]
/** The files that formulas look into, their names, and the sheets that are named; one of the files is the workbook itself. */
const [BOOK, NAME_BEYOND, REFERRED] = [0x01ae, 0x0023, 0x0017]
const [ITSELF, FUNCTIONS] = [0x0401, 0x3a01]

/** Collects them from the records that all sheets share. */
export function namedPlaces() {
  const starts: { name: string; at: number }[] = []
  const names: string[] = []
  const formulas: Tokens[] = []
  const books: { kind: number; names: string[] }[] = []
  const sheets: (string | undefined)[] = []
  const beyond: (readonly string[] | undefined)[] = []
  return {
    /** The sheets and where their own records begin. */
    starts,
    /** What the names stand for, in their order. */
    formulas,
    places: { names, sheets, beyond } satisfies NamedPlaces,
    read(bytes: Bytes, { type, at }: SheetRecord): void {
      if (type === SHEET) starts.push({ name: textAt(bytes, at + 7, bytes.u8(at + 6)), at: bytes.u32(at) })
      if (type === NAME) {
        const letters = bytes.u8(at + 3)
        names.push(textAt(bytes, at + 14, letters))
        formulas.push({ at: at + 15 + letters * (bytes.u8(at + 14) & 1 ? 2 : 1), size: bytes.u16(at + 4) })
      }
      if (type === BOOK) {
        const kind = bytes.u16(at + 2)
        books.push({ kind, names: kind === ITSELF ? names : [] })
      }
      if (type === NAME_BEYOND) books.at(-1)?.names.push(textAt(bytes, at + 7, bytes.u8(at + 6)))
      if (type !== REFERRED) return
      for (let i = 0; i < bytes.u16(at); i++) {
        const [number = 0, first = 0, last] = [0, 2, 4].map(offset => bytes.u16(at + 2 + i * 6 + offset))
        const { kind, names: named } = books[number] ?? {}
        sheets.push(kind === ITSELF && first === last ? starts[first]?.name : undefined)
        beyond.push(kind === ITSELF || kind === FUNCTIONS ? named : undefined)
      }
    },
  }
}
