// Uzbek between its Latin and its Cyrillic script. A letter mostly has one counterpart; the rules are about
// е and э, ц, сҳ, ё, the tutuq, and capitals. Web and e-mail addresses stay as they are.
import { cyrillicVowels, latinLetters, latinWord, TUTUQ } from '../morphology/letters'
import { outsideAddresses } from './addresses'
import { composeLetters, fromNewAlphabet } from './new-letters'

const isApostrophe = (sign: string) => sign !== '' && "'`\u2018\u2019\u02BB\u02BC".includes(sign)
const afterVowel = (written: string) =>
  written !== '' && cyrillicVowels.includes(written.slice(-1).toLowerCase())

const cyrillicLetters: Readonly<Record<string, string>> = Object.fromEntries(
  [...'abcdfghijklmnopqrstuvwxyz'].map((letter, at) => [letter, 'абсдфгҳижклмнопқрстуввхйз'.charAt(at)]),
)

/** Pairs of Latin letters that are one Cyrillic letter wherever they stand. */
const pairs: Readonly<Record<string, string>> = { sh: 'ш', ch: 'ч', yo: 'ё', yu: 'ю', ya: 'я' }

/** The Cyrillic letter at a place of a small Latin word, and how many Latin letters it uses up. */
function cyrillicAt(word: string, at: number, written: string): readonly [letter: string, used: number] {
  const letter = word.charAt(at)
  const next = word.charAt(at + 1)
  const atStart = written === ''
  if (isApostrophe(next) && letter === 'o') return ['ў', 2]
  if (isApostrophe(next) && letter === 'g') return ['ғ', 2]
  const pair = pairs[letter + next]
  // In yoʻl the o belongs to its own sign.
  if (pair && !(pair === 'ё' && isApostrophe(word.charAt(at + 2)))) return [pair, 2]
  if (letter === 'y' && next === 'e' && (atStart || afterVowel(written))) return ['е', 2]
  if (letter === 'e') return [atStart || afterVowel(written) ? 'э' : 'е', 1]
  if (isApostrophe(letter)) {
    const separates = written.slice(-1).toLowerCase() === 'с' && next === 'h'
    return [separates || atStart ? '' : 'ъ', 1]
  }
  return [cyrillicLetters[letter] ?? letter, 1]
}

function wordToCyrillic(word: string): string {
  const small = word.toLowerCase()
  const capitals = word.length > 1 && word === word.toUpperCase() && /[A-Z]/.test(word)
  let written = ''
  for (let at = 0; at < word.length; ) {
    const [letter, used] = cyrillicAt(small, at, written)
    written += capitals || word[at] !== small[at] ? letter.toUpperCase() : letter
    at += used
  }
  return written
}

/** The text with its Latin words in Cyrillic. */
export function toCyrillic(text: string): string {
  return outsideAddresses(fromNewAlphabet(String(text)), part =>
    part.replace(/[A-Za-z'`\u2018\u2019\u02BB\u02BC]+/g, wordToCyrillic),
  )
}

function latinAt(small: string, at: number): string {
  const letter = small.charAt(at)
  const before = small.charAt(at - 1)
  const followsVowel = before !== '' && cyrillicVowels.includes(before)
  if (letter === 'е') return before === '' || followsVowel || before === 'ъ' || before === 'ь' ? 'ye' : 'e'
  if (letter === 'ҳ' && before === 'с') return `${TUTUQ}h`
  if (letter === 'ц') return followsVowel ? 'ts' : 's'
  return latinLetters.get(letter) ?? letter
}

/** The text with its Cyrillic words in the current Latin alphabet. */
export function toLatin(text: string): string {
  return outsideAddresses(composeLetters(String(text)), part =>
    part.replace(/[\u0400-\u04FF]+/g, word => latinWord(word, latinAt)),
  )
}

/** Whether the text holds more Cyrillic than Latin letters. */
export function isCyrillic(text: string): boolean {
  const count = (letters: RegExp) => String(text).match(letters)?.length ?? 0
  return count(/[\u0400-\u04FF]/g) > count(/[A-Za-z]/g)
}
