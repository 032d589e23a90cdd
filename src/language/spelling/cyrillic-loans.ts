// Cyrillic shows letters of loan words that Latin hides: компютер and сентябр are wrong, though kompyuter and sentabr are
// right. The spelling that the conversion from Latin knows is the right one.
import { cyrToLat } from '../morphology/letters'
import { wordToCyrillic } from '../scripts/latin-cyrillic'
import { loanAt } from '../scripts/loans'

/** Short for сентябрь, not the Latin sent; and a word that people write both ways. */
const asWritten = /^(?:сент$|кеш)/

/** Compound words may write й and its vowel apart inside: пойандоз; but йук and йул are slips. */
const joined = (word: string): string =>
  word.replace(/(?<!^)й([ау])|й([ео])/g, pair => ({ йа: 'я', йе: 'е', йо: 'ё', йу: 'ю' })[pair] ?? pair)

/** The right form of a Cyrillic loan word, in small letters; undefined for all words that need none. */
export function rightCyrillic(word: string): string | undefined {
  const small = word.toLowerCase()
  if (asWritten.test(small)) return undefined
  const latin = cyrToLat(small)
  const right = wordToCyrillic(latin)
  if (joined(right) === joined(small)) return undefined
  // Words with ь are mostly Russian, so only known ones are judged.
  return /[ыщь]/.test(small) && !loanAt(latin) ? undefined : right
}
