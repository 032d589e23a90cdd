// One direction of the grid: where each row or column begins. Almost all have the default size, so only the
// others are stored, and a million rows cost as little as ten.

export interface Axis {
  readonly count: number
  readonly length: number
  size(index: number): number
  /** Px before an index. Beyond the end every row has the default size. */
  start(index: number): number
  /** The index at a distance, within the axis; what has no size is passed over. */
  at(px: number): number
}

/** Sizes with fractions don't add up exactly, and a line would otherwise lie before its own beginning. */
const DUST = 1e-6

/** `sizes` holds what differs from the default, in any order. */
export function createAxis(count: number, normal: number, sizes: ReadonlyMap<number, number>): Axis {
  const indexes = new Int32Array(sizes.size)
  let stored = 0
  for (const index of sizes.keys()) indexes[stored++] = index
  indexes.sort()
  /** Px before each of the `indexes`. */
  const starts = new Float64Array(indexes.length)
  const sizeOf = (index: number) => sizes.get(index) ?? normal
  let [position, next] = [0, 0]
  for (let i = 0; i < indexes.length; i++) {
    const index = indexes[i] ?? 0
    position += (index - next) * normal
    starts[i] = position
    position += sizeOf(index)
    next = index + 1
  }

  /** Of the stored ones, the last whose value isn't above the limit; -1 when there is none. */
  const lastWithin = (values: Int32Array | Float64Array, limit: number) => {
    let [low, high] = [0, values.length]
    while (low < high) {
      const middle = (low + high) >> 1
      if ((values[middle] ?? 0) <= limit) low = middle + 1
      else high = middle
    }
    return low - 1
  }

  function start(index: number): number {
    const before = lastWithin(indexes, index - 1)
    const stored = indexes[before]
    if (stored === undefined) return Math.max(0, index) * normal
    return (starts[before] ?? 0) + sizeOf(stored) + (index - stored - 1) * normal
  }

  return {
    count,
    length: start(count),
    size: sizeOf,
    start,
    at(distance) {
      const px = distance + DUST
      const before = lastWithin(starts, px)
      const stored = indexes[before]
      let index = Math.floor(px / normal)
      if (stored !== undefined) {
        const behind = px - (starts[before] ?? 0) - sizeOf(stored)
        index = behind < 0 ? stored : stored + 1 + Math.floor(behind / normal)
      }
      return Math.min(Math.max(0, index), count - 1)
    },
  }
}

/** What is drawn between two distances, and up to `spare` more on each side, from index `first` on. */
export function shownAround(axis: Axis, from: number, to: number, spare: number, first = 0): number[] {
  const shown: number[] = []
  const next = (px: number) => {
    const index = axis.at(px)
    return px < axis.length && axis.size(index) > 0 ? index : undefined
  }
  const floor = axis.start(first)
  let px = Math.max(from, floor)
  // Half a px before a start lies in the one before it, however small.
  for (let left = spare; left > 0; left--) {
    const index = axis.start(axis.at(px)) > floor ? next(axis.start(axis.at(px)) - 0.5) : undefined
    if (index === undefined) break
    px = axis.start(index)
  }
  for (let left = spare; ; ) {
    const index = next(px)
    if (index === undefined || (px > to && left-- <= 0)) break
    shown.push(index)
    px = axis.start(index + 1)
  }
  return shown
}
