// The pieces that official papers are made of. Blanks to fill in are runs of underscores.
import type { Language } from '../../../shell/texts/translate'

/** One form in each language of the interface. */
export type Form = Readonly<Record<Language, string>>

export const EMPTY = '<p><br></p>'

export const centred = (html: string): string => `<p style="text-align:center">${html}</p>`

export const right = (...lines: string[]): string => `<p style="text-align:right">${lines.join('<br>')}</p>`

export const justified = (html: string): string => `<p style="text-align:justify">${html}</p>`

/** A paragraph of an official paper: first line in by 1.25 cm, no gap to the next. */
export const indented = (html: string): string =>
  `<p style="text-align:justify;text-indent:35.43pt;margin-bottom:0">${html}</p>`

/** Whom a paper goes to and who writes it, on the right half of the page. */
export const addressee = (...lines: string[]): string =>
  `<p style="margin-left:240pt">${lines.join('<br>')}</p>`

/** Three places in one line: date, number and town, or position, signature and name. */
export const row = (start: string, middle: string, end: string): string =>
  `<table class="nb"><tbody><tr>${place('left', 40, start)}${place('center', 30, middle)}${place('right', 30, end)}</tr></tbody></table>`

/** Without inner space at its sides a place stands flush with the text, and a date fits into it. */
const place = (align: string, width: number, html: string): string =>
  `<td style="text-align:${align};width:${width}%;padding:3pt 0">${html}</td>`

const signatureWord: Form = { uz: 'imzo', ru: 'подпись', en: 'signature' }

/** A line to sign on, with the word below it. */
export const signature = (language: Language): string =>
  `______________<br><span style="font-size:10pt">(${signatureWord[language]})</span>`

/** A date to fill in, the way each language writes it. */
export const DATE: Form = {
  uz: '«__» ________ 20__-y.',
  ru: '«__» ________ 20__ г.',
  en: '__________ __, 20__',
}

export const PHONE = '+998 (__) ___-__-__'
export const NAME = '__________________'
