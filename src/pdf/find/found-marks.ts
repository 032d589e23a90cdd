// Marks what a search found on the pages that are drawn, and brings the chosen find into view.
import { $, h } from '../../shell/ui/dom'
import type { PdfScreen } from '../screen/screen'
import type { PageBox } from '../view/view'
import { piecesOf } from './page-text'
import type { Search } from './search'

/** A find comes to rest a third below the upper edge, unless it stands well inside already. */
const EDGE = 64

export function startFoundMarks(screen: PdfScreen, search: Search): void {
  const { area, view } = screen
  /** The page whose find is to be shown as soon as its text is there. */
  let awaited: number | undefined

  function paint(page: PageBox): void {
    const layer = $(':scope > .marksFound', page.element)
    if (!layer) return
    const text = search.knownText(page.n)
    const marks: HTMLElement[] = []
    const { left, top, width, height } = page.element.getBoundingClientRect()
    // In parts of the page, so that they grow with it.
    const part = (length: number, whole: number) => `${(length / whole) * 100}%`
    for (const [index, hit] of search.hits.entries()) {
      if (hit.n !== page.n || !text) continue
      for (const { piece, from, to } of piecesOf(text, hit.from, hit.to))
        for (const box of boxesOf(page.texts?.[piece], from, to)) {
          const style = [
            `left:${part(box.left - left, width)};top:${part(box.top - top, height)}`,
            `width:${part(box.width, width)};height:${part(box.height, height)}`,
          ].join(';')
          marks.push(h('div', { class: index === search.current ? 'found current' : 'found', style }))
        }
    }
    layer.replaceChildren(...marks)
  }

  const paintAll = () => {
    for (const page of view.pages) if (page.texts) paint(page)
  }

  function reveal(page: PageBox): void {
    const mark = $('.found.current', page.element)
    if (!mark) return
    awaited = undefined
    const [box, room] = [mark.getBoundingClientRect(), area.getBoundingClientRect()]
    if (box.top < room.top + EDGE || box.bottom > room.bottom - EDGE)
      area.scrollTop += box.top - room.top - room.height / 3
    if (box.left < room.left || box.right > room.right)
      area.scrollLeft += box.left - room.left - room.width / 3
  }

  screen.on('found', paintAll)
  screen.on('hit', () => {
    const hit = search.hits[search.current]
    const page = hit && view.pages[hit.n - 1]
    if (!page) return
    awaited = page.n
    const [box, room] = [page.element.getBoundingClientRect(), area.getBoundingClientRect()]
    if (box.height === 0 || box.bottom <= room.top || box.top >= room.bottom) view.goTo(page.n)
    paintAll()
    reveal(page)
  })
  screen.on('drawn', page => {
    paint(page)
    if (page.n === awaited) reveal(page)
  })
}

function boxesOf(element: HTMLElement | undefined, from: number, to: number): DOMRect[] {
  const text = element?.firstChild
  if (!(text instanceof Text)) return []
  const range = document.createRange()
  range.setStart(text, Math.min(from, text.length))
  range.setEnd(text, Math.min(to, text.length))
  return [...range.getClientRects()].filter(({ width }) => width >= 0.5)
}
