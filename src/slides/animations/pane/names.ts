// What an animation moves, in a few words.

import type { SlideElement } from '../../../deck/elements'
import { parasText } from '../../../deck/text/paragraphs'
import { _t } from '../../../shell/texts/translate'

const MOST = 28

/**
 * A target may be a group's key or an element's id; groups are looked for first.
 */
export function nameOfTarget(els: readonly SlideElement[], target: string): string {
  if (els.some(({ g }) => g === target)) return _t('Guruh')
  const el = els.find(({ id }) => id === target)
  if (!el) return '?'
  // Line breaks and runs of spaces become one space. Elements without text are named by their
  // type.
  const text = ('paras' in el ? parasText(el.paras) : '').replace(/\s+/g, ' ').trim()
  // The ellipsis counts: a longer text keeps 27 characters and makes 28 with it.
  if (text) return text.length > MOST ? `${text.slice(0, MOST - 1)}…` : text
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
      return _t('Matn##tab')
  }
}
