// Changes of whole paragraphs. A change is a function of one paragraph of the deck. Where a text is being typed, its
// selected paragraphs are read from the screen, changed the same way and written back there.

import type { TextParagraph } from '../../../deck/text/types'
import { styleBlocks } from '../../../richtext/surface/primitives'
import type { TextSurface } from '../../../richtext/surface/text-surface'
import { paragraphOf } from '../../drawing/text/html-to-paras'
import type { Stage } from '../../stage/stage'
import { changeBlock } from '../change-block'
import type { Formatting, TextEl } from './targets'

export type ChangeParagraph = (paragraph: TextParagraph, el: TextEl) => void

export function changeParagraphs(format: Formatting, stage: Stage, change: ChangeParagraph): void {
  format.change(
    stage,
    surface =>
      styleBlocks(surface, block => {
        const el = format.typing.open?.el
        if (el) changeBlock(block, paragraph => change(paragraph, el))
      }),
    els => {
      for (const el of els) {
        el.paras = el.paras?.length ? el.paras : [{ runs: [] }]
        for (const paragraph of el.paras) change(paragraph, el)
      }
    },
  )
}

/** The paragraphs that a change would change. */
export function chosenParagraphs({ typing, texts }: Formatting, stage: Stage): TextParagraph[] {
  if (typing.open) return selectedIn(typing.open.surface).map(paragraphOf)
  return texts(stage).flatMap(({ paras }) => (paras?.length ? paras : [{ runs: [] }]))
}

/** Those that the selection touches; it stays where it is, also while the ribbon has the focus. */
function selectedIn({ root, lastRange }: TextSurface): HTMLElement[] {
  const all = [...root.querySelectorAll('p')]
  const touched = all.filter(paragraph => lastRange?.intersectsNode(paragraph))
  return touched.length ? touched : all
}
