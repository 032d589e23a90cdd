// The named styles of a binary workbook: "Good", "Jami qatori". A record gives the name of a format, and newer programs add one
// behind it for styles that older ones don't know.
import type { Bytes } from '../../office/binary/bytes'
import type { CellStyle, NamedStyle } from '../../workbook/workbook'
import { type SheetRecord, textAt } from './records'

const [STYLE, ADDITION] = [0x0293, 0x0892]
/** The names that all programs have, by their numbers. */
const BUILT_IN = [
  'Normal',
  'RowLevel_',
  'ColLevel_',
  'Comma',
  'Currency',
  'Percent',
  'Comma [0]',
  'Currency [0]',
  'Hyperlink',
  'Followed Hyperlink',
]
/** What a style may leave to its cells, in the order of the marks in a format. */
const ASPECTS = ['NumberFormat', 'Font', 'Alignment', 'Border', 'Fill', 'Protection']

interface Named {
  name: string
  attributes?: Record<string, string>
}

export interface NamedStyleReader {
  read(record: SheetRecord): void
  /** The name of the format with a number; none for the usual style. */
  nameOf(format: number): string | undefined
  /** All but the usual style; `places` are those of the formats in the file. */
  styles(looks: readonly CellStyle[], places: readonly number[]): NamedStyle[]
}

export function createNamedStyleReader(bytes: Bytes): NamedStyleReader {
  const found = new Map<number, Named>()
  let last = -1

  function readStyle(at: number): void {
    const said = bytes.u16(at)
    last = said & 0xfff
    const [id, level] = [bytes.u8(at + 2), bytes.u8(at + 3)]
    if (!(said & 0x8000)) found.set(last, { name: textAt(bytes, at + 4, bytes.u16(at + 2)) })
    else if (BUILT_IN[id]) found.set(last, builtIn(BUILT_IN[id], id, level))
  }

  function readAddition(at: number): void {
    const [flags, id, level] = [bytes.u8(at + 12), bytes.u8(at + 14), bytes.u8(at + 15)]
    const name = bytes.text(at + 18, bytes.u16(at + 16))
    if (last < 0 || !name) return
    const own = flags & 1 ? builtIn(name, id, level) : { name }
    const attributes = { ...own.attributes, ...(flags & 4 && { customBuiltin: '1' }) }
    found.set(last, { name: own.name, ...(flags & 1 && { attributes }) })
  }

  const isOther = ([format, { attributes }]: [number, Named]): boolean =>
    format !== 0 && attributes?.builtinId !== '0'
  return {
    read({ type, at }) {
      if (type === STYLE) readStyle(at)
      else if (type === ADDITION) readAddition(at)
    },
    nameOf: format => {
      const style = found.get(format)
      return style && isOther([format, style]) ? style.name : undefined
    },
    styles(looks, places) {
      const names = new Set(['normal'])
      return [...found].filter(isOther).flatMap(([format, { name, attributes }]): NamedStyle[] => {
        const [look, place] = [looks[format], places[format]]
        if (!look || place === undefined || names.has(name.toLowerCase())) return []
        names.add(name.toLowerCase())
        const left = ASPECTS.filter((_, i) => bytes.u8(place + 9) & (4 << i))
        const flags = Object.fromEntries(left.map(aspect => [`apply${aspect}`, '0']))
        return [{ name, look, ...(attributes && { attributes }), ...(left.length > 0 && { flags }) }]
      })
    },
  }
}

function builtIn(name: string, id: number, level: number): Named {
  const isLevel = id === 1 || id === 2
  return {
    name: isLevel && name.endsWith('_') ? `${name}${level + 1}` : name,
    attributes: { builtinId: String(id), ...(isLevel && { iLevel: String(level) }) },
  }
}
