// What comes into the document by paste and by drop. HTML is reduced to the document's own dialect, whichever
// way it came; moves inside the document are the browser's.
import { letter, mod } from '../../shell/input/keys'
import type { Editor } from '../../wordproc/editing/editor'
import { inEditor } from '../surface/primitives'
import { insertPicture } from '../../wordproc/pictures/insert-picture'
import { fillCells } from '../../wordproc/tables/fill-cells'
import { readForeignHtml } from '../foreign/read-html'
import { insertContent, insertText } from '../input/insert-content'

/** After Ctrl+Shift+V the browser's paste event follows within this time, in ms. */
const PLAIN_PASTE = 400

export function startPaste(editor: Editor): void {
  const { root } = editor
  let plainUntil = 0
  let moving = false

  document.addEventListener(
    'keydown',
    event => {
      if (mod(event) && event.shiftKey && !event.altKey && letter(event) === 'v')
        plainUntil = event.timeStamp + PLAIN_PASTE
    },
    true,
  )
  root.addEventListener('paste', event => {
    if (event.defaultPrevented || !event.clipboardData) return
    const plain = event.timeStamp < plainUntil
    plainUntil = 0
    event.preventDefault()
    take(editor, event.clipboardData, plain)
  })

  root.addEventListener('dragstart', () => {
    moving = true
  })
  document.addEventListener('dragend', () => {
    moving = false
  })
  root.addEventListener('dragover', event => {
    // Without it a dropped file would open in place of the document.
    if (event.dataTransfer?.types.includes('Files') && !moving) event.preventDefault()
  })
  root.addEventListener('drop', event => {
    if (moving || event.defaultPrevented || !event.dataTransfer) return
    event.preventDefault()
    const place = caretAt(event.clientX, event.clientY)
    if (place && inEditor(editor, place.startContainer)) editor.lastRange = place
    // A picture dragged out of a web page comes with an address too; the picture itself is there offline.
    const picture = pictureIn(event.dataTransfer)
    if (picture) void insertPicture(editor, picture)
    else take(editor, event.dataTransfer)
  })
}

/** Puts the best of what is offered into the document: HTML, else a picture, else text. */
function take(editor: Editor, data: DataTransfer, plain = false): void {
  if (!editor.root.isContentEditable) return
  const text = data.getData('text/plain')
  const html = plain ? '' : readForeignHtml(editor, data.getData('text/html'))
  const picture = pictureIn(data)
  if (html) fillCells(editor, html) || insertContent(editor, html)
  else if (picture && !plain) void insertPicture(editor, picture)
  else if (text) insertText(editor, text)
}

const pictureIn = (data: DataTransfer) => [...data.files].find(file => file.type.startsWith('image/'))

/** The place in the text under a point of the window; browsers know it by two names. */
function caretAt(x: number, y: number): Range | null {
  if (document.caretRangeFromPoint) return document.caretRangeFromPoint(x, y)
  const place = document.caretPositionFromPoint(x, y)
  if (!place) return null
  const range = document.createRange()
  range.setStart(place.offsetNode, place.offset)
  return range
}
