// How a document is cut into pieces.
import { parseRange } from '../../print/page-range'

export interface Piece {
  /** As people write its pages. */
  label: string
  /** Count from 0. */
  pages: readonly number[]
}

/** Null when there is nothing to cut. */
export function cutEvery(size: number, count: number): Piece[] | null {
  if (!Number.isInteger(size) || size < 1 || size >= count) return null
  return Array.from({ length: Math.ceil(count / size) }, (_, index) => {
    const from = index * size
    const to = Math.min(count, from + size)
    const label = to - from === 1 ? `${to}` : `${from + 1}-${to}`
    return { label, pages: Array.from({ length: to - from }, (_, i) => from + i) }
  })
}

/** Pieces as they are written, parted by semicolons or lines. Null when one of them names no page. */
export function cutAt(text: string, count: number): Piece[] | null {
  const pieces = text
    .split(/[;\n]/)
    .map(label => label.trim())
    .filter(Boolean)
    .map(label => ({ label, pages: parseRange(label, count) ?? [] }))
  return pieces.length > 0 && pieces.every(({ pages }) => pages.length > 0) ? pieces : null
}
