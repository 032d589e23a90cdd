// The paper of a sheet: its size, its margins and the room between them, in px.
import { MM_PER_INCH, PAPER_MM, type PaperName } from '../../office/paper-sizes'
import type { SheetPrintSettings } from '../tool-records'

/** By the numbers that workbook files give them. */
export const PAPERS: readonly (readonly [number: number, name: PaperName])[] = [
  [9, 'A4'],
  [8, 'A3'],
  [11, 'A5'],
  [1, 'Letter'],
  [5, 'Legal'],
]

export const PX_PER_INCH = 96

export interface Paper {
  name: PaperName
  land: boolean
  /** In px, as it lies. */
  w: number
  h: number
  margins: { left: number; right: number; top: number; bottom: number; header: number; footer: number }
  /** What is left for the cells. */
  room: { w: number; h: number }
}

const MARGINS = { left: 0.47, right: 0.47, top: 0.6, bottom: 0.6, header: 0.3, footer: 0.3 }

export function paperOf(settings: SheetPrintSettings, land: boolean): Paper {
  const name = PAPERS.find(([number]) => number === (settings.paper ?? 9))?.[1] ?? 'A4'
  const [short, long] = PAPER_MM[name].map(mm => (mm / MM_PER_INCH) * PX_PER_INCH)
  const [w = 0, h = 0] = land ? [long, short] : [short, long]
  const inches = { ...MARGINS, ...settings.margins }
  const px = (side: keyof typeof MARGINS) => Math.max(0, inches[side]) * PX_PER_INCH
  const margins = {
    left: px('left'),
    right: px('right'),
    top: px('top'),
    bottom: px('bottom'),
    header: px('header'),
    footer: px('footer'),
  }
  const room = {
    w: Math.max(50, w - margins.left - margins.right),
    h: Math.max(50, h - margins.top - margins.bottom),
  }
  return { name, land, w, h, margins, room }
}
