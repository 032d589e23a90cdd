// What old binary workbooks and OpenDocument files hold that isn't read, so that nobody takes the new file for the whole.

import { bytesOf } from '../../../office/binary/bytes'
import { childOf, recordsIn } from '../../../office/binary/drawing/records'
import { isMacro } from '../../../office/open-document/source'
import type { Feature } from '../../features'
import { workbookStream } from '../library'

/** By the numbers of records. */
const RECORDS = new Map<number, Feature>([
  [0x0879, 'conditions'],
  [0x00b0, 'pivots'],
  [0x0872, 'tables'],
  [0x0878, 'tables'],
  // The picture behind a sheet, and those of files before Excel 97.
  [0x00e9, 'drawings'],
  [0x007f, 'drawings'],
  // Queries.
  [0x01ad, 'otherFiles'],
  // Scenarios, sums of several sheets, and views that somebody has named.
  [0x00af, 'others'],
  [0x0051, 'others'],
  [0x01aa, 'others'],
])
/** Sheets that are no tables, by their kinds: whole macros of before 1995, charts, and modules. */
const SHEET = 0x0085
const SHEETS = new Map<number, Feature>([
  [1, 'macros'],
  [2, 'chartSheets'],
  [6, 'macros'],
])
/** Most workbooks with a place for macros say that there are none. */
const [MACROS, NO_MACROS] = [0x00d3, 0x01bd]
const [OBJECT, HEADER] = [0x005d, 4]
/** Notes and pictures are read; arrows of filters are nothing by themselves. */
const KNOWN_OBJECTS: ReadonlySet<number> = new Set([0x19, 0x08, 0x14])
/** The part of a picture that says what it shows: another document, or cells. */
const SHOWN = 0x0009
/** Pictures of headers and footers. Without any there may still be a place for them. */
const [PAGE_PICTURES, STORE, START] = [0x0866, 0xf001, 14]
/** Whether numbers are summed up as they are, not as they are shown. */
const WHOLE_NUMBERS = 0x000e

export function unreadInRecords(file: Uint8Array): Feature[] {
  const bytes = bytesOf(workbookStream(file))
  const found = new Set<Feature>()
  for (let at = 0; at + HEADER <= bytes.length; ) {
    const [type, size] = [bytes.u16(at), bytes.u16(at + 2)]
    const start = at + HEADER
    at = start + size
    if (at > bytes.length) break
    if (type === MACROS) found.add('macros')
    if (type === NO_MACROS) found.delete('macros')
    if (type === WHOLE_NUMBERS && size >= 2 && !bytes.u16(start)) found.add('calculation')
    if (type === PAGE_PICTURES && childOf(bytes, recordsIn(bytes, start + START, at)[0], STORE))
      found.add('drawings')
    const feature = RECORDS.get(type) ?? (type === SHEET ? SHEETS.get(bytes.u8(start + 5)) : undefined)
    if (feature) found.add(feature)
    else if (type === OBJECT && size >= 6 && !(KNOWN_OBJECTS.has(bytes.u16(start + 4)) && !shows(start, at)))
      found.add('drawings')
  }
  return [...found]

  function shows(from: number, to: number): boolean {
    for (let part = from; part + HEADER <= to; part += HEADER + bytes.u16(part + 2))
      if (bytes.u16(part) === SHOWN) return true
    return false
  }
}

const IN_DOCUMENT: readonly [RegExp, Feature][] = [
  [/<table:data-pilot-table[\s/>]/, 'pivots'],
  [/<table:dde-link[\s/>]/, 'otherFiles'],
  [/<calcext:sparkline-group[\s/>]/, 'sparklines'],
  [/<table:(?:tracked-changes|scenario)[\s/>]/, 'others'],
  [/<draw:(?:object|g|custom-shape|line|rect|ellipse|connector|control|text-box)[\s/>]/, 'drawings'],
]

export const unreadInDocument = (content: string, parts: Iterable<string> = []): Feature[] => [
  ...IN_DOCUMENT.filter(([sign]) => sign.test(content)).map(([, feature]) => feature),
  ...([...parts].some(isMacro) ? (['macros'] as const) : []),
]

/** What the newer binary packages hold by the names of their parts. The library reads little but the values there. */
export const unreadInParts = (names: Iterable<string>): Feature[] => {
  const all = [...names].join('\n')
  return [
    'looks',
    ...(/xl\/(?:drawings|charts|media)\//i.test(all) ? (['drawings'] as const) : []),
    ...(/xl\/pivotTables\//i.test(all) ? (['pivots'] as const) : []),
  ]
}
