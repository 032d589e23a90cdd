// Dialogs: a decision is awaited. A dialog resolves once, to the value of the button that closed it,
// or to null when it was dismissed.
import { _t } from '../texts/translate'
import { h } from './dom'

export interface ModalButton<T = unknown> {
  label: string
  value: T
  /** The accent-coloured default button, also taken by Enter. */
  primary?: boolean
  danger?: boolean
}

/** Opens dialogs, the newest last: only that one hears the keyboard. */
const stack: HTMLElement[] = []

export function modal<T = boolean>(
  title: string,
  body: HTMLElement,
  buttons?: readonly ModalButton<T>[],
): Promise<T | null> {
  const list = buttons ?? [{ label: 'OK', value: true as T, primary: true }]
  return new Promise(resolve => {
    const footer = h(
      'div',
      { class: 'mfoot' },
      list.map(button =>
        h(
          'button',
          {
            type: 'button',
            class: `pbtn${button.primary ? ' primary' : ''}${button.danger ? ' danger' : ''}`,
            onclick: () => close(button.value),
          },
          button.label,
        ),
      ),
    )
    const box = h(
      'div',
      { class: 'modal', role: 'dialog', 'aria-modal': 'true', 'aria-label': title },
      h('h3', null, title),
      h('div', { class: 'mbody' }, body),
      footer,
    )
    const backdrop = h('div', { class: 'modal-back no-print' }, box)
    const before = document.activeElement

    const close = (value: T | null) => {
      if (!stack.includes(backdrop)) return
      stack.splice(stack.indexOf(backdrop), 1)
      backdrop.remove()
      document.removeEventListener('keydown', onKey, true)
      if (before instanceof HTMLElement && before.isConnected) before.focus({ preventScroll: true })
      resolve(value)
    }

    const onKey = (event: KeyboardEvent) => {
      if (stack.at(-1) !== backdrop) return
      if (event.key === 'Escape') close(null)
      else if (event.key === 'Enter' && !(event.target instanceof HTMLTextAreaElement)) {
        if (event.target instanceof HTMLButtonElement && box.contains(event.target)) return
        const primary = list.find(button => button.primary)
        if (!primary) return
        close(primary.value)
      } else return
      event.preventDefault()
      event.stopImmediatePropagation()
    }

    backdrop.addEventListener('pointerdown', event => {
      if (event.target === backdrop) close(null)
    })
    document.addEventListener('keydown', onKey, true)
    stack.push(backdrop)
    document.body.append(backdrop)
    setTimeout(() => {
      const field = box.querySelector<HTMLElement>(
        'input:not([type=radio]):not([type=checkbox]), select, textarea',
      )
      field?.focus()
      if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.select()
    }, 30)
  })
}

/** Asks for one line of text; null when dismissed. */
export async function prompt(title: string, label = '', initial = ''): Promise<string | null> {
  const input = h('input', { class: 'inp', value: initial, 'aria-label': label || title })
  const body = h('label', null, label ? h('span', null, label) : null, input)
  const ok = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  return ok ? input.value : null
}

/** Asks yes or no; every way out but "yes" means no. */
export async function confirm(title: string, text: string, yes?: string): Promise<boolean> {
  const answer = await modal(title, h('p', null, text), [
    { label: _t('Bekor qilish'), value: false },
    { label: yes ?? _t('Ha'), value: true, primary: true },
  ])
  return answer === true
}
