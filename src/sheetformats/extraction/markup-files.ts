// Workbooks that are text: web pages with tables, and the XML of 2003.
import { MAXC, MAXR } from '../../formula/addresses'
import { unescaped } from '../../office/tags'
import { pointsToPx } from '../looks/sizes'
import { decodeMarkup } from '../text/markup'
import { TOO_LARGE } from './extracted-book'
import { readWithLibrary } from './library'
import { rowsOf } from './raw-book'
import { type BookSource, sheetsOf } from './source'
import { dressXml2003 } from './xml-2003'

/** The library makes a cell of each place that merged cells cover. More than these are no table but an attack. */
const MOST_COVERED = 5_000_000

/** A few signs may speak of more rows and columns than anybody can visit. */
function inSheet(text: string): string {
  const inside = text.replace(
    /((?:colspan|rowspan|:Index|:Span|:MergeAcross|:MergeDown)\s*=\s*["']?)(\d{6,})/gi,
    (_, name: string, number: string) =>
      name + Math.min(Number(number), /rowspan|Index|MergeDown/i.test(name) ? MAXR + 1 : MAXC),
  )
  let covered = 0
  for (const [tag] of inside.matchAll(
    /<(?:\w+:)?(?:td|th|cell)\s[^>]*(?:span|:Merge(?:Across|Down))\s*=[^>]*>/gi,
  )) {
    const number = (name: RegExp) => Number(name.exec(tag)?.[1] ?? 0)
    const across = number(/colspan\s*=\s*["']?(\d+)/i) || number(/:MergeAcross\s*=\s*["']?(\d+)/i) + 1
    const down = number(/rowspan\s*=\s*["']?(\d+)/i) || number(/:MergeDown\s*=\s*["']?(\d+)/i) + 1
    covered += across * down
    if (covered > MOST_COVERED) throw new Error(TOO_LARGE)
  }
  return inside
}

/** The browser's own parser reads the tables (`read/web-page.ts`), which the page alone has: here they are only looked at. */
export function readWebPage(bytes: Uint8Array): BookSource {
  inSheet(decodeMarkup(bytes))
  const book = readWithLibrary('<table><tr><td></td></tr></table>')
  return { book, sheets: sheetsOf(book) }
}

/** The library leaves out formulas without a result, as scripts write them. An error is none. */
const withResults = (text: string): string =>
  text.replace(
    /<((?:\w+:)?)Cell(\s[^<>]*?:Formula\s*=[^<>]*?)(?:\/>|>\s*<\/\1Cell\s*>)/g,
    '<$1Cell$2><$1Data ss:Type="Error">#N/A</$1Data></$1Cell>',
  )

/** All sizes are told in points, which the library takes for pixels. */
export function readXml2003(bytes: Uint8Array): BookSource {
  const text = inSheet(decodeMarkup(bytes))
  const book = readWithLibrary(withResults(text))
  const sheets = dressXml2003(sheetsOf(book), text)
  for (const { cells } of sheets) {
    cells['!cols'] = cells['!cols']?.map(
      column => column && { ...column, width: 0, wpx: pointsToPx(column.wpx ?? 0) },
    )
    cells['!rows'] = cells['!rows']?.map(row => row && { ...row, hpt: row.hpx })
    for (const { row } of rowsOf(cells))
      row.forEach(({ c: notes = [] }) => {
        for (const note of notes) note.t = unescaped(note.t ?? '')
      })
  }
  return { book, sheets }
}
