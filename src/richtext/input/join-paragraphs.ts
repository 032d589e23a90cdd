// Deleting over the edge of a paragraph. The text that comes up joins the paragraph before as if it had been
// typed there; the browser alone would write the look that it had into it. A page break or a line on the way is
// taken away, contents and notes are left whole.
import { h } from '../../shell/ui/dom'
import { blockOf } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'

const TEXT_BLOCKS = 'p,h1,h2,h3,h4,h5,h6,pre'
const BREAKS = '.page-break,hr'

export function startJoining(surface: TextSurface): void {
  surface.root.addEventListener(
    'beforeinput',
    event => {
      const selection = getSelection()
      if (event.defaultPrevented || !selection?.rangeCount) return
      const range = selection.getRangeAt(0)
      if (!range.collapsed) {
        // What replaces a selection is typed by the browser after it is gone.
        const replaces = /^insert(Text|Paragraph|LineBreak)$/.test(event.inputType)
        if (!replaces && !/^delete(Content|By)/.test(event.inputType)) return
        const [first, last] = [range.startContainer, range.endContainer].map(node => blockOf(surface, node))
        if (!first || !last || first === last || !areNeighbours(first, last)) return
        surface.checkpoint()
        range.deleteContents()
        join(first, last, selection)
        if (replaces) return
      } else {
        const back = event.inputType === 'deleteContentBackward'
        if (!back && event.inputType !== 'deleteContentForward') return
        const block = blockOf(surface, range.startContainer)
        const beyond =
          block &&
          isAtEdge(range, block, back) &&
          (back ? block.previousElementSibling : block.nextElementSibling)
        if (!block || !(beyond instanceof HTMLElement)) return
        const [first, last] = back ? [beyond, block] : [block, beyond]
        const isBreak = beyond.matches(BREAKS)
        if (isBreak || areNeighbours(first, last)) {
          surface.checkpoint()
          if (isBreak) beyond.remove()
          else join(first, last, selection)
        } else if (beyond.isContentEditable) return
      }
      event.preventDefault()
      surface.changed()
    },
    { signal: surface.signal },
  )
}

/** Blocks of plain text side by side, as far as a selection reaches from one to the other. */
function areNeighbours(first: Element, last: Element): boolean {
  return first.parentNode === last.parentNode && first.matches(TEXT_BLOCKS) && last.matches(TEXT_BLOCKS)
}

/** Nothing stands between the caret and the edge of its block. */
function isAtEdge(caret: Range, block: Element, start: boolean): boolean {
  const between = document.createRange()
  between.selectNodeContents(block)
  if (start) between.setEnd(caret.startContainer, caret.startOffset)
  else between.setStart(caret.startContainer, caret.startOffset)
  return !between.toString() && !between.cloneContents().querySelector('img,span.tab')
}

/** The text of the last block goes on in the first one; an empty first one gives way with its looks. */
function join(first: Element, last: Element, selection: Selection): void {
  const isEmpty = (block: Element) => !block.textContent && !block.querySelector('img,[class]')
  if (isEmpty(first)) {
    const nothing = isEmpty(last)
    if (nothing) first.replaceChildren(h('br'))
    ;(nothing ? last : first).remove()
    selection.collapse(nothing ? first : last, 0)
    return
  }
  // The line break that kept an empty paragraph open, or ended the text unseen
  if (first.lastChild instanceof HTMLBRElement) first.lastChild.remove()
  const place = first.childNodes.length
  const before = first.lastChild
  if (!isEmpty(last)) first.append(...last.childNodes)
  last.remove()
  if (before instanceof Text) selection.collapse(before, before.length)
  else selection.collapse(first, place)
}
