// Pictures go back with their effects, frames and links, and with all that the page has no words for.
import { expect, test } from 'vitest'
import { relationshipsOf } from '../../office/package/package'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { field, p, r, relationships, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

const PNG = Uint8Array.from(
  atob('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg=='),
  sign => sign.charCodeAt(0),
)
/**
 * The tests name these relationships by their ids: i is a picture inside the file, h the target of
 * a link, and f a picture that lies outside. The last two carry true as a fourth entry, because
 * their targets aren't parts of the package.
 */
const links = {
  'word/_rels/document.xml.rels': relationships(
    ['i', 'image', 'a.png'],
    ['h', 'hyperlink', 'https://a.uz/', true],
    ['f', 'image', 'file:///C:/logo.png', true],
  ),
  'word/a.png': PNG,
}

/**
 * Takes a drawing through the whole way: into a file behind the word Bir, read, sanitized, changed
 * as a user would, and written over the same source. The writer gets that source because it holds
 * what the page can't show. In the result, quoted relationship ids are replaced by their targets
 * without the front up to "kept", digits and a hyphen, so kept3-a.png would read a.png, and the
 * tests needn't know the new ids.
 */
async function saved(drawing: string, change: (html: string) => string = html => html): Promise<string> {
  const source = new Uint8Array(await wordFile(p(r('Bir') + r(drawing)), links))
  const office = await written(change(sanitizeHtml((await readDocx(source)).html)), {}, { source })
  const names = [...relationshipsOf(office, 'word/document.xml')]
  // Each part of a file has ids of its own.
  return names.reduce(
    (xml, [id, { target }]) => xml.replaceAll(`"${id}"`, `"${target.replace(/.*kept\d+-/, '')}"`),
    office.text('word/document.xml') ?? '',
  )
}

const effects = '<a:lum bright="70000" contrast="-70000"/><a:grayscl/>'
/**
 * An anchored picture with things that a page can't show: effects, a flip, a link on the drawing
 * and an odd offset of 1234567. The extent of 952500 is 100 pixels at 9525 units each, which is
 * why the cases below look for width:100px. The argument decides whether the blip is embedded or
 * linked.
 */
const picture = (blip: string) =>
  '<w:drawing><wp:anchor simplePos="0" relativeHeight="2" behindDoc="0" locked="0" layoutInCell="1" allowOverlap="1">' +
  '<wp:simplePos x="0" y="0"/><wp:positionH relativeFrom="column"><wp:posOffset>1234567</wp:posOffset></wp:positionH>' +
  '<wp:positionV relativeFrom="paragraph"><wp:posOffset>7</wp:posOffset></wp:positionV><wp:extent cx="952500" cy="952500"/>' +
  '<wp:wrapSquare wrapText="bothSides"/><wp:docPr id="1" name="a"><a:hlinkClick r:id="h"/></wp:docPr>' +
  '<a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/picture"><pic:pic>' +
  `<pic:blipFill><a:blip ${blip}>${effects}</a:blip></pic:blipFill><pic:spPr><a:xfrm flipH="1"><a:ext cx="952500" cy="952500"/></a:xfrm></pic:spPr>` +
  '</pic:pic></a:graphicData></a:graphic></wp:anchor></w:drawing>'

/**
 * The link is expected by its address, since saved() puts targets in the place of ids; in the
 * drawing itself it says h.
 */
const own = [effects, 'flipH="1"', '<a:hlinkClick r:id="https://a.uz/"/>']
test.each([
  ['nothing', /^/, '', [...own, '<wp:posOffset>1234567<', 'cx="952500"']],
  ['its width', /width:100px/, 'width:50px', [...own, '<wp:posOffset>1234567<', 'cx="476250"']],
  ['the flow of the text', /float:left/, 'float:right', [...own, '<wp:align>right<']],
])('a picture of which %s changes keeps its effects and its link', async (_, from, to, expected) => {
  // Halving the width to 50px must give 50 × 9525 = 476250, with the offset as it was. A change of
  // the float takes the offset's place, so there an alignment to the right is expected instead.
  const xml = await saved(picture('r:embed="i"'), html => html.replace(from, to))
  for (const said of expected) expect(xml).toContain(said)
  expect(xml).toMatch(/r:embed="[^"]*a\.png"/)
})

const shape = (content: string) => `<w:pict>${content}</w:pict>`
test.each([
  [
    'a line under a letterhead',
    shape('<v:line from="0,9pt" to="400pt,9pt" style="position:absolute" strokeweight="1.5pt"/>'),
    '1.5pt',
  ],
  [
    'a place for a photo',
    shape('<v:rect style="position:absolute;width:90pt;height:120pt" filled="f"/>'),
    '120pt',
  ],
  [
    'a line that only newer programs know',
    '<mc:AlternateContent xmlns:wps="urn:wps"><mc:Choice Requires="wps"><w:drawing><wp:inline><wp:extent cx="952500" cy="9525"/>' +
      '<wp:docPr id="1" name="a"/><a:graphic><a:graphicData uri="urn:wps"><wps:wsp><wps:spPr><a:prstGeom prst="line"/>' +
      '<a:ln w="12345"/></wps:spPr></wps:wsp></a:graphicData></a:graphic></wp:inline></w:drawing></mc:Choice></mc:AlternateContent>',
    'w="12345"',
  ],
  [
    'a box that waits for its text without lines and ground',
    shape(
      '<v:rect style="width:90pt;height:121pt" filled="f" stroked="f"><v:textbox><w:txbxContent><w:p/></w:txbxContent></v:textbox></v:rect>',
    ),
    '121pt',
  ],
  ['a picture that stands in another file', picture('r:link="f"'), 'r:link="file:///C:/logo.png"'],
])('%s is seen and goes back, twice when it was copied', async (_, drawing, expected) => {
  // Doubling the page copies the drawing together with whatever ties it to its source, so one
  // original has to serve two places.
  const xml = await saved(drawing, html => {
    expect(html).toContain('<img ')
    return html + html
  })
  // Three pieces mean that the expected words occur exactly twice, once for either copy.
  expect(xml.split(expected)).toHaveLength(3)
  // Ids of drawings must differ within a document, so copies can't both keep the id of their
  // source. Drawings in VML have no wp:docPr, and for them the two counts are simply both zero.
  const ids = Array.from(xml.matchAll(/<wp:docPr id="(\d+)"/g), ([, id]) => id)
  expect(new Set(ids).size).toBe(ids.length)
})

/**
 * The text of a box is a paragraph of its own, nested in the paragraph that holds the drawing.
 */
const box = (text: string) => `<v:textbox><w:txbxContent>${p(text)}</w:txbxContent></v:textbox>`
const frame = 'style="position:absolute;margin-left:300pt;width:90pt;height:20pt"'
/**
 * Several texts make several boxes in one group, that is, one drawing with more than one place to
 * which text must return.
 */
const boxes = (...texts: string[]) =>
  shape(`<v:group>${texts.map(text => `<v:rect ${frame}>${box(text)}</v:rect>`).join('')}</v:group>`)
/** As programs write them for themselves and for older ones. */
const inTwoForms = (drawing: string) =>
  `<mc:AlternateContent><mc:Choice Requires="w14">${drawing}</mc:Choice><mc:Fallback>${drawing}</mc:Fallback></mc:AlternateContent>`
const logo = r(shape(`<v:shape ${frame}><v:imagedata r:id="i"/></v:shape>`))
/**
 * Here the frame belongs to the picture and the box has none, so margin-left:300pt in the result
 * shows that the drawing itself came back.
 */
const photo = shape(
  `<v:group><v:shape ${frame}><v:imagedata r:id="i"/></v:shape><v:rect>${box('Ikki')}</v:rect></v:group>`,
)

/** The texts that remain, those in boxes in brackets. */
test.each([
  ['a box', boxes('Ikki'), /$^/, 'Bir[Yangi]'],
  ['a box in two forms', inTwoForms(boxes('Ikki')), /$^/, 'Bir[Yangi][Yangi]'],
  ['two boxes of one drawing', boxes('Ikki', 'Uch'), /$^/, 'Bir[Yangi][Uch]'],
  ['a box with a picture in its text', boxes(logo + r('Ikki')), /$^/, 'Bir[Yangi]'],
  [
    'a picture in both forms of a box',
    inTwoForms(boxes(r(picture('r:embed="i"')) + r('Ikki'))),
    /$^/,
    'Bir[12345677Yangi][12345677Yangi]',
  ],
  ['a box that waits for what its field says', boxes(field('USERNAME', '')), /$^/, '[USERNAME]Bir'],
  ['a box beside a picture', photo, /$^/, '[Yangi]Bir'],
  ['a box whose picture is gone', photo, /<img[^>]*>/, 'BirYangi'],
])('%s keeps its place, and its text stands there once', async (_, drawing, gone, expected) => {
  // The pattern /$^/ can't match a page that has content, so in those cases no picture is removed.
  // The word is replaced once, yet a box in two forms is expected with the new text in both, as
  // the page shows the box a single time.
  const xml = await saved(drawing, html => html.replace('Ikki', 'Yangi').replace(gone, ''))
  // The brackets must come in before the tags are stripped, or nothing would tell text in a box
  // from text beside it. What is left includes the content of wp:posOffset: 1234567 and 7 of the
  // picture appear as 12345677 in the expected text.
  const texts = xml.replace(/<w:txbxContent>/g, '[').replace(/<\/w:txbxContent>/g, ']')
  expect(texts.replace(/<[^>]*>|\s/g, '')).toBe(expected)
  // Where the picture is gone, its drawing goes too and the text of the box stands in the
  // paragraph, so there is no frame to look for.
  if (expected.includes('[')) expect(xml).toContain('margin-left:300pt')
  const ids = Array.from(xml.matchAll(/<wp:docPr id="(\d+)"/g), ([, id]) => id)
  expect(new Set(ids).size).toBe(ids.length)
})

test('boxes before and behind the text of a paragraph stay there', async () => {
  // Two boxes before the letter c and one behind it: if boxes were gathered at one end of the
  // paragraph, the letters would no longer come out as abcd.
  const [first, last] = [boxes('a') + boxes('b'), boxes('d')].map(box => r(box))
  const source = new Uint8Array(await wordFile(p(first + r('c') + last), links))
  const html = sanitizeHtml((await readDocx(source)).html)
  const xml = (await written(html, {}, { source })).text('word/document.xml') ?? ''
  expect(xml.replace(/<[^>]*>|\s/g, '')).toBe('abcd')
})

test('behind a table at the end of a box is no line', async () => {
  // The file has an empty paragraph behind the table, as the format wants one there. The page must
  // not show it as a line, which is why the table is expected to end right before the closing div.
  const table = `<w:tbl><w:tblPr/><w:tblGrid/><w:tr><w:tc>${p('Ikki')}</w:tc></w:tr></w:tbl>`
  const end = '<w:p><w:pPr/></w:p></w:txbxContent>'
  const content = `<v:textbox><w:txbxContent>${table}${end}</v:textbox>`
  const xml = await saved(shape(`<v:rect ${frame}>${content}</v:rect>`), html => {
    expect(html).toMatch(/<\/table><\/div>/)
    return html.replace('Ikki', 'Uch')
  })
  // The text in the table was changed, so the box is written anew, and the closing paragraph has
  // to return directly behind the table.
  expect(xml).toContain(`</w:tbl>${end}`)
})
