/*
 * Builds small Word files in memory, has readDocx turn them into HTML and checks how styles,
 * paragraph properties and run properties end up as inline CSS. All tests but the one on theme
 * fonts go through look, which parses the HTML into an element to query. Many expectations are
 * whole style strings, so they also fix the order of the declarations: writing the same CSS in
 * another order fails here.
 */
import { expect, test } from 'vitest'
import { p, part, r, v, wordFile } from '../../fixture'
import { readDocx } from '../read-docx'

/**
 * Only the id Normal is marked as default, which makes readStyles take it for normalId. A style
 * has no name unless its content brings a w:name.
 */
const style = (id: string, content: string, type = 'paragraph') =>
  `<w:style w:type="${type}" w:styleId="${id}"${id === 'Normal' ? ' w:default="1"' : ''}>${content}</w:style>`

/**
 * The extra parts are spread last, so a caller could replace the style sheet as well as add to it.
 */
async function look(body: string, styles: string, parts = {}): Promise<HTMLElement> {
  const { html } = await readDocx(
    await wordFile(body, { 'word/styles.xml': part('w:styles', styles), ...parts }),
  )
  const root = document.createElement('div')
  root.innerHTML = html
  return root
}
/**
 * Looks at the first match only. Undefined means that no element matched, null that the element
 * has no style attribute.
 */
const css = (root: HTMLElement, selector: string) => root.querySelector(selector)?.getAttribute('style')

test('a style inherits over all levels, and a derived one switches off what its base switched on', async () => {
  // s1 is based on s0 and so on up to s20, which makes a chain of 21 styles, well below the 100 at
  // which readStyles stops climbing.
  const levels = Array.from({ length: 20 }, (_, i) => style(`s${i + 1}`, v('basedOn', `s${i}`)))
  const root = await look(
    p('a', v('pStyle', 's20')) + p('b', v('pStyle', 'off')),
    style('s0', `<w:pPr>${v('jc', 'center')}</w:pPr><w:rPr><w:b/>${v('sz', 40)}</w:rPr>`) +
      levels.join('') +
      style('off', `${v('basedOn', 's20')}<w:rPr>${v('b', 0)}</w:rPr>`),
  )
  // Size is given in half points, so 40 becomes 20pt.
  expect(css(root, 'p')).toBe(
    'text-align:center;margin-top:0pt;margin-bottom:0pt;font-weight:bold;font-size:20pt',
  )
  // Bold with the value 0 takes away the weight alone; alignment and size still come from s0, 21
  // steps up.
  expect(css(root, 'p:last-child')).toBe('text-align:center;margin-top:0pt;margin-bottom:0pt;font-size:20pt')
})

test('a run can do without the line that its paragraph style draws under text', async () => {
  const root = await look(
    p(r('a') + r('b', v('u', 'none')), v('pStyle', 'x')),
    style('x', '<w:rPr><w:u/></w:rPr>'),
  )
  // The line has to be on the run and not on the paragraph: CSS draws a decoration of a block
  // through all its inline text, and a span inside could not switch it off.
  expect(root.querySelector('p')?.innerHTML).toBe('<span style="text-decoration:underline">a</span>b')
})

test('ids are ordinary names, and styles based on each other in a ring still end', async () => {
  // On a plain object these ids would find inherited members. No style is called toString, so the
  // third paragraph must stay a plain one.
  const root = await look(
    p('a', v('pStyle', '__proto__')) + p('b', v('pStyle', 'constructor')) + p('c', v('pStyle', 'toString')),
    style('__proto__', `${v('name', 'heading 2')}${v('basedOn', 'constructor')}`) +
      style('constructor', `${v('basedOn', '__proto__')}<w:rPr><w:i/></w:rPr>`),
  )
  // The style constructor has no name of its own and becomes a heading through its ancestor. The
  // ring is cut as soon as a style comes up a second time.
  expect([...root.children].map(({ tagName }) => tagName)).toEqual(['H2', 'H2', 'P'])
  expect(css(root, 'h2')).toContain('font-style:italic')
})

