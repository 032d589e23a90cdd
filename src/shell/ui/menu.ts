// The drop-down menu: one at a time, for ribbon buttons, context menus and palettes.
import { macKeys } from '../texts/translate'
import { h } from './dom'
import { icon } from './icons'

export interface MenuCommand {
  label: string
  icon?: string
  /** Shortcut text shown at the right end, such as "Ctrl+S". */
  kbd?: string
  /** Inline style of the label, such as a font family that previews itself. */
  style?: string
  action?: () => void
}

export type MenuItem = '-' | { header: string } | { el: HTMLElement } | MenuCommand

export interface MenuOptions {
  x?: number
  y?: number
}

let open: HTMLElement | null = null

/** Opens a menu under the anchor, or at the given point of the window, in place of the one that is open. */
export function menu(
  anchor: Element | null,
  items: readonly MenuItem[],
  options: MenuOptions = {},
): HTMLElement {
  closeMenu()
  const element = h('div', { class: 'menu no-print', role: 'menu' }, items.map(row))
  element.addEventListener('pointerdown', event => event.stopPropagation())
  element.addEventListener('mousedown', event => event.stopPropagation())
  document.body.append(element)
  place(element, anchor, options)
  open = element
  document.addEventListener('pointerdown', closeMenu)
  document.addEventListener('keydown', onKey)
  return element
}

export function closeMenu(): void {
  open?.remove()
  open = null
  document.removeEventListener('pointerdown', closeMenu)
  document.removeEventListener('keydown', onKey)
}

function row(item: MenuItem): HTMLElement {
  if (item === '-') return h('div', { class: 'sep', role: 'separator' })
  if ('header' in item) return h('div', { class: 'mh' }, item.header)
  if ('el' in item) return item.el
  return h(
    'button',
    {
      class: 'mi',
      type: 'button',
      role: 'menuitem',
      // The press must not take the focus: the editor keeps its selection for the command.
      onmousedown: (event: Event) => event.preventDefault(),
      onclick: () => {
        closeMenu()
        item.action?.()
      },
    },
    item.icon ? h('span', { class: 'mi-icon', html: icon(item.icon) }) : null,
    h('span', { class: 'mi-label', style: item.style }, item.label),
    item.kbd ? h('span', { class: 'kbd' }, macKeys(item.kbd)) : null,
  )
}

function place(element: HTMLElement, anchor: Element | null, { x, y }: MenuOptions): void {
  const under = anchor?.getBoundingClientRect()
  const left = x ?? under?.left ?? 0
  const top = x === undefined ? (under?.bottom ?? 0) + 2 : (y ?? 0)
  const { width, height } = element.getBoundingClientRect()
  element.style.left = `${Math.min(left, innerWidth - 4 - width)}px`
  element.style.top = `${Math.max(4, Math.min(top, innerHeight - 4 - height))}px`
}

function onKey(event: KeyboardEvent): void {
  if (event.key === 'Escape') closeMenu()
}
