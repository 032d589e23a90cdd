// What old binary workbooks and OpenDocument files hold that isn't read, so that nobody takes the new file for the whole.
import { isMacro } from '../../../office/open-document/source'
import type { Feature } from '../../features'
import { workbookStream } from '../library'

/** By the numbers of records. */
const RECORDS = new Map<number, Feature>([
  [0x0879, 'conditions'],
  [0x00b0, 'pivots'],
  [0x0872, 'tables'],
  [0x0878, 'tables'],
  // Scenarios, and views that somebody has named.
  [0x00af, 'others'],
  [0x01aa, 'others'],
])
/** Most workbooks with a place for macros say that there are none. */
const [MACROS, NO_MACROS] = [0x00d3, 0x01bd]
const [OBJECT, HEADER] = [0x005d, 4]
/** Notes and pictures are read; arrows of filters are nothing by themselves. */
const KNOWN_OBJECTS: ReadonlySet<number> = new Set([0x19, 0x08, 0x14])

export function unreadInRecords(file: Uint8Array): Feature[] {
  const stream = workbookStream(file) ?? new Uint8Array()
  const view = new DataView(stream.buffer, stream.byteOffset, stream.byteLength)
  const found = new Set<Feature>()
  for (let at = 0; at + HEADER <= stream.length; ) {
    const [type, size] = [view.getUint16(at, true), view.getUint16(at + 2, true)]
    const start = at + HEADER
    at = start + size
    if (at > stream.length) break
    if (type === MACROS) found.add('macros')
    if (type === NO_MACROS) found.delete('macros')
    const feature = RECORDS.get(type)
    if (feature) found.add(feature)
    else if (type === OBJECT && size >= 6 && !KNOWN_OBJECTS.has(view.getUint16(start + 4, true)))
      found.add('drawings')
  }
  return [...found]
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
