// Most texts of a workbook stand in many cells. Each crosses over to the page once, and cells name it by its number: there
// they share it again.

/** Beyond so many different texts most of them stand in one cell. */
const MOST = 200_000

export interface SharedTexts {
  /** The number of a text; none when there are too many. */
  of(text: string): number | undefined
  length(place: number): number
  /** Those that came up since the last call. */
  takeNew(): string[]
}

export function createSharedTexts(): SharedTexts {
  const numbers = new Map<string, number>()
  const lengths: number[] = []
  let fresh: string[] = []
  return {
    of(text) {
      const known = numbers.get(text)
      if (known !== undefined) return known
      if (numbers.size >= MOST) return undefined
      fresh.push(text)
      lengths.push(text.length)
      numbers.set(text, numbers.size)
      return numbers.size - 1
    },
    length: place => lengths[place] ?? 0,
    takeNew() {
      const taken = fresh
      fresh = []
      return taken
    },
  }
}
