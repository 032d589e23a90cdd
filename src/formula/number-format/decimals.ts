// What a format code is for, and the same code with other decimals.
import { readCode, splitSections } from './code'
import { decimalPlaces } from './numbers'

export type Kind = 'general' | 'date' | 'datetime' | 'time' | 'text' | 'percent' | 'number'

/** The kind of a code, by its first section. */
export function kind(code?: string | null): Kind {
  if (!code || code.toLowerCase() === 'general') return 'general'
  const section = readCode(code).secs[0]
  const has = (...kinds: string[]): boolean => section?.toks.some(({ t }) => kinds.includes(t)) ?? false
  if (section?.date) {
    const day = has('y', 'm', 'd') || section.toks.some(token => token.t === 'sys' && token.v === 'date')
    return !day ? 'time' : has('h', 'min', 's', 'el') ? 'datetime' : 'date'
  }
  if (section?.text && !section.num) return 'text'
  return has('pct') ? 'percent' : 'number'
}

/** How many decimal places the first section shows. */
export const decimals = (code: string): number => {
  const section = readCode(code).secs[0]
  return section && !section.date ? decimalPlaces(section.toks) : 0
}

/** What comes before the placeholders, their first run, and its decimals. */
const PLACES =
  /^((?:"[^"]*(?:"|$)|\[[^\]]*(?:\]|$)|[\\_](?:[\s\S]|$)|(?!\.[0#?])[^0#?,"[\\_])*)([0#?,]+|(?=\.[0#?]))(?:\.[0#?]*)?/

/** The code with so many decimal places. Dates and times stay as they are. */
export function withDecimals(code: string, places: number): string {
  const zeros = places > 0 ? `.${'0'.repeat(places)}` : ''
  return splitSections(code)
    .map((section, i) => {
      if (readCode(section).secs[0]?.date) return section
      return section.replace(PLACES, (all, before: string, run: string) => {
        // The "??" of "-"?? only keeps the dash for a zero in line with the digits above it.
        const padding = i > 0 && /^\?+$/.test(run) && all === before + run
        return padding ? all : before + (run + zeros || '0')
      })
    })
    .join(';')
}
