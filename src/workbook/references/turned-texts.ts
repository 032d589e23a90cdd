// What has to change with the words of some cells, as when they get another alphabet: texts in formulas everywhere, the
// notes, rules, lists and filters of these cells, and with a whole sheet its charts and the texts around its pages.
import { MAXC, MAXR } from '../../formula/addresses'
import { tokensOf } from '../../formula/rewriting/rewrite'
import { overlap } from '../areas/areas'
import { everyCell, isFormula, setNote, setText } from '../cells'
import { rangesOf } from '../rules/ranges'
import type { FilterOperator, PageTexts } from '../tool-records'
import type { CellArea, SheetModel, Workbook } from '../workbook'
import { withTurnedTexts } from './formula-texts'

/** Passes every text that belongs to the cells of an area through `turn`. The words of the cells are the caller's. */
export function turnTextsBeside(
  { sheets, names = [] }: Workbook,
  changing: SheetModel,
  area: CellArea,
  turn: (text: string) => string,
): void {
  const isThisSheet = (name: string | undefined, home: SheetModel): boolean =>
    name === undefined ? home === changing : name.toLowerCase() === changing.name.toLowerCase()
  const turned = (formula: string, home: SheetModel, own: boolean): string =>
    withTurnedTexts(formula, {
      own,
      turn,
      reaches: reference => isThisSheet(reference.sheet, home) && overlap(reference, area),
    })

  for (const sheet of sheets) {
    const isOwn = (sqref: string): boolean =>
      sheet === changing && rangesOf(sqref).some(range => overlap(range, area))
    everyCell(sheet, ({ v, n: note }, r, c) => {
      const own = sheet === changing && overlap({ r1: r, c1: c, r2: r, c2: c }, area) !== undefined
      const said = note && own ? turn(note.t) : note?.t
      if (said !== undefined && said !== note?.t) setNote(sheet, r, c, said)
      if (!isFormula(v) || !v.includes('"')) return
      const now = turned(v, sheet, own)
      if (now !== v) setText(sheet, r, c, now)
    })
    for (const rule of sheet.cf ?? []) {
      const own = isOwn(rule.sqref)
      if (rule.f) rule.f = rule.f.map(formula => turned(formula, sheet, own))
      if (own && rule.text) rule.text = turn(rule.text)
    }
    for (const rule of sheet.dv ?? []) {
      const own = isOwn(rule.sqref)
      if (rule.f1) rule.f1 = turned(rule.f1, sheet, own)
      if (rule.f2) rule.f2 = turned(rule.f2, sheet, own)
      if (!own) continue
      for (const key of ['errorTitle', 'error', 'promptTitle', 'prompt'] as const)
        if (rule[key]) rule[key] = turn(rule[key])
    }
  }
  for (const name of names)
    if (tokensOf(name.ref).some(({ t }) => t === 'str')) name.ref = turned(name.ref, changing, true)

  if (area.r1 + area.c1 === 0 && area.r2 >= MAXR && area.c2 >= MAXC) turnAround(changing, turn)

  const { filter } = changing
  if (!filter || !overlap({ r1: filter.r, c1: filter.c1, r2: area.r2, c2: filter.c2 }, area)) return
  // The rows that it hides have kept their words: these stay left out, also as formulas say them now.
  for (const [column, texts] of Object.entries(filter.ex))
    if (Number(column) >= area.c1 && Number(column) <= area.c2)
      filter.ex[column] = [...new Set(texts.flatMap(text => [text, turn(text)]))]
  for (const condition of Object.values(filter.cond ?? {})) {
    if (!('op' in condition)) continue
    if (!isLeavingOut(condition.op)) condition.v = turn(condition.v)
    if (condition.v2 && condition.op2 && !isLeavingOut(condition.op2)) condition.v2 = turn(condition.v2)
  }
}

/** Whether a condition names what is hidden. */
const isLeavingOut = (op: FilterOperator): boolean => op === 'ne' || op === 'notContains'

/** In the texts around pages: what stands for page, date and font. */
const PAGE_CODE = /(&(?:"[^"]*"|K[\dA-F]{6}|\d+|.))/i

function turnAround(sheet: SheetModel, turn: (text: string) => string): void {
  const words = (text: string) => (text.startsWith('=') || text === '' ? text : turn(text))
  const around = (texts: PageTexts = {}): void => {
    for (const place of ['l', 'c', 'r'] as const)
      if (texts[place])
        texts[place] = texts[place]
          .split(PAGE_CODE)
          .map((part, i) => (i % 2 === 0 ? words(part) : part))
          .join('')
  }
  around(sheet.print?.header)
  around(sheet.print?.footer)
  for (const chart of sheet.charts) {
    for (const key of ['title', 'xTitle', 'yTitle'] as const) if (chart[key]) chart[key] = words(chart[key])
    for (const series of chart.series ?? []) {
      if (series.name) series.name = words(series.name)
      if (series.cats) series.cats = series.cats.map(words)
    }
  }
}
