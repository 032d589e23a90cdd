// Tables and pivot tables go back with their sheets. Other programs take a table for damaged whose headings aren't the texts
// in its cells, so it is brought in line with them, or left out when that can't be.
import { addr } from '../../../formula/addresses'
import type { Scalar } from '../../../formula/values'
import { addLinks } from '../../../office/package/kept-parts'
import type { PackageDraft } from '../../../office/package/package-draft'
import { attributeOf, tagsIn } from '../../../office/tags'
import { XML_DECLARATION, xmlText } from '../../../office/xml-text'
import { overlap } from '../../../workbook/areas/areas'
import { filterRange } from '../../../workbook/filters/filter-rows'
import type { SheetPart } from '../../../workbook/luggage/luggage'
import type { CellArea, DefinedName, SheetModel } from '../../../workbook/workbook'
import { areaOf } from '../../extraction/sheet-sizes'
import type { SheetElements } from '../../sheet-elements'
import { areaText } from '../formulas/file-formulas'
import type { StyleWriter } from '../looks/styles'
import type { Restored } from './sheet'

export interface PartsOwner {
  file: PackageDraft
  /** The part of the sheet. */
  part: string
  styles: StyleWriter
  restored: Restored
  valueAt(r: number, c: number): Scalar | undefined
  /** Names that formulas on the sheet know. */
  names: readonly DefinedName[]
  /** What all sheets of the workbook share: names that are taken, and pivot tables' data by their numbers. */
  shared: SharedParts
  /** Called for a part that has to stay behind. */
  onCut(): void
}

export interface SharedParts {
  tables: Set<string>
  caches: Map<string, string>
  count: number
}

export const sharedParts = (): SharedParts => ({ tables: new Set(), caches: new Map(), count: 0 })

