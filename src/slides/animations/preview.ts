// Shows in place of the slide how the slide comes in, or what happens on it. One preview at a time; a press or a key ends it,
// as does whatever draws the stage anew.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { Player } from '../show/player/player'
import type { Stage } from '../stage/stage'

export interface Previews {
  transition(): Promise<void>
  animations(): Promise<void>
}

/** Between two presses, and before the preview closes. In ms. */
const [BETWEEN, AFTER_ANIMATIONS, AFTER_TRANSITION] = [450, 900, 500]
const pause = (ms: number) => new Promise(resolve => setTimeout(resolve, ms))

export function createPreviews(stage: Stage): Previews {
  let close = () => {}
  stage.on('slide', () => close())

  /** The answer tells whether it is still open. */
  async function open(): Promise<{ player: Player; lasts(): boolean; close(): void }> {
    const { createPlayer } = await import('../show/player/player')
    close()
    const box = h('div', { class: 'move-preview no-print' })
    stage.view.box.after(box)
    const player = createPlayer(box, stage.deck, { noAuto: true })
    // Panes beside the stage come and go while it plays.
    const size = new ResizeObserver(player.fit)
    size.observe(box)
    close = () => {
      if (!box.isConnected) return
      player.clear()
      size.disconnect()
      box.remove()
      removeEventListener('keydown', close, true)
    }
    box.addEventListener('pointerdown', event => {
      event.stopPropagation()
      close()
    })
    // Keys mean the slide, which must be seen for that.
    addEventListener('keydown', close, true)
    return { player, lasts: () => box.isConnected, close }
  }

  return {
    async transition() {
      const { cur } = stage
      const { player, lasts, close: done } = await open()
      await player.show(Math.max(0, cur - 1), { instant: true, atEnd: true })
      if (lasts()) await player.show(cur)
      await pause(AFTER_TRANSITION)
      done()
    },
    async animations() {
      if (!stage.slide.anims?.length) return toast(_t('Bu slaydda animatsiya yoʻq'))
      const { player, lasts, close: done } = await open()
      await player.show(stage.cur, { instant: true })
      while (player.step < player.steps) {
        await pause(BETWEEN)
        if (!lasts()) return
        await player.next()
      }
      await pause(AFTER_ANIMATIONS)
      done()
    },
  }
}
