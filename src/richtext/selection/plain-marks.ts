// Comments and tracked changes are drawn with colours and lines, which the browser takes for looks of the text: it would
// call inserted text underlined. While something reads or copies looks, the marks are drawn like any text.

const PLAIN = 'plain-marks'
const MARKS = 'ins,del,.cmt'

/** Runs with plain marks where the selection has to do with any. */
export function withPlainMarks<Answer>(run: () => Answer): Answer {
  const selection = getSelection()
  if (!selection?.rangeCount) return run()
  const { commonAncestorContainer: common } = selection.getRangeAt(0)
  const home = common instanceof Element ? common : common.parentElement
  if (selection.isCollapsed) return atCaret(home, run)
  const { classList } = document.documentElement
  if (classList.contains(PLAIN) || !(home?.closest(MARKS) || home?.querySelector(MARKS))) return run()
  classList.add(PLAIN)
  try {
    return run()
  } finally {
    classList.remove(PLAIN)
  }
}

/** A letter is typed: of thousands of changes only the one around the caret is drawn anew. */
function atCaret<Answer>(home: Element | null, run: () => Answer): Answer {
  const change = home?.closest<HTMLElement>('ins,del')
  if (!change || change.style.textDecorationLine) return run()
  change.style.textDecorationLine = 'none'
  try {
    return run()
  } finally {
    change.style.textDecorationLine = ''
    if (!change.getAttribute('style')) change.removeAttribute('style')
  }
}

/** Keeps marks plain until the event that is under way is over. */
export function plainMarksForNow(): void {
  document.documentElement.classList.add(PLAIN)
  setTimeout(() => document.documentElement.classList.remove(PLAIN))
}
