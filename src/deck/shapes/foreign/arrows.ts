// Arrows that turn, and boxes that end in arrows.
import { arc, type Frame, line, move, type Outline, type Point, polygon, solid } from '../path'
import { angleOf, pointAt, sweep } from './sectors'

/**
 * Corners before they become a path. In this form a figure can still be mirrored, upturned or
 * turned; figure() comes last.
 */
type Points = (frame: Frame) => readonly Point[]

const figure =
  (points: Points): Outline =>
  frame => [solid(polygon(points(frame)))]
const mirrored =
  (points: Points): Points =>
  frame =>
    points(frame).map(([x, y]) => [frame.w - x, y])
const upturned =
  (points: Points): Points =>
  frame =>
    points(frame).map(([x, y]) => [x, frame.h - y])
/**
 * The inner function sees w and h exchanged, and its answers are exchanged back. An arrow that
 * points up then points left, and one that points right points down.
 */
const turned =
  (points: Points): Points =>
  frame =>
    points({ ...frame, w: frame.h, h: frame.w }).map(([x, y]) => [y, x])

/** The half outline of an arrow's head and neck that point upwards from a box, in its middle. */
function tip(middle: number, top: number, { ss, adj }: Frame): { points: Point[]; length: number } {
  // The neck is halved, since it is measured to both sides of the middle, but the head is not: its
  // adjustment is already half the width. With ss 100 and the fractions 0.25 the neck is 25 wide,
  // the head 50 wide and 25 long.
  const [neck, head, length] = [
    (ss * adj('adj1', 25_000)) / 2,
    ss * adj('adj2', 25_000),
    ss * adj('adj3', 25_000),
  ]
  const points: Point[] = [
    [middle - neck, top + length],
    [middle - head, top + length],
    [middle, top],
    [middle + head, top + length],
    [middle + neck, top + length],
  ]
  return { points, length }
}

/** A box with an arrow on its upper side; the box takes the part of the height that the last adjustment says. */
function upCallout(frame: Frame): Point[] {
  const { w, h, adj } = frame
  // The box stands on the lower side and the arrow gets what is left: for h 100 and 0.64977 the
  // box begins at about 35.
  const top = h - h * adj('adj4', 64_977)
  const { points } = tip(w / 2, 0, frame)
  // The neck goes straight down to the box at the x of the first and last point of the tip. The
  // zeros only satisfy the type, as tip gives five points.
  const [first, last] = [points[0]?.[0] ?? 0, points.at(-1)?.[0] ?? 0]
  return [[0, top], [first, top], ...points, [last, top], [w, top], [w, h], [0, h]]
}

function upDownCallout(frame: Frame): Point[] {
  const { w, h, adj } = frame
  // The box is centred, so half its height goes above the middle and half below.
  const half = (h * adj('adj4', 48_123)) / 2
  const { points } = tip(w / 2, 0, frame)
  const [first, last] = [points[0]?.[0] ?? 0, points.at(-1)?.[0] ?? 0]
  const upper: Point[] = [
    [0, h / 2 - half],
    [first, h / 2 - half],
    ...points,
    [last, h / 2 - half],
    [w, h / 2 - half],
  ]
  // The half turn starts at the lower right corner of the box, so the edge between the two halves
  // is the box's right side.
  return [...upper, ...upper.map(([x, y]): Point => [w - x, h - y])]
}

