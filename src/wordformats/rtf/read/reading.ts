// What is known while a file is read. Character formatting belongs to the group that it stands in and ends with
// it; paragraph formatting holds until it is reset. A `Story` is one run of text: the body, a note, a text box.

import type { CodePage } from '../../../office/binary/code-pages'
import type { PageColumns } from '../../../richtext/model/page-settings'
import type { ParaProps, RunProps, Side, TabStop } from '../../docx/read/parts/properties'
import type { ImportedHeaderFooter } from '../../import-result'
import type { Note } from '../../note-areas'
import type { Piece, Revision } from '../../paragraph-html'
import { IN_DIGITS, type PageNumbers } from '../page-numbers'
import { type Comments, noComments } from './comments'
import { type ListTables, noLists } from './list-tables'
import type { OldList } from './old-lists'
import type { Picture } from './pictures'

export interface Field {
  instruction: string
  link?: string
  /** Of a box in a form. */
  isTicked?: boolean
  /** The file tells what it shows. */
  hasResult?: boolean
}

/** The place of a drawn shape, in twips; pictures in it are as large as it is. */
export interface ShapeFrame {
  left: number
  top: number
  right: number
  bottom: number
  /** How the text flows around it. */
  wrap: number
  /** The name of the property that is being read. */
  property: string
  /** It holds a picture or text. */
  isRead: boolean
}

/** Where the text of a group goes. Text of "skip" and "shape" goes nowhere; shapes may hold text boxes. */
export type Destination =
  | 'text'
  | 'skip'
  | 'shape'
  | 'property'
  | 'fonts'
  | 'colours'
  | 'styles'
  | 'authors'
  | 'lists'
  | 'levelText'
  | 'picture'
  | 'instruction'
  | 'fact'
  | 'oldList'
  | 'generator'

export interface Group {
  to: Destination
  /** Records of formatting are never changed, only replaced: groups and pieces of text share them. */
  look: RunProps
  font?: number
  /** How many signs stand behind a Unicode character for programs that don't know it. */
  fallback: number
  link?: string
  field?: Field
  shape?: ShapeFrame
  /** A short text that says something of what stands around it. */
  fact?: { text: string }
  inserted?: Revision
  deleted?: Revision
  /** Nothing was read in the group yet: its first word may name what it is. */
  isNew: boolean
  /** A star before the word: who doesn't know it passes over the group. */
  starred: boolean
  /** What the end of the group completes, once the group around it is in force again. */
  end?: () => void
}

export interface Border {
  kind: string
  /** In twips. */
  width: number
  colour?: string
  /** Between the line and the text, in twips. */
  room?: number | undefined
}

export type Borders = Partial<Record<Side, Border>>

export interface Paragraph extends ParaProps {
  /** Depth of the table that it stands in; 0 outside. */
  depth: number
  style?: number
  /** The use of a list that numbers it. */
  list?: number
  /** It says itself how it is numbered. */
  isOldList?: boolean
  /** 1 to 9; 0 for none. */
  level: number
  borders: Borders
}

export interface CellShape {
  /** Right edge in twips. */
  edge: number
  borders: Borders
  /** The cell goes on from the one at its left, or from the one above. */
  fromLeft: boolean
  fromAbove: boolean
  ground?: string
  align?: 'middle' | 'bottom'
  /** Between its lines and its text, in twips; what it doesn't say, its row says. */
  readonly room: Room
}

export type Room = Partial<Record<Side, number>>

export interface RowShape {
  left: number
  /** Half of the room between the texts of neighbouring cells. */
  gap: number
  readonly room: Room
  place?: 'center' | 'right'
  height: number
  isHeader: boolean
  cells: CellShape[]
  /** The cell being described: its edge comes last. */
  next: Omit<CellShape, 'edge'>
}

export interface Row {
  readonly shape: RowShape
  readonly cells: readonly string[]
}

export interface OpenTable {
  rows: Row[]
  /** The finished cells of the current row, and the finished blocks of the current cell. */
  cells: string[]
  blocks: string[]
}

