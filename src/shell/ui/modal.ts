// Dialogs: a decision is awaited. A dialog resolves once, to the value of the button that closed it, or to
// null when it was dismissed. While it is open it holds the focus, and gives it back when it closes.

import { $, h } from '../base/dom'
import { _t } from '../texts/translate'
import { holdFocus, tabStaysInside } from './focus'

export interface ModalButton<T = unknown> {
  label: string
  value: T
  /** The accent-coloured default button, also taken by Enter. */
  primary?: boolean
  /** Drawn in the danger colour, away from the others. */
  danger?: boolean
  /** False as long as it has nothing to do. Asked at the start, and again when something changes in the dialog. */
  enabled?: () => boolean
}

const ACTS_ON_ENTER = 'button, a[href], summary, [role="button"], input[type="file"], input[type="color"]'
/** A colour would keep Enter for its picker. */
const FIRST_FIELD =
  'input:enabled:not([type="radio"], [type="checkbox"], [type="color"]), select:enabled, textarea:enabled'

/** What is entered without a field: strokes of a pen, and buttons that stay pressed. */
const ENTERS: Readonly<Record<string, string>> = {
  pointerdown: 'canvas',
  click: '.mbody :is([aria-pressed], [aria-checked])',
}

/** Open dialogs, the newest last: only that one hears the keyboard. */
const stack: Element[] = []
/** What open dialogs said when they came. */
const questions = new WeakMap<Element, string>()

export function modal<T = boolean>(
  title: string,
  body: HTMLElement,
  buttons?: readonly ModalButton<T>[],
  /** Dismisses it when the page has no more use for an answer. */
  until?: AbortSignal,
): Promise<T | null> {
  const list = buttons ?? [{ label: 'OK', value: true as T, primary: true }]
  // Who pressed again while a dialog was on its way gets it once.
  const question = `${title}\n${body.textContent}`
  const upper = stack.at(-1)
  if (upper && questions.get(upper) === question) return Promise.resolve(null)
  return new Promise(resolve => {
    const controls = list.map(button =>
      h(
        'button',
        {
          type: 'button',
          class: `pbtn${button.primary ? ' primary' : ''}${button.danger ? ' danger' : ''}`,
          onclick: () => close(button.value),
        },
        button.label,
      ),
    )
    const enable = () => {
      for (const [at, { enabled }] of list.entries()) {
        const control = controls[at]
        if (control && enabled) control.disabled = !enabled()
      }
    }
    enable()
    const box = h(
      'div',
      { class: 'modal', role: 'dialog', 'aria-modal': 'true', 'aria-label': title, tabindex: '-1' },
      h('h3', null, title),
      h('div', { class: 'mbody' }, body),
      h('div', { class: 'mfoot' }, controls),
    )
    const backdrop = h('div', { class: 'modal-back no-print' }, box)
    const giveFocusBack = holdFocus()

    const close = (value: T | null) => {
      if (!stack.includes(backdrop)) return
      stack.splice(stack.indexOf(backdrop), 1)
      backdrop.remove()
      document.removeEventListener('keydown', onKey, true)
      giveFocusBack()
      resolve(value)
    }

    const onKey = (event: KeyboardEvent) => {
      if (stack.at(-1) !== backdrop || event.isComposing) return
      if (event.key === 'Escape') close(null)
      else if (event.key === 'Tab') {
        if (!tabStaysInside(box, event.shiftKey)) return
      } else if (
        event.key === 'Enter' &&
        // A text of several lines is ended with Ctrl+Enter.
        (event.ctrlKey || event.metaKey || !keepsEnter(event.target, box))
      ) {
        const primary = list.find(button => button.primary)
        if (!primary || primary.enabled?.() === false) return
        close(primary.value)
      } else return
      event.preventDefault()
      event.stopImmediatePropagation()
    }

    // A press beside it is easily made by accident: it never costs what somebody has entered.
    let isTouched = false
    const touch = ({ type, target }: Event) => {
      if (ENTERS[type] === undefined || (target instanceof Element && target.closest(ENTERS[type])))
        isTouched = true
    }
    for (const type of ['input', 'change', ...Object.keys(ENTERS)]) box.addEventListener(type, touch)
    box.addEventListener('change', enable)
    backdrop.addEventListener('pointerdown', event => {
      if (event.target === backdrop && !isTouched) close(null)
    })
    document.addEventListener('keydown', onKey, true)
    until?.addEventListener('abort', () => close(null), { once: true })
    stack.push(backdrop)
    questions.set(backdrop, question)
    document.body.append(backdrop)
    box.focus({ preventScroll: true })
    const chooseField = () => {
      const now = document.activeElement
      const field = $(FIRST_FIELD, box)
      // Whoever has already chosen a field keeps it, and what was typed there.
      if (now !== box && box.contains(now) && (now !== field || isTouched)) return
      field?.focus()
      if (field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement) field.select()
    }
    // At once for keys that are already on their way, and again for fields that are filled after the dialog came.
    chooseField()
    setTimeout(chooseField, 30)
  })
}

/** Text of several lines takes Enter as a line break; a button with the focus wins over the primary one. */
function keepsEnter(target: EventTarget | null, box: Element): boolean {
  if (!(target instanceof HTMLElement) || !box.contains(target)) return false
  return target instanceof HTMLTextAreaElement || target.isContentEditable || target.matches(ACTS_ON_ENTER)
}

/** Asks for one line of text; null when dismissed. */
export async function prompt(title: string, label = '', initial = ''): Promise<string | null> {
  const input = h('input', { class: 'inp', value: initial, 'aria-label': label || title })
  const body = h('label', { class: 'field' }, label && h('span', null, label), input)
  const ok = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  return ok ? input.value : null
}

/** Asks yes or no; every way out but "yes" means no. */
export async function confirm(title: string, text: string, yes?: string): Promise<boolean> {
  return ask(title, text, { label: yes ?? _t('Ha'), value: true, primary: true })
}

/** Asks before something is deleted for good. */
export async function confirmDeleting(title: string, text: string, yes: string): Promise<boolean> {
  return ask(title, text, { label: yes, value: true, primary: true, danger: true })
}

async function ask(title: string, text: string, yes: ModalButton<boolean>): Promise<boolean> {
  return (await modal(title, h('p', null, text), [{ label: _t('Bekor qilish'), value: false }, yes])) === true
}
