// The comparisons of conditional formats and of validation, and the cells that a new rule is for.
import { _t } from '../../shell/texts/translate'
import { areaText, wholeLinesUsed } from '../../workbook/areas/areas'
import { cleanRanges, rangesOf } from '../../workbook/rules/ranges'
import type { RuleOperator } from '../../workbook/tool-records'
import type { SheetScreen } from '../screen/screen'

export const operators = (): readonly (readonly [RuleOperator, string])[] => [
  ['greaterThan', '>'],
  ['lessThan', '<'],
  ['greaterThanOrEqual', '≥'],
  ['lessThanOrEqual', '≤'],
  ['equal', '='],
  ['notEqual', '≠'],
  ['between', _t('oraligʻida')],
  ['notBetween', _t('oraligʻida emas')],
]

export const takesTwo = (operator: string): boolean => operator === 'between' || operator === 'notBetween'

/** The selection as the text of a range; whole rows and columns end at the used area. */
export const selectionText = ({ selection, evaluation, current }: SheetScreen): string =>
  areaText(wholeLinesUsed(selection, evaluation.extent(current)))

/** Typed ranges as rules keep them; null where none can be read. */
export function typedRanges(typed: string): string | null {
  const text = cleanRanges(typed)
  return rangesOf(text).length > 0 ? text : null
}
