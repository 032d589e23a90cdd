// Lines, boxes and other shapes without text, drawn as they stand in a file: a line under a letterhead, a place for a photo.
import { colorIn } from '../../../../office/colors/drawing-colors'
import type { Theme } from '../../../../office/colors/theme'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { paintColor } from '../../../../shell/safe/colours'

/**
 * Position and size in px, with x and y at the top left corner. The direction of a line isn't kept
 * here, because width and height alone can't tell a rising line from a falling one.
 */
interface Box {
  readonly x: number
  readonly y: number
  readonly width: number
  readonly height: number
}

interface Shape extends Box {
  /** "line" goes from corner to corner, others fill their box. */
  readonly kind: string
  /** A line rises, in place of falling. */
  readonly rises?: boolean | undefined
  /**
   * Without a colour, fill and line are each written as "none", so that part isn't painted.
   */
  readonly fill?: string | undefined
  readonly line?: string | undefined
  /** In px. */
  readonly weight: number
  readonly dash?: boolean
  /** Clockwise, in degrees. */
  readonly turn?: number
}

/**
 * Corners as shares of the box, first to the right, then down, in the order in which the outline
 * runs. A diamond in a box of 40 by 20 at 0,0 becomes "20,0 40,10 20,20 0,10".
 */
const CORNERS: Readonly<Record<string, readonly (readonly [number, number])[]>> = {
  triangle: [
    [0.5, 0],
    [1, 1],
    [0, 1],
  ],
  rtTriangle: [
    [0, 0],
    [1, 1],
    [0, 1],
  ],
  diamond: [
    [0.5, 0],
    [1, 0.5],
    [0.5, 1],
    [0, 0.5],
  ],
  rightArrow: [
    [0, 0.25],
    [0.5, 0.25],
    [0.5, 0],
    [1, 0.5],
    [0.5, 1],
    [0.5, 0.75],
    [0, 0.75],
  ],
}

/**
 * The kind only picks the element and never gets into the markup itself. A kind that no branch
 * knows ends as a rectangle, so new shapes need an entry in CORNERS or a branch before the last
 * one.
 */
function shapeSvg({ kind, x, y, width, height, rises, fill, line, weight, dash, turn }: Shape): string {
  // Dashes grow with the line: a weight of 2 gives dashes of 8 with gaps of 6. A turn goes around
  // the middle of the box, not around the origin.
  const look =
    `fill="${fill ?? 'none'}" stroke="${line ?? 'none'}" stroke-width="${weight}"` +
    (dash ? ` stroke-dasharray="${weight * 4} ${weight * 3}"` : '') +
    (turn ? ` transform="rotate(${turn} ${x + width / 2} ${y + height / 2})"` : '')
  if (kind === 'line') {
    // In SVG y grows downwards, so a rising line starts at the bottom of its box.
    const [from, to] = rises ? [y + height, y] : [y, y + height]
    return `<line x1="${x}" y1="${from}" x2="${x + width}" y2="${to}" ${look}/>`
  }
  if (kind === 'ellipse')
    return `<ellipse cx="${x + width / 2}" cy="${y + height / 2}" rx="${width / 2}" ry="${height / 2}" ${look}/>`
  const corners = CORNERS[kind]
  if (corners) {
    const points = corners.map(([right, down]) => `${x + right * width},${y + down * height}`)
    return `<polygon points="${points.join(' ')}" ${look}/>`
  }
  // Rounded by a sixth of the shorter side: a box of 60 by 30 gets a radius of 5.
  const radius = /round/i.test(kind) ? Math.min(width, height) / 6 : 0
  return `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" ${look}/>`
}

export interface DrawnShapes {
  readonly svg: string
  /** With room for the lines around. */
  readonly width: number
  readonly height: number
}

