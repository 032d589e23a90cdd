// A paragraph of the text that is being typed, changed as one of the deck.
import { pt2px, px2pt } from '../../deck/size'
import type { TextParagraph } from '../../deck/text/types'
import { paragraphOf } from '../drawing/text/html-to-paras'
import { restyleParagraph } from '../drawing/text/paras-to-html'

/** Its text stays; letters may get another size. */
export function changeBlock(block: HTMLElement, change: (paragraph: TextParagraph) => void): void {
  const paragraph = paragraphOf(block)
  const before = paragraph.runs.map(({ sz }) => sz)
  change(paragraph)
  restyleParagraph(block, paragraph)
  const sizes = new Map(paragraph.runs.map(({ sz }, at) => [before[at], sz]))
  const sized = (size: number | undefined) => (size ? `${pt2px(size)}px` : '')
  if (sizes.has(undefined)) block.style.fontSize = sized(sizes.get(undefined))
  for (const letters of block.querySelectorAll<HTMLElement>('[style*="font-size"]')) {
    const size = px2pt(Number.parseFloat(letters.style.fontSize))
    if (sizes.has(size)) letters.style.fontSize = sized(sizes.get(size))
  }
}
