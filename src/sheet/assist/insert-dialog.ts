// The dialog that finds a function by its name, by what it does or by its kind.
import { functionNames, functions } from '../../formula/functions/registry'
import { CATS, catNames, POPULAR } from '../../formula/help/categories'
import { fnDesc, helpRecord, loadHelp } from '../../formula/help/help'
import { findFunctions } from '../../formula/help/search-words'
import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { exampleLine, signatureLine } from './signature-line'

export interface ChosenFunction {
  name: string
  /** The user wants to read about it first. */
  details: boolean
}

/** Null when the dialog was left without a choice. */
export async function chooseFunction(): Promise<ChosenFunction | null> {
  // The name marked in the list, '' for none. It is set in choose() alone and read again when the
  // dialog ends.
  let chosen = ''
  const search = h('input', {
    class: 'inp',
    type: 'search',
    placeholder: _t('Funksiya nomi yoki tavsifi...'),
    'aria-label': _t('Funksiya nomi yoki tavsifi...'),
  })
  const kinds = h(
    'select',
    { class: 'sel', 'aria-label': _t('Turkum') },
    Object.entries(catNames()).map(([value, label]) => h('option', { value }, label)),
  )
  kinds.value = 'popular'
  const list = h('div', { class: 'fn-choice', role: 'listbox', 'aria-label': _t('Funksiyalar'), tabindex: 0 })
  const about = h('div', { class: 'fn-about' })

  // Does nothing without a choice, so whoever takes the choice away has to empty the panel, as
  // fill() does.
  const show = () => {
    if (!chosen) return
    const details = h(
      'button',
      { type: 'button', class: 'fn-details', onclick: () => close({ name: chosen, details: true }) },
      `${_t('Batafsil: namuna va izoh')} →`,
    )
    about.replaceChildren(
      signatureLine(chosen),
      h('p', null, fnDesc(chosen)),
      exampleLine(chosen),
      helpRecord(chosen) ? details : '',
    )
  }
  // Asked of the page each time, because fill() replaces the rows and a kept list would point to
  // removed ones.
  const rows = () => $$('.fn-row', list)
  // Marks the one row of that name and unmarks the others; '' matches no row, so it just clears
  // the choice.
  const choose = (name: string) => {
    chosen = name
    for (const row of rows()) {
      const on = row.dataset.name === name
      row.classList.toggle('on', on)
      row.setAttribute('aria-selected', String(on))
      if (on) row.scrollIntoView({ block: 'nearest' })
    }
    show()
  }
  const fill = () => {
    const wanted = search.value.trim().toUpperCase()
    const names = candidates(wanted, kinds.value)
    // With a word, candidates() gives all functions whatever the kind, and findFunctions gets the
    // descriptions to search in as well.
    const found = wanted ? findFunctions(wanted, names, fnDesc) : names
    list.replaceChildren(
      ...found.map(name =>
        h(
          'div',
          {
            class: 'fn-row',
            role: 'option',
            'data-name': name,
            onclick: () => choose(name),
            ondblclick: () => close({ name, details: false }),
          },
          h('b', null, name),
          h('span', null, fnDesc(name)),
        ),
      ),
      found.length > 0 ? '' : h('p', { class: 'muted' }, _t('Hech narsa topilmadi')),
    )
    // Has to come before choose(): with nothing found, choose('') leaves the panel alone, and the
    // function shown before would stay there.
    about.replaceChildren()
    list.scrollTop = 0
    choose(found[0] ?? '')
  }
  const step = (event: KeyboardEvent) => {
    // Other keys give undefined and go on to the field or the list as usual.
    const by = { ArrowDown: 1, ArrowUp: -1 }[event.key]
    if (!by) return
    event.preventDefault()
    const names = rows().map(row => row.dataset.name ?? '')
    // Stays within the list: on the last of 5 rows, ArrowDown gives 4 + 1 = 5, cut to 4. In an
    // empty list the place becomes 0, where there is no name, so nothing is chosen.
    const next = names[Math.max(0, Math.min(names.length - 1, names.indexOf(chosen) + by))]
    if (next) choose(next)
  }
  search.addEventListener('input', fill)
  search.addEventListener('keydown', step)
  list.addEventListener('keydown', step)
  kinds.addEventListener('change', fill)
  fill()
  // Descriptions come with the help: until then the rows have names alone.
  void loadHelp().then(() => {
    // fill() marks the first row, so the user's own choice is kept here and made again. It may be
    // gone, because a search that now has descriptions can find other functions.
    const before = chosen
    fill()
    if (before && rows().some(row => row.dataset.name === before)) choose(before)
  })

  const body = h('div', { class: 'fn-dialog' }, h('div', { class: 'fn-find' }, search, kinds), list, about)
  let answer: ChosenFunction | null = null
  /** A choice made in the list closes the dialog as its first button does. */
  function close(choice: ChosenFunction): void {
    // Set before the click, which ends the dialog with false; the last line of chooseFunction then
    // returns this answer instead of null.
    answer = choice
    body.closest('.modal')?.querySelector<HTMLElement>('.mfoot button')?.click()
  }
  const ok = await modal(_t('Funksiya qoʻshish'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻshish##btn'), value: true, primary: true },
  ])
  // The primary button takes the marked row and never asks for details. Otherwise the answer
  // counts: it is null after a plain cancel and holds the choice when close() pressed that button.
  return ok && chosen ? { name: chosen, details: false } : answer
}

function candidates(wanted: string, kind: string): readonly string[] {
  if (wanted || kind === 'all') return functionNames
  if (kind === 'popular') return POPULAR
  const kinds: Readonly<Record<string, readonly string[]>> = CATS
  // An unknown kind gives an empty list, and names that the registry doesn't have are dropped.
  return (kinds[kind] ?? []).filter(name => functions.has(name))
}
