/*
 * Opens documents made on the spot in the real screen and measures what the browser lays out. The
 * drawing goes on after the screen has opened, so each test polls for a state before it relies on
 * it.
 */
import { degrees, PDFDocument, StandardFonts } from '@cantoo/pdf-lib'
import { expect, test } from 'vitest'
import { openScreen } from '../testing'
import { toSeen } from './geometry'

test('pages of other sizes take their place while the reader stays at his', async () => {
  const document = await PDFDocument.create()
  // Page 60 is made at i = 59 and is 700 high, while the first is 100 high. Boxes have the shape
  // of the first page until they are read, so this one grows under the reader.
  for (let i = 0; i < 90; i++) document.addPage(i % 2 ? [300, 700] : [300, 100])
  const { view, area } = await openScreen(await document.save())
  view.goTo(60, { part: 0.5 })
  // How far down page 60 the upper edge of the area lies, as a part of the height of the page; 0.5
  // is what goTo asked for.
  const middle = () => {
    const page = view.pages[59]?.element.getBoundingClientRect()
    return page && (area.getBoundingClientRect().top - page.top) / page.height
  }
  // Only when every shape is known can no later change of size move the reader again.
  await expect.poll(() => view.pages.every(page => page.isKnown)).toBe(true)
  await expect.poll(middle).toBeCloseTo(0.5, 1)
  expect([view.current, view.pages[59]?.element.offsetHeight]).toEqual([60, Math.floor(700 * view.scale)])
  // Only what is near stands in the document.
  expect(area.querySelectorAll('.pdf-page').length).toBeLessThan(40)
})

test.each([0, 90, 180, 270])(
  'on a cropped page turned by %i° the text lies over its picture',
  async angle => {
    const document = await PDFDocument.create()
    const page = document.addPage([400, 600])
    // The crop starts at 50, 100 and not at zero, so a layer that left out this offset would lie
    // visibly beside the picture.
    page.setCropBox(50, 100, 300, 400)
    page.setRotation(degrees(angle))
    const font = await document.embedFont(StandardFonts.Helvetica)
    page.drawText('Salom', { x: 120, y: 300, size: 20, font })
    const { view } = await openScreen(await document.save())
    const [box] = view.pages
    // While the size changes, the text layer is away.
    await expect.poll(() => box?.texts?.[0]?.getClientRects().length).toBe(1)
    const text = box?.texts?.[0]?.getBoundingClientRect()
    const corner = box?.element.getBoundingClientRect()
    if (!box || !text || !corner) throw new Error('No text')
    // The middle of the letters, in the space of the page.
    const [x, y] = toSeen(view.shapeOf(box), 120 + font.widthOfTextAtSize('Salom', 20) / 2, 307, view.scale)
    const seen = [text.left + text.width / 2 - corner.left, text.top + text.height / 2 - corner.top]
    // The distance may be up to 5 points of the page, whatever the zoom.
    expect(Math.hypot((seen[0] ?? 0) - x, (seen[1] ?? 0) - y)).toBeLessThan(5 * view.scale)
  },
)

test('a list whose choices have no text leaves the other fields alone', async () => {
  const document = await PDFDocument.create()
  const page = document.addPage([300, 400])
  document.getForm().createTextField('ism').addToPage(page, { x: 20, y: 20, width: 100, height: 20 })
  const odd = { Type: 'Annot', Subtype: 'Widget', FT: 'Ch', Ff: 131072, Rect: [20, 60, 120, 80], Opt: [5] }
  // Put before the text field, so the odd list is drawn first. If drawing all fields together
  // fails, layFields tries them one by one and keeps those that work.
  page.node.Annots()?.insert(0, document.context.register(document.context.obj(odd)))
  const { area } = await openScreen(await document.save())
  await expect.poll(() => area.querySelectorAll('.annotationLayer input').length).toBe(1)
})
