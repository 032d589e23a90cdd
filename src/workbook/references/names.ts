// Defined names: which texts can be names, what a name for an area says, and the changes of a whole list at once.
import { addr, parseAddr, sheetPrefix, WIDE } from '../../formula/addresses'
import { evaluate } from '../../formula/evaluation/evaluate'
import { contextWith, type EvalContext } from '../../formula/functions/entry'
import { applied, tokensOf } from '../../formula/rewriting/rewrite'
import { parse } from '../../formula/syntax/parse'
import { isArr, type RangeRef } from '../../formula/values'
import { isOneCell, wholeLinesUsed } from '../areas/areas'
import type { Extent } from '../cells'
import type { CellArea, DefinedName, SheetModel, Workbook } from '../workbook'
import { changeReferences } from './references'

const NAME = new RegExp(`^[A-Za-z_${WIDE}][\\w.${WIDE}]*$`)

/** Whether formulas can tell the text from an address and a constant. Functions have a bracket: a rate may be called Dollar. */
export const validName = (text: string): boolean =>
  NAME.test(text) && !parseAddr(text) && !/^(?:true|false|r|c)$/i.test(text)

/** "$A$1:$B$5". Whole rows and columns end at the used area. */
export function absRef(area: CellArea, used: Extent): string {
  const { r1, c1, r2, c2 } = wholeLinesUsed(area, used)
  const absolute = (r: number, c: number): string => addr(r, c).replace(/^[A-Z]+/, '$$$&$$')
  return absolute(r1, c1) + (isOneCell({ r1, c1, r2, c2 }) ? '' : `:${absolute(r2, c2)}`)
}

/** What a name for an area of a sheet stands for. */
export const refOfArea = ({ name }: SheetModel, area: CellArea, used: Extent): string =>
  sheetPrefix(name) + absRef(area, used)

/**
 * The cells that a name stands for, as a formula in the context of a cell sees them; null when it means something
 * else, such as a number. Throws the parser's error when its text can't be read.
 */
export function rangeOfName({ ref }: DefinedName, context: EvalContext): RangeRef | null {
  const result = evaluate(parse(ref.replace(/^=/, '')), contextWith(context, { refMode: true }))
  return (isArr(result) && result.ref) || null
}

/** A row of an edited list; `was` is the very entry of the workbook that it was made from. */
export interface EditedName extends DefinedName {
  was?: DefinedName
}

export type NameFault =
  | { fault: 'name' | 'taken'; name: string }
  /** `message` is the parser's. */
  | { fault: 'formula'; name: string; message: string }

const sameText = (a = '', b = ''): boolean => a.toLowerCase() === b.toLowerCase()

/** The first thing that is wrong with a list of names. */
export function faultIn(rows: readonly DefinedName[]): NameFault | null {
  for (const row of rows) {
    const { name, ref, sheet } = row
    if (!validName(name)) return { fault: 'name', name }
    try {
      parse(ref.replace(/^=/, ''))
    } catch (problem) {
      return { fault: 'formula', name, message: problem instanceof Error ? problem.message : String(problem) }
    }
    if (rows.some(other => other !== row && sameText(other.name, name) && sameText(other.sheet, sheet)))
      return { fault: 'taken', name }
  }
  return null
}

/**
 * Makes an edited list the workbook's names. Formulas follow the names that were only renamed, all at once, so
 * that two names can change places. One that got another meaning or owner as well is a new name.
 */
export function replaceNames(workbook: Workbook, rows: readonly EditedName[]): void {
  const before = workbook.names ?? []
  const renamed = new Map<DefinedName, string>()
  const sameRef = new Set<EditedName>()
  for (const row of rows) {
    if (row.was?.ref !== row.ref) continue
    sameRef.add(row)
    if (row.was.name !== row.name && row.was.sheet === row.sheet) renamed.set(row.was, row.name)
  }
  if (renamed.size > 0)
    changeReferences(workbook, (formula, home) => {
      const changes = tokensOf(formula).flatMap(token => {
        const entry = token.t === 'name' && findName(before, token.v, token.sheet ?? home)
        const name = entry && renamed.get(entry)
        return name ? { p: token.p, len: token.len, text: sheetPrefix(token.sheet) + name } : []
      })
      return applied(formula, changes)
    })
  workbook.names = rows.map(row => ({
    name: row.name,
    // Names that mention a renamed one have followed it in their old entries.
    ref: ((sameRef.has(row) && row.was?.ref) || row.ref).replace(/^=/, ''),
    ...(row.sheet && { sheet: row.sheet }),
    ...(row.comment && { comment: row.comment }),
  }))
}

/** The name as a formula on a sheet means it: the sheet's own comes before the workbook's. */
export function findName(
  names: readonly DefinedName[],
  name: string,
  sheet: string | undefined,
): DefinedName | undefined {
  const same = names.filter(entry => sameText(entry.name, name))
  return same.find(entry => entry.sheet && sameText(entry.sheet, sheet)) ?? same.find(entry => !entry.sheet)
}
