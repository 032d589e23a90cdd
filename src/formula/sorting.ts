// Sorting rows by several keys. Every value is prepared once, before anything is compared: most comparisons
// then look at two numbers that stand side by side in memory.
import { textKey } from '../language/text-order'
import { cmpNumbers, cmpTexts } from './compare'
import type { Scalar } from './values'

export interface SortKey {
  /** The key value of the row at a position. */
  at(position: number): Scalar
  /** Positive sorts ascending, negative descending; 0 leaves the key without effect. */
  direction: number
}

type Compare = (a: number, b: number) => number

const BEGINNING = 6

/** The first units of a text's sort key as one number. What is equal in it may still differ further on. */
function beginning(key: string): number {
  let number = 0
  let whole = true
  for (let i = 0; i < BEGINNING; i++) {
    const unit: number = whole && i < key.length ? key.charCodeAt(i) : 0
    number = number * 256 + Math.min(unit, 255)
    // Beyond a unit that was cut short nothing can be told.
    whole = whole && unit < 255
  }
  return number
}

/** Compares the rows at two positions by one key, in the order of comparisons: numbers, texts, booleans. */
function comparison({ at, direction }: SortKey, count: number): Compare {
  const kinds = new Uint8Array(count)
  const numbers = new Float64Array(count)
  const texts: string[] = []
  const keys: string[] = []
  for (let i = 0; i < count; i++) {
    const value = at(i) ?? 0
    if (typeof value === 'number') numbers[i] = value
    else if (typeof value === 'string') {
      kinds[i] = 1
      texts[i] = value
      keys[i] = textKey(value)
      numbers[i] = beginning(keys[i] ?? '')
    } else {
      kinds[i] = 2
      numbers[i] = value === false ? 0 : 1
    }
  }
  const ascending: Compare = (a, b) => {
    const kind = kinds[a] ?? 0
    const [x, y] = [numbers[a] ?? 0, numbers[b] ?? 0]
    if (kind !== kinds[b]) return kind - (kinds[b] ?? 0)
    if (kind !== 1) return cmpNumbers(x, y)
    if (x !== y) return x - y
    const [left, right] = [keys[a] ?? '', keys[b] ?? '']
    return left < right ? -1 : left > right ? 1 : cmpTexts(texts[a] ?? '', texts[b] ?? '')
  }
  return direction < 0 ? (a, b) => ascending(b, a) : ascending
}

/** The positions 0 to count - 1 in sorted order. Rows whose keys are all equal keep their order. */
export function sortedPositions(count: number, keys: readonly SortKey[]): number[] {
  const positions = Array.from({ length: count }, (_, position) => position)
  const [first, ...others] = keys.filter(key => key.direction !== 0).map(key => comparison(key, count))
  if (!first) return positions
  return positions.sort((a, b) => {
    let order = first(a, b)
    for (let i = 0; order === 0 && i < others.length; i++) order = others[i]?.(a, b) ?? 0
    return order
  })
}
