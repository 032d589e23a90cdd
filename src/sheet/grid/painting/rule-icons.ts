// The icons by which rules mark numbers, as pictures for the background of a cell.
import type { IconSet } from '../../../workbook/tool-records'

const [RED, YELLOW, GREEN, GREY, BLACK, PINK] = [
  '#d64550',
  '#e8b021',
  '#3a9d5d',
  '#7b8494',
  '#2b3240',
  '#eba6ac',
]

/**
 * `more` comes after the circle in the markup, so SVG paints it on top; a sign put before the
 * circle would be hidden by it.
 */
const circle = (fill: string, more = ''): string => `<circle cx="8" cy="8" r="6.5" fill="${fill}"/>${more}`
const white = (path: string): string =>
  `<path d="${path}" fill="none" stroke="#fff" stroke-width="1.8" stroke-linecap="round"/>`
const plain = (path: string, color: string): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="2.4" stroke-linecap="round"/>`

const CROSS = 'M5.5 5.5l5 5M10.5 5.5l-5 5'
/**
 * The second stroke is only 0.1 long; the round line caps of `white` and `plain` turn it into the
 * dot below the bar.
 */
const MARK = 'M8 4.5v4M8 11.4v.1'
const CHECK = 'M5 8.3l2.2 2.2L11.2 6'

/** An arrow up, turned by so many degrees. */
const arrow = (color: string, turned: number): string =>
  `<path transform="rotate(${turned} 8 8)" d="M8 1.5L14 8h-3.5v6.5h-5V8H2z" fill="${color}"/>`
const flag = (color: string): string =>
  `<path d="M4 2v12.5" stroke="${GREY}" stroke-width="1.6"/><path d="M5 2l8.5 3.5L5 9z" fill="${color}"/>`
const bars = (count: number, full: number): string =>
  Array.from({ length: count }, (_, i) => {
    // With four bars each step is 3 wide and the heights are 3, 6, 9 and 12; `y` is 14 minus the
    // height, so all stand on one base line.
    const [w, h] = [12 / count, (12 / count) * (i + 1)]
    const fill = i < full ? '#3d78c5' : '#c9d1de'
    return `<rect x="${2 + i * w}" y="${14 - h}" width="${w - 0.8}" height="${h}" fill="${fill}"/>`
  }).join('')

/** A star whose left side is filled so far. */
function star(width: number): string {
  const shape = 'M8 1l2.1 4.6 5 .6-3.7 3.4 1 5L8 12.1l-4.4 2.5 1-5L.9 6.2l5-.6z'
  // The filled copy lies over the outlined one and loses `16 - width` px from its right: 0 leaves
  // just the outline, 8 about the left half, 16 the whole star.
  return `<path d="${shape}" fill="#fff" stroke="${YELLOW}"/><path d="${shape}" fill="${YELLOW}" style="clip-path:inset(0 ${16 - width}px 0 0)"/>`
}

/** Four boxes, of which so many are full. */
const boxes = (full: number): string =>
  ['2 8.5', '8.5 8.5', '2 2', '8.5 2']
    .map((place, i) => {
      // The places run from the bottom row to the top one, left before right, so two full boxes
      // fill the bottom row.
      const [x, y] = place.split(' ')
      return `<rect x="${x}" y="${y}" width="5.5" height="5.5" fill="${i < full ? '#3d78c5' : '#c9d1de'}"/>`
    })
    .join('')

/** A circle that is filled by so many quarters. */
function quarters(full: number): string {
  const ring = `<circle cx="8" cy="8" r="6" fill="#fff" stroke="${BLACK}" stroke-width="1.2"/>`
  if (full === 0) return ring
  // A full turn needs its own case, because an arc that ends where it starts draws nothing.
  if (full === 4) return circle(BLACK)
  const end = ['', '14 8', '8 14', '2 8'][full]
  // The arc runs clockwise from the top, (8, 2), to `end`. Three quarters are 270 degrees, more
  // than half a turn, so the large-arc flag must be 1 there; otherwise the short way round would
  // be taken.
  return `${ring}<path d="M8 8V2A6 6 0 ${full > 2 ? 1 : 0} 1 ${end}z" fill="${BLACK}"/>`
}

/**
 * The position in a list is the index that `iconUrl` takes, so reordering a list changes which
 * icon a rule shows. `circle` is wrapped in a function of its own because `map` also passes the
 * index, which would end up in the markup as `more`.
 */
const SETS: Readonly<Record<IconSet, readonly string[]>> = {
  '3Arrows': [arrow(RED, 180), arrow(YELLOW, 90), arrow(GREEN, 0)],
  '3ArrowsGray': [180, 90, 0].map(turned => arrow(GREY, turned)),
  '3Flags': [RED, YELLOW, GREEN].map(flag),
  '3TrafficLights1': [RED, YELLOW, GREEN].map(color => circle(color)),
  '3TrafficLights2': [RED, YELLOW, GREEN].map(
    color =>
      `<rect x="1" y="1" width="14" height="14" rx="3" fill="${BLACK}"/><circle cx="8" cy="8" r="5" fill="${color}"/>`,
  ),
  '3Signs': [
    `<path d="M8 1l7 7-7 7-7-7z" fill="${RED}"/>`,
    `<path d="M8 1.5L15 14H1z" fill="${YELLOW}"/>`,
    circle(GREEN),
  ],
  '3Symbols': [circle(RED, white(CROSS)), circle(YELLOW, white(MARK)), circle(GREEN, white(CHECK))],
  '3Symbols2': [plain(CROSS, RED), plain(MARK, YELLOW), plain(CHECK, GREEN)],
  '4Arrows': [arrow(RED, 180), arrow(YELLOW, 135), arrow(YELLOW, 45), arrow(GREEN, 0)],
  '4ArrowsGray': [180, 135, 45, 0].map(turned => arrow(GREY, turned)),
  '4RedToBlack': [BLACK, GREY, PINK, RED].map(color => circle(color)),
  '4Rating': [1, 2, 3, 4].map(full => bars(4, full)),
  '4TrafficLights': [BLACK, RED, YELLOW, GREEN].map(color => circle(color)),
  '5Arrows': [arrow(RED, 180), arrow(YELLOW, 135), arrow(YELLOW, 90), arrow(YELLOW, 45), arrow(GREEN, 0)],
  '5ArrowsGray': [180, 135, 90, 45, 0].map(turned => arrow(GREY, turned)),
  '5Rating': [0, 1, 2, 3, 4].map(full => bars(4, full)),
  '5Quarters': [0, 1, 2, 3, 4].map(quarters),
  '3Stars': [0, 8, 16].map(star),
  '3Triangles': [
    `<path d="M2 5h12l-6 7z" fill="${RED}"/>`,
    `<path d="M2 6.5h12v3H2z" fill="${YELLOW}"/>`,
    `<path d="M2 11h12L8 4z" fill="${GREEN}"/>`,
  ],
  '5Boxes': [0, 1, 2, 3, 4].map(boxes),
}

/** The address of an icon's picture; none for an icon that the set doesn't have. */
export function iconUrl(set: IconSet, index: number): string | undefined {
  // `Object.hasOwn` keeps inherited names such as `toString` from counting as sets; an index
  // beyond the list gives undefined.
  const drawing = Object.hasOwn(SETS, set) ? SETS[set][index] : undefined
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="16" height="16">${drawing}</svg>`
  // The colours contain `#`, which would end the data of the URL if it weren't encoded.
  return drawing && `data:image/svg+xml,${encodeURIComponent(svg)}`
}
