// Parts that several icons share: the page, the file badge, letters drawn as strokes. All icons stand on a
// 24 × 24 grid with a working field from 3 to 21; strokes only, without widths, caps or joins of their own.
// Classes change how a part is painted: f filled, o secondary, t thin, w wide, p filled with the panel
// colour, a accent, d danger.

type Letter = 'A' | 'Z' | 'Я' | 'S' | 'O'

/** Each in a cell 6 wide and 8 high. */
const letters: Record<Letter, string> = {
  A: 'm0 8 3-8 3 8M1.1 5.2h3.8',
  Z: 'M.4 0h5.2L.4 8h5.2',
  Я: 'M5.6 8V0H3.1a2.3 2.3 0 0 0 0 4.6h2.5M3.2 4.6.4 8',
  S: 'M5.5 1.7C5.1.6 4.2 0 3 0 1.6 0 .6.8.6 2.1.6 4.7 5.6 3.3 5.6 5.9 5.6 7.2 4.5 8 3.1 8 1.7 8 .7 7.3.3 6.2',
  O: 'M3 0a3 4 0 1 0 0 8 3 4 0 0 0 0-8z',
}

const tail = 'M3 8v.9c1.8 0 1.8 2.3-.5 2.3'

/** A letter with its upper left corner at x, y; `scale` also moves what belongs to it. */
export function letter(sign: Letter, x: number, y: number, scale = 1, classes = ''): string {
  return place(letters[sign], x, y, scale, classes)
}

/** Ş: the tail hangs below the cell. */
export function sCedilla(x: number, y: number, scale = 1): string {
  return letter('S', x, y, scale) + place(tail, x, y, scale, 'a')
}

/** Ö: the dots stand above the cell. */
export function oUmlaut(x: number, y: number, scale = 1, dots = ''): string {
  const dot = (dx: number) =>
    `<circle class="${`f ${dots}`.trim()}" cx="${round(x + dx * scale)}" cy="${round(y - 1.7 * scale)}" r="${round(0.75 * scale)}"/>`
  return letter('O', x, y, scale) + dot(1.7) + dot(4.3)
}

function place(path: string, x: number, y: number, scale: number, classes: string): string {
  const move = scale === 1 ? `translate(${x} ${y})` : `translate(${x} ${y}) scale(${scale})`
  return `<path${classes ? ` class="${classes}"` : ''} transform="${move}" d="${path}"/>`
}

const round = (value: number): number => Math.round(value * 100) / 100

const sheet = 'M14 3H7a2 2 0 0 0-2 2v14a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V8z'
const fold = '<path d="M14 3v5h5"/>'

/** A sheet with its corner folded over. */
export const page = `<path d="${sheet}"/>${fold}`
export const filledPage = `<path class="p" d="${sheet}"/>${fold}`

/** A band across the lower left of the page. */
export const badge = '<rect class="f" x="2.5" y="12" width="13" height="7" rx="1.5"/>'

/** Leads from something at the upper left to something at the lower right. */
export const turnsInto = '<path class="o" d="M12 5.5h2.5a3 3 0 0 1 3 3v2.5m-2-2 2 2 2-2"/>'

/** A plain upright sheet, for icons that fill it. */
export const plainPage = '<rect x="5" y="3" width="14" height="18" rx="2"/>'

export const tableGrid = (classes = ''): string =>
  `<rect${classes ? ` class="${classes}"` : ''} x="3" y="4" width="18" height="16" rx="2"/><path class="o" d="M3 9.3h18M3 14.7h18M9 4v16M15 4v16"/>`

/** A small page at the upper left, from which something is made. */
export const smallPageFirst = '<path d="M3 3h4.5l3 3v5H3z"/>'

/** Four corners around what fills the window. */
export const corners =
  '<path d="M3 8V5a2 2 0 0 1 2-2h3M16 3h3a2 2 0 0 1 2 2v3M21 16v3a2 2 0 0 1-2 2h-3M8 21H5a2 2 0 0 1-2-2v-3"/>'
