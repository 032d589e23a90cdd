// The newer metafiles of Windows (EMF): 32-bit numbers, and places that pass a window, a view and a transformation
// on their way to the picture.
import { type Bytes, bytesOf } from '../binary/bytes'
import {
  arcPath,
  boxPath,
  type Canvas,
  choose,
  colourOf,
  curvesPath,
  DASHES,
  drawBitmap,
  drawPath,
  drawText,
  ellipsePath,
  type Font,
  linesPath,
  NO_PEN,
  type Point,
  at as placeOf,
  restore,
  save,
  startCanvas,
  svgOf,
  type Tool,
} from './canvas'
import { decodeLetters } from './letters'

/**
 * A place is multiplied as a row: x becomes x * m11 + y * m21 + dx, and y becomes x * m12 + y *
 * m22 + dy. The sums in `joined` hold only for this layout.
 */
type Matrix = readonly [m11: number, m12: number, m21: number, m22: number, dx: number, dy: number]

/**
 * `window` and `view` begin as one and the same object, so commands replace them with new objects.
 * Changing an origin or extent in place would move both at once.
 */
interface Reading {
  readonly canvas: Canvas
  readonly bytes: Bytes
  readonly tools: Map<number, Tool | undefined>
  window: { origin: Point; extent: Point }
  view: { origin: Point; extent: Point }
  world: Matrix
  /** An outline that is gathered before it is drawn. */
  path?: string
}

/**
 * `at` is the first byte behind the name and size of a command. `size` is the length without those
 * 8 bytes, cut at the end of the file. Offsets that the file counts from the start of a command
 * therefore need 8 taken off.
 */
type Command = (reading: Reading, at: number, size: number) => void

const SIGNATURE = 0x464d4520
const PLAIN: Matrix = [1, 0, 0, 1, 0, 0]
const END = 14

/**
 * Data without both marks gives undefined, which lets `metafileToSvg` try the older kind. The
 * commands must run in the order of the file, because each works on the `reading` that those
 * before it have left.
 */
export function emfToSvg(data: Uint8Array): string | undefined {
  const bytes = bytesOf(data)
  if (bytes.u32(0) !== 1 || bytes.u32(40) !== SIGNATURE) return undefined
  // The frame is given in hundredths of a millimetre, the drawing in points of a device.
  const [left = 0, top = 0, right = 0, bottom = 0] = [24, 28, 32, 36].map((at, index) => {
    // Side 0 is across, side 1 is down. With the numbers of the test, 10000 / 100 millimetres
    // times 1000 / 100 points gives 1000. A device size of 0 counts as 1, so that nothing is
    // divided by zero.
    const side = index % 2
    return (bytes.i32(at) / 100) * (bytes.i32(72 + side * 4) / (bytes.i32(80 + side * 4) || 1))
  })
  // A window without a view is stretched onto the whole picture.
  const whole = { origin: [0, 0] as Point, extent: [right - left, bottom - top] as Point }
  const reading: Reading = {
    canvas: startCanvas(),
    bytes,
    tools: new Map(),
    window: whole,
    view: whole,
    world: PLAIN,
  }
  // The header is shaped like a command, so its own size tells where the first real one starts.
  for (let at = bytes.u32(4); at + 8 <= bytes.length; ) {
    const [name, size] = [bytes.u32(at), bytes.u32(at + 4)]
    // A size of 0 would hold the loop on one spot for ever, and any size below 8 would hand a
    // negative length to the command.
    if (name === END || size < 8) break
    COMMANDS.get(name)?.(reading, at + 8, Math.min(size, bytes.length - at) - 8)
    // The step is the stated size, not the cut one: a command that claims more than the file holds
    // leads past the end and stops the loop.
    at += size
  }
  return svgOf(reading.canvas, left, top, right - left, bottom - top)
}

