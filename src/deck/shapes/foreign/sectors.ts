// Parts of an ellipse between two angles. Files count angles clockwise from the right, in 60,000ths of a degree.
import { arc, drawn, type Frame, line, move, type Outline, type Point, solid } from '../path'

const TURN = 2 * Math.PI

/** An adjustment that is an angle, in radians. */
export const angleOf = ({ adj }: Frame, name: string, standard: number): number => {
  const angle = ((adj(name, standard) * 100_000) / 21_600_000) * TURN
  return ((angle % TURN) + TURN) % TURN
}

/** The point of an ellipse that one sees at an angle from its centre. */
export function pointAt([cx, cy]: Point, rx: number, ry: number, angle: number): Point {
  const place = Math.atan2(rx * Math.sin(angle), ry * Math.cos(angle))
  return [cx + rx * Math.cos(place), cy + ry * Math.sin(place)]
}

/** How far it is clockwise from one angle to the other; the whole way round when they are the same. */
export const sweep = (from: number, to: number): number => (((to - from) % TURN) + TURN) % TURN || TURN

/** From the first angle to the second along the ellipse; a whole ellipse takes two arcs. */
function along(centre: Point, rx: number, ry: number, from: number, to: number): string {
  const way = sweep(from, to)
  const middle = pointAt(centre, rx, ry, from + way / 2)
  const end = pointAt(centre, rx, ry, from + way)
  return arc(rx, ry, ...middle) + arc(rx, ry, ...end)
}

const whole = ({ w, h }: Frame): [centre: Point, rx: number, ry: number] => [[w / 2, h / 2], w / 2, h / 2]

const bow = (frame: Frame, from: number, to: number): string => {
  const [centre, rx, ry] = whole(frame)
  return move(...pointAt(centre, rx, ry, from)) + along(centre, rx, ry, from, to)
}

export const SECTORS: Readonly<Record<string, Outline>> = {
  arc(frame) {
    const path = bow(frame, angleOf(frame, 'adj1', 16_200_000), angleOf(frame, 'adj2', 0))
    return [{ ...solid(`${path}${line(frame.w / 2, frame.h / 2)}Z`), stroke: false }, drawn(path)]
  },
  chord: frame => [
    solid(`${bow(frame, angleOf(frame, 'adj1', 2_700_000), angleOf(frame, 'adj2', 16_200_000))}Z`),
  ],
  pie: frame => [
    solid(
      `${bow(frame, angleOf(frame, 'adj1', 0), angleOf(frame, 'adj2', 16_200_000))}${line(frame.w / 2, frame.h / 2)}Z`,
    ),
  ],
  pieWedge: ({ w, h }) => [solid(`${move(0, h)}${arc(w, h, w, 0)}${line(w, h)}Z`)],
  blockArc(frame) {
    const [from, to] = [angleOf(frame, 'adj1', 10_800_000), angleOf(frame, 'adj2', 0)]
    const [centre, rx, ry] = whole(frame)
    const width = Math.min(0.5, Math.max(0, frame.adj('adj3', 25_000))) * frame.ss
    const [ix, iy] = [Math.max(0.01, rx - width), Math.max(0.01, ry - width)]
    const way = sweep(from, to)
    const back = [from + way / 2, from].map(angle =>
      arc(ix, iy, ...pointAt(centre, ix, iy, angle), { back: true }),
    )
    return [solid(`${bow(frame, from, to)}${line(...pointAt(centre, ix, iy, to))}${back.join('')}Z`)]
  },
}
