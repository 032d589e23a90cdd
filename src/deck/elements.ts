// What lies on a slide. The kinds share their place and differ in what fills it.
import type { InlineChart } from '../charts/chart-model'
import type { TextParagraph } from './text/types'

export type SlideElement =
  TextElement | ShapeElement | ImageElement | TableElement | ChartElement | MediaElement

export interface Box {
  x: number
  y: number
  w: number
  h: number
}

interface Placed extends Box {
  id: string
  /** About the centre of the box. Absent instead of 0. */
  rot?: number
  flipH?: boolean
  flipV?: boolean
  /** An older form of `flipV` on lines. */
  flip?: boolean
  /** The key that the members of a group share. They stand next to each other; groups don't nest. */
  g?: string
  /** It can't be moved, resized or turned. */
  lock?: boolean
  /** An address, or a slide of the deck as `slides/slide-links.ts` writes it. */
  link?: string
  /** A jump to another slide that came with a file. */
  jump?: string
  /** It came out of a diagram in a file. */
  smart?: 1
  /** A layout or a master of its file drew it. Another theme has its own decorations. */
  deco?: true
  /** Which shape of the deck's source it was, with prints of what it looked like. */
  origin?: string
}

/** Text in a box. What is absent comes from the theme by the element's role. */
export interface TextSettings {
  /** Top, middle or bottom. Absent: middle in shapes, else top. */
  va?: 't' | 'm' | 'b'
  fs?: number
  /** What its file gives each level of a list: the size of its letters, and where the first line and the others begin, in px. */
  levels?: [size: number, first: number, rest: number][]
  font?: string
  color?: string
  /** The text shrinks with its box, or the box grows with its text. */
  autofit?: 'shrink' | 'grow'
  /** By how much its file shrinks the text already. */
  fit?: number
  nowrap?: boolean
  /**
   * Lines that run from top to bottom, from bottom to top, or stand on their heads. "wordArtVert" is kept for files and drawn
   * flat.
   */
  vert?: 'vert' | 'eaVert' | 'vert270' | 'over' | 'wordArtVert'
  /** Between the text and the left, top, right and bottom side. */
  ins?: [left: number, top: number, right: number, bottom: number]
}

export interface Outline {
  /** Null or absent: none. */
  stroke?: string | null
  sw?: number
  /** A preset's name; absent: solid. */
  dash?: string
}

/** Without a second colour and without stops it is one plain colour. */
export interface Gradient {
  c1: string
  c2?: string
  /** 0 runs from left to right, 90 from top to bottom. 90 when absent. */
  ang?: number
  /** Percent and colour; two or more take the place of `c1` and `c2`. */
  stops?: [position: number, color: string][]
  /** In circles from the centre. */
  radial?: boolean
}

/** A picture covers a gradient, a gradient covers a colour. */
export interface Fill {
  fill?: string | null
  grad?: Gradient | null
  /** The media id of a picture stretched over the box. */
  imgFill?: string
  /** Opacity from 0 to 1. */
  fa?: number
}

export type Role = 'title' | 'subtitle' | 'body'

/** True is a triangle. */
export type LineEnd = true | 'triangle' | 'stealth' | 'diamond' | 'oval' | 'arrow'

interface LineEnds {
  arrowStart?: LineEnd
  arrowEnd?: LineEnd
}

export interface TextElement extends Placed, TextSettings, Outline, Fill, LineEnds {
  type: 'text'
  /** A place of the slide's layout. */
  role?: Role
  /** What the place asks for while nothing is written there. */
  hint?: string
  paras: TextParagraph[]
  /** The preset whose outline the box has, when it is painted at all. */
  shape?: string
}

export type Side = 't' | 'l' | 'b' | 'r' | 'auto'

export interface Joint {
  id: string
  side: Side
}

export type PathCommand = [letter: 'M' | 'L' | 'C' | 'Q' | 'Z', ...coordinates: number[]]

