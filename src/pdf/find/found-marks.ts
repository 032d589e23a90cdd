// Marks what a search found on the pages that are drawn, and brings the chosen find into view.
import { $ } from '../../shell/base/dom'
import type { PdfScreen } from '../screen/screen'
import type { PageBox } from '../view/view'
import type { Search } from './search'
import { marksOn } from './text-marks'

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
    for (const [index, hit] of search.hits.entries()) {
      if (hit.n !== page.n || !text) continue
      const name = index === search.current ? 'found current' : 'found'
      marks.push(...marksOn(page, text, hit.from, hit.to, name))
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
