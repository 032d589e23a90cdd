/*
 * Runs flattenForPrint on small documents built in memory and looks at the result through two
 * libraries. pdf.js reads the text of the page itself, which shows what was really drawn there;
 * pdf-lib loads the result again to count the annotations and pictures that are left. The writing
 * library is published once before the tests, and each test builds its own document, so their
 * order doesn't matter.
 */
import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { writeMarks } from '../../marks/writing/write-marks'
import type { Mark } from '../../screen/mark'
import { publishWriter } from '../../testing-files'
import { flattenForPrint } from './flatten'

const { PDFDocument, PDFName, PDFBool, PDFHexString } = writer

beforeAll(publishWriter)

const empty = async () => {
  const document = await PDFDocument.create()
  document.addPage([300, 400])
  return document
}

/** As another reader finds it on the page itself. */
async function textOn(bytes: Uint8Array): Promise<string> {
  // pdf.js may take over the buffer it is given and leave it empty, so it gets a copy: the first
  // test reads `marked` here and then flattens the same bytes.
  const pdf = await getDocument({ data: bytes.slice(), verbosity: 0 }).promise
  const { items } = await (await pdf.getPage(1)).getTextContent()
  await pdf.loadingTask.destroy()
  // Items of marked content carry no string and count as empty.
  return items.map(item => ('str' in item ? item.str : '')).join('')
}

test('a written text becomes text of its page, in both scripts', async () => {
  const text = 'Қўшимча: toʻlov gʻaznaga'
  const look = { color: '#111827', size: 12, url: '', m: [200, 0, 0, 18, 20, 200] } as const
  const mark: Mark = { id: 'kv-1', page: 1, type: 'text', text, ...look }
  const marked = await writeMarks(await (await empty()).save(), [mark])
  // Before flattening the words stand only in an annotation, which the text of a page leaves out.
  // Without this check the next one could pass for text that was on the page all along.
  expect(await textOn(marked)).toBe('')
  expect(await textOn(await flattenForPrint(marked))).toBe(text)
})

test('a field that was filled in without a picture is drawn, links stay where they are wanted', async () => {
  const document = await empty()
  const page = document.getPage(0)
  const field = document.getForm().createTextField('ism')
  field.addToPage(page, { x: 20, y: 100, width: 200, height: 20 })
  // The value is written straight into the field's dictionary, past setText, so the field's
  // picture doesn't show it. Together with NeedAppearances this makes the flattening draw the
  // value itself.
  field.acroField.dict.set(PDFName.of('V'), PDFHexString.fromText('Ғайрат Ҳамидов'))
  document.getForm().acroForm.dict.set(PDFName.of('NeedAppearances'), PDFBool.True)
  const link = { Type: 'Annot', Subtype: 'Link', Rect: [0, 0, 50, 20], F: 4 }
  page.node.addAnnot(document.context.register(document.context.obj(link)))
  // Saved without renewing appearances, or the library might make the picture whose absence is
  // tested here.
  const filled = await document.save({ updateFieldAppearances: false })

  const flat = await flattenForPrint(filled, { keepLinks: true, dropForm: true })
  expect(await textOn(flat)).toBe('Ғайрат Ҳамидов')
  const result = await PDFDocument.load(flat)
  // Of two annotations one is left: the link, kept by keepLinks, while the field went into the
  // page.
  expect(result.getPage(0).node.Annots()?.size()).toBe(1)
  expect(result.catalog.has(PDFName.of('AcroForm'))).toBe(false)
})

test('fields that become text leave marks and notes as they are, and above them only what was above', async () => {
  const document = await empty()
  const page = document.getPage(0)
  const { context } = document
  // Each call registers a stream of its own, so each annotation that is drawn adds one entry to
  // the XObjects counted below.
  const look = () =>
    context.register(context.flateStream('', { Type: 'XObject', Subtype: 'Form', BBox: [0, 0, 9, 9] }))
  const add = (Subtype: string, x: number, F: number) =>
    page.node.addAnnot(
      context.register(
        context.obj({ Type: 'Annot', Subtype, Rect: [x, 100, x + 50, 120], F, AP: { N: look() } }),
      ),
    )
  // The first Square spans 20 to 70 across and lies under the field, which spans 20 to 120. The
  // second starts at 200 and touches nothing.
  add('Square', 20, 4)
  add('Square', 200, 0)
  document.getForm().createTextField('ism').addToPage(page, { x: 20, y: 100, width: 100, height: 20 })
  // Added after the field, so they stand above it although their boxes overlap it.
  for (const kind of ['Stamp', 'Text']) add(kind, 30, 0)

  // Flattens a freshly saved copy each time, so both runs start from the same annotations.
  const left = async (keepMarks: boolean) => {
    const options = { keepLinks: true, dropForm: true, keepMarks }
    const result = await PDFDocument.load(await flattenForPrint(await document.save(), options))
    const { node } = result.getPage(0)
    const drawn = node.Resources()?.lookup(PDFName.of('XObject'), writer.PDFDict).keys().length
    const kinds = node
      .Annots()
      ?.asArray()
      .map(one => result.context.lookup(one, writer.PDFDict).get(PDFName.of('Subtype')))
    return [drawn, `${kinds}`]
  }
  // Drawn are the field and the Square below it, which would cover the field's text if it stayed
  // an annotation. The free Square, the Stamp above and the note stay.
  expect(await left(true)).toEqual([2, '/Square,/Stamp,/Text'])
  // Without keepMarks both Squares, the field and the Stamp are drawn, which makes 4; only the
  // note stays.
  expect(await left(false)).toEqual([4, '/Text'])
})

test('what can’t be taken apart comes back as it is', async () => {
  const bytes = new TextEncoder().encode('%PDF-1.7\nyarmi')
  // toBe compares identity: the very same array has to come back, not an equal copy.
  expect(await flattenForPrint(bytes)).toBe(bytes)
})
