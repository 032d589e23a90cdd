/*
 * Reads small Word files, made up of snippets of markup, and compares the HTML of their paragraphs
 * with what the page should hold. Nearly all cases go through `body`, which builds a file around
 * the snippet, reads it with `readDocx` and takes out attributes that are not under test. Expected
 * strings are therefore exact, down to a single space or an extra wrapper. Simple fields come from
 * the fixture's `field`, while those that cross paragraphs or hold another field are put together
 * from the runs declared below.
 */
import { expect, test } from 'vitest'
import { field, p, r, relationships, v, wordFile } from '../../fixture'
import { readDocx } from '../read-docx'

/** The body without the look of its blocks and what the file marks in it. */
async function body(content: string, parts = {}): Promise<string> {
  // Only a style that begins with both zero margins is cut, so the styles of spans, links and
  // pictures stay. The tags of `data` elements go but their content remains, which keeps marks of
  // bookmarks and controls out of the expected strings.
  const { html } = await readDocx(await wordFile(content, parts))
  return html
    .replace(/ style="margin-top:0pt;margin-bottom:0pt[^"]*"/g, '')
    .replace(/ (contenteditable|data-own|data-letters)="[^"]*"|<\/?data\b[^>]*>/g, '')
}

/**
 * A field in pieces is a begin, its code, a separator, the result and an end, each in a run of its
 * own. Having the pieces apart lets a test leave one out or spread them over paragraphs.
 */
const begin = r('<w:fldChar w:fldCharType="begin"/>')
const code = (text: string) => r(`<w:instrText>${text}</w:instrText>`)
const separate = r('<w:fldChar w:fldCharType="separate"/>')
const end = r('<w:fldChar w:fldCharType="end"/>')

// Each row has a name, the content of one paragraph and the HTML inside its `<p>`. In the last
// link row the two runs look different, so the link itself stays black without a line and only the
// run "a" carries blue and the underline. Of the Wingdings signs, F0FC has a plain counterpart, ✓,
// while F0FF keeps its code and its font.
test.each([
  [
    'bold and raised',
    r('a', `<w:b/>${v('vertAlign', 'superscript')}`),
    '<span style="font-weight:bold"><sup>a</sup></span>',
  ],
  [
    'in relief, white on white paper',
    r('a', `${v('color', 'FFFFFF')}<w:emboss/>`),
    '<span style="color:#808080">a</span>',
  ],
  ['hidden', r('a') + r('b', '<w:vanish/>') + r('c'), 'ac'],
  ['with many spaces', r('a   b'), 'a&nbsp;&nbsp; b'],
  ['with spaces behind it, of which one parts it from what joins it', r('a ') + r('  ', '<w:b/>'), 'a '],
  ['tabs, breaks and hyphens', r('<w:tab/><w:br/><w:noBreakHyphen/>'), '<span class="tab"></span><br>\u2011'],
  ['with a last break, which the page shows only before another', r('a') + r('<w:br/>'), 'a<br><br>'],
  [
    'a box to tick',
    r(
      '<w:fldChar w:fldCharType="begin"><w:ffData><w:checkBox><w:default w:val="1"/></w:checkBox></w:ffData></w:fldChar>',
    ),
    '☒',
  ],
  [
    'signs of symbol fonts',
    r(
      '<w:sym w:font="Symbol" w:char="F0B7"/><w:sym w:font="Symbol" w:char="F070"/><w:sym w:font="Wingdings" w:char="F0FC"/><w:sym w:font="Wingdings" w:char="F0FF"/>',
    ),
    `·π✓<span style="font-family:'Wingdings', 'Arimo', sans-serif">\uf0ff</span>`,
  ],
  [
    'an emoji with a plain form',
    r('<mc:AlternateContent><mc:Choice/><mc:Fallback><w:t>☺</w:t></mc:Fallback></mc:AlternateContent>'),
    '☺',
  ],
  [
    'inserted',
    `<w:ins w:author="Ali" w:date="2026-01-02T03:04:05Z">${r('a')}</w:ins>`,
    '<ins data-a="Ali" data-d="2026-01-02T03:04:05Z">a</ins>',
  ],
  ['deleted', `<w:del w:author="Ali">${r('<w:delText>a</w:delText>')}</w:del>`, '<del data-a="Ali">a</del>'],
  [
    'a link inside',
    `<w:hyperlink w:anchor="_Toc5">${r('a')}</w:hyperlink>`,
    '<a style="color:#000000;text-decoration:none" href="#_Toc5">a</a>',
  ],
  [
    'a link of which only the title looks like one',
    `<w:hyperlink w:anchor="a">${r('a', `${v('color', '0563C1')}${v('u', 'single')}`)}${r('5')}</w:hyperlink>`,
    '<a style="color:#000000;text-decoration:none" href="#a"><span style="text-decoration:underline;color:#0563C1">a</span>5</a>',
  ],
  ['in a content control', `<w:sdt><w:sdtContent>${r('a')}</w:sdtContent></w:sdt>`, 'a'],
])('text %s', async (_, content, expected) => {
  const html = await body(`<w:p>${content}</w:p>`)
  expect(html).toBe(`<p>${expected}</p>`)
})

