// Two fingers zoom a page. During the gesture the content is only moved and scaled on the screen, which is
// smooth on weak phones; the page lays itself out once, at the end, and is scrolled so that the point
// between the fingers stays there.
import { haptic } from './haptics'
import { showZoom } from './zoom-pill'

export interface PinchOptions {
  /** The box that scrolls, and in it what is zoomed. */
  area: HTMLElement
  content: HTMLElement
  /** The page's zoom, 1 being 100 %. Setting it lays the page out. */
  get(): number
  /**
   * The fingers zoomed around one point of the window and ended at another. Answers true when it has scrolled as well;
   * otherwise the content is taken to have grown evenly.
   */
  set(zoom: number, from: Point, to: Point): unknown
  min?: number | (() => number)
  max?: number | (() => number)
  /** Whether a gesture may begin now. */
  enabled?(): boolean
  onStart?(): void
  onFrame?(scale: number, x: number, y: number): void
  onEnd?(): void
}

export interface Pinch {
  /** Two fingers are zooming. */
  readonly active: boolean
  /** When the last gesture ended, in ms; 0 before the first. */
  readonly lastEnd: number
}

interface Point {
  x: number
  y: number
}

interface Gesture {
  zoom: number
  /** Between the fingers at the start, in px. */
  distance: number
  /** Between the fingers, at the start and now. */
  from: Point
  to: Point
  /** The point of the content under the fingers, from its corner. */
  focus: Point
  box: DOMRect
  scroll: Point
  scale: number
  frame: number
  /** Puts the area and the content back as they were. */
  restoreContent(): void
  restoreArea(): void
}

/** Below this a change of zoom is a tremble of the fingers. */
const SMALLEST_CHANGE = 0.004
const CLOSEST_FINGERS = 10

export function pinchZoom(options: PinchOptions): Pinch {
  const { area, content } = options
  let gesture: Gesture | undefined
  let lastEnd = 0

  const move = (event: TouchEvent) => {
    if (event.cancelable) event.preventDefault()
    const fingers = fingersOf(event)
    if (!gesture || !fingers) return
    const [min, max] = [limit(options.min, 0.5), limit(options.max, 2)]
    const wanted = (gesture.zoom * fingers.distance) / gesture.distance
    const zoom = Math.min(max, Math.max(min, wanted))
    const scale = zoom / gesture.zoom
    if ((zoom === min || zoom === max) && scale !== gesture.scale) haptic('tick')
    gesture.scale = scale
    gesture.to = fingers.middle
    gesture.frame ||= requestAnimationFrame(draw)
  }

  const draw = () => {
    if (!gesture) return
    gesture.frame = 0
    const { from, to, focus, scroll, scale } = gesture
    const x = to.x - from.x + focus.x * (1 - scale) + area.scrollLeft - scroll.x
    const y = to.y - from.y + focus.y * (1 - scale) + area.scrollTop - scroll.y
    // A style zoom on the content enlarges the shift as well.
    const own = Number.parseFloat(getComputedStyle(content).zoom) || 1
    content.style.transform = `translate(${x / own}px, ${y / own}px) scale(${scale})`
    options.onFrame?.(scale, x, y)
    showZoom(gesture.zoom * scale)
  }

  const end = () => {
    if (!gesture) return
    const { zoom, scale, focus, from, to, box, frame, restoreContent, restoreArea } = gesture
    gesture = undefined
    area.removeEventListener('touchmove', move)
    cancelAnimationFrame(frame)
    restoreContent()
    const wanted = Math.round(zoom * scale * 100) / 100
    const isPlaced = Math.abs(wanted - zoom) > SMALLEST_CHANGE && options.set(wanted, from, to) === true
    if (!isPlaced) {
      // The layout may round: what counts is how large the content really became.
      const now = content.getBoundingClientRect()
      const wider = box.width ? now.width / box.width : 1
      const taller = box.height ? now.height / box.height : wider
      area.scrollLeft += now.left + focus.x * wider - to.x
      area.scrollTop += now.top + focus.y * taller - to.y
    }
    restoreArea()
    showZoom(options.get())
    lastEnd = Date.now()
    options.onEnd?.()
  }

  area.addEventListener(
    'touchstart',
    event => {
      // The end of a gesture is lost when the page removes what a finger touched.
      if (event.touches.length < 2) end()
      const fingers = fingersOf(event)
      if (gesture || !fingers || event.touches.length !== 2 || options.enabled?.() === false) return
      const box = content.getBoundingClientRect()
      gesture = {
        zoom: options.get(),
        distance: fingers.distance,
        from: fingers.middle,
        to: fingers.middle,
        focus: { x: fingers.middle.x - box.left, y: fingers.middle.y - box.top },
        box,
        scroll: { x: area.scrollLeft, y: area.scrollTop },
        scale: 1,
        frame: 0,
        restoreArea: holdScrollExtent(area),
        restoreContent: prepare(area, content),
      }
      // Only now: a standing listener that may cancel would make every scroll wait for the page.
      area.addEventListener('touchmove', move, { passive: false })
      options.onStart?.()
    },
    { passive: true },
  )
  const lift = (event: TouchEvent) => {
    if (event.touches.length < 2) end()
  }
  area.addEventListener('touchend', lift)
  area.addEventListener('touchcancel', lift)

  return {
    get active() {
      return gesture !== undefined
    },
    get lastEnd() {
      return lastEnd
    },
  }
}

function fingersOf({ touches: [a, b] }: TouchEvent): { distance: number; middle: Point } | undefined {
  if (!a || !b) return undefined
  return {
    distance: Math.max(CLOSEST_FINGERS, Math.hypot(a.clientX - b.clientX, a.clientY - b.clientY)),
    middle: { x: (a.clientX + b.clientX) / 2, y: (a.clientY + b.clientY) / 2 },
  }
}

const limit = (value: number | (() => number) | undefined, fallback: number): number =>
  (typeof value === 'function' ? value() : value) || fallback

/** Content that shrinks must not pull the scroll position along: a speck keeps the far corner. */
function holdScrollExtent(area: HTMLElement): () => void {
  const speck = document.createElement('div')
  const place = `left:${area.scrollWidth - 1}px;top:${area.scrollHeight - 1}px`
  speck.style.cssText = `position:absolute;${place};width:1px;height:1px;visibility:hidden;pointer-events:none`
  const { position } = area.style
  if (getComputedStyle(area).position === 'static') area.style.position = 'relative'
  area.append(speck)
  return () => {
    speck.remove()
    area.style.position = position
  }
}

/** Readies the content for the transform and stops the area's own scrolling. */
function prepare(area: HTMLElement, content: HTMLElement): () => void {
  const { overflow } = area.style
  const { transform, transformOrigin, willChange } = content.style
  area.style.overflow = 'hidden'
  Object.assign(content.style, { transformOrigin: '0 0', willChange: 'transform' })
  return () => {
    area.style.overflow = overflow
    Object.assign(content.style, { transform, transformOrigin, willChange })
  }
}
