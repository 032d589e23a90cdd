// What no conversion between alphabets touches, because other letters would make something else of it: addresses and codes.
import { addresses, type Stretch } from './addresses'
import { codesIn } from './codes'

/** Where they stand; some may overlap. */
export function keptIn(text: string): Stretch[] {
  const found = [...addresses(text), ...codesIn(text)]
  return found.length > 1 ? found.sort(([a], [b]) => a - b) : found
}

export const holdsKept = (text: string): boolean => keptIn(text).length > 0

/** Converts a text and leaves out what has to stay. */
export function outsideKept(text: string, convert: (text: string) => string): string {
  let result = ''
  let done = 0
  for (const [start, end] of keptIn(text)) {
    if (end <= done) continue
    if (start > done) result += convert(text.slice(done, start))
    result += text.slice(Math.max(start, done), end)
    done = end
  }
  return result + convert(text.slice(done))
}
