// The pages of a sheet as they go to paper: the cells as the grid paints them, charts over them, header and footer.
import { MAXC, MAXR } from '../../formula/addresses'
import { esc, h } from '../../shell/base/dom'
import { cellUnder, pointIn, storedPlaces } from '../../workbook/charts/chart-places'
import { picturesOn } from '../../workbook/luggage/picture-places'
import { createAxis } from '../../workbook/places/axis'
import type { Geometry } from '../../workbook/places/geometry'
import { type PageFacts, pageText } from '../../workbook/print/page-texts'
import type { SheetPage } from '../../workbook/print/pages'
import { type PrintedSheet, printedSheet } from '../../workbook/print/printed-part'
import type { PageTexts, SheetPrintSettings } from '../../workbook/tool-records'
import { display } from '../../workbook/values/display'
import { drawChart } from '../charts/draw-chart'
import { createPainting } from '../grid/painting/painting'
import { markupOf, rowCells } from '../grid/painting/row-markup'
import { naturalHeight, type RowTexts } from '../grid/painting/texts/natural-heights'
import { addressOf } from '../pictures/picture-layer'
import type { SheetScreen } from '../screen/screen'

/** How a sheet of the workbook parts into pages, with the heights that its rows have on the screen. */
export function planSheet(
  screen: SheetScreen,
  si: number,
  settings?: SheetPrintSettings,
): PrintedSheet | null {
  const { workbook, evaluation, grid } = screen
  const sheet = workbook.sheets[si]
  // An index without a sheet gives null, so callers have to expect a missing plan.
  if (!sheet) return null
  const texts: RowTexts = {
    sheet,
    columns: evaluation.extent(si).cols,
    // Row heights come from the texts as shown, so the values are computed and formatted, not
    // taken raw from the cells.
    display: (r, c, cell) => display(evaluation.value(si, r, c), cell.s),
    measure: grid.measure,
  }
  // Settings passed in win over the stored ones; the setup dialog counts pages this way before
  // anything is saved. Heights are worked out row by row, when the callback is asked.
  return printedSheet(sheet, si, evaluation, r => naturalHeight(texts, r), settings ?? sheet.print)
}

