// The workbook behind a chart: other programs open it when somebody wants to change the numbers. It is made from what the
// chart shows, and the chart learns in which cells that stands.

import { draftPackage } from '../../office/package/package-draft'
import { attr, deep, kid, kids } from '../../office/xml'
import { XML_DECLARATION, xmlText } from '../../office/xml-text'
import type { ChartData } from '../chart-model'
import { numbersOf } from '../data'

type Value = string | number | undefined

export interface ChartSheet {
  rows: readonly (readonly Value[])[]
  /** How the numbers of each column look: dates and shares are to stay what they are. */
  formats: readonly (string | undefined)[]
}

export const WORKBOOK_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'
/** Where presentations keep them. */
export const WORKBOOK = 'ppt/embeddings/workbook1.xlsx'
const SHEET = 'Sheet1'
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const CONTENT = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

/** The cells for the data of a new chart, and the data with the places that it has there. */
export function onSheet(data: ChartData, isScatter: boolean): { data: ChartData; sheet: ChartSheet } {
  const { cats, series } = data
  const columns = [
    [undefined, ...((isScatter && numbersOf(cats)) || cats)],
    ...series.map(({ name, vals }) => [name, ...vals.map(value => value ?? undefined)]),
  ]
  return {
    data: {
      ...data,
      series: series.map((each, at) => ({
        ...each,
        ...(each.name && { nameRef: titlePlace(at) }),
        ...(cats.length && { catRef: place(0, cats.length) }),
        ...(each.vals.length && { valRef: place(at + 1, each.vals.length) }),
      })),
    },
    sheet: { rows: rowsOf(columns), formats: [] },
  }
}

/**
 * The cells for a chart: names in the first column, then a column for each series. Undefined for charts that need more
 * than that, which then stay as they are.
 */
export function sheetOf(chart: Element): ChartSheet | undefined {
  const series = deep(chart, 'c:ser').map(element => ({
    title: kid(element, 'c:tx'),
    names: kid(element, 'c:cat') ?? kid(element, 'c:xVal'),
    values: kid(element, 'c:val') ?? kid(element, 'c:yVal'),
  }))
  const [first] = series
  if (!first || needsMore(chart, series)) return undefined
  const columns = [
    [undefined, ...valuesOf(first.names)],
    ...series.map(({ title, values }) => [valuesOf(title)[0], ...valuesOf(values)]),
  ]
  const formats = [first.names, ...series.map(({ values }) => values)].map(
    holder => kid(listIn(holder), 'c:formatCode')?.textContent ?? undefined,
  )
  for (const [at, { title, names, values }] of series.entries()) {
    refer(title, () => titlePlace(at))
    refer(names, count => place(0, count))
    refer(values, count => place(at + 1, count))
  }
  return { rows: rowsOf(columns), formats }
}

function rowsOf(columns: ChartSheet['rows']): ChartSheet['rows'] {
  const height = Math.max(...columns.map(column => column.length))
  return Array.from({ length: height }, (_, row) => columns.map(column => column[row]))
}

const titlePlace = (series: number): string => `${SHEET}!$${letters(series + 1)}$1`
/** Below the titles. */
const place = (column: number, count: number): string =>
  `${SHEET}!$${letters(column)}$2:$${letters(column)}$${count + 1}`

interface Series {
  title: Element | undefined
  names: Element | undefined
  values: Element | undefined
}

/** Series with names of their own, names in several rows, sizes of bubbles, errors or labels from cells. */
function needsMore(chart: Element, series: readonly Series[]): boolean {
  const cellsIn = (holder: Element | undefined): number => deep(holder, 'c:f').length
  const known = series.flatMap(({ title, names, values }) => [title, names, values])
  const names = new Set(series.map(one => JSON.stringify(valuesOf(one.names))))
  return (
    names.size > 1 ||
    cellsIn(chart) > known.reduce((sum, holder) => sum + cellsIn(holder), 0) ||
    ['c:multiLvlStrRef', 'c:bubbleSize', 'c15:f'].some(name => deep(chart, name).length > 0)
  )
}

const LISTS = ['c:strCache', 'c:numCache', 'c:strLit', 'c:numLit']
const listIn = (holder: Element | undefined): Element | undefined =>
  LISTS.flatMap(name => deep(holder, name))[0]
