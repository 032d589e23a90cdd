/*
 * Drops the bracketed selection at an offset of a text node and compares the markup that results.
 */
import { expect, test } from 'vitest'
import { textWith } from '../testing'
import { moveSelected } from './move-text'

// Dropped at 4, behind uzum, olma gets a space in front and takes along the one after it; ma, half
// a word, brings none.
test.each([
  ['a whole paragraph', '<p>a</p><p>[b</p><p>]c</p>', 'a', 0, '<p>b</p><p>a</p><p>c</p>'],
  [
    'a whole item',
    '<ul><li>[a</li><li>]b</li><li>c</li></ul>',
    'c',
    1,
    '<ul><li>b</li><li>c</li><li>a</li></ul>',
  ],
  ['a word before another', '<p>olma anor [uzum] bor</p>', 'olma', 5, '<p>olma uzum anor bor</p>'],
  ['a word behind another', '<p>[olma] anor</p><p>uzum</p>', 'uzum', 4, '<p>anor</p><p>uzum olma</p>'],
  ['a part of a word', '<p>ol[ma] anor</p>', 'ol', 0, '<p>maol anor</p>'],
])('%s is moved', (_, html, text, offset, result) => {
  const surface = textWith(html)
  const texts = document.createTreeWalker(surface.root, NodeFilter.SHOW_TEXT)
  // The walk stops at the first text that begins so, and the offset counts from its start.
  while (texts.nextNode()) if (texts.currentNode.nodeValue?.startsWith(text)) break
  const place = document.createRange()
  place.setStart(texts.currentNode, offset)
  moveSelected(surface, place, false)
  surface.root.normalize()
  expect(surface.root.innerHTML.replaceAll('&nbsp;', ' ')).toBe(result)
})
