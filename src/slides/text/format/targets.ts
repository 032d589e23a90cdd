// Where a formatting command acts: on the text that is being typed, else on the whole texts of the selected elements.

import { hasParagraphs, type SlideElement, type TableElement } from '../../../deck/elements'
import type { TextRun } from '../../../deck/text/types'
import type { TextSurface } from '../../../richtext/surface/text-surface'
import type { MarkedCells } from '../../elements/tables/marked-cells'
import type { Stage } from '../../stage/stage'
import type { OpenText, TextEditing } from '../edit-text'
import { growBoxes } from '../grow-box'

/** Text boxes, and shapes that carry text. */
export type TextEl = OpenText['el']

export interface Formatting {
  readonly typing: TextEditing
  /** Cells of a table that is being edited have looks of their own. */
  readonly cells: MarkedCells
  /** The selected texts. */
  texts(stage: Stage): TextEl[]
  /** One change for undo. Tables have looks of their own and are left out. */
  change(
    stage: Stage,
    onTyped: (surface: TextSurface) => void,
    onTexts: (els: readonly TextEl[]) => void,
  ): void
  /** The same with tables, which have one font, size and colour for all of their text. */
  changeAll(
    stage: Stage,
    onTyped: (surface: TextSurface) => void,
    onEls: (els: readonly (TextEl | TableElement)[]) => void,
  ): void
}

export function createFormatting(typing: TextEditing, cells: MarkedCells): Formatting {
  function act<El extends SlideElement>(
    stage: Stage,
    onTyped: (surface: TextSurface) => void,
    onEls: (els: readonly El[]) => void,
    fits: (el: SlideElement) => boolean,
  ): void {
    if (typing.open) {
      // What was typed until now is a step of its own.
      stage.changed([])
      onTyped(typing.open.surface)
      stage.changed([])
      return
    }
    const els = stage.selection.els.filter((el): el is El => fits(el))
    if (!els.length) return
    // Whoever types in a table goes on there.
    const area = cells.rect()
    const putCaretBack = stage.hooks.keepCaret()
    stage.hooks.endText()
    onEls(els)
    growBoxes(stage, els)
    stage.changed(els)
    const [first] = els
    if (!area || first?.type !== 'table') return
    cells.resume(first, area)
    putCaretBack()
  }
  return {
    typing,
    cells,
    texts: ({ selection }) => selection.els.filter(hasParagraphs),
    change: (stage, onTyped, onTexts) => act(stage, onTyped, onTexts, hasParagraphs),
    changeAll: (stage, onTyped, onEls) =>
      act(stage, onTyped, onEls, el => el.type === 'table' || hasParagraphs(el)),
  }
}

export const runsOf = (els: readonly (TextEl | TableElement)[]): TextRun[] =>
  els.flatMap(el => (el.type === 'table' ? [] : (el.paras ?? []).flatMap(({ runs }) => runs)))
