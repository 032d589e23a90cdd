// What numbers of a style count. Money of two countries, or pieces and kilograms, have no common sum to put a name on.
import { readCode } from '../../formula/number-format/code'
import type { CellStyle } from '../workbook'
import { fmtKind } from './display'

/** The sign or word beside a number: "$", "soʻm", "kg"; none for a plain one. */
export function unitOf(style: CellStyle | undefined): string {
  if (!style?.nf) return fmtKind(style) === 'currency' ? (style?.cur ?? 'soʻm') : ''
  for (const [, country, text = '', sign] of style.nf.matchAll(/\[\$([^\]-]+)|"([^"]*)"|([$€£₽₸])/gu)) {
    const unit = country ?? sign ?? (/\p{L}/u.test(text) ? text.trim() : '')
    if (unit) return unit
  }
  return ''
}

/** Whether two units are different ones; plain numbers go with any. */
export const differ = (a: string, b: string): boolean => a !== '' && b !== '' && a !== b

/** Whether a code counts hours on past midnight, as "[h]:mm" does. */
export const showsDuration = (style?: CellStyle): boolean =>
  style?.nf ? (readCode(style.nf).secs[0]?.elapsed ?? false) : false

/** Hours that go on past midnight. */
export const HOURS = '[hh]:mm'