// A sum over cells is known by the direction of its range: C9:C2 runs up a column and becomes
// ABOVE, D9:B9 runs left along a row and becomes LEFT. C2:C9 runs down, so only its result 7
// stays, as text. A sum whose result is blank shows 0.
test.each([
  ['PAGE', '3', '<span class="fld" data-f="PAGE">3</span>'],
  [' = sum ( above ) ', ' ', '<span class="fld" data-f="=SUM(ABOVE)">0</span>'],
  ['=SUM(C9:C2)', '7', '<span class="fld" data-f="=SUM(ABOVE)">7</span>'],
  ['=SUM(D9:B9)', '7', '<span class="fld" data-f="=SUM(LEFT)">7</span>'],
  ['=SUM(C2:C9)', '7', '7'],
  [
    'SEQ Rasm \\* ARABIC \\* MERGEFORMAT',
    '2',
    '<span class="seq" data-seq="Rasm" data-how="\\* MERGEFORMAT">2</span>',
  ],
  ['MERGEFIELD "Ism sharif"', '«Ism sharif»', '<span class="mf" data-mf="Ism sharif">«Ism sharif»</span>'],
  ['PAGEREF _Toc1', '7', '7'],
])('the field %s', async (instruction, result, expected) => {
  expect(await body(`<w:p>${field(instruction, result)}</w:p>`)).toBe(`<p>${expected}</p>`)
})

test('a field spreads over paragraphs, and one that never ends swallows nothing', async () => {
  expect(
    await body(`<w:p>${begin}${code('DATE')}${separate}${r('a')}</w:p><w:p>${r('b')}${end}${r('c')}</w:p>`),
  ).toBe('<p>a</p><p>bc</p>')
  // The first PAGE field has no end. Its result "a" still shows as text, and the complete field in
  // the next paragraph still gets an element of its own.
  expect(
    await body(
      `<w:p>${begin}${code('PAGE')}${separate}${r('a')}</w:p><w:p>${field('PAGE', '2')}${r('b')}</w:p>`,
    ),
  ).toBe('<p>a</p><p><span class="fld" data-f="PAGE">2</span>b</p>')
})

test('a field in the code of a condition is not text', async () => {
  // The merge field stands between the beginning and the separator of the IF, so its result "x"
  // belongs to the code of the outer field. Only the "y" behind the separator is text.
  const condition =
    begin + code('IF ') + field('MERGEFIELD a', 'x') + code(' = "x" "y"') + separate + r('y') + end
  expect(await body(`<w:p>${condition}</w:p>`)).toBe('<p>y</p>')
})

test('a page break stands where it divides', async () => {
  const br = r('<w:br w:type="page"/>')
  // Writes each page break as "|", so that the expected strings show at a glance where breaks
  // stand between paragraphs.
  const blocks = async (xml: string) =>
    (await body(xml)).replace(/<div class="page-break"[^>]*><\/div>/g, '|')
  // The first paragraph holds nothing but a break and leaves no empty paragraph behind. Its break
  // and the one that opens the second make the "||" in front, and the two that end the third make
  // the "||" behind.
  expect(await blocks(`<w:p>${br}</w:p><w:p>${br}${r('a')}</w:p><w:p>${r('b')}${br}${br}</w:p>`)).toBe(
    '||<p>a</p><p>b</p>||',
  )
  // Breaks amid text split the paragraph: one between a and b, two between b and c, which gives
  // three paragraphs.
  expect(await blocks(`<w:p>${r('a')}${br}${r('b')}${br}${br}${r('c')}</w:p>`)).toBe(
    '<p>a</p>|<p>b</p>||<p>c</p>',
  )
})

