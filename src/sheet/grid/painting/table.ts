// The drawn part of a sheet: a window of rows and columns around what is visible, and the frozen ones. Rows
// that stay in the window keep their elements; a cell is written only when its markup changed.
import { colName } from '../../../formula/addresses'
import { h } from '../../../shell/base/dom'
import { type Geometry, HEAD_H, HEAD_W } from '../../../workbook/places/geometry'
import { createLayers, type Layers, type Origin, originOf, PANES, type PaneName } from '../panes'
import { type CellMarkup, markupOf, type Painting, rowCells } from './row-markup'

/** The header row among the rows of a pane. */
const HEADER = -1

export interface TableWindow {
  rows: readonly number[]
  cols: readonly number[]
  frozenRows: readonly number[]
  frozenCols: readonly number[]
  origin: Origin
}

export interface Table {
  readonly element: HTMLTableElement
  readonly layers: Layers
  /** Draws a window. `anew` looks at what is drawn already, too: sizes or the sheet changed. */
  draw(window: TableWindow, painting: Painting, anew: boolean): void
  /** Paints the drawn cells again. */
  repaint(painting: Painting): void
  /** Marks the headers of the selected rows and columns. */
  markHeaders(row: (r: number) => boolean, column: (c: number) => boolean): void
}

interface DrawnRow {
  element: HTMLElement
  cells: readonly CellMarkup[]
}

interface Pane {
  name: PaneName
  /** Its rows begin with their number. */
  headed: boolean
  section: HTMLElement
  rows: Map<number, DrawnRow>
  /** What all rows have in common: columns and origin. */
  common: string
}

export function createTable(cornerTitle: string): Table {
  const sections = createLayers(pane => h(pane === 'main' || pane === 'left' ? 'tbody' : 'thead'))
  const panes: Pane[] = PANES.map(name => ({
    name,
    headed: name === 'left' || name === 'corner',
    section: sections[name],
    rows: new Map(),
    common: '',
  }))
  const element = h('table', { id: 'grid', role: 'presentation' }, Object.values(sections))
  let drawn: TableWindow | null = null

  const rowsOf = ({ name }: Pane, window: TableWindow) =>
    name === 'main' || name === 'left' ? window.rows : [HEADER, ...window.frozenRows]
  const columnsOf = ({ name }: Pane, window: TableWindow) =>
    name === 'main' || name === 'top' ? window.cols : window.frozenCols

  function cellsOf(pane: Pane, r: number, window: TableWindow, painting: Painting): CellMarkup[] {
    const columns = columnsOf(pane, window)
    return columns.length ? rowCells(painting, r, columns, originOf(pane.name, window.origin).x) : []
  }

  function headerCells(pane: Pane, window: TableWindow, { geometry }: Painting): string {
    const { x } = originOf(pane.name, window.origin)
    const corner = pane.headed ? `<th class="corner" title="${cornerTitle}"></th>` : ''
    return (
      corner +
      columnsOf(pane, window)
        .map(c => columnHead(geometry, c, x))
        .join('')
    )
  }

  function drawPane(pane: Pane, window: TableWindow, painting: Painting, anew: boolean): void {
    const { section, rows } = pane
    const { geometry } = painting
    const wanted = rowsOf(pane, window)
    const origin = originOf(pane.name, window.origin)
    const common = `${origin.x}:${origin.y}:${columnsOf(pane, window).join()}`
    if (common !== pane.common) {
      rows.clear()
      section.replaceChildren()
      pane.common = common
    }
    // Its columns may have other widths.
    const header = anew && rows.get(HEADER)
    if (header) header.element.innerHTML = headerCells(pane, window, painting)
    const kept = new Set(wanted)
    if (anew)
      for (const [r, row] of rows) {
        if (r === HEADER || !kept.has(r)) continue
        placeRow(pane, row.element, geometry, r, origin.y)
        update(pane, row, cellsOf(pane, r, window, painting))
      }
    const left = [...rows].filter(([r]) => !kept.has(r))
    for (const [r] of left) rows.delete(r)
    const missing: number[] = []
    for (const r of wanted) {
      if (rows.has(r)) continue
      // A row that left the window becomes one that comes in: most of its cells are as empty as they were.
      const [, free] = left.pop() ?? []
      if (!free) missing.push(r)
      else {
        placeRow(pane, free.element, geometry, r, origin.y)
        update(pane, free, cellsOf(pane, r, window, painting))
        rows.set(r, free)
      }
    }
    for (const [, row] of left) row.element.remove()
    if (!missing.length) return
    const made = missing.map(r => (r === HEADER ? [] : cellsOf(pane, r, window, painting)))
    const markup = missing.map(
      (r, i) =>
        `<tr>${r === HEADER ? headerCells(pane, window, painting) : inside(pane, made[i] ?? [])}</tr>`,
    )
    const next = section.childElementCount
    section.insertAdjacentHTML('beforeend', markup.join(''))
    for (const [i, r] of missing.entries()) {
      const element = section.children[next + i]
      if (!(element instanceof HTMLElement)) continue
      placeRow(pane, element, geometry, r, origin.y)
      rows.set(r, { element, cells: made[i] ?? [] })
    }
  }

  function repaintRow(pane: Pane, r: number, window: TableWindow, painting: Painting): void {
    const row = pane.rows.get(r)
    if (row) update(pane, row, cellsOf(pane, r, window, painting))
  }

  return {
    element,
    layers: sections,
    draw(window, painting, anew) {
      // A merge that begins above the window is drawn with the window's first row.
      const edges = new Set([drawn?.rows[0], window.rows[0]])
      drawn = window
      for (const pane of panes) {
        const stayed = [...edges].filter(r => r !== undefined && pane.rows.has(r))
        drawPane(pane, window, painting, anew)
        if (pane.name === 'main' || pane.name === 'left')
          for (const r of stayed) if (r !== undefined) repaintRow(pane, r, window, painting)
      }
    },
    repaint(painting) {
      if (!drawn) return
      for (const pane of panes)
        for (const r of pane.rows.keys()) if (r !== HEADER) repaintRow(pane, r, drawn, painting)
    },
    markHeaders(row, column) {
      for (const head of element.querySelectorAll<HTMLElement>('th')) {
        const { hr, hc } = head.dataset
        head.classList.toggle('hsel', hr ? row(Number(hr)) : hc ? column(Number(hc)) : false)
      }
    },
  }
}

