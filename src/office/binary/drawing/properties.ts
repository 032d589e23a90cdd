// Properties of shapes: numbers with values, the longer ones with their data behind the whole table.
import type { Bytes } from '../bytes'
import { type DrawingRecord, recordsIn } from './records'

export interface ShapeProperties {
  /** The value; undefined where the shape says nothing. */
  value(number: number): number | undefined
  /** The data of a long property. */
  data(number: number): Uint8Array | undefined
}

const TABLES = new Set([0xf00b, 0xf121, 0xf122])
const ENTRY = 6

export function propertiesIn(bytes: Bytes, shape: DrawingRecord): ShapeProperties {
  const values = new Map<number, number>()
  const long = new Map<number, Uint8Array>()
  for (const { type, instance, from, to } of recordsIn(bytes, shape.from, shape.to)) {
    if (!TABLES.has(type)) continue
    const count = Math.min(instance, Math.floor((to - from) / ENTRY))
    let data = from + count * ENTRY
    for (let at = from; at < from + count * ENTRY; at += ENTRY) {
      const head = bytes.u16(at)
      const value = bytes.u32(at + 2)
      const number = head & 0x3fff
      values.set(number, isSwitches(number) ? switched(values.get(number) ?? 0, value) : value)
      if (head & 0x8000) {
        const length = value + (ARRAYS.has(number) ? uncounted(bytes, data, value) : 0)
        long.set(number, bytes.part(data, Math.min(length, to - data)))
        data += length
      }
    }
  }
  return { value: number => values.get(number), data: number => long.get(number) }
}

/** Switches share the last number of each kind: the upper half of the value tells which of them are set. */
const isSwitches = (number: number): boolean => (number & 63) === 63

/** A shape may have further switches in a second table. */
function switched(value: number, more: number): number {
  const set = (more >>> 16) * 0x10001
  return ((value & ~set) | (more & set)) >>> 0
}

/** The points, segments and places of free forms, colours of gradients, and outlines for the text around. */
const ARRAYS = new Set([325, 326, 337, 338, 341, 342, 343, 407, 899])
const [ARRAY_HEAD, SHORT] = [6, 0xfff0]

/** Some programs leave the head of an array out when they tell its length. */
function uncounted(bytes: Bytes, at: number, length: number): number {
  const size = bytes.u16(at + 4)
  return length > 0 && bytes.u16(at) * (size === SHORT ? 4 : size) === length ? ARRAY_HEAD : 0
}

/** A switch counts only where its upper half says that it is set. */
export function isOn(properties: ShapeProperties, number: number, bit: number): boolean | undefined {
  const value = properties.value(number) ?? 0
  return value & (1 << (bit + 16)) ? (value & (1 << bit)) !== 0 : undefined
}
