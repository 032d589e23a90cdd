import { expect, test } from 'vitest'
import { hasWholeRecords } from './records'

const record = (kind: number, content: readonly number[] = []) => [
  kind & 255,
  kind >> 8,
  content.length & 255,
  content.length >> 8,
  ...content,
]
const zeros = (count: number) => Array<number>(count).fill(0)
const [BEGIN, END, STRINGS, INDEX, PRINTER, GOES_ON] = [0x0809, 0x000a, 0x00fc, 0x00ff, 0x004d, 0x003c]

test.each([
  [
    'whole',
    [...record(BEGIN), ...record(STRINGS, [1, ...zeros(200), 1]), ...record(END), ...zeros(600)],
    true,
  ],
  [
    'with settings of a printer',
    [...record(BEGIN), ...record(PRINTER, zeros(900)), ...record(GOES_ON, zeros(900)), ...record(END)],
    true,
  ],
  [
    'with a few zeros between its records and an index of texts',
    [...record(BEGIN), ...zeros(16), ...record(INDEX, zeros(900)), ...record(END)],
    true,
  ],
  ['with a hole between its records', [...record(BEGIN), ...zeros(512), ...record(END)], false],
  [
    'with a hole in its texts',
    [...record(BEGIN), ...record(STRINGS, [1, ...zeros(512), 1]), ...record(END)],
    false,
  ],
  [
    'with a hole of ones in its texts',
    [...record(BEGIN), ...record(STRINGS, [1, ...zeros(512).fill(0xff), 1]), ...record(END)],
    false,
  ],
])('a workbook %s', (_what, bytes, isWhole) => {
  expect(hasWholeRecords(Uint8Array.from(bytes))).toBe(isWhole)
})
