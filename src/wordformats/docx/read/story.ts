// What the parts of the reader share. `Docx` is the file: its styles, lists, notes and comments, known
// before the first paragraph is built. A `Story` is one run of text in it: the body, a header, the notes.
// Fields stay open across the paragraphs of a story, and picture ids are those of its part.

import type { Theme } from '../../../office/colors/theme'
import type { OfficePackage, Relationships } from '../../../office/package/package'
import { type DocumentClass, editability } from '../../../richtext/model/vocabulary'
import type { Numbering } from './parts/numbering'
import type { RunProps } from './parts/properties'
import type { CellFormat, Resolver } from './parts/resolve'
import type { Styles } from './parts/styles'
import type { TableStyle } from './parts/table-styles'

export type NoteKind = 'fn' | 'en'

export interface NoteTable {
  readonly notes: ReadonlyMap<string, Element>
  /** Ids in the order of their references; one that is referenced twice stands here twice. */
  readonly used: string[]
  /** Signs that some have in place of numbers, by the names that the document gives the notes. */
  readonly marks: Map<string, string>
}

export interface Comment {
  readonly author: string
  readonly date: string
  readonly text: string
  /** Id of the comment that this one answers. */
  readonly parent?: string
  readonly done: boolean
  /** Its place in the text was met. */
  used: boolean
}

export interface Docx {
  readonly office: OfficePackage
  /** An inert document in which the result is built: nothing in it runs or loads. */
  readonly page: Document
  readonly theme: Theme
  readonly styles: Styles
  readonly resolver: Resolver
  readonly numberings: ReadonlyMap<string, Numbering>
  /** That of the last section, which all pages get. */
  readonly paper: Paper
  readonly notes: Readonly<Record<NoteKind, NoteTable>>
  readonly comments: ReadonlyMap<string, Comment>
  /** Sections, by the "w:sectPr" that closes them, after which a new page begins. */
  readonly pageEnds: ReadonlySet<Element>
  /** Those after which pages and notes are counted anew. */
  readonly countEnds: ReadonlySet<Element>
  /** How pages are numbered behind sections, where that is new. */
  readonly numbersBehind: ReadonlyMap<Element, string>
  /** How page breaks name the sections that go back to the file. */
  readonly sectionSigns: ReadonlyMap<Element, string>
  readonly tableStyles: Map<string, TableStyle>
  /** Not the frame of a table but the text in it is aligned with the text around, as up to Word 2010. */
  readonly alignsTableText: boolean
  /** Data addresses of pictures by part. */
  readonly pictures: Map<string, string | undefined>
  /** Builds the blocks of an element; paragraphs, tables and text boxes come back here for what they hold. */
  readonly walk: (story: Story, target: Element, source: Element | undefined, cell?: CellFormat) => void
}

export interface FieldFrame {
  instruction: string
  /** Its code is being read, not yet its result. */
  inCode: boolean
  /** The element that stands for the field, while its stored result is being gathered. */
  element?: HTMLElement
  /** Where it leads, when it is a link. */
  href?: string
  /** The mark that begins it. */
  readonly begin: Element
  /** What it shows by itself, as a box to tick does. */
  readonly sign?: string
  /** The page has something of its own for it. */
  isKnown?: boolean
  /** The name by which the page knows it, where its result is text like any other. */
  name?: string
  result: string
}

/** A bookmark, a control or a field whose text comes now. */
export interface OpenMark {
  /** What the page calls it. */
  readonly value: string
  /** Where it ends, unless whoever opened it closes it. */
  readonly end?: Element | undefined
  readonly isHint?: boolean
  /** What a cross reference says of which place. */
  readonly reference?: string | undefined
  /** Something on the page stands for it. */
  isPlaced?: boolean
}

export interface PreviousParagraph {
  readonly element: HTMLElement
  readonly sid?: string
  readonly ctx?: boolean
}

/** Paper with its margins at the top, right, bottom and left, in px. */
export interface Paper {
  readonly width: number
  readonly height: number
  readonly margins: readonly [number, number, number, number]
}

