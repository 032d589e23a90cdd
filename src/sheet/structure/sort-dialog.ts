// The dialog that sorts by several columns, one after the other.
import { colName } from '../../formula/addresses'
import { h, need } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { areaText } from '../../workbook/areas/areas'
import { cellAt } from '../../workbook/cells'
import type { SortKey } from '../../workbook/order/sorting'
import { display } from '../../workbook/values/display'
import type { CellArea } from '../../workbook/workbook'
import type { SheetScreen } from '../screen/screen'

const MOST_LEVELS = 8

export interface SortOrder {
  header: boolean
  keys: SortKey[]
}

/** Asks how to sort a range; null when dismissed. */
export async function askSortOrder(
  { sheet, active, evaluation, current }: SheetScreen,
  range: CellArea,
  hasHeader: boolean,
): Promise<SortOrder | null> {
  const header = h('input', { type: 'checkbox', checked: hasHeader })
  const columns = Array.from({ length: range.c2 - range.c1 + 1 }, (_, i) => range.c1 + i)
  const labelOf = (c: number): string => {
    const title = display(evaluation.value(current, range.r1, c), cellAt(sheet, range.r1, c)?.s).text
    return header.checked && title ? `${title} (${colName(c)})` : _t('Ustun {c}', { c: colName(c) })
  }

  const levels = h('div', { class: 'sort-levels' })
  const columnOf = (level: Element) => need<HTMLSelectElement>('.sort-column', level)
  const orderOf = (level: Element) => need<HTMLSelectElement>('.sort-order', level)

  function label(): void {
    for (const [i, level] of [...levels.children].entries()) {
      need('span', level).textContent = i === 0 ? _t('Saralash:') : _t('keyin:')
      const list = columnOf(level)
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
    columnOf(level).value = String(column)
  }

  header.addEventListener('change', label)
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
    h('label', { class: 'choice' }, header, _t('Birinchi qator — sarlavha')),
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
  return { header: header.checked, keys }
}
