// Offers text recognition when a document that was just opened begins without text.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import type { PdfScreen } from '../screen/screen'
import { hasText } from './has-text'

const ID = 'ocrHint'
const SHOWN_FOR = 15_000
const FIRST_PAGES = 3

/** Gives what takes the offer away; that is true when there was one. */
export function startScanHint(screen: PdfScreen, stage: HTMLElement): () => boolean {
  let seen: string | undefined
  const hide = () => {
    const bar = $(`#${ID}`)
    bar?.remove()
    return bar !== null
  }

  async function offer(): Promise<void> {
    const { file, record } = screen
    hide()
    // The same document with changed bytes is no new one.
    if (!file || !record || record.id === seen) return
    seen = record.id
    for (let n = 1; n <= Math.min(FIRST_PAGES, file.pdf.numPages); n++)
      if (await hasText(file.pdf, n).catch(() => true)) return
    if (screen.file !== file) return
    const start = async () => {
      hide()
      await (await import('./recognise')).recogniseText(screen)
    }
    const bar = h(
      'div',
      { id: ID, class: 'no-print', role: 'status' },
      h('span', null, _t('Bu hujjat skanerga oʻxshaydi: matnini qidirib boʻlmaydi.')),
      h('button', { type: 'button', class: 'pbtn primary', onclick: start }, _t('Matnni tanib olish')),
      h('button', {
        type: 'button',
        class: 'btn icon',
        'aria-label': _t('Yopish'),
        html: icon('close'),
        onclick: hide,
      }),
    )
    stage.append(bar)
    setTimeout(() => bar.remove(), SHOWN_FOR)
  }

  screen.on('opened', () => void offer())
  return hide
}