function picture(shapes: readonly Shape[], width: number, height: number): DrawnShapes | undefined {
  // Math.max of nothing is -Infinity, so an empty list must leave before the edge is measured.
  if (shapes.length === 0) return undefined
  // A line that lies flat is as high as it is thick.
  const edge = Math.max(...shapes.map(({ weight }) => weight)) / 2 + 0.5
  // Half of a line's weight lies outside its box. A flat line of 100 by 0 with weight 1 has an
  // edge of 1 and gives a picture of 102 by 2, whose viewBox starts at -1 -1.
  const [wide, high] = [width + 2 * edge, height + 2 * edge]
  const svg =
    `<svg xmlns="http://www.w3.org/2000/svg" width="${wide}" height="${high}" viewBox="${-edge} ${-edge} ${wide} ${high}">` +
    `${shapes.map(shapeSvg).join('')}</svg>`
  return { svg, width: wide, height: high }
}

/** The shapes of a drawing of this size in px. */
export function drawnShapes(drawing: Element, theme: Theme, width = 0, height = 0): DrawnShapes | undefined {
  const shapes = deep(drawing, '*').filter(({ localName }) => localName === 'wsp')
  const group = deep(drawing, '*').find(({ localName }) => localName === 'wgp' || localName === 'wpc')
  const frame = find(
    kids(group).find(({ localName }) => localName === 'grpSpPr'),
    'a:xfrm',
  )
  const measure = boxOf(frame, 'a:chOff', 'a:chExt')
  // Shapes of a group are measured in the group's own space, which is stretched to the drawing. If
  // that space is 200 wide and starts at 10, a drawing 100 wide halves it, and a shape at 50 lands
  // at 20. A space without a size gives a scale of 1, and the last 1 avoids dividing by zero.
  const scale = [width / (measure.width || width || 1), height / (measure.height || height || 1)] as const
  return picture(
    shapes.map(shape => {
      const look = kids(shape).find(({ localName }) => localName === 'spPr')
      const style = kids(shape).find(({ localName }) => localName === 'style')
      const transform = kid(look, 'a:xfrm')
      const own = boxOf(transform, 'a:off', 'a:ext')
      // Without a group's frame the shape fills the whole drawing, and its own offset and size
      // don't count.
      const box = frame
        ? {
            x: (own.x - measure.x) * scale[0],
            y: (own.y - measure.y) * scale[1],
            width: own.width * scale[0],
            height: own.height * scale[1],
          }
        : { x: 0, y: 0, width, height }
      const line = kid(look, 'a:ln')
      // An explicit "no fill" wins, then the shape's own solid colour, then the one its style
      // refers to. Index 0 in the style means no colour.
      const colorOf = (holder: Element | undefined, role: string) => {
        if (kid(holder, 'a:noFill')) return undefined
        const said = colorIn(kid(holder, 'a:solidFill'), theme)
        const given = kid(style, role)
        return said ?? (given && attr(given, 'idx') !== '0' ? colorIn(given, theme) : undefined)
      }
      const kind = attr(kid(look, 'a:prstGeom'), 'prst') ?? 'rect'
      const dash = attr(kid(line, 'a:prstDash'), 'val') ?? 'solid'
      // Connectors, bent ones too, become straight lines. One flip makes a line rise, while two
      // cancel each other. A line without a width is 1 px thick, and a rotation of 5400000 is 90
      // degrees.
      return {
        ...box,
        kind: /^line$|Connector\d$/.test(kind) ? 'line' : kind,
        rises: isTrue(attr(transform, 'flipV')) !== isTrue(attr(transform, 'flipH')),
        fill: colorOf(look, 'a:fillRef'),
        line: colorOf(line, 'a:lnRef'),
        weight: (num(line, 'w') ?? EMU_PER_PX) / EMU_PER_PX,
        dash: dash !== 'solid',
        turn: (num(transform, 'rot') ?? 0) / 60_000,
      }
    }),
    width,
    height,
  )
}

/**
 * Whatever is missing counts as 0, so callers get a full box even without a frame.
 */
