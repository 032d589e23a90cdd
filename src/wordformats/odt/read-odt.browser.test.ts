/*
 * Feeds small pieces of OpenDocument markup to readOdt and checks what comes out: the HTML, the
 * page settings, the named losses, and the Word file that asDocx gives. Most inputs are one plain
 * XML document put together by root and read; zip packages are built where separate parts, damage
 * or protection matter. The HTML is looked at after sanitizing, through clean where looks count
 * and through bare where structure alone does. Some tests go a step further and write a Word file
 * from the HTML with the one of asDocx as its source, to see what survives there.
 */
import { expect, test } from 'vitest'
import { openPackage } from '../../office/package/package'
import { deep } from '../../office/xml'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { exportSettings, freshSettings } from '../../richtext/model/page-settings'
import { writeZip } from '../../shell/zip/write'
import { written } from '../docx/write/fixture'
import { readOdt } from './read-odt'

/**
 * The namespaces are short made-up ones, so these tests also need a reader that doesn't insist on
 * the real ones. A prefix that isn't declared here, such as dc, has to be declared where it is
 * used, or the XML is not well-formed.
 */
const NAMES = ['office', 'text', 'style', 'table', 'draw']
const root = (content: string) =>
  `<office:document ${NAMES.map(name => `xmlns:${name}="urn:${name}"`).join(' ')} ` +
  `xmlns:fo="urn:fo" xmlns:svg="urn:svg" xmlns:xlink="urn:xlink">${content}</office:document>`
/**
 * Styles of every kind go into office:styles here, page layouts and master pages included, though
 * real files keep those elsewhere.
 */
const read = (text: string, styles = '') =>
  readOdt(
    new TextEncoder().encode(
      root(
        `<office:styles>${styles}</office:styles><office:body><office:text>${text}</office:text></office:body>`,
      ),
    ),
  )

const clean = async (text: string, styles?: string) => sanitizeHtml((await read(text, styles)).html)
/**
 * Takes away column widths and the attributes for looks, so that a change of styling doesn't break
 * tests of structure. Attributes such as data-num, data-a and data-end stay and can be compared.
 */
const bare = async (text: string, styles?: string) =>
  (await clean(text, styles)).replace(
    /<colgroup>.*?<\/colgroup>| (style|contenteditable|data-(style|own|letters|before))="[^"]*"/g,
    '',
  )

const paragraph = (name: string, attributes = '', content = '') =>
  `<style:style style:family="paragraph" style:name="${name}" ${attributes}>${content}</style:style>`

// Three spaces become two that don't break and a usual one, so that the line can still break
// there. A heading of level 9 ends at h6, the deepest HTML has, and one without a level is h1.
// Text among the tracked changes is not shown as text. An item that holds nothing but a list is
// joined to the item before it.
test.each([
  [
    '<text:p>a<text:s text:c="3"/>b<text:tab/>c<text:line-break/>d</text:p>',
    '<p>a&nbsp;&nbsp; b<span class="tab"></span>c<br>d</p>',
  ],
  ['<text:h text:outline-level="9">a</text:h><text:h>b</text:h>', '<h6>a</h6><h1>b</h1>'],
  [
    '<text:p><text:a xlink:href="https://a.uz">a</text:a></text:p>',
    '<p><a href="https://a.uz"><span>a</span></a></p>',
  ],
  [
    '<text:tracked-changes><text:p>x</text:p></text:tracked-changes><text:p>a<text:note><text:note-body><text:p>b</text:p></text:note-body></text:note></text:p>',
    '<p>a<sup data-fn="fn1" class="fn-ref"></sup></p><div class="notes fn-area"><div data-fn="fn1" class="fn-body"><p>b</p></div></div>',
  ],
  [
    '<text:list><text:list-item><text:p>a</text:p><text:p>b</text:p><text:list><text:list-item><text:p>v</text:p></text:list-item></text:list></text:list-item></text:list>',
    '<ul><li>a<p>b</p><ul><li>v</li></ul></li></ul>',
  ],
  [
    '<text:section text:display="none"><text:p>a</text:p></text:section><text:section><text:p>b</text:p></text:section>',
    '<p>b</p>',
  ],
  [
    '<text:list><text:list-item><text:p>a</text:p></text:list-item><text:list-item><text:list><text:list-item><text:p>b</text:p></text:list-item></text:list></text:list-item></text:list>',
    '<ul><li>a<ul><li>b</li></ul></li></ul>',
  ],
])('%s', async (text, html) => {
  expect(await bare(text)).toBe(html)
})