export interface Story {
  /** The text of a note stands in one line, whatever its paragraphs. */
  readonly kind: 'body' | 'box' | 'note' | 'header'
  isEndnote?: boolean
  /** What parts its paragraphs, where that isn't a space. */
  gap?: string
  blocks: string[]
  pieces: Piece[]
  /** The number or bullet of the paragraph as text, for programs that don't count by themselves. */
  marker: readonly Piece[]
  /** The innermost last. */
  tables: OpenTable[]
  /** Names of the places that the text stands in, never changed, for pieces share the list; and those without any text yet. */
  places: readonly string[]
  readonly empty: Set<string>
  /** Text boxes that wait for the end of the paragraph which holds them. */
  boxes: string[]
}

export interface Font {
  name: string
  page?: CodePage
}

/** An entry of one of the tables at the beginning of a file, while it is being read. */
export interface Style {
  /** Of a heading; 0 for other styles. */
  readonly level: number
  readonly look: RunProps
  readonly parent?: number
}

export interface TableEntry {
  number?: number
  name: string
  page?: CodePage
  level?: number
  parent?: number
  colour?: [red: number, green: number, blue: number]
}

export interface Paper {
  width: number
  height: number
  /** Top, right, bottom, left. */
  margins: [number, number, number, number]
  /** Distances of header and footer from the edges. */
  edges: [header: number, footer: number]
  landscape: boolean
}

/** The gap is in twips here. */
export const ONE_COLUMN: PageColumns = { count: 1, gap: 720 }

export interface Reading {
  readonly bytes: Uint8Array
  group: Group
  readonly around: Group[]
  story: Story
  paragraph: Paragraph
  /** The one that ended last. */
  previous?: Paragraph
  row: RowShape
  /** The border that the next words describe. */
  border: Border
  /** Alignment and leader of the next tab stop. */
  tab: Pick<TabStop, 'al' | 'lead'>

  page: CodePage
  defaultFont?: number
  readonly fonts: Map<number, Font>
  readonly colours: (string | undefined)[]
  readonly styles: Map<number, Style>
  /** The program leaves out what the style of a paragraph says; others repeat it. */
  usesStyles?: boolean
  readonly authors: string[]
  readonly listTables: ListTables
  /** The one that is being described. */
  oldList?: OldList
  entry: TableEntry
  picture?: Picture
  readonly notes: Note[]
  readonly comments: Comments
  readonly headers: ImportedHeaderFooter
  paper: Paper
  tabStop?: number
  /** Those of the section that is being read, and those of the ones before it. */
  numbers: PageNumbers
  readonly numbersBefore: PageNumbers[]
  columns: PageColumns
  readonly columnsBefore: PageColumns[]
  /** A section has ended: the next text begins on a new page. */
  newPage?: boolean
  /** Names of what is in the file and not in the document. */
  readonly losses: Set<string>

  /** Text that isn't decoded yet, and the signs still to be passed over. */
  pending: number[]
  skip: number
}

export const startStory = (kind: Story['kind'] = 'body'): Story => ({
  kind,
  blocks: [],
  pieces: [],
  marker: [],
  tables: [],
  places: [],
  empty: new Set(),
  boxes: [],
})

/** Looks of text and paragraphs that say nothing: 12 points in the font of the document. */
export const PLAIN: RunProps = { sz: 12 }
export const plainParagraph = (): Paragraph => ({ depth: 0, level: 0, borders: {} })
export const newCell = (): RowShape['next'] => ({ borders: {}, fromLeft: false, fromAbove: false, room: {} })
export const newRow = (): RowShape => ({
  left: 0,
  gap: 0,
  room: {},
  height: 0,
  isHeader: false,
  cells: [],
  next: newCell(),
})

export function startReading(bytes: Uint8Array): Reading {
  return {
    bytes,
    group: { to: 'text', look: PLAIN, fallback: 1, isNew: false, starred: false },
    around: [],
    story: startStory(),
    paragraph: plainParagraph(),
    row: newRow(),
    border: { kind: '', width: 0 },
    tab: { al: 'left' },
    page: 'windows-1252',
    fonts: new Map(),
    colours: [],
    styles: new Map(),
    authors: [],
    listTables: noLists(),
    entry: { name: '' },
    notes: [],
    comments: noComments(),
    headers: {},
    paper: {
      width: 11_906,
      height: 16_838,
      margins: [1440, 1440, 1440, 1440],
      edges: [720, 720],
      landscape: false,
    },
    columns: ONE_COLUMN,
    columnsBefore: [],
    numbers: IN_DIGITS,
    numbersBefore: [],
    losses: new Set(),
    pending: [],
    skip: 0,
  }
}
