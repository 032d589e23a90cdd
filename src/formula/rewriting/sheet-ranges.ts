// References through several sheets, such as SUM(Yanvar:Mart!B5). On the sheet they are written out, in brackets:
// SUM((Yanvar!B5,Fevral!B5,Mart!B5)). Nothing else writes the same cells of neighbouring sheets so, which lets them
// take in sheets that come between, and go back into files as what they were.
import { sheetPrefix } from '../addresses'

const CELLS = String.raw`\$?[A-Z]{1,3}\$?\d+(?::\$?[A-Z]{1,3}\$?\d+)?|\$?[A-Z]{1,3}:\$?[A-Z]{1,3}|\$?\d+:\$?\d+`
const NAME = String.raw`[\p{L}_][\p{L}\p{N}_.]*`
const THROUGH = new RegExp(
  `"[^"]*"|(?:'((?:[^':]|'')+):((?:[^':]|'')+)'|(${NAME}):(${NAME}))!(${CELLS})`,
  'gu',
)

const ONE = `(?:'(?:[^']|'')+'|${NAME})!(?:${CELLS})`
const WRITTEN_OUT = new RegExp(String.raw`"[^"]*"|(?<![\p{L}\p{N}_.])\((${ONE}(?:[,;]${ONE})+)\)`, 'gu')
const MEMBER = new RegExp(`(?:'((?:[^']|'')+)'|(${NAME}))!(${CELLS})`, 'gu')

const placeIn = (sheets: readonly string[], name: string): number => {
  const wanted = name.replaceAll("''", "'").toLowerCase()
  return sheets.findIndex(sheet => sheet.toLowerCase() === wanted)
}

export function withoutSheetRanges(formula: string, sheets: readonly string[], separator = ','): string {
  if (!/:[^:]*!/.test(formula)) return formula
  return formula.replace(
    THROUGH,
    (whole, first?: string, last?: string, from?: string, to?: string, cells = '') => {
      const ends = [placeIn(sheets, first ?? from ?? ''), placeIn(sheets, last ?? to ?? '')]
      return ends.includes(-1) ? whole : writtenOut(sheets, ends, cells, separator)
    },
  )
}

function writtenOut(
  sheets: readonly string[],
  ends: readonly number[],
  cells: string,
  separator: string,
): string {
  const through = sheets.slice(Math.min(...ends), Math.max(...ends) + 1)
  const list = through.map(sheet => sheetPrefix(sheet) + cells).join(separator)
  return through.length > 1 ? `(${list})` : list
}

/** Passes each list of the same cells in neighbouring sheets through `change`, with the places of its sheets. */
function changeLists(
  formula: string,
  sheets: readonly string[],
  change: (places: readonly number[], cells: string, separator: string) => string,
): string {
  if (!/![^!]*[,;][^!]*!/.test(formula)) return formula
  return formula.replace(WRITTEN_OUT, (whole: string, list?: string) => {
    if (!list) return whole
    const members = [...list.matchAll(MEMBER)]
    const places = members.map(([, quoted, plain]) => placeIn(sheets, quoted ?? plain ?? ''))
    const cells = members[0]?.[3] ?? ''
    const areNeighbours = places.every((place, i) => place >= 0 && place === (places[0] ?? 0) + i)
    if (!areNeighbours || members.some(member => member[3] !== cells)) return whole
    return change(places, cells, list.includes(';') ? ';' : ',')
  })
}

/** The form of files: SUM(Yanvar:Mart!B5). */
export const withSheetRanges = (formula: string, sheets: readonly string[]): string =>
  changeLists(formula, sheets, (places, cells) => {
    const [first = '', last = ''] = [sheets[places[0] ?? 0], sheets[places.at(-1) ?? 0]]
    const isPlain = !`${sheetPrefix(first)}${sheetPrefix(last)}`.includes("'")
    const both = `${first}:${last}`
    return `${isPlain ? both : `'${both.replaceAll("'", "''")}'`}!${cells}`
  })

/** After sheets came, went or moved: all that now stand from the first to the last one that is left. */
export const overSheets = (formula: string, before: readonly string[], after: readonly string[]): string =>
  changeLists(formula, before, (places, cells, separator) => {
    const left = places.map(place => placeIn(after, before[place] ?? '')).filter(place => place >= 0)
    const ends = [left[0] ?? -1, left.at(-1) ?? -1]
    return ends.includes(-1)
      ? sheetPrefix(before[places[0] ?? 0]) + cells
      : writtenOut(after, ends, cells, separator)
  })
