/*
 * Sends HTML blocks through the writer and checks either the markup in `word/document.xml` or the
 * HTML that comes back from it. `written` yields the package whose parts are searched by element
 * name, while `again` yields HTML once more, compared through `bare` where the exact form counts.
 * Tests of size put HTML on a live page and measure the browser's layout, so they need a real
 * browser. Pixels become twips by the factor 15, since 1440 twips and 96 px both make an inch.
 */
import { expect, test } from 'vitest'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { clauseNumbers } from '../../../../richtext/model/clauses'
import { again, bare, livePage, written } from '../fixture'

// The HTML must return character for character. Of the two page breaks in a row, the first joins
// the paragraph of "a" and the second gets a paragraph of its own, or the empty page between them
// would be gone.
test.each([
  [
    'lists inside lists have their own numbers',
    '<ol><li>a<ol type="a" start="3"><li>b</li></ol></li><li>c<ul><li>d</li></ul></li></ol><ol type="1)" start="0"><li>e</li></ol>',
  ],
  [
    'multilevel lists begin anew',
    '<ol class="ml"><li>a<ol class="ml"><li>b</li></ol></li><li>c</li></ol><p>d</p>' +
      '<ol class="ml" style="counter-reset:ml 6"><li>i<ol class="ml"><li>j</li></ol></li></ol>',
  ],
  [
    'page breaks and empty lines stay where they are',
    '<p>a</p><div class="page-break"></div><div class="page-break"></div><p>b</p><p><br></p><p>c<br><br></p>',
  ],
])('%s', async (_, html) => {
  expect(bare(await again(html))).toBe(html)
})

// Input that has no exact counterpart changes its form but keeps its text. An item gives its
// number to its first paragraph alone, so "b", "c" and "d" come back as paragraphs behind the
// list. The bold element holds blocks and is therefore walked through, not gathered as inline
// content.
test.each([
  ['types of lists that only other pages know', '<ol type="disc"><li>a</li></ol>', '<ol><li>a</li></ol>'],
  ['loose text in lists', '<ul><li>a<p>b</p>c</li>d</ul>', '<ul><li>a</li></ul><p>b</p><p>c</p><p>d</p>'],
  [
    'paragraphs that were pasted bold as a whole',
    '<b><p>a</p><p>b</p></b>',
    '<p><span>a</span></p><p><span>b</span></p>',
  ],
  ['preformatted lines', '<pre>a\n  b</pre>', '<p><span>a<br>&nbsp; b</span></p>'],
])('nothing is lost of %s', async (_, html, text) => {
  expect(bare(await again(html))).toBe(text)
})

test('a number in large letters has its room beside the text', async () => {
  const main = (await written('<ol><li>a</li><li style="font-size:28pt">b</li></ol>')).xml(
    'word/document.xml',
  )
  // 28pt are 28 × 20 = 560 twips. The list of one value also demands that the item in usual
  // letters writes no indent of its own.
  expect(deep(main, 'w:ind').map(indent => attr(indent, 'w:hanging'))).toEqual(['560'])
})

test('a heading in a list is a heading with a number', async () => {
  const main = (await written('<ol><li><h2>a</h2>b</li></ol>')).xml('word/document.xml')
  const paragraphs = deep(main, 'w:p').map(one => [
    attr(find(one, 'w:pStyle'), 'w:val'),
    attr(find(one, 'w:numId'), 'w:val') !== undefined,
  ])
  // The heading is written as its own block and not in the look of the item, yet it takes the
  // item's number. The "b" behind it finds the number taken and stays a plain paragraph.
  expect(paragraphs).toEqual([
    ['Heading2', true],
    [undefined, false],
  ])
})

const table = (rows: string, attributes = '') => `<table ${attributes}><tbody>${rows}</tbody></table>`

