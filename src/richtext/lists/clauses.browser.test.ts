/*
 * Checks that numbered paragraphs keep a right count while they are edited. A small contract of
 * chapters, points and one plain paragraph is built with the caret at a chosen text, then changed
 * by input events, list commands or block styles. The numbers aren't part of the text, so they are
 * worked out from the document and put before each paragraph for comparison. The table's changes
 * are also undone back to the start; the last test goes through the dialog for the first number.
 */
import { expect, test } from 'vitest'
import { applyBlockStyle } from '../format/block-style'
import { clauseNumbers } from '../model/clauses'
import type { TextSurface } from '../surface/text-surface'
import { press, textWith } from '../testing'
import { indentCommands } from './indents'
import { startListKeys } from './list-keys'
import { listCommands } from './lists'

/**
 * In data-num, each % is followed by a level and the kind of its number: %11.%21. counts levels 1
 * and 2 in digits and reads as 1.2. for a second point. Only levels 0 and 1 have a sign here.
 */
const point = (level: number, text: string, tag = 'p') =>
  `<${tag} data-list="a" data-level="${level}" data-num="${['%11.', '%11.%21.'][level]}" ` +
  `style="margin-left:${20 * level}pt;text-indent:-10pt">${text}</${tag}>`
/**
 * Puts the caret mark into the one paragraph whose whole text matches: b| turns >b< into >b|<. The
 * plain paragraph stands between two points to show that the count runs on past it.
 */
const contract = (marked: string) =>
  [point(0, 'PREDMET'), point(1, 'a'), '<p>izoh</p>', point(1, 'b'), point(0, 'NARX', 'h1'), point(1, 'c')]
    .join('')
    .replace(`>${marked.replace('|', '')}<`, `>${marked}<`)

/** Each paragraph with its number. */
const shown = ({ root }: TextSurface) => {
  const numbers = clauseNumbers(root)
  return [...root.children]
    .map(block => `${numbers.get(block) ?? ''}${block.textContent}`)
    .join(' ')
    .replace(/\u200b/g, '')
}

const commands = { ...listCommands, ...indentCommands }
const run = (command: string) => (surface: TextSurface) => commands[command]?.run?.(surface, {})
const type =
  (...inputs: string[]) =>
  (surface: TextSurface) => {
    for (const input of inputs) press(surface, input, input === 'insertText' ? 'x' : null)
  }
/**
 * The menu also holds separators, which are plain strings and are skipped. Labels are matched by
 * their beginning and by case, so I. doesn't choose i.
 */
const choose = (entry: string) => (surface: TextSurface) => {
  for (const item of listCommands['listMenu']?.menu?.(surface) ?? [])
    if (typeof item === 'object' && 'action' in item && item.label.startsWith(entry)) item.action?.()
}

test.each<[string, string, (surface: TextSurface) => unknown, string]>([
  [
    'Enter goes on',
    'a|',
    type('insertParagraph', 'insertText'),
    '1.PREDMET 1.1.a 1.2.x izoh 1.3.b 2.NARX 2.1.c',
  ],
  [
    'Enter in an empty clause leaves the list',
    'a|',
    type('insertParagraph', 'insertParagraph', 'insertText'),
    '1.PREDMET 1.1.a x izoh 1.2.b 2.NARX 2.1.c',
  ],
  [
    'a chapter comes before another',
    '|NARX',
    type('insertText', 'insertParagraph'),
    '1.PREDMET 1.1.a izoh 1.2.b 2.x 3.NARX 3.1.c',
  ],
  [
    'Backspace takes the number off',
    '|b',
    type('deleteContentBackward'),
    '1.PREDMET 1.1.a izoh b 2.NARX 2.1.c',
  ],
  ['one level up', 'b|', run('outdent'), '1.PREDMET 1.1.a izoh 2.b 3.NARX 3.1.c'],
  ['one level down', 'b|', run('indent'), '1.PREDMET 1.1.a izoh 1.1.1.b 2.NARX 2.1.c'],
  ['the button takes the number off', 'b|', run('insertOrderedList'), '1.PREDMET 1.1.a izoh b 2.NARX 2.1.c'],
  ['and gives one', 'izoh|', run('insertOrderedList'), '1.PREDMET 1.1.a 1.2.izoh 1.3.b 2.NARX 2.1.c'],
  ['another kind of number', 'PREDMET|', choose('I.'), 'I.PREDMET I.1.a izoh I.2.b II.NARX II.1.c'],
  [
    'a heading becomes text',
    'NARX|',
    surface => applyBlockStyle(surface, 'p'),
    '1.PREDMET 1.1.a izoh 1.2.b NARX 1.3.c',
  ],
  [
    'text becomes a heading among numbered ones',
    'izoh|',
    surface => applyBlockStyle(surface, 'h1'),
    '1.PREDMET 1.1.a 2.izoh 2.1.b 3.NARX 3.1.c',
  ],
  [
    'a point becomes a heading among numbered ones',
    'b|',
    surface => applyBlockStyle(surface, 'h1'),
    '1.PREDMET 1.1.a izoh 2.b 3.NARX 3.1.c',
  ],
])('%s', (_, marked, change, after) => {
  // Typing and splitting may take several undo steps, so the loop below goes back until the first
  // state is reached.
  const surface = textWith(contract(marked))
  startListKeys(surface)
  const before = shown(surface)
  change(surface)
  expect(shown(surface)).toBe(after)
  while (shown(surface) !== before) surface.undo()
})

// The field offers the present number of b, 2. With 7 entered, only the last part of its number
// changes, to 1.7. The dialog answers asynchronously, hence the poll.
test('a count that begins anew goes on from there, also without its first clause', async () => {
  const surface = textWith(contract('b|'))
  choose('Raqamni')(surface)
  const field = document.querySelector<HTMLInputElement>('.modal input')
  expect(field?.value).toBe('2')
  if (field) field.value = '7'
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  await expect.poll(() => shown(surface)).toBe('1.PREDMET 1.1.a izoh 1.7.b 2.NARX 2.1.c')
})
