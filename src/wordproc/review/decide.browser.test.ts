/*
 * Checks how tracked changes are accepted and rejected, from single pieces of text to paragraph
 * ends, rows, moves and headers. Most tests build an editor from markup, hand the changes that
 * changesOf finds to decide or to a menu item, and compare the markup or text that is left. The
 * later ones follow the track setting through the toggle and a newly opened document, and check
 * that the lines drawn for changes aren't taken for formats of the text.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { exec } from '../../richtext/format/letters'
import { toggleState } from '../../richtext/format/selected-look'
import type { MenuCommand } from '../../shell/ui/menu'
import { settled } from '../../wordformats/docx/write/source/settled-changes'
import type { Editor } from '../editing/editor'
import { removeRow } from '../tables/kept-lines'
import { editorWith } from '../testing'
import { changesOf } from './changes'
import { decide } from './decide'
import { decideMargins } from './margin-changes'
import { changeItems, startReview } from './start-review'

/**
 * Author and time are left out of the comparison; `data-end` and `data-move` stay in it, since
 * they tell what a change reaches.
 */
const textOf = ({ root }: Editor) => root.innerHTML.replace(/ data-[ad]="[^"]*"/g, '')

// The columns are the name, the markup before, and the results of accepting and rejecting. Where a
// deletion stands in a rejected insertion, it leaves the page with it, and decide skips it as no
// longer connected. A paragraph emptied by its change goes if its end was part of that change, but
// the only one in a text stays and gets a break. For the new table, the row is decided first: once
// the table is gone, a finds c behind it and the two join to ac.
test.each([
  ['an insertion', '<p>a<ins>b</ins>c</p>', '<p>abc</p>', '<p>ac</p>'],
  ['a deletion', '<p>a<del>b</del>c</p>', '<p>ac</p>', '<p>abc</p>'],
  ['a deletion in an insertion', '<p>a<ins>b<del>c</del></ins></p>', '<p>ab</p>', '<p>a</p>'],
  [
    'formats of the text',
    '<p><ins style="color: red">a</ins></p>',
    '<p><span style="color: red">a</span></p>',
    '<p><br></p>',
  ],
  ['what only dressed it', '<p>a<b><i><del>b</del></i></b></p>', '<p>a</p>', '<p>a<b><i>b</i></b></p>'],
  ['a joined paragraph', '<p>a<del data-end="1"></del></p><p>b</p>', '<p>ab</p>', '<p>a</p><p>b</p>'],
  ['a line break', '<p>a<del><br></del>b</p>', '<p>ab</p>', '<p>a<br>b</p>'],
  [
    'an empty paragraph',
    '<p>a</p><p><del data-end="1"></del><br></p><p>b</p>',
    '<p>a</p><p>b</p>',
    '<p>a</p><p><br></p><p>b</p>',
  ],
  [
    'a new paragraph',
    '<p>a</p><p><ins data-end="1">b</ins></p><p>c</p>',
    '<p>a</p><p>b</p><p>c</p>',
    '<p>a</p><p>c</p>',
  ],
  ['a new last paragraph', '<p>a</p><p><ins data-end="1">b</ins></p>', '<p>a</p><p>b</p>', '<p>a</p>'],
  [
    'a new item',
    '<ol><li>a</li><li><ins data-end="1">b</ins></li></ol><p>c</p>',
    '<ol><li>a</li><li>b</li></ol><p>c</p>',
    '<ol><li>a</li></ol><p>c</p>',
  ],
  [
    'a deleted chapter, whose points are then those of the one before',
    '<ol><li>a<ol><li>b</li></ol></li><li><del data-end="1">c</del><ol><li>d</li></ol></li></ol>',
    '<ol><li>a<ol><li>b</li><li>d</li></ol></li></ol>',
    '<ol><li>a<ol><li>b</li></ol></li><li>c<ol><li>d</li></ol></li></ol>',
  ],
  [
    'a deleted row',
    '<table><tbody><tr><td>a</td><td>b</td></tr><tr><td><del data-end="1">c</del></td><td><p><del data-end="1"></del><br></p></td></tr></tbody></table>',
    '<table><tbody><tr><td>a</td><td>b</td></tr></tbody></table>',
    '<table><tbody><tr><td>a</td><td>b</td></tr><tr><td>c</td><td><p><br></p></td></tr></tbody></table>',
  ],
  [
    'a new table that parts a paragraph',
    '<p>a<ins data-end="1"></ins></p><table><tbody><tr><td><ins data-end="1">b</ins></td></tr></tbody></table><p>c</p>',
    '<p>a</p><table><tbody><tr><td>b</td></tr></tbody></table><p>c</p>',
    '<p>ac</p>',
  ],
  [
    'a deleted row into which somebody has written',
    '<table><tbody><tr><td><del data-end="1">a</del><ins>b</ins></td></tr></tbody></table>',
    '<table><tbody><tr><td>b</td></tr></tbody></table>',
    '<table><tbody><tr><td>a</td></tr></tbody></table>',
  ],
])('%s is accepted and rejected', (_, before, accepted, rejected) => {
  for (const [accept, after] of [
    [true, accepted],
    [false, rejected],
  ] as const) {
    // Deciding changes the page, so each direction starts from a fresh editor.
    const editor = editorWith(before)
    decide(editor, changesOf(editor), accept)
    expect(textOf(editor)).toBe(after)
  }
})

