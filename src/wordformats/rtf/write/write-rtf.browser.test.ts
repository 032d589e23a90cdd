/*
 * These tests lay out HTML as a live page, write it as RTF, and then check either the RTF text
 * itself or what the reader makes of it. `write` is the way in for nearly all of them, and `again`
 * adds the way back, with looks stripped so that plain markup can be compared. Tests about looks,
 * page settings or headers call `readRtf` directly, because `again` would drop what they check.
 * The page has to be live, since the writer measures it and reads its computed styles.
 */
import { expect, test } from 'vitest'
import { sanitizeHtml } from '../../../richtext/foreign/sanitize'
import { clauseNumbers } from '../../../richtext/model/clauses'
import {
  type ExportSettings,
  exportSettings,
  freshSettings,
  type PageColumns,
} from '../../../richtext/model/page-settings'
import { readDocx } from '../../docx/read/read-docx'
import { livePage, write as writeDocx } from '../../docx/write/fixture'
import { gathered } from '../../gather-lists'
import { readRtf } from '../read/read-rtf'
import { writeRtf } from './write-rtf'

/**
 * The overrides are spread last, so a test names only the settings it cares about and the rest are
 * those of a fresh document.
 */
const write = async (html: string, settings: Partial<ExportSettings> = {}) =>
  writeRtf(await livePage(html), { ...exportSettings(freshSettings(), 'Hujjat'), ...settings })

/** The document as it comes back, without looks and widths. */
async function again(html: string): Promise<string> {
  // The two replacements depend on their order. Styles go first, so `<span style="x">a</span>`
  // becomes `<span>a</span>`, and the second one then leaves just `a`. The lookbehind spares the
  // end tag of an empty tab, which keeps its class. A span with any other class would lose its end
  // tag here, so such HTML can't be compared through this function.
  const { text } = await write(html)
  return sanitizeHtml(gathered(readRtf(new TextEncoder().encode(text)).html))
    .replace(/<colgroup>.*?<\/colgroup>| (style|contenteditable|data-tabs)="[^"]*"/g, '')
    .replace(/<span>|(?<!class="tab( ul)?">)<\/span>/g, '')
}

const png =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='

test('lines of a given height keep it, whatever stands in them', async () => {
  const { text } = await write(
    '<p style="font-size:10pt;line-height:12pt">a</p><p style="line-height:12pt"><b style="font-size:20pt">b</b></p>',
  )
  // Twelve points are 240 twentieths. A positive `\sl` means at least that height, a negative one
  // exactly that height, and `\slmult0` says that it is no multiple of a line. The 20pt text would
  // push a line of the first kind apart, so it needs the minus.
  expect(text.match(/\\sl[-\w]+\\slmult\d/g)).toEqual(['\\sl240\\slmult0', '\\sl-240\\slmult0'])
})

