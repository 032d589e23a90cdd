// What the parts of the writer share: the file being written and the tables that its header will hold.

import type { Clause } from '../../../richtext/model/clauses'
import type { CommentDraft } from '../../docx/write/parts/comments'
import type { KnownPlaces } from '../../docx/write/text/looks'
import type { Pictures } from '../../docx/write/text/pictures'
import type { Bookmarks } from './bookmarks'
import type { ListDraft } from './lists'

export interface Draft {
  /** Text without any formatting of its own looks like the page. */
  readonly page: HTMLElement
  readonly places: KnownPlaces
  /** In the order of their numbers. */
  readonly fonts: Set<string>
  readonly colours: string[]
  readonly authors: string[]
  readonly pictures: Pictures
  /** What the page draws before clauses and numbered headings. */
  readonly numbers: ReadonlyMap<Element, string>
  readonly lists: ListDraft
  readonly comments: CommentDraft
  readonly bookmarks: Bookmarks
  /** How much larger than true size the page is drawn on the screen. */
  readonly scale: number
  /** What a new section says of its pages. */
  readonly section: string
  /** Writes the blocks of an element; cells come back here for what they hold. */
  readonly walk: (flow: Flow, container: HTMLElement) => void
}

/** One run of text: the document, or a cell of a table. What ends a paragraph depends on what follows. */
export interface Flow {
  readonly draft: Draft
  readonly out: Block[]
  /** How many tables are around the text. */
  readonly depth: number
  readonly item?: ListItem
}

export interface Block {
  readonly rtf: string
  readonly isParagraph: boolean
  /** The words of the change with which its end came or went. */
  readonly end?: string
}

export interface ListItem {
  readonly marker: string
  /** Of the text, in twips, and how far its number stands out of it. */
  readonly left: number
  readonly hanging: number
  isNew: boolean
  readonly path: readonly number[]
  readonly clause: Clause
}

export const joinBlocks = (blocks: readonly Block[]): string =>
  blocks
    .map(({ rtf, isParagraph, end }) => (isParagraph ? rtf + (end ? `{${end}\\par}\n` : '\\par\n') : rtf))
    .join('')

export const inTable = (depth: number): string =>
  depth === 0 ? '' : depth === 1 ? '\\intbl' : `\\intbl\\itap${depth}`

/** The number of an entry, which is added when it is new. */
export function numberOf(entries: string[], entry: string): number {
  const known = entries.indexOf(entry)
  return known < 0 ? entries.push(entry) - 1 : known
}

export const fontNumber = ({ fonts }: Draft, font: string | undefined): number =>
  font === undefined ? 0 : Math.max(0, [...fonts.add(font)].indexOf(font))

/** A control word that says nothing when its value is 0. */
export const unlessZero = (name: string, value: number): string => (value ? `\\${name}${value}` : '')

const escapes = new Map([
  ['\\', '\\\\'],
  ['{', '\\{'],
  ['}', '\\}'],
  ['\t', '\\tab '],
  ['\n', '\\line '],
  ['\u00a0', '\\~'],
])

/** Text in the signs of ASCII; each other sign is its number and a "?" for programs that don't know it. */
export const escapeRtf = (text: string): string =>
  text.replace(/[\\{}\t\n\u0080-\uffff]/g, sign => {
    const code = sign.charCodeAt(0)
    return escapes.get(sign) ?? `\\u${code > 32_767 ? code - 65_536 : code}?`
  })
