import { expect, test } from 'vitest'
import { unreadInRecords } from './unread'

test.each([
  ['macros', [0xd3], ['macros']],
  ['a place for macros without any', [0xd3, 0x1bd], []],
  ['scenarios and a named table', [0xaf, 0x872], ['others', 'tables']],
  ['a picture behind a sheet, and a query', [0xe9, 0x1ad], ['drawings', 'otherFiles']],
])('an old workbook with %s', (_, records, unread) => {
  const file = Uint8Array.from(records.flatMap(type => [type & 255, type >> 8, 0, 0]))
  expect(unreadInRecords(file)).toEqual(unread)
})

const PICTURE = [0x15, 0, 4, 0, 8, 0, 1, 0]

test.each([
  ['a picture', 0x5d, PICTURE, []],
  ['a picture of another document', 0x5d, [...PICTURE, 9, 0, 0, 0], ['drawings']],
  ['no pictures in headers', 0x866, [...Array(14).fill(0), 15, 0, 0, 0xf0, 0, 0, 0, 0], []],
  [
    'one there',
    0x866,
    [...Array(14).fill(0), 15, 0, 0, 0xf0, 8, 0, 0, 0, 31, 0, 1, 0xf0, 0, 0, 0, 0],
    ['drawings'],
  ],
  ['sums of numbers as they are shown', 0x0e, [0, 0], ['calculation']],
  ['a sheet that is a chart', 0x85, [0, 0, 0, 0, 0, 2, 0, 0], ['chartSheets']],
])('an old workbook with %s', (_, type, data, unread) => {
  const file = Uint8Array.from([type & 255, type >> 8, data.length, 0, ...data])
  expect(unreadInRecords(file)).toEqual(unread)
})
