// Tables from workbooks and web pages are often wider than the page. Pasted, they are narrowed to the width of the text.
import { putCopy } from '../../richtext/input/insert-content'
import { columnWidths } from '../../richtext/model/table-grid'
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import type { Table } from './cells'
import { applyColWidths } from './grid/column-widths'

/** False when there is no table to paste. */
export function pasteTables(editor: Editor, html: string): boolean {
  if (!html.includes('<table')) return false
  const tables = () => $$<Table>('table', editor.root)
  const old = new Set(tables())
  editor.checkpoint()
  putCopy(editor, html)
  for (const table of tables()) if (!old.has(table)) fitIn(table, editor.zoom)
  editor.changed()
  return true
}

/** The columns of a table that is too wide keep their proportions. */
function fitIn(table: Table, zoom: number): void {
  const { parentElement: home } = table
  if (!home) return
  const { paddingLeft, paddingRight } = getComputedStyle(home)
  const room = home.clientWidth - Number.parseFloat(paddingLeft) - Number.parseFloat(paddingRight)
  const widths = columnWidths(table, zoom)
  const all = widths.reduce((sum, width) => sum + width, 0)
  if (all <= room + 1) return
  applyColWidths(
    table,
    widths.map(width => Math.floor((width * room) / all)),
  )
}
