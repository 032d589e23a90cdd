// The layouts of slides: where titles and texts have their places. Widths are fractions of the slide and heights are
// px, so that one table serves both formats.
import type { Role } from '../elements'
import type { TextParagraph } from '../text/types'

export interface LayoutPlace {
  role: Role
  x: number
  w: number
  y: number
  h: number
  /** The top when absent. */
  va?: 't' | 'm' | 'b'
  align?: TextParagraph['align']
  fs: number
  list?: 'bullet'
  /** After each paragraph, in pt. */
  sa?: number
}

export interface LayoutSpec {
  key: string
  /** In Uzbek; translated when shown. */
  name: string
  /** In stacking order. */
  ph: readonly LayoutPlace[]
}

const heading: LayoutPlace = { role: 'title', x: 0.06, w: 0.88, y: 36, h: 110, va: 'm', fs: 36 }
const column: LayoutPlace = { role: 'body', x: 0.06, w: 0.43, y: 165, h: 500, fs: 22, list: 'bullet', sa: 9 }

export const LAYOUTS: readonly LayoutSpec[] = [
  {
    key: 'title',
    name: 'Sarlavha slaydi',
    ph: [
      { role: 'title', x: 0.08, w: 0.84, y: 200, h: 170, va: 'b', align: 'c', fs: 48 },
      { role: 'subtitle', x: 0.12, w: 0.76, y: 390, h: 90, align: 'c', fs: 24 },
    ],
  },
  { key: 'content', name: 'Sarlavha va matn', ph: [heading, { ...column, w: 0.88, fs: 24 }] },
  { key: 'two', name: 'Ikki ustun', ph: [heading, column, { ...column, x: 0.51 }] },
  { key: 'titleOnly', name: 'Faqat sarlavha', ph: [heading] },
  { key: 'blank', name: 'Boʻsh##layout', ph: [] },
  {
    key: 'section',
    name: 'Boʻlim sarlavhasi',
    ph: [
      { role: 'title', x: 0.08, w: 0.84, y: 250, h: 160, va: 'b', fs: 44 },
      { role: 'subtitle', x: 0.08, w: 0.84, y: 420, h: 80, fs: 22 },
    ],
  },
]

export const layoutOf = (key: string | undefined): LayoutSpec | undefined =>
  LAYOUTS.find(layout => layout.key === key)
