// The few marks that the text of a paper carries, and what becomes of them. Whoever writes a paper needs these and
// the builders beside this file, no HTML.
//
//   {18}       a blank of 18 underscores          {sana}     the blank of a date, without its "yil"
//   {tel}      the blank of a phone number        [[imzo]]   a small note in parentheses
//   [matn]     small print                        **matn**   bold         *matn*  italic
//   {24: matn} text of 24 points                  ~          a no-break space
//   {=Word}    stays as written in the Cyrillic twin; an empty one inside a loan word has its letters written one by
//              one, without the ь that the dictionaries ask for and the schools leave out
//   {~X}       a letter that stands for something: X in Latin, Х in Cyrillic, never the number ten
//
// A new line in the text is a new line on the paper.

/** Stand around a piece that the Cyrillic twin keeps; they are gone when the paper is done. */
export const KEPT = ['\uE000', '\uE001'] as const

/** Stands before a single letter, small until the paper is done: a capital one could be a Roman numeral. */
export const LETTER = '\uE002'

const DATE_BLANK = '«___» __________ 20__'
const PHONE_BLANK = '+998 __ ___ __ __'

/** A date with its year, for places too narrow for it: it goes over to the next line whole, or widens its cell. */
export const wholeDate = (year: 'y' | 'г'): string => `«{3}»~{10}~20{2}~${year}.`

/** Blanks and kept pieces, the marks that any text may carry: also that of a cell or a slide. */
export const fillIn = (text: string): string =>
  text
    .replace(/\{(\d+)\}/g, (_, length) => '_'.repeat(Number(length)))
    .replaceAll('{sana}', DATE_BLANK)
    .replaceAll('{tel}', PHONE_BLANK)
    .replace(/\{=([^{}]*)\}/g, `${KEPT[0]}$1${KEPT[1]}`)
    .replace(/\{~(.)\}/g, (_, letter) => LETTER + letter.toLowerCase())

const escaped = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')

/** A marked text as the inside of a paragraph, a cell or a list item. */
export const inline = (text: string): string =>
  fillIn(escaped(text))
    .replace(/\[\[(.+?)\]\]/gs, '[($1)]')
    .replace(/\[([^[\]]+)\]/g, '<span style="font-size:10pt">$1</span>')
    .replace(/\{(\d+): ([^{}]+)\}/g, '<span style="font-size:$1pt">$2</span>')
    .replace(/\*\*(.+?)\*\*/gs, '<b>$1</b>')
    .replace(/\*([^*]+)\*/g, '<i>$1</i>')
    .replaceAll('~', '&nbsp;')
    .replaceAll('\n', '<br>')
