// Browsers can't scroll through a box of more than some 17 million px, and a sheet of a million rows is
// higher, more so when it is zoomed in. Such a sheet gets a shorter box. Small steps move it px by px as ever;
// a jump of the scroll bar goes to the same share of the sheet as of the box. `origin` is what the cells have
// to be moved up by to stand where the box is scrolled to.

/** In px of the screen. */
const LONGEST = 16_000_000

export interface ScrollSpace {
  /** Length of the box. */
  readonly length: number
  /** The origin after scrolling to a place of the box; `scroll` differs from it where the box ran out of room. */
  follow(scroll: number): { origin: number; scroll: number }
  /** How to reach a distance from the beginning of the sheet. */
  reach(distance: number): { origin: number; scroll: number }
}

/** All lengths are in px of the unzoomed grid. */
export function createScrollSpace(
  total: number,
  view: number,
  zoom: number,
  before?: { origin: number; scroll: number },
): ScrollSpace {
  const length = Math.min(total, Math.floor(LONGEST / zoom))
  const spare = total - length
  const last = Math.max(0, length - view)
  let { origin, scroll: at } = before ?? { origin: 0, scroll: 0 }
  const settle = (newOrigin: number, scroll: number) => {
    origin = Math.round(Math.min(Math.max(0, newOrigin), spare))
    at = scroll
    return { origin, scroll }
  }
  /** Sets the box where there is room in both directions; near the ends of the sheet, all the room there is. */
  const settleAnew = (distance: number) => {
    const rest = total - view - distance
    const room = last / 4
    if (distance < room) return settle(0, distance)
    if (rest < room) return settle(spare, last - rest)
    const scroll = Math.round(room + ((distance - room) / (total - view - 2 * room)) * (last - 2 * room))
    return settle(distance - scroll, scroll)
  }

  return {
    length,
    follow(scroll) {
      if (spare <= 0) return settle(0, scroll)
      if (Math.abs(scroll - at) > 4 * view) return settle((scroll / last) * spare, scroll)
      const runsOut = (scroll < view && origin > 0) || (scroll > last - view && origin < spare)
      return runsOut ? settleAnew(scroll + origin) : settle(origin, scroll)
    },
    reach(distance) {
      const target = Math.min(Math.max(0, distance), Math.max(0, total - view))
      if (spare <= 0) return settle(0, target)
      const scroll = target - origin
      return scroll > view && scroll < last - view ? settle(origin, scroll) : settleAnew(target)
    },
  }
}
