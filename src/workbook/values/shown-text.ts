// What a cell of a sheet shows.
import type { Scalar } from '../../formula/values'
import { cellAt } from '../cells'
import type { SheetModel } from '../workbook'
import { display } from './display'

/**
 * The value comes from `valueAt`, not from the raw text of the cell; the sheet gives only the
 * style.
 */
export const shownText = (
  sheet: SheetModel,
  valueAt: (r: number, c: number) => Scalar | undefined,
  r: number,
  c: number,
): string => display(valueAt(r, c), cellAt(sheet, r, c)?.s).text
