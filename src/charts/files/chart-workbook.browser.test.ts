/*
 * Builds small charts as XML, turns them into sheets and reads the written workbook back. It also
 * checks which charts are refused because a plain table couldn't hold them.
 */
import { expect, test } from 'vitest'
import { openPackage } from '../../office/package/package'
import { parseXml } from '../../office/parse-xml'
import { sheetOf, writeSheet } from './chart-workbook'

const numbers = (name: string, code: string, ...values: number[]) =>
  `<c:${name}><c:numRef><c:f>A1</c:f><c:numCache><c:formatCode>${code}</c:formatCode><c:ptCount val="${values.length}"/>${values
    .map((value, at) => `<c:pt idx="${at}"><c:v>${value}</c:v></c:pt>`)
    .join('')}</c:numCache></c:numRef></c:${name}>`

const chartOf = (...series: string[]): Element =>
  parseXml(`<c:chart xmlns:c="c">${series.map(one => `<c:ser>${one}</c:ser>`).join('')}</c:chart>`) as Element

test('dates and shares of a chart are dates and shares in its workbook', async () => {
  const sheet = sheetOf(chartOf(numbers('cat', 'dd.mm.yyyy', 45000) + numbers('val', '0%', 0.4)))
  const workbook = await openPackage(await writeSheet(sheet ?? { rows: [], formats: [] }))
  expect(workbook.text('xl/styles.xml')).toMatch(/formatCode="dd.mm.yyyy".*formatCode="0%"/)
  // Row 1 holds the titles, so values begin in row 2. Style 0 is the plain look, which moves the
  // first column's format to 1 and the second's to 2.
  expect(workbook.text('xl/worksheets/sheet1.xml')).toMatch(/r="A2" s="1"><v>45000.*r="B2" s="2"><v>0.4/)
})

// The first chart has two different lists of names. In the second, the error bars bring a third
// formula where names and values account for two.
test.each([
  [
    'X values of its own',
    numbers('xVal', '0', 1, 2) + numbers('yVal', '0', 3, 4),
    numbers('xVal', '0', 5, 6) + numbers('yVal', '0', 3, 4),
  ],
  [
    'errors from cells',
    `${numbers('cat', '0', 1)}${numbers('val', '0', 2)}<c:errBars>${numbers('plus', '0', 1)}</c:errBars>`,
  ],
])('a chart with %s gets no workbook that would change it', (_, ...series) => {
  expect(sheetOf(chartOf(...series))).toBeUndefined()
})
