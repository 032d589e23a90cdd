// The rows of a table that are no records: totals, averages and balances, whatever is reckoned from them, names of groups, and
// signatures.
import { columnsOf, contentAt, type Reach, type Rows, rowsIn, type TableCells } from './contents'

/** "Umumiy daftar" is a notebook, and "Total" sells oil: some words are totals only where nothing else is named. */
const TOTAL =
  /^(?:(?:jami|жами|итого|всего)(?![\p{L}\p{M}])|(?:umumiy|hammasi|ҳаммаси|умумий|(?:grand )?total)(?:\s+(?:summa|jami|soni|qiymati|сумма|жами|сони|қиймати|sum|amount))?[^\p{L}]*$)/iu
/** "Ombor boʻyicha jami" */
const ENDS_IN_TOTAL = /\s(?:jami|жами|итого|всего)[^\p{L}]*$/iu

export const isTotalName = (value: unknown): boolean =>
  typeof value === 'string' && (TOTAL.test(value.trim()) || ENDS_IN_TOTAL.test(value))

/** What a period begins and ends with, and what was turned over in it: "Davr boshidagi qoldiq", "Сальдо на 01.01.2026". */
const BALANCE = [
  /(?:boshi|oxiri|boshlang.ich|yakuniy|holati)\p{L}*\s+(?:qoldi(?:q|g.i)|saldo)$/iu,
  /(?:боши|охири|бошланғич|якуний|ҳолати)\p{L}*\s+(?:қолди(?:қ|ғи)|сальдо)$/iu,
  /^(?:сальдо|остат(?:ок|ки))\s+(?:на\s+(?:начало|конец|\d)|начальн|конечн|входящ|исходящ)/iu,
  /^(?:начальн|конечн|входящ|исходящ)\p{L}+\s+(?:сальдо|остат(?:ок|ки))$/iu,
  /^(?:saldo|qoldiq|сальдо|қолдиқ|остаток)\s+\d\d?\.\d/iu,
  /^(?:opening|closing) balance$/iu,
]
const TURNOVER = /^(?:davr aylanmasi|давр айланмаси|обороты(?: за .*)?)$/iu

export const isBalanceName = (value: unknown): boolean =>
  typeof value === 'string' && (BALANCE.some(name => name.test(value.trim())) || isTurnoverName(value))

export const isTurnoverName = (value: string): boolean => TURNOVER.test(value.trim())

const AVERAGE = /^(?:o.?rtacha|ўртача|средн|в среднем|average|mean)/iu

/** "Rahbar: ______ A. Valiyev" */
const SIGNATURE = /:\s*$|_{3}/

/** What records have in common is seen at so many of them. */
const LOOKED_AT = 100

export interface OtherRows {
  others: Set<number>
  /** Rows below the total that may be records, too. */
  unsure: Rows | null
}

export function otherRows(cells: TableCells, first: number): OtherRows {
  const { area, reachOf, suspects } = cells
  const [totals, names, openings] = [new Set<number>(), new Set<number>(), new Set<number>()]
  const isTotal = (reach: Reach): boolean => reach.isOver && reach.last >= first
  /** The tax on a total and what is left of it follow it at once. */
  const hangsOn = (r: number, { first: from }: Reach): boolean => totals.has(r - 1) && totals.has(from)
  for (const r of suspects?.() ?? rowsIn([{ first, last: area.r2 }])) {
    if (r < first || r > area.r2) continue
    const isReckoned = reachOf?.(r).some(reach => isTotal(reach) || hangsOn(r, reach))
    if (r === first + openings.size && namesBalance(cells, r)) openings.add(r)
    else if (isReckoned || namesTotal(cells, r) || namesBalance(cells, r)) totals.add(r)
    else if (groupName(cells, r)) names.add(r)
  }
  const habits = habitsOf(cells, first, new Set([...openings, ...totals, ...names]))
  // A list of texts has no amounts that its rows could lack.
  const groups = habits.amounts.length > 0 ? [...names] : []
  const foot = footOf(cells, habits, first, totals, groups.length > 0)
  return { others: new Set([...openings, ...totals, ...groups, ...foot.others]), unsure: foot.unsure }
}

/** The first thing in the row is the name of a total. */
function namesTotal(cells: TableCells, r: number): boolean {
  const named = columnsOf(cells.area).find(c => contentAt(cells, r, c) !== 'nothing')
  return named !== undefined && isTotalName(cells.valueAt(r, named))
}

/** The date of a balance may stand before its name. */
function namesBalance(cells: TableCells, r: number): boolean {
  const named = columnsOf(cells.area).find(c => contentAt(cells, r, c) === 'text')
  return named !== undefined && isBalanceName(cells.valueAt(r, named))
}

