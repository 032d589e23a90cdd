/*
 * Checks the switch for hidden text: an empty list takes the style's answer and writes it out,
 * while an explicit 0 wins over the style.
 */
import { expect, test } from 'vitest'
import { property } from '../fixture'
import { readCharacters } from './characters'

test.each([
  ['as its style says', [], true],
  ['unless it says something else', property(0x083c, 0), false],
])('text is hidden %s', (_what, list, isHidden) => {
  const inHidingStyle = { fonts: [], inStyle: (name: number) => name === 0x083c }
  expect(readCharacters([Uint8Array.from(list)], inHidingStyle).xml.includes('<w:vanish/>')).toBe(isHidden)
})
