// The PDF screen: viewing, marking, and work on whole pages and files.
import { corners, letter, plainPage, smallPageFirst, turnsInto } from './parts'

/**
 * The bar comes after the text lines and hides the middle one from x 6 to 18, so only 3 units show
 * at each end. The last line stops at x 12 on purpose for its two users: redact continues it to
 * 21, while redactApply sets a tick there from 14.5 to 20.5. Lengthening it would run it through
 * the tick.
 */
const redactedText =
  '<path class="o" d="M3 5h18M3 12h18M3 19h9"/><rect class="f" x="6" y="8.5" width="12" height="7" rx="1"/>'

/**
 * whiteout uses the same bar as the redaction icons but with class p, so the text seems erased
 * instead of blacked out; it too must follow the lines it covers. The converting icons are built
 * in three steps: small page at the upper left, arrow, then the result from x 13 and y 13.5 to the
 * corner at 21, 21. The arrow tip at y 11 leaves 2.5 free above the result. The letter in
 * watermark and ocr is 6 by 8, so placing it at 9, 8 centres it on 12, 12.
 */
export const pdfDrawings: Record<string, string> = {
  sidebar:
    '<path class="f o" d="M5 4h4v16H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M9 4v16"/>',
  rotCcw: '<path d="M4 12.5a8 8 0 1 0 2.3-6.2L4 8.5"/><path d="M4 3.5v5h5"/>',
  night: '<path d="M20.5 14.5A8.7 8.7 0 1 1 9.5 3.5a7 7 0 0 0 11 11z"/>',
  pointer: '<path d="m5 3.5 14 8.5-6.5 1.7-3.5 6z"/>',
  lineWidths: '<path class="t" d="M4 5.5h16"/><path d="M4 11h16"/><path class="w" d="M4 17.5h16"/>',
  extract:
    '<path d="M15 20.5a2 2 0 0 1-1.5.5H6a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h6.5l4.5 4.5V11"/><path d="M12 3v5h5"/><path class="a" d="M10.5 15.5h10.5M18 12.5l3 3-3 3"/>',
  compress: '<path d="M4 12h16"/><path class="a" d="M12 3v6M9 6.5l3 3 3-3M12 21v-6M9 17.5l3-3 3 3"/>',
  pdf2img: `${smallPageFirst}${turnsInto}<rect x="13" y="13.5" width="8" height="7.5" rx="1"/><path class="t" d="m14 20 2.5-2.5 2 1.5 2-2"/>`,
  stampI:
    '<path d="M10 13.5c.5-2.5-1.5-4.3-1.5-6.7a3.5 3.5 0 0 1 7 0c0 2.4-2 4.2-1.5 6.7M5.5 13.5h13A1.5 1.5 0 0 1 20 15v2H4v-2a1.5 1.5 0 0 1 1.5-1.5z"/><path class="a" d="M4 20.5h16"/>',
  whiteout:
    '<path class="o" d="M3 5h18M3 12h18M3 19h18"/><rect class="p" x="6" y="8.5" width="12" height="7" rx="1"/>',
  redact: `${redactedText}<path class="o" d="M12 19h9"/>`,
  redactApply: `${redactedText}<path class="a" d="m14.5 19 2 2 4-4.5"/>`,
  shieldCheck:
    '<path d="M12 3c2.5 1.7 5 2.5 8 2.5V11c0 5-3 8-8 10-5-2-8-5-8-10V5.5c3 0 5.5-.8 8-2.5z"/><path class="a" d="m8.5 12 2.5 2.5 4.5-5"/>',
  watermark: `${plainPage}${letter('A', 9, 8, 1, 'a')}`,
  flatten: '<path d="m12 12.5 9 4-9 4.5-9-4.5z"/><path class="a" d="M12 3v6.5M9 7l3 3 3-3"/>',
  pdf2xls: `${smallPageFirst}${turnsInto}<rect x="13" y="13.5" width="8" height="7.5" rx="1"/><path class="t" d="M13 17.2h8M17 13.5V21"/>`,
  compareP:
    '<rect x="3" y="4" width="7.5" height="16" rx="1.5"/><rect x="13.5" y="4" width="7.5" height="16" rx="1.5"/><path d="M6 8.5h1.5M6 12h1.5M16.5 8.5H18"/><path class="a" d="M16.5 12H18"/>',
  ocr: corners + letter('A', 9, 8, 1, 'a'),
  batch:
    '<path class="o" d="M8 3h10.5A1.5 1.5 0 0 1 20 4.5V16"/><rect x="4" y="6.5" width="12" height="14.5" rx="2"/><path class="a" d="m7 14 2.3 2.3L13 12"/>',
}
