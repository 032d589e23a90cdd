/*
 * Checks the drawings made for pictures by decoding their data address and looking for the numbers
 * that place or colour them.
 */
import { expect, test } from 'vitest'
import { tiled, toned, upright } from './tiles'

const picture = 'data:image/png;base64,AAAA'
const area = { w: 100, h: 50 }
const drawn = (address: string) => atob(address.slice(address.indexOf(',') + 1))

test('a small picture fills a place many times, of a large one a part is seen', () => {
  for (const [w, h] of [
    [20, 10],
    [200, 300],
  ] as const) {
    const svg = drawn(tiled(picture, { w, h }, area))
    expect(svg).toContain(
      `<pattern id="t" patternUnits="userSpaceOnUse" x="0" y="0" width="${w}" height="${h}"`,
    )
    expect(svg).toContain(`href="${picture}"`)
  }
  // The address comes back as it is: for a tile of the area's own size, and for sizes that fail
  // the least size, as NaN fails any comparison.
  for (const [w, h] of [
    [100, 50],
    [0, 0],
    [Number.NaN, Number.NaN],
  ] as const)
    expect(tiled(picture, { w, h }, area)).toBe(picture)
})

test('a picture that stays upright covers its place also on its side', () => {
  // On its side the place covers 50 by 100, so x is (100 - 50) / 2 = 25 and y is (50 - 100) / 2 =
  // -25; the turn is about the middle, 50 25.
  expect(drawn(upright(picture, area, 90))).toContain(
    'x="25" y="-25" width="50" height="100" transform="rotate(-90 50 25)"',
  )
})

test('a grey picture takes two colours, and those between them', () => {
  const svg = drawn(toned(picture, area, '#330000', '#ff0000'))
  // Red runs from 0x33 / 255 = 0.2 to 1, so its shares are scaled by 0.8 (0.2126 becomes 0.1701)
  // and 0.2 is added. Green and blue are 0 in both colours.
  expect(svg).toContain('values="0.1701 0.5722 0.0578 0 0.2 0 0 0 0 0 0 0 0 0 0 0 0 0 1 0"')
})
