// Outlines that a file draws itself. Their points may be computed from the size of the shape and from adjustments.

import type { FreePath, PathCommand } from '../../../../deck/elements'
import { arcCurves } from '../../../../deck/shapes/arcs'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, find, kid, kids } from '../../../../office/xml'

/** The adjustments of a preset that are plain numbers. */
export function readAdjustments(geometry: XmlElement | undefined): Record<string, number> | undefined {
  // A guide counts only if its formula is `val` with a whole number and its name is `adj` or `adj`
  // with digits: `adj1` with `val 50000` gives { adj1: 50000 }. Computed guides are dropped here,
  // not read as 0.
  const found = kids(kid(geometry, 'a:avLst')).flatMap((guide): [string, number][] => {
    const [, value] = /^val\s+(-?\d+)$/.exec(attr(guide, 'fmla')?.trim() ?? '') ?? []
    const name = attr(guide, 'name') ?? ''
    return value !== undefined && /^adj\d*$/.test(name) ? [[name, Number(value)]] : []
  })
  return found.length ? Object.fromEntries(found) : undefined
}

/**
 * Takes a guide's name or a literal number as text. What `guidesOf` returns gives a finite number
 * for both, so callers needn't check.
 */
type Values = (name: string | undefined) => number

/**
 * A full turn in the file's unit of angles, 60,000 to a degree: 360 * 60,000.
 */
const TURN = 21_600_000
const angle = (value: number): number => (value / TURN) * 2 * Math.PI

/**
 * Operands that a guide leaves out arrive as 0. Nothing here guards against dividing by 0 or the
 * root of a negative number; `guidesOf` turns such results into 0. `pin` takes the lower bound,
 * the value and the upper bound: 0, 70000, 50000 gives 50000.
 */
const FORMULAS: ReadonlyMap<string, (x: number, y: number, z: number) => number> = new Map([
  ['val', x => x],
  ['*/', (x, y, z) => (x * y) / z],
  ['+-', (x, y, z) => x + y - z],
  ['+/', (x, y, z) => (x + y) / z],
  ['?:', (x, y, z) => (x > 0 ? y : z)],
  ['abs', x => Math.abs(x)],
  ['sqrt', x => Math.sqrt(x)],
  ['max', (x, y) => Math.max(x, y)],
  ['min', (x, y) => Math.min(x, y)],
  ['pin', (x, y, z) => Math.min(z, Math.max(x, y))],
  ['mod', (x, y, z) => Math.hypot(x, y, z)],
  ['sin', (x, y) => x * Math.sin(angle(y))],
  ['cos', (x, y) => x * Math.cos(angle(y))],
  ['tan', (x, y) => x * Math.tan(angle(y))],
  ['at2', (x, y) => (Math.atan2(y, x) / (2 * Math.PI)) * TURN],
  ['cat2', (x, y, z) => x * Math.cos(Math.atan2(z, y))],
  ['sat2', (x, y, z) => x * Math.sin(Math.atan2(z, y))],
])

/** Names and numbers as they stand in the file; what isn't known or has no value is 0. */
function guidesOf(geometry: XmlElement, w: number, h: number): Values {
  const [short, long] = [Math.min(w, h), Math.max(w, h)]
  const known = new Map<string, number>([
    ...Object.entries({ w, h, l: 0, t: 0, r: w, b: h, hc: w / 2, vc: h / 2, ss: short, ls: long }),
    ...Object.entries({
      cd2: TURN / 2,
      cd4: TURN / 4,
      cd8: TURN / 8,
      '3cd4': (3 * TURN) / 4,
      '3cd8': (3 * TURN) / 8,
    }),
    ...[2, 3, 4, 5, 6, 8, 10, 12, 32].flatMap((part): [string, number][] => [
      [`wd${part}`, w / part],
      [`hd${part}`, h / part],
      [`ssd${part}`, short / part],
    ]),
  ])
  // Names win over literals, so a guide that reuses a name such as `w` hides the built-in value.
  const valued: Values = name => {
    const value = known.get(name ?? '') ?? Number(name)
    return Number.isFinite(value) ? value : 0
  }
  for (const guide of [...kids(kid(geometry, 'a:avLst')), ...kids(kid(geometry, 'a:gdLst'))]) {
    const [formula = '', x, y, z] = (attr(guide, 'fmla') ?? '').trim().split(/\s+/)
    const result = FORMULAS.get(formula)?.(valued(x), valued(y), valued(z)) ?? 0
    known.set(attr(guide, 'name') ?? '', Number.isFinite(result) ? result : 0)
  }
  return valued
}

