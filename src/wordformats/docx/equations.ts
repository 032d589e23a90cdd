// Equations. The page shows them as one line of text; the file that a document was opened from still has them, and
// by that text each finds its way back.
import { attr, find, kid, kids } from '../../office/xml'

/** An equation, or a paragraph of them. */
export const isEquation = ({ nodeName }: Element): boolean => /^m:oMath(Para)?$/.test(nodeName)

export interface Equation {
  /** As XML, among other text. */
  readonly inline: string
  /** The same with a paragraph of its own. */
  readonly alone?: string
}

/** The equations of some parts, by the text that stands for them. */
export function equationsOf(parts: readonly (Element | undefined)[]): ReadonlyMap<string, Equation> {
  const equations = new Map<string, Equation>()
  const gather = (parent: Element) => {
    for (const element of parent.children)
      if (!isEquation(element)) gather(element)
      else {
        const text = equationText(element)
        const xml = xmlOf(element)
        const isAlone = element.nodeName === 'm:oMathPara'
        const inline = isAlone ? kids(element, 'm:oMath').map(xmlOf).join('') : xml
        // What names other parts can't go back by itself.
        if (!xml.includes(' r:'))
          equations.set(text, { inline, alone: isAlone ? xml : equations.get(text)?.alone })
      }
  }
  // Few documents have any, and the browser finds them quicker than a walk.
  for (const root of parts) if (root && find(root, 'm:oMath')) gather(root)
  return equations
}

const xmlOf = (element: Element): string => new XMLSerializer().serializeToString(element)

export const equationText = (equation: Element): string => line(equation).replace(/\s+/g, ' ').trim()

const line = (parent: Element | undefined): string => kids(parent).map(textOf).join('')

/** What stands as one term needs no brackets. */
const term = (parent: Element | undefined): string => {
  const text = line(parent)
  return /^([\p{L}\p{M}]|[\d.,]+|\(.*\))?$/u.test(text) ? text : `(${text})`
}

const raised = (element: Element): string => `^${term(kid(element, 'm:sup'))}`
const lowered = (element: Element): string => `_${term(kid(element, 'm:sub'))}`
const base = (element: Element): string => line(kid(element, 'm:e'))
const sign = (element: Element, properties: string, name: string, usual: string): string =>
  attr(kid(kid(element, properties), name), 'm:val') ?? usual

const STRUCTURES = new Map<string, (element: Element) => string>([
  ['m:t', ({ textContent }) => textContent ?? ''],
  ['w:t', ({ textContent }) => textContent ?? ''],
  ['m:f', element => `${term(kid(element, 'm:num'))}/${term(kid(element, 'm:den'))}`],
  ['m:sSup', element => base(element) + raised(element)],
  ['m:sSub', element => base(element) + lowered(element)],
  ['m:sSubSup', element => base(element) + lowered(element) + raised(element)],
  ['m:rad', element => `${line(kid(element, 'm:deg'))}√${term(kid(element, 'm:e'))}`],
  ['m:nary', narySum],
  ['m:d', inBrackets],
  ['m:func', element => `${line(kid(element, 'm:fName'))} ${base(element)}`],
  ['m:limLow', element => `${base(element)}_${term(kid(element, 'm:lim'))}`],
  ['m:limUpp', element => `${base(element)}^${term(kid(element, 'm:lim'))}`],
  [
    'm:m',
    element =>
      kids(element, 'm:mr')
        .map(row => kids(row, 'm:e').map(line).join(' '))
        .join('; '),
  ],
  ['m:eqArr', element => kids(element, 'm:e').map(line).join('; ')],
])

const textOf = (element: Element): string => STRUCTURES.get(element.nodeName)?.(element) ?? line(element)

function narySum(element: Element): string {
  const bounds = [kid(element, 'm:sub')?.childElementCount && lowered(element)]
  bounds.push(kid(element, 'm:sup')?.childElementCount && raised(element))
  return `${sign(element, 'm:naryPr', 'm:chr', '∫')}${bounds.filter(Boolean).join('')} ${base(element)}`
}

function inBrackets(element: Element): string {
  const between = sign(element, 'm:dPr', 'm:sepChr', '|')
  const content = kids(element, 'm:e').map(line).join(between)
  return sign(element, 'm:dPr', 'm:begChr', '(') + content + sign(element, 'm:dPr', 'm:endChr', ')')
}
