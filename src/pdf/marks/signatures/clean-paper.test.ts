/*
 * Made-up grey pictures go through clearPaper, which changes their opacity in place, and then
 * inkBox or single pixels are checked.
 */
import { expect, test } from 'vitest'
import { clearPaper, inkBox, type Pixels } from './clean-paper'

function picture(width: number, height: number, grey: (x: number, y: number) => number): Pixels {
  const data = new Uint8ClampedArray(4 * width * height)
  for (let i = 0; i < width * height; i++) {
    const value = grey(i % width, Math.floor(i / width))
    data.set([value, value, value, 255], 4 * i)
  }
  return { data, width, height }
}

const opacity = ({ data, width }: Pixels, x: number, y: number) => data[4 * (y * width + x) + 3]

test('a line stays and its paper goes, also where a shadow lies on it', () => {
  const isLine = (x: number, y: number) => x >= 50 && x < 350 && Math.abs(y - 100) < 3
  const photo = picture(400, 200, (x, y) => (isLine(x, y) ? 30 : 240 - 130 * (x / 400)))
  clearPaper(photo)
  // The line covers x 50 to 349 and y 98 to 102; six pixels are added on each side, so 44 to 355
  // and 92 to 108.
  expect(inkBox(photo)).toEqual({ left: 44, top: 92, width: 312, height: 17 })
  expect([opacity(photo, 60, 100), opacity(photo, 340, 100)]).toEqual([255, 255])
})

test('the edge of a line on white paper is seen through', () => {
  const scan = picture(100, 100, (x, y) => (x === 50 && y === 50 ? 200 : 255))
  clearPaper(scan)
  // On paper of 255 the grey 200 lies between 190 and 225: 255 * (225 - 200) / 35 gives 182.
  expect([opacity(scan, 50, 50), opacity(scan, 0, 0)]).toEqual([182, 0])
})

test('an empty sheet has no ink', () => {
  const sheet = picture(50, 50, () => 235)
  clearPaper(sheet)
  expect(inkBox(sheet)).toBeUndefined()
})
