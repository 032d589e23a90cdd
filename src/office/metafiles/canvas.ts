// Metafiles are drawings as a list of commands. Both kinds draw on this canvas, which writes them as SVG: pens,
// brushes and fonts are chosen first and hold until others are chosen.
import { toBase64 } from '../pictures/pictures'
import { xmlText } from '../xml-text'

export interface Pen {
  /** Undefined draws nothing. */
  readonly colour?: string
  /** In the units of the drawing; 0 is the thinnest line. */
  readonly width: number
  readonly dash?: string
}

export interface Brush {
  readonly colour?: string
}

export interface Font {
  readonly family: string
  /** Of a line where positive, of the letters where negative, in the units of the drawing. */
  readonly height: number
  /** Degrees, against the clock. */
  readonly angle: number
  readonly bold: boolean
  readonly italic: boolean
  readonly underline: boolean
  readonly strike: boolean
  readonly charset: number
}

export type Tool = { readonly pen: Pen } | { readonly brush: Brush } | { readonly font: Font }
export type Point = readonly [x: number, y: number]

/** What a saved state brings back. */
export interface State {
  pen: Pen
  brush: Brush
  font: Font
  textColour: string
  /** Colour behind text; undefined where it isn't drawn. */
  textGround?: string
  ground: string
  /** As the file numbers it: 0 left, 2 right, 6 centre; 8 bottom, 24 base line; 1 moves the place along. */
  textAlign: number
  evenOdd: boolean
  place: Point
  /** From the units of the drawing to those of the picture. */
  scale: readonly [x: number, y: number]
  offset: Point
}

const startState = (): State => ({
  pen: { colour: '#000000', width: 0 },
  brush: { colour: '#ffffff' },
  font: {
    family: 'Arial',
    height: 12,
    angle: 0,
    charset: 0,
    bold: false,
    italic: false,
    underline: false,
    strike: false,
  },
  textColour: '#000000',
  ground: '#ffffff',
  textAlign: 0,
  evenOdd: true,
  place: [0, 0],
  scale: [1, 1],
  offset: [0, 0],
})

/** More can't be seen, and damaged files never end. */
const MOST = 100_000

export interface Canvas {
  state: State
  readonly saved: { state: State; place: object }[]
  readonly elements: string[]
}

export const startCanvas = (): Canvas => ({ state: startState(), saved: [], elements: [] })

/** `place`: what the reader itself knows of where it draws, such as windows and views. It comes back with the state. */
export function save(canvas: Canvas, place: object): void {
  if (canvas.saved.length < 1000) canvas.saved.push({ state: { ...canvas.state }, place })
}

/** −1 is the state that was saved last; positive numbers count from the first. */
export function restore(canvas: Canvas, which: number): object | undefined {
  const index = which < 0 ? canvas.saved.length + which : which - 1
  const saved = canvas.saved[index]
  if (!saved) return undefined
  canvas.saved.length = Math.max(0, index)
  canvas.state = saved.state
  return saved.place
}

export function choose({ state }: Canvas, tool: Tool | undefined): void {
  if (tool) Object.assign(state, tool)
}

const short = (value: number): string => String(Math.round(value * 100) / 100)

/** A place of the drawing as one of the picture. */
export const at = ({ scale, offset }: State, [x, y]: Point): string =>
  `${short(x * scale[0] + offset[0])} ${short(y * scale[1] + offset[1])}`

export function add(canvas: Canvas, element: string): void {
  if (canvas.elements.length < MOST) canvas.elements.push(element)
}

/** Draws an outline whose places are already those of the picture. */
export function drawPath(canvas: Canvas, path: string, { fill = true, stroke = true } = {}): void {
  const { pen, brush, evenOdd, scale } = canvas.state
  const inside = fill && brush.colour
  const line = stroke && pen.colour
  if (!path || (!inside && !line)) return
  const width = Math.max(1, pen.width * Math.abs(scale[0]))
  const marks = [
    `fill="${inside || 'none'}"`,
    inside && evenOdd && 'fill-rule="evenodd"',
    line && `stroke="${line}" stroke-width="${short(width)}"`,
    line && pen.dash && `stroke-dasharray="${pen.dash.replace(/\d+/g, part => short(Number(part) * width))}"`,
  ]
  add(canvas, `<path d="${path}" ${marks.filter(Boolean).join(' ')}/>`)
}

export const linesPath = (state: State, points: readonly Point[], close: boolean): string =>
  points.length < 2 ? '' : `M${points.map(point => at(state, point)).join('L')}${close ? 'Z' : ''}`

export const curvesPath = (state: State, points: readonly Point[]): string => {
  const [first, ...rest] = points
  if (!first || rest.length < 3) return ''
  const whole = rest.slice(0, rest.length - (rest.length % 3))
  return `M${at(state, first)}C${whole.map(point => at(state, point)).join(' ')}`
}

export const boxPath = (state: State, [left, top]: Point, [right, bottom]: Point): string =>
  linesPath(
    state,
    [
      [left, top],
      [right, top],
      [right, bottom],
      [left, bottom],
    ],
    true,
  )

