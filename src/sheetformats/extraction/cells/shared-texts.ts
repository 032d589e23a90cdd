// Most texts of a workbook stand in many cells. Each crosses over to the page once, and cells name it by its number: there
// they share it again.

/** Beyond so many different texts most of them stand in one cell. */
const MOST = 200_000

export interface SharedTexts {
  /** The number of a text; none when there are too many. */
  of(text: string): number | undefined
  /** The same for one that is known to be new. */
  add(text: string): number | undefined
  length(place: number): number
  /** Those that came up since the last call. */
  takeNew(): string[]
}

export function createSharedTexts(): SharedTexts {
  const numbers = new Map<string, number>()
  const lengths: number[] = []
  let fresh: string[] = []
  const add = (text: string): number | undefined => {
    if (lengths.length >= MOST) return undefined
    fresh.push(text)
    return lengths.push(text.length) - 1
  }
  return {
    of(text) {
      const known = numbers.get(text)
      if (known !== undefined) return known
      const number = add(text)
      if (number !== undefined) numbers.set(text, number)
      return number
    },
    add,
    length: place => lengths[place] ?? 0,
    takeNew() {
      const taken = fresh
      fresh = []
      return taken
    },
  }
}
