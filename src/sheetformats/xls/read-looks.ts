// The looks of a binary workbook (.xls, .xlt of Excel 97 to 2003). Its values and formulas are read elsewhere.

import { type Bytes, bytesOf } from '../../office/binary/bytes'
import { openCompoundFile } from '../../office/binary/compound-file'
import type { CfRule, DvRule, FileFilterColumn, FilterChoices } from '../../workbook/tool-records'
import type { CellStyle, NamedStyle } from '../../workbook/workbook'
import { conditionAt, type RuledCells, ruledCellsAt } from './conditions'
import { filterColumnAt, newFilterColumnAt } from './filter'
import { linkAt } from './links'
import { type NamedPlaces, namedPlaces } from './named-places'
import { recordsOf } from './records'
import { richCells, richTexts, textRecords } from './rich-texts'
import { DRAWING, PICTURES, picturesOn, pieces, type SheetPicture } from './sheet-pictures'
import { newSetup, SETUP_RULES, type SheetSetup } from './sheet-setup'
import { createStyleReader } from './styles'
import { validationAt } from './validation'

export interface SheetLooks {
  readonly name: string
  /** The number of each cell's style, by row and column. */
  readonly cells: (number[] | undefined)[]
  /** In px. */
  readonly widths: number[]
  /** Rows and columns whose empty cells have a style, by its number. */
  readonly rows: LineStyle[]
  readonly columns: LineStyle[]
  /** Rows and columns that stay in view. */
  frozen?: readonly [rows: number, columns: number]
  gridOff?: true
  readonly links: CellLink[]
  readonly setup: SheetSetup
  readonly validation: DvRule[]
  readonly conditions: CfRule[]
  /** Of these there are some that aren't read, or not as a whole. */
  readonly unread: Set<'validation' | 'conditions'>
  /** Cells with texts of which a part looks different, and their XML. */
  rich?: { r: number; c: number; xml: string }[]
  /** What its filter asks for; undefined when a part of it isn't read. */
  filter?: FileFilterColumn[] | undefined
  /** By column of the filter, what it names of the values that it keeps. */
  readonly choices: Map<number, FilterChoices>
  /** The filter hides rows. */
  isFiltered?: true
  pictures: SheetPicture[]
}

export interface LineStyle {
  readonly first: number
  readonly last: number
  readonly format: number
}

export interface CellLink {
  readonly r1: number
  readonly c1: number
  readonly r2: number
  readonly c2: number
  readonly address: string
}

export interface WorkbookLooks {
  readonly styles: readonly CellStyle[]
  /** The codes of their number formats. Those that every program has are told by number. */
  readonly codes: readonly (string | number)[]
  /** Those that have a name, but for the usual one. */
  named(looks: readonly CellStyle[]): NamedStyle[]
  readonly sheets: readonly SheetLooks[]
  /** The colour of a number. */
  colour(number: number): string | undefined
}

const [PROTECTED, VALIDATION] = [0x002f, 0x01be]
const [RULED_CELLS, CONDITION] = [0x01b0, 0x01b1]
const VERSION_97 = 0x0600

/** Undefined for other and for older files, and for protected ones. */
export function readLooks(file: Uint8Array): WorkbookLooks | undefined {
  const stream = openCompoundFile(file)?.stream('Workbook')
  const bytes = bytesOf(stream)
  if (!stream || bytes.u16(4) !== VERSION_97) return undefined
  const reader = createStyleReader(bytes)
  const named = namedPlaces()
  const common = pieces(PICTURES)
  const texts = textRecords()
  for (const record of recordsOf(bytes, 0)) {
    if (record.type === PROTECTED) return undefined
    texts.read(record)
    named.read(bytes, record)
    reader.read(record)
    common.read(bytes, record)
  }
  const pictures = common.joined()
  const rich = richTexts(bytes, texts.found, reader.font)
  return {
    styles: reader.styles(),
    named: reader.named,
    codes: reader.codes(),
    sheets: named.starts.map(({ name, at }) => ({
      ...readSheet(bytes, { name, at }, pictures, named.places, reader.colour),
      rich: richCells(bytes, at, rich),
    })),
    colour: reader.colour,
  }
}

const COLUMNS = 256
/** The width of a digit in the usual font, in px. */
const DIGIT = 7

/** A row's mark that it has a style of its own. */
const HAS_STYLE = 0x80

type Rule = (sheet: SheetLooks, bytes: Bytes, at: number, size: number) => void

function set({ cells }: SheetLooks, row: number, column: number, style: number): void {
  const line = (cells[row] ??= [])
  if (column < COLUMNS) line[column] = style
}

