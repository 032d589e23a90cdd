// Styles and fonts. Built-in styles have numbers, for their names are in the language of the program.
import { xmlText } from '../../../office/xml-text'
import { v } from '../../docx/markup'
import type { WordFile } from '../stored/header'
import { propertiesOf } from '../stored/property-lists'
import { type CharacterContext, readCharacters, SWITCHES } from './characters'
import { readParagraph } from './paragraphs'

export interface Fonts {
  readonly names: readonly string[]
  readonly charsets: readonly number[]
}

export function readFonts(file: WordFile): Fonts {
  const { tables } = file
  const { at: start, length } = file.place('fonts')
  const end = Math.min(tables.length, start + length)
  const names: string[] = []
  const charsets: number[] = []
  // An entry is one byte with its size and then that many bytes. The step moves on even if the
  // size is 0, so the loop ends with damaged files too.
  for (let at = start + 4; at < end; at += 1 + tables.u8(at)) {
    const size = tables.u8(at)
    // The name begins 39 bytes into the entry and has two bytes a letter, so a size of 51 leaves
    // room for 6. What follows the first zero character is dropped.
    const name = tables.text(at + 1 + 39, Math.floor((size - 39) / 2)).split('\0')[0] ?? ''
    names.push(name)
    charsets.push(tables.u8(at + 1 + 3))
  }
  return { names, charsets }
}

interface Style {
  readonly kind: number
  readonly builtIn: number
  readonly name: string
  readonly base: number
  readonly paragraph: Uint8Array
  readonly characters: Uint8Array
}

export interface Styles {
  /** The content of the part with styles. */
  readonly xml: string
  /** Whether a switch of characters is on in a paragraph style and a character style over it. */
  isOn(name: number, style: number, characterStyle?: number): boolean
}

/**
 * All 12 bits are set. It is the base of a style that has none, and since readTable stops below
 * it, looking it up finds nothing.
 */
const NO_STYLE = 4095
const [PARAGRAPH, CHARACTER] = [1, 2]
const none = new Uint8Array()

export const styleId = (number: number): string => `s${number}`

export function readStyles(file: WordFile, fonts: Fonts): Styles {
  const styles = readTable(file)
  // Shared by the markup below and later calls of isOn, so that a chain of bases isn't walked
  // again for the same switch.
  const known = new Map<string, boolean>()

  /** The state of a switch in a style: its own word, else that of the style that it is based on. */
  function state(name: number, number: number, seen: ReadonlySet<number> = new Set()): boolean {
    const style = styles.get(number)
    // Off for a missing style, and for a ring of styles as soon as it comes back to one already
    // seen.
    if (!style || seen.has(number)) return false
    const key = `${name} ${number}`
    let on = known.get(key)
    if (on === undefined) {
      const base = () => state(name, style.base, new Set([...seen, number]))
      const { bytes, properties } = propertiesOf(style.characters)
      const own = properties.findLast(property => property.name === name)
      const value = own ? bytes.u8(own.at) : 0x80
      // 0x80, or no word of its own, takes over the base; 0x81 turns it round, so over a bold base
      // it gives not bold. Only these two ask the base at all.
      on = value === 0x80 ? base() : value === 0x81 ? !base() : value !== 0
      known.set(key, on)
    }
    return on
  }

  const xml = [...styles].map(([number, style]) => {
    const context: CharacterContext = { fonts: fonts.names, inStyle: name => state(name, style.base) }
    const type = style.kind === CHARACTER ? 'character' : 'paragraph'
    const look = readCharacters([style.characters], context)
    return (
      `<w:style w:type="${type}" w:styleId="${styleId(number)}"${number === 0 ? ' w:default="1"' : ''}>` +
      v('name', xmlText(nameOf(style))) +
      (style.base === NO_STYLE ? '' : v('basedOn', styleId(style.base))) +
      (style.kind === PARAGRAPH ? `<w:pPr>${readParagraph([style.paragraph]).xml}</w:pPr>` : '') +
      `<w:rPr>${look.xml}</w:rPr></w:style>`
    )
  })
  const { tables } = file
  const place = file.place('styles').at
  const font = xmlText(fonts.names[tables.u16(place + 2 + 12)] ?? 'Times New Roman')
  const defaults = `<w:docDefaults><w:rPrDefault><w:rPr><w:rFonts w:ascii="${font}"/>${v('sz', 20)}</w:rPr></w:rPrDefault></w:docDefaults>`
  return {
    xml: defaults + xml.join(''),
    // Two styles that both turn a switch on cancel each other: bold in the paragraph style and in
    // the character style gives false, bold in just one of them true.
    isOn(name, style, characterStyle) {
      const above = characterStyle === undefined ? false : state(name, characterStyle)
      return SWITCHES.has(name) && state(name, style) !== above
    },
  }
}

function readTable(file: WordFile): Map<number, Style> {
  const { tables } = file
  const { at: start, length } = file.place('styles')
  const end = Math.min(tables.length, start + length)
  const head = tables.u16(start)
  const fixed = tables.u16(start + 2 + 2)
  const styles = new Map<number, Style>()
  let number = 0
  // Empty and skipped styles use up their number too, because other styles and the text refer to a
  // style by its position.
  for (let at = start + 2 + head; at + 2 <= end && number < NO_STYLE; number++) {
    const size = tables.u16(at)
    const from = at + 2
    // Moved on before the style is read, so at is also the end that its blocks must begin before.
    at = from + size
    if (size === 0) continue
    const letters = tables.u16(from + fixed)
    // Only the text is cut at 255 letters. The blocks are found by the full count and the two
    // bytes behind the name.
    const name = tables.text(from + fixed + 2, Math.min(letters, 255))
    /** Blocks begin at even places of their style. */
    let block = from + fixed + 2 + letters * 2 + 2
    const blocks: Uint8Array[] = []
    for (let count = tables.u16(from + 4) & 15; count > 0 && block < at; count--) {
      // Even as counted from the start of the style, not of the stream: a block at distance 37
      // begins at 38.
      if ((block - from) % 2) block++
      const bytes = tables.part(block + 2, tables.u16(block))
      blocks.push(bytes)
      block += 2 + bytes.length
    }
    const kind = tables.u16(from + 2) & 15
    if (kind !== PARAGRAPH && kind !== CHARACTER) continue
    // The low four bits beside base are the kind: 0x0011 is a paragraph style based on style 1.
    // Its first block has two bytes before the paragraph properties, and its second holds the
    // characters, which a character style has in its first.
    styles.set(number, {
      kind,
      builtIn: tables.u16(from) & 0xfff,
      name,
      base: tables.u16(from + 2) >> 4,
      paragraph: kind === PARAGRAPH ? (blocks[0]?.subarray(2) ?? none) : none,
      characters: (kind === PARAGRAPH ? blocks[1] : blocks[0]) ?? none,
    })
  }
  return styles
}

/** The names by which readers know what a paragraph is. */
function nameOf({ builtIn, name }: Style): string {
  if (builtIn === 0) return 'Normal'
  if (builtIn >= 1 && builtIn <= 9) return `heading ${builtIn}`
  if (builtIn >= 19 && builtIn <= 27) return `toc ${builtIn - 18}`
  if (builtIn === 34) return 'caption'
  // Other names of the same style may follow behind a comma; only the first is kept.
  return builtIn === 62 ? 'Title' : (name.split(',')[0] ?? name)
}
