/*
 * Builds a page where a red stamp lies over a white field, opens it with openAsSeen, draws it and
 * reads one pixel from the middle. The colour tells what ended up on top: red for the stamp, white
 * if the field covers it or the stamp is missing.
 */
import { PDFDocument, rgb } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { publishPdfLibraries } from '../../../print/testing'
import { drawPage } from '../../drawing/draw-page'
import { openAsSeen } from './open-as-seen'

/** A stamp of another program that is for screens only, over a field with a white ground. */
async function signedForm(): Promise<Uint8Array> {
  const document = await PDFDocument.create()
  const page = document.addPage([100, 100])
  const white = { backgroundColor: rgb(1, 1, 1) }
  document
    .getForm()
    .createTextField('imzo')
    .addToPage(page, { x: 10, y: 10, width: 80, height: 80, ...white })
  const { context } = document
  // The red square is as large as the stamp's box, 20 × 20, so it fills the box without scaling.
  const red = context.flateStream('1 0 0 rg 0 0 20 20 re f', {
    Type: 'XObject',
    Subtype: 'Form',
    BBox: [0, 0, 20, 20],
  })
  const look = { AP: { N: context.register(red) } }
  page.node.addAnnot(
    context.register(context.obj({ Type: 'Annot', Subtype: 'Stamp', Rect: [40, 40, 60, 60], ...look })),
  )
  return document.save()
}

test('a stamp over a field is on the pictures of its page, as on the screen', async () => {
  publishPdfLibraries()
  const pdf = (await openAsSeen(await signedForm())) ?? expect.fail()
  const page = await pdf.getPage(1)
  // At scale 1 the page has 100 × 100 pixels, exactly the 10,000 allowed here.
  const limits = { density: 1, pixels: 10_000 }
  const { surface, done } = await drawPage(page, page.getViewport({ scale: 1 }), limits, { fields: true })
  // Drawing goes on after the surface is handed over, so the pixel is read only when it has
  // finished.
  await done
  expect([...(surface.getContext('2d')?.getImageData(50, 50, 1, 1).data ?? [])]).toEqual([255, 0, 0, 255])
  await pdf.loadingTask.destroy()
})
