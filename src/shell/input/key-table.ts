// Keys pressed in an editor, offered to the features that registered for them, as "Ctrl+Shift+L" or "Tab".
import { letter, mod } from './keys'

export type TakeKey = (event: KeyboardEvent) => unknown

export interface KeyTable {
  /** The answer takes the registration back. */
  add(keys: string | readonly string[], take: TakeKey): () => void
  /** Offers the key; true when a feature took it. */
  press(event: KeyboardEvent): boolean
}

export function createKeyTable(): KeyTable {
  const takers = new Map<string, TakeKey[]>()
  return {
    add(keys, take) {
      // Wrapped, so that only this registration ends.
      const taker: TakeKey = event => take(event)
      const names = [keys].flat().map(normalise)
      for (const name of names) takers.set(name, [...(takers.get(name) ?? []), taker])
      return () => {
        for (const name of names)
          takers.set(
            name,
            (takers.get(name) ?? []).filter(other => other !== taker),
          )
      }
    },
    press(event) {
      const name = keyName(event)
      // Who registered for "Tab" hears Shift+Tab too.
      const names = name.startsWith('shift+') ? [name, name.slice('shift+'.length)] : [name]
      return names.flatMap(one => takers.get(one) ?? []).some(take => take(event) !== false)
    },
  }
}

/** "Shift+Ctrl+L" and "Ctrl+Shift+L" are one. */
function normalise(name: string): string {
  const parts = name.toLowerCase().split(/\+(?!$)/)
  const last = parts.pop() ?? ''
  const key = last === 'space' ? ' ' : last
  return [...['ctrl', 'alt', 'shift'].filter(held => parts.includes(held)), key].join('+')
}

function keyName(event: KeyboardEvent): string {
  const held = [mod(event) && 'ctrl', event.altKey && 'alt', event.shiftKey && 'shift']
  return [...held.filter(Boolean), letter(event).toLowerCase()].join('+')
}
