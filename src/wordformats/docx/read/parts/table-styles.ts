// Table styles: borders, margins and shading for the whole table, and conditional formats for parts of it,
// such as a first row or every other row.
import { attr, kid, kids, num } from '../../../../office/xml'
import {
  borderCss,
  type ParaProps,
  points,
  type RunProps,
  readParaProps,
  readRunProps,
  type Side,
  shading,
} from './properties'
import { type CellFormat, lay } from './resolve'
import type { Styles } from './styles'

/**
 * A side that is absent says nothing, so a weaker format keeps its say there.
 */
export type Borders = Partial<Record<Side | 'insideH' | 'insideV', string>>
/** In points. */
export type Margins = Partial<Record<Side, number>>

/**
 * Undefined shading leaves the weaker format as it is, which is why it must be told apart from
 * null.
 */
export interface CellLook extends CellFormat {
  readonly borders: Borders
  /** Null switches off what a weaker format sets. */
  readonly shd?: string | null
}

/**
 * Margins stand here and not in CellLook because they are read for the whole table and never for a
 * condition.
 */
export interface TableStyle extends CellLook {
  readonly margins: Margins
  /** Looks by type, such as "firstRow" or "band1Horz". */
  readonly conditions: ReadonlyMap<string, CellLook>
}

/** The style with all its ancestors. */
export function readTableStyle(styles: Styles, id: string | undefined): TableStyle {
  const margins: Margins = {}
  const whole = emptyLook()
  const conditions = new Map<string, MutableLook>()
  // The chain runs from the farthest ancestor to the style itself, and the readers write into the
  // same records, so what a nearer style says replaces what it inherits.
  for (const { element } of styles.chain(id)) {
    const tblPr = kid(element, 'w:tblPr')
    readBorders(kid(tblPr, 'w:tblBorders'), whole.borders)
    readMargins(kid(tblPr, 'w:tblCellMar'), margins)
    readLook(styles, element, whole)
    for (const part of kids(element, 'w:tblStylePr')) {
      const type = attr(part, 'w:type') ?? ''
      // A condition met before in the chain is continued, not begun anew: if the base makes
      // firstRow bold and the derived style shades it, the row is both.
      const look = conditions.get(type) ?? emptyLook()
      conditions.set(type, look)
      readLook(styles, part, look)
      readBorders(kid(kid(part, 'w:tcPr'), 'w:tcBorders'), look.borders)
      readBorders(kid(kid(part, 'w:tblPr'), 'w:tblBorders'), look.borders)
    }
  }
  // Copied only after the loop, because the shading of whole is assigned anew while the chain is
  // read.
  return { ...whole, margins, conditions }
}

/**
 * The writable form of CellLook, used while a look is being gathered.
 */
interface MutableLook {
  P: ParaProps
  R: RunProps
  borders: Borders
  shd?: string | null
}

/**
 * A function and not a constant, because the readers fill these records in place; sharing one
 * would mix the looks.
 */
const emptyLook = (): MutableLook => ({ P: {}, R: {}, borders: {} })

function readLook(styles: Styles, element: Element, into: MutableLook): void {
  readParaProps(kid(element, 'w:pPr'), into.P)
  readRunProps(kid(element, 'w:rPr'), styles.fontOf, into.R)
  const shd = kid(kid(element, 'w:tcPr'), 'w:shd')
  // Without a w:shd the inherited shading stays; with one it is replaced, even by null.
  if (shd) into.shd = shading(shd)
}

/** "start" and "end" are the sides as the text runs; they come last and win. */
const SIDES = [
  ['w:top', 'top'],
  ['w:left', 'left'],
  ['w:bottom', 'bottom'],
  ['w:right', 'right'],
  ['w:start', 'left'],
  ['w:end', 'right'],
] as const

/**
 * Writes into the given record and returns it, so calls for several ancestors add up.
 */
export function readBorders(element: Element | undefined, into: Borders = {}): Borders {
  for (const [name, side] of [...SIDES, ['w:insideH', 'insideH'], ['w:insideV', 'insideV']] as const) {
    const border = kid(element, name)
    if (border) into[side] = borderCss(border)
  }
  return into
}