test('text is written in ASCII, the page as it lies', async () => {
  const { text } = await write('<p>{a\\b} ü \ufffd 😀 x\u00a0y</p>', {
    orient: 'landscape',
    pw: 1123,
    ph: 794,
  })
  expect(text).toMatch(
    /^{\\rtf1\\ansi\\ansicpg1252\\deff0\\uc1\n{\\fonttbl{\\f0\\fnil\\fcharset0 Times New Roman;}}\n/,
  )
  expect(text).toContain('\\{a\\\\b\\} \\u252? \\u-3? \\u-10179?\\u-8704? x\\~y')
  // Pixels times 15 are twips: 1123 gives 16845 and 794 gives 11910. `\fs` counts half points, so
  // 24 is a 12pt page font.
  expect(text).toContain(
    '\\paperw16845\\paperh11910\\margl1440\\margr1440\\margt1440\\margb1440\\landscape\\fs24\n',
  )
  expect(text.endsWith('\\par\n}')).toBe(true)
})

// The result is compared sign by sign, so these samples are already in the form that the sanitizer
// gives, down to the order of attributes. In the sample with boxes, the second box follows another
// box and still has to hang on the paragraph `a`.
test.each([
  '<p>Oddiy matn</p><h2>Sarlavha</h2><div class="page-break"></div><p>a<br>b<span class="tab"></span>c</p>',
  '<p><a href="https://a.uz/?b=1&amp;c">havola</a> va <a href="#joy">joy</a></p>',
  '<p>x<sup>2</sup> H<sub>2</sub>O</p>',
  '<p>a</p><div class="txbx"><p>quti</p><p>b</p></div><div class="txbx"><p>c</p></div><p>d</p>',
  '<p>a<ins data-a="Dilnoza" data-d="2024-03-05T09:30:00">b</ins><del data-a="Ali">c</del></p>',
  '<p>a<ins data-a="Dilnoza">b</ins><ins data-a="Dilnoza"><del data-a="Ali">c</del></ins><ins data-a="Dilnoza" data-end="1"></ins></p><p><del data-a="Ali" data-end="1">d</del></p><p>e</p>',
])('%s comes back', async html => {
  expect(await again(html)).toBe(html)
})

test('comments come back on their words, with who said them and when', async () => {
  const html =
    '<p>a <span data-cid="c1" class="cmt">b<br>c</span></p><p><span data-cid="c1" class="cmt">d</span></p><div class="cmt-store">' +
    '<div data-cid="c1" data-a="Ali" data-d="2026-01-02T03:04:00" class="cmt-data">Qaysi?\nBu</div></div>'
  // This doesn't go through `again`: the spans here have the class `cmt`, and their end tags would
  // be stripped there.
  const { text } = await write(html)
  const back = sanitizeHtml(readRtf(new TextEncoder().encode(text)).html)
  expect(back.replace(/ (style|contenteditable)="[^"]*"/g, '')).toBe(html)
})

// The name `#joy` stands in both paragraphs and has to come back as one element in each, with the
// empty place `#ich` still nested inside the first.
test('places with names stay, so that links lead there', async () => {
  const html =
    '<p>a <data value="#joy">b<data value="#ich"></data>c</data></p><p><data value="#joy">d</data> <a href="#joy">e</a></p>'
  expect(await again(html)).toBe(html)
})

// Both formats run through the same check, each with its own write and read. The `again` of this
// table takes columns and hides the function of that name above.
test.each([
  [
    'rtf',
    async (columns: PageColumns) =>
      readRtf(new TextEncoder().encode((await write('<p>a</p>', { columns })).text)),
  ],
  ['docx', async (columns: PageColumns) => readDocx(await writeDocx('<p>a</p>', { columns }))],
])('columns of text come back from a file of the kind %s', async (_kind, again) => {
  const columns = { count: 3, gap: 24, hasLine: true }
  expect((await again(columns)).page?.columns).toEqual(columns)
})

test('pages keep their numbers, also where these begin anew', async () => {
  // Only the second and fourth breaks carry numbers of their own. The bare ones must come back
  // bare, so the numbering of one section may not spill into the next, nor may that of the
  // document's start, which is given through the settings.
  const breaks = ['', ' data-numbers="1:2"', '', ' data-numbers="A"'].map(
    own => `<div class="page-break"${own}></div>`,
  )
  const { text } = await write(`<p>a</p>${breaks.join('<p>b</p>')}<p>c</p>`, { firstPage: 7, pageSigns: 'i' })
  const { html, page } = readRtf(new TextEncoder().encode(text))
  expect(page).toMatchObject({ firstPage: 7, pageSigns: 'i' })
  expect(html.match(/<div[^>]*page-break[^>]*><\/div>/g)).toEqual(breaks)
})

test('everything in a cell is written: loose text, lists, tables, merged cells', async () => {
  const table = (rows: string) => `<table class="dx"><tbody>${rows}</tbody></table>`
  // What goes in differs from what is expected, since loose text in a cell comes back in a
  // paragraph: `<td>ich</td>` turns into `<td><p>ich</p></td>`. An empty cell gets a paragraph
  // with a line break, while the list stays without a wrapper. The second row has just two cells,
  // because the merged cell above reaches down into its first column.
  expect(
    await again(
      table(
        '<tr><td rowspan="2">a<p>b</p></td><td colspan="2"><ol type="a"><li>v<ul><li>g</li></ul></li></ol></td></tr>' +
          `<tr><td>${table('<tr><td>ich</td></tr>')}</td><td></td></tr>`,
      ),
    ),
  ).toBe(
    table(
      '<tr><td rowspan="2"><p>a</p><p>b</p></td><td colspan="2"><ol type="a"><li>v<ul><li>g</li></ul></li></ol></td></tr>' +
        `<tr><td>${table('<tr><td><p>ich</p></td></tr>')}</td><td><p><br></p></td></tr>`,
    ),
  )
})

test('lines around a paragraph come back, and its text stays where it stood', async () => {
  // The left line takes 0.5pt and its room 2pt, together the 2.5pt by which the margin is
  // negative. So the text itself starts at 0, and the file must not have an indent: that is what
  // the check for `\li` guards.
  const lines =
    'border-top:3pt double #ff0000;padding-top:4pt;border-left:0.5pt dotted #000000;padding-left:2pt'
  const { text } = await write(`<p style="margin-left:-2.5pt;${lines}">a</p>`)
  expect(text).not.toContain('\\li')
  const { html } = readRtf(new TextEncoder().encode(text))
  // The lines are looked for one by one, so the order in which the reader puts the declarations
  // doesn't matter.
  for (const said of ['margin-left:-2.5pt', ...lines.split(';')]) expect(html).toContain(said)
})

test('cells keep the room around their text', async () => {
  // Four different widths, so that two sides exchanged on the way would show.
  const cell = '<td style="padding:3px 6px 9px 12px">a</td>'
  const { text } = await write(`<table class="dx"><tbody><tr><td>b</td>${cell}</tr></tbody></table>`)
  const { html } = readRtf(new TextEncoder().encode(text))
  expect(html).toMatch(/padding:3px 6px 9px 12px[^>]*>(<p[^>]*>)?a/)
})

test('numbers stand before the items as the page shows them', async () => {
  const { text } = await write(
    '<ol start="3"><li>a</li><li>b</li></ol><ol type="I"><li>c</li></ol><ol class="ml"><li>d<ol class="ml"><li>e</li></ol></li></ol>',
  )
  // The numbers are taken from the text that stands before the tab of each item. The first list
  // goes on from its `start`, the next begins anew with its own signs, and the nested one shows
  // the number of its parent, too.
  expect(text.match(/\S+(?=\\tab )/g)).toEqual(['3.', '4.', 'I.', '1.', '1.1.'])
})

test('lists and clauses are counted by other programs, too', async () => {
  // In `num`, `%` is followed by a level counted from 1 and then by the sign that shows how to
  // count: `%1I.%21` is the first level in Roman numerals, a dot, and the second level in digits,
  // as in `I.1`.
  const point = (level: number, num: string, more = '') =>
    `<p data-list="a" data-level="${level}" data-num="${num}"${more}>x</p>`
  const contract =
    point(0, '%1I.') +
    point(1, '%1I.%21') +
    '<p>y</p>' +
    point(1, '%2а)') +
    point(0, '%1I.', ' data-anew="2:5"') +
    point(1, '%1I.%21', ' data-gap="space"')
  const { text } = await write(`<ol start="3"><li>a</li></ol><ul data-num="№"><li>b</li></ul>${contract}`)
  // The numbers are counted again from the markup that was read back, so this checks the
  // definitions of the lists and not the printed numbers. The paragraph `y` doesn't break the
  // count, hence `б)` as the second point of its level. `data-anew="2:5"` makes the next clause
  // `V.`, and the level below it starts over with `V.1`.
  const page = new DOMParser().parseFromString(readRtf(new TextEncoder().encode(text)).html, 'text/html')
  expect([...clauseNumbers(page).values()]).toEqual(['3.', '№', 'I.', 'I.1', 'б)', 'V.', 'V.1'])
  expect(page.querySelectorAll('[data-gap]')).toHaveLength(1)
})

test('a picture has its own size and the one it is shown at', async () => {
  const { text, losses } = await write(
    `<p><img src="${png}" style="width:48px;height:48px"><img src="x:y"></p>`,
  )
  // The goal is the size shown: 48 pixels times 15 are 720 twips. The data is written in hex, and
  // `89504e47` is how every PNG begins.
  expect(text).toContain('{\\pict\\pngblip\\picw26\\pich26\\picwgoal720\\pichgoal720\n89504e47')
  // The second picture has an address that can't be loaded, so it is missing from the file and
  // named once among the losses.
  expect(losses).toEqual(['rasmlar'])
})

test.each(['left', 'right'])('text goes on to flow around a picture at its %s', async side => {
  const { text } = await write(`<p><img src="${png}" style="width:48px;height:48px;float:${side}">a</p>`)
  expect(readRtf(new TextEncoder().encode(text)).html).toMatch(`width:48px;height:48px;float:${side}`)
})

test('notes, headers, footers and the numbers of headings are written', async () => {
  const { text, losses } = await write(
    '<h1 data-num="1-bob.">Bir</h1><h2 data-num="1.1">Ikki</h2><h2 data-num="1.1">Uch</h2>' +
      '<p>a<sup class="fn-ref" data-fn="fn1"></sup></p><div class="notes fn-area"><div class="fn-body" data-fn="fn1"><p>izoh</p></div></div>',
    {
      hf: {
        src: 'own',
        diffFirst: true,
        header: `<p>x<img src="${png}"></p>`,
        footer: '<p><span class="fld" data-f="PAGE">1</span></p>',
      },
    },
  )
  expect(losses).toEqual([])
  // Both `h2` say `1.1` in their attribute, yet the second must be written as `1.2`, so the number
  // has to be counted and can't be copied from there.
  expect(text.match(/\d\S* (?=}{)/g)).toEqual(['1-bob. ', '1.1 ', '1.2 '])
  expect(text).toMatch(/a}{\\super\\chftn}{\\footnote.*{\\super\\chftn}.* izoh}}/)
  // The area of notes at the end of the page must not be written as text once more: the note
  // stands in its `\footnote` group alone.
  expect(text.match(/izoh/g)).toHaveLength(1)
  const { html, hf } = readRtf(new TextEncoder().encode(text))
  expect(html).toContain('izoh')
  expect(hf?.header).toContain('x')
  expect(hf?.header).toContain('<img')
  expect(hf?.footer).toContain('data-f="PAGE"')
  // A first page that differs but has no header of its own must keep that state, and not inherit
  // the header of the others.
  expect([hf?.diffFirst, hf?.firstHeader]).toEqual([true, undefined])
})

