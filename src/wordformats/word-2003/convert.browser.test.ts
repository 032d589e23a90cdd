/*
 * These tests build small Word 2003 documents as bytes, convert them to a package and mostly judge
 * them by what the DOCX reader makes of it. `file` wraps the content in the root element, `bytes`
 * encodes it, and `read` and `html` run the conversion and the reading. Where the reader wouldn't
 * show the point, the parts of the package are opened instead.
 */
import { expect, test } from 'vitest'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { readZip } from '../../shell/zip/read'
import { readDocx } from '../docx/read/read-docx'
import { wordXmlToDocx } from './convert'

const file = (content: string) =>
  '<?xml version="1.0" encoding="windows-1251"?>' +
  '<w:wordDocument xmlns:w="http://schemas.microsoft.com/office/word/2003/wordml" xmlns:v="urn:schemas-microsoft-com:vml" ' +
  'xmlns:aml="http://schemas.microsoft.com/aml/2001/core" xmlns:wx="http://schemas.microsoft.com/office/word/2003/auxHint">' +
  `${content}</w:wordDocument>`
/**
 * Puts the text into windows-1251, which the declaration names. The shift fits the letters from А
 * to я: С is U+0421 and becomes 0xD1. Other signs above U+00FF, such as Ё, don't follow it and
 * can't be used in these tests.
 */
const bytes = (text: string) =>
  Uint8Array.from(text, sign => (sign > '\xff' ? sign.charCodeAt(0) - 0x350 : sign.charCodeAt(0)))
const read = async (content: string) => readDocx(await wordXmlToDocx(bytes(file(content))))
/**
 * `before` goes ahead of the body, where lists stand as siblings of it.
 */
const html = async (body: string, before = '') =>
  sanitizeHtml((await read(`${before}<w:body>${body}</w:body>`)).html).replace(
    / (style|contenteditable|data-own)="[^"]*"/g,
    '',
  )
const p = (content: string) => `<w:p>${content}</w:p>`
const r = (text: string) => `<w:r><w:t>${text}</w:t></w:r>`

test('text in its code page, without the wrappers of sections; changes stay changes', async () => {
  const change = (type: string, text: string) =>
    `<aml:annotation aml:id="1" w:type="Word.${type}" aml:author="Ali" aml:createdate="2024-03-05T09:30:00Z"><aml:content>${text}</aml:content></aml:annotation>`
  expect(
    await html(
      `<wx:sect><wx:sub-section>${p(r('Салом') + change('Insertion', r('b')) + change('Deletion', '<w:r><w:delText>c</w:delText></w:r>'))}</wx:sub-section></wx:sect>`,
    ),
  ).toBe(
    '<p>Салом<ins data-a="Ali" data-d="2024-03-05T09:30:00Z">b</ins><del data-a="Ali" data-d="2024-03-05T09:30:00Z">c</del></p>',
  )
})

test('lists, links, notes, pictures and headers come along', async () => {
  // The paragraph leads to its numbers in two steps: its `ilfo` 2 names the list, and the `ilst` 5
  // of that list names the definition. There, format 4 with a start of 3 has to arrive as
  // `type="a" start="3"`.
  const lists =
    '<w:lists><w:listDef w:listDefId="5"><w:lvl w:ilvl="0"><w:start w:val="3"/><w:nfc w:val="4"/><w:lvlText w:val="%1."/><w:pPr><w:ind w:left="720" w:hanging="360"/></w:pPr></w:lvl></w:listDef>' +
    '<w:list w:ilfo="2"><w:ilst w:val="5"/></w:list></w:lists>'
  const item = p(`<w:pPr><w:listPr><w:ilvl w:val="0"/><w:ilfo w:val="2"/></w:listPr></w:pPr>${r('a')}`)
  const note = `<w:r><w:footnote>${p(r('izoh'))}</w:footnote></w:r>`
  // `r` already makes a run, so the text of the link lies in a run within a run.
  const link = `<w:hlink w:dest="https://a.uz"><w:r>${r('b')}</w:r></w:hlink>`
  // The signature of a PNG alone is enough here, as the type is told from the first bytes. The
  // shape finds the picture because its `src` equals the `w:name` of the data.
  const png = btoa('\x89PNG\r\n\x1a\n')
  const picture = `<w:r><w:pict><w:binData w:name="wordml://1.png">${png}</w:binData><v:shape style="width:30pt"><v:imagedata src="wordml://1.png"/></v:shape></w:pict></w:r>`
  expect(await html(item + p(link + note) + p(picture), lists)).toBe(
    `<ol type="a" start="3"><li>a</li></ol><p><a href="https://a.uz">b</a><sup data-fn="fn1" class="fn-ref"></sup></p>` +
      `<p><img src="data:image/png;base64,${png}"></p>` +
      '<div class="notes fn-area"><div data-fn="fn1" class="fn-body"><p>izoh</p></div></div>',
  )
  // Word 2003 calls the usual header `odd`, where today's files say `default`.
  const { hf } = await read(
    `<w:body>${p('')}<w:sectPr><w:hdr w:type="odd">${p(r('Shapka'))}</w:hdr></w:sectPr></w:body>`,
  )
  expect(hf?.header).toContain('Shapka')
})

test('styles of lists have the name that they have today', async () => {
  const style =
    '<w:styles><w:style w:type="list" w:styleId="NoList"><w:name w:val="No List"/></w:style></w:styles>'
  const parts = await readZip(await wordXmlToDocx(bytes(file(`${style}<w:body>${p(r('a'))}</w:body>`))))
  expect(new TextDecoder().decode(parts.get('word/styles.xml'))).toContain('w:type="numbering"')
})

test('a package written as one file is taken apart; a file without a document fails', async () => {
  const part = (name: string, xml: string) =>
    `<pkg:part pkg:name="${name}" pkg:contentType="application/xml"><pkg:xmlData>${xml}</pkg:xmlData></pkg:part>`
  const flat =
    '<pkg:package xmlns:pkg="http://schemas.microsoft.com/office/2006/xmlPackage">' +
    part(
      '/word/document.xml',
      `<w:document xmlns:w="http://schemas.openxmlformats.org/wordprocessingml/2006/main"><w:body>${p(r('a'))}</w:body></w:document>`,
    ) +
    '</pkg:package>'
  // The part is named with a leading slash, which has to go for the reader to find it in the
  // package.
  expect((await readDocx(await wordXmlToDocx(bytes(flat)))).html).toContain('>a</p>')
  // The root is there but holds no body, so the promise is rejected before any package is drafted.
  await expect(read('<w:x/>')).rejects.toThrow('w:body yoʻq')
})
