// Tables and charts: both stand in frames, which can't be turned.

import { onSheet, WORKBOOK } from '../../../../charts/files/chart-workbook'
import { CHART_TYPE, chartXml } from '../../../../charts/files/write-chart'
import { kindOf } from '../../../../charts/kinds'
import type { CellLook, ChartElement, SlideElement, TableElement } from '../../../../deck/elements'
import { cellColors } from '../../../../deck/tables/cell-colors'
import { leastHeights } from '../../../../deck/tables/heights'
import { type RoleStyle, roleStyle } from '../../../../deck/text/role-style'
import type { TextParagraph } from '../../../../deck/text/types'
import { chartLook } from '../../../../deck/themes/palette'
import type { DeckTheme } from '../../../../deck/themes/types'
import { emu } from '../../markup'
import type { Page } from '../page'
import { solidXml } from './fills'
import { placeXml, sizeXml } from './geometry'
import { lockXml, nameXml } from './shapes'
import { parasXml } from './text'

const GRAPHICS = 'http://schemas.openxmlformats.org/drawingml/2006'

/** A frame around what stands in it: a table, or a reference to a chart. */
export const frameXml = (page: Page, el: SlideElement, id: number, uri: string, content: string): string =>
  [
    `<p:graphicFrame><p:nvGraphicFramePr>${nameXml(page, el, id)}<p:cNvGraphicFramePr>`,
    `${lockXml(el, 'graphicFrameLocks', ' noGrp="1"')}</p:cNvGraphicFramePr><p:nvPr/></p:nvGraphicFramePr>`,
    `<p:xfrm>${placeXml(el)}${sizeXml(el)}</p:xfrm>`,
    `<a:graphic><a:graphicData uri="${GRAPHICS}/${uri}">${content}</a:graphicData></a:graphic></p:graphicFrame>`,
  ].join('')

/**
 * Writes the chart as a part of its own and returns just the frame that refers to it. Two links
 * are made: from the chart to its workbook and from the page to the chart.
 */
export function chartFrameXml(page: Page, el: ChartElement, id: number): string {
  // nameOf is called apart from its draft, so it can't rely on `this`.
  const { file, theme, nameOf, workbooks } = page.draft
  const part = nameOf('ppt/charts/chart1.xml')
  const { cats, series } = el.chart
  // A chart without series gets one empty series, and missing names and values are filled in, so
  // what follows always has a series to work on.
  const shown = {
    cats,
    series: series.length
      ? series.map(({ name = '', vals = [], ...look }) => ({ name, vals, ...look }))
      : [{ name: '', vals: [] }],
  }
  // One call gives both the data for the chart's XML and the sheet behind it. The sheet is only
  // noted under its part name here.
  const { data, sheet } = onSheet(shown, kindOf(el.chart).isNumbered === true)
  const book = nameOf(WORKBOOK)
  workbooks.set(book, sheet)
  const { palette, font, color } = chartLook(theme, el.fill)
  const ground = { ...(el.fill && { fill: el.fill }), font, color, size: 14 }
  file.add(
    part,
    chartXml({ ...el.chart, workbook: file.relate(part, 'package', book) }, data, palette, ground),
    CHART_TYPE,
  )
  const link = file.relate(page.part, 'chart', part)
  return frameXml(page, el, id, 'chart', `<c:chart xmlns:c="${GRAPHICS}/chart" r:id="${link}"/>`)
}

/** Shares of a whole as lengths that add up to it. */
function shared(whole: number, shares: readonly number[]): number[] {
  // Rounds the running sum and not each share, so errors don't pile up: thirds of 100 give 33, 34
  // and 33. No length is below 1, and what that adds is taken from the next: shares 0 and 1 of 100
  // give 1 and 99.
  let [sum, used] = [0, 0]
  return shares.map(share => {
    sum += share
    const length = Math.max(1, Math.round(whole * sum) - used)
    used += length
    return length
  })
}

const equal = (count: number): number[] => Array.from({ length: count }, () => 1 / count)

