// The window of the update dialogs: over everything but short notices, a sheet at the lower edge on phones.

import { h } from '../../../shell/base/dom'
import { onBack } from '../../../shell/input/back'
import { _t } from '../../../shell/texts/translate'
import { holdFocus, tabStaysInside } from '../../../shell/ui/focus'

export interface UpdateFrame {
  backdrop: HTMLElement
  close(): void
}

interface Content {
  name: string
  title: string
  subtitle: string
  body: readonly (HTMLElement | string)[]
  buttons: readonly HTMLElement[]
  /** Escape, Back, the cross and a press beside it; without it only the buttons close the dialog. */
  dismiss?: () => void
}

/** Closes the dialog that is open; Back on a phone does the same as Escape. */
let topmost: (() => void) | undefined

export const startBack = (): void =>
  onBack(() => {
    const dismiss = topmost
    dismiss?.()
    return dismiss !== undefined
  })

export function openFrame({ name, title, subtitle, body, buttons, dismiss }: Content): UpdateFrame {
  const box = h(
    'div',
    { class: 'upd', role: 'dialog', 'aria-modal': 'true', 'aria-label': name, tabindex: '-1' },
    h(
      'div',
      { class: 'upd-head' },
      h('img', { src: 'brand/icon.svg', alt: '', width: 44, height: 44 }),
      h('div', null, h('h3', null, title), h('p', { class: 'muted' }, subtitle)),
      dismiss
        ? h(
            'button',
            {
              type: 'button',
              class: 'upd-x',
              title: _t('Yopish'),
              'aria-label': _t('Yopish'),
              onclick: dismiss,
            },
            '×',
          )
        : '',
    ),
    h('div', { class: 'upd-body' }, body),
    h('div', { class: 'upd-foot' }, buttons),
  )
  const backdrop = h('div', { class: 'upd-back no-print' }, box)
  const giveFocusBack = holdFocus()
  const onKey = (event: KeyboardEvent) => {
    if (event.key === 'Tab' && tabStaysInside(box, event.shiftKey)) event.preventDefault()
    if (event.key !== 'Escape' || !dismiss) return
    event.stopPropagation()
    event.preventDefault()
    dismiss()
  }
  document.addEventListener('keydown', onKey, true)
  if (dismiss)
    backdrop.addEventListener('mousedown', event => {
      if (event.target === backdrop) dismiss()
    })
  topmost = dismiss
  document.body.append(backdrop)
  return {
    backdrop,
    close() {
      if (topmost === dismiss) topmost = undefined
      document.removeEventListener('keydown', onKey, true)
      backdrop.remove()
      giveFocusBack()
    },
  }
}
