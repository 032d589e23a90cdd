// Signs of the interface, the kinds of text files, spelling and scripts.
import { letter, oUmlaut, page, sCedilla, turnsInto } from './parts'

/**
 * Kept outside the record because two names share it: the book entry here and the exported
 * readDrawing. The spine is drawn from y 6.5 to 20 at x 12, where the curves of both pages meet,
 * so moving one of them means moving the other.
 */
const openBook =
  '<path d="M12 6.5C10 5 7 4.5 3 4.5v13.5c4 0 7 .5 9 2 2-1.5 5-2 9-2V4.5c-4 0-7 .5-9 2zM12 6.5V20"/>'

/**
 * The translit icons put the first sign at 3, 3 and the second near 15, 13, which leaves the
 * middle to the arrow ending at 17.5, 11. The cedilla reaches 11.2 below the top of its cell, so
 * at full size from y 13 it would end at 24.2, off the grid. translit3 therefore starts at 12.5
 * with scale 0.8 and ends at about 21.5. In abcNew a scale of 1.25 makes each letter 7.5 wide,
 * filling x 3 to 10.5 and 13.5 to 21, and lifts the dots to about y 4.4. A letter outside the
 * Letter type needs its path added in parts first.
 */
export const languageDrawings: Record<string, string> = {
  caret: '<path d="m6 9 6 6 6-6"/>',
  close: '<path d="m5.5 5.5 13 13M18.5 5.5l-13 13"/>',
  comment:
    '<path d="M5 4h14a2 2 0 0 1 2 2v9a2 2 0 0 1-2 2h-7l-5 4v-4H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z"/><path class="o" d="M7.5 8.7h9M7.5 12.3h5"/>',
  txt: `${page}<path d="M8.5 12.5h7M8.5 16.5h7"/>`,
  csv: `${page}<path d="M8 11.5h8V18H8z"/><path class="o t" d="M10.7 11.5V18M13.3 11.5V18"/>`,
  html: `${page}<path class="a" d="m10 12-2.5 2.5L10 17M14 12l2.5 2.5L14 17"/>`,
  spell: `${letter('A', 3.5, 3, 1.4)}<path class="d" d="M3 19c1.5-2.2 3 2.2 4.5 0s3 2.2 4.5 0"/><path class="a" d="m14 13 2.5 2.5 4.5-5.5"/>`,
  translit: letter('A', 3, 3) + turnsInto + letter('Я', 15, 13),
  translit2: letter('Я', 3, 3) + turnsInto + letter('A', 15, 13),
  translit3: letter('S', 3, 3) + turnsInto + sCedilla(15, 12.5, 0.8),
  translit4: sCedilla(3, 3) + turnsInto + letter('S', 15, 13),
  abcNew: oUmlaut(3, 6.5, 1.25, 'a') + sCedilla(13.5, 6.5, 1.25),
  abcOld: `${oUmlaut(3, 5.5)}${turnsInto}${letter('O', 13, 13)}<path class="a" d="M21 12.5c-1.3.3-1.5 1.5-.8 2.5"/>`,
  abcTry: `<rect x="3" y="3" width="18" height="6" rx="1.5"/><rect x="3" y="12.5" width="18" height="8.5" rx="1.5"/><path class="o" d="M12 9v3.5"/><path class="t" d="M6 6h6M11.5 17h6"/>${oUmlaut(6, 15.7, 0.5)}`,
  settings:
    '<path d="M3 7h9.5M18 7h3M3 17h3M11.5 17H21"/><circle cx="15.2" cy="7" r="2.7"/><circle cx="8.8" cy="17" r="2.7"/>',
  nexterr:
    '<path d="M3 6h14"/><path class="d" d="M3 11c1.5-2.2 3 2.2 4.5 0s3 2.2 4.5 0 3 2.2 4.5 0"/><path class="a" d="M11 18h10M17.5 14.5 21 18l-3.5 3.5"/>',
  share:
    '<path d="M8 10H6.5a1.5 1.5 0 0 0-1.5 1.5v8A1.5 1.5 0 0 0 6.5 21h11a1.5 1.5 0 0 0 1.5-1.5v-8a1.5 1.5 0 0 0-1.5-1.5H16"/><path class="a" d="M12 15.5V3M8 7l4-4 4 4"/>',
  shareLink:
    '<circle cx="6" cy="12" r="3"/><circle cx="17.5" cy="5.8" r="2.8"/><circle cx="17.5" cy="18.2" r="2.8"/><path d="M8.7 10.5 15 7.1M8.7 13.5l6.3 3.4"/>',
  fwd: '<path d="M4 12h16M14 6l6 6-6 6"/>',
  up: '<path d="M12 20V4M6 10l6-6 6 6"/>',
  down: '<path d="M12 4v16M6 14l6 6 6-6"/>',
  kbd: '<rect x="3" y="5.5" width="18" height="13" rx="2"/><path d="M7 9.5h.01M10.3 9.5h.01M13.7 9.5h.01M17 9.5h.01M8 14.5h8"/>',
  book: openBook,
}

/**
 * The same string as the book entry, exported for the read icon in signs, so an edit to the
 * drawing changes both icons.
 */
export const readDrawing = openBook
