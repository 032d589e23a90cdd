/*
 * Checks the list commands, the numbering menu and the list keys on small pieces of HTML. Brackets
 * or a bar in the source mark the selection or caret; the surface is changed and its HTML
 * compared, with a bar where the selection now begins. Most tables cover one way in: commands,
 * menu entries, the dialog for the first number, and input events. Command and numbering cases
 * also undo once, which must give back the source exactly.
 */
import { expect, test } from 'vitest'
import type { TextSurface } from '../surface/text-surface'
import { htmlOf, textWith } from '../testing'
import { indentCommands } from './indents'
import { startListKeys } from './list-keys'
import { listCommands } from './lists'

const commands = { ...listCommands, ...indentCommands }
/**
 * The opening tag of a multilevel list, whose numbers come from a class and not from the type
 * attribute.
 */
const ml = '<ol class="ml">'

/** Chooses an entry of the numbering menu. */
function choose(surface: TextSurface, sample: string): void {
  // Separators in the menu are strings and have no action, so they are passed over.
  for (const entry of listCommands['listMenu']?.menu?.(surface) ?? [])
    if (typeof entry === 'object' && 'action' in entry && entry.label.startsWith(sample)) entry.action?.()
}

// Each row holds a command, the HTML before and the HTML after. Where an item is taken out of a
// numbered list, the rest has to count on: out of a list from 3 with a, b and c, taking b leaves a
// as 3 and lets c start at 4.
test.each([
  ['insertOrderedList', '<p>a</p><p>[b</p><p>c]</p>', '<p>a</p><ol><li>|b</li><li>c</li></ol>'],
  [
    'insertOrderedList',
    '<ol><li>a</li></ol><p>b|</p><ol><li>c</li></ol>',
    '<ol><li>a</li><li>b|</li><li>c</li></ol>',
  ],
  ['insertOrderedList', '<ul><li>[a</li><li>b]</li></ul>', '<ol><li>|a</li><li>b</li></ol>'],
  [
    'insertUnorderedList',
    '<ol><li>a</li><li>b|</li><li>c</li></ol>',
    '<ol><li>a</li></ol><ul><li>b|</li></ul><ol start="2"><li>c</li></ol>',
  ],
  ['insertUnorderedList', '<h1>a|</h1>', '<ul><li><h1>a|</h1></li></ul>'],
  ['insertUnorderedList', '<p>|<br></p>', '<ul><li>|<br></li></ul>'],
  [
    'insertOrderedList',
    '<ol start="3"><li>a</li><li>b|</li><li>c</li></ol>',
    '<ol start="3"><li>a</li></ol><p>b|</p><ol start="4"><li>c</li></ol>',
  ],
  [
    'indent',
    `${ml}<li>a</li><li>b|${ml}<li>c</li></ol></li><li>d</li></ol>`,
    `${ml}<li>a${ml}<li>b|${ml}<li>c</li></ol></li></ol></li><li>d</li></ol>`,
  ],
  [
    'outdent',
    '<ul><li>a<ul><li>b</li><li>c|</li><li>d</li></ul></li></ul>',
    '<ul><li>a<ul><li>b</li></ul></li><li>c|<ul><li>d</li></ul></li></ul>',
  ],
  [
    'outdent',
    '<ul><li>a<ul><li>[b</li><li>c]</li></ul></li></ul>',
    '<ul><li>a</li><li>|b</li><li>c</li></ul>',
  ],
  ['outdent', '<p style="margin-left: 20pt;">a|</p>', '<p>a|</p>'],
  ['indent', '<p>a|</p>', '<p style="margin-left: 36pt;">a|</p>'],
])('%s at %s', (command, before, after) => {
  const surface = textWith(before)
  commands[command]?.run?.(surface, {})
  expect(htmlOf(surface)).toBe(after)
  // A single undo has to be enough, however many elements the command moved.
  surface.undo()
  expect(surface.html()).toBe(before.replace(/[|[\]]/g, ''))
})

