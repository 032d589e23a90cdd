// The workbook behind a chart: other programs open it when somebody wants to change the numbers. It is made from what the
// chart shows, and the chart learns in which cells that stands.

import { draftPackage } from '../../office/package/package-draft'
import { attr, deep, kid, kids } from '../../office/xml'
import { XML_DECLARATION, xmlText } from '../../office/xml-text'

export type SheetRows = readonly (readonly (string | number | undefined)[])[]

export const WORKBOOK_TYPE = 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'
const SHEET = 'Sheet1'
const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const CONTENT = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

/**
 * The cells for a chart: names in the first column, then a column for each series. Undefined for charts that need more
 * than that, which then stay as they are.
 */
export function sheetOf(chart: Element): SheetRows | undefined {
  const series = deep(chart, 'c:ser')
  const isMore = ['c:multiLvlStrRef', 'c:bubbleSize'].some(name => deep(chart, name).length > 0)
  if (isMore || !series.length) return undefined
  const columns: (string | number | undefined)[][] = []
  for (const [at, element] of series.entries()) {
    const [names, values] = [
      ['c:cat', 'c:xVal'],
      ['c:val', 'c:yVal'],
    ].map(([one = '', other = '']) => kid(element, one) ?? kid(element, other))
    const title = kid(element, 'c:tx')
    if (at === 0) columns.push([undefined, ...valuesOf(names)])
    columns.push([valuesOf(title)[0], ...valuesOf(values)])
    const column = letters(at + 1)
    refer(title, () => `${SHEET}!$${column}$1`)
    refer(names, count => `${SHEET}!$A$2:$A$${count + 1}`)
    refer(values, count => `${SHEET}!$${column}$2:$${column}$${count + 1}`)
  }
  const height = Math.max(...columns.map(column => column.length))
  return Array.from({ length: height }, (_, row) => columns.map(column => column[row]))
}

const LISTS = ['c:strCache', 'c:numCache', 'c:strLit', 'c:numLit']
const listIn = (holder: Element | undefined): Element | undefined =>
  LISTS.flatMap(name => deep(holder, name))[0]
const countOf = (list: Element): number => Number(attr(kid(list, 'c:ptCount'), 'val')) || 0

function valuesOf(holder: Element | undefined): (string | number | undefined)[] {
  const list = listIn(holder)
  if (!list) return [kid(holder, 'c:v')?.textContent ?? undefined]
  const values: (string | number | undefined)[] = Array.from({ length: countOf(list) }, () => undefined)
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

/** The plain look, without which some readers open nothing. */
const STYLES = `${XML_DECLARATION}<styleSheet xmlns="${MAIN}"><fonts count="1"><font><sz val="11"/><name val="Calibri"/></font></fonts><fills count="1"><fill><patternFill patternType="none"/></fill></fills><borders count="1"><border><left/><right/><top/><bottom/><diagonal/></border></borders><cellStyleXfs count="1"><xf/></cellStyleXfs><cellXfs count="1"><xf xfId="0"/></cellXfs></styleSheet>`

export function writeSheet(rows: SheetRows): Promise<Uint8Array<ArrayBuffer>> {
  const file = draftPackage()
  const cell = (value: string | number | undefined, place: string): string => {
    if (value === undefined || value === '') return ''
    return typeof value === 'number'
      ? `<c r="${place}"><v>${value}</v></c>`
      : `<c r="${place}" t="inlineStr"><is><t xml:space="preserve">${xmlText(value)}</t></is></c>`
  }
  const lines = rows.map(
    (row, at) =>
      `<row r="${at + 1}">${row.map((value, column) => cell(value, `${letters(column)}${at + 1}`)).join('')}</row>`,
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
  file.add(styles, STYLES, `${CONTENT}.styles+xml`)
  return file.write()
}
