// The older metafiles of Windows (WMF): 16-bit numbers, the last argument of a command first.
import { type Bytes, bytesOf } from '../binary/bytes'
import {
  arcPath,
  boxPath,
  type Canvas,
  choose,
  colourOf,
  DASHES,
  drawBitmap,
  drawPath,
  drawText,
  ellipsePath,
  type Font,
  linesPath,
  NO_PEN,
  type Point,
  patternColour,
  restore,
  save,
  startCanvas,
  svgOf,
  type Tool,
} from './canvas'
import { decodeLetters } from './letters'

/**
 * A save keeps `origin`, `extent` and `reach`. `size` and `isSized` are left out, because they
 * belong to the picture as a whole and must outlast a restore.
 */
interface Reading {
  readonly canvas: Canvas
  readonly bytes: Bytes
  /**
   * A tool's number is its index here, and undefined marks a place that is free again.
   */
  readonly tools: (Tool | undefined)[]
  /** What is shown, in the units of the drawing, and how large the picture is. */
  origin: Point
  extent: Point
  size: Point
  /** How many times as large as the picture that is onto which the window is stretched. */
  reach: Point
  /** The size no longer follows the windows: the file says it before its first command, or draws in a part of the picture. */
  isSized: boolean
}

/** `at` is the first argument, `size` the length of all in bytes. */
type Command = (reading: Reading, at: number, size: number) => void

const PLACEABLE = 0x9ac6cdd7
/**
 * The length in bytes of the head that stands before the first command.
 */
const HEAD = 18

export function wmfToSvg(data: Uint8Array): string | undefined {
  const bytes = bytesOf(data)
  const isPlaced = bytes.u32(0) === PLACEABLE
  // A placed file has 22 more bytes in front of the usual head, among them the bounds of the
  // picture.
  const start = isPlaced ? 22 : 0
  if (bytes.u16(start + 2) !== 9) return undefined
  const reading: Reading = {
    canvas: startCanvas(),
    bytes,
    tools: [],
    origin: [0, 0],
    extent: [0, 0],
    size: [0, 0],
    reach: [1, 1],
    isSized: isPlaced,
  }
  if (isPlaced) {
    reading.origin = [bytes.i16(6), bytes.i16(8)]
    reading.extent = [bytes.i16(10) - bytes.i16(6), bytes.i16(12) - bytes.i16(8)]
  }
  // The bounds of a placed file must take effect before the first command. For other files the
  // extent is still 0 and the call does nothing.
  showWindow(reading)
  for (let at = start + HEAD; at + 6 <= bytes.length; ) {
    // Sizes count 16-bit units and include the 6 bytes of size and name. Anything smaller would
    // stall the loop or give a negative length.
    const size = bytes.u32(at) * 2
    const name = bytes.u16(at + 4)
    if (size < 6 || name === 0) break
    COMMANDS.get(name)?.(reading, at + 6, Math.min(size - 6, bytes.length - at - 6))
    at += size
  }
  return svgOf(reading.canvas, 0, 0, ...reading.size)
}

/** Every window, whatever its measure, is stretched onto the whole picture. The last one before anything is drawn gives its size. */
function showWindow(reading: Reading): void {
  const { canvas, origin, extent } = reading
  // Without an extent there is nothing to divide by, so scale and offset stay as they are until
  // the file has named one.
  if (!extent[0] || !extent[1]) return
  // The first usable window gives the size in any case. Later ones replace it only while nothing
  // is drawn and `isSized` is false.
  if (!reading.size[0] || (!reading.isSized && !canvas.elements.length))
    reading.size = [Math.abs(extent[0]), Math.abs(extent[1])]
  const [width, height] = reading.size
  // An extent may be negative, which flips the drawing: a height of -200 in a picture 200 high
  // gives a scale of -1. That is why only the size takes the absolute value.
  const scale: Point = [(width * reading.reach[0]) / extent[0], (height * reading.reach[1]) / extent[1]]
  canvas.state.scale = scale
  // The origin of the window lands on 0: with an origin of 100 and a scale of 2 the offset is
  // -200.
  canvas.state.offset = [-origin[0] * scale[0], -origin[1] * scale[1]]
}

/**
 * Single points stand with y before x, while the lists that `points` reads have x first. The two
 * can't stand in for each other.
 */
const point = ({ bytes }: Reading, at: number): Point => [bytes.i16(at + 2), bytes.i16(at)]

function points({ bytes }: Reading, at: number, count: number): Point[] {
  // A count from the file is cut to the points that really fit, 4 bytes each.
  const room = Math.max(0, Math.floor((bytes.length - at) / 4))
  return Array.from({ length: Math.min(count, room) }, (_, index) => [
    bytes.i16(at + index * 4),
    bytes.i16(at + index * 4 + 2),
  ])
}

