// Pages of ten lines: a line is 20 px high, a block of n lines is n texts parted by line breaks.
import { beforeEach, expect, test, vi } from 'vitest'
import '../document.css'
import { paginate } from './paginate'
import type { PageBreak } from './paper'

const HEIGHT = 200
const TOP = 50

/**
 * One element serves all tests; each of them replaces its content.
 */
const page = document.createElement('div')
page.className = 'page'
page.style.cssText = `--mt:${TOP}px;--mr:0;--mb:0;--ml:0;--pw:400px;--ph:0;font:14px/20px monospace`

// The zoom test leaves a scale behind, so it is cleared here. The page has to stand in the
// document, or nothing in it would have a box to measure.
beforeEach(() => {
  page.style.scale = ''
  document.body.replaceChildren(page)
})

/**
 * Each text ends with a space because a line break adds nothing to the text of a range: without it
 * firstWords would read "a1a2" as one word.
 */
const lines = (name: string, count: number) =>
  Array.from({ length: count }, (_, index) => `${name}${index + 1} `).join('<br>')
/** A block without any space of its own. */
const block = (name: string, count: number, attributes = '', tag = 'p') =>
  `<${tag} ${attributes} style="margin:0;font:inherit">${lines(name, count)}</${tag}>`
/**
 * The space above is as high as two lines, so it can be counted in lines too.
 */
const spaced = (name: string, count: number, names = '') =>
  `<p class="${names}" style="margin:40px 0 0;font:inherit">${lines(name, count)}</p>`
const line = (html: string) => `<p style="margin:0;font:inherit">${html}</p>`
/**
 * Without padding and border a row is as high as the lines of its highest cell.
 */
const cell = (name: string, count: number, attributes = '') =>
  `<td ${attributes} style="padding:0;border:0">${lines(name, count)}</td>`
/**
 * Without a head the && gives the empty string, so the table has no thead at all.
 */
const table = (rows: string, head = '') =>
  `<table style="margin:0">${head && `<thead><tr>${head}</tr></thead>`}<tbody>${rows}</tbody></table>`
const row = (...cells: string[]) => `<tr>${cells.join('')}</tr>`

/** The word with which each page after the first begins; "" for an empty page. */
function firstWords(breaks: readonly PageBreak[]): string[] {
  return breaks.map(({ pt, cells }) => {
    // In a row that is cut each cell has its own point, and the first cell speaks for the page.
    const { node, offset } = cells?.[0]?.pt ?? pt
    const rest = document.createRange()
    rest.setStart(node, offset)
    // The range runs to the end of the page element, so it is empty of words only when nothing
    // follows the break. The page needs a parent for this call.
    rest.setEndAfter(page)
    return rest.toString().trim().split(/\s/)[0] ?? ''
  })
}

const pageBreak = '<div class="page-break" style="margin:0;border:0"></div>'
const h2 = (name: string) => block(name, 1, '', 'h2')

