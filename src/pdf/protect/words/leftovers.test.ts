/*
 * Builds one document that says the same surname in many places beside its page text, then checks
 * what leftoversOf finds and what withoutWords takes out. The search runs before and after the
 * removal, so the second result shows what is meant to stay: the value of a form field. The
 * cleaned file is also loaded again, to see that its title is blacked out and that a link by name
 * still reaches its place.
 */
import * as writer from '@cantoo/pdf-lib'
import { PDFArray, PDFDict, PDFDocument, PDFHexString, PDFName, PDFString } from '@cantoo/pdf-lib'
import { beforeAll, expect, test } from 'vitest'
import { writeZip } from '../../../shell/zip/write'
import { publishWriter } from '../../testing-files'
import { namedPlaces } from '../../tools/join/named-places'
import { leftoversOf, withoutWords } from './leftovers'

beforeAll(publishWriter)

/** Says «Karimov» in all places beside its pages. */
async function talkative(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const { context, catalog } = document
  const page = document.addPage([300, 400])
  const text = (words: string) => PDFHexString.fromText(words)
  // The spelling differs on purpose from place to place: capitals here, small letters in the names
  // of places, an ending in the outline. The search is given only «Karimov».
  document.setTitle('KARIMOV ishi')
  const xmp = context.stream('<x:title>Karimov ishi</x:title>', { Type: 'Metadata', Subtype: 'XML' })
  catalog.set(PDFName.of('Metadata'), context.register(xmp))
  // The destination is a name, not a place, so it works only as long as the same name stands in
  // the list of places below.
  const entry = context.register(context.obj({ Title: text('Karimovning arizasi'), Dest: text('karimov') }))
  catalog.set(PDFName.of('Outlines'), context.register(context.obj({ First: entry, Last: entry })))
  const name = document.getForm().createTextField('ism')
  name.setText('Karimov')
  name.addToPage(page, { x: 0, y: 0, width: 90, height: 20 })
  const note = { Type: 'Annot', Subtype: 'Text', Rect: [0, 0, 9, 9], Contents: text('Karimov kim?') }
  const link = { Type: 'Annot', Subtype: 'Link', Rect: [0, 0, 9, 9], Dest: text('karimov') }
  for (const mark of [note, link]) page.node.addAnnot(context.register(context.obj(mark)))
  // The name is cut into two pieces, as editors do it.
  const letter = await writeZip([['word/document.xml', '<w:p><w:t>Kari</w:t><w:t>mov</w:t></w:p>']])
  await document.attach(letter, 'ilova.docx')
  await document.attach(new TextEncoder().encode('Ochiq'), 'ochiq.txt')
  // These bytes can't be read as text, so this is the one file expected among the closed ones; the
  // plain text file without the word is expected in neither list.
  await document.attach(Uint8Array.of(0xff, 0xd8, 0xff), 'surat.jpg')
  // pdf-lib writes attachments into the catalog only on flush or save, and the Names dictionary
  // they create is needed a few lines below.
  await document.flush()
  // The surname is only in the description of the figure, not in the text that the page shows.
  const drawing = '/Figure <</Alt (Karimov surati) /MCID 0>> BDC EMC (Ochiq) Tj'
  page.node.set(PDFName.of('Contents'), context.register(context.flateStream(drawing)))
  // Names and places take turns, with the names in order, as a name tree requires. The two places
  // differ in kind, Fit and FitH, so that the test can tell which of them a link reaches.
  const places = [text('a'), [page.ref, 'Fit'], text('karimov'), [page.ref, 'FitH', 7]]
  catalog.lookup(PDFName.of('Names'), PDFDict).set(PDFName.of('Dests'), context.obj({ Names: places }))
  return document.save({ updateFieldAppearances: false })
}

test('a word is found in each place beside the pages, and leaves all but those that people filled in', async () => {
  // «Sobirova» stands nowhere in the document, and a word without a find gets no entry at all
  // rather than an empty one.
  const before = await leftoversOf(await talkative(), ['Karimov', 'Sobirova'])
  expect([[...before.words.keys()], before.closed]).toEqual([['Karimov'], ['surat.jpg']])
  const { hidden = new Set(), seen = new Set() } = before.words.get('Karimov') ?? {}
  // Sorted, so the test doesn't depend on the order in which the places are searched.
  expect([[...hidden].sort(), [...seen]]).toEqual([
    [
      '1-sahifadagi izoh va havolalar',
      'Havolalar boradigan joylar nomi',
      'Hujjat maʼlumotlari',
      'Ilova qilingan fayl: ilova.docx',
      'Koʻrinmaydigan boshqa maʼlumotlar',
      'Mundarija',
    ],
    ['«ism» maydoni'],
  ])

  const clean = await withoutWords(await talkative(), ['Karimov'])
  const after = await leftoversOf(clean, ['Karimov'])
  expect(after.words.get('Karimov')).toEqual({ hidden: new Set(), seen: new Set(['«ism» maydoni']) })
  const document = await PDFDocument.load(clean)
  expect(document.getTitle()).toBe('███ ishi')
  // What led to the place still does.
  const link = document.getPage(0).node.Annots()?.lookup(2, PDFDict).lookup(PDFName.of('Dest'))
  const place = namedPlaces(writer, document).resolve(link)
  // FitH belongs only to the place that was called «karimov», so the link and the list must have
  // been renamed alike.
  expect(place instanceof PDFArray && `${place.lookup(1)}`).toBe('/FitH')
  // The link still goes by a name; the place wasn't written into it directly.
  expect(link instanceof PDFString || link instanceof PDFHexString).toBe(true)
})
