// Colours and choices belong to their cells: who moves a table or copies some of its rows takes them along. So does the filter
// of a table that moves whole.
import { MAXC, MAXR, sheetPrefix } from '../../formula/addresses'
import { follow, type MovedCells } from '../../formula/rewriting/moved-cells'
import { applied, shift, tokensOf } from '../../formula/rewriting/rewrite'
import { areaText, encloses, overlap } from '../areas/areas'
import { filterRange } from '../filters/filter-rows'
import { formulaAt } from '../rules/place-formulas'
import { rangesOf } from '../rules/ranges'
import { RULE_LISTS, type Rule, ruleFor } from '../rules/rule-ranges'
import type { CfType, DvRule } from '../tool-records'
import type { CellArea, SheetModel } from '../workbook'

type List = (typeof RULE_LISTS)[number]

const shared = (a: CellArea, b: CellArea): CellArea => ({
  r1: Math.max(a.r1, b.r1),
  c1: Math.max(a.c1, b.c1),
  r2: Math.min(a.r2, b.r2),
  c2: Math.min(a.c2, b.c2),
})

const movedBy = ({ r1, c1, r2, c2 }: CellArea, down: number, right: number): CellArea => ({
  r1: r1 + down,
  c1: c1 + right,
  r2: Math.min(r2 + down, MAXR),
  c2: Math.min(c2 + right, MAXC),
})

/** What is left of ranges without an area. Whole rows and columns stay whole. */
function without(ranges: readonly CellArea[], area: CellArea): CellArea[] {
  return ranges.flatMap(range => {
    const isWhole = range.r2 === MAXR || range.c2 === MAXC
    if (!overlap(range, area) || (isWhole && !encloses(area, range))) return range
    const { r1, c1, r2, c2 } = shared(range, area)
    return [
      { ...range, r2: r1 - 1 },
      { ...range, r1, r2, c2: c1 - 1 },
      { ...range, r1, r2, c1: c2 + 1 },
      { ...range, r1: r2 + 1 },
    ].filter(part => part.r1 <= part.r2 && part.c1 <= part.c2)
  })
}

const setRules = (sheet: SheetModel, list: List, rules: readonly Rule[]): void => {
  if (rules.length > 0) Object.assign(sheet, { [list]: rules })
  else delete sheet[list]
}

/** Takes an area away from all rules of a list. */
function clearRules(sheet: SheetModel, list: List, area: CellArea): void {
  const left = (sheet[list] ?? []).flatMap((rule: Rule) => {
    const ranges = rangesOf(rule.sqref)
    if (!ranges.some(range => overlap(range, area))) return rule
    const [first, ...others] = without(ranges, area)
    return first ? ruleFor(rule, [first, ...others], text => formulaAt(text, ranges, first.r1, first.c1)) : []
  })
  setRules(sheet, list, left)
}

/**
 * Takes the rules of a block of cells that moves away from where it stood. The answer gives them to the block once everything
 * else has followed it.
 */
export function liftRules(source: SheetModel, sheet: SheetModel, block: MovedCells): () => void {
  const { from, to } = block
  const [down, right] = [to.r - from.r1, to.c - from.c1]
  const lifted = RULE_LISTS.map(list => {
    const rules = (source[list] ?? []).flatMap((rule: Rule) => {
      const ranges = rangesOf(rule.sqref)
      const parts = ranges.filter(range => overlap(range, from)).map(range => shared(range, from))
      const [first] = parts
      if (!first) return []
      const there = parts.map(part => movedBy(part, down, right))
      return ruleFor(rule, there, text =>
        follow(formulaAt(text, ranges, first.r1, first.c1), block, source.name, sheet.name),
      )
    })
    if (rules.length > 0) clearRules(source, list, from)
    return { list, rules }
  })
  const filter = liftFilter(source, sheet, block)
  return () => {
    for (const { list, rules } of lifted) {
      if (rules.length === 0) continue
      clearRules(sheet, list, movedBy(from, down, right))
      setRules(sheet, list, [...rules, ...(sheet[list] ?? [])])
    }
    filter?.()
  }
}

