// Number formats as the sheet and the outside world use them.
import { decimals, kind, withDecimals } from './decimals'
import { format, general } from './format'
import { days, months, shortDays, shortMonths } from './names'

export const NumFmt = {
  format,
  kind,
  decimals,
  withDecimals,
  general,
  get MONTHS() {
    return months()
  },
  get MONTHS3() {
    return shortMonths()
  },
  get DAYS() {
    return days()
  },
  get DAYS3() {
    return shortDays()
  },
}
