// The filter of a sheet. What it keeps is told by texts and conditions that wait for the values of the cells
// (`workbook/filters/file-columns.ts`); the rows that it hides are its own, so clearing it shows them.
import { type OfficePackage, relationshipsOf } from '../../../office/package/package'
import { attr, kid, kids, num } from '../../../office/xml'
import { takeFileFilter } from '../../../workbook/filters/file-filter'
import type { FileFilterColumn, FilterState } from '../../../workbook/tool-records'
import type { SheetModel } from '../../../workbook/workbook'
import { areaOf } from '../../extraction/sheet-sizes'
import { isOn } from '../flags'
import { formatsIn } from '../luggage/parts'
import { rawXml } from '../luggage/raw-xml'

/**
 * The filter element of a sheet. A single table brings its own: its buttons and hidden rows are what people know of it.
 * Under a row of totals it would take them for data.
 */
export function filterOf(
  office: OfficePackage,
  part: string,
  root: Element | undefined,
): Element | undefined {
  const own = kid(root, 'autoFilter')
  if (own) return own
  const links = [...relationshipsOf(office, part).values()].filter(({ type }) => type === 'table')
  const table = links.length === 1 ? office.xml(links[0]?.target ?? '') : undefined
  return num(table, 'totalsRowCount') ? undefined : kid(table, 'autoFilter')
}

/** `formats` are those that criteria name by their numbers. */
export function readFilter(
  sheet: SheetModel,
  element: Element | undefined,
  formats: readonly Element[],
): void {
  const range = areaOf(attr(element, 'ref')?.replaceAll('$', ''))
  if (!range) return
  const known: FileFilterColumn[] = []
  const others: NonNullable<FilterState['judged']>['columns'] = {}
  const noButton: NonNullable<FilterState['noButton']> = {}
  for (const column of kids(element, 'filterColumn')) {
    const c = range.c1 + (num(column, 'colId') ?? 0)
    if (isOn(column, 'hiddenButton') || attr(column, 'showButton') === '0') noButton[c] = true
    const criteria = column.firstElementChild
    if (!criteria) continue
    const xml = rawXml(criteria)
    const words = { xml, ...formatsIn(xml, formats) }
    const read = columnOf(column)
    if (read) known.push({ ...read, words })
    else others[c] = words
  }
  takeFileFilter(sheet, range, known, Object.keys(others).length > 0 ? others : undefined)
  if (sheet.filter && Object.keys(noButton).length > 0) sheet.filter.noButton = noButton
}

function columnOf(column: Element): FileFilterColumn | null {
  const id = num(column, 'colId') ?? 0
  const criteria = column.firstElementChild
  switch (criteria?.nodeName) {
    case 'filters':
      return listOf(id, criteria)
    case 'customFilters': {
      const custom = kids(criteria, 'customFilter').map(one => ({
        op: attr(one, 'operator') ?? 'equal',
        v: attr(one, 'val') ?? '',
      }))
      return custom.every(isKnown) ? { id, custom, ...(isOn(criteria, 'and') && { and: true }) } : null
    }
    case 'top10':
      return {
        id,
        top: {
          n: num(criteria, 'val') ?? 10,
          ...(attr(criteria, 'top') && !isOn(criteria, 'top') && { bottom: true }),
          ...(isOn(criteria, 'percent') && { pct: true }),
        },
      }
    case 'dynamicFilter':
      return dynamicOf(id, criteria)
    default:
      return null
  }
}

/** Signs that stand for others are known at the ends of a text, and where something must not be only on both sides of it. */
const isKnown = ({ op, v }: { op: string; v: string }): boolean =>
  op === 'equal' ? /^\*?[^*?~]*\*?$/.test(v) : op !== 'notEqual' || /^(?:\*[^*?~]+\*|[^*?~]*)$/.test(v)

function listOf(id: number, filters: Element): FileFilterColumn {
  const include = kids(filters, 'filter').map(one => attr(one, 'val') ?? '')
  const dates = kids(filters, 'dateGroupItem').map(momentOf)
  const blank = isOn(filters, 'blank')
  if (blank && include.length + dates.length === 0) return { id, custom: [{ op: 'equal', v: '' }] }
  return { id, include, ...(blank && { blank }), ...(dates.length > 0 && { dates }) }
}

const PARTS = [
  ['year', ''],
  ['month', '-'],
  ['day', '-'],
  ['hour', 'T'],
  ['minute', ':'],
  ['second', ':'],
] as const

/** "2026-03" for all of March. */
function momentOf(group: Element): string {
  let text = ''
  for (const [name, sign] of PARTS) {
    const part = attr(group, name)
    if (part === undefined) break
    text += sign + part.padStart(2, '0')
    if (attr(group, 'dateTimeGrouping') === name) break
  }
  return text
}

/** "This month" and the like come with the days that they meant when the file was saved. */
function dynamicOf(id: number, criteria: Element): FileFilterColumn | null {
  const type = attr(criteria, 'type') ?? ''
  if (/average/i.test(type)) return { id, dyn: type }
  const [from, to] = [attr(criteria, 'val'), attr(criteria, 'maxVal')]
  if (from === undefined) return null
  const custom = [{ op: 'greaterThanOrEqual', v: from }]
  return { id, and: true, custom: to === undefined ? custom : [...custom, { op: 'lessThan', v: to }] }
}
