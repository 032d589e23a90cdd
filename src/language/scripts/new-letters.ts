// The letters Ö, Ğ, Ş, Ç of the new alphabet: recognised, composed, and written as Oʻ, Gʻ, Sh, Ch again.
import { OKINA } from '../morphology/letters'
import { outsideKept } from './kept-text'

/**
 * Letters that came as a letter and a mark (as from some keyboards and file systems) made one: Ö, Ğ, Ş, Ç,
 * and й, ё, ў of Cyrillic.
 */
export const composeLetters = (text: string): string =>
  text.replace(/[OGSCИЕУ][\u0306\u0308\u0327]/gi, pair => pair.normalize('NFC'))

const newLetters = /[ÖöĞğŞşÇç]/

export const hasNewLetters = (text: string): boolean => newLetters.test(String(text))

const oldSpelling: Readonly<Record<string, string>> = { ö: `o${OKINA}`, ğ: `g${OKINA}`, ş: 'sh', ç: 'ch' }

function wordFromNewAlphabet(word: string): string {
  if (!newLetters.test(word)) return word
  const letters = word.replace(/[^A-Za-z\u00C0-\u024F]/g, '')
  const capitals = letters.length > 1 && letters === letters.toUpperCase()
  return word.replace(/[ÖöĞğŞşÇç]/g, letter => {
    const small = letter.toLowerCase()
    const old = oldSpelling[small] ?? letter
    if (letter === small) return old
    return capitals ? old.toUpperCase() : old.charAt(0).toUpperCase() + old.slice(1)
  })
}

/** The text with the new letters written in the current Latin alphabet. */
export function fromNewAlphabet(text: string): string {
  const composed = composeLetters(String(text))
  if (!newLetters.test(composed)) return composed
  return outsideKept(composed, part =>
    part.replace(/[A-Za-z\u00C0-\u024F\u02BB\u02BC'-]+/g, wordFromNewAlphabet),
  )
}