/** Tools take the first free place. */
function keep({ tools }: Reading, tool: Tool | undefined): void {
  const free = tools.indexOf(undefined)
  // Later commands name tools by their index, so each new tool must take exactly one place. One
  // that isn't supported is kept as an empty brush, since undefined would count as free and shift
  // all the numbers after it.
  tools[free < 0 ? tools.length : free] = tool ?? { brush: {} }
}

const arc =
  (close: 'open' | 'chord' | 'pie'): Command =>
  (reading, at) => {
    // The arguments run backwards: the end of the arc comes first and the upper corner of its box
    // last.
    const [to, from, end, start] = [0, 4, 8, 12].map(offset => point(reading, at + offset)) as [
      Point,
      Point,
      Point,
      Point,
    ]
    drawPath(reading.canvas, arcPath(reading.canvas.state, start, end, from, to, close), {
      fill: close !== 'open',
    })
  }

/** `part` tells where the place and size of what is shown of the bitmap stand. */
const bitmap =
  (head: number, part?: number): Command =>
  (reading, at, size) => {
    const { canvas, bytes } = reading
    // Whatever the command, the last 8 bytes before the bitmap hold its height, width and place,
    // so they are read back from `head`.
    const [height, width, y, x] = [0, 2, 4, 6].map(offset => bytes.i16(at + head - 8 + offset)) as [
      number,
      number,
      number,
      number,
    ]
    // Some files are nothing but one picture of pixels, and never say how large they are.
    if (reading.size[0] === 0) reading.size = [x + width, y + height]
    // Without `part` the whole bitmap is shown. With it, the size stands before the start, again
    // in reverse.
    const shown = part && { start: point(reading, at + part + 4), size: point(reading, at + part) }
    const end: Point = [x + width, y + height]
    drawBitmap(canvas, bytes.part(at + head, size - head), [x, y], end, bytes.u32(at), shown || undefined)
  }

/**
 * Either of these bits means that a rectangle of 8 bytes stands between the head of a text and its
 * letters.
 */
const FIXED_RECT = 4 | 2

