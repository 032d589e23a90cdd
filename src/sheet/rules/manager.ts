// The list of a sheet's conditional formats: their order is their strength.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { modal } from '../../shell/ui/modal'
import type { CfRule } from '../../workbook/tool-records'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'
import { describeRule } from './describe'
import { askRule } from './rule-dialog'
import { setRules } from './set-rules'
import { swatchOf } from './swatch'

/**
 * Edits a copy of the list while the dialog is open and writes it back in one change at the end,
 * so a whole session of moves and deletions is one undo step and cancelling leaves the sheet as it
 * was.
 */
export async function manageRules(screen: SheetScreen): Promise<void> {
  const { sheet } = screen
  const before = sheet.cf ?? []
  // The array is new but the rules in it are the same objects, which the comparison after the
  // dialog relies on.
  const rules = [...before]
  const list = h('div', { class: 'rule-list' })

  // The handler is bound to the index its row was drawn with. At either end the neighbour is
  // undefined and nothing happens.
  const swap = (i: number, step: -1 | 1) => () => {
    const [one, other] = [rules[i], rules[i + step]]
    if (!one || !other) return
    rules[i] = other
    rules[i + step] = one
    show()
  }
  const button = (name: string, title: string, onclick: () => void) =>
    h('button', { type: 'button', class: 'btn', title, 'aria-label': title, html: icon(name), onclick })
  const row = (rule: CfRule, i: number) =>
    h(
      'div',
      { class: 'rule-row' },
      h('span', { class: 'rule-preview', style: swatchOf(rule) }, 'Aa'),
      h('span', { class: 'rule-text' }, describeRule(rule)),
      h('span', { class: 'muted small' }, rule.sqref),
      button('up', _t('Yuqoriga (ustunroq)'), swap(i, -1)),
      button('down', _t('Pastga'), swap(i, 1)),
      button('close', _t('Oʻchirish'), () => {
        // The index still fits because show() redraws the rows after each move or deletion and
        // gives them new handlers.
        rules.splice(i, 1)
        show()
      }),
    )
  function show(): void {
    const none = h('p', { class: 'muted' }, _t('Bu varaqda shartli formatlash qoidalari yoʻq'))
    list.replaceChildren(...(rules.length > 0 ? rules.map(row) : [none]))
  }
  show()

  const note = h('p', { class: 'muted small' }, _t('Yuqoridagi qoida ustun turadi.'))
  const answer = await modal<'ok' | 'new' | null>(
    _t('Shartli formatlash qoidalari'),
    h('div', { class: 'rule-manager' }, list, note),
    [
      { label: _t('Bekor qilish'), value: null },
      { label: _t('Yangi qoida...'), value: 'new' },
      { label: 'OK', value: 'ok', primary: true },
    ],
  )
  // A deletion shows in the length, a move in the identity of the rules. Moving a rule down and up
  // again leaves both equal, so no undo step is made.
  const isChanged = rules.length !== before.length || rules.some((rule, i) => rule !== before[i])
  // Both 'ok' and 'new' keep the edits. They must be stored before askRule, which puts its rule in
  // front of what sheet.cf holds then.
  if (answer && isChanged) changeWorkbook(screen, () => setRules(screen, rules))
  // askRule gives the focus back to the screen itself when it ends.
  if (answer === 'new') await askRule(screen)
  else screen.focus()
}
