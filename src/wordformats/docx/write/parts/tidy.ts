// Parts of other programs that go into a new file: strict programs call it damaged where elements stand in another order
// than the format demands, or where lengths have fractions or are below zero.
import { kids } from '../../../../office/xml'

const words = (text: string): ReadonlyMap<string, number> =>
  new Map(text.split(' ').map((name, place) => [name, place]))

const ORDERS = new Map([
  [
    'style',
    words(
      'name aliases basedOn next link autoRedefine hidden uiPriority semiHidden unhideWhenUsed qFormat locked personal ' +
        'personalCompose personalReply rsid pPr rPr tblPr trPr tcPr tblStylePr',
    ),
  ],
  [
    'pPr',
    words(
      'pStyle keepNext keepLines pageBreakBefore framePr widowControl numPr suppressLineNumbers pBdr shd tabs ' +
        'suppressAutoHyphens kinsoku wordWrap overflowPunct topLinePunct autoSpaceDE autoSpaceDN bidi adjustRightInd ' +
        'snapToGrid spacing ind contextualSpacing mirrorIndents suppressOverlap jc textDirection textAlignment ' +
        'textboxTightWrap outlineLvl divId cnfStyle rPr sectPr pPrChange',
    ),
  ],
  [
    'tblPr',
    words(
      'tblStyle tblpPr tblOverlap bidiVisual tblStyleRowBandSize tblStyleColBandSize tblW jc tblCellSpacing tblInd ' +
        'tblBorders shd tblLayout tblCellMar tblLook tblCaption tblDescription',
    ),
  ],
  [
    'rPr',
    words(
      'rStyle rFonts b bCs i iCs caps smallCaps strike dstrike outline shadow emboss imprint noProof snapToGrid vanish ' +
        'webHidden color spacing w kern position sz szCs highlight u effect bdr shd fitText vertAlign rtl cs em lang ' +
        'eastAsianLayout specVanish oMath',
    ),
  ],
  [
    'trPr',
    words(
      'cnfStyle divId gridBefore gridAfter wBefore wAfter cantSplit trHeight tblHeader tblCellSpacing jc hidden',
    ),
  ],
  [
    'tcPr',
    words(
      'cnfStyle tcW gridSpan hMerge vMerge tcBorders shd noWrap tcMar textDirection tcFitText vAlign hideMark',
    ),
  ],
])

/** The place of a property, such as "w:jc", among the others of its set. */
export const placeIn = (set: string, property: string): number =>
  ORDERS.get(set)?.get(property.replace(/^w:/, '')) ?? Number.MAX_SAFE_INTEGER

/** A property said twice is one with the attributes of both. */
function joinRepeated(properties: readonly Element[]): void {
  properties.forEach((property, index) => {
    const next = properties[index + 1]
    if (next?.nodeName !== property.nodeName) return
    for (const { name, value, namespaceURI } of property.attributes)
      if (!next.hasAttribute(name)) next.setAttributeNS(namespaceURI, name, value)
    property.remove()
  })
}

/** Only spacing can't be negative: text may stand out, and letters may stand closer. */
const DISTANCES = new Set(['w:before', 'w:after'])

export function tidy(root: Element): void {
  for (const element of [root, ...root.getElementsByTagName('*')]) {
    const order = element.nodeName.startsWith('w:') ? ORDERS.get(element.localName) : undefined
    if (order) {
      const place = ({ localName }: Element) => order.get(localName) ?? order.size
      const children = kids(element)
      const sorted = [...children].sort((a, b) => place(a) - place(b))
      if (sorted.some((child, index) => child !== children[index])) element.append(...sorted)
      if (element.localName !== 'style') joinRepeated(sorted)
    }
    for (const { name, value } of [...element.attributes]) {
      if (!/^-?\d+(\.\d+)?$/.test(value)) continue
      const number = Math.round(Number(value))
      if (DISTANCES.has(name) && number < 0) element.setAttribute(name, '0')
      else if (value.includes('.')) element.setAttribute(name, String(number))
    }
  }
}
