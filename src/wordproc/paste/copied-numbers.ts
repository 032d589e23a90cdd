// Other programs know nothing of numbers that are only drawn: clauses that are copied bring theirs as text. Back in their
// document they are counted again; in another one they keep the numbers by which people know them.
import { COPIED_NUMBER, JOINED, newListName } from '../../richtext/foreign/read-html'
import { keepCounting, numbersIn, setClause } from '../../richtext/foreign/seen-signs'
import { gapOf } from '../../richtext/model/clauses'
import { isAtEdge } from '../../richtext/model/lines'
import { $, $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

const GAPS = { tab: '\t', space: '', none: '' }

/** The answer readies clauses that are about to come in. */
export function startCopiedNumbers(editor: Editor): (source: Document) => void {
  const { root, signal } = editor
  let name = ''
  editor.on('load', () => {
    name = `${Math.random()}`
  })
  root.addEventListener(
    'copy',
    () => {
      const selection = getSelection()
      if (!selection?.rangeCount || selection.isCollapsed) return
      const range = selection.getRangeAt(0).cloneRange()
      const clauses = $$(`[data-shown]:not([${JOINED}])`, root).filter(clause => bringsNumber(range, clause))
      if (clauses.length === 0) return
      const marks = clauses.map(clause => {
        const text = (clause.dataset.shown ?? '') + GAPS[gapOf(clause)]
        const mark = h('span', { [COPIED_NUMBER]: name, style: { whiteSpace: 'pre' } }, text)
        clause.prepend(mark)
        return mark
      })
      const [first] = marks
      const { startContainer, startOffset, endContainer, endOffset } = range
      if (first && clauses[0]?.contains(startContainer))
        selection.setBaseAndExtent(
          first,
          0,
          selection.getRangeAt(0).endContainer,
          selection.getRangeAt(0).endOffset,
        )
      // The browser writes the clipboard when those who hear of the copy are done.
      setTimeout(() => {
        for (const mark of marks) mark.remove()
        selection.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset)
      })
    },
    { signal },
  )
  return ({ body }) => {
    const from = $(`[data-list] [${COPIED_NUMBER}]`, body)?.getAttribute(COPIED_NUMBER)
    if (from && from !== name) keepNumbers(editor, body)
  }
}

function keepNumbers(editor: Editor, body: HTMLElement): void {
  const clauseFor = keepCounting(newListName(editor))
  for (const block of $$('[data-list][data-shown]', body)) {
    const { list = '', level, num: sign = '', shown = '' } = block.dataset
    setClause(block, clauseFor(list, Number(level ?? 0), { sign, numbers: numbersIn(sign, shown) }))
  }
}

/** Words from within a clause have no number; what goes on over its edge has. */
function bringsNumber(range: Range, clause: HTMLElement): boolean {
  if (!range.intersectsNode(clause)) return false
  const [start, end] = [range.cloneRange(), range.cloneRange()]
  start.collapse(true)
  end.collapse(false)
  if (!clause.contains(start.startContainer))
    return !clause.contains(end.startContainer) || !isAtEdge(end, clause, true)
  return (
    isAtEdge(start, clause, true) && (!clause.contains(end.startContainer) || isAtEdge(end, clause, false))
  )
}
