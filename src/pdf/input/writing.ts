// Writing on a phone: a page in its width is too small to read what one types. While a field of a form or a text of one's own
// has the focus the page is closer, and afterwards it is as it was.
import { LEGIBLE, letterSize } from '../../shell/input/legible'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import type { PdfScreen } from '../screen/screen'
import type { Zoom } from '../view/column'
import { zoomOf } from '../view/view-commands'

const FIELDS = '.mark-field, .annotationLayer :is(input, textarea, select)'
const TICKS = '[type="checkbox"], [type="radio"]'
/** A tick that one can hit, in px. */
const TICKABLE = 22
const MOST = 4
/** What stands before the field stays in sight. */
const BEFORE = 24
/** From one field to the next the page stays as it is, in ms. */
const NEXT = 250

export function startWriting(screen: PdfScreen): void {
  const { area, view } = screen
  let before: { zoom: Zoom; closer: Zoom } | undefined
  let timer = 0

  const fieldIn = (target: EventTarget | null) =>
    target instanceof HTMLElement && target.matches(FIELDS) ? target : undefined

  function comeCloser(field: HTMLElement): void {
    const isTick = field.matches(TICKS)
    const closer = isTick ? TICKABLE / field.clientHeight : LEGIBLE / letterSize(field)
    if (!(closer > 1.1 && closer < Number.POSITIVE_INFINITY)) return
    const { left, top } = field.getBoundingClientRect()
    const { zoom } = view
    view.setZoom(Math.min(MOST, zoomOf(screen) * closer), { x: left, y: top })
    before = { zoom: before && before.closer === zoom ? before.zoom : zoom, closer: view.zoom }
    area.scrollLeft += field.getBoundingClientRect().left - area.getBoundingClientRect().left - BEFORE
  }

  /** Unless the user has chosen another size meanwhile. */
  function goBack(): void {
    if (!before || fieldIn(document.activeElement)) return
    const { left, top } = area.getBoundingClientRect()
    if (view.zoom === before.closer) view.setZoom(before.zoom, { x: left, y: top + area.clientHeight / 3 })
    before = undefined
  }

  area.addEventListener('focusin', ({ target }) => {
    const field = fieldIn(target)
    if (field && isPhone() && !isReading()) comeCloser(field)
  })
  area.addEventListener('focusout', () => {
    clearTimeout(timer)
    timer = window.setTimeout(goBack, NEXT)
  })
  // The keyboard takes half of the window, and a turned phone has another one: what is written stays in it.
  new ResizeObserver(() => {
    const field = isPhone() && fieldIn(document.activeElement)
    if (!field) return
    const [box, room] = [field.getBoundingClientRect(), area.getBoundingClientRect()]
    if (box.bottom > room.bottom)
      area.scrollTop += Math.min(box.bottom - room.bottom + BEFORE, box.top - room.top - 8)
    if (box.left < room.left || box.right > room.right) area.scrollLeft += box.left - room.left - BEFORE
  }).observe(area)
}