test.each(['ins', 'del'])(
  'a paragraph that a table parts (%s) is one when both have gone in any order',
  kind => {
    const [text, end] = [`<${kind} data-end="1">b</${kind}>`, `<${kind} data-end="1"></${kind}>`]
    const before = `<p>a${text}</p><table><tbody><tr><td>${text}</td></tr></tbody></table><p>c</p>`
    // Takes the changes one at a time by their place in the text, and finds them anew after each
    // step. Insertions are rejected and deletions accepted, so the changed text goes in both runs.
    // After [0] the b of the paragraph is gone, but its end stays an open change because the table
    // behind it is undecided. That is why [0, 1, 0] needs index 0 twice: the second time the table
    // has gone and a joins c.
    const after = (order: number[]) => {
      const editor = editorWith(before)
      for (const index of order) decide(editor, changesOf(editor).slice(index, index + 1), kind === 'del')
      return textOf(editor)
    }
    expect([after([0]), after([0, 1, 0]), after([1, 0])]).toEqual([
      before.replace(text, end),
      '<p>ac</p>',
      '<p>ac</p>',
    ])
  },
)

const moved = (kind: string, text: string) => `<p><${kind} data-move="1:${text}">${text}</${kind}></p>`
// In the first case a and b stand side by side in both places and are decided as one move. In the
// second, y parts the new halves, so although both names begin with 1, only the pair of a is
// decided and b stays open in both places.
test.each([
  ['of two paragraphs', '', 'a|b|x||'],
  ['that shares its name with another one', '<p>y</p>', 'a|y|b+|x||b-'],
])('both halves of a move %s are decided together, and undone in one step', (_, between, accepted) => {
  const halves = (kind: string) => [moved(kind, 'a'), moved(kind, 'b')]
  const before = `${halves('ins').join(between)}<p>x</p>${halves('del').join('')}`
  // Of the four changes, 0 is the inserted a and 2 the deleted a: either half must lead to the
  // same result.
  for (const half of [0, 2]) {
    const editor = editorWith(before)
    const [accept] = changeItems(editor, { target: changesOf(editor)[half] } as never) as MenuCommand[]
    accept?.action?.()
    // A plus or minus behind a line shows that its insertion or deletion is still open.
    const marks = { INS: '+', DEL: '-' }
    const lines = Array.from(
      editor.root.querySelectorAll('p'),
      ({ firstElementChild, textContent }) =>
        `${textContent}${marks[firstElementChild?.tagName as 'INS'] ?? ''}`,
    )
    expect(lines.join('|')).toBe(accepted)
    editor.undo()
    expect(textOf(editor)).toBe(before)
  }
})

