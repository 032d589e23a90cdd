// New tables: their markup, the picker of the table menu and the dialog for larger ones.

import { sizeFields, sizePicker } from '../../editor/table-size'
import { insertContent } from '../../richtext/input/insert-content'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'
import { focusCell } from './cells'
import { percent } from './grid/column-widths'

const MOST = { rows: 200, columns: 30 }

/** Puts a table at the selection, with an empty paragraph behind it; the caret goes into its first cell. */
export function insertTable(editor: Editor, rows: number, columns: number, borderless = false): void {
  const row = `<tr>${`<td style="width:${percent(1 / columns)}"><br></td>`.repeat(columns)}</tr>`
  const table = `<table${borderless ? ' class="nb"' : ''}><tbody>${row.repeat(rows)}</tbody></table>`
  insertContent(editor, `${table}<p><br></p>`)
  const place = editor.lastRange?.startContainer
  const paragraph = place instanceof Element && place.closest('p')
  if (paragraph) focusCell(editor, paragraph.previousElementSibling?.querySelector('td'))
}

/** Squares to point at, for the table menu. */
export const tablePicker = (editor: Editor): HTMLElement =>
  sizePicker(({ rows, columns }) => insertTable(editor, rows, columns))

export async function tableDialog(editor: Editor): Promise<void> {
  const { fields, read } = sizeFields(MOST)
  const borderless = h('input', { type: 'checkbox' })
  const body = h('div', null, fields, h('label', { class: 'choice' }, borderless, _t('Chegarasiz jadval')))
  const ok = await modal(_t('Jadval qoʻshish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻshish'), value: true, primary: true },
  ])
  if (!ok) return
  const { rows, columns } = read()
  insertTable(editor, rows, columns, borderless.checked)
}
