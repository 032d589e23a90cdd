// The ribbon as a layout of names: what a control looks like and does stands in the record of its command. A name that
// no feature has added is a fault of the program, and told as one.

import type { Command } from '../shell/frame/command'
import type { ButtonControl, Control } from '../shell/frame/controls'
import type { RibbonBlock, RibbonGroup, RibbonPanel } from '../shell/frame/ribbon'
import { buttonText, commandTip } from './command-texts'
import type { Commands } from './commands'

/** A command by its name is a small icon. Other forms say more; what is no command is a control as it stands. */
export type Place = string | CommandPlace | Exclude<Control, ButtonControl>

export interface CommandPlace extends Partial<Omit<ButtonControl, 'cmd'>> {
  cmd: string
  /** The small button also shows its text. */
  text?: true
  /** Not every device or browser can do it; there it has no control. */
  ifThere?: true
}

export interface TabGroup {
  /** Read aloud as the name of the group, never shown. */
  label: string
  /** A place by itself, rows of small controls (two fit), or a column of up to three. */
  blocks: readonly (Place | { rows: readonly (readonly Place[])[] } | { column: readonly Place[] })[]
}

export interface RibbonTab {
  /** The key that ties the tab to its panel. */
  tab: string
  label: string
  /** Asked for when the tab is first seen. */
  groups: () => readonly TabGroup[]
}

/** Icon over text, as high as the ribbon. */
export const big = (cmd: string): CommandPlace => ({ cmd, big: true })

/** A small icon with its text beside it. */
export const labelled = (cmd: string): CommandPlace => ({ cmd, text: true })

/** A small icon that tells its name where the window has room to spare. */
export const spare = (cmd: string): CommandPlace => ({ cmd, text: true, spare: true })

/** The controls of a row of places. */
export const controlsOf = <Context>({ table }: Commands<Context>, places: readonly Place[]): Control[] =>
  places.flatMap((place): Control[] => {
    const at = typeof place === 'string' ? { cmd: place } : place
    if (!('cmd' in at)) return [at]
    const command = table.get(at.cmd)
    if (command) return [buttonOf(command, at)]
    if (at.ifThere) return []
    throw new Error(`A control names a command that nobody has added: ${at.cmd}`)
  })

function buttonOf<Context>(
  command: Command<Context>,
  { text, ifThere: _, ...place }: CommandPlace,
): ButtonControl {
  const { icon, letter, swatch, menu, opensMenu } = command
  const label = place.big || text || !(icon || letter) ? buttonText(command) : undefined
  const title = commandTip(command)
  const shown = 'label' in place ? place.label : label
  return {
    icon,
    letter,
    swatch,
    label,
    // What the button says already needs no tip.
    title: title === shown && !place.spare ? undefined : title,
    menu: Boolean(menu || opensMenu),
    ...place,
  }
}

/** The tabs with their controls; a group or block of which nothing is there is left out. */
export const panelsOf = <Context>(commands: Commands<Context>, tabs: readonly RibbonTab[]): RibbonPanel[] =>
  tabs.map(({ tab, label, groups }) => ({ tab, label, groups: () => groupsOf(commands, groups()) }))

const groupsOf = <Context>(commands: Commands<Context>, groups: readonly TabGroup[]): RibbonGroup[] =>
  groups.flatMap(group => {
    const blocks = group.blocks.flatMap((block): RibbonBlock[] => {
      if (typeof block === 'object' && 'rows' in block) {
        const rows = block.rows.map(row => controlsOf(commands, row)).filter(row => row.length > 0)
        return rows.length > 0 ? [{ rows }] : []
      }
      if (typeof block === 'object' && 'column' in block) {
        const column = controlsOf(commands, block.column)
        return column.length > 0 ? [{ column }] : []
      }
      return controlsOf(commands, [block])
    })
    return blocks.length > 0 ? [{ label: group.label, blocks }] : []
  })
