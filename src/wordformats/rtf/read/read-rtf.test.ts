/*
 * Feeds small RTF texts to `readRtf` and compares the markup, page settings, headers, losses and
 * damage mark that come back. Most cases go through `read`, which wraps the content in a complete
 * file, and `body`, which also strips looks so that only structure is compared. Tests that need a
 * broken, padded or unclosed file build the whole text themselves and call `readRtf` directly. No
 * state is shared between tests.
 */
import { expect, test } from 'vitest'
import { readRtf } from './read-rtf'

/**
 * One byte for each character, so `\xd0\xa2` in a case reaches the reader as those two raw bytes
 * and not as UTF-8 of two letters.
 */
const bytes = (text: string) => Uint8Array.from(text, sign => sign.charCodeAt(0))
const read = (content: string) => readRtf(bytes(`{\\rtf1${content}}`))
/** Without the looks that every block says. */
const bare = (html: string) => html.replace(/ style="[^"]*"/g, '').replace(/<\/?span>/g, '')
const body = (content: string) => bare(read(content).html)

/**
 * The fonts differ in charset, and so in how the same bytes read. `f3` with charset 1 names no
 * code page of its own: its case gets Cyrillic letters from `\ansicpg1251`.
 */
const cyrillic =
  '{\\fonttbl{\\f0\\fcharset0 Arial;}{\\f1\\fcharset204 Arial CYR;}{\\f2\\fcharset2 Wingdings;}{\\f3\\fcharset1 Tahoma;}}'

test.each([
  ['Salom\\par', '<p>Salom</p>'],
  // Code pages: of the font, of the document
  [`${cyrillic}\\f1 \\'d2\\'ee\\'f8`, '<p>Тош</p>'],
  [`\\ansicpg1251${cyrillic}\\f3 \\'d2\\'ee\\'f8`, '<p>Тош</p>'],
  ["\\ansicpg866 \\'92", '<p>Т</p>'],
  ['\\ansicpg65001 \xd0\xa2', '<p>Т</p>'],
  ["\\pc \\'81", '<p>ü</p>'],
  [`${cyrillic}\\f2 \\'b7\\'fc`, '<p>•✓</p>'],
  [`${cyrillic}\\f2\\u-3913?`, '<p>•</p>'],
  // What stands behind a Unicode character for older programs
  ['\\u1025?a', '<p>Ёa</p>'],
  ['\\uc0\\u1025?', '<p>Ё?</p>'],
  ["\\uc2\\u1025\\'a8\\'a8a", '<p>Ёa</p>'],
  ['{\\uc2\\u1025 ?}a', '<p>Ёa</p>'],
  ['\\u-10179?\\u-8704?', '<p>😀</p>'],
  // Groups that are no text
  ['{\\info{\\title x}}{\\*\\nimadir x{y}}{\\header x}a', '<p>a</p>'],
  ['a{\\*\\bin3 }}}b', '<p>ab</p>'],
  ['a\\bin-5 b\\bin0 c', '<p>abc</p>'],
  ['{\\v x}\\plain a', '<p>a</p>'],
  ['\\caps oʻ\\caps0 a'.replace('ʻ', '\\u699?'), '<p>oʻa</p>'],
  // Boxes of forms, ticked by hand and by usage
  ...(['\\ffres1\\ffdefres0', '\\ffres25\\ffdefres1'] as const).map((state): [string, string] => [
    `{\\field{\\*\\fldinst FORMCHECKBOX {\\*\\formfield{\\fftype1${state}{\\*\\ffname x}}}}{\\fldrslt}}a`,
    '<p>☒a</p>',
  ]),
  // Headings by name and by level
  ['{\\stylesheet{\\s3 heading 2;}{\\s4\\outlinelevel0 X;}}\\s3 a\\par\\s4 b', '<h2>a</h2><h1>b</h1>'],
  ['\\outlinelevel9 a', '<p>a</p>'],
  [
    'a\\sect\\sectd b\\sect\\sectd\\sbknone c\\sect',
    '<p>a</p><div class="page-break"></div><p>b</p><p>c</p>',
  ],
  ['a\\page\\page b', '<p>a</p><div class="page-break"></div><div class="page-break"></div><p>b</p>'],
  [
    'a{\\footnote x\\par y}b{\\footnote\\ftnalt z}',
    '<p>a<sup class="fn-ref" data-fn="fn1"></sup>b<sup class="en-ref" data-fn="en2"></sup></p>' +
      '<div class="notes fn-area"><div class="fn-body" data-fn="fn1"><p>x y</p></div></div>' +
      '<div class="notes en-area"><div class="en-body" data-fn="en2"><p>z</p></div></div>',
  ],
  [
    '{\\shp{\\*\\shpinst{\\sp{\\sn x}{\\sv 1}}{\\shptxt quti\\par}}}a',
    '<p>a</p><div class="txbx"><p>quti</p></div>',
  ],
  // Braces that don't match
  ['a}}}b', '<p>ab</p>'],
  ['{{{a', '<p>a</p>'],
])('%s', (content, html) => {
  expect(body(content)).toBe(html)
})

