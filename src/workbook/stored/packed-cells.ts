// Cells of one column as a text: their texts, and by number the few looks that they share.
import { cellsIn, type Piece, pieceOf } from '../cell-store'
import type { CellRecord, CellStyle } from '../workbook'

interface Packed {
  /** By row: the raw text, or null. */
  v: (string | null)[]
  /** By row: 0 for a plain cell, the number of its look from 1, or -1 where there is no cell; one number for all. */
  s: number[] | number
  looks: CellStyle[]
  /** Notes, and texts whose parts look different, by row. */
  more?: Record<string, Pick<CellRecord, 'n' | 'r'>>
}

export function packCells(piece: Piece): string {
  const numbers = new Map<CellStyle, number>()
  const packed: Packed = { v: [], s: [], looks: [] }
  const s = Array.from(cellsIn(piece), (cell, i) => {
    packed.v.push(cell?.v ?? null)
    if (!cell) return -1
    if (cell.n || cell.r) {
      packed.more ??= {}
      packed.more[i] = { n: cell.n, r: cell.r }
    }
    if (!cell.s) return 0
    const number = numbers.get(cell.s) ?? packed.looks.push(cell.s)
    numbers.set(cell.s, number)
    return number
  })
  packed.s = s.every(number => number === s[0]) ? (s[0] ?? 0) : s
  return JSON.stringify(packed)
}

/** The inverse. `share` gives one look for all equal ones. */
export function unpackCells(text: string, share: (look: CellStyle) => CellStyle): Piece {
  const { v, s, looks, more } = JSON.parse(text) as Packed
  const shared = looks.map(share)
  const cells = v.map((text, i) => {
    const number = typeof s === 'number' ? s : (s[i] ?? -1)
    if (number < 0) return undefined
    const cell: CellRecord = text === null ? {} : { v: text }
    const look = shared[number - 1]
    if (look) cell.s = look
    const { n, r } = more?.[i] ?? {}
    if (n) cell.n = n
    if (r) cell.r = r
    return cell
  })
  return pieceOf(cells)
}