/** Lines and texts only need how places are stretched and moved, but for turned drawings. */
function stretch(reading: Reading): void {
  // This must run after every change of window, view or world, since the canvas only sees the
  // scale and offset worked out here. A restored state brings its own scale and offset back.
  const { canvas, window, view, world } = reading
  const scale = [0, 1].map(side => (view.extent[side] ?? 1) / (window.extent[side] || 1)) as [number, number]
  // The origin of the window has to land on the origin of the view. With a window origin of 20, a
  // view origin of 5 and a scale of 10 the move is 5 - 200 = -195, and 20 * 10 - 195 is 5 again.
  const move = [0, 1].map(
    side => (view.origin[side] ?? 0) - (window.origin[side] ?? 0) * (scale[side] ?? 1),
  ) as [number, number]
  const [m11, , , m22, dx, dy] = world
  // The world comes first, then the window: (x * m11 + dx) * scale + move. That is why dx is
  // scaled too, but the move is not.
  canvas.state.scale = [m11 * scale[0], m22 * scale[1]]
  canvas.state.offset = [dx * scale[0] + move[0], dy * scale[1] + move[1]]
}

/**
 * Numbers that would reach past the end of the file become 0. The view has no length of its own,
 * so without that check it could read on into a larger buffer, or throw.
 */
const matrixAt = (bytes: Bytes, at: number): Matrix => {
  const view = new DataView(bytes.data.buffer, bytes.data.byteOffset)
  return [0, 4, 8, 12, 16, 20].map(offset =>
    at + offset + 4 <= bytes.length ? view.getFloat32(at + offset, true) : 0,
  ) as unknown as Matrix
}

/**
 * The result does `a` first and `b` after it. If `a` doubles and `b` moves by 5, x = 3 becomes 11;
 * with the two exchanged it becomes 16.
 */
const joined = (a: Matrix, b: Matrix): Matrix => [
  a[0] * b[0] + a[1] * b[2],
  a[0] * b[1] + a[1] * b[3],
  a[2] * b[0] + a[3] * b[2],
  a[2] * b[1] + a[3] * b[3],
  a[4] * b[0] + a[5] * b[2] + b[4],
  a[4] * b[1] + a[5] * b[3] + b[5],
]

const point = ({ bytes }: Reading, at: number): Point => [bytes.i32(at), bytes.i32(at + 4)]

/**
 * The count comes from the file and may be nonsense, so it is cut to the whole points that still
 * fit. With 10 bytes left, short points give 2 and long ones 1; a start past the end gives an
 * empty list.
 */
function points({ bytes }: Reading, at: number, count: number, short: boolean): Point[] {
  const size = short ? 4 : 8
  const room = Math.max(0, Math.floor((bytes.length - at) / size))
  return Array.from({ length: Math.min(count, room) }, (_, index) => {
    const place = at + index * size
    return short ? [bytes.i16(place), bytes.i16(place + 2)] : [bytes.i32(place), bytes.i32(place + 4)]
  })
}

/** Draws an outline, or adds it to the one that is gathered. */
function draw(reading: Reading, path: string, how?: { fill?: boolean; stroke?: boolean }): void {
  // Only undefined means that nothing is gathered. An empty string is an outline just begun, so a
  // test for truth would be wrong here. While gathering, `how` is dropped, as the command that
  // ends the outline decides on fill and stroke.
  if (reading.path === undefined) drawPath(reading.canvas, path, how)
  else reading.path += path
}

/** Behind the bounds stand the number of points, then the points. */
const shape =
  (short: boolean, kind: 'polygon' | 'line' | 'curve', goesOn = false): Command =>
  (reading, at) => {
    const { state } = reading.canvas
    // The bounds take 16 bytes, the count 4, so the points start at 20.
    const own = points(reading, at + 20, reading.bytes.u32(at + 16), short)
    const all = goesOn ? [state.place, ...own] : own
    // Lines that go on start with an M at the old place. Inside an outline that M is cut off, or
    // it would begin a separate piece; an outline that is still empty keeps it as its start.
    let path = kind === 'curve' ? curvesPath(state, all) : linesPath(state, all, kind === 'polygon')
    // Lines that go on belong to the outline before them.
    if (goesOn && reading.path) path = path.replace(/^M[^LC]*/, '')
    // Only shapes that go on move the current place. It must change after the path is made, which
    // starts from the old one.
    if (goesOn) state.place = all.at(-1) ?? state.place
    draw(reading, path, { fill: kind === 'polygon' })
  }

