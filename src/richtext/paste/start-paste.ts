// What comes into the document by paste and by drop. HTML is reduced to the document's own dialect, whichever
// way it came.
import { h } from '../../shell/base/dom'
import { letter, mod } from '../../shell/input/keys'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { endsParagraph, readForeignHtml } from '../foreign/read-html'
import { insertCopy, insertText } from '../input/insert-content'
import { inEditor } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { asCopy } from './copied-marks'
import { moveSelected } from './move-text'
import { startWholeParagraphs } from './whole-paragraphs'

/** After Ctrl+Shift+V the browser's paste event follows within this time, in ms. */
const PLAIN_PASTE = 400

export interface Takers {
  /** Works on pasted HTML as it came, before it is reduced to what a text can hold. */
  prepare?: (source: Document) => void
  /** Readies clean markup that is about to come in: marks that the text has already need names of their own. */
  rename?: (html: string) => string
  /** Gives what takes pictures, one after the other, to where the caret is now. Without it pictures stay outside. */
  pictures?: () => (file: File) => unknown
  /**
   * Takes clean content in a way of its own, such as cells into a table. False leaves it to the text. `whole`: its last
   * paragraph comes with its end.
   */
  html?: (html: string, whole: boolean) => boolean
}

export function startPaste(surface: TextSurface, takers: Takers = {}): void {
  const { root, signal } = surface
  startWholeParagraphs(surface)
  let plainUntil = 0
  let moving = false

  document.addEventListener(
    'keydown',
    event => {
      if (mod(event) && event.shiftKey && !event.altKey && letter(event) === 'v')
        plainUntil = event.timeStamp + PLAIN_PASTE
    },
    { capture: true, signal },
  )
  root.addEventListener(
    'paste',
    event => {
      if (event.defaultPrevented || !event.clipboardData) return
      const plain = event.timeStamp < plainUntil
      plainUntil = 0
      event.preventDefault()
      take(surface, takers, event.clipboardData, plain)
    },
    { signal },
  )

  root.addEventListener(
    'dragstart',
    () => {
      moving = true
    },
    { signal },
  )
  document.addEventListener(
    'dragend',
    () => {
      moving = false
    },
    { signal },
  )
  root.addEventListener(
    'dragover',
    event => {
      // Without it a dropped file would open in place of the document.
      if (event.dataTransfer?.types.includes('Files') && !moving) event.preventDefault()
    },
    { signal },
  )
  root.addEventListener(
    'drop',
    event => {
      if (event.defaultPrevented || !event.dataTransfer) return
      event.preventDefault()
      const place = caretAt(event.clientX, event.clientY)
      const isHere = place && inEditor(surface, place.startContainer)
      if (moving)
        return isHere
          ? moveSelected(surface, place, event.ctrlKey || event.altKey, renamed(surface, takers))
          : undefined
      if (isHere) surface.lastRange = place
      // A picture dragged out of a web page comes with an address too; the picture itself is there offline.
      const pictures = takers.pictures ? picturesIn(event.dataTransfer) : []
      if (pictures.length > 0) void takePictures(takers, pictures)
      else if (event.dataTransfer.files.length > 0)
        toast(_t('Bu yerga faqat rasm tashlash mumkin. Hujjatni «Fayl → Ochish» bilan oching.'), 5000)
      else take(surface, takers, event.dataTransfer)
    },
    { signal },
  )
}

const renamed =
  ({ root }: TextSurface, { rename = html => html }: Takers) =>
  (html: string): string =>
    asCopy(root, rename(html))

/** Puts the best of what is offered into the document: HTML, else pictures, else text. */
function take(surface: TextSurface, takers: Takers, data: DataTransfer, plain = false): void {
  if (!surface.root.isContentEditable) return
  const source = plain ? '' : data.getData('text/html')
  const html = renamed(surface, takers)(readForeignHtml(surface, source, takers.prepare))
  const pictures = takers.pictures && !plain ? picturesIn(data) : []
  const text = data.getData('text/plain')
  // A picture copied from a web page comes with its address too, from where it may not be given away.
  if (pictures.length > 0 && (!html || isPictureAlone(html))) void takePictures(takers, pictures)
  else if (html) {
    const whole = endsParagraph(source)
    takers.html?.(html, whole) || insertCopy(surface, html, whole)
    if (takers.pictures && hasMissingPictures(source))
      toast(_t('Matndagi rasmlar nusxa bilan kelmadi. Ularni bittadan nusxalang.'), 6000)
  } else if (text) insertText(surface, text)
}

const picturesIn = (data: DataTransfer) => [...data.files].filter(file => file.type.startsWith('image/'))

/** One after the other, each behind the last one. */
async function takePictures({ pictures }: Takers, files: readonly File[]): Promise<void> {
  const take = pictures?.()
  for (const file of files) await take?.(file)
}

function isPictureAlone(html: string): boolean {
  const { content } = h('template', { html })
  const [picture, other] = content.querySelectorAll('img')
  return !other && !content.textContent?.trim() && /^https?:/i.test(picture?.getAttribute('src') ?? '')
}

/** Word processors name files on the disk of the user, which no page may read. */
const hasMissingPictures = (html: string): boolean =>
  /<img\b/i.test(html) &&
  [...new DOMParser().parseFromString(html, 'text/html').images].some(picture =>
    /^(file|cid|webkit-fake-url):/i.test(picture.getAttribute('src') ?? ''),
  )

/** The place in the text under a point of the window; browsers know it by two names. */
function caretAt(x: number, y: number): Range | null {
  if (document.caretRangeFromPoint) return document.caretRangeFromPoint(x, y)
  const place = document.caretPositionFromPoint(x, y)
  if (!place) return null
  const range = document.createRange()
  range.setStart(place.offsetNode, place.offset)
  return range
}
