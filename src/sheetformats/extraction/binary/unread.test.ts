import { expect, test } from 'vitest'
import { unreadInRecords } from './unread'

test.each([
  ['macros', [0xd3], ['macros']],
  ['a place for macros without any', [0xd3, 0x1bd], []],
  ['scenarios and a named table', [0xaf, 0x872], ['others', 'tables']],
])('an old workbook with %s', (_, records, unread) => {
  const file = Uint8Array.from(records.flatMap(type => [type & 255, type >> 8, 0, 0]))
  expect(unreadInRecords(file)).toEqual(unread)
})
