// Conditional formats: what they make of the cells, and the menu that makes, orders and removes them.
import { _t } from '../../shell/texts/translate'
import { overlap } from '../../workbook/areas/areas'
import { ruleLook } from '../../workbook/rules/looks'
import { rangesOf } from '../../workbook/rules/ranges'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import type { RuleKind } from './conditions'
import { setRules } from './set-rules'

/**
 * Joins the screen's hooks with the look of a cell under the sheet's rules, and hands back the
 * commands for the caller to register.
 */
export function startRules(screen: SheetScreen): CommandTable {
  screen.join({
    ruleLook(si, r, c) {
      // Workbook and sheet are looked up on each call, not kept, so the answer follows the
      // screen's present workbook. An index without a sheet gives null.
      const sheet = screen.workbook.sheets[si]
      return sheet ? ruleLook(screen.evaluation, sheet, si, r, c) : null
    },
  })
  return ruleCommands
}

/** A rule that reaches into the selection goes whole. */
function clearRules(screen: SheetScreen, everywhere: boolean): void {
  const { sheet, selection } = screen
  const before = sheet.cf ?? []
  // One rule may cover several ranges, and touching one of them is enough: a rule for A1:A5 and
  // C1:C5 goes whole when only C3 is selected.
  const left = everywhere
    ? []
    : before.filter(rule => !rangesOf(rule.sqref).some(range => overlap(range, selection)))
  // The filter can only remove, so a shorter list is the sign of a change. When nothing was hit,
  // no undo step is made.
  if (left.length < before.length) changeWorkbook(screen, () => setRules(screen, left))
}

const ruleCommands: CommandTable = {
  cfMenu: {
    label: 'Shartli formatlash',
    short: 'Shartli\nformatlash',
    icon: 'rules',
    menu(screen) {
      // The dialog's code is loaded when an entry is chosen. RuleKind is imported as a type only,
      // so it doesn't pull the conditions in earlier.
      const ask = (label: string, kind: RuleKind) => ({
        label,
        action: async () => (await import('./rule-dialog')).askRule(screen, kind),
      })
      // The kinds 'avg' and 'blank' have no entry of their own; they are reached through the list
      // inside the dialog.
      return [
        ask(_t('Katta / kichik / teng...'), 'cell'),
        ask(_t('Matn boʻyicha...'), 'text'),
        ask(_t('Sana boʻyicha...'), 'date'),
        ask(_t('Eng katta / eng kichik...'), 'top'),
        ask(_t('Takroriy qiymatlar...'), 'dup'),
        ask(_t('Formula bilan...'), 'formula'),
        '-',
        ask(_t('Rang shkalasi'), 'scale'),
        ask(_t('Maʼlumot chiziqlari'), 'bar'),
        ask(_t('Belgilar toʻplami'), 'icons'),
        '-',
        {
          label: _t('Qoidalarni boshqarish...'),
          action: async () => (await import('./manager')).manageRules(screen),
        },
        { label: _t('Belgilangan qismdan tozalash'), action: () => clearRules(screen, false) },
        { label: _t('Butun varaqdan tozalash'), action: () => clearRules(screen, true) },
      ]
    },
  },
}
