// The zoom of the page on the screen. The page is drawn larger or smaller, not laid out anew: lines and pages
// break alike at every zoom.
import { showZoom, type Zoomable } from '../../editor/zoom'
import { type PageSettings, pageDims } from '../../richtext/model/page-settings'
import type { Editor } from '../editing/editor'

const MIN = 0.5
const MAX = 2
const STEP = 0.1
/** Windows below this width are phones. There the whole width of a page is seen at first, however small. */
const PHONE = 600
const SMALLEST = 0.25
/** Room beside the page when it is fitted to the window, in px. */
const BESIDE = 60

export function setZoom(editor: Editor, zoom: number): void {
  showAt(editor, zoom)
  fitFrame(editor)
}

/** For a text that is about to come: the frame is fitted to it before it is drawn. */
export function openAtZoom(editor: Editor, zoom: number): void {
  showAt(editor, zoom)
  requestAnimationFrame(() => fitFrame(editor))
}

function showAt(editor: Editor, zoom: number): void {
  editor.zoom = Math.round(zoom * 100) / 100
  editor.wrap.classList.toggle('zoomed', editor.zoom !== 1)
  editor.wrap.style.setProperty('--zoom', `${editor.zoom}`)
  showZoom(editor.zoom)
}

/** Drawing the page larger takes no room by itself: the frame around it has the size that is seen. */
function fitFrame({ wrap, zoom }: Editor): void {
  const frame = wrap.parentElement
  if (!frame) return
  frame.style.setProperty('--seen-width', `${wrap.offsetWidth * zoom}px`)
  frame.style.setProperty('--seen-height', `${wrap.offsetHeight * zoom}px`)
}

const within = (zoom: number, min = MIN) => Math.min(MAX, Math.max(min, zoom))

/** True size where the page fits beside some desk, else as wide as the window. */
export function firstZoom({ desk }: Editor, settings: PageSettings): number {
  const [width] = pageDims(settings)
  if (desk.clientWidth >= width + 40) return 1
  return within((desk.clientWidth - 30) / width, desk.clientWidth < PHONE ? SMALLEST : MIN)
}

/** As wide as the window allows. */
export function zoomToWidth(editor: Editor): void {
  setZoom(editor, within((editor.desk.clientWidth - BESIDE) / pageDims(editor.settings)[0]))
}

/** What the frame zooms with. */
export function pageZoom(editor: Editor): Zoomable {
  new ResizeObserver(() => fitFrame(editor)).observe(editor.wrap)
  return {
    area: editor.desk,
    zoom: () => editor.zoom,
    setZoom: zoom => setZoom(editor, zoom),
    // A page that was fitted to a phone is smaller than the smallest step.
    step: direction => setZoom(editor, within(editor.zoom + direction * STEP, Math.min(MIN, editor.zoom))),
  }
}
