// How much room a text takes in a cell. The browser measures each letter once.
import { fontStack } from '../../../../shell/ui/fonts'
import type { CellStyle } from '../../../../workbook/workbook'

/** Px between the text and the edges of its cell, both sides together, the grid line included. */
export const PADDING = 7
const NORMAL_SIZE = 11

/** The width of a text on one line, in px. */
export type Measure = (text: string, style: CellStyle | undefined) => number

export const sizeOf = (style: CellStyle | undefined): number => Number(style?.fs) || NORMAL_SIZE

/** The height of a line of text: 18 px at the normal size. */
export const lineHeight = (style: CellStyle | undefined): number => Math.round((sizeOf(style) * 4 * 1.22) / 3)

/** Without a browser: the width of an average text. */
export const estimateWidth: Measure = (text, style) => (text.length * 7 * sizeOf(style)) / NORMAL_SIZE

export function createMeasure(): Measure {
  const context = document.createElement('canvas').getContext('2d')
  if (!context) return estimateWidth
  /** Widths of letters, by font. Summing them up is many times quicker than asking for each text. */
  let fonts = new Map<string, Map<string, number>>()
  let ofStyles = new WeakMap<CellStyle, Map<string, number>>()
  // A font that arrives later has other widths.
  document.fonts.addEventListener('loadingdone', () => {
    fonts = new Map()
    ofStyles = new WeakMap()
  })

  const widthsOf = (font: string): Map<string, number> => {
    const widths = fonts.get(font) ?? new Map<string, number>()
    fonts.set(font, widths)
    return widths
  }
  return (text, style) => {
    const font = () =>
      `${style?.i ? 'italic ' : ''}${style?.b ? '700 ' : ''}${sizeOf(style)}pt ${fontStack(style?.ff || 'Calibri')}`
    let widths = style && ofStyles.get(style)
    if (!widths) {
      widths = widthsOf(font())
      if (style) ofStyles.set(style, widths)
    }
    let sum = 0
    for (const letter of text) {
      let width = widths.get(letter)
      if (width === undefined) {
        context.font = font()
        width = context.measureText(letter).width
        widths.set(letter, width)
      }
      sum += width
    }
    return sum
  }
}

/** How many lines a text makes when it wraps at a width. */
export function countLines(text: string, width: number, style: CellStyle, measure: Measure): number {
  let lines = 0
  for (const paragraph of text.split('\n')) {
    lines++
    if (measure(paragraph, style) <= width) continue
    let used = 0
    for (const word of paragraph.split(/(?<=[\s-])(?=\S)/)) {
      const whole = measure(word, style)
      const inked = measure(word.trimEnd(), style)
      if (used > 0 && used + inked > width) {
        lines++
        used = 0
      }
      // A word longer than the line goes on over the next ones.
      const further = Math.max(0, Math.ceil(inked / width) - 1)
      lines += further
      used += whole - further * width
    }
  }
  return lines
}
