// Pages, marks and moves that the PDF screen shares with others.
import { readDrawing } from './language'
import { corners, letter, plainPage, smallPageFirst, turnsInto } from './parts'

/**
 * The page that img2pdf ends in, covering 13.5 to 21 both ways, which starts 2.5 below the arrow
 * tip at y 11. pdf2doc draws a slightly wider page of its own, from x 13, to hold text lines, so
 * edits here do not reach it.
 */
const smallPage = '<path d="M13.5 13.5h4.5l3 3V21h-7.5z"/>'
/**
 * Only the body and keyhole; lock and unlock add the shackle. Its legs stand at y 10.5, the top
 * edge of the body, so moving that edge leaves them floating or sunk in. lock brings both legs
 * down, at x 8 and 16, while unlock ends its arc at 15.7, 5.5 and has no right leg.
 */
const padlock = '<rect x="5" y="10.5" width="14" height="10.5" rx="2"/><path class="a" d="M12 14.5v2.5"/>'

/**
 * strike draws its S at scale 1.6, which makes it 9.6 wide, from x 7.2 to 16.8, and so centred on
 * 12. The scale is a transform, so the stroke grows with the letter unless the styles use a
 * non-scaling stroke. The leader in toc has dashes of length 0 every 3 units, which appear as dots
 * only with round or square line caps. more puts three dots of radius 1.7 into one path, with
 * centres at 5.2, 12 and 18.8; each is two half arcs. first and last mirror each other by 24 − x,
 * as do prev and next.
 */
export const signDrawings: Record<string, string> = {
  fitW: '<path d="M3.5 4v16M20.5 4v16"/><path class="a" d="M7 12h10M9.5 9.5 7 12l2.5 2.5M14.5 9.5 17 12l-2.5 2.5"/>',
  pgOne: `${plainPage}<path class="a" d="m10.5 9.5 2-1.5v8"/>`,
  splitP:
    '<path d="M9 4H5a1.5 1.5 0 0 0-1.5 1.5v13A1.5 1.5 0 0 0 5 20h4M15 4h4a1.5 1.5 0 0 1 1.5 1.5v13A1.5 1.5 0 0 1 19 20h-4"/><path class="a" stroke-dasharray="3 2.5" d="M12 3v18"/>',
  toc: '<path d="M3 5.5h6M3 12h9M3 18.5h4"/><path class="o" stroke-dasharray="0 3" d="M12.5 5.5h5M15.5 12h2M10.5 18.5h7"/><path class="a" d="M20.5 4.5v2M20.5 11v2M20.5 17.5v2"/>',
  pageNum: `${plainPage}<path class="o" d="M8.5 7h7M8.5 10.5h7"/><path class="a" d="m10.8 15 1.5-1v4.5"/>`,
  more: '<path class="f" d="M3.5 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0zM10.3 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0zM17.1 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0z"/>',
  first: '<path d="m17.5 6-6 6 6 6M6.5 6v12"/>',
  underline: '<path d="M7 3.5v7.5a5 5 0 0 0 10 0V3.5"/><path class="a" d="M5 20.5h14"/>',
  grid: '<rect x="3.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="3.5" y="13.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="13.5" width="7" height="7" rx="1.2"/>',
  prev: '<path d="m14.5 6-6 6 6 6"/>',
  next: '<path d="m9.5 6 6 6-6 6"/>',
  rotCw: '<path d="M20 12.5a8 8 0 1 1-2.3-6.2L20 8.5"/><path d="M20 3.5v5h-5"/>',
  textbox: `<rect stroke-dasharray="3 2.5" x="3" y="4" width="18" height="16" rx="1"/>${letter('A', 9, 8)}`,
  camera:
    '<path d="M5 7.5h2.5L9 5h6l1.5 2.5H19a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2z"/><circle cx="12" cy="13" r="3.3"/>',
  last: '<path d="m6.5 6 6 6-6 6M17.5 6v12"/>',
  check: '<path d="m4.5 12.5 5 5L19.5 6.5"/>',
  pen: '<path d="m4 20 1-4.5L16.5 4 20 7.5 8.5 19z"/><path d="m13.5 7 3.5 3.5"/>',
  field: '<rect x="3" y="7" width="18" height="10" rx="1.5"/><path class="a" d="M7 10v4"/>',
  read: readDrawing,
  fitP: `${corners}<rect class="a" x="8" y="7" width="8" height="10" rx="1"/>`,
  strike: `${letter('S', 7.2, 4, 2 * 0.8)}<path class="a" d="M3 12h18"/>`,
  note: '<path d="M5 4h14a1 1 0 0 1 1 1v9.5L14.5 20H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1z"/><path d="M20 14.5h-4.5a1 1 0 0 0-1 1V20"/><path class="a" d="M8 8.5h8M8 12.5h4"/>',
  lock: `${padlock}<path d="M8 10.5V7a4 4 0 0 1 8 0v3.5"/>`,
  sign: '<path d="M3 15.5c4-1 7-7 7.5-10 .3-2-1.5-2.5-2.3-.5-1.2 3-1.7 8.5-.2 10 1.5 1.5 3-4 4.5-3.5s0 3 1.5 3 1.5-2 3-1.5.5 1.5 4 1.5"/><path class="a" d="M3 20h18"/>',
  mergeP:
    '<rect x="3" y="3" width="7" height="7" rx="1.2"/><rect x="14" y="3" width="7" height="7" rx="1.2"/><path class="o" d="M6.5 13v3a1.5 1.5 0 0 0 1.5 1.5M17.5 13v3a1.5 1.5 0 0 1-1.5 1.5"/><rect class="a" x="8.5" y="14" width="7" height="7" rx="1.2"/>',
  img2pdf: `<rect x="3" y="3.5" width="8" height="7.5" rx="1"/><path class="t" d="m4 10 2.5-2.5 2 1.5L10.5 7"/>${turnsInto}${smallPage}`,
  pdf2doc: `${smallPageFirst}${turnsInto}<path d="M13 13.5h4.5l3.5 3V21h-8z"/><path class="t" d="M15 17.5h4M15 19.3h4"/>`,
  unlock: `${padlock}<path d="M8 10.5V7a4 4 0 0 1 7.7-1.5"/>`,
  bookmarkAdd:
    '<path d="M7.5 3h9A1.5 1.5 0 0 1 18 4.5V21l-6-4.5L6 21V4.5A1.5 1.5 0 0 1 7.5 3z"/><path class="a" d="M12 6.5v6M9 9.5h6"/>',
}
