// What the suite writes itself, as elements that can stand in a part of the deck's source.
import { parseXml } from '../../../../office/parse-xml'
import { attr, deep, kids } from '../../../../office/xml'
import { serialised } from '../../../../office/xml-text'
import { part } from '../../markup'

/** Lengths by the elements that have them. Those of free forms count in their own space. */
const LENGTHS: Readonly<Record<string, string>> = {
  'a:off': 'x y',
  'a:chOff': 'x y',
  'a:ext': 'cx cy',
  'a:chExt': 'cx cy',
  'a:ln': 'w',
  'a:lnL': 'w',
  'a:lnR': 'w',
  'a:lnT': 'w',
  'a:lnB': 'w',
  'a:gridCol': 'w',
  'a:tr': 'h',
  'a:rPr': 'sz',
  'a:defRPr': 'sz',
  'a:endParaRPr': 'sz',
  'a:pPr': 'marL indent',
  'a:tab': 'pos',
  ...Object.fromEntries(
    [1, 2, 3, 4, 5, 6, 7, 8, 9].map(level => [`a:lvl${level}pPr`, 'marL indent defTabSz']),
  ),
  'a:spcPts': 'val',
  'a:bodyPr': 'lIns tIns rIns bIns',
  'a:tcPr': 'marL marR marT marB',
}

const VERTICAL = /^(?:y|cy|h|tIns|bIns|marT|marB)$/

/** By how much lengths grow. Slides that are almost as wide as usual ones are shown as those, a little higher or lower. */
export interface Scale {
  readonly across: number
  readonly down: number
}

const DECLARATIONS = 'http://www.w3.org/2000/xmlns/'

/** A part of the source as bytes. Programs refuse one that lets them ignore a prefix which it doesn't declare. */
export function keptBytes(root: Element): Uint8Array<ArrayBuffer> {
  const ignored = attr(root, 'mc:Ignorable')?.split(/\s+/) ?? []
  const declared = ignored.filter(prefix => {
    if (root.hasAttribute(`xmlns:${prefix}`)) return true
    const user = [...root.getElementsByTagName('*')].find(element => element.prefix === prefix)
    if (user?.namespaceURI) root.setAttributeNS(DECLARATIONS, `xmlns:${prefix}`, user.namespaceURI)
    return user !== undefined
  })
  if (declared.length) root.setAttribute('mc:Ignorable', declared.join(' '))
  else root.removeAttribute('mc:Ignorable')
  return serialised(root)
}

/** `scale` is how much larger the file's slides are than the deck's. */
export function fragment(xml: string, scale?: Scale): Element[] {
  const root = parseXml(part('p:x', xml))
  if (!root) throw new Error('The suite wrote XML that it cannot read')
  if (scale) grow(root, scale)
  return kids(root)
}

/** All lengths in it, those of letters too. */
export function grow(root: Element, { across, down }: Scale): void {
  if (across === 1 && down === 1) return
  for (const [name, attributes] of Object.entries(LENGTHS))
    for (const element of deep(root, name))
      for (const attribute of attributes.split(' ')) {
        const value = Number(element.getAttribute(attribute) ?? Number.NaN)
        const scale = VERTICAL.test(attribute) ? down : across
        if (Number.isFinite(value)) element.setAttribute(attribute, String(Math.round(value * scale)))
      }
}
