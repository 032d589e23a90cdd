// Shapes as icons of the menu: their own outlines in a small box, lines by hand.
import { shapePaths } from '../../../deck/shapes/shape-paths'

const SIZE = 24
const TALL = /^(?:upArrow|downArrow|upDownArrow|can|leftBrace|rightBrace)$/
const EVEN =
  /^(?:ellipse|star\d+|plus|donut|noSmoking|heart|sun|moon|smileyFace|pie|octagon|pentagon|hexagon|cube|frame|diamond|flowChartConnector|teardrop|quadArrow|flowChartDecision|blockArc)$/

/** Arrowheads point right; those at the start are turned. */
const head = (x: number, y: number, angle = 0): string =>
  `<path d="M0 0l-5-3v6z" fill="currentColor" stroke="none" transform="translate(${x} ${y}) rotate(${angle})"/>`
/**
 * The angle of a line from (4, 18) to (20, 6): 12 up over 16 across is 36.9 degrees, negative
 * because y grows downwards in SVG.
 */
const SLOPE = -36.9
const UP = '<path d="M4 18 20 6"/>'

/**
 * Shafts stop short of the point where a head has its tip, so the stroke doesn't show past it.
 * `head` is called while this table is built and must therefore stand above it.
 */
const LINES: Readonly<Record<string, string>> = {
  line: UP,
  lineArrow: `<path d="M4 18 18 7.5"/>${head(20, 6, SLOPE)}`,
  lineArrow2: `<path d="M6 16.5 18 7.5"/>${head(20, 6, SLOPE)}${head(4, 18, SLOPE + 180)}`,
  elbow: '<path d="M4 6h8v12h8"/>',
  elbowArrow: `<path d="M4 6h8v12h6"/>${head(21, 18)}`,
  connectStraight:
    '<rect x="2.5" y="3.5" width="7" height="6" rx="1"/><rect x="14.5" y="14.5" width="7" height="6" rx="1"/><path d="M9.5 9.5l5 5"/>',
  connectElbow:
    '<rect x="2.5" y="3.5" width="7" height="6" rx="1"/><rect x="14.5" y="14.5" width="7" height="6" rx="1"/><path d="M6 9.5v8h8.5"/>',
}

/** Empty for a name without an outline. */
export function shapeIcon(name: string): string {
  const drawn = LINES[name]
  if (drawn) return svg(drawn, 1.6)
  // Outlines are computed for the box they get rather than stretched into it: narrow, square or,
  // for all other names, wide.
  const [w, h] = TALL.test(name) ? [12, 20] : EVEN.test(name) ? [18, 18] : [20, 14]
  const parts = (shapePaths(name, w, h) ?? []).map(({ d, fill, evenodd }) => {
    // Dark parts get a light tint of the text colour; the rest inherit no fill and show as
    // outlines.
    const shade = fill === 'dark' ? ' fill="currentColor" fill-opacity=".3"' : ''
    return `<path d="${d}"${shade}${evenodd ? ' fill-rule="evenodd"' : ''}/>`
  })
  // Centres the box in the icon: one of 20 by 14 is moved by 2 and 5.
  return parts.length
    ? svg(`<g transform="translate(${(SIZE - w) / 2} ${(SIZE - h) / 2})">${parts.join('')}</g>`, 1.3)
    : ''
}

const svg = (content: string, width: number): string =>
  `<svg viewBox="0 0 ${SIZE} ${SIZE}" fill="none" stroke="currentColor" stroke-width="${width}" stroke-linejoin="round" stroke-linecap="round" aria-hidden="true">${content}</svg>`