test('what the file has no place for is named', async () => {
  // The only entry in the store names `c1` as its parent through `data-p`, while `c1` has marked
  // words but no entry. The list of losses is compared in order, headers before comments.
  const answer = '<div class="cmt-store"><div class="cmt-data" data-cid="c2" data-p="c1">b</div></div>'
  const { losses } = await write(`<p><span class="cmt" data-cid="c1">a</span></p>${answer}`, {
    hf: { src: 'orig', complex: true, header: '<p>x</p>' },
  })
  expect(losses).toEqual(['kolontitullar', 'sharhlar'])
})

// Headers for even pages need `\facingp` in the head of the file as well as their own text, and
// the empty losses show that the reader understood both.
test('pages with even numbers keep headers of their own', async () => {
  const hf = { src: 'own', diffEven: true, header: '<p>toq</p>', evenHeader: '<p>juft</p>' } as const
  const { text } = await write('<p>a</p>', { hf })
  const back = readRtf(new TextEncoder().encode(text))
  expect(back.hf).toMatchObject({
    diffEven: true,
    header: expect.stringContaining('toq'),
    evenHeader: expect.stringContaining('juft'),
  })
  expect(back.losses).toEqual([])
})

test('numbers and signs of lists keep their size', async () => {
  const html =
    '<ol><li><span style="font-size:8pt">a</span></li></ol><p data-list="x" data-level="0" data-num="%11." style="font-size:8pt">b</p>'
  const { text } = await write(html)
  // 8pt is `\fs16`. The pattern allows neither a space nor a brace between the size and `\par`, so
  // it finds the size of the paragraph mark, not that of the text. Word gives a list number the
  // looks of that mark. One match is due for each paragraph.
  expect(text.match(/\\fs16[^ }]*\\par}/g)).toHaveLength(2)
})
