/*
 * Reads Word files whose paragraphs carry numbers or bullets and checks the lists, clause numbers
 * and indents in the HTML. Most cases share the definitions in `numbering` and `styles`, and
 * `item` places a paragraph at a level of one of them. Where nesting is under test, `lists` strips
 * the look of the items and the HTML is compared as text. Where counting is under test,
 * `clauseNumbers` works out what the page would show. Several cases also send the HTML through
 * `again`, because a saved file has to give the same result.
 */
import { expect, test } from 'vitest'
import { clauseNumbers } from '../../../../richtext/model/clauses'
import { p, part, r, v, wordFile } from '../../fixture'
import { again } from '../../write/fixture'
import { readDocx } from '../read-docx'

/**
 * Levels count from 0, but the text of a number counts from 1: `%1` stands for level 0 and `%2`
 * for level 1.
 */
const level = (number: number, format: string, text: string, more = '') =>
  `<w:lvl w:ilvl="${number}">${v('numFmt', format)}${v('lvlText', text)}${more}</w:lvl>`
/**
 * Indents are in twentieths of a point: 720 is 36pt, 1440 is 72pt, and 360 hanging is 18pt.
 */
const indent = (left: number) => `<w:pPr><w:ind w:left="${left}" w:hanging="360"/></w:pPr>`
/**
 * Nums 1, 2 and 3 share one abstract numbering and so count in one series; 2 starts its first
 * level at 5, and 3 shows that level in capital letters. Num 5 reaches its bullets by a detour:
 * its abstract numbering names the style "Bullets", which points to num 4. The id "constructor" is
 * also the name of a property that plain objects inherit, so a lookup must not mistake one for the
 * other. In `%11%2` the second 1 is an ordinary digit behind `%1`.
 */
const numbering = part(
  'w:numbering',
  `<w:abstractNum w:abstractNumId="0">${level(0, 'decimal', '%1.', indent(720))}${level(1, 'lowerLetter', '%2)', indent(1440))}</w:abstractNum>
  <w:abstractNum w:abstractNumId="1">${level(0, 'decimal', '%1.', indent(720))}${level(1, 'decimal', '%1.%2.', indent(1440))}</w:abstractNum>
  <w:abstractNum w:abstractNumId="2">${level(0, 'bullet', '•', indent(720))}${level(1, 'none', '')}</w:abstractNum>
  <w:abstractNum w:abstractNumId="3">${v('numStyleLink', 'Bullets')}</w:abstractNum>
  <w:abstractNum w:abstractNumId="4">${level(0, 'none', '')}${level(1, 'decimal', '%1.%2)')}</w:abstractNum>
  <w:abstractNum w:abstractNumId="5">${level(0, 'upperRoman', '%1.')}${level(1, 'russianLower', '%11%2')}</w:abstractNum>
  <w:num w:numId="1">${v('abstractNumId', 0)}</w:num>
  <w:num w:numId="2">${v('abstractNumId', 0)}<w:lvlOverride w:ilvl="0">${v('startOverride', 5)}</w:lvlOverride></w:num>
  <w:num w:numId="3">${v('abstractNumId', 0)}<w:lvlOverride w:ilvl="0">${level(0, 'upperLetter', '%1.')}</w:lvlOverride></w:num>
  <w:num w:numId="constructor">${v('abstractNumId', 1)}</w:num>
  <w:num w:numId="4">${v('abstractNumId', 2)}</w:num>
  <w:num w:numId="5">${v('abstractNumId', 3)}</w:num>
  <w:num w:numId="6">${v('abstractNumId', 4)}</w:num>
  <w:num w:numId="7">${v('abstractNumId', 5)}</w:num>`,
)
const styles = part(
  'w:styles',
  `<w:style w:type="numbering" w:styleId="Bullets"><w:pPr><w:numPr>${v('numId', 4)}</w:numPr></w:pPr></w:style>
  <w:style w:type="paragraph" w:styleId="Heading1">${v('name', 'heading 1')}</w:style>
  <w:style w:type="paragraph" w:styleId="ListParagraph"><w:pPr><w:ind w:left="720"/></w:pPr></w:style>`,
)
/**
 * An empty `style` adds nothing, so the paragraph then names no style at all.
 */
const item = (text: string, numId: number | string, ilvl = 0, style = '') =>
  p(text, `${style && v('pStyle', style)}<w:numPr>${v('ilvl', ilvl)}${v('numId', numId)}</w:numPr>`)

/** Lists without the look of their items. */
async function lists(...body: string[]): Promise<string> {
  // Cuts only margins that are zero. A `margin-top:10pt` survives, which the test of the space
  // after an item relies on.
  const file = await wordFile(body.join(''), { 'word/numbering.xml': numbering, 'word/styles.xml': styles })
  return (await readDocx(file)).html
    .replace(/ data-own="\w+"/g, '')
    .replace(/ style="margin-top:0pt;margin-bottom:0pt[^"]*"/g, '')
    .replace(/margin-top:0(pt)?;(margin-bottom:0;)?/g, '')
    .replaceAll(' style=""', '')
}