function liftFilter(
  source: SheetModel,
  sheet: SheetModel,
  { from, to }: MovedCells,
): (() => void) | undefined {
  const { filter } = source
  const area = filterRange(source)
  if (!filter || !area || !encloses(from, area) || (sheet !== source && sheet.filter)) return undefined
  const [down, right] = [to.r - from.r1, to.c - from.c1]
  const moved = <Value>(record: Record<string, Value>, by: number): Record<string, Value> =>
    Object.fromEntries(Object.entries(record).map(([key, value]) => [String(Number(key) + by), value]))
  source.filter = null
  return () => {
    sheet.filter = {
      ...filter,
      r: filter.r + down,
      c1: filter.c1 + right,
      c2: filter.c2 + right,
      ex: moved(filter.ex, right),
      ...(filter.last !== undefined && { last: filter.last + down }),
      ...(filter.left && { left: moved(filter.left, down) }),
      ...(filter.cond && { cond: moved(filter.cond, right) }),
      ...(filter.noButton && { noButton: moved(filter.noButton, right) }),
      ...(filter.judged && {
        judged: { rows: moved(filter.judged.rows, down), columns: moved(filter.judged.columns, right) },
      }),
    }
  }
}

/** These look at all cells of a rule together: more of them would change the colours of the others. */
const OF_ALL: readonly (CfType | DvRule['type'])[] = [
  ...(['top10', 'aboveAverage', 'duplicateValues', 'uniqueValues'] as const),
  ...(['colorScale', 'dataBar', 'iconSet', 'other'] as const),
]

/** Gives copied cells the rules of those that they come from; a small area may be repeated over a larger one. */
export function copyRules(source: SheetModel, from: CellArea, sheet: SheetModel, target: CellArea): void {
  for (const list of RULE_LISTS)
    for (const rule of [...(source[list] ?? [])] as Rule[]) {
      const ranges = rangesOf(rule.sqref)
      const parts = ranges.filter(range => overlap(range, from)).map(range => shared(range, from))
      const [first] = parts
      const there = parts.flatMap(part => repeated(part, from, target))
      const known = sheet === source ? ranges : []
      const added = known.reduce<CellArea[]>((left, range) => without(left, range), there)
      const [begin] = added
      if (!first || !begin) continue
      if (list === 'dv') for (const area of added) clearRules(sheet, list, area)
      const isOpen = sheet === source && !OF_ALL.includes(rule.type)
      const rules: readonly Rule[] = sheet[list] ?? []
      if (isOpen && rules.includes(rule)) {
        rule.sqref = [...ranges, ...added].map(areaText).join(' ')
        continue
      }
      const own = (text: string) =>
        shift(
          named(formulaAt(text, ranges, first.r1, first.c1), source, sheet),
          begin.r1 - first.r1,
          begin.c1 - first.c1,
        )
      setRules(sheet, list, [...rules, ruleFor(rule, added, own)])
    }
}

/** On another sheet "$" goes on to mean the cells of the old one, such as a list of choices. */
function named(formula: string, source: SheetModel, sheet: SheetModel): string {
  if (source === sheet) return formula
  const tokens = tokensOf(formula)
  const changes = tokens.flatMap((token, i) => {
    const before = tokens[i - 1]
    const isEnd = before?.t === 'op' && before.v === ':'
    const isFixed = token.t === 'ref' && token.ar && token.ac && token.sheet === undefined && !isEnd
    return isFixed ? { p: token.p, len: 0, text: sheetPrefix(source.name) } : []
  })
  return applied(formula, changes)
}

const MOST_REPEATED = 100

/** Where a part of the copied area comes to stand. What reaches over all of it fills the target in one piece. */
function repeated(part: CellArea, from: CellArea, target: CellArea): CellArea[] {
  const [height, width] = [from.r2 - from.r1 + 1, from.c2 - from.c1 + 1]
  const fills = {
    rows: part.r1 === from.r1 && part.r2 === from.r2,
    columns: part.c1 === from.c1 && part.c2 === from.c2,
  }
  const steps = (first: number, last: number, size: number, isWhole: boolean): number[] =>
    isWhole
      ? [0]
      : Array.from(
          { length: Math.min(MOST_REPEATED, Math.floor((last - first + 1) / size)) },
          (_, i) => i * size,
        )
  return steps(target.r1, target.r2, height, fills.rows).flatMap(down =>
    steps(target.c1, target.c2, width, fills.columns).map(right => {
      const there = movedBy(part, target.r1 - from.r1 + down, target.c1 - from.c1 + right)
      return shared(
        { ...there, ...(fills.rows && { r2: target.r2 }), ...(fills.columns && { c2: target.c2 }) },
        target,
      )
    }),
  )
}
