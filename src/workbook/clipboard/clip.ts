// What a copy or a cut takes along: the cells themselves for a paste in this workbook, their shown texts for
// everybody else.
import type { Scalar } from '../../formula/values'
import { _t } from '../../shell/texts/translate'
import { encloses, isOneCell, overlap, usedPart } from '../areas/areas'
import { cellAt, filledPart, isFormula } from '../cells'
import type { Evaluation } from '../evaluation/evaluation'
import { copiedTables } from '../joining/named-tables'
import { display } from '../values/display'
import { rawText } from '../values/literal'
import { rawForEdit } from '../values/typed-input'
import type { CellArea, CellRecord, SheetModel, Workbook } from '../workbook'
import { tabLine } from './delimited'
import { type CopiedText, cellHtml } from './html-table'

export interface Clip {
  /** The sheet itself, so that moving or renaming sheets doesn't mislead a later paste. */
  sheet: SheetModel
  area: CellArea
  /** The selection that it comes from: `area` is what is used of it. */
  selected: CellArea
  /** The rows of the sheet that it holds: those that a filter hides stay where they are. */
  rows: number[]
  cells: (CellRecord | undefined)[][]
  values: (Scalar | undefined)[][]
  merges: CellArea[]
  cut: boolean
  /** What stands on the clipboard: a paste of the same text is a paste of this clip. */
  tsv: string
}

export interface Copied {
  clip: Clip
  text: string
  html: string
}

export interface CopyOptions {
  cut?: boolean
  /** Formulas are shown in place of their values. */
  showFormulas?: boolean
}

/** More would not fit on any clipboard. */
const MOST_CELLS = 5_000_000

/** Copies an area as far as it is used, spilled values included. Throws what to tell when it is too large. */
export function copyArea(
  { sheets }: Workbook,
  evaluation: Evaluation,
  si: number,
  selection: CellArea,
  { cut = false, showFormulas = false }: CopyOptions = {},
): Copied {
  const sheet = sheets[si]
  if (!sheet) throw new RangeError(`There is no sheet ${si}`)
  const used = usedPart(selection, evaluation.extent(si))
  const area = filledPart(sheet, used, evaluation.spilledExtent(si))
  // Merges may reach over empty cells beyond what is used.
  const merges = sheet.merges.filter(merge => encloses(selection, merge) && overlap(area, merge))
  for (const { r2, c2 } of merges) {
    area.r2 = Math.max(area.r2, r2)
    area.c2 = Math.max(area.c2, c2)
  }
  if ((area.r2 - area.r1 + 1) * (area.c2 - area.c1 + 1) > MOST_CELLS)
    throw new RangeError(_t('Belgilangan maydon nusxa olish uchun juda katta'))
  const filtered = evaluation.filteredRows(si)
  const all = span(area.r1, area.r2)
  const seen = all.filter(r => !filtered.has(r))
  const rows = seen.length > 0 ? seen : all
  const columns = span(area.c1, area.c2)
  const values = rows.map(r => columns.map(c => evaluation.value(si, r, c)))
  const own = merges.flatMap(merge => closedUp(merge, rows, area.r1))
  const hasArrays = evaluation.spilledExtent(si).rows > 0
  const ofTable = cut ? undefined : copiedTables(sheet, area)
  const cells: Clip['cells'] = []
  const lines = createLongText('\r\n')
  const html = createLongText('</tr><tr>')
  for (const [i, r] of rows.entries()) {
    const records: Clip['cells'][number] = []
    const texts: string[] = []
    const row: string[] = []
    for (const [j, c] of columns.entries()) {
      const cell = cellAt(sheet, r, c)
      const value = values[i]?.[j]
      const anchor = cell?.v || !hasArrays ? undefined : evaluation.spillAnchor(si, r, c)
      // A spilled value comes again with its formula; without the formula it is a value like any other.
      const alone = anchor && !encloses(area, { r1: anchor.r, c1: anchor.c, r2: anchor.r, c2: anchor.c })
      if (alone) records.push({ ...cell, v: rawText(value) })
      else records.push(ofTable && isFormula(cell?.v) ? { ...cell, v: ofTable(cell.v, r, c) } : cell)
      const formula = showFormulas && isFormula(cell?.v) ? rawForEdit(cell) : undefined
      const shown = display(value, cell?.s)
      const text = formula ?? shown.text
      texts.push(text)
      const merge = own.length > 0 ? own.find(one => contains(one, area.r1 + i, c)) : undefined
      row.push(
        cellHtml({
          text,
          style: cell?.s,
          isNumber: formula === undefined && shown.cls === 'num',
          ...(merge && placeIn(merge, area.r1 + i, c)),
        }),
      )
    }
    cells.push(records)
    lines.add(tabLine(texts))
    html.add(row.join(''))
  }
  const text = lines.text()
  const clip = {
    sheet,
    area,
    selected: { ...selection },
    rows,
    cells,
    values,
    merges: own,
    cut,
    tsv: text,
  }
  return { clip, text, html: `<table><tr>${html.text()}</tr></table>` }
}

const MOST_PARTS = 500

/** A text of many parts. They are joined as they come: a hundred thousand of them would crowd the memory until the end. */
function createLongText(between: string) {
  let whole = ''
  let parts: string[] = []
  const join = (): void => {
    if (parts.length === 0) return
    // The last copy is made by whoever reads it.
    whole += (whole && between) + parts.join(between)
    parts = []
  }
  return {
    add(part: string): void {
      if (parts.push(part) === MOST_PARTS) join()
    },
    text(): string {
      join()
      return whole
    },
  }
}

const contains = ({ r1, c1, r2, c2 }: CellArea, r: number, c: number): boolean =>
  r >= r1 && r <= r2 && c >= c1 && c <= c2

const placeIn = ({ r1, c1, r2, c2 }: CellArea, r: number, c: number): Partial<CopiedText> =>
  r === r1 && c === c1 ? { span: { rows: r2 - r1 + 1, columns: c2 - c1 + 1 } } : { covered: true }

/** A merge without the rows that are left out above it and in it. */
function closedUp(merge: CellArea, rows: readonly number[], top: number): CellArea[] {
  const before = rows.filter(r => r < merge.r1).length
  const inside = rows.filter(r => r >= merge.r1 && r <= merge.r2).length
  const left = { ...merge, r1: top + before, r2: top + before + inside - 1 }
  return inside === 0 || isOneCell(left) ? [] : [left]
}

const span = (first: number, last: number): number[] =>
  Array.from({ length: last - first + 1 }, (_, i) => first + i)

/** Whether a text from the clipboard is what this clip put there. */
export const isFromClip = (clip: Clip, text: string): boolean =>
  text === clip.tsv || text.replaceAll('\r', '') === clip.tsv.replaceAll('\r', '')
