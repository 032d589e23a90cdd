/*
 * Checks what a watcher of edits gets to see when text is typed, pasted, deleted or composed, and
 * how a pasted link parts another. A small watcher hung on the surface wraps the ranges it is told
 * about in del or ins. Tests then compare the markup with what they expect, with touching marks of
 * one kind read as one.
 */
import { expect, test } from 'vitest'
import { textRuns } from '../selection/text-runs'
import type { TextSurface } from '../surface/text-surface'
import { press, textWith } from '../testing'
import { insertContent, insertCopy } from './insert-content'
import { insertTyped } from './put-text'

const wrap = (range: Range, name: 'ins' | 'del') =>
  textRuns(range.commonAncestorContainer, range)
    .flat()
    .map(({ node, start, end }) => {
      // With "abc", start 1 and end 2, the first split leaves "a" in the node and the second cuts
      // "c" off, so that "b" stands alone.
      const text = node.splitText(start)
      text.splitText(end - start)
      const mark = document.createElement(name)
      // The mark takes the place of the text before it takes the text in; the other way round the
      // place would be lost.
      text.replaceWith(mark)
      mark.append(text)
      return mark
    })

/**
 * Widens the caller's own range to hold the new marks whole. Without any marks it stays as it was.
 */
const around = (range: Range, marks: Element[]) => {
  const [first, last] = [marks[0], marks.at(-1)]
  if (first) range.setStartBefore(first)
  if (last) range.setEndAfter(last)
}

/** Marks what goes and what comes, as a reviewer would want it. */
function track(surface: TextSurface) {
  return surface.onEdit({
    remove(range) {
      around(range, wrap(range, 'del'))
      return true
    },
    insert(range) {
      around(range, wrap(range, 'ins'))
    },
  })
}

/**
 * Letters typed one by one may each get a mark: <ins>x</ins><ins>y</ins> reads as <ins>xy</ins>,
 * while a del followed by an ins stays apart.
 */
const seen = (surface: TextSurface) => surface.html().replace(/<\/(ins|del)><\1>/g, '')
const back = 'deleteContentBackward'

test.each<[string, string, (surface: TextSurface) => void, string]>([
  [
    'typing',
    '<p>a|b</p>',
    text => {
      for (const letter of 'xy') press(text, 'insertText', letter)
    },
    '<p>a<ins>xy</ins>b</p>',
  ],
  [
    'typing over a selection',
    '<p>a[b]c</p>',
    text => press(text, 'insertText', 'x'),
    '<p>a<del>b</del><ins>x</ins>c</p>',
  ],
  [
    'Backspace over paragraphs',
    '<p>a[b</p><p>c]d</p>',
    text => press(text, back),
    '<p>a<del>b</del></p><p><del>c</del>d</p>',
  ],
  ['a symbol', '<p>a|</p>', text => insertTyped(text, '№'), '<p>a<ins>№</ins></p>'],
  [
    'pasted paragraphs',
    '<p>a|b</p>',
    text => insertContent(text, '<p>1</p><p>2</p>'),
    '<p>a<ins>1</ins></p><p><ins>2</ins>b</p>',
  ],
  [
    'selected cells',
    '<table><tbody><tr><td>[a</td><td>b]</td></tr></tbody></table>',
    text => press(text, back),
    '<table><tbody><tr><td><del>a</del></td><td><del>b</del></td></tr></tbody></table>',
  ],
])('whoever watches the text sees %s', (_, before, change, after) => {
  const surface = textWith(before)
  const off = track(surface)
  change(surface)
  expect(seen(surface)).toBe(after)
  off()
  // After the watcher is taken off, a letter must still come in, and just once.
  press(surface, 'insertText', 'z')
  expect(seen(surface).match(/z/g)).toHaveLength(1)
  surface.undo()
})

test('a link that comes into another one parts it', () => {
  const surface = textWith('<p><a href="#a">a<b>b|c</b></a></p>')
  // The x leaves the bold text but stays in the link; the second copy, a link itself, splits the
  // outer one, and both halves keep its address.
  insertCopy(surface, 'x')
  insertCopy(surface, '<a href="#b">y</a>')
  const text = '<p><a href="#a">a<b>b</b>x</a><a href="#b">y</a><a href="#a"><b>c</b></a></p>'
  expect(surface.html()).toBe(text)
})

// Only what differs is marked. The two faces share their first UTF-16 unit, so a comparison by
// units would tear them apart.
test.each([
  ['kitb', 'kitob', 'kit<ins>o</ins>b'],
  ['kitob', 'kitobni', 'kitob<ins>ni</ins>'],
  ['kitb', 'daftar', '<del>kitb</del><ins>daftar</ins>'],
  ['a😀', 'a😁', 'a<del>😀</del><ins>😁</ins>'],
])('a phone that changes %s into %s without asking is seen as well', async (before, now, after) => {
  const surface = textWith(`<p>Men <b>${before}|</b> oqidim</p>`)
  track(surface)
  const word = surface.root.querySelector('b')?.firstChild as Text
  surface.root.dispatchEvent(
    new InputEvent('beforeinput', { inputType: 'insertCompositionText', isComposing: true }),
  )
  // Dispatched events change no text by themselves, so the test writes the word between them, as a
  // phone would.
  word.data = now
  surface.root.dispatchEvent(new CompositionEvent('compositionend'))
  await expect.poll(() => seen(surface)).toBe(`<p>Men <b>${after}</b> oqidim</p>`)
})

test('what is composed over several paragraphs or cells takes their place as typed text does', () => {
  const surface = textWith('<p>a[b</p><p>c]d</p>')
  track(surface)
  surface.root.dispatchEvent(new CompositionEvent('compositionstart'))
  expect(seen(surface)).toBe('<p>a<del>b</del></p><p><del>c</del>d</p>')
  const cells = textWith(
    '<table><tbody><tr><td>[a</td><td>b</td></tr><tr><td>c]</td><td>d</td></tr></tbody></table>',
  )
  cells.root.dispatchEvent(new CompositionEvent('compositionstart'))
  // The cells are taken as a block: a and c in the first column go, and b stays though it lies
  // between them in reading order.
  expect(cells.root.textContent).toBe('bd')
})
