// Old binary workbooks have no checksums, but a fixed order: a stream of records, each with its size, in which every
// sheet begins where the list of sheets says and ends with a record of its own. Where that breaks off, rows are
// missing.
import { bytesOf } from '../../../office/binary/bytes'
import { recordsIn } from '../../../office/binary/drawing/records'
import { areWholePictures } from '../../../office/binary/drawing/whole-pictures'
import { hasHole } from '../../../office/binary/holes'
import { PICTURES, pieces } from '../../xls/sheet-pictures'
import { workbookStream } from '../library'

const BEGINNINGS = new Set([0x0009, 0x0209, 0x0409, 0x0809])
const END = 0x000a
const SHEET = 0x0085

/** Settings of printers, drawings with their pictures and the index of texts keep rows of zeros; so may what goes on with them. */
const ROOMY = new Set([0x004d, 0x005d, 0x007f, 0x00e9, 0x00eb, 0x00ec, 0x00ff, 0x01b6])
const CONTINUED = 0x003c
/** No other record has so many zeros in a row. */
const HOLE = 256

/** False when the file is cut, has holes or its records lead astray; true also for bytes that are no such file. */
export function hasWholeRecords(file: Uint8Array): boolean {
  const records = workbookStream(file)
  if (!records) return true
  const stream = new DataView(records.buffer, records.byteOffset, records.byteLength)
  const sheets: number[] = []
  const bytes = bytesOf(records)
  const drawings = pieces(PICTURES)
  const whole = walk(stream, 0, (kind, at, size) => {
    if (kind === SHEET) sheets.push(stream.getUint32(at, true))
    drawings.read(bytes, { type: kind, at, size })
  })
  const common = drawings.joined()
  return (
    whole && sheets.every(start => walk(stream, start)) && areWholePictures(common, recordsIn(common, 0)[0])
  )
}

const bytesAt = ({ buffer, byteOffset, byteLength }: DataView, at: number, size: number): Uint8Array =>
  new Uint8Array(buffer, byteOffset + at, Math.min(size, byteLength - at))

/** Follows the records from a beginning to its end, over what is nested inside, such as charts. */
function walk(
  stream: DataView,
  start: number,
  visit?: (kind: number, at: number, size: number) => void,
): boolean {
  let depth = 0
  let owner = 0
  for (let at = start; at + 4 <= stream.byteLength; ) {
    const kind = stream.getUint16(at, true)
    const size = stream.getUint16(at + 2, true)
    if (depth === 0 && !BEGINNINGS.has(kind)) return false
    if (at + 4 + size > stream.byteLength) return false
    // Some programs leave a few zeros between records.
    if (kind === 0 && size === 0 && hasHole(bytesAt(stream, at, HOLE), HOLE)) return false
    if (kind !== CONTINUED) owner = kind
    if (size >= HOLE && !ROOMY.has(owner) && hasHole(bytesAt(stream, at + 4, size), HOLE)) return false
    if (BEGINNINGS.has(kind)) depth++
    else if (kind === END && --depth === 0) return true
    visit?.(kind, at + 4, size)
    at += 4 + size
  }
  return false
}
