// The strip of tools over the selected picture: width, flow of the text, alignment, removal.

import { BLOCK_SEL } from '../../richtext/model/pieces'
import type { Edits } from '../../richtext/surface/edits'
import { $$, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'

export type PictureChange = (picture: HTMLImageElement, edits: Edits) => void

/** Room between a picture and the text that flows around it: top, right, bottom, left. */
const FLOW_MARGINS = { left: '2pt 9pt 4pt 0', right: '2pt 0 4pt 9pt' }

/** Builds the strip; `change` applies what a button does to the selected picture. */
export function pictureTools(change: (action: PictureChange) => void): HTMLElement {
  const button = (
    content: { text: string } | { icon: string },
    title: string,
    action: PictureChange,
    mark = {},
  ) =>
    h('button', {
      class: 'btn',
      type: 'button',
      title,
      'aria-label': title,
      html: 'icon' in content ? icon(content.icon) : content.text,
      onclick: () => change(action),
      ...mark,
    })
  const line = () => h('span', { class: 'line', role: 'separator' })
  const widths = ['25%', '50%', '75%', '100%'].map(width =>
    button({ text: width }, _t('Eni: {n}', { n: width }), ({ style }) => {
      style.width = width
      style.height = ''
    }),
  )
  const flow = (side: 'none' | 'left' | 'right', name: string, title: string) =>
    button({ icon: name }, title, picture => flowAround(picture, side), { 'data-wrap': side })
  const align = (side: string, name: string, title: string) =>
    button({ icon: name }, title, picture => {
      flowAround(picture, 'none')
      const block = picture.parentElement?.closest<HTMLElement>(`${BLOCK_SEL},td,th`)
      if (block) block.style.textAlign = side
    })
  return h(
    'div',
    {
      id: 'imgTools',
      class: 'picture-tools no-print',
      role: 'toolbar',
      // The document keeps the focus.
      onmousedown: (event: Event) => event.preventDefault(),
    },
    widths,
    line(),
    flow('none', 'imgInline', _t('Matn qatorida')),
    flow('left', 'imgWrapL', _t('Chapda, matn atrofidan oqadi')),
    flow('right', 'imgWrapR', _t('Oʻngda, matn atrofidan oqadi')),
    line(),
    align('left', 'alignL', _t('Chapga')),
    align('center', 'alignC', _t('Markazga')),
    align('right', 'alignR', _t('Oʻngga')),
    line(),
    button({ icon: 'trash' }, _t('Oʻchirish'), removePicture),
  )
}

/**
 * Takes a picture out; a paragraph that held nothing else stays open for the caret. Whoever watches the text may keep it,
 * marked as deleted.
 */
export function removePicture(picture: HTMLImageElement, edits: Edits): void {
  const { parentElement } = picture
  const place = document.createRange()
  place.selectNode(picture)
  if (edits.remove(place)) return
  picture.remove()
  if (!parentElement?.firstChild) parentElement?.append(h('br'))
}

function flowAround({ classList, style }: HTMLImageElement, side: 'none' | 'left' | 'right'): void {
  classList.remove('apart', 'behind')
  style.float = side === 'none' ? '' : side
  style.margin = side === 'none' ? '' : FLOW_MARGINS[side]
}

export function showFlow(tools: HTMLElement, { classList, style }: HTMLImageElement): void {
  const flow = classList.contains('apart') ? undefined : style.float || 'none'
  for (const button of $$('[data-wrap]', tools)) {
    button.classList.toggle('on', button.dataset.wrap === flow)
    button.ariaPressed = String(button.dataset.wrap === flow)
  }
}
