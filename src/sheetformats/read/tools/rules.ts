// Conditional formats and validation of a sheet, as the XML around its cells has them.
import { attr, deep, find, kid, kids, num } from '../../../office/xml'
import type { CfRule, CfThreshold, CfType, DvRule, IconSet } from '../../../workbook/tool-records'
import { rangesFromFile } from '../../rule-ranges'
import { isOn } from '../flags'
import type { ColorReader } from '../looks/colors'
import { differentialOf, type RuleFormat } from '../looks/differentials'
import { writtenXml } from '../written-xml'
import { extendedRules, laterBars } from './extended-rules'

/** Formulas of a file in the words of the sheet. */
export type OwnFormula = (text: string) => string

/**
 * A type outside this set becomes 'other' in conditionOf and is carried along as XML. The set is
 * built from CfType, so a misspelt name doesn't compile, yet it is held as strings so that
 * whatever a file says can be looked up.
 */
const KNOWN: ReadonlySet<string> = new Set<CfType>([
  ...(['cellIs', 'expression', 'top10', 'aboveAverage', 'duplicateValues', 'uniqueValues'] as const),
  ...(['containsText', 'notContainsText', 'beginsWith', 'endsWith', 'timePeriod'] as const),
  ...(['containsBlanks', 'notContainsBlanks', 'containsErrors', 'notContainsErrors'] as const),
  ...(['colorScale', 'dataBar', 'iconSet'] as const),
])

/** The strongest first. */
export function readConditions(
  root: Element | undefined,
  formats: readonly RuleFormat[],
  color: ColorReader,
  own: OwnFormula,
): CfRule[] {
  const bars = laterBars(root)
  const rules = kids(root, 'conditionalFormatting').flatMap(block => {
    const sqref = rangesFromFile(attr(block, 'sqref') ?? '')
    // Without ranges the whole block is dropped, with all rules in it.
    if (!sqref) return []
    return kids(block, 'cfRule').map(element => {
      // An ordinary bar names its extension by an id inside the rule. What is found there is XML
      // and travels beside the rule without being read here.
      const later = bars.get(find(element, 'x14:id')?.textContent ?? '')
      return {
        priority: num(element, 'priority') ?? 0,
        rule: { ...conditionOf(element, sqref, formats, color, own), ...(later && { later }) },
      }
    })
  })
  // Their prefix is already taken off, so conditionOf reads them like the others. Their format
  // stands inside the rule instead of behind a number, and is spread last so that it wins.
  const extended = extendedRules(root).map(({ sqref, element, format }) => ({
    priority: num(element, 'priority') ?? 0,
    rule: {
      ...conditionOf(element, sqref, formats, color, own),
      ...(format && differentialOf(format, color)),
    },
  }))
  // Lower numbers go first, and a missing one counts as 0. The sort is stable: at equal numbers
  // ordinary rules stay before extended ones. The number itself is dropped here, so afterwards
  // only the order of the list tells which rule is stronger.
  return [...rules, ...extended].sort((a, b) => a.priority - b.priority).map(({ rule }) => rule)
}

function conditionOf(
  element: Element,
  sqref: string,
  formats: readonly RuleFormat[],
  color: ColorReader,
  own: OwnFormula,
): CfRule {
  const type = attr(element, 'type') ?? ''
  const f = kids(element, 'formula').map(formula => own(formula.textContent ?? ''))
  // Read before the case 'other' below takes the attribute away. 0 is a real place in `formats`,
  // hence the test for undefined further down; a number past the end spreads nothing and leaves an
  // empty style.
  const style = num(element, 'dxfId')
  const rule: CfRule = {
    sqref,
    type: KNOWN.has(type) ? (type as CfType) : 'other',
    ...(isOn(element, 'stopIfTrue') && { stop: true }),
    ...(f.length > 0 && { f }),
    ...(style !== undefined && { style: {}, ...formats[style] }),
  }
  switch (rule.type) {
    case 'cellIs':
      return { ...rule, op: (attr(element, 'operator') ?? 'equal') as NonNullable<CfRule['op']> }
    case 'top10':
      return {
        ...rule,
        rank: num(element, 'rank') ?? 10,
        ...(isOn(element, 'percent') && { percent: true }),
        ...(isOn(element, 'bottom') && { bottom: true }),
      }
    // Above is the default, so only a written 0 or false sets `below`. A stdDev of 0 is left out
    // like a missing one.
    case 'aboveAverage': {
      const deviations = num(element, 'stdDev')
      return {
        ...rule,
        ...(deviations && { deviations }),
        ...(/^(?:0|false)$/.test(attr(element, 'aboveAverage') ?? '') && { below: true }),
        ...(isOn(element, 'equalAverage') && { eq: true }),
      }
    }
    case 'containsText':
    case 'notContainsText':
    case 'beginsWith':
    case 'endsWith':
      return { ...rule, text: attr(element, 'text') ?? '' }
    case 'timePeriod':
      return { ...rule, period: attr(element, 'timePeriod') as CfRule['period'] }
    case 'colorScale':
    case 'dataBar':
    case 'iconSet':
      // The child element is named like the type, so one name both finds it and tells scaleOf how
      // to read it.
      return { ...rule, ...scaleOf(kid(element, rule.type), rule.type, color, own) }
    case 'other':
      // Its format is written anew, under another number.
      element.removeAttribute('dxfId')
      return { ...rule, raw: writtenXml(element) }
    default:
      return rule
  }
}

