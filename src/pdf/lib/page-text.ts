// The text of a page as people read it. Programs that borrow the sign of oʻ and gʻ from a second font draw a line without
// it and all such signs after that: "o rta ta lim" and then "ʻ ʼ". Here they go back into their gaps, so that words can be
// found and copied.
import type { PdfPage, TextContent, TextItem } from './engine'

/** The width of a text in some font; only its proportions count. */
export type Measure = (text: string, family: string) => number

const ONLY_SIGNS = /^[\sʻʼ‘’`´'ʹ]*[ʻʼ‘’`´'ʹ][\sʻʼ‘’`´'ʹ]*$/

export const readText = async (page: PdfPage): Promise<TextContent> =>
  withSignsInPlace(await page.getTextContent(), measureOnCanvas())

export function withSignsInPlace(content: TextContent, measure: Measure): TextContent {
  const items = [...content.items]
  const family = ({ fontName }: TextItem) => content.styles[fontName]?.fontFamily ?? 'serif'
  for (const [index, item] of items.entries()) {
    if (!('str' in item && ONLY_SIGNS.test(item.str))) continue
    const at = hostOf(items, index, item)
    const host = items[at] as TextItem | undefined
    const str = host && filled(host, item, text => measure(text, family(host)))
    if (!host || !str) continue
    items[at] = { ...host, str }
    // An empty piece keeps the numbers of the others, and the end of the line.
    items[index] = { ...item, str: '' }
  }
  return { ...content, items }
}

/** The piece before, on the same line, over which the signs are drawn. */
function hostOf(items: TextContent['items'], index: number, { transform, width }: TextItem): number {
  const [a, b, , , x = 0, y = 0] = transform as number[]
  if (!a || b) return -1
  for (let i = index - 1; i >= 0; i--) {
    const other = items[i]
    if (!other || !('str' in other)) continue
    const [, , , , start = 0, line = 0] = other.transform as number[]
    if (Math.abs(line - y) > other.height / 2 && other.str) return -1
    if (other.str.includes(' ') && other.str.trim() && start <= x && x + width <= start + other.width + 1)
      return i
  }
  return -1
}

/** The text with the signs in the gaps that lie under them; undefined when there isn't a gap for each. */
function filled(host: TextItem, signs: TextItem, measure: (text: string) => number): string | undefined {
  /** Where the sign at an index begins and ends on the line. */
  const centre = ({ str, transform, width }: TextItem, at: number): number => {
    const whole = measure(str) || 1
    const middle = (measure(str.slice(0, at)) + measure(str.slice(0, at + 1))) / 2
    return transform[4] + (middle / whole) * width
  }
  const text = [...host.str]
  const gaps = text.flatMap((sign, at) => (sign === ' ' ? [{ at, x: centre(host, at) }] : []))
  for (const [at, sign] of [...signs.str].entries()) {
    if (/\s/.test(sign)) continue
    const x = centre(signs, at)
    const nearest = gaps.reduce((best, gap) => (Math.abs(gap.x - x) < Math.abs(best.x - x) ? gap : best), {
      at: -1,
      x: Number.POSITIVE_INFINITY,
    })
    if (Math.abs(nearest.x - x) > host.height) return undefined
    text[nearest.at] = sign
    gaps.splice(0, gaps.indexOf(nearest) + 1)
  }
  return text.join('')
}

let context: CanvasRenderingContext2D | null | undefined

export function measureOnCanvas(): Measure {
  context ??= document.createElement('canvas').getContext('2d')
  return (text, family) => {
    if (!context) return text.length
    context.font = `100px ${family}`
    return context.measureText(text).width
  }
}
