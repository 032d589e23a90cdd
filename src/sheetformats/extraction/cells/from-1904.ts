// Some workbooks count their days from 1904 on.
import { kind } from '../../../formula/number-format/decimals'
import { FOUR_YEARS } from '../../read/tools/days-since-1904'
import type { RawCell } from '../raw-book'

/** A cell that shows a day goes on to show the same. */
export function countFrom1900(cell: RawCell): void {
  const isDay = cell.t === 'n' && typeof cell.z === 'string' && ['date', 'datetime'].includes(kind(cell.z))
  if (!isDay) return
  cell.v = Number(cell.text ?? cell.v) + FOUR_YEARS
  cell.text = undefined
}
