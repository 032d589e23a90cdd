/*
 * Holds reading Word files and cleaning their HTML to limits on growth, pauses, first display and
 * memory. Most documents repeat one generated page or table, so two sizes differ only in length.
 * Growth is judged by the ratio of two timings instead of a fixed time, which keeps the speed of
 * the machine largely out of it. The memory test packs one large picture and asks the browser for
 * its heap sizes over CDP.
 */
import { expect, test } from 'vitest'
import { cdp } from 'vitest/browser'
import { sanitizeHtml, sanitizeLongHtml } from '../../src/richtext/foreign/sanitize'
import { createBreath } from '../../src/shell/base/breath'
import { p, part, r, v, wordFile } from '../../src/wordformats/docx/fixture'
import { readDocx } from '../../src/wordformats/docx/read/read-docx'
import { longestWait, ratio, shareBeforeShown } from '../measure'

const sentence = 'Oʻzbekiston Respublikasi Vazirlar Mahkamasining qarori bilan tasdiqlangan tartib. '
/**
 * Style b gets its size from a through basedOn, so the reader has to follow that link. Sizes are
 * in half-points: 28 means 14 pt.
 */
const styles = part(
  'w:styles',
  `<w:style w:type="paragraph" w:default="1" w:styleId="a"><w:rPr>${v('sz', 28)}</w:rPr></w:style>` +
    `<w:style w:type="paragraph" w:styleId="b">${v('basedOn', 'a')}<w:pPr>${v('jc', 'both')}</w:pPr></w:style>`,
)

const row = (number: number) =>
  `<w:tr>${[number, 'Nomi', 'Soni', 'Narxi'].map(text => `<w:tc>${p(String(text))}</w:tc>`).join('')}</w:tr>`
const table = (rows: number) =>
  `<w:tbl>${Array.from({ length: rows }, (_, index) => row(index)).join('')}</w:tbl>`

/** Eight paragraphs of several runs and a small table fill a page. */
const page =
  p(
    r(sentence, '<w:b/>') + r(sentence.repeat(3)) + r(sentence, v('color', 'FF0000')),
    v('pStyle', 'b'),
  ).repeat(8) + table(4)
const pages = (count: number) => wordFile(page.repeat(count), { 'word/styles.xml': styles })

// Linear work would give about 2 and quadratic work about 4, so 2.5 allows for noise and still
// tells them apart.
test('200 pages are read in at most 2.5 times the time of 100', async () => {
  const [small, large] = [await pages(100), await pages(200)]
  expect(
    await ratio(
      () => readDocx(small),
      () => readDocx(large),
      7,
    ),
  ).toBeLessThan(2.5)
})

test('a table of 2,000 rows costs at most 2.5 times one of 1,000', async () => {
  const [small, large] = [await wordFile(table(1000)), await wordFile(table(2000))]
  expect(
    await ratio(
      () => readDocx(small),
      () => readDocx(large),
      7,
    ),
  ).toBeLessThan(2.5)
})

test('ten times the HTML takes the sanitiser at most twelve times as long', async () => {
  const { html } = await readDocx(await pages(20))
  const large = html.repeat(10)
  expect(
    await ratio(
      () => sanitizeHtml(html),
      () => sanitizeHtml(large),
      7,
    ),
  ).toBeLessThan(12)
})

test('a long file leaves the page its turns: no pause takes a quarter of the reading', async () => {
  const file = await pages(600)
  const read = async () => {
    const breath = createBreath()
    await sanitizeLongHtml((await readDocx(file, breath)).html, breath)
  }
  // An unmeasured first run keeps one-off costs, such as compiling the code, out of the longest
  // pause.
  await read()
  const start = performance.now()
  const wait = await longestWait(read)
  const whole = performance.now() - start
  console.log(`longest pause ${wait.toFixed(0)} ms of ${whole.toFixed(0)} ms`)
  expect(wait / whole).toBeLessThan(0.25)
})

test('the first pages of 200 are there after a quarter of the reading', async () => {
  // A4 in twentieths of a point, placed after the content of all 200 pages.
  const paper = '<w:sectPr><w:pgSz w:w="11906" w:h="16838"/></w:sectPr>'
  const file = await wordFile(page.repeat(200) + paper, { 'word/styles.xml': styles })
  expect(await shareBeforeShown(show => readDocx(file, undefined, show))).toBeLessThan(0.25)
})

test('reading takes a few times the memory of the file', async () => {
  const picture = new Uint8Array(20_000_000)
  // getRandomValues refuses more than 65,536 bytes a call, hence the pieces. Random bytes hardly
  // compress, so the file stays about as large as its picture.
  for (let at = 0; at < picture.length; at += 50_000)
    crypto.getRandomValues(picture.subarray(at, at + 50_000))
  picture.set([0x89, 0x50, 0x4e, 0x47])
  const drawing = r('<w:drawing><a:blip r:embed="a"/></w:drawing>')
  const file = await wordFile(p(drawing), {
    'word/_rels/document.xml.rels':
      '<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="a" Type="x/image" Target="a.png"/></Relationships>',
    'word/a.png': picture,
  })
  const used = async () => {
    const usage = (await cdp().send('Runtime.getHeapUsage')) as Record<string, number>
    return (
      (usage['usedSize'] ?? 0) + (usage['embedderHeapUsedSize'] ?? 0) + (usage['backingStorageSize'] ?? 0)
    )
  }
  // Collected before the baseline only: garbage that reading leaves behind may still count towards
  // the growth.
  await cdp().send('HeapProfiler.collectGarbage')
  const before = await used()
  const { html } = await readDocx(file)
  const grown = (await used()) - before
  // Makes sure that the picture's data reached the HTML, as the memory figure would mean little
  // without it.
  expect(html.length).toBeGreaterThan(picture.length)
  console.log(`${(grown / file.length).toFixed(1)} times the file`)
  expect(grown).toBeLessThan(file.length * 8)
})
