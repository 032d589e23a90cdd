// Drawings of old files are records in records: 8 bytes of head, then content. Lengths are held within the
// record around, so that damaged ones end with it.
import type { Bytes } from '../bytes'

export interface DrawingRecord {
  readonly type: number
  readonly instance: number
  readonly isContainer: boolean
  /** Its content. */
  readonly from: number
  readonly to: number
}

const HEAD = 8

/** The records that follow each other from one place to another. */
export function recordsIn(bytes: Bytes, from: number, to = bytes.length): DrawingRecord[] {
  const records: DrawingRecord[] = []
  const end = Math.min(to, bytes.length)
  for (let at = from; at >= 0 && at + HEAD <= end; ) {
    const head = bytes.u16(at)
    const start = at + HEAD
    const next = Math.min(end, start + bytes.u32(at + 4))
    records.push({
      type: bytes.u16(at + 2),
      instance: head >> 4,
      isContainer: (head & 15) === 15,
      from: start,
      to: next,
    })
    at = next
  }
  return records
}

/** The first record of a type inside another one. */
export const childOf = (
  bytes: Bytes,
  parent: DrawingRecord | undefined,
  type: number,
): DrawingRecord | undefined =>
  parent && recordsIn(bytes, parent.from, parent.to).find(record => record.type === type)
