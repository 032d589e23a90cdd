// Letter case as Uzbek has it: oʻ and gʻ are letters, so nothing after their sign begins a word.

export type LetterCase = 'sentence' | 'lower' | 'upper' | 'title'

/** Stands between the paragraphs of a text that is given in parts. */
export const PARAGRAPH_END = '\u2029'

/** After these a new word begins; a tab of the document ends in U+200B. */
const BEFORE_WORD = /[\s\u200b(«"“„-]/
const SENTENCE_END = /[.!?\u2029]/

/**
 * Returns a function that changes the parts of a text one after the other: formatting may cut sentences and
 * words into parts.
 */
export function caseChanger(letterCase: LetterCase): (text: string) => string {
  if (letterCase === 'upper') return upper
  if (letterCase === 'lower') return lower
  const beginning = letterCase === 'title' ? BEFORE_WORD : SENTENCE_END
  let begins = true
  return text => {
    let changed = ''
    for (const sign of lower(text)) {
      const isLetter = upper(sign) !== sign
      changed += begins && isLetter ? upper(sign) : sign
      // "5-sinf" has begun with its number; quotation marks leave the beginning to their first letter.
      begins = beginning.test(sign) || (begins && !isLetter && !/\p{Nd}/u.test(sign))
    }
    return changed
  }
}

/** The next case of a text when one key goes through them: small letters, CAPITALS, Each Word. */
export function nextCase(text: string): LetterCase {
  if (text === upper(text) && text !== lower(text)) return 'title'
  return text === lower(text) ? 'upper' : 'lower'
}

const upper = (text: string) => text.toLocaleUpperCase('uz')
const lower = (text: string) => text.toLocaleLowerCase('uz')
