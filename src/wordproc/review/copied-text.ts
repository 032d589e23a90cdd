// What is copied is the text as it reads now; deleted text is copied only by itself. The browser writes the clipboard from
// what it draws, so what was struck out isn't drawn for that moment.
import { JOINED } from '../../richtext/foreign/read-html'
import { endOf, hasLiveText } from '../../richtext/model/changed-ends'
import type { Off } from '../../shell/base/events'
import type { Editor } from '../editing/editor'
import { changeAround, lineBehind, linesIn } from './changes'

const GONE = 'gone'
/** Drawn in one line with the paragraph before, as which the clipboard has them then. */
const IN_LINE = 'in-line'

export function hideWhileCopied(editor: Editor): Off {
  const { root } = editor
  const end = new AbortController()
  const signal = AbortSignal.any([end.signal, editor.signal])
  let marked: readonly Element[] = []
  const hide = () => {
    const { lastRange } = editor
    if (changeAround(lastRange?.commonAncestorContainer ?? null)?.localName === 'del') return
    marked = lastRange ? linesIn(editor, lastRange) : []
    markLines(editor, marked)
    root.classList.add('without-deleted')
    setTimeout(show)
  }
  const show = () => {
    root.classList.remove('without-deleted')
    for (const line of marked) {
      line.classList.remove(GONE, IN_LINE)
      if (!line.className) line.removeAttribute('class')
      line.removeAttribute(JOINED)
    }
    marked = []
  }
  for (const event of ['copy', 'cut']) document.addEventListener(event, hide, { capture: true, signal })
  // What is cut is marked now: a caret can't stand where all of the text is hidden.
  root.addEventListener('beforeinput', show, { capture: true, signal })
  return () => end.abort()
}

/** Lines whose ends are struck out read as one with the next; those without any other text are gone. */
function markLines(editor: Editor, lines: readonly Element[]): void {
  let joined: Element[] = []
  let isBesideRun = false
  const end = (last?: Element) => {
    const stay = joined.filter(hasLiveText)
    for (const line of joined)
      if (!stay.includes(line) && (stay.length > 0 || line !== last)) line.classList.add(GONE)
    const upToLast = joined.slice(0, joined.findLastIndex(hasLiveText))
    // Ends of cells are those of their rows.
    const isRun = stay.length > 1 && upToLast.every(line => lineBehind(editor, line))
    if (isRun) for (const line of stay.slice(1)) line.setAttribute(JOINED, '')
    // Two such runs one below the other would be drawn as one.
    const isInLine = isRun && !isBesideRun
    if (isInLine) for (const line of stay) line.classList.add(IN_LINE)
    isBesideRun = isInLine
    joined = []
  }
  for (const line of lines) {
    joined.push(line)
    if (!endOf(line, 'del')) end(line)
  }
  end()
}
