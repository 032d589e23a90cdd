// While changes aren't tracked, text is written and deleted for good, also beside the changes that somebody else has
// made. It must not become a part of them, or it would come and go with them.
import { type ChangeKind, endOf, endsOf, lineAround } from '../../richtext/model/changed-ends'
import { roomOf } from '../../richtext/model/lines'
import type { EditWatcher } from '../../richtext/surface/edits'
import type { Editor } from '../editing/editor'
import { changeAround, dropEnd, isInserted, lineBehind, linesIn, putEnd } from './changes'
import { copiedEnds, leaveChanges, partLine } from './record-edits'
import { openLine } from './struck-lines'

export function createGuard(editor: Editor): EditWatcher {
  /** The line into which text comes: its changed ends, and whether it came in as a whole. */
  let home: { ends: HTMLElement[]; isNew: boolean } = { ends: [], isNew: false }

  return {
    place(caret, isEnd) {
      leaveChanges(editor, caret)
      if (!isEnd) openLine(editor, caret)
      const line = lineAround(caret.startContainer)
      if (line) handOn(editor, line)
      home = { ends: line ? copiedEnds(line) : [], isNew: line !== null && isInserted(line) }
    },

    insert(range) {
      const lines = linesIn(editor, range)
      const last = lines.at(-1)
      if (!last || changeAround(range.commonAncestorContainer)) return
      for (const line of lines) for (const end of endsOf(line)) if (line !== last || home.isNew) dropEnd(end)
      // A paragraph that holds text of its own from now on stays one.
      if (!home.isNew)
        for (const end of home.ends) if (!endOf(last, end.localName as ChangeKind)) putEnd(last, end)
    },

    part: caret => partLine(editor, caret, () => undefined),

    take(range) {
      const lines = linesIn(editor, range)
      const [first, last] = [lines[0], lines.at(-1)]
      if (!first || !last || roomOf(editor.root, first) !== roomOf(editor.root, last)) return () => undefined
      // Where the last line came in as a whole, the first one keeps its end.
      const left = first !== last && endOf(last, 'ins') && isInserted(last) ? first : last
      const ends = copiedEnds(left)
      return ({ startContainer }) => {
        const line = lineAround(startContainer)
        if (!line) return
        for (const end of endsOf(line)) dropEnd(end)
        for (const end of ends) putEnd(line, end)
      }
    },
  }
}

/** Paragraphs that came in behind this one carry the ends that came with them, and this one keeps its own. */
function handOn(editor: Editor, line: Element): void {
  const end = endOf(line, 'ins')
  if (!end || isInserted(line)) return
  let last: Element | undefined
  for (let next = lineBehind(editor, line); next && isInserted(next); next = lineBehind(editor, next)) {
    last = next
    if (!endOf(next, 'ins')) break
  }
  if (!last || endOf(last, 'ins')) return
  const copy = end.cloneNode() as HTMLElement
  dropEnd(end)
  putEnd(last, copy)
}