test('the page takes over the look of plain paragraphs; fonts come by name or through the theme', async () => {
  const theme =
    '<a:majorFont><a:latin typeface="Cambria"/></a:majorFont><a:minorFont><a:latin typeface="Georgia"/></a:minorFont>'
  const file = await wordFile(
    p(
      r('a', '<w:rFonts w:asciiTheme="majorHAnsi"/>') +
        r('b', '<w:rFonts w:ascii="Arial" w:asciiTheme="majorHAnsi"/>'),
    ),
    {
      'word/theme/theme1.xml': part('a:theme', theme),
      'word/_rels/document.xml.rels':
        '<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="a" Type="x/theme" Target="theme/theme1.xml"/></Relationships>',
      'word/styles.xml': part(
        'w:styles',
        '<w:docDefaults><w:rPrDefault><w:rPr><w:rFonts w:asciiTheme="minorHAnsi"/></w:rPr></w:rPrDefault></w:docDefaults>' +
          style('Normal', `<w:rPr>${v('sz', 28)}</w:rPr>`),
      ),
    },
  )
  // The page takes its font from the document defaults (minor font, Georgia) and its size from
  // Normal (28 half points, 14pt), so the paragraph below repeats neither. In the second run the
  // font given by name beats the theme role beside it.
  const { html, defFont, defSize } = await readDocx(file)
  expect([defFont, defSize]).toEqual(['Georgia', 14])
  expect(html.replace(/ data-letters="\w+"/g, '')).toBe(
    `<p style="margin-top:0pt;margin-bottom:0pt"><span style="font-family:'Cambria', 'Caladea', 'Tinos', serif">a</span>` +
      `<span style="font-family:'Arial', 'Liberation Sans', 'Arimo', 'Helvetica', sans-serif">b</span></p>`,
  )
})

test('plain paragraphs keep what the page has no place for: a default style that is grey and italic', async () => {
  const root = await look(
    p('a'),
    style('Normal', `<w:rPr><w:i/>${v('color', '595959')}${v('sz', 20)}</w:rPr>`),
  )
  // The size is missing because the page carries it; slant and colour have no such place and stay
  // on the paragraph.
  expect(css(root, 'p')).toBe('margin-top:0pt;margin-bottom:0pt;font-style:italic;color:#595959')
})

test('letters can do without what their paragraph says of all', async () => {
  const [own, plain] = [
    '<w:smallCaps/><w:spacing w:val="-10"/>',
    '<w:smallCaps w:val="0"/><w:spacing w:val="0"/>',
  ]
  const root = await look(p(r('a') + r('b', plain), v('pStyle', 'x')), style('x', `<w:rPr>${own}</w:rPr>`))
  // The first span found belongs to b: the run a only follows its paragraph and needs no CSS that
  // undoes anything.
  expect(css(root, 'span')).toBe('font-variant:normal;letter-spacing:0pt')
})

test('an empty paragraph looks like its mark', async () => {
  const mark = `<w:rPr><w:rFonts w:ascii="Arial"/>${v('sz', 40)}</w:rPr>`
  const root = await look(p('', mark) + p('a', mark), '')
  // Without text the mark alone decides how high the line is, so its font and size go to the
  // paragraph. With text, the size of the mark is only kept aside in a custom property.
  expect(css(root, 'p')).toBe(
    "margin-top:0pt;margin-bottom:0pt;font-size:20pt;font-family:'Arial', 'Liberation Sans', 'Arimo', 'Helvetica', sans-serif",
  )
  expect(css(root, 'p:last-child')).toBe('margin-top:0pt;margin-bottom:0pt;--end-size:20pt')
})

