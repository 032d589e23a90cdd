// Marks over stretches of the text of a drawn page.
import { h } from '../../shell/base/dom'
import type { PageBox } from '../view/view'
import { type PageText, piecesOf } from './page-text'

/** A mark for each part of the stretch, in parts of the page, so that they grow with it. */
export function marksOn(
  page: PageBox,
  text: PageText,
  from: number,
  to: number,
  name: string,
): HTMLElement[] {
  const { left, top, width, height } = page.element.getBoundingClientRect()
  const part = (length: number, whole: number) => `${(length / whole) * 100}%`
  return piecesOf(text, from, to).flatMap(range =>
    boxesOf(page.texts?.[range.piece], range.from, range.to).map(box => {
      const style = [
        `left:${part(box.left - left, width)};top:${part(box.top - top, height)}`,
        `width:${part(box.width, width)};height:${part(box.height, height)}`,
      ].join(';')
      return h('div', { class: name, style })
    }),
  )
}

function boxesOf(element: HTMLElement | undefined, from: number, to: number): DOMRect[] {
  const text = element?.firstChild
  if (!(text instanceof Text)) return []
  const range = document.createRange()
  range.setStart(text, Math.min(from, text.length))
  range.setEnd(text, Math.min(to, text.length))
  return [...range.getClientRects()].filter(({ width }) => width >= 0.5)
}
