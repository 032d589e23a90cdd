// The dialog for what may be typed into cells. A rule that stands there already is shown as it is typed.

import { fromTyped } from '../../formula/rewriting/typed-form'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { overlap } from '../../workbook/areas/areas'
import { rangesOf } from '../../workbook/rules/ranges'
import { boundOf, faultIn, typedBound } from '../../workbook/rules/typed-values'
import type { DvRule, RuleOperator } from '../../workbook/tool-records'
import { ruleAt } from '../../workbook/validation/check'
import { LONGEST_LIST } from '../../workbook/validation/choices'
import type { CellStyle } from '../../workbook/workbook'
import { isSingle } from '../grid/places/merges'
import { operators, selectionText, takesTwo, typedRanges } from '../rules/operators'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/**
 * null is the answer of someone who leaves the dialog without changing a rule.
 */
type Answer = 'ok' | 'remove' | null

/**
 * The fields are built once, from the rule of the active cell, and are read only when a button is
 * pressed. take then puts the condition and the messages together into one rule.
 */
export async function askValidation(screen: SheetScreen): Promise<void> {
  const { sheet, active, selection } = screen
  const before = ruleAt(sheet, active.r, active.c)
  // With a single cell selected, the range of its whole rule is offered, so the rule is edited for
  // all its cells and not for this one alone. A larger selection is taken as it is.
  const cells = before && isSingle(sheet.merges, selection) ? before.sqref : selectionText(screen)
  const range = h('input', { class: 'inp', value: cells, spellcheck: 'false' })
  const condition = conditionFields(before)
  const message = messageFields(before)
  const body = h(
    'div',
    { class: 'tool-dialog' },
    field(_t('Diapazon'), range),
    condition.element,
    message.element,
  )
  // Each call shows the same body, so what was typed still stands there when the dialog comes
  // back.
  const ask = () =>
    modal<Answer>(_t('Maʼlumotlarni tekshirish'), body, [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Qoidani olib tashlash'), value: 'remove', danger: true },
      { label: 'OK', value: 'ok', primary: true },
    ])
  // Only a fault marked again brings the dialog back. Giving up, success and the other faults end
  // the loop after one round.
  for (;;) {
    const answer = await ask()
    const fault = answer && take(answer)
    if (fault) toast(fault.wrong, fault.again ? 7000 : 3500)
    if (!fault?.again) break
  }
  screen.focus()

  /** Changes the rules, or tells what is wrong with the new one. */
  function take(wanted: 'ok' | 'remove'): Wrong | undefined {
    const sqref = typedRanges(range.value)
    if (!sqref) return { wrong: _t('Maydon notoʻgʻri: {v}', { v: range.value }) }
    // For a removal there is no new condition to check: the rule is null, and the steps below only
    // take old rules away.
    const rule = wanted === 'ok' ? condition.rule() : null
    if (rule && 'wrong' in rule) return rule
    const texts = message.texts()
    // A rule that allows any value and has no prompt would do nothing, so it isn't stored.
    // Pressing OK with it works like a removal.
    const added = rule && (rule.type !== 'any' || texts.showPrompt) ? [{ sqref, ...rule, ...texts }] : []
    // An old rule that shares even one cell with the new ranges goes as a whole: a rule for A1:A10
    // is dropped when A5 gets one.
    const others = (sheet.dv ?? []).filter(
      one => !rangesOf(one.sqref).some(old => rangesOf(sqref).some(cell => overlap(old, cell))),
    )
    const rules = [...others, ...added]
    // No rules before and none after: the workbook isn't changed at all.
    if (rules.length + (sheet.dv?.length ?? 0) === 0) return undefined
    changeWorkbook(screen, () => {
      // The last rule takes the field dv with it. markWrong tells a sheet without rules by the
      // missing field, and an empty list would pass for rules.
      if (rules.length > 0) sheet.dv = rules
      else delete sheet.dv
    })
    return undefined
  }
}

type Type = DvRule['type']

