// Editing as a user does it: text goes in through the browser's own commands, undo brings back document and caret.
import { beforeEach, expect, test, vi } from 'vitest'
import { alignBlocks, applyBlockStyle } from '../../richtext/format/block-style'
import { nextSize, setFontSize } from '../../richtext/format/font-size'
import { exec } from '../../richtext/format/letters'
import { insertContent } from '../../richtext/input/insert-content'
import { selectedWords, wordCount } from '../../richtext/selection/words'
import { lineMul, selectedBlocks } from '../../richtext/surface/primitives'
import { dropOldest } from '../../richtext/surface/undo'
import { press } from '../../richtext/testing'
import { createEditor } from './create-editor'
import type { Editor } from './editor'

/**
 * Built anew before each test. The helpers below read it when called, so they act on the editor of
 * the running test.
 */
let editor: Editor

beforeEach(() => {
  // Faked before the editor is built, so that timeouts set from here on wait until a test moves
  // the clock. Other clocks, such as Date, stay real.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const root = document.createElement('div')
  root.contentEditable = 'true'
  root.style.cssText = 'font: 16px/1.15 serif'
  document.body.replaceChildren(root)
  editor = createEditor({ root, desk: document.body, wrap: document.body })
  // Vitest calls the returned function once the test is over.
  return () => vi.useRealTimers()
})

const open = (html: string) => editor.open(html, editor.settings)
const html = () => editor.root.innerHTML
/** What key presses do: the browser announces them, then changes the text. */
const type = (text: string) => {
  for (const data of text) {
    editor.root.dispatchEvent(new InputEvent('beforeinput', { inputType: 'insertText', data }))
    // A dispatched event inserts nothing by itself, so this command makes the change. The event
    // above isn't cancelable: a listener that prevents it doesn't stop the text.
    document.execCommand('insertText', false, data)
  }
}
/**
 * Runs the timeouts due within a second, enough to end a run of typing.
 */
const rest = () => vi.advanceTimersByTime(1000)

/** The document's text with "|" at the caret. */
function withCaret(): string {
  // A range turned into a string gives its text without tags, so its length is also where the rest
  // begins: with the caret behind "bir" in "birikki" the result is "bir|ikki".
  const before = document.createRange()
  const { anchorNode, anchorOffset } = getSelection() as Selection
  before.setStart(editor.root, 0)
  before.setEnd(anchorNode as Node, anchorOffset)
  return `${before}|${(editor.root.textContent ?? '').slice(`${before}`.length)}`
}

/** Selects between two places, counted in characters over the whole document. */
function select(from: number, to = from): void {
  // Takes the length of each text from the count until the rest fits. In "bir", "ikki", "uch" the
  // count 7 leaves 4, the end of "ikki". A count on a border, such as 3, means the end of the
  // earlier text and not the start of the next.
  const place = (count: number): [Node, number] => {
    const texts = document.createTreeWalker(editor.root, NodeFilter.SHOW_TEXT)
    for (let text = texts.nextNode() as Text | null; text; text = texts.nextNode() as Text | null) {
      if (count <= text.length) return [text, count]
      count -= text.length
    }
    throw new Error('The document is shorter')
  }
  // Focus comes first, since focusing may place a caret of its own.
  editor.root.focus()
  getSelection()?.setBaseAndExtent(...place(from), ...place(to))
  // The browser tells of a new selection only later; the tests go on at once, so listeners are
  // told here.
  document.dispatchEvent(new Event('selectionchange'))
}

test('a run of typing is one step, and the caret returns to where it began', () => {
  open('<p>birikki</p>')
  select(3)
  type(' va ')
  rest()
  type('yana')
  editor.undo()
  expect(withCaret()).toBe('bir va |ikki')
  editor.undo()
  expect(withCaret()).toBe('bir|ikki')
  // Nothing is left to undo. This call must not cost a step, because the two redos have to bring
  // back both runs.
  editor.undo()
  editor.redo()
  editor.redo()
  expect(withCaret()).toBe('bir va yana|ikki')
})