const MOST_COMMANDS = 20_000
const share = (value: number): number => Math.round(value * 10_000) / 10_000

/** The parts of a free form in fractions of its box; `w` and `h` are the box's sides. */
export function readFreePaths(geometry: XmlElement, w: number, h: number): FreePath[] {
  const valued = guidesOf(geometry, w, h)
  return kids(find(geometry, 'a:pathLst'), 'a:path').flatMap(path => {
    // A path may count in a grid of its own. Without one, or with 0, the side of the box is used,
    // and 1 if that is 0 too, so the division below never meets 0. In a grid 200 wide, x = 50
    // becomes 0.25.
    const own = (name: string, side: number) => Number(attr(path, name)) || side || 1
    const [width, height] = [own('w', w), own('h', h)]
    const cmds = commandsOf(path, valued).map(
      ([letter, ...numbers]): PathCommand => [
        letter,
        ...numbers.map((value, at) => share(value / (at % 2 ? height : width))),
      ],
    )
    // When no path has commands the list is empty, and `addGeometry` falls back to a rectangle.
    if (!cmds.length) return []
    return {
      cmds,
      fill: attr(path, 'fill') !== 'none',
      stroke: !/^(?:0|false)$/.test(attr(path, 'stroke') ?? ''),
    }
  })
}

/**
 * The letter of each command and how many points it takes; the last of these is where the pen
 * ends.
 */
const LETTERS = new Map([
  ['a:moveTo', ['M', 1]],
  ['a:lnTo', ['L', 1]],
  ['a:cubicBezTo', ['C', 3]],
  ['a:quadBezTo', ['Q', 2]],
] as const)

/**
 * Keeps the position of the pen in `x` and `y`, because an arc names only its radii and angles and
 * begins wherever the command before it ended.
 */
function commandsOf(path: XmlElement, valued: Values): PathCommand[] {
  const commands: PathCommand[] = []
  let [x, y] = [0, 0]
  for (const element of kids(path).slice(0, MOST_COMMANDS)) {
    if (element.nodeName === 'a:close') {
      commands.push(['Z'])
      continue
    }
    if (element.nodeName === 'a:arcTo') {
      const sides = ['wR', 'hR', 'stAng', 'swAng'].map(name => valued(attr(element, name)))
      for (const curve of arc([x, y], sides as [number, number, number, number])) {
        commands.push(['C', ...curve])
        ;[x, y] = curve.slice(-2) as [number, number]
      }
      continue
    }
    const [letter, count] = LETTERS.get(element.nodeName as 'a:lnTo') ?? []
    const points = kids(element, 'a:pt').map(point => [valued(attr(point, 'x')), valued(attr(point, 'y'))])
    // With too few points, or an element that isn't in `LETTERS`, this is undefined; the element
    // is skipped and the pen stays.
    const last = points[(count ?? 0) - 1]
    if (!letter || !last) continue
    commands.push([letter, ...points.slice(0, count).flat()])
    ;[x, y] = last as [number, number]
  }
  return commands
}

/** A part of an ellipse that begins at a point, as curves of a quarter at most. */
function arc(
  [x, y]: [number, number],
  [across, down, start, sweep]: [number, number, number, number],
): number[][] {
  // Whoever goes round more often draws the same.
  const [from, way] = [angle(start), angle(Math.min(TURN, Math.max(-TURN, sweep)))]
  // The centre follows from the starting point: from (100, 50) at angle 0 with radii 100 and 50,
  // it is (0, 50).
  return arcCurves([x - across * Math.cos(from), y - down * Math.sin(from)], [across, down], from, way)
}