test('paragraphs of one style can stand without space between them', async () => {
  const spaced = '<w:spacing w:before="120" w:after="160"/><w:contextualSpacing/>'
  const root = await look(
    p('a', v('pStyle', 'x')) + p('b', v('pStyle', 'x')) + p('c', v('pStyle', 'y')),
    style('x', `<w:pPr>${spaced}</w:pPr>`) + style('y', `<w:pPr>${spaced}</w:pPr>`),
  )
  // 120 and 160 twentieths of a point are 6pt and 8pt. Between a and b, both of style x, the two
  // spaces vanish; b and c keep theirs, since equal spacing in different styles does not count as
  // one style.
  expect([...root.children].map(child => child.getAttribute('style'))).toEqual([
    'margin-top:6pt;margin-bottom:0pt',
    'margin-top:0pt;margin-bottom:8pt',
    'margin-top:6pt;margin-bottom:8pt',
  ])
})

// A line of 360 is 360/240 = 1.5 lines, times 1.15 gives 1.725. Exact and atLeast count in
// twentieths of a point: 240 is 12pt, but at least 200 (10pt) is lower than the text needs and
// falls back to 1.15. Hanging beats firstLine. A 15 percent pattern on white leaves 85 percent of
// 255, about 217 or d9. Borders count in eighths of a point.
test.each([
  ['<w:spacing w:line="360"/>', 'line-height:1.725'],
  ['<w:spacing w:line="240" w:lineRule="exact"/>', 'line-height:12pt'],
  ['<w:spacing w:line="300" w:lineRule="atLeast"/>', 'line-height:15pt'],
  ['<w:spacing w:line="200" w:lineRule="atLeast"/>', 'line-height:1.15'],
  ['<w:ind w:start="720" w:firstLine="360" w:hanging="360"/>', 'margin-left:36pt;text-indent:-18pt'],
  ['<w:shd w:val="clear" w:fill="FFEE00"/>', 'background-color:#FFEE00'],
  ['<w:shd w:val="pct15" w:color="auto" w:fill="FFFFFF"/>', 'background-color:#d9d9d9'],
  [
    '<w:pBdr><w:top w:val="single" w:sz="4" w:color="auto"/></w:pBdr>',
    'border-top:0.5pt solid #000000;padding-top:1pt',
  ],
])('%s becomes %s', async (properties, expected) => {
  expect(css(await look(p('a', properties), ''), 'p')).toBe(`margin-top:0pt;margin-bottom:0pt;${expected}`)
})

test('an empty line that is at least so high grows with the mark at its end', async () => {
  const high = '<w:spacing w:line="360" w:lineRule="atLeast"/><w:rPr><w:sz w:val="44"/></w:rPr>'
  // The least height is 18pt, but the mark has letters of 22pt. A fixed 18pt would cut them off,
  // so the factor is used.
  expect(css(await look(p('', high), ''), 'p')).toContain('line-height:1.15')
})

test('stops of a style are cleared and added by the paragraph', async () => {
  // An empty leader is itself the value of the && and adds nothing to the attribute list.
  const tab = (position: number, kind: string, leader = '') =>
    `<w:tab w:val="${kind}" w:pos="${position}"${leader && ` w:leader="${leader}"`}/>`
  const root = await look(
    p(
      r('<w:tab/>'),
      `${v('pStyle', 'x')}<w:tabs>${tab(1446, 'clear')}${tab(9000, 'end', 'dot')}${tab(-5, 'left')}</w:tabs>`,
    ),
    style('x', `<w:pPr><w:tabs>${tab(1440, 'left')}${tab(2880, 'center')}</w:tabs></w:pPr>`),
  )
  // Clearing 1446 also removes the stop at 1440, so positions need not match exactly. 2880 and
  // 9000 become 144 and 450 points, end is written as right, and the stop at -5 is dropped.
  expect(root.querySelector('p')?.dataset['tabs']).toBe('144:center;450:right:dot')
})
