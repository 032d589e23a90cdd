// Array formulas that fill an area together, as their file has it. Such an area is one thing: none of its cells changes alone.
import { isBound, isStored } from '../../formula/rewriting/stored-form'
import { encloses, overlap } from '../areas/areas'
import { cellAt, isFormula } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { arrayFormulas } from './array-formulas'
import { parsed } from './formula-trees'

/** The area that the formula in a cell fills together with others; undefined for all other cells. */
export function jointArea(sheet: SheetModel, r: number, c: number): CellArea | undefined {
  const text = cellAt(sheet, r, c)?.v
  if (!isFormula(text) || !(isBound(text.slice(1)) || isStored(text.slice(1)))) return undefined
  const tree = parsed(text.slice(1))
  if (tree.t !== 'fn') return undefined
  const [, second, third] = tree.args
  const [height, width] =
    second?.t === 'arr'
      ? [second.rows.length, second.rows[0]?.length ?? 1]
      : second?.t === 'num' && third?.t === 'num'
        ? [second.v, third.v]
        : [1, 1]
  return height * width > 1 ? { r1: r, c1: c, r2: r + height - 1, c2: c + width - 1 } : undefined
}

/** Those that have a part in an area. */
export const jointAreasIn = (sheet: SheetModel, area: CellArea): CellArea[] =>
  arrayFormulas(sheet, () => false).flatMap(({ r, c }) => {
    const joint = jointArea(sheet, r, c)
    return joint && overlap(joint, area) ? joint : []
  })

/** One that a change of an area would tear. */
export const tornBy = (sheet: SheetModel, area: CellArea): CellArea | undefined =>
  jointAreasIn(sheet, area).find(joint => !encloses(area, joint))
