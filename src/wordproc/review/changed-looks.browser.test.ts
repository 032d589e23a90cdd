/*
 * Checks, in a browser, what becomes of the records of former looks in `data-own` and
 * `data-letters` when text is written, changes are decided or content is inserted. Each test
 * builds an editor from markup in which a bar marks the caret, calls startReview before anything
 * is done, and reads the values back from the page. A value such as 2-b has lost its record once
 * it reads 2-0.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { insertContent } from '../../richtext/input/insert-content'
import { press } from '../../richtext/testing'
import type { MenuCommand } from '../../shell/ui/menu'
import type { Editor } from '../editing/editor'
import { editorWith } from '../testing'
import { startReview } from './start-review'

/** Texts, each with the names around it. */
const textsOf = ({ root }: Editor) =>
  Array.from(root.querySelectorAll<HTMLElement>('p'), line => {
    const texts = Array.from(
      line.querySelectorAll<HTMLElement>('[data-letters]'),
      ({ dataset, textContent }) => [textContent, dataset.letters].join(' '),
    )
    return [line.dataset['own'], ...texts]
  })

const ab = '<p data-own="1-a"><span data-letters="2-b">a|b</span></p>'
// A parted paragraph gets 1-0 only where it begins empty: ¶ behind ab leaves a blank line, whose
// record is dropped, while ¶ between a and b leaves text on both sides, and both halves keep 1-a.
test.each([
  ['within such letters', ab, 'xy', [['1-a', 'a 2-b', 'xy 2-0', 'b 2-b']]],
  ['behind them', ab.replace('|b', 'b|'), 'xy', [['1-a', 'ab 2-b', 'xy 2-0']]],
  [
    'in a new paragraph',
    ab.replace('|b', 'b|'),
    '¶x',
    [
      ['1-a', 'ab 2-b'],
      ['1-0', 'x 2-0'],
    ],
  ],
  [
    'where it parts a paragraph',
    ab,
    '¶',
    [
      ['1-a', 'a 2-b'],
      ['1-a', 'b 2-b'],
    ],
  ],
])(
  'what is written %s looks like text that somebody changed, and the record stays with the old text',
  (_, html, keys, expected) => {
    // With tracking on, the new text may stand in an insertion as well; textsOf reads only the
    // elements with letters, so both rounds must give the same lists.
    for (const track of [false, true]) {
      const editor = editorWith(html)
      editor.settings.track = track
      startReview(editor)
      for (const key of keys)
        if (key === '¶') press(editor, 'insertParagraph')
        else press(editor, 'insertText', key)
      expect(textsOf(editor)).toEqual(expected)
    }
  },
)

test('changed looks are accepted one by one or with all others, and can’t be refused', () => {
  const before = `${ab}<p data-own="3-c">c</p>`
  const editor = editorWith(before)
  editor.settings.formerPages = 'kept'
  const { revAccept, revReject } = startReview(editor)
  const [acceptOne, acceptAll] = (revAccept?.menu?.(editor) ?? []) as MenuCommand[]
  const [rejectOne, rejectAll] = (revReject?.menu?.(editor) ?? []) as MenuCommand[]
  const names = () => editor.root.innerHTML.match(/(?<==")\d-\w/g)?.join(' ')
  for (const reject of [rejectOne, rejectAll]) {
    reject?.action?.()
    expect([names(), document.querySelector('.toast')?.textContent]).toEqual([
      '1-a 2-b 3-c',
      expect.stringContaining('rad etilmaydi'),
    ])
  }
  // The caret stands in the letters, so the first item decides 2-b and leaves 1-a around it.
  acceptOne?.action?.()
  expect(names()).toBe('1-a 2-0 3-c')
  acceptAll?.action?.()
  expect([names(), editor.settings.formerPages]).toEqual(['1-0 2-0 3-0', 'accepted'])
  // Each of the two accepts is one step to undo.
  editor.undo()
  editor.undo()
  expect(names()).toBe('1-a 2-b 3-c')
})

test('one comes to changed looks as to changed text, and decides what one came to', () => {
  const editor = editorWith('<p>|a</p><p data-own="1-a">b<ins>c</ins></p>')
  const { revNext, revAccept } = startReview(editor)
  const acceptNext = () => {
    revNext?.run?.(editor, {})
    const [one] = (revAccept?.menu?.(editor) ?? []) as MenuCommand[]
    one?.action?.()
    return editor.root.lastElementChild?.outerHTML
  }
  expect(acceptNext()).toBe('<p data-own="1-0">b<ins>c</ins></p>')
  expect(acceptNext()).toBe('<p data-own="1-0">bc</p>')
})

test('copies weren’t changed by anybody, and the paragraph that they part was', () => {
  const editor = editorWith('<p data-own="1-a">a|b</p>')
  startReview(editor)
  const table = '<table data-own="2-b"><tbody><tr data-own="3-c"><td>c</td></tr></tbody></table>'
  // The guard climbs from a new line through its parents while all that they hold is new, so row
  // and table lose their records too. The parted paragraph isn't new, and both of its halves keep
  // 1-a.
  insertContent(editor, `<p data-own="4-d">d</p>${table}<p data-own="5-e"><br></p>`)
  expect(editor.root.innerHTML.match(/(?<==")\d-\w/g)).toEqual(['1-a', '2-0', '3-0', '5-0', '1-a'])
})
