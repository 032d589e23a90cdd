// The paper of a file, which gives it as width and height in twips.
import type { Orientation, PaperSize } from '../richtext/model/page-settings'

/** Short and long side, with how far a page may be off and still be of this size. */
const PAPERS: readonly [size: PaperSize, short: number, long: number, tolerance: number][] = [
  ['Letter', 12_240, 15_840, 200],
  ['Legal', 12_240, 20_160, 200],
  ['A3', 16_838, 23_811, 300],
  ['A5', 8391, 11_906, 300],
]

/** A4, which is every other paper here, as files give it. */
const A4 = [11_906, 16_838] as const

/** Short and long side in twips: px are too coarse for the papers that everybody knows. */
export function twipsOfPaper(short: number, long: number): readonly [number, number] {
  const near = ([a, b]: readonly [number, number]) =>
    Math.abs(short * 15 - a) < 15 && Math.abs(long * 15 - b) < 15
  const known = [A4, ...PAPERS.map(([, a, b]) => [a, b] as const)].find(near)
  return known ?? [Math.round(short * 15), Math.round(long * 15)]
}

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
