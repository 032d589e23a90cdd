// Texts for tests, written as markup with the caret at "|" or the selection between "[" and "]".
import { createSurface } from './create-surface'
import type { TextSurface } from './surface/text-surface'

/** A surface on the page with this text. */
export function textWith(html: string): TextSurface
/** The same with an editor that stands on a surface. */
export function textWith<Surface extends TextSurface>(
  html: string,
  create: (root: HTMLElement) => Surface,
): Surface
export function textWith(
  html: string,
  create: (root: HTMLElement) => TextSurface = root => createSurface({ root, desk: document.body }),
): TextSurface {
  const root = document.createElement('div')
  root.className = 'page'
  root.contentEditable = 'true'
  document.body.replaceChildren(root)
  const surface = create(root)
  surface.load(html)
  const start = takeMark(root, '|') ?? takeMark(root, '[')
  const end = takeMark(root, ']') ?? start
  if (start && end) {
    const range = document.createRange()
    range.setStart(...start)
    range.setEnd(...end)
    surface.lastRange = range
    surface.restoreSel()
  }
  return surface
}

/** The text as markup, with "|" at the caret. */
export function htmlOf(surface: TextSurface): string {
  const caret = surface.lastRange?.cloneRange()
  const mark = document.createTextNode('|')
  caret?.insertNode(mark)
  const html = surface.root.innerHTML
  mark.remove()
  return html
}

function takeMark(root: Node, sign: string): [Node, number] | undefined {
  const texts = document.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  for (let node = texts.nextNode(); node; node = texts.nextNode()) {
    const text = node as Text
    const offset = text.data.indexOf(sign)
    if (offset < 0) continue
    text.deleteData(offset, 1)
    if (text.length) return [text, offset]
    const parent = text.parentNode as Node
    const place = [...parent.childNodes].indexOf(text)
    text.remove()
    return [parent, place]
  }
  return undefined
}

/** What a key does: the browser announces it, then changes the text unless somebody has done it. */
export function press({ root }: TextSurface, inputType: string, data: string | null = null): void {
  const event = new InputEvent('beforeinput', { inputType, data, bubbles: true, cancelable: true })
  if (!root.dispatchEvent(event)) return
  if (inputType === 'deleteContentBackward') document.execCommand('delete')
  else if (inputType === 'deleteContentForward') document.execCommand('forwardDelete')
  else document.execCommand(inputType, false, data ?? undefined)
}
