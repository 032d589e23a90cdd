// How numbers read: kinds, currencies, decimals and format codes.
import { NumFmt } from '../../formula/number-format'
import { fmtGeneral } from '../../formula/numbers'
import { _t } from '../../shell/texts/translate'
import type { CellStyle } from '../../workbook/workbook'
import type { CommandTable, Run } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { applyFormatCode, styleSelection } from './style-selection'

const MONEY = '#,##0 "soʻm"'

/** What the list of kinds on the ribbon does; texts become texts for good. */
export function applyKind(screen: SheetScreen, fmt: NonNullable<CellStyle['fmt']>): void {
  // Text and general are applied as codes, where an empty one means no format.
  if (fmt === 'text' || fmt === 'general') applyFormatCode(screen, fmt === 'text' ? '@' : '')
  else
    styleSelection(screen, style => {
      // The kind replaces a code of the cell's own. If that stayed, changeDecimals would go on
      // working on it, as it looks at `nf` first.
      delete style.nf
      style.fmt = fmt
      // Decimals chosen before are kept, even 0; only a missing number becomes 2.
      if (fmt === 'number') style.dec ??= 2
    })
}

const MOST_DECIMALS = 10

/**
 * Each cell is counted from its own decimals, so a selection with one and three decimals becomes
 * two and four. The result stays between 0 and MOST_DECIMALS.
 */
const changeDecimals =
  (by: 1 | -1): Run =>
  screen =>
    styleSelection(screen, (style, r, c) => {
      const next = (decimals: number) => Math.min(Math.max(decimals + by, 0), MOST_DECIMALS)
      // With a code of its own the cell keeps its decimals in that code, and `dec` is left alone.
      if (style.nf) {
        style.nf = NumFmt.withDecimals(style.nf, next(NumFmt.decimals(style.nf)))
        return
      }
      const { fmt = 'general' } = style
      const value = screen.evaluation.value(screen.current, r, c)
      // A general number has as many decimals as it shows: 2.75 has two, so one fewer gives a
      // number format with `dec` 1. Texts and other kinds without `dec` start from 0, plain
      // numbers from 2.
      const shown = fmt === 'general' && typeof value === 'number' ? fmtGeneral(value) : ''
      style.dec = next(style.dec ?? (fmt === 'number' ? 2 : (/\.(\d+)$/.exec(shown)?.[1]?.length ?? 0)))
      // Fixed decimals need a kind that has them, so general turns into a number.
      if (fmt === 'general') style.fmt = 'number'
    })

export const numberCommands: CommandTable = {
  numFormat: {
    label: 'Son formati...',
    icon: 'more',
    keys: 'Ctrl+1',
    // The dialog is loaded only when it is first asked for.
    run: async screen => (await import('./number-format-dialog')).numberFormatDialog(screen),
  },
  fmtGeneral: { label: 'Umumiy format', keys: 'Ctrl+Shift+`', run: screen => applyFormatCode(screen, '') },
  fmtNumber: {
    label: 'Son: 1 234,00',
    keys: 'Ctrl+Shift+1',
    run: screen => applyFormatCode(screen, '#,##0.00'),
  },
  fmtTime: { label: 'Vaqt: 14:30', keys: 'Ctrl+Shift+2', run: screen => applyFormatCode(screen, 'hh:mm') },
  fmtDate: {
    label: 'Sana: 31.12.2026',
    keys: 'Ctrl+Shift+3',
    run: screen => applyFormatCode(screen, 'dd.mm.yyyy'),
  },
  fmtCurrency: {
    label: 'Pul formati',
    icon: 'money',
    keys: 'Ctrl+Shift+4',
    run: screen => applyFormatCode(screen, MONEY),
  },
  fmtPercent: {
    label: 'Foiz formati',
    icon: 'percent',
    keys: 'Ctrl+Shift+5',
    run: screen => applyKind(screen, 'percent'),
  },
  fmtThousand: {
    label: 'Xona ajratgich',
    icon: 'thousand',
    run: screen =>
      styleSelection(screen, style => {
        delete style.nf
        // Currencies and other kinds stay what they are and only get the grouping. A general cell
        // becomes a number, without decimals unless it has a count already.
        if (!style.fmt || style.fmt === 'general') {
          style.fmt = 'number'
          style.dec ??= 0
        }
        style.th = true
      }),
  },
  decInc: { label: 'Kasr xonasini oshirish', icon: 'decInc', run: changeDecimals(1) },
  decDec: { label: 'Kasr xonasini kamaytirish', icon: 'decDec', run: changeDecimals(-1) },
  currencyMenu: {
    label: 'Pul formati',
    icon: 'money',
    menu: screen =>
      (['soʻm', '$', '€', '₽', '₸'] as const).map(cur => ({
        label: cur === 'soʻm' ? _t('Soʻm (1 000 soʻm)') : cur,
        action: () =>
          styleSelection(screen, style => {
            delete style.nf
            // Only the kind and the sign are set, so decimals chosen before remain.
            Object.assign(style, { fmt: 'currency', cur })
          }),
      })),
  },
}
