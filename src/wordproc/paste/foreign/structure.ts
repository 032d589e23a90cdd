// The boxes of web pages and of other programs become the plain order of a document: paragraphs, lists and
// tables under each other, text only inside them.

const BLOCKS = 'p,h1,h2,h3,h4,h5,h6,blockquote,pre,div,ul,ol,li,table,hr'
const TABLE_PARTS = 'caption,colgroup,col,thead,tbody,tfoot,tr,td,th'
const INLINE = 'b,strong,i,em,u,s,strike,sub,sup,font,mark,code,span,a,ins,del'

/** Expects sanitised content. */
export function tidyStructure(root: HTMLElement): void {
  for (const element of root.querySelectorAll<HTMLElement>(`${INLINE},div:not([class])`)) {
    if (element.querySelector(BLOCKS)) element.replaceWith(...element.childNodes)
    else if (element.localName === 'div') rename(element, 'p')
  }
  for (const element of [...root.querySelectorAll(INLINE)].reverse())
    if (!element.hasChildNodes() && !element.hasAttribute('class')) element.remove()
  for (const inner of root.querySelectorAll(':is(ul,ol) > :is(ul,ol)'))
    inner.previousElementSibling?.append(inner)
  for (const only of root.querySelectorAll('li > p:first-child'))
    if (!only.nextElementSibling || only.nextElementSibling.matches('ul,ol'))
      only.replaceWith(...only.childNodes)
  tidySpaces(root)
  for (const empty of root.querySelectorAll('p,td,th,li'))
    if (!empty.firstElementChild && !empty.textContent?.trim()) empty.innerHTML = '<br>'
}

function rename(element: HTMLElement, name: string): void {
  const renamed = element.ownerDocument.createElement(name)
  const style = element.getAttribute('style')
  if (style) renamed.setAttribute('style', style)
  renamed.append(...element.childNodes)
  element.replaceWith(renamed)
}

/** The line ends of the source are spaces in a text and nothing between blocks. */
function tidySpaces(root: HTMLElement): void {
  const walker = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const between: Text[] = []
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    const text = node as Text
    if (text.parentElement?.closest('pre')) continue
    text.data = text.data.replace(/[\t\r\n ]+/g, ' ')
    const atEdge = [text.previousSibling, text.nextSibling].every(
      beside => !beside || (beside instanceof Element && beside.matches(`${BLOCKS},${TABLE_PARTS}`)),
    )
    if (text.data === ' ' && atEdge) between.push(text)
  }
  for (const text of between) text.remove()
}
