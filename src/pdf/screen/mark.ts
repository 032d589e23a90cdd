// What the user marks, writes and places on the pages. Marks stand beside the bytes of the file until it is saved,
// shared or changed by a tool; then they become annotations that every other reader shows.
//
// All positions are points of the page's own space, y upwards, so zoom and turned views never move a mark. Marks and
// lists of them are never changed in place: a change makes a new record with the same id in a new list.

/** "#rrggbb" */
export type Colour = string
export type Point = readonly [x: number, y: number]
/** Corners of one line of text: upper left, upper right, lower left, lower right. */
export type Quad = readonly [number, number, number, number, number, number, number, number]
/**
 * Maps the unit square onto the page: (u, v) lands at (e + u·a + v·c, f + u·b + v·d). (0, 0) is the lower left corner
 * as it was seen when the mark was placed.
 */
export type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]
export type Rect = readonly [x1: number, y1: number, x2: number, y2: number]

interface MarkBase {
  /** Unique in the list, and the name of the annotation (NM) in the file: writing it again replaces it there. */
  id: string
  /** Counts from 1. */
  page: number
  /** The comment, the typed text, or the name of what was placed. */
  text?: string
  /** The annotation of the file that it is, as the library names it: it is written back in its place. */
  of?: string
  /** Only moved or resized: it looks as the program drew it that made it. `url` shows this picture. */
  isAsDrawn?: true
}

/** Marks a selection of text, one quad for each line. */
export interface TextMark extends MarkBase {
  type: 'highlight' | 'underline' | 'strike'
  color: Colour
  quads: readonly Quad[]
  /** The marked text. */
  quote: string
}

export interface NoteMark extends MarkBase {
  type: 'note'
  color: Colour
  /** Under the middle of the icon, which stands upright however the page is turned. */
  pt: Point
}

export interface InkMark extends MarkBase {
  type: 'ink'
  color: Colour
  /** In points. */
  width: number
  /** Strokes as x0, y0, x1, y1 and so on. A single point is a dot. */
  paths: readonly (readonly number[])[]
}

/** Typed text, as a picture: it looks the same in every reader. */
export interface WrittenMark extends MarkBase {
  type: 'text' | 'date'
  color: Colour
  /** Of the letters, in points. */
  size: number
  m: Matrix
  /** A data URL. */
  url: string
}

export interface TickMark extends MarkBase {
  type: 'check' | 'cross'
  color: Colour
  m: Matrix
}

export interface PictureMark extends MarkBase {
  type: 'sign' | 'image' | 'stamp'
  m: Matrix
  /** A data URL: PNG or JPEG. */
  url: string
}

/** White covers what is under it; redact only marks what will be removed, and is never written into the file. */
export interface AreaMark extends MarkBase {
  type: 'white' | 'redact'
  color: Colour
  rect: Rect
}

export type Mark = TextMark | NoteMark | InkMark | WrittenMark | TickMark | PictureMark | AreaMark
export type MarkType = Mark['type']

export const isTextMark = (mark: Mark): mark is TextMark => 'quads' in mark

/** Unique also among the marks of other times, which may be in the file already. */
export const newId = (): string =>
  `kv-${Date.now().toString(36)}${Math.random().toString(36).slice(2, 7).padEnd(5, '0')}`

/** The annotations of the file that the marks stand for. */
export const takenBy = (marks: readonly Mark[]): ReadonlySet<string> =>
  new Set(marks.flatMap(({ of }) => of ?? []))
