// What tools leave on a sheet, in files: filters, rules and validation.
import { expect, test } from 'vitest'
import { createEvaluation } from '../sheet/model/evaluation/evaluation'
import { hiddenRows } from '../sheet/model/filters/hidden-rows'
import { bookOf } from '../sheet/model/testing'
import type { FilterState } from '../sheet/model/tool-records'
import type { Workbook } from '../sheet/model/workbook'
import { readZip } from '../shell/zip/read'
import { read, sheetFile } from './testing'
import { writeWorkbook } from './write-workbook'

/** As the screen has it: with the filter of the sheets. */
function evaluationOf(workbook: Workbook) {
  // Filters compare what cells evaluate to and not what was typed, so `hiddenRows` gets its values
  // from the evaluation, bound to the sheet at hand. For an index without a sheet no row is
  // hidden.
  return createEvaluation({
    workbook: () => workbook,
    filterRows: (si, value) => {
      const sheet = workbook.sheets[si]
      return sheet ? hiddenRows(sheet, (r, c) => value(si, r, c)) : new Set()
    },
  })
}

/**
 * One full round trip. `hidden` is worked out anew from the workbook that was read back, so it
 * shows whether the criteria themselves survived.
 */
async function saved(workbook: Workbook) {
  const { bytes, losses } = await writeWorkbook(workbook, evaluationOf(workbook))
  expect(losses).toEqual([])
  const { workbook: back } = await read(bytes)
  const xml = new TextDecoder().decode((await readZip(bytes)).get('xl/worksheets/sheet1.xml'))
  const sheet = back.sheets[0]
  if (!sheet) throw new Error('The file has no sheet')
  return { sheet, xml, hidden: [...evaluationOf(back).filteredRows(0)] }
}

// `ex` lists the values that are filtered out, while files list those that remain: column A has a,
// b and a blank, so without b and the blank only `val="a"` is left. For dates the file has the
// serial number, 46113 for 01.04.2026.
test.each<[Pick<FilterState, 'ex' | 'cond'>, string]>([
  [{ ex: { 0: ['b', ''] } }, '<filters><filter val="a"/>'],
  [{ ex: {}, cond: { 0: { op: 'notBlank', v: '' } } }, '<customFilter operator="notEqual" val=" "/>'],
  [{ ex: {}, cond: { 0: { op: 'blank', v: '' } } }, '<filters blank="1"/>'],
  [{ ex: {}, cond: { 1: { op: 'ge', v: '01.04.2026' } } }, 'operator="greaterThanOrEqual" val="46113"'],
  [
    { ex: {}, cond: { 0: { op: 'begins', v: 'b', op2: 'eq', v2: 'a', or: true } } },
    '<customFilters><customFilter val="b*"/>',
  ],
  [{ ex: {}, cond: { 1: { top: true, n: 1, bottom: true } } }, '<top10 top="0" val="1"/>'],
  [{ ex: {}, cond: { 1: { avg: 'above' } } }, '<dynamicFilter type="aboveAverage"/>'],
])('the filter %j is in the file and comes back', async (criteria, element) => {
  // Row 4 has no A4, which gives the conditions on blanks something to find. The dates are
  // 15.03.2026, 15.04.2026 and 15.03.2025, so `ge` 01.04.2026 leaves only row 3.
  const { workbook, sheet } = bookOf({
    ...{ A1: 'Nom', B1: 'Sana', A2: 'a', B2: '46096', A3: 'b', B3: '46127', B4: '45731' },
  })
  const date = { fmt: 'date' } as const
  for (const key of ['B2', 'B3', 'B4'])
    sheet.cells = { ...sheet.cells, [key]: { ...sheet.cells[key], s: date } }
  sheet.filter = { r: 0, c1: 0, c2: 1, ...criteria }
  const hidden = [...evaluationOf(workbook).filteredRows(0)]
  // Without this, a filter that hides nothing would pass, as two empty lists are equal.
  expect(hidden.length).toBeGreaterThan(0)
  const file = await saved(workbook)
  expect(file.xml).toContain(element)
  expect(file.hidden).toEqual(hidden)
  // Rows hidden by the filter must not come back as hidden by hand too, or they would stay away
  // after the filter is cleared.
  expect(file.sheet.hidR).toBeUndefined()
  expect(file.sheet.filter).toEqual(sheet.filter)
})

test('rows that a filter of another program hides are its own, unless it goes by colours', async () => {
  const file = (criteria: string) =>
    sheetFile([
      [
        'A',
        `<sheetData><row r="1"><c r="A1"><v>1</v></c></row><row r="2" hidden="1"><c r="A2"><v>46096</v></c></row><row r="3"><c r="A3"><v>46127</v></c></row></sheetData><autoFilter ref="A1:A3"><filterColumn colId="0">${criteria}</filterColumn></autoFilter>`,
      ],
    ])
  const months = '<filters><dateGroupItem year="2026" month="4" dateTimeGrouping="month"/></filters>'
  const { workbook, losses } = await read(await file(months))
  expect([workbook.sheets[0]?.hidR, losses]).toEqual([undefined, []])
  // Row 2 has 46096, a day in March 2026, so the filter for April hides it by its own working; row
  // 3 has 46127, in April, and stays.
  expect([...evaluationOf(workbook).filteredRows(0)]).toEqual([1])
  const coloured = await read(await file('<colorFilter dxfId="0"/>'))
  // The colour condition isn't taken over and is told as lost. What it hid is kept as rows hidden
  // by hand, here index 1 for row 2, so the sheet still looks the same.
  expect([coloured.workbook.sheets[0]?.hidR, coloured.losses]).toEqual([{ 1: true }, ['filtr shartlari']])
})
