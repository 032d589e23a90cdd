// The conditions of the dialog for a new conditional format: the controls of each kind, and the rule they make.
import { addr } from '../../formula/addresses'
import { fromTyped } from '../../formula/rewriting/typed-form'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, tick } from '../../shell/ui/fields'
import { BAR_COLOR } from '../../workbook/rules/looks'
import { boundOf, faultIn } from '../../workbook/rules/typed-values'
import type { CfPeriod, CfRule, CfType, IconSet, RuleOperator } from '../../workbook/tool-records'
import type { Place } from '../screen/screen'
import { operators, takesTwo } from './operators'
import { iconSets, iconThresholds, scales, scaleThresholds } from './presets'

/**
 * The kinds that the dialog lists, which aren't the types of the stored rule: 'dup' leads to two
 * rule types and 'blank' to four. The last three are those that isScaled accepts.
 */
export type RuleKind =
  ('cell' | 'text' | 'date' | 'top' | 'avg' | 'dup' | 'blank' | 'formula') | ('scale' | 'bar' | 'icons')

/**
 * One kind's live controls together with the reader of their values. Nothing is read until rule()
 * is called, so it gives what the controls hold at that moment.
 */
export interface Condition {
  elements: HTMLElement[]
  /** What the rule is, or what is wrong with it in words for the user. */
  rule(): Omit<CfRule, 'sqref'> | { wrong: string }
}

const condition = () => ({ 'aria-label': _t('Shart') })
/**
 * The given attributes are spread last, so a class among them would replace 'inp' rather than add
 * to it.
 */
const input = (attributes: Record<string, unknown>) => h('input', { class: 'inp', ...attributes })

/** Kinds whose colours are their own: they take no format. */
export const isScaled = (kind: string): boolean => kind === 'scale' || kind === 'bar' || kind === 'icons'

/** `corner` is the cell for which formulas are written. */
export const conditions = (
  corner: Place,
): Readonly<Record<RuleKind, { label: string; make: () => Condition }>> => ({
  cell: { label: _t('Katak qiymati boʻyicha'), make: byValue },
  text: { label: _t('Matn boʻyicha'), make: byText },
  date: { label: _t('Sana boʻyicha'), make: byDate },
  top: { label: _t('Eng katta / eng kichik'), make: byRank },
  avg: {
    label: _t('Oʻrtachaga nisbatan'),
    // Spreading false adds no key: 'above' gives only the type, while 'below' also gives below:
    // true.
    make: () =>
      oneOf(
        [
          ['above', _t('Oʻrtachadan yuqori')],
          ['below', _t('Oʻrtachadan past')],
        ],
        side => ({ type: 'aboveAverage', ...(side === 'below' && { below: true }) }),
      ),
  },
  dup: {
    label: _t('Takroriy / yagona qiymatlar'),
    // The keys of the options are themselves rule types, so the chosen one goes into the rule as
    // it is.
    make: () =>
      oneOf<CfType>(
        [
          ['duplicateValues', _t('Takroriy')],
          ['uniqueValues', _t('Yagona')],
        ],
        type => ({ type }),
      ),
  },
  blank: {
    label: _t('Boʻsh / xatoli kataklar'),
    make: () =>
      oneOf<CfType>(
        [
          ['containsBlanks', _t('Boʻsh kataklar')],
          ['notContainsBlanks', _t('Boʻsh boʻlmagan kataklar')],
          ['containsErrors', _t('Xatoli kataklar')],
          ['notContainsErrors', _t('Xatosiz kataklar')],
        ],
        type => ({ type }),
      ),
  },
  formula: { label: _t('Formula bilan'), make: () => byFormula(corner) },
  scale: {
    label: _t('Rang shkalasi'),
    make: () =>
      oneOf(scales(), key => {
        // The colours are found again by their key and copied, since the preset is readonly and
        // the rule needs an array of its own. The thresholds come from the same copy, so the
        // counts agree: three colours give min, percentile 50 and max, two give min and max.
        const colors = [...(scales().find(([one]) => one === key)?.[2] ?? [])]
        return { type: 'colorScale', colors, cfvo: scaleThresholds(colors) }
      }),
  },
  bar: { label: _t('Maʼlumot chiziqlari'), make: byBar },
  icons: {
    label: _t('Belgilar toʻplami'),
    // The set's leading digit decides the number of thresholds: '3Arrows' gives 0, 33 and 67
    // percent.
    make: () =>
      oneOf<IconSet>(iconSets(), icons => ({ type: 'iconSet', icons, cfvo: iconThresholds(icons) })),
  },
})

function oneOf<Key extends string>(
  options: readonly (readonly [Key, string, ...unknown[]])[],
  rule: (key: Key) => Omit<CfRule, 'sqref'>,
): Condition {
  // Only key and label are passed on, because the rows of scales() carry their colours as a third
  // item.
  const list = dropDown(
    options.map(([key, label]) => [key, label]),
    undefined,
    condition(),
  )
  // The cast holds because the list offers nothing but keys of the options.
  return { elements: [list], rule: () => rule(list.value as Key) }
}

