// The rows of a table that are no records: totals and averages, whatever is reckoned from them, and signatures.
import { columnsOf, contentAt, type Reach, type Rows, rowsIn, type TableCells } from './contents'

/** "Umumiy daftar" is a notebook, and "Total" sells oil: some words are totals only where nothing else is named. */
const TOTAL =
  /^(?:(?:jami|жами|итого|всего)(?![\p{L}\p{M}])|(?:umumiy|hammasi|ҳаммаси|умумий|(?:grand )?total)(?:\s+(?:summa|jami|soni|qiymati|сумма|жами|сони|қиймати|sum|amount))?[^\p{L}]*$)/iu
/** "Ombor boʻyicha jami" */
const ENDS_IN_TOTAL = /\s(?:jami|жами|итого|всего)[^\p{L}]*$/iu

export const isTotalName = (value: unknown): boolean =>
  typeof value === 'string' && (TOTAL.test(value.trim()) || ENDS_IN_TOTAL.test(value))

/** "Rahbar: ______ A. Valiyev" */
const SIGNATURE = /:\s*$|_{3}/

/** What records have in common is seen at so many of them. */
const LOOKED_AT = 100

export function otherRows(cells: TableCells, first: number): { others: Set<number>; unsure: Rows | null } {
  const { area, reachOf, suspects } = cells
  const others = new Set<number>()
  const isTotal = (reach: Reach): boolean => reach.isOver && reach.last >= first
  /** The tax on a total and what is left of it follow it at once. */
  const hangsOn = (r: number, { first: from }: Reach): boolean => others.has(r - 1) && others.has(from)
  for (const r of suspects?.() ?? rowsIn([{ first, last: area.r2 }])) {
    if (r < first || r > area.r2) continue
    const isReckoned = reachOf?.(r).some(reach => isTotal(reach) || hangsOn(r, reach))
    if (isReckoned || namesTotal(cells, r)) others.add(r)
  }
  return { others, unsure: takeFoot(cells, first, others) }
}

/** The first thing in the row is the name of a total. */
function namesTotal(cells: TableCells, r: number): boolean {
  const named = columnsOf(cells.area).find(c => contentAt(cells, r, c) !== 'nothing')
  return named !== undefined && isTotalName(cells.valueAt(r, named))
}

/** Adds the rows below the records that are none; the answer are those that may be either. */
function takeFoot(cells: TableCells, first: number, others: Set<number>): Rows | null {
  const { area, valueAt } = cells
  const columns = columnsOf(area)
  const looked = { first, last: Math.min(area.r2, first + LOOKED_AT) }
  const records = [...rowsIn([looked])].filter(r => !others.has(r))
  const amounts = columns.filter(
    c => records.filter(r => contentAt(cells, r, c) === 'number').length > records.length / 2,
  )
  if (amounts.length === 0) return null
  const hasAmount = (r: number): boolean => amounts.some(c => contentAt(cells, r, c) === 'number')

  const totals = [...others]
  const lastTotal = Math.max(...totals)
  if (totals.length === 0) {
    const isSigned = (r: number): boolean =>
      !hasAmount(r) && columns.some(c => SIGNATURE.test(String(valueAt(r, c) ?? '')))
    for (let r = area.r2; r > first && isSigned(r); r--) others.add(r)
    return null
  }
  // Between the totals of groups stand records, and after the last one those of a group without a total.
  const hasGroups = totals.some(r => r < lastTotal && !others.has(r + 1))
  const filled = columns.filter(c => records.every(r => contentAt(cells, r, c) !== 'nothing'))
  const isRecord = (r: number): boolean =>
    hasAmount(r) && (hasGroups || filled.every(c => contentAt(cells, r, c) !== 'nothing'))
  const below = [...rowsIn([{ first: lastTotal + 1, last: area.r2 }])]
  for (const r of below.toReversed()) {
    if (isRecord(r)) break
    others.add(r)
  }
  const unsure = below.filter(r => !others.has(r))
  const [begin, end] = [unsure[0], unsure.at(-1)]
  return begin === undefined || end === undefined || hasGroups ? null : { first: begin, last: end }
}
