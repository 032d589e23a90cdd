// Who hears a key: the open edit, else the features of the grid; what they leave may be a shortcut of the page.

import { $ } from '../../shell/base/dom'
import { createKeyTable } from '../../shell/input/key-table'
import type { OpenCellEdit } from '../editing/cell-edit'
import { editKey } from '../editing/edit-keys'
import type { SheetScreen, TabRun } from '../screen/screen'

/** Dialogs, menus and the find bar keep their keys. */
const APART = '.modal, .menu, .findbar'
/** Fields of their own. */
const FIELDS = '#docName, #nameBox, .sheet-tab'

export function startKeys(screen: SheetScreen, edit: OpenCellEdit, run: TabRun): SheetScreen['onKey'] {
  const table = createKeyTable()
  document.addEventListener('keydown', event => {
    const target = listener(event.target)
    if (event.defaultPrevented || event.isComposing || event.key === 'Process') return
    if (!(target instanceof Element)) return
    if (undoesElsewhere(event, target) && table.press(event)) {
      event.preventDefault()
      return
    }
    if (target.closest(APART)) return
    const taken = !target.closest(FIELDS) && inSheet(event, target)
    if (taken) event.preventDefault()
  })
  /** A button that was pressed keeps the focus, but has nothing of its own to undo. */
  const undoesElsewhere = (event: KeyboardEvent, target: Element): boolean =>
    (event.ctrlKey || event.metaKey) &&
    /^Key[ZY]$/.test(event.code) &&
    !edit.open &&
    target.matches('button, input[type="checkbox"]') &&
    !target.closest('.modal, .menu')
  /** Where nothing else has the focus the key is meant for the cells, and so is the text that comes with it. */
  const listener = (target: EventTarget | null): EventTarget | null => {
    if (target !== document.body || $('.modal-back')) return target
    edit.focus()
    return edit.field
  }
  const inSheet = (event: KeyboardEvent, target: Element): boolean => {
    if (target !== edit.field) return false
    return edit.open ? editKey(event, screen, edit, run) : table.press(event)
  }
  // A right press on the cells gives them the focus.
  screen.grid.box.addEventListener('focus', () => edit.focus())
  return table.add
}