export interface Story {
  readonly docx: Docx
  /** A header or footer: pictures that no text flows around have a place on the paper. */
  readonly isMargin?: boolean
  readonly relationships: Relationships
  /** The "w:fldChar" elements of this part that begin a field which also ends, with those that end it. */
  readonly closedFields: ReadonlyMap<Element, Element>
  /** The same for bookmarks. */
  readonly bookmarkEnds: ReadonlyMap<Element, Element>
  /** Open fields and comments, the innermost last. */
  fields: FieldFrame[]
  comments: string[]
  marks: OpenMark[]
  /** Only the words are wanted, as for the entries of contents. */
  readonly isBare?: boolean
  previous?: PreviousParagraph
  /** A large first letter, which files keep in a paragraph before that of its word. */
  dropCap?: { readonly letter: HTMLElement; readonly look: RunProps } | undefined
  /** Marks that stand between paragraphs: the next one takes them. */
  between: Element[]
  /** The names of the moves whose text comes now, from here and to here. */
  readonly moves: Map<string, string>
  /** Contents of text boxes that wait for the end of the paragraph which holds them. */
  textBoxes: Element[]
}

export function startStory(docx: Docx, root: Element | undefined, relationships: Relationships): Story {
  return {
    docx,
    relationships,
    closedFields: findClosedFields(root),
    bookmarkEnds: findBookmarkEnds(root),
    fields: [],
    comments: [],
    marks: [],
    between: [],
    moves: new Map(),
    textBoxes: [],
  }
}

function findClosedFields(root: Element | undefined): Map<Element, Element> {
  const closed = new Map<Element, Element>()
  const open: Element[] = []
  for (const mark of root?.getElementsByTagName('w:fldChar') ?? []) {
    const type = mark.getAttribute('w:fldCharType')
    if (type === 'begin') open.push(mark)
    const begin = type === 'end' && open.pop()
    if (begin) closed.set(begin, mark)
  }
  return closed
}

function findBookmarkEnds(root: Element | undefined): Map<Element, Element> {
  const ends = new Map<Element, Element>()
  const open = new Map<string | null, Element>()
  for (const mark of root?.querySelectorAll('bookmarkStart,bookmarkEnd') ?? []) {
    const id = mark.getAttribute('w:id')
    const start = open.get(id)
    if (mark.nodeName === 'w:bookmarkStart') open.set(id, mark)
    else if (start) ends.set(start, mark)
  }
  return ends
}

/** The outermost field whose stored result goes into an element of its own. */
export const gathering = ({ fields }: Story): FieldFrame | undefined => fields.find(({ element }) => element)

/**
 * The result of a field that stands in the code of another one, such as what a condition compares, isn't
 * shown. The innermost open field is the one being read itself.
 */
export const inFieldCode = ({ fields }: Story, innermost = fields.length - 1): boolean =>
  fields.some(({ inCode }, index) => inCode && index < innermost)

/** Neither in the code of a field nor in a result that is gathered. */
export const isPlain = (story: Story): boolean =>
  !story.isBare && !gathering(story) && !inFieldCode(story, Number.POSITIVE_INFINITY)

/** Builds something that stands for itself inside a story, such as a cell. */
export function apart(story: Story, build: () => void): void {
  story.previous = undefined
  build()
  story.previous = undefined
}

export interface Look {
  class?: DocumentClass | readonly DocumentClass[]
  style?: readonly string[]
  data?: Readonly<Record<string, string | undefined>>
}

/** Makes an element of the document's HTML. */
export function make<K extends keyof HTMLElementTagNameMap>(
  { page }: Docx,
  name: K,
  { class: classes = [], style = [], data = {} }: Look = {},
): HTMLElementTagNameMap[K] {
  const element = page.createElement(name)
  const names = [classes].flat()
  if (names.length > 0) element.className = names.join(' ')
  const editable = editability(names)
  if (editable) element.setAttribute('contenteditable', editable)
  if (style.length > 0) element.setAttribute('style', style.join(';'))
  for (const [key, text] of Object.entries(data))
    if (text !== undefined) element.setAttribute(`data-${key}`, text)
  return element
}

/** A manual page break. What follows it begins anew. */
export function breakPage(story: Story, target: Element): HTMLElement {
  story.previous = undefined
  return target.appendChild(make(story.docx, 'div', { class: 'page-break' }))
}
