// Formulas that named tables go back as they came. The sheet keeps them with cells in place of the tables, so that the
// suite can compute and move them; only where the old text still says the same is it written again.
import type { Evaluation } from '../../../workbook/evaluation/evaluation'
import type { CellArea, Workbook } from '../../../workbook/workbook'
import { readTable, type Table, withNewNames, withoutTables } from '../../extraction/ooxml/tables'
import { renamedColumns, tableHeadings } from '../luggage/parts'

/** Gives a formula, as it would be written for a cell or a name, in the words that its file had for it. */
export type TableFormulas = (formula: string, si?: number, r?: number, c?: number) => string

/** `names` are those of the sheets in the file. */
export function tableFormulas(
  { sheets, keep }: Workbook,
  names: readonly string[],
  evaluation: Evaluation,
): TableFormulas {
  const stored = keep?.tableFormulas ?? []
  if (stored.length === 0) return formula => formula
  const tables: Table[] = []
  const renamed = new Map<string, ReadonlyMap<string, string>>()
  for (const [si, sheet] of sheets.entries()) {
    const taken: CellArea[] = []
    for (const { relation, xml } of sheet.luggage?.parts ?? []) {
      const table = relation.endsWith('/table') ? readTable(xml, names[si] ?? '') : undefined
      const found = table && tableHeadings(xml, sheet, (r, c) => evaluation.value(si, r, c), taken)
      if (!found || tables.some(({ name }) => name === table.name)) continue
      renamed.set(table.name, renamedColumns(table.columns, found.written))
      tables.push({ ...table, columns: found.written.map(name => name.toLowerCase()) })
    }
  }
  /** By what is left of a formula without its cells: which of them it names depends on the place. */
  const byShape = new Map<string, string[]>()
  const shapes = new Set<string>()
  const addShape = (text: string, place: { sheet: string; r: number; c: number }): void => {
    const shape = shapeOf(withoutTables(text, tables, place))
    if (shapes.has(`${shape}\n${text}`)) return
    shapes.add(`${shape}\n${text}`)
    byShape.set(shape, [...(byShape.get(shape) ?? []), text])
  }
  for (const text of stored.map(text => withNewNames(text, name => renamed.get(name))))
    for (const { sheet, r2, totals, c1 } of tables) addShape(text, { sheet, r: r2 - totals, c: c1 })
  return (formula, si = -1, r = 0, c = 0) => {
    if (!formula.includes('$')) return formula
    const place = { sheet: names[si] ?? '', r, c }
    const says = (text: string): boolean => plain(withoutTables(text, tables, place)) === plain(formula)
    const alike = byShape.get(shapeOf(formula)) ?? []
    return alike.find(says) ?? alike.map(text => withNumbersOf(text, formula)).find(says) ?? formula
  }
}

/** Prefixes, spaces and the case of letters make no difference outside of texts. */
const plain = (formula: string): string =>
  formula.replace(/("[^"]*")|[^"]+/g, (part, text?: string) =>
    text === undefined ? part.replace(/\s|_xl(?:fn|ws|pm)\./g, '').toUpperCase() : part,
  )

const CELLS = /(?:(?:'(?:[^']|'')*'|[\w.\u0080-\uffff]+)!)?\$?[A-Z]{1,3}\$?\d+(?::\$?[A-Z]{1,3}\$?\d+)?/g

const NUMBER = /("[^"]*"|\[[^\]]*\]|[\p{L}_][\p{L}\p{N}_.]*)|\d+(?:\.\d+)?/gu

const shapeOf = (formula: string): string =>
  plain(formula)
    .replace(CELLS, '§')
    .replace(NUMBER, (_, other?: string) => other ?? '#')

/** A lookup counts the columns of its table, and anew when one comes between. */
function withNumbersOf(text: string, formula: string): string {
  const numbers = [...formula.replace(CELLS, '').matchAll(NUMBER)].flatMap(([number, other]) =>
    other ? [] : number,
  )
  return text.replace(NUMBER, (part, other?: string) => (other ? part : (numbers.shift() ?? part)))
}
