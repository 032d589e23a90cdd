// Tools that rewrite many cells at once: without duplicates, and texts parted into columns.
import { _t } from '../../shell/texts/translate'
import { confirm, prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { usedPart } from '../../workbook/areas/areas'
import { cellAt, editCell, isFormula } from '../../workbook/cells'
import { fieldText, writtenRows } from '../../workbook/clipboard/delimited'
import { guessDelimiter } from '../../workbook/clipboard/delimiter'
import { dropEqualRows, firstEqualRows } from '../../workbook/order/move-rows'
import { createDotGuess, groupedNumber, isCode } from '../../workbook/values/fields'
import { literal } from '../../workbook/values/literal'
import { shownText } from '../../workbook/values/shown-text'
import { normalizeInput } from '../../workbook/values/typed-input'
import { plainText, type TypedInput, takeTyped } from '../../workbook/values/typed-value'
import type { CellStyle } from '../../workbook/workbook'
import { changeCells } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { chooseTable, recordsArea, withFirstRow } from '../structure/chosen-table'
import { rowsStay } from '../structure/sorting'

/** The first of equal rows stays; those below move up. */
async function removeDuplicates(screen: SheetScreen): Promise<void> {
  const chosen = await chooseTable(
    screen,
    _t('Takrorlarni oʻchirish'),
    _t('Belgilangan kataklar jadvalning bir qismi. Faqat ularda oʻchirilsa, qatorlar aralashib ketadi.'),
  )
  // The focus goes back before the work starts, so each return below leaves it on the sheet.
  screen.focus()
  // Names of columns are like no record, so nothing is lost where they only might be some.
  const table = chosen?.heading?.isGuess ? withFirstRow(chosen) : chosen
  const { sheet, evaluation, current } = screen
  const area = table && recordsArea(table)
  if (!area || table.records.some(rows => rowsStay(sheet, rows))) return
  const valueAt = (r: number, c: number) => evaluation.value(current, r, c)
  // Each run is compared by itself, so equal rows in two runs both stay. first holds, for each
  // row, the number of the first row equal to it: for rows 5 to 8, the list 5, 6, 5, 8 says that
  // row 7 repeats row 5, and n is 1. Cells are compared by the text they show.
  const runs = table.records.map(rows => {
    const first = firstEqualRows(rows, (r, c) => shownText(sheet, valueAt, r, c))
    return { rows, first, n: first.filter((row, i) => row !== rows.r1 + i).length }
  })
  const n = runs.reduce((sum, run) => sum + run.n, 0)
  const drop = () => {
    for (const run of runs) if (run.n > 0) dropEqualRows(sheet, run.rows, run.first)
  }
  if (n === 0) toast(_t('Takroriy qatorlar topilmadi'))
  else if (changeCells(screen, area, drop)) toast(_t('{n} ta takroriy qator oʻchirildi', { n }))
}

/** The sign that an answer stands for; a space and a tab can't be seen in a field. */
function delimiterOf(answer: string): string {
  // A backslash and a t, as two typed signs, stand for the tab; splitTexts offers it in that form.
  if (answer === '\\t') return '\t'
  // Only the words for a space are looked for in the trimmed answer. Any other answer is kept with
  // its blanks, so a comma followed by a space parts only where both stand.
  return answer === ' ' || /^(?:bo[ʻ’']?sh|пробел|space)$/i.test(answer.trim()) ? ' ' : answer
}

/** A sign between quotation marks belongs to its field, as in files. */
function partsOf(text: string, delimiter: string): string[] {
  // writtenRows serves a delimiter of one sign. For a longer one, or where the text falls into
  // more than one row, a plain split is used so that no part of the text is lost.
  const [fields = [], more] = delimiter.length === 1 ? writtenRows(text, delimiter) : []
  const parts = more || fields.length === 0 ? text.split(delimiter) : fields
  return parts.map(part => (QUOTED.test(part.trim()) ? fieldText(part.trim()) : part).trim())
}
/**
 * The whole part must be one field, with the marks inside it doubled: "a ""b"" c" fits, while "a"
 * and "b" doesn't, though it begins and ends with a mark.
 */
const QUOTED = /^"(?:[^"]|"")*"$/

async function splitTexts(screen: SheetScreen): Promise<void> {
  const { sheet, evaluation, current } = screen
  // Only the first column of the selection is read. The parts are written from it to the right,
  // however many columns were selected.
  const { r1, c1, r2 } = usedPart(screen.selection, evaluation.extent(current))
  const hidden = evaluation.filteredRows(current)
  const texts: { r: number; text: string }[] = []
  for (let r = r1; r <= r2; r++) {
    // Rows hidden by a filter, empty cells and formulas are passed over, so they are never
    // rewritten.
    const text = hidden.has(r) ? undefined : cellAt(sheet, r, c1)?.v
    if (text && !isFormula(text)) texts.push({ r, text: String(literal(text)) })
  }
  const guess = guessDelimiter(texts.map(({ text }) => text).join('\n'))
  // The guess is offered only if it occurs in one of the texts; otherwise the field starts with a
  // comma.
  const likely = texts.some(({ text }) => text.includes(guess)) ? guess : ','
  const label = _t('Ajratgich belgi (masalan: , ; yoki boʻsh joy uchun «boʻsh»)')
  const answer = await prompt(
    _t('Matnni ustunlarga ajratish'),
    label,
    likely === '\t' ? String.raw`\t` : likely,
  )
  screen.focus()
  if (!answer) return
  const delimiter = delimiterOf(answer)
  // A text without the delimiter gives one part and is dropped here, so its cell isn't typed anew.
  const rows = texts
    .map(({ r, text }) => ({ r, parts: partsOf(text, delimiter) }))
    .filter(({ parts }) => parts.length > 1)
  if (rows.length === 0) {
    toast(_t('Hech narsa topilmadi'))
    return
  }
  const widest = rows.reduce((most, { parts }) => Math.max(most, parts.length), 0)
  // The first part goes back into the cell it came from, so only the cells to the right, where i
  // is above 0, can hold something else.
  const isTaken = rows.some(({ r, parts }) =>
    parts.some((part, i) => i > 0 && part && cellAt(sheet, r, c1 + i)?.v),
  )
  const question = _t('Yonidagi toʻldirilgan kataklar ustidan yoziladi. Davom etilsinmi?')
  if (isTaken && !(await confirm(_t('Matnni ustunlarga ajratish'), question))) return
  // The numbers that come together tell how their thousands are grouped.
  const grouping = createDotGuess()
  for (const { parts } of rows) for (const part of parts) grouping.see(part)
  // Read only after every part of every row was seen, since a later part may settle how an earlier
  // one is understood.
  const dot = grouping.dot()
  // The order of the cases matters: a part such as =A1 has to be caught before it can be taken as
  // typed input and become a formula. Numbers with grouped thousands come next, and normalizeInput
  // gets the rest together with the style of the cell.
  const typed = (part: string, look: CellStyle | undefined): TypedInput =>
    // What only looks like a formula or a number was a text before.
    part.startsWith('=') || isCode(part)
      ? { v: plainText(part) }
      : (groupedNumber(part, dot) ?? normalizeInput(part, look))
  // The area reaches as far as the longest row: from column 1, rows of 2, 4 and 3 parts give
  // columns 1 to 4. All cells are written in one change.
  changeCells(screen, { r1, c1, r2, c2: c1 + widest - 1 }, () => {
    for (const { r, parts } of rows)
      for (const [i, part] of parts.entries())
        editCell(sheet, r, c1 + i, cell => takeTyped(cell, typed(part, cell.s)))
  })
}

export const dataToolCommands: CommandTable = {
  dedupe: {
    label: 'Takrorlarni oʻchirish',
    short: 'Takrorlarni\noʻchirish',
    icon: 'dedupe',
    run: removeDuplicates,
  },
  textToCols: {
    label: 'Matnni ustunlarga ajratish',
    short: 'Matnni\nustunlarga',
    icon: 'split',
    run: splitTexts,
  },
}