const shapes =
  (short: boolean, close: boolean): Command =>
  (reading, at) => {
    const { canvas, bytes } = reading
    // Each count takes 4 bytes, so there can't be more of them than a quarter of the file. This
    // keeps a damaged number from causing a huge loop.
    const count = Math.min(bytes.u32(at + 16), bytes.length / 4)
    let place = at + 24 + count * 4
    let path = ''
    for (let index = 0; index < count && place < bytes.length; index++) {
      const corners = bytes.u32(at + 24 + index * 4)
      path += linesPath(canvas.state, points(reading, place, corners, short), close)
      // The place moves by the stated number of corners even if fewer could be read, so a false
      // count leads past the end and the loop stops.
      place += corners * (short ? 4 : 8)
    }
    // All pieces go out as one path, so that the fill rule can see one inside another and leave
    // holes.
    draw(reading, path, { fill: close })
  }

const arc =
  (close: 'open' | 'chord' | 'pie'): Command =>
  (reading, at) => {
    // The first two points are the corners of the box around the whole ellipse, the other two tell
    // where the arc begins and ends.
    const [start, end, from, to] = [0, 8, 16, 24].map(offset => point(reading, at + offset)) as [
      Point,
      Point,
      Point,
      Point,
    ]
    draw(reading, arcPath(reading.canvas.state, start, end, from, to, close), { fill: close !== 'open' })
  }

/** Ends the gathered outline and draws it. */
const finish =
  (how: { fill: boolean; stroke: boolean }): Command =>
  reading => {
    // Clearing the outline afterwards matters as much as drawing it: until `path` is undefined
    // again, later shapes would be gathered instead of shown.
    drawPath(reading.canvas, reading.path ?? '', how)
    reading.path = undefined
  }

const text =
  (wide: boolean): Command =>
  (reading, at, size) => {
    const { canvas, bytes } = reading
    // Letters and widths are found by offsets from the start of the command, hence the 8 taken
    // off. A missing table of widths has offset 0, which becomes -8 and fails the test below.
    const [length, letters, widths] = [bytes.u32(at + 36), bytes.u32(at + 40) - 8, bytes.u32(at + 64) - 8]
    // A length beyond the whole command can only be damage, and would make the loop over the
    // widths very long.
    if (length > size) return
    const shown = wide
      ? bytes.text(at + letters, length)
      : decodeLetters(bytes.part(at + letters, length), canvas.state.font)
    let width = 0
    // The widths are added up only if all of them lie within the command; otherwise the width
    // stays 0.
    if (widths > 0 && widths + length * 4 <= size)
      for (let index = 0; index < length; index++) width += bytes.i32(at + widths + index * 4)
    drawText(canvas, shown, point(reading, at + 28), width)
  }

/** Bitmaps say where their head and their points stand; here both are put together again. */
const bitmap =
  (place: number, extent: number, offsets: number, operation: number): Command =>
  (reading, at) => {
    const { canvas, bytes } = reading
    const [head, headSize, bits, bitsSize] = [0, 4, 8, 12].map(offset =>
      bytes.u32(at + offsets + offset),
    ) as [number, number, number, number]
    const [x, y] = point(reading, at + place)
    const [width, height] = point(reading, at + extent)
    // A head under 40 bytes counts as no bitmap, so this branch returns before any pixels are
    // read.
    if (headSize < 40) {
      // Without a bitmap the brush fills the place.
      if (bytes.u32(at + 32) === WITH_BRUSH)
        drawPath(canvas, boxPath(canvas.state, [x, y], [x + width, y + height]), { stroke: false })
      return
    }
    const [first, second] = [bytes.part(at + head - 8, headSize), bytes.part(at + bits - 8, bitsSize)]
    // Head and pixels may lie apart in the file, but `drawBitmap` takes them as one run of bytes,
    // head first.
    const whole = new Uint8Array(first.length + second.length)
    whole.set(first)
    whole.set(second, first.length)
    drawBitmap(canvas, whole, [x, y], [x + width, y + height], bytes.u32(at + operation))
  }