test('of parts that are not well-formed all before the damage is read, and the file counts as damaged', async () => {
  // Replacing the name in the opening and the closing tag alike turns the one root into that of a
  // separate part.
  const part = (kind: string, content: string) =>
    root(content).replaceAll('office:document', `office:document-${kind}`)
  const master = (content: string) =>
    `<style:master-page style:name="Standard"><style:header>${content}</style:header></style:master-page>`
  // The closing tags cross, so a strict XML parser stops here.
  const wrong = '<text:p><text:a>b</text:p></text:a>'
  // The damage is in the second master page, so the header of the first one, with its c, must
  // still come through.
  const pages = master('<text:p>c</text:p>') + master(wrong)
  const file = await writeZip([
    [
      'content.xml',
      part('content', `<office:body><office:text><text:p>a</text:p>${wrong}</office:text></office:body>`),
    ],
    ['styles.xml', part('styles', `<office:master-styles>${pages}</office:master-styles>`)],
  ])
  const { damaged, html, hf } = await readOdt(file)
  expect([damaged, html.replace(/<p [^>]*>/g, '<p>'), hf?.header?.includes('c')]).toEqual([
    true,
    '<p>a</p>',
    true,
  ])
})

// Three counts are tried at once: spaces, columns and cells. Taken at their word, each would ask
// for nearly a thousand million pieces and use up the memory, so the bound on the length shows
// that all three are cut.
test('counts of damaged files are held within what can be shown', async () => {
  const html = await bare(
    '<text:p>a<text:s text:c="999999999"/>b</text:p><table:table><table:table-column table:number-columns-repeated="999999999"/>' +
      '<table:table-row><table:table-cell table:number-columns-repeated="999999999"/></table:table-row></table:table>',
  )
  expect(html.length).toBeLessThan(20_000)
})

// The second list continues the first and so lands in the same ol. The third has another style, so
// it starts an ol of its own, with the sign i from its format.
test('lists have their numbers, and go on where they say so', async () => {
  const style = (name: string, format: string) =>
    `<text:list-style style:name="${name}"><text:list-level-style-number style:num-format="${format}" style:num-suffix="."/></text:list-style>`
  const list = (name: string, more = '') =>
    `<text:list text:style-name="${name}" ${more}><text:list-item><text:p>x</text:p></text:list-item></text:list>`
  expect(
    await bare(
      list('N') + list('N', 'text:continue-numbering="true"') + list('R'),
      style('N', '1') + style('R', 'i'),
    ),
  ).toBe('<ol><li>x</li><li>x</li></ol><ol type="i"><li>x</li></ol>')
})

// The left indent is 10 + 20 + 5 = 35 points, or 700 twips: space before, width of the label and
// margin of the paragraph. The label hangs by its 20 points, or 400 twips.
test('the room before the text of an older list comes on top of what its paragraph says', async () => {
  const list =
    '<text:list-style style:name="L"><text:list-level-style-number text:level="1" style:num-format="1">' +
    '<style:list-level-properties text:space-before="10pt" text:min-label-width="20pt"/></text:list-level-style-number></text:list-style>'
  const style = paragraph(
    'P',
    'style:list-style-name="L"',
    '<style:paragraph-properties fo:margin-left="5pt"/>',
  )
  const items = ['a', 'b'].map(
    text => `<text:list-item><text:p text:style-name="P">${text}</text:p></text:list-item>`,
  )
  // Were asDocx missing, the empty array could not be opened as a package and the test would fail
  // there.
  const { asDocx } = await read(`<text:list text:style-name="L">${items.join('')}</text:list>`, list + style)
  const xml = new TextDecoder().decode(
    (await openPackage((await asDocx?.()) ?? new Uint8Array())).bytes('word/document.xml'),
  )
  expect(xml).toContain('<w:ind w:left="700" w:right="0" w:hanging="400"/>')
})

