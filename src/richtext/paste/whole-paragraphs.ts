// A paragraph that was selected with its end is copied and cut with it, also the last one of a text.
import { copyLastLine, selectedDown } from '../selection/whole-line'
import type { TextSurface } from '../surface/text-surface'

export function startWholeParagraphs(surface: TextSurface): void {
  const { root, signal } = surface
  let giveBack: ((isCut: boolean) => void) | undefined
  const end = (isCut: boolean) => {
    giveBack?.(isCut)
    giveBack = undefined
  }
  for (const event of ['copy', 'cut'])
    root.addEventListener(
      event,
      () => {
        giveBack = copyLastLine(surface)
        // The browser writes the clipboard when those who hear of it are done.
        setTimeout(end, 0, false)
      },
      { signal, capture: true },
    )
  surface.onKey('Shift+ArrowDown', () => {
    setTimeout(selectedDown, 0, surface)
    return false
  })
  root.addEventListener('beforeinput', ({ inputType }) => end(inputType === 'deleteByCut'), {
    signal,
    capture: true,
  })
}
