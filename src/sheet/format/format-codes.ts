// Number formats by category, as the dialog offers them: the code that a choice stands for, and back.
import { NumFmt } from '../../formula/number-format'
import { splitSections } from '../../formula/number-format/code'
import { codeOf } from '../../sheetformats/looks/number-formats'
import { everyCell } from '../../workbook/cells'
import { fmtKind } from '../../workbook/values/display'
import type { CellStyle, Workbook } from '../../workbook/workbook'

export type Category =
  'general' | 'number' | 'currency' | 'date' | 'time' | 'percent' | 'fraction' | 'sci' | 'text' | 'custom'

export type Negative = 'minus' | 'red' | 'redminus' | 'paren'

export interface FormatChoice {
  category: Category
  decimals: number
  grouped: boolean
  negative: Negative
  /** The sign of a currency; empty for none. */
  sign: string
  /** Chosen from the list of the category, or typed. */
  code: string
}

/** The codes to choose from, the usual one first. */
export const LISTS: Partial<Record<Category, readonly string[]>> = {
  date: [
    'dd.mm.yyyy',
    'd mmmm yyyy',
    'd mmmm yyyy "y."',
    'dd mmm yyyy',
    'mmmm yyyy',
    'mm.yyyy',
    'dd.mm.yy',
    'yyyy-mm-dd',
    'dd.mm',
    'dddd',
    'dd.mm.yyyy hh:mm',
  ],
  time: ['hh:mm', 'hh:mm:ss', 'h:mm AM/PM', '[h]:mm', '[h]:mm:ss', 'mm:ss'],
  fraction: ['# ?/?', '# ??/??', '# ?/2', '# ?/4', '# ?/10', '# ??/100'],
  custom: [
    '0',
    '0.00',
    '#,##0',
    '#,##0.00',
    '#,##0 "soʻm"',
    '0%',
    '0.00%',
    'dd.mm.yyyy',
    'd mmmm yyyy',
    '[h]:mm',
    '# ?/?',
    '@',
  ],
}

const MOST_DECIMALS = 15

/** What is no plain letter: texts, signs after "\\", brackets, exponents, names of halves of the day. */
const CODES = /"[^"]*"?|[\\_*][\s\S]?|\[[^\]]*\]?|e[+-]|general|am\/pm|a\/p|[\p{L}\p{M}ʻʼ‘’'`]+/giu
const MOMENT = /^[ymdhs]+$/i

/** Words are put in quotes, as "#,##0 soʻm" means them. Beside places for digits no letter is a date. */
export const withQuotes = (code: string): string =>
  splitSections(code)
    .map(section => {
      const isNumber =
        /[0#?]/.test(section.replace(CODES, '').replace(/[.,]0+/g, '')) && !/s[.,]0/i.test(section)
      return section.replace(CODES, part => {
        if (!/^[\p{L}ʻʼ‘’'`]/u.test(part) || /^(?:e[+-]|general|am\/pm|a\/p)$/i.test(part)) return part
        return MOMENT.test(part) && !isNumber ? part : `"${part}"`
      })
    })
    .join(';')

export function codeFor({ category, decimals, grouped, negative, sign, code }: FormatChoice): string {
  const places = Math.min(Math.max(Math.trunc(decimals) || 0, 0), MOST_DECIMALS)
  const fraction = places > 0 ? `.${'0'.repeat(places)}` : ''
  switch (category) {
    case 'general':
      return 'General'
    case 'number': {
      const base = (grouped ? '#,##0' : '0') + fraction
      const negatives = {
        minus: '',
        red: `;[Red]${base}`,
        redminus: `;[Red]-${base}`,
        paren: `;(${base})`,
      }
      return base + negatives[negative]
    }
    case 'currency': {
      const amount = `#,##0${fraction}`
      const money = sign === '' ? amount : /^[$€£]$/.test(sign) ? `"${sign}"${amount}` : `${amount} "${sign}"`
      return negative.startsWith('red') ? `${money};[Red]-${money}` : money
    }
    case 'percent':
      return `0${fraction}%`
    case 'sci':
      return `0${fraction}E+00`
    case 'text':
      return '@'
    case 'custom':
      return withQuotes(code.trim()) || 'General'
    default:
      return code || (LISTS[category]?.[0] ?? 'General')
  }
}

/** What the dialog shows for the format that a cell has. */
export function choiceOf(style: CellStyle): FormatChoice {
  const code = codeOf(style) ?? 'General'
  const category = categoryOf(style, code)
  return {
    category,
    decimals: NumFmt.decimals(code === 'General' ? '0.00' : code),
    grouped: code.includes('#,##') || category !== 'number',
    negative: code.includes('[Red]-')
      ? 'redminus'
      : code.includes('[Red]')
        ? 'red'
        : code.includes('(')
          ? 'paren'
          : 'minus',
    sign: /"([^"]+)"/.exec(code)?.[1] ?? /[$€₽₸]/.exec(code)?.[0] ?? 'soʻm',
    code,
  }
}

function categoryOf(style: CellStyle, code: string): Category {
  const kind = fmtKind(style)
  if (kind === 'datetime') return 'date'
  if (kind === 'date' || kind === 'time' || kind === 'percent' || kind === 'text') return kind
  if (kind === 'currency' || /soʻm|[$€₽₸]/.test(code)) return 'currency'
  if (code.includes('?/?')) return 'fraction'
  if (/E[+-]/.test(code)) return 'sci'
  if (code === 'General') return 'general'
  return style.nf ? 'custom' : 'number'
}

const MOST_USED = 41

/** The format codes that the workbook's cells have of their own. */
export function usedCodes({ sheets }: Workbook): string[] {
  const codes = new Set<string>()
  for (const sheet of sheets)
    everyCell(sheet, ({ s }) => {
      if (s?.nf && codes.size < MOST_USED) codes.add(s.nf)
    })
  return [...codes]
}