// A and B name each other as parents, so the search for ancestors has to notice the circle and
// end. In the table the condition brings in T, whose italic comes on top of the bold and 14pt that
// A has from B.
test('a style has the looks of its ancestors, and other ones where its conditions say so', async () => {
  const bold = '<style:text-properties fo:font-weight="bold" fo:font-size="14pt"/>'
  const styles =
    paragraph(
      'A',
      'style:parent-style-name="B"',
      '<style:map style:condition="table()" style:apply-style-name="T"/>',
    ) +
    paragraph('B', 'style:parent-style-name="A"', bold) +
    paragraph('T', '', '<style:text-properties fo:font-style="italic"/>')
  const text = '<text:p text:style-name="A">a</text:p>'
  const html = await clean(
    `${text}<table:table><table:table-row><table:table-cell>${text}</table:table-cell></table:table-row></table:table>`,
    styles,
  )
  const looks = html
    .split('<p ')
    .slice(1)
    .map(look => [/bold/.test(look), /italic/.test(look), /14pt/.test(look)])
  expect(looks).toEqual([
    [true, false, true],
    [true, true, true],
  ])
})

// Two such pairs are tested: margin against margin-left, and line-height against
// line-height-at-least. In both the nearer style must drop the other property of its ancestor, not
// merely set its own beside it.
test('what a style says for all sides wins over what its ancestors said for one', async () => {
  const properties = (attributes: string) => `<style:paragraph-properties ${attributes}/>`
  const html = await clean(
    '<text:p text:style-name="A">a</text:p>',
    paragraph('A', 'style:parent-style-name="B"', properties('fo:margin="0pt" fo:line-height="100%"')) +
      paragraph('B', '', properties('fo:margin-left="40pt" style:line-height-at-least="18pt"')),
  )
  expect(html).not.toMatch(/40pt|18pt/)
})

test('a paragraph has the spaces that hold for all where its styles say nothing', async () => {
  const html = await clean(
    '<text:p text:style-name="A">a</text:p>',
    `<style:default-style style:family="paragraph"><style:paragraph-properties fo:margin-bottom="8pt"/></style:default-style>${paragraph('A')}`,
  )
  expect(html).toContain('margin-bottom:8pt')
})

// L asks for a layout that the file doesn't define, and still the break is shown. N would inherit
// that wish, but its empty name takes it back, so there is no break before c.
test('text of another page layout begins on a new page', async () => {
  const html = await bare(
    '<text:p>a</text:p><text:p text:style-name="L">b</text:p><text:p text:style-name="N">c</text:p>',
    paragraph('L', 'style:master-page-name="Landscape"') +
      paragraph('N', 'style:parent-style-name="L" style:master-page-name=""'),
  )
  expect(html).toBe('<p>a</p><div class="page-break"></div><p>b</p><p>c</p>')
})

// The middle paragraph is 2500 characters long against one in each of the others, so its lying
// paper is the one that the settings show. The Word file keeps three sections.
test('pages of another paper go into the file that keeps them, and the document shows those of a long text', async () => {
  const layout = (name: string, width: string, height: string) =>
    `<style:page-layout style:name="${name}"><style:page-layout-properties fo:page-width="${width}" fo:page-height="${height}" fo:margin="2cm" style:num-format="i"/></style:page-layout>` +
    `<style:master-page style:name="${name}" style:page-layout-name="${name}"/>`
  const { html, page, asDocx } = await read(
    `<text:p>a</text:p><text:p text:style-name="L">${'keng '.repeat(500)}</text:p><text:p text:style-name="S">b</text:p>`,
    layout('Standard', '21cm', '29.7cm') +
      layout('Keng', '29.7cm', '21cm') +
      paragraph('L', 'style:master-page-name="Keng"') +
      paragraph('S', 'style:master-page-name="Standard"'),
  )
  expect(page).toMatchObject({ orient: 'landscape', pageSigns: 'i' })
  const source = await asDocx?.()
  const papers = deep(
    (await written(sanitizeHtml(html), exportSettings({ ...freshSettings(), ...page }, ''), { source })).xml(
      'word/document.xml',
    ),
    'w:pgSz',
  )
  // 21cm are 11906 twips and 29.7cm are 16838; the last section must come back to the first paper.
  expect(papers.map(paper => paper.getAttribute('w:w'))).toEqual(['11906', '16838', '11906'])
})