function scaleOf(
  scale: Element | undefined,
  type: CfType,
  color: ColorReader,
  own: OwnFormula,
): Partial<CfRule> {
  // A threshold counts as reached at its own value unless `gte` is denied; `above` then asks for
  // more than that value.
  const cfvo = kids(scale, 'cfvo').map((threshold): CfThreshold => {
    const v = attr(threshold, 'val')
    return {
      t: (attr(threshold, 'type') ?? 'min') as CfThreshold['t'],
      ...(v !== undefined && { v: own(v) }),
      ...(/^(?:0|false)$/.test(attr(threshold, 'gte') ?? '') && { above: true }),
    }
  })
  // False when values are shown. Spreading false adds nothing, so the key is absent then.
  const bare = /^(?:0|false)$/.test(attr(scale, 'showValue') ?? '') && { bare: true as const }
  if (type === 'iconSet')
    return {
      cfvo,
      icons: (attr(scale, 'iconSet') ?? '3TrafficLights1') as IconSet,
      ...(isOn(scale, 'reverse') && { reversed: true }),
      ...bare,
    }
  // An unreadable colour becomes white instead of being dropped, which would shift the colours
  // after it against their thresholds.
  return {
    cfvo,
    colors: kids(scale, 'color').map(one => color(one) ?? '#ffffff'),
    ...bare,
    ...(type === 'dataBar' && barLengths(scale)),
  }
}

/**
 * With only a maxLength of 120 this gives [10, 100], with only a minLength of 25.6 it gives [26,
 * 90].
 */
function barLengths(bar: Element | undefined): Pick<CfRule, 'lengths'> {
  const [shortest, longest] = [num(bar, 'minLength'), num(bar, 'maxLength')]
  // Where a file says only one of them, the other is as the format has it.
  return shortest === undefined && longest === undefined
    ? {}
    : { lengths: [percent(shortest ?? 10), percent(longest ?? 90)] }
}

const percent = (number: number): number => Math.min(100, Math.max(0, Math.round(number)))

/** Also those of the extension list, which holds rules that look at other sheets. */
export function readValidation(root: Element | undefined, own: OwnFormula): DvRule[] {
  // Both lists bring their own `formula`, so validationOf needn't know that ordinary rules hold
  // the text directly and extended ones one element deeper.
  const plain = deep(root, 'dataValidation').map(element => ({
    element,
    sqref: attr(element, 'sqref'),
    formula: (name: string) => kid(element, name)?.textContent,
  }))
  const extended = deep(root, 'x14:dataValidation').map(element => ({
    element,
    sqref: kid(element, 'xm:sqref')?.textContent,
    formula: (name: string) => kid(kid(element, `x14:${name}`), 'xm:f')?.textContent,
  }))
  return [...plain, ...extended].flatMap(({ element, sqref, formula }) => {
    const ranges = rangesFromFile(sqref ?? '')
    // Ordinary rules come first, and one without ranges is left out.
    return ranges ? validationOf(element, ranges, formula, own) : []
  })
}

const TEXTS = ['errorTitle', 'error', 'promptTitle', 'prompt'] as const

function validationOf(
  element: Element,
  sqref: string,
  formula: (name: string) => string | null | undefined,
  own: OwnFormula,
): DvRule {
  const type = attr(element, 'type') ?? 'none'
  // A missing operator stays unsaid here, while conditionOf fills in 'equal' for cellIs.
  const op = attr(element, 'operator')
  const style = attr(element, 'errorStyle')
  const ime = attr(element, 'imeMode')
  const [f1, f2] = [formula('formula1'), formula('formula2')]
  // Pairs for Object.fromEntries below; a missing or empty text leaves no key behind.
  const texts = TEXTS.flatMap(name => {
    const text = attr(element, name)
    return text ? [[name, text] as const] : []
  })
  return {
    sqref,
    type: (type === 'none' ? 'any' : type) as DvRule['type'],
    ...(op && { op: op as NonNullable<DvRule['op']> }),
    ...(f1 && { f1: own(f1) }),
    ...(f2 && { f2: own(f2) }),
    ...(isOn(element, 'allowBlank') && { blank: true }),
    // In files this says that the button is missing.
    ...(isOn(element, 'showDropDown') && { noDrop: true }),
    ...(isOn(element, 'showErrorMessage') && { showErr: true }),
    ...(isOn(element, 'showInputMessage') && { showPrompt: true }),
    ...(style && { errorStyle: style as NonNullable<DvRule['errorStyle']> }),
    ...(ime && ime !== 'noControl' && { ime }),
    ...Object.fromEntries(texts),
  }
}
