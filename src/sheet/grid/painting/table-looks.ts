// How the tables of a file look: their headings, stripes and totals lie under the looks of the cells. Files name one of the
// styles that every program of this kind has, and the theme gives the colours.
import { refsIn } from '../../../formula/rewriting/names'
import { tinted } from '../../../office/colors/colors'
import { attributeOf, tagsIn } from '../../../office/tags'
import { safeColor } from '../../../shell/safe/colours'
import type { SheetPart } from '../../../workbook/luggage/luggage'
import type { CellArea, CellStyle, SheetModel, Workbook } from '../../../workbook/workbook'

interface TableLook {
  area: CellArea
  headers: number
  totals: number
  head: CellStyle
  /** The rows in turn. */
  rows: readonly [CellStyle, CellStyle]
  boldFirst: boolean
  boldLast: boolean
}

const WHITE = '#ffffff'
/** The first one stands for the colour of texts, the others for the six of the theme. */
const USUAL = ['#000000', '#4472c4', '#ed7d31', '#a5a5a5', '#ffc000', '#5b9bd5', '#70ad47']

function themeColors({ keep }: Workbook): string[] {
  const theme = keep?.ofWorkbook?.find(({ type }) => type.endsWith('/theme'))?.to
  const text = (typeof theme === 'number' && keep?.parts?.[theme]?.text) || ''
  return USUAL.map((usual, i) => {
    const rgb = new RegExp(`<a:accent${i}>\\s*<a:\\w+ (?:[^>]*?lastClr|val)="([\\da-fA-F]{6})"`).exec(
      text,
    )?.[1]
    return safeColor(rgb && `#${rgb.toLowerCase()}`) ?? usual
  })
}

type Dress = Pick<TableLook, 'head' | 'rows'>

/** Each family has seven colours; in each, `light` and `middle` are paler than `full`. */
function dressOf(name: string, colors: readonly string[]): Dress | undefined {
  const [, family = '', digits = ''] = /^TableStyle(Light|Medium|Dark)(\d+)$/.exec(name) ?? []
  const number = Number(digits) - 1
  const [group, color] = [Math.floor(number / 7), colors[number % 7]]
  if (!family || color === undefined) return undefined
  const isPlain = number % 7 === 0
  const [light, middle] = isPlain ? ['#d9d9d9', '#a6a6a6'] : [tinted(color, 0.8), tinted(color, 0.6)]
  const full: CellStyle = { b: true, fc: WHITE, bg: color }
  const none: CellStyle = {}
  const striped = (head: CellStyle, first = none, second: CellStyle = none): Dress => ({
    head,
    rows: [first, second],
  })
  if (family === 'Light') {
    if (group === 1) return striped(full)
    return striped({ b: true, ...(group === 0 && !isPlain && { fc: tinted(color, -0.25) }) }, { bg: light })
  }
  if (family === 'Medium') {
    if (group === 0) return striped(full, { bg: light })
    if (group === 2) return striped(full, { bg: '#d9d9d9' })
    return striped(group === 1 ? full : { b: true, bg: light }, { bg: middle }, { bg: light })
  }
  if (group === 1) return striped(full, { bg: middle }, { bg: light })
  const [dark, darker] = isPlain ? ['#737373', '#404040'] : [color, tinted(color, -0.25)]
  return striped({ b: true, fc: WHITE, bg: '#000000' }, { fc: WHITE, bg: darker }, { fc: WHITE, bg: dark })
}

const known = new WeakMap<SheetPart, { xml: string; look: TableLook | null }>()

function lookOf(part: SheetPart, colors: () => readonly string[]): TableLook | null {
  const before = known.get(part)
  if (before?.xml === part.xml) return before.look
  const look = readLook(part.xml, colors())
  known.set(part, { xml: part.xml, look })
  return look
}

function readLook(xml: string, colors: readonly string[]): TableLook | null {
  const [table] = tagsIn(xml, 'table')
  const [info] = tagsIn(xml, 'tableStyleInfo')
  const get = (name: string): string | undefined => attributeOf(info?.attributes ?? '', name)
  const [area] = refsIn(attributeOf(table?.attributes ?? '', 'ref') ?? '')
  const dress = dressOf(get('name') ?? '', colors)
  if (!table || !area || !dress) return null
  const isOn = (name: string): boolean => /^(?:1|true)$/.test(get(name) ?? '')
  const [, plain] = dress.rows
  return {
    area,
    headers: Number(attributeOf(table.attributes, 'headerRowCount') ?? 1),
    totals: Number(attributeOf(table.attributes, 'totalsRowCount') ?? 0),
    head: dress.head,
    rows: isOn('showRowStripes') ? dress.rows : [plain, plain],
    boldFirst: isOn('showFirstColumn'),
    boldLast: isOn('showLastColumn'),
  }
}

const bold: CellStyle = { b: true }

/** What lies under the look of each cell; undefined where a sheet has no tables. */
export function tableLooks(
  { luggage }: SheetModel,
  workbook: Workbook,
): ((r: number, c: number) => CellStyle | undefined) | undefined {
  const tables = luggage?.parts?.filter(({ relation }) => relation.endsWith('/table')) ?? []
  if (tables.length === 0) return undefined
  const looks = tables.flatMap(part => lookOf(part, () => themeColors(workbook)) ?? [])
  return (r, c) => {
    const look = looks.find(({ area }) => r >= area.r1 && r <= area.r2 && c >= area.c1 && c <= area.c2)
    if (!look) return undefined
    const { area, headers, totals, head, rows, boldFirst, boldLast } = look
    if (r < area.r1 + headers) return head
    if (r > area.r2 - totals) return bold
    const row = rows[(r - area.r1 - headers) % 2]
    return (boldFirst && c === area.c1) || (boldLast && c === area.c2) ? { ...row, ...bold } : row
  }
}

const joined = new WeakMap<CellStyle, WeakMap<CellStyle, CellStyle>>()

/** A cell's own look over what lies under it: one object for each pair. */
export function over(under: CellStyle | undefined, own: CellStyle): CellStyle {
  if (!under) return own
  const known = joined.get(under) ?? new WeakMap<CellStyle, CellStyle>()
  joined.set(under, known)
  const look = known.get(own) ?? { ...under, ...own }
  known.set(own, look)
  return look
}