export function ellipsePath(state: State, [left, top]: Point, [right, bottom]: Point): string {
  const [rx, ry] = [
    Math.abs((right - left) * state.scale[0]) / 2,
    Math.abs((bottom - top) * state.scale[1]) / 2,
  ]
  const middle = (top + bottom) / 2
  const half = (end: Point) => `A${short(rx)} ${short(ry)} 0 1 0 ${at(state, end)}`
  return `M${at(state, [left, middle])}${half([right, middle])}${half([left, middle])}Z`
}

/** A part of an ellipse, against the clock from one ray to another; closed through the centre or not at all. */
export function arcPath(
  state: State,
  [left, top]: Point,
  [right, bottom]: Point,
  from: Point,
  to: Point,
  close: 'open' | 'chord' | 'pie',
): string {
  const centre: Point = [(left + right) / 2, (top + bottom) / 2]
  const [rx, ry] = [Math.abs(right - left) / 2 || 1, Math.abs(bottom - top) / 2 || 1]
  const angleOf = ([x, y]: Point) => Math.atan2((y - centre[1]) / ry, (x - centre[0]) / rx)
  const [start, end] = [angleOf(from), angleOf(to)]
  const pointAt = (angle: number): Point => [
    centre[0] + rx * Math.cos(angle),
    centre[1] + ry * Math.sin(angle),
  ]
  const turn = (start - end + 4 * Math.PI) % (2 * Math.PI)
  const radii = `${short(rx * Math.abs(state.scale[0]))} ${short(ry * Math.abs(state.scale[1]))}`
  const arc = `M${at(state, pointAt(start))}A${radii} 0 ${turn > Math.PI ? 1 : 0} 0 ${at(state, pointAt(end))}`
  return close === 'pie' ? `${arc}L${at(state, centre)}Z` : close === 'chord' ? `${arc}Z` : arc
}

const [TO_PLACE, RIGHT, CENTRE, BOTTOM, BASELINE] = [1, 2, 6, 8, 24]
/** A line is higher than its letters; these are the shares of common fonts. */
const [LETTERS, ASCENT] = [0.87, 0.8]

/** `width` is that of all letters together, in the units of the drawing, where the file tells it. */
export function drawText(canvas: Canvas, text: string, point: Point, width = 0): void {
  const { state } = canvas
  const { font, textAlign, scale } = state
  const start = textAlign & TO_PLACE ? state.place : point
  if (textAlign & TO_PLACE) state.place = [start[0] + width, start[1]]
  const shown = text.replace(/[\0-\x1f]+/g, ' ').trimEnd()
  if (!shown) return
  const size = Math.abs(font.height * scale[1]) * (font.height > 0 ? LETTERS : 1) || 12
  const [x = '0', y = '0'] = at(state, start).split(' ')
  const vertical = textAlign & BASELINE
  const down = vertical === BASELINE ? 0 : vertical === BOTTOM ? -0.2 * size : ASCENT * size
  const anchor = (textAlign & CENTRE) === CENTRE ? 'middle' : textAlign & RIGHT ? 'end' : 'start'
  const line = [font.underline && 'underline', font.strike && 'line-through'].filter(Boolean).join(' ')
  const marks = [
    `x="${x}" y="${y}" dy="${short(down)}" font-size="${short(size)}" fill="${state.textColour}"`,
    `font-family="${xmlText(font.family || 'Arial')}, Arial, sans-serif"`,
    font.bold && 'font-weight="bold"',
    font.italic && 'font-style="italic"',
    line && `text-decoration="${line}"`,
    anchor !== 'start' && `text-anchor="${anchor}"`,
    font.angle && `transform="rotate(${short(-font.angle)} ${x} ${y})"`,
    width > 0 && shown.length > 1 && shown === text && `textLength="${short(width * Math.abs(scale[0]))}"`,
  ]
  add(canvas, `<text xml:space="preserve" ${marks.filter(Boolean).join(' ')}>${xmlText(shown)}</text>`)
}

/** Pictures with holes come as a mask and a picture, each mixed with what lies below. */
const MIXES = new Map([
  [0x008800c6, 'multiply'],
  [0x00ee0086, 'screen'],
  [0x00660046, 'difference'],
])

/**
 * A bitmap as it stands in the file: its head, its colours, its points. `how` tells how it covers what is there, `part` which
 * points of it are shown.
 */
