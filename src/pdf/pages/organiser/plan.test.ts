import { expect, test } from 'vitest'
import { inserted, isUnchanged, moved, rangeOf, type Sheet, sheetsOf, turned } from './plan'

const source = { pdf: { numPages: 6 } } as Parameters<typeof sheetsOf>[0]
const sheets = sheetsOf(source)
const pick = (...pages: number[]) => new Set(pages.map(page => sheets[page - 1]?.id ?? 0))
const pages = (list: readonly Sheet[]) => list.map(({ page }) => page + 1).join('')

// In the second case place 9 is cut down to 5, the number of pages that aren't picked.
test.each([
  ['to the front', [4, 6], 0, '461235'],
  ['behind the others', [1], 9, '234561'],
  ['to a place between', [1, 2], 3, '345126'],
])('picked pages go together %s', (_, picked, at, order) => {
  expect(pages(moved(sheets, pick(...picked), at))).toBe(order)
})

test('new pages stand behind what is picked, else at the end', () => {
  const added = sheets.slice(0, 1)
  expect(pages(inserted(sheets, pick(2, 4), added))).toBe('1234156')
  expect(pages(inserted(sheets, new Set(), added))).toBe('1234561')
})

test('a page that was turned all the way round is as it was', () => {
  // From 0, -90 gives (0 - 90 + 360) % 360 = 270, never a negative turn.
  const once = turned(sheets, pick(3), -90)
  expect([once[2]?.turn, isUnchanged(once, source)]).toEqual([270, false])
  expect(isUnchanged(turned(once, pick(3), 90), source)).toBe(true)
})

test('picked pages are written as people write them', () => {
  expect(rangeOf(sheets, pick(1, 2, 3, 5))).toBe('1-3, 5')
})
