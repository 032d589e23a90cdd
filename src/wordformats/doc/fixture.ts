// For tests: small binary documents of Word, from a text and its property lists.
import { compoundFile } from '../../office/binary/compound-fixture'
import { PLACES } from './stored/header'

export interface Source {
  text: string
  /** Property lists of characters, as the places where they begin. */
  runs?: readonly (readonly [from: number, list: readonly number[]])[]
  /** Property lists of paragraphs, in their order. */
  paragraphs?: readonly (readonly number[])[]
  /** The text is saved in these pieces, which lie in the file in the opposite order. */
  pieces?: readonly number[]
  flags?: number
  fonts?: readonly string[]
  /** Where pictures lie, by the places that their letters name. */
  data?: readonly number[]
  /** Drawn shapes, as their records. */
  drawings?: readonly number[]
  /** Where the sections end; the first one has this header. */
  sections?: readonly number[]
  header?: string
}

const [TEXT, SECOND_TABLE] = [0x800, 0x200]

/** A property: its number, then its value byte by byte. */
export const property = (name: number, ...value: number[]): number[] => [name & 255, name >> 8, ...value]

export function wordFile({
  text: body,
  runs = [],
  paragraphs = [],
  pieces = [],
  flags = 0,
  fonts = [],
  data,
  drawings = [],
  sections = [],
  header = '',
}: Source): Uint8Array {
  const text = body + header
  const pages = Math.ceil((TEXT + text.length * 2) / 512)
  const main = new Uint8Array(pages * 512)
  const view = new DataView(main.buffer)
  const table: number[] = []
  const long = (number: number) => [0, 8, 16, 24].map(shift => (number >>> shift) & 255)
  const add = (name: keyof typeof PLACES, bytes: number[]) => {
    view.setUint32(0x9a + 8 * PLACES[name], table.length, true)
    view.setUint32(0x9a + 8 * PLACES[name] + 4, bytes.length, true)
    for (const byte of bytes) table.push(byte)
  }
  view.setUint16(0, 0xa5ec, true)
  // Programs also name the places of what they don't write.
  view.setUint32(0x9a + 8 * 92, 1, true)
  view.setUint16(10, SECOND_TABLE | flags, true)
  view.setUint32(0x4c, body.length, true)
  view.setUint32(0x54, header.length, true)
  if (drawings.length > 0) add('drawings', [...drawings])
  if (sections.length > 0)
    add('sections', [
      ...[0, ...sections].flatMap(long),
      ...sections.flatMap(() => [0, 0, ...long(0xffffffff), 0, 0, 0, 0, 0, 0]),
    ])
  // It is the eighth text: six separators of notes and the header of even pages come before it.
  if (header)
    add('headers', Array.from({ length: 14 }, (_, index) => (index > 7 ? header.length : 0)).flatMap(long))

  const starts = [0, ...pieces, text.length]
  const parts = starts.slice(1).map((end, index) => ({ from: starts[index] ?? 0, end, at: 0 }))
  let place = TEXT
  for (const part of [...parts].reverse()) {
    part.at = place
    for (const sign of text.slice(part.from, part.end)) {
      view.setUint16(place, sign.charCodeAt(0), true)
      place += 2
    }
  }
  const placeOf = (character: number): number => {
    const part = parts.find(({ end }) => character < end) ?? parts.at(-1)
    return part ? part.at + (character - part.from) * 2 : 0
  }
  const list = [...starts.flatMap(long), ...parts.flatMap(({ at }) => [0, 0, ...long(at), 0, 0])]
  const letters = (name: string) => [...`${name}\0`].flatMap(sign => [sign.charCodeAt(0), 0])
  const font = (name: string) => [...Array<number>(39).fill(0), ...letters(name)]
  add('fonts', [fonts.length, 0, 0, 0, ...fonts.map(font).flatMap(record => [record.length, ...record])])
  add('pieces', [2, ...long(list.length), ...list])

  /** Ranges lie in pages of 512 bytes: their places from the front on, their lists from the back. */
  const formats: Uint8Array[] = []
  const addPages = (
    name: keyof typeof PLACES,
    size: number,
    ranges: (readonly [number, readonly number[]])[],
  ) => {
    const sorted = [...ranges].sort(([a], [b]) => a - b)
    const longest = Math.max(0, ...new Set(sorted.map(([, bytes]) => bytes.length)))
    const most = Math.max(1, Math.floor(500 / (4 + size + longest + 1)))
    const [firsts, numbers]: [number[], number[]] = [[], []]
    for (let next = 0; next < Math.max(1, sorted.length); next += most) {
      const held = sorted.slice(next, next + most)
      const page = new Uint8Array(512)
      const pageView = new DataView(page.buffer)
      let free = 510
      for (const [index, [from, bytes]] of held.entries()) {
        pageView.setUint32(index * 4, from, true)
        free = (free - bytes.length) & ~1
        page.set(bytes, free)
        page[(held.length + 1) * 4 + index * size] = free / 2
      }
      pageView.setUint32(held.length * 4, sorted[next + most]?.[0] ?? place, true)
      page[511] = held.length
      firsts.push(held[0]?.[0] ?? TEXT)
      numbers.push(pages + formats.length)
      formats.push(page)
    }
    add(name, [...firsts, place, ...numbers].flatMap(long))
  }
  addPages(
    'characterPages',
    1,
    runs.map(([from, bytes]) => [placeOf(from), [bytes.length, ...bytes]]),
  )
  let mark = -1
  const ends = [...text.matchAll(/[\r\x07\f]/g)].map(({ index }) => index)
  addPages(
    'paragraphPages',
    13,
    ends.map((end, index) => {
      const from = placeOf(mark + 1)
      mark = end
      const own = [0, 0, ...(paragraphs[index] ?? [])]
      return [from, own.length % 2 ? [(own.length + 1) / 2, ...own] : [0, own.length / 2, ...own]]
    }),
  )
  const whole = new Uint8Array(main.length + formats.length * 512)
  whole.set(main)
  for (const [index, page] of formats.entries()) whole.set(page, main.length + index * 512)
  const streams = { WordDocument: whole, '1Table': Uint8Array.from(table) }
  return compoundFile(data ? { ...streams, Data: Uint8Array.from(data) } : streams)
}
