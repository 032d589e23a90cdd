/*
 * Checks that form fields sharing a name stay apart when documents are joined. Each person's
 * document is saved and loaded again before it is appended, and so is the result before its fields
 * are read, so that the names and values compared are those in the written file.
 */
import * as writer from '@cantoo/pdf-lib'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../shell/start/publish'
import { appendDocument } from './merge'

const { PDFDocument } = writer

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

test('the same form from three people keeps what each of them filled in', async () => {
  const all = await PDFDocument.create()
  for (const person of ['Anvar', 'Barno', 'Davron']) {
    const one = await PDFDocument.create()
    const field = one.getForm().createTextField('ism')
    field.addToPage(one.addPage())
    field.setText(person)
    await appendDocument(all, await PDFDocument.load(await one.save()))
  }
  const fields = (await PDFDocument.load(await all.save())).getForm().getFields()
  expect(fields.map(field => [field.getName(), (field as writer.PDFTextField).getText()])).toEqual([
    ['ism', 'Anvar'],
    ['ism 2', 'Barno'],
    ['ism 3', 'Davron'],
  ])
})
