// The dialog for what a column's cells have to be: compared with something, among the largest, or above the average.
import { colName } from '../../formula/addresses'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { columnNamer } from '../../workbook/tables/column-names'
import { tableAt } from '../../workbook/tables/table-at'
import type { FilterCondition, FilterOperator } from '../../workbook/tool-records'
import { shownText } from '../../workbook/values/shown-text'
import type { SheetScreen } from '../screen/screen'
import { setColumn } from './set-column'

type Kind = 'compare' | 'top' | 'avg'

/**
 * The shape of a condition tells its kind, as no field names it: `op` means a comparison, `top` a
 * ranking, and what is left is the average. A column without a condition starts with the
 * comparison.
 */
const kindOf = (condition: FilterCondition | undefined): Kind =>
  !condition || 'op' in condition ? 'compare' : 'top' in condition ? 'top' : 'avg'

/**
 * A function and not a constant, so the labels are translated when a dialog is built and not once
 * when the module loads.
 */
const operators = (): readonly (readonly [FilterOperator, string])[] => [
  ['eq', _t('teng')],
  ['ne', _t('teng emas')],
  ['gt', _t('katta')],
  ['ge', _t('katta yoki teng')],
  ['lt', _t('kichik')],
  ['le', _t('kichik yoki teng')],
  ['begins', _t('bilan boshlanadi')],
  ['ends', _t('bilan tugaydi')],
  ['contains', _t('oʻz ichiga oladi')],
  ['notContains', _t('oʻz ichiga olmaydi')],
  ['blank', _t('boʻsh')],
  ['notBlank', _t('boʻsh emas')],
]

/** Asks for the condition of a column and filters by it; one that stands there already fills the dialog. */
export async function askCondition(screen: SheetScreen, column: number, preset?: 'top'): Promise<void> {
  const { sheet, evaluation, current } = screen
  const { filter } = sheet
  if (!filter) return
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  const textAt = (r: number, c: number) => shownText(sheet, valueAt, r, c)
  // The title takes the column's name from the table at the filter's heading row, then the text of
  // the heading cell, then the column's letters.
  const nameOf = columnNamer(tableAt(sheet, filter.r, filter.c1, valueAt), sheet.merges, textAt)
  const title = nameOf(column) || textAt(filter.r, column) || colName(column)
  const before = filter.cond?.[column]
  // All three parts are built at once, so switching the kind back and forth loses nothing that was
  // typed. Only the part that fits the earlier condition is filled from it; the others start with
  // their defaults.
  const parts = { compare: comparePart(before), top: topPart(before), avg: averagePart(before) }

  const kind = dropDown(
    [
      ['compare', _t('Shart boʻyicha')],
      ['top', _t('Eng katta / eng kichik')],
      ['avg', _t('Oʻrtachaga nisbatan')],
    ],
    preset ?? kindOf(before),
  )
  // Looked up anew at each call, so OK takes the condition of the kind that is chosen by then.
  const chosen = () => parts[kind.value as Kind]
  const place = h('div', { class: 'filter-condition' })
  const show = () => place.replaceChildren(...chosen().elements)
  kind.addEventListener('change', show)
  show()

  const note = _t('Sanalarni kk.oo.yyyy shaklida yozing; matn katta-kichik harfsiz solishtiriladi.')
  const answer = modal(
    _t('Filtr: «{c}»', { c: title }),
    h(
      'div',
      { class: 'tool-dialog' },
      field(_t('Turi'), kind),
      place,
      h('p', { class: 'muted small' }, note),
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  // What is looked for is typed at once; the kind is mostly right.
  place.querySelector('input')?.focus()
  // Undefined leaves the unticked texts of the column alone, and the new condition takes the place
  // of the old one. Cancelling changes nothing, but the grid gets the focus back either way.
  if (await answer) setColumn(screen, column, undefined, chosen().condition())
  screen.focus()
}

/**
 * The fields of one kind of condition, and a function that reads them when it is called, not when
 * the part is built.
 */
interface Part {
  elements: HTMLElement[]
  condition(): FilterCondition
}

function comparePart(before: FilterCondition | undefined): Part {
  const known = before && 'op' in before ? before : undefined
  const input = (value = '') => h('input', { class: 'inp', value, 'aria-label': _t('Qiymat') })
  const first = dropDown(operators(), known?.op ?? 'gt', { 'aria-label': _t('Shart') })
  // The empty choice stands for no second comparison, and is the default unless the earlier
  // condition had one.
  const second = dropDown([['', '—'], ...operators()], known?.op2 ?? '', { 'aria-label': _t('Shart') })
  const [text, text2] = [input(known?.v), input(known?.v2)]
  const join = dropDown(
    [
      ['and', _t('va')],
      ['or', _t('yoki')],
    ],
    known?.or ? 'or' : 'and',
    { 'aria-label': _t('Bogʻlovchi') },
  )
  /** These ask for no text. */
  const show = () => {
    // For a blank or not blank cell there is nothing to compare with, and without a second
    // operator its text has no use. The field is disabled but keeps its text in case the operator
    // changes again.
    for (const [list, field] of [[first, text] as const, [second, text2] as const])
      field.disabled = ['', 'blank', 'notBlank'].includes(list.value)
  }
  first.addEventListener('change', show)
  second.addEventListener('change', show)
  // Needed once by hand, since filling the lists from an earlier condition fires no change event.
  show()
  return {
    elements: [h('div', { class: 'filter-comparisons' }, first, text, join, second, text2)],
    // The second half is left out altogether when its operator is empty, and `or` is there only
    // when chosen. Above 5 or below 2 gives op gt, v 5, op2 lt, v2 2, or true; with "and" the same
    // comes without `or`.
    condition: () => ({
      op: first.value as FilterOperator,
      v: text.value.trim(),
      ...(second.value && {
        op2: second.value as FilterOperator,
        v2: text2.value.trim(),
        ...(join.value === 'or' && { or: true }),
      }),
    }),
  }
}

function topPart(before: FilterCondition | undefined): Part {
  const known = before && 'top' in before ? before : undefined
  const end = dropDown(
    [
      ['top', _t('Eng katta')],
      ['bottom', _t('Eng kichik')],
    ],
    known?.bottom ? 'bottom' : 'top',
    { 'aria-label': _t('Tartib') },
  )
  const count = h('input', {
    class: 'inp',
    type: 'number',
    min: 1,
    value: known?.n ?? 10,
    'aria-label': _t('Nechta'),
  })
  const percent = tick(_t('foiz (%)'), known?.pct === true)
  return {
    elements: [h('div', { class: 'filter-top' }, end, count, percent.element)],
    // The `min` of the field doesn't stop anybody from typing less, so the number is bounded here:
    // an empty field or 0 gives 10, and -3 gives 1. `bottom` and `pct` are present only when they
    // are true.
    condition: () => ({
      top: true,
      n: Math.max(1, Number(count.value) || 10),
      ...(end.value === 'bottom' && { bottom: true }),
      ...(percent.box.checked && { pct: true }),
    }),
  }
}

/**
 * The only part without an input, so opening the dialog with it moves no focus into a text field.
 */
function averagePart(before: FilterCondition | undefined): Part {
  const side = dropDown(
    [
      ['above', _t('Oʻrtachadan yuqori')],
      ['below', _t('Oʻrtachadan past')],
    ],
    before && 'avg' in before ? before.avg : 'above',
    { 'aria-label': _t('Shart') },
  )
  return { elements: [side], condition: () => ({ avg: side.value as 'above' | 'below' }) }
}
