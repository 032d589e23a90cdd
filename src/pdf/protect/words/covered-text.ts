// What stands under the marked places of a page, and what is left beside them.

import { pageTextOf, piecesOf } from '../../find/page-text'
import { annotationsOf } from '../../lib/annotations'
import type { PdfPage, TextItem } from '../../lib/engine'
import { measureOnCanvas, readText } from '../../lib/page-text'
import type { Point, Rect } from '../../screen/mark'

export interface CoveredText {
  /** The words under each place, and what fields and comments there say. */
  covered: readonly string[]
  rest: string
}

export async function coveredText(page: PdfPage, rects: readonly Rect[]): Promise<CoveredText> {
  const { covered, rest } = await textUnder(page, rects)
  return { covered: [...covered, ...(await marksUnder(page, rects))].filter(Boolean), rest }
}

/** Only what is written on the page itself. */
export async function textUnder(page: PdfPage, rects: readonly Rect[]): Promise<CoveredText> {
  const content = await readText(page)
  const text = pageTextOf(content)
  if (rects.length === 0) return { covered: [], rest: text.written }
  const pieces = content.items.filter((item): item is TextItem => 'str' in item)
  const measure = measureOnCanvas()
  const middles = pieces.map(piece => {
    const family = content.styles[piece.fontName]?.fontFamily ?? 'serif'
    return middlesOf(piece, part => measure(part, family))
  })
  const covered = rects.map(() => '')
  let rest = ''
  for (const [at, sign] of [...text.written].entries()) {
    const [piece] = piecesOf(text, at, at + 1)
    const point = piece && middles[piece.piece]?.[piece.from]
    const under = point ? rects.findIndex(rect => isIn(rect, point)) : -1
    rest += under < 0 ? sign : ' '
    // Between two covered signs on different lines there is no sign of the page.
    for (const index of covered.keys()) covered[index] += index === under ? sign : ' '
  }
  return { covered: covered.map(one => one.replace(/\s+/g, ' ').trim()), rest }
}

const isIn = ([x1, y1, x2, y2]: Rect, [x, y]: Point): boolean => x >= x1 && x <= x2 && y >= y1 && y <= y2

/** Of each sign of a piece, a little above the foot of the line. */
function middlesOf({ str, transform, width }: TextItem, measure: (text: string) => number): Point[] {
  const [a = 1, b = 0, c = 0, d = 1, x = 0, y = 0] = transform as number[]
  const size = Math.hypot(a, b) || 1
  const whole = measure(str) || 1
  let before = 0
  return Array.from({ length: str.length }, (_, at): Point => {
    const after = measure(str.slice(0, at + 1))
    const along = ((before + after) / 2 / whole) * width
    before = after
    return [x + (along * a) / size + 0.3 * c, y + (along * b) / size + 0.3 * d]
  })
}

/** They go with the page, but the same words may stand in another field. */
async function marksUnder(page: PdfPage, rects: readonly Rect[]): Promise<string[]> {
  const marks = await annotationsOf(page, { intent: 'display' })
  return marks.flatMap(({ rect, fieldValue, contentsObj }) => {
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = (rect ?? []) as number[]
    const isUnder = rects.some(place => x1 < place[2] && x2 > place[0] && y1 < place[3] && y2 > place[1])
    const said: unknown[] = isUnder ? [fieldValue, contentsObj?.str] : []
    return said.filter((one): one is string => typeof one === 'string' && one.trim() !== '')
  })
}
