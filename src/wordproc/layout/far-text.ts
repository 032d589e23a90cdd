// While someone types in a long document, the blocks far from the window are invisible. Nobody sees it but the
// browser: at each key it reads all visible text of the document to the keyboard of the system, for its
// suggestions, and that took longer than everything else together. The layout doesn't change by it. To hide them and to
// show them again takes as long as some letters, so they stay away as long as one types and goes about in the
// neighbourhood, and are back before anything reaches them.
import { childHolding, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

/** Documents of fewer pages are read in no time. */
const LONG = 10
/** Who rests so long has stopped typing, in ms. */
const REST = 5000
/** Who has put the caret somewhere is about to type. */
const SOON = 250
/**
 * Other browsers look at each key for the first and the last place where a caret may stand, and would go through all that
 * is invisible. At the end notes and comments may stand behind the text.
 */
const ENDS = ':first-child, :nth-last-child(-n+3)'
/** Heights of the window above and below it that stay visible, and how many of them may be scrolled away. */
const BESIDE = 3
const SCROLLED = 1

const TYPES = /^(Enter|Backspace|Delete|Shift|Dead|Process|Unidentified)$/
const GOES_ABOUT = /^(Arrow\w+|Home|End)$/
/** With the Control key: undo, redo, paste, looks and saving. Where they lead far away, the selection tells. */
const STAYS = /^(Control|Meta)|^Key[ZYVBIUELRJS]$/

export function startFarText(editor: Editor): void {
  const { root, desk } = editor
  const style = h('style')
  let rest = 0
  let soon = 0
  /** What stays visible, and where the window was. */
  let near: [first: number, last: number] | undefined
  let scrolledFrom = 0
  /** The block that held the selection when it was looked at last. */
  let home: Node | undefined

  const show = () => {
    clearTimeout(soon)
    clearTimeout(rest)
    if (near) style.remove()
    near = undefined
  }
  const hide = () => {
    clearTimeout(soon)
    clearTimeout(rest)
    rest = window.setTimeout(show, REST)
    if (near || editor.pageStarts.length < LONG) return
    near = nearBlocks(editor)
    home = undefined
    scrolledFrom = desk.scrollTop
    const [first, last] = near
    style.textContent = `#${root.id} > :not(:nth-child(n+${first}):nth-child(-n+${last}), ${ENDS}) { visibility: hidden }`
    document.head.append(style)
  }
  /** New lines push the last of the visible blocks away. */
  const isNear = (block: Node | undefined) => {
    const at = placeOf(root, block)
    return near !== undefined && at >= near[0] && at < near[1]
  }

  // Never in the middle of a change: text that comes without keys, such as a suggested word, gets its caret from the
  // browser, which counts the visible letters before and after.
  document.addEventListener(
    'keydown',
    ({ key, code, ctrlKey, metaKey, altKey, shiftKey, target }) => {
      const isHere = !altKey && target instanceof Node && root.contains(target)
      const isPlain = isHere && !ctrlKey && !metaKey
      if (isPlain ? !shiftKey && GOES_ABOUT.test(key) : isHere && STAYS.test(code)) return
      if (!isPlain || !(key.length === 1 || TYPES.test(key))) show()
      else if (near || key !== 'Shift') hide()
    },
    true,
  )
  root.addEventListener('click', () => {
    clearTimeout(soon)
    if (root.isContentEditable && getSelection()?.isCollapsed) soon = window.setTimeout(hide, SOON)
  })
  document.addEventListener('selectionchange', () => {
    const { anchorNode = null, focusNode = null } = getSelection() ?? {}
    const [start, end] = [childHolding(root, anchorNode), childHolding(root, focusNode)]
    // Each letter moves the caret, most often in its block.
    if (!near || (start === home && end === home)) return
    home = start
    if (!isNear(start) || !isNear(end)) show()
  })
  for (const event of ['beforeprint', 'blur'] as const) addEventListener(event, show, true)
  desk.addEventListener(
    'scroll',
    () => {
      clearTimeout(soon)
      if (near && Math.abs(desk.scrollTop - scrolledFrom) > SCROLLED * desk.clientHeight) show()
    },
    { passive: true },
  )
}

/** The place of a block, from 1; 0 when it is none. */
const placeOf = (root: Element, block: Node | undefined): number =>
  [...root.children].indexOf(block as Element) + 1

/** Places of the first and the last block, from 1, that stand near the window or hold the caret. */
function nearBlocks({ root, desk }: Editor): [number, number] {
  const window = desk.getBoundingClientRect()
  const [top, bottom] = [window.top - BESIDE * window.height, window.bottom + BESIDE * window.height]
  const blocks = [...root.children]
  let first = Math.max(0, placeOf(root, childHolding(root, getSelection()?.anchorNode)) - 1)
  let last = first
  while (first > 0 && (blocks[first]?.getBoundingClientRect().top ?? top) > top) first--
  while (last < blocks.length && (blocks[last]?.getBoundingClientRect().bottom ?? bottom) < bottom) last++
  return [first, last + 1]
}