const cell: Rule = (sheet, bytes, at) => set(sheet, bytes.u16(at), bytes.u16(at + 2), bytes.u16(at + 4))

/** Records of several cells: a style for each, with so many bytes of value behind it. */
const cells =
  (entry: number): Rule =>
  (sheet, bytes, at, size) => {
    const [row, first] = [bytes.u16(at), bytes.u16(at + 2)]
    for (let index = 0; 4 + (index + 1) * entry <= size - 2; index++)
      set(sheet, row, first + index, bytes.u16(at + 4 + index * entry))
  }

/** A column that is told twice counts as it is told last. */
function addFilter(sheet: SheetLooks, column: FileFilterColumn | undefined, choices?: FilterChoices): void {
  if (column) sheet.choices.delete(column.id)
  if (column && choices) sheet.choices.set(column.id, choices)
  const others = sheet.filter?.filter(({ id }) => id !== column?.id)
  sheet.filter = column && others && [...others, column]
}

const RULES = new Map<number, Rule>([
  [
    0x009e,
    (sheet, bytes, at) => {
      const { column, choices } = filterColumnAt(bytes, at)
      addFilter(sheet, column, choices)
    },
  ],
  [
    0x009b,
    sheet => {
      sheet.isFiltered = true
    },
  ],
  [0x087e, (sheet, bytes, at) => addFilter(sheet, newFilterColumnAt(bytes, at))],
  ...[0x0201, 0x00fd, 0x0204, 0x00d6, 0x0203, 0x027e, 0x0205, 0x0006].map((type): [number, Rule] => [
    type,
    cell,
  ]),
  [0x00be, cells(2)],
  [0x00bd, cells(6)],
  [
    0x007d,
    ({ widths, columns }, bytes, at) => {
      const width = Math.round((bytes.u16(at + 4) / 256) * DIGIT)
      const last = Math.min(bytes.u16(at + 2), COLUMNS - 1)
      columns.push({ first: bytes.u16(at), last, format: bytes.u16(at + 6) })
      if (width > 0) for (let column = bytes.u16(at); column <= last; column++) widths[column] = width
    },
  ],
  [
    0x0208,
    ({ rows }, bytes, at) => {
      const row = bytes.u16(at)
      if (bytes.u8(at + 12) & HAS_STYLE)
        rows.push({ first: row, last: row, format: bytes.u16(at + 14) & 0xfff })
    },
  ],
  [
    0x023e,
    (sheet, bytes, at) => {
      const flags = bytes.u16(at)
      if (!(flags & 2)) sheet.gridOff = true
      if (flags & 8) sheet.frozen = [0, 0]
    },
  ],
  [
    0x0041,
    (sheet, bytes, at) => {
      if (sheet.frozen) sheet.frozen = [bytes.u16(at + 2), bytes.u16(at)]
    },
  ],
  [
    0x01b8,
    ({ links }, bytes, at, size) => {
      const address = linkAt(bytes, at, at + size)
      const [r1, r2, c1, c2] = [0, 2, 4, 6].map(offset => bytes.u16(at + offset)) as [
        number,
        number,
        number,
        number,
      ]
      if (address) links.push({ r1, c1, r2, c2, address })
    },
  ],
])

function readSheet(
  bytes: Bytes,
  { name, at: start }: { name: string; at: number },
  common: Bytes,
  named: NamedPlaces,
  colour: WorkbookLooks['colour'],
): SheetLooks {
  const sheet: SheetLooks = {
    name,
    cells: [],
    widths: [],
    rows: [],
    columns: [],
    links: [],
    setup: newSetup(),
    pictures: [],
    validation: [],
    filter: [],
    choices: new Map(),
    conditions: [],
    unread: new Set<never>(),
  }
  const drawing = pieces(DRAWING)
  let ruled: RuledCells | undefined
  for (const record of recordsOf(bytes, start)) {
    const { type, at, size } = record
    RULES.get(type)?.(sheet, bytes, at, size)
    SETUP_RULES.get(type)?.(sheet.setup, bytes, at, size)
    drawing.read(bytes, record)
    if (type === RULED_CELLS) ruled = ruledCellsAt(bytes, at)
    else if (type === CONDITION) {
      const found = ruled && conditionAt(bytes, at, size, ruled, named, colour)
      if (found) sheet.conditions.push(found.rule)
      if (!found?.isWhole) sheet.unread.add('conditions')
    } else if (type === VALIDATION) {
      const rule = validationAt(bytes, at, named)
      if (rule) sheet.validation.push(rule)
      else sheet.unread.add('validation')
    }
  }
  sheet.pictures = picturesOn(drawing.joined(), common)
  return sheet
}
