// The keyboard on the screen: the page learns how much room it leaves, and the bars stand on its upper edge.

/** A view this much lower than it was has a keyboard under it; the bars of a browser take less. */
const WITH_KEYBOARD = 0.75
/** Bars and text don't fit into less, in px. */
const LOW = 250
/** A turned phone settles its size a moment later, in ms. */
const TURNING = 300

export function startKeyboardWatch(): void {
  const view = window.visualViewport
  if (!view) return
  const root = document.documentElement
  let full = 0
  // Asked earlier, it would cost a layout of the unfinished page.
  requestAnimationFrame(() => {
    full ||= view.height
  })
  const measure = () => {
    full = Math.max(full, view.height)
    const isOpen = view.height < WITH_KEYBOARD * full
    root.classList.toggle('m-kb', isOpen)
    root.classList.toggle('m-low', isOpen && view.height < LOW)
    root.style.setProperty('--vvh', `${Math.round(view.height)}px`)
    // Nothing where the window itself gives way to the keyboard.
    const covered = Math.max(0, Math.round(innerHeight - view.height - view.offsetTop))
    root.style.setProperty('--m-covered', `${covered}px`)
  }
  view.addEventListener('resize', measure)
  screen.orientation?.addEventListener('change', () => {
    full = 0
    setTimeout(measure, TURNING)
  })
}
