// What marks are made of, said once for the screen and for the file: areas, lines and pictures in the space of the page. So
// every other reader shows what was seen here.
import type { Colour, Matrix } from '../../screen/mark'
import type { Points } from './shapes'

export interface AreaPart {
  area: readonly Points[]
  fill: Colour
  opacity?: number
  /** The page shows through, as through a text marker. */
  multiply?: true
}

export interface LinePart {
  lines: readonly Points[]
  color: Colour
  /** In the units of the page. */
  width: number
  flat?: true
}

export interface PicturePart {
  picture: string
  m: Matrix
  /** What the picture says. Where fonts can be stored, it is written instead. */
  written?: { text: string; size: number; color: Colour }
}

export type Part = AreaPart | LinePart | PicturePart
