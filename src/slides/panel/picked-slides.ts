// Which slides are picked in the list of slides. Commands on slides act on them, or on the current one when there are
// no others.

import { createEvents } from '../../shell/base/events'
import { mod } from '../../shell/input/keys'
import type { Stage } from '../stage/stage'

export interface PickedSlides {
  /** What commands act on, ascending. */
  readonly positions: number[]
  readonly several: boolean
  has(position: number): boolean
  set(positions: readonly number[]): void
  /** Picks as the held keys say; false for a plain press. */
  press(position: number, keys: Pick<MouseEvent, 'shiftKey' | 'ctrlKey' | 'metaKey'>): boolean
  onChange(listener: () => void): void
}

export function pickSlides(stage: Stage): PickedSlides {
  const { on, emit } = createEvents<{ change: undefined }>()
  // By id: slides come, go and move.
  let ids = new Set<string>()

  const found = (): number[] => stage.deck.slides.flatMap(({ id }, at) => (ids.has(id) ? [at] : []))
  const set = (positions: readonly number[]): void => {
    ids = new Set(positions.flatMap(at => stage.deck.slides[at]?.id ?? []))
    emit('change')
  }
  // Who goes on to another slide means that one.
  stage.on('slide', () => {
    if (found().length > 1 && !found().includes(stage.cur)) set([stage.cur])
  })

  return {
    get positions() {
      const all = found()
      return all.length > 1 ? all : [stage.cur]
    },
    get several() {
      return found().length > 1
    },
    has: position => ids.has(stage.deck.slides[position]?.id ?? ''),
    set,
    press(position, keys) {
      const { cur } = stage
      if (keys.shiftKey) {
        const first = Math.min(cur, position)
        set(Array.from({ length: Math.abs(cur - position) + 1 }, (_, i) => first + i))
        return true
      }
      if (!mod(keys)) return false
      const all = found()
      const before = all.length > 0 ? all : [cur]
      if (!before.includes(position)) set([...before, position])
      else if (before.length > 1) set(before.filter(at => at !== position))
      return true
    },
    onChange: listener => void on('change', listener),
  }
}
