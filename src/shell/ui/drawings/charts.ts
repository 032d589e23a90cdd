// Kinds of charts, for the screens that draw them.
export const chartDrawings: Record<string, string> = {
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
}
