// Quick tips: the title of a button in a tip of the suite's own, soon under a mouse, at once for the
// keyboard, never for a finger. A shortcut at the end of the title, as in "Saqlash (Ctrl+S)", becomes a key
// cap. While an element is served, its title waits aside, so that the browser shows no second tip.
import { $, h } from '../base/dom'

const SERVED = 'button[title], .btn, .abc-chip, [role="button"][title], #stLang[title]'
const HOVER_DELAY = 350
const GAP = 6
const SHORTCUT =
  /^(.*?)\s*\(((?:(?:Ctrl|Alt|Shift|Cmd)\+[^\s(),]+|[⌘⌥⇧]+[^\s(),]+|F\d{1,2}|Esc|Del)(?:,\s*(?:(?:Ctrl|Alt|Shift|Cmd)\+[^\s(),]+|[⌘⌥⇧]+[^\s(),]+|F\d{1,2}))*)\)\s*$/s

let current: HTMLElement | null = null
let timer = 0

/** Serves the whole page from now on. */
export function startTips(): void {
  document.addEventListener('pointerover', ({ target, pointerType }) => {
    if (pointerType === 'touch' || !(target instanceof Element)) return
    const element = served(target)
    if (element && !element.closest('.modal, .menu, .page, .slide')) arm(element, HOVER_DELAY)
    else if (!current?.contains(target)) hideTip()
  })
  document.addEventListener('focusin', ({ target }) => {
    const element = target instanceof Element && target.matches(':focus-visible') && served(target)
    if (element && !element.closest('.modal, .menu')) arm(element, 0)
  })
  document.addEventListener('focusout', ({ target }) => {
    if (target === current) hideTip()
  })
  for (const event of ['pointerdown', 'wheel'])
    document.addEventListener(event, hideTip, { capture: true, passive: true })
  document.addEventListener(
    'keydown',
    ({ key }) => {
      if (key === 'Escape' || key === 'Enter' || key === ' ') hideTip()
    },
    true,
  )
  window.addEventListener('blur', hideTip)
}

/** The text of a title and the shortcut at its end, if there is one. */
export function splitShortcut(title: string): { text: string; keys?: string } {
  const [, text, keys] = SHORTCUT.exec(title) ?? []
  return text !== undefined && keys ? { text, keys } : { text: title }
}

function served(target: Element): HTMLElement | null {
  const element = target.closest<HTMLElement>(SERVED)
  return element && (element.title || element === current) ? element : null
}

function arm(element: HTMLElement, delay: number): void {
  if (element === current) return
  hideTip()
  current = element
  const { title } = element
  element.dataset.tipTitle = title
  element.removeAttribute('title')
  if (!element.hasAttribute('aria-label') && !element.textContent?.trim())
    element.setAttribute('aria-label', title)
  timer = window.setTimeout(show, delay, element)
}

function show(element: HTMLElement): void {
  const title = element.dataset.tipTitle || element.title
  if (element !== current || !title || element.matches(':disabled')) return
  const { text, keys } = splitShortcut(title)
  const tip = $('#uiTip') ?? h('div', { class: 'ui-tip no-print', id: 'uiTip', role: 'tooltip' })
  tip.replaceChildren(text, ...(keys ? [h('kbd', null, keys)] : []))
  document.body.append(tip)
  place(tip, element.getBoundingClientRect())
  tip.classList.add('on')
  element.setAttribute('aria-describedby', tip.id)
}

function place(tip: HTMLElement, target: DOMRect): void {
  const { width, height } = tip.getBoundingClientRect()
  const centred = Math.round(target.left + target.width / 2 - width / 2)
  const under = target.bottom + GAP
  const fits = under + height <= innerHeight - GAP
  tip.style.left = `${Math.max(GAP, Math.min(centred, innerWidth - GAP - width))}px`
  tip.style.top = `${Math.round(fits ? under : target.top - GAP - height)}px`
}

function hideTip(): void {
  clearTimeout(timer)
  if (current) {
    const { tipTitle } = current.dataset
    // A title that code has set in the meantime is the newer one.
    if (tipTitle && !current.title) current.title = tipTitle
    delete current.dataset.tipTitle
    current.removeAttribute('aria-describedby')
    current = null
  }
  $('#uiTip')?.classList.remove('on')
}
