// dBase tables: a header that names the fields, then records of equal length. Accounting programs still exchange
// them.
import { dateToSerial } from '../formula/serial-dates'
import { type Bytes, bytesOf } from '../office/binary/bytes'
import { hasHole, SECTOR } from '../office/binary/holes'
import { damagedText, userError } from '../shell/texts/failure'
import { _t } from '../shell/texts/translate'
import { createCellMap } from '../workbook/cells'
import { rawText } from '../workbook/values/literal'
import { type CellRecord, newSheet } from '../workbook/workbook'
import { featureNames } from './features'
import type { ReadWorkbook } from './read-workbook'
import { decode } from './text/encodings'

/** Encodings by the language byte of the header. */
const LANGUAGES: Readonly<Record<number, string>> = {
  1: 'ibm437',
  2: 'ibm850',
  3: 'windows-1252',
  38: 'ibm866',
  87: 'windows-1252',
  100: 'ibm852',
  101: 'ibm866',
  102: 'ibm865',
  200: 'windows-1250',
  201: 'windows-1251',
  202: 'windows-1254',
  203: 'windows-1253',
}

const DESCRIPTOR = 32
const END_OF_FIELDS = 0x0d
const DELETED = 0x2a

/** The kinds of tables that keep numbers and moments as they stand in memory, by their first byte. */
const FOXPRO: ReadonlySet<number> = new Set([0x30, 0x31, 0x32])
/** What they note for themselves of each record. */
const OWN_FIELD = '0'
/** Long texts and pictures: of these only the number of a place in another file stands here. */
const ELSEWHERE = new Set('MGPW')

interface Field {
  /** The name as the file has it. */
  letters: Uint8Array
  type: string
  length: number
  /** Where it begins in a record. */
  start: number
}

export function readDbf(bytes: Uint8Array): ReadWorkbook {
  if (bytes.length < DESCRIPTOR) throw damaged()
  const header = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const [count, begin, size] = [
    header.getUint32(4, true),
    header.getUint16(8, true),
    header.getUint16(10, true),
  ]
  const all = fieldsOf(bytes.subarray(0, begin))
  const fields = all.filter(({ type }) => type !== OWN_FIELD)
  if (fields.length === 0 || size === 0 || begin > bytes.length) throw damaged()
  // A record that isn't there whole ends the table; the header tells how many there were.
  const whole = Math.min(count, Math.floor((bytes.length - begin) / size))
  const records = Array.from({ length: whole }, (_, i) =>
    bytes.subarray(begin + i * size, begin + (i + 1) * size),
  )
  const inMemory = FOXPRO.has(bytes[0] ?? 0)
  let looksAway = false
  const encoding = isUtf8(fields, records) ? 'utf-8' : (LANGUAGES[bytes[29] ?? 0] ?? guessEncoding(records))

  const sheet = newSheet('DBF')
  const cells = createCellMap()
  for (const [c, { letters, length }] of fields.entries()) {
    const name = decode(letters, encoding)
    cells.put(0, c, { v: rawText(name), s: { b: true } })
    sheet.colW[c] = Math.min(Math.max(Math.max(length, name.length) * 8 + 12, 60), 320)
  }
  let r = 1
  for (const record of records) {
    if (record[0] === DELETED) continue
    // One byte is one sign in the old encodings.
    const text = encoding === 'utf-8' ? null : decode(record, encoding)
    for (const [c, field] of fields.entries()) {
      const { type, start, length } = field
      const end = start + length
      const stored = inMemory && IN_MEMORY[type]
      if (stored) {
        const cell = stored(bytesOf(record.subarray(start, end)))
        if (cell) cells.put(r, c, cell)
        continue
      }
      const value = (text?.slice(start, end) ?? decode(record.subarray(start, end), encoding))
        .replaceAll('\0', '')
        .trim()
      if (!value) continue
      if (ELSEWHERE.has(type)) looksAway = true
      if (!inMemory || !ELSEWHERE.has(type)) cells.put(r, c, cellOf(type, value))
    }
    r++
  }
  sheet.cells = cells.cells
  sheet.freezeR = 1
  return {
    workbook: { sheets: [sheet], active: 0, names: [] },
    losses: featureNames(looksAway ? ['otherFiles'] : []),
    ...((whole < count || widthOf(all) !== size || records.some(record => isHollow(record, fields))) && {
      partly: damagedText(),
    }),
  }
}

