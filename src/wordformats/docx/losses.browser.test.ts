/*
 * Builds small Word files in memory, opens them as packages and compares the names that lossesOf
 * returns with those expected. The table varies the body alone, with an empty name where nothing
 * may be reported. The two tests behind it vary the relationships instead, and end with a document
 * that can't be parsed.
 */
import { expect, test } from 'vitest'
import { openPackage } from '../../office/package/package'
import { p, r, relationships, v, wordFile } from './fixture'
import { lossesOf } from './losses'

const section = (content: string) => `<w:sectPr>${content}</w:sectPr>`
const paper = (width: number) => `<w:pgSz w:w="${width}" w:h="16838"/>`
/**
 * Only the end of the address varies. A drawing is passed over as a whole, so the kind of graphic
 * in it must not count as lost.
 */
const graphic = (kind: string) =>
  r(`<w:drawing><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/${kind}"/></w:drawing>`)

// The row with the background closes the body and opens it again, so that the colour stands beside
// the body and not in it.
test.each([
  ['', p('a') + section(`${paper(9000)}<w:cols w:num="2"/>`)],
  ['', p(r('a', '<w:oʻzga/>'), `${v('textDirection', 'btLr')}<w:framePr/>`)],
  ['', p(graphic('chart')) + p(r('<w:pict><v:shape/></w:pict>'))],
  ['', p('<w:fldSimple w:instr="REF _Ref1"/>')],
  ['', '</w:body><w:background w:color="FF0000"/><w:body>'],
  ['', p(r('<w:pict><w:txbxContent/></w:pict>'))],
  ['', p(r('a', '<w:rPrChange/>'), '<w:numPr><w:ins/></w:numPr><w:sectPr><w:sectPrChange/></w:sectPr>')],
  ['yashirin matn', p(r('<w:footnoteReference/>', '<w:vanish/>'))],
  ['', p(r('<w:footnoteReference/>', '<w:vanish w:val="0"/>'))],
  ['koʻrinishga kiritilgan tuzatishlar', p(r('<w:fldChar><w:numberingChange/></w:fldChar>'))],
  [
    'ustun va kataklarga kiritilgan tuzatishlar',
    '<w:tbl><w:tr><w:tc><w:tcPr><w:cellDel/></w:tcPr></w:tc></w:tr></w:tbl>',
  ],
  [
    'yashirin matn',
    `<w:tbl><w:tr><w:tc>${p('a')}</w:tc></w:tr><w:tr><w:tc><w:tcPr><w:vMerge/></w:tcPr>${p('b')}</w:tc></w:tr></w:tbl>`,
  ],
  ['boshqa formatdagi qoʻshimcha matnlar', '<w:altChunk r:id="a"/>'],
  ['dastur tanimaydigan qismlar', '<w:sdt><w:sdtContent/></w:sdt>'],
  // Whatever comes with later versions
  ['dastur tanimaydigan qismlar', p('<w:yangi/>')],
])('lost on saving: "%s"', async (name, body) => {
  // The whole list is compared, so a row also fails when a second name turns up.
  expect(await lossesOf(await openPackage(await wordFile(body)))).toEqual(name ? [name] : [])
})

test('a signature is named, which no longer holds once something changed', async () => {
  const links = relationships(
    ['a', 'officeDocument', 'word/document.xml'],
    ['b', 'origin', '_xmlsignatures/a.sigs'],
  )
  // Given parts replace the usual ones of the same name, so these links must lead to the document
  // themselves.
  const file = await wordFile(p('a'), { '_rels/.rels': links })
  expect(await lossesOf(await openPackage(file))).toEqual(['raqamli imzo'])
})

test('a part that nobody knows is named, and a file that can’t be read loses nothing', async () => {
  // The type alone decides: "image" is among the known ones, "yangilik" isn't, and neither target
  // has to be in the file.
  const links = relationships(['a', 'image', 'a.emf'], ['b', 'yangilik', 'b.xml'])
  const file = await wordFile(p('a'), { 'word/_rels/document.xml.rels': links })
  expect(await lossesOf(await openPackage(file))).toEqual(['dastur tanimaydigan qismlar'])
  // A second closing tag makes the XML malformed, so there is no main element and the answer is an
  // empty list.
  expect(await lossesOf(await openPackage(await wordFile('</w:body>')))).toEqual([])
})