export function readMargins(element: Element | undefined, into: Margins = {}): Margins {
  for (const [name, side] of SIDES) {
    const margin = kid(element, name)
    // The record is in points, so a width in percent is skipped and an earlier value for that side
    // stays.
    const width = attr(margin, 'w:type') === 'pct' ? undefined : points(margin, 'w:w')
    if (width !== undefined) into[side] = width
  }
  return into
}

/** Which conditional formats a table asks for. */
export interface TableLook {
  readonly firstRow: boolean
  readonly lastRow: boolean
  readonly firstCol: boolean
  readonly lastCol: boolean
  /**
   * Positive here, while the file states the opposite, that there are no bands.
   */
  readonly rowBands: boolean
  readonly columnBands: boolean
}

export function readTableLook(element: Element | undefined): TableLook {
  // The value is a hexadecimal bit field; a missing or unreadable one counts as 0. For example,
  // 04A0 is 0x400 + 0x80 + 0x20: first row, first column and row bands, but no column bands.
  const bits = Number.parseInt(attr(element, 'w:val') ?? '0', 16) || 0
  const flag = (name: string, bit: number): boolean => {
    const own = attr(element, name)
    // An attribute of its own beats the bit, also when it says no.
    return own === undefined ? (bits & bit) !== 0 : /^(1|true|on)$/.test(own)
  }
  return {
    firstRow: flag('w:firstRow', 0x20),
    lastRow: flag('w:lastRow', 0x40),
    firstCol: flag('w:firstColumn', 0x80),
    lastCol: flag('w:lastColumn', 0x100),
    rowBands: !flag('w:noHBand', 0x200),
    columnBands: !flag('w:noVBand', 0x400),
  }
}

/** Where a cell stands in its table. */
export interface CellPlace {
  /**
   * Rows and columns count from 0.
   */
  readonly row: number
  readonly column: number
  readonly lastRow: boolean
  readonly lastColumn: boolean
}

/** The conditions that hold for a cell, the strongest last. */
export function conditionsAt(look: TableLook, { row, column, lastRow, lastColumn }: CellPlace): string[] {
  // Later types overwrite earlier ones in lookFinder, so the order of the pushes below is the
  // order of strength.
  const types = ['wholeTable']
  const firstCol = look.firstCol && column === 0
  const lastCol = look.lastCol && lastColumn
  const firstRow = look.firstRow && row === 0
  const endRow = look.lastRow && lastRow
  // Cells of a special first or last column take no part in column bands.
  if (look.columnBands && !firstCol && !lastCol)
    types.push((column - Number(look.firstCol)) % 2 === 0 ? 'band1Vert' : 'band2Vert')
  // Bands start after a special first row: with one, row 1 gives (1 - 1) % 2 = 0 and is band1Horz;
  // without one, row 1 is band2Horz.
  if (look.rowBands && !firstRow && !endRow)
    types.push((row - Number(look.firstRow)) % 2 === 0 ? 'band1Horz' : 'band2Horz')
  // Rows come after columns and win in the corners: the cell at 0, 0 with both formats on gets
  // wholeTable, firstCol, firstRow.
  if (firstCol) types.push('firstCol')
  if (lastCol) types.push('lastCol')
  if (firstRow) types.push('firstRow')
  if (endRow) types.push('lastRow')
  return types
}

/** The look of cells for which these conditions hold. Cells with the same conditions share one record. */
export function lookFinder(style: TableStyle): (types: readonly string[]) => CellLook {
  const known = new Map<string, CellLook>()
  return types => {
    const key = types.join()
    let look = known.get(key)
    if (!look) {
      // P and R are copied because lay writes into them. Borders start empty, so a look holds only
      // those of its conditions and not those of the whole table.
      const gathered: MutableLook = { P: { ...style.P }, R: { ...style.R }, borders: {}, shd: style.shd }
      for (const type of types) {
        const condition = style.conditions.get(type)
        if (!condition) continue
        lay(gathered.P, condition.P)
        lay(gathered.R, condition.R)
        lay(gathered.borders, condition.borders)
        if (condition.shd !== undefined) gathered.shd = condition.shd
      }
      look = gathered
      known.set(key, look)
    }
    // The record is shared by all cells with this key, so a caller that changed it would change
    // them all.
    return look
  }
}

export const lengthInPx = (element: Element | undefined, name = 'w:w'): number | undefined => {
  const twips = num(element, name)
  // An inch has 1440 twips and 96 CSS pixels, which makes 15 twips a pixel.
  return twips === undefined ? undefined : twips / 15
}
