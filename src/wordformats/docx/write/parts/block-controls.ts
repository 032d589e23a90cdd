// Content controls around whole paragraphs, tables, rows or cells. The paragraphs that stood in one name it while they are
// written; it goes around them again once the whole text stands.
import { deep, kid, kids, parseXml } from '../../../../office/xml'
import { type Prefix, part, xmlOf } from '../../markup'

/** Those that the main part declares. */
export const MAIN_PREFIXES: readonly Prefix[] = ['w', 'mc', 'w14', 'r', 'wp', 'a', 'pic']

export const signOfControl = (index: number): string => `<!--control ${index}-->`

const SIGN = /^control (\d+)$/

/** Puts the controls around the blocks that bear their signs; `propertiesOf` knows each by its text before and now. */
export function withControls(
  xml: string,
  controls: readonly Element[],
  propertiesOf: (control: Element, before: string, now: string) => Element,
): string {
  const body = controls.length > 0 ? parseXml(part('w:body', xml, MAIN_PREFIXES)) : undefined
  if (!body) return xml
  const paragraphs = controls.map((): Element[] => [])
  for (const sign of signsIn(body)) {
    const paragraph = sign.parentElement
    if (paragraph) paragraphs[Number(SIGN.exec(sign.data)?.[1])]?.push(paragraph)
    sign.remove()
  }
  // An outer control comes before those in it.
  for (const [index, control] of controls.entries()) {
    const blocks = stretchOf(control, paragraphs[index] ?? [])
    const [first] = blocks
    if (!first) continue
    const now = blocks.map(textOf).join('')
    const properties = propertiesOf(control, textOf(kid(control, 'w:sdtContent')), now)
    if (blocks.flatMap(block => [block, ...deep(block, 'w:p')]).filter(isParagraph).length > 1)
      for (const name of OF_ONE_LINE) kid(properties, name)?.remove()
    const [frame, content] = ['w:sdt', 'w:sdtContent'].map(name =>
      body.ownerDocument.createElementNS(body.namespaceURI, name),
    )
    if (!frame || !content) continue
    first.before(frame)
    content.append(...blocks)
    frame.append(body.ownerDocument.importNode(properties, true), content)
  }
  return kids(body).map(xmlOf).join('')
}

/** Controls that hold a single line and nothing else. */
const OF_ONE_LINE = ['w:text', 'w:date', 'w:comboBox', 'w:dropDownList', 'w14:checkbox']

const isParagraph = ({ nodeName }: Element): boolean => nodeName === 'w:p'

const textOf = (element: Element | undefined): string =>
  element
    ? deep(element, 'w:t')
        .map(({ textContent }) => textContent)
        .join('')
    : ''

function signsIn(body: Element): Comment[] {
  const comments = body.ownerDocument.createTreeWalker(body, NodeFilter.SHOW_COMMENT)
  const signs: Comment[] = []
  while (comments.nextNode()) {
    const { currentNode } = comments
    if (currentNode instanceof Comment && SIGN.test(currentNode.data)) signs.push(currentNode)
  }
  return signs
}

/** The neighbours that the control goes around: as deep among tables as it stood. None when they have been parted. */
function stretchOf(control: Element, paragraphs: readonly Element[]): Element[] {
  const inside = kids(kid(control, 'w:sdtContent')).map(({ nodeName }) => nodeName)
  const level = inside.find(name => name === 'w:tc' || name === 'w:tr')
  const isLevel = ({ nodeName }: Element) =>
    level ? nodeName === level : nodeName === 'w:p' || nodeName === 'w:tbl'
  const depth = pathTo(control).filter(isLevel).length
  const blocks = new Set(paragraphs.map(paragraph => pathTo(paragraph).filter(isLevel)[depth]))
  const [first, ...others] = blocks
  const last = others.at(-1) ?? first
  if (!first || !last || others.some(block => block?.parentElement !== first.parentElement)) return []
  const around = kids(first.parentElement ?? undefined)
  return around.slice(around.indexOf(first), around.indexOf(last) + 1)
}

/** An element and those around it, the outermost first. */
function pathTo(element: Element): Element[] {
  const path: Element[] = []
  for (let around: Element | null = element; around; around = around.parentElement) path.unshift(around)
  return path
}
