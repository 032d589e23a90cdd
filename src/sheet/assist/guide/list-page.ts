// All functions, found by kind, by name or by any word of their explanations.
import { functionNames } from '../../../formula/functions/registry'
import { guideCatNames, POPULAR } from '../../../formula/help/categories'
import { fhText, fnDesc, helpRecord } from '../../../formula/help/help'
import { findFunctions } from '../../../formula/help/search-words'
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'

/**
 * State that the caller keeps: listPage fills its controls from it, and fill() writes the words
 * and the kind back into the same object.
 */
export interface Search {
  text: string
  /** A key of `guideCatNames`. */
  kind: string
  /**
   * Only set back to 0 here, when another kind is chosen; the page itself never reads it.
   */
  scroll: number
}

interface Ways {
  open(name: string): void
  errors(): void
}

export function listPage(search: Search, ways: Ways): { element: HTMLElement; field: HTMLInputElement } {
  const field = h('input', {
    class: 'inp',
    type: 'search',
    value: search.text,
    placeholder: _t('Qidirish: nomi yoki nima qilishi (masalan, yigʻindi)'),
    'aria-label': _t('Funksiyani qidirish'),
  })
  const kinds = h(
    'select',
    { class: 'sel', 'aria-label': _t('Turkum') },
    Object.entries(guideCatNames()).map(([value, label]) => h('option', { value }, label)),
  )
  // Set after the options are in place, since a select can't take a value that none of its options
  // has.
  kinds.value = search.kind
  const count = h('p', { class: 'muted', role: 'status' })
  const list = h('div', { role: 'list' })

  function fill(): void {
    search.text = field.value
    search.kind = kinds.value
    // Leaves before the count and the list are touched. The fill() at the end of listPage comes
    // here too, so ways.errors() may run before the caller has got the returned element.
    if (search.kind === 'err' && !field.value.trim()) {
      ways.errors()
      return
    }
    const found = functionsFor(field.value, search.kind)
    count.textContent =
      found.length > 0 ? _t('{n} ta funksiya', { n: found.length }) : _t('Hech narsa topilmadi')
    list.replaceChildren(
      ...found.map(name =>
        h(
          'div',
          { role: 'listitem' },
          h(
            'button',
            { type: 'button', class: 'guide-row', onclick: () => ways.open(name) },
            h('b', null, name),
            h('span', null, fnDesc(name)),
          ),
        ),
      ),
    )
  }
  field.addEventListener('input', fill)
  // Words would make functionsFor ignore the kind, so they are dropped first. Setting a value from
  // code fires no input event, hence the direct fill().
  kinds.addEventListener('change', () => {
    field.value = ''
    search.scroll = 0
    fill()
  })
  fill()
  return { element: h('div', { class: 'guide-list' }, field, kinds, count, list), field }
}

/** With words, all functions are searched, whatever the kind; those whose names begin like the first come first. */
function functionsFor(text: string, kind: string): string[] {
  // Splitting leaves empty strings at outer spaces; without the filter, a field of spaces would
  // count as words instead of showing the chosen kind.
  const [first] = text.toLowerCase().split(/\s+/).filter(Boolean)
  if (first === undefined) {
    if (kind === 'popular') return POPULAR.filter(name => helpRecord(name))
    // A function without a help record is left out for each kind, 'all' included.
    return functionNames.filter(name => (kind === 'all' ? helpRecord(name) : helpRecord(name)?.c === kind))
  }
  const described = functionNames.filter(name => fhText(name))
  return findFunctions(text, described, name => fhText(name)?.slice(0, 2).join(' ') ?? '')
}
