// The documents of Word 6 and 95: only their text and their tables are read. Each letter is a byte, in the code page of its font.

import type { Bytes } from '../../office/binary/bytes'
import { type CodePage, codePageOfCharset, decodeBytes, WESTERN } from '../../office/binary/code-pages'
import { hasHole, ONES } from '../../office/binary/holes'
import type { ImportResult } from '../import-result'
import type { RowShape } from '../rtf/read/reading'
import type { WordFile } from './stored/header'
import { hasHoleInLetters } from './stored/holes'
import { htmlWithTables, LINE_END, ROW_END, tablePart } from './word-95-tables'

/** Places in the head of the file. */
const [TEXT, LENGTH, STYLES, RUNS, PARAGRAPHS, FONTS, PIECES] = [0x18, 0x34, 0x60, 0xb8, 0xc0, 0xd0, 0x160]
const PAGE = 512

/**
 * Walks the pieces and decodes them in steps that have one code page and stay within one
 * paragraph. At the end of a paragraph in a table the last character becomes a sign, at which
 * `htmlWithTables` splits the text; it takes the rows in the order in which they are pushed here.
 */
export function readOldText({ main }: WordFile): ImportResult {
  const pageOf = pageFinder(main)
  const rows: RowShape[] = []
  let text = ''
  let left = main.u32(LENGTH)
  for (const [from, length] of piecesOf(main)) {
    // A piece is cut where the length given in the head is used up or the file ends. With 100
    // bytes left, a piece of 130 gives 100, and `left` becomes -30, which ends the loop over the
    // pieces.
    const end = Math.min(from + Math.min(length, left), main.length)
    left -= length
    for (let at = from; at < end; ) {
      const { page, to, part } = pageOf(at)
      const next = Math.min(end, Math.max(at + 1, to))
      text += decodeBytes(main.part(at, next - at), page)
      // A step can also end at a change of font or at the end of a piece; only at `part.end` is
      // the last character the mark of the paragraph.
      if (part && next === part.end) {
        const isLine = part.table === 'line'
        if (part.table !== 'line') rows.push(part.table)
        // The marks of cells stay.
        if (!isLine || !text.endsWith('\x07')) text = text.slice(0, -1) + (isLine ? LINE_END : ROW_END)
      }
      at = next
    }
    if (left <= 0) break
  }
  const damaged = left > 0 || hasHoleInLetters(text) || hasEmptyTables(main)
  return { html: htmlWithTables(withoutFields(text), rows, plain), old: true, ...(damaged && { damaged }) }
}

const IN_TABLES = 64

/** Without its tables a text has letters of another code page. */
const hasEmptyTables = (main: Bytes): boolean =>
  [STYLES, RUNS, PARAGRAPHS, FONTS].some(place =>
    hasHole(main.part(main.u32(place), main.u32(place + 4)), IN_TABLES),
  ) || hasHole(main.data, PAGE, [ONES])

/** Without the codes of fields. */
function withoutFields(text: string): string {
  let shown = text
  // Each pass takes only fields that hold no other field, so nested ones go from the inside out:
  // \x13a\x13b\x14c\x15\x14d\x15 becomes \x13ac\x14d\x15, then d. A field without \x14 leaves
  // nothing.
  for (let before = ''; before !== shown; ) {
    before = shown
    shown = shown.replace(/\x13[^\x13\x14\x15]*(?:\x14([^\x13\x15]*))?\x15/g, '$1')
  }
  return shown
}

/**
 * \x1e must become a hyphen before the last step, which would remove it with other control
 * characters. Tabs and line feeds are outside those ranges and stay.
 */
const plain = (line: string): string =>
  line
    .replace(/\x0b/g, '\n')
    .replace(/\x1e/g, '\u2011')
    .replace(/[\0-\x08\x0f-\x1f]/g, '')

/** The text is one block, or the pieces of files that were saved in a hurry. */
function piecesOf(main: Bytes): [from: number, length: number][] {
  const start = main.u32(PIECES)
  const end = Math.min(main.length, start + main.u32(PIECES + 4))
  let at = start
  while (at < end && main.u8(at) === 1) at += 3 + main.u16(at + 1)
  if (at >= end || main.u8(at) !== 2) return [[main.u32(TEXT), main.u32(LENGTH)]]
  // For n pieces there are n + 1 positions of 4 bytes and n records of 8, together 12n + 4 bytes:
  // 28 bytes make 2 pieces.
  const count = Math.floor((Math.min(main.u32(at + 1), end - at - 5) - 4) / 12)
  const positions = at + 5
  return Array.from({ length: Math.max(0, count) }, (_, index) => {
    const length = main.u32(positions + (index + 1) * 4) - main.u32(positions + index * 4)
    return [main.u32(positions + (count + 1) * 4 + index * 8 + 2), Math.max(0, length)]
  })
}

interface Range {
  readonly to: number
  /** Of a paragraph in a table: the place behind it, and the row that it ends. */
  readonly part?: { readonly end: number; readonly table: RowShape | 'line' } | undefined
  readonly page: CodePage
}

