/*
 * Checks which sign a key press stands for across keyboard layouts, and which presses open the
 * help.
 */
import { expect, test } from 'vitest'
import { isHelpKey, letter } from './keys'

const press = (key: string, code: string, held = '') => ({
  key,
  code,
  ctrlKey: held.includes('ctrl'),
  metaKey: held.includes('cmd'),
  altKey: held.includes('alt'),
})

// A typed Latin letter or digit wins over the place of the key, and so does a typed mark from the
// table, such as "." on Slash.
test.each([
  ['ы', 'KeyS', 's'],
  ['S', 'KeyS', 's'],
  ['a', 'KeyQ', 'a'],
  ['!', 'Digit1', '1'],
  ['5', 'Numpad5', '5'],
  ['?', 'Slash', '/'],
  ['х', 'BracketLeft', '['],
  ['.', 'Slash', '.'],
  ['ғ', 'IntlRo', 'ғ'],
  ['Enter', 'Enter', 'Enter'],
  ['ArrowUp', 'ArrowUp', 'ArrowUp'],
])('"%s" on the key %s stands for "%s"', (key, code, expected) => {
  expect(letter({ key, code })).toBe(expected)
})

// With Ctrl or Command the place is enough, so "." on Slash opens the help.
test.each([
  [press('F1', 'F1'), true],
  [press('F1', 'F1', 'ctrl'), false],
  [press('/', 'Slash', 'ctrl'), true],
  [press('.', 'Slash', 'cmd'), true],
  [press('/', 'Slash', 'ctrl alt'), false],
  [press('/', 'Slash'), false],
])('%j opens the help: %s', (event, opens) => {
  expect(isHelpKey(event)).toBe(opens)
})
