// The sheets as small pictures in rows. Which are picked, and who has the focus, is decided here.

import { $, h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { drawPage, isCancelled, release } from '../../drawing/draw-page'
import { whenSeen } from '../../view/when-seen'
import type { Sheet } from './plan'

/** The room for a picture, in pixels; the style sheet knows it too. */
const ROOM = { width: 170, height: 240 }
const SHARPEST = { density: 2, pixels: 1_000_000 }

export interface Grid {
  readonly element: HTMLElement
  readonly picked: ReadonlySet<number>
  show(sheets: readonly Sheet[]): void
  pick(ids: Iterable<number>): void
  /** As a click on a sheet does, with the keys that are held. */
  choose(id: number, held: { shiftKey: boolean; ctrlKey: boolean; metaKey: boolean }): void
  /** Moves the focus by so many sheets, at most to the first or last one, or by rows. */
  step(by: number, rows: boolean, extend: boolean): void
  cellAt(x: number, y: number): HTMLElement | undefined
  stop(): void
}

/**
 * Sheets are known by their id throughout: picked, focused and anchor hold ids, which stay right
 * when the order changes. Every change of the sheets or of what is picked ends in mark, which
 * brings the cells up to date and then calls changed.
 */
export function createGrid(changed: () => void): Grid {
  const element = h('div', {
    class: 'org-grid',
    role: 'listbox',
    'aria-multiselectable': 'true',
    'aria-label': _t('Sahifalar'),
  })
  // Cells outlive a change of order, and also the removal of their sheet; one that comes back gets
  // its old cell again. They are let go in stop.
  const cells = new Map<number, HTMLElement>()
  let sheets: readonly Sheet[] = []
  let picked = new Set<number>()
  let focused = 0
  /** Where a range begins. */
  let anchor = 0

  const sheetOf = (cell: HTMLElement) => sheets.find(({ id }) => `${id}` === cell.dataset.id)
  const pictures = whenSeen(draw, cell => release($<HTMLCanvasElement>('canvas', cell)))

  async function draw(cell: HTMLElement): Promise<void> {
    const sheet = sheetOf(cell)
    const paper = cell.firstElementChild
    if (!sheet || !paper) return
    try {
      const page = await sheet.source.pdf.getPage(sheet.page + 1)
      const rotation = (page.rotate + sheet.turn) % 360
      const { width, height } = page.getViewport({ scale: 1, rotation })
      // The tighter side decides: a page of 600 × 800 gets min(170 / 600, 240 / 800), about 0.283,
      // and becomes 170 × 227.
      const scale = Math.min(ROOM.width / width, ROOM.height / height)
      const { surface, done } = await drawPage(page, page.getViewport({ scale, rotation }), SHARPEST, {
        fields: true,
      })
      await done
      // While the page was drawn, the cell may have left the list or its sheet may have been
      // turned again. An outdated picture mustn't replace the newer one.
      if (!cell.isConnected || sheetOf(cell)?.turn !== sheet.turn) return release(surface)
      surface.style.width = `${Math.round(width * scale)}px`
      const high = `${Math.round(height * scale)}px`
      if (paper instanceof HTMLElement) paper.style.height = high
      // Those that aren't drawn yet are likely to be as high.
      if (!element.style.getPropertyValue('--usual')) element.style.setProperty('--usual', high)
      release($<HTMLCanvasElement>('canvas', paper))
      paper.replaceChildren(surface)
    } catch (error) {
      // Being cancelled is part of normal work. Any other failure costs this one picture and
      // leaves the rest of the list usable.
      if (!isCancelled(error)) console.warn('A page has no small picture', error)
    }
  }

  function cellOf(sheet: Sheet): HTMLElement {
    const known = cells.get(sheet.id)
    if (known) return known
    const cell = h(
      'div',
      { class: 'org-cell', role: 'option', 'data-id': sheet.id },
      h('span', { class: 'org-paper' }),
      h('span', { class: 'org-number' }),
    )
    cells.set(sheet.id, cell)
    pictures.watch(cell)
    return cell
  }

  // When the focused sheet is gone, the first one takes over. Exactly one cell can be reached with
  // the Tab key, so the list is a single stop for the keyboard.
  function mark(): void {
    if (!sheets.some(({ id }) => id === focused)) focused = sheets[0]?.id ?? 0
    for (const [index, { id }] of sheets.entries()) {
      const cell = cells.get(id)
      if (!cell) continue
      const number = cell.lastElementChild
      if (number) number.textContent = `${index + 1}`
      cell.ariaLabel = _t('{n}-sahifa', { n: index + 1 })
      cell.ariaSelected = `${picked.has(id)}`
      cell.tabIndex = id === focused ? 0 : -1
    }
    changed()
  }

  function focus(id: number): void {
    focused = id
    const cell = cells.get(id)
    cell?.focus({ preventScroll: true })
    cell?.scrollIntoView({ block: 'nearest' })
  }

  // Both ends are included, whichever comes first. If the anchor is no longer in the list its
  // index is -1, and the range runs from the first sheet.
  const between = (a: number, b: number): number[] => {
    const [from, to] = [a, b].map(id => sheets.findIndex(sheet => sheet.id === id)).sort((x, y) => x - y)
    return sheets.slice(Math.max(0, from ?? 0), (to ?? 0) + 1).map(({ id }) => id)
  }

  return {
    element,
    get picked() {
      return picked
    },
    show(next) {
      // Has to be asked before the cells are replaced, because taking an element out of the page
      // also takes its focus.
      const hadFocus = element.contains(document.activeElement)
      const turns = new Map(sheets.map(({ id, turn }) => [id, turn]))
      // When only turns have changed, the cells stay where they are and just the turned ones are
      // drawn again below. New sheets have no earlier turn and are left to the watcher.
      const isReordered = next.length !== sheets.length || next.some(({ id }, i) => sheets[i]?.id !== id)
      sheets = next
      picked = new Set(next.flatMap(({ id }) => (picked.has(id) ? [id] : [])))
      if (isReordered) element.replaceChildren(...next.map(cellOf))
      mark()
      for (const { id, turn } of next) {
        const cell = cells.get(id)
        if (cell && turns.has(id) && turns.get(id) !== turn) void draw(cell)
      }
      if (hadFocus) cells.get(focused)?.focus({ preventScroll: true })
    },
    pick(ids) {
      picked = new Set(ids)
      mark()
    },
    choose(id, { shiftKey, ctrlKey, metaKey }) {
      // The anchor stays put while Shift is held, so further clicks stretch or shrink the same
      // range. Before any click it is 0, and the range is the sheet alone.
      if (shiftKey) picked = new Set(between(anchor || id, id))
      else if (ctrlKey || metaKey) {
        // Delete tells whether the sheet was picked; if it wasn't, it is added.
        if (!picked.delete(id)) picked.add(id)
      } else picked = new Set([id])
      if (!shiftKey) anchor = id
      focus(id)
      mark()
    },
    step(by, rows, extend) {
      const at = sheets.findIndex(({ id }) => id === focused)
      const top = element.children[0]?.getBoundingClientRect().top
      // The first cell at another height shows how many fit in a row. With a single row there is
      // none, and the -1 is raised to 1 below.
      const columns = [...element.children].findIndex(cell => cell.getBoundingClientRect().top !== top)
      const last = sheets.length - 1
      // Single steps stop at the ends, but a step by rows that leaves the list does nothing: with
      // 12 sheets in rows of 5, down from index 9 would be 14, and the focus stays.
      const next = sheets[rows ? at + by * Math.max(1, columns) : Math.max(0, Math.min(at + by, last))]
      if (next) this.choose(next.id, { shiftKey: extend, ctrlKey: false, metaKey: false })
    },
    cellAt(x, y) {
      const cell = document.elementFromPoint(x, y)?.closest<HTMLElement>('.org-cell')
      return cell && element.contains(cell) ? cell : undefined
    },
    stop() {
      pictures.stop()
      // Covers all cells ever made, including those whose sheets have left the list and which are
      // no longer in the page.
      for (const cell of cells.values()) release($<HTMLCanvasElement>('canvas', cell))
      cells.clear()
      sheets = []
      element.replaceChildren()
    },
  }
}
