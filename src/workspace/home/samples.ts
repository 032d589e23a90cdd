// The official samples: applications, orders, contracts and forms in three languages of their own. Their
// catalogue comes when the page has nothing else to do; until then, and without it, the section stays away.

import { whenIdle } from '../../shell/base/breath'
import { $, h } from '../../shell/base/dom'
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { _t, currentLanguage } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { pageFor } from '../files/file-types'
import { hasScreen } from '../files/screens'
import type { CatalogueItem, PaperLanguage, TemplateCatalogue } from '../official/records'
import { longList } from './long-list'
import type { SampleSource } from './services'

/** A page that never rests asks for the catalogue all the same, in ms. */
const PATIENCE = 1500
/**
 * The setting under which the switcher's last choice is kept; firstLanguage reads it when the
 * section is built.
 */
const LANGUAGE_KEY = 'kelvara.namuna.lang'

/** Never translated: each names itself. */
const languages: readonly (readonly [PaperLanguage, string, tag: string])[] = [
  ['uz', 'Lotin', 'uz'],
  ['uz-cyrl', 'Кирилл', 'uz-Cyrl'],
  ['ru', 'Рус', 'ru'],
]

/**
 * The language that the samples begin with: the stored choice if it is one of the codes in the
 * list above, otherwise one that follows the interface. An interface in Russian gives 'ru' and
 * every other one 'uz', so 'uz-cyrl' comes up at the start only when it was stored.
 */
function firstLanguage(): PaperLanguage {
  const stored = readSetting(LANGUAGE_KEY)
  const known = languages.find(([code]) => code === stored)
  return known?.[0] ?? (currentLanguage() === 'ru' ? 'ru' : 'uz')
}

/**
 * Returns the section at once, hidden and without samples; load fills it and shows it later.
 * Without a source nothing is asked for and it stays hidden. Language and category live in this
 * closure, and both rows of chips change them and then draw everything again.
 */
export function sampleSection(source: SampleSource | undefined): HTMLElement {
  const chips = h('div', { id: 'namunaCats', class: 'chips' })
  const switcher = h('div', {
    id: 'namunaLang',
    class: 'chips',
    role: 'group',
    'aria-label': _t('Namunalar tili'),
  })
  let language = firstLanguage()
  let category = ''
  // Has no value until load sets it, so draw and categoryName must not run earlier. Typing in the
  // search field only redraws the list's own items, which are empty until then.
  let catalogue: TemplateCatalogue

  const list = longList<CatalogueItem>({
    id: 'namunaList',
    search: {
      id: 'namunaFilter',
      placeholder: _t('Namunani qidirish...'),
      label: _t('Rasmiy hujjat namunalaridan qidirish'),
    },
    textOf: ([, , , title]) => title,
    // categoryName is declared further down; that works because rows are made only when the list
    // draws, and its first drawing comes after this function has run through.
    row: sample => row(sample, categoryName(sample[2])),
    moreText: n => _t('Yana {n} ta namunani koʻrsatish', { n }),
    noneText: () => _t('Hech narsa topilmadi. Boshqa soʻz bilan qidirib koʻring.'),
  })
  // longList would call it 'namunaListMore', after the id of the list.
  list.more.id = 'namunaMore'

  const categoryName = (key: string): string =>
    catalogue.cats[language].find(([one]) => one === key)?.[1] ?? ''

  // Samples without a screen for their kind go first, then the categories that have none left, so
  // no chip leads to an empty list. The chosen category may be missing in another language; it
  // then falls back to '', which stands for all of them.
  function draw(): void {
    const items = catalogue.items[language].filter(([, kind]) => hasScreen(kind))
    const categories = catalogue.cats[language].filter(([key]) => items.some(item => item[2] === key))
    if (!categories.some(([key]) => key === category)) category = ''
    fillChoices(chips, [['', _t('Hammasi')], ...categories], category, key => {
      category = key
      drawAnew()
    })
    fillChoices(switcher, languages, language, code => {
      language = code
      writeSetting(LANGUAGE_KEY, code)
      drawAnew()
    })
    list.draw(category ? items.filter(item => item[2] === category) : items)
  }

  // Folding only resets a flag, so it has to come before the drawing. With 35 samples opened in
  // full, a new category of 14 begins with ten rows and a button for the other 4. Words in the
  // search field stay and go on filtering.
  function drawAnew(): void {
    list.fold()
    draw()
  }

  const section = h(
    'section',
    { id: 'namunaWrap', class: 'wrap', hidden: true, 'aria-labelledby': 'namunaTitle' },
    h(
      'div',
      { class: 'section-head' },
      h('h2', { id: 'namunaTitle' }, _t('Rasmiy hujjat namunalari')),
      list.search,
    ),
    h('div', { class: 'chip-rows' }, chips, switcher),
    list.rows,
    list.more,
  )

  async function load(from: SampleSource): Promise<void> {
    const given = await from.list()
    // The source may give only a part of the catalogue. Drawing needs both the samples and the
    // categories, so the section stays hidden if either is missing.
    if (!given?.items || !given.cats) return
    catalogue = { items: given.items, cats: given.cats }
    section.hidden = false
    draw()
  }
  if (source)
    whenIdle(() => {
      load(source).catch(() => {
        // Without the catalogue there is nothing to show, and nothing that the user could do about it.
      })
    }, PATIENCE)
  return section
}

type Choice<Key> = readonly [key: Key, name: string, tag?: string]

/** Fills the group with a button for each choice; the chosen one is pressed. */
function fillChoices<Key extends string>(
  group: HTMLElement,
  choices: readonly Choice<Key>[],
  chosen: Key,
  choose: (key: Key) => void,
): void {
  // choose has to redraw the group before it returns: the new pressed button is looked up right
  // after it, and a later redraw would take the focus away again.
  const press = (key: Key) => {
    choose(key)
    // The buttons were made anew under the keyboard.
    $('[aria-pressed="true"]', group)?.focus()
  }
  group.replaceChildren(
    ...choices.map(([key, name, tag]) =>
      h(
        'button',
        {
          type: 'button',
          class: 'chip',
          lang: tag,
          'aria-pressed': String(key === chosen),
          onclick: () => press(key),
        },
        name,
      ),
    ),
  )
}

/**
 * One sample as a link to the page for its kind, with the id behind "n:" in the address: the id
 * "a1" becomes "?tpl=n%3Aa1". An empty category name is filtered out, so no separator is left
 * hanging after the label.
 */
function row([id, kind, , title]: CatalogueItem, category: string): HTMLElement {
  const labels = {
    doc: _t('Hujjat##type'),
    sheet: _t('Jadval##type'),
    slides: _t('Taqdimot##type'),
  }
  const link = h(
    'a',
    { class: 'recent-item', href: `${pageFor(kind)}?tpl=${encodeURIComponent(`n:${id}`)}` },
    h('span', { class: `ri-icon kind-${kind}`, html: icon(kind) }),
    h(
      'span',
      { class: 'ri-text' },
      h('span', { class: 'ri-name', title }, title),
      h('span', { class: 'ri-date' }, [labels[kind], category].filter(Boolean).join(' · ')),
    ),
  )
  // A link answers Enter by itself but not the space bar, which would scroll the page instead.
  link.addEventListener('keydown', event => {
    if (event.key !== ' ') return
    event.preventDefault()
    link.click()
  })
  return link
}
