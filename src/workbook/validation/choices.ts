// The choices of a list. Those that stand in cells are shown as the cells show them, and whatever means the same is
// accepted: the text itself in either case, the value behind it, or a number that the cell would show alike.
import { full } from '../../formula/arrays'
import { comparable } from '../../formula/compare'
import { evaluate } from '../../formula/evaluation/evaluate'
import { contextWith } from '../../formula/functions/entry'
import { isArr, isErr, type Scalar } from '../../formula/values'
import { cellAt } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import { formulaAt } from '../rules/place-formulas'
import { rangesOf } from '../rules/ranges'
import { literalText } from '../rules/typed-values'
import type { DvRule } from '../tool-records'
import { display } from '../values/display'
import { literal } from '../values/literal'
import { normalizeInput } from '../values/typed-input'
import type { CellStyle, Workbook } from '../workbook'

/** Other programs take a file with a longer typed list for damaged. */
export const LONGEST_LIST = 255

export interface Choice {
  text: string
  value: Scalar
  style?: CellStyle
}

export function choicesOf(
  { sheets }: Workbook,
  evaluation: Evaluation,
  si: number,
  rule: DvRule,
  r: number,
  c: number,
): Choice[] {
  if (!rule.f1) return []
  const written = literalText(rule.f1)
  if (written !== undefined) return written.split(',').flatMap(text => typedChoice(text.trim()) ?? [])

  const formula = formulaAt(rule.f1, rangesOf(rule.sqref), r, c)
  const context = contextWith(evaluation.context(si, r, c), { refMode: true })
  const result = evaluate(evaluation.tree(`=${formula}`), context)
  const range = isArr(result) ? result.ref : undefined
  const found = new Map<string, Choice>()
  const add = (value: Scalar | undefined, style?: CellStyle): void => {
    const text = isErr(value) ? '' : display(value, style).text
    if (text && !found.has(text)) found.set(text, { text, value: value ?? null, style })
  }
  if (!range) {
    for (const value of isArr(result) ? full(result).flat() : [result]) add(value as Scalar)
    return [...found.values()]
  }
  const source = evaluation.sheetIndex(range.sheet)
  const [sheet, used] = [sheets[source], evaluation.extent(source)]
  for (let row = range.r1; sheet && row <= Math.min(range.r2, used.rows - 1); row++)
    for (let column = range.c1; column <= Math.min(range.c2, used.cols - 1); column++)
      add(evaluation.value(source, row, column), cellAt(sheet, row, column)?.s)
  return [...found.values()]
}

/** What a cell holds once the text is taken from the list. */
function typedChoice(text: string): Choice | null {
  if (!text) return null
  try {
    return { text, value: literal(normalizeInput(text).v) }
  } catch {
    // It only looks like a formula.
    return { text, value: text }
  }
}

/** Whether a value is one of the choices. */
export function choiceTest(choices: readonly Choice[]): (value: Scalar) => boolean {
  const values = new Set(choices.map(({ value }) => value))
  const texts = new Set(choices.map(({ text }) => comparable(text)))
  for (const value of values) if (typeof value === 'string') texts.add(comparable(value))
  const styles = [...new Map(choices.map(({ style }) => [JSON.stringify(style), style])).values()]
  return value => values.has(value) || styles.some(style => texts.has(comparable(display(value, style).text)))
}
