/*
 * Runs the picture features in a real browser, since decoding, layout and selection all have to
 * happen for real. A test builds an editor from markup in which a bar stands for the caret and
 * square brackets for a selection, acts through files or dispatched events, and compares the
 * resulting markup or measured boxes. The editor has no picture tools or paste handling until a
 * test starts them, and that must come before the events or the load they react to.
 */
import { expect, test, vi } from 'vitest'
import '../layout/document.css'
import { insertContent } from '../../richtext/input/insert-content'
import { styleBlocks } from '../../richtext/surface/primitives'
import { press } from '../../richtext/testing'
import type { Editor } from '../editing/editor'
import { startPaste } from '../paste/start-paste'
import { editorWith, htmlOf } from '../testing'
import { picturesHere } from './insert-picture'
import { startPictures } from './selected-picture'

/**
 * Encodes a blank canvas, so that the browser itself makes a valid file of the wanted size. The
 * file's name has no extension; only its type tells the kind.
 */
async function pictureFile(width: number, height: number, type: string): Promise<File> {
  const canvas = document.createElement('canvas')
  Object.assign(canvas, { width, height })
  const blob = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, type))
  return new File([blob as Blob], 'rasm', { type })
}

const pictureIn = (editor: Editor) => editor.root.querySelector('img') as HTMLImageElement

// Stored size and shown width have separate limits. The photo, 4000 wide, is over MAX_WIDTH and is
// redrawn at 1600 by 3000 × 1600 / 4000 = 1200, yet stands 602px wide, the room between the
// margins. The small picture is under both limits and keeps its 300.
test.each([
  ['a photo', 'image/jpeg', 4000, 3000, [1600, 1200, 'image/jpeg', '602px']],
  ['a drawing', 'image/png', 2000, 10, [1600, 8, 'image/png', '602px']],
  ['a small picture', 'image/png', 300, 200, [300, 200, 'image/png', '300px']],
])('%s comes in no larger than paper needs', async (_, type, width, height, result) => {
  const editor = editorWith('<p>a|b</p>')
  await picturesHere(editor)(await pictureFile(width, height, type))
  const picture = pictureIn(editor)
  // Before it is decoded, a picture may still report a natural width of 0.
  await picture.decode()
  const storedType = /^data:([^;]+)/.exec(picture.src)?.[1]
  expect([picture.naturalWidth, picture.naturalHeight, storedType, picture.style.width]).toEqual(result)
  expect(editor.root.textContent).toBe('ab')
})

// The SVG is wider than MAX_WIDTH but must come through byte for byte. The second file only claims
// to be a PNG: nothing can be drawn from it, so one picture remains.
test('a drawing of lines is kept as it is, however wide; what is no picture is left out', async () => {
  const editor = editorWith('<p>|</p>')
  const svg = '<svg xmlns="http://www.w3.org/2000/svg" width="2400" height="9"/>'
  await picturesHere(editor)(new File([svg], 'a.svg', { type: 'image/svg+xml' }))
  await picturesHere(editor)(new File(['x'], 'b.png', { type: 'image/png' }))
  expect(pictureIn(editor).src).toBe(`data:image/svg+xml;base64,${btoa(svg)}`)
  expect(editor.root.querySelectorAll('img')).toHaveLength(1)
})

test('pictures come to where they were asked for, and who types by then goes on at his place', async () => {
  const editor = editorWith('<p>a|</p>')
  // Typed rather than written in the markup, because the browser rewrites such a space when a word
  // follows, which shifts the remembered place.
  document.execCommand('insertText', false, ' ')
  const file = await pictureFile(30, 20, 'image/png')
  // One function for both files: it remembers the place behind the picture it put in last, which
  // keeps the two in order.
  const put = picturesHere(editor)
  for (const word of ['bir', 'ikki']) {
    // Awaited only after the word is typed, so that the typing falls into the time of reading.
    const inserted = put(file)
    document.execCommand('insertText', false, word)
    await inserted
  }
  document.execCommand('insertText', false, '.')
  expect(htmlOf(editor).replace(/<img[^>]*>/g, '*')).toBe('<p>a **birikki.|</p>')
})

test('a picture typed behind a space may stand on the next line without the word before it', async () => {
  const editor = editorWith('<p>Rasm:|</p>')
  document.execCommand('insertText', false, ' ')
  await picturesHere(editor)(await pictureFile(30, 20, 'image/png'))
  // An ordinary space is expected; a no-break one would tie the picture to the word.
  expect(editor.root.textContent).toBe('Rasm: ')
})

const dot = 'data:image/gif;base64,R0lGODlhAQABAAAAACw='

/**
 * The press has to bubble, as the listener sits on the root of the editor.
 */
function selectPicture(editor: Editor): HTMLImageElement {
  startPictures(editor)
  const picture = pictureIn(editor)
  picture.dispatchEvent(new MouseEvent('mousedown', { bubbles: true }))
  return picture
}