test.each([
  ['as the style for links of its file says', 'color:rgb(255, 0, 0)', '#ff0000'],
  ['blue where there is none', 'color:rgb(0, 0, 128)', undefined],
])('a link is %s', async (_how, look, colour) => {
  // In the second case colour is undefined, so no style is passed at all and the usual dark blue
  // has to appear.
  const style = `<style:style style:family="text" style:name="Internet_20_link"><style:text-properties fo:color="${colour}"/></style:style>`
  const text = '<text:p><text:a xlink:href="https://a.uz">a</text:a></text:p>'
  expect(await clean(text, colour && style)).toContain(look)
})

// The default asks for the colour of the window, which must not outlive a colour set nearer to the
// text. Both ways of writing the colour are accepted, as the browser may change one into the
// other.
test('a colour holds where the text usually has that of the window', async () => {
  const letters = (own: string) => `<style:text-properties ${own}/>`
  const styles =
    `<style:default-style style:family="paragraph">${letters('style:use-window-font-color="true"')}</style:default-style>` +
    paragraph('a', '', letters('fo:color="#c00000"'))
  expect(await clean('<text:p text:style-name="a">a</text:p>', styles)).toMatch(
    /color: ?(#c00000|rgb\(192, ?0, ?0\))/,
  )
})

// The frames stand directly in the text, before its one paragraph, yet they are expected behind it
// and side by side.
test('boxes that belong to the page stand there once, none within another', async () => {
  const box = (text: string) =>
    `<draw:frame text:anchor-type="page" svg:width="3in"><draw:text-box><text:p>${text}</text:p></draw:text-box></draw:frame>`
  expect(await bare(`${box('a')}${box('b')}<text:p>c</text:p>`)).toBe(
    '<p>c</p><div class="txbx"><p>a</p></div><div class="txbx"><p>b</p></div>',
  )
})

test('a chart is drawn from its own data where no picture of it can be shown', async () => {
  // The chart element below borrows the prefix style, because root declares none for charts.
  const cell = (value: string) =>
    `<table:table-cell office:value="${value}"><text:p>${value}</text:p></table:table-cell>`
  const html = await clean(
    '<text:p><draw:frame svg:width="3in" svg:height="2in"><draw:object><office:document><office:body><office:chart>' +
      '<style:chart style:class="chart:bar"><table:table><table:table-row>' +
      `${cell('')}${cell('Soni')}</table:table-row><table:table-row>${cell('May')}${cell('7')}</table:table-row>` +
      '</table:table></style:chart></office:chart></office:body></office:document></draw:object></draw:frame></text:p>',
  )
  // Without a picture in the HTML the text stays empty, and the search for May fails. The width is
  // 3in at 96 pixels each, so 288px, and the shape is 3 / 2 = 1.5.
  const [, svg = ''] = /src="data:image\/svg\+xml;base64,([^"]+)"/.exec(html) ?? []
  expect(atob(svg)).toContain('May')
  expect(html).toContain('width:288px;--shape:1.5')
})

// The first package lacks content.xml too, so protection has to be noticed before the missing text
// is. Otherwise the user would read the wrong reason.
test('a protected file says so; one without text fails', async () => {
  const manifest = '<manifest><encryption-data/></manifest>'
  await expect(readOdt(await writeZip([['META-INF/manifest.xml', manifest]]))).rejects.toThrow('parol')
  await expect(readOdt(await writeZip([['a', 'b']]))).rejects.toThrow('content.xml yoʻq')
})

