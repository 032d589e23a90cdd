// Marks without a pointer: Enter puts what is in the hand onto the middle of the page in view, arrows move the selected
// mark, with Shift they size it, and Enter writes in it.
import { $ } from '../../../shell/base/dom'
import { isReading } from '../../../shell/input/phone-layout'
import { isTyping } from '../../screen/commands'
import { withinPage } from '../drawing/on-pages'
import { boxOf, moved, resized } from '../drawing/place'
import type { SeenBox } from '../drawing/shapes'
import type { MarkEditor } from '../editor'
import { isWritten, kindOf } from '../kinds/kinds'
import type { Comments } from '../text/comments'
import type { Tap, TextFields } from '../text/text-field'
import { placeMark } from './place-mark'
import { toolOf } from './tools'

/** In points of the page. */
const STEP = 6
const ARROWS: ReadonlyMap<string, readonly [number, number]> = new Map([
  ['ArrowLeft', [-STEP, 0]],
  ['ArrowRight', [STEP, 0]],
  ['ArrowUp', [0, -STEP]],
  ['ArrowDown', [0, STEP]],
])

const isSamePlace = (one: SeenBox, other: SeenBox): boolean =>
  (['x', 'y', 'width', 'height'] as const).every(side => Math.abs(one[side] - other[side]) < 0.1)

export function startMarkKeys(editor: MarkEditor, fields: TextFields, comments: Comments): void {
  const { screen } = editor
  const { area, view } = screen
  const isPlacing = () => toolOf(editor.tool)?.hand === 'place'

  /** The middle of what is seen of the page that takes the most of the window. */
  function middle(): Tap | undefined {
    const page = view.pages[view.current - 1]
    if (!page) return undefined
    const [own, room] = [page.element.getBoundingClientRect(), area.getBoundingClientRect()]
    const between = (from: number, to: number, least: number, most: number) =>
      (Math.max(from, least) + Math.min(to, most)) / 2
    return {
      page,
      x: (between(own.left, own.right, room.left, room.right) - own.left) / view.scale,
      y: (between(own.top, own.bottom, room.top, room.bottom) - own.top) / view.scale,
    }
  }

  function press({ key, shiftKey }: KeyboardEvent): boolean {
    const place = key === 'Enter' && isPlacing() ? middle() : undefined
    if (place) {
      placeMark(editor, place, fields, comments)
      return true
    }
    const mark = editor.selected
    const page = mark && view.pages[mark.page - 1]
    if (!mark || !page) return false
    if (key === 'Enter') {
      if (isWritten(mark)) fields.edit(mark)
      else comments.open(mark.id)
      return true
    }
    const arrow = ARROWS.get(key)
    if (!arrow || (shiftKey && !kindOf(mark).grows)) return false
    const shape = view.shapeOf(page)
    const next = shiftKey ? resized(mark, shape, ...arrow) : withinPage(moved(mark, shape, ...arrow), shape)
    // At the edge of the page, or on a text, it stays: that is no step.
    return isSamePlace(boxOf(mark, shape), boxOf(next, shape)) || editor.replace(next)
  }

  // Who took a tool by keyboard goes on with the page; its button would take the next Enter.
  screen.on('chosen', () => {
    if (isPlacing() && document.activeElement instanceof HTMLButtonElement && !$('.modal-back'))
      area.focus({ preventScroll: true })
  })
  document.addEventListener(
    'keydown',
    event => {
      const { target, ctrlKey, altKey, metaKey, isComposing } = event
      if (
        isComposing ||
        ctrlKey ||
        altKey ||
        metaKey ||
        isReading() ||
        isTyping(event) ||
        $('.modal-back, .menu')
      )
        return
      if (target instanceof HTMLButtonElement || !press(event)) return
      event.preventDefault()
      event.stopImmediatePropagation()
    },
    true,
  )
}
