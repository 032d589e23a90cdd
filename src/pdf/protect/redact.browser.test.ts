/*
 * Builds small documents in memory, blacks places out in them and examines what comes back. One
 * test searches the raw objects and streams of the result for words and names, another has
 * stillSeen judge the drawn page, and the third asks blackedOutWords what lies under a rectangle.
 * Each test hands its bytes to openScreen before it calls the functions it checks. Places are
 * given in the page's own coordinates with y going up, and pages count from 1, while pdf-lib's
 * getPage counts from 0.
 */
import {
  decodePDFRawStream,
  degrees,
  PDFDocument,
  PDFName,
  PDFRawStream,
  PDFString,
  StandardFonts,
} from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import type { Rect } from '../screen/mark'
import { openScreen } from '../testing'
import { redacted } from './redact'
import { stillSeen } from './still-seen'
import { blackedOutWords } from './words/standing-words'

const SECRET = 'Maxfiy'
/** One black dot, a picture in all its bytes. */
const PICTURE = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAQAAAC1HAwCAAAAC0lEQVR42mNk+A8AAQUBAScY42YAAAAASUVORK5CYII='

/** Three pages, the second one with a secret in its text, a field and a picture; all share one list of pictures. */
async function contract(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.Helvetica)
  const pictures = [await document.embedPng(PICTURE), await document.embedPng(PICTURE)]
  // Every page names both pictures, though it draws only one of them. Emptying page 2 is therefore
  // not enough to get rid of Two: pages 1 and 3 still refer to it.
  const list = document.context.obj({ One: pictures[0]?.ref, Two: pictures[1]?.ref })
  for (const [at, text] of ['Birinchi', SECRET, 'Uchinchi'].entries()) {
    const page = document.addPage([300, 400])
    page.drawText(text, { x: 40, y: 300, font })
    page.node.Resources()?.set(PDFName.of('XObject'), list)
    // The index counts from 0, so 1 is the second page: it alone draws Two, the others draw One,
    // each 9 by 9 points.
    const shown = document.context.flateStream(`q 9 0 0 9 9 9 cm /${at === 1 ? 'Two' : 'One'} Do Q`)
    page.node.addContentStream(document.context.register(shown))
  }
  const field = document.getForm().createTextField('passport')
  field.setText(SECRET)
  // Spans 40 to 140 across and 200 to 220 up, so one rectangle can take in both this field and the
  // text at height 300.
  field.addToPage(document.getPage(1), { x: 40, y: 200, width: 100, height: 20 })
  // The same words in the order of calculation, in the form's second description, and in a list above the pages.
  const { context, catalog } = document
  const form = catalog.getOrCreateAcroForm().dict
  // A second reference to the field, which would keep it in the file even after its page and the
  // list of fields have let it go.
  form.set(PDFName.of('CO'), context.obj([field.ref]))
  form.set(PDFName.of('XFA'), context.register(context.flateStream(SECRET)))
  const drawing = context.register(context.flateStream(SECRET, { Type: 'XObject', Subtype: 'Form' }))
  const above = context.obj({ XObject: { Above: drawing } })
  // Resources of the page tree are inherited by pages without their own, so this drawing hangs on
  // no single page.
  catalog.Pages().set(PDFName.of('Resources'), above)
  return document.save({ updateFieldAppearances: false })
}

const streamsOf = (document: PDFDocument): PDFRawStream[] =>
  document.context
    .enumerateIndirectObjects()
    .map(([, object]) => object)
    .filter(object => object instanceof PDFRawStream)

/**
 * The dictionary is searched for each stream, but the bytes of pictures are left out: pdf-lib has
 * no decoder for JPEG, which is what a blacked-out page becomes.
 */
const contentOf = (stream: PDFRawStream): string =>
  `${stream.dict}` +
  (`${stream.dict.get(PDFName.of('Subtype'))}` === '/Image'
    ? ''
    : new TextDecoder('latin1').decode(decodePDFRawStream(stream).decode()))

