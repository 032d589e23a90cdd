// Handles of shapes. Old files measure them on a grid of 21600 by 21600 over the shape, newer ones mostly by its
// shorter side: the same number gives different figures, and what was usual differs too.

const GRID = 21_600

/** Of a share of the grid, and of how much longer than the shorter side the shape is, across and down. */
type Measure = (share: number, across: number, down: number) => number

const byShorter: Measure = share => share
const byWidth: Measure = (share, across) => share * across
const byHeight: Measure = (share, _, down) => share * down
const fromRight: Measure = (share, across) => (1 - share) * across
const fromBottom: Measure = (share, _, down) => (1 - share) * down
const fromEnd: Measure = share => 1 - share
const fromMiddle: Measure = share => share - 0.5
const toMiddle: Measure = share => 0.5 - share
/** What lies between the two sides. */
const shaft: Measure = share => 1 - 2 * share

/** For each handle: its number in the old file, what is usual there, and how it is measured. */
type Handles = readonly (readonly [name: string, index: number, usual: number, measure: Measure])[]

const one = (usual: number, measure: Measure): Handles => [['adj', 0, usual, measure]]
const arrow = (tip: number, measure: Measure): Handles => [
  ['adj1', 1, 5400, shaft],
  ['adj2', 0, tip, measure],
]
const callout: Handles = [
  ['adj1', 0, 1350, fromMiddle],
  ['adj2', 1, 25_920, fromMiddle],
]

const HANDLES = new Map<string, Handles>([
  ['roundRect', one(3600, byShorter)],
  ['triangle', one(10_800, byShorter)],
  ['parallelogram', one(5400, byWidth)],
  ['trapezoid', one(5400, byWidth)],
  ['hexagon', one(5400, byWidth)],
  ['octagon', one(6326, byShorter)],
  ['plus', one(5400, byShorter)],
  ['homePlate', one(16_200, fromRight)],
  ['chevron', one(16_200, fromRight)],
  ['cube', one(5400, byShorter)],
  ['plaque', one(3600, byShorter)],
  ['can', one(5400, byHeight)],
  ['donut', one(5400, byShorter)],
  ['bevel', one(2700, byShorter)],
  ['foldedCorner', one(18_900, fromEnd)],
  ['star4', one(8100, toMiddle)],
  ['star8', one(2538, toMiddle)],
  ['leftBracket', one(1800, byHeight)],
  ['rightBracket', one(1800, byHeight)],
  ['bracketPair', one(3600, byShorter)],
  ['bracePair', one(1800, byShorter)],
  ['rightArrow', arrow(16_200, fromRight)],
  ['notchedRightArrow', arrow(16_200, fromRight)],
  ['leftArrow', arrow(5400, byWidth)],
  ['leftRightArrow', arrow(4320, byWidth)],
  ['downArrow', arrow(16_200, fromBottom)],
  ['upArrow', arrow(5400, byHeight)],
  [
    'upDownArrow',
    [
      ['adj1', 0, 5400, shaft],
      ['adj2', 1, 4320, byHeight],
    ],
  ],
  ['wedgeRectCallout', callout],
  ['wedgeRoundRectCallout', callout],
  ['wedgeEllipseCallout', callout],
  ['cloudCallout', callout],
])

export function adjustmentsOf(
  preset: string,
  old: (index: number) => number | undefined,
  { w, h }: { readonly w: number; readonly h: number },
): Record<string, number> | undefined {
  const handles = HANDLES.get(preset)
  const shorter = Math.min(w, h)
  if (!handles || shorter <= 0) return undefined
  return Object.fromEntries(
    handles.map(([name, index, usual, measure]) => {
      const share = ((old(index) ?? usual) | 0) / GRID
      return [name, Math.round(measure(share, w / shorter, h / shorter) * 100_000)]
    }),
  )
}
