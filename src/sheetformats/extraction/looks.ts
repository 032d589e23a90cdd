// Most cells of a book share a few looks: each is told once, and cells name it by its number.

import { safeColor } from '../../shell/safe/colours'
import type { CellStyle } from '../../workbook/workbook'
import type { CellLook } from './extracted-book'
import type { RawCell } from './raw-book'

export interface Looks {
  of(cell: RawCell): number
  /** Those that came up since the last call. */
  takeNew(): CellLook[]
}

export function createLooks(): Looks {
  const numbers = new Map<string, number>()
  const styles = new WeakMap<CellStyle, string>()
  const fills = new Map<string, CellStyle | undefined>()
  let fresh: CellLook[] = []
  /** By the format of the file, which nearly always says it all. */
  const byFormat: ({ code: string | undefined; number: number } | undefined)[] = []

  const textOf = (style: CellStyle): string => {
    const text = styles.get(style) ?? JSON.stringify(style)
    styles.set(style, text)
    return text
  }

  /** The fill is all that the library knows of styles. */
  const fillOf = ({ s }: RawCell): CellStyle | undefined => {
    const rgb = s?.patternType === 'none' ? undefined : s?.fgColor?.rgb
    if (!rgb) return undefined
    if (!fills.has(rgb)) {
      const bg = /^(?:[\da-f]{2})?[\da-f]{6}$/i.test(rgb)
        ? safeColor(rgb.slice(-6))?.toLowerCase()
        : undefined
      fills.set(rgb, bg ? { bg } : undefined)
    }
    return fills.get(rgb)
  }

  const numberOf = (format: number | undefined, code: string | undefined, style: CellStyle | undefined) => {
    const key = `${format ?? ''}|${style ? textOf(style) : ''}|${code ?? ''}`
    const known = numbers.get(key)
    if (known !== undefined) return known
    fresh.push({ format, code, style })
    numbers.set(key, numbers.size)
    return numbers.size - 1
  }

  return {
    of(cell) {
      const { format } = cell
      const code = typeof cell.z === 'string' && cell.z !== 'General' ? cell.z || undefined : undefined
      if (format === undefined || cell.style) return numberOf(format, code, cell.style ?? fillOf(cell))
      const known = byFormat[format]
      if (known && known.code === code) return known.number
      const number = numberOf(format, code, undefined)
      byFormat[format] = { code, number }
      return number
    },
    takeNew() {
      const taken = fresh
      fresh = []
      return taken
    },
  }
}
