/*
 * Turns small pieces of HTML into a Word file and compares the XML of the text runs, letter for
 * letter, with what is expected. Most tests go through a helper that keeps only what stands
 * between the end of the first paragraph's properties and the end of that paragraph, so later
 * paragraphs go unseen there. Expected runs are built by two small helpers, which makes the order
 * of properties and the split into runs part of each check. The tests for equations and languages
 * also read a file back, to see what survives the way there and back.
 */
import { expect, test } from 'vitest'
import { deep } from '../../../../office/xml'
import { p, wordFile } from '../../fixture'
import { readDocx } from '../../read/read-docx'
import { again, bare, written } from '../fixture'

/**
 * Without the attribute that keeps spaces, expected runs can be written plainly. A missing part
 * gives an empty string, so the comparison fails instead of the helper.
 */
const mainText = async (html: string): Promise<string> =>
  ((await written(html)).text('word/document.xml') ?? '').replaceAll(' xml:space="preserve"', '')

/** The runs of the first paragraph. */
const runs = async (html: string): Promise<string> =>
  (await mainText(html)).replace(/^.*?<\/w:pPr>|<\/w:p>.*$/gs, '')

/**
 * The text goes in as it is, so callers escape it themselves, as in `a&lt;`. Without properties
 * there is no `w:rPr` at all, not an empty one.
 */
const r = (text: string, properties = '') =>
  `<w:r>${properties && `<w:rPr>${properties}</w:rPr>`}<w:t>${text}</w:t></w:r>`
/**
 * Sizes count in half points: 14pt is 28, said once for ordinary and once for complex scripts.
 */
const size = (halfPoints: number) => `<w:sz w:val="${halfPoints}"/><w:szCs w:val="${halfPoints}"/>`

// Each case has a name, the HTML inside a paragraph, and its runs. Raised letters are drawn
// smaller, but Word shrinks them by itself, so the full size is written: 9.1pt is 0.65 of 14pt,
// which gives 28 half points. Letter spacing counts in twentieths of a point, so 2pt becomes 40.
test.each([
  ['spaces as the page shows them', ' a \n  <b></b> b&nbsp;&nbsp;c', r('a b  c')],
  ['no signs that XML forbids', 'a\u0001&lt;&amp;"', r('a&lt;&amp;&quot;')],
  [
    'the unseen signs between words of Khmer, but none that only keeps a place open',
    'ប្រទេស\u200b<b>\u200bកម្ពុជា</b><data value="#a">\u200b</data>',
    r('ប្រទេស\u200b') +
      r('\u200bកម្ពុជា', '<w:b/><w:bCs/>') +
      '<w:bookmarkStart w:id="1" w:name="a"/><w:bookmarkEnd w:id="1"/>',
  ],
  ['no last break, which only ends the line', 'a<br>b<br>', '<w:r><w:t>a</w:t><w:br/><w:t>b</w:t></w:r>'],
  [
    'its whole look, in the order of the format',
    '<span style="font:italic bold 14pt Arial;color:#ff0000;background-color:#ffff00;letter-spacing:2pt;text-transform:uppercase"><u><s>a</s></u></span>',
    r(
      'a',
      '<w:rFonts w:ascii="Arial" w:hAnsi="Arial" w:cs="Arial"/><w:b/><w:bCs/><w:i/><w:iCs/><w:caps/><w:strike/>' +
        `<w:color w:val="FF0000"/><w:spacing w:val="40"/>${size(28)}` +
        '<w:u w:val="single"/><w:shd w:val="clear" w:color="auto" w:fill="FFFF00"/>',
    ),
  ],
  [
    'the colours that old elements name',
    '<font color="#ff0000">a</font><font color="#0000ff">b</font>',
    r('a', '<w:color w:val="FF0000"/>') + r('b', '<w:color w:val="0000FF"/>'),
  ],
  [
    'the size beside raised letters of a size of their own',
    'm<sup style="font-size:9.1pt">2</sup>',
    r('m') + r('2', `${size(28)}<w:vertAlign w:val="superscript"/>`),
  ],
  [
    'the mark of a note in its own size',
    '<span style="font-size:14pt">n<sup class="fn-ref" data-fn="a"></sup></span>',
    `${r('n', size(28))}<w:r><w:rPr><w:rStyle w:val="FootnoteReference"/>${size(28)}</w:rPr><w:footnoteReference w:id="1"/></w:r>`,
  ],
  [
    'the size of the text around it when it is raised',
    'm<sup>2</sup><span style="font-size:14pt">n<sub>i</sub></span>',
    r('m') +
      r('2', '<w:vertAlign w:val="superscript"/>') +
      r('n', size(28)) +
      r('i', `${size(28)}<w:vertAlign w:val="subscript"/>`),
  ],
])('text has %s', async (_, html, xml) => {
  expect(await runs(`<p>${html}</p>`)).toBe(xml)
})

// Leaving bold out would let the heading style bring it back, so it has to be switched off with
// the value 0.
test('a heading that looks otherwise says what its style would add', async () => {
  const look = 'font-weight:normal;color:#000000;font-size:12pt'
  expect(await runs(`<h1 style="${look}">a</h1>`)).toBe(
    r('a', `<w:b w:val="0"/><w:bCs w:val="0"/><w:color w:val="000000"/>${size(24)}`),
  )
})

