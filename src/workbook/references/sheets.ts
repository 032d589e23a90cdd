// The sheets of a workbook: their names, and sheets that come, go or move. References follow a renamed sheet
// and are lost with a deleted one.
import { dropSheet, renameSheet as renamedIn } from '../../formula/rewriting/names'
import { overSheets } from '../../formula/rewriting/sheet-ranges'
import { _t } from '../../shell/texts/translate'
import { cellsNow, cellsOf } from '../cells'
import { moveLuggage } from '../luggage/move-luggage'
import { newSheet, type SheetModel, type Workbook } from '../workbook'
import { findName } from './names'
import { changeReferences, charts } from './references'

const LONGEST_NAME = 31

/** A typed name as a sheet may have it; nothing may be left of it. */
export const cleanSheetName = (typed: string): string =>
  cut(typed.replace(/[\\/*?:[\]]/g, '').trim())
    .trim()
    // An apostrophe at the ends would be taken for a quotation mark in formulas.
    .replace(/^'|'$/g, 'ʻ')

/** Without leaving half of a sign that takes two places. */
const cut = (name: string, length = LONGEST_NAME): string =>
  name.slice(0, length).replace(/[\ud800-\udbff]$/, '')

export function findSheet({ sheets }: Workbook, name: string): SheetModel | undefined {
  const wanted = name.toLowerCase()
  return sheets.find(sheet => sheet.name.toLowerCase() === wanted)
}

/** The name itself, or with the first free number behind it. */
export function uniqueName(workbook: Workbook, name: string): string {
  if (name.length <= LONGEST_NAME && !findSheet(workbook, name)) return name
  const base = name.replace(/ \(\d+\)$/, '')
  for (let n = 2; ; n++) {
    const end = ` (${n})`
    const free = cut(base, LONGEST_NAME - end.length) + end
    if (!findSheet(workbook, free)) return free
  }
}

/** Appends an empty sheet and gives its index. */
export function addSheet(workbook: Workbook): number {
  let n = workbook.sheets.length + 1
  while (findSheet(workbook, _t('Varaq{n}', { n }))) n++
  return workbook.sheets.push(newSheet(_t('Varaq{n}', { n }))) - 1
}

/** The sheet as it is now. Nothing is copied of its cells until one of the two changes. */
export function copyOf(sheet: SheetModel): SheetModel {
  const { cells: _, ...rest } = sheet
  return { ...structuredClone(rest), cells: cellsOf(cellsNow(sheet)) }
}

/** Sheets come, go or move in `change`. Sums from one sheet to another count those that stand between them then. */
export function changeOrder(workbook: Workbook, change: () => void): void {
  const namesNow = (): string[] => workbook.sheets.map(({ name }) => name)
  const before = namesNow()
  change()
  const after = namesNow()
  changeReferences(workbook, formula =>
    formula.includes('!') ? overSheets(formula, before, after) : formula,
  )
}

/**
 * Puts a copy behind the sheet and gives its index. It has names of its own for what names mean on the sheet: next month's
 * formulas count next month.
 */
export function copySheet(workbook: Workbook, index: number): number {
  const source = sheetAt(workbook, index)
  const copy = copyOf(source)
  copy.name = uniqueName(workbook, `${source.name} (2)`)
  delete copy.hidden
  // The charts of the copy show the copy.
  const own = (text: string): string => renamedIn(text, source.name, copy.name)
  charts(copy, { formula: own, ranges: own })
  moveLuggage(copy, { formula: own, ranges: own })
  changeOrder(workbook, () => workbook.sheets.splice(index + 1, 0, copy))
  const names = workbook.names ?? []
  const copied = names.filter(
    name =>
      findName(names, name.name, source.name) === name &&
      (name.sheet !== undefined || own(name.ref) !== name.ref),
  )
  for (const name of copied) names.push({ ...name, sheet: copy.name, ref: own(name.ref) })
  return index + 1
}

/** Moves a sheet one place left (-1) or right (1) and gives its new index; at the end it stays. */
export function moveSheet(workbook: Workbook, index: number, step: -1 | 1): number {
  const { sheets } = workbook
  const neighbour = sheets[index + step]
  const sheet = sheets[index]
  if (!sheet || !neighbour) return index
  changeOrder(workbook, () => {
    sheets[index] = neighbour
    sheets[index + step] = sheet
  })
  return index + step
}

/** Renames a sheet in everything that names it. */
export function renameSheet(workbook: Workbook, index: number, name: string): void {
  const sheet = sheetAt(workbook, index)
  const before = sheet.name
  changeReferences(workbook, formula => (formula.includes('!') ? renamedIn(formula, before, name) : formula))
  for (const defined of workbook.names ?? []) if (defined.sheet === before) defined.sheet = name
  sheet.name = name
}

/** Whether a sheet may be hidden or deleted: one has to stay in sight. */
export const othersVisible = ({ sheets }: Workbook, index: number): boolean =>
  sheets.some((sheet, i) => i !== index && !sheet.hidden)

/** Deletes a sheet. References to it are lost, names that belong to it go with it. */
export function deleteSheet(workbook: Workbook, index: number): void {
  const { name } = sheetAt(workbook, index)
  changeOrder(workbook, () => workbook.sheets.splice(index, 1))
  if (workbook.names) workbook.names = workbook.names.filter(({ sheet }) => sheet !== name)
  changeReferences(workbook, formula => (formula.includes('!') ? dropSheet(formula, name) : formula))
}

function sheetAt({ sheets }: Workbook, index: number): SheetModel {
  const sheet = sheets[index]
  if (!sheet) throw new RangeError(`There is no sheet ${index}`)
  return sheet
}
