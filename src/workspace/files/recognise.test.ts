import { expect, test } from 'vitest'
import { compoundFile, type Form } from '../../office/binary/compound-fixture'
import { writeZip } from '../../shell/zip/write'
import { sniff } from './recognise'

const text = (content: string) => new TextEncoder().encode(content)

const utf16 = (content: string, littleEndian = true) => {
  const view = new DataView(new ArrayBuffer(2 * content.length + 2))
  for (const [at, unit] of [0xfeff, ...Array.from(content, sign => sign.charCodeAt(0))].entries())
    view.setUint16(2 * at, unit, littleEndian)
  return new Uint8Array(view.buffer)
}

const zip = (...names: string[]) => writeZip(names.map(name => [name, 'x'] as const))

/** An OpenDocument package, with its kind in front or without. */
const openDocument = (kind?: string) =>
  writeZip([
    ...(kind ? [['mimetype', `application/vnd.oasis.opendocument.${kind}`] as const] : []),
    ['content.xml', '<x/>'],
    ['META-INF/manifest.xml', 'application/vnd.oasis.opendocument.spreadsheet'],
  ])

const compound = (names: string[], form?: Form) =>
  compoundFile(Object.fromEntries(names.map(name => [name, new Uint8Array()])), form)

const document = await zip('[Content_Types].xml', 'word/document.xml')
const deckWithWorkbook = await zip('ppt/presentation.xml', 'ppt/embeddings/xl/workbook.xml')

test.each<[type: string, name: string, bytes: Uint8Array]>([
  ['docx', 'hujjat.zip', document],
  ['dotm', 'andoza.dotm', document],
  ['docm', 'hujjat', await zip('word/document.xml', 'word/vbaProject.bin')],
  ['xlsb', 'jadval.xlsx', await zip('xl/workbook.bin')],
  ['pptx', 'hisobot.xlsx', deckWithWorkbook],
  ['pptx', 'hisobot.docx', await writeZip([['ppt/presentation.xml', document]], { storeUpTo: 1e6 })],
  // A download that broke off: no directory, only the first names.
  ['docx', 'chala', document.subarray(0, 120)],
  ['zip', 'papka.zip', await writeZip([['jadval.ods', await openDocument('spreadsheet')]])],
  ['ots', 'jadval.ods', await openDocument('spreadsheet-template')],
  ['odp', 'taqdimot', await openDocument('presentation')],
  ['ods', 'jadval', await openDocument()],

  ['pdf', 'rasm.docx', text('%PDF-1.7')],
  ['rtf', 'hujjat.doc', text('{\\rtf1 matn}')],
  ['html', 'hujjat.doc', text('\ufeff\n<!DOCTYPE html><p>matn')],
  ['html', 'hujjat.doc', utf16('<html><body>Ҳужжат')],
  ['xlshtml', 'hisob.xls', text('<table><tr><td>1')],
  [
    'xmlss',
    'hisob.xls',
    text('<?xml version="1.0"?><Workbook xmlns="urn:schemas-microsoft-com:office:spreadsheet">'),
  ],
  [
    'fodt',
    'xat.xml',
    text('<?xml version="1.0"?><office:document office:mimetype="application/vnd.oasis.opendocument.text">'),
  ],
  [
    'fods',
    'jadval.xml',
    text('<office:document office:mimetype="application/vnd.oasis.opendocument.spreadsheet"><table:table>'),
  ],
  ['wordml', 'xat.xml', text('<?xml version="1.0"?><?mso-application progid="Word.Document"?>')],
  ['xml', 'boshqa.xml', text('<boshqa/>')],
  ['tsv', 'bank.xls', text('Sana\tSumma\r\n1\t2')],
  ['tsv', 'bank.xls', utf16('Сана\tСумма\r\n1\t2')],
  ['csv', 'bank.xlsx', utf16('Сана;Сумма\n1;2', false)],
  ['txt', 'xat.doc', text('Salom')],
  ['xls', 'buzuq.xls', new Uint8Array([9, 8, 16, 0, 0, 6, 5, 0])],

  ['doc', 'xat.docx', compound(['WordDocument', '1Table'])],
  ['xlt', 'andoza.xlt', compound(['Workbook'])],
  ['pps', 'namoyish.pps', compound(['Pictures', 'PowerPoint Document'])],
  ['docx', 'yopiq.docx', compound(['EncryptedPackage', 'WordDocument'])],
  // The directory leads back to itself, and so do its entries.
  ['xls', 'aylana', compound(['Workbook'], { rings: true })],
  ['doc', 'xat', compound(['WordDocument']).fill(0, 0x30, 0x34)],
  // Only the beginning came; a font of its text is called "Book Antiqua".
  ['doc', 'yarim.doc', new Uint8Array([0xd0, 0xcf, 0x11, 0xe0, ...text('Book Antiqua')])],
  ['dat', 'fayl.dat', new Uint8Array([0xd0, 0xcf, 1, 2])],
  ['', 'fayl', new Uint8Array()],
])('%s: %s', (type, name, bytes) => {
  expect(sniff(bytes, name)).toBe(type)
})
