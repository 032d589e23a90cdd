// What the button in a header cell opens: sorting by the column, its conditions, and the texts to choose from.
import { comparable } from '../../formula/compare'
import { h } from '../../shell/base/dom'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { tick } from '../../shell/ui/fields'
import { closeMenu, type MenuItem, menu } from '../../shell/ui/menu'
import { isFiltering, textsOfColumn } from '../../workbook/filters/hidden-rows'
import type { FilterState } from '../../workbook/tool-records'
import type { SheetScreen } from '../screen/screen'
import { sortBy } from '../structure/sorting'
import { setColumn } from './set-column'

/** More boxes than these would keep the page busy. */
const MOST_TEXTS = 2000

export function openFilterMenu(screen: SheetScreen, column: number, button: HTMLElement): void {
  const { filter } = screen.sheet
  // What is being typed in a cell has to be committed first, because the list of texts is
  // collected from the values right after. If the commit is refused, no menu opens.
  if (!filter || screen.hooks.readOnly() || !screen.edit.commit()) return
  const choice = textChoice(screen, filter, column)
  const choiceRow: MenuItem = { el: choice.element }
  // The dialog is loaded only when somebody asks for it.
  const askCondition = async (preset?: 'top') =>
    (await import('./condition-dialog')).askCondition(screen, column, preset)
  // On a phone the texts have the room at the top, and no keyboard covers them.
  menu(button, [
    ...(isPhone() ? [choiceRow, '-' as const] : []),
    { label: _t('A → Z saralash'), icon: 'sortAZ', action: () => void sortBy(screen, false, column) },
    { label: _t('Z → A saralash'), icon: 'sortZA', action: () => void sortBy(screen, true, column) },
    '-',
    {
      label: _t('Shart boʻyicha filtr...'),
      on: Boolean(filter.cond?.[column]),
      icon: 'filter',
      action: () => askCondition(),
    },
    { label: _t('Eng katta 10 ta...'), action: () => askCondition('top') },
    {
      label: _t('Filtrni tozalash'),
      icon: 'filterOff',
      action: () => {
        // An empty list removes the excluded texts and null removes the condition, both in one
        // step for undo. A column that filters nothing is left alone, so no empty step arises.
        if (isFiltering(filter, column)) setColumn(screen, column, [], null)
      },
    },
    ...(isPhone() ? [] : ['-' as const, choiceRow]),
  ])
  // The menu stands first, then its field takes the focus.
  if (!isPhone()) setTimeout(() => choice.search.focus(), 30)
}

/**
 * Builds the search field, the boxes and the buttons. The filter stores the texts that are left
 * out, so a ticked box means that its text is absent from `ex`.
 */
function textChoice(screen: SheetScreen, { ex }: FilterState, column: number) {
  const { sheet, evaluation, current } = screen
  const texts = textsOfColumn(sheet, (r, c) => evaluation.value(current, r, c), column)
  const excluded = new Set(ex[column])
  const all = tick(_t('(Hammasini belgilash)'), false)
  const rows = texts.slice(0, MOST_TEXTS).map(text => {
    const { box, element } = tick(text || _t('(Boʻsh)'), !excluded.has(text))
    return { text, box, element }
  })
  // The rows that the search leaves visible. The box for all of them counts and changes only
  // these.
  const shown = () => rows.filter(({ element }) => !element.hidden)
  const showAll = () => {
    const ticked = shown().filter(({ box }) => box.checked).length
    all.box.checked = ticked > 0 && ticked === shown().length
    // Some but not all: 3 ticked of 5 shown gives the state in between, while 0 or 5 gives a plain
    // one.
    all.box.indeterminate = ticked > 0 && ticked < shown().length
  }
  showAll()

  const isFound = (text: string): boolean => comparable(text).includes(comparable(search.value))
  const search = h('input', {
    class: 'inp',
    placeholder: _t('Qidirish...'),
    'aria-label': _t('Qidirish...'),
    autocomplete: 'off',
    oninput: () => {
      // Rows are only hidden, so their ticks survive until the search is cleared.
      for (const { text, element } of rows) element.hidden = !isFound(text)
      showAll()
    },
  })
  // Setting `checked` from code fires no event, so the single rows stay silent. The change of this
  // box itself still bubbles up to the list, where it sets `touched`.
  all.box.addEventListener('change', () => {
    for (const { box } of shown()) box.checked = all.box.checked
  })
  let touched = false
  const onchange = () => {
    touched = true
    showAll()
  }
  const list = h(
    'div',
    { class: 'filter-texts', onchange },
    all.element,
    rows.map(({ element }) => element),
  )
  /** Who searched wants what was found, without what he then unticked. What wasn't offered stays as it was. */
  const left = (): string[] => {
    const unticked = rows.filter(({ box }) => !box.checked).map(({ text }) => text)
    // Texts behind the limit have no box, so those that were excluded before are carried over by
    // hand.
    if (!search.value) return [...unticked, ...texts.slice(MOST_TEXTS).filter(text => excluded.has(text))]
    // Of nok, non and olma, a search for "no" leaves out olma. If nok was unticked from before and
    // no box was changed, it comes back, since it was searched for. Once a box was changed, the
    // boxes of nok and non decide.
    return [...texts.filter(text => !isFound(text)), ...(touched ? unticked.filter(isFound) : [])]
  }
  const take = () => {
    const texts = left()
    // Taking an empty result would hide every text, so the menu stays open instead.
    if (search.value && shown().length === 0) return
    closeMenu()
    // OK without any change or search writes nothing, and so leaves no step for undo.
    if (touched || search.value) setColumn(screen, column, texts)
    screen.focus()
  }
  const button = (label: string, primary: boolean, onclick: () => void) =>
    h('button', { type: 'button', class: primary ? 'pbtn primary' : 'pbtn', onclick }, label)
  const element = h(
    'div',
    {
      class: 'filter-choice',
      onkeydown: (event: KeyboardEvent) => {
        // Enter on a button already clicks it, and Enter while composing only ends the
        // composition. Anywhere else in the menu it means OK.
        if (event.key !== 'Enter' || event.isComposing || event.target instanceof HTMLButtonElement) return
        event.preventDefault()
        take()
      },
    },
    search,
    list,
    h(
      'div',
      { class: 'filter-buttons' },
      button(_t('Bekor qilish'), false, closeMenu),
      button('OK', true, take),
    ),
  )
  return { element, search }
}
