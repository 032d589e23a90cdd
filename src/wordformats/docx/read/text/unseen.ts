// Paragraphs that nobody sees, and that the page doesn't have. Tables need some behind them: at the end of a cell, and between
// two that follow each other. A merged cell has some in each row into which it reaches, and a page break may stand in one.
// An element beside them names what its file says of them, so that they go back.
import { kid, kids } from '../../../../office/xml'
import { nameOfWords } from '../../own-words'
import { value } from '../parts/properties'

/** What a file says of an empty paragraph, and its style. */
export function nameOfUnseen(paragraph: Element): string {
  const pPr = kid(paragraph, 'w:pPr')
  const style = value(pPr, 'w:pStyle') ?? ''
  return `${pPr?.firstChild ? nameOfWords(pPr) : 0}:${/^[\w-]*$/.test(style) ? style : ''}`
}

export const passUnseen = (table: Element, paragraph: Element): void =>
  addName(table, 'data-behind', nameOfUnseen(paragraph))

/** A merged cell goes on in this one, a row below. */
export const passBelow = (cell: Element, next: Element): void =>
  addName(
    cell,
    'data-below',
    [nameOfWords(kid(next, 'w:tcPr') ?? next), ...kids(next, 'w:p').map(nameOfUnseen)].join('/'),
  )

function addName(element: Element, attribute: string, name: string): void {
  const before = element.getAttribute(attribute)
  element.setAttribute(attribute, before ? `${before} ${name}` : name)
}

/** A cell or a text box must end with a paragraph. Where a table stands before it and it says nothing, it takes no room. */
export function dropEndBehindTable({ lastElementChild: end }: Element, source: Element): void {
  const isEmpty = end?.matches('p:not([data-in])') && !end.textContent && !end.querySelector(':not(br)')
  const table = end?.previousElementSibling
  const paragraph = source.lastElementChild
  if (!isEmpty || !table?.matches('table')) return
  end?.remove()
  if (paragraph?.nodeName === 'w:p') passUnseen(table, paragraph)
}
