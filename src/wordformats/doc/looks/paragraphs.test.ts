/*
 * Checks that choosing a style clears the alignment and list number read before it, while the
 * table depth of 1 stays.
 */
import { expect, test } from 'vitest'
import { property } from '../fixture'
import { readParagraph } from './paragraphs'

test('a style that was chosen later takes the looks before it along, but no place in a table', () => {
  const [inTable, centred, inList] = [property(0x2416, 1), property(0x2461, 1), property(0x460b, 3, 0)]
  const list = [...inTable, ...centred, ...inList, ...property(0x4600, 7, 0)]
  expect(readParagraph([Uint8Array.from(list)])).toMatchObject({ xml: '', depth: 1, style: 7 })
})
