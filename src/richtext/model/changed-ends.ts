// Tracked changes can reach over the end of their paragraph: `data-end` on an "ins" or "del" says so, wherever it stands
// in the line. Where it does so in the last lines of all cells of a row, the row itself was inserted or deleted.
import { $$ } from '../../shell/base/dom'
import { isBlank, lineOf } from './lines'
import { BLOCK_SEL, CELLS, isBlock } from './pieces'

/** The element whose own line holds a node: a paragraph, an item, or a cell with loose text. */
export const lineAround = (node: Node): Element | null =>
  (node instanceof Element ? node : node.parentElement)?.closest(`${BLOCK_SEL},${CELLS}`) ?? null

/** White space before a block inside is no line. */
export const hasLine = (element: Element): boolean =>
  ![...element.childNodes].some(isBlock) ||
  lineOf(element).some(node =>
    node instanceof Text ? node.data.trim() : !isBlank(node) || node.nodeName === 'BR',
  )

export type ChangeKind = 'ins' | 'del'
/** In the order of time: what one party inserted, the other may have deleted. */
export const CHANGE_KINDS = ['ins', 'del'] as const

/** The changes that reach over the end of a line. */
export const endsOf = (line: Element): HTMLElement[] =>
  $$(':is(ins,del)[data-end]', line).filter(change => lineAround(change) === line)

export const endOf = (line: Element, kind: ChangeKind): HTMLElement | undefined =>
  endsOf(line).find(({ localName }) => localName === kind)

export const lastLines = (row: HTMLTableRowElement): Element[] =>
  Array.from(row.cells, cell => $$(BLOCK_SEL, cell).filter(hasLine).at(-1) ?? cell)

/** The change with which a whole row came or went. A deleted one into which somebody has written stays. */
export function rowChange(row: HTMLTableRowElement, kind: ChangeKind): HTMLElement | undefined {
  const ends = lastLines(row).map(line => endOf(line, kind))
  return ends.every(Boolean) && !(kind === 'del' && hasLiveText(row)) ? ends[0] : undefined
}

/** Whether a row came or went as a whole: marks for the end of a cell that is put into it, which comes or goes with it. */
export const rowMarks = (row: HTMLTableRowElement): Node[] =>
  row.cells.length > 0 ? CHANGE_KINDS.flatMap(kind => rowChange(row, kind)?.cloneNode(false) ?? []) : []

/** Some of its text isn't struck out. */
export function hasLiveText(element: Element): boolean {
  const texts = document.createTreeWalker(element, NodeFilter.SHOW_TEXT)
  for (let text = texts.nextNode(); text; text = texts.nextNode())
    if (text.nodeValue?.trim() && !text.parentElement?.closest('del')) return true
  return false
}
