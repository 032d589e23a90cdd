// The one walk over everything in a workbook that refers to cells, sheets or names. Renaming, deleting, and
// rows and columns that come or go all send their change through it, so a feature that keeps references of its
// own registers them here once.

import type { ChartModel } from '../../charts/chart-model'
import { addr, parseAddr } from '../../formula/addresses'
import { follow, followFixed, type MovedCells } from '../../formula/rewriting/moved-cells'
import { refsIn } from '../../formula/rewriting/names'
import { editCell, everyReferring, isFormula, setText } from '../cells'
import { movedXml, moveLuggage } from '../luggage/move-luggage'
import type { CellRecord, SheetModel, Workbook } from '../workbook'

/** What becomes of a formula's text. References in it that name no sheet mean `home`. */
export type FormulaChange = (formula: string, home: string) => string

export interface Rewrite {
  /** The new text of a formula, with or without its "=". */
  formula(text: string): string
  /** The new text of a list of ranges. Lost ones are left out, so it may be empty. */
  ranges(text: string): string
}

/** Passes every reference that a feature keeps in a sheet through `rewrite`. */
export type ReferenceField = (sheet: SheetModel, rewrite: Rewrite) => void

const LOST = '#REF!'

/** What the link of a cell says when the place that it leads to has moved; one to what is gone stays as it was. */
export function movedLink({ r }: CellRecord, formula: (text: string) => string): CellRecord['r'] {
  const { at, to } = r?.link ?? {}
  if (!r || !at || to) return r
  const moved = formula(at)
  return moved === at || moved.includes(LOST) ? r : { ...r, link: { ...r.link, at: moved } }
}

const cells: ReferenceField = (sheet, { formula }) => {
  everyReferring(sheet, (cell, r, c) => {
    const { v } = cell
    const changed = isFormula(v) ? formula(v) : v
    if (changed !== v) setText(sheet, r, c, changed)
    const link = cell.r && movedLink(cell, formula)
    if (link !== cell.r)
      editCell(sheet, r, c, record => {
        record.r = link
      })
  })
}

/** A rule whose cells are all gone goes too. */
const conditions: ReferenceField = (sheet, rewrite) => {
  const { formula, ranges } = rewrite
  sheet.cf = sheet.cf?.filter(rule => {
    rule.sqref = ranges(rule.sqref)
    if (rule.f) rule.f = rule.f.map(formula)
    for (const threshold of rule.cfvo ?? []) if (threshold.v) threshold.v = formula(threshold.v)
    if (rule.later) rule.later = movedXml(rule.later, rewrite)
    return rule.sqref !== ''
  })
  if (!sheet.cf?.length) delete sheet.cf
}

const validation: ReferenceField = (sheet, { formula, ranges }) => {
  sheet.dv = sheet.dv?.filter(rule => {
    rule.sqref = ranges(rule.sqref)
    if (rule.f1) rule.f1 = formula(rule.f1)
    if (rule.f2) rule.f2 = formula(rule.f2)
    return rule.sqref !== ''
  })
  if (!sheet.dv?.length) delete sheet.dv
}

/** Everything that the charts of a sheet refer to. */
export const charts: ReferenceField = (sheet, { formula }) => {
  /** Names and titles are plain text unless they begin with "=". */
  const named = (text: string | undefined) => (isFormula(text) ? formula(text) : text)
  const move = (chart: Pick<ChartModel, 'ref' | 'title' | 'series'>): void => {
    if (chart.ref) chart.ref = formula(chart.ref)
    if (chart.title) chart.title = named(chart.title)
    for (const series of chart.series ?? []) {
      if (series.cat) series.cat = formula(series.cat)
      if (series.val) series.val = formula(series.val)
      if (series.name) series.name = named(series.name)
    }
  }
  for (const chart of sheet.charts) {
    move(chart)
    const { file } = chart
    if (!file) continue
    file.refs = file.refs.map(formula)
    const asRead: ChartModel = JSON.parse(file.of)
    move(asRead)
    file.of = JSON.stringify(asRead)
  }
}

