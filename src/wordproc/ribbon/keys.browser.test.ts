/*
 * Checks in a real browser that key presses reach the right command and are kept from the browser.
 * `press` sends a made-up keydown and answers whether it was taken. The table test sets up a fresh
 * editor and commands for each case and compares the document afterwards; the last test presses
 * keys in a field outside the editor.
 */
import { expect, test, vi } from 'vitest'
import { createCommands } from '../../editor/commands'
import { startShortcuts } from '../../editor/shortcuts'
import { letterCommands } from '../../richtext/format/letter-commands'
import { h } from '../../shell/base/dom'
import { startBlocks } from '../blocks/start-blocks'
import type { Editor } from '../editing/editor'
import { editorWith, htmlOf } from '../testing'
import { styleCommands } from './style-commands'
import { startTabs } from './tab-character'

/** Presses a key as "Ctrl+Shift+ы KeyS": what it types, and where it lies. */
function press(target: Element, keys: string): boolean {
  // "Ctrl+Shift+ы KeyS" gives the key "ы", the code "KeyS", and Shift and Ctrl as held. Space and
  // plus divide the parts, so neither can be the typed key.
  const [typed = '', code = ''] = keys.split(' ')
  const [key = '', ...held] = typed.split('+').reverse()
  const modifiers = {
    ctrlKey: held.includes('Ctrl'),
    altKey: held.includes('Alt'),
    shiftKey: held.includes('Shift'),
  }
  const init = { key, code, bubbles: true, cancelable: true, ...modifiers }
  // dispatchEvent answers false once a listener has prevented the default, which works only
  // because the event is cancelable. So true here means that the key was taken.
  return !target.dispatchEvent(new KeyboardEvent('keydown', init))
}

// Cyrillic letters stand beside Latin codes to show that the place of the key counts on another
// layout. The tab's width comes from layout, so a pattern accepts any whole number of pixels.
// Shift+Tab in a plain paragraph changes nothing, yet must be taken.
test.each([
  ['Ctrl+и KeyB', '<p>[a]</p>', '<p><span style="font-weight: bold;">|a</span></p>'],
  ['Ctrl+Alt+2 Digit2', '<p>|a</p>', '<h2>|a</h2>'],
  ['Ctrl+Shift+т KeyN', '<h1>|a</h1>', '<p>|a</p>'],
  ['Ctrl+5 Digit5', '<p>|a</p>', '<p style="line-height: 1.725;">|a</p>'],
  ['Ctrl+Shift+> Period', '<p>[a]</p>', '<p><span style="font-size: 14pt;">|a</span></p>'],
  ['Ctrl+Shift+L KeyL', '<p>|a</p>', '<ul><li>|a</li></ul>'],
  ['Tab Tab', '<ul><li>a</li><li>|b</li></ul>', '<ul><li>a<ul><li>|b</li></ul></li></ul>'],
  [
    'Tab Tab',
    '<p>a|b</p>',
    /^<p>a<span class="tab" contenteditable="false" style="padding-left: \d+px;"><\/span>\|b<\/p>$/,
  ],
  ['Shift+Tab Tab', '<p>a|b</p>', '<p>a|b</p>'],
])('%s in %s', (keys, before, after) => {
  const editor = editorWith(before)
  const commands = createCommands<Editor>()
  // Tab nests an item in a list but puts in a tab character in a paragraph, so blocks are started
  // before plain tabs.
  commands.add(letterCommands, styleCommands, startBlocks(editor))
  startTabs(editor)
  startShortcuts(commands, editor, editor.onKey)
  expect(press(editor.root, keys)).toBe(true)
  expect(htmlOf(editor)).toEqual(typeof after === 'string' ? after : expect.stringMatching(after))
})

test('a document is saved from any field and any layout, but not under a dialog; keys without a command stay', () => {
  const save = vi.fn()
  const editor = editorWith('<p>|a</p>')
  const commands = createCommands<Editor>()
  commands.add({ save: { label: 'Saqlash', keys: 'Ctrl+S', keysIn: 'page', run: save } })
  startShortcuts(commands, editor, editor.onKey)
  const field = document.body.appendChild(h('input'))
  expect(press(field, 'Ctrl+ы KeyS')).toBe(true)
  // Neither a bold nor a find command was added, so both keys are left to the browser.
  expect(press(field, 'Ctrl+b KeyB')).toBe(false)
  expect(press(field, 'Ctrl+f KeyF')).toBe(false)
  document.body.append(h('div', { class: 'modal-back' }))
  expect(press(field, 'Ctrl+s KeyS')).toBe(true)
  // One call for two presses: the second was taken under the dialog without running the command.
  expect(save).toHaveBeenCalledTimes(1)
})
