// To the new alphabet, from the current Latin one or from Cyrillic. Words with a w, or with a c outside ch,
// are foreign (Windows, Excel) and stay as they are, like words with digits.

import { isMake } from '../foreign/known-words'
import { TUTUQ } from '../morphology/letters'
import { isKeptWord } from '../morphology/loan-words'
import { outsideKept } from './kept-text'
import { toLatin } from './latin-cyrillic'
import { composeLetters } from './new-letters'

const apostrophes = "'`\u00B4\u2018\u2019\u02BB\u02BC"
const word = new RegExp(`[${apostrophes}A-Za-z\u00C0-\u024F0-9]+`, 'g')
const quoted = new RegExp(`^([${apostrophes}]+)(.*?)([${apostrophes}]*)$`)
const separateLetters = new RegExp(`([sc])[${apostrophes}](?=h)`, 'gi')
const signedLetter = new RegExp(`([og])[${apostrophes}]`, 'gi')
const everyApostrophe = new RegExp(`[${apostrophes}]`, 'g')
const foreign = /[\dw]|c(?!h)/i

const newLetter: Readonly<Record<string, string>> = {
  o: 'ö',
  O: 'Ö',
  g: 'ğ',
  G: 'Ğ',
  s: 'ş',
  S: 'Ş',
  c: 'ç',
  C: 'Ç',
}
const isLetter = (sign: string) => /^[A-Za-z\u00C0-\u024F]$/.test(sign)

function wordToNewAlphabet(token: string): string {
  if (foreign.test(token) || isKeptWord(token) || isMake(token, false)) return token
  // Apostrophes around a word are quotation marks; one only at its end belongs to it (bog').
  const [, before = '', core = token, after = ''] = quoted.exec(token) ?? []
  const converted = core
    .replace(separateLetters, `$1${TUTUQ}`)
    .replace(/([sc])h/gi, (pair, letter: string) => newLetter[letter] ?? pair)
    .replace(signedLetter, (pair, letter: string) => newLetter[letter] ?? pair)
    .replace(everyApostrophe, (sign, at: number, whole: string) =>
      isLetter(whole.charAt(at - 1)) && isLetter(whole.charAt(at + 1)) ? TUTUQ : sign,
    )
  return before + converted + after
}

/** The text in the new alphabet; Cyrillic words are made Latin on the way. */
export function toNewAlphabet(text: string): string {
  return outsideKept(composeLetters(String(text)), part => toLatin(part).replace(word, wordToNewAlphabet))
}
