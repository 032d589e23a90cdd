// Charts, schemes and other drawings: they are made of many small shapes that say nothing apart from each other, so the
// part of the page where they stand is taken over as a picture, with the few words in it.
import type { TextItem } from '../text/lines'
import type { Box, Drawings, Shape } from './drawings'
import { type Grid, holds } from './grids'

/** Shapes this near to each other belong together, in points. */
const NEAR = 6
const CELL = 3
/** What is smaller is an ornament. */
const SHORTEST = 24
const SMALLEST = 1500
/** A ground or a frame of the whole page. */
const MOST = 0.75
/** Longer pieces are running text. */
const LABEL = 40

export function chartsOf(
  { shapes, fills }: Pick<Drawings, 'shapes' | 'fills'>,
  items: readonly TextItem[],
  grids: readonly Grid[],
  page: { width: number; height: number },
): Box[] {
  const whole = page.width * page.height
  const tables = grids.filter(grid => isFilledIn(grid, items))
  const own = shapes.filter(
    shape => areaOf(shape) < MOST * whole && !tables.some(table => isOfTable(table, shape)),
  )
  const charts = groupsOf(own, page)
    .filter(group => isDrawing(group, items))
    .map(({ box }) => {
      // Charts mostly stand on a ground of their own, which has room for their titles.
      const ground = fills
        .filter(fill => covers(fill, box) && areaOf(fill) < Math.min(4 * areaOf(box), MOST * whole))
        .sort((a, b) => areaOf(b) - areaOf(a))
        .find(fill => !hasRunningText(fill, items))
      return grown(ground ? around([ground, box]) : box, items, own)
    })
  return joined(charts)
}

interface Group {
  box: Box
  shapes: Shape[]
}

const areaOf = ({ x, y, right, bottom }: Box): number => (right - x) * (bottom - y)
const isIn = (box: Box, { x, y, w, size }: TextItem): boolean => holds(box, x + w / 2, y - 0.3 * size)
const covers = (a: Box, b: Box): boolean =>
  a.x <= b.x + 1 && a.y <= b.y + 1 && a.right >= b.right - 1 && a.bottom >= b.bottom - 1
const hasWords = (box: Box, items: readonly TextItem[]): boolean => items.some(item => isIn(box, item))

/** The lines behind a chart make a grid, too. A table has words in half of its cells, or in a whole row or column. */
function isFilledIn({ xs, ys, cells }: Grid, items: readonly TextItem[]): boolean {
  const filled = cells.filter(cell => hasWords(cell, items))
  const isWhole = (side: 'row' | 'column', at: number) => {
    const [all, own] = [cells, filled].map(some => some.filter(cell => cell[side] === at).length)
    return own === all && (own ?? 0) > 2
  }
  return (
    2 * filled.length >= cells.length ||
    ys.some((_, at) => isWhole('row', at)) ||
    xs.some((_, at) => isWhole('column', at))
  )
}

/** Its lines and the grounds of its cells; a drawing may well stand in a cell. */
const isOfTable = (table: Grid, shape: Shape): boolean =>
  !shape.isFree &&
  covers(table, shape) &&
  (Math.min(shape.right - shape.x, shape.bottom - shape.y) < 2 ||
    table.cells.some(cell => areaOf(shape) > 0.6 * areaOf(cell) && covers(shape, middleOf(cell))))

const middleOf = ({ x, y, right, bottom }: Box): Box => {
  const [wide, high] = [(right - x) / 4, (bottom - y) / 4]
  return { x: x + wide, y: y + high, right: right - wide, bottom: bottom - high }
}

const around = (boxes: readonly Box[]): Box => ({
  x: Math.min(...boxes.map(({ x }) => x)),
  y: Math.min(...boxes.map(({ y }) => y)),
  right: Math.max(...boxes.map(({ right }) => right)),
  bottom: Math.max(...boxes.map(({ bottom }) => bottom)),
})

