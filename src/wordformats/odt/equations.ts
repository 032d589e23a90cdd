// Equations. OpenDocument keeps them in the language of web pages, Word files in one of their own.

import { kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { xmlText } from '../../office/xml-text'

const MATH = 'http://schemas.openxmlformats.org/officeDocument/2006/math'

/**
 * The namespace is declared on the equation itself. `isEquation` looks for the beginning of this
 * very string, so nothing may be put before it.
 */
export const equationXml = (math: XmlElement): string =>
  `<m:oMath xmlns:m="${MATH}">${allOf(kids(math))}</m:oMath>`

/** They stand beside the runs of a line. */
export const isEquation = (xml: string): boolean => xml.startsWith('<m:oMath')

/**
 * A missing child still gives its element, only empty, so a fraction without a denominator keeps
 * its form.
 */
const part = (name: string, element: XmlElement | undefined): string =>
  `<m:${name}>${element ? xmlOf(element) : ''}</m:${name}>`

/**
 * Spaces around a sign are those of the markup and are dropped; a blank element gives no run.
 */
const text = (element: XmlElement): string => {
  const said = (element.textContent ?? '').trim()
  return said && `<m:r><m:t xml:space="preserve">${xmlText(said)}</m:t></m:r>`
}

const value = (name: string, sign: string): string => `<m:${name} m:val="${xmlText(sign)}"/>`

type Write = (parts: readonly XmlElement[], element: XmlElement) => string

/**
 * Pairs names with children by their order: the children a and b of `mfrac` become `num` and
 * `den`. Children beyond the names are left out.
 */
const built =
  (name: string, ...names: readonly string[]): Write =>
  parts =>
    `<m:${name}>${names.map((one, index) => part(one, parts[index])).join('')}</m:${name}>`

/** Sums, products and integrals, whose bounds belong to them. */
const GREAT = /^[\u2210\u2211\u220f\u222b-\u2233\u22c0-\u22c3]$/

/** Signs below and above another one. */
const bounds =
  (below: number | undefined, above: number | undefined): Write =>
  parts => {
    // The first child is the base; `below` and `above` are the positions of the bounds among the
    // children.
    const [base] = parts
    const [under, over] = [below, above].map(index => (index === undefined ? undefined : parts[index]))
    const sign = base?.textContent?.trim() ?? ''
    if (GREAT.test(sign)) {
      // A bound that isn't there must be hidden expressly, or Word shows an empty box for it.
      const hidden = (name: string, bound: XmlElement | undefined) => (bound ? '' : value(name, '1'))
      const properties =
        value('chr', sign) + value('limLoc', 'undOvr') + hidden('subHide', under) + hidden('supHide', over)
      // The empty `<m:e/>` at the end is a place kept for `allOf`, which finds it by this exact
      // text. Change both together.
      return `<m:nary><m:naryPr>${properties}</m:naryPr>${part('sub', under)}${part('sup', over)}<m:e/></m:nary>`
    }
    const lower = under ? `<m:limLow>${part('e', base)}${part('lim', under)}</m:limLow>` : ''
    if (!over) return lower
    // With both bounds, the lower limit becomes the base of the upper one: x with 1 below and 2
    // above is `limUpp` around `limLow`.
    return `<m:limUpp>${lower ? `<m:e>${lower}</m:e>` : part('e', base)}${part('lim', over)}</m:limUpp>`
  }

/**
 * Scripts at a sum sign are its bounds. The positions follow from the names: `e, sub, sup` gives 1
 * and 2, `e, sup` gives only an upper bound at 1.
 */
const script =
  (name: string, ...names: readonly string[]): Write =>
  (parts, element) =>
    GREAT.test(parts[0]?.textContent?.trim() ?? '')
      ? bounds(names.includes('sub') ? 1 : undefined, names.includes('sup') ? names.length - 1 : undefined)(
          parts,
          element,
        )
      : built(name, ...names)(parts, element)

/**
 * Writers by element name. They reach `xmlOf` only when called, so it may be defined further down.
 */
const BUILT = new Map<string, Write>([
  ['mfrac', built('f', 'num', 'den')],
  ['msup', script('sSup', 'e', 'sup')],
  ['msub', script('sSub', 'e', 'sub')],
  ['msubsup', script('sSubSup', 'e', 'sub', 'sup')],
  ['munder', bounds(1, undefined)],
  ['mover', bounds(undefined, 1)],
  ['munderover', bounds(1, 2)],
  [
    'msqrt',
    parts => `<m:rad><m:radPr>${value('degHide', '1')}</m:radPr><m:deg/><m:e>${allOf(parts)}</m:e></m:rad>`,
  ],
  ['mroot', parts => `<m:rad>${part('deg', parts[1])}${part('e', parts[0])}</m:rad>`],
  [
    'mfenced',
    (parts, element) => {
      // Parentheses hold only where the attribute is absent; an empty one is kept and means no
      // bracket on that side.
      const signs =
        value('begChr', element.getAttribute('open') ?? '(') +
        value('endChr', element.getAttribute('close') ?? ')')
      return `<m:d><m:dPr>${signs}</m:dPr>${parts.map(one => part('e', one)).join('')}</m:d>`
    },
  ],
  [
    'mtable',
    parts =>
      `<m:m>${parts
        .map(
          row =>
            `<m:mr>${kids(row)
              .map(cell => part('e', cell))
              .join('')}</m:mr>`,
        )
        .join('')}</m:m>`,
  ],
  ['semantics', parts => allOf(parts.slice(0, 1))],
  ['annotation', () => ''],
  ['mspace', () => ''],
])

const xmlOf = (element: XmlElement): string => {
  const parts = kids(element)
  // A writer's empty string counts as an answer, so annotations vanish instead of being read as
  // text. Unknown elements pass on their children, or their text if they have none.
  return BUILT.get(element.localName)?.(parts, element) ?? (parts.length > 0 ? allOf(parts) : text(element))
}

/** What a sum is about stands behind its sign. */
function allOf(elements: readonly XmlElement[]): string {
  const [first, ...others] = elements
  if (!first) return ''
  const own = xmlOf(first)
  // Works from the end, so all that follows a sum goes into it: ∑, x, +, 1 puts x+1 behind the
  // sign. A second sum, with what follows it, lands within the first.
  const behind = allOf(others)
  // Once filled, even with nothing, the sign no longer ends this way and takes in no more.
  return own.endsWith('<m:e/></m:nary>')
    ? `${own.slice(0, -'<m:e/></m:nary>'.length)}<m:e>${behind}</m:e></m:nary>`
    : own + behind
}
