// The parts of a file as they go into the next one: pivot tables look for their data where it stands now, and the file's
// properties say when it was saved.
import { refsIn } from '../../../formula/rewriting/names'
import type { KeptPart } from '../../../office/package/kept-parts'
import { xmlText } from '../../../office/xml-text'
import type { Workbook } from '../../../workbook/workbook'
import { areaText, type InFile } from '../formulas/file-formulas'

export function keptParts({ keep, sheets }: Workbook, formula: InFile): KeptPart[] {
  const parts = (keep?.parts ?? []).map(part => {
    const kind = /(core|extended)-properties/.exec(part.type ?? '')?.[1]
    return part.text && kind
      ? { ...part, text: kind === 'core' ? savedNow(part.text) : unlisted(part.text) }
      : part
  })
  for (const { luggage } of sheets)
    for (const { source, links = [] } of luggage?.parts ?? []) {
      const cache = links.find(({ type }) => type.endsWith('/pivotCacheDefinition'))?.to
      const part = typeof cache === 'number' ? parts[cache] : undefined
      const [area] = source ? refsIn(formula(source).text) : []
      if (!part?.text || typeof cache !== 'number' || !area?.sheet) continue
      const now = { ref: areaText(area), sheet: area.sheet }
      const text = part.text.replace(/<(?:\w+:)?worksheetSource\s[^>]*>/, tag =>
        tag.replace(
          /\s(ref|sheet)="[^"]*"/g,
          (_, name: 'ref' | 'sheet') => ` ${name}="${xmlText(now[name])}"`,
        ),
      )
      parts[cache] = { ...part, text }
    }
  return parts
}

const savedNow = (properties: string): string =>
  properties.replace(
    /(<dcterms:modified[^>]*>)[^<]*/,
    (_, start: string) => `${start}${new Date().toISOString().slice(0, 19)}Z`,
  )

/** A list of the sheets that the file had. */
const unlisted = (properties: string): string =>
  properties.replace(/<((?:\w+:)?(?:HeadingPairs|TitlesOfParts))>[\s\S]*?<\/\1>/g, '')
