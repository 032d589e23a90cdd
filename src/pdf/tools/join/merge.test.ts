import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../../shell/base/publish'
import { appendDocument } from './merge'

const { PDFDocument, PDFName, PDFString } = writer

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

test('the same form from three people keeps what each of them filled in', async () => {
  const all = await PDFDocument.create()
  for (const person of ['Anvar', 'Barno', 'Davron']) {
    const one = await PDFDocument.create()
    const field = one.getForm().createTextField('ism')
    field.addToPage(one.addPage())
    field.setText(person)
    await appendDocument(all, await PDFDocument.load(await one.save()), `${person}.pdf`)
  }
  const fields = (await PDFDocument.load(await all.save())).getForm().getFields()
  expect(fields.map(field => [field.getName(), (field as writer.PDFTextField).getText()])).toEqual([
    ['ism', 'Anvar'],
    ['ism 2', 'Barno'],
    ['ism 3', 'Davron'],
  ])
})

test('joined files keep their outlines, under their names, and what their pages are called', async () => {
  const files = ['Kirish.pdf', 'Oddiy.pdf', 'Ilova.PDF'].map(async (name, index) => {
    const one = await PDFDocument.create()
    const [first, second] = [one.addPage(), one.addPage()]
    if (index === 1) return { name, one }
    const { context, catalog } = one
    catalog.set(
      PDFName.of('PageLabels'),
      context.obj({ Nums: [0, { S: 'r', St: 4 }, 1, { P: PDFString.of('A') }] }),
    )
    // Named places, a chapter under another, and a chain that leads back to its beginning.
    catalog.set(PDFName.of('Dests'), context.obj({ oxiri: [second.ref, 'FitH', 500] }))
    const [root, top, under] = [context.nextRef(), context.nextRef(), context.nextRef()]
    context.assign(root, context.obj({ First: top, Last: top, Count: 1 }))
    const chapter = {
      Title: PDFString.of('Bob'),
      Parent: root,
      First: under,
      Last: under,
      Count: 1,
      Next: top,
    }
    context.assign(top, context.obj({ ...chapter, Dest: [first.ref, 'Fit'] }))
    const action = { S: 'GoTo', D: PDFName.of('oxiri') }
    context.assign(under, context.obj({ Title: PDFString.of('Band'), Parent: top, A: action }))
    catalog.set(PDFName.of('Outlines'), root)
    return { name, one }
  })
  const all = await PDFDocument.create()
  for (const { name, one } of await Promise.all(files))
    await appendDocument(all, await PDFDocument.load(await one.save()), name)

  const pdf = await getDocument({ data: await all.save(), verbosity: 0 }).promise
  expect(await pdf.getPageLabels()).toEqual(['iv', 'A', '3', '4', 'iv', 'A'])
  type Entry = Awaited<ReturnType<typeof pdf.getOutline>>[number]
  const told = async ({ title, dest, items }: Entry): Promise<unknown[]> => [
    title,
    Array.isArray(dest) && (await pdf.getPageIndex(dest[0])),
    ...(await Promise.all(items.map(told))),
  ]
  expect(await Promise.all((await pdf.getOutline()).map(told))).toEqual([
    ['Kirish', 0, ['Bob', 0, ['Band', 1]]],
    ['Ilova', 4, ['Bob', 4, ['Band', 5]]],
  ])
  await pdf.loadingTask.destroy()
})
