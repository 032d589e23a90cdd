// Tables: a real one, so that columns and rows share the box as they do in files.

import type { CellLook, TableElement } from '../../../deck/elements'
import { pt2px } from '../../../deck/size'
import { cellColors } from '../../../deck/tables/cell-colors'
import { columnCount, mergeInfo } from '../../../deck/tables/cells'
import { leastHeights } from '../../../deck/tables/heights'
import { roleStyle } from '../../../deck/text/role-style'
import type { DeckTheme } from '../../../deck/themes/types'
import { h } from '../../../shell/base/dom'
import { paintColor } from '../../../shell/safe/colours'
import { fontStack } from '../../../shell/ui/fonts'
import type { Drawing } from '../drawing'
import { ALIGN_CSS } from '../text/paras-to-html'
import { sidesCss } from './text-region'

export function tableNode(el: TableElement, { theme }: Pick<Drawing, 'theme'>): HTMLElement {
  const rows = el.rows.length ? el.rows : [['']]
  const columns = columnCount(el)
  const merged = mergeInfo(el)
  const style = roleStyle(el, theme)
  const heights = leastHeights({ ...el, rows })

  const cell = (row: number, column: number) => {
    const key = `${row},${column}`
    if (merged.covered.has(key)) return undefined
    const [rowSpan, colSpan] = merged.head.get(key) ?? [1, 1]
    return h(
      'td',
      {
        'data-r': row,
        'data-c': column,
        style: cellStyle(el, [row, column], el.cs?.[key], theme),
        rowspan: rowSpan > 1 && Math.min(rowSpan, rows.length - row),
        colspan: colSpan > 1 && Math.min(colSpan, columns - column),
      },
      rows[row]?.[column] ?? '',
    )
  }
  const positions = Array.from({ length: columns }, (_, column) => column)
  return h(
    'table',
    {
      class: 'tbl',
      style: {
        // Without heights of its rows a file tells nothing by that of the box.
        ...(!heights.some(Boolean) && { height: 'auto', alignSelf: 'start' }),
        fontFamily: fontStack(style.font),
        fontSize: `${pt2px(style.size)}px`,
        color: paintColor(style.color) ?? '',
      },
    },
    h(
      'colgroup',
      null,
      positions.map(column => h('col', { style: { width: `${(el.colW?.[column] ?? 1 / columns) * 100}%` } })),
    ),
    rows.map((_, row) =>
      h(
        'tr',
        // Rows are at least so high: one that needs more takes it from nobody.
        { style: { height: `${heights[row] ?? 0}px` } },
        positions.map(column => cell(row, column)),
      ),
    ),
  )
}

function cellStyle(
  el: TableElement,
  place: readonly [row: number, column: number],
  look: CellLook = {},
  theme: DeckTheme,
): Partial<CSSStyleDeclaration> {
  const { line, ins } = el
  const { ground, ink, bold } = cellColors(el, place, look, theme)
  return {
    background: ground === 'none' ? 'transparent' : paintColor(ground),
    color: paintColor(ink),
    // A line that can't be seen would still let the slide through between the cells.
    ...(line === 'none'
      ? { borderStyle: 'none' }
      : { borderColor: paintColor(line) ?? paintColor(theme.colors.tableLine) }),
    ...(ins && { padding: sidesCss(ins) }),
    ...(bold && { fontWeight: '700' }),
    ...(look.al && { textAlign: ALIGN_CSS[look.al] }),
    ...(look.va && { verticalAlign: look.va === 'b' ? 'bottom' : 'top' }),
  }
}
