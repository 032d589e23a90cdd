// Menus made of commands.
import { $$ } from '../../shell/ui/dom'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { type Command, run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

export interface CommandEntry {
  cmd: string
  label: string
  icon?: string
  kbd?: string
  /** Goes to the command as the value of its press. */
  value?: string
}

/** The entries with a line between the groups. Menus that an entry opens hang from the spot. */
export function commandItems(
  screen: SheetScreen,
  groups: readonly (readonly CommandEntry[])[],
  spot: Element | null = null,
): MenuItem[] {
  return groups.flatMap((group, i): MenuItem[] => [
    ...(i > 0 ? ['-' as const] : []),
    ...group.map(({ cmd, value, ...row }) => ({
      ...row,
      action: () => run(screen, cmd, { anchor: shownControl(cmd) ?? spot, value }),
    })),
  ])
}

/** The ribbon's control of a command, when its tab is open: a menu of the command belongs under it. */
const shownControl = (cmd: string): Element | undefined =>
  $$(`[data-cmd="${cmd}"]`).find(control => control.getClientRects().length > 0)

/** A command that opens a menu. Away from the ribbon it was asked for by keyboard, which goes on into it. */
export const menuCommand =
  (groups: (screen: SheetScreen) => readonly (readonly CommandEntry[])[]): Command =>
  (screen, { anchor = null }) =>
    menu(anchor, commandItems(screen, groups(screen), anchor), { focus: !anchor?.matches('[data-cmd]') })