// Four backslashes here are two in the file, which is how RTF writes the single one before a field
// switch. `PAGE` gives no link, and in the body its stored result stays plain text.
test.each([
  ['HYPERLINK "http://a.uz"', 'http://a.uz'],
  ['HYPERLINK \\\\o "x" "http://a.uz" \\\\t "_blank"', 'http://a.uz'],
  ['HYPERLINK \\\\l "joy"', '#joy'],
  ['HYPERLINK mailto:a@b.uz', 'mailto:a@b.uz'],
  ['PAGE', undefined],
])('the field %s leads to %s', (code, href) => {
  const link = body(`{\\field{\\*\\fldinst ${code}}{\\fldrslt a}}`)
  expect(link).toBe(href ? `<p><a href="${href}">a</a></p>` : '<p>a</p>')
})

test('links look as their file says', () => {
  const link = (look: string) =>
    read(
      `{\\colortbl;\\red5\\green99\\blue193;}{\\field{\\*\\fldinst HYPERLINK "a.uz"}{\\fldrslt ${look} a}}`,
    ).html
  // A result without an underline must not get the one that browsers give links.
  expect(link('')).toContain('text-decoration:none')
  expect(link('\\ul\\cf1')).toContain('<a href="a.uz"><span')
})

test('page, margins and default font; lengths in px', () => {
  // Without words about paper the page is A4 with margins of 96 px, one inch.
  expect(read('a')).toMatchObject({
    page: { size: 'A4', orient: 'portrait', margins: [96, 96, 96, 96] },
    defFont: undefined,
  })
  // The sheet is wider than high, which is enough for landscape without the word itself. 720 twips
  // / 15 = 48 px.
  const landscape = read(`${cyrillic}\\deff1\\paperw16838\\paperh11906\\margl720 a`)
  expect(landscape).toMatchObject({
    page: { size: 'A4', orient: 'landscape', margins: [96, 96, 96, 48] },
    defFont: 'Arial CYR',
  })
})

test('merged cells span the columns and rows they cover; tables stand in cells', () => {
  const table = (rows: string) => body(rows).replace(/<colgroup>.*?<\/colgroup>/g, '')
  // Covered cells still have their own `\cell` in the file, so each row ends three cells, though
  // fewer are written out.
  expect(
    table(
      '\\trowd\\clvmgf\\cellx1000\\clmgf\\cellx2000\\clmrg\\cellx3000\\intbl a\\cell b\\cell\\cell\\row' +
        '\\trowd\\clvmrg\\cellx1000\\cellx2000\\cellx3000\\intbl\\cell c\\cell d\\cell\\row\\pard e',
    ),
  ).toBe(
    '<table class="dx nb"><tbody><tr><td rowspan="2"><p>a</p></td><td colspan="2"><p>b</p></td></tr>' +
      '<tr><td><p>c</p></td><td><p>d</p></td></tr></tbody></table><p>e</p>',
  )
  // The inner row is described behind its text. Its group must give the outer row back, or `c`
  // would miss the cell that `a` began; the `\par` in `nonesttables` has to vanish.
  expect(
    table(
      '\\trowd\\cellx3000\\pard\\intbl a\\par\\itap2 b\\nestcell{\\*\\nesttableprops\\trowd\\cellx900\\nestrow}' +
        '{\\nonesttables\\par}\\pard\\intbl c\\cell\\row',
    ),
  ).toBe(
    '<table class="dx nb"><tbody><tr><td><p>a</p><table class="dx nb"><tbody><tr><td><p>b</p></td></tr></tbody></table><p>c</p></td></tr></tbody></table>',
  )
})

