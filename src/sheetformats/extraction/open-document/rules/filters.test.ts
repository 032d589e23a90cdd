/*
 * Checks what readFilters makes of the filter of a database range. Builders write conditions and
 * choices as XML, and each case names the columns expected from them, or null where the filter
 * can't be told whole.
 */
import { expect, test } from 'vitest'
import { readFilters } from './filters'

/**
 * Values go in as they are, so the caller has to write signs such as "<" as entities.
 */
const condition = (field: number, operator: string, value: string, choices = '') =>
  `<table:filter-condition table:field-number="${field}" table:operator="${operator}" table:value="${value}">${choices}</table:filter-condition>`
const choice = (value: string, type = '') => `<table:filter-set-item table:value="${value}"${type}/>`

test.each([
  [
    condition(
      1,
      '=',
      'a',
      choice('a') + choice('b') + choice('') + choice('2026-03', ' table:data-type="date"'),
    ),
    [{ id: 1, include: ['a', 'b'], blank: true, dates: ['2026-03'] }],
  ],
  [
    `<table:filter-and>${condition(0, '&gt;=', '5')}${condition(0, '&lt;', '9')}</table:filter-and>`,
    [
      {
        id: 0,
        and: true,
        custom: [
          { op: 'greaterThanOrEqual', v: '5' },
          { op: 'lessThan', v: '9' },
        ],
      },
    ],
  ],
  [condition(2, 'contains', 'un'), [{ id: 2, custom: [{ op: 'equal', v: '*un*' }] }]],
  [condition(2, 'bottom percent', '20'), [{ id: 2, top: { n: 20, bottom: true, pct: true } }]],
  // Either this column or that one: the sheet asks for both.
  [`<table:filter-or>${condition(0, '=', 'a')}${condition(1, '=', 'b')}</table:filter-or>`, null],
  [condition(0, 'background-color', '#ff0000'), null],
])('the filter %s is read', (conditions, columns) => {
  // The doubled quote in the address stands for one, and B2:E9 gives the zero-based r 1, c1 1 and
  // c2 4.
  const [filter] = readFilters(
    `<table:database-range table:target-range-address="'Yil ''26'.B2:'Yil ''26'.E9" table:display-filter-buttons="true"><table:filter>${conditions}</table:filter></table:database-range>`,
  )
  expect(filter).toMatchObject({ sheet: "Yil '26", state: { r: 1, c1: 1, c2: 4 } })
  // readFilters empties the columns of a filter that isn't whole, so null keeps that case apart
  // from a filter without columns.
  expect(filter?.isWhole ? filter.state._x : null).toEqual(columns)
})