/** In what form the bounds of a kind are typed. */
const STYLES: Partial<Record<Type, CellStyle>> = { date: { fmt: 'date' }, time: { fmt: 'time' } }

/** What is wrong with a rule. `again`: so much was typed that the dialog comes back with it. */
interface Wrong {
  wrong: string
  again?: true
}

/**
 * The half of a rule that conditionFields yields; the messages and the blank setting come from
 * messageFields.
 */
type Condition = Pick<DvRule, 'type' | 'op' | 'f1' | 'f2' | 'noDrop'>

function conditionFields(before: DvRule | undefined) {
  const types: readonly (readonly [Type, string])[] = [
    ['list', _t('Roʻyxat')],
    ['whole', _t('Butun son')],
    ['decimal', _t('Son (kasr bilan)')],
    ['date', _t('Sana')],
    ['time', _t('Vaqt')],
    ['textLength', _t('Matn uzunligi')],
    ['custom', _t('Formula')],
    ['any', _t('Istalgan qiymat')],
  ]
  const type = dropDown(types, before?.type ?? 'list')
  const operator = dropDown(operators(), before?.op ?? 'between', { 'aria-label': _t('Shart') })
  // Set only for dates and times, so that their stored bounds are shown in the form in which
  // people type them.
  const style = before && STYLES[before.type]
  const input = (value: string, label: string) =>
    h('input', { class: 'inp', value, 'aria-label': label, spellcheck: 'false' })
  const first = input(typedBound(before?.f1, style), _t('Qiymat'))
  const second = input(typedBound(before?.f2, style), _t('ikkinchi qiymat'))
  // The tick says the opposite of the stored field: it is on unless noDrop is true.
  const button = tick(_t('Katakda tanlash tugmasi'), !before?.noDrop)
  const place = h('div', { class: 'tool-part' })

  // The same inputs are moved between the layouts, so a typed text outlives a change of the kind.
  // Whether the second bound is hidden follows the operator alone, even for kinds that show no
  // operator.
  const show = () => {
    first.placeholder = type.value === 'list' ? _t('masalan: Ha,Yoʻq yoki =$E$1:$E$10') : ''
    second.hidden = !takesTwo(operator.value)
    if (type.value === 'list')
      place.replaceChildren(field(_t('Qiymatlar (vergul bilan yoki diapazon)'), first), button.element)
    else if (type.value === 'custom') place.replaceChildren(field(_t('Formula (TRUE boʻlsa toʻgʻri)'), first))
    else if (type.value === 'any') place.replaceChildren()
    else
      place.replaceChildren(
        h(
          'div',
          { class: 'field' },
          h('span', null, _t('Shart')),
          h('div', { class: 'rule-condition' }, operator, first, second),
        ),
      )
  }
  type.addEventListener('change', show)
  operator.addEventListener('change', show)
  // Called once by hand, since no change event comes before the user's first choice.
  show()

  function rule(): Condition | Wrong {
    const kind = type.value as Type
    const text = first.value.trim()
    if (kind === 'any') return { type: kind }
    // undefined means that plain values were typed, and an empty text that a formula is wanted but
    // nothing was written. =$E$1:$E$10 gives $E$1:$E$10, while Ha,Yoʻq gives undefined; a custom
    // rule is a formula with or without the sign.
    const formula = kind === 'custom' || text.startsWith('=') ? text.replace(/^=/, '') : undefined
    // The kind is tested besides hidden, because the second field may count as shown while a list
    // or a formula fills the dialog.
    const hasSecond = !second.hidden && kind !== 'custom' && kind !== 'list'
    const wrong = faultIn(formula ? `=${formula}` : '', hasSecond ? second.value : '')
    if (wrong) return { wrong }
    if (kind === 'list') {
      // Here ";" parts most other things, so many part choices by it, too.
      const signed = text.replaceAll('"', '')
      // A comma anywhere wins, and semicolons then stay part of the choices. Without one, "Ha;
      // Yoʻq;" becomes "Ha,Yoʻq": blanks around the signs go, and so do empty choices.
      const choices = signed.includes(',')
        ? signed
        : signed
            .split(/\s*;\s*/)
            .filter(Boolean)
            .join(',')
      // Commas and blanks alone make no choice, so ", ," counts as empty.
      if (!choices.replace(/[,\s]/g, '')) return { wrong: _t('Roʻyxat boʻsh') }
      // The limit is on the signs of the joined text, not on the number of choices, and doesn't
      // touch a range. A long list is tedious to type again, hence again.
      if (formula === undefined && choices.length > LONGEST_LIST)
        return {
          wrong: _t(
            'Fayllarga {n} belgidan uzun roʻyxat sigʻmaydi. Qiymatlarni kataklarga yozib, diapazonini koʻrsating.',
            {
              n: LONGEST_LIST,
            },
          ),
          again: true,
        }
      // Plain choices are stored between quotation marks, which is why marks inside them were
      // taken out above. A range is stored as a formula without its equals sign.
      const f1 = formula === undefined ? `"${choices}"` : fromTyped(formula)
      return { type: kind, f1, ...(!button.box.checked && { noDrop: true }) }
    }
    if (kind === 'custom') {
      return formula ? { type: kind, f1: fromTyped(formula) } : { wrong: _t('Qiymatni kiriting') }
    }
    const [f1, f2] = [boundOf(text), second.hidden ? undefined : boundOf(second.value)]
    // A bound is missing only when it is undefined, and the second one is demanded only while its
    // field is shown.
    if (f1 === undefined || (!second.hidden && f2 === undefined)) return { wrong: _t('Qiymatni kiriting') }
    return { type: kind, op: operator.value as RuleOperator, f1, ...(f2 !== undefined && { f2 }) }
  }
  const element = h('div', { class: 'tool-part' }, field(_t('Ruxsat etiladi'), type), place)
  return { element, rule }
}

