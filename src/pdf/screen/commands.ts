// The commands of the PDF screen. Features add theirs; the page draws its frame from them and lets its keys run them.
import { createCommands } from '../../editor/commands'
import type { CommandTable } from '../../shell/frame/command'
import type { PdfScreen } from './screen'

export type PdfCommands = CommandTable<PdfScreen>

export const commands = createCommands<PdfScreen>({
  hasDocument: ({ file }) => file !== undefined,
  endEdit: ({ hooks }) => {
    hooks.endEdit?.()
    return true
  },
})
export const { run, menuItems } = commands

/** Whether a key belongs to a field. */
export const isTyping = ({ target }: Event): boolean =>
  target instanceof HTMLElement && (target.isContentEditable || target.matches('input, textarea, select'))
