// What a table says of the looks of its cells: by its style with the conditional formats, by itself, for single rows and for
// single cells. The reader gives it to the cells of the page; the writer says only what they show otherwise.
import { attr, kid } from '../../../../office/xml'
import { type Side, shading, value } from './properties'
import type { Styles } from './styles'
import {
  type Borders,
  type CellLook,
  type CellPlace,
  conditionsAt,
  lookFinder,
  type Margins,
  readBorders,
  readMargins,
  readTableLook,
  readTableStyle,
  type TableLook,
  type TableStyle,
} from './table-styles'

export interface TableWords {
  readonly borders: Borders
  readonly margins: Margins
  readonly look: TableLook
  readonly lookOf: (types: readonly string[]) => CellLook
}

/** Styles of tables that were read, by their ids. */
export type KnownTableStyles = Map<string, TableStyle>

const CELL_MARGINS: Margins = { top: 0, right: 5.4, bottom: 0, left: 5.4 }

export function tableWords(styles: Styles, known: KnownTableStyles, tblPr: Element | undefined): TableWords {
  const named = value(tblPr, 'w:tblStyle')
  const id = (styles.chain(named).length > 0 ? named : styles.defaultTableId) ?? ''
  let style = known.get(id)
  if (!style) known.set(id, (style = readTableStyle(styles, id)))
  return {
    borders: readBorders(kid(tblPr, 'w:tblBorders'), { ...style.borders }),
    margins: readMargins(kid(tblPr, 'w:tblCellMar'), { ...CELL_MARGINS, ...style.margins }),
    look: readTableLook(kid(tblPr, 'w:tblLook')),
    lookOf: lookFinder(style),
  }
}

/** A row can have lines and margins other than those of its table. */
export const wordsInRow = (table: TableWords, exceptions: Element | undefined): TableWords =>
  exceptions
    ? {
        ...table,
        borders: readBorders(kid(exceptions, 'w:tblBorders'), { ...table.borders }),
        margins: readMargins(kid(exceptions, 'w:tblCellMar'), { ...table.margins }),
      }
    : table

export const SIDES: readonly Side[] = ['top', 'right', 'bottom', 'left']

export interface ShownCell {
  /** What the style gives to the text in it. */
  readonly format: CellLook
  /** As CSS, such as "0.5pt solid #000000" or "none". */
  readonly borders: Readonly<Record<Side, string>>
  /** In points. */
  readonly padding: Readonly<Record<Side, number>>
  readonly ground?: string | null | undefined
  readonly align: 'top' | 'middle' | 'bottom'
}

const VERTICAL = new Map([
  ['center', 'middle'],
  ['bottom', 'bottom'],
] as const)

export function shownCell(words: TableWords, tcPr: Element | undefined, place: CellPlace): ShownCell {
  const format = words.lookOf(conditionsAt(words.look, place))
  const margins = readMargins(kid(tcPr, 'w:tcMar'), { ...words.margins })
  const ground = kid(tcPr, 'w:shd')
  return {
    format,
    borders: cellBorders(words.borders, tcPr, format.borders, place),
    padding: bySide(side => margins[side] ?? 0),
    ground: ground ? shading(ground) : format.shd,
    align: VERTICAL.get(attr(kid(tcPr, 'w:vAlign'), 'w:val') as 'center') ?? 'top',
  }
}

const bySide = <Value>(read: (side: Side) => Value): Record<Side, Value> => ({
  top: read('top'),
  right: read('right'),
  bottom: read('bottom'),
  left: read('left'),
})

/** Outer sides take the table's frame, inner ones its lines; conditional formats and the cell come over them. */
function cellBorders(
  borders: Borders,
  tcPr: Element | undefined,
  condition: Borders,
  { row, column, lastRow, lastColumn }: CellPlace,
): Record<Side, string> {
  const outer = { top: row === 0, right: lastColumn, bottom: lastRow, left: column === 0 }
  const own = readBorders(kid(tcPr, 'w:tcBorders'))
  return bySide(side => {
    const inner = side === 'top' || side === 'bottom' ? 'insideH' : 'insideV'
    const line = outer[side]
      ? (condition[side] ?? borders[side])
      : (condition[side] ?? condition[inner] ?? borders[inner])
    return own[side] ?? line ?? 'none'
  })
}
