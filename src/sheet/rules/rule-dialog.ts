// The dialog for a new conditional format: its cells, its condition, and what it makes of them.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { CfRule } from '../../workbook/tool-records'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'
import { conditions, isScaled, type RuleKind } from './conditions'
import { selectionText, typedRanges } from './operators'
import { CUSTOM, styles } from './presets'
import { lookOf } from './swatch'

/**
 * Builds the dialog, waits for its answer and then adds one rule or tells why it can't. The kind
 * in `first` is only where the list starts; the user may pick another.
 */
export async function askRule(screen: SheetScreen, first: RuleKind = 'cell'): Promise<void> {
  const { sheet, selection } = screen
  const range = h('input', { class: 'inp', value: selectionText(screen), spellcheck: 'false' })
  // The top left cell of the selection is the one that the formula kind writes its example for.
  const kinds = conditions({ r: selection.r1, c: selection.c1 })
  const names = Object.keys(kinds) as RuleKind[]
  // The controls of every kind are made once, at the start. Switching only swaps which of them are
  // in the dialog, so a value typed under one kind is still there when the user comes back to it.
  const made = Object.fromEntries(names.map(name => [name, kinds[name].make()]))
  const kind = dropDown(
    names.map(name => [name, kinds[name].label]),
    first,
  )
  const place = h('div', { class: 'rule-condition' })
  const format = formatFields()
  const condition = h('span')
  const show = () => {
    condition.textContent = conditionName(kind.value)
    place.replaceChildren(...(made[kind.value]?.elements ?? []))
    format.element.hidden = isScaled(kind.value)
  }
  kind.addEventListener('change', show)
  show()

  // The promise is kept rather than awaited at once, so that the focus can be set while the dialog
  // is still open.
  const answer = modal(
    _t('Shartli formatlash — yangi qoida'),
    h(
      'div',
      { class: 'tool-dialog' },
      field(_t('Diapazon'), range),
      field(_t('Qoida turi'), kind),
      h('div', { class: 'field' }, condition, place),
      format.element,
    ),
    [
      { label: _t('Bekor qilish'), value: false },
      { label: 'OK', value: true, primary: true },
    ],
  )
  // Cells and kind are mostly right already: the value is typed at once.
  ;(place.querySelector<HTMLElement>('input:not([type="color"])') ?? place.querySelector('select'))?.focus()
  if (await answer) {
    // The fields are read only after OK. The dialog has been answered by then, so a fault is told
    // in a toast and no rule is added.
    const wrong = take()
    if (wrong) toast(wrong, 3500)
  }
  screen.focus()

  /** Adds the rule, or tells what is wrong with it. */
  function take(): string | undefined {
    // The range may have been edited by hand; null means that no range could be read from it, and
    // the message quotes what was typed.
    const sqref = typedRanges(range.value)
    if (!sqref) return _t('Maydon notoʻgʻri: {v}', { v: range.value })
    const rule = made[kind.value]?.rule()
    // The key 'wrong' tells a message from a rule. Past this line the value is a rule that lacks
    // only its cells.
    if (!rule || 'wrong' in rule) return rule?.wrong
    // Scales, bars and icons get no style key at all, whatever the hidden format fields still
    // hold.
    const style = isScaled(kind.value) ? {} : { style: format.style() }
    // The checks above come first, so a rejected rule leaves no checkpoint behind.
    changeWorkbook(screen, () => {
      // The newest rule is the strongest.
      sheet.cf = [{ sqref, ...rule, ...style }, ...(sheet.cf ?? [])]
    })
    return undefined
  }
}

/**
 * Returns the controls and a reader for them; style() works out the format from what is chosen at
 * the time of the call.
 */
function formatFields() {
  const presets = styles()
  const list = dropDown(
    presets.map(([key, label]) => [key, label]),
    'red',
    { 'aria-label': _t('Format') },
  )
  const color = (label: string, value: string) => {
    const input = h('input', { type: 'color', value })
    return { input, element: h('label', { class: 'choice' }, label, input) }
  }
  // These are the colours of the preset 'red', which the list starts with, so going straight to
  // the user's own colours begins from the same look.
  const [fill, ink] = [color(_t('Fon:'), '#ffc7ce'), color(_t('Matn:'), '#9c0006')]
  const own = h('div', { class: 'rule-colors' }, fill.element, ink.element)
  const preview = h('span', { class: 'rule-preview' }, '1 234')

  // A preset is copied, so the rule doesn't share its object. The user's own format always has
  // both colours and never bold.
  const style = (): NonNullable<CfRule['style']> =>
    list.value === CUSTOM
      ? { bg: fill.input.value, fc: ink.input.value }
      : { ...presets.find(([key]) => key === list.value)?.[2] }
  const show = () => {
    own.hidden = list.value !== CUSTOM
    // lookOf gives all three properties each time, so nothing stays from the look before: going
    // from 'bold' to 'red' sets the weight back to 400.
    Object.assign(preview.style, lookOf(style()))
  }
  // Colour inputs send 'input' while the colour is still being picked, so the preview follows
  // along.
  for (const control of [list, fill.input, ink.input]) control.addEventListener('input', show)
  show()
  const element = h(
    'div',
    { class: 'field' },
    h('span', null, _t('Format')),
    h('div', { class: 'rule-format' }, list, preview),
    own,
  )
  return { element, style }
}

/** Bars, scales and sets of icons have no condition: what is chosen is how they look. */
const conditionName = (kind: string): string =>
  kind === 'icons' ? _t('Toʻplam') : isScaled(kind) ? _t('Rang') : _t('Shart')
