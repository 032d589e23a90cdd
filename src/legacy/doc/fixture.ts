// For tests: small binary documents of Word, from a text and its property lists.
import { compoundFile } from '../../ooxml/compound-fixture'
import { PLACES } from './header'

export interface Source {
  text: string
  /** Property lists of characters, as the places where they begin. */
  runs?: readonly (readonly [from: number, list: readonly number[]])[]
  /** Property lists of paragraphs, in their order. */
  paragraphs?: readonly (readonly number[])[]
  /** The text is saved in these pieces, which lie in the file in the opposite order. */
  pieces?: readonly number[]
  flags?: number
}

const [TEXT, SECOND_TABLE] = [0x800, 0x200]

/** A property: its number, then its value byte by byte. */
export const property = (name: number, ...value: number[]): number[] => [name & 255, name >> 8, ...value]

export function wordFile({ text, runs = [], paragraphs = [], pieces = [], flags = 0 }: Source): Uint8Array {
  const pages = Math.ceil((TEXT + text.length * 2) / 512)
  const main = new Uint8Array((pages + 2) * 512)
  const view = new DataView(main.buffer)
  const table: number[] = []
  const long = (number: number) => [0, 8, 16, 24].map(shift => (number >>> shift) & 255)
  const add = (name: keyof typeof PLACES, bytes: number[]) => {
    view.setUint32(0x9a + 8 * PLACES[name], table.length, true)
    view.setUint32(0x9a + 8 * PLACES[name] + 4, bytes.length, true)
    table.push(...bytes)
  }
  view.setUint16(0, 0xa5ec, true)
  view.setUint16(10, SECOND_TABLE | flags, true)
  view.setUint32(0x4c, text.length, true)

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
  add('pieces', [2, ...long(list.length), ...list])

  /** One page holds all ranges of a kind. */
  const addPage = (
    name: keyof typeof PLACES,
    page: number,
    size: number,
    ranges: (readonly [number, readonly number[]])[],
  ) => {
    const start = page * 512
    main[start + 511] = ranges.length
    let free = start + 510
    const sorted = [...ranges].sort(([a], [b]) => a - b)
    for (const [index, [from, bytes]] of sorted.entries()) {
      view.setUint32(start + index * 4, from, true)
      free = (free - bytes.length) & ~1
      main.set(bytes, free)
      main[start + (ranges.length + 1) * 4 + index * size] = (free - start) / 2
    }
    view.setUint32(start + ranges.length * 4, place, true)
    add(name, [...long(TEXT), ...long(place), ...long(page)])
  }
  addPage(
    'characterPages',
    pages,
    1,
    runs.map(([from, bytes]) => [placeOf(from), [bytes.length, ...bytes]]),
  )
  let mark = -1
  const ends = [...text.matchAll(/[\r\x07\f]/g)].map(({ index }) => index)
  addPage(
    'paragraphPages',
    pages + 1,
    13,
    ends.map((end, index) => {
      const from = placeOf(mark + 1)
      mark = end
      const own = [0, 0, ...(paragraphs[index] ?? [])]
      return [from, own.length % 2 ? [(own.length + 1) / 2, ...own] : [0, own.length / 2, ...own]]
    }),
  )
  return compoundFile({ WordDocument: main, '1Table': Uint8Array.from(table) })
}
