// What the lists and menus of the word processor offer.
import { CM } from '../../richtext/surface/primitives'

export const FONTS = [
  'Times New Roman',
  'Arial',
  'Calibri',
  'Cambria',
  'Georgia',
  'Segoe UI',
  'Tahoma',
  'Verdana',
  'Trebuchet MS',
  'Courier New',
  'Consolas',
  'Comic Sans MS',
  'Impact',
  'Palatino Linotype',
  'Book Antiqua',
  'Garamond',
] as const

/** Space before and after paragraphs, in points. */
export const SPACINGS = [0, 3, 6, 8, 10, 12, 18, 24, 36] as const

export interface MarginPreset {
  /** To be translated where it is shown. */
  label: string
  /** Top, right, bottom, left in whole px. */
  margins: [number, number, number, number]
}

export const MARGINS: readonly MarginPreset[] = [
  { label: 'Oddiy (2,54 sm)', margins: [96, 96, 96, 96] },
  {
    label: 'Rasmiy hujjat (yuq. 2, past 2, chap 3, oʻng 1,5 sm)',
    margins: [Math.round(2 * CM), Math.round(1.5 * CM), Math.round(2 * CM), Math.round(3 * CM)],
  },
  { label: 'Tor (1,27 sm)', margins: [48, 48, 48, 48] },
  { label: 'Oʻrtacha##margins', margins: [96, 72, 96, 72] },
  { label: 'Keng##margins', margins: [96, 192, 96, 192] },
]
