// While someone types in a long document, the blocks far from the window are invisible. Nobody sees it but the
// browser: at each key it reads all visible text of the document to the keyboard of the system, for its
// suggestions, and that took longer than everything else together. The layout doesn't change by it, and before
// anything but typing happens, the whole document is back.
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

/** Documents of fewer pages are read in no time. */
const LONG = 10
/** Typing rests after so many ms. */
const REST = 1500
/**
 * Other browsers look at each key for the first and the last place where a caret may stand, and would go through all that
 * is invisible. At the end notes and comments may stand behind the text.
 */
const ENDS = ':first-child, :nth-last-child(-n+3)'
/** Heights of the window above and below it that stay visible. */
const BESIDE = 2

export function startFarText(editor: Editor): void {
  const { root, desk } = editor
  const style = h('style')
  let timer = 0

  const show = () => {
    if (!timer) return
    clearTimeout(timer)
    timer = 0
    style.remove()
  }
  const hide = () => {
    const [first, last] = nearBlocks(editor)
    const near = `:nth-child(n+${first}):nth-child(-n+${last})`
    style.textContent = `#${root.id} > :not(${near}, ${ENDS}) { visibility: hidden }`
    document.head.append(style)
  }

  // Never in the middle of a change: text that comes without keys, such as a suggested word, gets its caret from the
  // browser, which counts the visible letters before and after.
  document.addEventListener(
    'keydown',
    ({ key, ctrlKey, metaKey, altKey, target }) => {
      const types = key.length === 1 || /^(Enter|Backspace|Delete|Shift|Dead|Process|Unidentified)$/.test(key)
      if (!types || ctrlKey || metaKey || altKey || !(target instanceof Node && root.contains(target)))
        return show()
      if (!timer && (key === 'Shift' || editor.pageStarts.length < LONG)) return
      if (!timer) hide()
      clearTimeout(timer)
      timer = window.setTimeout(show, REST)
    },
    true,
  )
  for (const event of ['pointerdown', 'beforeprint', 'blur'] as const) addEventListener(event, show, true)
  desk.addEventListener('scroll', show, { passive: true })
}

/** Places of the first and the last block, from 1, that stand near the window or hold the caret. */
function nearBlocks({ root, desk }: Editor): [number, number] {
  const window = desk.getBoundingClientRect()
  const [top, bottom] = [window.top - BESIDE * window.height, window.bottom + BESIDE * window.height]
  let block = getSelection()?.anchorNode ?? null
  while (block && block.parentNode !== root) block = block.parentNode
  const blocks = [...root.children]
  let first = Math.max(0, blocks.indexOf(block as Element))
  let last = first
  while (first > 0 && (blocks[first]?.getBoundingClientRect().top ?? top) > top) first--
  while (last < blocks.length && (blocks[last]?.getBoundingClientRect().bottom ?? bottom) < bottom) last++
  return [first, last + 1]
}
