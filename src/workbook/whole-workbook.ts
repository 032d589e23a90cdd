// A workbook from outside made whole: records, templates, versions and imports may lack fields, and what comes
// from strangers may hold anything. Afterwards every field is there and of its kind.
import { MAXC, MAXR } from '../formula/addresses'
import { _t } from '../shell/texts/translate'
import { isOneCell } from './areas/areas'
import { takeCells } from './cells'
import type { CfRule, DvRule, FilterState, PivotDefinition } from './tool-records'
import {
  type CellArea,
  type CellRecord,
  type LineLook,
  newSheet,
  type SheetModel,
  type Workbook,
} from './workbook'

type Unknown = Record<string, unknown>

const isRecord = (value: unknown): value is Unknown =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/**
 * Anything but an array counts as an empty list, and entries that aren't plain objects drop out,
 * so callers can destructure each entry without a check.
 */
const records = (value: unknown): Unknown[] => (Array.isArray(value) ? value.filter(isRecord) : [])

export const newWorkbook = (): Workbook => ({ sheets: [newSheet(_t('Varaq{n}', { n: 1 }))], active: 0 })

/** Gives the workbook back with every sheet complete. What can't be read as part of one is left out. */
export function wholeWorkbook(given: unknown): Workbook {
  const outside = isRecord(given) ? given : {}
  // Entries that aren't records go before the mapping, so the number in a default name counts the
  // sheets that are left: [null, {}] gives one sheet with n = 1.
  const sheets = records(outside.sheets).map(wholeSheet)
  if (sheets.length === 0) return newWorkbook()
  // Fields that aren't treated here, such as `keep`, pass through as they came.
  const workbook: Workbook = { ...outside, sheets, active: 0 }
  // A missing or unreadable index becomes NaN, which finds no sheet, just as -1 or 9 of three
  // does; the first sheet is taken then.
  const active = sheets[Number(outside.active)] ? Number(outside.active) : 0
  const visible = sheets.findIndex(sheet => !sheet.hidden)
  // At least one sheet has to be visible. This comes before the next line, which would otherwise
  // make -1 the active index when all sheets are hidden.
  if (visible < 0) delete sheets[active]?.hidden
  workbook.active = sheets[active]?.hidden ? visible : active
  // A name needs both its own text and a reference, or it is dropped; its optional fields are
  // copied only when they are of the right kind. Without `names` in the input the field stays
  // absent.
  if (outside.names !== undefined)
    workbook.names = records(outside.names).flatMap(({ name, ref, sheet, comment, attributes }) =>
      typeof name !== 'string' || typeof ref !== 'string'
        ? []
        : {
            name,
            ref,
            ...(typeof sheet === 'string' && { sheet }),
            ...(typeof comment === 'string' && { comment }),
            ...(isRecord(attributes) && { attributes: attributes as Record<string, string> }),
          },
    )
  return workbook
}

/**
 * Optional fields that have to be objects. An absent one fails the same test, and deleting it
 * changes nothing.
 */
const RECORDS = [
  ...(['hidR', 'hidC', 'groupR', 'groupC', 'breakR', 'breakC', 'freshR', 'fittedH'] as const),
  ...(['print', 'protect', 'luggage'] as const),
]

/** A chart over the first cells. */
const CHART = { type: 'col', x: 46, y: 22, w: 480, h: 300 } as const

/**
 * Works on the given object itself instead of a copy: required fields are overwritten with checked
 * values, optional ones are checked afterwards and deleted when they don't fit. Whoever passes a
 * workbook in must expect it to change.
 */
function wholeSheet(given: Unknown, i: number): SheetModel {
  const fresh = newSheet(
    typeof given.name === 'string' && given.name ? given.name : _t('Varaq{n}', { n: i + 1 }),
  )
  // All values are worked out before the assignment begins, so each helper still reads the field
  // as it was given. For charts the defaults come first and the chart's own fields win: {w: 200}
  // keeps its width and gets h = 300.
  const sheet = Object.assign(given, {
    name: fresh.name,
    cells: wholeCells(given.cells),
    colW: sizes(given.colW),
    rowH: sizes(given.rowH),
    merges: areas(given.merges),
    charts: records(given.charts).map(chart => ({ ...CHART, ...chart })),
    freezeR: count(given.freezeR, MAXR),
    freezeC: count(given.freezeC, MAXC),
    filter: wholeFilter(given.filter),
  }) as SheetModel
  if (given.cf) sheet.cf = rules<CfRule>(given.cf)
  if (given.dv) sheet.dv = rules<DvRule>(given.dv)
  if (given.pivots)
    sheet.pivots = (records(given.pivots) as object[] as PivotDefinition[]).filter(
      ({ src }) => typeof src === 'string',
    )
  for (const [key, end] of [
    ['rowS', MAXR],
    ['colS', MAXC],
  ] as const) {
    // An empty list is removed instead of stored, so `rowS` and `colS` exist only when they hold a
    // look.
    const looks = lineLooks(given[key], end)
    if (looks.length > 0) sheet[key] = looks
    else delete sheet[key]
  }
  // Negated so that a missing size, which becomes NaN, is deleted along with zero and negative
  // ones.
  for (const key of ['usualW', 'usualH'] as const) if (!(Number(sheet[key]) > 0)) delete sheet[key]
  for (const key of RECORDS) if (!isRecord(sheet[key])) delete sheet[key]
  return sheet
}

const isText = (value: unknown): boolean => typeof value === 'string'
const areTexts = (value: unknown): boolean => Array.isArray(value) && value.every(isText)

