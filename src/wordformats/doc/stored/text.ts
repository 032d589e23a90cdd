// The text is one row of characters, put together from pieces that lie anywhere in the file: a saved change adds
// a piece and leaves the old text where it was. Formatting belongs to places in the file, not to characters.
import { decodeBytes } from '../../../office/binary/code-pages'
import type { WordFile } from './header'

export interface TextPiece {
  /** Its characters, counted through the whole text. */
  readonly from: number
  readonly to: number
  /** Where they stand in the file, and how many bytes each has. */
  readonly at: number
  readonly width: 1 | 2
  /** Formatting of the whole piece, as a property list. */
  readonly extra?: Uint8Array
}

export interface WordText {
  readonly text: string
  readonly pieces: readonly TextPiece[]
  /** The piece that holds a character. */
  pieceAt(character: number): TextPiece | undefined
}

const [PROPERTIES, PIECES] = [1, 2]
const EIGHT_BIT = 0x40000000
/** Texts of hundreds of megabytes are damage. */
const MOST = 50_000_000

export function readText(file: WordFile): WordText {
  const { main, tables } = file
  const list = file.place('pieces')
  const lists: Uint8Array[] = []
  let at = list.at
  const end = Math.min(tables.length, list.at + list.length)
  while (at < end && tables.u8(at) === PROPERTIES) {
    const size = tables.u16(at + 1)
    lists.push(tables.part(at + 3, size))
    at += 3 + size
  }
  const pieces: TextPiece[] = []
  let text = ''
  if (tables.u8(at) === PIECES) {
    const start = at + 5
    const count = Math.floor((Math.min(tables.u32(at + 1), end - start) - 4) / 12)
    for (let index = 0; index < count; index++) {
      const letters = tables.u32(start + (index + 1) * 4) - tables.u32(start + index * 4)
      const record = start + (count + 1) * 4 + index * 8
      const place = tables.u32(record + 2)
      const width = place & EIGHT_BIT ? 1 : 2
      const from = width === 1 ? (place & ~EIGHT_BIT) / 2 : place
      const length = Math.max(0, Math.min(letters, Math.floor((main.length - from) / width)))
      const own = width === 1 ? decodeBytes(main.part(from, length), 'windows-1252') : main.text(from, length)
      const extra = extraOf(tables.u16(record + 6), lists)
      pieces.push({ from: text.length, to: text.length + own.length, at: from, width, extra })
      text += own
      // The file ends before the text does, or the pieces repeat it without end: the rest is damage.
      if (own.length !== letters || text.length > MOST) break
    }
  }
  return { text, pieces, pieceAt: finder(pieces) }
}

/** Neighbouring characters are mostly in one piece. */
function finder(pieces: readonly TextPiece[]): WordText['pieceAt'] {
  let last = 0
  return character => {
    const near = pieces[last]
    if (near && character >= near.from && character < near.to) return near
    let [low, high] = [0, pieces.length - 1]
    while (low <= high) {
      const middle = (low + high) >> 1
      const piece = pieces[middle]
      if (!piece) break
      if (character < piece.from) high = middle - 1
      else if (character >= piece.to) low = middle + 1
      else {
        last = middle
        return piece
      }
    }
    return undefined
  }
}

/** Single properties that a piece may name by a number of their own, as their usual opcodes. */
const SHORT = new Map([
  [0x05, 0x2403],
  [0x07, 0x2405],
  [0x08, 0x2406],
  [0x09, 0x2407],
  [0x41, 0x0800],
  [0x42, 0x0801],
  [0x4d, 0x2a0c],
  [0x55, 0x0835],
  [0x56, 0x0836],
  [0x57, 0x0837],
  [0x5a, 0x083a],
  [0x5b, 0x083b],
  [0x5c, 0x083c],
  [0x5e, 0x2a3e],
  [0x62, 0x2a42],
  [0x68, 0x2a48],
  [0x73, 0x2a53],
])

function extraOf(value: number, lists: readonly Uint8Array[]): Uint8Array | undefined {
  if (value === 0) return undefined
  if (value & 1) return lists[value >> 1]
  const opcode = SHORT.get((value >> 1) & 0x7f)
  return opcode === undefined ? undefined : Uint8Array.of(opcode & 255, opcode >> 8, value >> 8)
}
