// The command table: every control, shortcut and menu entry names a command, features add the handlers.
import type { Editor } from './editor'

/** What a command may need to know of the press that ran it. */
export interface Press {
  /** The pressed control: menus open under it. */
  anchor?: Element | null
  /** The value chosen in a control such as the font list. */
  value?: string
}

export type Command = (editor: Editor, press: Press) => unknown
export type CommandTable = Readonly<Record<string, Command>>

export const CMD = new Map<string, Command>()

/** Adds the commands of a feature. A name has one owner: a second handler is a fault of the program. */
export function addCommands(...tables: readonly CommandTable[]): void {
  for (const table of tables)
    for (const [name, command] of Object.entries(table)) {
      if (CMD.has(name)) throw new Error(`Two commands are called ${name}`)
      CMD.set(name, command)
    }
}

/** Runs a command; an unknown name does nothing. */
export function run(editor: Editor, name: string, press: Press = {}): unknown {
  return CMD.get(name)?.(editor, press)
}

/** Presses of controls with a `data-cmd` run their command; the document keeps its focus and selection. */
export function startCommands(editor: Editor): void {
  const controlOf = ({ target }: Event) =>
    target instanceof Element ? target.closest<HTMLElement>('[data-cmd]') : null
  document.addEventListener('mousedown', event => {
    if (controlOf(event)) event.preventDefault()
  })
  document.addEventListener('click', event => {
    const control = controlOf(event)
    if (control) run(editor, control.dataset.cmd ?? '', { anchor: control })
  })
}
