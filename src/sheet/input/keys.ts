// Who hears a key: the page's shortcuts first, then the open edit, then the features of the grid.
import { createKeyTable } from '../../shell/input/key-table'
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
    const { target } = event
    if (event.defaultPrevented || event.isComposing || event.key === 'Process') return
    if (!(target instanceof Element) || target.closest(APART)) return
    const taken = tables.page.press(event) || (!target.closest(FIELDS) && inSheet(event, target))
    if (taken) event.preventDefault()
  })
  const inSheet = (event: KeyboardEvent, target: Element): boolean => {
    if (target === edit.field && edit.open) return editKey(event, screen, edit, run)
    const onGrid = target === edit.field || target === screen.grid.box || target === document.body
    return !edit.open && onGrid && tables.grid.press(event)
  }
  return (keys, take, where = 'grid') => tables[where].add(keys, take)
}
