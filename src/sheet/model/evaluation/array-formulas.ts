// The formulas of a sheet that may give an array. They are looked for once; later only changed texts are.
import { addr, parseAddr } from '../../../formula/addresses'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { cellAt, everyCell, isFormula, takeChangedTexts } from '../cells'
import type { SheetModel } from '../workbook'
import { formulaMayGiveArray } from './may-give-array'

const found = new WeakMap<SheetModel['cells'], Set<string>>()

export function arrayFormulas(
  sheet: SheetModel,
  treeOf: (formula: string) => FormulaAst,
): { r: number; c: number }[] {
  const changed = takeChangedTexts(sheet)
  let known = found.get(sheet.cells)
  if (known && changed)
    for (const address of changed) {
      const place = parseAddr(address)
      const text = place && cellAt(sheet, place.r, place.c)?.v
      if (isFormula(text) && formulaMayGiveArray(text, treeOf)) known.add(address)
      else known.delete(address)
    }
  else {
    const all = new Set<string>()
    everyCell(sheet, ({ v }, r, c) => {
      if (isFormula(v) && formulaMayGiveArray(v, treeOf)) all.add(addr(r, c))
    })
    known = all
    found.set(sheet.cells, known)
  }
  return [...known].flatMap(address => parseAddr(address) ?? [])
}
