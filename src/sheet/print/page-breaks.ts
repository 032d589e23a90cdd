// Where the pages end, as dashed lines over the cells, from the first look at printing on.
import { h } from '../../shell/base/dom'
import type { SheetPage } from '../../workbook/print/pages'
import type { SheetScreen } from '../screen/screen'
import { planSheet } from './paper-pages'

export interface PageBreaks {
  /** From now on they are shown. */
  show(): void
}

/** Heights of more rows are too much work while somebody types. */
const MOST_ROWS = 5000
const PAUSE = 400

export function showPageBreaks(screen: SheetScreen): PageBreaks {
  const { grid } = screen
  const holder = h('div', { class: 'page-breaks no-print' })
  grid.inner.append(holder)
  let isOn = false
  let timer = 0
  let breaks: { rows: number[]; cols: number[] } = { rows: [], cols: [] }

  function find(): void {
    timer = 0
    breaks = { rows: [], cols: [] }
    const { evaluation, current } = screen
    if (isOn && evaluation.extent(current).rows <= MOST_ROWS) {
      const pages = planSheet(screen, current)?.plan.pages ?? []
      const ends = (lines: (page: SheetPage) => SheetPage['rows']) => [
        ...new Set(pages.flatMap(page => (lines(page).at(-1)?.[0] ?? -1) + 1)),
      ]
      breaks = { rows: ends(({ rows }) => rows), cols: ends(({ cols }) => cols) }
    }
    place()
  }

  /** Lines that can be seen; each ends where the last page does. */
  function place(): void {
    const { geometry, view } = grid
    const [right, bottom] = [geometry.x(breaks.cols.at(-1) ?? 0), geometry.y(breaks.rows.at(-1) ?? 0)]
    const [left, top] = [geometry.x(0), geometry.y(0)]
    const lines = [
      ...breaks.rows.map(r => ({ x: left, y: geometry.y(r) - 1, w: right - left, h: 0 })),
      ...breaks.cols.map(c => ({ x: geometry.x(c) - 1, y: top, w: 0, h: bottom - top })),
    ].filter(
      ({ x, y, w, h: high }) =>
        x + w >= view.x && x <= view.x + view.w && y + high >= view.y && y <= view.y + view.h,
    )
    while (holder.childElementCount > lines.length) holder.lastElementChild?.remove()
    for (const [at, line] of lines.entries()) {
      const element = holder.children[at] ?? holder.appendChild(h('i'))
      // A whole sheet is longer than a box can be.
      const y = Math.max(line.y, view.y - 100)
      const high = Math.min(line.h - (y - line.y), view.h + 200)
      if (element instanceof HTMLElement) grid.place(element, line.h ? { ...line, y, h: high } : line)
    }
  }

  const later = () => {
    if (!isOn) return
    clearTimeout(timer)
    timer = window.setTimeout(find, PAUSE)
  }
  screen.on('change', later)
  screen.on('sheets', later)
  screen.on('drawn', place)
  return {
    show() {
      isOn = true
      later()
    },
  }
}
