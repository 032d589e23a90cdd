// Tables need paragraphs behind them: at the end of a cell, and between two that follow each other. Nobody sees these where
// they are empty, and the page has none. The table above names what its file says of them, so that they go back.
import { kid } from '../../../../office/xml'
import { nameOfWords } from '../../own-words'
import { value } from '../parts/properties'

export function passUnseen(table: Element, paragraph: Element): void {
  const pPr = kid(paragraph, 'w:pPr')
  const style = value(pPr, 'w:pStyle') ?? ''
  const name = `${pPr ? nameOfWords(pPr) : 0}:${/^[\w-]*$/.test(style) ? style : ''}`
  const before = table.getAttribute('data-behind')
  table.setAttribute('data-behind', before ? `${before} ${name}` : name)
}
