// References through several sheets, such as SUM(Yanvar:Mart!B5). The sheet knows none: they become one
// reference for each sheet.
import { sheetPrefix } from '../addresses'

const CELLS = String.raw`\$?[A-Z]{1,3}\$?\d+(?::\$?[A-Z]{1,3}\$?\d+)?|\$?[A-Z]{1,3}:\$?[A-Z]{1,3}|\$?\d+:\$?\d+`
const THROUGH = new RegExp(
  `"[^"]*"|(?:'((?:[^':]|'')+):((?:[^':]|'')+)'|([\\p{L}_][\\p{L}\\p{N}_.]*):([\\p{L}_][\\p{L}\\p{N}_.]*))!(${CELLS})`,
  'gu',
)

export function withoutSheetRanges(formula: string, sheets: readonly string[], separator = ','): string {
  if (!/:[^:]*!/.test(formula)) return formula
  const place = (name: string): number =>
    sheets.findIndex(sheet => sheet.toLowerCase() === name.replaceAll("''", "'").toLowerCase())
  return formula.replace(
    THROUGH,
    (whole, first?: string, last?: string, from?: string, to?: string, cells = '') => {
      const ends = [place(first ?? from ?? ''), place(last ?? to ?? '')]
      if (ends.includes(-1)) return whole
      return sheets
        .slice(Math.min(...ends), Math.max(...ends) + 1)
        .map(sheet => sheetPrefix(sheet) + cells)
        .join(separator)
    },
  )
}