/** Finds the code page of the text at a place, and how far it goes. */
function pageFinder(main: Bytes): (place: number) => Range {
  const fonts = fontPages(main)
  const styles = styleFonts(main)
  const runs = rangesOf(main, RUNS, 1, (page, record) => {
    const at = page + main.u8(record) * 2
    return at === page ? undefined : fontIn(main, at + 1, main.u8(at), styles)
  })
  const paragraphs = rangesOf(main, PARAGRAPHS, 7, (page, record) => {
    const at = page + main.u8(record) * 2
    return at === page ? undefined : styles.get(main.u8(at + 1))
  })
  // In these ranges `font` carries the place of the paragraph's properties, not a font. A
  // remainder of 0 means that the record points at the start of its page, which stands for no
  // properties. The keys are the ends of paragraphs, by which the function below looks them up.
  const tables = new Map(
    rangesOf(main, PARAGRAPHS, 7, (page, record) => page + main.u8(record) * 2).map(
      ({ to, font: at = 0 }) => [
        to,
        at % PAGE === 0 ? undefined : tablePart(main, at + 3, at + 1 + main.u8(at) * 2),
      ],
    ),
  )
  return place => {
    const [run, paragraph] = [runs, paragraphs].map(ranges =>
      ranges.find(({ from, to }) => place >= from && place < to),
    )
    const font = run?.font ?? paragraph?.font ?? styles.get(0) ?? 0
    const end = paragraph?.to ?? place + 1
    const table = tables.get(end)
    return {
      page: fonts[font] ?? WESTERN,
      to: Math.min(run?.to ?? place + 1, end),
      part: table && { end, table },
    }
  }
}

function fontPages(main: Bytes): CodePage[] {
  const start = main.u32(FONTS)
  const end = Math.min(main.length, start + main.u32(FONTS + 4))
  const pages: CodePage[] = []
  // The first byte of an entry is its length without that byte. Each entry adds a page, also for
  // an unknown charset, because the index in the list is the number of the font.
  for (let at = start + 2; at < end; at += 1 + main.u8(at)) {
    const page = codePageOfCharset(main.u8(at + 1 + 3)) ?? WESTERN
    pages.push(page === 'symbol' ? WESTERN : page)
  }
  return pages
}

interface FontRange {
  readonly from: number
  readonly to: number
  readonly font?: number
}

function rangesOf(
  main: Bytes,
  place: number,
  recordSize: number,
  read: (page: number, record: number) => number | undefined,
): FontRange[] {
  const [start, length] = [main.u32(place), main.u32(place + 4)]
  // For n pages there are n + 1 positions of 4 bytes and n page numbers of 2, so 16 bytes make 2
  // pages. The limit bounds the work when the length is damaged.
  const count = Math.min(4096, Math.floor((Math.min(length, main.length) - 4) / 6))
  const ranges: FontRange[] = []
  for (let index = 0; index < count; index++) {
    const page = main.u16(start + (count + 1) * 4 + index * 2) * PAGE
    // The last byte of a page counts its entries. With records of one byte, 101 entries take 102 *
    // 4 + 101 = 509 bytes; 102 would run over that last byte.
    const entries = Math.min(main.u8(page + PAGE - 1), 101)
    for (let entry = 0; entry < entries; entry++)
      ranges.push({
        from: main.u32(page + entry * 4),
        to: main.u32(page + (entry + 1) * 4),
        font: read(page, page + (entries + 1) * 4 + entry * recordSize),
      })
  }
  return ranges
}

/** Properties have one byte as their name here; these are the lengths of their values. */
const SIZES = new Map<number, number>([
  ...[65, 66, 67, 71, 75, 85, 86, 87, 88, 89, 90, 91, 92, 94, 98, 100, 102, 104, 117, 118].map(
    name => [name, 1] as const,
  ),
  ...[69, 72, 80, 93, 96, 97, 99, 101, 107, 109, 110].map(name => [name, 2] as const),
  ...[73, 95].map(name => [name, 3] as const),
  [70, 4],
  [83, 0],
])
const [FONT, STYLE] = [93, 80]

function fontIn(
  main: Bytes,
  from: number,
  length: number,
  styles: ReadonlyMap<number, number>,
): number | undefined {
  let font: number | undefined
  for (let at = from; at < from + length; ) {
    const name = main.u8(at)
    if (name === FONT) font = main.u16(at + 1)
    // A style only fills in a font that is still missing, so a font named directly wins whichever
    // of the two comes first.
    if (name === STYLE) font ??= styles.get(main.u16(at + 1))
    at += 1 + (SIZES.get(name) ?? 1 + main.u8(at + 1))
  }
  return font
}

/** The fonts of styles; those that name none have that of the style they are based on. */
function styleFonts(main: Bytes): Map<number, number> {
  const start = main.u32(STYLES)
  const end = Math.min(main.length, start + main.u32(STYLES + 4))
  const usual = main.u16(start + 2 + 12)
  const fixed = main.u16(start + 2 + 2)
  const fonts = new Map<number, number>()
  const bases = new Map<number, number>()
  let number = 0
  for (let at = start + 2 + main.u16(start); at + 2 <= end && number < 4095; number++) {
    const from = at + 2
    at = from + main.u16(at)
    // An empty place still uses up its number, because styles are referred to by their place in
    // the list.
    if (at === from) continue
    const kind = main.u16(from + 2) & 15
    bases.set(number, main.u16(from + 2) >> 4)
    let block = from + fixed + 1 + main.u8(from + fixed) + 1
    const blocks: [at: number, length: number][] = []
    for (let count = main.u16(from + 4) & 15; count > 0 && block < at; count--) {
      if ((block - from) % 2) block++
      blocks.push([block + 2, main.u16(block)])
      block += 2 + main.u16(block)
    }
    // Styles of kind 1 have their letter properties in the second block, others in the first. A
    // missing block counts as an empty list.
    const [place, length] = blocks[kind === 1 ? 1 : 0] ?? [0, 0]
    const font = fontIn(main, place, length, fonts)
    if (font !== undefined) fonts.set(number, font)
  }
  for (const style of bases.keys()) {
    let base = style
    // The limit ends chains of bases that form a circle. 4095 stands for no base and is never the
    // number of a style, so such a chain ends with the usual font.
    for (let steps = 0; steps < 20 && !fonts.has(base); steps++) base = bases.get(base) ?? 4095
    fonts.set(style, fonts.get(base) ?? usual)
  }
  return fonts
}
