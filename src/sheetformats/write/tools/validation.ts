// Validation as the element of a sheet.
import { xmlText } from '../../../office/xml-text'
import { literalText } from '../../../workbook/rules/typed-values'
import type { DvRule } from '../../../workbook/tool-records'
import { LONGEST_LIST } from '../../../workbook/validation/choices'
import { rangesToFile } from '../../rule-ranges'
import type { FileText } from './conditions'

/** What the format allows for titles and messages. */
const LONGEST = { errorTitle: 32, error: 255, promptTitle: 32, prompt: 255 } as const
/**
 * Taken from the limits, so that a text added there is cut and written without further change.
 * Texts are cut before they are escaped, which counts real characters and can't split an entity.
 */
const TEXTS = Object.keys(LONGEST) as (keyof typeof LONGEST)[]

/**
 * Only a literal in f1 has a length to check; a rule without one counts as 0 and fits.
 */
export const fitsFile = ({ f1 = '' }: DvRule): boolean => (literalText(f1)?.length ?? 0) <= LONGEST_LIST

export function validationXml(rules: readonly DvRule[], formula: FileText): string {
  // The count must match the rules really written, so it is taken after the ones that are too long
  // are gone.
  const fitting = rules.filter(fitsFile)
  if (fitting.length === 0) return ''
  return `<dataValidations count="${fitting.length}">${fitting.map(rule => ruleXml(rule, formula)).join('')}</dataValidations>`
}

function ruleXml(rule: DvRule, formula: FileText): string {
  const { type, op, errorStyle, f1, f2 } = rule
  // Values that the format assumes anyway, such as the style stop, are left out. Lists and custom
  // formulas compare nothing and so get no operator. Despite its name, showDropDown="1" hides the
  // arrow in the cell.
  const attributes = [
    type !== 'any' && ` type="${xmlText(type)}"`,
    errorStyle && errorStyle !== 'stop' && ` errorStyle="${xmlText(errorStyle)}"`,
    rule.ime && ` imeMode="${xmlText(rule.ime)}"`,
    op && type !== 'list' && type !== 'custom' && ` operator="${xmlText(op)}"`,
    rule.blank && ' allowBlank="1"',
    rule.noDrop && ' showDropDown="1"',
    rule.showPrompt && ' showInputMessage="1"',
    rule.showErr && ' showErrorMessage="1"',
    ...TEXTS.map(name => rule[name] && ` ${name}="${lineText(rule[name].slice(0, LONGEST[name]))}"`),
    ` sqref="${xmlText(rangesToFile(rule.sqref))}"`,
  ]
  // A text in quotes is a literal list or value and is not translated as a formula. An empty bound
  // gives no element.
  const bound = (name: string, text: string | undefined): string =>
    text ? `<${name}>${xmlText(text.startsWith('"') ? text : formula(text))}</${name}>` : ''
  return `<dataValidation${attributes.filter(Boolean).join('')}>${bound('formula1', f1)}${bound('formula2', f2)}</dataValidation>`
}

/** A line break in an attribute would be read as a space. */
const lineText = (text: string): string => xmlText(text).replaceAll('\n', '&#10;')
