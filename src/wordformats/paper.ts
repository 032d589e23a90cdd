// The paper of a file, which gives it as width and height in twips.
import type { Orientation, PaperSize } from '../wordproc/model/page-settings'

/** Short and long side, with how far a page may be off and still be of this size. */
const PAPERS: readonly [size: PaperSize, short: number, long: number, tolerance: number][] = [
  ['Letter', 12_240, 15_840, 200],
  ['Legal', 12_240, 20_160, 200],
  ['A3', 16_838, 23_811, 300],
  ['A5', 8391, 11_906, 300],
]

export function paperOf(
  width: number,
  height: number,
  landscape: boolean,
): { size: PaperSize; orient: Orientation } {
  const [short, long] = [Math.min(width, height), Math.max(width, height)]
  const known = PAPERS.find(
    ([, a, b, tolerance]) => Math.abs(short - a) < tolerance && Math.abs(long - b) < tolerance,
  )
  return { size: known?.[0] ?? 'A4', orient: landscape || width > height ? 'landscape' : 'portrait' }
}
