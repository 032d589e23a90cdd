// Text that stands in no paragraph, in a table cell or in the document itself, gets one before it is styled.
import { $$, h } from '../../shell/base/dom'
import { CELLS, isBlock, NOTE_TEXTS } from './pieces'

/** Beside the text itself, what holds paragraphs and may hold text without one. */
const HOMES = `${CELLS},${NOTE_TEXTS}`

const isContent = (node: Node): boolean => node instanceof Element || Boolean(node.nodeValue?.trim())

/** Puts each line that the range touches and that stands loose into a paragraph; true when there was any. */
export function wrapLooseLines(root: Element, range: Range): boolean {
  const { startContainer, startOffset, collapsed } = range
  // A caret touches what it stands beside: in an empty cell that is only the break which keeps the line open.
  const beside = collapsed
    ? [startContainer.childNodes[startOffset], startContainer.childNodes[startOffset - 1]]
    : []
  const touches = (node: ChildNode) => range.intersectsNode(node) || beside.includes(node)
  const loose = [root, ...$$(HOMES, root)].flatMap(home =>
    range.intersectsNode(home)
      ? [...home.childNodes].filter(node => !isBlock(node) && isContent(node) && touches(node))
      : [],
  )
  // A line of several nodes is wrapped with its first one.
  for (const node of loose)
    if (node.parentElement?.matches(HOMES) || node.parentElement === root) wrapLine(node)
  return loose.length > 0
}

function wrapLine(node: ChildNode): void {
  const siblings = [...(node.parentElement?.childNodes ?? [])]
  const place = siblings.indexOf(node)
  const start = siblings.findLastIndex((other, index) => index < place && isBlock(other)) + 1
  const end = siblings.findIndex((other, index) => index > place && isBlock(other))
  const paragraph = h('p')
  siblings[start]?.before(paragraph)
  paragraph.append(...siblings.slice(start, end < 0 ? undefined : end))
}