const COMMANDS = new Map<number, Command>([
  [
    0x020b,
    (reading, at) => {
      reading.origin = point(reading, at)
      showWindow(reading)
    },
  ],
  [
    0x020c,
    (reading, at) => {
      reading.extent = point(reading, at)
      showWindow(reading)
    },
  ],
  [
    0x0412,
    (reading, at) => {
      // `point` swaps each pair, so the share comes out first and what it is divided by second.
      const [[down, ofDown], [across, ofAcross]] = [point(reading, at), point(reading, at + 4)]
      const { reach } = reading
      // Shares multiply, as a part may lie within a part: half of a half leaves 0.25. A divisor of
      // 0 counts as 1.
      reading.reach = [(reach[0] * across) / (ofAcross || 1), (reach[1] * down) / (ofDown || 1)]
      // From here on windows describe only a part, so they must not change the size of the whole
      // picture any more.
      reading.isSized = true
      showWindow(reading)
    },
  ],
  [0x001e, ({ canvas, origin, extent, reach }) => save(canvas, { origin, extent, reach })],
  [0x0127, (reading, at) => void Object.assign(reading, restore(reading.canvas, reading.bytes.i16(at)))],
  [0x0209, ({ canvas, bytes }, at) => void (canvas.state.textColour = colourOf(bytes.u32(at)))],
  [0x012e, ({ canvas, bytes }, at) => void (canvas.state.textAlign = bytes.u16(at))],
  [0x0106, ({ canvas, bytes }, at) => void (canvas.state.evenOdd = bytes.u16(at) !== 2)],
  [0x012d, ({ canvas, tools, bytes }, at) => choose(canvas, tools[bytes.u16(at)])],
  [0x01f0, ({ tools, bytes }, at) => void (tools[bytes.u16(at)] = undefined)],
  [
    0x02fa,
    (reading, at) => {
      const { bytes } = reading
      const style = bytes.u16(at) & 15
      // The width takes two 16-bit numbers, of which only the first is used, so the colour starts
      // at 6.
      const colour = style === NO_PEN ? undefined : colourOf(bytes.u32(at + 6))
      keep(reading, { pen: { colour, width: Math.abs(bytes.i16(at + 2)), dash: DASHES[style] } })
    },
  ],
  [
    0x02fc,
    (reading, at) =>
      keep(reading, {
        brush: { colour: reading.bytes.u16(at) === 1 ? undefined : colourOf(reading.bytes.u32(at + 2)) },
      }),
  ],
  [0x02fb, (reading, at, size) => keep(reading, { font: readFont(reading.bytes, at, size) })],
  [
    0x0142,
    (reading, at, size) =>
      keep(reading, { brush: { colour: patternColour(reading.bytes.part(at + 4, size - 4)) } }),
  ],
  [
    0x061d,
    (reading, at) => {
      const { canvas } = reading
      // The operation fills the first 4 bytes; the size follows, then the place.
      const [[width, height], [x, y]] = [point(reading, at + 4), point(reading, at + 8)]
      drawPath(canvas, boxPath(canvas.state, [x, y], [x + width, y + height]), { stroke: false })
    },
  ],
  // Tools that aren't drawn with still take a place.
  ...[0x00f7, 0x06ff, 0x01f9].map((name): [number, Command] => [name, reading => keep(reading, undefined)]),
  [0x0214, (reading, at) => void (reading.canvas.state.place = point(reading, at))],
  [
    0x0213,
    (reading, at) => {
      const { canvas } = reading
      const end = point(reading, at)
      drawPath(canvas, linesPath(canvas.state, [canvas.state.place, end], false), { fill: false })
      // The next line starts here, so the place moves only after the path has used the old one.
      canvas.state.place = end
    },
  ],
  [
    0x0324,
    (reading, at) =>
      drawPath(
        reading.canvas,
        linesPath(reading.canvas.state, points(reading, at + 2, reading.bytes.u16(at)), true),
      ),
  ],
  [
    0x0325,
    (reading, at) =>
      drawPath(
        reading.canvas,
        linesPath(reading.canvas.state, points(reading, at + 2, reading.bytes.u16(at)), false),
        {
          fill: false,
        },
      ),
  ],
  [
    0x0538,
    (reading, at) => {
      const { canvas, bytes } = reading
      const count = bytes.u16(at)
      // All the counts stand together before the first point. With 3 polygons the points begin 2 +
      // 3 * 2 = 8 bytes in.
      let place = at + 2 + count * 2
      let path = ''
      for (let index = 0; index < count && place < bytes.length; index++) {
        const corners = bytes.u16(at + 2 + index * 2)
        path += linesPath(canvas.state, points(reading, place, corners), true)
        place += corners * 4
      }
      // One path for all polygons lets the fill rule leave holes where they overlap.
      drawPath(canvas, path)
    },
  ],
  [0x041b, (reading, at) => drawPath(reading.canvas, rectangle(reading, at))],
  [0x061c, (reading, at) => drawPath(reading.canvas, rectangle(reading, at + 4))],
  [
    0x0418,
    (reading, at) =>
      drawPath(reading.canvas, ellipsePath(reading.canvas.state, point(reading, at + 4), point(reading, at))),
  ],
  [0x0817, arc('open')],
  [0x0830, arc('chord')],
  [0x081a, arc('pie')],
  [
    0x0521,
    (reading, at) => {
      const { canvas, bytes } = reading
      const length = bytes.u16(at)
      const text = decodeLetters(bytes.part(at + 2, length), canvas.state.font)
      // Letters are filled up to an even number of bytes: 5 of them take 6, so the place is found
      // 8 bytes in.
      drawText(canvas, text, point(reading, at + 2 + length + (length % 2)))
    },
  ],
  [
    0x0a32,
    (reading, at, size) => {
      const { canvas, bytes } = reading
      const length = bytes.u16(at + 4)
      const start = at + 8 + (bytes.u16(at + 6) & FIXED_RECT ? 8 : 0)
      // The widths, too, start at an even distance behind the letters. They may be absent, so they
      // are added up only if the command has room for all of them; otherwise the width stays 0.
      const widths = start + length + (length % 2)
      let width = 0
      if (widths + length * 2 <= at + size)
        for (let index = 0; index < length; index++) width += bytes.i16(widths + index * 2)
      drawText(canvas, decodeLetters(bytes.part(start, length), canvas.state.font), point(reading, at), width)
    },
  ],
  [0x0f43, bitmap(22)],
  [0x0b41, bitmap(20, 4)],
  [0x0940, bitmap(16)],
])

/**
 * The lower right corner stands first in the file, so the second point is passed as the start.
 */
const rectangle = (reading: Reading, at: number): string =>
  boxPath(reading.canvas.state, point(reading, at + 4), point(reading, at))

/**
 * The name may be cut short by the end of the command, so its length depends on `size` and reaches
 * at most 32 bytes. Each byte becomes one letter, up to the first zero.
 */
const readFont = (bytes: Bytes, at: number, size: number): Font => ({
  height: bytes.i16(at),
  angle: bytes.i16(at + 4) / 10,
  bold: bytes.u16(at + 8) >= 600,
  italic: bytes.u8(at + 10) !== 0,
  underline: bytes.u8(at + 11) !== 0,
  strike: bytes.u8(at + 12) !== 0,
  charset: bytes.u8(at + 13),
  family: String.fromCharCode(...bytes.part(at + 18, Math.min(32, size - 18))).split('\0')[0] ?? '',
})
