// Mouse and fingers on the slide: a press goes on, a swipe turns the slides, a link opens.
import { linkedSlide } from '../../../deck/slides/slide-links'
import { isTouch } from '../../../shell/base/pointer-kind'
import { openableHref } from '../../../shell/safe/links'
import { type Action, hear, type Show } from '../show'

/** A swipe is at least so long; one that ends the show goes further down. In px. */
const [SWIPE, DOWN] = [50, 90]
/** The click that a swipe leaves behind is no click. */
const AFTER_SWIPE = 450
/** A press this far to the left of a touch screen goes back. */
const BACK_PART = 0.3
/** The pointer and the tools are seen for so long after the last movement, and at first where nothing moves. */
const [AWAKE, AWAKE_AT_FIRST] = [2500, 4000]

export function startPointer(show: Show): void {
  const { stage, root, role, player } = show
  let start: { id: number; x: number; y: number } | undefined
  let swiped = Number.NEGATIVE_INFINITY

  hear(show, stage, 'pointerdown', event => {
    // A finger that draws or points turns no slides.
    const alone = event.isPrimary && event.pointerType !== 'mouse' && !show.tools.tool
    start = alone ? { id: event.pointerId, x: event.clientX, y: event.clientY } : undefined
  })
  // Else the browser takes a swipe for scrolling, and swallows the tap after it.
  hear(show, stage, 'touchmove', event => event.preventDefault(), { passive: false })
  hear(show, stage, 'pointerup', event => {
    if (!start || event.pointerId !== start.id) return
    const [dx, dy] = [event.clientX - start.x, event.clientY - start.y]
    start = undefined
    const sideways = Math.abs(dx) > SWIPE && Math.abs(dx) > Math.abs(dy)
    const down = dy > DOWN && dy > 1.5 * Math.abs(dx)
    if (!sideways && !down) return
    swiped = event.timeStamp
    if (sideways) show.act(dx < 0 ? 'next' : 'prev')
    else if (role !== 'presenter') show.stop()
  })

  hear(show, stage, 'click', event => {
    const { target, clientX, timeStamp } = event
    if (timeStamp - swiped < AFTER_SWIPE || show.tools.tool === 'pen' || !(target instanceof Element)) return
    if (player.ended && role !== 'presenter') return show.stop()
    if (target.closest('video, audio') || playSound(target) || follow(show, target)) return
    show.act(isTouch() && clientX < innerWidth * BACK_PART ? 'prev' : 'next')
  })
  hear(show, stage, 'contextmenu', event => {
    event.preventDefault()
    // A long press of a finger asks for it too.
    if (!isTouch()) show.act('prev')
  })

  let timer: ReturnType<typeof setTimeout> | undefined
  const wake = (ms: number) => {
    root.classList.add('awake')
    clearTimeout(timer)
    timer = setTimeout(() => root.classList.remove('awake'), ms)
  }
  hear(show, root, 'mousemove', () => wake(AWAKE))
  if (isTouch()) wake(AWAKE_AT_FIRST)
  show.onStop(() => clearTimeout(timer))
}

/** A press on the sign of a sound plays it, or stops it. */
function playSound(target: Element): boolean {
  const sound = target.closest('.el')?.querySelector('audio')
  if (!sound) return false
  if (sound.paused) sound.play().catch(error => console.warn('The sound does not play', error))
  else sound.pause()
  return true
}

/** What buttons on slides from files do, by the words of those files. */
const JUMPS: Readonly<Record<string, Action>> = {
  nextslide: 'next',
  previousslide: 'prev',
  firstslide: 'first',
  lastslide: 'last',
  endshow: 'stop',
}

/** Follows the link under the pointer, out of the deck or to another slide; false when there is none. */
function follow({ deck, player, act }: Show, target: Element): boolean {
  const id = target.closest<HTMLElement>('.el')?.dataset.id
  const el = deck.slides[player.at]?.els.find(one => one.id === id)
  const link = target.closest<HTMLElement>('[data-href]')?.dataset.href ?? el?.link
  const slide = linkedSlide(link, deck.slides)
  if (slide !== undefined) {
    act(`go${slide}`)
    return true
  }
  const address = openableHref(link)
  if (address) {
    window.open(address, '_blank', 'noopener')
    return true
  }
  const jump = el?.jump?.toLowerCase() ?? ''
  const action = Object.hasOwn(JUMPS, jump) ? JUMPS[jump] : undefined
  if (action) act(action)
  return Boolean(action)
}
