// Keys of a show, whatever sends them: a keyboard or a clicker. No key reaches the editor behind it.
import { letter, mod } from '../../../shell/input/keys'
import { tabStaysInside } from '../../../shell/ui/focus'
import { closeSlideGrid, walkSlideGrid } from '../screen/slide-grid'
import type { Tool } from '../screen/tools'
import { type Action, hear, type Show } from '../show'
import type { GoToNumber } from './go-to-number'

const KEYS: Readonly<Record<string, Action>> = {
  ArrowRight: 'next',
  ArrowDown: 'next',
  PageDown: 'next',
  ' ': 'next',
  Enter: 'next',
  n: 'next',
  ArrowLeft: 'prev',
  ArrowUp: 'prev',
  PageUp: 'prev',
  Backspace: 'prev',
  p: 'prev',
  Home: 'first',
  End: 'last',
  b: 'black',
  '.': 'black',
  w: 'white',
  ',': 'white',
}

/** With Ctrl. */
const TOOLS: Readonly<Record<string, Tool>> = { p: 'pen', l: 'laser' }

export function startKeys(show: Show, number: GoToNumber): void {
  /** Whoever went to a button with Tab presses it, and walks on. */
  const onControl = ({ key, target }: KeyboardEvent) =>
    (key === 'Enter' || key === ' ') && target instanceof Element && target.closest('.show button') !== null

  function press(event: KeyboardEvent): void {
    const key = letter(event)
    const tool = mod(event) && Object.hasOwn(TOOLS, key) ? TOOLS[key] : undefined
    const action = Object.hasOwn(KEYS, key) ? KEYS[key] : undefined
    if (tool) show.tools.toggle(tool)
    else if (!mod(event) && /^\d$/.test(key)) number.type(key)
    else if (key === 'Enter' && number.shown) number.go()
    else if (key === 'Escape') stepOut()
    else if (key === 'e') show.tools.erase()
    else if (action) show.act(action)
  }
  function stepOut(): void {
    const { tool } = show.tools
    if (closeSlideGrid(show.root)) return
    if (tool) show.tools.toggle(tool)
    else show.act('stop')
  }

  // On the window, before every listener of the document.
  hear(
    show,
    window,
    'keydown',
    event => {
      event.stopImmediatePropagation()
      if (event.key === 'Tab') {
        if (tabStaysInside(show.root, event.shiftKey)) event.preventDefault()
      } else if (!onControl(event) || number.shown) {
        // Nothing of the browser's own, such as reloading or printing, in the middle of a show.
        if (event.key !== 'F11' && event.key !== 'F12') event.preventDefault()
        if (!walkSlideGrid(show.root, event.key)) press(event)
      }
    },
    { capture: true },
  )
  for (const type of ['keyup', 'keypress'] as const)
    hear(show, window, type, event => event.stopImmediatePropagation(), { capture: true })
}
