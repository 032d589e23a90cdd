// Which apostrophe an Uzbek word wants: oʻ and gʻ have their own sign, the tutuq of maʼno another, and people
// type whatever the keyboard offers. A word never changes its length, so a caret in it stays right.
import { OKINA, TUTUQ } from '../morphology/letters'

const apostrophes = "'`\u2018\u2019\u00B4\u02BB\u02BC"
const isApostrophe = (sign: string) => sign !== '' && apostrophes.includes(sign)
const isLetter = (sign: string) => /^[A-Za-z]$/.test(sign)

/** What a word is made of here, as the inside of a character class. */
export const WORD_CHARACTERS = `A-Za-z${apostrophes}`

const contractions = new Set(
  (
    'i it that what there here he she who let you we they don doesn didn isn aren wasn weren can couldn won ' +
    'wouldn shouldn haven hasn hadn ain mustn needn'
  ).split(' '),
)
const englishShape = new RegExp(`^([a-z]+)[${apostrophes}](?:s|t|ll|re|ve|d|m)$`, 'i')

/** don't, it's, dog's, o'clock. */
export function isEnglish(word: string): boolean {
  const base = englishShape.exec(word)?.[1]
  if (base === undefined) return /^o['`\u2019]clock$/i.test(word)
  return contractions.has(base.toLowerCase()) || (/s$/i.test(word) && base.length >= 3)
}

const surrounded = new RegExp(`^([${apostrophes}]*)(.*?)([${apostrophes}]*)$`)

/** The word with its official signs, of the same length. */
export function normalizeWord(word: string): string {
  if (!/[A-Za-z]/.test(word)) return word
  const [, before = '', core = word, after = ''] = surrounded.exec(word) ?? []
  // bog' ends in its own letter; any other apostrophe around a word is a quotation mark.
  const ownEnd = before === '' && after.length === 1 && /[A-Za-z][og]$/i.test(core)
  return before + normalizeCore(core) + (ownEnd ? OKINA : after)
}

function normalizeCore(word: string): string {
  if (isEnglish(word)) return word
  return [...word]
    .map((sign, at) => {
      const before = word.charAt(at - 1)
      const after = word.charAt(at + 1)
      if (!isApostrophe(sign) || !isLetter(before) || isApostrophe(after)) return sign
      if (/[og]/i.test(before)) return OKINA
      return isLetter(after) ? TUTUQ : sign
    })
    .join('')
}

const words = new RegExp(`[${WORD_CHARACTERS}]+`, 'g')
const anyApostrophe = new RegExp(`[${apostrophes}]`)

export const normalizeText = (text: string): string =>
  anyApostrophe.test(text) ? text.replace(words, normalizeWord) : text

/** One apostrophe for all, letter for letter, so that a search for o'zbek finds oʻzbek. */
export const fold = (text: string): string => text.replace(/[`\u2018\u2019\u00B4\u02BB\u02BC]/g, "'")

/** Corrects every text under the element and tells how many words changed. `write` may do it in a way of its own. */
export function fixElement(
  element: Node,
  write = (node: Text, text: string): void => {
    node.data = text
  },
): number {
  let changed = 0
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  for (const node of texts) {
    const text = node.data
    if (!anyApostrophe.test(text)) continue
    const fixed = text.replace(words, word => {
      const official = normalizeWord(word)
      if (official !== word) changed++
      return official
    })
    if (fixed !== text) write(node, fixed)
  }
  return changed
}
