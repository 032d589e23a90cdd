// Shapes as the drawing layer tells them: a tree in which each group has a measure of its own.

import { isOn, propertiesIn, type ShapeProperties } from '../../../office/binary/drawing/properties'
import { type DrawingRecord, recordsIn } from '../../../office/binary/drawing/records'
import type { Deck } from '../deck'
import { type Click, clickIn } from '../links'

/**
 * Not rounded. Width and height are negative where the edges in the file stand the wrong way
 * round, so users of the size take its absolute value.
 */
export interface Place {
  readonly left: number
  readonly top: number
  readonly width: number
  readonly height: number
}

export interface Shape {
  /**
   * Kept because the text and its numbering are read from it later.
   */
  readonly record: DrawingRecord
  readonly id: number
  /** The number of its preset. */
  readonly kind: number
  /**
   * As in the file, except that mirrored or turned groups have changed the two bits for flips.
   */
  readonly flags: number
  /** Degrees, clockwise. */
  readonly angle: number
  /** In px of the slide. */
  readonly place: Place
  /** The sides as the file counts them, before groups stretch them. */
  readonly sides: readonly [width: number, height: number]
  /**
   * Only what the shape says itself; what its master adds is looked up through looksOfShape.
   */
  readonly properties: ShapeProperties
  /** What it is on the master: 0 for nothing special. */
  readonly placeholder: number
  readonly click?: Click
  /** The shapes of a group. */
  readonly inner: readonly Shape[]
}

const [DRAWING, TREE, GROUP, SHAPE] = [0x040c, 0xf002, 0xf003, 0xf004]
const [INNER, HEAD, IN_GROUP, ON_PAGE, DATA, PLACEHOLDER] = [0xf009, 0xf00a, 0xf00f, 0xf010, 0xf011, 0x0bc3]
/**
 * Bits of the flags in the head of a shape.
 */
const [DELETED, BACKGROUND] = [8, 1 << 10]
export const [MIRRORED, UPSIDE_DOWN] = [64, 128]
const ANGLE = 4

/** The measure of a place: how units of the file become px. */
type Measure = (left: number, top: number, right: number, bottom: number) => Place

export interface SlideShapes {
  readonly shapes: readonly Shape[]
  readonly background?: Shape
}

/**
 * Goes down from the slide to the drawing and to its tree. Where one of them is missing there are
 * no shapes and no background.
 */
export function shapesOf(deck: Deck, slide: DrawingRecord): SlideShapes {
  const { bytes, scale } = deck
  const drawing = recordsIn(bytes, slide.from, slide.to).find(({ type }) => type === DRAWING)
  const tree = drawing && recordsIn(bytes, drawing.from, drawing.to).find(({ type }) => type === TREE)
  const records = tree ? recordsIn(bytes, tree.from, tree.to) : []
  const onPage: Measure = (left, top, right, bottom) => ({
    left: left * scale[0],
    top: top * scale[1],
    width: (right - left) * scale[0],
    height: (bottom - top) * scale[1],
  })
  const group = records.find(({ type }) => type === GROUP)
  // This shape stands beside the outermost group, not in it. It counts as the background only if
  // its flags say so.
  const ground = records.find(({ type }) => type === SHAPE)
  const background = ground && readShape(deck, ground, onPage)
  return {
    // The outermost group draws nothing itself.
    shapes: group ? membersOf(deck, group, onPage, 0) : [],
    ...(background && background.flags & BACKGROUND && { background }),
  }
}

/**
 * Bounds the recursion for damaged files: groups nested deeper are dropped, while plain shapes at
 * that depth are still read.
 */
const DEEPEST = 20

/**
 * The first record of a group describes the group itself, so it is skipped among the members and
 * read on its own for each inner group.
 */
function membersOf(deck: Deck, group: DrawingRecord, measure: Measure, depth: number): Shape[] {
  const { bytes } = deck
  return recordsIn(bytes, group.from, group.to)
    .slice(1)
    .flatMap(record => {
      if (record.type === SHAPE) return readShape(deck, record, measure) ?? []
      if (record.type !== GROUP || depth > DEEPEST) return []
      const [first] = recordsIn(bytes, record.from, record.to)
      const shape = first?.type === SHAPE ? readShape(deck, first, measure) : undefined
      // A group whose own shape is deleted, hidden or missing goes with all its members, since
      // nothing tells where they would stand.
      if (!first || !shape) return []
      // Members are first laid out as if the group stood straight. Their own groups have carried
      // them by the time this one does, so turns add up from the inside out.
      const inner = membersOf(deck, record, insideOf(deck, first, shape.place), depth + 1)
      const isStraight = shape.angle === 0 && (shape.flags & (MIRRORED | UPSIDE_DOWN)) === 0
      return [{ ...shape, inner: isStraight ? inner : inner.map(member => carried(member, shape)) }]
    })
}

