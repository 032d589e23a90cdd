/*
 * Checks that a chart is shown as an SVG image and returns to the file with its part unchanged.
 * The image carries a checksum of the chart part, by which the writer finds the chart in the
 * source file; without a match there, or without a source, no chart is written.
 */
import { expect, test } from 'vitest'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { p, r, relationships, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

test('a chart is shown as a drawing and goes back as the chart that it was', async () => {
  const address = 'http://schemas.openxmlformats.org/drawingml/2006/chart'
  const points = '<c:val><c:numLit><c:pt idx="0"><c:v>7</c:v></c:pt></c:numLit></c:val>'
  const part = `<c:chartSpace xmlns:c="${address}"><c:chart><c:plotArea><c:barChart><c:ser>${points}</c:ser></c:barChart></c:plotArea></c:chart></c:chartSpace>`
  const drawing = `<w:drawing><a:graphicData uri="${address}"><c:chart xmlns:c="${address}" r:id="a"/></a:graphicData></w:drawing>`
  const source = await wordFile(p(r(drawing)), {
    'word/_rels/document.xml.rels': relationships(['a', 'chart', 'charts/a.xml']),
    'word/charts/a.xml': part,
  })
  const html = sanitizeHtml((await readDocx(source)).html)
  expect(html).toMatch(/<img src="data:image\/svg\+xml[^"]*" data-chart="[\da-f]+"/)

  // Gives the text of the chart part only if the written document refers to a chart, otherwise
  // undefined.
  const chartOf = async (content: string, from?: Uint8Array) => {
    const office = await written(content, {}, { source: from })
    const [chart] = office.xml('word/document.xml')?.getElementsByTagName('c:chart') ?? []
    return chart && office.text('word/charts/a.xml')
  }
  expect(await chartOf(html, source)).toBe(part)
  // Another file may have a chart of the same name.
  const other = html.replace(/data-chart="[^"]*"/, 'data-chart="1"').replace(/data-own="\w+/, 'data-own="1')
  // The source still has charts/a.xml, but its checksum is not 1, so the name of the part alone
  // must not bring the chart back.
  expect(await chartOf(other, source)).toBeUndefined()
  expect(await chartOf(html)).toBeUndefined()
})