test('merged cells cover the grid, and every cell and page ends with a paragraph', async () => {
  const inner = table('<tr><td>x</td></tr>')
  const rows = `<tr><td rowspan="2" colspan="2">a</td><td>b</td></tr><tr><td>${inner}${inner}</td></tr><tr><td>d</td></tr>`
  const body = find((await written(table(rows))).xml('word/document.xml'), 'w:body')
  const cells = kids(kid(body, 'w:tbl'), 'w:tr').map(row =>
    kids(row, 'w:tc').map(cell => {
      // A merge without a value continues the cell above; "on" marks it here, to tell it from a
      // cell without a merge.
      const merge = find(cell, 'w:vMerge')
      const span = attr(find(cell, 'w:gridSpan'), 'w:val') ?? ''
      return `${span}${merge ? (attr(merge, 'w:val') ?? 'on') : ''} ${kids(cell).map(({ localName }) => localName)}`
    }),
  )
  // The grid has three columns. The second row repeats the merged cell as a continuation, and the
  // third, which has one cell in the HTML, is filled up with two. A paragraph parts the two inner
  // tables and another ends their cell, as Word needs one behind a table there.
  expect(cells).toEqual([
    ['2restart tcPr,p', ' tcPr,p'],
    ['2on tcPr,p', ' tcPr,tbl,p,tbl,p'],
    [' tcPr,p', ' tcPr,p', ' tcPr,p'],
  ])
  expect(kids(body).map(({ localName }) => localName)).toEqual(['tbl', 'p', 'sectPr'])
})

test.each([
  ['a grid', '', '', ['TableGrid', 'single', undefined]],
  [
    'one with lines of its own',
    'class="dx"',
    'border:none;border-top:2px solid red',
    [undefined, 'none', 'single nil nil nil'],
  ],
  ['one without lines', 'class="dx nb"', '', [undefined, 'none', undefined]],
])('the lines of %s', async (_, attributes, style, lines) => {
  const main = (await written(table(`<tr><td style="${style}">a</td></tr>`, attributes))).xml(
    'word/document.xml',
  )
  // Stays undefined where the cell has no lines of its own, which the first and last cases expect.
  const own = find(main, 'w:tcBorders')
  expect([
    attr(find(main, 'w:tblStyle'), 'w:val'),
    attr(kid(find(main, 'w:tblBorders'), 'w:top'), 'w:val'),
    own &&
      kids(own)
        .map(side => attr(side, 'w:val'))
        .join(' '),
  ]).toEqual(lines)
})

test('narrow columns stand where the file has them, and rows that end early do so in it', async () => {
  const page = await livePage(
    await again(
      `<table class="dx" style="width:410px;table-layout:fixed"><colgroup>${'<col style="width:20.5px">'.repeat(20)}</colgroup>` +
        `<tbody><tr>${'<td></td>'.repeat(20)}</tr><tr><td colspan="19">a</td></tr></tbody></table><p></p>`,
    ),
  )
  const widths = [...page.querySelectorAll('col')].map(({ style }) => Number.parseFloat(style.width))
  // A column of 20.5 px is 307.5 twips. Rounding each to whole twips can shift the sum by 20 × 0.5
  // / 15, about 0.7 px, which the tolerance of 2 covers.
  expect(Math.abs(widths.reduce((sum, width) => sum + width) - 410)).toBeLessThan(2)
  expect(page.querySelectorAll('tr:last-child td')).toHaveLength(1)
})

test('columns are as wide as on the page, however large that is drawn', async () => {
  const widths = async (html: string) =>
    deep((await written(html)).xml('word/document.xml'), 'w:gridCol').map(column =>
      Number(attr(column, 'w:w')),
    )
  const html = table('<tr><td style="width:200px">a</td><td>b</td></tr>')
  const [first = 0, second = 0] = await widths(html)
  expect(first).toBeGreaterThan(2900)
  // A precision of -2 allows a difference below 50 twips around 9030.
  expect(first + second).toBeCloseTo(602 * 15, -2)
})

test('columns that fit their text have a little room to spare; contents take the room that they have on the page', async () => {
  const line = 'Kafedra mudiri:'
  const office = await written(
    `<table class="nb" style="width:auto"><tr><td style="white-space:nowrap">${line}</td><td>Karimov</td></tr></table>` +
      '<div class="toc"><p class="toc-title">Mundarija</p><p class="toc-1"><span class="toc-t">a</span><span class="toc-n">2</span></p></div>',
  )
  const main = office.xml('word/document.xml')
  // Measured on the page that `written` leaves in the document, so this has to come after it.
  const cell = document.querySelector<HTMLElement>('.page td')
  const drawn = (cell?.getBoundingClientRect().width ?? 0) * 15
  expect(Number(attr(find(main, 'w:gridCol'), 'w:w'))).toBeGreaterThan(drawn * 1.015)
  const space = deep(main, 'w:p')
    .slice(-2)
    .map(paragraph => attr(find(paragraph, 'w:spacing'), 'w:after'))
  expect(space).toEqual(['160', '80'])
})