// data-end marks a paragraph whose end belongs to the change. The third case deletes three
// paragraphs between a and b: x stays with a, y stands alone, and z, whose end was not deleted,
// joins b. The last case nests the deletion within the insertion, so both authors are kept.
test.each([
  [
    'text that was inserted with an end of its paragraph',
    '<text:p>a<text:change-start text:change-id="i"/></text:p><text:p>b<text:change-end text:change-id="i"/>c</text:p>',
    '<p>a<ins data-a="Ali" data-end="1"></ins></p><p><ins data-a="Ali">b</ins>c</p>',
  ],
  [
    'deleted words',
    '<text:p>a<text:span><text:change text:change-id="one"/></text:span>b</text:p>',
    '<p>a<del data-a="Vali">x y</del>b</p>',
  ],
  [
    'deleted ends of paragraphs, in a list',
    '<text:list><text:list-item><text:p>a<text:change text:change-id="more"/>b</text:p></text:list-item><text:list-item><text:p>c</text:p></text:list-item></text:list>',
    '<ul><li>a<del data-a="Vali" data-end="1">x</del></li><li><del data-a="Vali" data-end="1">y</del></li><li><del data-a="Vali">z</del>b</li><li>c</li></ul>',
  ],
  [
    'what was inserted and deleted again',
    '<text:p><text:change-start text:change-id="i"/>a<text:change text:change-id="one"/><text:change-end text:change-id="i"/></text:p>',
    '<p><ins data-a="Ali">a<del data-a="Vali">x y</del></ins></p>',
  ],
])('tracked changes: %s', async (_, text, html) => {
  // The deleted text is kept in the region at the top, and the text marks just its place by the
  // id. An insertion has no content there, as its words stand in the text.
  const change = (id: string, kind: string, who: string, content = '') =>
    `<text:changed-region text:id="${id}"><text:${kind}><office:change-info><dc:creator xmlns:dc="urn:dc">${who}</dc:creator></office:change-info>${content}</text:${kind}></text:changed-region>`
  const item = (content: string) => `<text:list-item><text:p>${content}</text:p></text:list-item>`
  const changes =
    change('i', 'insertion', 'Ali') +
    change('one', 'deletion', 'Vali', '<text:p>x y</text:p>') +
    change('more', 'deletion', 'Vali', `<text:list>${item('x')}${item('y')}${item('z')}</text:list>`)
  expect(await bare(`<text:tracked-changes>${changes}</text:tracked-changes>${text}`)).toBe(html)
})

// Both rows hold the same cells, so the style alone makes the difference. In the row that is new
// as a whole even the empty cell is marked, with data-end. The name Texts has no style behind it,
// which shows what holds by default: the change covers the words and not the row.
test('a row that came as a whole goes with its change; one whose texts alone are new stays', async () => {
  const cell = (text: string) => `<table:table-cell><text:p>${text}</text:p></table:table-cell>`
  const row = (style: string) =>
    `<table:table-row table:style-name="${style}">${cell('<text:change-start text:change-id="i"/>a<text:change-end text:change-id="i"/>')}${cell('')}</table:table-row>`
  const html = await bare(
    '<text:tracked-changes><text:changed-region text:id="i"><text:insertion/></text:changed-region></text:tracked-changes>' +
      `<table:table>${row('Whole')}${row('Texts')}</table:table>`,
    '<style:style style:family="table-row" style:name="Whole"><style:table-row-properties style:text-changes-only="false"/></style:style>',
  )
  expect(html.match(/<tr>.*?<\/tr>/g)).toEqual([
    '<tr><td><p><ins data-end="1">a</ins></p></td><td><p><ins data-end="1"></ins><br></p></td></tr>',
    '<tr><td><p><ins>a</ins></p></td><td><p><br></p></td></tr>',
  ])
})

// The comment covers the words from its start to the end mark of the same name, here bino. Its own
// text moves to the store behind the document, and data-cid ties the two together.
test('comments stand at their text, with who said them', async () => {
  const comment =
    '<office:annotation office:name="1"><office:creator>Ali</office:creator><office:date>2026-01-02T03:04:05</office:date>' +
    '<text:p>Qaysi?</text:p></office:annotation>'
  expect(await bare(`<text:p>Bu ${comment}bino<office:annotation-end office:name="1"/> eski</text:p>`)).toBe(
    '<p>Bu <span data-cid="c1" class="cmt">bino</span> eski</p><div class="cmt-store">' +
      '<div data-cid="c1" data-a="Ali" data-d="2026-01-02T03:04:05" class="cmt-data">Qaysi?</div></div>',
  )
})

