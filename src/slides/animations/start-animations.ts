// Transitions and animations in the editor: their commands, and what shows them beside and over the slide.

import { $ } from '../../shell/base/dom'
import { onBack } from '../../shell/input/back'
import type { CommandTable } from '../stage/commands'
import type { Stage } from '../stage/stage'
import { animationCommands, startAnimationFields } from './animation-commands'
import { createChosen } from './chosen'
import { drawBadges } from './pane/badges'
import { createPane } from './pane/pane'
import { createPreviews } from './preview'
import { startTransitionFields, transitionCommands } from './transition-commands'

/**
 * What the editor gets from this part: the commands can be entered in the ribbon at once, while
 * start() looks for elements that must already stand.
 */
export interface Animations {
  commands: CommandTable
  /** To be called when the ribbon stands. */
  start(): void
}

export function createAnimations(stage: Stage, desk: HTMLElement): Animations {
  const chosen = createChosen(stage)
  const previews = createPreviews(stage)
  const pane = createPane(stage, chosen, () => toggle())
  // Whether the pane stands in the document is the only record of its being open, so no flag can
  // fall out of step with it.
  const isOpen = () => pane.element.isConnected

  // The pane is drawn only while it stands on the page; the badges are asked for while it does or
  // while the animation tab is the active one.
  function show(): void {
    if (isOpen()) pane.draw()
    drawBadges(stage, isOpen() || $('.ribbon [data-panel="anim"].active') !== null)
  }
  function toggle(): void {
    if (isOpen()) pane.element.remove()
    else desk.append(pane.element)
    show()
    // The button reads its state from isOpen, so the states are shown once the pane has been put
    // in or taken out.
    stage.showStates()
  }

  return {
    commands: {
      ...transitionCommands(previews),
      ...animationCommands(chosen, previews),
      animPane: {
        label: 'Animatsiyalar roʻyxati',
        short: 'Animatsiyalar\nroʻyxati',
        icon: 'moveList',
        inReadOnly: true,
        on: isOpen,
        run: toggle,
      },
    },
    start() {
      startTransitionFields(stage)
      startAnimationFields(stage, chosen)
      stage.on('states', show)
      stage.on('change', show)
      $('.tabs')?.addEventListener('click', show)
      onBack(() => {
        // A closed pane answers false and stays closed; toggling without this question would open
        // it.
        if (isOpen()) toggle()
        else return false
        return true
      })
    },
  }
}