/** A pivot table whose place is gone is nowhere to be built again. */
const pivots: ReferenceField = (sheet, { formula }) => {
  const left = sheet.pivots?.filter(pivot => {
    pivot.src = formula(pivot.src)
    const { at = 'A1', size } = pivot
    const first = parseAddr(at)
    const last = first && size && { r: first.r + size.h - 1, c: first.c + size.w - 1 }
    // Rows that come and go inside the table make it higher and lower.
    const [place] = refsIn(formula(`${at}:${last ? addr(last.r, last.c) : at}`))
    if (!place) return false
    pivot.at = addr(place.r1, place.c1)
    if (!last) return true
    // Totals that went with their row or column come again when the table is built anew.
    const isGone = (r: number, c: number) => Number(refsIn(formula(addr(r, c))).length === 0)
    pivot.size = {
      h: place.r2 - place.r1 + 1 + isGone(last.r, first.c),
      w: place.c2 - place.c1 + 1 + isGone(first.r, last.c),
    }
    return true
  })
  if (left) sheet.pivots = left
}

const printSettings: ReferenceField = (sheet, { ranges }) => {
  const { print } = sheet
  for (const key of ['area', 'titleRows'] as const) {
    if (!print?.[key]) continue
    print[key] = ranges(print[key])
    if (!print[key]) delete print[key]
  }
}

/** The element of a file that lists ranges with passwords of their own. */
const protectedRanges: ReferenceField = (sheet, { ranges }) => {
  if (!sheet.protRanges) return
  sheet.protRanges = sheet.protRanges.replace(
    /<(?:\w+:)?protectedRange\b[^>]*?(?:\/>|>[\s\S]*?<\/(?:\w+:)?protectedRange>)/g,
    element => {
      const list = /(\ssqref=")([^"]*)/.exec(element)
      const left = list?.[2] ? ranges(list[2]) : ''
      return !list || left ? element.replace(/(\ssqref=")[^"]*/, (_, start: string) => start + left) : ''
    },
  )
  // An empty list counts as damage.
  if (!/<(?:\w+:)?protectedRange\b/.test(sheet.protRanges)) delete sheet.protRanges
}

const fields: ReferenceField[] = [
  cells,
  conditions,
  validation,
  charts,
  pivots,
  printSettings,
  protectedRanges,
  moveLuggage,
]

/** A range of the sheet itself can't go to another one. */
const ownRange = (before: string, now: string): string =>
  now !== LOST && now.includes('!') && !before.includes('!') ? before : now

/** For features with references of their own, to be called from their start function. */
export function addReferenceField(field: ReferenceField): void {
  if (!fields.includes(field)) fields.push(field)
}

interface Kept {
  /** Only cells moved: rules stay with theirs, and what becomes of their formulas is told apart. */
  rules?: FormulaChange
  /** Whoever moves the cells of this sheet rewrites their formulas on the way. */
  cellsOf?: SheetModel
}

/** Rewrites every reference of the workbook but those that are kept. All sheets count as changed afterwards. */
export function changeReferences(workbook: Workbook, change: FormulaChange, kept: Kept = {}): void {
  const changed = (text: string, home: string, by = change): string =>
    text.startsWith('=') ? `=${by(text.slice(1), home)}` : by(text, home)
  const { rules, cellsOf } = kept
  for (const sheet of workbook.sheets) {
    const formula = (text: string): string => changed(text, sheet.name)
    const ranges = (text: string): string =>
      text
        .split(/[\s,]+/)
        .map(part => ownRange(part, formula(part)))
        .filter(part => part && !part.includes(LOST))
        .join(' ')
    const ofRules = rules && {
      formula: (text: string) => changed(text, sheet.name, rules),
      ranges: (text: string) => text,
    }
    for (const field of fields) {
      const isRule = field === conditions || field === validation
      if (field !== cells || sheet !== cellsOf) field(sheet, (isRule && ofRules) || { formula, ranges })
    }
  }
  // A name of the whole workbook has no sheet of its own.
  for (const name of workbook.names ?? []) name.ref = change(name.ref.replace(/^=/, ''), name.sheet ?? '')
}

/** Lets everything that refers to a block of cells follow it to its new place. */
export function followCells(workbook: Workbook, block: MovedCells): void {
  const followed =
    (by: typeof followFixed): FormulaChange =>
    (formula, home) =>
      // Most formulas stand on other sheets and name none.
      home !== block.from.sheet && !formula.includes('!') ? formula : by(formula, block, home)
  changeReferences(workbook, followed(follow), { rules: followed(followFixed) })
}
