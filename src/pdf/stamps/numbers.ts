// What page numbers, document numbers and lines of the user's own say, and where they stand.

export type NumberKind = 'page' | 'document' | 'own'
/** Lower or upper edge; left, centre or right. */
export type NumberPlace = 'bc' | 'br' | 'bl' | 'tc' | 'tr' | 'tl'

export interface Numbering {
  kind: NumberKind
  /** With {n}, {N} and {sana}. */
  format: string
  prefix: string
  digits: number
  start: number
}

/** The text of the page at a place (from 0) among `count` chosen ones. */
export function numberText(
  { kind, format, prefix, digits, start }: Numbering,
  at: number,
  count: number,
  today: string,
): string {
  if (kind === 'document') return `${prefix}${`${start + at}`.padStart(digits, '0')}`
  const values: Record<string, string> = { n: `${start + at}`, N: `${start + count - 1}`, sana: today }
  return (format || '{n}').replace(/\{(n|N|sana)\}/g, (_, name: string) => values[name] ?? '')
}

const MARGIN = 28

/** Where the line begins on a page of that size. */
export function numberPlace(
  place: NumberPlace,
  page: { width: number; height: number },
  width: number,
  size: number,
): { x: number; y: number } {
  const left = { l: MARGIN, r: page.width - MARGIN - width, c: (page.width - width) / 2 }
  return {
    x: left[place.charAt(1) as keyof typeof left],
    y: place.startsWith('t') ? MARGIN + size : page.height - MARGIN + 2,
  }
}

/** A line through the middle of a page: as large as its way across allows. */
export function acrossPage(
  page: { width: number; height: number },
  width: number,
  isSlanted: boolean,
): { x: number; y: number; size: number; angle: number } {
  const way = isSlanted ? 0.7 * Math.hypot(page.width, page.height) : 0.8 * page.width
  const size = Math.min(160, Math.max(12, way / Math.max(width, 0.001)))
  const angle = isSlanted ? 45 : 0
  const [cos, sin] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)]
  const [half, low] = [(width * size) / 2, 0.35 * size]
  return {
    x: page.width / 2 - cos * half + sin * low,
    y: page.height / 2 + sin * half + cos * low,
    size,
    angle,
  }
}