// Both ranges cover exactly the same words, so their spans nest, the earlier one outermost, with
// the bold innermost. The test uses clean because bare would remove the bold.
test('several comments on the same words all stay, the words keep their look, and what is settled is settled', async () => {
  const comment = (name: string, more = '') =>
    `<office:annotation office:name="${name}"${more}><text:p>${name}</text:p></office:annotation>`
  const ends = '<office:annotation-end office:name="x"/><office:annotation-end office:name="y"/>'
  const html = await clean(
    `<text:p>a ${comment('x')}${comment('y', ' office:resolved="true"')}<text:span text:style-name="B">b</text:span>${ends} c</text:p>`,
    '<style:style style:family="text" style:name="B"><style:text-properties fo:font-weight="bold"/></style:style>',
  )
  expect(html.replace(/ data-letters="\w+"/g, '')).toContain(
    '<span data-cid="c1" class="cmt"><span data-cid="c2" class="cmt"><span style="font-weight:bold">b</span></span></span> c',
  )
  expect(html).toContain('<div data-cid="c2" data-done="1" class="cmt-data">y</div>')
})

// Without a count text:s stands for one space, and that one must not become a space that doesn't
// break.
test('a space between two words is one where the line may break, however it is written', async () => {
  expect(await bare('<text:p>a<text:s/>b</text:p>')).toBe('<p>a b</p>')
})

// The cell T/r spans two rows. In HTML a span ends with its thead, so the second row has to move
// into the head with it, although the file counts it as part of the body.
test('a head of two lines stays whole when only its first line is marked', async () => {
  const cell = (text: string, spans = '') =>
    `<table:table-cell ${spans}><text:p>${text}</text:p></table:table-cell>`
  const html = await bare(
    `<table:table><table:table-header-rows><table:table-row>${cell('T/r', 'table:number-rows-spanned="2"')}` +
      `${cell('Narxi')}</table:table-row></table:table-header-rows><table:table-row><table:covered-table-cell/>` +
      `${cell('dona')}</table:table-row><table:table-row>${cell('1')}${cell('10')}</table:table-row></table:table>`,
  )
  expect(html).toMatch(/<thead>.*T\/r.*dona.*<\/thead><tbody><tr><td><p>1</)
})

// The margin of 0.5in is 48 pixels and the header adds 0.25in, or 24, so the text begins at 72
// while the header itself stays 48 from the edge. The size shows that layout B was taken, not that
// of Standard.
test('the text begins below the room of its header, on the page that its first paragraph asks for', async () => {
  const layout = (name: string, width: string, header = '') =>
    `<style:page-layout style:name="${name}"><style:page-layout-properties fo:page-width="${width}" fo:page-height="11in" ` +
    `fo:margin="0.5in"/><style:header-style>${header}</style:header-style></style:page-layout>`
  const own = await read(
    '<text:p text:style-name="P1">Hisobot</text:p>',
    paragraph('P1', 'style:master-page-name="Hisobot"') +
      layout('A', '8.27in') +
      layout('B', '8.5in', '<style:header-footer-properties fo:min-height="0.25in"/>') +
      '<style:master-page style:name="Standard" style:page-layout-name="A"/>' +
      '<style:master-page style:name="Hisobot" style:page-layout-name="B"><style:header><text:p>Maktab</text:p></style:header></style:master-page>',
  )
  expect(own.page).toMatchObject({ size: 'Letter', margins: [72, 48, 48, 48], edges: [48, 48] })
})

// The space below a goes because the next paragraph has the same style. The one below b stays,
// since d, behind the list, has another.
test('paragraphs of one style can stand without space between them, in a list too', async () => {
  const spaced = '<style:paragraph-properties fo:margin-bottom="10pt" style:contextual-spacing="true"/>'
  const item = (text: string) =>
    `<text:list-item><text:p text:style-name="Band">${text}</text:p></text:list-item>`
  const html = await clean(
    `<text:list>${item('a')}${item('b')}</text:list><text:p>d</text:p>`,
    paragraph('Band', '', spaced),
  )
  expect([...html.matchAll(/<li [^>]*margin-bottom:\s*(\w+)/g)].map(([, space]) => space)).toEqual([
    '0pt',
    '10pt',
  ])
})

