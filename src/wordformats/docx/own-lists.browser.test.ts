// The lists of a file go back whole, and its paragraphs keep their places in them, as long as the page shows what they say.
import { expect, test } from 'vitest'
import { relationshipsOf } from '../../office/package/package'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { p, part, relationships, v, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

const indent = '<w:pPr><w:ind w:left="720" w:hanging="360"/></w:pPr>'
/**
 * One level of a list. The template code and the relief of the number are details by which the
 * tests can tell the file's own definition from one made anew. What is passed as more stands
 * between the number format and the text of the level, where the format expects pStyle and suff.
 */
const level = (at: number, text: string, more = '', look = '<w:b/>') =>
  `<w:lvl w:ilvl="${at}" w:tplc="0409000F">${v('start', 1)}${v('numFmt', 'decimal')}${more}${v('lvlText', text)}` +
  `${v('lvlJc', 'left')}${indent}<w:rPr>${look}<w:emboss/></w:rPr></w:lvl>`
/**
 * A bullet that is drawn with a picture: lvlPicBulletId 0 points to the w:numPicBullet with this
 * id in the numbering part.
 */
const bullet =
  `<w:lvl w:ilvl="0">${v('start', 1)}${v('numFmt', 'bullet')}${v('lvlText', '\uf021')}${v('lvlPicBulletId', 0)}` +
  `${v('lvlJc', 'left')}${indent}</w:lvl>`
const definitions = [
  `<w:abstractNum w:abstractNumId="4">${v('nsid', '1A2B3C4D')}${v('multiLevelType', 'multilevel')}${v('tmpl', 'ABCDEF01')}` +
    `${level(0, '%1.', v('pStyle', 'bob'))}${level(1, '%1.%2.', v('suff', 'space'))}</w:abstractNum>`,
  `<w:abstractNum w:abstractNumId="5">${v('multiLevelType', 'hybridMultilevel')}${level(0, '%1)', '', '')}</w:abstractNum>`,
  `<w:abstractNum w:abstractNumId="6">${v('multiLevelType', 'hybridMultilevel')}${bullet}</w:abstractNum>`,
]
/**
 * The lists have the ids of their definitions plus 3, so 4, 5 and 6 become 7, 8 and 9. The first
 * free id for a new list is therefore 10, which the cases below expect.
 */
const lists = [4, 5, 6].map(id => `<w:num w:numId="${id + 3}">${v('abstractNumId', id)}</w:num>`)
/**
 * The format wants this order in the part: pictures of bullets, then definitions, then the lists
 * that use them.
 */
const numbering = part(
  'w:numbering',
  `<w:numPicBullet w:numPicBulletId="0"><w:pict><v:shape><v:imagedata r:id="rId7"/></v:shape></w:pict></w:numPicBullet>` +
    definitions.join('') +
    lists.join(''),
)
/**
 * The style bob puts its paragraphs into list 7 without naming a level, and level 0 of that
 * definition names bob in return. A paragraph may thus have a number although its own properties
 * have none.
 */
const styles = part(
  'w:styles',
  `<w:style w:type="paragraph" w:default="1" w:styleId="a">${v('name', 'Normal')}</w:style>` +
    `<w:style w:type="paragraph" w:styleId="bob">${v('name', 'Bob')}<w:pPr><w:numPr>${v('numId', 7)}</w:numPr></w:pPr></w:style>`,
)
const at = (id: number, ilvl = 0) => `<w:numPr>${v('ilvl', ilvl)}${v('numId', id)}</w:numPr>`
const body = [
  p('Bir', v('pStyle', 'bob')),
  p('Ikki', at(7, 1)),
  p('Uch', at(8)),
  p('Toʻrt', at(8)),
  p('Besh', at(9)),
].join('')

/**
 * Writes the page over a file with styles, lists and the picture of a bullet, and gives back the
 * list and level that the paragraphs name.
 */
async function saved(change: (html: string) => string, content = body) {
  const source = new Uint8Array(
    await wordFile(content, {
      'word/styles.xml': styles,
      'word/numbering.xml': numbering,
      'word/_rels/numbering.xml.rels': relationships(['rId7', 'image', 'media/nuqta.png']),
      'word/media/nuqta.png': Uint8Array.of(1, 2, 3),
    }),
  )
  const html = change(sanitizeHtml((await readDocx(source)).html))
  const office = await written(`<div style="font:10pt 'Times New Roman'">${html}</div>`, {}, { source })
  const text = office.text('word/document.xml') ?? ''
  // A place is the list's id, a dot and the level, so level 1 of list 7 is 7.1. A paragraph that
  // names no list itself leaves an empty entry, which shows as a space at the start or end of the
  // joined text.
  const places = [...text.matchAll(/<w:p>.*?<\/w:p>/gs)].map(([xml]) => {
    const [, ilvl = '', id = ''] = /<w:ilvl w:val="(\d)"\/><w:numId w:val="(\d+)"/.exec(xml) ?? []
    return id && `${id}.${ilvl}`
  })
  return { office, places: places.join(' '), text, numbering: office.text('word/numbering.xml') ?? '' }
}

test('lists that nobody touched go back whole, with the pictures of their bullets', async () => {
  const { office, places, text, numbering } = await saved(html => html)
  // The first has its number by its style.
  expect(places).toBe(' 7.1 8.0 8.0 9.0')
  // Indents come from the levels, and numId 0 would switch a number off; either would mean that
  // the file's lists had been overridden.
  expect(text).not.toMatch(/<w:ind |numId w:val="0"/)
  for (const own of [...definitions, ...lists]) expect(numbering).toContain(own)
  // The bullet's picture is followed by its relationship to the bytes, since the definition alone
  // would point to nothing.
  expect(office.bytes(relationshipsOf(office, 'word/numbering.xml').get('rId7')?.target ?? '')).toHaveLength(
    3,
  )
})

test('an empty line that ends a section has no number and keeps its place in the list', async () => {
  const section = '<w:sectPr><w:pgSz w:w="9000" w:h="13000"/></w:sectPr>'
  // The empty paragraph is in list 9 and holds the section's end. It must stay there as the second
  // entry, while the last paragraph has no number and leaves the space at the end.
  const { places } = await saved(html => html, p('Bir', at(9)) + p('', at(9) + section) + p('Ikki') + section)
  expect(places).toBe('9.0 9.0 ')
})

test('the text of a new item stands where its list has it, also where a stop comes before that', async () => {
  const stop = (pos: number, kind = 'left') => `<w:tab w:val="${kind}" w:pos="${pos}"/>`
  const stops = p('Bir', `<w:tabs>${stop(708)}${stop(5000)}</w:tabs>`)
  // Every p becomes an li inside one ol, with its other attributes left in place, among them what
  // ties the paragraph to its tab stops.
  const { text } = await saved(html => `<ol>${html.replace(/(<\/?)p\b/g, '$1li')}</ol>`, stops)
  // The stop at 708 would catch the tab behind the number before the text's own place, so it is
  // cleared by name. The one at 5000 lies further on and stays.
  expect(text).toContain(`<w:tabs>${stop(708, 'clear')}${stop(5000)}</w:tabs>`)
})

test.each([
  ['another sign', 'type="1\\)"', 'data-num="(1)"', ' 7.1 10.0 10.0 9.0', v('lvlText', '(%1)')],
  ['another first number', '<ol', '<ol start="3"', ' 7.1 10.0 10.0 9.0', v('startOverride', 3)],
  ['a paragraph without its number', ' data-list="\\w+"', '', '0.0 7.1 8.0 8.0 9.0', ''],
  ['the sign of a clause', '"%11.%21."', '"%11.%21)"', ' 10.1 8.0 8.0 9.0', v('lvlText', '%1.%2)')],
  ['a new list', '$', '<ul><li>a</li></ul>', ' 7.1 8.0 8.0 9.0 10.0', v('lvlText', '•')],
])('where there is %s, all else stays', async (_, from, to, expected, said) => {
  // The replacement meets the first match alone. When one paragraph of list 8 gets another sign or
  // first number, its neighbour is still expected to go along to list 10, as both are one list on
  // the page.
  const { places, numbering } = await saved(html => html.replace(new RegExp(from), to))
  // The paragraph that loses its number is expected as 0.0: its style would still number it, so
  // the file has to name list 0 to say no.
  expect(places).toBe(expected)
  for (const own of [...definitions, ...lists, said]) expect(numbering).toContain(own)
})

// No w:num refers to the definition with id 0. It mustn't be taken for the new list, whose format
// is another, nor may its id be given twice, so the new definition gets 1.
test('a list in a file whose definitions no list uses has a definition of its own', async () => {
  const unused =
    '<w:abstractNum w:abstractNumId="0"><w:lvl w:ilvl="0"><w:numFmt w:val="upperRoman"/></w:lvl></w:abstractNum>'
  const source = new Uint8Array(
    await wordFile(p('Bir'), { 'word/numbering.xml': part('w:numbering', unused) }),
  )
  const office = await written('<ol><li>Bir</li></ol>', {}, { source })
  const ids = office.text('word/numbering.xml')?.match(/(?<=<w:abstractNum w:abstractNumId=")\d+/g)
  expect(ids).toEqual(['0', '1'])
})