const WITH_BRUSH = 0x00f00021

/**
 * The file picks the number of each tool itself, so a number that is used again replaces the older
 * tool.
 */
const tool =
  (read: (bytes: Bytes, at: number) => Tool): Command =>
  ({ tools, bytes }, at) =>
    void tools.set(bytes.u32(at), read(bytes, at + 4))

/** Tools that every program has, by their numbers. */
const STOCK = new Map<number, Tool>([
  ...['#ffffff', '#c0c0c0', '#808080', '#404040', '#000000', undefined].map(
    (colour, index): [number, Tool] => [0x80000000 + index, { brush: { colour } }],
  ),
  [0x80000006, { pen: { colour: '#ffffff', width: 0 } }],
  [0x80000007, { pen: { colour: '#000000', width: 0 } }],
  [0x80000008, { pen: { width: 0 } }],
])

const windowed =
  (change: (reading: Reading, at: number) => void): Command =>
  (reading, at) => {
    // The change has to come first, because `stretch` reads what it has set.
    change(reading, at)
    stretch(reading)
  }

/**
 * The makers called while this table is built, such as `shape` and `tool`, must stand above it.
 * `rectangle` and `readFont` may stand below, as they are read only when a command runs.
 */
const COMMANDS = new Map<number, Command>([
  [2, shape(false, 'curve')],
  [3, shape(false, 'polygon')],
  [4, shape(false, 'line')],
  [5, shape(false, 'curve', true)],
  [6, shape(false, 'line', true)],
  [7, shapes(false, false)],
  [8, shapes(false, true)],
  [85, shape(true, 'curve')],
  [86, shape(true, 'polygon')],
  [87, shape(true, 'line')],
  [88, shape(true, 'curve', true)],
  [89, shape(true, 'line', true)],
  [90, shapes(true, false)],
  [91, shapes(true, true)],
  [9, windowed((reading, at) => void (reading.window = { ...reading.window, extent: point(reading, at) }))],
  [10, windowed((reading, at) => void (reading.window = { ...reading.window, origin: point(reading, at) }))],
  [11, windowed((reading, at) => void (reading.view = { ...reading.view, extent: point(reading, at) }))],
  [12, windowed((reading, at) => void (reading.view = { ...reading.view, origin: point(reading, at) }))],
  [35, windowed((reading, at) => void (reading.world = matrixAt(reading.bytes, at)))],
  [
    36,
    windowed((reading, at) => {
      const [matrix, mode] = [matrixAt(reading.bytes, at), reading.bytes.u32(at + 24)]
      const { world } = reading
      // Mode 1 resets the world, 2 puts the new matrix before it, 3 puts it behind, and any other
      // mode replaces it. With a world that moves by 5 and a matrix that doubles, x = 3 gives 11
      // in mode 2 and 16 in mode 3.
      reading.world =
        mode === 1 ? PLAIN : mode === 2 ? joined(matrix, world) : mode === 3 ? joined(world, matrix) : matrix
    }),
  ],
  [33, ({ canvas, window, view, world }) => save(canvas, { window, view, world })],
  [34, (reading, at) => void Object.assign(reading, restore(reading.canvas, reading.bytes.i32(at)))],
  [19, ({ canvas, bytes }, at) => void (canvas.state.evenOdd = bytes.u32(at) !== 2)],
  [22, ({ canvas, bytes }, at) => void (canvas.state.textAlign = bytes.u32(at))],
  [24, ({ canvas, bytes }, at) => void (canvas.state.textColour = colourOf(bytes.u32(at)))],
  [
    37,
    ({ canvas, tools, bytes }, at) => choose(canvas, tools.get(bytes.u32(at)) ?? STOCK.get(bytes.u32(at))),
  ],
  [40, ({ tools, bytes }, at) => void tools.delete(bytes.u32(at))],
  [38, tool((bytes, at) => penOf(bytes.u32(at), bytes.i32(at + 4), bytes.u32(at + 12)))],
  [95, tool((bytes, at) => penOf(bytes.u32(at + 16), bytes.i32(at + 20), bytes.u32(at + 28)))],
  [
    39,
    tool((bytes, at) => ({
      brush: { colour: bytes.u32(at) === 1 ? undefined : colourOf(bytes.u32(at + 4)) },
    })),
  ],
  [82, tool((bytes, at) => ({ font: readFont(bytes, at) }))],
  [
    27,
    (reading, at) => {
      const { state } = reading.canvas
      // The place is kept in units of the drawing and turned into those of the picture only when a
      // path is written, so it outlasts a change of window.
      state.place = point(reading, at)
      if (reading.path !== undefined) reading.path += `M${placeOf(state, state.place)}`
    },
  ],
  [
    54,
    (reading, at) => {
      const { state } = reading.canvas
      const end = point(reading, at)
      // Outside an outline each line is a path of its own. Inside one only the L is added, so that
      // the lines stay joined and can be filled together.
      if (reading.path === undefined)
        draw(reading, linesPath(state, [state.place, end], false), { fill: false })
      else reading.path += `L${placeOf(state, end)}`
      state.place = end
    },
  ],
  [59, reading => void (reading.path = '')],
  [61, reading => void (reading.path = reading.path && `${reading.path}Z`)],
  [62, finish({ fill: true, stroke: false })],
  [63, finish({ fill: true, stroke: true })],
  [64, finish({ fill: false, stroke: true })],
  [67, reading => void (reading.path = undefined)],
  [68, reading => void (reading.path = undefined)],
  [
    42,
    (reading, at) =>
      draw(reading, ellipsePath(reading.canvas.state, point(reading, at), point(reading, at + 8))),
  ],
  [43, (reading, at) => draw(reading, rectangle(reading, at))],
  [44, (reading, at) => draw(reading, rectangle(reading, at))],
  [45, arc('open')],
  [46, arc('chord')],
  [47, arc('pie')],
  [81, bitmap(16, 64, 40, 60)],
  [76, bitmap(16, 24, 76, 32)],
  [77, bitmap(16, 24, 76, 32)],
  [114, bitmap(16, 24, 76, 32)],
  [83, text(false)],
  [84, text(true)],
])

function penOf(style: number, width: number, colour: number): Tool {
  // Only the lowest four bits choose the dash or `NO_PEN`; the others are masked off, as they
  // would miss the entries of `DASHES`.
  const kind = style & 15
  return {
    pen: {
      colour: kind === NO_PEN ? undefined : colourOf(colour),
      width: Math.abs(width),
      dash: DASHES[kind],
    },
  }
}

const rectangle = (reading: Reading, at: number): string =>
  boxPath(reading.canvas.state, point(reading, at), point(reading, at + 8))

/**
 * The angle comes in tenths, so 900 becomes 90. The name has a fixed room of 32 letters and ends
 * at the first zero; what stands behind it is left over and must be cut.
 */
const readFont = (bytes: Bytes, at: number): Font => ({
  height: bytes.i32(at),
  angle: bytes.i32(at + 8) / 10,
  bold: bytes.i32(at + 16) >= 600,
  italic: bytes.u8(at + 20) !== 0,
  underline: bytes.u8(at + 21) !== 0,
  strike: bytes.u8(at + 22) !== 0,
  charset: bytes.u8(at + 23),
  family: bytes.text(at + 28, 32).split('\0')[0] ?? '',
})
