// The colours of marks and what the user chose last: colour for each kind, width of the pen, size of text.

import { readRecord, writeSetting } from '../../shell/base/settings-store'
import { safeColor } from '../../shell/safe/colours'
import { _t } from '../../shell/texts/translate'
import type { Colour, MarkType } from '../screen/mark'

const SETTING = 'kelvara.pdf.annot'

const MARKER = ['#ffd60a', '#86efac', '#7dd3fc', '#f9a8d4', '#fdba74']
const PAPER = ['#fde047', '#86efac', '#7dd3fc', '#f9a8d4', '#fdba74']
const LINES = ['#dc2626', '#1d4ed8', '#15803d', '#111827', '#7c3aed', '#ea580c']

const FIRST: Partial<Record<MarkType, Colour>> = {
  highlight: '#ffd60a',
  underline: '#dc2626',
  strike: '#dc2626',
  note: '#fde047',
  ink: '#1d4ed8',
}
const BLACK = '#111827'

export const paletteOf = (type: MarkType): readonly Colour[] =>
  type === 'highlight' ? MARKER : type === 'note' ? PAPER : LINES

export const WIDTHS = [1, 2, 3, 5, 8]
export const SIZES = [9, 10, 11, 12, 14, 16, 20, 24]

export const typeName = (type: MarkType): string => {
  const names: Record<MarkType, string> = {
    highlight: _t('Marker'),
    underline: _t('Tagiga chizilgan'),
    strike: _t('Ustidan chizilgan'),
    note: _t('Izoh##note'),
    ink: _t('Qalam'),
    text: _t('Matn'),
    date: _t('Sana'),
    check: _t('Belgi ✓'),
    cross: _t('Belgi ✗'),
    sign: _t('Imzo'),
    image: _t('Rasm'),
    stamp: _t('Muhr'),
    white: _t('Oq boʻyoq'),
    redact: _t('Oʻchiriladigan joy'),
  }
  return names[type]
}

export interface Looks {
  colorOf(type: MarkType): Colour
  setColor(type: MarkType, color: Colour): void
  /** Of the pen and of text, in points. */
  width: number
  size: number
}

/** Kept for all documents on this device. */
export function createLooks(): Looks {
  const stored = readRecord(SETTING)
  const number = (value: unknown, fallback: number) =>
    typeof value === 'number' && value > 0 && value <= 100 ? value : fallback
  const colors: Record<string, unknown> = { ...(stored['color'] as object | undefined) }
  let width = number(stored['width'], 2)
  let size = number(stored['size'], 12)
  const keep = () => writeSetting(SETTING, JSON.stringify({ color: colors, width, size }))
  return {
    colorOf: type => safeColor(colors[type], FIRST[type] ?? BLACK),
    setColor(type, color) {
      colors[type] = color
      keep()
    },
    get width() {
      return width
    },
    set width(wanted) {
      width = wanted
      keep()
    },
    get size() {
      return size
    },
    set size(wanted) {
      size = wanted
      keep()
    },
  }
}
