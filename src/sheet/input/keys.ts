// Who hears a key: the page's shortcuts first, then the open edit, then the features of the grid.
import { createKeyTable } from '../../shell/input/key-table'
import { $ } from '../../shell/ui/dom'
import type { OpenCellEdit } from '../editing/cell-edit'
import { editKey } from '../editing/edit-keys'
import type { TabRun } from '../editing/moves'
import type { KeyPlace, SheetScreen } from '../screen/screen'

/** Dialogs, menus and the find bar keep their keys. */
const APART = '.modal, .menu, .findbar'
/** Fields of their own; shortcuts of the page work in them. */
const FIELDS = '#docName, #nameBox, .sheet-tab'

export function startKeys(screen: SheetScreen, edit: OpenCellEdit, run: TabRun): SheetScreen['onKey'] {
  const tables: Record<KeyPlace, ReturnType<typeof createKeyTable>> = {
    page: createKeyTable(),
    grid: createKeyTable(),
  }
  document.addEventListener('keydown', event => {
    const target = listener(event.target)
    if (event.defaultPrevented || event.isComposing || event.key === 'Process') return
    if (!(target instanceof Element) || target.closest(APART)) return
    const taken = tables.page.press(event) || (!target.closest(FIELDS) && inSheet(event, target))
    if (taken) event.preventDefault()
  })
  /** Where nothing else has the focus the key is meant for the cells, and so is the text that comes with it. */
  const listener = (target: EventTarget | null): EventTarget | null => {
    if (target !== document.body || $('.modal-back')) return target
    edit.focus()
    return edit.field
  }
  const inSheet = (event: KeyboardEvent, target: Element): boolean => {
    if (target !== edit.field) return false
    return edit.open ? editKey(event, screen, edit, run) : tables.grid.press(event)
  }
  // A right press on the cells gives them the focus.
  screen.grid.box.addEventListener('focus', () => edit.focus())
  return (keys, take, where = 'grid') => tables[where].add(keys, take)
}
