/*
 * Cuts encoded text into pieces that split its signs, and checks that textPieces joins up to the
 * same text.
 */
import { expect, test } from 'vitest'
import { textPieces } from './text-pieces'

test.each([
  ['utf-8', (text: string) => new TextEncoder().encode(text)],
  [
    'utf-16',
    (text: string) =>
      new Uint8Array(Uint16Array.from({ length: text.length }, (_, i) => text.charCodeAt(i)).buffer),
  ],
])('signs come whole, wherever a piece of %s ends', async (_, encode) => {
  const text = `\ufeff<t>Oʻqituvchi — ўқитувчи 漢字 😀</t>`
  const bytes = encode(text)
  // Not below 2, since the encoding is told from the first two bytes of the first piece alone.
  for (const size of [2, 3, 5, 7]) {
    const pieces = Array.from({ length: Math.ceil(bytes.length / size) }, (_, i) =>
      bytes.subarray(i * size, (i + 1) * size),
    )
    let read = ''
    for await (const piece of textPieces(pieces, () => {})) read += piece
    expect(read).toBe(text)
  }
})
