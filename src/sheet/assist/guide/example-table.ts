// A function's example as a small picture of a sheet.
import { colName } from '../../../formula/addresses'
import { exFormula, exResult, numberShown } from '../../../formula/help/help'
import type { ExampleCell, HelpRecord } from '../../../formula/help/record'
import { h } from '../../../shell/base/dom'
import { isDate, layoutOf } from './example-layout'

export function exampleTable(name: string, { x, c: category }: HelpRecord): HTMLElement {
  const { width, formula } = layoutOf(x)
  // The grid must reach the formula as well as the table. A table 2 columns wide with the formula
  // at index 3 gives 4 columns, the third of them empty.
  const columns = Array.from({ length: Math.max(width, formula.c + 1) }, (_, c) => c)
  const rows = Array.from({ length: Math.max(x.t.length, formula.r + 1) }, (_, r) => r)
  // Rows may be shorter than the grid or missing altogether; such cells are drawn empty.
  const shown = (value: ExampleCell | undefined) => {
    if (typeof value === 'number') return h('td', { class: 'num' }, numberShown(value, category))
    // Turns 2024-03-05 into 05.03.2024.
    return h('td', null, isDate(value) ? value.split('-').reverse().join('.') : (value ?? ''))
  }
  // The result cell is chosen by its position before the table is looked at, so it shows even
  // below the last row of the table. Its formula appears as a tooltip.
  return h(
    'div',
    { class: 'guide-scroll' },
    h(
      'table',
      { class: 'guide-sheet' },
      h(
        'tr',
        null,
        h('th'),
        columns.map(c => h('th', null, colName(c))),
      ),
      rows.map(r =>
        h(
          'tr',
          null,
          h('th', null, String(r + 1)),
          columns.map(c =>
            r === formula.r && c === formula.c
              ? h('td', { class: 'result', title: exFormula({ x }) }, exResult(name))
              : shown(x.t[r]?.[c]),
          ),
        ),
      ),
    ),
  )
}
