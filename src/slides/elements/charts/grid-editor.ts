// The grid in which a chart's data is typed.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { type Grid, pasteBlock } from './chart-grid'

/**
 * Keys that aren't listed, such as Tab and the arrows to the sides, keep their usual work.
 */
const STEPS: Readonly<Record<string, readonly [rows: number, columns: number]>> = {
  Enter: [1, 0],
  ArrowDown: [1, 0],
  ArrowUp: [-1, 0],
}

/** Rows and columns as they are now; `changed` hears of every change. What is pasted first takes the place of a sample. */
export function gridEditor(grid: Grid, changed: () => void, isSample = false): HTMLElement {
  // True until something is typed or a block is pasted; from then on, a paste keeps what lies
  // around it.
  let sample = isSample
  const table = h('table', { class: 'data-grid' })
  const cellAt = (row: number, column: number) =>
    table.rows[row]?.cells[column]?.querySelector<HTMLTextAreaElement>('textarea')

  // One line of text that keeps Enter for itself: an input would leave it to the dialog.
  const cell = (row: number, column: number) => {
    // A cell keeps the row and column it was made with, so a change in the grid's shape needs a
    // new draw.
    const field: HTMLTextAreaElement = h('textarea', {
      rows: 1,
      wrap: 'off',
      spellcheck: 'false',
      'aria-label': [grid[row]?.[0], grid[0]?.[column]].filter(Boolean).join(', ') || _t('Katak'),
      disabled: row + column === 0,
      onfocus: () => field.select(),
      oninput: () => {
        // Writes into the caller's array without drawing anew, which would take the focus from the
        // field.
        const line = grid[row]
        if (line) line[column] = field.value
        sample = false
        changed()
      },
      onkeydown: (event: KeyboardEvent) => {
        const step = STEPS[event.key]
        // While an input method is composing, Enter confirms its text and must not move on.
        if (!step || event.isComposing) return
        event.preventDefault()
        // Shift turns the step round, so Shift+Enter in row 3 goes to row 2. Past the edge there
        // is no cell and the focus stays.
        cellAt(row + (event.shiftKey ? -step[0] : step[0]), column + step[1])?.focus()
      },
      onpaste: (event: ClipboardEvent) => {
        const text = event.clipboardData?.getData('text/plain') ?? ''
        // Text without tabs or line breaks is left to the browser and arrives through oninput.
        if (!/[\t\n\r]/.test(text)) return
        event.preventDefault()
        pasteBlock(grid, text, row, column, sample)
        sample = false
        // Drawing replaces the fields, so the focus has to be set again afterwards.
        draw()
        cellAt(row, column)?.focus()
        changed()
      },
    })
    field.value = grid[row]?.[column] ?? ''
    return h(row && column ? 'td' : 'th', null, field)
  }
  const draw = () =>
    table.replaceChildren(
      ...grid.map((line, row) =>
        h(
          'tr',
          null,
          line.map((_, column) => cell(row, column)),
        ),
      ),
    )

  const button = (label: string, work: () => void) =>
    h(
      'button',
      {
        type: 'button',
        class: 'pbtn',
        onclick: () => {
          work()
          draw()
          changed()
        },
      },
      label,
    )
  draw()
  return h(
    'div',
    null,
    h('div', { class: 'data-frame' }, table),
    h(
      'div',
      { class: 'data-buttons' },
      button(_t('+ Toifa'), () => grid.push((grid[0] ?? []).map(() => ''))),
      button(_t('− Toifa'), () => grid.length > 2 && grid.pop()),
      button(_t('+ Qator'), () => {
        // The length is taken before the push and includes the first column: a header of two cells
        // names the new series with 2.
        for (const [row, line] of grid.entries()) line.push(row ? '' : _t('{n}-qator', { n: line.length }))
      }),
      button(_t('− Qator'), () => {
        // The first column and one series remain. The width is checked once, before the loop
        // shortens the header.
        if ((grid[0]?.length ?? 0) > 2) for (const line of grid) line.pop()
      }),
    ),
  )
}
