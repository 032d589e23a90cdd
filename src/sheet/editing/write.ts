// Typed text on its way into cells: read, checked against protection, stored as one step for undo.
import { shift } from '../../formula/rewriting/rewrite'
import { withoutSheetRanges } from '../../formula/rewriting/sheet-ranges'
import { bound } from '../../formula/rewriting/stored-form'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { wholeLinesUsed } from '../../workbook/areas/areas'
import { cellAt, columnWidth, editCell, isFormula, rowHeight } from '../../workbook/cells'
import { jointArea } from '../../workbook/evaluation/joint-arrays'
import { isFitted } from '../../workbook/places/geometry'
import { takeFormat } from '../../workbook/values/formula-format'
import { isDayBesideDays, wholeDate } from '../../workbook/values/number-texts'
import { normalizeInput } from '../../workbook/values/typed-input'
import { type TypedInput, takeTyped } from '../../workbook/values/typed-value'
import type { CellArea, CellStyle, SheetModel } from '../../workbook/workbook'
import { mergeAt, oneCell } from '../grid/places/merges'
import { changeWorkbook, shownParts } from '../screen/change'
import type { Place, SheetScreen } from '../screen/screen'
import { changeTable } from './into-table'

/** Writes a text as if it were typed into a cell. False, with the reason told, when it can't be. */
export function writeTyped(screen: SheetScreen, place: Place, text: string): boolean {
  const { sheet } = screen
  const before = cellAt(sheet, place.r, place.c)
  const input = isDayBesideDays(sheet, place.r, place.c, text)
    ? { v: `'${text}` }
    : read(screen, wholeDate(sheet, place.r, place.c, text), before?.s)
  if (!input) return false
  if ((input.v ?? '') === (before?.v ?? '') && !input.fmt) return true
  // A formula in place of one that fills an area does the same.
  const joint = isFormula(input.v) ? jointArea(sheet, place.r, place.c) : undefined
  if (joint && input.v)
    input.v = `=${bound(input.v.slice(1), joint.r2 - joint.r1 + 1, joint.c2 - joint.c1 + 1)}`
  const area = joint ?? oneCell(place)
  // A row that took its height by itself takes it anew where texts may need more than a line.
  const fitsAnew = isFitted(sheet, place.r) && before?.s?.wrap === true
  const write = () => {
    store(screen, place, input)
    if (!fitsAnew) return
    delete sheet.rowH[place.r]
    delete sheet.fittedH?.[place.r]
  }
  return changeTable(screen, area, write, { layout: fitsAnew })
}

/** The cells that a formula typed here fills. */
export const ownArea = (sheet: SheetModel, place: Place): CellArea =>
  jointArea(sheet, place.r, place.c) ?? oneCell(place)

/** Writes a text into every selected cell that is seen; a formula follows from the cell where it was typed. */
export function writeSelection(screen: SheetScreen, from: Place, text: string): boolean {
  const { sheet, selection } = screen
  if (!screen.canEdit()) return false
  const inputs: [Place, TypedInput][] = []
  const area = wholeLinesUsed(selection, screen.evaluation.extent(screen.current))
  for (const place of shownParts(screen, area).flatMap(part => [...ownCells(sheet, part)])) {
    if (rowHeight(sheet, place.r) === 0 || columnWidth(sheet, place.c) === 0) continue
    const moved = isFormula(text) ? `=${shift(text.slice(1), place.r - from.r, place.c - from.c)}` : text
    const input = read(screen, moved, cellAt(sheet, place.r, place.c)?.s)
    if (!input) return false
    inputs.push([place, input])
  }
  return changeWorkbook(screen, () => {
    for (const [place, input] of inputs) store(screen, place, input)
  })
}

/** What a text is to the cell; null, with the reason told, for a formula that can't be read. */
function read({ workbook }: SheetScreen, text: string, style?: CellStyle): TypedInput | null {
  try {
    if (!isFormula(text)) return normalizeInput(text, style)
    const names = workbook.sheets.map(({ name }) => name)
    return normalizeInput(withoutSheetRanges(text, names, ';'), style)
  } catch (problem) {
    const msg = problem instanceof Error ? problem.message : `${problem}`
    toast(_t('Formulada xato: {msg}', { msg }), 3500)
    return null
  }
}

function store(screen: SheetScreen, { r, c }: Place, input: TypedInput): void {
  const { sheet, current, workbook, evaluation } = screen
  editCell(sheet, r, c, cell => {
    takeTyped(cell, input)
    takeFormat(cell, current, workbook, evaluation)
  })
}

/** The cells of an area that no merge covers. */
function* ownCells({ merges }: SheetModel, { r1, c1, r2, c2 }: CellArea): Generator<Place> {
  for (let r = r1; r <= r2; r++)
    for (let c = c1; c <= c2; c++) {
      const merge = mergeAt(merges, { r, c })
      if (!merge || (merge.r1 === r && merge.c1 === c)) yield { r, c }
    }
}
