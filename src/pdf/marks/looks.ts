// The colours of marks and what the user chose last: colour for each kind, width of the pen, size of text.

import { readRecord, writeSetting } from '../../shell/base/settings-store'
import { safeColor } from '../../shell/safe/colours'
import type { Colour, MarkType } from '../screen/mark'
import { BLACK } from './kinds/families/colours'
import type { ChosenLooks } from './kinds/kind'
import { KINDS } from './kinds/kinds'

const SETTING = 'kelvara.pdf.annot'

export const WIDTHS = [1, 2, 3, 5, 8]
export const SIZES = [9, 10, 11, 12, 14, 16, 20, 24]

export interface Looks extends ChosenLooks {
  setColor(type: MarkType, color: Colour): void
  /** Of the pen, in points. */
  width: number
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
    colorOf: type => safeColor(colors[type], KINDS[type].colours?.first ?? BLACK),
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