/** Shapes that hang together, found on a coarse map of the page: there may be tens of thousands. */
function groupsOf(shapes: readonly Shape[], { width, height }: { width: number; height: number }): Group[] {
  const columns = Math.ceil(width / CELL) + 1
  const rows = Math.ceil(height / CELL) + 1
  const map = new Int32Array(columns * rows)
  const cellsOf = function* ({ x, y, right, bottom }: Box, reach: number): Generator<number> {
    const [left, top] = [x - reach, y - reach].map(at => Math.max(0, Math.floor(at / CELL)))
    const [end, foot] = [
      Math.min(columns - 1, (right + reach) / CELL),
      Math.min(rows - 1, (bottom + reach) / CELL),
    ]
    for (let row = top ?? 0; row <= foot; row++)
      for (let column = left ?? 0; column <= end; column++) yield row * columns + column
  }
  for (const shape of shapes) for (const cell of cellsOf(shape, NEAR / 2)) map[cell] = -1
  let count = 0
  for (const [start, value] of map.entries()) {
    if (value !== -1) continue
    count++
    const waiting = [start]
    map[start] = count
    for (let cell = waiting.pop(); cell !== undefined; cell = waiting.pop())
      for (const next of [
        cell - columns,
        cell + columns,
        cell % columns ? cell - 1 : -1,
        (cell + 1) % columns ? cell + 1 : -1,
      ])
        if (map[next] === -1) {
          map[next] = count
          waiting.push(next)
        }
  }
  const groups = Array.from({ length: count }, (): Shape[] => [])
  for (const shape of shapes) {
    const [cell] = cellsOf(shape, 0)
    groups[(map[cell ?? 0] ?? 0) - 1]?.push(shape)
  }
  return groups.filter(group => group.length > 0).map(group => ({ box: around(group), shapes: group }))
}

function isDrawing({ box, shapes }: Group, items: readonly TextItem[]): boolean {
  const [width, height] = [box.right - box.x, box.bottom - box.y]
  if (Math.min(width, height) < SHORTEST || width * height < SMALLEST || hasRunningText(box, items))
    return false
  const words = items.filter(item => isIn(box, item))
  // One shape with words on it is the ground of a text.
  if (words.length > 0 && shapes.filter(shape => areaOf(shape) > 100).length < 3 && shapes.length < 8)
    return false
  if (shapes.some(({ isFree }) => isFree)) return true
  // Bars have no words of their own, and lie across the lines behind them.
  const bars = shapes.filter(
    shape => Math.min(shape.right - shape.x, shape.bottom - shape.y) > 3 && !hasWords(shape, words),
  )
  return bars.length > 1
}

/** Text that people read line by line has to stay text. */
function hasRunningText(box: Box, items: readonly TextItem[]): boolean {
  const words = items.filter(item => isIn(box, item))
  const covered = words.reduce((sum, { w, size }) => sum + w * size, 0)
  return words.filter(({ n }) => n > LABEL).length > 1 || covered > 0.3 * areaOf(box)
}

/** Numbers along the axes, lines behind the bars and names of the parts stand a little apart. */
function grown(box: Box, items: readonly TextItem[], shapes: readonly Shape[]): Box {
  const labels = items.map(item => ({ item, place: placeOf(item) }))
  let now = box
  for (let round = 0; round < 4; round++)
    now = around([
      now,
      ...labels.filter(({ item, place }) => isLabel(now, place, item)).map(({ place }) => place),
      ...shapes.filter(shape => isPart(now, shape)),
    ])
  return now
}

function isLabel(box: Box, place: Box, { n, size }: TextItem): boolean {
  // All names along an axis may be one piece of text.
  const isWithin = place.x > box.x - 10 && place.right < box.right + 10
  if (n > LABEL / 2) return isWithin && isNear(box, place, 0.5 * size)
  return place.x > box.x - 80 && place.right < box.right + 80 && isNear(box, place, size)
}

function isPart(box: Box, shape: Shape): boolean {
  const [width, height] = [shape.right - shape.x, shape.bottom - shape.y]
  // The signs before the names of a legend.
  if (width < SHORTEST && height < SHORTEST)
    return (shape.isFree || width * height > 10) && isNear(box, shape, SHORTEST)
  const isAlong = (a: number, b: number, from: number, to: number) =>
    Math.abs(a - from) + Math.abs(b - to) < 0.1 * (to - from)
  return height < 2
    ? isAlong(shape.x, shape.right, box.x, box.right) && isNear(box, shape, (box.bottom - box.y) / 2)
    : width < 2 &&
        isAlong(shape.y, shape.bottom, box.y, box.bottom) &&
        isNear(box, shape, (box.right - box.x) / 2)
}

/** A turned label reads upwards. */
const placeOf = ({ x, y, w, size, rot }: TextItem): Box =>
  rot
    ? { x: x - size, y: y - w, right: x + 0.25 * size, bottom: y }
    : { x, y: y - size, right: x + w, bottom: y + 0.25 * size }

const isNear = (box: Box, other: Box, gap: number): boolean =>
  other.x < box.right + gap &&
  other.right > box.x - gap &&
  other.y < box.bottom + gap &&
  other.bottom > box.y - gap

/** Parts of one drawing may reach into each other. */
function joined(boxes: readonly Box[]): Box[] {
  const found: Box[] = []
  for (const box of boxes) {
    let now = box
    for (let at = found.length - 1; at >= 0; at--) {
      const other = found[at]
      const isApart =
        !other || other.x > now.right || other.right < now.x || other.y > now.bottom || other.bottom < now.y
      if (isApart) continue
      now = around([now, other])
      found.splice(at, 1)
    }
    found.push(now)
  }
  return found
}
