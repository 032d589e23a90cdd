/*
 * Checks that references follow the numbers or texts of their places and leave other wording
 * alone. Each test loads a document so that the present state is remembered, changes it, reports
 * the change and polls, because the references are rewritten only after a delay.
 */
import { expect, test } from 'vitest'
import { h } from '../../shell/base/dom'
import { editorWith } from '../testing'
import { startCrossReferences } from './cross-references'

/**
 * Levels count from 0, while the digit after % in the sign counts from 1 and is followed by the
 * kind of number. "%11.%21." on level 1 gives "2.1." under the second clause.
 */
const clause = (level: number, sign: string, text: string) =>
  `<p data-list="a" data-level="${level}" data-num="${sign}">${text}</p>`
/**
 * The wish is a letter for what is asked, a space, and the name of the bookmark.
 */
const reference = (wish: string, text: string) => `<data value="1:fldChar0" data-ref="${wish}">${text}</data>`

// Each row holds the wish, the text at the start and the text expected once a new clause in front
// has turned 2.1 into 3.1. "1.7" is replaced though it never matched, since it consists of digits
// and points only.
test.each([
  ['the number of a clause', 'r x', '2.1', '3.1'],
  ['a number that was behind', 'r x', '1.7', '3.1'],
  ['words of somebody', 'r x', 'yuqoridagi', 'yuqoridagi'],
  ['a letter alone', 'n y', 'a)', 'a)'],
  ['a letter with what stands above it', 'w y', '2.1.a)', '3.1.a)'],
  ['the text of a place', 't x', 'Narx', 'Narxi'],
])('%s', async (_, wish, text, expected) => {
  const editor = editorWith(
    clause(0, '%11.', 'a') +
      clause(0, '%11.', 'b') +
      clause(1, '%11.%21.', '<data value="#x">Narx</data>') +
      clause(2, '%3a)', '<data value="#y">c</data>') +
      `<p>${reference(wish, text)}-band</p><p>${reference('r x', '2.1')}</p>`,
  )
  startCrossReferences(editor)
  // Loads again because the listener that remembers what places said was only just added.
  editor.load(editor.html())
  editor.root.firstElementChild?.insertAdjacentHTML('beforebegin', clause(0, '%11.', 'yangi'))
  editor.root.querySelector('[value="#x"]')?.append('i')
  editor.changed()
  const last = editor.root.lastElementChild
  // The last reference always changes, and references are written in document order within one
  // pass. Once it reads 3.1, the one before it has been dealt with, even where it should stay.
  await expect.poll(() => last?.textContent).toBe('3.1')
  expect(last?.previousElementSibling?.textContent).toBe(`${expected}-band`)
})

test('the letter of a point stays its letter when the text changes its script', async () => {
  const points = (sign: string) => ['a', 'b', 'c'].map(() => clause(0, sign, '')).join('')
  const text = (sign: string, letter: string) =>
    `${points(sign).replace(/(?=<\/p>$)/, '<data value="#x">x</data>')}<p>${reference('n x', letter)}</p>`
  const editor = editorWith(text('%1а)', 'в)'))
  startCrossReferences(editor)
  editor.load(editor.html())
  editor.root.innerHTML = text('%1a)', 'v)')
  editor.changed()
  await expect.poll(() => editor.root.lastElementChild?.textContent).toBe('c)')
})

test.each([
  ['is cut and pasted', '', 0],
  ['is moved by a tracked change', clause(0, '%11.', '<del><data value="#x">x</data></del>'), 1],
])('a reference goes along with a clause that %s', async (_, left, struck) => {
  const [moved, other] = [clause(0, '%11.', '<data value="#x">x</data>'), clause(0, '%11.', 'y')]
  const editor = editorWith(`${moved}${other}<p>${reference('r x', '1')}</p>`)
  startCrossReferences(editor)
  editor.load(editor.html())
  const [first, second] = editor.root.children
  first?.replaceWith(...h('div', { html: left }).childNodes)
  editor.changed()
  // Longer than the delay of the refresh, so a pass runs while the clause is away. What it said
  // must outlast that pass.
  await new Promise(resolve => setTimeout(resolve, 200))
  second?.insertAdjacentHTML('afterend', moved)
  editor.changed()
  // A struck clause still counts: cut and pasted, the clause comes second, but with its struck
  // self left in front it is third.
  await expect.poll(() => editor.root.lastElementChild?.textContent).toBe(`${2 + struck}`)
})
