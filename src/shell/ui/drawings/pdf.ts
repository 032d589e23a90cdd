// The PDF screen: viewing, marking, and work on whole pages and files.

import { readDrawing } from './language'
import { letter, plainPage, turnsInto } from './parts'

const redactedText =
  '<path class="o" d="M3 5h18M3 12h18M3 19h9"/><rect class="f" x="6" y="8.5" width="12" height="7" rx="1"/>'
const smallPage = '<path d="M13.5 13.5h4.5l3 3V21h-7.5z"/>'
const smallPageFirst = '<path d="M3 3h4.5l3 3v5H3z"/>'
const corners =
  '<path d="M3 8V5a2 2 0 0 1 2-2h3M16 3h3a2 2 0 0 1 2 2v3M21 16v3a2 2 0 0 1-2 2h-3M8 21H5a2 2 0 0 1-2-2v-3"/>'
const padlock = '<rect x="5" y="10.5" width="14" height="10.5" rx="2"/><path class="a" d="M12 14.5v2.5"/>'

export const pdfDrawings: Record<string, string> = {
  fitW: '<path d="M3.5 4v16M20.5 4v16"/><path class="a" d="M7 12h10M9.5 9.5 7 12l2.5 2.5M14.5 9.5 17 12l-2.5 2.5"/>',
  more: '<path class="f" d="M3.5 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0zM10.3 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0zM17.1 12a1.7 1.7 0 1 0 3.4 0 1.7 1.7 0 0 0-3.4 0z"/>',
  first: '<path d="m17.5 6-6 6 6 6M6.5 6v12"/>',
  prev: '<path d="m14.5 6-6 6 6 6"/>',
  next: '<path d="m9.5 6 6 6-6 6"/>',
  last: '<path d="m6.5 6 6 6-6 6M17.5 6v12"/>',
  check: '<path d="m4.5 12.5 5 5L19.5 6.5"/>',
  sidebar:
    '<path class="f o" d="M5 4h4v16H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M9 4v16"/>',
  rotCw: '<path d="M20 12.5a8 8 0 1 1-2.3-6.2L20 8.5"/><path d="M20 3.5v5h-5"/>',
  rotCcw: '<path d="M4 12.5a8 8 0 1 0 2.3-6.2L4 8.5"/><path d="M4 3.5v5h5"/>',
  pgOne: `${plainPage}<path class="a" d="m10.5 9.5 2-1.5v8"/>`,
  pgScroll:
    '<path d="M4 3v5.5A1.5 1.5 0 0 0 5.5 10h8A1.5 1.5 0 0 0 15 8.5V3M4 21v-5.5A1.5 1.5 0 0 1 5.5 14h8a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" d="M19.5 4v16M18 18.5l1.5 1.5 1.5-1.5M18 5.5 19.5 4 21 5.5"/>',
  fitP: `${corners}<rect class="a" x="8" y="7" width="8" height="10" rx="1"/>`,
  night: '<path d="M20.5 14.5A8.7 8.7 0 1 1 9.5 3.5a7 7 0 0 0 11 11z"/>',
  pointer: '<path d="m5 3.5 14 8.5-6.5 1.7-3.5 6z"/>',
  underline: '<path d="M7 3.5v7.5a5 5 0 0 0 10 0V3.5"/><path class="a" d="M5 20.5h14"/>',
  strike: `${letter('S', 7.2, 4, 2 * 0.8)}<path class="a" d="M3 12h18"/>`,
  note: '<path d="M5 4h14a1 1 0 0 1 1 1v9.5L14.5 20H5a1 1 0 0 1-1-1V5a1 1 0 0 1 1-1z"/><path d="M20 14.5h-4.5a1 1 0 0 0-1 1V20"/><path class="a" d="M8 8.5h8M8 12.5h4"/>',
  lineWidths: '<path class="t" d="M4 5.5h16"/><path d="M4 11h16"/><path class="w" d="M4 17.5h16"/>',
  pen: '<path d="m4 20 1-4.5L16.5 4 20 7.5 8.5 19z"/><path d="m13.5 7 3.5 3.5"/>',
  textbox: `<rect stroke-dasharray="3 2.5" x="3" y="4" width="18" height="16" rx="1"/>${letter('A', 9, 8)}`,
  field: '<rect x="3" y="7" width="18" height="10" rx="1.5"/><path class="a" d="M7 10v4"/>',
  sign: '<path d="M3 15.5c4-1 7-7 7.5-10 .3-2-1.5-2.5-2.3-.5-1.2 3-1.7 8.5-.2 10 1.5 1.5 3-4 4.5-3.5s0 3 1.5 3 1.5-2 3-1.5.5 1.5 4 1.5"/><path class="a" d="M3 20h18"/>',
  grid: '<rect x="3.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="3.5" y="13.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="13.5" width="7" height="7" rx="1.2"/>',
  mergeP:
    '<rect x="3" y="3" width="7" height="7" rx="1.2"/><rect x="14" y="3" width="7" height="7" rx="1.2"/><path class="o" d="M6.5 13v3a1.5 1.5 0 0 0 1.5 1.5M17.5 13v3a1.5 1.5 0 0 1-1.5 1.5"/><rect class="a" x="8.5" y="14" width="7" height="7" rx="1.2"/>',
  splitP:
    '<path d="M9 4H5a1.5 1.5 0 0 0-1.5 1.5v13A1.5 1.5 0 0 0 5 20h4M15 4h4a1.5 1.5 0 0 1 1.5 1.5v13A1.5 1.5 0 0 1 19 20h-4"/><path class="a" stroke-dasharray="3 2.5" d="M12 3v18"/>',
  extract:
    '<path d="M15 20.5a2 2 0 0 1-1.5.5H6a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h6.5l4.5 4.5V11"/><path d="M12 3v5h5"/><path class="a" d="M10.5 15.5h10.5M18 12.5l3 3-3 3"/>',
  compress: '<path d="M4 12h16"/><path class="a" d="M12 3v6M9 6.5l3 3 3-3M12 21v-6M9 17.5l3-3 3 3"/>',
  img2pdf: `<rect x="3" y="3.5" width="8" height="7.5" rx="1"/><path class="t" d="m4 10 2.5-2.5 2 1.5L10.5 7"/>${turnsInto}${smallPage}`,
  pdf2img: `${smallPageFirst}${turnsInto}<rect x="13" y="13.5" width="8" height="7.5" rx="1"/><path class="t" d="m14 20 2.5-2.5 2 1.5 2-2"/>`,
  eraser:
    '<path d="m13.5 4.5 6 6a1.5 1.5 0 0 1 0 2.1L12 20H8.5l-4.6-4.6a1.5 1.5 0 0 1 0-2.1l7.5-8.8a1.5 1.5 0 0 1 2.1 0z"/><path d="m8 8.5 8 8"/><path class="a" d="M12 20h9"/>',
  toc: '<path d="M3 5.5h6M3 12h9M3 18.5h4"/><path class="o" stroke-dasharray="0 3" d="M12.5 5.5h5M15.5 12h2M10.5 18.5h7"/><path class="a" d="M20.5 4.5v2M20.5 11v2M20.5 17.5v2"/>',
  lock: `${padlock}<path d="M8 10.5V7a4 4 0 0 1 8 0v3.5"/>`,
  unlock: `${padlock}<path d="M8 10.5V7a4 4 0 0 1 7.7-1.5"/>`,
  stampI:
    '<path d="M10 13.5c.5-2.5-1.5-4.3-1.5-6.7a3.5 3.5 0 0 1 7 0c0 2.4-2 4.2-1.5 6.7M5.5 13.5h13A1.5 1.5 0 0 1 20 15v2H4v-2a1.5 1.5 0 0 1 1.5-1.5z"/><path class="a" d="M4 20.5h16"/>',
  whiteout:
    '<path class="o" d="M3 5h18M3 12h18M3 19h18"/><rect class="p" x="6" y="8.5" width="12" height="7" rx="1"/>',
  redact: `${redactedText}<path class="o" d="M12 19h9"/>`,
  redactApply: `${redactedText}<path class="a" d="m14.5 19 2 2 4-4.5"/>`,
  shieldCheck:
    '<path d="M12 3c2.5 1.7 5 2.5 8 2.5V11c0 5-3 8-8 10-5-2-8-5-8-10V5.5c3 0 5.5-.8 8-2.5z"/><path class="a" d="m8.5 12 2.5 2.5 4.5-5"/>',
  pageNum: `${plainPage}<path class="o" d="M8.5 7h7M8.5 10.5h7"/><path class="a" d="m10.8 15 1.5-1v4.5"/>`,
  watermark: `${plainPage}${letter('A', 9, 8, 1, 'a')}`,
  flatten: '<path d="m12 12.5 9 4-9 4.5-9-4.5z"/><path class="a" d="M12 3v6.5M9 7l3 3 3-3"/>',
  pdf2doc: `${smallPageFirst}${turnsInto}<path d="M13 13.5h4.5l3.5 3V21h-8z"/><path class="t" d="M15 17.5h4M15 19.3h4"/>`,
  pdf2xls: `${smallPageFirst}${turnsInto}<rect x="13" y="13.5" width="8" height="7.5" rx="1"/><path class="t" d="M13 17.2h8M17 13.5V21"/>`,
  compareP:
    '<rect x="3" y="4" width="7.5" height="16" rx="1.5"/><rect x="13.5" y="4" width="7.5" height="16" rx="1.5"/><path d="M6 8.5h1.5M6 12h1.5M16.5 8.5H18"/><path class="a" d="M16.5 12H18"/>',
  bookmarkAdd:
    '<path d="M7.5 3h9A1.5 1.5 0 0 1 18 4.5V21l-6-4.5L6 21V4.5A1.5 1.5 0 0 1 7.5 3z"/><path class="a" d="M12 6.5v6M9 9.5h6"/>',
  ocr: corners + letter('A', 9, 8, 1, 'a'),
  batch:
    '<path class="o" d="M8 3h10.5A1.5 1.5 0 0 1 20 4.5V16"/><rect x="4" y="6.5" width="12" height="14.5" rx="2"/><path class="a" d="m7 14 2.3 2.3L13 12"/>',
  camera:
    '<path d="M5 7.5h2.5L9 5h6l1.5 2.5H19a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2H5a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2z"/><circle cx="12" cy="13" r="3.3"/>',
  read: readDrawing,
}
