// The boxes of web pages and of other programs become the plain order of a document: paragraphs, lists and
// tables under each other, text only inside them.

import { BLOCKS, INLINE, isBlock, TABLE_PARTS } from '../model/pieces'

const LOOKS = 'font,span:not([class])'

const BOXES =
  'address,article,aside,center,dd,details,dt,fieldset,figcaption,figure,footer,form,header,hgroup,legend,main,nav,section,summary'

/** The document knows few boxes. Others are paragraphs too, or their text would go on in the line before. */
export function readBoxes(root: HTMLElement): void {
  for (const box of root.querySelectorAll<HTMLElement>(BOXES)) rename(box, 'div')
}

/** Expects sanitised content. */
export function tidyStructure(root: HTMLElement): void {
  for (const element of root.querySelectorAll<HTMLElement>(`${INLINE},div:not([class])`)) {
    if (element.querySelector(BLOCKS)) element.replaceWith(...element.childNodes)
    else if (element.localName === 'div') rename(element, 'p')
  }
  for (const inner of root.querySelectorAll(':is(ul,ol) > :is(ul,ol)'))
    inner.previousElementSibling?.append(inner)
  // Only the first line of an item or a quotation may stand in it without a paragraph.
  for (const inner of root.querySelectorAll(':is(li,blockquote) > :is(ul,ol,p,blockquote,table,pre)')) {
    const behind = [...(inner.parentElement?.childNodes ?? [])]
    const from = behind.indexOf(inner) + 1
    const next = behind.findIndex((node, index) => index >= from && isBlock(node))
    const loose = behind.slice(from, next < 0 ? undefined : next)
    if (!loose.some(node => node.textContent?.trim() || node instanceof HTMLImageElement)) continue
    const paragraph = root.ownerDocument.createElement('p')
    inner.after(paragraph)
    paragraph.append(...loose)
  }
  for (const only of root.querySelectorAll('li > p:first-child'))
    if (!only.nextElementSibling || only.nextElementSibling.matches('ul,ol'))
      only.replaceWith(...only.childNodes)

  // Parts of lists come with what was around them.
  for (const list of root.querySelectorAll('ul,ol,table')) if (!list.querySelector('li,tr')) list.remove()

  tidySpaces(root)
  for (const element of [...root.querySelectorAll<HTMLElement>(`${INLINE},colgroup`)].reverse())
    if (!element.hasChildNodes() && !element.hasAttribute('class')) element.remove()
    else if (element.matches(LOOKS)) joinLooks(element)
  for (const empty of root.querySelectorAll('p,td,th,li'))
    if (!empty.firstElementChild && !empty.textContent?.trim()) empty.innerHTML = '<br>'
}

function rename(element: HTMLElement, name: string): HTMLElement {
  const renamed = element.ownerDocument.createElement(name)
  const style = element.getAttribute('style')
  if (style) renamed.setAttribute('style', style)
  renamed.append(...element.childNodes)
  element.replaceWith(renamed)
  return renamed
}

/** Looks nested in each other without any text between become one; what the inner one says counts. */
function joinLooks(element: HTMLElement): void {
  const outer = element.localName === 'font' ? rename(element, 'span') : element
  const inner = outer.firstElementChild
  if (!(inner instanceof HTMLElement && inner.matches(LOOKS)) || outer.childNodes.length > 1) return
  inner.style.cssText = outer.style.cssText + inner.style.cssText
  outer.replaceWith(inner)
}

/** The line ends of the source are spaces in a text and nothing at the edges of blocks. */
function tidySpaces(root: HTMLElement): void {
  const walker = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  for (let node = walker.nextNode(); node; node = walker.nextNode())
    if (!node.parentElement?.closest('pre')) texts.push(node as Text)
  const isEdge = (beside: Node | null, parent: Element | null) =>
    beside
      ? beside instanceof Element && beside.matches(`${BLOCKS},${TABLE_PARTS},br`)
      : parent !== root && parent?.matches(`${BLOCKS},${TABLE_PARTS}`)
  for (const text of texts) {
    text.data = text.data.replace(/[\t\r\n ]+/g, ' ')
    if (isEdge(text.previousSibling, text.parentElement)) text.data = text.data.replace(/^ /, '')
    if (isEdge(text.nextSibling, text.parentElement)) text.data = text.data.replace(/ $/, '')
    if (!text.data) text.remove()
  }
}
