// The menu of a right click in the document. Each feature says what it offers at a place; the page's entry
// lists the features in the order in which their entries stand.

import { inEditor } from '../richtext/surface/primitives'
import { h } from '../shell/base/dom'
import { type MenuItem, menu } from '../shell/ui/menu'
import { type MenuEntry, menuItems } from './editing/commands'
import type { Editor } from './editing/editor'

export interface MenuPlace {
  /** The element under the pointer. */
  target: Element
  /** Stands at the pointer: menus that an entry opens hang from it. */
  spot: Element
}

/** A finger that opens the menu is held for longer, in ms. Two taps only select a word. */
const HELD = 350

/** The entries of a feature at a place; none where it has nothing to offer. */
export type MenuPart = (editor: Editor, place: MenuPlace) => readonly MenuItem[]

/**
 * Listens above the page: a feature that has something better to offer, such as the corrections of a word,
 * hears the event on the page first and prevents its default.
 */
export function startContextMenu(editor: Editor, parts: readonly MenuPart[]): void {
  const spot = h('span', { class: 'no-print', style: { position: 'fixed' } })
  let touched = Number.NEGATIVE_INFINITY
  editor.desk.addEventListener(
    'touchstart',
    ({ timeStamp }) => {
      touched = timeStamp
    },
    { passive: true },
  )
  editor.desk.addEventListener('contextmenu', event => {
    const { target, clientX: x, clientY: y, button, timeStamp } = event
    if (timeStamp - touched < HELD) return
    if (event.defaultPrevented || !(target instanceof Element) || !inEditor(editor, target)) return
    event.preventDefault()
    const selection = getSelection()
    if (selection?.rangeCount && inEditor(editor, selection.anchorNode))
      editor.lastRange = selection.getRangeAt(0).cloneRange()
    Object.assign(spot.style, { left: `${x}px`, top: `${y}px` })
    document.body.append(spot)
    const offered = editor.root.isContentEditable ? parts : [copyItem]
    const groups = offered.map(part => part(editor, { target, spot })).filter(items => items.length)
    const items = groups.flatMap((group, index): readonly MenuItem[] => (index ? ['-', ...group] : group))
    // Opened by a key, which is no button of a mouse, the menu takes the keyboard.
    if (items.length) menu(null, items, { x, y, focus: button === -1 })
  })
}

/** Rows that run commands; menus that they open hang from the place. */
const commandsAt =
  (...entries: readonly MenuEntry[]): MenuPart =>
  (editor, { spot }) =>
    menuItems(editor, entries, spot)

/** All that can be done in a document that is open for reading only. */
const copyItem = commandsAt('copy')

export const clipboardItems = commandsAt('cut', 'copy', 'paste', 'pastePlain')

export const paragraphItems = commandsAt('link', 'spacingMenu', 'paraDialog')
