/*
 * Writes dBase tables byte by byte and checks the cells, losses and damage that `readDbf` reports
 * for them. `table` turns field specs and records into a file whose header agrees with them unless
 * a test passes another language byte, count or kind. Records have to follow the widths of their
 * fields, as the reader cuts them by position.
 */
import { expect, test } from 'vitest'
import { readDbf } from './dbf'

type FieldSpec = [name: string, type: string, length: number]

/**
 * Records given as strings become one byte per sign, so they must be ASCII; other letters come as
 * arrays of bytes. `promised` lets the header claim more records than there are.
 */
function table(
  fields: FieldSpec[],
  records: (string | number[])[],
  language = 0x26,
  promised = records.length,
  kind = 3,
) {
  // The sum starts at 1 for the sign of deletion before the fields. Without it the reader would
  // find another width than the header gives and report damage.
  const size = fields.reduce((sum, [, , length]) => sum + length, 1)
  const begin = 32 + fields.length * 32 + 1
  const header = new Uint8Array(begin)
  const view = new DataView(header.buffer)
  header[0] = kind
  view.setUint32(4, promised, true)
  view.setUint16(8, begin, true)
  view.setUint16(10, size, true)
  header[29] = language
  for (const [i, [name, type, length]] of fields.entries()) {
    const at = 32 + i * 32
    header.set(new TextEncoder().encode(name), at)
    header[at + 11] = type.charCodeAt(0)
    header[at + 16] = length
  }
  header[begin - 1] = 0x0d
  const bytes = records.flatMap(record =>
    typeof record === 'string' ? [...record].map(sign => sign.charCodeAt(0)) : record,
  )
  return Uint8Array.from([...header, ...bytes])
}

test('records become rows, deleted ones leave no gap, and half a record is none', () => {
  const fields: FieldSpec[] = [
    ['SUMMA', 'N', 7],
    ['SANA', 'D', 8],
    ['OK', 'L', 1],
    ['KOD', 'C', 3],
  ]
  // Each record takes 1 + 7 + 8 + 1 + 3 = 20 bytes. The header promises 9, but 66 bytes hold 3
  // whole ones, so the 9 is dropped; the second is marked with "*", and -3 moves up to row 3.
  const file = table(
    fields,
    ['   12.5020240305T007', '*   1.0020240305T001', '   -3.00        ?=1 ', '   9.'],
    0x26,
    9,
  )
  const [sheet] = readDbf(file).workbook.sheets
  expect(sheet?.cells).toEqual({
    A1: { v: 'SUMMA', s: { b: true } },
    B1: { v: 'SANA', s: { b: true } },
    C1: { v: 'OK', s: { b: true } },
    D1: { v: 'KOD', s: { b: true } },
    A2: { v: '12.5' },
    B2: { v: '45356', s: { fmt: 'date' } },
    C2: { v: 'TRUE' },
    D2: { v: "'007" },
    A3: { v: '-3' },
    C3: { v: 'FALSE' },
    D3: { v: "'=1" },
  })
})

test('tables of FoxPro have numbers and moments as they stand in memory, and long texts elsewhere', () => {
  const bytes = (size: number, set: (view: DataView) => void): number[] => {
    const view = new DataView(new ArrayBuffer(size))
    set(view)
    return [...new Uint8Array(view.buffer)]
  }
  // The amount is stored in ten-thousandths: 12 345 600 becomes 1234.56. The moment is a day and
  // milliseconds: 2 460 375 - 2 415 019 = 45 356, and 43 200 000 of 86 400 000 add 0.5. The 7
  // points into another file, so it gives a loss and no cell.
  const record = [
    32,
    ...bytes(4, view => view.setInt32(0, -5, true)),
    ...bytes(8, view => view.setBigInt64(0, 12_345_600n, true)),
    ...bytes(8, view => view.setFloat64(0, 0.25, true)),
    // Noon of 5 March 2024.
    ...bytes(4, view => view.setUint32(0, 2_460_375, true)),
    ...bytes(4, view => view.setUint32(0, 43_200_000, true)),
    ...[...'.50'].map(sign => sign.charCodeAt(0)),
    ...[7, 0, 0, 0, 1],
  ]
  const fields: FieldSpec[] = [
    ...([
      ['ID', 'I', 4],
      ['SUMMA', 'Y', 8],
      ['ULUSH', 'B', 8],
      ['VAQT', 'T', 8],
    ] satisfies FieldSpec[]),
    ...([
      ['SON', 'N', 3],
      ['IZOH', 'M', 4],
      ['_NullFlags', '0', 1],
    ] satisfies FieldSpec[]),
  ]
  const { workbook, losses, partly } = readDbf(table(fields, [record], 0x26, 1, 0x30))
  const { A2, B2, C2, D2, E2, F2, G1 } = workbook.sheets[0]?.cells ?? {}
  expect([A2, B2, C2, D2, E2, F2, G1].map(cell => cell?.v)).toEqual([
    ...['-5', '1234.56', '0.25', '45356.5', '0.5'],
    ...[undefined, undefined],
  ])
  expect([losses.length, partly]).toEqual([1, undefined])
})

// The second row needs its three more 0xa0: the first four bytes count two for DOS and two for
// Windows, and a tie goes to Windows. With them it is five to two.
test.each([
  ['DOS by its language byte', 0x26, [0x8d, 0xa0, 0xe0, 0xe5]],
  ['DOS by its bytes', 0, [0x8d, 0xa0, 0xe0, 0xe5, 0xa0, 0xa0, 0xa0]],
  ['Windows by its bytes', 0, [0xcd, 0xe0, 0xf0, 0xf5]],
])('Cyrillic of %s', (_, language, bytes) => {
  const [sheet] = readDbf(table([['N', 'C', bytes.length]], [[32, ...bytes]], language)).workbook.sheets
  expect(sheet?.cells.A2?.v).toMatch(/^Нарх/)
})

// Ten bytes are too short for a header; 400 zeros have the length but name no fields.
test.each([new Uint8Array(10), new Uint8Array(400)])('what is no table is refused in words', bytes => {
  expect(() => readDbf(bytes)).toThrow('Bu DBF fayl emas yoki buzilgan')
})

test('names and texts in UTF-8 are read as such, whatever the header says', () => {
  // The space in front is the sign of a record that isn't deleted, so the field is one byte
  // shorter than `letters`.
  const letters = [...new TextEncoder().encode(' Қарши')]
  const [sheet] = readDbf(table([['ШАР', 'C', letters.length - 1]], [letters], 0xf0)).workbook.sheets
  expect([sheet?.cells.A1?.v, sheet?.cells.A2?.v]).toEqual(['ШАР', 'Қарши'])
})
