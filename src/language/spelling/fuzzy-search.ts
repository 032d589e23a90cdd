// Searching a sorted word list for all words within a few changes of a target: letters added, left out,
// replaced, or two neighbours swapped. Neighbouring words share the work done for their common beginning,
// and a beginning that is already too far away skips all words that have it.

/** Rows of the distance table, and so the longest target with its allowance. */
export const FZ_MAX = 48
const width = 50
const outOfReach = 99
const stepsBetweenClocks = 1024

/** Row d holds the distances from the first d letters of a list word to each beginning of the target. */
export type DistanceTable = Uint8Array

export const newDistanceTable = (): DistanceTable => new Uint8Array(FZ_MAX * width)

/** Fills a row of the table and answers its smallest distance. */
function fillRow(table: DistanceTable, word: string, row: number, target: string, max: number): number {
  const at = row * width
  const above = at - width
  const from = Math.max(1, row - max)
  const to = Math.min(target.length, row + max)
  const letter = word.charCodeAt(row - 1)
  const letterBefore = row > 1 ? word.charCodeAt(row - 2) : -1
  table[at] = row
  if (from > 1) table[at + from - 1] = outOfReach
  let least = row <= max ? row : outOfReach
  for (let column = from; column <= to; column++) {
    const same = letter === target.charCodeAt(column - 1)
    let distance = cell(table, above + column - 1) + (same ? 0 : 1)
    distance = Math.min(distance, cell(table, above + column) + 1, cell(table, at + column - 1) + 1)
    if (
      column > 1 &&
      letterBefore === target.charCodeAt(column - 1) &&
      letter === target.charCodeAt(column - 2)
    )
      distance = Math.min(distance, cell(table, above - width + column - 2) + 1)
    table[at + column] = distance
    if (distance < least) least = distance
  }
  if (to < target.length) table[at + to + 1] = outOfReach
  return least
}

const cell = (table: DistanceTable, index: number) => table[index] ?? outOfReach

/** The first word from `from` on whose first `length` letters sort after those of `word`. */
function firstAfterPrefix(list: readonly string[], word: string, length: number, from: number): number {
  const prefix = word.slice(0, length)
  let low = from
  let high = list.length
  while (low < high) {
    const middle = (low + high) >> 1
    if ((list[middle] ?? '').slice(0, length) > prefix) high = middle
    else low = middle + 1
  }
  return low
}

function sharedLetters(a: string, b: string): number {
  const length = Math.min(a.length, b.length)
  let count = 0
  while (count < length && a.charCodeAt(count) === b.charCodeAt(count)) count++
  return count
}

/** Tells every word of the sorted list within `max` changes of the target, until the deadline passes. */
export function fuzzy(
  table: DistanceTable,
  list: readonly string[],
  target: string,
  max: number,
  found: (word: string, distance: number) => void,
  deadline = Infinity,
): void {
  if (target.length + max + 2 > FZ_MAX) return
  for (let column = 0; column <= target.length; column++) table[column] = column
  let previous = ''
  let validRows = 0
  let steps = 0
  let at = 0
  while (at < list.length) {
    if (++steps % stepsBetweenClocks === 0 && performance.now() > deadline) return
    const word = list[at] ?? ''
    let row = Math.min(sharedLetters(word, previous), validRows)
    let dead = false
    while (row < word.length && !dead) {
      row++
      dead = row >= FZ_MAX - 1 || fillRow(table, word, row, target, max) > max
    }
    previous = word
    if (dead) {
      validRows = row - 1
      at = firstAfterPrefix(list, word, row, at + 1)
      continue
    }
    validRows = word.length
    if (Math.abs(word.length - target.length) <= max) {
      const distance = cell(table, word.length * width + target.length)
      if (distance <= max) found(word, distance)
    }
    at++
  }
}
