// A window over the page that tells how far a long piece of work is.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'

export interface Progress {
  /** `done` of `all`; without a text the page is named. */
  set(done: number, all: number, text?: string): void
  close(): void
}

/** `cancel` puts a button there that breaks the work off; Escape does the same. */
export function progress(title: string, { cancel }: { cancel?: () => void } = {}): Progress {
  const status = h('p', { role: 'status' }, _t('Tayyorlanmoqda...'))
  const bar = h('progress', { max: 100, value: 0, 'aria-label': title })
  const box = h(
    'div',
    { class: 'modal', role: 'dialog', 'aria-modal': 'true', 'aria-label': title, tabindex: -1 },
    h('h3', null, title),
    h('div', { class: 'mbody pdf-progress' }, status, bar),
    cancel &&
      h(
        'div',
        { class: 'mfoot' },
        h('button', { type: 'button', class: 'pbtn', onclick: cancel }, _t('Bekor qilish')),
      ),
  )
  box.addEventListener('keydown', event => {
    if (event.key === 'Escape') cancel?.()
  })
  const back = h('div', { class: 'modal-back no-print' }, box)
  const before = document.activeElement
  document.body.append(back)
  box.focus({ preventScroll: true })
  return {
    set(done, all, text) {
      status.textContent = text ?? _t('{i}-sahifa, jami {n}', { i: done, n: all })
      bar.value = Math.round((done / Math.max(1, all)) * 100)
    },
    close() {
      back.remove()
      if (before instanceof HTMLElement) before.focus({ preventScroll: true })
    },
  }
}
