// What stands before the items of a list looks like the text that it belongs to, as in files and on paper elsewhere: as
// large as the end of its line, and beside text that isn't at the left edge. Style sheets can't look into an item.
import { lineOf } from '../../richtext/model/lines'
import { firstLine } from '../../richtext/model/list-items'
import type { Editor } from '../editing/editor'

const REST = 40

/** What the style sheet of the document draws. */
interface Mark {
  readonly item: HTMLElement
  readonly looks: Readonly<Record<'--mark-size' | '--item-size' | '--mark-place', string>>
}

function textsIn(nodes: readonly Node[]): Text[] {
  return nodes.flatMap(node => {
    if (node instanceof Text) return node.data.trim() ? [node] : []
    return textsIn([...node.childNodes])
  })
}

/** Some element between the text and the item says how large it is. */
function hasOwnSize(text: Text, item: Element): boolean {
  for (let at = text.parentElement; at && at !== item; at = at.parentElement)
    if (at.style.fontSize) return true
  return false
}

function markOf(item: HTMLElement): Mark {
  const line = firstLine(item)
  const last = textsIn(lineOf(line)).at(-1)
  // Raised digits are small.
  const size = getComputedStyle(last?.parentElement?.closest(':not(sub,sup)') ?? line).fontSize
  const usual = getComputedStyle(item.style.fontSize ? item : (item.parentElement ?? item)).fontSize
  const isOther = size !== usual
  // A line is at least as high as its item's own letters, also where there are none.
  const isWhole = isOther && textsIn([item]).every(text => hasOwnSize(text, item))
  const isAside = /center|right|end/.test(getComputedStyle(line).textAlign)
  const isWithin = line !== item && (isAside || item.parentElement?.classList.contains('ml'))
  return {
    item,
    looks: {
      '--mark-size': isOther && !isWhole ? size : '',
      '--item-size': isWhole ? size : '',
      '--mark-place': isWithin ? 'within' : isAside ? 'inside' : '',
    },
  }
}

const marksIn = (node: Node): Mark[] =>
  node instanceof HTMLElement ? Array.from(node.querySelectorAll('li'), markOf) : []

function draw(marks: readonly Mark[]): void {
  for (const { item, looks } of marks)
    for (const [name, value] of Object.entries(looks)) {
      if (item.style.getPropertyValue(name) === value) continue
      item.style.setProperty(name, value)
      if (!item.getAttribute('style')) item.removeAttribute('style')
    }
}

export function startListMarks(editor: Editor): void {
  const marks = editor.blocks.memo(marksIn)
  const run = () => draw(marks().flat())
  editor.on('load', run)
  // The text's own size may be another one now.
  editor.on('settings', () => draw([...editor.root.childNodes].flatMap(marksIn)))
  editor.refresh({ delay: REST, while: 'li', run })
}
