// Whether the page takes the phone's layout. What only phones have is built when the page first takes it: after that a
// change flips a class and moves a few elements.
import { isTouch } from '../../shell/base/pointer-kind'

/** Narrow windows, and phones held sideways. Paper never. */
const PHONE = 'screen and (max-width: 760px), screen and (max-height: 500px) and (pointer: coarse)'

interface Movable {
  element: Element
  /** Stays where the element stood in the wide layout. */
  marker: Comment
  phonePlace: Element
}

const movables: Movable[] = []
const listeners: (() => void)[] = []

const query = () => matchMedia(PHONE)
/** What the window asks for; `shell/input/phone-layout` tells what the page shows. */
const fitsPhone = (): boolean => query().matches

/** Only a phone that is worked with fingers knows reading and editing apart. */
export const isTouchPhone = (): boolean =>
  fitsPhone() && (isTouch() || document.documentElement.classList.contains('is-android'))

/** Lets an element stand elsewhere on phones. Those of one place keep their order. */
export function movable(element: Element | null, phonePlace: Element): void {
  if (!element) return
  const one = { element, marker: document.createComment('m-place'), phonePlace }
  movables.push(one)
  place(one)
}

function place({ element, marker, phonePlace }: Movable): void {
  const isMoved = element.parentElement === phonePlace
  if (fitsPhone() === isMoved) return
  if (isMoved) marker.replaceWith(element)
  else {
    element.before(marker)
    phonePlace.append(element)
  }
}

/** Calls it now, and again whenever the layout has changed. */
export function onLayout(listener: () => void): void {
  listeners.push(listener)
  listener()
}

/** Calls it once, as soon as the page has the phone's layout. */
export function onFirstPhone(start: () => void): void {
  let isStarted = false
  onLayout(() => {
    if (isStarted || !fitsPhone()) return
    isStarted = true
    start()
  })
}

/** Call it before the page is built: what the phone's layout doesn't show isn't built there. */
export function startLayout(): void {
  const apply = () => {
    document.documentElement.classList.toggle('m-ui', fitsPhone())
    movables.forEach(place)
    for (const listener of listeners) listener()
  }
  apply()
  query().addEventListener('change', apply)
}
