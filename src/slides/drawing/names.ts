// What things on a slide are called in a few words: in the list of animations, and for those who hear them.

import type { Role, SlideElement } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import type { Slide } from '../../deck/types'
import { _t } from '../../shell/texts/translate'

const MOST = 28

const PLACES: Readonly<Record<Role, () => string>> = {
  title: () => _t('Sarlavha'),
  subtitle: () => _t('Kichik sarlavha'),
  body: () => _t('Matn##tab'),
}

/** Its number, and its title where it has one. */
export function nameOfSlide({ els }: Slide, at: number): string {
  const number = _t('{n}-slayd', { n: at + 1 })
  const title = els.find(el => el.type === 'text' && el.role === 'title')
  const text = title && textOf(title)
  return text ? `${number}, ${text}` : number
}

const textOf = (el: SlideElement): string =>
  ('paras' in el ? parasText(el.paras) : '').replace(/\s+/g, ' ').trim()

/** By its text, when there is some; `target` is an element or the key of a group. */
export function nameOfTarget(els: readonly SlideElement[], target: string): string {
  if (els.some(({ g }) => g === target)) return _t('Guruh')
  const el = els.find(({ id }) => id === target)
  if (!el) return '?'
  const text = textOf(el)
  if (text) return text.length > MOST ? `${text.slice(0, MOST - 1)}…` : text
  return kindName(el)
}

/** What it is; places of a layout are called by what they wait for. */
export function kindName(el: SlideElement): string {
  switch (el.type) {
    case 'image':
      return _t('Rasm')
    case 'chart':
      return _t('Diagramma')
    case 'table':
      return _t('Jadval##table')
    case 'shape':
      return _t('Shakl')
    case 'media':
      return el.kind === 'audio' ? _t('Ovoz') : _t('Video')
    case 'text':
      return PLACES[el.role ?? 'body']()
  }
}
