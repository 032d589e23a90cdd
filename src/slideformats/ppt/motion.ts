// What moves on a slide, or how it comes in: a deck takes nothing of it over from these files, but the user hears of it.
import type { Bytes } from '../../office/binary/bytes'
import { type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'

/** How the slide comes in; how a shape comes in, as 97 says it; and what happens on the time line of later versions. */
const [SHOW, ENTRANCE, BEHAVIOUR] = [0x03f9, 0x0ff1, 0xf12a]
const [EFFECT, BUILD] = [9, 20]
/** Holds records, though it doesn't say so. */
const ADDED = 0x138b
const DEEPEST = 30

export const isMoving = (bytes: Bytes, { from, to }: DrawingRecord, depth = 0): boolean =>
  recordsIn(bytes, from, to).some(record => {
    if (record.type === SHOW) return bytes.u8(record.from + EFFECT) !== 0
    if (record.type === ENTRANCE) return bytes.u8(record.from + BUILD) !== 0
    if (record.type === BEHAVIOUR) return true
    return (
      (record.isContainer || record.type === ADDED) && depth < DEEPEST && isMoving(bytes, record, depth + 1)
    )
  })