const ROW_HEAD = `<th style="width:${HEAD_W}px"><b></b><span class="rz-r"></span></th>`

const inside = ({ headed }: Pane, cells: readonly CellMarkup[]): string =>
  (headed ? ROW_HEAD : '') + cells.map(markupOf).join('')

/** Writes what changed in the cells of a row. */
function update(pane: Pane, row: DrawnRow, cells: readonly CellMarkup[]): void {
  const { element, cells: old } = row
  const first = pane.headed ? 1 : 0
  row.cells = cells
  const isOther = (cell: CellMarkup, i: number) =>
    cell.before !== old[i]?.before || cell.after !== old[i]?.after
  // Many at once are written quicker than one by one.
  if (cells.length !== old.length || cells.filter(isOther).length > cells.length / 2) {
    while (element.childElementCount > first) element.lastElementChild?.remove()
    element.insertAdjacentHTML('beforeend', cells.map(markupOf).join(''))
    return
  }
  for (const [i, cell] of cells.entries()) {
    const was = old[i]
    const drawn = element.children[i + first]
    if (!was || !drawn) continue
    if (isOther(cell, i)) drawn.outerHTML = markupOf(cell)
    else if (cell.text !== was.text && drawn.firstElementChild)
      drawn.firstElementChild.textContent = cell.text
  }
}

function placeRow(pane: Pane, element: HTMLElement, geometry: Geometry, r: number, origin: number): void {
  const header = r === HEADER
  const height = header ? HEAD_H : geometry.rows.size(r)
  element.style.top = `${header ? 0 : geometry.y(r) - origin}px`
  element.style.height = `${height}px`
  if (header) return
  element.dataset.r = `${r}`
  element.className = height >= 21 ? '' : height < 13 ? 'sm xs' : 'sm'
  const head = pane.headed && element.firstElementChild
  if (!(head instanceof HTMLElement) || !head.firstElementChild) return
  head.dataset.hr = `${r}`
  head.classList.toggle('long', r > 99_998)
  head.firstElementChild.textContent = `${r + 1}`
}

const columnHead = (geometry: Geometry, c: number, origin: number): string =>
  `<th data-hc="${c}" style="left:${geometry.x(c) - origin}px;width:${geometry.cols.size(c)}px">` +
  `${colName(c)}<span class="rz-c"></span></th>`
