// White space at the edges of lines and runs. A file keeps all of it, a page only one space between two words.
import { make, type Story } from '../story'

/** The page shows no ordinary space at the beginning of a line, and of several only one: the others are no-break spaces. */
export function showSpaces(block: HTMLElement): void {
  const { value: first } = endsOf(block, false).next()
  if (first instanceof Text) first.data = first.data.replace(/^ (?=\S)/, '\u00a0')
  // Those within a run have been seen to.
  if (!block.querySelector('br') && !block.textContent.includes('  ')) return
  let before: ChildNode | undefined
  for (const node of endsOf(block, false)) {
    if (node instanceof Text && node.data.startsWith(' '))
      if (before instanceof HTMLBRElement) node.data = node.data.replace(/^ (?=\S)/, '\u00a0')
      else if (before instanceof Text) before.data = before.data.replace(/ $/, '\u00a0')
    before = node
  }
}

/** What holds nothing else, from the beginning or from the end. Marks without text aren't seen. */
function* endsOf(node: Node, back: boolean): Generator<ChildNode> {
  let next = back ? node.lastChild : node.firstChild
  while (next) {
    const after = back ? next.previousSibling : next.nextSibling
    if (next.hasChildNodes()) yield* endsOf(next, back)
    else if (!(next instanceof HTMLDataElement)) yield next
    next = after
  }
}

/**
 * Of the spaces at the end of a paragraph leaves one, which nobody sees: it parts two words when the next paragraph joins this
 * one. Those that stand for a line to write on stay: underlined ones, and fields.
 */
export function trimEnd(block: HTMLElement): void {
  const emptied: Text[] = []
  for (const node of endsOf(block, true)) {
    if (!(node instanceof Text) || isUnderlined(node, block) || isInField(node)) break
    const text = node.data.replace(/[ \u00a0]+$/, '')
    if (text) {
      const parts = text !== node.data || emptied.some(one => changeOf(one) === changeOf(node))
      node.data = parts ? `${text} ` : text
      break
    }
    emptied.push(node)
  }
  for (const node of emptied) removeWithLook(node)
}

export function trimStart(text: HTMLElement): void {
  const { value: first } = endsOf(text, false).next()
  if (!(first instanceof Text)) return
  first.data = first.data.replace(/^\s+/, '')
  if (!first.data) removeWithLook(first)
}

const changeOf = ({ parentElement }: Text) => parentElement?.closest('ins,del')

/** An element that only gave it a look would still make its line higher. */
function removeWithLook(node: ChildNode): void {
  const { parentElement } = node
  node.remove()
  if (parentElement?.matches('span:not([class]):empty')) removeWithLook(parentElement)
}

const isInField = ({ parentElement }: Text): boolean =>
  parentElement?.closest('data:not([value^="#"])') !== null

/** The page doesn't show the last break of a block: what the file ends with one more line needs one more. */
export function keepLastBreak({ docx }: Story, block: HTMLElement): void {
  const { value: last } = endsOf(block, true).next()
  if (last instanceof HTMLBRElement) last.after(make(docx, 'br'))
}

function isUnderlined(text: Text, block: Element): boolean {
  for (let around = text.parentElement; around && around !== block; around = around.parentElement)
    if (around.getAttribute('style')?.includes('underline')) return true
  return false
}
