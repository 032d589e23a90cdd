/*
 * Drives one shared stage with scripted clipboard events and registered commands, then compares
 * the slide, the deck or the clipboard data with what is expected. The commands are registered
 * once when the module loads, and every test begins with open() to set up its slide. A
 * DataTransfer carries the content from a copy to a paste, so one test can also play another
 * program by filling it by hand. Pictures arrive after the paste has returned, which is why those
 * tests wait for them.
 */
import { expect, test, vi } from 'vitest'
import type { ImageElement, SlideElement, TextElement } from '../../deck/elements'
import { parasText } from '../../deck/text/paragraphs'
import { commands, run } from '../stage/commands'
import { key, open, shape, stage, typing } from '../testing'
import { arrangeCommands } from './arrange-commands'
import { startClipboard } from './clipboard'

/**
 * Read through a callback, so a test can change it after the commands are registered. Empty stands
 * for the current slide alone.
 */
let picked: number[] = []
commands.add(
  arrangeCommands,
  startClipboard(stage, typing, () => (picked.length ? picked : [stage.cur])),
)

/** What the browser does at Ctrl+C, Ctrl+X and Ctrl+V. */
function send(type: 'copy' | 'cut' | 'paste', clipboardData = new DataTransfer()) {
  // An event made by a script does not touch the system clipboard: just the listeners fill or read
  // this object. It is returned so that a copy can be fed straight to a paste.
  document.body.dispatchEvent(new ClipboardEvent(type, { clipboardData, bubbles: true, cancelable: true }))
  return clipboardData
}
const places = () => stage.slide.els.map(({ x, y }) => [x, y])

test('what is copied goes through the clipboard, each paste beside the last one', () => {
  open(shape('a', 100))
  stage.selection.all()
  const data = send('copy')
  expect(data.getData('text/plain')).toBe('a')
  send('paste', data)
  send('paste', data)
  // Both pastes read the same data, yet each lands 20 further right and down: 100, 120, 140.
  expect(places()).toEqual([
    [100, 200],
    [120, 220],
    [140, 240],
  ])
  // The newest copy is selected alone, so the cut below takes that one and leaves the other two.
  expect(stage.selection.els).toEqual([stage.slide.els[2]])
  send('cut')
  expect(places()).toEqual([
    [100, 200],
    [120, 220],
  ])
})

/** A busy computer takes its time with pictures, in ms. */
const PATIENCE = 10_000

test('lines of plain text become paragraphs, a picture becomes a picture', async () => {
  open()
  const text = new DataTransfer()
  // Three lines, the middle one empty. It has to survive as an empty paragraph.
  text.setData('text/plain', 'a\r\n\r\nb')
  send('paste', text)
  expect(parasText((stage.slide.els[0] as TextElement).paras)).toBe('a\n\nb')

  const canvas = Object.assign(document.createElement('canvas'), { width: 2000, height: 500 })
  const picture = await new Promise<Blob | null>(done => canvas.toBlob(done, 'image/webp'))
  const files = new DataTransfer()
  files.items.add(new File([picture ?? ''], 'rasm.webp', { type: 'image/webp' }))
  send('paste', files)
  await vi.waitFor(() => expect(stage.slide.els).toHaveLength(2), PATIENCE)
  const image = stage.slide.els[1] as ImageElement
  // The slide is 1280 wide and the picture gets 0.6 of that, 768. The height follows in
  // proportion: 500 * 768 / 2000 = 192.
  expect(image).toMatchObject({ w: 768, h: 192 })
  // It came in as image/webp and is kept as PNG, so it was encoded again on the way.
  expect(stage.deck.media[image.media ?? '']).toMatch(/^data:image\/png/)
})

test('paragraphs of a page come without the empty lines that the browser puts between them', () => {
  open()
  const data = new DataTransfer()
  // Split by lines this would give seven paragraphs. The HTML has four, one of them really empty,
  // and it is the one to be followed. The double space in the first must stay.
  data.setData('text/plain', 'Bir  ikki\n\nuch\n\n\n\nto‘rt')
  const exact = 'style="white-space: pre-wrap"'
  data.setData('text/html', `<p ${exact}>Bir  ikki</p>\n<p>uch\n</p><p><br></p><p>to‘<b>rt</b></p>`)
  send('paste', data)
  expect(parasText((stage.slide.els[0] as TextElement).paras)).toBe('Bir  ikki\nuch\n\nto‘rt')
})

