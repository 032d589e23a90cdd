// Cells and numbers: sums, sorting, rows and columns, number formats.
import { letter } from './parts'

const rows =
  '<rect x="3" y="3" width="18" height="4.5" rx="1"/><rect x="3" y="16.5" width="18" height="4.5" rx="1"/>'
const columns =
  '<rect x="3" y="3" width="4.5" height="18" rx="1"/><rect x="16.5" y="3" width="4.5" height="18" rx="1"/>'
const plus = '<path class="a" d="M12 9v6M9 12h6"/>'
const minus = '<path class="d" d="M9 12h6"/>'
const lowerRows = '<rect x="3" y="11.5" width="18" height="9.5" rx="1"/><path class="o" d="M3 16.2h18"/>'
const upperRows = '<rect x="3" y="3" width="18" height="9.5" rx="1"/><path class="o" d="M3 7.8h18"/>'
const rightColumns = '<rect x="11.5" y="3" width="9.5" height="18" rx="1"/><path class="o" d="M16.2 3v18"/>'
const leftColumns = '<rect x="3" y="3" width="9.5" height="18" rx="1"/><path class="o" d="M7.8 3v18"/>'
const downwards = '<path class="a" d="M17 4v16M13.5 16.5 17 20l3.5-3.5"/>'
const dot = '<circle class="f" cx="4" cy="19.5" r="1.2"/>'

