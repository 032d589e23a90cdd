// Finds the place of a new field: a rectangle drawn on a page, or a click. Meanwhile no other tool hears the pointer.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import type { PdfScreen } from '../screen/screen'
import { toPage, toSeen } from '../view/geometry'
import type { PageBox } from '../view/view'
import { type FieldKind, KINDS } from './kinds'
import type { FieldBox } from './write-fields'

/** In points: what is narrower or lower was a click. */
const LEAST = 6

export interface Placed {
  page: number
  box: FieldBox
}

/** Resolves to null when it was broken off; `stop` does that. */
export function placeField(
  screen: PdfScreen,
  kind: FieldKind,
): { placed: Promise<Placed | null>; stop(): void } {
  const { area, view } = screen
  const listening = new AbortController()
  // Capturing lets these listeners on the area run before those of the elements inside it, and the
  // one signal takes them all off at once.
  const options = { capture: true, signal: listening.signal }
  let start: { page: PageBox; x: number; y: number; live: HTMLElement } | undefined
  // Does nothing until the promise below hands over its `resolve`. That happens before
  // `placeField` returns, so `stop` has something to settle.
  let finish: (placed: Placed | null) => void = () => {}
  const hint = h(
    'div',
    { class: 'tool-chip no-print', id: 'fieldHint', role: 'status' },
    h('span', null, _t('Maydon joyini sichqoncha yoki barmoq bilan belgilang')),
    h('button', { type: 'button', class: 'btn', onclick: () => end(null) }, _t('Bekor qilish')),
  )
  document.body.append(hint)
  area.classList.add('placing-field')

  // Each way out passes here: a finished drawing, Escape, the button, a cancelled pointer and
  // `stop`. A second call does no harm, since the promise keeps its first result.
  function end(placed: Placed | null): void {
    listening.abort()
    hint.remove()
    start?.live.remove()
    area.classList.remove('placing-field')
    finish(placed)
  }

  const own = (event: Event) => {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  /** Kept on the page where it began. */
  const held = ({ clientX, clientY }: PointerEvent, { element }: PageBox) => {
    // A pointer beyond the edge counts as being on it: with the right edge at 600, an x of 640
    // becomes 600.
    const { left, right, top, bottom } = element.getBoundingClientRect()
    return { x: Math.min(right, Math.max(left, clientX)), y: Math.min(bottom, Math.max(top, clientY)) }
  }

  area.addEventListener(
    'pointerdown',
    event => {
      const page = view.pageAt({ x: event.clientX, y: event.clientY })
      // Other buttons, further fingers and presses beside the pages are left alone, and `start`
      // stays as it is.
      if (event.button !== 0 || !event.isPrimary || !page) return
      own(event)
      const live = h('div', { class: 'field-live' })
      page.element.append(live)
      start = { page, x: event.clientX, y: event.clientY, live }
      // Moves and the release keep coming to the area even when the pointer leaves it.
      area.setPointerCapture(event.pointerId)
    },
    options,
  )
  area.addEventListener(
    'pointermove',
    event => {
      if (!start) return
      own(event)
      const { x, y } = held(event, start.page)
      const { left, top } = start.page.element.getBoundingClientRect()
      // The frame lies inside the page element, so its place counts from the page's corner. With
      // the page at 100, a start at 250 and the pointer at 180, it gets a left of 80 and a width
      // of 70.
      Object.assign(start.live.style, {
        left: `${Math.min(x, start.x) - left}px`,
        top: `${Math.min(y, start.y) - top}px`,
        width: `${Math.abs(x - start.x)}px`,
        height: `${Math.abs(y - start.y)}px`,
      })
    },
    options,
  )
  area.addEventListener(
    'pointerup',
    event => {
      if (!start) return
      own(event)
      const { page } = start
      const from = view.pointAt(start, page)
      const to = view.pointAt(held(event, page), page)
      if (!from || !to) return end(null)
      // One short side is enough: a stroke 200 points wide and 4 high is a click too, and the
      // field gets the usual size of its kind.
      const isClick = Math.abs(to.x - from.x) < LEAST || Math.abs(to.y - from.y) < LEAST
      const [x, y] = isClick ? cornerOf(page, kind, from.x, from.y) : [to.x, to.y]
      end({ page: page.n, box: [from.x, from.y, x, y] })
    },
    options,
  )
  area.addEventListener('pointercancel', () => end(null), options)
  // Fingers would scroll the pages.
  area.addEventListener('touchstart', own, { ...options, passive: false })
  // Listens on the window, so Escape works wherever the focus is.
  addEventListener(
    'keydown',
    event => {
      if (event.key !== 'Escape') return
      own(event)
      end(null)
    },
    options,
  )
  const placed = new Promise<Placed | null>(resolve => {
    finish = resolve
  })
  return { placed, stop: () => end(null) }
}

/** The corner across from a click, which is the upper left one of the page as it is read. */
function cornerOf({ shape }: PageBox, kind: FieldKind, x: number, y: number): [x: number, y: number] {
  const { width, height } = KINDS[kind]
  // The size is added in the directions the reader sees and then turned back into those of the
  // file. On a page turned by 90 a text field of 180 by 18 thus comes out 18 wide and 180 high in
  // the file.
  const [left, top] = toSeen(shape, x, y, 1)
  return toPage(shape, left + width, top + height, 1)
}
