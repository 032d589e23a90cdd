/*
 * Checks that fields are added, renamed and removed in the bytes of a PDF. Small documents are
 * built in memory, passed through the functions and loaded again, so that what counts is what was
 * saved. The table tries the rectangle and the font size for each way of drawing, and the last
 * test follows names through several edits in a row.
 */
import * as writer from '@cantoo/pdf-lib'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import type { FieldBox } from './write-fields'
import { withField, withoutFields, withRenamedField } from './write-fields'

const { PDFDocument, PDFHexString, PDFName, degrees } = writer

// The library is put where the code under test looks for it, so this has to run before the first
// test.
beforeAll(() => publish({ KelvaraPdfWriter: writer }))

async function empty(turn = 0) {
  const document = await PDFDocument.create()
  document.addPage([300, 400]).setRotation(degrees(turn))
  return document
}

const fields = async (bytes: Uint8Array) => {
  const form = (await PDFDocument.load(bytes)).getForm()
  return form.getFields().map(field => {
    const [place] = field.acroField.getWidgets()
    const { x, y, width, height } = place?.getRectangle() ?? {}
    // Takes the number before `Tf` out of the default appearance, which is the font size.
    const size = /([\d.]+) Tf/.exec(field.acroField.getDefaultAppearance() ?? '')?.[1]
    return [field.getName(), [x, y, width, height].join(' '), size]
  })
}

// Each row has the kind, two corners, the turn, the expected rectangle and the font size. A box 8
// wide and 30 high gives a check of 10, the least side.
test.each([
  ['text', [10, 40, 190, 10], 0, '10 10 180 30', '12'],
  ['text', [190, 20, 10, 10], 0, '10 10 180 10', '6'],
  ['multi', [10, 10, 200, 70], 0, '10 10 190 60', '10'],
  ['check', [10, 10, 50, 30], 0, '10 10 20 20', '0'],
  ['check', [10, 10, 18, 40], 0, '10 10 10 10', '0'],
  // On a page that lies on its side a line of text stands upright in the file.
  ['text', [10, 10, 28, 190], 90, '10 10 18 180', '11'],
] as const)('a field "%s" drawn at %j on a page turned by %d', async (kind, box, turn, place, size) => {
  const plain = await (await empty(turn)).save()
  const { bytes } = await withField(plain, { kind, page: 1, box: box as FieldBox, name: 'Ism' })
  expect(await fields(bytes)).toEqual([['Ism', place, size]])
})

test('names are free of dots and of each other, and other fields keep what is in them', async () => {
  const document = await empty()
  const filled = document.getForm().createTextField('A B')
  filled.addToPage(document.getPage(0))
  // Helvetica, the default font, has no Cyrillic letters, so the value goes straight into the
  // dictionary. Reading it at the end shows that the edits left it alone.
  filled.acroField.dict.set(PDFName.of('V'), PDFHexString.fromText('Ғайрат'))
  const field = { kind: 'date', page: 1, box: [0, 0, 50, 20], name: 'A.B' } as const
  const first = await withField(await document.save(), field)
  const second = await withField(first.bytes, field)
  expect([first.name, second.name]).toEqual(['A B 2', 'A B 3'])

  // The wished name belongs to the second field, so the first becomes `A B 3 2`, and removing `A B
  // 3` must not take it along.
  const renamed = await withRenamedField(second.bytes, 'A B 2', 'A B 3')
  const left = renamed && (await withoutFields(renamed, ['A B 3']))
  const form = left && (await PDFDocument.load(left)).getForm()
  expect(form?.getFields().map(one => one.getName())).toEqual(['A B', 'A B 3 2'])
  expect(form?.getTextField('A B').getText()).toBe('Ғайрат')
  expect(await withRenamedField(second.bytes, 'yoʻq', 'bor')).toBeNull()
})
