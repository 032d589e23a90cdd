// The commands of one kind of editor, and how they are run: by controls, menus, keys, and the phone's bars.

import { $$ } from '../shell/base/dom'
import { publish } from '../shell/base/publish'
import type { Command, CommandTable, MenuEntry, Press } from '../shell/frame/command'
import { isReading } from '../shell/input/phone-layout'
import { type MenuItem, menu } from '../shell/ui/menu'
import { commandLabel, firstKeys } from './command-texts'

/** What an editor asks before a command runs. */
export interface CommandRules<Context> {
  /** Whether a document is open. Without this rule one always is. */
  hasDocument?(context: Context): boolean
  /** The document is open for reading only; tells the user so. */
  readOnly?(context: Context): boolean
  /** Takes over the text that is being typed beside the document. False when it can't be. */
  endEdit?(context: Context): boolean
}

export interface Commands<Context> {
  readonly table: ReadonlyMap<string, Command<Context>>
  /** Adds the commands of a feature. A name has one owner: a second one is a fault of the program. */
  add(...tables: readonly CommandTable<Context>[]): void
  /** Runs a command, unless a rule holds it back; an unknown name does nothing. */
  run(context: Context, name: string, press?: Press): unknown
  /** Whether a command has anything to do now; undefined for one that always has. */
  ready(context: Context, name: string): boolean | undefined
  /**
   * Rows for a menu; a command that no feature has added gives none, nor does one that lacks its document. Menus that a row opens hang from the control
   * of its command, or from the spot where that can't be seen.
   */
  menuItems(context: Context, entries: readonly MenuEntry[], spot?: Element | null): MenuItem[]
}

export function createCommands<Context>(rules: CommandRules<Context> = {}): Commands<Context> {
  const table = new Map<string, Command<Context>>()

  const lacksDocument = (context: Context, command: Command<Context>): boolean =>
    !command.withoutDocument && rules.hasDocument?.(context) === false

  const commands: Commands<Context> = {
    table,
    add(...tables) {
      for (const [name, command] of tables.flatMap(one => Object.entries(one))) {
        if (table.has(name)) throw new Error(`Two commands are called ${name}`)
        table.set(name, command)
      }
    },
    run(context, name, press = {}) {
      const command = table.get(name)
      if (!command) return undefined
      if (!command.inReadOnly && (isReading() || rules.readOnly?.(context))) return undefined
      if (!command.duringEdit && rules.endEdit?.(context) === false) return undefined
      if (!command.menu) return command.run(context, press)
      const { anchor = null } = press
      // Away from its control the menu was asked for by keyboard, which goes on into it.
      const focus = !anchor?.matches('[data-cmd], [data-tool]')
      const place = anchor ? {} : { x: innerWidth / 2 - 100, y: innerHeight / 3 }
      return menu(anchor, commands.menuItems(context, command.menu(context), anchor), { focus, ...place })
    },
    ready(context, name) {
      const command = table.get(name)
      if (!command) return undefined
      if (lacksDocument(context, command)) return false
      return command.ready?.(context) ?? (rules.hasDocument ? true : undefined)
    },
    menuItems(context, entries, spot = null) {
      const rows = entries.flatMap((entry): MenuItem[] => {
        if (entry === '-') return ['-']
        if (typeof entry === 'object' && !('cmd' in entry)) return [entry]
        const { cmd, label } = typeof entry === 'string' ? { cmd: entry } : entry
        const command = table.get(cmd)
        if (!command || lacksDocument(context, command)) return []
        return [
          {
            label: label ?? commandLabel(command),
            icon: command.icon,
            kbd: firstKeys(command),
            ...(command.on && { on: command.on(context) === true }),
            action: () => commands.run(context, cmd, { anchor: shownControl(cmd) ?? spot }),
          },
        ]
      })
      // A line parts two groups: none stands at an end or beside another.
      return rows
        .filter((row, i) => row !== '-' || (rows[i + 1] ?? '-') !== '-')
        .filter((row, i) => row !== '-' || i > 0)
    },
  }
  return commands
}

/** The control of a command that can be seen at the moment. */
export const shownControl = (name: string): HTMLElement | undefined =>
  $$(`[data-cmd="${CSS.escape(name)}"]`).find(control => control.getClientRects().length > 0)

/** What the page publishes as `KelvaraCommands`: others press its commands by name. */
export interface PublishedCommands {
  run(name: string, press?: Press): unknown
  /** What a button of the command shows; undefined where no feature has added it. */
  describe(
    name: string,
  ):
    | (Pick<Command<unknown>, 'icon' | 'letter'> & { label: string; on?: boolean | 'mixed'; ready: boolean })
    | undefined
}

/** Lets every control with a `data-cmd` run its command. A press leaves focus and selection in the document. */
export function startCommands<Context>(commands: Commands<Context>, context: Context): void {
  const { table, run } = commands
  const published: PublishedCommands = {
    run: (name, press) => run(context, name, press),
    describe(name) {
      const command = table.get(name)
      if (!command) return undefined
      const { icon, letter } = command
      return {
        label: commandLabel(command),
        icon,
        letter,
        // Worked out for those who ask: a state may depend on the selection.
        get on() {
          return command.on?.(context)
        },
        get ready() {
          return commands.ready(context, name) ?? true
        },
      }
    },
  }
  publish({ KelvaraCommands: published })
  const controlOf = ({ target }: Event) =>
    target instanceof Element ? target.closest<HTMLElement>('[data-cmd]') : null
  document.addEventListener('mousedown', event => {
    if (controlOf(event)) event.preventDefault()
  })
  document.addEventListener('click', event => {
    const control = controlOf(event)
    const { cmd, value } = control?.dataset ?? {}
    if (cmd) run(context, cmd, { anchor: control, value })
  })
}
