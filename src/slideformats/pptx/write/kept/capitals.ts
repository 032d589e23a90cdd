// Letters that a file only draws as capitals are capitals in the deck. Where their text is written anew they are drawn so once
// more: the letters themselves would be lost for good.

import type { TextParagraph } from '../../../../deck/text/types'
import { kid, kids } from '../../../../office/xml'
import { paragraphText, pieceText, textPieces } from './kept-text'
import { sameLetters } from './same-text'

/** `read` is the text of the old shape as it came into the deck. */
export function keepCapitals(ours: Element, old: Element, read: readonly TextParagraph[]): void {
  const [before, now] = [old, ours].map(shape => kids(kid(shape, 'p:txBody'), 'a:p')) as [
    Element[],
    Element[],
  ]
  const file = before.map(paragraphText).join('\n')
  const shown = read.map(({ runs }) => runs.map(({ t }) => t).join('')).join('\n')
  if (shown === file || shown.length !== file.length) return
  const same = sameLetters(shown, now.map(paragraphText).join('\n'))
  let at = 0
  for (const paragraph of now) {
    for (const piece of textPieces(paragraph)) {
      const text = pieceText(piece)
      const own = text.replace(/./gs, (sign, place: number) => file[same[at + place] ?? -1] ?? sign)
      at += text.length
      const [letters, look] = [kid(piece, 'a:t'), kid(piece, 'a:rPr')]
      if (!letters || own === text || own.toLocaleUpperCase() !== text) continue
      letters.textContent = own
      look?.setAttribute('cap', 'all')
    }
    at++
  }
}
