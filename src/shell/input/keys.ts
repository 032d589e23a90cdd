// Shortcuts whatever the keyboard layout: Ctrl+S saves on a Cyrillic keyboard too, where that key types "ы".

const PUNCTUATION: Readonly<Record<string, string>> = {
  Slash: '/',
  BracketLeft: '[',
  BracketRight: ']',
  Semicolon: ';',
  Backquote: '`',
  Equal: '=',
  Minus: '-',
  Comma: ',',
  Period: '.',
  Quote: "'",
  Backslash: '\\',
}

type KeyPress = Pick<KeyboardEvent, 'key' | 'code' | 'ctrlKey' | 'metaKey' | 'altKey'>

/**
 * What a key press stands for in a shortcut: a lower-case Latin letter, a digit or a punctuation mark, else
 * the name of the key such as "Enter". The typed sign counts first, then the place of the key.
 */
export function letter({ key, code }: Pick<KeyPress, 'key' | 'code'>): string {
  if (/^[a-z0-9]$/i.test(key)) return key.toLowerCase()
  const physical = /^(?:Key([A-Z])|(?:Digit|Numpad)(\d))$/.exec(code)
  if (physical) return (physical[1] ?? physical[2] ?? '').toLowerCase()
  const mark = PUNCTUATION[code]
  if (mark && !Object.values(PUNCTUATION).includes(key)) return mark
  return key.length === 1 ? key.toLowerCase() : key
}

/** Ctrl, or Command on a Mac: shortcuts treat both alike. */
export const mod = (event: Pick<KeyPress, 'ctrlKey' | 'metaKey'>): boolean => event.ctrlKey || event.metaKey

/** F1, or Ctrl with the key of the slash, whatever that key types. */
export function isHelpKey(event: KeyPress): boolean {
  if (event.altKey) return false
  return mod(event) ? event.key === '/' || event.code === 'Slash' : event.key === 'F1'
}

/** Some systems name Tab by its place alone while Shift is held. Here it gets its name before anybody hears of it. */
export function nameTab(): void {
  const name = (event: KeyboardEvent) => {
    if (event.code === 'Tab' && event.key !== 'Tab') Object.defineProperty(event, 'key', { value: 'Tab' })
  }
  addEventListener('keydown', name, true)
  addEventListener('keyup', name, true)
}
