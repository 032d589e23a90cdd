// The ready-made documents as small sheets of paper that show their content. Only the names belong to the page: a script
// of its own draws the papers when they come into sight.

import { h } from '../../shell/base/dom'
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { pageFor } from '../files/file-types'
import { hasScreen } from '../files/screens'
import { type TemplateCard, templateCards } from '../templates/catalogue'

export function templateSection(): HTMLElement {
  const cards = templateCards()
    .filter(({ kind }) => hasScreen(kind))
    .map(card)
  const list = h('div', { id: 'cards', class: 'cards' }, cards)
  new IntersectionObserver(
    (entries, observer) => {
      if (!entries.some(({ isIntersecting }) => isIntersecting)) return
      observer.disconnect()
      // The papers stay blank without their pictures; their names stand below them.
      drawPapers(cards).catch(error => console.warn('The templates could not be drawn', error))
    },
    { rootMargin: '200px' },
  ).observe(list)
  return h(
    'section',
    { class: 'home-top', 'aria-labelledby': 'templatesTitle' },
    h('h2', { id: 'templatesTitle' }, _t('Shablonlar')),
    list,
  )
}

async function drawPapers(cards: readonly HTMLElement[]): Promise<void> {
  await loadScriptOnce('scripts/template-pictures.js')
  const draw = published<(key: string) => SVGElement | undefined>('templatePicture')
  for (const { dataset, firstElementChild: paper } of cards)
    paper?.replaceChildren(draw?.(dataset['tpl'] ?? '') ?? '')
}

function card({ kind, key, title }: TemplateCard): HTMLElement {
  const lines = {
    doc: _t('Hujjat shabloni'),
    slides: _t('Taqdimot shabloni'),
    sheet: _t('Jadval shabloni'),
  }
  return h(
    'button',
    {
      type: 'button',
      class: `card theme-${kind}`,
      'data-tpl': key,
      onclick: () => location.assign(`${pageFor(kind)}?tpl=${key}`),
    },
    h('span', { class: 'thumb', 'aria-hidden': 'true' }),
    h('span', { class: 'card-title' }, title),
    h('span', { class: 'card-line' }, lines[kind]),
  )
}