// The first sign is a code that has a meaning just within its font, so it must be changed to the
// character shown; the second is an ordinary character and must pass unchanged.
test('signs of symbol fonts are those that they show', async () => {
  const levels = [
    ['\uf0d8', 'Wingdings'],
    ['●', 'Arial'],
  ].map(
    ([sign, font], index) =>
      `<text:list-style style:name="L${index}"><text:list-level-style-bullet text:level="1" text:bullet-char="${sign}">` +
      `<style:text-properties style:font-name="${font}"/></text:list-level-style-bullet></text:list-style>`,
  )
  const list = (name: string) =>
    `<text:list text:style-name="${name}"><text:list-item><text:p>a</text:p></text:list-item></text:list>`
  const html = await bare(list('L0') + list('L1'), levels.join(''))
  expect([...html.matchAll(/data-num="(.)"/g)].map(([, sign]) => sign)).toEqual(['➢', '●'])
})

// At 96 pixels to the inch 1.5in and 3in are 144 and 288. Relative widths share the text 1 to 3:
// no page layout is given, so that is the whole width of A4, about 794 pixels, which 198 and 596
// make up.
test.each([
  ['style:column-width="1.5in"', 'style:column-width="3in"', ['144px', '288px']],
  ['style:rel-column-width="1*"', 'style:rel-column-width="3*"', ['198px', '596px']],
])('columns are as wide as their file says: %s', async (narrow, wide, widths) => {
  const column = (name: string, width: string) =>
    `<style:style style:family="table-column" style:name="${name}"><style:table-column-properties ${width}/></style:style>`
  const cell = '<table:table-cell><text:p>a</text:p></table:table-cell>'
  const html = await clean(
    '<table:table><table:table-column table:style-name="A"/><table:table-column table:style-name="B"/>' +
      `<table:table-row>${cell}${cell}</table:table-row></table:table>`,
    column('A', narrow) + column('B', wide),
  )
  expect([...html.matchAll(/<col style="width:\s*([^";]+)/g)].map(([, width]) => width)).toEqual(widths)
})

// The text makes several sections: the heading, the part in columns, what follows it, and the
// pages of the layout without a header.
test('references, chapter names and columns go to the Word file; pages without a header have none there', async () => {
  const layout = (name: string, header = '') =>
    `<style:page-layout style:name="${name}"><style:page-layout-properties fo:page-width="21cm" fo:page-height="29.7cm"/></style:page-layout>` +
    `<style:master-page style:name="${name}" style:page-layout-name="${name}">${header}</style:master-page>`
  const { html, asDocx } = await read(
    '<text:h text:outline-level="1"><text:bookmark-start text:name="bob 1"/>Kirish<text:bookmark-end text:name="bob 1"/></text:h>' +
      '<text:section text:style-name="Ikki"><text:p>a</text:p></text:section>' +
      '<text:p><text:bookmark-ref text:reference-format="page" text:ref-name="bob 1">1</text:bookmark-ref></text:p>' +
      '<text:p text:style-name="B">b</text:p>',
    layout('Standard', '<style:header><text:p><text:chapter text:display="name"/></text:p></style:header>') +
      layout('Boʻsh') +
      paragraph('B', 'style:master-page-name="Boʻsh"') +
      '<style:style style:family="section" style:name="Ikki"><style:section-properties><style:columns fo:column-count="2" fo:column-gap="1cm"/></style:section-properties></style:style>',
  )
  const office = await written(sanitizeHtml(html), {}, { source: await asDocx?.() })
  const text = office.text('word/document.xml') ?? ''
  // Names of bookmarks in Word can't hold spaces, so the mark and the reference must both change
  // to bob_1, or the reference would lead nowhere.
  expect(text).toMatch(/<w:bookmarkStart [^>]*w:name="bob_1"\/>.*Kirish.*<w:bookmarkEnd /)
  expect(text).toContain('PAGEREF bob_1 \\h')
  // Once, because the columns must end with their part and not run on into the text behind it.
  expect(text.match(/w:num="2"/g)).toHaveLength(1)
  // The second id is that of an empty header. Without a reference of its own the last section
  // would take over the header with the chapter name.
  const headers = [...new Set(text.match(/(?<=<w:headerReference w:type="default" r:id=")[^"]+/g))]
  expect(headers).toHaveLength(2)
})

