/*
 * Builds small documents in memory, joins them with `appendDocument` and looks at the result,
 * partly through the writing library and partly through pdf.js, which reads it independently as a
 * viewer would. The documents share names, numbers and places on purpose, so that each test shows
 * how clashes are settled. Most are saved and loaded again on the way, as real files would be. The
 * writer has to be published before the first test, since the joining code asks for it at run
 * time.
 */
import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../../shell/base/publish'
import { leftBehind } from './left-behind'
import { appendDocument } from './merge'

const { PDFDocument, PDFName, PDFString } = writer

// The very module that is imported here is handed out, so that `instanceof` in the joining code
// also holds for objects made by the tests.
beforeAll(() => publish({ KelvaraPdfWriter: writer }))

test('the same form from three people keeps what each of them filled in', async () => {
  const all = await PDFDocument.create()
  for (const person of ['Anvar', 'Barno', 'Davron']) {
    const one = await PDFDocument.create()
    const field = one.getForm().createTextField('ism')
    field.addToPage(one.addPage())
    field.setText(person)
    // The target grows with each round: "ism" is free at first, then taken, and for the third
    // person "ism 2" is taken too.
    await appendDocument(all, await PDFDocument.load(await one.save()), `${person}.pdf`)
  }
  const fields = (await PDFDocument.load(await all.save())).getForm().getFields()
  expect(fields.map(field => [field.getName(), (field as writer.PDFTextField).getText()])).toEqual([
    ['ism', 'Anvar'],
    ['ism 2', 'Barno'],
    ['ism 3', 'Davron'],
  ])
})

test('fields keep their fonts, though their forms call different ones by the same name', async () => {
  // The third face repeats the first. Times-Roman can't be F1 any more and becomes F1-2, while the
  // second Helvetica finds F1 with the same face and shares it.
  const faces = ['Helvetica', 'Times-Roman', 'Helvetica']
  const all = await PDFDocument.create()
  for (const face of faces) {
    const one = await PDFDocument.create()
    const field = one.getForm().createTextField('ism')
    field.addToPage(one.addPage())
    // Without a DA of its own the field depends on that of its form. Joining has to write it into
    // the field before the font in it can be renamed.
    field.acroField.dict.delete(PDFName.of('DA'))
    const form = one.getForm().acroForm.dict
    const font = { Type: 'Font', Subtype: 'Type1', BaseFont: face }
    form.set(PDFName.of('DR'), one.context.obj({ Font: { F1: font } }))
    form.set(PDFName.of('DA'), PDFString.of('/F1 12 Tf 0 g'))
    await appendDocument(all, one, `${face}.pdf`)
  }
  const { acroForm } = all.getForm()
  const fonts = acroForm.dict
    .lookup(PDFName.of('DR'), writer.PDFDict)
    .lookup(PDFName.of('Font'), writer.PDFDict)
  // Takes the font's name from the field's DA, such as "F1-2" from "/F1-2 12 Tf 0 g", and looks it
  // up among the joined fonts. Comparing names alone wouldn't show which face is drawn.
  const faceOf = (field: writer.PDFField) => {
    const name = /\/(\S+)/.exec(field.acroField.getDefaultAppearance() ?? '')?.[1] ?? ''
    return fonts.lookup(PDFName.of(name), writer.PDFDict).get(PDFName.of('BaseFont'))
  }
  expect(all.getForm().getFields().map(faceOf)).toEqual(faces.map(face => PDFName.of(face)))
})

test('joined files keep their outlines, under their names, and what their pages are called', async () => {
  const files = ['Kirish.pdf', 'Oddiy.pdf', 'Ilova.PDF'].map(async (name, index) => {
    const one = await PDFDocument.create()
    const [first, second] = [one.addPage(), one.addPage()]
    // The file in the middle has neither outline nor page labels, to show what becomes of its
    // neighbours.
    if (index === 1) return { name, one }
    const { context, catalog } = one
    catalog.set(
      PDFName.of('PageLabels'),
      context.obj({ Nums: [0, { S: 'r', St: 4 }, 1, { P: PDFString.of('A') }] }),
    )
    // Named places, a chapter under another, and a chain that leads back to its beginning.
    catalog.set(PDFName.of('Dests'), context.obj({ oxiri: [second.ref, 'FitH', 500] }))
    // The references are taken beforehand, since the entries name each other.
    const [root, top, under] = [context.nextRef(), context.nextRef(), context.nextRef()]
    context.assign(root, context.obj({ First: top, Last: top, Count: 1 }))
    // Next leads from the chapter to itself; without a check for entries already met, copying
    // would never end.
    const chapter = {
      Title: PDFString.of('Bob'),
      Parent: root,
      First: under,
      Last: under,
      Count: 1,
      Next: top,
    }
    context.assign(top, context.obj({ ...chapter, Dest: [first.ref, 'Fit'] }))
    // The place is given by its name in an action, the chapter's directly as a list: both ways
    // have to arrive.
    const action = { S: 'GoTo', D: PDFName.of('oxiri') }
    context.assign(under, context.obj({ Title: PDFString.of('Band'), Parent: top, A: action }))
    catalog.set(PDFName.of('Outlines'), root)
    return { name, one }
  })
  const all = await PDFDocument.create()
  // One after the other, as each call changes `all` and the order of the pages depends on it.
  for (const { name, one } of await Promise.all(files))
    await appendDocument(all, await PDFDocument.load(await one.save()), name)

  const pdf = await getDocument({ data: await all.save(), verbosity: 0 }).promise
  // Style r from 4 gives "iv", and a prefix without a style gives just "A". The pages without
  // labels are called by their position in the joined document, 3 and 4.
  expect(await pdf.getPageLabels()).toEqual(['iv', 'A', '3', '4', 'iv', 'A'])
  type Entry = Awaited<ReturnType<typeof pdf.getOutline>>[number]
  // Turns an entry into its title, the index of its page and the same for those beneath it.
  const told = async ({ title, dest, items }: Entry): Promise<unknown[]> => [
    title,
    Array.isArray(dest) && (await pdf.getPageIndex(dest[0])),
    ...(await Promise.all(items.map(told))),
  ]
  // "Oddiy" has no entry, as it had no outline. Four pages lie before "Ilova", so its places 0 and
  // 1 are now 4 and 5.
  expect(await Promise.all((await pdf.getOutline()).map(told))).toEqual([
    ['Kirish', 0, ['Bob', 0, ['Band', 1]]],
    ['Ilova', 4, ['Bob', 4, ['Band', 5]]],
  ])
  await pdf.loadingTask.destroy()
})