/** A group that is mirrored or turned carries its members along. */
function carried(shape: Shape, group: Shape): Shape {
  const flips = group.flags & (MIRRORED | UPSIDE_DOWN)
  const middle = ({ place }: Shape) => [place.left + place.width / 2, place.top + place.height / 2] as const
  const [[x, y], [centreX, centreY]] = [middle(shape), middle(group)]
  // Flips come before the turn, both about the centre of the group. With the group's centre at
  // 100, 100 and an angle of 90, a member centred at 150, 100 moves to 100, 150.
  const across = (x - centreX) * (flips & MIRRORED ? -1 : 1)
  const down = (y - centreY) * (flips & UPSIDE_DOWN ? -1 : 1)
  const [sin, cos] = [Math.sin, Math.cos].map(of => of((group.angle * Math.PI) / 180)) as [number, number]
  const { width, height } = shape.place
  // Size stays, as the member turns by its own angle. A single flip reverses that angle: 30 in a
  // mirrored group at 90 gives 60, but 120 if the group is flipped both ways. Flips of member and
  // group cancel each other.
  return {
    ...shape,
    flags: shape.flags ^ flips,
    angle: group.angle + (flips === MIRRORED || flips === UPSIDE_DOWN ? -shape.angle : shape.angle),
    place: {
      left: centreX + across * cos - down * sin - width / 2,
      top: centreY + across * sin + down * cos - height / 2,
      width,
      height,
    },
    inner: shape.inner.map(member => carried(member, group)),
  }
}

/** The inner measure of a group is stretched onto its place. */
function insideOf({ bytes }: Deck, first: DrawingRecord, place: Place): Measure {
  const inner = recordsIn(bytes, first.from, first.to).find(({ type }) => type === INNER)
  // Four numbers of 32 bits: left, top, right, bottom.
  const [left, top, right, bottom] = [0, 4, 8, 12].map(at => (inner ? bytes.i32(inner.from + at) : 0)) as [
    number,
    number,
    number,
    number,
  ]
  // If the inner measure runs from 0 to 1000 and the group is 200 px wide from 50, an edge at 500
  // lands at 150. The 1 avoids dividing by zero where the measure has no extent.
  const across = place.width / (right - left || 1)
  const down = place.height / (bottom - top || 1)
  return (l, t, r, b) => ({
    left: place.left + (l - left) * across,
    top: place.top + (t - top) * down,
    width: (r - l) * across,
    height: (b - t) * down,
  })
}

/**
 * Undefined for shapes without a head and for those deleted or hidden. Groups come back with inner
 * empty; membersOf fills it.
 */
function readShape(deck: Deck, record: DrawingRecord, measure: Measure): Shape | undefined {
  const { bytes } = deck
  const records = recordsIn(bytes, record.from, record.to)
  const find = (wanted: number) => records.find(({ type }) => type === wanted)
  const head = find(HEAD)
  const flags = head ? bytes.u32(head.from + 4) : 0
  const properties = propertiesIn(bytes, record)
  // Only the shape's own properties are asked here, not those of its master.
  if (!head || flags & DELETED || isOn(properties, 959, 1)) return undefined
  // Signed, with 16 bits behind the point.
  const angle = ((properties.value(ANGLE) ?? 0) | 0) / 65_536
  const edges = edgesOf(deck, find(IN_GROUP), find(ON_PAGE))
  const data = find(DATA)
  const placeholder = data && recordsIn(bytes, data.from, data.to).find(({ type }) => type === PLACEHOLDER)
  // The sides come from the raw edges, so neither the measure nor the swap in placeOf changes
  // them.
  return {
    record,
    id: bytes.u32(head.from),
    kind: head.instance,
    flags,
    angle,
    place: placeOf(measure(...edges), angle),
    sides: [edges[2] - edges[0], edges[3] - edges[1]],
    properties,
    placeholder: placeholder ? bytes.u8(placeholder.from + 4) : 0,
    click:
      data &&
      recordsIn(bytes, data.from, data.to)
        .map(each => clickIn(bytes, each))
        .find(Boolean),
    inner: [],
  }
}

function edgesOf(
  { bytes }: Deck,
  inGroup: DrawingRecord | undefined,
  onPage: DrawingRecord | undefined,
): [left: number, top: number, right: number, bottom: number] {
  // Records of 16 bytes or more hold four numbers of 32 bits, shorter ones four of 16.
  const read = (record: DrawingRecord, index: number) =>
    record.to - record.from >= 16 ? bytes.i32(record.from + index * 4) : bytes.i16(record.from + index * 2)
  if (inGroup) return [read(inGroup, 0), read(inGroup, 1), read(inGroup, 2), read(inGroup, 3)]
  // On the page the top stands before the left, hence 1 before 0. A shape with neither record gets
  // an empty place at the origin.
  return onPage ? [read(onPage, 1), read(onPage, 0), read(onPage, 2), read(onPage, 3)] : [0, 0, 0, 0]
}

function placeOf(place: Place, angle: number): Place {
  // Of shapes that lie on their side the file tells the place after turning.
  const lying = Math.abs(angle) % 180
  // From 45 up to but not including 135 degrees, in either direction and also half a turn further,
  // width and height are swapped.
  if (lying < 45 || lying >= 135) return place
  const { left, top, width, height } = place
  // The centre stays: 100 by 40 at 0, 0 becomes 40 by 100 at 30, -30, both centred at 50, 20.
  return { left: left + (width - height) / 2, top: top + (height - width) / 2, width: height, height: width }
}
