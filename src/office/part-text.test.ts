/*
 * Checks that a text decoded in several pieces comes back unchanged.
 */
import { expect, test } from 'vitest'
import { textOfPart } from './part-text'

test('a long text keeps the signs at which it is cut to be decoded', () => {
  // This makes 350001 bytes in UTF-8 and 400004 in UTF-16, so both outgrow one piece of 262144.
  const text = `a${'oʻ𝄞'.repeat(50_000)}`
  const wide = Uint16Array.from({ length: text.length + 1 }, (_, at) => `\ufeff${text}`.charCodeAt(at))
  for (const bytes of [new TextEncoder().encode(text), new Uint8Array(wide.buffer)])
    expect(textOfPart(bytes) === text).toBe(true)
})