function boxOf(frame: Element | undefined, place: string, extent: string): Box {
  const side = (holder: string, name: string) => (num(kid(frame, holder), name) ?? 0) / EMU_PER_PX
  return { x: side(place, 'x'), y: side(place, 'y'), width: side(extent, 'cx'), height: side(extent, 'cy') }
}

const isTrue = (value: string | undefined): boolean => /^(1|t|true)$/.test(value ?? '')

/** The older way of drawing, by the names of its elements. */
const KINDS = new Map([
  ['line', 'line'],
  ['rect', 'rect'],
  ['oval', 'ellipse'],
  ['roundrect', 'roundRect'],
  ['shape', 'rect'],
  ['polyline', 'rect'],
  ['curve', 'line'],
  ['arc', 'line'],
])

export const isOldShape = ({ nodeName, localName }: Element): boolean =>
  nodeName.startsWith('v:') && KINDS.has(localName)

/** The lengths of old drawings: a number with its unit, of px where it has none. */
export function lengthOf(text = ''): number | undefined {
  // Text that doesn't begin with a number gives undefined, which lets the caller choose its own
  // default. "1.5pt" gives 2, and an unknown unit counts as px.
  const [, size, unit = 'px'] = /^\s*(-?[\d.]+)([a-z]+)?/.exec(text) ?? []
  return size === undefined ? undefined : Number(size) * (PX_PER_UNIT.get(unit) ?? 1)
}

const PX_PER_UNIT = new Map([
  ['px', 1],
  ['pt', 96 / 72],
  ['in', 96],
  ['cm', 96 / 2.54],
  ['mm', 96 / 25.4],
])

/** Where a line of the older kind stands that says its ends, in px. */
export function boxOfLine(shape: Element): (Box & { readonly rises: boolean }) | undefined {
  // map also passes an index, so a second parameter of lengthOf would receive it.
  const [from, to] = ['from', 'to'].map(name => attr(shape, name)?.split(',').map(lengthOf))
  if (!from || !to) return undefined
  // From "10,40" to "60,10" gives a box at 10,10 of 50 by 30 that rises, since 50 times -30 is
  // below 0. A flat or upright line gives 0 and doesn't rise.
  const [[left = 0, top = 0], [right = 0, bottom = 0]] = [from, to]
  return {
    x: Math.min(left, right),
    y: Math.min(top, bottom),
    width: Math.abs(right - left),
    height: Math.abs(bottom - top),
    rises: (right - left) * (bottom - top) < 0,
  }
}

/** Old drawings name many colours as web pages do. */
const colorNamed = (color: string): string | undefined =>
  paintColor(color) ?? (/^[a-z]{3,20}$/i.test(color) ? color : undefined)

/** A single shape of the older kind, in this size. */
export function oldShape(shape: Element, width = 0, height = 0): DrawnShapes | undefined {
  const kind = KINDS.get(shape.localName)
  if (!kind) return undefined
  const line = boxOfLine(shape)
  // The usual colour stands in only for a missing attribute; one that can't be read leaves the
  // part unpainted. Only the first word counts, so "red [1]" is read as "red".
  const color = (name: string, isOn: string, usual: string) =>
    /^(f|false|0)$/.test(attr(shape, isOn) ?? '')
      ? undefined
      : colorNamed(attr(shape, name)?.split(' ')[0] ?? usual)
  // The box starts at 0,0 because only the size matters here; of the line's ends just the
  // direction is used, and having them rules out a fill.
  const look: Shape = {
    x: 0,
    y: 0,
    width,
    height,
    kind,
    rises: line?.rises,
    fill: line ? undefined : color('fillcolor', 'filled', '#ffffff'),
    line: color('strokecolor', 'stroked', '#000000'),
    weight: lengthOf(attr(shape, 'strokeweight')) ?? 1,
  }
  return picture([look], width, height)
}