test('a picture has the size that it is shown at; broken drawings are named as lost', () => {
  const data = '89504e470d0a1a0a00000000'
  // 1500 twips at 50 percent are 750, and 750 / 15 = 50 px. No height is told, so none is written.
  expect(read(`{\\pict\\pngblip\\picwgoal1500\\picscalex50 ${data}}`).html).toContain(
    `<img src="data:image/png;base64,${btoa('\x89PNG\r\n\x1a\n\0\0\0\0')}" style="width:50px">`,
  )
  // The PNG in `nonshppict` is skipped even though the drawing in front of it fails.
  const { html, losses } = read(
    `{\\*\\shppict{\\pict\\emfblip ${'ff'.repeat(12)}}}{\\nonshppict{\\pict\\pngblip ${data}}}a`,
  )
  expect([bare(html), losses]).toEqual(['<p>a</p>', ['EMF va WMF rasmlari']])
})

// A loss can be named while the text stays: a box loses only its place, a live field only its
// updating.
test.each([
  ['{\\shp{\\*\\shpinst{\\sp{\\sn shapeType}{\\sv 20}}}}a', ['chizilgan shakllar']],
  ['{\\shp{\\*\\shpinst{\\shptxt b\\par}}}a', ['matn qutilarining joyi']],
  ['{\\field{\\*\\fldinst PAGEREF bob}{\\fldrslt 7}}a', ['oʻzi yangilanadigan maydonlar']],
  ['{\\field{\\*\\fldinst EQ a}}a', ['oʻzi yangilanadigan maydonlar']],
  ['{\\field{\\*\\fldinst HYPERLINK "https://a.uz"}{\\fldrslt 7}}a', []],
])("what the document doesn't take over of %s is named", (text, losses) => {
  expect(read(text).losses).toEqual(losses)
})

test('tracked changes keep who and when', () => {
  // Minute, hour, day, month and years since 1900, packed from the lowest bit up: 124 is 2024. The
  // deletion has no date and so gets no `data-d`.
  const date = 30 | (9 << 6) | (5 << 11) | (3 << 16) | (124 << 20)
  expect(
    body(
      `{\\*\\revtbl{Unknown;}{Dilnoza;}}a{\\revised\\revauth1\\revdttm${date} b}{\\deleted\\revauthdel1 c}`,
    ),
  ).toBe('<p>a<ins data-a="Dilnoza" data-d="2024-03-05T09:30:00">b</ins><del data-a="Dilnoza">c</del></p>')
})

// Nothing is closed, so the end of the file has to finish every level. Recursion by depth or
// copying at each level would show here.
test.each([
  ['groups', '{\\b '.repeat(4)],
  ['tables', '\\trowd\\cellx100\\intbl\\itap99999 a\\nestcell'],
  ['notes', '{\\footnote a'],
  ['text boxes', '{\\shptxt a'],
  ['fields', '{\\field{\\*\\fldinst HYPERLINK "'],
])('thirty thousand %s in each other end at once', (_, piece) => {
  const start = performance.now()
  readRtf(bytes(`{\\rtf1 ${piece.repeat(30_000)}`))
  expect(performance.now() - start).toBeLessThan(5000)
})