test.each([
  '<ol data-num="(1)"><li>a</li></ol>',
  '<ol data-num="1"><li>a</li></ol>',
  '<ol data-num="A"><li>a</li></ol>',
  '<ol type="a"><li>a</li></ol><ol data-num="a)"><li>b</li></ol>',
  '<ul data-num="–"><li>a<ol data-num="№ 1"><li>b</li></ol></li></ul>',
])('signs come back as they were: %s', async html => {
  expect(bare(await again(html))).toBe(html)
})

test('headings that were numbered by themselves are clauses of one list', async () => {
  const html = await again(
    '<h1 data-num="1-bob.">a</h1><h2 data-num="1.1">b</h2><ol class="ml"><li>c</li></ol><h2 data-num="1.1">d</h2>',
  )
  const numbers = clauseNumbers(new DOMParser().parseFromString(html, 'text/html'))
  // Both headings of the second level bear 1.1, but the later one must count on to 1.2.
  expect([...numbers.values()]).toEqual(['1-bob.', '1.1', '1.2'])
})

test('multilevel lists have the same indents on the page, in the file and back on the page', async () => {
  const places = (page: HTMLElement) =>
    [...page.querySelectorAll('ol.ml > li')].map(item => {
      // The range measures the text itself, because the box of the item says nothing of where its
      // letters begin. Each item must therefore start with a text node.
      const range = document.createRange()
      range.selectNode(item.firstChild as Text)
      return Math.round((range.getBoundingClientRect().x - page.getBoundingClientRect().x - 96) * 15)
    })
  const inner = '<ol class="ml"><li>b<ol class="ml"><li>c</li></ol></li></ol>'
  const usual = `<ol class="ml"><li>a${inner}</li></ol>`
  // Each level lies 500 twips further in. Checking the page before the round trip as well shows on
  // which side a difference arises.
  expect(places(await livePage(usual))).toEqual([425, 925, 1425])
  expect(places(await livePage(await again(usual)))).toEqual([425, 925, 1425])
})

test('a line below a paragraph keeps its distance', async () => {
  const line = 'border-bottom:1pt solid rgb(255, 0, 0);padding-bottom:6pt'
  expect(await again(`<p style="${line}">Vazirlik</p>`)).toContain(line)
})

test('the space behind a table made here belongs to the next paragraph', async () => {
  const html = '<table><tbody><tr><td>a</td></tr></tbody></table>'
  const above = async (below: string) => {
    const page = await livePage(await again(html + below))
    return Math.round(parseFloat(getComputedStyle(page.querySelector('table ~ *') as Element).marginTop))
  }
  expect(await above('<p>b</p>')).toBe(11)
  // The paragraph's own margin replaces the usual space and isn't added to it, which would give
  // 41.
  expect(await above('<p style="margin-top:30px">b</p>')).toBe(30)
})

test('contents without headings say so, and a title that stands apart from its contents stays alone', async () => {
  const empty = '<div data-levels="2" class="toc"><p class="toc-title">b</p><p class="toc-empty">c</p></div>'
  expect(bare(await again(empty))).toBe(empty)
  const title = await written('<div class="toc"><p class="toc-title">b</p></div>')
  expect(deep(title.xml('word/document.xml'), 'w:p')).toHaveLength(1)
})

test('an empty line is as high as the letters that wait in it', async () => {
  const waiting = '<span style="font-size:24pt"><br></span>'
  const html = await again(`<p>${waiting}</p><table><tbody><tr><td>${waiting}</td></tr></tbody></table>`)
  // The size has to come back on the paragraph itself, once in the body and once in the cell.
  expect(html.match(/<p [^>]*font-size:24pt[^>]*><br>/g)).toHaveLength(2)
})

test.each(['p', 'h1'])('behind a line across the page text stands where it stood: %s', async name => {
  const end = async (html: string) =>
    (await livePage(html)).lastElementChild?.getBoundingClientRect().top ?? 0
  const html = `<p>a</p><hr><${name}>b</${name}>`
  // The top of the last block sums up all heights above it, including the spacing written for the
  // line. The 0.2 px allowed are 3 twips, so even small changes to that spacing fail here.
  expect(Math.abs((await end(await again(html))) - (await end(html)))).toBeLessThan(0.2)
})
