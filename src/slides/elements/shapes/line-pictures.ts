// The rows of menus for lines draw the line that they make.
import type { LineEnd } from '../../../deck/elements'
import { svgIcon } from '../../../shell/ui/icons'

/**
 * The width goes into the drawing unchanged, so the rows differ as the lines will.
 */
export const widthPicture = (px: number): string =>
  svgIcon(`<path d="M2 12h20" stroke-width="${px}" stroke-linecap="butt"/>`)

const DASHES: Readonly<Record<string, string>> = {
  dash: '5 3',
  sysDot: '1.5 2.5',
  dashDot: '5 2.5 1.5 2.5',
  lgDash: '8 3',
}

/**
 * Null and names outside the table give 'none', a solid line.
 */
export const dashPicture = (dash: string | null): string =>
  svgIcon(
    `<path d="M2 12h20" stroke-width="2" stroke-linecap="butt" stroke-dasharray="${DASHES[dash ?? ''] ?? 'none'}"/>`,
  )

/**
 * Keyed by the end as a string, hence `true` for the plain arrowhead.
 */
const ENDS: Readonly<Record<string, string>> = {
  true: '<path class="f" d="M14.5 7.5 22 12l-7.5 4.5z"/>',
  oval: '<circle class="f" cx="18.5" cy="12" r="3.5"/>',
  diamond: '<path class="f" d="m18 7.5 4.5 4.5-4.5 4.5-4.5-4.5z"/>',
  arrow: '<path d="m16 7 5.5 5-5.5 5"/>',
}

export function endsPicture(start: LineEnd | null, end: LineEnd | null): string {
  const at = (kind: LineEnd | null) => ENDS[String(kind)] ?? ''
  // Both ends are drawn for the right side. The matrix turns x into 24 - x for the start, so a tip
  // at 22 lands at 2.
  return svgIcon(`<path d="M3 12h18"/>${at(end)}<g transform="matrix(-1 0 0 1 24 0)">${at(start)}</g>`)
}
