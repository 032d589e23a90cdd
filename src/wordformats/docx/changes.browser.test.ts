/*
 * Checks that tracked changes survive the way from a file to HTML and back. Small documents are
 * built from XML or HTML, sent through `readDocx`, `written` or both, and compared as HTML or as
 * the XML of the document part. In the HTML a change is an `ins` or `del` element with its author
 * and date, and `data-end` says that the mark at the end of the paragraph is changed too. Some
 * tests pass the source file to the writer as well, since moves and fields are to come back as
 * they were.
 */
import { expect, test } from 'vitest'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { field, p, part, r, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { again, bare, livePage, written } from './write/fixture'

const by = (author: string, time = '2026-01-02T03:04:05Z') => `data-a="${author}" data-d="${time}"`

test.each([
  ['a new paragraph', `<p><ins ${by('Ali')} data-end="1">a</ins></p><p>b</p>`],
  ['the end of a paragraph alone', `<p>a<del ${by('Ali')} data-end="1"></del></p><p>b</p>`],
  ['an insertion that somebody else deleted', `<p><ins ${by('Ali')}>a<del ${by('Vali')}>b</del></ins></p>`],
  [
    'a new paragraph that somebody else deleted',
    `<p>a<ins ${by('Ali')} data-end="1"></ins><del ${by('Vali')} data-end="1"></del></p><p>b</p>`,
  ],
  ['a deleted empty paragraph', `<p>a</p><p><del ${by('Ali')} data-end="1"></del><br></p><p>b</p>`],
  ['a deleted line break', `<p>a<del ${by('Ali')}><br></del>b</p>`],
  [
    'a deleted row with an empty cell',
    '<table><tbody><tr><td><p>a</p></td><td><p>b</p></td></tr>' +
      `<tr><td><p><del ${by('Ali')} data-end="1">c</del></p></td><td><p><del ${by('Ali')} data-end="1"></del><br></p></td></tr></tbody></table>`,
  ],
])('%s comes back from a file as it was', async (_, html) => {
  // Reading adds column widths, a class and a paragraph behind a table, none of which the HTML of
  // the cases has, so they are taken off before the comparison.
  const back = bare(await again(html)).replace(/<colgroup>.*?<\/colgroup>| class="dx"/g, '')
  expect(back.replace(/(<table>.*<\/table>)<p>.*/, '$1')).toBe(html)
})

const change = (name: string, content = '', time = '2026-01-02T03:04:05Z') =>
  `<w:${name} w:author="Ali" w:date="${time}">${content}</w:${name}>`

// Runs join only if author and time agree: a and b become one insertion, while c and d, a day
// apart, stay two.
test('runs of one change are one; the mark of a paragraph is a part of it', async () => {
  const body =
    p(change('ins', r('a')) + change('ins', r('b')), `<w:rPr>${change('ins')}</w:rPr>`) +
    p(change('ins', r('c')) + change('ins', r('d'), '2026-01-03T03:04:05Z'))
  expect(bare((await readDocx(await wordFile(body))).html)).toBe(
    `<p><ins ${by('Ali')} data-end="1">ab</ins></p><p><ins ${by('Ali')}>c</ins><ins ${by('Ali', '2026-01-03T03:04:05Z')}>d</ins></p>`,
  )
})

/** A paragraph that was moved, with the marks that some programs put around both halves. */
const moved = (way: string, content: string, isMarked: boolean) => {
  // The length of the word serves as the id, 4 for From and 2 for To, so the two halves have
  // different ids.
  const range = (side: string, name = '') =>
    isMarked ? `<w:move${way}Range${side} w:id="${way.length}"${name}/>` : ''
  const half = change(`move${way}`, r(content))
  return range('Start', ' w:name="a"') + p(half, `<w:rPr>${change(`move${way}`)}</w:rPr>`) + range('End')
}

test.each([
  ['a move', true, '', ['moveFrom', 'moveFrom', 'moveTo', 'moveTo']],
  ['a move without marks around it', false, '', ['moveFrom', 'moveFrom', 'moveTo', 'moveTo']],
  ['a move of which somebody changed a half', true, 'band<', ['del', 'del', 'ins', 'ins']],
])('%s goes back as what it is now', async (_, isMarked, from, expected) => {
  const body = moved('From', 'band', isMarked) + p('a') + moved('To', 'band', isMarked) + p('b')
  const source = new Uint8Array(await wordFile(body))
  // An empty `from` matches at the very start, so the new word lands before both halves and the
  // move stays whole. With 'band<' it lands in the first half, whose text then differs from the
  // second, and the move becomes a deletion and an insertion.
  const html = sanitizeHtml((await readDocx(source)).html).replace(from, `yangi ${from}`)
  const xml = (await written(html, {}, { source })).text('word/document.xml') ?? ''
  // Each half gives two names, one for the mark of its paragraph and one for its run.
  expect(Array.from(xml.matchAll(/<w:(ins|del|moveFrom|moveTo) /g), ([, name]) => name)).toEqual(expected)
  // Four marks are a start and an end around each half. They must go when the halves are no longer
  // a move.
  expect(xml.match(/<w:move\w+Range(Start|End) /g) ?? []).toHaveLength(isMarked && !from ? 4 : 0)
  expect(xml.includes('delText')).toBe(from !== '')
})

test('words on both sides of a changed end keep the space between them', async () => {
  const body =
    p('talab ', `<w:rPr>${change('ins')}</w:rPr>`) + p('raqam', `<w:rPr>${change('del')}</w:rPr>`) + p(' bir')
  const page = await livePage((await readDocx(await wordFile(body))).html)
  // The space that begins the last paragraph is one that may not break on the page, where an
  // ordinary one would collapse. The file gets an ordinary space again.
  expect(page.textContent).toBe('talab raqam\u00a0bir')
  const xml = (await written(page.innerHTML)).xml('word/document.xml')
  expect(xml?.textContent).toBe('talab raqam bir')
})

test('spaces that may not break stay so, those that only fill a row of spaces are ordinary ones', async () => {
  const html = '<p>10\u00a0000 a\u00a0 b\u00a0</p><p>a<del> b </del><ins> c </ins>d</p>'
  const xml = (await written(html)).xml('word/document.xml')
  // The space between digits stays as it is; those beside another space or at the end of the
  // paragraph become ordinary. The deletion and the insertion each keep their own space where they
  // meet, hence two between b and c.
  expect(xml?.textContent).toBe('10\u00a0000 a  b a b  c d')
})

test('text that was inserted and moved away is deleted text in an insertion, whichever stood outside', async () => {
  // The HTML has the deletion outside, but the file must have it inside the insertion.
  const xml = (await written('<p><del data-a="A"><ins data-a="B">a</ins></del></p>')).xml('word/document.xml')
  expect(xml?.querySelector('ins > del delText')?.textContent).toBe('a')
})

test('the text of a deleted row is deleted, also where the file marks only the row', async () => {
  const row = (text: string, properties = '') =>
    `<w:tr>${properties && `<w:trPr>${properties}</w:trPr>`}<w:tc>${p(text)}</w:tc></w:tr>`
  const body = `<w:tbl>${row('a')}${row('b', change('del'))}</w:tbl>`
  expect(bare((await readDocx(await wordFile(body))).html)).toContain(
    `<td><p><del ${by('Ali')} data-end="1">b</del></p></td>`,
  )
})

test('a comment on rows, with marks between rows and cells, covers the text of their cells', async () => {
  const cell = (text: string) => `<w:tc>${p(text)}</w:tc>`
  const mark = (kind: string, id: number) => `<w:commentRange${kind} w:id="${id}"/>`
  // Comment 2 begins and ends between cells of the first row and so covers only b; comment 1
  // stands around the second row and covers c and d.
  const body = `<w:tbl><w:tr>${cell('a')}${mark('Start', 2)}${cell('b')}${mark('End', 2)}</w:tr>${mark('Start', 1)}<w:tr>${cell('c')}${cell('d')}</w:tr>${mark('End', 1)}</w:tbl>${p('e')}`
  const comment = (id: number) => `<w:comment w:id="${id}" w:author="Ali">${p('x')}</w:comment>`
  const { html } = await readDocx(
    await wordFile(body, { 'word/comments.xml': part('w:comments', comment(1) + comment(2)) }),
  )
  const page = document.createElement('div')
  page.innerHTML = html
  expect(Array.from(page.querySelectorAll('.cmt'), anchor => anchor.textContent)).toEqual(['b', 'c', 'd'])
  expect(page.querySelectorAll('.cmt-data')).toHaveLength(2)

  const office = await written(html)
  // Comment 1 has two anchors on the page, yet the file must refer to each comment once.
  expect(office.xml('word/document.xml')?.getElementsByTagName('w:commentReference')).toHaveLength(2)
})

test('a reference that was moved comes and goes with its field', async () => {
  const source = new Uint8Array(await wordFile(p(field('REF a \\n', '1.2')) + p('Uch')))
  const { html } = await readDocx(source)
  const [reference = ''] = html.match(/<data.*<\/data>/) ?? []
  const moved = html
    .replace(reference, `<del ${by('Ali')}>${reference}</del>`)
    .replace('Uch', `Uch<ins ${by('Ali')}>${reference}</ins>`)
  const xml = (await written(sanitizeHtml(moved), {}, { source })).text('word/document.xml') ?? ''
  const halves = xml.match(/<w:(ins|del) .*?<\/w:\1>/g) ?? []
  // The quote after `end` limits the match to the value of an attribute. What is left shows the
  // order of the field's parts in each half.
  const parts = halves.map(half =>
    half.match(/begin|(?<=<w:)\w*instrText|separate|1\.2|end(?=")/gi)?.join(' '),
  )
  expect(parts).toEqual(['begin delInstrText separate 1.2 end', 'begin instrText separate 1.2 end'])
  // Both halves must be whole fields of three signs each: begin, separate and end.
  expect(xml.match(/<w:fldChar/g)).toHaveLength(6)
})
