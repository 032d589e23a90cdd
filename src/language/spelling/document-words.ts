// What counts as a word in a document, and the forms of a word that serve as keys.

const letters = 'A-Za-zÖöĞğŞşÇç\u0400-\u04FF'
const apostrophes = "'`\u2018\u2019\u02BB\u02BC"
/** The marks of decomposed Ö, Ğ, Ş and Ç belong to their letter. */
const marks = '\u0306\u0308\u0327'

/** A letter and what follows it of letters, apostrophes and hyphens. */
export const WORD_RE = new RegExp(`[${letters}][${letters}${marks}${apostrophes}-]*`, 'g')

const notLettersBefore = new RegExp(`^[^${letters}]+`)
const notLettersAfter = new RegExp(`[^${letters}${marks}\u02BB\u2018'\u2019\`]+$`)

/** The word without what surrounds it; a closing ʻ or ' stays (bog'). */
export const clean = (text: string): string => text.replace(notLettersBefore, '').replace(notLettersAfter, '')

/** Letter case kept, one apostrophe for all. */
export const caseKey = (word: string): string => word.replace(/[`\u2018\u2019\u02BB\u02BC]/g, "'")

/** One key for a word in any letter case and apostrophe. */
export const norm = (word: string): string =>
  caseKey(word)
    .toLowerCase()
    .replace(/^[-']+|[-']+$/g, '')

/** A suggestion in the letter case of the written word. */
export function matchCase(written: string, suggestion: string): string {
  if (!suggestion) return suggestion
  if (written.length > 1 && written === written.toUpperCase()) return suggestion.toUpperCase()
  const first = written.charAt(0)
  if (first === first.toLowerCase()) return suggestion
  return suggestion.charAt(0).toUpperCase() + suggestion.slice(1)
}
