/*
 * Types and deletes beside changes that already stand in a document while tracking is off, then
 * accepts or rejects all those changes. What was typed must outlive both decisions, and what was
 * deleted must stay gone. Each case gives a document, the keys, and the lines expected after
 * accepting and after rejecting.
 */
import { expect, test } from 'vitest'
import { press } from '../../richtext/testing'
import type { Editor } from '../editing/editor'
import { editorWith } from '../testing'
import { changesOf } from './changes'
import { decide } from './decide'
import { startReview } from './start-review'

/**
 * Browsers may write a typed space as a no-break one, as with " x" behind "a", so both kinds have
 * to compare as equal.
 */
const lines = ({ root }: Editor) =>
  Array.from(root.querySelectorAll('p,li'), line => line.textContent?.replaceAll('\u00a0', ' '))

/**
 * Each letter is an input of its own, so "¶x" is Enter and then x, and "←←" is Backspace twice.
 */
const type = (editor: Editor, text: string) => {
  for (const letter of text)
    if (letter === '¶') press(editor, 'insertParagraph')
    else if (letter === '←') press(editor, 'deleteContentBackward')
    else press(editor, 'insertText', letter)
}

/**
 * A change with this mark takes in the end of its paragraph: rejecting an inserted "b" that has it
 * leaves "a" and "c" with no empty line between them.
 */
const END = ' data-end="1"'

// "|" is the caret. Typing x into the inserted "bc|d" gives "abcxd" when accepted, but "ax" when
// rejected: x must split the insertion and not join it.
test.each([
  ['behind deleted text', '<p>a<del>b|</del></p>', ' x', ['a x'], ['ab x']],
  ['before deleted text', '<p><del>|b</del>c</p>', 'x', ['xc'], ['xbc']],
  [
    'a paragraph behind deleted text',
    '<p>a<del>b|</del></p><p>c</p>',
    '¶x',
    ['a', 'x', 'c'],
    ['ab', 'x', 'c'],
  ],
  ['within inserted text', '<p>a<ins>bc|d</ins></p>', 'x', ['abcxd'], ['ax']],
  [
    'a paragraph before an inserted one',
    `<p>a|<ins${END}></ins></p><p><ins>b</ins></p><p>c</p>`,
    '¶x',
    ['a', 'x', 'b', 'c'],
    ['a', 'x', 'c'],
  ],
  [
    'a paragraph behind an inserted one',
    `<p>a</p><p><ins${END}>b|</ins></p><p>c</p>`,
    '¶x',
    ['a', 'b', 'x', 'c'],
    ['a', 'x', 'c'],
  ],
  [
    'an item behind an inserted one',
    `<ol><li>a<ins${END}></ins></li><li><ins>b|</ins></li><li>c</li></ol>`,
    '¶x',
    ['a', 'b', 'x', 'c'],
    ['a', 'x', 'c'],
  ],
  [
    'at the end of an inserted paragraph',
    `<p>a</p><p><ins${END}>b|</ins></p><p>c</p>`,
    'x',
    ['a', 'bx', 'c'],
    ['a', 'x', 'c'],
  ],
  [
    'joining paragraphs whose ends are changed',
    `<p>a<ins${END}></ins></p><p>|b</p><p>c</p>`,
    '←',
    ['ab', 'c'],
    ['ab', 'c'],
  ],
  [
    'deleting an inserted paragraph',
    `<p>a</p><p><ins${END}>b|</ins></p><p>c</p>`,
    '←←',
    ['a', 'c'],
    ['a', 'c'],
  ],
  [
    'behind a paragraph that is struck out',
    `<p>a</p><p><del${END}>b|</del></p><p>c</p>`,
    'x',
    ['a', 'x', 'c'],
    ['a', 'b', 'x', 'c'],
  ],
  [
    'a paragraph behind one that is struck out',
    `<p>a</p><p><del${END}>b|</del></p><p>c</p>`,
    '¶x',
    ['a', 'x', 'c'],
    ['a', 'b', 'x', 'c'],
  ],
])('%s, untracked, outlives both decisions', (_, html, keys, accepted, rejected) => {
  for (const accept of [true, false]) {
    // Deciding uses up the changes, so each decision needs an editor of its own.
    const editor = editorWith(html)
    startReview(editor)
    type(editor, keys)
    const before = editor.root.innerHTML
    decide(editor, changesOf(editor), accept)
    expect(lines(editor), `${accept} ${before}`).toEqual(accept ? accepted : rejected)
    editor.close()
  }
})
