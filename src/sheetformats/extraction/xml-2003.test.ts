/*
 * Runs one small workbook, written out as a string, through `extracted` and compares the looks,
 * links, frozen rows and print settings that come back. Every expected value can be traced to an
 * attribute in that string, so the two have to be changed together.
 */
import { expect, test } from 'vitest'
import { extracted } from './testing'

const file = `<?xml version="1.0"?><Workbook xmlns="urn:schemas-microsoft-com:office:spreadsheet" xmlns:ss="urn:schemas-microsoft-com:office:spreadsheet"><Styles>
  <Style ss:ID="Default"><Font ss:FontName="Arial" ss:Size="10"/></Style>
  <Style ss:ID="a"><Alignment ss:Horizontal="Center" ss:Rotate="90" ss:WrapText="1"/><Font ss:Bold="1" ss:FontName="Arial" ss:Color="#FF0000"/><Interior ss:Color="#FFFF00" ss:Pattern="Solid"/>
    <Borders><Border ss:Position="Left" ss:LineStyle="Continuous" ss:Weight="2"/><Border ss:Position="Top" ss:LineStyle="Dash" ss:Weight="1" ss:Color="#00FF00"/></Borders></Style>
  <Style ss:ID="b" ss:Parent="a"><Borders/></Style></Styles>
  <Worksheet ss:Name="A"><Table><Row ss:StyleID="b"><Cell ss:Index="2" ss:MergeAcross="1" ss:StyleID="a"><Data ss:Type="String">Jami</Data></Cell><Cell ss:HRef="https://a.uz#B1"><Data ss:Type="Number">5</Data></Cell></Row></Table>
  <WorksheetOptions><PageSetup><Layout Orientation="Landscape"/><Footer Margin="0.3" Data="&amp;R&amp;P"/></PageSetup><FreezePanes/><SplitHorizontal>1</SplitHorizontal></WorksheetOptions></Worksheet></Workbook>`

test('an XML workbook of 2003 brings its looks, links, frozen rows and pages', async () => {
  const { book, cells } = await extracted(new TextEncoder().encode(file), 'xmlss')
  const plain = {
    ...{ b: true, fc: '#ff0000', fs: 10, ff: 'Arial', bg: '#ffff00', al: 'center', wrap: true },
    file: { alignment: { textRotation: '90' } },
  }
  // Places are zero-based: `Index="2"` starts at column 1, `MergeAcross="1"` covers column 2 as
  // well, and the next cell lands in column 3.
  expect(cells.map(([place]) => place)).toEqual(['0:0:1', '0:0:2', '0:0:3'])
  const [dressed, covered, inherited] = cells.map(([, , look]) => look)
  expect(covered).toEqual(dressed)
  // The second `Cell` names no style and takes `b` from its row. `b` inherits font, fill and
  // alignment from `a`, but its empty `Borders` drops both `bd` and the stored border XML.
  expect([dressed, inherited]).toEqual([
    {
      ...plain,
      bd: { l: 2, t: 1 },
      file: {
        ...plain.file,
        border: {
          of: '{"l":2,"t":1}',
          xml: expect.stringContaining('<top style="dashed"><color rgb="FF00FF00"/>'),
        },
      },
    },
    plain,
  ])
  // No `SplitVertical` is given, hence zero frozen columns.
  expect(book.sheets[0]).toMatchObject({
    ...{ freezeR: 1, freezeC: 0 },
    print: { land: true, footer: { r: '&P' }, margins: { footer: 0.3 } },
  })
  expect(book.links?.[0]).toEqual([
    { area: { r1: 0, c1: 3, r2: 0, c2: 3 }, link: { to: 'https://a.uz', at: 'B1' } },
  ])
})
