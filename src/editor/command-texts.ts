// What is shown of a command, in the language of the interface.

import type { Command } from '../shell/frame/command'
import { _t, macKeys } from '../shell/texts/translate'

type Described = Pick<Command<never>, 'label' | 'short' | 'tip' | 'keys'>

/** Signs that say more than the names of their keys. */
const SHOWN: Readonly<Record<string, string>> = {
  ArrowLeft: '←',
  ArrowUp: '↑',
  ArrowRight: '→',
  ArrowDown: '↓',
  'Shift+.': 'Shift+>',
  'Shift+,': 'Shift+<',
}

/** All combinations of a command, as they are written for people. */
export const shownKeys = ({ keys = [] }: Described): string[] =>
  [keys].flat().map(one => one.replace(/(?:Shift\+[.,]|Arrow\w+)$/, part => SHOWN[part] ?? part))

export const firstKeys = (command: Described): string | undefined => shownKeys(command)[0]

export const commandLabel = ({ label }: Described): string => _t(label)

/** The text on its button. */
export const buttonText = ({ short, label }: Described): string => _t(short ?? label)

/** The tip of its button, ending in the keys: "Qalin (Ctrl+B)". */
export function commandTip(command: Described): string {
  const keys = firstKeys(command)
  const text = _t(command.tip ?? command.label)
  return keys ? `${text} (${macKeys(keys)})` : text
}
