// What comes to the caret without looks of its own takes those that hold there.
import { isBlank } from '../model/lines'
import { CELLS, LOOKS } from '../model/pieces'
import { copyOf } from './insert-blocks'

/** Empty cells and paragraphs get the formats that hold at the mark, paragraphs also what its own one is like. */
export function dressEmpty(content: ChildNode[], mark: Text): ChildNode[] {
  const dress = looksAt(mark)
  const paragraph = mark.parentElement?.closest('p')
  for (const node of content) {
    if (!(node instanceof Element)) continue
    if (paragraph && node.localName === 'p' && isBlank(node))
      for (const { name, value } of copyOf(paragraph).attributes)
        if (!node.hasAttribute(name)) node.setAttribute(name, value)
    for (const end of node.querySelectorAll('br'))
      if (end.parentElement?.childNodes.length === 1 && end.parentElement.matches(`p,${CELLS}`))
        end.parentElement.append(dress(end))
  }
  return content
}

/** Dresses a text in the formats that hold at the mark. */
export function looksAt(mark: Text): (text: Node | string) => Node {
  const formats: Element[] = []
  for (let at = mark.parentElement; at?.matches(LOOKS); at = at.parentElement) formats.push(at)
  return text =>
    formats.reduce<Node>(
      (inner, format) => {
        const outer = format.cloneNode(false)
        outer.appendChild(inner)
        return outer
      },
      typeof text === 'string' ? document.createTextNode(text) : text,
    )
}
