/*
 * Each test builds a small document, sends its saved bytes through arranged and opens the result
 * again with pdf.js or pdf-lib, so what counts is what the written file holds. The documents come
 * from inheriting, which moves page attributes up to the root of the page tree; a test then adds
 * the fields, outline, pictures or labels it is about. What read returns, or the raw objects of
 * the file, is compared with what should be left. Where qpdf is installed, three of the tests also
 * have it check the structure of the file.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import * as writer from '@cantoo/pdf-lib'
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'
import { beforeAll, expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import { arranged } from './arrange'

const { PDFDocument, PDFHexString, PDFName, PDFString, StandardFonts } = writer

beforeAll(() => publish({ KelvaraPdfWriter: writer }))

/** Pages named "bir", "ikki" … whose size, turn and fonts come from the tree above them. */
async function inheriting(names: readonly string[]) {
  const document = await PDFDocument.create()
  const font = await document.embedFont(StandardFonts.TimesRoman)
  for (const name of names) document.addPage([300, 400]).drawText(name, { x: 20, y: 300, font })
  await document.flush()
  const root = document.catalog.Pages()
  // After this loop the pages have neither entry themselves. Each page overwrites what the one
  // before it put on the root; the pages are equally large, so the MediaBox is the same whichever
  // stays.
  for (const { node } of document.getPages())
    for (const name of ['Resources', 'MediaBox'].map(one => PDFName.of(one))) {
      const value = node.get(name)
      if (value) root.set(name, value)
      node.delete(name)
    }
  // Each page now starts out turned by 90 degrees, and the angles expected in the tests have that
  // in them.
  root.set(PDFName.of('Rotate'), writer.PDFNumber.of(90))
  return document
}

async function read(bytes: Uint8Array) {
  // pdf.js may take over the buffer it is given. The copy keeps the caller's bytes usable for the
  // checks that follow.
  const pdf = await getDocument({ data: bytes.slice(), verbosity: 0 }).promise
  const pages: string[] = []
  for (let n = 1; n <= pdf.numPages; n++) {
    const page = await pdf.getPage(n)
    const { items } = await page.getTextContent()
    // One string for each page: its text, its turn and the right edge of its box, such as "ikki 90
    // 300".
    pages.push(
      `${items.map(item => ('str' in item ? item.str : '')).join('')} ${page.rotate} ${page.view[2]}`,
    )
  }
  const outline = await pdf.getOutline()
  // pdf.js gives null for a document without fields, which becomes an empty list here.
  const fields = Object.keys((await pdf.getFieldObjects()) ?? {})
  await pdf.loadingTask.destroy()
  return { pages, outline, fields }
}

/**
 * Never gives false: qpdf ends with an error code when it objects to a file, execFileSync throws
 * then, and the test fails with that error. A machine without qpdf passes.
 */
function isSound(bytes: Uint8Array): boolean {
  const file = join(mkdtempSync(join(tmpdir(), 'pages-')), 'a.pdf')
  writeFileSync(file, bytes)
  try {
    execFileSync('qpdf', ['--check', file])
    return true
  } catch (error) {
    // Without the judge there is nothing to hear.
    if ((error as NodeJS.ErrnoException).code === 'ENOENT') return true
    throw error
  }
}

test('pages take along what they had from the tree above them', async () => {
  const bytes = await arranged(await (await inheriting(['bir', 'ikki', 'uch'])).save(), [
    { page: 2, turn: -90 },
    { page: 0, turn: 270 },
    { page: 1 },
  ])
  // The turn of a page is added to the 90 degrees from the root: 90 - 90 = 0 for "uch", 90 + 270 =
  // 360 and so 0 for "bir". "ikki" has no turn in the order and keeps 90. The width of 300 shows
  // that the MediaBox came along too.
  expect((await read(bytes)).pages).toEqual(['uch 0 300', 'bir 0 300', 'ikki 90 300'])
  expect(isSound(bytes)).toBe(true)
})

