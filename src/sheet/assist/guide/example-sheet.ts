// Puts a function's worked example on a sheet of its own, to play with. One undo takes it away again.
import { exFormula, fhText, helpRecord } from '../../../formula/help/help'
import type { HelpRecord } from '../../../formula/help/record'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { editCell } from '../../../workbook/cells'
import { findSheet } from '../../../workbook/references/sheets'
import { takeFormat } from '../../../workbook/values/formula-format'
import { normalizeInput } from '../../../workbook/values/typed-input'
import { takeTyped } from '../../../workbook/values/typed-value'
import { type CellStyle, newSheet, type SheetModel, type Workbook } from '../../../workbook/workbook'
import { changeWorkbook } from '../../screen/change'
import type { Change, SheetScreen } from '../../screen/screen'
import { isDate, layoutOf } from './example-layout'

const HEADER: CellStyle = { b: true, bg: '#e0f2ef' }
const RESULT_TITLE: CellStyle = { b: true, bg: '#fff4c2' }
const RESULT: CellStyle = { b: true, bg: '#fff9db' }
const STORY: CellStyle = { i: true, fc: '#5d6570' }
const NAME_LENGTH = 31

/**
 * The open edit is committed last, after the checks without side effects, and a commit that fails
 * stops everything before a sheet is built.
 */
export function insertExample(screen: SheetScreen, name: string): void {
  const record = helpRecord(name)
  if (!record || !screen.canEdit() || !screen.edit.commit()) return
  const { workbook } = screen
  const sheet = exampleSheet(
    record,
    freeName(workbook, _t('Namuna – {name}', { name })),
    fhText(name)?.[1] ?? '',
  )
  // The new sheet is pushed only later, inside the change, so the present length is the index it
  // will get: with 3 sheets it is 3.
  const change: Change = { names: true, show: workbook.sheets.length }
  const { formula } = layoutOf(record.x)
  const put = () => {
    const at = workbook.sheets.push(sheet) - 1
    // The format is taken only after the push, because the call names the sheet by its index in
    // the workbook.
    editCell(sheet, formula.r, formula.c, cell => takeFormat(cell, at, workbook, screen.evaluation))
  }
  if (!changeWorkbook(screen, put, change)) return
  screen.goTo(formula)
  screen.focus()
  toast(
    _t('Namuna yangi «{name}» varagʻiga qoʻyildi. Sonlarni oʻzgartirib, natijani kuzating.', {
      name: sheet.name,
    }),
    4500,
  )
}

/**
 * Cuts the name to 31 characters, then counts up from 2 until no sheet has it. The number fits
 * within the same limit: a name of 31 characters that is taken keeps its first 27 and ends in "
 * (2)".
 */
function freeName(workbook: Workbook, wanted: string): string {
  const name = wanted.slice(0, NAME_LENGTH)
  let free = name
  for (let n = 2; findSheet(workbook, free); n++) {
    const number = ` (${n})`
    free = name.slice(0, NAME_LENGTH - number.length) + number
  }
  return free
}

/**
 * Builds the sheet apart from the workbook: table, result title, formula, then the two lines of
 * explanation, and the column widths at the end.
 */
function exampleSheet({ x }: HelpRecord, name: string, story: string): SheetModel {
  const sheet = newSheet(name)
  const { width, formula } = layoutOf(x)
  const write = (r: number, c: number, text: string, style?: CellStyle) =>
    editCell(sheet, r, c, cell => {
      // Texts go through the same steps as typed input, which is why numbers are written with a
      // comma before they get here.
      takeTyped(cell, normalizeInput(text))
      if (style) cell.s = { ...cell.s, ...style }
    })
  const [first = []] = x.t
  // A first row counts as a header only if more rows follow and it holds nothing but texts that
  // aren't dates. A single row of words is data.
  const hasHeader = x.t.length > 1 && first.every(value => typeof value === 'string' && !isDate(value))
  x.t.forEach((row, r) => {
    row.forEach((value, c) => {
      // Numbers as somebody here types them.
      const text = typeof value === 'number' ? String(value).replace('.', ',') : value
      if (text !== '') write(r, c, text, hasHeader && r === 0 ? HEADER : undefined)
    })
  })
  // The title goes above the formula only if there is a row above and the table leaves that cell
  // empty, so it never overwrites the example's data.
  const above = formula.r - 1
  if (above >= 0 && (x.t[above]?.[formula.c] ?? '') === '')
    write(above, formula.c, _t('Natija'), RESULT_TITLE)
  write(formula.r, formula.c, x.f, RESULT)
  // A result unknown until it is computed gets six rows, a list one row for each entry, a single
  // value one row. A table of 4 rows with a single result in row 2 gives max(4, 2) + 1 = 5, so row
  // 5 stays empty and the text begins in row 6.
  const resultRows = x.r === null ? 6 : typeof x.r === 'object' ? x.r.length : 1
  const below = Math.max(x.t.length, formula.r + resultRows) + 1
  write(below, 0, `'${_t('Formula:')} ${exFormula({ x })}`)
  write(below + 1, 0, `'${story}`, STORY)
  // What is only known when it is computed may be a date with its time.
  const result = x.r === null ? 'dd.mm.yyyy hh:mm'.length : typeof x.r === 'number' ? String(x.r).length : 0
  // Runs to the formula's column even where the table is narrower, and so also sets the empty
  // column between them.
  for (let c = 0; c <= Math.max(width - 1, formula.c); c++) {
    // The formula's column is sized by 0.6 of the formula's length, but for no less than 8
    // characters or the result. A date with its time has 16 characters, which gives 16 * 7.5 + 18
    // = 138 pixels; the cap of 220 is reached at 27 characters.
    const least = c === formula.c ? Math.max(8, 0.6 * x.f.length, result) : 6
    const characters = Math.max(least, ...x.t.map(row => String(row[c] ?? '').length))
    sheet.colW[c] = Math.round(Math.min(220, characters * 7.5 + 18))
  }
  return sheet
}
