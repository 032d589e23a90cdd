// How large a new table shall be: squares to point at, and fields for larger ones.

import { h } from '../shell/base/dom'
import { _t } from '../shell/texts/translate'
import { closeMenu } from '../shell/ui/menu'

export interface TableSize {
  rows: number
  columns: number
}

const PICKER: TableSize = { rows: 8, columns: 10 }
const USUAL = 3

/** Squares to point at: as many rows and columns as lie up to the pointer. A finger slides to the size and lets go. */
export function sizePicker(insert: (size: TableSize) => void): HTMLElement {
  const title = _t('Jadval qoʻshish')
  const label = h('div', { class: 'tgrid-label', 'aria-live': 'polite' }, title)
  const squares: HTMLButtonElement[] = Array.from({ length: PICKER.rows * PICKER.columns }, (_, index) => {
    const [rows, columns] = [Math.floor(index / PICKER.columns) + 1, (index % PICKER.columns) + 1]
    const size = _t('{c} × {r} jadval', { c: columns, r: rows })
    const show = () => {
      label.textContent = size
      squares.forEach((square, other) => {
        const inside = other % PICKER.columns < columns && Math.floor(other / PICKER.columns) < rows
        square.classList.toggle('on', inside)
      })
    }
    return h('button', {
      type: 'button',
      'aria-label': size,
      onmouseenter: show,
      onfocus: show,
      onmousedown: (event: Event) => event.preventDefault(),
      onclick: () => {
        closeMenu()
        insert({ rows, columns })
      },
    })
  })
  const grid = h('div', { class: 'tgrid' }, squares)
  followFinger(grid, squares)
  return h('div', { class: 'table-picker' }, label, grid)
}

/** The squares are smaller than a fingertip: it shows what it lies on, and only letting go chooses. */
function followFinger(grid: HTMLElement, squares: readonly HTMLButtonElement[]): void {
  let under: HTMLButtonElement | undefined
  const follow = (event: TouchEvent) => {
    const [finger] = event.touches
    const hit = finger && document.elementFromPoint(finger.clientX, finger.clientY)
    under = squares.find(square => square === hit) ?? (grid.contains(hit ?? null) ? under : undefined)
    under?.dispatchEvent(new MouseEvent('mouseenter'))
  }
  grid.addEventListener('touchstart', follow, { passive: true })
  grid.addEventListener('touchmove', follow, { passive: true })
  grid.addEventListener('touchend', event => {
    // The browser's own click would come to where the finger began.
    event.preventDefault()
    under?.click()
  })
}

/** Fields for both numbers. What is no number, or 0, counts as the usual size. */
export function sizeFields(most: TableSize): { fields: HTMLElement[]; read(): TableSize } {
  const number = (label: string, limit: number) => {
    const input = h('input', { class: 'inp', type: 'number', min: 1, max: limit, value: USUAL })
    const read = () => Math.min(limit, Math.max(1, Math.round(input.valueAsNumber) || USUAL))
    return { field: h('label', { class: 'field' }, h('span', null, label), input), read }
  }
  const columns = number(_t('Ustunlar soni'), most.columns)
  const rows = number(_t('Qatorlar soni'), most.rows)
  return {
    fields: [columns.field, rows.field],
    read: () => ({ rows: rows.read(), columns: columns.read() }),
  }
}
