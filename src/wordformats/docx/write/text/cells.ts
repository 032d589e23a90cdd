// What a cell says of its look: the lines, the ground and the padding that the page shows, as far as its table and the words
// of the source don't give them.
import { type ShownCell, shownCell, type TableWords } from '../../read/parts/cell-looks'
import type { CellPlace } from '../../read/parts/table-styles'
import type { OwnWords } from '../source/own-words'
import { distance, px } from '../story'
import { borderAt, givenLine, type Side } from './borders'
import { fillXml, hex } from './looks'

export interface CellSurroundings {
  readonly table: HTMLTableElement
  /** What the table says of the padding of its cells. */
  readonly padding: string
  /** The colour of the row. */
  readonly ground: string | undefined
  /** What the table of the source says, and what it says of this cell. */
  readonly words?: TableWords | undefined
  readonly own?: OwnWords | undefined
  /** What it says of a merged cell where that goes on in this row. */
  readonly below?: OwnWords | undefined
  readonly place: CellPlace
}

const SIDES: readonly Side[] = ['top', 'left', 'bottom', 'right']

/** Tables of the page's own look; others have no lines, or lines of their own. */
export const isGrid = ({ classList }: Element): boolean =>
  !classList.contains('nb') && !classList.contains('dx')

const marginXml = (side: Side, points: number): string =>
  `<w:${side} w:w="${distance(points / 0.75)}" w:type="dxa"/>`

export const paddingOf = (css: CSSStyleDeclaration): string =>
  SIDES.map(side => marginXml(side, paddingAt(css, side))).join('')

/** In points. */
const paddingAt = (css: CSSStyleDeclaration, side: Side): number =>
  px(css.getPropertyValue(`padding-${side}`)) * 0.75

const VERTICAL = new Map([
  ['middle', 'center'],
  ['bottom', 'bottom'],
])

export function cellLook(cell: HTMLElement, around: CellSurroundings): string {
  const { words, own, below = own, place } = around
  const given = words && shownCell(words, own?.element, place)
  const css = getComputedStyle(cell)
  const said = given ? otherwise(cell, css, given, around) : allOf(cell, css, around)
  return below ? below.with(said) : said
}

/** What the page shows otherwise than the source gives it. */
function otherwise(
  cell: HTMLElement,
  css: CSSStyleDeclaration,
  { borders, padding, ground, align }: ShownCell,
  around: CellSurroundings,
): string {
  const lines = SIDES.map(side => {
    const now = borderAt(cell, css, side)
    return now === givenLine(borders[side]) ? '' : lineXml(side, now)
  }).join('')
  const color = hex(css.backgroundColor) ?? around.ground
  const margins = SIDES.filter(side => Math.abs(paddingAt(css, side) - padding[side]) > 0.1)
  const place = css.verticalAlign === 'baseline' ? 'top' : css.verticalAlign
  return (
    (lines && `<w:tcBorders>${lines}</w:tcBorders>`) +
    (color === ground?.slice(1).toUpperCase() ? '' : fillXml(color ?? 'auto')) +
    (margins.length > 0 ? `<w:tcMar>${paddingOf(css)}</w:tcMar>` : '') +
    (place === align ? '' : `<w:vAlign w:val="${VERTICAL.get(place) ?? 'top'}"/>`)
  )
}

function allOf(
  cell: HTMLElement,
  css: CSSStyleDeclaration,
  { table, padding, ground }: CellSurroundings,
): string {
  const color = hex(css.backgroundColor) ?? ground
  const own = paddingOf(css)
  const align = VERTICAL.get(css.verticalAlign)
  return (
    (hasOwnLines(table, cell)
      ? `<w:tcBorders>${SIDES.map(side => lineXml(side, borderAt(cell, css, side))).join('')}</w:tcBorders>`
      : '') +
    (color ? fillXml(color) : '') +
    (own === padding ? '' : `<w:tcMar>${own}</w:tcMar>`) +
    (align ? `<w:vAlign w:val="${align}"/>` : '')
  )
}

/** The dotted guides of a table without lines belong to the editor. */
const hasOwnLines = (table: HTMLElement, cell: HTMLElement): boolean =>
  !table.classList.contains('nb') && (!isGrid(table) || /border/.test(cell.getAttribute('style') ?? ''))

const lineXml = (side: Side, border: string): string =>
  border ? `<w:${side} ${border} w:space="0"/>` : `<w:${side} w:val="nil"/>`
