// The drawn part of a sheet: a window of rows and columns around what is visible, and the frozen ones. Rows
// that stay in the window keep their elements, also where they stand elsewhere now; a cell is written only when its
// markup changed.
import { colName } from '../../../formula/addresses'
import { h } from '../../../shell/base/dom'
import { type Geometry, HEAD_H, HEAD_W } from '../../../workbook/places/geometry'
import { createLayers, type Layers, type Origin, originOf, PANES, type PaneName } from '../panes'
import { type CellMarkup, markupOf, rowCells } from './row-markup'
import type { Painting } from './types'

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
  /** Its number, place and height as they were written last. */
  place: string
}

interface Pane {
  name: PaneName
  /** Its rows begin with their number. */
  headed: boolean
  section: HTMLElement
  rows: Map<number, DrawnRow>
  /** What all rows have in common: columns and origin. */
  common: string
  /** The markup of the column headers. */
  header: string
}

export function createTable(cornerTitle: string): Table {
  const sections = createLayers(pane => h(pane === 'main' || pane === 'left' ? 'tbody' : 'thead'))
  const panes: Pane[] = PANES.map(name => ({
    name,
    headed: name === 'left' || name === 'corner',
    section: sections[name],
    rows: new Map(),
    common: '',
    header: '',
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
    if (wanted[0] === HEADER && (anew || !rows.has(HEADER))) drawHeader(pane, window, painting)
    const kept = new Set(wanted)
    const cells = new Map<number, CellMarkup[]>()
    for (const r of wanted)
      if (r !== HEADER && (anew || !rows.has(r))) cells.set(r, cellsOf(pane, r, window, painting))
    const free = new Map([...rows].filter(([r]) => r !== HEADER && (anew || !kept.has(r))))
    for (const r of free.keys()) rows.delete(r)
    const missing: number[] = []
    for (const [r, row] of rowsFor(cells, free)) {
      if (!row) missing.push(r)
      else {
        placeRow(pane, row, geometry, r, origin.y)
        update(pane, row, cells.get(r) ?? [])
        rows.set(r, row)
      }
    }
    for (const { element } of free.values()) element.remove()
    if (!missing.length) return
    const markup = missing.map(r => `<tr>${inside(pane, cells.get(r) ?? [])}</tr>`)
    const next = section.childElementCount
    section.insertAdjacentHTML('beforeend', markup.join(''))
    for (const [i, r] of missing.entries()) {
      const element = section.children[next + i]
      if (!(element instanceof HTMLElement)) continue
      const row = { element, cells: cells.get(r) ?? [], place: '' }
      placeRow(pane, row, geometry, r, origin.y)
      rows.set(r, row)
    }
  }

  function drawHeader(pane: Pane, window: TableWindow, painting: Painting): void {
    const markup = headerCells(pane, window, painting)
    const row = pane.rows.get(HEADER) ?? {
      element: pane.section.appendChild(h('tr')),
      cells: [],
      place: '',
    }
    if (pane.rows.has(HEADER) && markup === pane.header) return
    pane.header = markup
    row.element.innerHTML = markup
    placeRow(pane, row, painting.geometry, HEADER, 0)
    pane.rows.set(HEADER, row)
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

const isOther = (a: CellMarkup, b: CellMarkup | undefined): boolean =>
  a.before !== b?.before || a.after !== b.after

const areSame = (a: readonly CellMarkup[], b: readonly CellMarkup[]): boolean =>
  a.length === b.length && a.every((cell, i) => cell.text === b[i]?.text && !isOther(cell, b[i]))

/** Equal rows have equal texts. */
const textOf = (cells: readonly CellMarkup[]): string =>
  cells.map(({ before, text, after }) => before + text + after).join('')

/**
 * Chooses for the cells of each row the drawn one that asks for the least writing, and takes it out of the `free` ones. Below
 * an inserted row all stand elsewhere, but look as they did.
 */
function rowsFor(
  cells: ReadonlyMap<number, readonly CellMarkup[]>,
  free: Map<number, DrawnRow>,
): Map<number, DrawnRow | undefined> {
  const chosen = new Map<number, DrawnRow | undefined>()
  const take = (r: number, from: number | undefined): void => {
    chosen.set(r, from === undefined ? undefined : free.get(from))
    if (from !== undefined) free.delete(from)
  }
  const changed: number[] = []
  for (const [r, now] of cells) {
    const own = free.get(r)
    if (own && areSame(now, own.cells)) take(r, r)
    else changed.push(r)
  }
  const byText = new Map<string, number>()
  // Only rows that are drawn anew may have gone elsewhere.
  if (changed.some(r => free.has(r))) for (const [r, row] of free) byText.set(textOf(row.cells), r)
  const others: number[] = []
  for (const r of changed) {
    const now = cells.get(r) ?? []
    const from = byText.size > 0 ? byText.get(textOf(now)) : undefined
    const row = from === undefined ? undefined : free.get(from)
    if (row && areSame(now, row.cells)) take(r, from)
    else others.push(r)
  }
  for (const r of others) if (free.has(r)) take(r, r)
  // Most cells of any other row are as empty as they were.
  for (const r of others) if (!chosen.has(r)) take(r, free.keys().next().value)
  return chosen
}

/** Writes what changed in the cells of a row. */
function update(pane: Pane, row: DrawnRow, cells: readonly CellMarkup[]): void {
  const { element, cells: old } = row
  const first = pane.headed ? 1 : 0
  row.cells = cells
  const others = cells.filter((cell, i) => isOther(cell, old[i])).length
  // Many at once are written quicker than one by one.
  if (cells.length !== old.length || others > cells.length / 2) {
    while (element.childElementCount > first) element.lastElementChild?.remove()
    element.insertAdjacentHTML('beforeend', cells.map(markupOf).join(''))
    return
  }
  for (const [i, cell] of cells.entries()) {
    const was = old[i]
    const drawn = element.children[i + first]
    if (!was || !drawn) continue
    if (isOther(cell, was)) drawn.outerHTML = markupOf(cell)
    else if (cell.text !== was.text && drawn.firstElementChild)
      drawn.firstElementChild.textContent = cell.text
  }
}

function placeRow(pane: Pane, row: DrawnRow, geometry: Geometry, r: number, origin: number): void {
  const header = r === HEADER
  const height = header ? HEAD_H : geometry.rows.size(r)
  const top = header ? 0 : geometry.y(r) - origin
  const place = `${r}:${top}:${height}`
  if (place === row.place) return
  row.place = place
  const { element } = row
  element.style.top = `${top}px`
  element.style.height = `${height}px`
  if (header) return
  element.dataset.r = `${r}`
  const size = height >= 21 ? '' : height < 13 ? 'sm xs' : 'sm'
  if (element.className !== size) element.className = size
  const head = pane.headed && element.firstElementChild
  if (!(head instanceof HTMLElement) || !head.firstElementChild) return
  head.dataset.hr = `${r}`
  head.classList.toggle('long', r > 99_998)
  head.firstElementChild.textContent = `${r + 1}`
}

const columnHead = (geometry: Geometry, c: number, origin: number): string =>
  `<th data-hc="${c}" style="left:${geometry.x(c) - origin}px;width:${geometry.cols.size(c)}px">` +
  `${colName(c)}<span class="rz-c"></span></th>`