test('a page that goes takes its fields, its outline entries and its text out of the file', async () => {
  const document = await inheriting(['bir', 'ikki', 'uch'])
  const { context, catalog } = document
  const form = document.getForm()
  const both = form.createTextField('ikkalasida')
  // "varaq.a" lies only on the first page and "varaq.b" only on the second, while "ikkalasida" has
  // a place on both.
  for (const [index, name] of ['a', 'b'].entries()) {
    form.createTextField(`varaq.${name}`).addToPage(document.getPage(index), { x: 0, y: 0 })
    both.addToPage(document.getPage(index), { x: 0, y: 50 })
  }
  const refs = document.getPages().map(({ ref }) => ref)
  // Names lie in a tree, one branch of which hangs from itself.
  const names = context.register(context.obj({ Names: [PDFString.of('boshi'), [refs[0], 'Fit']] }))
  context.lookup(names, writer.PDFDict).set(PDFName.of('Kids'), context.obj([names]))
  catalog.set(PDFName.of('Names'), context.obj({ Dests: names }))
  const root = context.nextRef()
  // The entries point at each other in both directions, so their references have to exist before
  // the first of them is written.
  const [one, two, under] = [context.nextRef(), context.nextRef(), context.nextRef()]
  const title = (text: string) => PDFHexString.fromText(text)
  context.assign(root, context.obj({ First: one, Last: two, Count: 2 }))
  const first = { Title: title('Bir'), Parent: root, Next: two, Dest: PDFString.of('boshi') }
  // "Bir" leads by name to the first page, which goes, but has "Uch" under it, which leads to a
  // page that stays. The negative count means that it is closed.
  context.assign(one, context.obj({ ...first, First: under, Last: under, Count: -1 }))
  context.assign(under, context.obj({ Title: title('Uch'), Parent: one, Dest: [refs[2], 'Fit'] }))
  // "Bosh" leads to the page that goes and has nothing under it, so nothing holds it in the
  // outline.
  context.assign(two, context.obj({ Title: title('Bosh'), Parent: root, Prev: one, Dest: [refs[0], 'Fit'] }))
  catalog.set(PDFName.of('Outlines'), root)

  const bytes = await arranged(await document.save(), [{ page: 1 }, { page: 2 }])
  const { fields, outline, pages } = await read(bytes)
  expect(pages).toHaveLength(2)
  // "ikkalasida" loses one of its two places and lives on; "varaq.a" loses its only one. The
  // parent of the dotted names is left out of the comparison.
  expect(fields.filter(name => name !== 'varaq').sort()).toEqual(['ikkalasida', 'varaq.b'])
  expect(outline.map(({ title, items }) => [title, items.length])).toEqual([['Bir', 1]])
  // "Bir" has lost its own page and now leads where the first entry under it leads.
  expect(outline[0]?.dest).toEqual(outline[0]?.items[0]?.dest)
  // Looks through all objects of the file and not just those that pages point to, so text left
  // behind in an unused stream would be found as well. Streams are decoded first, since compressed
  // text can't be searched.
  const streams = (await PDFDocument.load(bytes)).context.enumerateIndirectObjects()
  const texts = streams.flatMap(([, object]) =>
    object instanceof writer.PDFRawStream
      ? [new TextDecoder('latin1').decode(writer.decodePDFRawStream(object).decode())]
      : [],
  )
  expect(texts.some(text => text.includes('626972'))).toBe(false)
  // Text of a page that stays has to be found in the same way; otherwise the check before this one
  // would pass even if the search never found a thing.
  expect(texts.some(text => text.includes('696B6B69'))).toBe(true)
  expect(isSound(bytes)).toBe(true)
})

