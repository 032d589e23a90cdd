// Space before, behind and between the lines of a paragraph.
import { SINGLE_LINE } from '../../markup'
import type { ParaProps } from '../../read/parts/properties'
import { distance, px, type Story } from '../story'
import { type Given, isNear, partsXml } from './given'
import { halfPoints } from './looks'

/** Word counts a line of this many parts as single. */
const LINE = 240

interface Around extends Given {
  /** The largest text in the paragraph, in half-points. */
  readonly largest: number
  readonly hasPicture: boolean
  /** Whether the paragraph above or below is one of those to which there is to be no space, or has some all the same. */
  readonly besideOf?: (isAbove: boolean) => 'close' | 'open' | undefined
}

/** Gives the spacing, and whether paragraphs of one kind have space between them against their style. */
export function spacingOf(
  { root, isInGrid = false }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
  around: Around,
): { xml: string; isOpen: boolean } {
  const { base, besideOf } = around
  const outside = block === root || block.matches('td, th')
  const before = outside ? 0 : distance(spaceAbove(block, css))
  const after = outside ? 0 : distance(px(css.marginBottom))
  const [above, below] = base?.ctx && besideOf ? [besideOf(true), besideOf(false)] : []
  const isOpen = (above !== undefined && before > 0) || (below !== undefined && after > 0)
  const isCounted = block.matches('li, [data-list]')
  const side = (name: 'before' | 'after', space: number, isAuto: boolean | undefined, close: boolean) => ({
    xml: () => ` w:${name}="${space}"${isAuto ? ` w:${name}Autospacing="0"` : ''}`,
    isGiven: isNear(space, isAuto && isCounted ? 0 : base?.[name]) || (close && !isOpen),
    names: [name, `${name}Lines`, `${name}Autospacing`],
  })
  const natural = (Math.max(halfPoints(css.fontSize), around.largest) / 1.5) * SINGLE_LINE
  const line = lineOf(block, css, root, natural, around.hasPicture)
  const parts = [
    side('before', before, base?.autoBefore, above === 'close'),
    side('after', after, base?.autoAfter, below === 'close'),
    {
      xml: () => ` w:line="${line.height}" w:lineRule="${line.rule}"`,
      isGiven: isGivenLine(line, around.hasPicture ? Number.POSITIVE_INFINITY : distance(natural), base),
      names: ['line'],
    },
  ]
  return { xml: partsXml('spacing', parts, around, !base || isInGrid), isOpen }
}

/**
 * The space above a paragraph. Tables made here have space behind them, which in a file belongs to the next
 * paragraph.
 */
export function spaceAbove(block: HTMLElement, css: CSSStyleDeclaration): number {
  let first: Element = block
  while (!first.previousElementSibling && first.parentElement?.matches('ul, ol, blockquote'))
    first = first.parentElement
  const above = first.previousElementSibling
  const behind = above instanceof HTMLTableElement ? px(getComputedStyle(above).marginBottom) : 0
  return Math.max(px(css.marginTop), behind)
}

interface LineSpacing {
  readonly height: number
  readonly rule: 'auto' | 'atLeast' | 'exact'
}

function lineOf(
  block: HTMLElement,
  css: CSSStyleDeclaration,
  root: HTMLElement,
  natural: number,
  hasPicture: boolean,
): LineSpacing {
  const size = px(css.fontSize) || 16
  const height = px(css.lineHeight) || size * SINGLE_LINE
  if (!isFixed(block, root))
    return { height: Math.max(1, Math.round((LINE * height) / size / SINGLE_LINE)), rule: 'auto' }
  // A line of fixed height doesn't grow with its text. Pictures must still fit.
  const rule = hasPicture || height >= natural ? 'atLeast' : 'exact'
  return { height: Math.max(1, distance(height)), rule }
}

/** Whether the height of lines was given as a length; the page tells only what it comes to. */
export function isFixed(block: HTMLElement, root: HTMLElement): boolean {
  for (let around: HTMLElement | null = block; around && around !== root; around = around.parentElement)
    if (around.style.lineHeight)
      return /[a-z]$/i.test(around.style.lineHeight) && around.style.lineHeight !== 'normal'
  return false
}

/** The page shows single lines where text needs more than "at least" so much, and doesn't tell this from "exactly". */
function isGivenLine({ height, rule }: LineSpacing, needed: number, base: ParaProps = {}): boolean {
  const { line = LINE, lineRule = 'auto' } = base
  const isSame = (one: number) => Math.abs(height - one) <= 3
  if (lineRule === 'auto') return rule === 'auto' && isSame(line)
  return rule === 'auto' ? lineRule === 'atLeast' && isSame(LINE) && line <= needed + 3 : isSame(line)
}
