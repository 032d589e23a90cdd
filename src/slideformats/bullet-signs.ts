// The signs of lists. Files may take them from symbol fonts, which a deck doesn't have.
import { isDingbats, symbol } from '../office/binary/symbols'

/** Symbol fonts keep their signs where others have letters. */
export function signOf(sign: string, font: string): string {
  const [first = '•'] = sign.trim()
  const [, family] =
    /^(Symbol|Wingdings(?: [23])?|Webdings|Monotype Sorts|(?:ITC )?Zapf ?Dingbats)/.exec(font) ?? []
  if (!family) return /[\ue000-\uf8ff]/.test(first) ? '•' : first
  if (family === 'Wingdings 3') return '▸'
  const known = symbol(
    family === 'Symbol' || family === 'Webdings' || isDingbats(family) ? family : 'Wingdings',
    first.charCodeAt(0).toString(16),
  )
  // One that isn't known would show as a letter.
  if (/^[\0-\xff\uf000-\uf0ff]$/.test(known)) return family === 'Symbol' ? '•' : '▪'
  return known
}