test('what a style says of letters holds only in files of programs that leave it out of the text', () => {
  const text = (generator: string) =>
    read(
      `{\\stylesheet{\\s0\\fs20 Normal;}{\\s2\\sbasedon0\\b X;}}{\\*\\generator ${generator};}\\pard\\plain\\s2 a`,
    ).html
  // `s2` is bold itself and takes its size from `s0`: 20 half-points are 10pt.
  expect(text('LibreOffice/7.4')).toMatch(/10pt.*bold/)
  expect(text('Msftedit 5.41')).not.toMatch(/10pt|bold/)
})

test('a file that breaks off says so', () => {
  expect(readRtf(bytes('{\\rtf1 Salom}')).damaged).toBeUndefined()
  expect(readRtf(bytes('{\\rtf1 {Sal')).damaged).toBe(true)
})

// The same run of bytes counts as damage only within the text, not behind the last brace or inside
// the length that `\bin` announces.
test.each([
  ['a hole in the text', `{\\rtf1 Sal${'\0'.repeat(512)}om}`, true],
  ['a hole of ones in the text', `{\\rtf1 Sal${'\xff'.repeat(512)}om}`, true],
  ['what fills up its end', `{\\rtf1 Salom}${'\0'.repeat(512)}`, undefined],
  ['a picture written as it is', `{\\rtf1 {\\pict\\bin512 ${'\0'.repeat(512)}}Salom}`, undefined],
  ['a hole before a picture', `{\\rtf1 Sal${'\0'.repeat(512)}{\\pict\\bin9 ${'\0'.repeat(9)}}om}`, true],
])('%s is damage or not', (_what, text, damaged) => {
  expect(readRtf(bytes(text)).damaged).toBe(damaged)
})

test('page numbers of headers need no stored result, and their text has the size of the document', () => {
  // The field has no `fldrslt`, so its markup comes from the end of the field group.
  const { hf } = readRtf(
    new TextEncoder().encode('{\\rtf1{\\header {\\field{\\*\\fldinst {NUMPAGES }}} bet}a}'),
  )
  expect(hf?.header).toMatch(/font-size:\d+pt.*data-f="NUMPAGES">1<\/span> bet/)
})

test('paragraphs that say themselves how they are numbered are lists', () => {
  const bullet = "{\\pntext\\f1\\'B7\\tab}"
  const number = (value: number) =>
    `{\\pntext ${value}.\\tab}{\\*\\pn\\pnlvlbody\\pnstart1\\pndec{\\pntxta .}}`
  const { html } = readRtf(
    new TextEncoder().encode(
      `{\\rtf1{\\fonttbl{\\f1\\fcharset2 Symbol;}}\\pard${bullet}{\\*\\pn\\pnlvlblt\\pnf1\\pnindent0{\\pntxtb\\'B7}}a\\par ${bullet}b\\par` +
        `\\pard c\\par\\pard${number(1)}d\\par\\pard${number(2)}e\\par}`,
    ),
  )
  expect([...html.matchAll(/data-list="([^"]*)"[^>]*data-num="([^"]*)"/g)].map(([, , sign]) => sign)).toEqual(
    ['•', '•', '%11.', '%11.'],
  )
  // `b` has no `pn` group and stays in the list of `a`. `\pard c` ends that list; `d` and `e`
  // state the same format, start and text, so they share the second one.
  expect(new Set(html.match(/data-list="[^"]*"/g)).size).toBe(2)
})

// Words that are switched off or change nothing visible, such as `\shad0` and `\rsid5`, are no
// loss. Headers count as one when a later section replaces them with different ones.
test.each([
  ['\\shad a', ['ayrim bezaklar']],
  ['\\shad0 \\rsid5 \\lang1091 a', []],
  ['\\yangi a', ['ayrim bezaklar']],
  ['\\ulwave a\\striked0 b', ['ayrim bezaklar']],
  ['{\\*\\yangi b}a', ['dastur tanimaydigan qismlar']],
  ['{\\header a}a\\sect\\sectd{\\header b}b', ['kolontitullar']],
  ['{\\*\\defchp \\fs20}a', []],
])('what nobody knows of %s is named as lost', (content, losses) => {
  expect(read(content).losses).toEqual(losses)
})