const png = Uint8Array.of(0x89, 0x50, 0x4e, 0x47)
/**
 * Extents are in EMU, 9525 to a CSS pixel: 952500 by 476250 is 100 by 50 pixels.
 */
const drawing = (content: string) =>
  r(`<w:drawing><wp:anchor><wp:extent cx="952500" cy="476250"/>${content}</wp:anchor></w:drawing>`)
const blip = (more = '') => `<pic:blipFill><a:blip r:embed="pic"/>${more}</pic:blipFill>`

test('pictures are found from the part that names them, with size, crop and place', async () => {
  // The target is relative to the folder of the document part, so `../media/logo` seen from
  // `word/` is `media/logo`. The name has no extension that would tell the type of the picture.
  const parts = {
    'word/_rels/document.xml.rels': relationships(['pic', 'image', '../media/logo']),
    'media/logo': png,
  }
  const src = 'src="data:image/png;base64,iVBORw=="'
  // A crop counts in thousandths of a percent, so 10000 is 10%. `inset` names the left side last,
  // `data-crop` names it first.
  expect(await body(`<w:p>${drawing(blip('<a:srcRect l="10000"/>'))}</w:p>`, parts)).toBe(
    `<p><img style="width:100px;height:50px;object-view-box:inset(0% 0% 0% 10%)" data-crop="10,0,0,0" ${src}></p>`,
  )
  // At 12700 EMU to a point, this offset is about 236pt. With text wrapped around it, a picture
  // that far along is expected to float right.
  const right = '<wp:positionH><wp:posOffset>3000000</wp:posOffset></wp:positionH><wp:wrapSquare/>'
  expect(await body(`<w:p>${drawing(right + blip())}</w:p>`, parts)).toContain(
    'float:right;margin:2pt 0 4pt 9pt',
  )
})

test('text boxes come after their paragraph, each once', async () => {
  const box = (text: string) => `<w:txbxContent>${p(text)}</w:txbxContent>`
  // The fallback repeats box "a" for programs that can't show the choice. Reading both branches
  // would give "a" twice.
  const twice = `<mc:AlternateContent><mc:Choice>${box('a')}${box('b')}</mc:Choice><mc:Fallback>${box('a')}</mc:Fallback></mc:AlternateContent>`
  expect((await body(`<w:p>${r(twice)}${r('text')}</w:p>`)).replace(/ data-own="\w+"/g, '')).toBe(
    '<p>text</p><div class="txbx" data-before="1"><p>a</p></div><div class="txbx" data-before="1"><p>b</p></div>',
  )
})

test('a chart leaves a box with its name', async () => {
  // The drawing holds only a reference. Its id "a" leads through the relationships to
  // `word/a.xml`, where the title stands.
  const chart =
    '<w:drawing><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/chart">' +
    '<c:chart xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart" r:id="a"/></a:graphicData></w:drawing>'
  const title = '<c:chartSpace xmlns:c="c" xmlns:a="a"><c:title><a:t>Hosil</a:t></c:title></c:chartSpace>'
  const parts = {
    'word/_rels/document.xml.rels': relationships(['a', 'chart', 'a.xml']),
    'word/a.xml': title,
  }
  // The box is a picture in a data URL, so its markup has to be decoded before the name can be
  // looked for.
  const [, box = ''] = /base64,([^"]*)/.exec(await body(p(r(chart)), parts)) ?? []
  expect(atob(box)).toContain('>Diagramma: Hosil</text>')
})

test('a large first letter stays in its word', async () => {
  // The letter and the rest of the word come from two paragraphs and must end up in one. The
  // pattern takes out opening and closing span tags alike, as the look of the letter is not the
  // point here.
  const html = await body(p('B', '<w:framePr w:dropCap="drop" w:lines="3"/>') + p('ir kuni'))
  expect(html.replace(/<.?span[^>]*>/g, '')).toBe('<p>Bir kuni</p>')
})

test('a picture in the place of a large first letter is shown', async () => {
  // The frame holds a picture and no letter, so there is no text to join to the word that follows.
  const picture = '<w:pict><v:shape style="width:30pt;height:30pt"><v:imagedata/></v:shape></w:pict>'
  expect(await body(p(r(picture), '<w:framePr w:dropCap="drop" w:lines="3"/>') + p('ir kuni'))).toContain(
    '<img',
  )
})
