// A table of the source after the user changed it: rows, columns and cells that nobody touched stay as the file has them, and
// new ones look like their neighbours.
import type { TableElement } from '../../../../deck/elements'
import { columnCount } from '../../../../deck/tables/cells'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { cellText, tableXml } from '../shapes/frames'
import { applyChanges } from './apply-changes'
import { fragment, type Scale } from './fragment'
import type { Written } from './kept-shape'
import { keepText, paragraphText } from './kept-text'
import { linesAs, sourcesOf } from './same-text'
import { told } from './told'

const rowsOf = (table: Element): Element[] => kids(table, 'a:tr')
const columnsOf = (table: Element): Element[] => kids(kid(table, 'a:tblGrid'), 'a:gridCol')

/** The file has the rows and columns that were read from it. */
export const canKeepTable = (table: Element, { rows }: TableElement): boolean =>
  rowsOf(table).length === rows.length &&
  rowsOf(table).every((row, at) => kids(row, 'a:tc').length === rows[at]?.length)

/** For each line of the table the one that it was, or is like. */
function linesFrom(before: readonly string[], now: readonly string[]): number[] {
  if (before.length === now.length) return now.map((_, at) => at)
  return sourcesOf(before, now).map(([first = 0]) => first)
}

const columnTexts = (el: TableElement): string[] =>
  Array.from({ length: columnCount(el) }, (_, at) => el.rows.map(row => row[at] ?? '').join('\t'))

/** A table of old with the rows and columns that there are now, each as it was or as the one that it is like. */
function arranged(el: TableElement, rows: readonly number[], columns: readonly number[]): TableElement {
  const cells = rows.flatMap((from, r) =>
    columns.flatMap((c, at) => {
      const look = el.cs?.[`${from},${c}`]
      return look ? [[`${r},${at}`, look] as const] : []
    }),
  )
  return {
    ...el,
    rows: rows.map(from => columns.map(c => el.rows[from]?.[c] ?? '')),
    cs: Object.fromEntries(cells),
  }
}

export function keepTable(
  table: Element,
  before: Written<TableElement>,
  now: Written<TableElement>,
  scale: Scale,
): void {
  const rows = linesFrom(
    before.el.rows.map(row => row.join('\t')),
    now.el.rows.map(row => row.join('\t')),
  )
  const columns = linesFrom(columnTexts(before.el), columnTexts(now.el))
  const [look, own, wanted] = [table, before.xml, now.xml].map(each => kid(each, 'a:tblPr'))
  if (look && own && wanted) applyChanges(look, own, wanted)

  const grid = kid(table, 'a:tblGrid')
  const widths = columnsOf(table)
  const lines = keptLines(widths, columns, columnsOf(before.xml), columnsOf(now.xml), 'w')
  grid?.replaceChildren(...lines, ...kids(grid).filter(child => !widths.includes(child)))

  const old = rowsOf(table)
  const cells = old.map(row => kids(row, 'a:tc').map(cell => cell.cloneNode(true) as Element))
  const written = keptLines(old, rows, rowsOf(before.xml), rowsOf(now.xml), 'h')
  for (const row of old) row.remove()
  // A cell that only got another place follows the style of the table there, as it does on the page.
  const was = arranged(before.el, rows, columns)
  const [forms, wishes] = [fragment(tableXml(before.page, was, 0), scale)[0], now.xml].map(each =>
    rowsOf(find(each, 'a:tbl') ?? now.xml).map(row => kids(row, 'a:tc')),
  )
  const merged = rowsOf(before.xml).map(row => kids(row, 'a:tc'))
  for (const [r, row] of written.entries()) {
    const from = rows[r] ?? 0
    const kept = columns.flatMap((c, at) => {
      const cell = cells[from]?.[c]?.cloneNode(true) as Element | undefined
      const [form, wish] = [forms?.[r]?.[at], wishes?.[r]?.[at]]
      for (const { name, value } of merged[from]?.[c]?.attributes ?? []) form?.setAttribute(name, value)
      const isChanged = Boolean(form && wish && !form.isEqualNode(wish))
      // Cells that were covered by others may be empty, and say nothing of their looks.
      if (isChanged && !kid(cell, 'a:txBody')) return wish?.cloneNode(true) as Element
      if (cell && form && wish && isChanged) {
        applyChanges(cell, form, wish)
        keepCellText(cell, { ...before, el: was }, now, [r, at], scale)
      }
      return cell ?? (wish?.cloneNode(true) as Element | undefined) ?? []
    })
    for (const cell of kids(row, 'a:tc')) cell.remove()
    row.prepend(...kept)
    table.append(row)
  }
  const end = kid(table, 'a:extLst')
  if (end) table.append(end)
}

/** Rows or columns with their lengths; a second use of one is a copy without its number. */
function keptLines(
  old: readonly Element[],
  from: readonly number[],
  before: readonly Element[],
  now: readonly Element[],
  side: 'w' | 'h',
): Element[] {
  const used = new Set<number>()
  return from.flatMap((source, at) => {
    const own = old[source]
    const line = used.has(source) ? (own?.cloneNode(true) as Element | undefined) : own
    if (!line) return []
    if (used.has(source)) kid(line, 'a:extLst')?.remove()
    used.add(source)
    const length = attr(now[at], side)
    if (length && length !== attr(before[source], side)) line.setAttribute(side, length)
    return [line]
  })
}

function keepCellText(
  cell: Element,
  before: Written<TableElement>,
  now: Written<TableElement>,
  place: readonly [row: number, column: number],
  scale: Scale,
): void {
  const body = kid(cell, 'a:txBody')
  if (!body) return
  // The page shows letters as capitals that the file only has drawn so.
  const shown = before.el.rows[place[0]]?.[place[1]]?.split('\n') ?? []
  const old = kids(body, 'a:p').map(paragraph =>
    shown.splice(0, paragraphText(paragraph).split('\n').length).join('\n'),
  )
  const tell = ({ el, page }: Written<TableElement>, lines: readonly string[]) => {
    const { paras, style } = cellText(el, ...place, lines, page.draft.theme)
    return told(paras, style, now.page, scale)
  }
  const [row, column] = place
  keepText(body, tell(before, old), tell(now, linesAs(old, now.el.rows[row]?.[column] ?? '')))
}

/** Letters of several looks stand in one cell, which a deck's table can't say. */
export const hasMixedCells = (frame: Element): boolean =>
  deep(frame, 'a:tc').some(cell => {
    const looks = deep(cell, 'a:r').map(run => {
      const look = kid(run, 'a:rPr')
      const said = ['b', 'i', 'u', 'strike', 'sz', 'baseline'].map(name => attr(look, name) ?? '')
      return said.concat(kids(look).map(child => child.outerHTML)).join()
    })
    return new Set(looks).size > 1
  })
