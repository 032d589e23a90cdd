// Between the space of a page (points, y upwards) and the page as it is seen (pixels, y downwards, turned).

export type Box = readonly [x1: number, y1: number, x2: number, y2: number]
/** In degrees, clockwise. */
export type Turn = 0 | 90 | 180 | 270

/** What decides how a page lies on the screen. */
export interface PageShape {
  /** The visible part of the page, in its own units. */
  readonly box: Box
  readonly turn: Turn
  /** Points for one unit of the page; 1 but for very large paper. */
  readonly unit: number
}

export const isSameShape = (a: PageShape, b: PageShape): boolean =>
  a === b || (a.turn === b.turn && a.unit === b.unit && a.box.every((edge, i) => edge === b.box[i]))

export interface Size {
  width: number
  height: number
}

export const addTurn = (turn: number, more: number): Turn => ((((turn + more) % 360) + 360) % 360) as Turn

/** As seen, at so many pixels for each point. */
export function seenSize({ box: [x1, y1, x2, y2], turn, unit }: PageShape, scale: number): Size {
  const [width, height] = [(x2 - x1) * unit * scale, (y2 - y1) * unit * scale]
  return turn % 180 === 0 ? { width, height } : { width: height, height: width }
}

/** Where a point of the page is seen, from the upper left corner of what is shown. */
export function toSeen(shape: PageShape, x: number, y: number, scale: number): [x: number, y: number] {
  const { box, turn, unit } = shape
  const factor = unit * scale
  const [width, height] = [(box[2] - box[0]) * factor, (box[3] - box[1]) * factor]
  const [dx, dy] = [(x - box[0]) * factor, (box[3] - y) * factor]
  if (turn === 90) return [height - dy, dx]
  if (turn === 180) return [width - dx, height - dy]
  return turn === 270 ? [dy, width - dx] : [dx, dy]
}

/** The point of the page that is seen at a place. */
export function toPage(
  shape: PageShape,
  seenX: number,
  seenY: number,
  scale: number,
): [x: number, y: number] {
  const { box, turn, unit } = shape
  const factor = unit * scale
  const [width, height] = [(box[2] - box[0]) * factor, (box[3] - box[1]) * factor]
  let [dx, dy] = [seenX, seenY]
  if (turn === 90) [dx, dy] = [seenY, height - seenX]
  else if (turn === 180) [dx, dy] = [width - seenX, height - seenY]
  else if (turn === 270) [dx, dy] = [width - seenY, seenX]
  return [box[0] + dx / factor, box[3] - dy / factor]
}