test('rows deleted while changes are tracked stay until that is accepted, empty ones too', () => {
  const editor = editorWith(
    '<table><tbody><tr><td>a</td></tr><tr><td>b</td></tr><tr><td><br></td></tr></tbody></table><p>c</p>',
  )
  editor.settings.track = true
  startReview(editor)
  const rows = () => Array.from(editor.root.querySelectorAll('tr'), row => row.textContent)
  const cells = editor.root.querySelectorAll('td')
  // Removing a row only marks it here. The empty one has no text to strike out, so it shows that a
  // row's deletion doesn't depend on text in its cells.
  for (const cell of [...cells].slice(1)) removeRow(editor, cell)
  expect(rows()).toEqual(['a', 'b', ''])
  decide(editor, changesOf(editor), true)
  expect(rows()).toEqual(['a'])
})

test('the switch is a setting of the document, and nobody watches the text while it is off', async () => {
  localStorage.setItem('kelvara.author', 'Ali')
  const editor = editorWith('<p>a|</p>')
  const { trackToggle } = startReview(editor)
  const seen = [editor.edits.watched]
  for (let press = 0; press < 2; press++) {
    await trackToggle?.run?.(editor, {})
    seen.push(editor.edits.watched)
  }
  // Opening a document whose settings have tracking on must start the watching without the toggle.
  editor.open('<p>b</p>', { ...editor.settings, track: true })
  expect([...seen, editor.edits.watched]).toEqual([false, true, false, true])
})

test('changes in headers are decided with all others, and in the parts that go back into the file', () => {
  const header = (accept: boolean) => {
    const editor = editorWith('<p>a</p>')
    editor.settings.hf = { src: 'orig', header: '<p>b<del>c</del><ins>d</ins></p>' }
    decideMargins(editor, accept)
    return [editor.settings.hf.header, editor.settings.hf.decided]
  }
  expect([header(true), header(false)]).toEqual([
    ['<p>bd</p>', 'accepted'],
    ['<p>bc</p>', 'rejected'],
  ])
  // The end of the first paragraph is itself inserted. Rejecting therefore takes away d and that
  // end, and what is left is one paragraph, bc; accepting drops c and keeps two, b and d.
  const xml =
    '<w:hdr xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"><w:p><w:pPr><w:rPr><w:ins/></w:rPr></w:pPr>' +
    '<w:r><w:t>b</w:t></w:r><w:del><w:r><w:delText>c</w:delText></w:r></w:del></w:p><w:p><w:ins><w:r><w:t>d</w:t></w:r></w:ins></w:p></w:hdr>'
  const paragraphs = (accept: boolean) =>
    [...new DOMParser().parseFromString(settled(xml, accept), 'text/xml').querySelectorAll('p')].map(
      ({ textContent }) => textContent,
    )
  expect([paragraphs(true), paragraphs(false)]).toEqual([['b', 'd'], ['bc']])
})

test('the lines of changes are no looks of their text: inserted text can be underlined', () => {
  const editor = editorWith('<p><ins>a [b]</ins></p>')
  // Browsers underline an ins element by default, yet the state must be false until the text has
  // an underline of its own.
  const states = [toggleState(editor, 'underline')]
  exec(editor, 'underline')
  expect(editor.root.innerHTML).toBe(
    '<p><ins>a <span style="text-decoration-line: underline;">b</span></ins></p>',
  )
  states.push(toggleState(editor, 'underline'))
  getSelection()?.collapse(editor.root.querySelector('ins')?.firstChild ?? null, 1)
  // The browser reports a moved selection only later, so lastRange is set by hand before the state
  // is asked for again.
  editor.lastRange = getSelection()?.getRangeAt(0) ?? null
  expect([...states, toggleState(editor, 'underline')]).toEqual([false, true, false])
  const behind = editorWith('<p><ins>a<del>b</del></ins>|c</p>')
  expect([toggleState(behind, 'strikeThrough'), toggleState(behind, 'underline')]).toEqual([false, false])
})
