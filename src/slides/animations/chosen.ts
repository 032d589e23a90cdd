// Which animations the ribbon and the list speak of: the one that was picked or just added, else all of what is
// selected on the slide.
import type { SlideAnimation } from '../../deck/types'
import type { Stage } from '../stage/stage'
import { targetsOf } from './edit/animations'

export interface ChosenAnimations {
  /** The picked one, for as long as it is on the slide. */
  readonly one: SlideAnimation | undefined
  readonly all: readonly SlideAnimation[]
  pick(anim: SlideAnimation | undefined): void
}

export function createChosen(stage: Stage): ChosenAnimations {
  let picked: SlideAnimation | undefined
  const targets = () => targetsOf(stage.selection.els)
  stage.on('select', () => {
    // Selecting something else leaves it; selecting nothing doesn't.
    const now = targets()
    if (picked && now.length > 0 && !now.includes(picked.el)) picked = undefined
  })
  return {
    get one() {
      return picked && stage.slide.anims?.includes(picked) ? picked : undefined
    },
    get all() {
      const { one } = this
      if (one) return [one]
      const now = stage.slide.anims ? targets() : []
      return (stage.slide.anims ?? []).filter(({ el }) => now.includes(el))
    },
    pick(anim) {
      picked = anim
    },
  }
}
