// Tables of label and value. A row without a value is left out.
import { h } from '../../base/dom'

export type Row = readonly [label: string, value: string | HTMLElement | undefined]

export const table = (rows: readonly Row[]): HTMLElement => h('dl', { class: 'about-table' }, rowsOf(rows))

export const rowsOf = (rows: readonly Row[]): HTMLElement[] =>
  rows.flatMap(([label, value]) => (value ? [h('dt', null, label), h('dd', null, value)] : []))
