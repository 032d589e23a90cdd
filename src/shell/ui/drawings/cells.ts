// Cells and numbers: sums, sorting, rows and columns, number formats.
import { letter } from './parts'

/**
 * The bars cover y 3 to 7.5 and 16.5 to 21, so a band 9 high stays free between them. The sign
 * added after them is at most 6 high and keeps 1.5 clear on both sides.
 */
const rows =
  '<rect x="3" y="3" width="18" height="4.5" rx="1"/><rect x="3" y="16.5" width="18" height="4.5" rx="1"/>'
/**
 * The same measures turned on their side: the free band runs from x 7.5 to 16.5.
 */
const columns =
  '<rect x="3" y="3" width="4.5" height="18" rx="1"/><rect x="16.5" y="3" width="4.5" height="18" rx="1"/>'
/**
 * Centred on 12, 12 and reaching from 9 to 15 both ways, so one sign fits the gap of the rows and
 * of the columns alike.
 */
const plus = '<path class="a" d="M12 9v6M9 12h6"/>'
const minus = '<path class="d" d="M9 12h6"/>'
/**
 * Fills y 11.5 to 21 with its divider near the middle. The space above must stay empty, because
 * rowAbove puts its plus at y 2.5 to 8.5.
 */
const lowerRows = '<rect x="3" y="11.5" width="18" height="9.5" rx="1"/><path class="o" d="M3 16.2h18"/>'
/**
 * Mirror of the lower rows: it ends at y 12.5, and rowBelow puts its plus at 15.5 to 21.5.
 */
const upperRows = '<rect x="3" y="3" width="18" height="9.5" rx="1"/><path class="o" d="M3 7.8h18"/>'
/**
 * Starts at x 11.5, leaving the left side to the plus of colLeft, which ends at 8.5.
 */
const rightColumns = '<rect x="11.5" y="3" width="9.5" height="18" rx="1"/><path class="o" d="M16.2 3v18"/>'
const leftColumns = '<rect x="3" y="3" width="9.5" height="18" rx="1"/><path class="o" d="M7.8 3v18"/>'
/**
 * The head spans x 13.5 to 20.5, clear of the sort letters, which stand at 3.5 and are 6 wide.
 */
const downwards = '<path class="a" d="M17 4v16M13.5 16.5 17 20l3.5-3.5"/>'

/**
 * The values are bare SVG fragments without an enclosing svg element, so whoever shows them has to
 * supply the 24 × 24 view box and the styles for the classes. In the sort icons the letters are 8
 * high: placed at y 3 and 13 they fill 3 to 11 and 13 to 21, with a gap of 2.
 */
export const cellDrawings: Record<string, string> = {
  fx: '<path d="M12.5 4.5C10.5 3 8.7 4 8.3 6.5l-1.8 11c-.4 2.5-1.8 3.5-3.5 2.5M5 10h6.5"/><path class="a" d="m14 11.5 6.5 8M20.5 11.5l-6.5 8"/>',
  sortAZ: letter('A', 3.5, 3) + letter('Z', 3.5, 13) + downwards,
  sortZA: letter('Z', 3.5, 3) + letter('A', 3.5, 13) + downwards,
  split:
    '<path d="M9 4H5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h4M15 4h4a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-4"/><path class="o" stroke-dasharray="2 2.5" d="M12 3v18"/><path class="a" d="M9.5 12H6m0 0 2-2m-2 2 2 2M14.5 12H18m0 0-2-2m2 2-2 2"/>',
  merge:
    '<rect x="3" y="5" width="18" height="14" rx="2"/><path class="o" d="M12 5v2.5M12 16.5V19"/><path class="a" d="M5.5 12h4M7.5 10l2 2-2 2M18.5 12h-4M16.5 10l-2 2 2 2"/>',
  wrap: '<path d="M3 5h18M3 12h14.5a3.5 3.5 0 0 1 0 7H13M3 19h5"/><path class="a" d="m15 16.5-2.5 2.5 2.5 2.5"/>',
  alignTop: '<path d="M3 4h18"/><path class="a" d="M12 20V8.5M8 12.5l4-4 4 4"/>',
  alignMiddle:
    '<path d="M3 12h18"/><path class="a" d="M12 3v5.5M9.5 6.5 12 9l2.5-2.5M12 21v-5.5M9.5 17.5 12 15l2.5 2.5"/>',
  alignBottom: '<path d="M3 20h18"/><path class="a" d="M12 4v11.5M8 11.5l4 4 4-4"/>',
  border:
    '<rect x="3.5" y="3.5" width="17" height="17" rx="1"/><path class="o" stroke-dasharray="2 2.5" d="M12 5.5v13M5.5 12h13"/>',
  rowAbove: `${lowerRows}<path class="a" d="M12 2.5v6M9 5.5h6"/>`,
  rowBelow: `${upperRows}<path class="a" d="M12 15.5v6M9 18.5h6"/>`,
  colLeft: `${rightColumns}<path class="a" d="M5.5 9v6M2.5 12h6"/>`,
  colRight: `${leftColumns}<path class="a" d="M18.5 9v6M15.5 12h6"/>`,
  rowIns: rows + plus,
  rowDel: rows + minus,
  colIns: columns + plus,
  colDel: columns + minus,
  percent: '<path d="M18.5 5.5l-13 13"/><circle cx="7" cy="7" r="3"/><circle cx="17" cy="17" r="3"/>',
}