function byValue(): Condition {
  const operator = dropDown(operators(), 'greaterThan', condition())
  const first = input({ placeholder: _t('qiymat yoki =formula'), 'aria-label': _t('Qiymat') })
  const second = input({ placeholder: _t('ikkinchi qiymat'), 'aria-label': _t('ikkinchi qiymat') })
  const show = () => {
    // The hidden flag is more than looks: rule() below reads it to decide whether a second value
    // is wanted.
    second.hidden = !takesTwo(operator.value)
  }
  operator.addEventListener('change', show)
  // Setting up a list fires no change event, so the first state is set by hand; 'greaterThan'
  // takes one value and the second field starts hidden.
  show()
  return {
    elements: [operator, first, second],
    rule() {
      // Text left in the second field after a switch from 'between' to 'greaterThan' is checked as
      // empty, so a field out of sight can't hold up the rule.
      const wrong = faultIn(first.value, second.hidden ? '' : second.value)
      if (wrong) return { wrong }
      const [a, b] = [boundOf(first.value), second.hidden ? undefined : boundOf(second.value)]
      // This stands after the check for faults, so a mistyped value gets its own message and only
      // one without a bound is asked for here.
      if (a === undefined) return { wrong: _t('Qiymatni kiriting') }
      if (!second.hidden && b === undefined) return { wrong: _t('Ikkinchi qiymatni kiriting') }
      // The number of bounds follows the operator: one for a plain comparison, two for 'between'
      // and 'notBetween', in the order of the fields.
      return { type: 'cellIs', op: operator.value as RuleOperator, f: b === undefined ? [a] : [a, b] }
    },
  }
}

function byText(): Condition {
  const kind = dropDown<CfType>(
    [
      ['containsText', _t('oʻz ichiga oladi')],
      ['notContainsText', _t('oʻz ichiga olmaydi')],
      ['beginsWith', _t('bilan boshlanadi')],
      ['endsWith', _t('bilan tugaydi')],
    ],
    'containsText',
    condition(),
  )
  const text = input({ 'aria-label': _t('Matn') })
  return { elements: [kind, text], rule: () => ({ type: kind.value as CfType, text: text.value }) }
}

/**
 * All periods share the type 'timePeriod'; the chosen key goes into the period field instead of
 * the type.
 */
const byDate = (): Condition =>
  oneOf<CfPeriod>(
    [
      ['today', _t('Bugun')],
      ['yesterday', _t('Kecha')],
      ['tomorrow', _t('Ertaga')],
      ['last7Days', _t('Oxirgi 7 kun')],
      ['thisWeek', _t('Shu hafta')],
      ['lastWeek', _t('Oʻtgan hafta')],
      ['thisMonth', _t('Shu oy')],
      ['lastMonth', _t('Oʻtgan oy')],
      ['nextMonth', _t('Keyingi oy')],
    ],
    period => ({ type: 'timePeriod', period }),
  )

function byRank(): Condition {
  const end = dropDown(
    [
      ['top', _t('Eng katta')],
      ['bottom', _t('Eng kichik')],
    ],
    'top',
    condition(),
  )
  const count = input({ type: 'number', min: 1, value: 10, 'aria-label': _t('Nechta') })
  const percent = tick(_t('foiz (%)'), false)
  return {
    elements: [end, count, percent.element],
    // The rank is a whole number of at least 1. An empty field or 0 falls back to 10, 2.9 becomes
    // 2, and -3 becomes 1. The flags bottom and percent are left out when they don't apply.
    rule: () => ({
      type: 'top10',
      rank: Math.max(1, Math.trunc(Number(count.value)) || 10),
      ...(end.value === 'bottom' && { bottom: true }),
      ...(percent.box.checked && { percent: true }),
    }),
  }
}

function byFormula({ r, c }: Place): Condition {
  // The field starts with an example written for the corner: for row 1 and column 1, counted from
  // zero, it is =B2>0.
  const text = input({ value: `=${addr(r, c)}>0`, 'aria-label': _t('Formula'), spellcheck: 'false' })
  return {
    elements: [text],
    rule() {
      // One leading equals sign is taken off and put back for the check, so A1>0 and =A1>0 are
      // read alike. The rule stores the formula without the sign, and describeRule puts it in
      // front again.
      const formula = text.value.trim().replace(/^=/, '')
      const wrong = faultIn(`=${formula}`)
      return wrong ? { wrong } : { type: 'expression', f: [fromTyped(formula)] }
    },
  }
}

function byBar(): Condition {
  const color = h('input', { type: 'color', value: BAR_COLOR, 'aria-label': _t('Rang') })
  return {
    elements: [color],
    // No fault can come from here, because a colour input always holds a valid colour. The ends of
    // the bar are the lowest and the highest value.
    rule: () => ({ type: 'dataBar', cfvo: [{ t: 'min' }, { t: 'max' }], colors: [color.value] }),
  }
}