export function drawBitmap(
  canvas: Canvas,
  bitmap: Uint8Array,
  from: Point,
  to: Point,
  how: number,
  part?: { start: Point; size: Point },
): void {
  const file = bitmapFile(bitmap)
  if (!file) return
  const { state } = canvas
  const [x1 = 0, y1 = 0] = at(state, from).split(' ').map(Number)
  const [x2 = 0, y2 = 0] = at(state, to).split(' ').map(Number)
  const box = `x="${short(Math.min(x1, x2))}" y="${short(Math.min(y1, y2))}" width="${short(Math.abs(x2 - x1))}" height="${short(Math.abs(y2 - y1))}"`
  const turned = `${x2 < x1 ? -1 : 1} ${y2 < y1 ? -1 : 1}`
  const mirror =
    turned === '1 1'
      ? ''
      : ` transform="translate(${short(x2 < x1 ? x1 + x2 : 0)} ${short(y2 < y1 ? y1 + y2 : 0)}) scale(${turned})"`
  const mix = MIXES.get(how)
  const style = mix ? ` style="mix-blend-mode:${mix}"` : ''
  const image = (place: string) =>
    `<image ${place} preserveAspectRatio="none" href="data:image/bmp;base64,${toBase64(file)}"/>`
  const [width, height] = bitmapSize(bitmap)
  const isWhole = !part || (part.size[0] >= width && part.size[1] >= height)
  add(
    canvas,
    isWhole
      ? image(`${box}${mirror}${style}`)
      : `<g${mirror}${style}><svg ${box} viewBox="${part.start.join(' ')} ${part.size.join(' ')}" preserveAspectRatio="none">${image(`width="${width}" height="${height}" style="image-rendering:pixelated"`)}</svg></g>`,
  )
}

function bitmapSize(bitmap: Uint8Array): Point {
  const view = new DataView(bitmap.buffer, bitmap.byteOffset, bitmap.byteLength)
  return [Math.abs(view.getInt32(4, true)), Math.abs(view.getInt32(8, true))]
}

/** The colour that the pattern of a brush makes from afar. */
export function patternColour(bitmap: Uint8Array): string | undefined {
  const view = new DataView(bitmap.buffer, bitmap.byteOffset, bitmap.byteLength)
  if (bitmap.length < 48) return undefined
  const [head, width, height, depth] = [
    view.getUint32(0, true),
    view.getInt32(4, true),
    Math.abs(view.getInt32(8, true)),
    view.getUint16(14, true),
  ]
  if (depth !== 1 || head + 8 > bitmap.length) return undefined
  const line = Math.ceil(width / 32) * 4
  let ones = 0
  for (let y = 0; y < Math.min(height, 64); y++)
    for (let x = 0; x < Math.min(width, 64); x++)
      ones += ((bitmap[head + 8 + y * line + (x >> 3)] ?? 0) >> (7 - (x & 7))) & 1
  const share = ones / (Math.min(width, 64) * Math.min(height, 64) || 1)
  // The colours stand with blue first.
  const parts = [2, 1, 0].map(part => {
    const [zero, one] = [bitmap[head + part] ?? 0, bitmap[head + 4 + part] ?? 0]
    return Math.round(zero + (one - zero) * share)
      .toString(16)
      .padStart(2, '0')
  })
  return `#${parts.join('')}`
}

const HEAD = 14
const MASKS = 3

/** Bitmaps stand without the head that makes a file of them. */
export function bitmapFile(data: Uint8Array): Uint8Array | undefined {
  if (data.length < 40) return undefined
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength)
  const [head, depth] = [view.getUint32(0, true), view.getUint16(14, true)]
  const [packing, colours] = [view.getUint32(16, true), view.getUint32(32, true)]
  const palette = depth <= 8 ? (colours || 2 ** depth) * 4 : packing === MASKS && head === 40 ? 12 : 0
  const file = new Uint8Array(HEAD + data.length)
  const out = new DataView(file.buffer)
  out.setUint16(0, 0x424d)
  out.setUint32(2, file.length, true)
  out.setUint32(10, HEAD + head + palette, true)
  file.set(data, HEAD)
  return file
}

/** A picture needs no more px. */
const LARGEST = 1600

/** The drawing as a picture that shows this part of it. */
export function svgOf(
  { elements }: Canvas,
  left: number,
  top: number,
  width: number,
  height: number,
): string | undefined {
  if (elements.length === 0 || !(width > 0) || !(height > 0)) return undefined
  const [x, y, across, down] = [left, top, width, height].map(short)
  const size = `width="${across}" height="${down}"`
  // Some drawings count in thousandths of a centimetre.
  const shrink = Math.min(1, LARGEST / Math.max(width, height))
  const shown = `width="${short(width * shrink)}" height="${short(height * shrink)}"`
  // What is mixed needs paper to be mixed with.
  const paper = elements.some(element => element.includes('mix-blend-mode'))
    ? `<rect x="${x}" y="${y}" ${size} fill="#ffffff"/>`
    : ''
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${across} ${down}" ${shown} preserveAspectRatio="none">${paper}${elements.join('')}</svg>`
}

/** Red, green and blue from the lowest byte on. */
export const colourOf = (value: number): string =>
  `#${[0, 8, 16].map(shift => ((value >>> shift) & 255).toString(16).padStart(2, '0')).join('')}`

/** Lines of pens by their numbers, in widths of the pen; 5 draws nothing. */
export const DASHES: readonly (string | undefined)[] = [undefined, '6 2', '2 2', '6 2 2 2', '6 2 2 2 2 2']
export const NO_PEN = 5
