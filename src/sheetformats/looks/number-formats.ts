// Between the number format of a cell's style and the format codes of workbook files. A code that the style's
// own kinds would be written with is read back as that kind; every other one is kept as it is.
import type { CellStyle, FileLook } from '../../workbook/workbook'

type Format = Pick<CellStyle, 'fmt' | 'dec' | 'th' | 'cur' | 'nf'>

const decimals = (count: number): string => (count > 0 ? `.${'0'.repeat(count)}` : '')

/** The code that a style's number format is written with; undefined for the general one. */
export function codeOf({ nf, fmt = 'general', dec, th, cur = 'soʻm' }: CellStyle): string | undefined {
  if (nf) return nf
  const whole = th ? '#,##0' : '0'
  switch (fmt) {
    case 'general':
      return dec !== undefined || th ? whole + decimals(dec ?? 0) : undefined
    case 'number':
      return whole + decimals(dec ?? 2)
    case 'currency': {
      const amount = `#,##0${decimals(dec ?? 0)}`
      return cur === '$' || cur === '€' || cur === '£' ? `"${cur}"${amount}` : `${amount} "${cur}"`
    }
    case 'percent':
      return `0${decimals(dec ?? 0)}%`
    case 'date':
      return 'dd.mm.yyyy'
    case 'datetime':
      return 'dd.mm.yyyy hh:mm'
    case 'time':
      return 'hh:mm'
    case 'text':
      return '@'
  }
}

/**
 * Codes that every program has under a number. Those of dates follow the reader's country, and those of money (5 to 8, 42, 44)
 * its currency, which nobody can tell: they are plain amounts here.
 */
export const BUILT_IN: Readonly<Record<number, string>> = {
  1: '0',
  2: '0.00',
  3: '#,##0',
  4: '#,##0.00',
  5: '#,##0',
  6: '#,##0',
  7: '#,##0.00',
  8: '#,##0.00',
  9: '0%',
  10: '0.00%',
  11: '0.00E+00',
  12: '# ?/?',
  13: '# ??/??',
  14: 'm/d/yy',
  15: 'd-mmm-yy',
  16: 'd-mmm',
  17: 'mmm-yy',
  18: 'h:mm AM/PM',
  19: 'h:mm:ss AM/PM',
  20: 'h:mm',
  21: 'h:mm:ss',
  22: 'm/d/yy h:mm',
  // From 27 to 36 and from 50 to 58 stand the dates and times of East Asia, whose words are those of its languages.
  ...Object.fromEntries([27, 28, 29, 30, 31, 36].map(id => [id, 'm/d/yy'])),
  ...Object.fromEntries([32, 33, 34, 35].map(id => [id, 'h:mm:ss'])),
  37: '#,##0 ;(#,##0)',
  38: '#,##0 ;[Red](#,##0)',
  39: '#,##0.00;(#,##0.00)',
  40: '#,##0.00;[Red](#,##0.00)',
  41: '#,##0',
  42: '#,##0',
  43: '#,##0.00',
  44: '#,##0.00',
  45: 'mm:ss',
  46: '[h]:mm:ss',
  47: 'mm:ss.0',
  48: '##0.0E+0',
  49: '@',
  ...Object.fromEntries([50, 51, 52, 53, 54, 55, 56, 57, 58].map(id => [id, 'm/d/yy'])),
}

/** Codes that mean the same everywhere and are written by their numbers. */
export const NUMBERS: ReadonlyMap<string | undefined, number> = new Map(
  [1, 2, 3, 4, 9, 10, 49].map(id => [BUILT_IN[id], id]),
)

/** How a file says a format, and the code in which the suite would write it; 0 and an empty text for the general one. */
export function formatWords(
  number: number,
  codes: ReadonlyMap<number, string>,
): NonNullable<FileLook['format']> {
  const custom = codes.get(number)
  const of = codeOf(formatOf(custom ?? BUILT_IN[number])) ?? ''
  return { of, is: /^general$/i.test(custom ?? '') ? 0 : (custom ?? number) }
}

/** The same as the suite would say it. */
export const plainWords = (code: string): number | string => (code === '' ? 0 : (NUMBERS.get(code) ?? code))

const NUMBER = /^(#,##)?0(?:\.(0{1,10}))?(%?)$/
const MONEY = /^(?:"([$€£])")?#,##0(?:\.(0{1,10}))?(?: "(soʻm|₽|₸)")?$/
/** Also the built-in codes whose look follows the reader's country. */
const DATE = /^(?:dd\.mm\.yyyy|m\/d\/yy(?:yy)?|mm-dd-yy|mm\/dd\/yyyy)$/i
const MOMENT = /^(?:dd\.mm\.yyyy hh:mm|m\/d\/yy h:mm)$/i
const TIME = /^hh?:mm$/i

/** The number format of a cell that bears the code in its file. */
export function formatOf(code: string | undefined): Format {
  if (!code || /^general$/i.test(code)) return {}
  if (code === '@') return { fmt: 'text' }
  if (DATE.test(code)) return { fmt: 'date' }
  if (MOMENT.test(code)) return { fmt: 'datetime' }
  if (TIME.test(code)) return { fmt: 'time' }

  const [plain, grouped, digits = '', percent] = NUMBER.exec(code) ?? []
  if (plain && !(grouped && percent))
    return { fmt: percent ? 'percent' : 'number', dec: digits.length, ...(grouped && { th: true }) }
  const [, before, fraction = '', after] = MONEY.exec(code) ?? []
  const cur = before ?? after
  if (cur && !(before && after))
    return { fmt: 'currency', dec: fraction.length, cur: cur as CellStyle['cur'] }
  return { nf: code }
}
