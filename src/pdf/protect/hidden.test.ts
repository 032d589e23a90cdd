/*
 * Builds small documents in memory, runs the cleaning on them and reads the result back, either
 * through scanHidden or by looking into the loaded file. Scan and removal thus check each other:
 * what a kind removes must no longer be counted, and the rest must still be there. The cutting of
 * layer sections is tested twice, on bare drawing text with a plain name test, and through a whole
 * document where the name has to be resolved by way of the page's resources.
 */
import * as writer from '@cantoo/pdf-lib'
import { decodePDFRawStream, PDFDocument, PDFName, PDFRawStream, PDFString } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import { writeMarks } from '../marks/writing/write-marks'
import type { Mark } from '../screen/mark'
import { publishWriter } from '../testing-files'
import { type HiddenKind, scanHidden, withoutHidden } from './hidden'
import { withoutSections } from './hidden-layers'

publish({ KelvaraPdfWriter: writer })

/**
 * A document with something to find of several kinds. Producer and creator are emptied, so that
 * the title is the only fact counted. The two files are the attachment and the FileAttachment
 * mark; of the other marks only the highlight counts, for its words, and the link does not.
 */
async function talkative(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const page = document.addPage([300, 400])
  document.setTitle('Shartnoma')
  document.setProducer('')
  document.setCreator('')
  await document.attach(new Uint8Array([1]), 'ilova.txt')
  document.addJavaScript('salom', 'app.alert(1)')
  const { context, catalog } = document
  // A place to go to, not a script: it must not be counted under js and has to outlast the removal
  // of scripts, which the last check of the test below looks at.
  catalog.set(PDFName.of('OpenAction'), context.obj([page.ref, 'Fit']))
  const annotation = (Subtype: string) =>
    context.register(context.obj({ Type: 'Annot', Subtype, Rect: [0, 0, 9, 9], Contents: PDFString.of('x') }))
  page.node.set(PDFName.of('Annots'), context.obj(['Link', 'Highlight', 'FileAttachment'].map(annotation)))
  return document.save()
}

// The first row removes nothing and gives the counts to compare with. Each of the others may
// change only the entries of its own kinds.
test.each([
  [[], { meta: ['Title'], annots: 1, files: 2, js: 1 }],
  [['meta'], { meta: [], annots: 1, files: 2, js: 1 }],
  [['annots'], { meta: ['Title'], annots: 0, files: 2, js: 1 }],
  [['files', 'js'], { meta: ['Title'], annots: 1, files: 0, js: 0 }],
] satisfies [HiddenKind[], object][])('after %j is removed the file tells %j', async (kinds, rest) => {
  const bytes = await withoutHidden(await talkative(), new Set(kinds))
  expect(await scanHidden(bytes)).toMatchObject(rest)
  const { catalog } = await PDFDocument.load(bytes)
  expect(catalog.has(PDFName.of('OpenAction'))).toBe(true)
})

test('cleaning leaves on the paper what was put there, and takes the comments away', async () => {
  publishWriter()
  const document = await PDFDocument.create()
  document.addPage([300, 400])
  const drawn = { page: 1, color: '#111827' } as const
  const m = [100, 0, 0, 30, 20, 200] as const
  const marks: Mark[] = [
    { ...drawn, id: 'oq', type: 'white', rect: [20, 20, 90, 40] },
    { ...drawn, id: 'imzo', type: 'ink', width: 2, paths: [[10, 10, 40, 40]], text: 'Rahbarga ayting' },
    { ...drawn, id: 'sana', type: 'date', text: '12.03.2026', size: 12, url: '', m },
    { ...drawn, id: 'muhr', type: 'check', m },
    { ...drawn, id: 'izoh', type: 'note', pt: [50, 50], text: 'Arzonlashtiring' },
  ]
  // Without meta the author's names would stay on the marks, and without annots the note and the
  // words of the ink would.
  const clean = await withoutHidden(
    await writeMarks(await document.save(), marks),
    new Set(['meta', 'annots']),
  )
  const result = await PDFDocument.load(clean)
  const { context } = result
  const left =
    result
      .getPage(0)
      .node.Annots()
      ?.asArray()
      .map(one => context.lookup(one, writer.PDFDict)) ?? []
  // Four of the five marks are left, in their old order; the note is gone, as it is a comment
  // through and through.
  expect(left.map(one => `${one.get(PDFName.of('Subtype'))}`)).toEqual([
    '/Square',
    '/Ink',
    '/FreeText',
    '/Ink',
  ])
  expect(left.every(one => one.has(PDFName.of('AP')) && !one.has(PDFName.of('T')))).toBe(true)
  // The one with words is the written date, a FreeText, where the words are what stands on the
  // paper. The ink has lost its own.
  expect(left.filter(one => one.has(PDFName.of('Contents')))).toHaveLength(1)
  expect(await scanHidden(clean)).toMatchObject({ meta: [], annots: 0 })
})

test('a list of names that leads back into itself ends with an error', async () => {
  const document = await PDFDocument.create()
  document.addPage()
  const { context, catalog } = document
  // The reference is reserved before the object exists, because the object has to name itself
  // among its kids.
  const tree = context.nextRef()
  context.assign(tree, context.obj({ Kids: [tree] }))
  catalog.set(PDFName.of('Names'), context.obj({ EmbeddedFiles: tree }))
  await expect(scanHidden(await document.save())).rejects.toThrow()
})

// In the first drawing the EMC inside the string must not close the section, and the font and
// colour stay. In the second the inner EMC must not end the hidden layer, so the first picture
// goes and the one in the shown layer stays. In the third the path stays, for it clips the text
// that follows.
test.each([
  ['/OC /Off BDC 0 0 9 9 re f BT /F 9 Tf (a \\) EMC) Tj ET EMC 1 0 0 rg', ' BT /F 9 Tf ET 1 0 0 rg'],
  ['/OC /Off BDC /P <</MCID 0>> BDC /Im Do EMC EMC /OC /On BDC /Im Do EMC', ' /OC /On BDC /Im Do EMC'],
  ['/OC /Off BDC 0 0 9 9 re W n EMC (b) Tj', ' 0 0 9 9 re W n (b) Tj'],
])('of a hidden layer in %j only what it sets is left', (drawing, rest) => {
  expect(withoutSections(drawing, name => name === 'Off')).toBe(rest)
})

test('what a hidden layer shows leaves the file with the layers', async () => {
  const document = await PDFDocument.create()
  const page = document.addPage()
  const { context, catalog } = document
  const layer = context.register(context.obj({ Type: 'OCG' }))
  // No base state is given, so the layer is hidden by the OFF list alone. The same reference
  // stands in the page's properties, which leads the name L to the very object in that list.
  catalog.set(PDFName.of('OCProperties'), context.obj({ OCGs: [layer], D: { OFF: [layer] } }))
  page.node.set(PDFName.of('Resources'), context.obj({ Properties: { L: layer } }))
  const drawing = context.stream('/OC /L BDC (Maxfiy) Tj EMC (Ochiq) Tj')
  page.node.set(PDFName.of('Contents'), context.register(drawing))
  const clean = await PDFDocument.load(await withoutHidden(await document.save(), new Set(['layers'])))
  const contents = clean.getPage(0).node.Contents()
  if (!(contents instanceof PDFRawStream)) throw new Error('No drawing')
  expect(new TextDecoder().decode(decodePDFRawStream(contents).decode()).trim()).toBe('(Ochiq) Tj')
})
