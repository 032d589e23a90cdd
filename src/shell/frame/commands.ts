// The command table of a screen: every control, shortcut and menu entry names a command, features add the
// handlers. `Context` is what a handler receives, the screen's editor.

/** What a command may need to know of the press that ran it. */
export interface Press {
  /** The pressed control: menus open under it. */
  anchor?: Element | null
  /** The value chosen in a control such as the font list. */
  value?: string
}

export type CommandOf<Context> = (context: Context, press: Press) => unknown
export type CommandTableOf<Context> = Readonly<Record<string, CommandOf<Context>>>

export interface Commands<Context> {
  readonly table: Map<string, CommandOf<Context>>
  /** Adds the commands of a feature. A name has one owner: a second handler is a fault of the program. */
  add(...tables: readonly CommandTableOf<Context>[]): void
  /** Runs a command; an unknown name does nothing. */
  run(context: Context, name: string, press?: Press): unknown
  /**
   * Presses of controls with a `data-cmd` run their command; the document keeps its focus and selection.
   * `before` is asked first: false holds the command back.
   */
  start(context: Context, before?: (name: string) => boolean): void
}

export function createCommands<Context>(): Commands<Context> {
  const table = new Map<string, CommandOf<Context>>()
  const run = (context: Context, name: string, press: Press = {}) => table.get(name)?.(context, press)
  return {
    table,
    run,
    add(...tables) {
      for (const one of tables)
        for (const [name, command] of Object.entries(one)) {
          if (table.has(name)) throw new Error(`Two commands are called ${name}`)
          table.set(name, command)
        }
    },
    start(context, before = () => true) {
      const controlOf = ({ target }: Event) =>
        target instanceof Element ? target.closest<HTMLElement>('[data-cmd]') : null
      document.addEventListener('mousedown', event => {
        if (controlOf(event)) event.preventDefault()
      })
      document.addEventListener('click', event => {
        const control = controlOf(event)
        const name = control?.dataset.cmd
        if (name && before(name)) run(context, name, { anchor: control })
      })
    },
  }
}
