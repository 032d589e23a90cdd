// The keys of the organiser. While it is open, the pages under it hear none, and take no files that are dropped.

import { $ } from '../../../shell/base/dom'
import { createKeyTable } from '../../../shell/input/key-table'
import type { Grid } from './grid'

export type OrganiserActions = Readonly<
  Record<'all' | 'remove' | 'undo' | 'redo' | 'save' | 'escape' | 'leave', () => unknown>
>

/** Gives what ends it. */
export function organiserKeys(grid: Grid, actions: OrganiserActions): () => void {
  const keys = createKeyTable()
  keys.add('Ctrl+A', actions.all)
  keys.add(['Delete', 'Backspace'], actions.remove)
  keys.add('Ctrl+Z', actions.undo)
  keys.add(['Ctrl+Y', 'Ctrl+Shift+Z'], actions.redo)
  keys.add('Ctrl+S', actions.save)
  // The browser would print or search what lies under the organiser.
  keys.add(['Ctrl+P', 'Ctrl+F'], () => true)
  keys.add('Escape', actions.escape)
  for (const [key, by, rows] of [
    ['ArrowLeft', -1, false],
    ['ArrowRight', 1, false],
    ['ArrowUp', -1, true],
    ['ArrowDown', 1, true],
    ['Home', Number.NEGATIVE_INFINITY, false],
    ['End', Number.POSITIVE_INFINITY, false],
  ] as const) {
    keys.add(key, () => grid.step(by, rows, false))
    keys.add(`Shift+${key}`, () => grid.step(by, rows, true))
  }
  const listening = new AbortController()
  const options = { capture: true, signal: listening.signal }
  addEventListener(
    'keydown',
    event => {
      if (event.isComposing || $('.modal-back')) return
      if (keys.press(event)) event.preventDefault()
      event.stopPropagation()
    },
    options,
  )
  // A phone may end a page that nobody sees, and with it what isn't in the document yet.
  document.addEventListener(
    'visibilitychange',
    () => document.visibilityState === 'hidden' && actions.leave(),
    options,
  )
  for (const type of ['dragenter', 'dragover', 'drop'] as const)
    addEventListener(
      type,
      event => {
        event.preventDefault()
        event.stopImmediatePropagation()
      },
      options,
    )
  return () => listening.abort()
}
