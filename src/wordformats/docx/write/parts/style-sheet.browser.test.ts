// The styles of a file stay in it, and its paragraphs stay attached to them.
import { expect, test } from 'vitest'
import { deep } from '../../../../office/xml'
import { sanitizeHtml } from '../../../../richtext/foreign/sanitize'
import { p, part, r, v, wordFile } from '../../fixture'
import { readDocx } from '../../read/read-docx'
import { written } from '../fixture'

/**
 * Ids and names are given apart because the sheet looks styles up by name and writes ids. Each
 * style made here rests on "a" unless a test swaps that.
 */
const style = (id: string, name: string, look: string) =>
  `<w:style w:type="paragraph" w:styleId="${id}">${v('basedOn', 'a')}${v('name', name)}${look}</w:style>`
/**
 * w:sz counts half points, so times(28) is the 14pt that the page of the first test has.
 */
const times = (size: number) =>
  `<w:rFonts w:ascii="Times New Roman" w:hAnsi="Times New Roman"/>${v('sz', size)}`
const styles = part(
  'w:styles',
  `<w:style w:type="paragraph" w:default="1" w:styleId="a">${v('name', 'Normal')}<w:rPr>${times(28)}</w:rPr></w:style>` +
    style('a7', 'Buyruq matni', `<w:pPr><w:ind w:firstLine="700"/>${v('jc', 'both')}</w:pPr>`) +
    style('1', 'heading 1', `<w:rPr><w:b/>${v('color', 'C00000')}</w:rPr>`),
)

test('paragraphs name their style, and beside it only what they have other than it', async () => {
  const body = p('Buyruq', v('pStyle', '1')) + p(r('Matn') + r(' muhim', '<w:b/>'), v('pStyle', 'a7'))
  const source = new Uint8Array(await wordFile(body, { 'word/styles.xml': styles }))
  // The words change, but the name of the style in the block's data-style stays, and the tie hangs
  // on that. The capital keeps the replacement off "Buyruq matni".
  const html = sanitizeHtml((await readDocx(source)).html).replace('Matn', 'Yangi')
  const page = `<div style="font:14pt 'Times New Roman'">${html}</div><h2>Ilova</h2>`
  const office = await written(page, {}, { source })

  // An rPr with nothing but a language goes whole; an empty one left behind would break the exact
  // strings below.
  const text = office
    .text('word/document.xml')
    ?.replace(/ xml:space="preserve"|<w:spacing[^>]*>|<w:rPr><w:lang [^>]*><\/w:rPr>|<w:lang [^>]*>/g, '')
  expect(text).toContain(`<w:p><w:pPr>${v('pStyle', '1')}</w:pPr><w:r><w:t>Buyruq</w:t></w:r></w:p>`)
  // Indent and justification come with a7, so the paragraph names only its style. Bold isn't in
  // a7, so the second run has to say it.
  expect(text).toContain(
    `<w:p><w:pPr>${v('pStyle', 'a7')}</w:pPr><w:r><w:t>Yangi</w:t></w:r><w:r><w:rPr><w:b/><w:bCs/></w:rPr><w:t> muhim</w:t></w:r></w:p>`,
  )
  // Styles that are added go behind those of the source, which keep their order.
  const ids = deep(office.xml('word/styles.xml'), 'w:style').map(element => element.getAttribute('w:styleId'))
  expect(ids.slice(0, 3)).toEqual(['a', 'a7', '1'])
  // What the file lacked is added once.
  expect(ids.filter(id => /^Heading/.test(id ?? ''))).toEqual([2, 3, 4, 5, 6].map(level => `Heading${level}`))
})

test('of two styles whose names differ only in letter case the one goes that no text uses', async () => {
  // Both names fall under "paragraph caption". The text uses only Caption1, so Caption goes, and
  // Rasm, which rested on it, must move to the one that stays.
  const twice = part(
    'w:styles',
    style('Caption', 'Caption', '') +
      style('Caption1', 'caption', `<w:rPr>${times(20)}</w:rPr>`) +
      style('b', 'Rasm', '').replace('"a"', '"Caption"'),
  )
  const body = p('1-rasm', v('pStyle', 'Caption1'))
  const source = new Uint8Array(await wordFile(body, { 'word/styles.xml': twice }))
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  const styles = office.text('word/styles.xml') ?? ''
  // Letter case is ignored here, so a single match means that no second caption is left or added.
  expect(styles.match(/w:val="caption"/gi)).toEqual(['w:val="caption"'])
  expect(styles).toContain('<w:name w:val="Rasm"/><w:basedOn w:val="Caption1"/>')
  expect(office.text('word/document.xml')).toContain(v('pStyle', 'Caption1'))
})

test('a style that only has a name is known by it', async () => {
  // With neither type nor id, the style counts as a paragraph style and takes its name as its id.
  const unnamed = `<w:style>${v('name', 'Mayda')}<w:rPr>${v('sz', 2)}</w:rPr></w:style>`
  const source = new Uint8Array(
    await wordFile(p('a', v('pStyle', 'Mayda')), { 'word/styles.xml': part('w:styles', unnamed) }),
  )
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  const [style] = deep(office.xml('word/styles.xml'), 'w:style')
  expect([style?.getAttribute('w:type'), style?.getAttribute('w:styleId')]).toEqual(['paragraph', 'Mayda'])
})

test('a paragraph in a table that stands at the margin says so where its style indents', async () => {
  // The style indents by 700 twips. A zero that was dropped as saying nothing would let that
  // indent come back.
  const indented = p('Daromad', `${v('pStyle', 'a7')}<w:ind w:firstLine="0"/>`)
  const table = `<w:tbl><w:tr><w:tc>${indented}</w:tc></w:tr></w:tbl>`
  const source = new Uint8Array(await wordFile(table, { 'word/styles.xml': styles }))
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  expect(deep(office.xml('word/document.xml'), 'w:ind')[0]?.getAttribute('w:firstLine')).toBe('0')
})
