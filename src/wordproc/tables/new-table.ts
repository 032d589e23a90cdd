// New tables: their markup, the picker of the table menu and the dialog for larger ones.

import { insertContent } from '../../richtext/input/insert-content'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { closeMenu } from '../../shell/ui/menu'
import { modal } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'
import { focusCell } from './cells'
import { percent } from './column-widths'

const MOST = { rows: 200, columns: 30 }
const PICKER = { rows: 8, columns: 10 }

/** Puts a table at the selection, with an empty paragraph behind it; the caret goes into its first cell. */
export function insertTable(editor: Editor, rows: number, columns: number, borderless = false): void {
  const row = `<tr>${`<td style="width:${percent(1 / columns)}"><br></td>`.repeat(columns)}</tr>`
  const table = `<table${borderless ? ' class="nb"' : ''}><tbody>${row.repeat(rows)}</tbody></table>`
  insertContent(editor, `${table}<p><br></p>`)
  const paragraph = editor.lastRange?.startContainer
  if (paragraph instanceof Element) focusCell(editor, paragraph.previousElementSibling?.querySelector('td'))
}

/** Squares to point at: as many rows and columns as lie up to the pointer. */
export function sizePicker(editor: Editor): HTMLElement {
  const title = _t('Jadval qoʻshish')
  const label = h('div', { class: 'tgrid-label', 'aria-live': 'polite' }, title)
  const squares = Array.from({ length: PICKER.rows * PICKER.columns }, (_, index) => {
    const [row, column] = [Math.floor(index / PICKER.columns) + 1, (index % PICKER.columns) + 1]
    const size = _t('{c} × {r} jadval', { c: column, r: row })
    const show = () => {
      label.textContent = size
      squares.forEach((square, other) => {
        const inside = other % PICKER.columns < column && Math.floor(other / PICKER.columns) < row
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
        insertTable(editor, row, column)
      },
    })
  })
  return h('div', { class: 'table-picker' }, label, h('div', { class: 'tgrid' }, squares))
}

export async function tableDialog(editor: Editor): Promise<void> {
  const number = (label: string, most: number) => {
    const input = h('input', { class: 'inp', type: 'number', min: 1, max: most, value: 3 })
    const read = () => Math.min(most, Math.max(1, Math.round(input.valueAsNumber) || 1))
    return { field: h('label', { class: 'field' }, h('span', null, label), input), read }
  }
  const columns = number(_t('Ustunlar soni'), MOST.columns)
  const rows = number(_t('Qatorlar soni'), MOST.rows)
  const borderless = h('input', { type: 'checkbox' })
  const body = h(
    'div',
    null,
    columns.field,
    rows.field,
    h('label', { class: 'choice' }, borderless, _t('Chegarasiz jadval')),
  )
  const ok = await modal(_t('Jadval qoʻshish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻshish'), value: true, primary: true },
  ])
  if (ok) insertTable(editor, rows.read(), columns.read(), borderless.checked)
}
