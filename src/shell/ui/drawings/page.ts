// What is put into a page, the page itself, and finding things.
import { plainPage, tableGrid } from './parts'

/**
 * search and zoom repeat the same lens, a circle of radius 6.5 around 10.5, 10.5, and the plus in
 * zoom is centred on that point, not on the middle of the grid; move the lens and the plus has to
 * follow. table calls tableGrid without classes, so its frame gets no class attribute, while the
 * sheet icon passes p to fill the same grid. plus and minus here are 15 long, from 4.5 to 19.5,
 * and stand alone, unlike the 6 long signs that cells adds to rows and columns. The dots in
 * palette are strokes of length .01 and depend on line caps to be seen.
 */
export const pageDrawings: Record<string, string> = {
  table: tableGrid(),
  image:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><circle cx="8.5" cy="9.5" r="1.7"/><path d="m4 18.5 5-5 3 3 4-4 4.5 4.5"/>',
  link: '<path d="m11 7 1.8-1.8a4.2 4.2 0 0 1 6 6L17 13M13 17l-1.8 1.8a4.2 4.2 0 0 1-6-6L7 11M9.5 14.5l5-5"/>',
  hr: '<path class="o" d="M5 6h14M5 18h14"/><path class="a w" d="M3 12h18"/>',
  calendar:
    '<rect x="4" y="5" width="16" height="16" rx="2"/><path d="M4 10h16M8 3v4M16 3v4"/><rect class="a f" x="13" y="14" width="3.5" height="3.5" rx=".7"/>',
  search: '<circle cx="10.5" cy="10.5" r="6.5"/><path d="m15.5 15.5 5 5"/>',
  replace: '<path d="M4 8.5h15M15.5 5 19 8.5 15.5 12"/><path class="a" d="M20 16H5M8.5 12.5 5 16l3.5 3.5"/>',
  margins: `${plainPage}<path class="a t" stroke-dasharray="2 2" d="M8.5 3.5v17M15.5 3.5v17M5.5 7.5h13M5.5 16.5h13"/>`,
  size: '<rect x="9" y="3" width="12" height="13" rx="1.5"/><path class="a" d="M4 3v13M3 3h2M3 16h2M9 20h12M9 19v2M21 19v2"/>',
  zoom: '<circle cx="10.5" cy="10.5" r="6.5"/><path d="m15.5 15.5 5 5"/><path class="a" d="M10.5 7.7v5.6M7.7 10.5h5.6"/>',
  trash:
    '<path d="M4 6.5h16M9 6.5V4.5A1.5 1.5 0 0 1 10.5 3h3A1.5 1.5 0 0 1 15 4.5v2M6 6.5l.9 12.6A2 2 0 0 0 8.9 21h6.2a2 2 0 0 0 2-1.9L18 6.5"/><path class="o" d="M10 11v5.5M14 11v5.5"/>',
  plus: '<path d="M12 4.5v15M4.5 12h15"/>',
  minus: '<path d="M4.5 12h15"/>',
  layout:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><path d="M7 8.5h10" class="a"/><path d="M7 12.5h3.5M7 16h3.5M13.5 12.5H17M13.5 16H17" class="o"/>',
  align:
    '<path d="M4 3v18"/><rect x="7.5" y="5.5" width="13" height="4.5" rx="1"/><rect x="7.5" y="14" width="8" height="4.5" rx="1" class="a"/>',
  group:
    '<rect x="3.5" y="3.5" width="8" height="8" rx="1.5"/><rect x="12.5" y="12.5" width="8" height="8" rx="1.5" class="a"/><path d="M15 3.5h3.5a2 2 0 0 1 2 2V9M3.5 15v3.5a2 2 0 0 0 2 2H9" class="o"/>',
  footer:
    '<rect x="3" y="4.5" width="18" height="15" rx="2"/><path d="M6.5 16h3M11 16h2M16 16h1.5" class="a"/><path d="M7 8.5h10" class="o"/>',
  section:
    '<path d="M3.5 4.5h17" class="a"/><rect x="6" y="8" width="12" height="5" rx="1.2"/><rect x="6" y="15.5" width="12" height="5" rx="1.2" class="o"/>',
  valign:
    '<path d="M3 4h18M3 20h18"/><path d="M12 7.5v9M9.5 10 12 7.5l2.5 2.5M9.5 14l2.5 2.5 2.5-2.5" class="a"/>',
  outline:
    '<rect x="4" y="4" width="16" height="16" rx="2" class="w"/><rect x="8.5" y="8.5" width="7" height="7" rx="1" class="o"/>',
  media:
    '<rect x="3" y="5" width="18" height="14" rx="2"/><path d="M10 9.2v5.6l4.8-2.8z" class="a"/><path d="M6 5v14M18 5v14" class="o"/>',
  palette:
    '<path d="M12 3.5a8.5 8.5 0 1 0 0 17c1.3 0 2-.9 2-1.9 0-1.3-1-1.6-1-2.8 0-1 .8-1.8 1.9-1.8h2.4c1.8 0 3.2-1.4 3.2-3.2 0-4.1-3.8-7.3-8.5-7.3z"/><path d="M7.5 12.5h.01M9.5 8h.01M14.5 8h.01" class="w a"/>',
  play: '<path d="M7.5 5.2v13.6a.7.7 0 0 0 1.1.6l10.3-6.8a.7.7 0 0 0 0-1.2L8.6 4.6a.7.7 0 0 0-1.1.6z" class="f"/>',
  eraser:
    '<path d="m13.5 4.5 6 6a1.5 1.5 0 0 1 0 2.1L12 20H8.5l-4.6-4.6a1.5 1.5 0 0 1 0-2.1l7.5-8.8a1.5 1.5 0 0 1 2.1 0zM8 8.5l8 8M12 20h9"/>',
  restart: '<path d="M4.5 12.5A7.7 7.7 0 1 0 7 6.5L4.5 9"/><path d="M4.5 4v5h5"/>',
}
