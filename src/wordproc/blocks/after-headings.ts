// Behind a heading or a caption text goes on as it was before.
import {
  type BodyLooks,
  bodyLooks,
  goOnWith,
  innermost,
  looksGivenUp,
} from '../../richtext/format/body-looks'
import { typeBreak } from '../../richtext/input/put-text'
import { isClause } from '../../richtext/model/clause-places'
import { isAtEdge, isBlank } from '../../richtext/model/lines'
import { caretAt, select } from '../../richtext/selection/select'
import { blockOf } from '../../richtext/surface/primitives'
import type { Editor } from '../editing/editor'

const HEADINGS = 'h1,h2,h3,h4,h5,h6,.caption'

export function startAfterHeadings(editor: Editor): void {
  editor.onInput('lists', ({ inputType }, caret) => {
    const heading = blockOf(editor, caret.startContainer)
    if (inputType !== 'insertParagraph' || !caret.collapsed || !heading?.matches(HEADINGS)) return false
    if (heading.parentElement?.matches('li') || isBlank(heading) || !isAtEdge(caret, heading, false))
      return false
    const looks = looksBefore(editor, heading)
    editor.checkpoint()
    typeBreak(editor, 'insertParagraph')
    const next = blockOf(editor, getSelection()?.anchorNode ?? null)
    if (next?.localName === 'p' && next !== heading) {
      goOnWith(next, looks)
      select(editor, caretAt(innermost(next), 0))
    }
    editor.changed()
    return true
  })
}

/** Those of the text above; where the document begins with headings, those that they had as text. */
function looksBefore(editor: Editor, heading: HTMLElement): BodyLooks | undefined {
  let given = looksGivenUp(heading)
  for (let at = heading.previousElementSibling; at instanceof HTMLElement; at = at.previousElementSibling) {
    if (isBody(at)) return bodyLooks(editor, at)
    given ??= looksGivenUp(at)
  }
  return given
}

/** Centred lines and those at the right belong to title pages, formulas and signatures. */
const isBody = (block: HTMLElement): boolean =>
  block.matches('p:not(.caption)') &&
  !isClause(block) &&
  block.textContent.trim() !== '' &&
  !['center', 'right', 'end'].includes(getComputedStyle(block).textAlign)
