// Looks that somebody changed before the file came here. The page shows the new ones, and the file keeps the record of what
// was there before (`richtext/model/former-looks.ts`) until the change is accepted. What is written beside them looks the same,
// but nobody changed it: the record stays with the old text.
import { lineAround } from '../../richtext/model/changed-ends'
import { isMark } from '../../richtext/model/file-marks'
import { dropFormerLook, hasFormerLook } from '../../richtext/model/former-looks'
import { isBlank, neighbourOf } from '../../richtext/model/lines'
import type { EditWatcher } from '../../richtext/surface/edits'
import { type Piece, piecesIn } from '../comments/marked-text'
import type { Editor } from '../editing/editor'
import { linesIn } from './changes'

/** Letters and lines that bear such a record. */
export const RECORDED = '[data-letters*="-"],[data-own*="-"]:not(img)'

export function createLookGuard(editor: Editor): EditWatcher {
  /** The line into which text comes; others that hold nothing else came with it, and so did their tables. */
  let home: Element | null = null

  return {
    place(caret) {
      home = lineAround(caret.startContainer)
    },

    insert(range) {
      const lines = linesIn(editor, range)
      const pieces = piecesIn(range)
      const fresh = new Set(pieces)
      const isFresh = (element: Element) =>
        !element.contains(home) && piecesOf(element).every(piece => fresh.has(piece))
      const seen = new Set<Element>()
      for (const line of lines)
        for (let block: Element | null = line; block && !seen.has(block); block = block.parentElement) {
          seen.add(block)
          if (block === editor.root || !isFresh(block)) break
          dropFormerLook(block)
        }
      const apart = pieces.filter(standApart)
      const [first, last] = [pieces[0], pieces.at(-1)]
      if (apart.length === 0 || !first || !last) return
      if (first instanceof Text) range.setStart(first, 0)
      else range.setStartBefore(first)
      if (last instanceof Text) range.setEnd(last, last.length)
      else range.setEndAfter(last)
    },

    part: () => () => {
      const place = getSelection()?.anchorNode
      const last = place && lineAround(place)
      const first = last && neighbourOf(editor.root, last, true)
      for (const line of [first, last]) if (line && isBlank(line)) dropFormerLook(line)
    },
  }
}

function piecesOf(element: Element): Piece[] {
  const all = document.createRange()
  all.selectNodeContents(element)
  return piecesIn(all)
}

/** Takes what came in out of the letters with a record; false where there is none. */
function standApart(piece: Piece): boolean {
  const look = piece.parentElement?.closest('[data-letters]')
  if (!look || !hasFormerLook(look)) return false
  let part: Element | Text = piece
  while (part !== look && part.parentElement) {
    const around: HTMLElement = part.parentElement
    if (!isMark(around)) standAlone(part, around)
    part = around
  }
  dropFormerLook(look)
  return true
}

/** Leaves an element only to one of its nodes; the others get elements like it. */
function standAlone(node: ChildNode, around: HTMLElement): void {
  const nodes = [...around.childNodes]
  const place = nodes.indexOf(node)
  const others = (some: readonly ChildNode[]) => {
    const like = around.cloneNode(false) as HTMLElement
    like.append(...some)
    return like
  }
  const [before, behind] = [nodes.slice(0, place), nodes.slice(place + 1)]
  if (behind.length > 0) {
    around.after(others(behind))
    around.removeAttribute('data-end')
  }
  if (before.length === 0) return
  const like = others(before)
  like.removeAttribute('data-end')
  around.before(like)
}
