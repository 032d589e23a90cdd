// What other programs and the suite's other editors put on the clipboard, as elements of a slide.

import type { TableElement, TextElement } from '../../deck/elements'
import { newTable, newTextbox } from '../../deck/elements/new-elements'
import { dims } from '../../deck/size'
import { fromBase64 } from '../../office/pictures/pictures'
import { readTable } from '../../workbook/clipboard/html-table'
import type { Stage } from '../stage/stage'

const parsed = (html: string): HTMLElement => new DOMParser().parseFromString(html, 'text/html').body

const PICTURE = /^data:(image\/[\w.+-]+);base64,/i

/** Pictures on their own, else those that lie in a text. What a text only names can't be had. */
export function picturesIn(data: DataTransfer): File[] {
  const files = [...data.files].filter(file => file.type.startsWith('image/'))
  const html = files.length ? '' : data.getData('text/html')
  if (!html.includes('data:image/')) return files
  return [...parsed(html).querySelectorAll('img')].flatMap(({ src }) => {
    const [start = '', type = ''] = PICTURE.exec(src.slice(0, 100)) ?? []
    return type ? [new File([fromBase64(src.slice(start.length))], 'rasm', { type })] : []
  })
}

/** The height that a row needs in letters of the usual size. */
const LEAST_HIGH = 40

/** Cells of a workbook or of a document are a table here too. */
export function tableIn({ deck, slide }: Stage, data: DataTransfer): TableElement | undefined {
  const html = data.getData('text/html')
  const cells = readTable(html)
  const body = parsed(html)
  for (const part of body.querySelectorAll('table, style')) part.remove()
  // A text with a table in it is more than that.
  if (body.textContent?.trim()) return undefined
  const columns = Math.max(0, ...(cells?.rows ?? []).map(row => row.length))
  if (!cells || cells.rows.length * columns < 2) return undefined
  const looks: NonNullable<TableElement['cs']> = {}
  const table = newTable(deck, slide, { rows: cells.rows.length, columns })
  for (const [r, row] of cells.rows.entries())
    for (const [c, { text, style }] of row.entries()) {
      const line = table.rows[r]
      if (line) line[c] = text
      if (style?.al && style.al !== 'left') looks[`${r},${c}`] = { al: style.al === 'right' ? 'r' : 'c' }
    }
  if (Object.keys(looks).length > 0) table.cs = looks
  // Long lists stay on the slide.
  const high = table.h / cells.rows.length
  if (high < LEAST_HIGH) table.fs = Math.max(8, Math.round(high * 0.4))
  table.merge = cells.merges.map(({ r1, c1, r2, c2 }) => [r1, c1, r2 - r1 + 1, c2 - c1 + 1])
  return table
}

/** A line is a paragraph. */
export function textBox({ deck }: Stage, text: string): TextElement {
  const [width, height] = dims(deck)
  return {
    ...newTextbox(deck),
    ...{ x: Math.round(0.1 * width), y: Math.round(0.3 * height), w: Math.round(0.8 * width), h: 120 },
    paras: text.split(/\r\n?|\n/).map(t => ({ runs: t ? [{ t }] : [] })),
  }
}
