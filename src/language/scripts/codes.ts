// Series, numbers and codes that are made of letters: whoever needs them needs exactly these letters, so no conversion
// between alphabets touches them.
import type { Stretch } from './addresses'

const capital = 'A-ZА-ЯЁЎҚҒҲ'
const apostrophe = "'`\u2018\u2019\u02BB\u02BC"
const small = `a-zа-яёўқғҳ${apostrophe}`
const letter = 'A-Za-z\u00C0-\u024F\u0400-\u04FF'
const sign = `[${letter}\\d${apostrophe}]`
const gap = '[ \u00A0\t]'

/** One letter, or two that are multiplied. */
const variable = `(?:[${letter}]|[b-df-hj-np-tv-z]{2})(?![${letter}${apostrophe}])`

/** What stands beside the letters of a figure: AB kesma, uchburchak ABC. */
const figures =
  'kesma|nur|vektor|burchak|uchburchak|toʻrtburchak|parallelogramm|romb|trapetsiya|kvadrat|yoy|vatar|diagonal|mediana|bissektrisa|' +
  'balandlik|toʻgʻri chiziq|nuqta'

/** Capitals behind a number that are no class or house: 3D, 5G, 4K. */
const technical = /^(?:[234]D|[2-6]G|[248]K)$/

/** 5Б sinf, 12А-uy; small Latin letters are mostly those of an equation: 2x, 3a. And А4 was typed with a Cyrillic letter. */
const isNumbered = (code: string, after: string): boolean =>
  /^(?:\d{1,4}[А-Яа-яЎўҚқҒғҲҳ]|[АКМОТ]\d{1,3})$/.test(code) ||
  (/^\d{1,3}[A-Z]$/.test(code) && (!technical.test(code) || /^[- \u00A0](?:sinf|uy|xona)/.test(after)))

const inFull = (pattern: string): RegExp =>
  new RegExp(`(?<![${letter}\\d])(?:${pattern})(?![${letter}\\d])`, 'g')

const codes: readonly RegExp[] = [
  // Of passports and certificates: AB 1234567, I-TN № 0123456, B № 123456; the series may also stand alone.
  inFull(`[${capital}]{2}${gap}?-?(?:№${gap}?)?\\d{3}${gap}?\\d\\d${gap}?\\d\\d`),
  inFull(`[${capital}]{1,3}${gap}?№${gap}?\\d{6,7}`),
  inFull(`(?<=(?:[Ss]eriya|[Сс]ерия)(?:si|си)?:?[ \u00A0_]{1,8})[${capital}]{2}`),
  inFull(`[${capital}]{2}(?=${gap}(?:seriya|серия))`),
  // Of cars: 01 A 123 BC, 01 123 ABC.
  inFull(`\\d\\d${gap}(?:[${capital}]${gap}\\d{3}${gap}[${capital}]{2}|\\d{3}${gap}[${capital}]{3})`),
  // Of accounts and banks: DE89 3704 0044 0532 0130 00, SWIFT: DEUTDEFF.
  inFull(`[A-Z]{2}\\d\\d(?:${gap}[A-Z\\d]{4}){2,7}(?:${gap}[A-Z\\d]{1,3})?`),
  inFull(`(?<=(?:SWIFT|BIC|СВИФТ|БИК)[^\\d\\n]{0,12})[A-Z]{8}(?:[A-Z]{3})?`),
  // Of goods and documents: INV-00123, AB-123456. Laws and orders have short numbers: PQ-4947.
  inFull(`[${capital}]{2,}-(?:0\\d+|\\d{5,})`),
  inFull(`ISO(?:/IEC)?(?=${gap}\\d)`),
  // Words with a hyphen inside that both scripts write in Latin letters.
  new RegExp(`(?<![${letter}])(?:[Ee]-mail|E-MAIL|[Ww][Ii]-[Ff][Ii]|Ph\\.D|O[${apostrophe}]z${gap}DSt)`, 'g'),
  inFull(`[A-Z]{2,4}(?=${gap}(?:${figures}))|(?<=(?:${figures})${gap})[A-Z]{2,4}`),
  // The letters of an equation, which has two sides: y = kx + b, a² + b². But m² is a unit.
  new RegExp(
    `(?<![${letter}${apostrophe}]|\\d${gap})` +
      `(?:(?<=[${letter}\\d²³)]${gap}?[=+−]${gap}?)${variable}|${variable}(?=${gap}?[=+−]${gap}?[${letter}\\d(])|` +
      `(?![dks]?m|[дкс]?м)${variable}(?=[²³]))`,
    'g',
  ),
  // Formulas of cells, calls of programs, keys, speeds, functions and vitamins.
  /(?<![\w=])=[A-Z][A-Z\d.]*\((?:[^()\n]|\((?:[^()\n]|\([^()\n]*\))*\))*\)/g,
  /(?<![\p{L}\d])[A-Za-z_][\w.]*\((?:"[^"\n]*"|'[^'\n]*')?\)/gu,
  /(?<!\p{L})(?:Ctrl|Alt|Shift|Win)(?:\+[A-Z][A-Za-z\d]*)+/gu,
  inFull('km/h'),
  /(?<!\p{L})(?:arc)?(?:sin|cos|tg|ctg|ln|lg|log)(?=[₀-₉²³(]| ?[α-ω]| \d)/gu,
  inFull('[A-EK](?=[- \u00A0](?:vitamin|витамин))'),
  // Formulas of matter: O₂, Ca(OH)₂.
  /(?<![\p{L}\d])(?=[A-Z][A-Za-z()\d]*[₀-₉\d])(?:[A-Z][a-z]?[₀-₉\d]*|\((?:[A-Z][a-z]?[₀-₉\d]*)+\)[₀-₉\d]+)+(?!\p{L})/gu,
  // Everything else that mixes letters with digits: A4, H2O, 12b, NBFAUZ2X.
  new RegExp(`(?<!${sign})(?=${sign}*\\d)(?=${sign}*[${letter}])[${letter}\\d]${sign}*`, 'g'),
]

/** A number with its ending or unit, or a unit with its power, is written like any word: 5ta, 2026y, 10kg, m2. */
const measured = new RegExp(`^(?:\\d+(?:[${small}]{2,}|[ymltkймлтк])|(?:[dks]?m|[дкс]?м)[23])$`)

/**
 * Whether a cell holds the series of a passport: the next one has its number, perhaps without the first zeros, or the one
 * before says so.
 */
export const isSeries = (text: string, before = '', next = ''): boolean =>
  /^\s*\p{Lu}{2}\s*$/u.test(text) &&
  (/^'?\d{5,7}$/.test(next.replace(/\s/g, '')) || /seriya|серия/i.test(before))

/** Where the codes of a text stand. Some may overlap. */
export function codesIn(text: string): Stretch[] {
  return codes.flatMap(pattern =>
    [...text.matchAll(pattern)].flatMap(({ 0: code, index }): Stretch[] =>
      measured.test(code) || isNumbered(code, text.slice(index + code.length, index + code.length + 20))
        ? []
        : [[index, index + code.length]],
    ),
  )
}
