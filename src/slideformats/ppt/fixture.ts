// For tests: small binary presentations, put together from records.
import { compoundFile } from '../../office/binary/compound-fixture'

const short = (...numbers: number[]): number[] =>
  numbers.flatMap(number => [number & 255, (number >> 8) & 255])
export const long = (...numbers: number[]): number[] =>
  numbers.flatMap(number => short(number & 0xffff, number >>> 16))

/** A record with bytes, or with other records, inside. */
export const atom = (type: number, content: readonly number[] = [], instance = 0): number[] => [
  ...short(instance << 4, type),
  ...long(content.length),
  ...content,
]
export const container = (type: number, content: readonly number[][], instance = 0): number[] => [
  ...short((instance << 4) | 15, type),
  ...long(content.flat().length),
  ...content.flat(),
]

export const letters = (text: string): number[] => short(...[...text].map(sign => sign.charCodeAt(0)))

/** A shape with its preset, place in units of the file, and properties. */
export const shape = (
  kind: number,
  [left, top, right, bottom]: readonly [number, number, number, number],
  properties: readonly (readonly [number, number])[],
  ...more: number[][]
): number[] =>
  container(0xf004, [
    atom(0xf00a, long(7, 0xa00), kind),
    atom(
      0xf00b,
      properties.flatMap(([name, value]) => [...short(name), ...long(value)]),
      properties.length,
    ),
    atom(0xf010, short(top, left, right, bottom)),
    ...more,
  ])

/** A presentation whose slides hold these shapes; `more` stands in its document, `beside` on each slide, all in a `folder`. */
export function presentation(
  slides: readonly (readonly number[][])[],
  {
    encrypted = false,
    ring = false,
    more = [] as number[][],
    beside = [] as number[][],
    folder = undefined as string | undefined,
  } = {},
): Uint8Array {
  const scheme = atom(
    0x07f0,
    [0xffffff, 0, 0x808080, 0x112233, 4, 5, 6, 7].flatMap(colour => long(colour)),
    1,
  )
  const parts = slides.map(shapes =>
    container(0x03ee, [
      atom(0x03ef, [...Array<number>(20).fill(0), ...short(1), 0, 0]),
      container(0x040c, [container(0xf002, [container(0xf003, [container(0xf004, []), ...shapes])])]),
      scheme,
      ...beside,
    ]),
  )
  const list = container(
    0x0ff0,
    slides.map((_, index) => atom(0x03f3, long(index + 2, 0, 0, 256 + index, 0))),
  )
  const document = container(0x03e8, [atom(0x03e9, long(5760, 4320, 4320, 5760)), list, ...more])
  const all = [document, ...parts]
  const places = all.map((_, index) => all.slice(0, index).flat().length)
  const directory = all.flat().length
  const stream = [...all.flat(), ...atom(0x1772, [...long(1 | (all.length << 20)), ...long(...places)])]
  const edit = stream.length
  stream.push(...atom(0x0ff5, long(0, 0, ring ? edit : 0, directory, 1, 9, 0)))
  const streams = {
    'PowerPoint Document': Uint8Array.from(stream),
    'Current User': Uint8Array.from(atom(0x0ff6, long(20, encrypted ? 0xf3d1c4df : 0xe391c05f, edit))),
  }
  return compoundFile(streams, { folder })
}