test('typing right behind a command is a step of its own; letters are one step also while changes are tracked', () => {
  open('<p>a</p>')
  select(1)
  insertContent(editor, '<b>joylangan</b>')
  type('xy')
  // No rest lay between the insertion and "xy", yet one undo takes the two letters only.
  editor.undo()
  expect(withCaret()).toBe('ajoylangan|')
  rest()

  editor.onEdit({ insert: () => undefined })
  for (const letter of 'uch') press(editor, 'insertText', letter)
  press(editor, 'deleteContentBackward')
  expect(withCaret()).toBe('ajoylanganuc|')
  // Three letters and one deletion are undone together, from "uc" back to the text before them.
  editor.undo()
  expect(withCaret()).toBe('ajoylangan|')
})

test('a new change forgets what was undone; a change of nothing is no step', () => {
  open('<p>a</p>')
  select(1)
  exec(editor, 'insertText', 'b')
  editor.undo()
  exec(editor, 'insertText', 'c')
  rest()
  // Nothing changes between these two calls, so they add no step: the single undo below still goes
  // from "ac" to "a".
  editor.checkpoint()
  editor.checkpoint()
  editor.redo()
  expect(html()).toBe('<p>ac</p>')
  editor.undo()
  expect(html()).toBe('<p>a</p>')
})

test('undo leaves the elements alone that did not change', () => {
  open('<p>bir</p><p>ikki</p><p>uch</p>')
  const [first, , last] = editor.root.children
  select(7)
  exec(editor, 'insertText', '!')
  editor.undo()
  expect(html()).toBe('<p>bir</p><p>ikki</p><p>uch</p>')
  expect([editor.root.firstChild, editor.root.lastChild]).toEqual([first, last])
})

test('of a table only the cells come back that changed', () => {
  const row = (text: string) => `<tr><td>${text}</td><td>b</td></tr>`
  const markup = `<table><tbody>${row('bir')}${row('ikki')}${row('uch')}</tbody></table>`
  open(markup)
  const [first, second, third] = editor.root.querySelectorAll('tr')
  select(8)
  exec(editor, 'insertText', '!')
  rest()
  // A change made by hand needs a checkpoint before it and `changed` after it to become a step.
  // The first undo then returns the row, the second removes the "!".
  editor.checkpoint()
  third?.remove()
  editor.changed()
  editor.undo()
  editor.undo()
  expect(html()).toBe(markup)
  // These are the row elements taken before the edits; being still connected, they were not
  // replaced by undo.
  expect(first?.isConnected && second?.isConnected).toBe(true)
  editor.redo()
  expect(html()).toContain('ikki!')
})

test('the oldest steps go when memory is full, but three always stay', () => {
  const step = (text: string, added: number) => ({ pieces: [text], added })
  const steps = [step('aaaa', 4), step('aaaab', 1), step('cccc', 4), step('cccccc', 2), step('d', 1)]
  // The added sizes make 12, so a limit of 12 keeps all five. One less drops two steps, although
  // the last four add only 8.
  expect(dropOldest(steps, 12)).toHaveLength(5)
  expect(dropOldest(steps, 11)).toHaveLength(3)
  expect(dropOldest(steps, 1)).toHaveLength(3)
  // Steps that add nothing are limited by their number, here to 150.
  expect(dropOldest(Array.from({ length: 151 }, () => step('a', 0)))).toHaveLength(150)
})

test('the key that deletes takes a page break away, and leaves contents and notes whole', () => {
  const contents = '<div class="toc" contenteditable="false"><p>1</p></div>'
  open(`<p>bir</p><div class="page-break" contenteditable="false"></div><p>ikki</p>${contents}<p>uch</p>`)
  // Hides the imported `press`. It returns false when a listener prevented the event, and since a
  // dispatched event deletes nothing, any change seen is the editor's work.
  const press = (inputType: string) =>
    editor.root.dispatchEvent(new InputEvent('beforeinput', { inputType, cancelable: true }))
  select(3)
  press('deleteContentForward')
  expect(html()).toBe(`<p>bir</p><p>ikki</p>${contents}<p>uch</p>`)
  // The caret stands right behind the contents, which can't be edited and are no break: the key is
  // stopped and nothing goes.
  getSelection()?.collapse(editor.root.lastChild, 0)
  expect(press('deleteContentBackward')).toBe(false)
})