/** What the fields of a rule have to be; a field that is something else is left out. */
const RULE_FIELDS: Readonly<Record<string, (value: unknown) => boolean>> = {
  f: areTexts,
  colors: areTexts,
  f1: isText,
  f2: isText,
  text: isText,
  raw: isText,
  style: isRecord,
  cfvo: value => Array.isArray(value) && value.every(isRecord),
}

/** A rule says at least where it holds and what it is. */
function rules<Rule extends CfRule | DvRule>(value: unknown): Rule[] {
  // A rule without both texts is dropped whole, while a wrong field beneath costs only that field:
  // with `f` as "5" instead of a list of texts, the rule stays and loses `f`.
  const found = records(value).filter(({ sqref, type }) => isText(sqref) && isText(type))
  for (const rule of found)
    for (const [field, isRight] of Object.entries(RULE_FIELDS))
      if (rule[field] !== undefined && !isRight(rule[field])) delete rule[field]
  return found as object[] as Rule[]
}

function wholeFilter(value: unknown): FilterState | null {
  // Without whole numbers for its row and both columns a filter has no place, and the sheet counts
  // as unfiltered.
  if (!isRecord(value) || ![value.r, value.c1, value.c2].every(Number.isInteger)) return null
  // Keeps the columns whose criteria fit: {"0": "a", "1": ["b"]} tested with `areTexts` leaves
  // {"1": ["b"]}.
  const columns = (given: unknown, isRight: (criteria: unknown) => boolean) =>
    Object.fromEntries(Object.entries(isRecord(given) ? given : {}).filter(([, one]) => isRight(one)))
  // These four are taken out so that the spread below can't carry them over unchecked. `left`
  // returns only together with a whole `last`; `ex` is always there, even if empty.
  const { cond, _x, left, last, ...filter } = value
  return {
    ...filter,
    ...(Number.isInteger(last) && { last, ...(isRecord(left) && { left }) }),
    ex: columns(value.ex, areTexts),
    ...(cond !== undefined && { cond: columns(cond, isRecord) }),
    ...(Array.isArray(_x) && { _x: records(_x) }),
  } as object as FilterState
}

/**
 * Anything but a whole number from 1 to `most` becomes 0, which stands for no frozen lines. The
 * text "3" is no number here and gives 0 too.
 */
const count = (value: unknown, most: number): number =>
  Number.isInteger(value) && Number(value) > 0 && Number(value) <= most ? Number(value) : 0

const sizes = (value: unknown): Record<string, number> => {
  const given = isRecord(value) ? value : {}
  // Zero is a valid size and stays; texts, negative and infinite values go. The given map itself
  // is changed.
  for (const key in given) if (!(Number.isFinite(given[key]) && Number(given[key]) >= 0)) delete given[key]
  return given as Record<string, number>
}

/**
 * Keeps the looks in order and apart, as `SheetModel` demands. Each has to begin behind the end of
 * the last one kept: of 0–4, 3–6 and 5–9 the middle one is dropped, and the third still fits
 * because 5 > 4.
 */
function lineLooks(value: unknown, end: number): LineLook[] {
  const looks: LineLook[] = []
  for (const { first, last, s } of records(value)) {
    const look = { first, last, s } as LineLook
    // Before the first look the end counts as -1, so a look may begin at 0 but not below.
    const inOrder =
      Number.isInteger(first) && Number.isInteger(last) && look.first > (looks.at(-1)?.last ?? -1)
    if (inOrder && look.last >= look.first && look.last <= end && isRecord(s)) looks.push(look)
  }
  return looks
}

function areas(value: unknown): CellArea[] {
  const found: CellArea[] = []
  for (const { r1, c1, r2, c2 } of records(value)) {
    const area = { r1, c1, r2, c2 } as CellArea
    const inside = [r1, c1, r2, c2].every(line => Number.isInteger(line) && Number(line) >= 0)
    // The bounds are inclusive: a merge may reach `MAXR` and `MAXC` themselves. Corners in the
    // wrong order aren't swapped; the area is left out.
    if (!inside || area.r2 < area.r1 || area.c2 < area.c1 || area.r2 > MAXR || area.c2 > MAXC) continue
    // A merge of a single cell joins nothing and is dropped.
    if (!isOneCell(area)) found.push(area)
  }
  return found
}

/** The same map, as there may be hundreds of thousands; only what is wrong in it changes. */
const wholeCells = (value: unknown): SheetModel['cells'] =>
  takeCells(isRecord(value) ? value : {}, isWholeCell)

/** Fields that are something else than they should be are left out. */
function isWholeCell(cell: unknown): cell is CellRecord {
  if (!isRecord(cell)) return false
  // Numbers and booleans become the text that a cell stores: 5 gives "5", true gives "TRUE". Where
  // there is no such text, `v` becomes undefined and the cell still counts.
  if (cell.v !== undefined && typeof cell.v !== 'string') cell.v = textOf(cell.v)
  if (cell.s !== undefined && !isRecord(cell.s)) delete cell.s
  // Author and text must both be texts; an empty author passes.
  if (cell.n !== undefined && !isNote(cell.n)) delete cell.n
  if (cell.r !== undefined && !isRecord(cell.r)) delete cell.r
  return true
}

function textOf(value: unknown): string | undefined {
  if (typeof value === 'number') return Number.isFinite(value) ? String(value) : undefined
  return typeof value === 'boolean' ? String(value).toUpperCase() : undefined
}

const isNote = (note: unknown): boolean =>
  isRecord(note) && typeof note.a === 'string' && typeof note.t === 'string'
