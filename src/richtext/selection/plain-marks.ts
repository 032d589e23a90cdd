// Comments and tracked changes are drawn with colours and lines, which the browser takes for looks of the text: it would
// call inserted text underlined. While something reads or copies looks, the marks are drawn like any text.

const PLAIN = 'plain-marks'
const MARKS = 'ins,del,.cmt'

/** Runs with plain marks where the selection has to do with any. */
export function withPlainMarks<Answer>(run: () => Answer): Answer {
  const { classList } = document.documentElement
  if (classList.contains(PLAIN) || !isInMarks()) return run()
  classList.add(PLAIN)
  try {
    return run()
  } finally {
    classList.remove(PLAIN)
  }
}

/** Keeps marks plain until the event that is under way is over. */
export function plainMarksForNow(): void {
  document.documentElement.classList.add(PLAIN)
  setTimeout(() => document.documentElement.classList.remove(PLAIN))
}

function isInMarks(): boolean {
  const selection = getSelection()
  if (!selection?.rangeCount) return false
  const { commonAncestorContainer: common } = selection.getRangeAt(0)
  const home = common instanceof Element ? common : common.parentElement
  return Boolean(home?.closest(MARKS) || (!selection.isCollapsed && home?.querySelector(MARKS)))
}
