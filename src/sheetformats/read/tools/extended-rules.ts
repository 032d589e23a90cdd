// Newer kinds of conditional formats stand in an extension of the sheet, in words of their own: icons that came later,
// and rules that look at other sheets. Here they are said in the words of the others.
import { attr, deep, kid, kids } from '../../../office/xml'
import { rangesFromFile } from '../../rule-ranges'
import { rawXml } from '../luggage/raw-xml'

export interface ExtendedRule {
  sqref: string
  /** As it would stand among the ordinary rules, without its format. */
  element: Element
  format?: Element
}

/** Those for bars only say more of an ordinary rule. */
export const extendedRules = (root: Element | undefined): ExtendedRule[] =>
  deep(root, 'x14:conditionalFormatting').flatMap(block => {
    const sqref = rangesFromFile(kid(block, 'xm:sqref')?.textContent ?? '')
    if (!sqref) return []
    return kids(block, 'x14:cfRule')
      .filter(
        rule => attr(rule, 'type') !== 'dataBar' && attr(kid(rule, 'x14:iconSet'), 'custom') === undefined,
      )
      .map(rule => ({ sqref, element: ordinary(rule), format: kid(rule, 'x14:dxf') }))
  })

function ordinary(extended: Element): Element {
  const element = extended.ownerDocument.createElement(extended.nodeName.replace('x14:', ''))
  for (const { name, value } of extended.attributes) element.setAttribute(name, value)
  for (const child of kids(extended)) {
    if (child.nodeName === 'x14:dxf') continue
    if (child.nodeName !== 'xm:f') element.append(ordinary(child))
    else if (element.nodeName === 'cfvo') element.setAttribute('val', child.textContent ?? '')
    else {
      const formula = extended.ownerDocument.createElement('formula')
      formula.textContent = child.textContent
      element.append(formula)
    }
  }
  return element
}

/** What the extension says more of the bars of ordinary rules, by the id that both have. */
export function laterBars(root: Element | undefined): ReadonlyMap<string, string> {
  const bars = new Map<string, string>()
  for (const rule of deep(root, 'x14:cfRule')) {
    const bar = kid(rule, 'x14:dataBar')
    if (bar) bars.set(attr(rule, 'id') ?? '', rawXml(bar))
  }
  return bars
}
