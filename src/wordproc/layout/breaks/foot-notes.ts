// Footnotes stand at the foot of the page that has their mark, so the page has less room for text. On the screen their
// texts stay together behind the document, where they are written.
import { $$ } from '../../../shell/base/dom'
import { createRuler, isShown, type Ruler } from './ruler'

/** The line above the notes of a page, with the space around it. */
const RULE = 14
/** Marks whose middles are this close may stand in one line. */
const LINE = 24
/** The most of a page that the notes of one line may take. */
const MOST = 0.6

interface Mark {
  middle: number
  /** What its note takes at the foot of the page. */
  room: number
}

export interface Feet {
  /** The lowest place for text on a page that begins at `top` and has this room for text and notes. */
  limit(top: number, room: number): number
}

/**
 * The notes of a document whose pages have room for `height` px. None when it has no footnotes, or some that no foot of
 * a page can take: without a mark, or too long. Then all of them follow the text.
 */
export function createFeet(
  root: HTMLElement,
  height: number,
  ruler: Ruler = createRuler(root),
): Feet | undefined {
  const notes = $$(':scope > .fn-area > .fn-body', root)
  const texts = new Map(notes.map(text => [text.dataset.fn, text]))
  if (texts.size === 0 || texts.size < notes.length) return undefined
  const marks: Mark[] = []
  for (const mark of $$('.fn-ref', root)) {
    const text = texts.get(mark.dataset.fn)
    if (!text || !isShown(mark)) continue
    texts.delete(mark.dataset.fn)
    const [at, own] = [ruler.box(mark), ruler.box(text)]
    marks.push({ middle: (at.top + at.bottom) / 2, room: own.bottom - own.top + spaceBelow(text) })
  }
  if (texts.size > 0) return undefined
  // Cells of a row stand side by side.
  marks.sort((a, b) => a.middle - b.middle)
  let inLine = 0
  for (const [index, { middle, room }] of marks.entries()) {
    const before = marks[index - 1]
    inLine = before && middle - before.middle < LINE ? inLine + room : room
    if (inLine + RULE > height * MOST) return undefined
  }
  return {
    limit(top, room) {
      let limit = top + room
      let used = RULE
      for (const mark of marks) {
        if (mark.middle < top) continue
        if (mark.middle > limit) break
        used += mark.room
        // A line whose notes don't fit goes over to the next page with them.
        if (mark.middle > top + room - used) return Math.min(limit, mark.middle)
        limit = top + room - used
      }
      return limit
    },
  }
}

/** Spaces between notes and between their paragraphs fall into one, the largest. */
function spaceBelow(text: Element): number {
  const { firstElementChild: first, lastElementChild: last } = text
  const below = [text, last].map(element => element && getComputedStyle(element).marginBottom)
  const above = [text, first].map(element => element && getComputedStyle(element).marginTop)
  return Math.max(...[...below, ...above].map(margin => Number.parseFloat(margin ?? '') || 0))
}
