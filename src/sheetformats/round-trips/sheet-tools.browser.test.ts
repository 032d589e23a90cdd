// What tools leave on a sheet, in files: filters, rules and validation.
import { expect, test } from 'vitest'
import { readZip } from '../../shell/zip/read'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { clearJudged, hiddenRows } from '../../workbook/filters/hidden-rows'
import { buildPivot } from '../../workbook/pivots/build'
import { bookOf } from '../../workbook/testing'
import type { FilterState, PivotDefinition } from '../../workbook/tool-records'
import type { SheetModel, Workbook } from '../../workbook/workbook'
import { links, part, read, sheetFile } from '../testing'
import { writeWorkbook } from '../write-workbook'

/** As the screen has it: with the filter of the sheets. */
function evaluationOf(workbook: Workbook) {
  return createEvaluation({
    workbook: () => workbook,
    // The evaluation hands its own value lookup to the filter, so rows are judged by computed
    // values. An index without a sheet hides nothing.
    filterRows: (si, value) => {
      const sheet = workbook.sheets[si]
      return sheet ? hiddenRows(sheet, (r, c) => value(si, r, c)) : new Set()
    },
  })
}

/**
 * Writes the workbook, insists that nothing was lost, and reads it back. The hidden rows are
 * worked out anew from the workbook that came back, so they show what its filter does after the
 * trip. The XML is that of the first sheet, for checks on what other programs will find.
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

// The ex lists name the values left out, by column offset, while the file names those that stay.
// With b and blanks left out of column 0, a is the one value written. Without 15.04.2026 in column
// 1, the days of 46096 and 45731 remain, and the first gives the element for 15 March 2026. A date
// in a condition turns into its serial number, 01.04.2026 into 46113.
test.each<[Pick<FilterState, 'ex' | 'cond'>, string]>([
  [{ ex: { 0: ['b', ''] } }, '<filters><filter val="a"/>'],
  [{ ex: { 1: ['15.04.2026'] } }, '<dateGroupItem year="2026" month="3" day="15" dateTimeGrouping="day"/>'],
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
  // A4 is missing on purpose: row 4 has a date but no name, which gives the conditions on blanks a
  // row to tell apart.
  const { workbook, sheet } = bookOf({
    ...{ A1: 'Nom', B1: 'Sana', A2: 'a', B2: '46096', A3: 'b', B3: '46127', B4: '45731' },
  })
  // Without a date format the serial numbers would be plain numbers, and the criteria above speak
  // of days.
  const date = { fmt: 'date' } as const
  for (const key of ['B2', 'B3', 'B4'])
    sheet.cells = { ...sheet.cells, [key]: { ...sheet.cells[key], s: date } }
  // Rows and columns count from 0, so this is a header in row 1 with records in rows 2 to 4.
  sheet.filter = { r: 0, c1: 0, c2: 1, last: 3, ...criteria }
  const hidden = [...evaluationOf(workbook).filteredRows(0)]
  // Guards the comparison below, which two empty lists would also pass.
  expect(hidden.length).toBeGreaterThan(0)
  const file = await saved(workbook)
  expect(file.xml).toContain(element)
  expect(file.hidden).toEqual(hidden)
  // Rows hidden by the filter must not come back as rows hidden in their own right, or they would
  // stay hidden once the filter is cleared.
  expect(file.sheet.hidR).toBeUndefined()
  expect(file.sheet.filter).toEqual(sheet.filter)
})

test('other programs keep the totals between filtered records in sight', async () => {
  const { workbook, sheet } = bookOf({
    ...{ A1: 'Nom', B1: 'Summa', A2: 'a', B2: '1', A3: 'b', B3: '2', A4: 'Jami', B4: '=SUM(B2:B3)' },
    ...{ A5: 'a', B5: '3', A6: 'b', B6: '4', A7: 'Jami', B7: '=SUM(B5:B6)' },
  })
  // Only b is left out, so the totals in rows 4 and 7 are not excluded by name.
  sheet.filter = { r: 0, c1: 0, c2: 1, ex: { 0: ['b'] } }
  const { xml } = await saved(workbook)
  // A list of values in a file hides each row whose value it lacks. Jami therefore has to be
  // listed next to a, or other programs would hide both totals.
  expect(xml).toContain('<filters><filter val="a"/><filter val="Jami"/></filters>')
})

test('rows that a filter of another program hides are its own, unless it goes by colours', async () => {
  // Row 2 carries the hidden flag in the file, as a program leaves it after filtering. The
  // criteria vary, the rows stay the same.
  const file = (criteria: string) =>
    sheetFile([
      [
        'A',
        `<sheetData><row r="1"><c r="A1"><v>1</v></c></row><row r="2" hidden="1"><c r="A2"><v>46096</v></c></row><row r="3"><c r="A3"><v>46127</v></c></row></sheetData><autoFilter ref="A1:A3"><filterColumn colId="0">${criteria}</filterColumn></autoFilter>`,
      ],
    ])
  // The criterion is a whole month, not a day: 46127 is 15 April 2026 and stays, 46096 is 15 March
  // and goes.
  const months = '<filters><dateGroupItem year="2026" month="4" dateTimeGrouping="month"/></filters>'
  const { workbook, losses } = await read(await file(months))
  // The hidden flag of row 2 is put down to the filter, so no row counts as hidden by itself, and
  // the month criterion is no loss.
  expect([workbook.sheets[0]?.hidR, losses]).toEqual([undefined, []])
  // Row index 1 is row 2, found here by judging the criterion against the cell values.
  expect([...evaluationOf(workbook).filteredRows(0)]).toEqual([1])
})

test('what a filter of another program hides by colour goes back with it, and shows when it is cleared', async () => {
  // The criterion points to a fill in the styles part, so the cell values alone cannot tell which
  // rows it hides. The hidden flag on row 2 is what says so.
  const bytes = await sheetFile(
    [
      [
        'A',
        '<sheetData><row r="1"><c r="A1"><v>1</v></c></row><row r="2" hidden="1"><c r="A2"><v>2</v></c></row><row r="3"><c r="A3"><v>3</v></c></row></sheetData><autoFilter ref="A1:A3"><filterColumn colId="0"><colorFilter dxfId="0"/></filterColumn></autoFilter>',
      ],
    ],
    { parts: { 'xl/styles.xml': part('styleSheet', '<dxfs><dxf><fill/></dxf></dxfs>') } },
  )
  const { workbook, losses } = await read(bytes)
  const { sheet, xml, hidden } = await saved(workbook)
  // Row 2 is still hidden after a second trip through a file, without any loss on the first
  // reading.
  expect([losses, hidden]).toEqual([[], [1]])
  expect(xml).toContain('<filterColumn colId="0"><colorFilter dxfId="0"/>')
  // Works on the filter in place, so the next call sees the cleared state.
  if (sheet.filter) clearJudged(sheet.filter, 0)
  // The lookup returns null for every cell, so the empty result does not rest on values. An
  // undefined hidR shows that the row did not turn into one hidden by hand, which clearing would
  // not bring back.
  expect([sheet.hidR, [...hiddenRows(sheet, () => null)]]).toEqual([undefined, []])
})

test('rules whose cells are gone stay behind', async () => {
  // The helper makes one rule for a given range, so that a range wholly gone and one partly gone
  // can stand side by side.
  const rule = (sqref: string) =>
    `<conditionalFormatting sqref="${sqref}"><cfRule type="expression" priority="1"><formula>1</formula></cfRule></conditionalFormatting>`
  // Here the source of the list still exists, but the cells it applies to are gone.
  const typed =
    '<ext xmlns:x14="a" xmlns:xm="b"><x14:dataValidations><x14:dataValidation type="list"><x14:formula1><xm:f>B!A1:A3</xm:f></x14:formula1><xm:sqref>#REF!</xm:sqref></x14:dataValidation></x14:dataValidations></ext>'
  const errors = '<ignoredErrors><ignoredError sqref="#REF!" numberStoredAsText="1"/></ignoredErrors>'
  const content = `<sheetData/>${rule('#REF!')}${rule('A1:A3 #REF!')}${errors}<extLst>${typed}</extLst>`
  const [sheet] = (await read(await sheetFile([['A', content]]))).workbook.sheets
  // The rule with #REF! alone is dropped, while A1:A3 #REF! keeps its live part. The validation
  // goes too, and the ignored errors do not travel along as luggage.
  expect([sheet?.cf?.map(({ sqref }) => sqref), sheet?.dv, sheet?.luggage]).toEqual([
    ['A1:A3'],
    undefined,
    undefined,
  ])
})

test('a pivot table can be refreshed after its file was opened again', async () => {
  const { workbook, sheet, write } = bookOf({ A1: 'Tur', B1: 'Summa', A2: 'a', B2: '1' }, {})
  const target = workbook.sheets[1] as SheetModel
  // The source ends at row 2, and grows is what lets a later refresh take in records below it.
  const pivot = { src: 'Varaq1!A1:B2', row: 0, val: 1, fn: 'MAX', grows: true, at: 'A1' } as const
  target.pivots = [{ ...pivot }]
  buildPivot(workbook, evaluationOf(workbook), target.pivots[0] as PivotDefinition, target)
  // Comes after the first build and before saving, so the file holds a pivot table that does not
  // yet know of record b.
  write({ A3: 'b', B3: '5' })
  const { workbook: back } = await read((await writeWorkbook(workbook, evaluationOf(workbook))).bytes)
  const again = back.sheets[1] as SheetModel
  // The definition must come back as a pivot the program can rebuild, not as kept parts of the
  // workbook.
  expect([again.pivots, back.keep?.ofWorkbook]).toEqual([target.pivots, undefined])
  buildPivot(back, evaluationOf(back), again.pivots?.[0] as PivotDefinition, again)
  // The source holds plain b, the pivot its label as 'b with a leading apostrophe. That label in
  // A3 proves that the refresh read past the original A1:B2.
  expect([sheet.cells.A3?.v, again.cells.A3?.v]).toEqual(['b', "'b"])
})

test('a table brings its filter along', async () => {
  const table = `<table displayName="T" ref="A1:A3"><autoFilter ref="A1:A3"><filterColumn colId="0"><filters><filter val="2"/></filters></filterColumn></autoFilter></table>`
  // The sheet XML has no filter of its own. It sits in the table part, which is reached through
  // the relationships of the sheet.
  const bytes = await sheetFile(
    [
      [
        'A',
        '<sheetData><row r="1"><c r="A1"><v>0</v></c></row><row r="2" hidden="1"><c r="A2"><v>1</v></c></row><row r="3"><c r="A3"><v>2</v></c></row></sheetData>',
      ],
    ],
    {
      parts: {
        'xl/worksheets/_rels/sheet1.xml.rels': links(['table', '../tables/table1.xml']),
        'xl/tables/table1.xml': table,
      },
    },
  )
  const { workbook } = await read(bytes)
  // As with a filter of the sheet itself, the hidden flag on row 2 belongs to the filter: value 1
  // is not in its list, value 2 is.
  expect(workbook.sheets[0]?.hidR).toBeUndefined()
  expect([...evaluationOf(workbook).filteredRows(0)]).toEqual([1])
})

test('conditional formats and validation come back as they were, in their order', async () => {
  const { workbook, sheet } = bookOf({ A1: '1', A2: '5' }, { A1: 'Ha' })
  // The rules cover what is easily lost: several ranges in one sqref, whole columns, an empty
  // style, flags set to false, and thresholds given by formula. The 3Stars icons and the reference
  // to another sheet belong to the extension part of the format, yet must keep their place after
  // the plain rules.
  sheet.cf = [
    {
      sqref: 'A1:A9',
      type: 'cellIs',
      op: 'between',
      f: ['1', '$B$1'],
      style: { bg: '#ffc7ce', fc: '#9c0006', b: true, nf: '0.00' },
    },
    {
      sqref: 'B1:B9 D1',
      type: 'expression',
      f: ['XLOOKUP(B1,$A:$A,$A:$A)>1'],
      style: { i: false, u: true, st: true },
      stop: true,
    },
    { sqref: 'A1:A9', type: 'top10', rank: 3, percent: true, bottom: true, style: {} },
    { sqref: 'A:C', type: 'aboveAverage', below: true, eq: true, deviations: 2, style: { fc: '#ff0000' } },
    {
      sqref: 'A1',
      type: 'colorScale',
      colors: ['#ff0000', '#00ff00'],
      cfvo: [{ t: 'min' }, { t: 'formula', v: '$B$1*2' }],
    },
    {
      sqref: 'A1',
      type: 'dataBar',
      colors: ['#638ec6'],
      cfvo: [{ t: 'min' }, { t: 'max' }],
      bare: true,
      lengths: [5, 60],
    },
    {
      sqref: 'A1',
      type: 'iconSet',
      icons: '3Signs',
      reversed: true,
      cfvo: [
        { t: 'percent', v: '0' },
        { t: 'num', v: '5', above: true },
        { t: 'percentile', v: '90' },
      ],
    },
    {
      sqref: 'B1:B5',
      type: 'iconSet',
      icons: '3Stars',
      cfvo: [
        { t: 'percent', v: '0' },
        { t: 'num', v: 'Varaq2!$A$1' },
        { t: 'num', v: '9' },
      ],
    },
  ]
  // The first list holds its choices inside the quotes, the second points to a range on another
  // sheet. The line break and the quotation marks test escaping, since a bare line break in an XML
  // attribute is read as a space.
  sheet.dv = [
    {
      sqref: 'A1:A9',
      type: 'list',
      f1: '"Ha,Yoʻq"',
      blank: true,
      noDrop: true,
      showErr: true,
      error: 'Birinchi\nikkinchi',
      errorStyle: 'warning',
    },
    { sqref: 'B1', type: 'list', f1: 'Varaq2!$A$1:$A$5' },
    {
      sqref: 'C1',
      type: 'date',
      op: 'greaterThan',
      f1: '46096',
      showPrompt: true,
      prompt: 'Sana',
      promptTitle: '"!"',
    },
    { sqref: 'D1', type: 'any', showPrompt: true, prompt: 'x', ime: 'off' },
  ]
  const file = await saved(workbook)
  // An empty style says nothing and is not brought back, so the top10 rule is expected without
  // one. All other fields must match, in the same order.
  expect(file.sheet.cf).toEqual(
    sheet.cf.map(({ style, ...rule }) => ({
      ...rule,
      ...(style && Object.keys(style).length > 0 && { style }),
    })),
  )
  expect(file.sheet.dv).toEqual(sheet.dv)
  // The file uses the prefixed function name and spells A:C out to the last row, 1048576. The
  // comparison above shows that both are turned back on reading.
  for (const text of ['_xlfn.XLOOKUP', 'sqref="A1:C1048576"']) expect(file.xml).toContain(text)
})

test('a rule by text carries a formula, for programs that go by it', async () => {
  const { workbook, sheet } = bookOf({})
  // The quotation mark in the text needs two rounds of escaping: doubled for the formula, a""b,
  // then written as &quot; for XML.
  sheet.cf = [{ sqref: 'C3:C9', type: 'containsText', text: 'a"b', style: { b: true } }]
  // C3 is the first cell of the range and a relative reference, so it moves along for the other
  // cells. SEARCH fails where the text is missing, and NOT(ISERROR()) turns that into false.
  expect((await saved(workbook)).xml).toContain(
    '<formula>NOT(ISERROR(SEARCH(&quot;a&quot;&quot;b&quot;,C3)))</formula>',
  )
})

test('rules of other programs: by priority, in an extension, with "true" for "1", and unknown ones', async () => {
  // The priority is set apart from the place in the file, so the two orders can differ.
  const rule = (type: string, priority: number, more = '', content = '') =>
    `<cfRule type="${type}" priority="${priority}"${more}>${content}</cfRule>`
  const bytes = await sheetFile([
    [
      'A',
      `<sheetData/><conditionalFormatting sqref="A1">${rule('duplicateValues', 3)}${rule('yangi', 2, ' dxfId="7" stopIfTrue="true"', '<x/>')}</conditionalFormatting>
      <conditionalFormatting sqref="B1">${rule('top10', 1, ' percent="true"')}</conditionalFormatting>
      <dataValidations><dataValidation type="none" sqref="A1"/><dataValidation allowBlank="true" type="whole" sqref="A2"><formula1>1</formula1></dataValidation><dataValidation sqref=" "/></dataValidations>
      <extLst><ext xmlns:x14="http://schemas.microsoft.com/office/spreadsheetml/2009/9/main"><x14:dataValidations xmlns:xm="http://schemas.microsoft.com/office/excel/2006/main"><x14:dataValidation type="list"><x14:formula1><xm:f>B!$A$1:$A$3</xm:f></x14:formula1><xm:sqref>A3</xm:sqref></x14:dataValidation></x14:dataValidations>
      <x14:conditionalFormattings xmlns:xm="http://schemas.microsoft.com/office/excel/2006/main"><x14:conditionalFormatting><x14:cfRule type="expression" priority="4"><xm:f>B!$A$1&gt;A1</xm:f><x14:dxf><font><b/></font></x14:dxf></x14:cfRule><xm:sqref>A5:A9</xm:sqref></x14:conditionalFormatting></x14:conditionalFormattings></ext></extLst>`,
    ],
  ])
  const { workbook, losses } = await read(bytes)
  // A rule type the reader does not know is no loss, because its XML is kept.
  expect(losses).toEqual([])
  // The rules stand in the file with priorities 3, 2, 1 and 4 and come back sorted, the one from
  // the extension among them. A top10 rule without a rank gets 10. The unknown rule keeps its XML
  // in raw but without dxfId, and its style is empty.
  expect(workbook.sheets[0]?.cf).toEqual([
    { sqref: 'B1', type: 'top10', rank: 10, percent: true },
    {
      sqref: 'A1',
      type: 'other',
      stop: true,
      style: {},
      raw: '<cfRule type="yangi" priority="2" stopIfTrue="true"><x/></cfRule>',
    },
    { sqref: 'A1', type: 'duplicateValues' },
    { sqref: 'A5:A9', type: 'expression', f: ['B!$A$1>A1'], style: { b: true } },
  ])
  // The type none becomes any, and the entry with a blank sqref is dropped. The validation from
  // the extension follows the plain ones.
  expect(workbook.sheets[0]?.dv).toEqual([
    { sqref: 'A1', type: 'any' },
    { sqref: 'A2', type: 'whole', blank: true, f1: '1' },
    { sqref: 'A3', type: 'list', f1: 'B!$A$1:$A$3' },
  ])
})
