// A window over the page that tells how far a long piece of work is.

import { $, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'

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

/** Short work shows no window. */
const PATIENCE = 500
/** How long the page may stand still, in ms. */
const BREATH = 40

/** Says how far the work is, and lets the page live. Here the work ends when the user has cancelled it. */
export type Tell = (done: number, all: number, text?: string) => Promise<void>

/** Work that may take long, with a window that can cancel it. Null when the user did. */
export async function underProgress<T>(title: string, work: (tell: Tell) => Promise<T>): Promise<T | null> {
  const cancelled = new Error('Cancelled')
  let isCancelled = false
  let shown: Progress | undefined
  let wait = 0
  const show = () => {
    // A question to the user comes first.
    if ($('.modal-back')) wait = window.setTimeout(show, PATIENCE)
    else
      shown = progress(title, {
        cancel: () => {
          isCancelled = true
        },
      })
  }
  wait = window.setTimeout(show, PATIENCE)
  let last = performance.now()
  try {
    return await work(async (done, all, text) => {
      shown?.set(done, all, text)
      if (performance.now() - last > BREATH) {
        await new Promise(resolve => setTimeout(resolve))
        last = performance.now()
      }
      if (isCancelled) throw cancelled
    })
  } catch (error) {
    if (error === cancelled) return null
    throw error
  } finally {
    clearTimeout(wait)
    shown?.close()
  }
}
