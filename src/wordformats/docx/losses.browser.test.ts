import { expect, test } from 'vitest'
import { openPackage } from '../../office/package/package'
import { p, part, r, relationships, v, wordFile } from './fixture'
import { lossesOf } from './losses'

const section = (content: string) => `<w:sectPr>${content}</w:sectPr>`
const paper = (width: number) => `<w:pgSz w:w="${width}" w:h="16838"/>`
const graphic = (kind: string) =>
  r(`<w:drawing><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/${kind}"/></w:drawing>`)

test.each([
  ['', p('a') + section(paper(11906) + v('cols', ''))],
  ['', p(r('<w:pict><v:shape><v:imagedata/></v:shape></w:pict>'))],
  ['diagrammalar', p(graphic('chart'))],
  ['sxemalar', p(graphic('diagram'))],
  ['chizilgan shakllar', p(r('<w:pict><v:shape/></w:pict>'))],
  ['matn ustunlari', section('<w:cols w:num="2"/>')],
  ['qogʻoz oʻlchami', p('a') + section(paper(9000))],
  [
    'boshqa boʻlimlarning kolontitullari va hoshiyalari',
    p('a', section('<w:pgMar w:left="900"/>')) + section(`${v('type', 'continuous')}<w:pgMar w:left="100"/>`),
  ],
  [
    'matn orqasida yoki ustida turgan rasmlarning joyi',
    p('') +
      p(
        r(
          '<w:drawing><wp:anchor><wp:positionV relativeFrom="page"/><wp:wrapNone/><a:blip/></wp:anchor></w:drawing>',
        ),
      ),
  ],
  ['', p('<w:fldSimple w:instr="REF _Ref1"/>')],
  ['tik yozilgan matn', p('a', v('textDirection', 'btLr'))],
  ['koʻrinishga kiritilgan tuzatishlar', p(r('a', '<w:rPrChange/>'))],
  [
    'ustun va kataklarga kiritilgan tuzatishlar',
    '<w:tbl><w:tr><w:tc><w:tcPr><w:cellDel/></w:tcPr></w:tc></w:tr></w:tbl>',
  ],
  ['sahifa foni', '</w:body><w:background w:color="FF0000"/><w:body>'],
  ['', p('a', section(paper(16838))) + section(paper(11906))],
])('lost on saving: "%s"', async (name, body) => {
  expect(await lossesOf(await openPackage(await wordFile(body)))).toEqual(name ? [name] : [])
})

test.each([
  ['decimal', '%1)', 0],
  ['bullet', '\uf0b7', 0],
  ['lowerLetter', '(%1)', 0],
  ['bullet', '\uf0fc', 0],
  ['bullet', '\uf021', 1],
])('the sign of a list: %s %s', async (format, text, lost) => {
  const level = `<w:lvl w:ilvl="0">${v('numFmt', format)}${v('lvlText', text)}</w:lvl>`
  const numbering = `<w:abstractNum w:abstractNumId="0">${level}</w:abstractNum><w:num w:numId="1">${v('abstractNumId', 0)}</w:num>`
  const file = wordFile(p('a', `<w:numPr>${v('numId', 1)}</w:numPr>`), {
    'word/numbering.xml': part('w:numbering', numbering),
  })
  expect(await lossesOf(await openPackage(await file))).toHaveLength(lost)
})

test('pictures that a browser can’t show are lost, and a file that can’t be read loses nothing', async () => {
  const file = await wordFile(p('a'), {
    'word/_rels/document.xml.rels': relationships(
      ['a', 'image', 'a.emf'],
      ['b', 'image', 'https://a.uz/b.png', true],
    ),
    'word/a.emf': Uint8Array.of(1, 0, 0, 0),
  })
  expect(await lossesOf(await openPackage(file))).toEqual(['EMF va WMF rasmlari'])
})
