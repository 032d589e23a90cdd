// The word processor: notes, captions, pictures in the text, pages, changes.
import { plainPage } from './parts'

/**
 * Later elements paint over earlier ones, so headerRow lays down its filled band first and the
 * outline and rules after it. Lines on the plain page run from x 8.5 to 15.5, which leaves 3.5 to
 * each edge, since the page covers 5 to 19. Strokes of length .01, as in tocdoc, show as dots only
 * if the styles give lines round or square caps. The bullets of mlist are two half arcs each,
 * because an SVG arc that ends where it starts draws nothing. imgWrapR is imgWrapL mirrored by 24
 * − x: the picture at 3 to 11.5 moves to 12.5 to 21, so change both together.
 */
export const documentDrawings: Record<string, string> = {
  footnote: `${plainPage}<path class="o" d="M8.5 7h7M8.5 10.5h7"/><path class="a" d="M8.5 17.5h7"/><path class="t" d="M8.5 14h3"/>`,
  endnote:
    '<path class="o" d="M8 3h9a2 2 0 0 1 2 2v11"/><rect x="4" y="6.5" width="11.5" height="14.5" rx="2"/><path class="a" d="M7.5 14h4.5M7.5 17.5h3"/>',
  tocdoc: `${plainPage}<path d="M8.5 8h3M8.5 12h4M8.5 16h2"/><path class="a" d="M15.5 8h.01M15.5 12h.01M15.5 16h.01"/>`,
  caption:
    '<rect x="4" y="3" width="16" height="11.5" rx="2"/><path class="o" d="m4.5 13 4.5-4.5 3 3 2.5-2.5 5 4.5"/><path class="a" d="M6.5 19h11"/>',
  navpane:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><path d="M11 4v16"/><path class="a" d="M6 8h2M6 12h2M6 16h2"/>',
  hfedit: `${plainPage}<path class="a" d="M8.5 6.5h7M8.5 17.5h7"/><path class="o" d="M8.5 10.5h7M8.5 13.5h7"/>`,
  imgInline: '<path d="M3 4h18M15 16h6M3 20h18"/><rect class="a" x="3" y="8" width="8.5" height="8" rx="1"/>',
  imgWrapL:
    '<path d="M3 4h18M15 9h6M15 14.5h6M3 20h18"/><rect class="a" x="3" y="8" width="8.5" height="8" rx="1"/>',
  imgWrapR:
    '<path d="M3 4h18M3 9h6M3 14.5h6M3 20h18"/><rect class="a" x="12.5" y="8" width="8.5" height="8" rx="1"/>',
  mailmerge:
    '<path class="o" d="M7 5h12a2 2 0 0 1 2 2v8"/><rect x="3" y="8.5" width="14" height="11" rx="2"/><path class="a" d="m3.5 10 6.5 5 6.5-5"/>',
  mlist:
    '<path d="M8 5h13M12 12h9M16 19h5"/><path class="a f" d="M3 5a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0zM7 12a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0zM11 19a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0z"/>',
  pagebreak:
    '<path d="M5 3v3.5a1.5 1.5 0 0 0 1.5 1.5h11A1.5 1.5 0 0 0 19 6.5V3M5 21v-3.5A1.5 1.5 0 0 1 6.5 16h11a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" stroke-dasharray="3 3" d="M3 12h18"/>',
  pageEdges:
    '<path d="M5 3v4.5A1.5 1.5 0 0 0 6.5 9h11A1.5 1.5 0 0 0 19 7.5V3M5 21v-4.5A1.5 1.5 0 0 1 6.5 15h11a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" stroke-dasharray="2 2.5" d="M3 12h18"/>',
  omega: '<path d="M4 20h5v-3a7.5 7.5 0 1 1 6 0v3h5"/>',
  orient:
    '<rect x="3" y="3" width="10" height="13" rx="1.5"/><path class="o" d="M7 19v.5A1.5 1.5 0 0 0 8.5 21h11a1.5 1.5 0 0 0 1.5-1.5v-7a1.5 1.5 0 0 0-1.5-1.5H16"/><path class="a" d="M16 4a3.5 3.5 0 0 1 3.5 3.5M17.5 6l2 2 1.5-2"/>',
  pgScroll:
    '<path d="M4 3v5.5A1.5 1.5 0 0 0 5.5 10h8A1.5 1.5 0 0 0 15 8.5V3M4 21v-5.5A1.5 1.5 0 0 1 5.5 14h8a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" d="M19.5 4v16M18 18.5l1.5 1.5 1.5-1.5M18 5.5 19.5 4 21 5.5"/>',
  headerRow:
    '<path class="a f o" d="M3 9.5h18V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M3 9.5h18"/><path class="o" d="M3 14.7h18"/>',
  evenColumns:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><path class="o" d="M9 4v16M15 4v16"/><path class="a" d="M5 12h2M11 12h2M17 12h2"/>',
  sumAbove:
    '<path d="M13 12V9.5H3.5l5.5 5.5-5.5 5.5H13V18"/><path class="a" d="M18.5 4v11.5M15.5 12.5l3 3 3-3"/>',
  sumLeft: '<path d="M20.5 12V9.5H11l5.5 5.5-5.5 5.5h9.5V18"/><path class="a" d="M3.5 5H15M12 2l3 3-3 3"/>',
  comments:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><path d="M13 4v16"/><path class="a" d="M15.8 8.5h2.6M15.8 12h2.6M15.8 15.5h2.6"/>',
  track:
    '<path d="M3 5.5h18M3 19.5h6"/><path class="d" d="M3 12.5h9"/><path class="a" d="m13 20 .8-3.2L19 11.5l2.5 2.5-5.3 5.2z"/>',
  wordcount:
    '<path d="M3 4.5h18M3 9.5h18M3 14.5h6M3 19.5h6"/><path class="a" d="M15 13.5l-1 7.5M19.5 13.5l-1 7.5M12.5 15.8h8M12 18.8h8"/>',
}
