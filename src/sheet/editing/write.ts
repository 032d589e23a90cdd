// Typed text on its way into a cell of the model.
import { NumFmt } from '../../formula/number-format'
import { editCell } from '../model/cells'
import type { TypedInput } from '../model/typed-input'
import type { CellStyle, SheetModel } from '../model/workbook'
import type { Place } from '../screen/screen'

/** Stores what a text was read as. A date or a percentage brings its look, unless the cell has one of the kind. */
export function writeInput(sheet: SheetModel, { r, c }: Place, input: TypedInput): void {
  editCell(sheet, r, c, cell => {
    cell.v = input.v
    if (!input.v || !input.fmt) return
    const { nf, ...style }: CellStyle = cell.s ?? {}
    if (nf && NumFmt.kind(nf) === input.fmt) return
    style.fmt = input.fmt
    if (input.dec !== undefined) style.dec = input.dec
    if (input.cur) style.cur = input.cur
    cell.s = style
  })
}
