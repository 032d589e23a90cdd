// What a file holds and the page doesn't show is still there after the text was changed and saved over it.
import { expect, test } from 'vitest'
import { openPackage } from '../../office/package/package'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { field, p, part, r, relationships, v, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

/**
 * Start and end belong together by their id. The name is what the expected text still shows, since
 * `saved` cuts the ids away.
 */
const mark = (id: number, name: string) => `<w:bookmarkStart w:id="${id}" w:name="${name}"/>`
const end = (id: number) => `<w:bookmarkEnd w:id="${id}"/>`
/**
 * Builds controls for the files that are opened as well as for the expected text, so properties
 * must be written as the writer gives them back.
 */
const control = (properties: string, content: string) =>
  `<w:sdt><w:sdtPr>${properties}</w:sdtPr><w:sdtContent>${content}</w:sdtContent></w:sdt>`

/** A field of a form; only a blank has text of its own. */
const form = (code: string, data: string, shown?: string) =>
  `<w:r><w:fldChar w:fldCharType="begin"><w:ffData>${data}</w:ffData></w:fldChar></w:r><w:r><w:instrText>${code}</w:instrText></w:r>` +
  (shown ? `<w:r><w:fldChar w:fldCharType="separate"/></w:r>${text(shown)}` : '') +
  '<w:r><w:fldChar w:fldCharType="end"/></w:r>'

/** Opens a file, changes a word on the page and gives the text that is written over the file, without its looks. */
async function saved(body: string, from = '', to = '', parts = {}): Promise<string> {
  // The same bytes serve twice: they are read into the page, and the changed page is written over
  // them. What the page can't show has to come back from here.
  const source = new Uint8Array(await wordFile(body, parts))
  const html = sanitizeHtml((await readDocx(source)).html).replace(from, to)
  const xml = (await written(html, {}, { source })).text('word/document.xml') ?? ''
  // The back reference ends a set of properties at its own closing tag, so the letters' properties
  // inside those of a paragraph don't cut it short. Since they go, hidden runs look like plain
  // ones in the expected text. The second step leaves what stands in the body, without the ids, so
  // no row depends on how marks are numbered.
  return xml
    .replace(/<w:(sectPr|pPr|rPr)>.*?<\/w:\1>/g, '')
    .replace(/<\?[\s\S]*?<w:body>|<\/w:body>[\s\S]*| xml:space="preserve"| w:id="\d+"/g, '')
}
/**
 * A run as it looks once `saved` has taken its properties away. Input made with `r` has an empty
 * set of properties and comes out in this form, so expected text is built with `text`.
 */
const text = (content: string) => `<w:r><w:t>${content}</w:t></w:r>`
/**
 * The reading above the word is the same each time and only the base differs, so a changed reading
 * would show in the comparison.
 */
const ruby = (base: string) =>
  `<w:r><w:ruby><w:rubyPr/><w:rt>${text('とう')}</w:rt><w:rubyBase>${text(base)}</w:rubyBase></w:ruby></w:r>`
/**
 * The bytes stand in the address itself, so the picture can be put into the page without a part of
 * the file behind it.
 */
const picture = '<img src="data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA=">'

// Each row has a name, a body, the change on the page and what is written. In the first one
// "01.02" becomes "15.03", so the run says 15.03.2027 and still stands between the two marks of
// its bookmark. Rows with a pattern look only at the piece they are about, because links get new
// ids or tables bring properties of their own. A mark that stood between paragraphs is expected
// inside the next one, or at the end of the last one when nothing follows.
test.each([
  [
    'a bookmark goes on around its text, also when that is another',
    p(`${r('Sana: ')}${mark(1, 'Sana')}${r('01.02.2027')}${end(1)}${r(' kuni')}`),
    ['01.02', '15.03'],
    `<w:p>${text('Sana: ')}<w:bookmarkStart w:name="Sana"/>${text('15.03.2027')}<w:bookmarkEnd/>${text(' kuni')}</w:p>`,
  ],
  [
    'one over several paragraphs begins and ends where it did',
    `${mark(1, 'Ilova')}${p('Bir')}${p(`${r('Ikki')}${end(1)}${r('!')}`)}`,
    ['Bir', 'Birinchi'],
    `<w:p><w:bookmarkStart w:name="Ilova"/>${text('Birinchi')}</w:p><w:p>${text('Ikki')}<w:bookmarkEnd/>${text('!')}</w:p>`,
  ],
  [
    'what may be edited begins and ends between paragraphs',
    `<w:permStart w:edGrp="everyone"/>${p('Bir')}${p('Ikki')}<w:permEnd/>${p('Uch')}<w:permStart w:ed="a"/>${p('Toʻrt')}<w:permEnd/>`,
    ['Bir', 'Birinchi'],
    `<w:p><w:permStart w:edGrp="everyone"/>${text('Birinchi')}</w:p><w:p>${text('Ikki')}</w:p>` +
      `<w:p><w:permEnd/>${text('Uch')}</w:p><w:p><w:permStart w:ed="a"/>${text('Toʻrt')}<w:permEnd/></w:p>`,
  ],
  [
    'a bookmark around a page break stays behind it',
    p('Bir') + `<w:p>${mark(1, 'Bet')}<w:r><w:br w:type="page"/></w:r>${end(1)}</w:p>` + p('Ikki'),
    ['Bir', 'Birinchi'],
    `<w:p>${text('Birinchi')}</w:p><w:p><w:r><w:br w:type="page"/></w:r></w:p>` +
      `<w:p><w:bookmarkStart w:name="Bet"/><w:bookmarkEnd/>${text('Ikki')}</w:p>`,
  ],
  [
    'hidden text stays hidden in its place',
    p(`${r('Narxi')}${r(' tannarx', '<w:vanish/>')}${r(' 5 soʻm')}`),
    ['5 soʻm', '7 soʻm'],
    `<w:p>${text('Narxi')}${text(' tannarx')}${text(' 7 soʻm')}</w:p>`,
  ],
  [
    'hidden text goes with the changes in which it stands',
    p(
      `<w:ins w:author="Ali" w:date="2027-01-01T00:00:00Z">${text('Bir')}${r('ikki', '<w:vanish/>')}</w:ins>${text('uch')}` +
        `<w:del w:author="Ali" w:date="2027-01-01T00:00:00Z">${r('toʻrt', '<w:vanish/>').replaceAll('w:t', 'w:delText')}</w:del>`,
    ),
    ['uch', 'besh'],
    `<w:p><w:ins w:author="Ali" w:date="2027-01-01T00:00:00Z">${text('Bir')}${text('ikki')}</w:ins>${text('besh')}` +
      `<w:del w:author="Ali" w:date="2027-01-01T00:00:00Z">${text('toʻrt').replaceAll('w:t', 'w:delText')}</w:del></w:p>`,
  ],
  [
    'a control stands once around text that was inserted in it',
    p(
      control(
        '<w:tag w:val="a"/>',
        `<w:ins w:author="Ali" w:date="2027-01-01T00:00:00Z">${text('Bir')}</w:ins>`,
      ),
    ),
    ['Bir', 'Ikki'],
    `<w:p>${control('<w:tag w:val="a"/>', `<w:ins w:author="Ali" w:date="2027-01-01T00:00:00Z">${text('Ikki')}</w:ins>`)}</w:p>`,
  ],
  [
    'a field says its result once, though it begins hidden',
    p(field('DOCPROPERTY a', 'Ali').replace('<w:rPr>', '<w:rPr><w:vanish/>')),
    ['Ali', 'Vali'],
    expect.stringMatching(/^(?!.*Ali).*separate"\/><\/w:r><w:r><w:t>Vali<\/w:t><\/w:r>(?!.*Vali)/),
  ],
  [
    'an entry of an index stays',
    p(
      r('Paxta') +
        field('XE "Paxta"', '').replace(
          /<w:r><w:rPr><\/w:rPr><w:fldChar w:fldCharType="separate"\/>.*?(?=<w:r><w:rPr><\/w:rPr><w:fldChar w:fldCharType="end")/,
          '',
        ),
    ),
    ['Paxta', 'Paxtalar'],
    expect.stringContaining('<w:instrText>XE "Paxta"</w:instrText>'),
  ],
  [
    'a word that is written otherwise keeps its reading',
    p(ruby('東京')),
    ['東', '東x'],
    `<w:p>${ruby('東x京')}</w:p>`,
  ],
  [
    'a picture in such a word stays',
    p(ruby('東京')),
    ['東', `東${picture}`],
    expect.stringContaining('<w:drawing>'),
  ],
  [
    'what is written beside a column break stays',
    p(r('<w:br w:type="column"/>') + r('Bir')),
    ['<br>', '<br>va'],
    `<w:p><w:r><w:br w:type="column"/></w:r>${text('vaBir')}</w:p>`,
  ],
  [
    'a box of a form stays one beside new words',
    p(form('FORMCHECKBOX', '<w:checkBox/>')),
    ['☐', '☐ Ha'],
    `<w:p>${form('FORMCHECKBOX', '<w:checkBox/>')}${text(' Ha')}</w:p>`,
  ],
  [
    'so does the box of a control',
    p(control('<w14:checkbox/>', r('☐'))),
    ['☐', '☒ Ha'],
    `<w:p>${control('<w14:checkbox/>', text('☒'))}${text(' Ha')}</w:p>`,
  ],
  [
    'what is written behind a computed date isn’t part of it',
    p(field('DATE', 'bugun')),
    ['bugun', 'bugun, soat 10 da'],
    expect.stringMatching(
      /<w:t>bugun<\/w:t><\/w:r><w:r><w:fldChar w:fldCharType="end"\/><\/w:r><w:r><w:t>, soat/,
    ),
  ],
  [
    'a link that is a field keeps what it tells',
    p(field('HYPERLINK "https://lex.uz" \\o "Qonun" \\t "_blank"', 'lex')),
    ['lex<', 'Lex<'],
    expect.stringMatching(
      /^<w:p><w:hyperlink r:id="\w+" w:tgtFrame="_blank" w:tooltip="Qonun" w:history="1">.*Lex/,
    ),
  ],
  [
    'a control around a date keeps its kind, and forgets the date that it had',
    p(
      `${r('Kun: ')}${control('<w:date w:fullDate="2027-01-01T00:00:00Z"><w:dateFormat w:val="d"/></w:date>', r('1'))}`,
    ),
    ['1', '2'],
    `<w:p>${text('Kun: ')}<w:sdt><w:sdtPr><w:date><w:dateFormat w:val="d"/></w:date></w:sdtPr><w:sdtContent>${text('2')}</w:sdtContent></w:sdt></w:p>`,
  ],
  [
    'a control around a whole paragraph stands in it',
    control('<w:tag w:val="ism"/>', p('Ali')),
    ['Ali', 'Vali'],
    `<w:p><w:sdt><w:sdtPr><w:tag w:val="ism"/></w:sdtPr><w:sdtContent>${text('Vali')}</w:sdtContent></w:sdt></w:p>`,
  ],
  [
    'a control goes on around several paragraphs, and around a cell',
    control('<w:alias w:val="Ilova"/>', p('Bir') + p('Ikki')) +
      `<w:tbl><w:tr>${control('<w:tag w:val="ism"/><w:text/>', `<w:tc>${p('Ali')}</w:tc>`)}<w:tc>${p('5')}</w:tc></w:tr></w:tbl>`,
    ['Ikki', 'Uch'],
    expect.stringMatching(
      /^<w:sdt><w:sdtPr><w:alias w:val="Ilova"\/><\/w:sdtPr><w:sdtContent><w:p>.*Bir.*Uch.*<\/w:p><\/w:sdtContent><\/w:sdt><w:tbl>.*<w:tr><w:sdt><w:sdtPr><w:tag w:val="ism"\/><w:text\/><\/w:sdtPr><w:sdtContent><w:tc>.*Ali.*<\/w:tc><\/w:sdtContent><\/w:sdt><w:tc>/,
    ),
  ],
  [
    'a form keeps its blank, its list and its box, which is ticked now',
    p(
      text('   ').replace('<w:t>', '<w:t xml:space="preserve">') +
        form('FORMTEXT', '<w:textInput/>', 'Ali') +
        form('FORMDROPDOWN', '<w:ddList><w:listEntry w:val="bir"/><w:listEntry w:val="ikki"/></w:ddList>') +
        form('FORMCHECKBOX', '<w:checkBox><w:default w:val="0"/></w:checkBox>'),
    ),
    ['☐', '☒'],
    `<w:p>${[
      text('   '),
      form('FORMTEXT', '<w:textInput/>', 'Ali'),
      form('FORMDROPDOWN', '<w:ddList><w:listEntry w:val="bir"/><w:listEntry w:val="ikki"/></w:ddList>'),
      form('FORMCHECKBOX', '<w:checkBox><w:default w:val="0"/><w:checked w:val="1"/></w:checkBox>'),
    ].join('')}</w:p>`,
  ],
])('%s', async (_, body, [from, to], expected) => {
  // `toEqual` takes exact strings and the `expect.stringMatching` kind alike, so both sorts of row
  // can share this line.
  expect(await saved(body, from, to)).toEqual(expected)
})

test('a box to tick is as large when its file is opened again', async () => {
  // A blank is asked for first and its text then removed. What remains is a field with a
  // separating mark and no result, unlike the plain boxes of the table, which have no such mark.
  const box = form('FORMCHECKBOX', '<w:checkBox/>', ' ').replace(text(' '), '')
  // Size is counted in half points, so 40 is the 20pt that the page must show. The closing bracket
  // in "<w:r>" keeps the replacement from touching other names that begin alike. Each run of the
  // field gets the size, its marks included.
  const large = box.replaceAll('<w:r>', `<w:r><w:rPr>${v('sz', 40)}</w:rPr>`)
  const source = new Uint8Array(await wordFile(p(r('Ha ') + large + r(' yoʻq'))))
  const first = sanitizeHtml((await readDocx(source)).html)
  const office = await written(first, {}, { source })
  // Only the text of the written file is taken over into a new one. The size must therefore stand
  // in the runs themselves, as no other written part comes along to supply it.
  const again = await wordFile('', { 'word/document.xml': office.text('word/document.xml') ?? '' })
  // Both readings must give the size ahead of the box, and `[^☐]*` makes sure that it is the first
  // box after it.
  for (const html of [first, sanitizeHtml((await readDocx(again)).html)])
    expect(html).toMatch(/font-size:20pt[^☐]*☐/)
})

test('a box to tick takes the look that its line gets', async () => {
  const body = p(form('FORMCHECKBOX', '<w:checkBox/>') + r(' Ha'))
  const source = new Uint8Array(await wordFile(body))
  // Puts the whole content of the paragraph in bold, as if the user had marked the line and
  // pressed the button.
  const html = sanitizeHtml((await readDocx(source)).html).replace(/(<p[^>]*>)(.*)<\/p>/, '$1<b>$2</b></p>')
  const xml = (await written(html, {}, { source })).text('word/document.xml')
  // The inner group refuses to pass the start of another run. So the bold found here belongs to
  // the very run that holds the end mark of the field, and not to some run before it.
  expect(xml).toMatch(/<w:r><w:rPr><w:b\/>((?!<w:r>).)*fldCharType="end"/)
})

// The two ways of hiding are split over two parts: a style hides a word of the text, and a
// property of its own hides a word of the note.
test('what notes hold and nobody sees stays in them, whether letters or their style hide it', async () => {
  const note = (id: number, content: string) => `<w:footnote w:id="${id}">${p(content)}</w:footnote>`
  // The page shows this as the line "x^2": the base "x", then "^" and the raised "2". By that line
  // the equation is found again when the note is written.
  const power =
    '<m:oMath><m:sSup><m:e><m:r><m:t>x</m:t></m:r></m:e><m:sup><m:r><m:t>2</m:t></m:r></m:sup></m:sSup></m:oMath>'
  const styles = `<w:style w:type="character" w:styleId="a"><w:rPr><w:vanish/></w:rPr></w:style>`
  // `part` declares only the customary prefixes, and that of equations isn't among them. It is put
  // into the root by hand, since XML with an undeclared prefix can't be parsed.
  const source = new Uint8Array(
    await wordFile(p(`${r('Bir')}${r('ichki', v('rStyle', 'a'))}${r('<w:footnoteReference w:id="1"/>')}`), {
      'word/styles.xml': part('w:styles', styles),
      'word/footnotes.xml': part(
        'w:footnotes',
        note(1, r('Izoh') + r('yashirin', '<w:vanish/>') + power),
      ).replace(
        '<w:footnotes',
        '<w:footnotes xmlns:m="http://schemas.openxmlformats.org/officeDocument/2006/math"',
      ),
    }),
  )
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  // In the source only the style hid this word. In the written file the run says so itself, with
  // the property last in its set.
  expect(office.text('word/document.xml')).toMatch(/<w:vanish\/><\/w:rPr><w:t[^>]*>ichki</)
  // One pattern checks the order too: the visible word, the hidden one, then the equation as XML
  // and not as its line of text.
  expect(office.text('word/footnotes.xml')).toMatch(
    /Izoh<.*<w:vanish\/><\/w:rPr><w:t[^>]*>yashirin<.*<m:sSup>/,
  )
})

test('links that are fields stay links, and those that look like text go on looking so', async () => {
  // The usual look of a link, given to the first one only. The second has a bare run, which is
  // what makes it look like text.
  const looks = '<w:rStyle w:val="Hyperlink"/><w:color w:val="0563C1"/><w:u w:val="single"/>'
  // The searched piece ends in "<w:t", so of the five runs of the field only the one with its
  // result gets the look. The others go on with a mark or with the code.
  const file = await wordFile(
    p(
      field('HYPERLINK "https://lex.uz/docs/1"', 'lex.uz').replaceAll(
        '<w:rPr></w:rPr><w:t',
        `<w:rPr>${looks}</w:rPr><w:t`,
      ),
    ) + p(`<w:hyperlink w:anchor="Sana">${r('sana')}</w:hyperlink>`),
  )
  const html = sanitizeHtml((await readDocx(file)).html)
  // The link has no style of its own, and an element follows at once: the look is carried by what
  // stands inside.
  expect(html).toContain('<a href="https://lex.uz/docs/1"><')
  // A browser would colour and underline a link by itself, so one that looked like text needs both
  // switched off. The bookmark it leads to becomes an address within the page.
  expect(html).toMatch(/<a href="#Sana" style="text-decoration:none;[^"]*color:rgb\(0, 0, 0\)">sana<\/a>/)
})

test('an embedded sheet goes back with its parts, in the size that its picture has now', async () => {
  // The shape gives the size of the picture, and the object behind it names the embedded file by
  // rId8. That id is the one whose target the test follows to the end.
  const object =
    '<w:r><w:object><v:shape style="width:60pt;height:30pt"><v:imagedata r:id="rId7"/></v:shape>' +
    '<o:OLEObject xmlns:o="urn:schemas-microsoft-com:office:office" Type="Embed" ProgID="Excel.Sheet.12" r:id="rId8"/></w:object></w:r>'
  const source = await wordFile(p(object), {
    'word/_rels/document.xml.rels': relationships(['rId8', 'package', 'embeddings/a.xlsx']),
    'word/embeddings/a.xlsx': Uint8Array.of(1, 2, 3),
  })
  // The page counts in pixels, 96 to 72 points, so the 60pt of the source are 80px here. Some
  // serializers put a space behind the colon, hence the optional one.
  const html = sanitizeHtml((await readDocx(source)).html).replace(/width: ?80px/, 'width:160px')
  const office = await written(html, {}, { source: new Uint8Array(source) })
  const xml = office.text('word/document.xml') ?? ''
  // 160px are 120pt. Only the width was changed on the page, yet the height goes from 30pt to
  // 60pt, as the proportions are kept.
  expect(xml).toContain('style="width:120pt;height:60pt"')
  // The writer may number relationships anew, so the id is read from the object and then looked
  // up. If either search fails, the empty list leaves `undefined`, and the comparison of bytes
  // fails.
  const [, id] = xml.match(/ProgID="Excel.Sheet.12" r:id="(\w+)"/) ?? []
  const [, part] =
    office.text('word/_rels/document.xml.rels')?.match(new RegExp(`Id="${id}"[^>]*Target="([^"]*)"`)) ?? []
  // Targets are relative to the folder of the document, so the folder is put in front.
  expect(office.bytes(`word/${part}`)).toEqual(Uint8Array.of(1, 2, 3))
  // The file that was opened must still have its sheet after the writing.
  expect((await openPackage(source)).bytes('word/embeddings/a.xlsx')).toBeDefined()
})

test('a file goes on to say how secret it is', async () => {
  // The label hangs on the package and not on the document. As this list replaces the usual one,
  // it has to name the document as well.
  const links = relationships(
    ['a', 'officeDocument', 'word/document.xml'],
    ['b', 'classificationlabels', 'docMetadata/LabelInfo.xml'],
  )
  const parts = { '_rels/.rels': links, 'docMetadata/LabelInfo.xml': '<labels/>' }
  const source = new Uint8Array(await wordFile(p('a'), parts))
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  expect(office.text('docMetadata/LabelInfo.xml')).toBe('<labels/>')
  // The part alone isn't enough: without its relationship no program would find it from the
  // package.
  expect(office.text('_rels/.rels')).toContain('classificationlabels')
})

test('a bookmark at the contents stays in the file, also where a page ends behind them', async () => {
  // The name of the style, "toc 1", marks a line of the contents. Its id is free, and the
  // paragraph refers to it by that id.
  const styles = part('w:styles', `<w:style w:type="paragraph" w:styleId="t">${v('name', 'toc 1')}</w:style>`)
  const line = p(r('Kirish') + r('<w:tab/>') + r('3'), v('pStyle', 't'))
  // The bookmark surrounds the contents line, and a paragraph with just a page break parts it from
  // the text that is changed.
  const body = `${mark(1, 'Mundarija')}${line}${end(1)}${p(r('<w:br w:type="page"/>'))}${p('Bir')}`
  // The bookmark comes back empty, right before the first text behind the break. The style has to
  // be passed along, or the line would be read as an ordinary paragraph.
  expect(await saved(body, 'Bir', 'Ikki', { 'word/styles.xml': styles })).toContain(
    `<w:bookmarkStart w:name="Mundarija"/><w:bookmarkEnd/>${text('Ikki')}`,
  )
})

test('a filled field brings its text to the data of the file, where other programs read it', async () => {
  // The path says which element of the data a control shows, and {A} says in which data file. The
  // same id stands in the properties of that file below.
  const bound = (path: string, content: string) =>
    control(`<w:dataBinding w:xpath="${path}" w:storeItemID="{A}"/><w:text/>`, r(content))
  // The way to the data has three steps: the document names item1.xml, its own relationships name
  // itemProps1.xml, and there the id agrees with that of the controls.
  const source = new Uint8Array(
    await wordFile(p(`${bound('/form[1]/ism[1]', 'Ali')} ${bound('/form[1]/yosh[1]', '30')}`), {
      'word/_rels/document.xml.rels': relationships(['rId1', 'customXml', '../customXml/item1.xml']),
      'customXml/item1.xml': '<form><ism>Ali</ism><yosh>30</yosh></form>',
      'customXml/_rels/item1.xml.rels': relationships(['rId1', 'customXmlProps', 'itemProps1.xml']),
      'customXml/itemProps1.xml': '<ds:datastoreItem xmlns:ds="a" ds:itemID="{A}"/>',
    }),
  )
  const html = sanitizeHtml((await readDocx(source)).html).replace('Ali', 'Vali')
  const office = await written(html, {}, { source })
  // Only the name was changed, so the age beside it must come back as 30, and the rest of the data
  // as it was.
  expect(office.text('customXml/item1.xml')).toBe('<form><ism>Vali</ism><yosh>30</yosh></form>')
  // Both controls keep their binding, the changed one too, or the next change would no longer
  // reach the data.
  expect(office.text('word/document.xml')?.match(/<w:dataBinding/g)).toHaveLength(2)
})

// The last entry of a row is the code that may remain in the file, empty where the field must be
// gone.
test.each([
  ['a computed field goes', field('DATE', 'bugun'), ''],
  ['so does a simple one', `<w:fldSimple w:instr="DATE">${r('bugun')}</w:fldSimple>`, ''],
  ['one to fill in stays', form('FORMTEXT', '<w:textInput/>', 'bugun'), 'FORMTEXT'],
])('with its text %s', async (_, content, left) => {
  // A zero-width space takes the place of the text, so the field holds nothing that can be seen
  // while the place itself still exists on the page.
  const xml = await saved(p(r('Kun: ') + content), 'bugun', '\u200b')
  // Without a match the result is an empty string, which is what the rows of the computed fields
  // ask for. A blank to fill in keeps its code even when nothing is written in it.
  expect(xml.match(/DATE|FORMTEXT/)?.[0] ?? '').toBe(left)
})
