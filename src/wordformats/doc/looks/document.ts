// What holds for the whole document: its settings, and what it says of itself.
import type { Bytes } from '../../../office/binary/bytes'
import { codePageOf, decodeBytes } from '../../../office/binary/code-pages'
import { v } from '../../docx/markup'
import type { WordFile } from '../stored/header'

/** Switches of the settings by their bits, counted from the beginning. */
const SWITCHES = [
  [0, 'evenAndOddHeaders'],
  [32 + 12, 'autoHyphenation'],
  [32 + 15, 'trackRevisions'],
  [32 + 21, 'mirrorMargins'],
] as const
const [FOOTNOTES, TAB_STOP] = [2, 10]
/** Where later versions say how they lay out, and the bit by which spaces between paragraphs don't become one. */
const [LAYOUT, ADDS_SPACES] = [512, 4]

/** The settings of a Word file of today that say the same. */
export function settingsXml({ tables, place }: WordFile): string {
  const { at, length } = place('settings')
  const isOn = (bit: number) => (tables.u8(at + (bit >> 3)) >> (bit & 7)) & 1
  const switches = new Map(SWITCHES.map(([bit, name]) => [name, isOn(bit) ? `<w:${name}/>` : '']))
  const first = tables.u16(at + FOOTNOTES) >> 2
  const addsSpaces = length <= LAYOUT || (tables.u8(at + LAYOUT) & ADDS_SPACES) !== 0
  return (
    `${switches.get('mirrorMargins')}${switches.get('trackRevisions')}` +
    `${v('defaultTabStop', tables.u16(at + TAB_STOP) || 720)}${switches.get('autoHyphenation')}` +
    `${switches.get('evenAndOddHeaders')}${first > 1 ? `<w:footnotePr>${v('numStart', first)}</w:footnotePr>` : ''}` +
    `<w:compat>${addsSpaces ? '<w:doNotUseHTMLParagraphAutoSpacing/>' : ''}</w:compat>`
  )
}

/** By their numbers in the summary. */
const PROPERTIES = new Map([
  [2, 'dc:title'],
  [3, 'dc:subject'],
  [4, 'dc:creator'],
  [5, 'cp:keywords'],
  [6, 'dc:description'],
])
const [CODE_PAGE, WIDE_TEXT, TEXT] = [1, 0x1f, 0x1e]
const SECTION = 44
const MOST_PROPERTIES = 100

/** Title, subject, author and the like. */
export function readSummary(summary: Bytes): Record<string, string> {
  const start = summary.u32(SECTION)
  const count = Math.min(summary.u32(start + 4), MOST_PROPERTIES)
  const places = new Map(
    Array.from({ length: count }, (_, index) => {
      const entry = start + 8 + index * 8
      return [summary.u32(entry), start + summary.u32(entry + 4)]
    }),
  )
  const page = codePageOf(summary.u16((places.get(CODE_PAGE) ?? 0) + 4) || 1252)
  const found: Record<string, string> = {}
  for (const [number, name] of PROPERTIES) {
    const at = places.get(number)
    if (at === undefined) continue
    const [kind, length] = [summary.u16(at), summary.u32(at + 4)]
    const text =
      kind === WIDE_TEXT
        ? summary.text(at + 8, length)
        : kind === TEXT
          ? decodeBytes(summary.part(at + 8, length), page)
          : ''
    const [said = ''] = text.split('\0')
    if (said.trim()) found[name] = said.trim()
  }
  return found
}