function messageFields(before: DvRule | undefined) {
  // For a new rule both ticks start on. For an old one they are on only where the field is true,
  // as texts leaves the field out instead of storing false.
  const blank = tick(_t('Boʻsh qoldirishga ruxsat'), before ? before.blank === true : true)
  const tells = tick(_t('Notoʻgʻri qiymatda xabar chiqarish'), before ? before.showErr === true : true)
  const kind = dropDown(
    [
      ['stop', _t('Toʻxtatish')],
      ['warning', _t('Ogohlantirish')],
      ['information', _t('Maʼlumot')],
    ],
    before?.errorStyle ?? 'stop',
  )
  const error = h('input', {
    class: 'inp',
    value: before?.error ?? '',
    placeholder: _t('Masalan: Baho 2 dan 5 gacha boʻlishi kerak'),
  })
  const prompt = h('input', {
    class: 'inp',
    value: before?.prompt ?? '',
    placeholder: _t('Katak tanlanganda koʻrsatiladigan yoʻriqnoma'),
  })
  // Gives only the fields that are in force. Without the tick for errors, a typed error text and
  // the chosen kind of message are dropped.
  const texts = (): Partial<DvRule> => {
    const [wrong, help] = [error.value.trim(), prompt.value.trim()]
    // The dialog has no fields for the titles. They are carried over from the old rule, each only
    // as long as the text it belongs to is still there.
    const { errorTitle, promptTitle } = before ?? {}
    return {
      ...(blank.box.checked && { blank: true }),
      ...(tells.box.checked && {
        showErr: true,
        errorStyle: kind.value as NonNullable<DvRule['errorStyle']>,
      }),
      ...(tells.box.checked && wrong && { error: wrong, ...(errorTitle && { errorTitle }) }),
      ...(help && { showPrompt: true, prompt: help, ...(promptTitle && { promptTitle }) }),
    }
  }
  const element = h(
    'div',
    { class: 'tool-part' },
    h('div', null, blank.element, tells.element),
    field(_t('Xabar turi'), kind),
    field(_t('Xato xabari'), error),
    field(_t('Kiritish yoʻriqnomasi'), prompt),
  )
  return { element, texts }
}
