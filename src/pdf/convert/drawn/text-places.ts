// Where the next text is set. Programs place each cell, and often each line, by itself.

import { type Matrix, placed, product } from '../../drawing/places'
import type { Engine } from '../../lib/engine'

export interface TextPlaces {
  /** Follows the drawing. */
  move(operator: number, given: readonly unknown[] | null): void
  /** How far to the right the text begins that is drawn now; undefined when it goes on behind the last one. */
  begin(page: Matrix): number | undefined
}

const STRAIGHT: Matrix = [1, 0, 0, 1, 0, 0]

export function textPlaces({ OPS }: Engine): TextPlaces {
  let matrix = STRAIGHT
  let [x, y] = [0, 0]
  let isMoved = false
  const set = (next: Matrix) => {
    matrix = next
    x = 0
    y = 0
    isMoved = true
  }
  return {
    move(operator, given) {
      if (operator === OPS.beginText) set(STRAIGHT)
      else if (operator === OPS.setTextMatrix) set(given?.[0] as Matrix)
      else if (operator === OPS.moveText || operator === OPS.setLeadingMoveText) {
        x += Number(given?.[0])
        y += Number(given?.[1])
        isMoved = true
      }
    },
    begin(page) {
      if (!isMoved) return undefined
      isMoved = false
      return placed(product(page, matrix), x, y)[0]
    },
  }
}