/** `elements` are those of the sheet; the filter of a table moves into the table. */
export function addParts(sheet: SheetModel, elements: SheetElements, owner: PartsOwner): SheetElements {
  const { file, part, restored, shared } = owner
  const tables: string[] = []
  const result: SheetElements = {}
  const taken: CellArea[] = []
  for (const one of sheet.luggage?.parts ?? []) {
    const isTable = one.relation.endsWith('/table')
    // Simple readers take whatever bears the name of a table for one.
    const kind = one.relation.replace(/.*\//, '')
    // An import stands in the cells that bear its name.
    const isLost =
      kind === 'queryTable' && !owner.names.some(({ name }) => one.xml.includes(` name="${xmlText(name)}"`))
    if (isLost) continue
    const path = `xl/${kind === 'pivotTable' ? 'pivotTables' : 'tables'}/${kind}${++shared.count}.xml`
    let xml = withFormats(one, owner.styles)
    if (isTable) {
      const table = tableXml(xml, sheet, elements, owner, taken)
      if (!table) {
        owner.onCut()
        continue
      }
      xml = table.xml
      if (table.hasFilter) result.autoFilter = ''
    }
    file.add(path, XML_DECLARATION + xml, one.type)
    addLinks(file, path, one.links ?? [], restored)
    const id = file.relate(part, one.relation, path)
    if (isTable) tables.push(`<tablePart r:id="${id}"/>`)
    const cache = one.links?.find(({ type }) => type.endsWith('/pivotCacheDefinition'))
    const [number] = [...tagsIn(xml, 'pivotTableDefinition')].map(tag =>
      attributeOf(tag.attributes, 'cacheId'),
    )
    const target = typeof cache?.to === 'number' ? restored(cache.to) : undefined
    if (target && number) shared.caches.set(number, target)
  }
  if (tables.length > 0)
    result.tableParts = `<tableParts count="${tables.length}">${tables.join('')}</tableParts>`
  return result
}

export const withFormats = (
  { xml, formats = {} }: Pick<SheetPart, 'xml' | 'formats'>,
  styles: StyleWriter,
): string =>
  xml.replace(/(\s\w*[dD]xfId=")(\d+)"/g, (_, start: string, id: string) => {
    const format = formats[id]
    return format === undefined ? '' : `${start}${styles.rawDifferential(format)}"`
  })

export interface TableHeadings {
  area: CellArea
  /** The element's first tag. */
  start: string
  /** The elements of the columns, and the names that they bear in the new file. */
  columns: string[]
  written: string[]
}

/** Undefined when the cells no longer make a table. `taken` are the areas of the tables before it. */
export function tableHeadings(
  xml: string,
  sheet: SheetModel,
  valueAt: PartsOwner['valueAt'],
  taken: CellArea[],
): TableHeadings | undefined {
  const [start = ''] = /<(?:\w+:)?table\s[^>]*>/.exec(xml) ?? []
  const area = areaOf(attributeOf(start, 'ref'))
  const headers = Number(attributeOf(start, 'headerRowCount') ?? 1)
  if (!area || [...sheet.merges, ...taken].some(other => overlap(other, area))) return undefined
  // Other programs take a table without a record for damaged.
  const totals = Number(attributeOf(start, 'totalsRowCount') ?? 0)
  if (area.r2 - area.r1 + 1 <= headers + totals) return undefined
  taken.push(area)

  const columns = [...xml.matchAll(/<((?:\w+:)?)tableColumn\s[^>]*?(?:\/>|>[\s\S]*?<\/\1tableColumn>)/g)].map(
    ([column]) => column,
  )
  const before = columns.map(column => attributeOf(column, 'name') ?? '')
  const names = Array.from({ length: area.c2 - area.c1 + 1 }, (_, i) =>
    headers ? valueAt(area.r1, area.c1 + i) : (before[i] ?? addr(0, i)),
  )
  const written = names.map(name => (typeof name === 'string' ? name : ''))
  if (written.includes('') || new Set(written.map(name => name.toLowerCase())).size < written.length)
    return undefined
  return { area, start, columns, written }
}

/** The columns are those of the file, under their numbers. */
export function hasOwnColumns({ columns, written }: TableHeadings): boolean {
  const before = columns.map(column => attributeOf(column, 'name') ?? '')
  return (
    written.length === before.length && written.every((name, i) => plain(name) === plain(before[i] ?? ''))
  )
}

/**
 * The names that columns have now by those that they had, in lower case. Where columns came or went, a name that isn't there
 * any more may be that of a deleted one.
 */
export function renamedColumns(
  before: readonly string[],
  written: readonly string[],
): ReadonlyMap<string, string> {
  if (before.length !== written.length) return new Map()
  const left = new Set(written.map(name => name.toLowerCase()))
  const known = new Set(before.map(name => name.toLowerCase()))
  return new Map(
    before.flatMap((name, i) => {
      const now = written[i] ?? ''
      return left.has(name.toLowerCase()) || known.has(now.toLowerCase()) ? [] : [[name.toLowerCase(), now]]
    }),
  )
}

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'

const OWN_FORMULA = /<((?:\w+:)?(?:calculatedColumn|totalsRow)Formula)[\s\S]*?<\/\1>/g
const TABLE_NAME = /[\p{L}\p{N}_.\\]+(?=\[)/gu

/** The formulas of a copied table mean the copy, whose new records will have them. */
const underName = (column: string, before: string, name: string): string =>
  column.replace(OWN_FORMULA, formula =>
    formula.replace(TABLE_NAME, word => (word.toLowerCase() === before.toLowerCase() ? xmlText(name) : word)),
  )

function tableXml(
  xml: string,
  sheet: SheetModel,
  { autoFilter }: SheetElements,
  { valueAt, shared }: PartsOwner,
  taken: CellArea[],
): { xml: string; hasFilter: boolean } | undefined {
  const headings = tableHeadings(xml, sheet, valueAt, taken)
  if (!headings) return undefined
  const { area, start, columns, written } = headings
  const list = hasOwnColumns(headings)
    ? columns
    : written.map((name, i) => `<tableColumn id="${i + 1}" name="${lines(name)}"/>`)
  const id = shared.tables.size + 1
  const before = attributeOf(start, 'displayName') ?? `Jadval${id}`
  const name = freeName(before, shared.tables)
  const text = xml
    .replace(start, () =>
      start
        .replace(/\sid="[^"]*"/, ` id="${id}"`)
        // What is written into it has no prefix.
        .replace(/^<\w+:table(?![^>]*\sxmlns=)/, tag => `${tag} xmlns="${MAIN}"`)
        .replace(/\s(name|displayName)="[^"]*"/g, (_, key: string) => ` ${key}="${xmlText(name)}"`),
    )
    .replace(
      /(<((?:\w+:)?)tableColumns)[^>]*>[\s\S]*?(?=<\/\2tableColumns>)/,
      (_, tag: string) =>
        `${tag} count="${list.length}">${list.map(column => underName(column, before, name)).join('')}`,
    )
  // The filter of a single table is the filter of its sheet.
  const totals = Number(attributeOf(start, 'totalsRowCount') ?? 0)
  const isOnly = sheet.luggage?.parts?.filter(({ relation }) => relation.endsWith('/table')).length === 1
  if (!isOnly || totals > 0) return { xml: text, hasFilter: false }
  const own = filterRange(sheet)
  const hasFilter = Boolean(autoFilter && own?.r1 === area.r1 && own.c1 === area.c1 && own.c2 === area.c2)
  const filter = hasFilter ? autoFilter?.replace(/\sref="[^"]*"/, ` ref="${areaText(area)}"`) : ''
  const without = text.replace(/<((?:\w+:)?)autoFilter(?=[\s>])[^>]*?(?:\/>|>[\s\S]*?<\/\1autoFilter>)/, '')
  return { xml: without.replace(/<(?:\w+:)?table\s[^>]*>/, tag => tag + filter), hasFilter }
}

/** Files have line breaks in these names as codes. */
const plain = (name: string): string => name.replace(/_x000[ad]_|[\r\n]+/gi, '\n').replace(/\n+/g, '\n')
const lines = (name: string): string => xmlText(name.replace(/\r?\n/g, '_x000a_'))

function freeName(wanted: string, taken: Set<string>): string {
  let name = wanted
  for (let n = 2; taken.has(name.toLowerCase()); n++) name = `${wanted}_${n}`
  taken.add(name.toLowerCase())
  return name
}

/** The element of the workbook that names the data of its pivot tables. */
export function pivotCaches({ caches }: SharedParts, file: PackageDraft, workbook: string): string {
  if (caches.size === 0) return ''
  const entries = [...caches].map(
    ([id, path]) =>
      `<pivotCache cacheId="${xmlText(id)}" r:id="${file.relate(workbook, 'pivotCacheDefinition', path)}"/>`,
  )
  return `<pivotCaches>${entries.join('')}</pivotCaches>`
}