test('colours and lines by which the screen marks changes and comments are not part of the text', async () => {
  const html =
    '<p><span class="cmt" data-cid="c1"><ins data-a="Ali" data-d="2026-01-02T03:04:05.678Z">a<b>b</b></ins></span>' +
    '<del data-a="&quot;" data-d="2026">c<br>d</del></p>'
  // Matches a full time to the second on another day than the one in the first change. That date
  // must therefore come through as given, without its milliseconds, while the bare year only has
  // to become some complete time.
  const now = /w:date="(?!2026-01-02)[\dT:-]{19}Z"/
  // The last replacement belongs to the deletion alone. It changes opening and closing tags alike,
  // since deleted text has an element of its own.
  expect((await runs(html)).replace(now, 'now')).toBe(
    `<w:ins w:id="1" w:author="Ali" w:date="2026-01-02T03:04:05Z">${r('a')}${r('b', '<w:b/><w:bCs/>')}</w:ins>` +
      `<w:del w:id="2" w:author="&quot;" now><w:r><w:t>c</w:t><w:br/><w:t>d</w:t></w:r></w:del>`.replace(
        /w:t>/g,
        'w:delText>',
      ),
  )
})

test('a space that somebody inserted at the beginning of a line is written for whoever joins the lines', async () => {
  // Unlike the leading space in the first case above, which collapses, this one gets a run of its
  // own before the text.
  expect(await runs('<p><ins data-a="Ali" data-d="2026"> </ins>a</p>')).toMatch(/<w:t> <.*<w:t>a</)
})

test('a space behind the number of a clause is seen, and stays', async () => {
  expect(await runs('<p data-list="a" data-level="0" data-num="%11."> a</p>')).toBe(r(' a'))
})

test('every link that a document may hold is written, and its text stays together', async () => {
  const html =
    '<p><a href="https://a.uz/?b&amp;c">a<b>b</b></a><a href="tel:+998">c</a><a href="a b.docx">d</a>' +
    '<a href="#_Toc1">e</a><a href="javascript:x()">f</a></p>'
  const office = await written(html)
  const links = (office.text('word/document.xml') ?? '').match(/<w:hyperlink [^>]*>/g)
  // Four elements for five links: the script address gets none, and the link with a bold part
  // still counts once. The link within the document has an anchor and needs no relationship.
  expect(links).toEqual([
    '<w:hyperlink r:id="rId5" w:history="1">',
    '<w:hyperlink r:id="rId6" w:history="1">',
    '<w:hyperlink r:id="rId7" w:history="1">',
    '<w:hyperlink w:anchor="_Toc1" w:history="1">',
  ])
  // Targets stand in the order of the links; the space in the file name comes out percent-encoded.
  expect((office.text('word/_rels/document.xml.rels') ?? '').match(/[^"]*" TargetMode="External/g)).toEqual(
    ['https://a.uz/?b&amp;c', 'tel:+998', 'a%20b.docx'].map(target => `${target}" TargetMode="External`),
  )
})

test.each([
  ['<span class="fld" data-f="NUMPAGES">3</span>', ' NUMPAGES ', '3'],
  ['<span class="fld" data-f="=SUM(LEFT)"></span>', ' =SUM(LEFT) ', '1'],
  ['<span class="seq" data-seq="constructor">7</span>', ' SEQ constructor \\* ARABIC ', '1'],
  ['<span class="mf" data-mf="Ism sharif">x</span>', ' MERGEFIELD &quot;Ism sharif&quot; ', 'x'],
])('%s is a field that looks like the text around it', async (field, code, shown) => {
  // The sequence shows 1 although the page says 7, because captions are counted anew while
  // writing. Its name is also that of a property which every plain object inherits, so counts must
  // not be looked up in one.
  const xml = await runs(`<p><i>${field}</i></p>`)
  expect(xml.match(/<w:instrText>(.*)<\/w:instrText>.*<w:t>(.*)<\/w:t>/)?.slice(1)).toEqual([code, shown])
  // One for each run of the field: begin, code, separator, result and end.
  expect(xml.match(/<w:i\/>/g)).toHaveLength(5)
})

test('an equation shows as its text and goes back as it was, unless that text is another', async () => {
  const math = 'http://schemas.openxmlformats.org/officeDocument/2006/math'
  const t = (text: string) => `<m:r><m:t>${text}</m:t></m:r>`
  const fraction = `<m:f><m:num>${t('a+b')}</m:num><m:den>${t('2')}</m:den></m:f>`
  const source = await wordFile(p(`<m:oMath xmlns:m="${math}">${t('x=')}${fraction}</m:oMath>`))
  const { html } = await readDocx(source)
  expect(html).toContain('x=(a+b)/2')
  // Counts the fractions in the written file: one means that the equation came back as it was,
  // none that it became ordinary text.
  const back = async (text: string) =>
    deep((await written(text, {}, { source })).xml('word/document.xml'), 'm:f').length
  expect(await back(html)).toBe(1)
  expect(await back(html.replace('x=', 'y='))).toBe(0)
})

test('text keeps the language of its file; other text is marked by its letters', async () => {
  const html =
    '<p lang="en-US">Annual report</p><p>Hisobot <span lang="de-DE">Jahr</span> 2026</p><p>Ҳисобот</p><p>Договор аренды</p>'
  const xml = (await written(html)).text('word/document.xml') ?? ''
  // Needs the space after `w:t`, so it searches the XML with its attributes left in. Runs that
  // name no language give undefined.
  const languages = [...xml.matchAll(/<w:r>(?:<w:rPr>.*?(?:<w:lang w:val="([^"]+)"\/>)?<\/w:rPr>)?<w:t /g)]
  expect(languages.map(([, language]) => language)).toEqual([
    'en-US',
    undefined,
    'de-DE',
    undefined,
    'uz-Cyrl-UZ',
    'ru-RU',
  ])
  // Only the Russian paragraph gains a language on the way back; the Uzbek one in Cyrillic letters
  // returns unmarked.
  expect(bare(await again(html))).toBe(html.replace('<p>Договор', '<p lang="ru-RU">Договор'))
})
