// Tab in a text that is edited leads to another level of the list.
import { run } from '../stage/commands'
import type { Stage } from '../stage/stage'

export function startTabKey(stage: Stage): void {
  stage.onKey('Tab', event => {
    if (!stage.hooks.editing()) return false
    run(stage, event.shiftKey ? 'levelDown' : 'levelUp')
    return true
  })
}
