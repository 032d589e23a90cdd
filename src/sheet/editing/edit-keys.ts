// The keys of an open edit. What isn't listed edits the text.
import { letter, mod } from '../../shell/input/keys'
import { isMac } from '../../shell/texts/translate'
import type { SheetScreen, TabRun } from '../screen/screen'
import type { OpenCellEdit } from './cell-edit'
import { keepOpen, nextSheet, step, writeOn } from './moves'

const ARROWS: Readonly<Record<string, readonly [number, number]>> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
}

/** True when the edit took the key. */
export function editKey(event: KeyboardEvent, screen: SheetScreen, edit: OpenCellEdit, run: TabRun): boolean {
  const { key, altKey, shiftKey } = event
  switch (key) {
    case 'Enter':
      if (altKey) breakLine(edit)
      else if (mod(event)) edit.fillSelection()
      else enter(screen, edit, run, shiftKey)
      return true
    case 'Tab':
      run.tab(shiftKey)
      edit.commit(0, shiftKey ? -1 : 1)
      return true
    case 'Escape':
      edit.cancel()
      return true
    case 'F2':
      if (shiftKey) return false
      edit.toggleTyping()
      return true
    case 'F4':
      if (altKey || mod(event)) return false
      edit.cycleReference()
      return true
  }
  if (mod(event) && (key === 'PageDown' || key === 'PageUp')) {
    // A formula goes on over the other sheet.
    nextSheet(screen, key === 'PageDown' ? 1 : -1)
    return true
  }
  if (isMac() && event.metaKey && !shiftKey && letter(event) === 't') {
    edit.cycleReference()
    return true
  }
  const arrow = ARROWS[key]
  if (!arrow || !edit.typing || altKey) return false
  if (edit.pointing) edit.movePointer(...arrow, { extend: shiftKey, far: mod(event) })
  else if (shiftKey || mod(event)) return false
  else {
    run.forget()
    // Like an arrow on the grid it leaves what is selected around the cell.
    screen.select(screen.active)
    edit.commit(...arrow)
  }
  return true
}

/** After cells typed with Tab, Enter begins the next row where the first of them stood. */
function enter(screen: SheetScreen, edit: OpenCellEdit, run: TabRun, up: boolean): void {
  if (up || !run.onThisRow) {
    run.forget()
    writeOn(edit, up ? -1 : 1, 0)
  } else if (edit.commit()) {
    if (!run.enter(false)) step(screen, 1, 0)
    keepOpen(edit)
  }
}

function breakLine(edit: OpenCellEdit): void {
  const { value, selectionStart, selectionEnd } = edit.field
  const start = selectionStart ?? value.length
  edit.setText(`${value.slice(0, start)}\n${value.slice(selectionEnd ?? start)}`, start + 1)
}
