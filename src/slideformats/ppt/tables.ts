// Tables are groups of rectangles, one for each cell: rows and columns follow from their places.

import type { CellLook, TableElement } from '../../deck/elements'
import { uid } from '../../deck/ids'
import type { TextRun } from '../../deck/text/types'
import { bytesOf } from '../../office/binary/bytes'
import { mostUsed } from '../settle-text'
import { fillOf, outlineOf } from './shapes/paint'
import type { Shape } from './shapes/shapes'
import { boxOf, looksOfShape, type SlideContext, textOf } from './slide-context'
import { paragraphsOf } from './text/text'

const TABLE = 927
const [RECTANGLE, LINE] = [1, 20]
const [ANCHOR, ANCHORS] = [135, ['t', undefined, 'b'] as const]
/** Edges nearer to each other than this, in px, are one. Some programs give all rows together only a few units. */
const SAME_EDGE = 0.1
const ROW_HEIGHTS = 928

/** Undefined for groups that are no tables. */
export function tableOf(context: SlideContext, group: Shape): TableElement | undefined {
  if (group.properties.value(TABLE) !== 1) return undefined
  const cells = group.inner.filter(({ kind }) => kind === RECTANGLE)
  if (cells.length === 0) return undefined
  const columns = edgesOf(cells.flatMap(({ place }) => [place.left, place.left + place.width]))
  const rows = edgesOf(cells.flatMap(({ place }) => [place.top, place.top + place.height]))
  const texts = Array.from({ length: rows.length - 1 }, () =>
    Array.from({ length: columns.length - 1 }, () => ''),
  )
  const merge: NonNullable<TableElement['merge']> = []
  const cs: Record<string, CellLook> = {}
  const runs: TextRun[] = []
  for (const cell of cells) {
    const { left, top, width, height } = cell.place
    const [column, row] = [placeOf(columns, left), placeOf(rows, top)]
    const [across, down] = [placeOf(columns, left + width) - column, placeOf(rows, top + height) - row]
    if (across > 1 || down > 1) merge.push([row, column, Math.max(1, down), Math.max(1, across)])
    const text = textOf(context, cell)
    const paragraphs = text ? paragraphsOf(context, text) : []
    const line = texts[row]
    if (line) line[column] = paragraphs.map(({ runs }) => runs.map(({ t }) => t).join('')).join('\n')
    const run = paragraphs[0]?.runs[0]
    for (const paragraph of paragraphs) runs.push(...paragraph.runs)
    const looks = looksOfShape(context, cell)
    const { fill } = fillOf(context.deck, looks, context.scheme)
    const va = ANCHORS[(looks.value(ANCHOR) ?? 0) % ANCHORS.length]
    const align = paragraphs[0]?.align
    cs[`${row},${column}`] = {
      f: fill ?? 'none',
      ...(run?.b && { b: true }),
      ...(run?.c && { c: run.c }),
      ...(align !== 'l' && { al: align }),
      ...(va && { va }),
    }
  }
  // The lines between cells are shapes of their own; here a table has one colour for them all.
  const lines = group.inner
    .filter(({ kind }) => kind === LINE)
    .map(line => outlineOf(context.deck, looksOfShape(context, line), context.scheme).stroke)
  const shares = (edges: readonly number[]) => {
    const total = (edges.at(-1) ?? 0) - (edges[0] ?? 0) || 1
    return edges.slice(1).map((edge, index) => (edge - (edges[index] ?? 0)) / total)
  }
  const heights = heightsOf(group, rows.length - 1) ?? shares(rows)
  // A table of the deck has one look for its letters: that of most of them.
  const [fs, font, color] = [
    mostUsed(runs, run => run.sz),
    mostUsed(runs, run => run.f),
    mostUsed(runs, run => run.c),
  ]
  return {
    id: uid(),
    type: 'table',
    ...boxOf(group),
    rows: texts,
    colW: shares(columns),
    ...(isMeasured(heights, group) && { rowH: heights }),
    header: false,
    band: false,
    line: lines.find(Boolean) ?? 'none',
    cs,
    ...(merge.length > 0 && { merge }),
    ...(fs && { fs }),
    ...(font && { font }),
    ...(color && { color }),
  }
}

/** No row is so low, in px: some programs give all of the height to the last one, and leave it to the letters. */
const LOWEST = 4
const isMeasured = (shares: readonly number[], { place }: Shape): boolean =>
  shares.every(share => share * Math.abs(place.height) >= LOWEST)

/** The heights that the table itself tells, as shares of the whole. */
function heightsOf({ properties }: Shape, count: number): number[] | undefined {
  const bytes = bytesOf(properties.data(ROW_HEIGHTS))
  if (bytes.u16(0) !== count) return undefined
  const heights = Array.from({ length: count }, (_, row) => Math.max(0, bytes.i32(6 + row * 4)))
  const total = heights.reduce((sum, height) => sum + height, 0)
  return total > 0 ? heights.map(height => height / total) : undefined
}

function edgesOf(all: readonly number[]): number[] {
  const edges: number[] = []
  for (const edge of [...all].sort((a, b) => a - b))
    if (edges.length === 0 || edge - (edges.at(-1) ?? 0) > SAME_EDGE) edges.push(edge)
  return edges
}

/** The column that begins at an edge. */
const placeOf = (edges: readonly number[], edge: number): number =>
  Math.max(
    0,
    edges.findLastIndex(other => other <= edge + SAME_EDGE),
  )
