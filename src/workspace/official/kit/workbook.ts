// A workbook paper: one sheet, written as a list of areas, each with the name of its style and its content.
import { addr, parseAddr } from '../../../formula/addresses'
import type { CellArea, CellRecord, CellStyle } from '../../../workbook/workbook'
import type { WorkbookRecord } from '../records'
import { fillIn, KEPT } from './marks'

const boxed: CellStyle = { bd: { t: 1, r: 1, b: 1, l: 1 } }
const amount: CellStyle = { fmt: 'number', dec: 0, th: true }
/** With its tiyin, as banks write it. */
const exact: CellStyle = { ...amount, dec: 2 }
const group: CellStyle = { b: true, bg: '#eef6f5', ...boxed }
const header: CellStyle = { b: true, bg: '#0f766e', fc: '#ffffff', al: 'center', ...boxed }
const total: CellStyle = { b: true, bg: '#dcf1ee', ...boxed }

/** The styles by the part that a cell plays. All forms share them, so that they look like one family. */
const styles = {
  plain: undefined,
  title: { b: true, fs: 16 },
  note: { fc: '#646b75', fs: 10 },
  header,
  /** For a row of two lines. */
  'tall header': { ...header, va: 'm', wrap: true },
  group,
  'group centred': { ...group, al: 'center', va: 'm' },
  total,
  'total amount': { ...total, ...amount },
  'total exact': { ...total, ...exact },
  'total centred': { ...total, al: 'center' },
  'total percent': { ...total, fmt: 'percent', dec: 1 },
  boxed,
  amount: { ...boxed, ...amount },
  exact: { ...boxed, ...exact },
  percent: { ...boxed, fmt: 'percent', dec: 1 },
  centred: { al: 'center', ...boxed },
  /** Days as people write them, 5.10 and 05.10: no number is made of them. */
  'centred text': { al: 'center', ...boxed, fmt: 'text' },
  /** 5.10 becomes the whole date. */
  'centred date': { al: 'center', ...boxed, fmt: 'date' },
  'centred percent': { al: 'center', ...boxed, fmt: 'percent', dec: 0 },
  'bold amount': { b: true, ...boxed, ...amount },
  'bold exact': { b: true, ...boxed, ...exact },
  'bold boxed': { b: true, ...boxed },
  label: { b: true },
  'label right': { b: true, al: 'right' },
} satisfies Record<string, CellStyle | undefined>

export type StyleTerm = keyof typeof styles

/**
 * An area such as "A4:K4", its style, and what it holds: one text for every cell, or texts in reading order, empty
 * where they end. In a formula # is the cell's own row and @ its own column: "=D#+E#" or "=SUM(@5:@12)".
 */
export type Area = readonly [
  range: string,
  style: StyleTerm | CellStyle,
  content?: string | readonly string[],
]

export interface WorkbookForm {
  name: string
  /** The name of the sheet's tab. */
  sheet: string
  /** Widths of the columns from A on, in px. */
  widths: readonly number[]
  /** Heights of single rows by their number, in px. */
  heights?: Readonly<Record<number, number>>
  merges?: readonly string[]
  /** How many rows and columns stay in view. */
  freeze?: readonly [rows: number, columns: number]
  /** It is printed smaller rather than on two pages. Tables that grow are better off on more pages. */
  onePage?: true
  /** A later area writes over an earlier one. */
  areas: readonly Area[]
}

function corners(range: string): CellArea {
  const [first, last = first] = range.split(':').map(parseAddr)
  if (!first || !last) throw new Error(`${range} is no area`)
  return { r1: first.r, c1: first.c, r2: last.r, c2: last.c }
}

/** Formulas are the same in both scripts, but for letters that people type or read: "{~K}". */
function formula(text: string, address: string): string {
  const row = address.replace(/\D/g, '')
  const column = address.replace(/\d/g, '')
  const whole = text.replaceAll('#', row).replaceAll('@', column)
  return `${KEPT[0]}${whole.replace(/\{~.\}/g, letter => KEPT[1] + fillIn(letter) + KEPT[0])}${KEPT[1]}`
}

/** What a cell holds. The apostrophe that makes a number a text is none of a word. */
const content = (text: string, address: string): string => {
  if (text.startsWith('=')) return formula(text, address)
  return text.startsWith("'") ? `${KEPT[0]}'${KEPT[1]}${fillIn(text.slice(1))}` : fillIn(text)
}

export function workbook(form: WorkbookForm): WorkbookRecord {
  const cells: Record<string, CellRecord> = {}
  for (const [range, style, texts = ''] of form.areas) {
    const { r1, c1, r2, c2 } = corners(range)
    const s = typeof style === 'string' ? styles[style] : style
    const width = c2 - c1 + 1
    for (let at = 0; at < width * (r2 - r1 + 1); at++) {
      const address = addr(r1 + Math.floor(at / width), c1 + (at % width))
      const text = typeof texts === 'string' ? texts : (texts[at] ?? '')
      cells[address] = { v: content(text, address), ...(s && { s }) }
    }
  }
  const [freezeR, freezeC] = form.freeze ?? [0, 0]
  const sheet = {
    name: fillIn(form.sheet),
    cells,
    colW: Object.fromEntries(form.widths.map((width, at) => [at, width])),
    ...(form.onePage && { print: { fit: true, fitW: 1, fitH: 1 } }),
    rowH: Object.fromEntries(
      Object.entries(form.heights ?? {}).map(([row, height]) => [Number(row) - 1, height]),
    ),
    merges: (form.merges ?? []).map(corners),
    freezeR,
    freezeC,
  }
  return { kind: 'sheet', name: fillIn(form.name), wb: { sheets: [sheet], active: 0 } }
}
