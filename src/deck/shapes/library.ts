// The shapes that the menu offers, and where text has its place in them.
import { FLOWCHART } from './flowchart'
import { presetOf } from './shape-paths'

export type ShapeGroup = 'basic' | 'lines' | 'arrows' | 'stars' | 'callouts' | 'flow'

/**
 * Outside 'lines', a name needs an outline in shape-paths, or the test of shapes fails. The 'flow'
 * group takes the keys of FLOWCHART in their order, so an outline added there is offered without a
 * change here.
 */
export const LIBRARY: readonly (readonly [ShapeGroup, readonly string[]])[] = [
  [
    'basic',
    [
      'rect',
      'roundRect',
      'snip1Rect',
      'round2SameRect',
      'ellipse',
      'triangle',
      'rtTriangle',
      'diamond',
      'parallelogram',
      'trapezoid',
      'pentagon',
      'hexagon',
      'octagon',
      'plus',
      'donut',
      'noSmoking',
      'frame',
      'can',
      'cube',
      'heart',
      'lightningBolt',
      'sun',
      'moon',
      'smileyFace',
      'cloud',
      'teardrop',
      'pie',
      'blockArc',
      'plaque',
      'bracketPair',
      'leftBrace',
      'rightBrace',
    ],
  ],
  // Kinds of line: they have no outline of their own.
  ['lines', ['line', 'lineArrow', 'lineArrow2', 'elbow', 'elbowArrow']],
  [
    'arrows',
    [
      'rightArrow',
      'leftArrow',
      'upArrow',
      'downArrow',
      'leftRightArrow',
      'upDownArrow',
      'quadArrow',
      'notchedRightArrow',
      'chevron',
      'homePlate',
    ],
  ],
  ['stars', ['star4', 'star5', 'star6', 'star8', 'star12', 'ribbon2']],
  ['callouts', ['wedgeRectCallout', 'wedgeRoundRectCallout', 'wedgeEllipseCallout', 'cloudCallout']],
  ['flow', Object.keys(FLOWCHART)],
]

/**
 * These are positions from the top left corner, not sizes: a right of 0.8 leaves the last fifth of
 * the width free.
 */
type Area = readonly [left: number, top: number, right: number, bottom: number]

/**
 * Its corners lie on the ellipse that fills the box: 0.5 - 0.5 * cos 45° = 0.146.
 */
const round: Area = [0.146, 0.146, 0.854, 0.854]
/**
 * Its corners lie on the rhombus that joins the middles of the box's sides: 0.25 + 0.25 from the
 * centre is half a side.
 */
const rhombic: Area = [0.25, 0.25, 0.75, 0.75]

/** Fractions of the box. Other shapes have text all over it. */
export const TEXT_RECT: Readonly<Record<string, Area>> = {
  ellipse: round,
  flowChartConnector: round,
  wedgeEllipseCallout: round,
  diamond: rhombic,
  flowChartDecision: rhombic,
  star6: rhombic,
  triangle: [0.25, 0.5, 0.75, 1],
  star5: [0.3, 0.38, 0.7, 0.78],
  star4: [0.3, 0.3, 0.7, 0.7],
  hexagon: [0.15, 0, 0.85, 1],
  chevron: [0.3, 0, 0.8, 1],
  homePlate: [0, 0, 0.8, 1],
  rightArrow: [0, 0.25, 0.8, 0.75],
  leftArrow: [0.2, 0.25, 1, 0.75],
  cloud: [0.15, 0.2, 0.85, 0.8],
  can: [0, 0.25, 1, 1],
  cube: [0, 0.25, 0.75, 1],
  heart: [0.2, 0.2, 0.8, 0.75],
  flowChartDocument: [0, 0, 1, 0.8],
}

/** Where text stands in the box of a shape, which may be mirrored. */
export function textArea(el: { shape?: string; flipH?: boolean; flipV?: boolean }): Area {
  const name = presetOf(el)
  // Own keys only, for a name such as 'constructor' would find an inherited member instead of four
  // numbers.
  const area = Object.hasOwn(TEXT_RECT, name) ? TEXT_RECT[name] : undefined
  const [left, top, right, bottom] = area ?? [0, 0, 1, 1]
  // A mirrored axis also swaps its two edges, so that left stays below right: for homePlate, flipH
  // turns 0 and 0.8 into 0.2 and 1.
  return [
    el.flipH ? 1 - right : left,
    el.flipV ? 1 - bottom : top,
    el.flipH ? 1 - left : right,
    el.flipV ? 1 - top : bottom,
  ]
}
