// What changed between two texts, word by word. Words that both texts have only once hold them together; between those the
// longest common row of words is looked for.

/** A stretch of the old text that became a stretch of the new one; either may be empty. */
export interface Change {
  old: readonly [from: number, to: number]
  now: readonly [from: number, to: number]
}

/** Larger stretches without anything to hold on to count as written anew. */
const MOST_PAIRS = 4_000_000

export function changedWords(old: readonly string[], now: readonly string[]): Change[] {
  const changes: Change[] = []
  const add = (a: number, aEnd: number, b: number, bEnd: number) => {
    const last = changes.at(-1)
    if (last && last.old[1] === a && last.now[1] === b)
      changes[changes.length - 1] = { old: [last.old[0], aEnd], now: [last.now[0], bEnd] }
    else if (a < aEnd || b < bEnd) changes.push({ old: [a, aEnd], now: [b, bEnd] })
  }

  function compare(a: number, aEnd: number, b: number, bEnd: number): void {
    let [from, start, to, end] = [a, b, aEnd, bEnd]
    while (from < to && start < end && old[from] === now[start]) {
      from++
      start++
    }
    while (from < to && start < end && old[to - 1] === now[end - 1]) {
      to--
      end--
    }
    const isOneSided = from === to || start === end
    const anchors = isOneSided ? [] : anchorsOf(old, now, [from, to], [start, end])
    const pairs = isOneSided || anchors.length > 0 ? anchors : commonRow(old, now, [from, to], [start, end])
    // Between anchors the search goes on; between the words of a common row nothing is left to find.
    const rest = anchors.length > 0 ? compare : add
    for (const [i, j] of pairs) {
      rest(from, i, start, j)
      from = i + 1
      start = j + 1
    }
    rest(from, to, start, end)
  }

  compare(0, old.length, 0, now.length)
  return changes
}

type Range = readonly [from: number, to: number]
type Pair = readonly [old: number, now: number]

/** Words that stand once in either stretch, as many as keep their order. */
function anchorsOf(old: readonly string[], now: readonly string[], a: Range, b: Range): Pair[] {
  const once = (words: readonly string[], [from, to]: Range) => {
    const places = new Map<string, number>()
    for (let i = from; i < to; i++) {
      const word = words[i] ?? ''
      places.set(word, places.has(word) ? -1 : i)
    }
    return places
  }
  const there = once(now, b)
  const pairs: Pair[] = []
  for (const [word, i] of once(old, a)) {
    const j = there.get(word) ?? -1
    if (i >= 0 && j >= 0) pairs.push([i, j])
  }
  return longestRise(pairs)
}

/** The longest part of the pairs, which are in order on the old side, that is in order on the new one too. */
function longestRise(pairs: readonly Pair[]): Pair[] {
  /** The index of the pair that ends the best row of each length, and what comes before each pair. */
  const ends: number[] = []
  const before: number[] = []
  for (const [index, [, place]] of pairs.entries()) {
    let [low, high] = [0, ends.length]
    while (low < high) {
      const middle = (low + high) >> 1
      if ((pairs[ends[middle] ?? 0]?.[1] ?? 0) < place) low = middle + 1
      else high = middle
    }
    before[index] = ends[low - 1] ?? -1
    ends[low] = index
  }
  const row: Pair[] = []
  for (let index = ends.at(-1) ?? -1; index >= 0; index = before[index] ?? -1) {
    const pair = pairs[index]
    if (pair) row.unshift(pair)
  }
  return row
}

/** The longest row of words that both stretches have in the same order. */
function commonRow(old: readonly string[], now: readonly string[], a: Range, b: Range): Pair[] {
  const [rows, columns] = [a[1] - a[0], b[1] - b[0]]
  if (rows * columns > MOST_PAIRS) return []
  const wide = columns + 1
  const lengths = new Uint32Array((rows + 1) * wide)
  const at = (i: number, j: number) => lengths[i * wide + j] ?? 0
  for (let i = rows - 1; i >= 0; i--)
    for (let j = columns - 1; j >= 0; j--)
      lengths[i * wide + j] =
        old[a[0] + i] === now[b[0] + j] ? at(i + 1, j + 1) + 1 : Math.max(at(i + 1, j), at(i, j + 1))
  const row: Pair[] = []
  for (let [i, j] = [0, 0]; i < rows && j < columns; )
    if (old[a[0] + i] === now[b[0] + j]) row.push([a[0] + i++, b[0] + j++])
    else if (at(i + 1, j) >= at(i, j + 1)) i++
    else j++
  return row
}
