// The selected text as stretches: neighbouring nodes of one line that can be given a look together. What only dresses
// its text is parted at the ends of the selection; links, changes and pieces of the text stay whole.
import { BLOCKS, isBlock, LOOKS, TABLE_PARTS } from '../model/pieces'

export interface Stretch {
  /** The block, the link or another element that isn't there for its looks. */
  home: Element
  /** All children of it, one after the other. */
  nodes: ChildNode[]
}

/** Each line that the range touches gives a stretch, an empty one too. Takes time in proportion to the selection. */
export function stretchesOf(root: Element, range: Range): Stretch[] {
  // From the end, so that the place of the start still holds.
  const stop = partAt(root, range.endContainer, range.endOffset)
  const stretches: Stretch[] = []
  let node = partAt(root, range.startContainer, range.startOffset)
  while (node && node !== stop) {
    const whole = !(stop && node.contains(stop))
    if (whole && isOneThing(node)) {
      const last = stretches.at(-1)
      if (last && last.nodes.at(-1) === node.previousSibling) last.nodes.push(node)
      else if (node.parentElement && !isBetweenBlocks(node))
        stretches.push({ home: node.parentElement, nodes: [node] })
      node = nodeAfter(root, node)
    } else node = (isClosed(node) ? null : node.firstChild) ?? nodeAfter(root, node)
  }
  return stretches
}

/** Parts what dresses the text at a place; answers the node behind the place. */
function partAt(root: Element, container: Node, offset: number): ChildNode | null {
  let parent: Node | null = container
  let next: ChildNode | null = container.childNodes[offset] ?? null
  if (container instanceof Text) {
    parent = container.parentNode
    next = container
    if (offset === container.length) next = container.nextSibling
    else if (offset > 0) next = container.splitText(offset)
  }
  while (parent instanceof Element && parent !== root && parent.matches(LOOKS)) {
    if (!next) next = parent.nextSibling
    else if (!next.previousSibling) next = parent
    else {
      const rest = parent.cloneNode(false) as Element
      while (next) {
        const after: ChildNode | null = next.nextSibling
        rest.append(next)
        next = after
      }
      parent.after(rest)
      next = rest
    }
    parent = parent.parentNode
  }
  return next ?? (parent ? nodeAfter(root, parent) : null)
}

/** The next node in reading order that doesn't lie inside this one. */
function nodeAfter(root: Element, node: Node): ChildNode | null {
  for (let at: Node | null = node; at && at !== root; at = at.parentNode)
    if (at.nextSibling) return at.nextSibling
  return null
}

/** Text, a picture, or whatever stands in a line without blocks inside. */
const isOneThing = (node: ChildNode): boolean =>
  node instanceof Text || (node instanceof Element && !node.matches(NO_LINE) && !node.querySelector(NO_LINE))

const NO_LINE = `${BLOCKS},${TABLE_PARTS}`

/** What the editor writes itself, such as the contents; the texts of notes are open. */
const isClosed = (node: ChildNode): boolean =>
  node instanceof HTMLElement &&
  node.contentEditable === 'false' &&
  !node.querySelector('[contenteditable="true"]')

/** The line ends of a source between the elements of a list or a table. */
const isBetweenBlocks = (node: ChildNode): boolean =>
  node instanceof Text &&
  !node.data.trim() &&
  (isBlock(node.previousSibling) ||
    isBlock(node.nextSibling) ||
    Boolean(node.parentElement?.matches('ul,ol,table,tr')))
