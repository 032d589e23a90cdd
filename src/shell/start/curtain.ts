// The curtain keeps a page invisible until its modules have built the final interface, so that nobody sees
// the plain markup change under their eyes. It runs in the head before the style sheet: its few rules, and
// the one colour in them, stand here. The page stays in the layout behind it and can be measured.
import { publish, published } from '../base/publish'

export interface Curtain {
  /** Keeps the curtain down until the returned function is called; `wait` shows a spinner meanwhile. */
  hold(wait?: boolean): () => void
  /** The page is about to be left for another one and must not be shown by the safety timer. */
  leaving(): void
  readonly shown: boolean
}

const SAFETY_MS = 6000

/** Opening, saving and printing: without a page that hears them the browser would do them its own way. */
const KEYS_OF_PAGES = new Set(['KeyO', 'KeyS', 'KeyP'])

const RULES = `
.boot body{visibility:hidden}
.boot .lang-pick,.boot .notices,.boot .modal-back,.boot .upd-back,.boot .toast{visibility:visible}
.boot.boot-wait::after{content:"";position:fixed;inset:0;margin:auto;box-sizing:border-box;width:34px;height:34px;
border:3px solid rgb(67 56 202/.18);border-top-color:#4338ca;border-radius:50%;opacity:0;
animation:boot-turn .8s linear infinite,boot-fade .2s .35s forwards}
@keyframes boot-turn{to{transform:rotate(1turn)}}
@keyframes boot-fade{to{opacity:1}}
@media (prefers-reduced-motion:reduce){.boot.boot-wait::after{animation:boot-fade .2s .35s forwards}}`

export function startCurtain(): void {
  const root = document.documentElement
  let holds = 0
  let loaded = false
  let shown = false

  /** The last key that was pressed before the page could hear it. */
  let early: KeyboardEvent | undefined
  const keep = (event: KeyboardEvent) => {
    if (!(event.ctrlKey || event.metaKey) || event.altKey || !KEYS_OF_PAGES.has(event.code)) return
    event.preventDefault()
    event.stopImmediatePropagation()
    if (!event.repeat) early = event
  }
  addEventListener('keydown', keep, true)

  const lift = () => {
    if (shown || holds > 0 || !loaded) return
    shown = true
    clearTimeout(safety)
    root.classList.remove('boot', 'boot-wait')
    removeEventListener('keydown', keep, true)
    // Who has waited longer has gone on to something else.
    if (!early || performance.now() - early.timeStamp > SAFETY_MS) return
    const { key, code, ctrlKey, metaKey, shiftKey } = early
    const held = { key, code, ctrlKey, metaKey, shiftKey }
    const target = document.activeElement ?? document.body
    target.dispatchEvent(new KeyboardEvent('keydown', { ...held, bubbles: true, cancelable: true }))
  }
  // Whatever fails to finish, the user gets the page.
  const safety = setTimeout(() => {
    holds = 0
    loaded = true
    lift()
  }, SAFETY_MS)

  const curtain: Curtain = {
    hold(wait = false) {
      if (shown) return () => {}
      holds++
      if (wait) root.classList.add('boot-wait')
      let held = true
      return () => {
        if (!held) return
        held = false
        holds--
        lift()
      }
    },
    leaving: () => clearTimeout(safety),
    get shown() {
      return shown
    },
  }
  publish({ KelvaraBoot: curtain })

  root.classList.add('boot')
  const style = document.createElement('style')
  style.textContent = RULES
  ;(document.head ?? root).append(style)

  const onLoaded = () => {
    loaded = true
    lift()
  }
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', onLoaded)
  else onLoaded()
}

/** Keeps the curtain of this page down, where it has one, until the returned function is called. */
export const holdCurtain = (wait = false): (() => void) =>
  published<Curtain>('KelvaraBoot')?.hold(wait) ?? (() => {})

/** Tells the curtain that the page is about to be replaced by another. */
export const leaveBehindCurtain = (): void => published<Curtain>('KelvaraBoot')?.leaving()

/** Nothing of the page can be seen or take the focus yet. */
export const isCurtainDown = (): boolean => document.documentElement.classList.contains('boot')
