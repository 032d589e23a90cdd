// The Back button of a phone closes what is open, the topmost first, then leaves the editor for the home
// screen, and only there the app.
import { $, $$ } from '../base/dom'
import { closeMenu } from '../ui/menu'

/** Answers a press of Back: true when something on the page took it. */
export function goBack(): boolean {
  const isTaken = steps.some(step => step())
  // No press on the page tells that something closed.
  if (isTaken) document.dispatchEvent(new Event('kelvara:back'))
  return isTaken
}

type Step = () => boolean

const handlers: Step[] = []

/** Adds a page's own step. The newest is asked first and tells whether it took the press. */
export function onBack(handler: Step): void {
  handlers.unshift(handler)
}

let lastStep: Step = () => false

/** What Back does once nothing is open on the page any more, before it leaves the page. */
export function onLastBack(step: Step): void {
  lastStep = step
}

const steps: readonly Step[] = [
  function menu() {
    if (!$('body > .menu')) return false
    closeMenu()
    return true
  },
  function dialog() {
    const top = $$('.modal-back').at(-1)
    if (!top) return false
    pressEscape()
    if (!top.isConnected) return true
    // A dialog that ignores Escape: the way out that changes least.
    const way = $('.mfoot .pbtn:not(.primary)', top) ?? $('.mfoot .pbtn', top)
    if (way) way.click()
    else top.remove()
    return true
  },
  function fileMenu() {
    const open = $('.backstage')
    if (!open) return false
    const back = $('.back', open)
    if (back) back.click()
    else pressEscape()
    return true
  },
  function slideShow() {
    if (!$('body > .show')) return false
    pressEscape()
    return true
  },
  function onboarding() {
    const shown = $('.m-onb')
    if (!shown) return false
    $('.skip', shown)?.click()
    return true
  },
  function pageSteps() {
    return handlers.some(handler => {
      try {
        return handler() === true
      } catch (error) {
        console.error(error)
        return false
      }
    })
  },
  function findBar() {
    const bar = $('.findbar')
    if (!bar || !isVisible(bar)) return false
    // The focus may be in the text already.
    pressEscape(bar)
    return true
  },
  function firstUseTip() {
    const understood = $('.m-tip button')
    understood?.click()
    return Boolean(understood)
  },
  () => lastStep(),
  function leaveForHome() {
    if (document.body.classList.contains('page-home') || /\/(index(\.html)?)?$/.test(location.pathname))
      return false
    const home = $('.titlebar .home')
    // The link leaves by the editor's own steps, which save first.
    if (home) home.click()
    else location.href = 'index.html'
    return true
  },
]

const isVisible = (element: Element): boolean => element.getClientRects().length > 0

/** Closes whatever is open by its own handling of the key. */
function pressEscape(inside?: Element): void {
  const focused = document.activeElement
  const target = inside ?? (focused && focused !== document.body ? focused : document)
  const key = { key: 'Escape', code: 'Escape', keyCode: 27 }
  target.dispatchEvent(new KeyboardEvent('keydown', { ...key, bubbles: true, cancelable: true }))
}
