// One sheet of the library's result as a sheet of the suite, all but its cells, which follow in batches.
import { addr, MAXC, MAXR } from '../../formula/addresses'
import { unescaped } from '../../office/tags'
import { overlap } from '../../workbook/areas/areas'
import { takeFileFilter } from '../../workbook/filters/file-filter'
import { type CellArea, type CellRecord, newSheet, type SheetModel } from '../../workbook/workbook'
import { decode } from '../text/encodings'
import { type RawArea, type RawSheet, rowsOf } from './raw-book'
import { areaOf, isNear, sizesOf } from './sheet-sizes'
import type { SheetSource } from './source'

export function extractSheet(source: SheetSource, isHidden: boolean): SheetModel {
  const { name, cells } = source
  const sheet: SheetModel = {
    ...newSheet(name),
    cells: source.notes ?? notesOf(cells),
    ...sizesOf(source),
  }
  if (source.colS?.length) sheet.colS = source.colS
  if (source.rowS?.length) sheet.rowS = source.rowS
  if (isHidden) sheet.hidden = true
  if (source.frozen) [sheet.freezeR, sheet.freezeC] = source.frozen
  if (source.gridOff) sheet.gridOff = true
  Object.assign(sheet, source.more)
  sheet.merges = apart((cells['!merges'] ?? []).flatMap(merge => wholeArea(merge) ?? []))
  cells['!cols']?.forEach((column, c) => {
    if (!column || c > MAXC) return
    // All that isn't used is often hidden up to the last column.
    if (column.hidden) (sheet.hidC ??= {})[c] = true
    if (!isNear(cells, c)) return
    if (column.level) (sheet.groupC ??= {})[c] = column.level
  })
  cells['!rows']?.forEach((row, r) => {
    if (!row || r > MAXR) return
    if (row.hidden) (sheet.hidR ??= {})[r] = true
    if (row.level) (sheet.groupR ??= {})[r] = row.level
  })
  const filter = areaOf(cells['!autofilter']?.ref)
  if (!filter || sheet.filter) return sheet
  const { filtering } = source
  if (filtering === 'unknown') takeFileFilter(sheet, filter, [], {})
  else takeFileFilter(sheet, filter, filtering)
  return sheet
}

/** Merges of more rows than this are compared with all others. */
const TALL = 50

/** The areas that meet none before them. Reports merge cells in every row, so each is compared with those of its rows. */
function apart(areas: readonly CellArea[]): CellArea[] {
  const taken: CellArea[] = []
  const tall: CellArea[] = []
  const byRow = new Map<number, CellArea[]>()
  for (const area of areas) {
    const meets = (other: CellArea): boolean => overlap(other, area)
    const isTall = area.r2 - area.r1 >= TALL
    const rows = isTall ? [] : Array.from({ length: area.r2 - area.r1 + 1 }, (_, i) => area.r1 + i)
    if (isTall ? taken.some(meets) : tall.some(meets) || rows.some(r => byRow.get(r)?.some(meets))) continue
    taken.push(area)
    if (isTall) tall.push(area)
    for (const r of rows) {
      const others = byRow.get(r)
      if (others) others.push(area)
      else byRow.set(r, [area])
    }
  }
  return taken
}

/** A merge within the sheet and of more than one cell. */
function wholeArea({ s, e }: RawArea): CellArea | undefined {
  const area = { r1: s.r, c1: s.c, r2: Math.min(e.r, MAXR), c2: Math.min(e.c, MAXC) }
  const isArea = area.r1 >= 0 && area.c1 >= 0 && area.r2 >= area.r1 && area.c2 >= area.c1
  return isArea && (area.r1 < area.r2 || area.c1 < area.c2) ? area : undefined
}

/** The notes of a sheet as cells that hold nothing else. */
function notesOf(source: RawSheet): SheetModel['cells'] {
  const cells: Record<string, CellRecord> = {}
  for (const { r, row } of rowsOf(source))
    row.forEach((cell, c) => {
      const text = cell?.c
        // In damaged notes of old files something else follows.
        ?.map(({ t = '' }) => t.split('\0')[0])
        .join('\n')
        .trim()
      if (text) cells[addr(r, c)] = { n: { a: authorOf(cell.c?.[0]?.a), t: text } }
    })
  return cells
}

/** The library hands on the name as it stands in XML, one sign for each of its bytes. */
const authorOf = (name = ''): string => unescaped(fromBytes(name))

function fromBytes(name: string): string {
  if (!/^[\0-\xff]*$/.test(name)) return name
  try {
    return decode(
      Uint8Array.from(name, sign => sign.charCodeAt(0)),
      'utf-8',
      true,
    )
  } catch {
    return name
  }
}
