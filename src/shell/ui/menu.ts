// The drop-down menu: one at a time, for ribbon buttons, context menus and palettes. A press on it leaves the
// focus where it is, so that an editor keeps its selection for the command.

import { $, h } from '../base/dom'
import { macKeys } from '../texts/translate'
import { controlsIn, holdFocus } from './focus'
import { icon } from './icons'
import { moveFocus } from './menu-keys'

export interface MenuCommand {
  label: string
  icon?: string
  /** Whether this choice holds: its icon is framed, or a tick stands in its place. */
  on?: boolean
  /** Shortcut text shown at the right end, such as "Ctrl+S". */
  kbd?: string
  /** Inline style of the label, such as a font family that previews itself. */
  style?: string
  action?: () => void
}

export type MenuItem = '-' | { header: string } | { el: HTMLElement } | MenuCommand

export interface MenuOptions {
  /** A point of the window, in place of the anchor's lower edge. */
  x?: number
  y?: number
  /** What the menu explains and must not cover: it opens below it, else above it or at its side. */
  beside?: DOMRect
  /** The menu was opened by keyboard: its first row takes the focus. An anchor with the focus does it too. */
  focus?: boolean
}

interface OpenMenu {
  element: HTMLElement
  /** To where it was before the keyboard moved it into the menu. */
  giveFocusBack: () => void
}

const EDGE = 4

let open: OpenMenu | null = null

/** Opens a menu under the anchor, or at the given point of the window, in place of the one that is open. */
export function menu(
  anchor: Element | null,
  items: readonly MenuItem[],
  options: MenuOptions = {},
): HTMLElement {
  closeMenu()
  const element = h(
    'div',
    { class: 'menu no-print', role: 'menu' },
    items.map(item => row(item, hasSigns(items))),
  )
  for (const press of ['pointerdown', 'mousedown'])
    element.addEventListener(press, event => event.stopPropagation())
  document.body.append(element)
  place(element, anchor, options)
  open = { element, giveFocusBack: holdFocus() }
  document.addEventListener('pointerdown', onPress, true)
  document.addEventListener('keydown', onKey, true)
  if (options.focus || anchor?.matches(':focus-visible')) controlsIn(element)[0]?.focus()
  return element
}

export function closeMenu(): void {
  if (!open) return
  const { element, giveFocusBack } = open
  open = null
  document.removeEventListener('pointerdown', onPress, true)
  document.removeEventListener('keydown', onKey, true)
  const hadFocus = element.contains(document.activeElement)
  element.remove()
  if (hadFocus) giveFocusBack()
}

/** What any row has before its label, an icon or a tick, all others leave room for. */
const hasSigns = (items: readonly MenuItem[]): boolean =>
  items.some(item => typeof item === 'object' && 'label' in item && (item.icon || item.on !== undefined))

function row(item: MenuItem, hasSign: boolean): HTMLElement {
  if (item === '-') return h('div', { class: 'sep', role: 'separator' })
  if ('header' in item) return h('div', { class: 'mh' }, item.header)
  if ('el' in item) return item.el
  return h(
    'button',
    {
      class: 'mi',
      type: 'button',
      role: item.on === undefined ? 'menuitem' : 'menuitemcheckbox',
      'aria-checked': item.on?.toString(),
      onmousedown: (event: Event) => event.preventDefault(),
      onclick: () => {
        closeMenu()
        item.action?.()
      },
    },
    hasSign && h('span', { class: 'mi-icon', html: item.icon ? icon(item.icon) : item.on ? '✓' : '' }),
    h('span', { class: 'mi-label', style: item.style }, item.label),
    item.kbd && h('span', { class: 'kbd' }, macKeys(item.kbd)),
  )
}

function place(element: HTMLElement, anchor: Element | null, { x, y = 0, beside }: MenuOptions): void {
  const under = beside ?? anchor?.getBoundingClientRect()
  let left = x ?? under?.left ?? 0
  let top = under && (beside || x === undefined) ? under.bottom + 2 : y
  const { width, height } = element.getBoundingClientRect()
  if (top + height > innerHeight - EDGE) {
    const above = beside ? beside.top - 2 - height : 0
    top = above >= EDGE ? above : Math.max(EDGE, innerHeight - EDGE - height)
    if (beside && above < EDGE) {
      const right = beside.right + EDGE
      left = right + width <= innerWidth - EDGE ? right : beside.left - EDGE - width
    }
  }
  element.style.left = `${Math.max(EDGE, Math.min(left, innerWidth - EDGE - width))}px`
  element.style.top = `${top}px`
}

function onPress({ target }: Event): void {
  if (!(target instanceof Node && open?.element.contains(target))) closeMenu()
}

function onKey(event: KeyboardEvent): void {
  // A dialog above the menu hears the keyboard first.
  if (!open || event.isComposing || $('.modal-back')) return
  if (event.key === 'Escape') closeMenu()
  else if (!moveFocus(open.element, event)) {
    const writes = isWriting(event)
    if (!writes && !movesCaret(event)) return
    // Whoever goes on writing wants no menu over the text. Enter looks like an answer to it, and must not change the text.
    closeMenu()
    if (!writes || event.key !== 'Enter') return
  }
  event.preventDefault()
  event.stopImmediatePropagation()
}

const isInText = (): boolean =>
  document.activeElement instanceof HTMLElement && document.activeElement.isContentEditable

const isWriting = ({ key, ctrlKey, altKey, metaKey }: KeyboardEvent): boolean =>
  !(ctrlKey || altKey || metaKey) &&
  (key.length === 1 || ['Enter', 'Backspace', 'Delete'].includes(key)) &&
  isInText()

/** The caret has left the place that the menu was about. */
const movesCaret = ({ key }: KeyboardEvent): boolean =>
  ['Home', 'End', 'ArrowLeft', 'ArrowRight', 'PageUp', 'PageDown'].includes(key) && isInText()
