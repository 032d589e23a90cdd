// The dialog that sorts by several columns, one after the other.
import { colName } from '../../formula/addresses'
import { h, need } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { areaText } from '../../workbook/areas/areas'
import type { SortKey } from '../../workbook/order/sorting'
import { columnNamer } from '../../workbook/tables/column-names'
import { tableAt } from '../../workbook/tables/table-at'
import { shownText } from '../../workbook/values/shown-text'
import type { SheetScreen } from '../screen/screen'
import { type ChosenTable, recordsArea, withFirstRow } from './chosen-table'

/**
 * Asks for the columns and directions to sort by and returns them together with the table they
 * apply to; the sorting itself is left to the caller. The levels live in the page: each is a pair
 * of select fields, and the keys are read from them in order after "OK". Where it is open whether
 * the first row is a heading, a checkbox asks. The answer changes the column labels at once and,
 * at the end, may move that row into or out of the records.
 */
const MOST_LEVELS = 8

export interface SortOrder {
  /** With the first row among its records, or without, as the user says. */
  table: ChosenTable
  /**
   * In order of weight, from the first level of the dialog down; `c` is a column of the sheet, not
   * a place within the table.
   */
  keys: SortKey[]
}

/** Asks how to sort a table; null when dismissed. */
export async function askSortOrder(screen: SheetScreen, table: ChosenTable): Promise<SortOrder | null> {
  const { sheet, active, evaluation, current } = screen
  const { heading, records } = table
  const [top] = records
  const range = recordsArea(table)
  // Without records there is nothing to ask about, and the caller gets the same null as for a
  // dismissed dialog.
  if (!top || !range) return null
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const textAt = (r: number, c: number) => shownText(sheet, valueAt, r, c)
  const whole = tableAt(sheet, top.r1, top.c1, valueAt)
  const nameOf = columnNamer(whole, sheet.merges, textAt)
  /** Whether a heading belongs to the table is only a question where it has one line or none. */
  const isOpen = heading ? heading.first === heading.last : whole.heading === null
  // Ticked for a heading that was found for sure, not ticked for a guessed one or for none.
  const header = h('input', { type: 'checkbox', checked: whole.heading !== null && !heading?.isGuess })
  // The sheet's column numbers: a range from 2 to 4 gives 2, 3, 4.
  const columns = Array.from({ length: range.c2 - range.c1 + 1 }, (_, i) => range.c1 + i)
  const labelOf = (c: number): string => {
    const title = nameOf(c) || textAt(range.r1, c)
    // With the box ticked, a heading "Narx" in column 2 reads "Narx (C)"; otherwise, or where the
    // title is empty, the column goes by its letter.
    return header.checked && title ? `${title} (${colName(c)})` : _t('Ustun {c}', { c: colName(c) })
  }

  const levels = h('div', { class: 'sort-levels' })
  const columnOf = (level: Element) => need<HTMLSelectElement>('.sort-column', level)
  const orderOf = (level: Element) => need<HTMLSelectElement>('.sort-order', level)

  // Writes the words and the column lists of all levels again. It runs whenever a level comes or
  // goes, as another may have become the first, and when the box is switched.
  function label(): void {
    for (const [i, level] of [...levels.children].entries()) {
      need('span', level).textContent = i === 0 ? _t('Saralash:') : _t('keyin:')
      const list = columnOf(level)
      // Replacing the options loses the choice, so it is kept and set again. A new level has none
      // yet and gets its column from addLevel.
      const chosen = list.value
      list.replaceChildren(...columns.map(c => h('option', { value: c }, labelOf(c))))
      if (chosen) list.value = chosen
    }
  }

  function addLevel(column: number): void {
    if (levels.children.length === MOST_LEVELS) return
    const level = h(
      'div',
      { class: 'sort-level' },
      h('span'),
      h('select', { class: 'sel sort-column', 'aria-label': _t('Ustun') }),
      h(
        'select',
        { class: 'sel sort-order', 'aria-label': _t('Tartib') },
        h('option', { value: '' }, _t('A → Z, kichikdan kattaga')),
        h('option', { value: 'desc' }, _t('Z → A, kattadan kichikka')),
      ),
      h(
        'button',
        {
          type: 'button',
          class: 'btn',
          title: _t('Oʻchirish'),
          'aria-label': _t('Oʻchirish'),
          onclick: () => {
            // The last level stays, so at least one key comes out of the dialog.
            if (levels.children.length === 1) return
            level.remove()
            label()
          },
        },
        '✕',
      ),
    )
    levels.append(level)
    label()
    // Set after label, which fills the list; before that there is no option to choose.
    columnOf(level).value = String(column)
  }

  header.addEventListener('change', label)
  // Begins with the active column, drawn into the range: for columns 2 to 4, an active column 7
  // gives 4.
  addLevel(Math.min(Math.max(active.c, range.c1), range.c2))
  const body = h(
    'div',
    { class: 'sort-dialog' },
    h('p', null, _t('Diapazon: {r}', { r: areaText(range) })),
    levels,
    h(
      'button',
      { type: 'button', class: 'pbtn', onclick: () => addLevel(range.c1) },
      _t('+ Daraja qoʻshish'),
    ),
    isOpen && h('label', { class: 'choice' }, header, _t('Birinchi qator — sarlavha')),
  )
  const ok = await modal(_t('Saralash'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  if (!ok) return null
  const keys = [...levels.children].map(level => ({
    c: Number(columnOf(level).value),
    desc: orderOf(level).value === 'desc',
  }))
  // If the box was not shown, or says what the table already says, the table goes back unchanged.
  if (!isOpen || header.checked === (heading !== null)) return { table, keys }
  // What is left when the first record row becomes a heading: rows 5 to 9 turn into 6 to 9. A
  // single row 5 gives 6 to 5, which is empty and is left out below.
  const below = { ...top, r1: top.r1 + 1 }
  return {
    table: heading
      ? withFirstRow(table)
      : { ...table, records: [...(below.r1 <= below.r2 ? [below] : []), ...records.slice(1)] },
    keys,
  }
}
