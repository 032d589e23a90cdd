// The keys that begin an edit. Whatever is typed begins one too: it lands in the field that rests on the active cell.
import { isReading } from '../../shell/input/phone-layout'
import { isSeen } from '../grid/places/merges'
import { run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

export function startOpenKeys(screen: SheetScreen): void {
  screen.onKey('F2', event => {
    if (event.shiftKey) return false
    screen.edit.start()
  })
  screen.onKey('Backspace', () => {
    if (isReading()) return
    // What can't be seen isn't emptied by the way.
    if (!isSeen(screen, screen.active)) return screen.edit.start()
    run(screen, 'clearContents')
    screen.edit.start('', { typing: true })
  })
}
