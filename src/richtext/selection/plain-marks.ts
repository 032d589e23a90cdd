// Comments and tracked changes are drawn with colours and lines, which the browser takes for looks of the text: it would
// call inserted text underlined. While something reads or copies looks, the marks are drawn like any text.
import { BLOCK_SEL, CELLS } from '../model/pieces'

const PLAIN = 'plain-marks'
const MARKS = 'ins,del,.cmt'

/** Runs with plain marks where the selection has to do with any. */
export function withPlainMarks<Answer>(run: () => Answer): Answer {
  const selection = getSelection()
  if (!selection?.rangeCount) return run()
  const { commonAncestorContainer: common } = selection.getRangeAt(0)
  const home = common instanceof Element ? common : common.parentElement
  // A letter is typed: of thousands of marks only those of its line are drawn anew. The browser reads the looks of a
  // caret off the letter beside it, so a mark needn't be around the caret to be taken for one.
  const line = selection.isCollapsed ? home?.closest(`${BLOCK_SEL},${CELLS}`) : null
  const drawn = line ?? document.documentElement
  if (drawn.classList.contains(PLAIN) || !(home?.closest(MARKS) || (line ?? home)?.querySelector(MARKS)))
    return run()
  drawn.classList.add(PLAIN)
  try {
    return run()
  } finally {
    drawn.classList.remove(PLAIN)
    // A line that was parted gave it to the next one.
    const lines = line ? [line, ...document.querySelectorAll(`body .${PLAIN}`)] : []
    for (const one of lines) {
      one.classList.remove(PLAIN)
      if (one.classList.length === 0) one.removeAttribute('class')
    }
  }
}

/** Keeps marks plain until the event that is under way is over. */
export function plainMarksForNow(): void {
  document.documentElement.classList.add(PLAIN)
  setTimeout(() => document.documentElement.classList.remove(PLAIN))
}
