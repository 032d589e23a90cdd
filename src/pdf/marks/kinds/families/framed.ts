// Marks that fill a box, upright as it was seen when they were placed.
import type { Mark, Matrix } from '../../../screen/mark'
import { corners, rounded } from '../../drawing/shapes'
import type { FoundMark } from '../../taken/annotation'
import { pictureOf } from '../../taken/picture-of'
import type { Lying, Move } from '../kind'

type FramedMark = Extract<Mark, { m: Matrix }>

/** What is only moved keeps its measures to the last digit. */
export const larger = (value: number, times: number): number => (times === 1 ? value : rounded(value * times))

export const framed = {
  outline: ({ m }: FramedMark) => [corners(m)],
  carried<M extends FramedMark>(mark: M, to: Move, times: number): M {
    const [a, b, c, d, e, f] = mark.m
    const m: Matrix = [larger(a, times), larger(b, times), larger(c, times), larger(d, times), ...to(e, f)]
    return { ...mark, m }
  },
  grows: 'evenly',
  catches: 'inside',
} satisfies Lying<FramedMark>

/** An annotation as its own program drew it; undefined where there is nothing to see. */
export async function asDrawn({ own, box, file }: FoundMark) {
  const [left, bottom, right, top] = box
  if (right - left < 1 || top - bottom < 1) return undefined
  return {
    ...own,
    url: await pictureOf(file, own.page, own.of, box),
    m: [right - left, 0, 0, top - bottom, left, bottom] as const,
    isAsDrawn: true as const,
  }
}
