// Reads a TrueType font as far as a PDF needs it: which picture (glyph) a letter has, how wide it is, and a smaller font with
// only some of them.
import { joinBytes } from '../../shell/zip/join-bytes'

export interface Font {
  /** 0 where the font lacks the letter. */
  glyphOf(letter: number): number
  /** In thousandths of the size of the letters. */
  widthOf(glyph: number): number
  /** The glyphs keep their numbers. */
  with(glyphs: ReadonlySet<number>): Uint8Array<ArrayBuffer>
  /** How far letters reach up and down, in thousandths. */
  readonly ascent: number
  readonly descent: number
  readonly box: readonly number[]
}

/** The tables that a font in a PDF keeps; those about drawing small letters well may be missing. */
const KEPT = ['cvt ', 'fpgm', 'glyf', 'head', 'hhea', 'hmtx', 'loca', 'maxp', 'prep']
const COMPOSITE = { more: 0x20, words: 0x1, scale: 0x8, twoScales: 0x40, matrix: 0x80 }

export function readFont(bytes: Uint8Array): Font {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const tables = new Map<string, Uint8Array>()
  for (let i = 0; i < view.getUint16(4); i++) {
    const entry = 12 + 16 * i
    const tag = String.fromCharCode(...bytes.subarray(entry, entry + 4))
    const start = view.getUint32(entry + 8)
    tables.set(tag, bytes.subarray(start, start + view.getUint32(entry + 12)))
  }
  const table = (tag: string): DataView => {
    const data = tables.get(tag)
    if (!data) throw new Error(`The font has no ${tag}`)
    return new DataView(data.buffer, data.byteOffset, data.byteLength)
  }
  const [head, hhea, hmtx, loca] = [table('head'), table('hhea'), table('hmtx'), table('loca')]
  const count = table('maxp').getUint16(4)
  const thousandths = (units: number) => Math.round((units * 1000) / head.getUint16(18))
  const widths = hhea.getUint16(34)
  const letters = readLetters(table('cmap'))
  const startOf = (glyph: number) =>
    head.getInt16(50) === 1 ? loca.getUint32(4 * glyph) : 2 * loca.getUint16(2 * glyph)
  const outline = (glyph: number) =>
    tables.get('glyf')?.subarray(startOf(glyph), startOf(glyph + 1)) ?? new Uint8Array()

  return {
    glyphOf: letter => letters.get(letter) ?? 0,
    widthOf: glyph => thousandths(hmtx.getUint16(4 * Math.min(glyph, widths - 1))),
    ascent: thousandths(hhea.getInt16(4)),
    descent: thousandths(hhea.getInt16(6)),
    box: [36, 38, 40, 42].map(at => thousandths(head.getInt16(at))),
    with(glyphs) {
      const wanted = new Set([0, ...glyphs])
      // A set also gives what is added while one goes through it: parts of parts.
      for (const glyph of wanted) for (const part of partsOf(outline(glyph))) wanted.add(part)
      const outlines = Array.from({ length: count }, (_, glyph) =>
        wanted.has(glyph) ? padded(outline(glyph)) : new Uint8Array(),
      )
      const places = new DataView(new ArrayBuffer(4 * (count + 1)))
      let at = 0
      for (const [glyph, one] of outlines.entries()) {
        at += one.length
        places.setUint32(4 * (glyph + 1), at)
      }
      const longPlaces = new Uint8Array(tables.get('head') ?? [])
      new DataView(longPlaces.buffer).setInt16(50, 1)
      const changed = new Map([
        ...tables,
        ['glyf', joinBytes(outlines)],
        ['loca', new Uint8Array(places.buffer)],
        ['head', longPlaces],
      ])
      return writeFont(KEPT.flatMap(tag => [[tag, changed.get(tag)] as const]))
    },
  }
}

/** Letters and their glyphs, from the map of the first 65 536 letters. */
function readLetters(cmap: DataView): Map<number, number> {
  const letters = new Map<number, number>()
  for (let i = 0; i < cmap.getUint16(2); i++) {
    const start = cmap.getUint32(8 + 8 * i)
    if (cmap.getUint16(start) !== 4) continue
    const ranges = cmap.getUint16(start + 6) / 2
    for (let n = 0; n < ranges; n++) {
      const end = start + 14 + 2 * n
      const [first, last] = [cmap.getUint16(end + 2 * ranges + 2), cmap.getUint16(end)]
      const difference = cmap.getUint16(end + 4 * ranges + 2)
      const listAt = end + 6 * ranges + 2
      const list = cmap.getUint16(listAt)
      for (let letter = first; letter <= last && letter < 0xffff; letter++) {
        const listed = list && cmap.getUint16(listAt + list + 2 * (letter - first))
        const glyph = list && !listed ? 0 : ((listed || letter) + difference) & 0xffff
        if (glyph) letters.set(letter, glyph)
      }
    }
    return letters
  }
  return letters
}

/** The glyphs that one is put together from, as a letter and its accent. */
function partsOf(outline: Uint8Array): number[] {
  const view = new DataView(outline.buffer, outline.byteOffset, outline.byteLength)
  const parts: number[] = []
  if (outline.length === 0 || view.getInt16(0) >= 0) return parts
  for (let at = 10, flags = COMPOSITE.more; flags & COMPOSITE.more; ) {
    flags = view.getUint16(at)
    parts.push(view.getUint16(at + 2))
    at += 4 + (flags & COMPOSITE.words ? 4 : 2)
    at += flags & COMPOSITE.scale ? 2 : flags & COMPOSITE.twoScales ? 4 : flags & COMPOSITE.matrix ? 8 : 0
  }
  return parts
}

function padded(data: Uint8Array): Uint8Array {
  if (data.length % 4 === 0) return data
  const longer = new Uint8Array(Math.ceil(data.length / 4) * 4)
  longer.set(data)
  return longer
}

function writeFont(all: readonly (readonly [tag: string, table: Uint8Array | undefined])[]) {
  const tables = all.flatMap(([tag, table]) => (table ? [{ tag, table }] : []))
  const head = new DataView(new ArrayBuffer(12 + 16 * tables.length))
  const power = Math.floor(Math.log2(tables.length))
  head.setUint32(0, 0x10000)
  head.setUint16(4, tables.length)
  head.setUint16(6, 16 << power)
  head.setUint16(8, power)
  head.setUint16(10, 16 * (tables.length - (1 << power)))
  let at = head.byteLength
  for (const [i, { tag, table }] of tables.entries()) {
    const entry = 12 + 16 * i
    for (const [n, sign] of [...tag].entries()) head.setUint8(entry + n, sign.charCodeAt(0))
    const data = padded(table)
    const numbers = new DataView(data.buffer, data.byteOffset, data.byteLength)
    let sum = 0
    for (let n = 0; n < data.length; n += 4) sum = (sum + numbers.getUint32(n)) >>> 0
    for (const [n, value] of [sum, at, table.length].entries()) head.setUint32(entry + 4 + 4 * n, value)
    at += data.length
  }
  return joinBytes([new Uint8Array(head.buffer), ...tables.map(({ table }) => padded(table))])
}
