/*
 * Builds small documents with a fault in them, saves them and opens them with `loadForWriting`,
 * then checks that the content is whole and that fields can be added or the odd list is gone.
 */
import { PDFDocument, PDFName, PDFNumber, PDFRawStream } from '@cantoo/pdf-lib'
import { beforeAll, expect, test } from 'vitest'
import { publishWriter } from '../testing-files'
import { loadForWriting } from './writer'

beforeAll(publishWriter)

test('a stream keeps its last line break where its length stands elsewhere, and a gap in the form is no field', async () => {
  const document = await PDFDocument.create()
  const page = document.addPage([300, 400])
  // The last byte, 13, is a line break that belongs to the data, so all three bytes must come
  // back.
  const data = Uint8Array.from([65, 66, 13])
  const stream = document.context.register(PDFRawStream.of(document.context.obj({}), data))
  page.node.set(PDFName.of('Contents'), stream)
  const length = document.context.register(PDFNumber.of(3))
  document.getForm().acroForm.dict.set(PDFName.of('Fields'), document.context.obj([null]))
  const plain = new TextDecoder('latin1').decode(
    await document.save({ useObjectStreams: false, updateFieldAppearances: false }),
  )
  // Puts a reference to the separate number in place of the direct length. Saving without object
  // streams keeps the dictionary readable, so that the text can be found.
  const bytes = Uint8Array.from(plain.replace('/Length 3\n', `/Length ${length}\n`), sign =>
    sign.charCodeAt(0),
  )

  const read = await loadForWriting(bytes)
  expect((read.context.lookup(stream) as PDFRawStream).contents).toEqual(data)
  read.getForm().createTextField('ism').addToPage(read.getPage(0))
  // Just the new field counts; the null in the list must not.
  expect(read.getForm().getFields()).toHaveLength(1)
})

test('a page whose list of notes is none takes new ones', async () => {
  const document = await PDFDocument.create()
  // A dictionary where a list belongs.
  document.addPage([300, 400]).node.set(PDFName.of('Annots'), document.context.obj({ Kids: 1 }))
  const read = await loadForWriting(await document.save())
  expect(read.getPage(0).node.Annots()).toBeUndefined()
})
