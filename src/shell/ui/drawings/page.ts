// What is put into a page, the page itself, and finding things.
import { plainPage, tableGrid } from './parts'

export const pageDrawings: Record<string, string> = {
  table: tableGrid(),
  image:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><circle cx="8.5" cy="9.5" r="1.7"/><path d="m4 18.5 5-5 3 3 4-4 4.5 4.5"/>',
  link: '<path d="m11 7 1.8-1.8a4.2 4.2 0 0 1 6 6L17 13M13 17l-1.8 1.8a4.2 4.2 0 0 1-6-6L7 11M9.5 14.5l5-5"/>',
  pagebreak:
    '<path d="M5 3v3.5a1.5 1.5 0 0 0 1.5 1.5h11A1.5 1.5 0 0 0 19 6.5V3M5 21v-3.5A1.5 1.5 0 0 1 6.5 16h11a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" stroke-dasharray="3 3" d="M3 12h18"/>',
  hr: '<path class="o" d="M5 6h14M5 18h14"/><path class="a w" d="M3 12h18"/>',
  omega: '<path d="M4 20h5v-3a7.5 7.5 0 1 1 6 0v3h5"/>',
  calendar:
    '<rect x="4" y="5" width="16" height="16" rx="2"/><path d="M4 10h16M8 3v4M16 3v4"/><rect class="a f" x="13" y="14" width="3.5" height="3.5" rx=".7"/>',
  search: '<circle cx="10.5" cy="10.5" r="6.5"/><path d="m15.5 15.5 5 5"/>',
  replace: '<path d="M4 8.5h15M15.5 5 19 8.5 15.5 12"/><path class="a" d="M20 16H5M8.5 12.5 5 16l3.5 3.5"/>',
  margins: `${plainPage}<path class="a t" stroke-dasharray="2 2" d="M8.5 3.5v17M15.5 3.5v17M5.5 7.5h13M5.5 16.5h13"/>`,
  orient:
    '<rect x="3" y="3" width="10" height="13" rx="1.5"/><path class="o" d="M7 19v.5A1.5 1.5 0 0 0 8.5 21h11a1.5 1.5 0 0 0 1.5-1.5v-7a1.5 1.5 0 0 0-1.5-1.5H16"/><path class="a" d="M16 4a3.5 3.5 0 0 1 3.5 3.5M17.5 6l2 2 1.5-2"/>',
  size: '<rect x="9" y="3" width="12" height="13" rx="1.5"/><path class="a" d="M4 3v13M3 3h2M3 16h2M9 20h12M9 19v2M21 19v2"/>',
  zoom: '<circle cx="10.5" cy="10.5" r="6.5"/><path d="m15.5 15.5 5 5"/><path class="a" d="M10.5 7.7v5.6M7.7 10.5h5.6"/>',
  pageEdges:
    '<path d="M5 3v4.5A1.5 1.5 0 0 0 6.5 9h11A1.5 1.5 0 0 0 19 7.5V3M5 21v-4.5A1.5 1.5 0 0 1 6.5 15h11a1.5 1.5 0 0 1 1.5 1.5V21"/><path class="a" stroke-dasharray="2 2.5" d="M3 12h18"/>',
  trash:
    '<path d="M4 6.5h16M9 6.5V4.5A1.5 1.5 0 0 1 10.5 3h3A1.5 1.5 0 0 1 15 4.5v2M6 6.5l.9 12.6A2 2 0 0 0 8.9 21h6.2a2 2 0 0 0 2-1.9L18 6.5"/><path class="o" d="M10 11v5.5M14 11v5.5"/>',
  plus: '<path d="M12 4.5v15M4.5 12h15"/>',
  minus: '<path d="M4.5 12h15"/>',
}
