// A chart that is still the one that was read goes back in the words of its file, with everything that the suite doesn't
// draw. Its references have followed the cells; the values beside them are those of today.
import type { ChartPart } from '../../../charts/chart-model'
import { unescaped } from '../../../office/tags'
import { xmlText } from '../../../office/xml-text'
import { type ChartSource, pointsOf } from '../../../workbook/charts/cells-of'
import { REFERENCE } from '../../read/charts'

/**
 * What a chart can't keep once it is changed here: other kinds, a second axis, lines that were computed, names in labels and
 * labels of single points, units of an axis, categories under headings, and areas that aren't filled with one colour.
 */
const BEYOND =
  /<(?:\w+:)?(?:dLbl|show(?:Cat|Ser)Name\s+val="1"|legendEntry|dispUnits|crossesAt|multiLvlStrRef|dropLines|pattFill|gradFill|blipFill|trendline|errBars|dTable|upDownBars|hiLowLines|userShapes|ofPieChart|radarChart|stockChart|bubbleChart|surfaceChart|surface3DChart|\w+3DChart|logBase|min|max)[\s/>]/

export const goesBeyond = (xml: string): boolean =>
  BEYOND.test(xml) ||
  hasJoinedPoints(xml) ||
  [...xml.matchAll(/<(?:\w+:)?(?:valAx|catAx|dateAx|serAx)>/g)].length > 2

/** Points of an X-Y chart are joined where their series doesn't say that it has no line. */
function hasJoinedPoints(xml: string): boolean {
  const [group = ''] = /<((?:\w+:)?)scatterChart>[\s\S]*?<\/\1scatterChart>/.exec(xml) ?? []
  if (/scatterStyle val="(?:marker|none)"/.test(group)) return false
  const own = group.replace(/<((?:\w+:)?(?:marker|dPt|dLbls))>[\s\S]*?<\/\1>/g, '')
  return [...own.matchAll(/<((?:\w+:)?)ser>[\s\S]*?<\/\1ser>/g)].some(
    ([series]) => !/<(?:\w+:)?ln(?:\s[^>]*)?>\s*<(?:\w+:)?noFill/.test(series),
  )
}

export function keptChartXml(
  xml: string,
  { refs }: ChartPart,
  inFile: (reference: string) => string,
  source: ChartSource,
): string {
  let at = 0
  const current = xml
    .replace(FROM_1904, '$1 val="0"/>')
    .replace(REFERENCE, (_, start: string, before: string) => {
      const reference = refs[at++]
      // A place in another file is known by that file's number alone.
      return (
        start + (reference === undefined || reference.includes('[') ? before : xmlText(inFile(reference)))
      )
    })
  return current.replace(LIST, (list, prefix: string, kind: string, cache: string) => {
    const reference = /<(?:\w+:)?f>([^<]*)/.exec(list)?.[1]
    const points = reference === undefined ? null : pointsOf(unescaped(reference), source)
    const fresh = points && freshPoints(prefix, kind, cache, points)
    return fresh ? list.replace(cache, () => fresh) : list
  })
}

/** The cells of a new file count their days as nearly all do. */
const FROM_1904 = /(<(?:\w+:)?date1904)(?:\s[^>]*)?\/>/

/** Values with the cells that they come from: what stands in the cache but its format. */
const LIST =
  /<((?:\w+:)?)(num|str)Ref>(?:(?!<\/\1\2Ref>)[\s\S])*?<\1\2Cache>(?:\s*<\1formatCode>[^<]*<\/\1formatCode>)?([\s\S]*?)<\/\1\2Cache>[\s\S]*?<\/\1\2Ref>/g

/** Undefined when the values are still those of the file. */
function freshPoints(
  p: string,
  kind: string,
  cache: string,
  { values, texts }: { values: readonly unknown[]; texts: readonly string[] },
): string | undefined {
  const shown = values.map((value, i) =>
    kind === 'str' ? texts[i] || undefined : typeof value === 'number' ? String(value) : undefined,
  )
  const before: (string | undefined)[] = []
  for (const [, place, value = ''] of cache.matchAll(/\sidx="(\d+)"[^>]*>\s*<(?:\w+:)?v>([^<]*)/g))
    before[Number(place)] = unescaped(value)
  const isSame = shown.every(
    (value, i) => value === before[i] || (kind === 'num' && Number(value) === Number(before[i])),
  )
  if (isSame && before.length <= shown.length) return undefined
  const points = shown.flatMap((value, i) =>
    value === undefined ? [] : `<${p}pt idx="${i}"><${p}v>${xmlText(value)}</${p}v></${p}pt>`,
  )
  return `<${p}ptCount val="${shown.length}"/>${points.join('')}`
}