test('paragraphs that stand as items become lists', async () => {
  // Level 1 stands at 72pt, and as its list lies inside an item at 36pt, it adds only the other
  // 36pt. "c" closes the inner list, so "d" opens a new one.
  expect(await lists(item('a', 1), item('b', 1, 1), item('c', 1), item('d', 1, 1), p('text'))).toBe(
    '<ol style="padding-left:36pt"><li>a<ol data-num="a)" style="padding-left:36pt"><li>b</li></ol></li>' +
      '<li>c<ol data-num="a)" style="padding-left:36pt"><li>d</li></ol></li></ol><p>text</p>',
  )
})

test('a list with a start of its own begins its series anew; the level indents items, not their style', async () => {
  // The style ListParagraph asks for 36pt, yet "c" stays at the 72pt of its level: 36pt from each
  // of the two lists.
  expect(await lists(item('b', 2), item('c', 2, 1, 'ListParagraph'), p(''), item('a', 4))).toBe(
    '<ol start="5" style="padding-left:36pt"><li>b<ol data-num="a)" style="padding-left:36pt"><li>c</li></ol></li></ol>' +
      '<p><br></p><ul style="padding-left:36pt"><li>a</li></ul>',
  )
})

/**
 * Names no level, which means the first, level 0.
 */
const heading = (text: string, numId: number | string) =>
  p(text, `${v('pStyle', 'Heading1')}<w:numPr>${v('numId', numId)}</w:numPr>`)
const contract = 'constructor'

// Each row gives the paragraphs and the numbers that should stand before them. In the row with
// another first number, four paragraphs share a series: 1, then 5 by its own start, then 6, then
// the seventh, which num 3 writes as the letter G. Where the upper level shows nothing, `%1.%2)`
// loses the first number together with its point and leaves "1)".
test.each([
  ['text', [item('', 1), p('x'), item('', 1)], '1. 2.'],
  [
    'bullets and text',
    [
      item('', contract),
      item('', contract, 1),
      item('', 5),
      item('', contract, 1),
      p('x'),
      item('', contract),
    ],
    '1. 1.1. • 1.2. 2.',
  ],
  [
    'numbered headings',
    [heading('x', contract), item('', contract, 1), heading('x', contract), item('', contract, 1)],
    '1. 1.1. 2. 2.1.',
  ],
  ['another first number', [item('', 1), item('', 2), item('', 1), item('', 3)], '1. 5. 6. G.'],
  ['upper levels that show nothing', [item('', 6), item('', 6, 1), item('', 6), item('', 6, 1)], ' 1)  1)'],
  ['kinds of their own', [item('', 7), item('', 7, 1), item('', 7), item('', 7, 1)], 'I. I1а II. II1а'],
])('clauses count on through %s, also in a saved file', async (_, body, shown) => {
  const numbersIn = (html: string) => {
    const page = new DOMParser().parseFromString(html, 'text/html')
    const numbers = clauseNumbers(page)
    // An element without any number is taken for a bullet. An empty number stays empty, which is
    // why the expected string of silent levels has spaces where nothing shows.
    return [...page.querySelectorAll('[data-list],li')].map(one => numbers.get(one) ?? '•').join(' ')
  }
  const file = await wordFile(body.join(''), { 'word/numbering.xml': numbering, 'word/styles.xml': styles })
  const { html } = await readDocx(file)
  expect(numbersIn(html)).toBe(shown)
  expect(numbersIn(await again(html))).toBe(shown)
})

test('a clause has nothing of the one above it, and keeps its own indents and the look of its number', async () => {
  const bold = '<w:rPr><w:b/></w:rPr>'
  // The bold stands in the properties of the paragraph mark, not in a run, so it concerns the
  // number and not the text "a".
  const chapter = p(
    'a',
    `<w:numPr>${v('numId', contract)}</w:numPr><w:ind w:left="4180" w:hanging="360"/>${bold}`,
  )
  // Asks for a left indent of 0 where its level has 1440, so no margin may appear.
  const point = p(
    'b',
    `<w:numPr>${v('ilvl', 1)}${v('numId', contract)}</w:numPr><w:ind w:left="0" w:firstLine="620"/>`,
  )
  const file = await wordFile(chapter + point, { 'word/numbering.xml': numbering })
  const { html } = await readDocx(file)
  // Picks three properties in the order of the page: 4180 is 209pt, 360 hanging is -18pt, and a
  // first line of 620 is 31pt.
  const looks = (text: string) => text.match(/(margin-left|text-indent|--number-weight):[\w.-]+/g)?.join(' ')
  expect(looks(html)).toBe('margin-left:209pt text-indent:-18pt --number-weight:bold text-indent:31pt')
  expect(looks(await again(html))).toBe(looks(html))
})

