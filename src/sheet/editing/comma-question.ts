// A comma of a typed formula that may part arguments as well as begin decimals: the user sees what either gives, and chooses.
import { first } from '../../formula/arrays'
import { evaluate } from '../../formula/evaluation/evaluate'
import { contextWith } from '../../formula/functions/entry'
import { type Reading, readingOf, toTyped } from '../../formula/rewriting/typed-form'
import { parse } from '../../formula/syntax/parse'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { cellAt, isFormula } from '../../workbook/cells'
import { display } from '../../workbook/values/display'
import type { Place, SheetScreen } from '../screen/screen'

/** The two readings of a typed text; undefined where it has one, or none. */
export function commaReadings(typed: string): Required<Reading> | undefined {
  if (!isFormula(typed) || !typed.includes(',')) return undefined
  try {
    const { text, other } = readingOf(typed.slice(1))
    return other === undefined ? undefined : { text, other }
  } catch {
    // It is refused with its own message when it is written.
    return undefined
  }
}

/** The text that says without doubt what is meant; null when the user goes back to the formula. */
export function askReading(
  { evaluation, current, sheet }: SheetScreen,
  { r, c }: Place,
  { text, other }: Required<Reading>,
): Promise<string | null> {
  const resultOf = (formula: string): string => {
    const context = contextWith(evaluation.context(current, r, c), { row: r, col: c })
    return display(first(evaluate(parse(formula), context)), cellAt(sheet, r, c)?.s).text
  }
  const line = (label: string, formula: string) =>
    h(
      'div',
      null,
      h('dt', null, label),
      h('dd', null, h('code', null, `=${toTyped(formula)}`), ' = ', h('b', null, resultOf(formula))),
    )
  return modal<string | null>(
    _t('Vergul nimani bildiradi?'),
    h(
      'dl',
      { class: 'comma-readings' },
      line(_t('Argumentlarni ajratadi:'), text),
      line(_t('Kasr belgisi:'), other),
    ),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Kasr belgisi'), value: `=${toTyped(other)}` },
      { label: _t('Argumentlarni ajratadi'), value: `=${toTyped(text)}`, primary: true },
    ],
  )
}