/** A text alone in its row that looks like no record: merged over most of the table, or standing out from the next row. */
export function groupName(cells: TableCells, r: number): { c: number; isMerged: boolean } | null {
  const { area, merges = [], isStrong } = cells
  const [only, more] = columnsOf(area).filter(c => contentAt(cells, r, c) !== 'nothing')
  if (only === undefined || more !== undefined || contentAt(cells, r, only) !== 'text' || r >= area.r2)
    return null
  const merge = merges.find(one => one.r1 === r && one.r2 === r && one.c1 === only)
  const isMerged = merge !== undefined && (merge.c2 - merge.c1 + 1) * 2 > area.c2 - area.c1 + 1
  return isMerged || (isStrong?.(r, only) && !isStrong(r + 1, only)) ? { c: only, isMerged } : null
}

/** Where the first records have amounts, and what none of them leaves out. */
interface Habits {
  amounts: readonly number[]
  filled: readonly number[]
}

function habitsOf(cells: TableCells, first: number, others: ReadonlySet<number>): Habits {
  const columns = columnsOf(cells.area)
  const looked = { first, last: Math.min(cells.area.r2, first + LOOKED_AT) }
  const records = [...rowsIn([looked])].filter(r => !others.has(r))
  return {
    amounts: columns.filter(
      c => records.filter(r => contentAt(cells, r, c) === 'number').length > records.length / 2,
    ),
    filled: columns.filter(c => records.every(r => contentAt(cells, r, c) !== 'nothing')),
  }
}

/** The rows below the records that are none. */
function footOf(
  cells: TableCells,
  { amounts, filled }: Habits,
  first: number,
  totals: Set<number>,
  hasNames: boolean,
): { others: number[]; unsure: Rows | null } {
  const { area, valueAt } = cells
  const others: number[] = []
  if (amounts.length === 0) return { others, unsure: null }
  const hasAmount = (r: number): boolean => amounts.some(c => contentAt(cells, r, c) === 'number')
  // Totals that stand on their records have nothing below them but these.
  const isBelow = [...totals].some(r => [...rowsIn([{ first, last: r }])].some(above => !totals.has(above)))
  if (!isBelow) {
    const isSigned = (r: number): boolean =>
      !hasAmount(r) && columnsOf(area).some(c => SIGNATURE.test(String(valueAt(r, c) ?? '')))
    let last = area.r2
    for (; last > first && isSigned(last); last--) others.push(last)
    if (last > first + 1 && restates(cells, { amounts, filled }, { first, last: last - 1 })) others.push(last)
    return { others, unsure: null }
  }
  const lastTotal = Math.max(...totals)
  // Between the totals of groups stand records, and after the last one those of a group without a total.
  const hasGroups = hasNames || [...totals].some(r => r < lastTotal && !totals.has(r + 1))
  const isRecord = (r: number): boolean =>
    hasAmount(r) && (hasGroups || filled.every(c => contentAt(cells, r, c) !== 'nothing'))
  let last = area.r2
  for (; last > lastTotal && !isRecord(last); last--) others.push(last)
  return { others, unsure: last > lastTotal && !hasGroups ? { first: lastTotal + 1, last } : null }
}

/**
 * Whether the row below the records holds nothing but their sums or averages, written as numbers. Its name has to say so, or
 * something be missing that every record has: one and two are followed by three in other lists as well.
 */
function restates(cells: TableCells, { amounts, filled }: Habits, records: Rows): boolean {
  const r = records.last + 1
  const name = columnsOf(cells.area).find(c => contentAt(cells, r, c) === 'text')
  const isNamed = name !== undefined && AVERAGE.test(String(cells.valueAt(r, name)).trim())
  const isLess = filled.some(c => !amounts.includes(c) && contentAt(cells, r, c) === 'nothing')
  if (!isNamed && !isLess) return false
  const given = amounts.filter(c => contentAt(cells, r, c) === 'number')
  return (
    given.length > 0 &&
    given.every(c => {
      const numbers = [...rowsIn([records])]
        .map(row => cells.valueAt(row, c))
        .filter(one => typeof one === 'number')
      const sum = numbers.reduce((total, number) => total + number, 0)
      const value = Number(cells.valueAt(r, c))
      const decimals = String(value).split('.')[1]?.length ?? 0
      const isAbout = (exact: number) => Math.abs(exact - value) <= 0.5000001 * 10 ** -decimals
      return isAbout(sum / numbers.length) || (isLess && isAbout(sum))
    })
  )
}
