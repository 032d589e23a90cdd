/*
 * The tests build small forms with pdf-lib, let finishedValues or finishedHidden complete them,
 * and load the result to see which values, pictures and flags it holds. The writer must be
 * published before any of them runs.
 */
import { PDFBool, PDFDict, PDFDocument, PDFHexString, PDFName, PDFStream } from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { decryptPdf } from '../../crypt/decrypt'
import { encryptPdf } from '../../crypt/encrypt'
import { publishWriter } from '../../testing-files'
import { flattenForPrint } from '../../tools/flatten/flatten'
import { finishedHidden, finishedValues } from './field-values'

beforeAll(publishWriter)

test.each([
  { asked: false, left: false, turn: 0, matrix: undefined },
  { asked: true, left: true, turn: 0, matrix: undefined },
  { asked: false, left: false, turn: 90, matrix: '[ 0 1 -1 0 201 0 ]' },
])(
  'a name in Cyrillic gets a picture in its field turned by $turn°; readers draw fields anew: $asked',
  async ({ asked, left, turn, matrix }) => {
    const document = await PDFDocument.create()
    const page = document.addPage([300, 400])
    const form = document.getForm()
    // The second field never gets a value, so it is passed over and doesn't count as missing.
    const fields = ['ism', 'izoh'].map(name => {
      const field = form.createTextField(name)
      field.addToPage(page, { x: 20, y: 100, width: 200, height: 20 })
      // Only a box without a picture is drawn.
      field.acroField.dict.delete(PDFName.of('AP'))
      for (const { dict } of field.acroField.getWidgets()) dict.delete(PDFName.of('AP'))
      return field
    })
    const save = () => document.save({ updateFieldAppearances: false })
    const ask = PDFName.of('NeedAppearances')
    if (asked) form.acroForm.dict.set(ask, PDFBool.True)
    // The earlier state asks readers to draw only where the case says so, while the later one does
    // in every case. The request goes when it is new and nothing is missing.
    const before = await save()
    form.acroForm.dict.set(ask, PDFBool.True)
    for (const { dict } of fields[0]?.acroField.getWidgets() ?? [])
      dict.set(PDFName.of('MK'), document.context.obj({ R: turn }))
    fields[0]?.acroField.dict.set(PDFName.of('V'), PDFHexString.fromText('Ғайрат'))

    const result = await PDFDocument.load(await finishedValues(await save(), before))
    const [name] = result.getForm().getTextField('ism').acroField.getWidgets()
    const picture = name?.dict.lookup(PDFName.of('AP'), PDFDict).lookup(PDFName.of('N'), PDFStream)
    // For 90° a point (x, y) goes to (201 - y, x): a quarter turn to the left, pushed back into
    // the box.
    expect(picture?.dict.get(PDFName.of('Matrix'))?.toString()).toBe(matrix)
    expect(result.getForm().acroForm.dict.has(ask)).toBe(left)
  },
)

test('in a protected form the picture comes behind the lock, and all that was there stays', async () => {
  const document = await PDFDocument.create()
  const field = document.getForm().createTextField('ism')
  field.addToPage(document.addPage([300, 400]), { x: 20, y: 100, width: 200, height: 20 })
  for (const { dict } of field.acroField.getWidgets()) dict.delete(PDFName.of('AP'))
  field.acroField.dict.set(PDFName.of('V'), PDFHexString.fromText('Ғайрат'))
  const plain = await document.save({ updateFieldAppearances: false, useObjectStreams: false })
  const NOTHING = { print: false, copy: false, modify: false, annot: false, forms: false, assemble: false }
  const lock = { user: 'uz', owner: 'egasi', permissions: { ...NOTHING, forms: true } }
  const hidden = await encryptPdf(plain, lock)

  const result = await finishedHidden(hidden, hidden, 'uz')
  // The addition comes behind the old bytes, and none of those may change, or signatures would
  // break.
  expect(result.subarray(0, hidden.length)).toEqual(hidden)
  const opened = await PDFDocument.load((await decryptPdf(result, 'egasi')) ?? result)
  const [box] = opened.getForm().getTextField('ism').acroField.getWidgets()
  expect(box?.dict.has(PDFName.of('AP'))).toBe(true)
})

test('what was typed into a field for passwords is written, and its picture doesn’t tell it', async () => {
  const document = await PDFDocument.create()
  const field = document.getForm().createTextField('pin')
  field.enablePassword()
  field.setText('1234')
  field.addToPage(document.addPage([300, 400]), { x: 20, y: 100, width: 200, height: 20 })
  const bytes = await document.save()
  const box = document.getPage(0).node.Annots()?.get(0)
  // The library's ids are shorter than references: "12 0 R" becomes "12R", and "12 3 R" becomes
  // "12R3".
  const id = `${box}`.replace(/ (\d+) R$/, (_, generation) => `R${generation === '0' ? '' : generation}`)
  const result = await PDFDocument.load(
    await finishedValues(bytes, bytes, false, { [id]: { value: '98765' } }),
  )
  // The new value is first set on the box and then moved up, so the field itself must give it
  // back.
  expect(result.getForm().getTextField('pin').getText()).toBe('98765')
  // The text of a page doesn't include its annotations, so the picture has to become part of the
  // page first.
  const flat = await flattenForPrint(await result.save({ updateFieldAppearances: false }))
  const pdf = await getDocument({ data: flat, verbosity: 0 }).promise
  const { items } = await (await pdf.getPage(1)).getTextContent()
  await pdf.loadingTask.destroy()
  // Five signs for 98765; the old picture of 1234 would give four.
  expect(items.map(item => ('str' in item ? item.str : '')).join('')).toBe('*****')
})
