// What stands on the page and has no place in the file. Its text and its picture stay; what it can do is gone.
import type { ExportSettings } from '../../../richtext/model/page-settings'
import { _t } from '../../../shell/texts/translate'
import { hangsOnParagraph } from './text-boxes'

const LOSSES: readonly (readonly [elements: string, name: () => string])[] = [
  // Who answers whom, and what is settled
  ['.cmt-data:is([data-p], [data-done])', () => _t('sharhlar')],
  [
    '.toc, .seq, .mf, .fld:not([data-f="PAGE"], [data-f="NUMPAGES"]), data:is([value*=":fld"], [data-ref])',
    () => _t('oʻzi yangilanadigan maydonlar'),
  ],
  ['data[value*=":vanish"]', () => _t('yashirin matn')],
  ['data[value*=":sdt"], [data-in*=":sdt"]', () => _t('toʻldiriladigan joylar')],
  ['[data-section]', () => _t('boʻlimlarning sahifa sozlamalari')],
  ['img[data-chart]', () => _t('diagrammalar')],
  ['img[data-kept]', () => _t('joylashtirilgan obyektlar')],
  ['.eq', () => _t('formulalar')],
]

/** In words for the user; `misses` tells that a picture couldn't be had. */
export function lossesOf(page: HTMLElement, { hf, columns }: ExportSettings, misses: boolean): string[] {
  const boxes = [...page.querySelectorAll('.txbx')]
  return [
    // Their fragments don't hold all that their file has.
    ...(hf?.src === 'orig' && hf.complex ? [_t('kolontitullar')] : []),
    ...LOSSES.flatMap(([elements, name]) => (page.querySelector(elements) ? [name()] : [])),
    ...(boxes.every(box => hangsOnParagraph({ page }, box)) ? [] : [_t('matn ramkalari')]),
    ...(columns?.areUneven ? [_t('matn ustunlari')] : []),
    ...(misses ? [_t('rasmlar')] : []),
  ]
}