test('what is blacked out is nowhere in the file; other pages keep their text and pictures', async () => {
  const bytes = await contract()
  await openScreen(bytes)
  const result = await PDFDocument.load(await redacted(bytes, [{ page: 2, rect: [30, 190, 200, 320] }]))
  const everything = [
    ...streamsOf(result).map(contentOf),
    ...result.context.enumerateIndirectObjects().map(([, object]) => `${object}`),
  ].join('\n')
  // Text drawn with an embedded font is written as hex digits, so a plain search would miss it:
  // «Maxfiy» stands as 4d6178666979. The digits may be in capitals, hence the lower case in the
  // comparison.
  const hex = (text: string) => [...text].map(sign => sign.charCodeAt(0).toString(16)).join('')
  const holds = (text: string) => everything.includes(text) || everything.toLowerCase().includes(hex(text))
  // The true entries guard against a redaction that simply removes too much; the false ones cover
  // the secret, the field's name and the picture that only page 2 drew.
  const expected = {
    Birinchi: true,
    '/One': true,
    Uchinchi: true,
    [SECRET]: false,
    passport: false,
    '/Two': false,
  }
  // Comparing whole objects makes a failure show which of the words was kept or lost.
  expect(Object.fromEntries(Object.keys(expected).map(text => [text, holds(text)]))).toEqual(expected)
})

test('on a page with a unit of its own the marked place is black, and a place that was missed is told', async () => {
  const document = await PDFDocument.create()
  const page = document.addPage([300, 400])
  // One unit of this page is three points, so a scale taken from points alone would put the black
  // in the wrong place.
  page.node.set(PDFName.of('UserUnit'), document.context.obj(3))
  // The window of a note without a place, as many programs write it.
  const note = document.context.obj({ Type: 'Annot', Subtype: 'Popup', Contents: PDFString.of('eslatma') })
  page.node.addAnnot(document.context.register(note))
  const bytes = await document.save()
  await openScreen(bytes)
  const place = { page: 1, rect: [200, 40, 260, 60] as Rect }
  const black = await redacted(bytes, [place])
  expect(await stillSeen(black, [place])).toEqual([])
  // Nothing was blacked out here, so its centre at 50, 310 is still white and page 1 must be
  // reported. This shows that the empty list above isn't the answer to everything.
  expect(await stillSeen(black, [{ page: 1, rect: [20, 300, 80, 320] }])).toEqual([1])
})

test('what is under a place is known sign by sign, also on a turned page, and where it still is to be read', async () => {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  // Gives two pages with the same words from the same starting point: page 1 runs to the right,
  // page 2 upwards.
  for (const turn of [0, 90]) {
    const page = document.addPage([300, 400])
    page.drawText('Sotuvchi Karimov Aziz', { x: 150, y: 100, font, size: 12, rotate: degrees(turn) })
  }
  const bytes = await document.save()
  await openScreen(bytes)
  // The rectangle is measured from the font, so it begins and ends exactly with «Karimov» and a
  // neighbouring sign taken by mistake would show.
  const start = 150 + font.widthOfTextAtSize('Sotuvchi ', 12)
  const end = start + font.widthOfTextAtSize('Karimov', 12)
  const found = async (page: number, rect: Rect) => {
    const { words, pages } = await blackedOutWords(bytes, [{ page, rect }], async () => {})
    return [words.map(({ written }) => written), [...pages]]
  }
  // The word is marked on one page only, and the list beside it names the other page, where it can
  // still be read.
  expect(await found(1, [start, 98, end, 110])).toEqual([['Karimov'], [['Karimov', [2]]]])
  // Turned by 90 degrees, the distance from the start at 150, 100 goes up instead of right: 100 +
  // (start - 150) is start - 50. The signs rise to the left of x = 150, hence 140 to 152.
  expect(await found(2, [140, start - 50, 152, end - 50])).toEqual([['Karimov'], [['Karimov', [1]]]])
})
