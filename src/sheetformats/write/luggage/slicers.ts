// Slicers and timelines: buttons on a sheet that filter tables and pivot tables. Their parts know tables and sheets by numbers,
// and each other by names. What still filters something goes back with the numbers of today; all else stays out of the file.
import type { KeptLink, KeptPart } from '../../../office/package/kept-parts'
import { attributeOf, tagsIn } from '../../../office/tags'
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { Luggage } from '../../../workbook/luggage/luggage'
import type { CellArea, SheetModel, Workbook } from '../../../workbook/workbook'
import { hasOwnColumns, tableHeadings } from './parts'

export interface LiveSlicers {
  ofWorkbook: readonly KeptLink[]
  /** The XML of elements without what led to those that are gone. */
  elements(xml: string): string
  /** What a sheet still has of its luggage. To be asked once for each sheet. */
  luggageOf(sheet: SheetModel): Luggage
}

const CACHE = /\/(?:slicerCache|timelineCache)$/
const LIST = /\/(?:slicer|timeline)$/

/** `parts` are those that go into the file; what slicers say there is brought up to date. `onCut` is called for lost ones. */
export function liveSlicers(
  workbook: Workbook,
  parts: KeptPart[],
  evaluation: Evaluation,
  onCut: () => void,
): LiveSlicers {
  const { ofWorkbook = [] } = workbook.keep ?? {}
  const hasSlicers =
    ofWorkbook.some(({ type }) => CACHE.test(type)) ||
    workbook.sheets.some(({ luggage }) => luggage?.objects?.some(({ xml }) => isSlicer(xml)))
  if (!hasSlicers) return { ofWorkbook, elements: xml => xml, luggageOf: ({ luggage = {} }) => luggage }
  const filtered = filteredBySlicers(workbook, evaluation)
  const caches = new Set<string | undefined>()
  const isLeft = (link: KeptLink, change: (xml: string) => string | undefined): boolean => {
    const part = typeof link.to === 'number' ? parts[link.to] : undefined
    const text = change(part?.text ?? '')
    if (part && text && typeof link.to === 'number') parts[link.to] = { ...part, text }
    return Boolean(part && text)
  }
  const gone = new Set<string>()
  const links = ofWorkbook.filter(link => {
    if (!CACHE.test(link.type) || isLeft(link, cacheNow)) return true
    gone.add(link.id)
    onCut()
    return false
  })

  /** Undefined when nothing is left that it filters. */
  function cacheNow(xml: string): string | undefined {
    let isLive = false
    const now = xml
      .replace(/<(?:\w+:)?pivotTable\s[^>]*\/>/g, entry => {
        const isThere = filtered.pivots.has(`${attributeOf(entry, 'tabId')} ${attributeOf(entry, 'name')}`)
        isLive ||= isThere
        return isThere ? entry : ''
      })
      .replace(/(<(?:\w+:)?tableSlicerCache\s[^>]*?\btableId=")(\d+)/, (_, start: string, id: string) => {
        isLive ||= filtered.tables.has(id)
        return start + (filtered.tables.get(id) ?? id)
      })
    if (isLive)
      for (const { attributes } of tagsIn(xml, '\\w+CacheDefinition'))
        caches.add(attributeOf(attributes, 'name'))
    return isLive ? now : undefined
  }

  const placed = new Set<string | undefined>()
  return {
    ofWorkbook: links,
    elements: xml => withoutParts(xml, gone),
    luggageOf({ luggage = {} }) {
      const own = new Set<string | undefined>()
      const lost = new Set<string>()
      const left = luggage.links?.filter(link => {
        if (!LIST.test(link.type) || isLeft(link, listNow)) return true
        lost.add(link.id)
        return false
      })
      const { elements, objects } = luggage
      return {
        ...luggage,
        ...(left && { links: left }),
        ...(elements?.extLst && { elements: { ...elements, extLst: withoutParts(elements.extLst, lost) } }),
        ...(objects && { objects: objects.filter(({ xml }) => !isSlicer(xml) || own.has(nameIn(xml))) }),
      }

      /** A copy of a sheet has none: no two slicers bear one name. */
      function listNow(xml: string): string | undefined {
        const before = own.size
        const now = xml.replace(
          /<((?:\w+:)?(?:slicer|timeline))(\s[^>]*?)(?:\/>|>[\s\S]*?<\/\1>)/g,
          (entry, _, attributes: string) => {
            const name = attributeOf(attributes, 'name')
            if (placed.has(name) || !caches.has(attributeOf(attributes, 'cache'))) return ''
            placed.add(name)
            own.add(name)
            return entry
          },
        )
        return own.size > before ? now : undefined
      }
    },
  }
}

const SLICER = /<(?:\w+:)?(?:slicer|timeslicer)(?=\s)([^>]*)/
const isSlicer = (xml: string): boolean => SLICER.test(xml)
const nameIn = (xml: string): string | undefined => attributeOf(SLICER.exec(xml)?.[1] ?? '', 'name')

/** An extension without any part is empty. */
const withoutParts = (xml: string, gone: ReadonlySet<string>): string =>
  gone.size === 0
    ? xml
    : xml.replace(/<ext\b[\s\S]*?<\/ext>/g, extension => {
        const left = extension.replace(/<[^<>]*\sr:id="([^"]*)"[^<>]*\/>/g, (entry, id: string) =>
          gone.has(id) ? '' : entry,
        )
        return left === extension || left.includes(' r:id="') ? left : ''
      })

/** Tables by the numbers that they had, with those that they get, and pivot tables by their sheets' numbers and their names. */
function filteredBySlicers({ sheets }: Workbook, evaluation: Evaluation) {
  const tables = new Map<string, string>()
  const pivots = new Set<string>()
  let count = 0
  for (const [si, sheet] of sheets.entries()) {
    const taken: CellArea[] = []
    for (const { relation, xml } of sheet.luggage?.parts ?? []) {
      const [tag] = tagsIn(xml, 'table|pivotTableDefinition')
      if (relation.endsWith('/pivotTable'))
        pivots.add(`${sheet.luggage?.number} ${attributeOf(tag?.attributes ?? '', 'name')}`)
      if (!relation.endsWith('/table')) continue
      const headings = tableHeadings(xml, sheet, (r, c) => evaluation.value(si, r, c), taken)
      if (!headings) continue
      count++
      const id = attributeOf(tag?.attributes ?? '', 'id') ?? ''
      if (hasOwnColumns(headings) && !tables.has(id)) tables.set(id, String(count))
    }
  }
  return { tables, pivots }
}
