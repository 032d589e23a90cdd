// The workbook: plain data that goes through JSON unchanged. Rows and columns count from 0; cells are keyed
// by their address ("A1"); sizes are CSS px. Maps by index have the decimal index as text for a key.

import type { ChartModel } from '../charts/chart-model'
import type { KeptLink, KeptPart } from '../office/package/kept-parts'
import type { CellLink, Luggage, SheetPart } from './luggage/luggage'
import type { CfRule, DvRule, FilterState, PivotDefinition, SheetPrintSettings } from './tool-records'

export interface CellStyle {
  b?: true
  i?: true
  u?: true
  st?: true
  /** Font colour and fill, "#rrggbb". */
  fc?: string
  bg?: string
  /** Points; 11 is the default and never stored. */
  fs?: number
  /** "Calibri" is the default and never stored. */
  ff?: string
  al?: 'left' | 'center' | 'right'
  va?: 't' | 'm'
  wrap?: true
  /** 1 thin, 2 medium, 3 double; always black. */
  bd?: { t?: 1 | 2 | 3; r?: 1 | 2 | 3; b?: 1 | 2 | 3; l?: 1 | 2 | 3 }
  fmt?: 'general' | 'number' | 'currency' | 'percent' | 'date' | 'datetime' | 'time' | 'text'
  dec?: number
  th?: true
  cur?: 'soʻm' | '$' | '€' | '₽' | '₸' | '£'
  /** A number-format code; when present it decides the format. */
  nf?: string
  unlocked?: true
  /** What isn't drawn of a look that came with a file. It goes back with the cell. */
  file?: Readonly<FileLook>
}

/** Lines and fills are told in XML, beside what the sheet makes of them: once that is changed, the new look counts. */
export interface FileLook {
  border?: Readonly<{ of: string; xml: string }>
  fill?: Readonly<{ of: string; xml: string }>
  /** How the text is underlined, raised or lowered, and what else is said of its font. */
  font?: Readonly<Record<string, string>>
  /** Rotation, indent and their like. */
  alignment?: Readonly<Record<string, string>>
  /**
   * The number format where the file has several that are one here: the number that every program has for it, or its code. `of`
   * is the code that the suite would write.
   */
  format?: Readonly<{ of: string; is: number | string }>
  /** The name of the cell's style. */
  style?: string
  /** Marks of the cell, such as that its formula is hidden while the sheet is protected. */
  marks?: readonly FileMark[]
}

/** `quotePrefix`: the text was typed behind an apostrophe. */
export type FileMark = 'hidden' | 'quotePrefix' | 'pivotButton'

/** Exists only while it holds a value, a style or a note. Records are replaced, never changed, so they can be shared. */
export interface CellRecord {
  /** "=…" formula, "'…" forced text, "TRUE"/"FALSE", a number's text with ".", or any other text. */
  v?: string
  s?: Readonly<CellStyle>
  /** A note: its author, empty for none, and its text. */
  n?: Readonly<{ a: string; t: string; file?: NoteWords }>
  /**
   * What a file says of a value, while the cell has it: the XML of a text whose parts look different and the font that its
   * cell had (`luggage/text-parts`), a link, the number of what stands behind the value (`KeptFile.values`), the field of a
   * delimited text, and how many empty ones end the line behind it.
   */
  r?: Readonly<{
    of: string
    xml?: string
    font?: string
    link?: Readonly<CellLink>
    value?: string
    field?: string
    behind?: number
  }>
}

/**
 * How a file shows a note: its letters as long as it has the text, and the box around it, which stood at a cell. Where people
 * talk in the note, their remarks one by one, and what programs show that know of no talks.
 */
export interface NoteWords {
  text?: Readonly<{ of: string; xml: string }>
  talk?: Readonly<{ of: string; xml: string; instead?: string }>
  box?: Readonly<{ r: number; c: number; xml: string }>
}

export interface CellArea {
  r1: number
  c1: number
  r2: number
  c2: number
}

/** How rows or columns look from one to another. It counts as the record of their cells that have none. */
export interface LineLook {
  first: number
  last: number
  s: Readonly<CellStyle>
}

export interface SheetModel {
  name: string
  /** Changed through `editCell` and its like alone, which know where what stands; or replaced as a whole. */
  cells: Readonly<Record<string, Readonly<CellRecord>>>
  colW: Record<string, number>
  /** The widths that columns took by themselves, or were fitted to. While a column still has it, nobody has sized it. */
  grownW?: Record<string, number>
  rowH: Record<string, number>
  /** The heights that rows took by themselves in a file. A row that still has it grows with its text. */
  fittedH?: Record<string, number>
  /** The size of columns and rows that have none of their own, where a file says it. */
  usualW?: number
  usualH?: number
  /** In order, and none meets another. A row's look comes before a column's. */
  colS?: LineLook[]
  rowS?: LineLook[]
  merges: CellArea[]
  charts: ChartModel[]
  freezeR: number
  freezeC: number
  filter: FilterState | null
  hidR?: Record<string, true>
  hidC?: Record<string, true>
  /** How deep rows and columns are grouped, from 1. */
  groupR?: Record<string, number>
  groupC?: Record<string, number>
  /** Rows that were inserted and hold no number yet: the first one brings the formulas of their table. */
  freshR?: Record<string, true>
  /** Rows and columns that begin a new page. */
  breakR?: Record<string, true>
  breakC?: Record<string, true>
  hidden?: true
  tab?: string
  gridOff?: true
  protect?: { on: true; raw?: string }
  protRanges?: string
  cf?: CfRule[]
  dv?: DvRule[]
  print?: SheetPrintSettings
  pivots?: PivotDefinition[]
  luggage?: Luggage
}

