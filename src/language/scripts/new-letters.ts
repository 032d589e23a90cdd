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

/** Relações and Türkçe are words of other languages. */
const otherLetters = /[^\x00-\x7FÖöĞğŞşÇç\u02BB\u02BC]/

const isCapital = (letter: string) => letter !== letter.toLowerCase()

function wordFromNewAlphabet(word: string): string {
  if (!newLetters.test(word) || otherLetters.test(word)) return word
  return word.replace(/JŞŞIR/g, 'JShShIR').replace(/[ÖöĞğŞşÇç]/g, (letter, at: number, whole: string) => {
    const old = oldSpelling[letter.toLowerCase()] ?? letter
    if (!isCapital(letter)) return old
    // Also in short forms with an ending: AQŞda.
    return isCapital(whole.charAt(at - 1)) || isCapital(whole.charAt(at + 1))
      ? old.toUpperCase()
      : old.charAt(0).toUpperCase() + old.slice(1)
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