const countOf = (list: Element): number => Number(attr(kid(list, 'c:ptCount'), 'val')) || 0

function valuesOf(holder: Element | undefined): Value[] {
  const list = listIn(holder)
  if (!list) return [kid(holder, 'c:v')?.textContent ?? undefined]
  const values: Value[] = Array.from({ length: countOf(list) }, () => undefined)
  const isNumber = list.nodeName.startsWith('c:num')
  for (const point of kids(list, 'c:pt')) {
    const text = kid(point, 'c:v')?.textContent ?? ''
    values[Number(attr(point, 'idx'))] = isNumber && Number.isFinite(Number(text)) ? Number(text) : text
  }
  return values
}

/** Values that stood for themselves become a memory of the cells. */
function refer(holder: Element | undefined, address: (count: number) => string): void {
  const list = listIn(holder)
  if (!holder || !list) return
  const make = (name: string, ...content: (Element | string)[]) => {
    const element = holder.ownerDocument.createElementNS(list.namespaceURI, name)
    element.append(...content)
    return element
  }
  const kind = list.nodeName.startsWith('c:num') ? 'c:num' : 'c:str'
  const place = make('c:f', address(countOf(list)))
  holder.replaceChildren(make(`${kind}Ref`, place, make(`${kind}Cache`, ...kids(list))))
}

function letters(column: number): string {
  const before = Math.floor(column / 26)
  return `${before ? letters(before - 1) : ''}${String.fromCharCode(65 + (column % 26))}`
}

/** The plain look, without which some readers open nothing, and one for each column. */
function stylesXml(formats: ChartSheet['formats']): string {
  const FIRST = 164
  const codes = formats.map(
    (code = 'General', i) => `<numFmt numFmtId="${FIRST + i}" formatCode="${xmlText(code)}"/>`,
  )
  const looks = formats.map((_, i) => `<xf numFmtId="${FIRST + i}" xfId="0" applyNumberFormat="1"/>`)
  return `${XML_DECLARATION}<styleSheet xmlns="${MAIN}"><numFmts count="${codes.length}">${codes.join('')}</numFmts><fonts count="1"><font><sz val="11"/><name val="Calibri"/></font></fonts><fills count="1"><fill><patternFill patternType="none"/></fill></fills><borders count="1"><border><left/><right/><top/><bottom/><diagonal/></border></borders><cellStyleXfs count="1"><xf/></cellStyleXfs><cellXfs count="${looks.length + 1}"><xf xfId="0"/>${looks.join('')}</cellXfs></styleSheet>`
}

export function writeSheet({ rows, formats }: ChartSheet): Promise<Uint8Array<ArrayBuffer>> {
  const file = draftPackage()
  const cell = (value: Value, column: number, row: number): string => {
    if (value === undefined || value === '') return ''
    const place = `${letters(column)}${row}`
    return typeof value === 'number'
      ? `<c r="${place}"${formats[column] ? ` s="${column + 1}"` : ''}><v>${value}</v></c>`
      : `<c r="${place}" t="inlineStr"><is><t xml:space="preserve">${xmlText(value)}</t></is></c>`
  }
  const lines = rows.map(
    (row, at) =>
      `<row r="${at + 1}">${row.map((value, column) => cell(value, column, at + 1)).join('')}</row>`,
  )
  const [book, sheet, styles] = ['xl/workbook.xml', 'xl/worksheets/sheet1.xml', 'xl/styles.xml']
  file.relate('', 'officeDocument', book)
  const id = file.relate(book, 'worksheet', sheet)
  file.add(
    book,
    `${XML_DECLARATION}<workbook xmlns="${MAIN}" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships"><sheets><sheet name="${SHEET}" sheetId="1" r:id="${id}"/></sheets></workbook>`,
    `${CONTENT}.sheet.main+xml`,
  )
  file.add(
    sheet,
    `${XML_DECLARATION}<worksheet xmlns="${MAIN}"><sheetData>${lines.join('')}</sheetData></worksheet>`,
    `${CONTENT}.worksheet+xml`,
  )
  file.relate(book, 'styles', styles)
  file.add(styles, stylesXml(formats), `${CONTENT}.styles+xml`)
  return file.write()
}
