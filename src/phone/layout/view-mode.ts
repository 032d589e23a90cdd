// Reading and editing on a phone: documents open to be read, one press edits them. The pages hear the event
// "kelvara:view" or ask the classes m-view and m-editing; `KelvaraMobile` is the same for scripts outside.

import { publish } from '../../shell/base/publish'
import { onLastBack } from '../../shell/input/back'
import { haptic } from '../../shell/input/haptics'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { isTouchPhone, onLayout } from './phone-layout'

export interface ViewOptions {
  /** Nobody pressed anything: no vibration, no tip. */
  quiet?: boolean
  /** Tells everyone even when nothing changed. */
  force?: boolean
  /** The first call of a listener, with what holds already. */
  initial?: true
}

type ViewListener = (view: boolean, options: ViewOptions) => void

const listeners: ViewListener[] = []
/** What comes back with the phone's layout, after turning or printing. */
let wanted = false

const { classList } = document.documentElement

export function setView(on: boolean, options: ViewOptions = {}): void {
  const touchPhone = isTouchPhone()
  const view = on && touchPhone
  if (!options.force && view === isReading()) return
  if (touchPhone) wanted = view
  classList.toggle('m-view', view)
  classList.toggle('m-editing', !view && touchPhone && !isHome())
  if (view) closeKeyboard()
  for (const listener of listeners) tell(listener, view, options)
  document.dispatchEvent(new CustomEvent('kelvara:view', { detail: { view } }))
  if (!options.quiet) haptic('tick')
}

/** Hears of every switch, and at once of what holds now. */
export function onView(listener: ViewListener): void {
  listeners.push(listener)
  tell(listener, isReading(), { quiet: true, initial: true })
}

function tell(listener: ViewListener, view: boolean, options: ViewOptions): void {
  try {
    listener(view, options)
  } catch (error) {
    console.error(error) // A fault of one feature leaves the others working.
  }
}

const isHome = () => document.body.classList.contains('theme-home')

/** New documents, templates and files that were opened for a task are there to be worked on. */
const opensForReading = () => !isHome() && !/[?&](?:new|tpl|then)=/.test(location.search)

function closeKeyboard(): void {
  const { activeElement } = document
  if (activeElement instanceof HTMLElement && !activeElement.closest('.modal-back, .menu'))
    activeElement.blur()
}

export function startViewMode(): void {
  wanted = opensForReading()
  publish({ KelvaraMobile: { isPhone, setView, isView: isReading, onView } })
  onLayout(() => setView(wanted, { quiet: true, force: true }))
  if (!isHome())
    onLastBack(() => {
      if (!isPhone() || !classList.contains('m-editing')) return false
      setView(true)
      return true
    })
}
