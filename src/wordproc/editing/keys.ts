// Keys pressed in the document, offered to the features that registered for them.

export type TakeKey = (event: KeyboardEvent) => unknown

export interface KeyTable {
  add(keys: string | readonly string[], take: TakeKey): void
  /** Offers the key; true when a feature took it. */
  press(event: KeyboardEvent): boolean
}

export function createKeyTable(): KeyTable {
  const takers = new Map<string, TakeKey[]>()
  return {
    add(keys, take) {
      for (const name of [keys].flat()) {
        const key = normalise(name)
        takers.set(key, [...(takers.get(key) ?? []), take])
      }
    },
    press(event) {
      const exact = keyName(event)
      const bare = event.shiftKey && !event.ctrlKey && !event.metaKey && !event.altKey ? event.key : ''
      const candidates = [...(takers.get(exact) ?? []), ...(takers.get(bare.toLowerCase()) ?? [])]
      return candidates.some(take => take(event) !== false)
    },
  }
}

/** "Shift+Ctrl+L" and "Ctrl+Shift+L" are one. */
function normalise(name: string): string {
  const parts = name.toLowerCase().split(/\+(?!$)/)
  const key = parts.pop() ?? ''
  return (
    ['ctrl', 'alt', 'shift'].filter(part => parts.includes(part)).join('+') + (parts.length ? '+' : '') + key
  )
}

function keyName(event: KeyboardEvent): string {
  const held = [
    (event.ctrlKey || event.metaKey) && 'ctrl',
    event.altKey && 'alt',
    event.shiftKey && 'shift',
  ].filter(Boolean)
  return [...held, letter(event)].join('+')
}

/** The Latin letter or digit of the key whatever the layout, else what the key types or is called. */
function letter({ key, code }: KeyboardEvent): string {
  if (/^[a-z\d]$/i.test(key)) return key.toLowerCase()
  return (/^(?:Key|Digit|Numpad)([A-Z\d])$/.exec(code)?.[1] ?? key).toLowerCase()
}