export const cellDrawings: Record<string, string> = {
  sum: '<path d="M18 7V4H6l7 8-7 8h12v-3"/>',
  fx: '<path d="M12.5 4.5C10.5 3 8.7 4 8.3 6.5l-1.8 11c-.4 2.5-1.8 3.5-3.5 2.5M5 10h6.5"/><path class="a" d="m14 11.5 6.5 8M20.5 11.5l-6.5 8"/>',
  sortAZ: letter('A', 3.5, 3) + letter('Z', 3.5, 13) + downwards,
  sortZA: letter('Z', 3.5, 3) + letter('A', 3.5, 13) + downwards,
  filter: '<path d="M4 4.5h16a.8.8 0 0 1 .6 1.3L14.5 13v6.5l-5-2.5v-4L3.4 5.8A.8.8 0 0 1 4 4.5z"/>',
  filterOff:
    '<path d="M4 4.5h16a.8.8 0 0 1 .6 1.3L14.5 13v1M9.5 13v4l2 1M9.5 13 3.4 5.8A.8.8 0 0 1 4 4.5"/><path class="d" d="m15.5 16.5 5 5m0-5-5 5"/>',
  rules:
    '<path class="a f o" d="M3.5 9.5h9v5h-9z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M3 9.5h18M3 14.5h18M12.5 4v16"/>',
  validate:
    '<path d="M20 11V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2v11a2 2 0 0 0 2 2h5M3 9h17M8.5 4v15"/><path class="a" d="m13 17 3 3 5.5-6"/>',
  dedupe:
    '<rect x="3" y="3.5" width="18" height="5" rx="1.5"/><rect class="o" x="3" y="12" width="10" height="5" rx="1.5"/><path class="d" d="m16 13 5 5M21 13l-5 5"/>',
  split:
    '<path d="M9 4H5a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h4M15 4h4a2 2 0 0 1 2 2v12a2 2 0 0 1-2 2h-4"/><path class="o" stroke-dasharray="2 2.5" d="M12 3v18"/><path class="a" d="M9.5 12H6m0 0 2-2m-2 2 2 2M14.5 12H18m0 0-2-2m2 2-2 2"/>',
  chart: '<path d="M3.5 3.5v17h17"/><path class="a w" d="M8.5 16.5v-4M13 16.5v-9M17.5 16.5v-6"/>',
  chartBar: '<path d="M3.5 3.5v17h17"/><path class="a w" d="M7.5 7.5h6M7.5 12h11M7.5 16.5h4"/>',
  chartLine: '<path d="M3.5 3.5v17h17"/><path class="a" d="m7 15.5 4-5 3.5 3 5.5-7"/>',
  chartArea:
    '<path class="a f o" d="M7 20v-6l4-4.5 3.5 2.5L20 6v14z"/><path d="M3.5 3.5v17h17"/><path class="a" d="m7 14 4-4.5 3.5 2.5L20 6"/>',
  chartStacked:
    '<path d="M3.5 3.5v17h17"/><path class="a w" d="M8.5 16.5v-3M13 16.5v-5M17.5 16.5v-4"/><path class="w o" d="M8.5 10v-.5M13 8V5.5M17.5 9V7"/>',
  chartScatter: '<path d="M3.5 3.5v17h17"/><path class="a w" d="M8.5 15v0M11 9.5v0M14.5 13v0M18.5 6.5v0"/>',
  chartPie:
    '<path d="M20.5 14.5A9 9 0 1 1 9.5 3.8V14.5z"/><path class="a" d="M13.5 3a8 8 0 0 1 7.5 7.5h-7.5z"/>',
  chartDoughnut:
    '<circle cx="12" cy="12" r="9"/><circle cx="12" cy="12" r="3.8"/><path class="a" d="M12 3v5.2M19.8 16.5l-4.5-2.6"/>',
  pivot:
    '<path class="a f o" d="M3 9h6v12H5a2 2 0 0 1-2-2zM9 3h10a2 2 0 0 1 2 2v4H9z"/><rect x="3" y="3" width="18" height="18" rx="2"/><path d="M3 9h18M9 3v18"/><path class="a" d="M12.5 17.5h5v-5M15.8 14.2l1.7-1.7 1.7 1.7"/>',
  refresh:
    '<path d="M20 11.5A8.2 8.2 0 0 0 5.5 7L3.5 9M4 12.5A8.2 8.2 0 0 0 18.5 17l2-2"/><path class="a" d="M3.5 4.5V9H8M20.5 19.5V15H16"/>',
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
  headerRow:
    '<path class="a f o" d="M3 9.5h18V6a2 2 0 0 0-2-2H5a2 2 0 0 0-2 2z"/><rect x="3" y="4" width="18" height="16" rx="2"/><path d="M3 9.5h18"/><path class="o" d="M3 14.7h18"/>',
  evenColumns:
    '<rect x="3" y="4" width="18" height="16" rx="2"/><path class="o" d="M9 4v16M15 4v16"/><path class="a" d="M5 12h2M11 12h2M17 12h2"/>',
  sumAbove:
    '<path d="M13 12V9.5H3.5l5.5 5.5-5.5 5.5H13V18"/><path class="a" d="M18.5 4v11.5M15.5 12.5l3 3 3-3"/>',
  sumLeft: '<path d="M20.5 12V9.5H11l5.5 5.5-5.5 5.5h9.5V18"/><path class="a" d="M3.5 5H15M12 2l3 3-3 3"/>',
  rowIns: rows + plus,
  rowDel: rows + minus,
  colIns: columns + plus,
  colDel: columns + minus,
  freeze:
    '<path class="a f o" d="M3 5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v4H9v12H5a2 2 0 0 1-2-2z"/><rect x="3" y="3" width="18" height="18" rx="2"/><path d="M3 9h18M9 3v18"/>',
  percent: '<path d="M18.5 5.5l-13 13"/><circle cx="7" cy="7" r="3"/><circle cx="17" cy="17" r="3"/>',
  money:
    '<rect x="3" y="6" width="18" height="12" rx="2"/><circle cx="12" cy="12" r="2.8"/><path d="M6.5 10v4M17.5 10v4"/>',
  decInc: `${dot}${letter('O', 7, 12.5)}${letter('O', 15, 12.5, 1, 'a')}<path d="M7 6h12M16 3l3 3-3 3"/>`,
  decDec: `${dot}${letter('O', 7, 12.5)}${letter('O', 15, 12.5, 1, 'o')}<path d="M19 6H7M10 3 7 6l3 3"/>`,
  thousand:
    '<path d="M5.3 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9zM12 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9zM18.7 4.5a2.2 4.5 0 1 0 0 9 2.2 4.5 0 0 0 0-9z"/><path class="a" d="M3 17.5v2h18v-2"/>',
}
