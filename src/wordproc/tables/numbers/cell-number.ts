// Numbers as people write them in cells: "1 250,5", "1,250.50", "5 000 soʻm", "15%", "−12".

import { belowZero } from '../../../workbook/values/below-zero'

const UNIT = /(so[ʻʼ'`‘’]m|sum|uzs|[$€₽%])$/i
const MINUS = /^[-−–]/

interface CellNumber {
  value: number
  /** How many decimals it is written with. */
  decimals: number
}

/** The number that a cell holds; undefined when it holds anything else, such as a date. */
export function readNumber(text: string): CellNumber | undefined {
  const written = (belowZero(text) ?? text).replace(/\s/g, '').replace(UNIT, '')
  const number = written.replace(MINUS, '')
  if (!/^[\d.,]*\d[\d.,]*$/.test(number)) return undefined
  const point = decimalMark(number)
  const [whole = '', decimals = ''] = point ? number.split(point) : [number]
  // Two points can't both be the decimal one, and what they part has three digits.
  if (/\..*\./.test(whole) && !/^\d{1,3}(\.\d{3})+$/.test(whole)) return undefined
  const value = Number.parseFloat(`${whole.replace(/[.,]/g, '')}.${decimals.replace(/\D.*/, '')}`)
  return { value: MINUS.test(written) ? -value : value, decimals: decimals.length }
}

export const cellNumber = (text: string): number | undefined => readNumber(text)?.value

/** The sign before the decimals; none where points and commas only part thousands. */
function decimalMark(number: string): '.' | ',' | undefined {
  const grouped = number.includes('.') || /,\d{3}(,|$)/.test(number)
  if (/,\d{1,2}$/.test(number) || (number.includes(',') && !grouped)) return ','
  return /^[^.]*\.[^.]*$/.test(number) ? '.' : undefined
}