test('attached files, hidden layers, links to named places and the words of screen readers go along', async () => {
  const file = async (text: string) => {
    const one = await PDFDocument.create()
    const { context, catalog } = one
    const [first, second] = [one.addPage(), one.addPage()]
    await one.attach(new TextEncoder().encode(text), 'narxlar.csv')
    // The attachment is written into the catalog's Names only now; the lookup below would fail
    // without it.
    await one.flush()
    const names = catalog.lookup(PDFName.of('Names'), writer.PDFDict)
    names.set(
      PDFName.of('Dests'),
      context.obj({ Names: [PDFString.of('oxiri'), context.obj([second.ref, 'Fit'])] }),
    )
    // Leads to its place by a text, which is looked up in the name tree, unlike the names in Dests
    // of the test above.
    const link = { Type: 'Annot', Subtype: 'Link', Rect: [0, 0, 9, 9], Dest: PDFString.of('oxiri') }
    first.node.set(PDFName.of('Annots'), context.obj([context.register(context.obj(link))]))
    const layer = context.register(context.obj({ Type: 'OCG', Name: PDFString.of(text) }))
    catalog.set(
      PDFName.of('OCProperties'),
      context.obj({ OCGs: [layer], D: { OFF: [layer], Order: [layer] } }),
    )
    const [root, part] = [context.nextRef(), context.nextRef()]
    const figure = { Type: 'StructElem', S: 'Figure', Alt: PDFString.of(text), P: root, Pg: first.ref, K: 0 }
    context.assign(part, context.obj(figure))
    // K holds the only part without a list around it, and the page finds that part under number 0.
    // Both files use 0, so the added one has to be counted on to 1.
    context.assign(root, context.obj({ Type: 'StructTreeRoot', K: part, ParentTree: { Nums: [0, [part]] } }))
    catalog.set(PDFName.of('StructTreeRoot'), root)
    first.node.set(PDFName.of('StructParents'), context.obj(0))
    return PDFDocument.load(await one.save())
  }
  // The first file is itself the target, so that everything added meets something of its kind.
  const all = await file('Mart')
  await appendDocument(all, await file('Aprel'), 'Aprel.pdf')

  const pdf = await getDocument({ data: await all.save(), verbosity: 0 }).promise
  const attached = Object.values((await pdf.getAttachments()) ?? {}) as {
    filename: string
    content: Uint8Array
  }[]
  expect(attached.map(one => [one.filename, new TextDecoder().decode(one.content)])).toEqual([
    ['narxlar.csv', 'Mart'],
    ['narxlar 2.csv', 'Aprel'],
  ])
  const layers = await pdf.getOptionalContentConfig()
  expect([...layers].map(([, { name, visible }]) => [name, visible])).toEqual([
    ['Mart', false],
    ['Aprel', false],
  ])
  // Pages are asked for from 1 but indexed from 0: page 3 is the first of the added file, and
  // index 3 its second, to which the link leads.
  const added = await pdf.getPage(3)
  const [link] = await added.getAnnotations()
  expect(await pdf.getPageIndex(link.dest[0])).toBe(3)
  expect(JSON.stringify(await added.getStructTree())).toContain('"alt":"Aprel"')
  await pdf.loadingTask.destroy()
})

test('what can’t go along is named; a digital signature goes as a picture only', async () => {
  const one = await PDFDocument.create()
  const field = one.getForm().createTextField('imzo')
  field.addToPage(one.addPage())
  // A value with a ByteRange is enough to count as a signature here; nothing is really signed.
  field.acroField.dict.set(PDFName.of('V'), one.context.obj({ Type: 'Sig', ByteRange: [0, 1, 2, 3] }))
  expect(await leftBehind(one)).toEqual([expect.stringContaining('ERI')])
  const all = await PDFDocument.create()
  await appendDocument(all, one, 'Shartnoma.pdf')
  // The signature's value is gone from the joined document, so there is no loss left to name, but
  // the field still stands in its form.
  expect(await leftBehind(all)).toEqual([])
  expect(all.getForm().getFields()).toHaveLength(1)
})
