// What the PDF screen can do. One record holds all that is known of a command: buttons, tips, menus and keys are drawn
// from it.
import type { Control } from '../../shell/frame/controls'
import type { RibbonBlock, RibbonPanel } from '../../shell/frame/ribbon'
import { createKeyTable } from '../../shell/input/key-table'
import { _t, macKeys } from '../../shell/texts/translate'
import { $, $$ } from '../../shell/ui/dom'
import { type MenuItem, menu } from '../../shell/ui/menu'
import type { PdfScreen } from './screen'

export interface Press {
  anchor?: Element | null
}

/**
 * A command has either run or menu. The undefined members of the other half let code test
 * command.menu and know which half it holds. A command that opens a menu from within its own run
 * says so with opensMenu, and its control then gets the same menu flag.
 */
export type PdfCommand = {
  label: string
  short?: string
  tip?: string
  icon?: string
  /**
   * The first of several is the one shown in tips and menus; the others work without being shown.
   */
  keys?: string | readonly string[]
  /**
   * These work like keys but appear in no tip or menu.
   */
  alsoKeys?: readonly string[]
  /** "page": also while a field has the focus. */
  keysIn?: 'document' | 'page'
  /**
   * Left out when the command is no switch: showStates then leaves its controls as they are.
   */
  on?(screen: PdfScreen): boolean
} & (
  | { run(screen: PdfScreen, press: Press): unknown; opensMenu?: true; menu?: undefined }
  | { menu(screen: PdfScreen): readonly MenuEntry[]; run?: undefined; opensMenu?: undefined }
)
export type MenuEntry = string | MenuItem
export type CommandTable = Readonly<Record<string, PdfCommand>>

export interface Commands {
  readonly table: ReadonlyMap<string, PdfCommand>
  add(...tables: readonly CommandTable[]): void
  run(screen: PdfScreen, name: string, press?: Press): unknown
  menuItems(screen: PdfScreen, entries: readonly MenuEntry[]): MenuItem[]
}

export function createCommands(): Commands {
  const table = new Map<string, PdfCommand>()
  const commands: Commands = {
    table,
    // A name that is added again replaces the earlier command. Tables have to be added before
    // startCommands if their keys are to work, as it goes through the table once; clicks look the
    // name up each time.
    add(...tables) {
      for (const [name, command] of tables.flatMap(one => Object.entries(one))) table.set(name, command)
    },
    // A name that the table lacks does nothing and gives undefined. Without an anchor the menu is
    // opened with null.
    run(screen, name, press = {}) {
      const command = table.get(name)
      if (!command?.menu) return command?.run?.(screen, press)
      return menu(press.anchor ?? null, commands.menuItems(screen, command.menu(screen)))
    },
    menuItems(screen, entries) {
      const rows = entries.flatMap((entry): MenuItem[] => {
        if (entry === '-') return ['-']
        if (typeof entry !== 'string') return [entry]
        const command = table.get(entry)
        // The control is looked up when the entry is chosen, not when the menu is built, so the
        // anchor is one that is visible at that moment.
        const action = () => void commands.run(screen, entry, { anchor: shownControl(entry) })
        return command
          ? [{ label: _t(command.label), icon: command.icon, kbd: firstKeys(command), action }]
          : []
      })
      // Unknown commands have dropped out by now and may leave lines with nothing between them. A
      // line stays when it isn't first and an entry follows it: "-", a, "-", "-", b, "-" becomes
      // a, "-", b.
      return rows.filter((row, i) => row !== '-' || (i > 0 && (rows[i + 1] ?? '-') !== '-'))
    },
  }
  return commands
}

const firstKeys = ({ keys = [] }: PdfCommand): string | undefined => [keys].flat()[0]

/**
 * One command can have several controls, some in hidden panels. Those have no client rects, so the
 * first one that is laid out is taken.
 */
const shownControl = (name: string): HTMLElement | undefined =>
  $$(`[data-cmd="${name}"]`).find(control => control.getClientRects().length > 0)

export interface CommandPlace {
  cmd: string
  big?: boolean
  text?: boolean
  primary?: boolean
  id?: string
  menu?: false
}
export type Place = string | CommandPlace

export const big = (cmd: string): CommandPlace => ({ cmd, big: true })

export interface RibbonTab {
  tab: string
  label: string
  groups: readonly { label: string; blocks: readonly (Place | { rows: readonly (readonly Place[])[] })[] }[]
}

export const controlsOf = ({ table }: Commands, places: readonly Place[]): Control[] =>
  places.flatMap((place): Control[] => {
    const { text, ...at } = typeof place === 'string' ? { cmd: place } : place
    const command = table.get(at.cmd)
    if (!command) return []
    const tip = _t(command.tip ?? command.label)
    const keys = firstKeys(command)
    const label = at.big || text ? _t(command.short ?? command.label) : undefined
    const title = keys ? `${tip} (${macKeys(keys)})` : tip
    // The place is spread last, so its "menu: false" beats the flag worked out from the command.
    // Its text was taken out above because it only decides whether there is a label.
    return [{ icon: command.icon, label, title, menu: Boolean(command.menu || command.opensMenu), ...at }]
  })

/**
 * What holds no known command disappears from the inside out: the row, then the block, the group
 * and at last the whole tab.
 */
export const panelsOf = (commands: Commands, tabs: readonly RibbonTab[]): RibbonPanel[] =>
  tabs.flatMap(tab => {
    const groups = tab.groups.flatMap(group => {
      const blocks = group.blocks.flatMap((block): RibbonBlock[] => {
        if (typeof block === 'string' || 'cmd' in block) return controlsOf(commands, [block])
        const rows = block.rows.map(row => controlsOf(commands, row)).filter(row => row.length > 0)
        return rows.length > 0 ? [{ rows }] : []
      })
      return blocks.length > 0 ? [{ label: group.label, blocks }] : []
    })
    return groups.length > 0 ? [{ ...tab, groups }] : []
  })

/**
 * Clicks are caught on the document, so controls that are drawn later work as well.
 */
export function startCommands(commands: Commands, screen: PdfScreen): void {
  document.addEventListener('click', ({ target }) => {
    const control = target instanceof Element ? target.closest<HTMLElement>('[data-cmd]') : null
    if (control?.dataset.cmd) commands.run(screen, control.dataset.cmd, { anchor: control })
  })
  const [anywhere, inDocument] = [createKeyTable(), createKeyTable()]
  for (const [name, { keys = [], alsoKeys = [], keysIn }] of commands.table)
    (keysIn === 'page' ? anywhere : inDocument).add([keys, alsoKeys].flat(), () => {
      commands.run(screen, name, { anchor: shownControl(name) })
    })
  document.addEventListener('keydown', event => {
    if (event.defaultPrevented || event.isComposing || $('.modal-back')) return
    // Keys of the page are tried first, so they win over the same key of the document, which is
    // not tried while the user types. The browser keeps its own action for a key that neither
    // table takes.
    if (anywhere.press(event) || (!isTyping(event) && inDocument.press(event))) event.preventDefault()
  })
}

export const isTyping = ({ target }: Event): boolean =>
  target instanceof HTMLElement && (target.isContentEditable || target.matches('input, textarea, select'))

export function showStates(commands: Commands, screen: PdfScreen): void {
  for (const control of $$('[data-cmd]')) {
    const state = commands.table.get(control.dataset.cmd ?? '')?.on?.(screen)
    if (state === undefined) continue
    control.classList.toggle('on', state)
    control.ariaPressed = `${state}`
  }
}
