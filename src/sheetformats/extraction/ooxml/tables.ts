// Tables of a workbook and the references to their columns, such as Sotuv[Narx]. The sheet knows no tables, so
// the references become those of the cells that they mean.
import { colName, parseAddr, sheetPrefix } from '../../../formula/addresses'
import type { OfficePackage } from '../../../office/package/package'
import { attributeOf, tagsIn } from '../../../office/tags'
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

export function readTable(text: string, sheet: string): Table | undefined {
  const columns: string[] = []
  let table: Table | undefined
  for (const { name, attributes, kind } of tagsIn(text, 'table|tableColumn')) {
    if (kind === 'end') continue
    if (name === 'tableColumn') {
      columns.push((attributeOf(attributes, 'name') ?? '').toLowerCase())
      continue
    }
    // Extensions have elements of the same name.
    if (table) continue
    const [start, end = start] = (attributeOf(attributes, 'ref') ?? '').split(':').map(parseAddr)
    if (!start || !end) return undefined
    table = {
      name: (attributeOf(attributes, 'displayName') ?? attributeOf(attributes, 'name') ?? '').toLowerCase(),
      sheet,
      r1: start.r,
      c1: start.c,
      r2: end.r,
      c2: end.c,
      headers: Number(attributeOf(attributes, 'headerRowCount') ?? 1),
      totals: Number(attributeOf(attributes, 'totalsRowCount') ?? 0),
      columns,
    }
  }
  return table
}

/**
 * A text, a sheet's name, or a table's name with what follows in brackets; an apostrophe takes a sign's meaning away. Within a
 * table its name may be left out. Brackets before a name mean another file.
 */
const REFERENCE =
  /"[^"]*"|'[^']*'!|([\p{L}_\\][\p{L}\p{N}_.\\]*)?\[((?:[^[\]']|'.|\[(?:[^[\]']|'.)*\])*)\](?![\p{L}\p{N}_.'!])/gu
/** A word in brackets of its own, or one without them. */
const WORD = /\[((?:[^[\]']|'.)*)\]|([^\s[\],:](?:[^[\],:']|'.)*)/g

interface FormulaPlace {
  sheet: string
  r: number
  c: number
}

/** The formula with the cells in place of the tables' columns, for a cell in the given row. */
export function withoutTables(formula: string, tables: readonly Table[], place: FormulaPlace): string {
  if (!formula.includes('[') || tables.length === 0) return formula
  const { sheet, r, c } = place
  const holdsPlace = (table: Table): boolean =>
    table.sheet === sheet && r >= table.r1 && r <= table.r2 && c >= table.c1 && c <= table.c2
  return formula.replace(REFERENCE, (whole, name?: string, inside?: string) => {
    if (inside === undefined) return whole
    const table = tables.find(name ? one => one.name === name.toLowerCase() : holdsPlace)
    return (table && cellsOf(table, inside, place)) ?? whole
  })
}

function cellsOf(table: Table, inside: string, place: FormulaPlace): string | undefined {
  const { r1, r2, c1, c2, headers, totals, columns } = table
  const words = inside.includes('[')
    ? [...inside.matchAll(WORD)].map(([, word, bare = '']) => word ?? bare)
    : [inside]
  const parts = new Set<string>()
  const found: number[] = []
  for (const word of words) {
    if (word.startsWith('#')) parts.add(word.slice(1).toLowerCase())
    else {
      if (word.startsWith('@')) parts.add('this row')
      const name = word.replace(/^@/, '')
      if (!name) continue
      const column = columns.indexOf(name.replace(/'(.)/gs, '$1').toLowerCase())
      if (column < 0) return undefined
      found.push(c1 + column)
    }
  }
  const [from, to] = found.length > 0 ? [Math.min(...found), Math.max(...found)] : [c1, c2]
  const prefix = table.sheet === place.sheet ? '' : sheetPrefix(table.sheet)
  const [firstData, lastData] = [r1 + headers, r2 - totals]
  const area = (top: number, bottom: number, fixed = '$'): string | undefined => {
    if (bottom < top) return undefined
    const cell = (c: number, r: number): string => `$${colName(c)}${fixed}${r + 1}`
    const [start, end] = [cell(from, top), cell(to, bottom)]
    // A single record is a list all the same: those that come to it are counted.
    const isOne = start === end && (fixed === '' || top < firstData || top > lastData)
    return prefix + (isOne ? start : `${start}:${end}`)
  }
  if (parts.has('this row')) return area(place.r, place.r, '')
  if (parts.has('all')) return area(r1, r2)
  const top = parts.has('headers') ? r1 : parts.has('totals') && !parts.has('data') ? lastData + 1 : firstData
  const bottom = parts.has('totals')
    ? r2
    : parts.has('headers') && !parts.has('data')
      ? firstData - 1
      : lastData
  return area(top, bottom)
}

/** The formula with the names that columns have now; `renamed` gives them for a table by those of before, in lower case. */
export const withNewNames = (
  formula: string,
  renamed: (table: string) => ReadonlyMap<string, string> | undefined,
): string =>
  formula.replace(REFERENCE, (whole, name = '', inside = '') => {
    const names = renamed(name.toLowerCase())
    if (!names || !inside) return whole
    const now = (word: string): string =>
      names.get(word.replace(/'(.)/gs, '$1').toLowerCase())?.replace(/[[\]#'@]/g, "'$&") ?? word
    const words = inside.includes('[')
      ? inside.replace(/\[((?:[^[\]']|'.)*)\]/gs, (_: string, word: string) => `[${now(word)}]`)
      : now(inside)
    return `${name}[${words}]`
  })
