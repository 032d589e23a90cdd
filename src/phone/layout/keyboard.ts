// The keyboard on the screen: the page learns how much room it leaves, and the bars stand on its upper edge.

/** A view this much lower than the window has a keyboard under it; the bars of a browser take less. */
const WITH_KEYBOARD = 0.75
/** Bars and text don't fit into less, in px. */
const LOW = 250
/** A turned phone settles its size a moment later, in ms. */
const TURNING = 300

export function startKeyboardWatch(): void {
  const view = window.visualViewport
  if (!view) return
  const root = document.documentElement
  /** The height without a keyboard for each width: a phone has two. */
  const full = new Map<number, number>()
  /** An enlarged page shows less of itself, and that is no keyboard. */
  const seen = () => ({ width: Math.round(view.width * view.scale), height: view.height * view.scale })
  const note = () => {
    const { width, height } = seen()
    full.set(width, Math.max(full.get(width) ?? 0, height))
    return { height, most: full.get(width) ?? height }
  }
  // Asked earlier, it would cost a layout of the unfinished page.
  requestAnimationFrame(note)
  const measure = () => {
    const { height, most } = note()
    // Turned while one writes, the window has never been seen without the keyboard: the screen tells its height.
    const whole = Math.max(most, isWriting() ? screenHeight() : 0)
    const isOpen = height < WITH_KEYBOARD * whole
    root.classList.toggle('m-kb', isOpen)
    root.classList.toggle('m-low', isOpen && height < LOW)
    root.style.setProperty('--vvh', `${Math.round(height)}px`)
    // Nothing where the window itself gives way to the keyboard.
    const covered = view.scale > 1 ? 0 : Math.max(0, Math.round(innerHeight - height - view.offsetTop))
    root.style.setProperty('--m-covered', `${covered}px`)
  }
  view.addEventListener('resize', measure)
  screen.orientation?.addEventListener('change', () => setTimeout(measure, TURNING))
}

const isWriting = (): boolean =>
  document.activeElement instanceof HTMLElement &&
  (document.activeElement.isContentEditable || document.activeElement.matches('input, textarea'))

/** Some browsers turn the screen's own sizes with the phone, others don't. */
function screenHeight(): number {
  const [short, long] = [screen.width, screen.height].sort((a, b) => a - b)
  return (innerWidth > (short ?? 0) ? short : long) ?? 0
}