/** One element for each page; `facts` tells of the whole job and where this sheet begins in it. */
export function paperPages(
  screen: SheetScreen,
  si: number,
  { plan, geometry }: PrintedSheet,
  facts: Omit<PageFacts, 'sheet'>,
): HTMLElement[] {
  const { workbook, evaluation, hooks, grid } = screen
  const sheet = workbook.sheets[si]
  if (!sheet) return []
  const { paper, scale, pages } = plan
  const { margins } = paper
  const settings = sheet.print ?? {}
  // Drawn once for the whole sheet, in sheet coordinates; each page then picks the ones that touch
  // it.
  const charts = chartsOf()
  // The last column over all pages, not of one page: only pages that end there may let texts run
  // on.
  const lastColumn = Math.max(...pages.map(({ cols }) => cols.at(-1)?.[0] ?? 0))

  return pages.map((page, at) => {
    // Sizes before scaling, with the repeated rows and columns counted in.
    const [w, high] = [sizeOf(page.titleCols) + sizeOf(page.cols), sizeOf(page.titles) + sizeOf(page.rows)]
    // A part 500 wide at scale 0.8 takes 400; in a room of 700 it moves 150 to the right. One
    // wider than the room stays at the margin.
    const centred = settings.hc ? Math.max(0, (paper.room.w - w * scale) / 2) : 0
    // Long texts run on beyond the last column, as on the screen; a print area ends where it was set.
    const isOpen = !settings.area && page.cols.at(-1)?.[0] === lastColumn
    // Width and height are set before the transform shrinks them, so the room is divided by the
    // scale: 700 at scale 0.5 needs a box of 1400. The offsets left and top are paper pixels and
    // aren't scaled.
    const cells = h('div', {
      class: 'paper-cells',
      style: {
        left: `${margins.left + centred}px`,
        top: `${margins.top}px`,
        width: `${isOpen ? Math.max(w, (paper.room.w - centred) / scale) : w}px`,
        height: `${high}px`,
        transform: `scale(${scale})`,
      },
      html: besideTitles(page),
    })
    // facts.page is the number of this sheet's first page: with 4, its pages are 4, 5, 6 and so
    // on.
    const own: PageFacts = { ...facts, page: facts.page + at, sheet: sheet.name }
    return h(
      'div',
      { class: 'paper-page', style: { width: `${paper.w}px`, height: `calc(${paper.h}px - 1px)` } },
      edge('top', settings.header, own),
      cells,
      edge('bottom', settings.footer, own),
    )
  })

  function edge(side: 'top' | 'bottom', texts: PageTexts | undefined, own: PageFacts): HTMLElement | null {
    if (!texts) return null
    const distance = side === 'top' ? margins.header : margins.footer
    // All three places get a span even when empty, so the middle text stays the second of three.
    return h(
      'div',
      {
        class: 'paper-edge',
        style: { [side]: `${distance}px`, left: `${margins.left}px`, right: `${margins.right}px` },
      },
      [texts.l, texts.c, texts.r].map(text => h('span', null, pageText(text ?? '', own))),
    )
  }

  /** Repeated columns stand at the left of the others; their texts end where they do. */
  function besideTitles(page: SheetPage): string {
    const content = cellsMarkup(page) + chartsMarkup(page)
    const width = sizeOf(page.titleCols)
    if (width === 0) return content
    const block = (left: number, right: string, html: string) =>
      `<div class="paper-block" style="left:${left}px;${right}">${html}</div>`
    // The repeated columns are painted as if they were the page's own, by the same method; their
    // block has a fixed width, while the one beside it reaches to the right edge.
    const titles = cellsMarkup({ ...page, cols: page.titleCols, titleCols: [] })
    return block(0, `width:${width}px`, titles) + block(width, 'right:0', content)
  }

  function cellsMarkup(page: SheetPage): string {
    // Repeated rows come first, in the order in which placesOn stacks them.
    const rows = [...page.titles, ...page.rows]
    const cols = page.cols.map(([c]) => c)
    const [first = 0] = cols
    const places = placesOn(page)
    // Paper has no frozen panes, so all rows and columns go in as ordinary ones.
    const window = {
      rows: rows.map(([r]) => r),
      cols,
      origin: { x: 0, y: 0 },
      frozenRows: [],
      frozenCols: [],
    }
    const view = {
      sheet: sheet ?? screen.sheet,
      workbook,
      current: si,
      evaluation,
      hooks,
      showFormulas: screen.showFormulas,
    }
    // The fields after the spread replace those of the screen, so they have to stay behind it: no
    // buttons and no mark are painted on paper.
    const painting = {
      ...createPainting(view, places, window, grid.measure),
      button: () => null,
      marked: undefined,
    }
    const body = rows.map(([r, height]) => {
      // The left edge of the page's first column is passed along, as x still counts from the start
      // of the sheet.
      const cells = rowCells(painting, r, cols, geometry.x(first)).map(markupOf).join('')
      return `<tr${height < 13 ? ' class="xs"' : ''} style="top:${places.rows.start(r)}px;height:${height}px">${cells}</tr>`
    })
    return `<table class="paper-grid${settings.grid ? '' : ' nogrid'}"><tbody>${body.join('')}</tbody></table>`
  }

  /** Only the rows of the page take room. What stands left of it isn't there to draw a line between. */
  function placesOn({ rows, cols, titles }: SheetPage): Geometry {
    // Rows have size 0 unless they are on this page. With row 0 repeated and rows 40 and 41
    // following, each 20 high, row 40 starts at 20 and row 41 at 40.
    const own = createAxis(MAXR + 1, 0, new Map([...titles, ...rows]))
    // For a page that starts at column 5 this is column 4; for one that starts at 0 it is -1,
    // which matches no column.
    const before = (cols[0]?.[0] ?? 0) - 1
    const { x } = geometry
    const y = (row: number) => own.start(row)
    return {
      ...geometry,
      rows: own,
      cols: {
        ...geometry.cols,
        count: MAXC + 1,
        size: c => (c === before ? 0 : geometry.cols.size(c)),
      },
      y,
      // Has to be replaced along with y: the rect that came with the spread belongs to the rows of
      // the whole sheet.
      rect: ({ r1, c1, r2, c2 }) => ({ x: x(c1), y: y(r1), w: x(c2 + 1) - x(c1), h: y(r2 + 1) - y(r1) }),
    }
  }

  function chartsOf() {
    const owner = sheet ?? screen.sheet
    const stored = storedPlaces(owner)
    // Pictures are brought into the same form as charts and stand before them in the list, so
    // their markup comes first too. One without an address keeps its place but draws nothing.
    const pictures = picturesOn(owner, geometry).map(({ part, rect }) => {
      const address = addressOf(workbook, part)
      return { ...rect, svg: address && `<img src="${esc(address)}" alt="" style="width:100%;height:100%">` }
    })
    const charts = owner.charts.map(chart => {
      // The stored position is turned into the cell under it and then into a point of the printed
      // geometry, so a chart stays at its cell where sizes differ from the stored ones.
      const { x, y } = pointIn(geometry, cellUnder(stored, chart.x, chart.y))
      return { x, y, w: chart.w, h: chart.h, svg: drawChart(screen, chart, si) }
    })
    return [...pictures, ...charts]
  }

  function chartsMarkup({ rows, cols, titles }: SheetPage): string {
    // The page's part of the sheet without its repeated lines. A chart that crosses a page break
    // passes the filter for both pages; one that merely touches an edge doesn't.
    const [left, top] = [geometry.x(cols[0]?.[0] ?? 0), geometry.y(rows[0]?.[0] ?? 0)]
    const [right, bottom] = [left + sizeOf(cols), top + sizeOf(rows)]
    return charts
      .filter(
        chart => chart.x < right && chart.x + chart.w > left && chart.y < bottom && chart.y + chart.h > top,
      )
      .map(({ x, y, w, h: high, svg }) => {
        // Charts move down by the repeated rows: y 1050 on a page from 1000 with 20 of titles
        // gives 70. Repeated columns aren't added, as besideTitles shifts the whole block. A chart
        // begun on an earlier page gets a negative offset.
        const place = `left:${x - left}px;top:${y - top + sizeOf(titles)}px;width:${w}px;height:${high}px`
        return `<div class="paper-chart" style="${esc(place)}">${svg}</div>`
      })
      .join('')
  }
}

/**
 * Each line is a pair of index and size; an empty list gives 0, which besideTitles takes to mean
 * no repeated columns.
 */
const sizeOf = (lines: SheetPage['rows']): number => lines.reduce((sum, [, size]) => sum + size, 0)