// Each loss is expected alone, so one element must not be reported twice or under two names. The
// last case is the counterpart: a fixed date and plain text within text:meta lose nothing.
test.each([
  ['<text:section text:display="none"><text:p>a</text:p></text:section>', 'yashirin matn'],
  ['<text:p><text:expression>7</text:expression></text:p>', 'oʻzi yangilanadigan maydonlar'],
  ['<text:bibliography><text:index-body/></text:bibliography>', 'oʻzi yangilanadigan maydonlar'],
  ['<text:p><draw:path svg:width="1cm" svg:height="1cm"/></text:p>', 'chizilgan shakllar'],
  ['<text:p><draw:frame><draw:plugin/></draw:frame></text:p>', 'joylashtirilgan obyektlar'],
  ['<text:p><draw:frame><draw:image/></draw:frame></text:p>', 'rasmlar'],
  ['<text:p><text:yangi/></text:p>', 'dastur tanimaydigan qismlar'],
  ['<text:yangi><text:p>a</text:p></text:yangi>', 'dastur tanimaydigan qismlar'],
  ['<text:p>a<text:date text:fixed="true">1</text:date><text:meta>b</text:meta></text:p>', undefined],
])('neither shown nor kept of %s: %s', async (text, loss) => {
  expect((await read(text)).losses).toEqual(loss ? [loss] : [])
})

// The star and the colour both have to reach the Word file, so nothing may be named as lost. The
// pattern also fixes the order, with the background ahead of the body that holds the shape.
test('the colour of the pages and shapes that the page can only hint at go to the Word file', async () => {
  const { html, asDocx, losses } = await read(
    '<text:p><draw:custom-shape svg:width="2cm" svg:height="2cm"><draw:enhanced-geometry draw:type="star5"/></draw:custom-shape></text:p>',
    '<style:page-layout style:name="A"><style:page-layout-properties fo:background-color="#ffeedd"/></style:page-layout>' +
      '<style:master-page style:name="Standard" style:page-layout-name="A"/>',
  )
  const office = await written(sanitizeHtml(html), {}, { source: await asDocx?.() })
  expect(office.text('word/document.xml')).toMatch(/<w:background w:color="FFEEDD"\/>.*prst="star5"/)
  expect(losses).toEqual([])
})

// The cases follow the lists in unread.ts. An overline style and a shadow of a paragraph aren't on
// them, so they count unless the value is none. Emphasis and margins are on them, so their values
// don't matter.
test.each([
  ['text', 'style:text-overline-style="solid"', true],
  ['text', 'style:text-overline-style="none"', false],
  ['text', 'style:text-emphasize="dot above"', false],
  ['paragraph', 'style:shadow="#000000 0.2cm 0.2cm"', true],
  ['paragraph', 'fo:margin-top="1cm" style:shadow="none"', false],
])('of the looks of a style, %s %s is named as lost: %s', async (kind, looks, isLost) => {
  const style = (name: string) => paragraph(name, '', `<style:${kind}-properties ${looks}/>`)
  const { losses } = await read('<text:p text:style-name="a">a</text:p>', style('a'))
  expect(losses).toEqual(isLost ? ['ayrim bezaklar'] : [])
  // The same looks in a style that no paragraph uses must not be reported, or a file would seem to
  // lose what it never showed.
  expect((await read('<text:p>a</text:p>', style('idle'))).losses).toEqual([])
})

// A background colour is known for paragraphs and tables but not for sections, so there it counts
// as lost.
test('a coloured section and a large first letter are named as lost', async () => {
  const styles =
    '<style:style style:family="section" style:name="s"><style:section-properties fo:background-color="#ffff00"/></style:style>'
  const { losses } = await read('<text:section text:style-name="s"><text:p>a</text:p></text:section>', styles)
  expect(losses).toEqual(['ayrim bezaklar'])
  const large = paragraph(
    'l',
    '',
    '<style:paragraph-properties><style:drop-cap style:lines="2"/></style:paragraph-properties>',
  )
  expect((await read('<text:p text:style-name="l">a</text:p>', large)).losses).toEqual(['ayrim bezaklar'])
})
