// How places of a drawing lie on the page.

export type Matrix = readonly [number, number, number, number, number, number]

export type Point = readonly [x: number, y: number]

/**
 * Applies b first and then a: placed(product(a, b), x, y) gives what a makes of the point that b
 * gave. Swapping the arguments changes the result.
 */
export const product = (a: Matrix, b: Matrix): Matrix => [
  a[0] * b[0] + a[2] * b[1],
  a[1] * b[0] + a[3] * b[1],
  a[0] * b[2] + a[2] * b[3],
  a[1] * b[2] + a[3] * b[3],
  a[0] * b[4] + a[2] * b[5] + a[4],
  a[1] * b[4] + a[3] * b[5] + a[5],
]

export const placed = ([a, b, c, d, e, f]: Matrix, x: number, y: number): Point => [
  a * x + c * y + e,
  b * x + d * y + f,
]