// The first paragraph touched keeps its element unless it is empty; then the second one's stays.
// In the last row 1 to 8 runs from behind "b" to behind "u", which leaves "bch" in the heading.
test.each([
  ['a heading', '<p>bir</p><h2>ikki</h2>', [3, 3], '<p>birikki</p>'],
  ['an empty paragraph before', '<p><br></p><h2>ikki</h2>', [0, 0], '<h2>ikki</h2>'],
  ['all there is', '<h1>bir</h1><p>ikki</p>', [0, 7], '<h1><br></h1>'],
  ['a selection over three', '<h1>bir</h1><p>ikki</p><p>uch</p>', [1, 8], '<h1>bch</h1>'],
])('text that joins the paragraph before takes its looks: %s', (_name, markup, [from = 0, to], joined) => {
  open(markup)
  // `select` would put 3 at the end of "bir", so the caret is set at the start of the last block
  // directly.
  if (from === to) getSelection()?.collapse(editor.root.lastElementChild?.firstChild as Node, 0)
  else select(from, to)
  const inputType = 'deleteContentBackward'
  editor.root.dispatchEvent(new InputEvent('beforeinput', { inputType, cancelable: true }))
  expect(html()).toBe(joined)
})

test('text typed behind the last table gets a paragraph', () => {
  open('<table><tbody><tr><td>a</td></tr></tbody></table>')
  // Offset 1 of the root is behind the table and inside no block.
  getSelection()?.collapse(editor.root, 1)
  type('oxiri')
  expect(editor.root.lastElementChild?.outerHTML).toBe('<p>oxiri</p>')
  expect(withCaret()).toBe('aoxiri|')
})

test('a burst of changes runs a refresh once, and only while the document holds what it is for', () => {
  const [always, notes] = [vi.fn(), vi.fn()]
  editor.refresh({ delay: 100, run: always })
  editor.refresh({ delay: 100, while: '.note', run: notes })
  open('<p>a</p>')
  select(1)
  type('bcd')
  rest()
  // Opening and three letters all fall before the delay ends, so one run serves them.
  expect([always.mock.calls.length, notes.mock.calls.length]).toEqual([1, 0])
  editor.root.firstElementChild?.classList.add('note')
  editor.changed()
  // Runs what is waiting without moving the clock; the later rest must not run it again.
  editor.settle()
  expect(notes).toHaveBeenCalledOnce()
  rest()
  expect(notes).toHaveBeenCalledOnce()
})

test.each([
  ['a caret', '<p>bir</p><p>ikki</p>', [1, 1], ['bir']],
  [
    'list items and a paragraph',
    '<ul><li>bir</li><li>ikki</li></ul><p>uch</p>',
    [1, 8],
    ['bir', 'ikki', 'uch'],
  ],
  ['a paragraph inside an item', '<ul><li><p>bir</p></li></ul><p>ikki</p>', [1, 5], ['bir', 'ikki']],
  ['text outside of blocks', 'bir<p>ikki</p>', [1, 1], ['bir']],
])('the selected blocks of %s', (_name, markup, [from = 0, to], texts) => {
  open(markup)
  select(from, to)
  // An item and the paragraph inside it count once, and bare text in the root counts as a block
  // too.
  expect(selectedBlocks(editor).map(block => block.textContent)).toEqual(texts)
})

test('three clicks on a paragraph do not select the next one', () => {
  open('<p>bir</p><p>ikki</p>')
  const [first, second] = editor.root.children
  // The end lies at offset 0 of the second paragraph, so none of its text is selected.
  getSelection()?.setBaseAndExtent(first?.firstChild as Node, 0, second as Node, 0)
  document.dispatchEvent(new Event('selectionchange'))
  expect(selectedBlocks(editor).map(block => block.textContent)).toEqual(['bir'])
})

test('a title is a heading of its own kind and leaves nothing behind', () => {
  open('<p>Ariza</p><h1>Kirish</h1>')
  select(2)
  applyBlockStyle(editor, 'title')
  expect(html()).toBe('<h1 class="title">Ariza</h1><h1>Kirish</h1>')
  // No new selection is made: it has to survive the change of element before.
  applyBlockStyle(editor, 'p')
  expect(html()).toBe('<p>Ariza</p><h1>Kirish</h1>')
})

test('an empty cell is aligned before anything is typed into it', () => {
  open('<table><tbody><tr><td><br></td></tr></tbody></table>')
  // The cell holds no text node, so `select` would throw here.
  getSelection()?.collapse(editor.root.querySelector('td'), 0)
  document.dispatchEvent(new Event('selectionchange'))
  alignBlocks(editor, 'right')
  press(editor, 'insertText', 'a')
  expect(editor.root.querySelector('td')?.innerHTML).toBe('<p style="text-align: right;">a</p>')
})