// The way of the pointer is divided by the zoom: at 0.5, 100 px on the screen add 200 to the 200.
// At 2, -1000 px would give 200 - 500 = -300, which is held at 16; the last row stops at the width
// of the text.
test.each([
  [1, 100, '300px'],
  [0.5, 100, '400px'],
  [2, -1000, '16px'],
  [1, 1000, '602px'],
])('at zoom %s a drag of %s px makes a picture of 200 px %s wide', (zoom, way, width) => {
  const editor = editorWith(`<p><img src="${dot}" style="width:200px;height:50px"></p>`)
  editor.zoom = zoom
  // The handle's code measures the picture on the screen and divides by the zoom. Without the real
  // scaling, a zoom of 0.5 would make it start from 400 instead of 200.
  editor.root.style.transform = `scale(${zoom})`
  const picture = selectPicture(editor)
  const handle = document.querySelector('#imgHandle') as HTMLElement
  // The browser's own method throws for a pointer that isn't really there.
  handle.setPointerCapture = () => {}
  for (const [type, clientX] of [
    ['pointerdown', 50],
    ['pointermove', 50 + way],
    ['pointerup', 50 + way],
  ] as const)
    handle.dispatchEvent(new PointerEvent(type, { clientX, bubbles: true }))
  // The height has to be gone too, or the picture would lose its shape.
  expect(picture.getAttribute('style')).toBe(`width: ${width};`)
})

// The selection begins in the first paragraph, which has to come out untouched each time.
test('whatever is done after a click on a picture means the picture, wherever the caret was', () => {
  const done = (act: (editor: Editor) => void) => {
    const editor = editorWith(`<p>[a]</p><p>b<img src="${dot}">c</p>`)
    selectPicture(editor)
    act(editor)
    return editor.html().replace(/<img[^>]*>/, 'IMG')
  }
  const key = (name: string) => (editor: Editor) =>
    void editor.root.dispatchEvent(
      new KeyboardEvent('keydown', { key: name, bubbles: true, cancelable: true }),
    )
  // The first three work on the selection that the press puts around the picture. Delete and cut
  // go through the handlers that remove the selected picture.
  expect([
    done(editor => press(editor, 'insertText', 'x')),
    done(editor => insertContent(editor, '<p><b>x</b></p>')),
    done(editor => styleBlocks(editor, block => void (block.style.textAlign = 'center'))),
    done(key('Delete')),
    done(
      editor =>
        void editor.root.dispatchEvent(
          new ClipboardEvent('cut', { clipboardData: new DataTransfer(), bubbles: true }),
        ),
    ),
  ]).toEqual([
    '<p>a</p><p>bxc</p>',
    '<p>a</p><p>b<b>x</b>c</p>',
    '<p>a</p><p style="text-align: center;">bIMGc</p>',
    '<p>a</p><p>bc</p>',
    '<p>a</p><p>bc</p>',
  ])
})

/**
 * Its own sides are equal, unlike any shape below, so falling back on them would fail the test.
 */
const square = `data:image/svg+xml;base64,${btoa('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')}`

test.each([
  ['wider than its cell', 'width:450px;height:300px', 300 / 450],
  ['higher than the page', 'width:500px;height:5000px', 10],
  ['beside text', 'float:left;width:640px;height:200px', 200 / 640],
])('a picture %s keeps its shape', async (_, style, shape) => {
  const editor = editorWith('<p></p>')
  // Has to listen before the table is loaded: on load, the height in the style gives way to a
  // shape.
  startPictures(editor)
  editor.root.style.setProperty('--ch', '900px')
  editor.load(
    `<table style="width:253px"><tbody><tr><td><img src="${square}" style="${style}"></td></tr></tbody></table>`,
  )
  const picture = pictureIn(editor)
  await picture.decode()
  const { width, height } = picture.getBoundingClientRect()
  expect(width).toBeLessThanOrEqual(253)
  expect(height / width).toBeCloseTo(shape, 1)
})

test('pictures, HTML and text of the document itself are dropped where the pointer is', async () => {
  const editor = editorWith('<p>|ab</p>')
  startPaste(editor)
  // The drop lands 60 px into the paragraph, beyond its two letters, hence at the end of the line.
  const { left, top } = (editor.root.firstElementChild as Element).getBoundingClientRect()
  const drop = (dataTransfer: DataTransfer) => {
    const event = new DragEvent('drop', {
      dataTransfer,
      clientX: left + 60,
      clientY: top + 5,
      bubbles: true,
      cancelable: true,
    })
    editor.root.dispatchEvent(event)
    return event.defaultPrevented
  }
  const html = new DataTransfer()
  html.setData('text/html', '<b onclick="x()">c</b>')
  drop(html)
  expect(htmlOf(editor)).toBe('<p>ab<b>c|</b></p>')
  const files = new DataTransfer()
  files.items.add(await pictureFile(20, 20, 'image/png'))
  drop(files)
  // The drop returns before the file is read and its picture inserted.
  await vi.waitUntil(() => pictureIn(editor))

  editor.open('<p>ab</p><p><b>cde</b></p><p>f</p>', editor.settings)
  const f = editor.root.lastElementChild
  // Reaches from behind "c" to the start of the last paragraph, which must survive the move whole.
  getSelection()?.setBaseAndExtent(editor.root.querySelector('b')?.firstChild as Text, 1, f as Element, 0)
  editor.root.dispatchEvent(new DragEvent('dragstart', { bubbles: true }))
  // The data still holds "c", but after a dragstart in the document its own selection, "de", is
  // what moves.
  drop(html)
  expect(htmlOf(editor)).toBe('<p>ab<b>de|</b></p><p><b>c</b></p><p>f</p>')
  // A single undo takes back both the removal and the insertion.
  editor.undo()
  expect(editor.html()).toBe('<p>ab</p><p><b>cde</b></p><p>f</p>')
})
