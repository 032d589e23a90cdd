// Texts on charts: numbers in few signs, and how wide a text will be where nothing can measure it.
import { currentLanguage } from '../shell/texts/translate'

const withComma = (number: number): string =>
  currentLanguage() === 'en' ? String(number) : String(number).replace('.', ',')

const rounded = (number: number, digits: number): number => Number(number.toFixed(digits))

export const percentText = (share: number): string => `${Math.round(share * 100)}%`

export function valueText(value: number): string {
  const size = Math.abs(value)
  if (size >= 1e6) return `${withComma(rounded(value / 1e6, 1))}M`
  if (size >= 1e4) return `${withComma(rounded(value / 1000, 0))}k`
  return withComma(rounded(value, 2))
}

const NARROW = /[iljtfrI.,:;'ʻʼ‘’!|() -]/
const WIDE = /[mwMWШЩЮЖФМ%@—]/

/** About as wide as the usual faces set it. */
export function textWidth(text: string, size: number): number {
  let width = 0
  for (const sign of text)
    width += NARROW.test(sign) ? 0.32 : WIDE.test(sign) ? 0.88 : sign !== sign.toLowerCase() ? 0.66 : 0.55
  return width * size
}

/** The text, cut with an ellipsis where it is wider. */
export function cutText(text: string, size: number, width: number): string {
  if (textWidth(text, size) <= width) return text
  const signs = [...text]
  while (signs.length && textWidth(`${signs.join('')}…`, size) > width) signs.pop()
  return signs.length ? `${signs.join('').trimEnd()}…` : ''
}

/** Lines that are no wider; what doesn't fit into so many is cut. */
export function wrapText(text: string, size: number, width: number, most: number): string[] {
  const lines: string[] = []
  for (const word of text.split(/\s+/).filter(Boolean)) {
    const last = lines.at(-1)
    const joined = last === undefined ? word : `${last} ${word}`
    if (last !== undefined && (textWidth(joined, size) <= width || lines.length === most))
      lines[lines.length - 1] = joined
    else lines.push(word)
  }
  return lines.map(line => cutText(line, size, width))
}

/** Whether the text needs no cutting in so many lines. */
export const fitsLines = (text: string, size: number, width: number, most: number): boolean =>
  wrapText(text, size, width, most).join(' ') === text.split(/\s+/).filter(Boolean).join(' ')
