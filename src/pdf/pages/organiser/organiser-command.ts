/*
 * Makes the command that opens the page organiser and the way to close it. Both share `close`,
 * which is set while the organiser is open. Its code is loaded at the first press, and a locked
 * file is refused before that.
 */
import { refused } from '../../file/out/output'
import type { Saving } from '../../file/out/save'
import type { PdfCommands } from '../../screen/commands'
import type { PdfScreen } from '../../screen/screen'
import type { Go } from '../../tools/new-document'

export interface Organiser {
  commands: PdfCommands
  /** The phone's Back: true when it was open. */
  close(): boolean
}

export function createOrganiser(screen: PdfScreen, saving: Saving, go: Go): Organiser {
  let close: (() => unknown) | undefined
  const open = async () => {
    const { file } = screen
    if (!file || close) return
    if (file.isLocked) return refused()
    const { openOrganiser } = await import('./organiser')
    // It may have been pressed twice.
    close ??= openOrganiser(screen, saving, go, () => {
      // Runs only when the organiser has really ended, so one that stays open because its pages
      // weren't written can still be closed later.
      close = undefined
    })
  }
  return {
    commands: {
      organize: {
        label: 'Sahifalarni boshqarish',
        short: 'Sahifalarni\nboshqarish',
        icon: 'grid',
        run: open,
      },
    },
    close() {
      if (!close) return false
      close()
      return true
    },
  }
}
