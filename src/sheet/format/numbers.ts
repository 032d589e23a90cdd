// How numbers read: kinds, currencies, decimals and format codes.
import { NumFmt } from '../../formula/number-format'
import { fmtGeneral } from '../../formula/numbers'
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import type { CellStyle } from '../model/workbook'
import type { Command, CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { numberFormatDialog } from './number-format-dialog'
import { applyFormatCode, styleSelection } from './style-selection'

const MONEY = '#,##0 "soʻm"'

/** What the list of kinds on the ribbon does; texts become texts for good. */
export function applyKind(screen: SheetScreen, fmt: NonNullable<CellStyle['fmt']>): void {
  if (fmt === 'text' || fmt === 'general') applyFormatCode(screen, fmt === 'text' ? '@' : '')
  else
    styleSelection(screen, style => {
      delete style.nf
      style.fmt = fmt
      if (fmt === 'number') style.dec ??= 2
    })
}

const MOST_DECIMALS = 10

const changeDecimals =
  (by: 1 | -1): Command =>
  screen =>
    styleSelection(screen, (style, r, c) => {
      const next = (decimals: number) => Math.min(Math.max(decimals + by, 0), MOST_DECIMALS)
      if (style.nf) {
        style.nf = NumFmt.withDecimals(style.nf, next(NumFmt.decimals(style.nf)))
        return
      }
      const { fmt = 'general' } = style
      const value = screen.evaluation.value(screen.current, r, c)
      const shown = fmt === 'general' && typeof value === 'number' ? fmtGeneral(value) : ''
      style.dec = next(style.dec ?? (fmt === 'number' ? 2 : (/\.(\d+)$/.exec(shown)?.[1]?.length ?? 0)))
      if (fmt === 'general') style.fmt = 'number'
    })

export const numberCommands: CommandTable = {
  numFormat: screen => numberFormatDialog(screen),
  formatCode: (screen, { value = '' }) => applyFormatCode(screen, value),
  fmtPercent: screen => applyKind(screen, 'percent'),
  fmtCurrency: screen => applyFormatCode(screen, MONEY),
  fmtThousand: screen =>
    styleSelection(screen, style => {
      delete style.nf
      if (!style.fmt || style.fmt === 'general') {
        style.fmt = 'number'
        style.dec ??= 0
      }
      style.th = true
    }),
  decInc: changeDecimals(1),
  decDec: changeDecimals(-1),
  currencyMenu: (screen, { anchor = null }) =>
    menu(
      anchor,
      (['soʻm', '$', '€', '₽', '₸'] as const).map(cur => ({
        label: cur === 'soʻm' ? _t('Soʻm (1 000 soʻm)') : cur,
        action: () =>
          styleSelection(screen, style => {
            delete style.nf
            Object.assign(style, { fmt: 'currency', cur })
          }),
      })),
    ),
}