function quadCallout(frame: Frame): Point[] {
  const { w, h, ss, adj } = frame
  const [neck, head, length] = [
    (ss * adj('adj1', 18_515)) / 2,
    ss * adj('adj2', 18_515),
    ss * adj('adj3', 18_515),
  ]
  // Half the width and half the height of the box, both from the same adjustment, so it keeps the
  // proportions of the frame.
  const [bw, bh] = [(w * adj('adj4', 48_123)) / 2, (h * adj('adj4', 48_123)) / 2]
  const [cx, cy] = [w / 2, h / 2]
  // Clockwise from the upper left corner of the box, round the upper and the right arrow, to where
  // the right neck comes back to the box: half of the outline.
  const quarter: Point[] = [
    ...([
      [cx - bw, cy - bh],
      [cx - neck, cy - bh],
      [cx - neck, length],
      [cx - head, length],
      [cx, 0],
    ] as Point[]),
    ...([
      [cx + head, length],
      [cx + neck, length],
      [cx + neck, cy - bh],
      [cx + bw, cy - bh],
    ] as Point[]),
    ...([
      [cx + bw, cy - neck],
      [w - length, cy - neck],
      [w - length, cy - head],
      [w, cy],
    ] as Point[]),
    ...([
      [w - length, cy + head],
      [w - length, cy + neck],
      [cx + bw, cy + neck],
    ] as Point[]),
  ]
  // Goes on at the lower right corner of the box and ends at the left neck, from where the path
  // closes up to the first corner.
  return [...quarter, ...quarter.map(([x, y]): Point => [w - x, h - y])]
}

/** From the left, then up. */
function bentUp({ w, h, ss, adj }: Frame): Point[] {
  const [shaft, head, length] = [ss * adj('adj1', 25_000), ss * adj('adj2', 25_000), ss * adj('adj3', 25_000)]
  // The middle of the upright shaft, placed so that the right corner of the head touches w. With w
  // and ss 100 and the fractions 0.25 it is 75: the shaft covers 62.5 to 87.5 and the head 50 to
  // 100.
  const middle = w - head
  return [
    ...([
      [0, h - shaft],
      [middle - shaft / 2, h - shaft],
      [middle - shaft / 2, length],
    ] as Point[]),
    ...([
      [w - 2 * head, length],
      [middle, 0],
      [w, length],
      [middle + shaft / 2, length],
      [middle + shaft / 2, h],
      [0, h],
    ] as Point[]),
  ]
}

/** Two heads: to the left and up. */
function leftUp({ w, h, ss, adj }: Frame): Point[] {
  // shaft is half the thickness here, measured from the middle line, while bentUp uses the whole.
  const [shaft, head, length] = [
    (ss * adj('adj1', 25_000)) / 2,
    ss * adj('adj2', 25_000),
    ss * adj('adj3', 25_000),
  ]
  // Where the middle lines of the two shafts cross. One head away from the right and lower sides,
  // it lets the outer corners of the heads just reach them.
  const [x, y] = [w - head, h - head]
  return [
    ...([
      [0, y],
      [length, h - 2 * head],
      [length, y - shaft],
      [x - shaft, y - shaft],
      [x - shaft, length],
    ] as Point[]),
    ...([
      [w - 2 * head, length],
      [x, 0],
      [w, length],
      [x + shaft, length],
      [x + shaft, y + shaft],
    ] as Point[]),
    ...([
      [length, y + shaft],
      [length, h],
    ] as Point[]),
  ]
}

/** Three heads: left, up and right. */
function leftRightUp({ w, h, ss, adj }: Frame): Point[] {
  const [shaft, head, length] = [
    (ss * adj('adj1', 25_000)) / 2,
    ss * adj('adj2', 25_000),
    ss * adj('adj3', 25_000),
  ]
  const [cx, y] = [w / 2, h - head]
  // The right half, from the upper tip down to the lower edge of the shaft.
  const half: Point[] = [
    [cx, 0],
    [cx + head, length],
    [cx + shaft, length],
    [cx + shaft, y - shaft],
    [w - length, y - shaft],
    [w - length, h - 2 * head],
    [w, y],
    [w - length, h],
    [w - length, y + shaft],
  ]
  // The mirrored half is reversed so that the outline goes on round instead of jumping back to the
  // top. The upper tip lies on the axis and is left out, or it would come twice.
  return [
    ...half,
    ...half
      .slice(1)
      .reverse()
      .map(([x, other]): Point => [w - x, other]),
  ]
}