export function tableXml(page: Page, el: TableElement, id: number): string {
  // A table without rows is written as a single empty cell.
  const rows = el.rows.length ? el.rows : [['']]
  const columns = Math.max(1, ...rows.map(row => row.length))
  // Own widths count only when there is one for each column; otherwise all columns are equal.
  const widths = shared(emu(el.w), el.colW?.length === columns ? el.colW : equal(columns))
  const least = leastHeights({ ...el, rows })
  // The heights become shares of their sum, so the rounded rows still add up to the whole. Heights
  // of 30 and 60 are shares of 1/3 and 2/3. The 1 avoids a division by zero.
  const whole = least.reduce((sum, height) => sum + height, 0)
  const heights = shared(
    emu(whole),
    least.map(height => height / (whole || 1)),
  )
  const merges = mergesOf(el, rows.length, columns)
  const written = rows.map((row, at) => {
    // Runs over the columns and not over the row, so short rows are filled up with empty cells.
    // Cells hidden by a merge are written too, as the format wants one for each column.
    const cells = widths.map((_, column) =>
      cellXml(page, el, at, column, row[column] ?? '', merges.get(`${at},${column}`) ?? ''),
    )
    return `<a:tr h="${heights[at]}">${cells.join('')}</a:tr>`
  })
  // Both are on unless the deck says false outright.
  const look = `<a:tblPr firstRow="${Number(el.header !== false)}" bandRow="${Number(el.band !== false)}"/>`
  const grid = widths.map(width => `<a:gridCol w="${width}"/>`).join('')
  return frameXml(
    page,
    el,
    id,
    'table',
    `<a:tbl>${look}<a:tblGrid>${grid}</a:tblGrid>${written.join('')}</a:tbl>`,
  )
}

/** The attributes of merged cells, by row and column. */
function mergesOf({ merge = [] }: TableElement, rowCount: number, columnCount: number): Map<string, string> {
  const found = new Map<string, string>()
  for (const [row, column, rows, columns] of merge) {
    // A merge ends at the edge of the table: three rows from row 2 of a table with four are cut to
    // two. What is left of a single cell is no merge.
    const [down, across] = [Math.min(rows, rowCount - row), Math.min(columns, columnCount - column)]
    if (down <= 1 && across <= 1) continue
    for (let r = 0; r < down; r++)
      for (let c = 0; c < across; c++) {
        // For two by two, the first cell gets gridSpan and rowSpan, its right neighbour rowSpan
        // and hMerge, the one below gridSpan and vMerge, and the last hMerge and vMerge.
        const own = [
          c === 0 && across > 1 ? ` gridSpan="${across}"` : '',
          r === 0 && down > 1 ? ` rowSpan="${down}"` : '',
          c > 0 ? ' hMerge="1"' : '',
          r > 0 ? ' vMerge="1"' : '',
        ]
        // Where merges overlap, the later one wins.
        found.set(`${row + r},${column + c}`, own.join(''))
      }
  }
  return found
}

/** The text of a cell by its paragraphs, with the looks that its place in the table gives it. */
export function cellText(
  el: TableElement,
  row: number,
  column: number,
  lines: readonly string[],
  theme: DeckTheme,
): { paras: TextParagraph[]; style: RoleStyle } {
  const look: CellLook = el.cs?.[`${row},${column}`] ?? {}
  // Ink and weight come from the cell's place and its own look together; cellXml asks the same
  // function for the ground.
  const { ink, bold } = cellColors(el, [row, column], look, theme)
  // An empty line in a bold cell keeps an empty run, since only a run can carry the weight here.
  // The ink replaces the colour of the role's style.
  return {
    paras: lines.map(line => ({
      runs: line || bold ? [{ t: line, ...(bold && { b: true }) }] : [],
      align: look.al,
    })),
    style: { ...roleStyle(el, theme), color: ink },
  }
}

function cellXml(
  page: Page,
  el: TableElement,
  row: number,
  column: number,
  text: string,
  merge: string,
): string {
  const { theme } = page.draft
  const look: CellLook = el.cs?.[`${row},${column}`] ?? {}
  const { ground } = cellColors(el, [row, column], look, theme)
  const { paras, style } = cellText(el, row, column, text.split('\n'), theme)
  // The borders must come in this order and before the fill. Each side is named even without
  // lines, so that it is plainly off. 12700 EMU are one point.
  const line = ['lnL', 'lnR', 'lnT', 'lnB'].map(side =>
    el.line === 'none'
      ? `<a:${side} w="12700"><a:noFill/></a:${side}>`
      : `<a:${side} w="12700" cap="flat" cmpd="sng" algn="ctr">${solidXml(el.line ?? theme.colors.tableLine)}<a:prstDash val="solid"/></a:${side}>`,
  )
  // The deck lists left, top, right, bottom. The usual insets are 0.1 inch at the sides and 0.05
  // above and below.
  const [left, top, right, bottom] = el.ins?.map(emu) ?? [91_440, 45_720, 91_440, 45_720]
  return [
    `<a:tc${merge}><a:txBody><a:bodyPr/><a:lstStyle/>${parasXml(paras, style, page)}</a:txBody>`,
    `<a:tcPr marL="${left}" marR="${right}" marT="${top}" marB="${bottom}" anchor="${look.va ?? 'ctr'}">`,
    `${line.join('')}${ground === 'none' ? '<a:noFill/>' : solidXml(ground)}</a:tcPr></a:tc>`,
  ].join('')
}