test('pictures that only a page showed that goes, and the words for them, leave the file', async () => {
  const document = await inheriting(['bir', 'ikki', 'uch'])
  const { context, catalog } = document
  const names = ['Bir', 'Ikki', 'Uch']
  // All pages list all pictures. The second is shown by way of a drawing.
  const pictures = context.obj({})
  for (const name of names)
    pictures.set(PDFName.of(name), context.register(context.stream(name, { Subtype: 'Image', Name: name })))
  // The form only draws the second picture and has no resources of its own. Whoever looks for the
  // pictures of a page has to follow it to find that "Ikki" is in use.
  pictures.set(PDFName.of('Chizma'), context.register(context.stream('/Ikki Do', { Subtype: 'Form' })))
  catalog.Pages().lookup(PDFName.of('Resources'), writer.PDFDict).set(PDFName.of('XObject'), pictures)
  const pages = document.getPages()
  // The first page shows "Bir" and the third "Uch" directly; the second shows "Ikki" only through
  // the form.
  for (const [at, name] of ['Bir', 'Chizma', 'Uch'].entries())
    pages[at]?.node.addContentStream(context.register(context.stream(`/${name} Do`)))
  const parts = pages.map(({ ref }, at) =>
    context.register(context.obj({ S: 'Figure', Pg: ref, Alt: PDFString.of(`${names[at]} rasmi`) })),
  )
  catalog.set(PDFName.of('StructTreeRoot'), context.obj({ K: parts }))

  const bytes = await arranged(await document.save(), [{ page: 1 }])
  // Objects are compared as text, in which the Name entry of a picture and the Alt entry of a
  // structure part can be found.
  const objects = (await PDFDocument.load(bytes)).context
    .enumerateIndirectObjects()
    .map(([, one]) => `${one}`)
  expect(names.filter(name => objects.some(one => one.includes(`/Name /${name}`)))).toEqual(['Ikki'])
  expect(names.filter(name => objects.some(one => one.includes(`${name} rasmi`)))).toEqual(['Ikki'])
})

test.each([
  [
    [3, 1, 0],
    ['2', 'ii', 'i'],
  ],
  [
    [0, 0, 4],
    ['i', 'i', 'B-3'],
  ],
  // Called by their places, they are so again.
  [
    [5, 4],
    ['1', 'B-3'],
  ],
])('pages %j keep what they are called', async (order, called) => {
  const document = await inheriting(['a', 'b', 'c', 'd', 'e', 'f'])
  const { context, catalog } = document
  const prefix = PDFString.of('B-')
  // Ranges start at pages counted from 0: pages 0 and 1 are i and ii, 2 and 3 are 1 and 2, page 4
  // is B-3 and page 5 is 6. The order 3, 1, 0 therefore gives 2, ii, i. Page 5 was called by its
  // own place, so it becomes 1 when it comes first.
  const nums = [0, { S: 'r' }, 2, { S: 'D' }, 4, { S: 'D', P: prefix, St: 3 }, 5, { S: 'D', St: 6 }]
  // The ranges lie one level down in the tree, so reading only the top of it would find no labels.
  catalog.set(PDFName.of('PageLabels'), context.obj({ Kids: [{ Nums: nums }] }))
  const bytes = await arranged(
    await document.save(),
    order.map(page => ({ page })),
  )
  const pdf = await getDocument({ data: bytes, verbosity: 0 }).promise
  expect(await pdf.getPageLabels()).toEqual(called)
  await pdf.loadingTask.destroy()
})

test('a page that stands there twice keeps a place for its fields on both', async () => {
  const document = await inheriting(['bir'])
  const field = document.getForm().createTextField('ism')
  field.addToPage(document.getPage(0), { x: 0, y: 0 })
  const bytes = await arranged(await document.save(), [{ page: 0 }, { page: 0, turn: 90 }])
  // The second copy gets 90 + 90 = 180 while the first keeps 90, so the two can't share one page
  // object.
  expect((await read(bytes)).pages).toEqual(['bir 90 300', 'bir 180 300'])
  const [one] = (await PDFDocument.load(bytes)).getForm().getFields()
  // It stays one field with two places, not two fields of the same name.
  expect([one?.getName(), one?.acroField.getWidgets().length]).toEqual(['ism', 2])
  expect(isSound(bytes)).toBe(true)
})