/** Up from the foot, round a bend, to the right. */
function bentArrow({ w, h, ss, adj }: Frame): string {
  const [shaft, head, length] = [ss * adj('adj1', 25_000), ss * adj('adj2', 25_000), ss * adj('adj3', 25_000)]
  // The bend has to end before the head begins and can't be taller than the box.
  const radius = Math.min(ss * adj('adj4', 43_750), w - length, h)
  // The shaft's middle line lies at y = head, since the head covers 0 to 2 * head. The inner bend
  // has the same centre as the outer one, which keeps the thickness even; when the shaft is
  // thicker than the radius it becomes a sharp corner.
  const [top, inner] = [head - shaft / 2, Math.max(0, radius - shaft)]
  // Along the outer edge to the head, then home along the inner edge. That way runs against the
  // clock, hence back on the second arc.
  return [
    move(0, h) + line(0, top + radius) + arc(radius, radius, radius, top) + line(w - length, top),
    line(w - length, 0) + line(w, head) + line(w - length, 2 * head) + line(w - length, top + shaft),
    line(shaft + inner, top + shaft) + arc(inner, inner, shaft, top + shaft + inner, { back: true }),
    `${line(shaft, h)}Z`,
  ].join('')
}

/** Up, round, and down again. */
function uturn({ w, h, ss, adj }: Frame): string {
  const [shaft, head, length] = [ss * adj('adj1', 25_000), ss * adj('adj2', 25_000), ss * adj('adj3', 25_000)]
  // The height at which the tip ends, kept inside the box.
  const end = Math.min(h, h * adj('adj5', 75_000))
  // The outer edge of the shaft that comes down: its middle line is one head away from w.
  const right = w - head + shaft / 2
  // Two bends must fit side by side, and the second must end above the head. With w, h and ss 100
  // and the standard fractions, right is 87.5, end is 75, and the radius is 43.75, so the bends
  // meet without a straight piece between them.
  const radius = Math.min(ss * adj('adj4', 43_750), right / 2, end - length)
  const inner = Math.max(0, radius - shaft)
  return [
    move(0, h) + line(0, radius) + arc(radius, radius, radius, 0) + line(right - radius, 0),
    arc(radius, radius, right, radius) +
      line(right, end - length) +
      line(w, end - length) +
      line(w - head, end),
    line(w - 2 * head, end - length) + line(right - shaft, end - length) + line(right - shaft, shaft + inner),
    arc(inner, inner, right - shaft - inner, shaft, { back: true }) + line(shaft + inner, shaft),
    `${arc(inner, inner, shaft, shaft + inner, { back: true })}${line(shaft, h)}Z`,
  ].join('')
}

/** Along a circle. The angles are where the shaft begins and where the head has its tip. */
function circular(frame: Frame): string {
  const { w, h, ss, adj } = frame
  const [from, to] = [angleOf(frame, 'adj4', 10_800_000), angleOf(frame, 'adj3', 20_457_681)]
  const [half, head] = [(ss * adj('adj1', 12_500)) / 2, ss * adj('adj5', 12_500)]
  const lead = angleOf(frame, 'adj2', 1_142_319)
  // The radii of the shaft's middle line. They are smaller by head, so that the outer corner of
  // the head stays within the box.
  const [centre, rx, ry]: [Point, number, number] = [[w / 2, h / 2], w / 2 - head, h / 2 - head]
  // A point so far outside the middle line, or inside it when negative. The floor of 0.01 keeps
  // the radii positive when the head takes up the whole box.
  const at = (more: number, angle: number) =>
    pointAt(centre, Math.max(0.01, rx + more), Math.max(0.01, ry + more), angle)
  const way = sweep(from, to)
  // Two points on an ellipse leave a short and a long way between them; beyond half a turn the
  // arcs have to be told to take the long one.
  const long = way > Math.PI
  // The outer edge, the head, then the inner edge back. The foot of the head stands across the
  // ring at `to`, and its tip lies on the middle line, further on by lead.
  return [
    move(...at(half, from)) + arc(rx + half, ry + half, ...at(half, to), { long }),
    line(...at(head, to)) + line(...at(0, to + lead)) + line(...at(-head, to)) + line(...at(-half, to)),
    `${arc(Math.max(0.01, rx - half), Math.max(0.01, ry - half), ...at(-half, from), { back: true, long })}Z`,
  ].join('')
}