// A plain list changes only the level at the caret, while going to or from a multilevel list
// changes the outer levels as well. Bullets and paragraphs become a numbered list first.
test.each([
  ['a)', '<ol><li>a<ol><li>b|</li></ol></li></ol>', '<ol><li>a<ol data-num="a)"><li>b|</li></ol></li></ol>'],
  [
    'a)',
    `${ml}<li>a${ml}<li>b|</li></ol></li></ol>`,
    '<ol data-num="a)"><li>a<ol data-num="a)"><li>b|</li></ol></li></ol>',
  ],
  ['Koʻp', '<ol type="I"><li>a<ol><li>b|</li></ol></li></ol>', `${ml}<li>a${ml}<li>b|</li></ol></li></ol>`],
  ['1.', '<ul><li>a|</li></ul>', '<ol><li>a|</li></ol>'],
  ['Koʻp', '<p>a|</p>', `${ml}<li>a|</li></ol>`],
])('numbering %s at %s', (sample, before, after) => {
  const surface = textWith(before)
  choose(surface, sample)
  expect(htmlOf(surface)).toBe(after)
  surface.undo()
  expect(surface.html()).toBe(before.replace('|', ''))
})

// A start of 1 needs no attribute. A multilevel list keeps its start in a CSS counter, set one
// lower because the first item raises it: 3 is stored as 2. A negative number changes nothing.
test.each([
  ['<ol><li>a|</li></ol>', '5', '<ol start="5"><li>a|</li></ol>'],
  ['<ol start="5"><li>a|</li></ol>', '1', '<ol><li>a|</li></ol>'],
  [`${ml}<li>a|</li></ol>`, '3', '<ol class="ml" style="counter-reset: ml 2;"><li>a|</li></ol>'],
  ['<ol><li>a|</li></ol>', '-2', '<ol><li>a|</li></ol>'],
])('%s begins with %s', async (before, start, after) => {
  const surface = textWith(before)
  choose(surface, 'Raqamni')
  const field = document.querySelector<HTMLInputElement>('.modal input')
  if (field) field.value = start
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  await expect.poll(() => htmlOf(surface)).toBe(after)
})

// The events are made by script and so cause no editing by the browser: what changes is the work
// of the list keys alone. Backspace away from the start of an item therefore leaves the HTML as it
// was.
test.each([
  ['deleteContentBackward', '<ul><li>a</li><li>|b</li></ul>', '<ul><li>a</li></ul><p>|b</p>'],
  ['deleteContentBackward', '<ul><li>a</li><li>b|</li></ul>', '<ul><li>a</li><li>b|</li></ul>'],
  ['insertParagraph', '<ul><li>a<ul><li>|<br></li></ul></li></ul>', '<ul><li>a</li><li>|<br></li></ul>'],
])('%s at %s', (inputType, before, after) => {
  const surface = textWith(before)
  startListKeys(surface)
  surface.root.dispatchEvent(new InputEvent('beforeinput', { inputType, bubbles: true, cancelable: true }))
  expect(htmlOf(surface)).toBe(after)
})

// The browser reports a moved selection only later, so the surface may still remember the old
// caret when Tab arrives. The bar before b shows that the new place was used.
test('a key pressed right after another acts where the caret is now', async () => {
  const surface = textWith('<ul><li>a</li><li>b|</li></ul>')
  startListKeys(surface)
  getSelection()?.modify('move', 'backward', 'lineboundary')
  surface.root.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }))
  expect(htmlOf(surface)).toBe('<ul><li>a<ul><li>|b</li></ul></li></ul>')
})

// Bold at a caret changes no text, only how the next letters will look. Making the list moves the
// paragraph's content, and that pending choice must survive it: the typed b stands outside the
// bold element.
test('a format chosen at the caret holds for the text of a list begun after it', () => {
  const surface = textWith('<p><b>a|</b></p>')
  document.execCommand('bold')
  commands['insertOrderedList']?.run?.(surface, {})
  document.execCommand('insertText', false, 'b')
  expect(surface.html()).toBe('<ol><li><b>a</b>b</li></ol>')
})
