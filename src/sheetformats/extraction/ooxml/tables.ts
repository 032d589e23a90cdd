// Tables of a workbook and the references to their columns, such as Sotuv[Narx]. The sheet knows no tables, so
// the references become those of the cells that they mean.
import { colName, parseAddr, sheetPrefix } from '../../../formula/addresses'
import type { OfficePackage } from '../../../ooxml/package'
import { attributeOf, tagsIn } from '../../../ooxml/tags'
import { linksOf, type SheetPart } from './sheet-parts'

export interface Table {
  name: string
  sheet: string
  r1: number
  c1: number
  r2: number
  c2: number
  /** Rows of headings and of totals. */
  headers: number
  totals: number
  /** In lower case. */
  columns: string[]
}

export function tablesOf(office: OfficePackage, sheets: readonly SheetPart[]): Table[] {
  return sheets.flatMap(sheet =>
    linksOf(office, sheet.path ?? '').flatMap(({ type, target }) => {
      const table = type === 'table' ? readTable(office.text(target) ?? '', sheet.name) : undefined
      return table ?? []
    }),
  )
}

function readTable(text: string, sheet: string): Table | undefined {
  const columns: string[] = []
  let table: Table | undefined
  for (const { name, attributes, kind } of tagsIn(text, 'table|tableColumn')) {
    if (kind === 'end') continue
    if (name === 'tableColumn') {
      columns.push((attributeOf(attributes, 'name') ?? '').toLowerCase())
      continue
    }
    const [start, end = start] = (attributeOf(attributes, 'ref') ?? '').split(':').map(parseAddr)
    if (!start || !end) return undefined
    table = {
      name: (attributeOf(attributes, 'displayName') ?? attributeOf(attributes, 'name') ?? '').toLowerCase(),
      sheet,
      ...{ r1: start.r, c1: start.c, r2: end.r, c2: end.c },
      headers: Number(attributeOf(attributes, 'headerRowCount') ?? 1),
      totals: Number(attributeOf(attributes, 'totalsRowCount') ?? 0),
      columns,
    }
  }
  return table
}

/** A text, or a table's name with what follows in brackets; an apostrophe takes a sign's meaning away. */
const REFERENCE = /"[^"]*"|([\p{L}_\\][\p{L}\p{N}_.\\]*)\[((?:[^[\]']|'.|\[(?:[^[\]']|'.)*\])*)\]/gu

/** The formula with the cells in place of the tables' columns, for a cell in the given row. */
export function withoutTables(
  formula: string,
  tables: readonly Table[],
  place: { sheet: string; r: number },
): string {
  if (!formula.includes('[') || tables.length === 0) return formula
  return formula.replace(REFERENCE, (whole, name?: string, inside = '') => {
    const table = name && tables.find(one => one.name === name.toLowerCase())
    return (table && cellsOf(table, inside, place)) ?? whole
  })
}

function cellsOf(table: Table, inside: string, place: { sheet: string; r: number }): string | undefined {
  const { r1, r2, c1, c2, headers, totals, columns } = table
  const words = inside.includes('[')
    ? [...inside.matchAll(/\[((?:[^[\]']|'.)*)\]/g)].map(([, word = '']) => word)
    : [inside]
  const parts = new Set<string>()
  const found: number[] = []
  for (const word of words) {
    if (word.startsWith('#')) parts.add(word.slice(1).toLowerCase())
    else if (word.startsWith('@') || word === '') {
      if (word) parts.add('this row')
    } else {
      const column = columns.indexOf(word.replace(/'(.)/gs, '$1').toLowerCase())
      if (column < 0) return undefined
      found.push(c1 + column)
    }
  }
  const [from, to] = found.length > 0 ? [Math.min(...found), Math.max(...found)] : [c1, c2]
  const prefix = table.sheet === place.sheet ? '' : sheetPrefix(table.sheet)
  const area = (top: number, bottom: number, fixed = '$'): string | undefined => {
    if (bottom < top) return undefined
    const cell = (c: number, r: number): string => `$${colName(c)}${fixed}${r + 1}`
    const [start, end] = [cell(from, top), cell(to, bottom)]
    return prefix + (start === end ? start : `${start}:${end}`)
  }
  if (parts.has('this row')) return area(place.r, place.r, '')
  const [firstData, lastData] = [r1 + headers, r2 - totals]
  if (parts.has('all')) return area(r1, r2)
  const top = parts.has('headers') ? r1 : parts.has('totals') && !parts.has('data') ? lastData + 1 : firstData
  const bottom = parts.has('totals')
    ? r2
    : parts.has('headers') && !parts.has('data')
      ? firstData - 1
      : lastData
  return area(top, bottom)
}