/** Corners on a bend: enough to look round. */
const CURVE = 28

/** A ribbon that bends from the left to the right, with a head at its lower end. */
const curved: Points = ({ w, h, ss, adj }) => {
  const [shaft, head, length] = [
    ss * adj('adj1', 25_000),
    (ss * adj('adj2', 50_000)) / 2,
    ss * adj('adj3', 25_000),
  ]
  // The height of the tip: one half of the head above the lower side, so that its lower corner
  // lies at h.
  const low = h - head
  const edge = (top: number, bottom: number, reach: number): Point[] =>
    Array.from({ length: CURVE + 1 }, (_, at): Point => {
      // From the top round the left to the bottom, half a turn. The ends are then set by hand: the
      // first goes out to w, and the last stays at w - length, where the head begins.
      const angle = -Math.PI / 2 - (Math.PI * at) / CURVE
      return [
        w - length + (w - length) * reach * Math.cos(angle) * 1,
        (top + bottom) / 2 + ((bottom - top) / 2) * Math.sin(angle),
      ]
    }).map(([x, y], at): Point => (at === 0 || at === CURVE ? [at ? w - length : w, y] : [x, y]))
  // The inner edge is walked backwards, and its first point is dropped because the corner before
  // it is the same. Its reach of 0.82 makes the ribbon thickest at the left: 13.5 when w - length
  // is 75.
  return [
    ...edge(0, low + shaft / 2, 1),
    [w - length, h],
    [w, low],
    [w - length, low - head],
    [w - length, low - shaft / 2],
    ...edge(shaft, low - shaft / 2, 0.82)
      .reverse()
      .slice(1),
  ]
}

/**
 * Read the wrappers from the inside out: rightArrowCallout is first turned to point left, then
 * mirrored to the right.
 */
export const ARROWS: Readonly<Record<string, Outline>> = {
  upArrowCallout: figure(upCallout),
  downArrowCallout: figure(upturned(upCallout)),
  leftArrowCallout: figure(turned(upCallout)),
  rightArrowCallout: figure(mirrored(turned(upCallout))),
  upDownArrowCallout: figure(upDownCallout),
  leftRightArrowCallout: figure(turned(upDownCallout)),
  quadArrowCallout: figure(quadCallout),
  bentUpArrow: figure(bentUp),
  leftUpArrow: figure(leftUp),
  leftRightUpArrow: figure(leftRightUp),
  stripedRightArrow(frame) {
    const { w, h, ss, adj } = frame
    const [half, head] = [(h * adj('adj1', 50_000)) / 2, Math.min(w, ss * adj('adj2', 50_000))]
    // A bar as high as the shaft, between two fractions of ss.
    const stripe = (from: number, to: number) =>
      polygon([
        [from * ss, h / 2 - half],
        [to * ss, h / 2 - half],
        [to * ss, h / 2 + half],
        [from * ss, h / 2 + half],
      ])
    const arrow: Point[] = [
      [0.15625 * ss, h / 2 - half],
      [w - head, h / 2 - half],
      [w - head, 0],
      [w, h / 2],
      [w - head, h],
      [w - head, h / 2 + half],
      [0.15625 * ss, h / 2 + half],
    ]
    // With ss 160 the bars cover 0 to 5 and 10 to 20, and the arrow begins at 25, so both gaps are
    // 5. All three are one path and one part.
    return [solid(stripe(0, 0.03125) + stripe(0.0625, 0.125) + polygon(arrow))]
  },
  // This one and the next two contain arcs, so they build the path themselves; the wrappers for
  // lists of corners can't turn them.
  bentArrow: frame => [solid(bentArrow(frame))],
  uturnArrow: frame => [solid(uturn(frame))],
  circularArrow: frame => [solid(circular(frame))],
  curvedRightArrow: figure(curved),
  curvedLeftArrow: figure(mirrored(curved)),
  curvedDownArrow: figure(turned(curved)),
  curvedUpArrow: figure(upturned(turned(curved))),
}