test('the size of a number is not that of the text behind it', async () => {
  // Sizes are in half points: the mark has 9pt, the first run 12pt. The paragraph therefore takes
  // 9pt, and only "katta " needs a span.
  const place = `<w:numPr>${v('ilvl', 0)}${v('numId', 1)}</w:numPr><w:rPr>${v('sz', 18)}</w:rPr>`
  const file = await wordFile(p(r('katta ', v('sz', 24)) + r('kichik', v('sz', 18)), place), {
    'word/numbering.xml': numbering,
  })
  const shown = '<span style="font-size:12pt">katta </span>kichik'
  const { html } = await readDocx(file)
  expect([html, await again(html)]).toEqual([expect.stringContaining(shown), expect.stringContaining(shown)])
})

// These start from HTML instead of a Word file. The selector must still find its element after
// saving, and that element must hold "b".
test.each([
  [
    'an item of another size',
    '<ol><li>a<ol type="a"><li style="font-size:14pt">b</li></ol></li></ol>',
    'ol li ol li',
  ],
  [
    'the number of a clause that ends in small print',
    '<p data-list="a" data-level="0" data-num="%11." style="font-size:14pt">a<span style="font-size:9pt">b</span></p>',
    'p[style*="font-size:14pt"]',
  ],
])('%s stays what it is', async (_, html, expected) => {
  const page = new DOMParser().parseFromString(await again(html), 'text/html')
  expect(page.querySelector(expected)?.textContent).toContain('b')
})

test('numbers that end where others begin do so in the saved file', async () => {
  // Only the second level of the contract's numbering has this text, so no other level changes
  // sides.
  const right = numbering.replaceAll(v('lvlText', '%1.%2.'), v('lvlText', '%1.%2.') + v('lvlJc', 'right'))
  const file = await wordFile(item('a', contract) + item('b', contract, 1), { 'word/numbering.xml': right })
  const { html } = await readDocx(file)
  expect(html).toContain('data-side="right"')
  expect(await again(html)).toContain('data-side="right"')
})

test('bullets come also through a list style; a level without a sign is an ordinary paragraph', async () => {
  // Level 1 of the bullets has no sign, the id 0 stands for no numbering, and "toString" is
  // defined nowhere but is a name that plain objects inherit.
  expect(await lists(item('a', 5), item('b', 5, 1), item('c', 0), item('d', 'toString'))).toBe(
    '<ul style="padding-left:36pt"><li>a</li></ul><p>b</p><p>c</p><p>d</p>',
  )
})

test('bullets of one level that stand further in stay there', async () => {
  // The paragraph's own 1440 outweighs the 720 of its level. One list can't have both indents, so
  // the bullets fall into three.
  const further = p('b', `<w:numPr>${v('ilvl', 0)}${v('numId', 5)}</w:numPr><w:ind w:left="1440"/>`)
  expect(await lists(item('a', 5), further, item('c', 5))).toBe(
    '<ul style="padding-left:36pt"><li>a</li></ul><ul style="padding-left:72pt"><li>b</li></ul>' +
      '<ul style="padding-left:36pt"><li>c</li></ul>',
  )
})

test('the space after an item stands before the list in it, unless the file wants none there', async () => {
  // 200 is 10pt. With contextual spacing, neighbours of the same style have no space between them,
  // so the inner list gets no margin.
  const spaced = (text: string, ilvl: number, more = '') =>
    p(text, `<w:numPr>${v('ilvl', ilvl)}${v('numId', 1)}</w:numPr><w:spacing w:after="200"/>${more}`)
  const ctx = '<w:contextualSpacing/>'
  expect(await lists(spaced('a', 0), spaced('b', 1))).toContain('<ol data-num="a)" style="margin-top:10pt;')
  expect(await lists(spaced('a', 0, ctx), spaced('b', 1, ctx))).not.toContain('margin-top:10pt')
})

// The same letter means different signs in different fonts, so each row pairs text with font. The
// usual bullet needs no `data-num`.
test.each([
  ['\uf0fc', 'Wingdings', ' data-num="✓"'],
  ['Ø', 'Wingdings', ' data-num="➢"'],
  ['\uf0b7', 'Symbol', ''],
  ['o', 'Courier New', ' data-num="○"'],
  ['–', 'Arial', ' data-num="–"'],
])('the bullet %s in %s is the sign that it shows', async (text, font, sign) => {
  const look = `<w:rPr><w:rFonts w:ascii="${font}" w:hAnsi="${font}"/></w:rPr>`
  const level = `<w:lvl w:ilvl="0">${v('numFmt', 'bullet')}${v('lvlText', text)}${indent(720)}${look}</w:lvl>`
  const numbering = `<w:abstractNum w:abstractNumId="0">${level}</w:abstractNum><w:num w:numId="1">${v('abstractNumId', 0)}</w:num>`
  const file = await wordFile(p('a', `<w:numPr>${v('numId', 1)}</w:numPr>`), {
    'word/numbering.xml': part('w:numbering', numbering),
  })
  // The sign and `style` stand next to each other in the pattern, so for the usual bullet it fails
  // if a `data-num` comes between.
  expect((await readDocx(file)).html).toContain(`<ul${sign} style`)
})
