// Sheets are dragged into their new order: the others make room while the pointer moves. A finger has to rest first,
// since it also scrolls.
import { h } from '../../../shell/base/dom'
import type { Grid } from './grid'
import { moved, type Sheet } from './plan'

/**
 * Stands for a click without any keys held, which picks one sheet and drops the rest.
 */
const ALONE = { shiftKey: false, ctrlKey: false, metaKey: false }
/**
 * Pixels that a pressed pointer may stray before it counts as dragging, and milliseconds that a
 * finger has to rest.
 */
const FAR = 6
const REST = 350
/** Near the edges the list scrolls by itself. */
const EDGE = 70

export interface DragHost {
  sheets(): readonly Sheet[]
  /** Shown while dragging; nothing is kept yet. */
  preview(sheets: readonly Sheet[]): void
  /** Undefined when it was broken off. */
  drop(sheets: readonly Sheet[] | undefined): void
}

/** Gives a function that breaks off a drag: true when there was one. */
export function startDragging(grid: Grid, area: HTMLElement, host: DragHost): () => boolean {
  let drag:
    | { before: readonly Sheet[]; now: readonly Sheet[]; ghost: HTMLElement; dx: number; dy: number }
    | undefined
  // Set from the pointer going down until end is called, while drag exists only once a sheet is
  // lifted. A press without a drag is still open: it may become a click, a drag or scrolling.
  let press: { id: number; pointer: number; x: number; y: number; timer: number } | undefined
  let pointer = { x: 0, y: 0 }

  // Dragging a picked sheet takes all picked ones along; dragging another picks that one alone
  // first. The ghost is a copy of the canvas, since the original stays in its cell.
  function lift(id: number): void {
    const cell = grid.element.querySelector<HTMLElement>(`[data-id="${id}"]`)
    const surface = cell?.querySelector('canvas')
    if (!cell) return
    if (!grid.picked.has(id)) grid.choose(id, ALONE)
    const box = (surface ?? cell).getBoundingClientRect()
    const picture = h('canvas', {
      class: 'org-lifted',
      width: surface?.width ?? 1,
      height: surface?.height ?? 1,
    })
    if (surface) picture.getContext('2d')?.drawImage(surface, 0, 0)
    const count = grid.picked.size
    const ghost = h(
      'div',
      { class: 'org-ghost', style: { width: `${box.width}px`, height: `${box.height}px` } },
      picture,
      count > 1 && h('span', null, count),
    )
    area.append(ghost)
    // The sheet itself leaves its place, and would take the pointer with it.
    if (press) area.setPointerCapture(press.pointer)
    area.classList.add('org-dragging')
    const sheets = host.sheets()
    // Keeps the distance from the pointer to the corner of the picture, so that the ghost doesn't
    // jump when it is lifted.
    drag = { before: sheets, now: sheets, ghost, dx: pointer.x - box.left, dy: pointer.y - box.top }
    follow()
    requestAnimationFrame(scroll)
  }

  function follow(): void {
    if (!drag) return
    drag.ghost.style.translate = `${pointer.x - drag.dx}px ${pointer.y - drag.dy}px`
    const over = grid.cellAt(pointer.x, pointer.y)
    const at = over ? drag.now.findIndex(({ id }) => `${id}` === over.dataset.id) : -1
    const here = drag.now[at]
    // Between cells the index is -1 and there is no sheet. Over a picked sheet nothing changes
    // either, so a pointer at rest on the moved ones doesn't shift them again.
    if (!here || grid.picked.has(here.id)) return
    const first = drag.now.findIndex(({ id }) => grid.picked.has(id))
    // Before the first picked sheet the index is used as it is. Further on, the picked sheets are
    // taken off: two picked and the pointer at index 5 give 5 - 2 + 1 = 4.
    drag.now = moved(drag.now, grid.picked, at < first ? at : at - grid.picked.size + 1)
    host.preview(drag.now)
  }

  // Runs once per frame until the drag is over. After scrolling, other sheets lie under a pointer
  // that hasn't moved, so the order is worked out again.
  function scroll(): void {
    if (!drag) return
    const { top, bottom } = area.getBoundingClientRect()
    const by = pointer.y < top + EDGE ? -12 : pointer.y > bottom - EDGE ? 12 : 0
    if (by) {
      area.scrollTop += by
      follow()
    }
    requestAnimationFrame(scroll)
  }

  // The one way out for clicks, drops and broken-off drags. The state is cleared before the host
  // is told, so a call from within drop finds no drag. A drag that changed nothing is reported
  // like one broken off.
  function end(keep: boolean): boolean {
    clearTimeout(press?.timer)
    press = undefined
    if (!drag) return false
    const { before, now, ghost } = drag
    drag = undefined
    ghost.remove()
    area.classList.remove('org-dragging')
    host.drop(keep && now !== before ? now : undefined)
    return true
  }

  grid.element.addEventListener('pointerdown', event => {
    const cell = (event.target as Element).closest<HTMLElement>('.org-cell')
    if (!cell || event.button !== 0 || !event.isPrimary) return
    pointer = { x: event.clientX, y: event.clientY }
    const id = Number(cell.dataset.id)
    // Only a finger has to wait. For a mouse or pen the timer is 0, which clearTimeout ignores,
    // and the distance moved decides in move.
    const timer = event.pointerType === 'touch' ? window.setTimeout(lift, REST, id) : 0
    press = { id, pointer: event.pointerId, ...pointer, timer }
  })
  const move = (event: PointerEvent) => {
    if (!press) return
    pointer = { x: event.clientX, y: event.clientY }
    if (drag) return follow()
    if (Math.hypot(pointer.x - press.x, pointer.y - press.y) < FAR) return
    // A finger that moves before its time is up wants to scroll, so the press and its timer are
    // dropped.
    if (event.pointerType === 'touch') end(false)
    else lift(press.id)
  }
  area.addEventListener('pointermove', move)
  area.addEventListener('pointerup', event => {
    // Remembered first, since end clears it. What was neither a drag nor already given up was a
    // click.
    const pressed = press
    if (end(true) || !pressed) return
    grid.choose(pressed.id, event)
  })
  area.addEventListener('pointercancel', () => end(false))
  // A finger that has lifted a sheet doesn't scroll.
  area.addEventListener('touchmove', event => drag && event.preventDefault(), { passive: false })
  // A finger resting on a sheet would otherwise open the browser's menu in the middle of lifting
  // it.
  area.addEventListener('contextmenu', event => press && event.preventDefault())
  return () => end(false)
}
