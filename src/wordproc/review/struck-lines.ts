// Beside paragraphs that are struck out with their ends. What is written there would go on in the next paragraph once they
// are gone, so it gets one of its own, in the place that they leave.
import { endOf, hasLiveText, lineAround, rowChange } from '../../richtext/model/changed-ends'
import { isClause, placeLike } from '../../richtext/model/clause-places'
import { clauseOf } from '../../richtext/model/clauses'
import { caretInside, isAtEdge, isBlank, neighbourOf } from '../../richtext/model/lines'
import { lift } from '../../richtext/model/list-items'
import { CELLS, LISTS } from '../../richtext/model/pieces'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { lineBehind } from './changes'

/** Nothing is left of a paragraph but what is struck out. */
export const isStruckText = (line: Element | undefined): line is Element =>
  line !== undefined && !line.matches(CELLS) && !isBlank(line) && !hasLiveText(line)

/** The same where its end is struck out as well. */
export function isStruckOut(line: Element): boolean {
  const row = line.closest('tr')
  return endOf(line, 'del') !== undefined && isStruckText(line) && !(row && rowChange(row, 'del'))
}

/** Opens a new paragraph for what comes in beside a struck-out one, and leads the caret there. */
export function openLine(editor: Editor, caret: Range): Element | undefined {
  const struck = lineAround(caret.startContainer)
  if (!struck || !isStruckOut(struck)) return undefined
  const line = struck.cloneNode(false) as HTMLElement
  for (const name of ['id', 'data-bm']) line.removeAttribute(name)
  line.append(h('br'))
  const isBehind =
    lineBehind(editor, struck) && !isAtEdge(caret, struck, true) && !struck.querySelector(LISTS)
  struck[isBehind ? 'after' : 'before'](line)
  if (isBehind) takePlace(editor, line)
  const { startContainer, startOffset } = caretInside(line, false)
  caret.setStart(startContainer, startOffset)
  caret.collapse(true)
  return line
}

/** Behind points that are struck out with the one above them, a new one stands in the place of that one. */
export function takePlace({ root }: Editor, line: HTMLElement): void {
  const isOfKind = (block: Element | null): block is HTMLElement =>
    block?.localName === line.localName && isStruckOut(block)
  if (isClause(line))
    for (
      let before = neighbourOf(root, line, true);
      isOfKind(before);
      before = neighbourOf(root, before, true)
    ) {
      const [own, other] = [clauseOf(line), clauseOf(before)]
      if (own && other && own.list === other.list && other.level < own.level) placeLike(line, before)
    }
  else
    for (;;) {
      const above = line.parentElement?.closest('li') ?? null
      const siblings = [...(line.parentElement?.children ?? [])]
      if (!isOfKind(above) || !siblings.slice(0, siblings.indexOf(line)).every(isStruckOut)) return
      lift(line)
    }
}