test('while text is typed only plain text comes into it', () => {
  open(shape('a', 100))
  const [a] = stage.slide.els
  if (a) stage.hooks.editText(a)
  const data = new DataTransfer()
  data.setData('text/plain', 'b\nc')
  data.setData('text/html', '<b style="font-size:90px">b</b>')
  ;(document.activeElement ?? document.body).dispatchEvent(
    new ClipboardEvent('paste', { clipboardData: data, bubbles: true, cancelable: true }),
  )
  key('Escape')
  expect(stage.slide.els).toHaveLength(1)
  // The first line joins the letter before the caret, "a" and "b" making one run, and the second
  // starts a paragraph. The size from the HTML leaves no trace in the runs.
  expect((stage.slide.els[0] as TextElement).paras).toEqual([{ runs: [{ t: 'ab' }] }, { runs: [{ t: 'c' }] }])
})

test('in the list of slides the slide is copied, or all that are picked', () => {
  open(shape('a', 100))
  const list = document.createElement('div')
  // Focus in this list makes a copy mean slides and not elements. A plain div takes focus only
  // with a tabIndex.
  Object.assign(list, { id: 'thumbs', tabIndex: 0 })
  document.body.append(list)
  list.focus()
  send('paste', send('copy'))
  expect(stage.deck.slides).toHaveLength(3)
  expect(stage.cur).toBe(1)
  expect(stage.slide.els).toMatchObject([{ type: 'shape', x: 100 }])

  picked = [0, 2]
  const both = send('copy')
  picked = []
  list.remove()
  send('paste', both)
  // The picked slides hold 1 and 2 elements. Their copies go in behind the current slide, index 1,
  // so 1, 1 is followed by 1, 2 and then by the old last slide with 2.
  expect(stage.deck.slides.map(({ els }) => els.length)).toEqual([1, 1, 1, 2, 2])
})

test('two shapes are joined from the first to the one chosen last, and the line follows', () => {
  open(shape('a', 100), shape('b', 400))
  const [a, b] = stage.slide.els
  // The order here is the order of choosing, so the line starts at b although a comes first on the
  // slide.
  if (a && b) stage.selection.set([b, a])
  run(stage, 'connectStraight')
  expect(stage.slide.els[2]).toMatchObject({ from: { id: 'b' }, to: { id: 'a' }, x: 200, w: 200 })
  stage.selection.select(b)
  run(stage, 'alignRight')
  // Shape b, 100 wide, moves to x = 1180 on a slide of 1280. The line still starts at the right
  // edge of a, 200, and so grows to 980.
  expect(stage.slide.els[2]).toMatchObject({ x: 200, w: 980 })
})

const PIXEL = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7'

test('a picture of a document comes in place of what was copied here before, and below its text', async () => {
  open(shape('a', 100))
  stage.selection.select(stage.slide.els[0] ?? null)
  // Something copied in the editor comes first, so the paste below has to prefer the foreign data
  // to it.
  send('copy', new DataTransfer())
  const data = new DataTransfer()
  data.setData('text/html', `<img src="${PIXEL}">`)
  send('paste', data)
  await vi.waitFor(
    () => expect(stage.slide.els.map(({ type }) => type)).toEqual(['shape', 'image']),
    PATIENCE,
  )

  open()
  data.setData('text/html', `<p>Gul</p><img src="${PIXEL}">`)
  data.setData('text/plain', 'Gul')
  send('paste', data)
  await vi.waitFor(() => expect(stage.slide.els).toHaveLength(2), PATIENCE)
  const [text, image] = stage.slide.els as [SlideElement, SlideElement]
  expect(image.y).toBeGreaterThanOrEqual(text.y + text.h)
})

test('a copied picture is there for other editors, with the texts beside it', () => {
  open(shape('a', 100), { id: 'b', type: 'image', media: 'm', x: 300, y: 9, w: 80, h: 60 })
  stage.deck.media.m = PIXEL
  stage.selection.set(stage.slide.els)
  const data = new DataTransfer()
  send('copy', data)
  // The size is that of the element on the slide, not the picture's own.
  expect(data.getData('text/html')).toContain(`<p>a</p><img src="${PIXEL}" width="80" height="60">`)
})
