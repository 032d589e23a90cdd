// Moving through a menu by keyboard: arrows go to the nearest control in their direction, so rows and grids
// of swatches need no code of their own; letters go to the next row that begins with them.
import { controlsIn } from './focus'

type Direction = readonly [x: number, y: number]

const directions: Readonly<Record<string, Direction>> = {
  ArrowUp: [0, -1],
  ArrowDown: [0, 1],
  ArrowLeft: [-1, 0],
  ArrowRight: [1, 0],
}

/** Moves the focus as the key says. False when the key is not for the menu. */
export function moveFocus(menu: HTMLElement, event: KeyboardEvent): boolean {
  if (event.ctrlKey || event.altKey || event.metaKey) return false
  const controls = controlsIn(menu)
  const current = controls.find(control => control === document.activeElement)
  // A field keeps its own keys; only Tab leaves it.
  if (current?.matches('input, select, textarea') && event.key !== 'Tab') return false
  const target = destination(controls, current, event)
  target?.focus()
  return target !== undefined
}

function destination(
  controls: readonly HTMLElement[],
  current: HTMLElement | undefined,
  { key, shiftKey }: KeyboardEvent,
): HTMLElement | undefined {
  const direction = directions[key]
  if (!current) {
    // The focus is still in the editor, where letters and Home belong to the text.
    if (direction?.[0] !== 0) return undefined
    return controls.at(direction[1] > 0 ? 0 : -1)
  }
  const index = controls.indexOf(current)
  if (key === 'Tab') return controls.at((index + (shiftKey ? -1 : 1)) % controls.length)
  if (key === 'Home') return controls[0]
  if (key === 'End') return controls.at(-1)
  if (direction) return nearest(controls, current, direction) ?? around(controls, current, direction)
  if (key.length === 1 && key !== ' ') return byLetter([...controls.slice(index + 1), ...controls], key)
  return undefined
}

/** Measured along the direction first; the sideways distance tells controls of one line apart. */
function nearest(
  controls: readonly HTMLElement[],
  from: HTMLElement,
  [dx, dy]: Direction,
): HTMLElement | undefined {
  const start = from.getBoundingClientRect()
  let best: HTMLElement | undefined
  let shortest = Number.POSITIVE_INFINITY
  for (const control of controls) {
    const box = control.getBoundingClientRect()
    const ahead = dx
      ? (box.left - start.left) * dx
      : ((box.top + box.bottom) / 2 - (start.top + start.bottom) / 2) * dy
    const aside = dx ? Math.abs(box.top - start.top) : Math.abs(box.left - start.left)
    if (ahead < 2 || (dx && aside > 2)) continue
    const distance = ahead * 100 + aside
    if (distance < shortest) {
      shortest = distance
      best = control
    }
  }
  return best
}

/** Past the last row comes the first one; sideways there is nothing to go round. */
const around = (controls: readonly HTMLElement[], current: HTMLElement, [dx, dy]: Direction): HTMLElement =>
  (dx ? undefined : controls.at(dy > 0 ? 0 : -1)) ?? current

const byLetter = (controls: readonly HTMLElement[], letter: string): HTMLElement | undefined =>
  controls.find(control => control.textContent?.trim().toLowerCase().startsWith(letter.toLowerCase()))
