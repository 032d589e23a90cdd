import * as writer from '@cantoo/pdf-lib'
import { PDFDocument, PDFName, PDFString } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { publish } from '../../shell/start/publish'
import { type HiddenKind, scanHidden, withoutHidden } from './hidden'

publish({ KelvaraPdfWriter: writer })

async function talkative(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const page = document.addPage([300, 400])
  document.setTitle('Shartnoma')
  document.setProducer('')
  document.setCreator('')
  await document.attach(new Uint8Array([1]), 'ilova.txt')
  document.addJavaScript('salom', 'app.alert(1)')
  const { context, catalog } = document
  catalog.set(PDFName.of('OpenAction'), context.obj([page.ref, 'Fit']))
  const annotation = (Subtype: string) =>
    context.register(context.obj({ Type: 'Annot', Subtype, Rect: [0, 0, 9, 9], Contents: PDFString.of('x') }))
  page.node.set(PDFName.of('Annots'), context.obj(['Link', 'Highlight', 'FileAttachment'].map(annotation)))
  return document.save()
}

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

test('a list of names that leads back into itself ends with an error', async () => {
  const document = await PDFDocument.create()
  document.addPage()
  const { context, catalog } = document
  const tree = context.nextRef()
  context.assign(tree, context.obj({ Kids: [tree] }))
  catalog.set(PDFName.of('Names'), context.obj({ EmbeddedFiles: tree }))
  await expect(scanHidden(await document.save())).rejects.toThrow()
})