/** A part of a free form, in fractions of the box. */
export interface FreePath {
  cmds: PathCommand[]
  fill?: boolean
  stroke?: boolean
}

export interface ShapeElement extends Placed, TextSettings, Outline, Fill, LineEnds {
  type: 'shape'
  /** A preset's name, "line", or "path" for a free form. Absent: a rectangle. */
  shape?: string
  /** Only lines go without. */
  paras?: TextParagraph[]
  /** Adjustments of a preset by name, in thousandths of a percent. */
  av?: Record<string, number>
  geom?: FreePath[]
  /** How a line bends, as a connector's preset name. */
  conn?: string
  /** The elements that a line's ends are glued to. */
  from?: Joint
  to?: Joint
}

export interface ImageElement extends Placed, Outline, LineEnds {
  type: 'image'
  media?: string
  /** The data address itself, in older decks. */
  src?: string
  /** Fractions that are cut away. */
  crop?: [left: number, top: number, right: number, bottom: number]
  /** The preset whose outline clips the picture. */
  mask?: string
  gray?: boolean
  /** Both from -50 to 50. */
  bright?: number
  contrast?: number
  fa?: number
}

interface CellPaint {
  /** A colour or "none". */
  f?: string
  b?: boolean | 1
  c?: string
}

export interface CellLook extends CellPaint {
  al?: 'l' | 'c' | 'r' | 'j'
  /** The middle when absent. */
  va?: 't' | 'b'
}

/** The parts of a table that its style colours; those behind win where cells belong to several. */
export const TABLE_PARTS = [
  'whole',
  'column1',
  'column2',
  'row1',
  'row2',
  'left',
  'right',
  'foot',
  'head',
] as const
/** Rows and columns are coloured in turns, from the first behind the head. */
export type TableStyle = Partial<Record<(typeof TABLE_PARTS)[number], CellPaint>>

export interface TableElement extends Placed {
  type: 'table'
  /** Rows may differ in length; the table is as wide as the longest. */
  rows: string[][]
  /** Both as fractions. */
  colW?: number[]
  rowH?: number[]
  /** How high each row is at least, behind the height that the table has with its text; see `tables/heights.ts`. */
  least?: number[]
  /** False switches them off. */
  header?: boolean
  band?: boolean
  merge?: [row: number, column: number, rows: number, columns: number][]
  /** By row and column, as "1,2". */
  cs?: Record<string, CellLook>
  /** That of its file takes the place of the theme's colours. */
  style?: TableStyle
  /** The lines between cells, when they aren't the theme's: a colour or "none". */
  line?: string
  /** The room around the letters of each cell, when it isn't the usual one. */
  ins?: TextSettings['ins']
  fs?: number
  font?: string
  color?: string
}

export interface ChartElement extends Placed {
  type: 'chart'
  /** The colour under the whole chart. Null or absent: it lets the slide through. */
  fill?: string | null
  chart: InlineChart
}

export interface MediaElement extends Placed {
  type: 'media'
  kind: 'video' | 'audio'
  media?: string | null
  mime?: string
  /** The media id of the picture that is shown while nothing plays. */
  poster?: string
  /** An address outside that came with a file. Nothing is loaded from it. */
  url?: string
}

/** Lines carry no text, and their ends can be glued to other elements. */
export const isLine = (el: SlideElement): el is ShapeElement => el.type === 'shape' && el.shape === 'line'

/** How thick an outline is for which nobody chose a width. Boxes of texts and pictures have a thin one. */
export const lineWidth = (el: SlideElement & Outline): number => {
  const isBox = el.type === 'image' || (el.type === 'text' && (!el.shape || el.shape === 'rect'))
  return el.sw ?? (isBox ? 1 : 2)
}

/** Text boxes and all shapes but lines. */
export const hasParagraphs = (el: SlideElement): el is TextElement | ShapeElement =>
  el.type === 'text' || (el.type === 'shape' && !isLine(el))
