// Writes text into a PDF with the letters it needs, and no others, of the suite's own font. It can be selected and searched
// there, in every script.
import { type PDFContext, type PDFDocument, type PDFRef, pdfWriter, type Writer } from '../lib/writer'
import { type FontFile, fileOf, textFont } from './text-fonts'
import type { Font } from './truetype'

export interface TextStore {
  /**
   * Operators that show a line at the present place, in a size that `fontSize` names. Undefined when the font lacks a
   * letter.
   */
  line(text: string, fontSize: number): Promise<TextLine | undefined>
  /** Every letter is known: the fonts can be written. */
  finish(): void
}

export interface TextLine {
  operators: string
  /** The names that the operators use, for the resources. */
  fonts: Readonly<Record<string, PDFRef>>
  /** In parts of the size. */
  width: number
}

interface Used {
  name: string
  ref: PDFRef
  font: Font
  /** Glyphs, and what they stand for. */
  letters: Map<number, string>
}

export async function textStore({ context }: PDFDocument): Promise<TextStore> {
  const writer = await pdfWriter()
  const known = new Map<FontFile, Used>()

  async function use(file: FontFile): Promise<Used | undefined> {
    const font = await textFont(file)
    if (!font) return undefined
    const used = known.get(file) ?? {
      name: `KvF${known.size}`,
      ref: context.nextRef(),
      font,
      letters: new Map<number, string>(),
    }
    known.set(file, used)
    return used
  }

  return {
    async line(text, fontSize) {
      const runs: { used: Used; glyphs: string }[] = []
      const found: [Used, number, string][] = []
      let width = 0
      for (const letter of text) {
        const code = letter.codePointAt(0) ?? 0
        // A space belongs to any of them.
        const file = code === 0x20 ? 'latin' : fileOf(code)
        const used = file && (await use(file))
        const glyph = used?.font.glyphOf(code)
        if (!used || !glyph) return undefined
        found.push([used, glyph, letter])
        if (runs.at(-1)?.used !== used) runs.push({ used, glyphs: '' })
        const run = runs.at(-1)
        if (run) run.glyphs += glyph.toString(16).padStart(4, '0')
        width += used.font.widthOf(glyph) / 1000
      }
      for (const [{ letters }, glyph, letter] of found) letters.set(glyph, letter)
      return {
        operators: runs.map(({ used, glyphs }) => `/${used.name} ${fontSize} Tf <${glyphs}> Tj`).join(' '),
        fonts: Object.fromEntries(runs.map(({ used }) => [used.name, used.ref])),
        width,
      }
    },
    finish() {
      for (const used of known.values()) if (used.letters.size > 0) writeFont(writer, context, used)
    },
  }
}

function writeFont({ PDFHexString }: Writer, context: PDFContext, { ref, font, letters }: Used): void {
  const name = `${tagOf(letters)}+Arimo`
  const file = font.with(new Set(letters.keys()))
  const descriptor = context.register(
    context.obj({
      Type: 'FontDescriptor',
      FontName: name,
      Flags: 4,
      FontBBox: [...font.box],
      ItalicAngle: 0,
      Ascent: font.ascent,
      Descent: font.descent,
      CapHeight: 716,
      StemV: 80,
      FontFile2: context.register(context.flateStream(file, { Length1: file.length })),
    }),
  )
  const glyphs = [...letters.keys()].sort((a, b) => a - b)
  const letterFont = context.register(
    context.obj({
      Type: 'Font',
      Subtype: 'CIDFontType2',
      BaseFont: name,
      CIDSystemInfo: {
        Registry: PDFHexString.of('41646f6265'),
        Ordering: PDFHexString.of('4964656e74697479'),
        Supplement: 0,
      },
      FontDescriptor: descriptor,
      CIDToGIDMap: 'Identity',
      W: glyphs.flatMap(glyph => [glyph, [font.widthOf(glyph)]]),
    }),
  )
  context.assign(
    ref,
    context.obj({
      Type: 'Font',
      Subtype: 'Type0',
      BaseFont: name,
      Encoding: 'Identity-H',
      DescendantFonts: [letterFont],
      ToUnicode: context.register(context.flateStream(unicodeMap(letters))),
    }),
  )
}

/** Six letters tell apart the parts that several programs took of one font. */
function tagOf(letters: ReadonlyMap<number, string>): string {
  let sum = 7
  for (const glyph of letters.keys()) sum = (sum * 31 + glyph) % 26 ** 6
  return Array.from({ length: 6 }, (_, i) => String.fromCharCode(65 + (Math.floor(sum / 26 ** i) % 26))).join(
    '',
  )
}

/** What the glyphs stand for, for copying and searching. */
function unicodeMap(letters: ReadonlyMap<number, string>): string {
  const four = (value: number) => value.toString(16).padStart(4, '0')
  const rows = Array.from(letters, ([glyph, letter]) => `<${four(glyph)}> <${four(letter.charCodeAt(0))}>`)
  const lots = Array.from({ length: Math.ceil(rows.length / 100) }, (_, i) =>
    rows.slice(100 * i, 100 * i + 100),
  )
  return [
    '/CIDInit /ProcSet findresource begin 12 dict begin begincmap',
    '/CIDSystemInfo << /Registry (Adobe) /Ordering (UCS) /Supplement 0 >> def',
    '/CMapName /Adobe-Identity-UCS def /CMapType 2 def',
    '1 begincodespacerange <0000> <ffff> endcodespacerange',
    ...lots.map(lot => `${lot.length} beginbfchar\n${lot.join('\n')}\nendbfchar`),
    'endcmap CMapName currentdict /CMap defineresource pop end end',
  ].join('\n')
}
