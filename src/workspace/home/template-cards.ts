// The ready-made documents as small sheets of paper. Only their names are needed here: the pictures are drawn
// from a few bars, and the editor loads the content.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { pageFor } from '../files/file-types'
import { hasScreen } from '../files/screens'
import { type TemplateCard, templateCards } from '../templates/catalogue'

export const templateSection = (): HTMLElement =>
  h(
    'section',
    { class: 'home-top', 'aria-labelledby': 'templatesTitle' },
    h('h2', { id: 'templatesTitle' }, _t('Shablonlar')),
    h(
      'div',
      { id: 'cards', class: 'cards' },
      templateCards()
        .filter(({ kind }) => hasScreen(kind))
        .map(card),
    ),
  )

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
    h('span', { class: `thumb thumb-${kind}`, 'aria-hidden': 'true' }, h('b', null, title), drawing(kind)),
    h('span', { class: 'card-title' }, title),
    h('span', { class: 'card-line' }, lines[kind]),
  )
}

function drawing(kind: TemplateCard['kind']): HTMLElement[] {
  const bar = (width: number) => h('i', { style: `width:${width}%` })
  if (kind === 'doc') return Array.from({ length: 9 }, (_, i) => bar(60 + ((37 * i) % 40)))
  if (kind === 'slides') return [h('span', { class: 'panel' }), bar(70), bar(50)]
  return [
    h(
      'span',
      { class: 'cells' },
      Array.from({ length: 28 }, () => h('i')),
    ),
  ]
}