// The expected words follow from counting ten lines to a page. Blocks of 7 and 4 lines would send
// b4 over alone, so b3 goes with it; after 9 lines b1 would stay alone, so all of b moves. After
// an asked break the space of two lines stays, so b1 to b8 fill the page and b9 begins the next. A
// header of two lines leaves room for four rows of two: a to d, then e to h, then i. Four lines
// before a row of 22 leave room for a1 to a6, so the pages begin with a7 and a17.
test.each<[behaviour: string, html: string, begins: string[]]>([
  ['an empty document has one page', '<p><br></p>', []],
  ['a paragraph sends no single line over', block('a', 7) + block('b', 4), ['b3']],
  ['of three lines two may stay', block('a', 8) + block('b', 3), ['b3']],
  ['a paragraph leaves no single line behind', block('a', 9) + block('b', 5), ['b1']],
  ['a long paragraph runs over several pages', block('a', 25), ['a11', 'a21']],
  ['a heading goes with its paragraph', block('a', 8) + h2('h') + block('b', 4), ['h1']],
  ['so does a line in bold', block('a', 8) + line('<b>h1</b> ') + block('b', 4), ['h1']],
  ['which is not divided', block('a', 8) + line('<b>h1 <br>h2 <br>h3 </b>') + block('b', 4), ['h1']],
  ['of many in bold only the last', 'abcdefghijkl'.replace(/./g, name => line(`<b>${name}</b> `)), ['k']],
  ['a label goes with its list', `${block('a', 9) + line('l1: ')}<ul><li>b</li></ul>`, ['l1:']],
  ['so does a chain', block('a', 7) + h2('h') + block('k', 1, 'class="kwn"') + block('b', 4), ['h1']],
  ['a chain that fills the page stays', h2('h') + block('k', 8, 'class="kwn"') + block('b', 4), ['b1']],
  [
    'a table goes with what follows when its rows say so',
    block('a', 7) +
      table(row(cell('t', 1, 'class="kwn"')) + row(cell('u', 1, 'class="kwn"'))) +
      block('b', 3),
    ['t1'],
  ],
  ['lines kept together move whole', block('a', 5) + block('b', 6, 'class="kl"'), ['b1']],
  ['unless they are higher than a page', block('a', 5) + block('b', 12, 'class="kl"'), ['b6']],
  ['an asked page begins', block('a', 2) + pageBreak + block('b', 1), ['b1']],
  ['and keeps the space above its text', block('a', 2) + pageBreak + spaced('b', 10), ['b1', 'b9']],
  ['which other pages begin without', block('a', 9) + spaced('b', 10), ['b1']],
  [
    'a heading with space above begins the text',
    spaced('h', 1, 'kwn') + block('b', 10, 'class="kl"'),
    ['b1'],
  ],
  ['an asked page at the end is empty', block('a', 2) + pageBreak, ['']],
  ['a block that begins a page anyway asks for none', block('p', 1, 'class="pbb"') + block('a', 1), []],
  [
    'a block asks inside a text box too',
    `<div class="txbx">${block('a', 1)}${block('b', 1, 'class="pbb"')}</div>`,
    ['b1'],
  ],
  [
    'what is not shown takes no room',
    `${block('a', 9)}<div hidden>${block('b', 9)}</div>${block('c', 1)}`,
    [],
  ],
  [
    'a list breaks between items',
    `<ul>${'abcdef'.replace(/./g, name => `<li style="margin:0">${lines(name, 2)}</li>`)}</ul>`,
    ['f1'],
  ],
  ['a table breaks between rows', table('abcdef'.replace(/./g, name => row(cell(name, 2)))), ['f1']],
  [
    'its header takes room on each page',
    table(
      'abcdefghi'.replace(/./g, name => row(cell(name, 2))),
      cell('h', 2),
    ),
    ['e1', 'i1'],
  ],
  [
    'a header that has no room on each page breaks like other rows',
    table('', [...'abcdefghijkl'].map(name => cell(name, 2)).join('</tr><tr>')),
    ['f1', 'k1'],
  ],
  [
    'a table whose first row does not fit moves whole',
    block('p', 9) + table(row(cell('a', 2)), cell('h', 1)),
    ['h1'],
  ],
  [
    'rows joined by a cell stay together',
    table(row(cell('a', 8)) + row(cell('b', 1, 'rowspan="2"'), cell('c', 2)) + row(cell('d', 2))),
    ['b1'],
  ],
  [
    'a row higher than a page is cut between lines',
    table(row(cell('a', 12), cell('b', 3)) + row(cell('c', 1))),
    ['a11'],
  ],
  [
    'and begins where it stands',
    block('p', 4) + table(row(cell('a', 22), cell('b', 20)) + row(cell('c', 1))),
    ['a7', 'a17'],
  ],
  ['unless only a line of it would stay', block('p', 9) + table(row(cell('a', 12))), ['a1', 'a11']],
  [
    'a row after others does so too',
    table(row(cell('a', 4)) + row(cell('b', 2)) + row(cell('c', 12))),
    ['c5'],
  ],
])('%s', (_behaviour, html, begins) => {
  page.innerHTML = html
  expect(firstWords(paginate(page, HEIGHT, TOP))).toEqual(begins)
})

test('pages begin at the same places at every zoom', () => {
  page.innerHTML =
    block('a', 7) + h2('h') + block('b', 14) + table('cdef'.replace(/./g, name => row(cell(name, 3))))
  // A scale changes the boxes the browser reports but not the layout, so the places must come out
  // in the page's own px. The pages begin at b3, b13 and e1: the third holds two lines of b and
  // two rows of three lines, and another row would make eleven.
  const places = [1, 0.5, 2].map(zoom => {
    page.style.scale = `${zoom}`
    return paginate(page, HEIGHT, TOP).map(({ y }) => Math.round(y))
  })
  // The number is checked first, since three empty lists would be equal too.
  expect(places[0]).toHaveLength(3)
  expect(places[1]).toEqual(places[0])
  expect(places[2]).toEqual(places[0])
})

// The cells have lines of different heights, so one page of 200 px takes ten lines of 20 px from
// the first but fifteen of 13 px (195 px) from the second. They go on with a11 and b16.
test('each cell of a cut row goes on with its own line', () => {
  page.innerHTML = table(
    row(
      cell('a', 12),
      `<td style="padding:0;border:0;font-size:9px;line-height:13px">${lines('b', 20)}</td>`,
    ),
  )
  const cut = paginate(page, HEIGHT, TOP)[0]
  // The offset is read as the index of a child, so the test also asks that each point stands in
  // front of a whole text and not inside it.
  expect(cut?.cells?.map(({ pt: { node, offset } }) => node.childNodes[offset]?.textContent?.trim())).toEqual(
    ['a11', 'b16'],
  )
})

test('a table in tables is measured once, however many pages it takes', () => {
  const inCell = (html: string) => table(row(`<td style="padding:0;border:0">${html}</td>`))
  page.innerHTML = inCell(inCell(inCell(lines('a', 200))))
  // The spy lets the real method run and only counts its calls.
  const measure = vi.spyOn(Range.prototype, 'getClientRects')
  // 200 lines fill twenty pages, and the first of them has no break.
  expect(paginate(page, HEIGHT, TOP)).toHaveLength(19)
  // Fewer than two measurements for each line leave room for a single pass over the texts and some
  // searching. Measuring all lines again for each level of tables or for each page would go far
  // beyond that.
  expect(measure.mock.calls.length).toBeLessThan(2 * 200)
  measure.mockRestore()
})
