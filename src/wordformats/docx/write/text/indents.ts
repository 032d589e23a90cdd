// Indents of paragraphs, and how they are aligned.
import { v } from '../../markup'
import type { ParaProps } from '../../read/parts/properties'
import type { ListNumber } from '../source/source-lists'
import { px, type Story, twips } from '../story'
import { lineWidth } from './borders'
import { type Given, isNear, partsXml } from './given'

/** The place of a paragraph in a list. */
export interface ListPlace {
  /** The list and level that number it; absent for what follows the first paragraph of an item. */
  readonly number?: { readonly id: number; readonly level: number }
  /** Left indent of the text in twips, and how far the number stands out of it. */
  readonly left: number
  readonly hanging?: number
  /** The list's own level gives these by itself. */
  readonly isUsual?: boolean
  /** Its place in a list of the source. */
  readonly place?: ListNumber | undefined
}

const firstLine = (indent: number): string =>
  indent ? ` w:${indent > 0 ? 'firstLine' : 'hanging'}="${Math.abs(indent)}"` : ''

const LEFT = ['left', 'start', 'leftChars', 'startChars']
const RIGHT = ['right', 'end', 'rightChars', 'endChars']
const FIRST = ['firstLine', 'hanging', 'firstLineChars', 'hangingChars']

export function listIndents(
  { left, hanging = 0, isUsual, place }: ListPlace,
  { marginRight }: CSSStyleDeclaration,
  given: Given,
): string {
  const { base = {} } = given
  const right = twips(px(marginRight))
  // What the source says of a place in its list counts as little as the list that it had.
  const isNew = isUsual === true && !given.own
  const isGiven = (indent: number, own: number | undefined) => (place ? isNear(indent, own) : isNew)
  return partsXml(
    'ind',
    [
      { xml: () => ` w:left="${left}"`, isGiven: isGiven(left, base.left), names: LEFT },
      {
        xml: () => (right || base.right ? ` w:right="${right}"` : ''),
        isGiven: isNear(right, base.right),
        names: RIGHT,
      },
      {
        xml: () => firstLine(-hanging) || (base.first ? ' w:firstLine="0"' : ''),
        isGiven: isGiven(-hanging, base.first),
        names: FIRST,
      },
    ],
    given,
    false,
  )
}

/** Indents of the block and of the blocks around it; a block in a list stands where the list stands. */
export function indentsOf(
  { root, isInGrid }: Story,
  block: HTMLElement,
  css: CSSStyleDeclaration,
  given: Given,
  saysAll: boolean,
): string {
  let left = 0
  let right = 0
  for (
    let around: HTMLElement | null = block;
    around && around !== root && !isCell(around);
    around = around.parentElement
  ) {
    if (around.classList.contains('txbx')) continue
    const box = around === block ? css : getComputedStyle(around)
    if (box.display === 'inline') continue
    left += px(box.marginLeft) + lineWidth(around, box, 'left') / 0.75 + px(box.paddingLeft)
    right += px(box.marginRight) + lineWidth(around, box, 'right') / 0.75 + px(box.paddingRight)
  }
  const first = block === root || isCell(block) ? 0 : twips(px(css.textIndent))
  const [start, end] = [twips(left), twips(right)]
  const { base = {} } = given
  const isAtMargins = [start, end, first].every(indent => isNear(indent))
  return partsXml(
    'ind',
    [
      { xml: () => ` w:left="${start}"`, isGiven: isNear(start, base.left), names: LEFT },
      { xml: () => ` w:right="${end}"`, isGiven: isNear(end, base.right), names: RIGHT },
      {
        // The level of its list has indents of its own, and so may its style.
        xml: () => firstLine(first) || (saysAll || base.first ? ' w:firstLine="0"' : ''),
        isGiven: isNear(first, base.first),
        names: FIRST,
      },
    ],
    given,
    saysAll || (isInGrid === true && !isAtMargins),
  )
}

const isCell = ({ tagName }: Element): boolean => tagName === 'TD' || tagName === 'TH'

const ALIGNMENTS = new Map([
  ['center', 'center'],
  ['right', 'right'],
  ['end', 'right'],
  ['justify', 'both'],
  ['both', 'both'],
  ['distribute', 'both'],
])

/** Word and the page have some names in common. */
const alignmentIn = (name: string | undefined): string => ALIGNMENTS.get(name ?? '') ?? 'left'

export function alignmentOf({ textAlign }: CSSStyleDeclaration, base?: ParaProps): string {
  const align = alignmentIn(textAlign)
  return align === alignmentIn(base?.jc) ? '' : v('jc', align)
}
