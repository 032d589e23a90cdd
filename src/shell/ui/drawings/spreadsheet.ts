// The spreadsheet: sums, filters, rules, what a number looks like.
import { letter } from './parts'

/**
 * A small circle low at the left of the 24 by 24 frame. decInc and decDec both begin with it and
 * then set their letters at 7 and 15, so moving it shifts the point in both drawings.
 */
const dot = '<circle class="f" cx="4" cy="19.5" r="1.2"/>'

/**
 * Values are the inner markup only: svgIcon puts the svg element with its 24 by 24 view box around
 * them, so coordinates have to stay inside that frame. Shapes are painted in the order written,
 * which is why rules, pivot and freeze name the path to lie underneath before the outlines. The
 * starting table in icon-drawings doesn't spread these names; until addDrawings merges them,
 * icon('sum') gives an empty frame. An element hydrated before that is marked and stays empty. A
 * name that the table already holds is replaced by the merge.
 */
export const spreadsheetDrawings: Record<string, string> = {
  sum: '<path d="M18 7V4H6l7 8-7 8h12v-3"/>',
  filter: '<path d="M4 4.5h16a.8.8 0 0 1 .6 1.3L14.5 13v6.5l-5-2.5v-4L3.4 5.8A.8.8 0 0 1 4 4.5z"/>',
  filterOff:
    '<path d="M4 4.5h16a.8.8 0 0 1 .6 1.3L14.5 13v1M9.5 13v4l2 1M9.5 13 3.4 5.8A.8.8 0 0 1 4 4.5"/><path class="d" d="m15.5 16.5 5 5m0-5-5 5"/>',
  rules:
    '<path class="a f o" d="M3.5 9.5h9v5h-9z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M3 9.5h18M3 14.5h18M12.5 4v16"/>',
  validate:
    '<path d="M20 11V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h5M3 9h17M8.5 4v15"/><path class="a" d="m13 17 3 3 5.5-6"/>',
  dedupe:
    '<rect x="3" y="3.5" width="18" height="5" rx="1.5"/><rect class="o" x="3" y="12" width="10" height="5" rx="1.5"/><path class="d" d="m16 13 5 5M21 13l-5 5"/>',
  pivot:
    '<path class="a f o" d="M3 9h6v12H5a2 2 0 0 1-2-2zM9 3h10a2 2 0 0 1 2 2v4H9z"/><rect x="3" y="3" width="18" height="18" rx="2"/><path d="M3 9h18M9 3v18"/><path class="a" d="M12.5 17.5h5v-5M15.8 14.2l1.7-1.7 1.7 1.7"/>',
  refresh:
    '<path d="M20 11.5A8.2 8.2 0 0 0 5.5 7L3.5 9M4 12.5A8.2 8.2 0 0 0 18.5 17l2-2"/><path class="a" d="M3.5 4.5V9H8M20.5 19.5V15H16"/>',
  freeze:
    '<path class="a f o" d="M3 5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v4H9v12H5a2 2 0 0 1-2-2z"/><rect x="3" y="3" width="18" height="18" rx="2"/><path d="M3 9h18M9 3v18"/>',
  money:
    '<rect x="3" y="6" width="18" height="12" rx="2"/><circle cx="12" cy="12" r="2.8"/><path d="M6.5 10v4M17.5 10v4"/>',
  decInc: `${dot}${letter('O', 7, 12.5)}${letter('O', 15, 12.5, 1, 'a')}<path d="M7 6h12M16 3l3 3-3 3"/>`,
  decDec: `${dot}${letter('O', 7, 12.5)}${letter('O', 15, 12.5, 1, 'o')}<path d="M19 6H7M10 3 7 6l3 3"/>`,
  thousand:
    '<path d="M5.3 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9zM12 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9zM18.7 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9z"/><path class="a" d="M3 17.5v2h18v-2"/>',
  fillDown:
    '<rect class="a f" x="4" y="3" width="16" height="5.5" rx="1"/><path class="o" d="M4 11v9a1 1 0 0 0 1 1h1.5M20 11v9a1 1 0 0 1-1 1h-1.5"/><path d="M12 11.5V20M8.5 16.5 12 20l3.5-3.5"/>',
}