/** Of a record, with the sign at its beginning. */
const widthOf = (fields: readonly Field[]): number => fields.reduce((width, { length }) => width + length, 1)

/** Written as text, so none is made of zeros: numbers, days, yes and no. */
const WRITTEN = new Set('NFDL')

/** Each record begins with a space, or with the sign that it was deleted. */
const isHollow = (record: Uint8Array, fields: readonly Field[]): boolean =>
  record[0] === 0 ||
  hasHole(record, SECTOR) ||
  fields.some(
    ({ type, start, length }) =>
      WRITTEN.has(type) && length > 0 && hasHole(record.subarray(start, start + length), length),
  )

const damaged = (): Error => userError(_t('Bu DBF fayl emas yoki buzilgan'))

function fieldsOf(header: Uint8Array): Field[] {
  const fields: Field[] = []
  let start = 1
  for (
    let at = DESCRIPTOR;
    at + DESCRIPTOR <= header.length && header[at] !== END_OF_FIELDS;
    at += DESCRIPTOR
  ) {
    const name = header.subarray(at, at + 11)
    const end = name.indexOf(0)
    const letters = end < 0 ? name : name.subarray(0, end)
    const length = header[at + 16] ?? 0
    fields.push({ letters, type: String.fromCharCode(header[at + 11] ?? 0), length, start })
    start += length
  }
  return fields
}

/** Strictly: letters of other encodings hardly ever make it up. The last one of a field may be cut. */
function isUtf8(fields: readonly Field[], records: readonly Uint8Array[]): boolean {
  const texts = [
    ...fields.map(({ letters }) => letters),
    ...records
      .slice(0, 200)
      .flatMap(record => fields.map(({ start, length }) => record.subarray(start, start + length))),
  ].filter(text => text.some(byte => byte >= 0x80))
  const isWhole = (text: Uint8Array): boolean => {
    try {
      return new TextDecoder('utf-8', { fatal: true }).decode(text, { stream: true }) !== ''
    } catch {
      return false
    }
  }
  return texts.length > 0 && texts.every(isWhole)
}

/** Cyrillic letters of DOS lie lower than those of Windows. */
function guessEncoding(records: readonly Uint8Array[]): string {
  let [dos, windows] = [0, 0]
  for (const record of records.slice(0, 200))
    for (const byte of record) {
      if (byte >= 0xc0) windows++
      else if (byte >= 0x80 && byte < 0xb0) dos++
    }
  return dos > windows ? 'ibm866' : 'windows-1251'
}

/** The day before the first one that counts, as astronomers number days. */
const BEGINNING = 2_415_019
const MS_PER_DAY = 86_400_000

/** By the types of fields. An empty moment is none. */
const IN_MEMORY: Readonly<Record<string, (bytes: Bytes) => CellRecord | undefined>> = {
  I: bytes => ({ v: String(bytes.i32(0)) }),
  Y: bytes => ({ v: String((bytes.i32(4) * 2 ** 32 + bytes.u32(0)) / 10_000) }),
  B: bytes => ({ v: String(bytes.f64(0)) }),
  T(bytes) {
    const [day, time] = [bytes.u32(0), bytes.u32(4)]
    return day > 0 ? { v: String(day - BEGINNING + time / MS_PER_DAY), s: { fmt: 'datetime' } } : undefined
  },
}

function cellOf(type: string, value: string): CellRecord {
  if ('NFIY'.includes(type) && /^-?(?:\d+\.?\d*|\.\d+)$/.test(value)) return { v: String(Number(value)) }
  const [, year, month, day] = (type === 'D' && /^(\d{4})(\d\d)(\d\d)$/.exec(value)) || []
  if (year) return { v: String(dateToSerial(Number(year), Number(month), Number(day))), s: { fmt: 'date' } }
  if (type === 'L') return { v: /^[ty]/i.test(value) ? 'TRUE' : 'FALSE' }
  return { v: rawText(value) }
}
