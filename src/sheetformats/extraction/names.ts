// Defined names of a file. Those that programs keep for themselves stay out: written back as ordinary names they
// would count as damage.

import { sheetPrefix } from '../../formula/addresses'
import type { DefinedName } from '../../workbook/workbook'
import { fromFile } from '../formulas/formulas'
import { withOtherFiles } from './ooxml/other-files'
import { type Table, withoutTables } from './ooxml/tables'
import type { RawName } from './raw-book'

const BUILT_IN =
  /^(?:_xl.*|(?:Print_Area|Print_Titles|_FilterDatabase|Criteria|Extract|Consolidate_Area|Database|Sheet_Title|Auto_Open|Auto_Close|Auto_Activate|Auto_Deactivate|Recorder))$/i

/** Sheet names before "!" that should be quoted and aren't. */
const BARE_SHEET = /(^|[=,(\s])([^'"!=,()\s]+)!/g

/** Its sheet may be gone, too. */
const LOST = /(?:'(?:[^']|'')*'|[\w.\u0080-\uffff]+)!#REF!/g

/** Names of the whole workbook whose cells are gone, with what is left of their formulas. */
export function lostNames(names: readonly RawName[]): Record<string, string> {
  const lost = names.flatMap(({ Name = '', Ref, Sheet }) => {
    const reference = String(Ref ?? '')
    const isLost = Name && Sheet === undefined && !BUILT_IN.test(Name) && reference.includes('#REF!')
    return isLost ? [[Name, reference.replace(LOST, '#REF!')]] : []
  })
  return Object.fromEntries(lost)
}

export function extractNames(
  names: readonly RawName[],
  sheets: readonly string[],
  tables: readonly Table[] = [],
  files: readonly string[] = [],
  /** Takes what names tables, as it is stored. */
  tableFormulas?: Set<string>,
): DefinedName[] {
  return names.flatMap(({ Name, Ref, Sheet, Comment, attributes }) => {
    // A name for a number may come as one.
    const reference = String(Ref ?? '')
    if (!Name || !reference || BUILT_IN.test(Name) || reference.includes('#REF!')) return []
    const byCells = withoutTables(reference, tables, { sheet: '', r: 0, c: 0 })
    if (byCells !== reference) tableFormulas?.add(reference)
    const stored = withOtherFiles(byCells, files)
    const ref = fromFile(stored, true, () => false).replace(
      BARE_SHEET,
      (_, before: string, sheet: string) => before + sheetPrefix(sheet),
    )
    if (ref.replace(/"[^"]*"|'[^']*'/g, '').includes('[')) return []
    const sheet = Sheet === undefined ? undefined : sheets[Sheet]
    return {
      name: Name,
      ref,
      ...(sheet !== undefined && { sheet }),
      ...(Comment && { comment: Comment }),
      ...(attributes && { attributes }),
    }
  })
}
