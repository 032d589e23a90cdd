// What is copied is the text as it reads now; deleted text is copied only by itself. The browser writes the clipboard from
// what it draws, so what was struck out isn't drawn for that moment.
import { endOf, hasLiveText } from '../../richtext/model/changed-ends'
import type { Off } from '../../shell/base/events'
import type { Editor } from '../editing/editor'
import { changeAround, linesIn } from './changes'

const GONE = 'gone'

export function hideWhileCopied(editor: Editor): Off {
  const { root } = editor
  const end = new AbortController()
  const signal = AbortSignal.any([end.signal, editor.signal])
  let hidden: readonly Element[] = []
  const hide = () => {
    const { lastRange } = editor
    if (changeAround(lastRange?.commonAncestorContainer ?? null)?.localName === 'del') return
    hidden = lastRange ? linesGone(linesIn(editor, lastRange)) : []
    for (const line of hidden) line.classList.add(GONE)
    root.classList.add('without-deleted')
    setTimeout(show)
  }
  const show = () => {
    root.classList.remove('without-deleted')
    for (const line of hidden) {
      line.classList.remove(GONE)
      if (!line.className) line.removeAttribute('class')
    }
    hidden = []
  }
  for (const event of ['copy', 'cut']) document.addEventListener(event, hide, { capture: true, signal })
  // What is cut is marked now: a caret can't stand where all of the text is hidden.
  root.addEventListener('beforeinput', show, { capture: true, signal })
  return () => end.abort()
}

/** Of lines whose ends are struck out one is left: that with text, or the last. */
function linesGone(lines: readonly Element[]): Element[] {
  const gone: Element[] = []
  let joined: Element[] = []
  for (const line of lines) {
    joined.push(line)
    if (endOf(line, 'del')) continue
    const stays = joined.filter(hasLiveText)
    gone.push(...joined.filter(one => (stays.length > 0 ? !stays.includes(one) : one !== line)))
    joined = []
  }
  return [...gone, ...joined.filter(line => !hasLiveText(line))]
}
