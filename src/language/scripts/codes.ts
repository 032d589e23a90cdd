// Series, numbers and codes that are made of letters: whoever needs them needs exactly these letters, so no conversion
// between alphabets touches them.
import type { Stretch } from './addresses'

const capital = 'A-ZА-ЯЁЎҚҒҲ'
const apostrophe = "'`\u2018\u2019\u02BB\u02BC"
const small = `a-zа-яёўқғҳ${apostrophe}`
const letter = 'A-Za-z\u00C0-\u024F\u0400-\u04FF'
const sign = `[${letter}\\d${apostrophe}]`
const gap = '[ \u00A0]'

const inFull = (pattern: string): RegExp =>
  new RegExp(`(?<![${letter}\\d])(?:${pattern})(?![${letter}\\d])`, 'g')

const codes: readonly RegExp[] = [
  // Of passports and certificates: AB 1234567, I-TN № 0123456, B № 123456; the series may also stand alone.
  inFull(`[${capital}]{2}${gap}?-?(?:№${gap}?)?\\d{7}`),
  inFull(`[${capital}]{1,3}${gap}?№${gap}?\\d{6,7}`),
  inFull(`(?<=(?:[Ss]eriya|[Сс]ерия)(?:si|си)?:?[ \u00A0_]{1,8})[${capital}]{2}`),
  inFull(`[${capital}]{2}(?=${gap}(?:seriya|серия))`),
  // Of cars: 01 A 123 BC, 01 123 ABC.
  inFull(`\\d\\d${gap}(?:[${capital}]${gap}\\d{3}${gap}[${capital}]{2}|\\d{3}${gap}[${capital}]{3})`),
  // Of accounts and banks: DE89 3704 0044 0532 0130 00, SWIFT: DEUTDEFF.
  inFull(`[A-Z]{2}\\d\\d(?:${gap}[A-Z\\d]{4}){2,7}(?:${gap}[A-Z\\d]{1,3})?`),
  inFull(`(?<=(?:SWIFT|BIC|СВИФТ|БИК)[^\\d\\n]{0,12})[A-Z]{8}(?:[A-Z]{3})?`),
  // Everything else that mixes letters with digits: A4, H2O, 12b, NBFAUZ2X.
  new RegExp(`(?<!${sign})(?=${sign}*\\d)(?=${sign}*[${letter}])[${letter}\\d]${sign}*`, 'g'),
]

/** A number with its ending or unit, or a unit with its power, is written like any word: 5ta, 2026y, 10kg, m2. */
const measured = new RegExp(`^(?:\\d+(?:[${small}]{2,}|[ymltkймлтк])|(?:[dks]?m|[дкс]?м)[23])$`)

/** Where the codes of a text stand. Some may overlap. */
export function codesIn(text: string): Stretch[] {
  return codes.flatMap(pattern =>
    [...text.matchAll(pattern)].flatMap(({ 0: code, index }): Stretch[] =>
      measured.test(code) ? [] : [[index, index + code.length]],
    ),
  )
}
