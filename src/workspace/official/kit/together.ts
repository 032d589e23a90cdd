// What a careful typist keeps in one line: a date, a phone number, a number with its № or unit, or with the ending behind
// its hyphen. The blanks of a paper stay together, and so does what is written into them.

const phone = /\+998[ (_)-]*_/g
const units =
  'kun|oy|soat|nafar|varaq|dona|foiz|yil|yosh|kv|daqiqa|дн|месяц|час|лист|человек|лет|кв|ч\\.|мин\\.'
const unitBehind = new RegExp(`(?<=[^_]_{2,6}) (?=(?:${units}))`, 'g')
const amount = /(?<=[^_]_{7,18}) (?=(?:soʻm|сум)(?!\p{L}))/gu
const endingBehind = /(?<=[_\d]|ID)-(?=[\p{L}«])/gu

/** The text of a paper, as HTML, with no-break spaces and hyphens where no line may end. */
export const keptTogether = (html: string): string =>
  html
    .split(/(<[^>]*>)/)
    .map((piece, at) => (at % 2 === 1 ? piece : inOneLine(piece)))
    .join('')

const inOneLine = (text: string): string =>
  text
    .replace(phone, blank => blank.replaceAll(' ', '&nbsp;').replaceAll('-', '\u2011'))
    .replaceAll('_ __, 20__', '_&nbsp;__,&nbsp;20__')
    .replace(
      /(«_{2,3}») (_+) (20_+|_{4}(?!_))(?: (?=[yг]\.))?/g,
      (blank, day: string, month: string, year: string) =>
        [day, month, year + (blank.endsWith(' ') ? '&nbsp;' : '')].join('&nbsp;'),
    )
    .replace(/(?<=№|(?:STIR|MFO|ИНН|МФО):?) (?=[_\d])/g, '&nbsp;')
    .replace(/(?<=kv\.|кв\.) (?=[mм_])/g, '&nbsp;')
    .replace(unitBehind, '&nbsp;')
    .replace(amount, '&nbsp;')
    .replace(endingBehind, '\u2011')
