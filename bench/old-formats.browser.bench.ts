/*
 * Times the readers of three older or rarer formats on documents built in memory. RTF is measured
 * against itself at half the size, .doc and OpenDocument against a .docx with the same paragraphs.
 * In those, one bold sentence is followed by five plain ones, so that the ratio shows the cost of
 * the format and not of the content.
 */
import { expect, test } from 'vitest'
import { wordFile as oldWordFile, property } from '../src/wordformats/doc/fixture'
import { readDoc } from '../src/wordformats/doc/read-doc'
import { p, r, wordFile } from '../src/wordformats/docx/fixture'
import { readDocx } from '../src/wordformats/docx/read/read-docx'
import { readOdt } from '../src/wordformats/odt/read-odt'
import { readRtf } from '../src/wordformats/rtf/read/read-rtf'
import { ratio } from './measure'

const sentence = 'Oʻzbekiston Respublikasi Vazirlar Mahkamasining qarori bilan tasdiqlangan tartib. '

/** Each picture takes a megabyte of digits. */
function rtfWithPictures(megabytes: number): Uint8Array {
  // 1,040,016 hex digits, two to a byte, so the picture itself has about 520 kB.
  const digits = `89504e470d0a1a0a${'0123456789abcdef'.repeat(65_000)}`
  const picture = `{\\pict\\pngblip\\picwgoal2000\\pichgoal2000 ${digits}}\\par `
  return new TextEncoder().encode(`{\\rtf1\\ansi ${picture.repeat(megabytes)}}`)
}

test('20 MB of RTF full of pictures cost at most 2.3 times 10 MB', async () => {
  // Linear reading gives about 2, quadratic about 4.
  const [small, large] = [rtfWithPictures(10), rtfWithPictures(20)]
  expect(
    await ratio(
      () => readRtf(small),
      () => readRtf(large),
    ),
  ).toBeLessThan(2.3)
})

test('a .doc of 5 MB opens hardly slower than its .docx twin', async () => {
  const paragraph = sentence.repeat(6)
  // Halved because a character is expected to take two bytes: 492 characters a paragraph make 5082
  // paragraphs. The size is checked below.
  const count = Math.ceil(5_000_000 / paragraph.length / 2)
  const bold = [...property(0x0835, 1)]
  // Two runs a paragraph, each given by its start: even ones bold, odd ones plain after the first
  // sentence. The 1 added to the length is the paragraph mark, so run 3 starts at 493 + 82 = 575.
  const old = oldWordFile({
    text: `${paragraph}\r`.repeat(count),
    runs: Array.from({ length: count * 2 }, (_, index) => [
      Math.floor(index / 2) * (paragraph.length + 1) + (index % 2) * sentence.length,
      index % 2 ? [] : bold,
    ]),
  })
  const twin = await wordFile(p(r(sentence, '<w:b/>') + r(sentence.repeat(5))).repeat(count))
  expect(old.length).toBeGreaterThan(5_000_000)
  // A reader that gave up early would look fast, so the whole text has to come out first.
  expect((await readDoc(old)).html.length).toBeGreaterThan(paragraph.length * count)
  expect(
    await ratio(
      () => readDocx(twin),
      () => readDoc(old),
    ),
  ).toBeLessThan(1.25)
})

test('a long OpenDocument text opens hardly slower than its .docx twin', async () => {
  const spaces = ['office', 'text', 'style'].map(name => `xmlns:${name}="urn:${name}"`).join(' ')
  const paragraph = `<text:p><text:span text:style-name="b">${sentence}</text:span>${sentence.repeat(5)}</text:p>`
  const bold =
    '<style:style style:family="text" style:name="b"><style:text-properties xmlns:fo="urn:fo" fo:font-weight="bold"/></style:style>'
  // The reader gets one bare XML document with styles and text together, not a zip package.
  const text = new TextEncoder().encode(
    `<office:document ${spaces}><office:automatic-styles>${bold}</office:automatic-styles>` +
      `<office:body><office:text>${paragraph.repeat(5000)}</office:text></office:body></office:document>`,
  )
  const twin = await wordFile(p(r(sentence, '<w:b/>') + r(sentence.repeat(5))).repeat(5000))
  expect(
    await ratio(
      () => readDocx(twin),
      () => readOdt(text),
    ),
  ).toBeLessThan(1.25)
})
