// Headers and footers: texts with codes for what is only known when a page is printed.
import type { PageTexts } from '../tool-records'

export interface PageFacts {
  page: number
  pages: number
  /** Names of the sheet and of the document. */
  sheet: string
  file: string
  now: Date
}

/** A colour, a font, a size, or a code of one sign. */
const CODE = /&(?:K(?:[0-9A-F]{6}|\d\d[+-]\d{3})|"[^"]*"|\d+|[\s\S]|$)/gi

/** Codes for looks are left out. */
export function pageText(text: string, { page, pages, sheet, file, now }: PageFacts): string {
  const two = (part: number) => String(part).padStart(2, '0')
  return text.replace(CODE, code => {
    switch (code.toUpperCase()) {
      case '&P':
        return String(page)
      case '&N':
        return String(pages)
      case '&D':
        return `${two(now.getDate())}.${two(now.getMonth() + 1)}.${now.getFullYear()}`
      case '&T':
        return `${two(now.getHours())}:${two(now.getMinutes())}`
      case '&A':
        return sheet
      case '&F':
        return file
      case '&&':
      case '&':
        return '&'
      default:
        return ''
    }
  })
}

/** Files have one text for all three: "&LLeft&CCentre&RRight". What comes before them belongs to the centre. */
export function splitPageTexts(text: string): PageTexts {
  const parts = { l: '', c: '', r: '' }
  let part: keyof typeof parts = 'c'
  for (const [piece] of text.matchAll(/&[\s\S]|[^&]+|&/g)) {
    const next = /^&([LCR])$/i.exec(piece)?.[1]?.toLowerCase()
    if (next === 'l' || next === 'c' || next === 'r') part = next
    else parts[part] += piece
  }
  return parts
}
