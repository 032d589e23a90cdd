// Keys run the commands whose records name them, and the list behind F1 tells them all.

import { $ } from '../shell/base/dom'
import { createKeyTable, type KeyTable } from '../shell/input/key-table'
import type { ShortcutSection } from '../shell/input/shortcut-help'
import { _t } from '../shell/texts/translate'
import { commandLabel, shownKeys } from './command-texts'
import { type Commands, shownControl } from './commands'

/**
 * `onKey` registers what is heard while the document has the focus. Keys of the page work wherever the focus is; under
 * a dialog they are taken and do nothing, since the browser would save or print the page itself.
 */
export function startShortcuts<Context>(
  { table, run }: Commands<Context>,
  context: Context,
  onKey: KeyTable['add'],
): void {
  const page = createKeyTable()
  for (const [name, { keys = [], alsoKeys = [], keysIn, keysWhen }] of table) {
    const press = () => {
      if (keysWhen && !keysWhen(context)) return false
      run(context, name, { anchor: shownControl(name) })
      return true
    }
    const all = [keys, alsoKeys].flat()
    if (keysIn === 'page') page.add(all, event => event.repeat || $('.modal-back') || press())
    else if (keysIn !== 'browser') onKey(all, press)
  }
  document.addEventListener('keydown', event => {
    if (!event.defaultPrevented && !event.isComposing && page.press(event)) event.preventDefault()
  })
}

/** A part of the list of keys: commands by their names, and keys that are no commands with what they do. */
export interface KeySection {
  title: string
  rows: readonly (string | readonly [keys: string, description: string])[]
}

/** The list behind F1. Commands with keys that no section names follow at the end. */
export function keyList<Context>(
  { table }: Commands<Context>,
  sections: readonly KeySection[],
): ShortcutSection[] {
  const left = new Set(table.keys())
  const rowOf = (row: string | readonly [string, string]): (readonly [string, string])[] => {
    if (typeof row !== 'string') return [row]
    left.delete(row)
    const command = table.get(row)
    return command?.keys ? [[shownKeys(command).join(' / '), commandLabel(command)]] : []
  }
  const listed = sections.map(({ title, rows }) => ({ title, rows: rows.flatMap(rowOf) }))
  const rest = { title: _t('Boshqa'), rows: [...left].flatMap(rowOf) }
  return [...listed, rest].filter(({ rows }) => rows.length > 0)
}
