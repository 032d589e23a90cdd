/*
 * Compares two ways to the same named markup: pieces through joinedMarkup, and one scan of the
 * whole string. The rounds share the module's state, so later ones reuse pictures named earlier.
 */
import { expect, test } from 'vitest'
import { joinedMarkup, namedPictures, withPictures } from './named-pictures'

test('pictures have the same names whether a text is looked through whole or where it has changed', () => {
  // 3000 signs put the address above the limit of 2000; a shorter one would stay in the markup
  // unnamed.
  const picture = (sign: string) => `<p><img src="data:image/png;base64,${sign.repeat(3000)}" alt="b"></p>`
  for (const pieces of [
    [picture('A'), '<p>bir</p>', picture('B')],
    [picture('A'), '<p>ikki</p>', picture('B'), picture('A')],
    [picture('C'), '<p>ikki</p>', picture('B')],
    ['<p>ikki</p>'],
  ]) {
    const byPieces = namedPictures(joinedMarkup(pieces))
    // Another text in between is forgotten.
    namedPictures('')
    const whole = namedPictures(pieces.join(''))
    expect(byPieces.html).toBe(whole.html)
    // The parts hold functions, which toEqual compares by identity, so their texts are made first.
    const texts = (parts: typeof whole.parts) =>
      Object.fromEntries([...parts].map(([name, text]) => [name, text()]))
    expect(texts(byPieces.parts)).toEqual(texts(whole.parts))
    expect(withPictures(byPieces.html, texts(byPieces.parts))).toBe(pieces.join(''))
  }
})
