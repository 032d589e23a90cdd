// Keyboards of phones, and those of languages that are composed, change text without asking. While somebody watches the
// text, the paragraph is compared afterwards: it gets its old text back, and the difference is made again on the road.
import { whenNeeded } from '../../shell/base/when-needed'
import { typeText } from '../input/put-text'
import { removeSelected } from '../input/remove-range'
import { blockIn, roomOf } from '../model/lines'
import { select } from '../selection/select'
import type { TextSurface } from '../surface/text-surface'

interface Snapshot {
  block: Element
  html: string
  text: string
}

export interface Composition {
  /** The browser is about to change the paragraph by itself. */
  begin(): void
  /** It has finished. */
  end(): void
}

export function watchComposition(surface: TextSurface): Composition {
  const { root, signal, edits } = surface
  let before: Snapshot | undefined

  const apply = () => {
    const snapshot = before
    before = undefined
    if (!snapshot?.block.isConnected || !edits.watched) return
    const { block, html, text } = snapshot
    const now = block.textContent ?? ''
    if (now === text) return
    const [head, tail] = commonEnds(text, now)
    block.innerHTML = html
    select(surface, rangeOfLetters(block, head, text.length - tail))
    const typed = now.slice(head, now.length - tail)
    if (typed) typeText(surface, typed)
    else removeSelected(surface, true)
    surface.changed()
  }
  // The browser is still at work on the paragraph when it tells of the end.
  const applySoon = () => void (before && setTimeout(apply))
  root.addEventListener('compositionend', applySoon, { signal })
  root.addEventListener('blur', apply, { signal })
  return {
    begin() {
      const place = getSelection()?.anchorNode
      const block = edits.watched && place ? blockIn(roomOf(root, place), place) : null
      if (block && !before) before = { block, html: block.innerHTML, text: block.textContent ?? '' }
    },
    end: applySoon,
  }
}

/** Whole characters, as people see them: an emoji or a letter with its accent is never cut in two. */
function commonEnds(a: string, b: string): [head: number, tail: number] {
  const most = Math.min(a.length, b.length)
  let [head, tail] = [0, 0]
  while (head < most && a[head] === b[head]) head++
  while (!isBetweenCharacters(a, head) || !isBetweenCharacters(b, head)) head--
  while (tail < most - head && a.at(-1 - tail) === b.at(-1 - tail)) tail++
  while (!isBetweenCharacters(a, a.length - tail) || !isBetweenCharacters(b, b.length - tail)) tail--
  return [head, tail]
}

/** The rules of all scripts take the browser a while to read. */
const characters = whenNeeded(() => new Intl.Segmenter())

const isBetweenCharacters = (text: string, place: number): boolean =>
  place === text.length || characters().segment(text).containing(place)?.index === place

function rangeOfLetters(block: Element, start: number, end: number): Range {
  const range = document.createRange()
  range.selectNodeContents(block)
  range.collapse(false)
  const texts = document.createTreeWalker(block, NodeFilter.SHOW_TEXT)
  let before = 0
  let begun = false
  for (let text = texts.nextNode(); text instanceof Text; text = texts.nextNode()) {
    const behind = before + text.length
    if (!begun && start <= behind) {
      range.setStart(text, start - before)
      begun = true
    }
    if (begun && end <= behind) {
      range.setEnd(text, end - before)
      return range
    }
    before = behind
  }
  return range
}
