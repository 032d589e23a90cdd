// Files, the ways to and from them, and the clipboard.
import { badge, filledPage, page, tableGrid } from './parts'

/**
 * Order matters where class p is used, because it paints in the panel colour over whatever came
 * before. In logo the filled square must precede the page shape that is cut out of it. In pdf the
 * page comes first, then the badge across x 2.5 to 15.5 and y 12 to 19, then three small marks at
 * y 14.8 to 16.2, which would vanish under the badge if drawn earlier. Their stroke is switched
 * off so that they keep their exact size. The plus of newfile starts at y 11.5, below the fold,
 * which ends at 8. redo is undo mirrored by 24 − x, so 3.5 becomes 20.5.
 */
export const fileDrawings: Record<string, string> = {
  doc: `${filledPage}<path class="t" d="M8.5 11.5h7M8.5 14.5h7M8.5 17.5h4"/>`,
  sheet: tableGrid('p'),
  slides:
    '<rect class="p" x="3" y="4" width="18" height="12" rx="2"/><path d="M12 16v4M8 20h8"/><path d="M8 12.5V11M12 12.5v-5M16 12.5V9.5"/>',
  logo: '<rect class="f" x="3" y="3" width="18" height="18" rx="5"/><path class="p" stroke="none" d="M9 6.5h4.5L17 10v6.5a1 1 0 0 1-1 1H9a1 1 0 0 1-1-1v-9a1 1 0 0 1 1-1z"/>',
  folder: '<path d="M3 7a2 2 0 0 1 2-2h4l2.5 3H19a2 2 0 0 1 2 2v7a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2z"/>',
  save: '<path d="M6 4h9.5L20 8.5V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z"/><path d="M8 4v4.5h6V4M7.5 20v-6.5h9V20"/>',
  saveas:
    '<path d="M11 20H6a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h9l4 4v2.5"/><path d="M8 4v4.5h6V4"/><path class="a" d="m13.5 20.5.8-3.3 5-5 2.5 2.5-5 5z"/>',
  newfile: `${page}<path class="a" d="M12 11.5v6M9 14.5h6"/>`,
  print:
    '<path d="M7 8V3h10v5M7 17H5a2 2 0 0 1-2-2v-5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v5a2 2 0 0 1-2 2h-2"/><path d="M7 14h10v7H7z"/>',
  pdf: `${page}${badge}<path class="p" stroke="none" d="M4.5 14.8h2v1.4h-2zM8 14.8h2v1.4H8zM11.5 14.8h2v1.4h-2z"/>`,
  home: '<path d="m3 11.5 9-8 9 8"/><path d="M5.5 9.5V20h13V9.5"/><path d="M10 20v-5.5h4V20"/>',
  info: '<circle cx="12" cy="12" r="9"/><path d="M12 11v5.5"/><circle class="f" cx="12" cy="7.7" r="1.1"/>',
  back: '<path d="M20 12H4M10 6l-6 6 6 6"/>',
  undo: '<path d="M8 4.5 3.5 9 8 13.5"/><path d="M3.5 9H15a5 5 0 0 1 0 10h-4"/>',
  history:
    '<path d="M4 4.5V9h4.5"/><path d="M4.6 9A8.5 8.5 0 1 1 3.5 13"/><path class="a" d="M12 8v4.8l3.2 2"/>',
  redo: '<path d="M16 4.5 20.5 9 16 13.5"/><path d="M20.5 9H9a5 5 0 0 0 0 10h4"/>',
  cut: '<circle cx="6.5" cy="17.5" r="2.8"/><circle cx="17.5" cy="17.5" r="2.8"/><path d="M8 15 16.5 3.5M16 15 7.5 3.5"/>',
  copy: '<rect x="8" y="8" width="12" height="13" rx="2"/><path class="o" d="M5 16a1 1 0 0 1-1-1V5a2 2 0 0 1 2-2h9a1 1 0 0 1 1 1"/>',
  paste:
    '<path d="M9 5H7a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V7a2 2 0 0 0-2-2h-2"/><rect x="9" y="3" width="6" height="4" rx="1"/><path class="a" d="M9 12h6M9 16h4"/>',
}
