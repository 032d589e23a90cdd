// Old binary workbooks have no checksums, but a fixed order: a stream of records, each with its size, in which every
// sheet begins where the list of sheets says and ends with a record of its own. Where that breaks off, rows are
// missing.
import { workbookStream } from '../library'

const BEGINNINGS = new Set([0x0009, 0x0209, 0x0409, 0x0809])
const END = 0x000a
const SHEET = 0x0085

/** False when the file is cut or its records lead astray; true also for bytes that are no such file. */
export function hasWholeRecords(bytes: Uint8Array): boolean {
  const records = workbookStream(bytes)
  if (!records) return true
  const stream = new DataView(records.buffer, records.byteOffset, records.byteLength)
  const sheets: number[] = []
  const whole = walk(stream, 0, (kind, at) => {
    if (kind === SHEET) sheets.push(stream.getUint32(at, true))
  })
  return whole && sheets.every(start => walk(stream, start))
}

/** Follows the records from a beginning to its end, over what is nested inside, such as charts. */
function walk(stream: DataView, start: number, visit?: (kind: number, at: number) => void): boolean {
  let depth = 0
  for (let at = start; at + 4 <= stream.byteLength; ) {
    const kind = stream.getUint16(at, true)
    const size = stream.getUint16(at + 2, true)
    if (depth === 0 && !BEGINNINGS.has(kind)) return false
    if (at + 4 + size > stream.byteLength) return false
    if (BEGINNINGS.has(kind)) depth++
    else if (kind === END && --depth === 0) return true
    visit?.(kind, at + 4)
    at += 4 + size
  }
  return false
}
