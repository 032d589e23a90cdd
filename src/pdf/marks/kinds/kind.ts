// What there is to know of one kind of mark. Ribbon, phone bar, pointer, lists, drawing and file ask this record: none of them
// knows a kind by its name.
import type { Writer } from '../../lib/writer'
import type { PdfCommands } from '../../screen/commands'
import type { Colour, Mark, MarkType, Point, Rect } from '../../screen/mark'
import type { PageShape } from '../../view/geometry'
import type { Part } from '../drawing/parts'
import type { Points } from '../drawing/shapes'
import type { Annotation, FoundMark } from '../taken/annotation'

/** Says where a point of the page goes. */
export type Move = (x: number, y: number) => Point

/** How a mark lies on its page. Kinds of a family share it. */
export interface Lying<M extends Mark> {
  /** Points on the page that have the whole mark between them. */
  outline(mark: M, page: PageShape): readonly Points[]
  /** Of its lines, in the units of the page. */
  thickness?(mark: M): number
  /** The mark with its points elsewhere and everything as many times larger. */
  carried(mark: M, to: Move, times: number): M
  /** With a corner to pull; "freely" also to other proportions. */
  grows?: 'evenly' | 'freely'
  /** Where it can be pressed beyond what is painted. */
  catches?: 'inside' | 'along'
  /** How far its lines may reach over their points, in points. */
  overhang?: number
}

/** A place that was tapped, in points of the page as it is seen. */
export interface Spot {
  page: PageShape
  x: number
  y: number
}

/** What the user has chosen for new marks. */
export interface ChosenLooks {
  colorOf(type: MarkType): Colour
  /** Of text, in points. */
  size: number
}

export interface MarkTool<M extends Mark> {
  /** What the user is told to do. */
  hint(isPhone: boolean): string
  /** What it does with the pointer. Without it, selected text is marked. */
  hand?: 'pen' | 'area' | 'place'
  /** Puts one down where the user taps. Without it, a field opens there. */
  made?(own: Pick<M, 'id' | 'page'>, spot: Spot, looks: ChosenLooks): M
  /** Makes one that is drawn from corner to corner. */
  across?(own: Pick<M, 'id' | 'page'>, rect: Rect): M
  /** What people take it for and it isn't: said once, with the first one. */
  caution?(): string
  /** A new one asks for its words. */
  asksWords?: true
}

export interface MarkButton {
  /** The name of the command. */
  command: string
  shown: Pick<PdfCommands[string], 'label' | 'short' | 'tip'> & { icon: string }
  /** With which others it stands in the ribbon and on the phone. */
  among: 'text' | 'page' | 'form' | 'cover'
  /** What it is called beside selected text. */
  besideText?: () => string
}

export interface MarkKind<M extends Mark = Mark> extends Lying<M> {
  label: string
  /** Those that the user can choose from, and the one to begin with. */
  colours?: { offered: readonly Colour[]; first: Colour }
  /** Has letters that can be typed anew. */
  isWritten?: true
  /** A comment can be written to it. */
  takesWords?: true
  tool?: MarkTool<M>
  button?: MarkButton

  /** What it looks like. The page matters for what stands upright however it lies. */
  parts(mark: M, page: PageShape): readonly Part[]

  /** What other readers need to know of it to change it in their own way. A kind without it is never written. */
  annotation?(mark: M, parts: readonly Part[], writer: Writer): Readonly<Record<string, unknown>>
  /** Readers keep it upright on turned pages: the mark where it has to hang for that. */
  hanging?(mark: M, page: PageShape): M
  /** How annotations of a file become such marks, whoever made them. */
  found?: {
    is(annotation: Annotation): boolean
    /** Undefined for what can only be taken out. */
    read(found: FoundMark): M | undefined | Promise<M | undefined>
  }
}