test('paragraphs, items and cells with pieces of the editor keep them when their style changes', () => {
  const line =
    'a<sup class="fn-ref" contenteditable="false"></sup><span class="tab" contenteditable="false"></span>b'
  const documentWith = (paragraph: string, inItem: string, inCell: string) =>
    `${paragraph}<ul><li>${inItem}</li></ul><table><tbody><tr><td>${inCell}</td><td>${inCell}</td></tr></tbody></table>`
  open(documentWith(`<p class="kwn">${line}</p>`, line, line))
  getSelection()?.selectAllChildren(editor.root)
  document.dispatchEvent(new Event('selectionchange'))
  applyBlockStyle(editor, 'h2')
  // In items and cells the heading goes inside; `li` and `td` stay.
  const heading = `<h2>${line}</h2>`
  expect(html()).toBe(documentWith(`<h2 class="kwn">${line}</h2>`, heading, heading))
  alignBlocks(editor, 'center')
  // One paragraph, one item and two cells.
  expect(html().match(/text-align: center/g)).toHaveLength(4)
  alignBlocks(editor, 'left')
  expect(html()).toBe(documentWith(`<h2 class="kwn">${line}</h2>`, heading, heading))
})

test('the last of two sizes wins, and the size chosen at a caret holds for what is typed', () => {
  open('<p>bir ikki</p>')
  select(0, 3)
  setFontSize(editor, 20)
  // Works on the selection that the first size left, and replaces its span instead of nesting
  // another.
  setFontSize(editor, 14)
  expect(html()).toBe('<p><span style="font-size: 14pt;">bir</span> ikki</p>')
  select(8)
  setFontSize(editor, 30)
  type('!?')
  expect(html()).toContain('ikki<span style="font-size: 30pt;">!?</span>')
})

// From 13 the steps lead to 14 or 12, and 1 is the floor.
test.each([
  [72, 1, 82],
  [13, 1, 14],
  [13, -1, 12],
  [8, -1, 7],
  [1, -1, 1],
] as const)('from size %d in direction %d the next is %d', (size, direction, next) => {
  expect(nextSize(size, direction)).toBe(next)
})

test('line spacing is told as people count it', () => {
  open('<p style="line-height:1.725">a</p>')
  // 1.725 is 1.5 × 1.15.
  expect(lineMul(editor.root.firstElementChild)).toBe(1.5)
})

test('words are counted as they are read', () => {
  open(`<p>Oʻzbek tili — o'zbek-cha</p>
    <ul><li>bir<br>ikki<span class="tab"></span>uch</li><li></li></ul><table><tbody><tr><td>uch</td><td>toʻrt</td></tr></tbody></table>
    <div class="cmt-store" hidden>izoh</div>`)
  // Three words in the paragraph, where the lone dash is none and apostrophe and hyphen don't
  // split, three in the item, two in the cells. The hidden block adds nothing.
  expect(wordCount(editor)).toEqual({ words: 8, chars: 43, charsNoSpace: 39, paras: 2 })
})

// Words cut by the selection count: 1 to 7 takes "ir ikk", and 27 ends behind the "y" of "yetti".
test.each([
  ['in one block', [1, 7], 2],
  ['over several', [4, 21], 4],
  ['of everything', [0, 27], 7],
])('the selected words %s', (_place, [from = 0, to], words) => {
  open('<p>bir ikki</p><ul><li>uch</li><li>toʻrt</li></ul><p>besh olti yetti</p>')
  select(from, to)
  expect(selectedWords(editor)).toBe(words)
})

test('a new heading looks as the headings of the file do, where those agree', () => {
  const look = 'font-size:14pt;font-weight:bold;font-style:normal;color:#c00000'
  open(`<h1 style="${look}">a</h1><p data-style="Buyruq matni">b</p>`)
  getSelection()?.selectAllChildren(editor.root.lastElementChild as Node)
  document.dispatchEvent(new Event('selectionchange'))
  applyBlockStyle(editor, 'h1')
  const [old, fresh] = editor.root.querySelectorAll('h1')
  // Compared with the browser's own wording of the old style, since the attribute of the old
  // heading keeps the spelling it was opened with.
  expect(fresh?.getAttribute('style')).toBe(old?.style.cssText)
  expect(fresh?.dataset['style']).toBeUndefined()
})