export interface DefinedName {
  name: string
  /** Formula source without "=". */
  ref: string
  /** The sheet it belongs to; absent for the whole workbook. */
  sheet?: string
  comment?: string
  /** What its file says of it and nobody sees here, such as that it is hidden. */
  attributes?: Record<string, string>
}

export type TextExt = 'csv' | 'tsv'
export type FieldKind = 'text' | 'number' | 'empty'

/** How a delimited text is written, so that it can be written so again. */
export interface TextNotation {
  /** The kind of file that had it: another one parts its fields as is usual there. */
  ext?: TextExt
  encoding: string
  delimiter: string
  /** It begins with the mark of its encoding, or with a line that names the delimiter. */
  mark?: true
  named?: true
  /** Decimals have a point. */
  point?: true
  /** Dates read 2026-03-05. */
  yearFirst?: true
  /** Lines end without a carriage return. */
  unix?: true
  /** What stands in quotation marks without need. */
  quoted?: FieldKind[]
  /** Lines without data have no delimiters. */
  blank?: true
  /** What stands behind the last line with data, where it isn't the end of that line. */
  end?: string
}

export interface Workbook {
  sheets: SheetModel[]
  active: number
  names?: DefinedName[]
  /** Parts of an opened file that go back unchanged. Replaced as a whole, never changed. */
  keep?: KeptFile
}

export interface KeptFile {
  /** The macro part as Base64. */
  vba?: string
  /** What hangs on it, such as the signature of who wrote the macros. */
  vbaLinks?: KeptLink[]
  /** Names whose cells are gone, with what they say: formulas that use them go on to show that. */
  lostNames?: Record<string, string>
  text?: TextNotation
  elsewhere?: ValuesElsewhere
  /** The names of other files that the file knew. */
  namesElsewhere?: Record<string, NameElsewhere[]>
  /** The formulas of the file that named its tables: each goes back to where it says the same as the cell. */
  tableFormulas?: string[]
  /** Everything that luggage and charts refer to. */
  parts?: KeptPart[]
  /** The picture of the file, and a print of what it may show. */
  preview?: { of: string; links: KeptLink[] }
  /** Parts that belong to the whole file, and those that belong to the workbook. */
  ofFile?: KeptLink[]
  ofWorkbook?: KeptLink[]
  /** The part that says what stands behind values, such as pictures in cells. */
  values?: string
  /** Styles of tables that no other workbook has, and the formats that they name. */
  tableStyles?: Pick<SheetPart, 'xml' | 'formats'>
  looks?: KeptLooks
  /** Another program wrote the file. Where a sheet says nothing of printing, it is printed as there. */
  plainPrint?: true
  /** What the workbook part says of itself, by the names of elements, and whole elements of it. */
  attributes?: Record<string, Record<string, string>>
  elements?: Record<string, string>
}

/** How a file says what all its cells share. */
export interface KeptLooks {
  /** The look of cells that nobody has formatted, where it isn't the suite's own. */
  usual?: CellStyle
  /** The usual one comes first. */
  named?: NamedStyle[]
  /** Fonts, fills and lines in the file's own words, by those that the suite would write. */
  words?: Record<string, string>
  sizes?: KeptSizes
  /** The numbers of formats that follow the reader's country, by the codes that the suite would write. */
  formats?: Record<string, number>
  /** The fonts of readings above texts, by the numbers that they had. */
  readings?: Record<string, string>
  /** The palette and what else stands behind all looks. */
  end?: string
}

/** Sizes as the file says them, by their px. */
export interface KeptSizes {
  widths?: Record<string, string>
  heights?: Record<string, string>
  /** The attributes for lines without a size of their own, by those that the suite would write, as JSON. */
  usual?: Record<string, Record<string, string>>
}

export interface NamedStyle {
  name: string
  look: CellStyle
  /** What the file says of the style and of its format beside the look. */
  attributes?: Record<string, string>
  flags?: Record<string, string>
}

/** What was seen in other files, by their names as formulas have them, by sheets and addresses. Errors are texts. */
export type ValuesElsewhere = Record<string, Record<string, SheetElsewhere>>
export type SheetElsewhere = Record<string, KnownValue>
export type KnownValue = string | number | boolean

/** A name in another file, of one of its sheets or of all, and what it stands for there. */
export interface NameElsewhere {
  name: string
  refersTo?: string
  sheet?: string
}

export const newSheet = (name: string): SheetModel => ({
  name,
  cells: {},
  colW: {},
  rowH: {},
  merges: [],
  charts: [],
  freezeR: 0,
  freezeC: 0,
  filter: null,
})
