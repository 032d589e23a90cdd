// The order in which a page is read. Where text stands in columns, the left one is read to its end before the right one.
import type { Box } from '../drawn/drawings'
import { median, type TextItem } from './lines'
import type { Edges } from './paragraphs'
import { readingOf } from './sides'

/** Columns have lines of text that fill them: short pieces side by side are a table, or the two sides of a letter. */
const FEWEST_LINES = 4
const FILLED = 0.6
const GUTTER = 7
/** How far a line may stand out of its column. */
const SAME = 3

export interface Part<Piece> {
  pieces: Piece[]
  /** It has others beside it, and edges of its own. */
  isColumn: boolean
  /** Two texts that stay beside one another. */
  sides?: readonly [Piece[], Piece[]]
}

type Written = Box & { items?: readonly TextItem[] }

/** The parts of the page, each with its pieces, in the order of reading. */
export function inColumns<Piece extends Written>(
  pieces: readonly Piece[],
  isColumn = false,
  depth = 0,
): Part<Piece>[] {
  const sorted = [...pieces].sort((a, b) => a.y - b.y || a.x - b.x)
  const best =
    depth < 3
      ? guttersOf(sorted)
          .map(x => bandsAt(sorted, x))
          .reduce<Band<Piece>[]>((most, bands) => (weight(bands) > weight(most) ? bands : most), [])
      : []
  if (weight(best) === 0) return sorted.length > 0 ? [{ pieces: sorted, isColumn }] : []
  const parts: Part<Piece>[] = []
  let plain: Piece[] = []
  const flush = () => {
    if (plain.length > 0) parts.push(...inColumns(plain, isColumn, depth + 1))
    plain = []
  }
  for (const { pieces: own, sides, areBeside } of best)
    if (sides && areBeside) {
      flush()
      parts.push({ pieces: own, isColumn, sides })
    } else if (sides) {
      flush()
      for (const side of sides) parts.push(...inColumns(side, true, depth + 1))
    } else plain.push(...own)
  flush()
  return parts
}

/**
 * The beginning of a page that goes on in the columns of the page before. Where they end early, one column may stand there
 * alone, and nothing but its width tells that it is one. None when the lines don't fill these columns.
 */
export function goingOn<Piece extends Box>(
  pieces: readonly Piece[],
  columns: readonly Edges[],
): { column: Edges; pieces: Piece[] }[] {
  const columnOf = ({ x, right }: Piece) =>
    columns.find(column => x > column.left - SAME && right < column.right + SAME)
  const sorted = [...pieces].sort((a, b) => a.y - b.y)
  const end = sorted.findIndex(piece => !columnOf(piece))
  const own = end < 0 ? sorted : sorted.slice(0, end)
  const filled = own.map(piece => {
    const { left, right } = columnOf(piece) ?? { left: 0, right: 1 }
    return (piece.right - piece.x) / (right - left)
  })
  if (own.length < 2 || median(filled) < FILLED) return []
  return columns.flatMap(column => {
    const inside = own.filter(piece => columnOf(piece) === column)
    return inside.length > 0 ? [{ column, pieces: inside }] : []
  })
}

interface Band<Piece> {
  pieces: Piece[]
  /** Left and right of the gutter, when it is one. */
  sides?: readonly [Piece[], Piece[]] | undefined
  /** They aren't read one after the other. */
  areBeside?: boolean
}

const weight = <Piece>(bands: readonly Band<Piece>[]): number =>
  bands.reduce((sum, { pieces, sides }) => sum + (sides ? pieces.length : 0), 0)

/** Where a gutter may lie: right behind the text of a column. */
function guttersOf(pieces: readonly Box[]): number[] {
  const left = Math.min(...pieces.map(({ x }) => x))
  const right = Math.max(...pieces.map(piece => piece.right))
  const width = right - left
  const places = pieces
    .map(piece => Math.round(piece.right) + 3)
    .filter(x => x > left + 0.15 * width && x < right - 0.15 * width)
  return [...new Set(places)]
}

/** What crosses the gutter, such as a title, cuts the page into bands. */
function bandsAt<Piece extends Written>(pieces: readonly Piece[], x: number): Band<Piece>[] {
  const bands: Band<Piece>[] = []
  let open: Piece[] = []
  const close = () => {
    if (open.length > 0) bands.push({ pieces: open, ...sidesOf(open, x) })
    open = []
  }
  for (const piece of pieces)
    if (piece.x < x && piece.right > x) {
      close()
      bands.push({ pieces: [piece] })
    } else open.push(piece)
  close()
  return bands
}

function sidesOf<Piece extends Written>(
  pieces: readonly Piece[],
  x: number,
): Pick<Band<Piece>, 'sides' | 'areBeside'> {
  const [left, right] = [pieces.filter(piece => piece.x < x), pieces.filter(piece => piece.x >= x)]
  if (Math.min(left.length, right.length) < FEWEST_LINES) return {}
  const gap = Math.min(...right.map(piece => piece.x)) - Math.max(...left.map(piece => piece.right))
  if (gap < GUTTER) return {}
  const areFilled = isFilled(left) && isFilled(right)
  const textOf = (side: readonly Piece[]) => side.flatMap(({ items = [] }) => items)
  const isText = pieces.every(({ items }) => items)
  const reading = isText ? readingOf(textOf(left), textOf(right), areFilled) : areFilled ? 'columns' : 'rows'
  return reading === 'rows' ? {} : { sides: [left, right], areBeside: reading === 'sides' }
}

function isFilled(pieces: readonly Box[]): boolean {
  const width = Math.max(...pieces.map(({ right }) => right)) - Math.min(...pieces.map(({ x }) => x))
  return width > 60 && median(pieces.map(({ x, right }) => right - x)) > FILLED * width
}
