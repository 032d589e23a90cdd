// What the parts of the writer share. `Draft` is the file being written, `Story` one run of text in it: the
// body, a note, a header. Pictures and links are named by the ids of the story's own part.
import type { PackageDraft } from '../../../office/package/package-draft'
import { TWIPS_PER_PX } from '../../../office/units'
import type { Equation } from '../equations'
import type { CellFormat } from '../read/parts/resolve'
import type { CommentDraft } from './parts/comments'
import type { NumberingDraft } from './parts/numbering'
import type { StyleSheet } from './parts/style-sheet'
import type { DataStores } from './source/data-stores'
import type { DrawingKeeper } from './source/kept-drawings'
import type { MarkDraft } from './source/marks'
import type { DrawingMover } from './source/own-drawings'
import type { SourceWords } from './source/own-words'
import type { SourceLists } from './source/source-lists'
import type { Flow } from './text/flow'
import type { KnownPlaces, TextLook } from './text/looks'
import type { Pictures } from './text/pictures'

export type NoteKind = 'fn' | 'en'

export interface Draft {
  readonly file: PackageDraft
  /** Width of the text column and height of the text on a page, in px. */
  readonly column: number
  /** From the left edge of the text to the right one of the paper on which the element stands in the file, in px; `inSource` that of the source. */
  readonly widestAt: (element: Element, inSource?: boolean) => number
  readonly textHeight: number
  /** How much larger than true size the page is drawn on the screen. */
  readonly scale: number
  /** Text without any formatting. */
  readonly plain: TextLook
  readonly sheet: StyleSheet
  /** What the source says of paragraphs and letters beyond what the page shows, by the names that these bear. */
  readonly words: SourceWords
  /** Not the frame of a table but the text in it is aligned with the text around. */
  readonly alignsTableText: boolean
  /** Most of its Cyrillic text is Russian. */
  readonly isRussian: boolean
  readonly places: KnownPlaces
  readonly fonts: Set<string>
  readonly pictures: Pictures
  readonly numbering: NumberingDraft
  /** Those of the file that the document was opened from. */
  readonly lists: SourceLists | undefined
  readonly comments: CommentDraft
  /** Those of the file that the document was opened from, by their text. */
  readonly equations: ReadonlyMap<string, Equation>
  /** The code of its contents, if these go as deep. */
  readonly contentsCode: (levels: string | undefined) => string | undefined
  /** Takes over the fonts and colours that parts of that file name by their roles. */
  readonly keepTheme: () => void
  /** Puts a chart of that file into this one and gives its name, by the sign that its drawing has. */
  readonly keepChart: (sign: string) => string | undefined
  readonly keepDrawing: DrawingKeeper
  readonly moveDrawing: DrawingMover
  /** Sections of that file whose pages are laid out in their own way, by the signs that page breaks bear. */
  readonly sections: ReadonlyMap<string, Element>
  /** Text boxes that stand in their drawings. */
  readonly framed: Set<Element>
  /** The signs of those that have ended: copies of their last paragraph or break are nothing of the kind. */
  readonly ended: Set<string>
  /** Its letters are counted by themselves, each with a section of its own. */
  readonly countsAnew: boolean
  /** What goes around the text as it did in that file. */
  readonly marks: MarkDraft
  /** What that file brings along beside its text. */
  readonly stores: DataStores | undefined
  /** Ids of the notes in the order of their references. */
  readonly notes: Readonly<Record<NoteKind, string[]>>
  /** How far the captions of each kind have counted. */
  readonly captions: Map<string, number>
  /** The time of writing, as in "2026-01-31T08:30:00Z". */
  readonly now: string
  /** A number that nothing else in the file has. */
  newId(): number
  /** Writes the blocks of an element; lists, cells and notes come back here for what they hold. */
  readonly walk: (flow: Flow, container: HTMLElement, block?: HTMLElement, nodes?: Iterable<Node>) => void
}

export interface Story {
  readonly draft: Draft
  readonly part: string
  /** The element whose content it is. */
  readonly root: HTMLElement
  /** The style of paragraphs that have none of their own. */
  readonly style?: 'FootnoteText' | 'EndnoteText'
  /** What the style of the table around gives to text, where the source knows the table. */
  readonly cell?: CellFormat | undefined
  /** The style of the editor's own tables has a word on paragraphs, too: they say everything themselves. */
  readonly isInGrid?: boolean
}

export const MAIN_PART = 'word/document.xml'

export const relate = ({ draft, part }: Story, type: string, target: string, external = false): string =>
  draft.file.relate(part, type, target, external)

/** A CSS length in px, or a number of them. */
export const px = (length: string): number => Number.parseFloat(length) || 0

/** The longest length that Word takes, in twips: 22 inches. */
const LONGEST = 31_680

/** Twips of a length in px that may be negative, such as an indent. */
export const twips = (length: number): number =>
  Math.max(-LONGEST, Math.min(LONGEST, Math.round(length * TWIPS_PER_PX)))

/** Twips of a distance; Word calls a file damaged where one is negative. */
export const distance = (length: number): number => Math.max(0, twips(length))

/** A time in the form that the format demands; what isn't one becomes the time of writing. */
export function timeXml({ now }: Draft, time: string | undefined): string {
  const exact = time?.replace(/\.\d+/, '') ?? ''
  const known = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d(Z|[+-]\d\d:\d\d)?$/.test(exact)
  return known && !Number.isNaN(Date.parse(exact)) ? exact : now
}
