// Plays a deck in a box: one slide at a time, press by press, forwards, backwards and across. The show, the speaker's
// view of what comes next, and the editor's previews are all players.
//
// Whatever is asked for wins over what still moves: a slide that is shown ends the movements of the one before.

import { dims } from '../../../deck/size'
import type { Deck } from '../../../deck/types'
import { $$, h } from '../../../shell/base/dom'
import { fitTexts } from '../../drawing/fit-texts'
import { renderSlide } from '../../drawing/render-slide'
import { hideAwaited, type Layer, type Pace, playStep, type Running } from './moves'
import { type Plan, planOf, type Step } from './plan'
import { moves, startTransition } from './transitions'

export interface PlayerOptions {
  /** Films and sounds are pictures. */
  static?: boolean
  /** Never goes on by itself. */
  noAuto?: boolean
  /** Steps don't pass over hidden slides. */
  showHidden?: boolean
  /** Another slide, another step, or the end. */
  onChange?(player: Player): void
  /** The show went past its last slide; `again` when the user asks for still more. */
  onEnd?(again: boolean): void
}

export interface ShowOptions {
  /** Without transition; a group that plays by itself has played. */
  instant?: boolean
  /** So many presses are played already. */
  step?: number
  atEnd?: boolean
  /** The show moves backwards. */
  back?: boolean
}

export interface Player {
  /** The position of the slide on show; -1 while there is none. */
  readonly at: number
  /** How many presses of it were played, and how many it has. */
  readonly step: number
  readonly steps: number
  readonly ended: boolean
  /** Where the slide is displayed. */
  readonly frame: HTMLElement
  /** These settle when what can be seen has come to rest. */
  show(at: number, options?: ShowOptions): Promise<void>
  next(): Promise<void>
  prev(): Promise<void>
  /** Jumps, also to a hidden slide. */
  go(at: number, step?: number): Promise<void>
  /** Jumps to the end of what is moving. */
  settle(): Promise<void>
  fit(): void
  clear(): void
}

const wantsNoMotion = (): boolean => matchMedia('(prefers-reduced-motion: reduce)').matches

export function createPlayer(host: HTMLElement, deck: Deck, options: PlayerOptions = {}): Player {
  const { onChange, onEnd, noAuto, showHidden } = options
  const frame = h('div', { class: 'play-frame' })
  host.append(frame)

  let layer: (Layer & { box: HTMLElement }) | undefined
  let plan: Plan = { clicks: [] }
  let [at, step, ended] = [-1, 0, false]
  let timer: ReturnType<typeof setTimeout> | undefined
  /** Counts what was shown: whoever waited longer than that stops. */
  let turn = 0

  /** The moves of the slide. */
  const running: Running = new Set()
  let playing: { pace: Pace; done: Promise<void> } | undefined
  /** The way in of the slide, and what plays by itself after it. */
  let arriving: Animation[] = []
  let waiting: Step | undefined

  const changed = () => onChange?.(player)

  function fitFrame(): void {
    const [width, height] = dims(deck)
    const { clientWidth, clientHeight } = host
    const whole = Math.min(clientWidth / width, clientHeight / height) || 1
    // On a screen of 1366 × 768, which isn't quite 16:9, a dark line would stay beside the slide.
    const fills = clientWidth - width * whole < 1 && clientHeight - height * whole < 1
    const scale = fills ? Math.max(clientWidth / width, clientHeight / height) || 1 : whole
    const size = fills ? 'width:100%;height:100%' : `width:${width * scale}px;height:${height * scale}px`
    frame.style.cssText = `${size};--scale:${scale}`
  }

  /** Plays a step. It counts as moving until its last part has ended. */
  function play(moving: Step): Promise<void> {
    if (!layer) return Promise.resolve()
    const own = { pace: wantsNoMotion() ? 'still' : 'moving', done: Promise.resolve() } as NonNullable<
      typeof playing
    >
    playing = own
    own.done = playStep(layer, moving, running, () => own.pace).then(() => {
      if (playing === own) playing = undefined
    })
    return own.done
  }

  function settle(): Promise<void> {
    const { done } = playing ?? {}
    if (playing) playing.pace = 'instant'
    for (const animation of [...running, ...arriving]) animation.finish()
    return done ?? Promise.resolve()
  }

  function draw(position: number): NonNullable<typeof layer> {
    const slide = deck.slides[position]
    if (!slide) throw new Error(`There is no slide ${position}`)
    const node = renderSlide(deck, slide, options.static ? 'static' : 'show')
    const drawn = { node, slide, size: dims(deck), box: h('div', { class: 'play-layer' }, node) }
    hideAwaited(drawn)
    return drawn
  }

  async function show(position: number, { instant, step: from = 0, atEnd, back }: ShowOptions = {}) {
    const own = ++turn
    clearTimeout(timer)
    void settle()
    const old = layer
    const fresh = draw(position)
    plan = planOf(fresh.slide)
    layer = fresh
    ended = false
    at = position
    step = atEnd ? plan.clicks.length : Math.min(plan.clicks.length, from)
    const played = step > 0 || atEnd || instant
    if (played)
      for (const done of [plan.auto ?? [], ...plan.clicks.slice(0, step)])
        void playStep(fresh, done, running, () => 'instant')
    waiting = played ? undefined : plan.auto

    for (const box of $$(':scope > .play-layer', frame)) if (box !== old?.box) box.remove()
    if (!frame.style.width) fitFrame()
    frame.append(fresh.box)
    requestAnimationFrame(() => fitTexts(fresh.node))
    changed()

    const { tr } = fresh.slide
    if (old && !instant && moves(tr) && !wantsNoMotion()) {
      arriving = startTransition(old.box, fresh.box, tr, back)
      await Promise.allSettled(arriving.map(({ finished }) => finished))
    }
    old?.box.remove()
    if (own !== turn) return
    for (const animation of arriving) animation.cancel()
    arriving = []
    if (waiting) {
      const group = waiting
      waiting = undefined
      await play(group)
    }
    if (own === turn) goOnLater()
  }

  /** A slide with a time goes on by itself: through its steps, then to the next slide. */
  function goOnLater(): void {
    const after = layer?.slide.tr?.after
    if (noAuto || after === undefined) return
    const own = turn
    clearTimeout(timer)
    timer = setTimeout(async () => {
      // A press that is still being played isn't a step of its own.
      await playing?.done
      if (own !== turn || ended) return
      const more = step < plan.clicks.length
      await next()
      if (more && own === turn) goOnLater()
    }, after)
  }

  /** The nearest slide in that direction that is shown. */
  function neighbour(way: 1 | -1): number | undefined {
    const { slides } = deck
    let found = at + way
    while (!showHidden && slides[found]?.hidden) found += way
    return slides[found] && found
  }

  async function next(): Promise<void> {
    if (ended) return onEnd?.(true)
    if (playing) return settle()
    const group = plan.clicks[step]
    if (group) {
      // A press while the slide still comes in finds it in place, with all that plays by itself.
      if (layer && waiting) void playStep(layer, waiting, running, () => 'instant')
      waiting = undefined
      void settle()
      step++
      changed()
      return play(group)
    }
    const following = neighbour(1)
    if (following !== undefined) return show(following)
    ended = true
    clearTimeout(timer)
    onEnd?.(false)
    changed()
  }

  async function prev(): Promise<void> {
    if (ended) {
      ended = false
      return changed()
    }
    if (step > 0) return show(at, { instant: true, step: step - 1 })
    const before = neighbour(-1)
    if (before !== undefined) await show(before, { atEnd: true, back: true })
  }

  const player: Player = {
    get at() {
      return at
    },
    get step() {
      return step
    },
    get steps() {
      return plan.clicks.length
    },
    get ended() {
      return ended
    },
    frame,
    show,
    next,
    prev,
    go: (position, from = 0) =>
      show(Math.min(deck.slides.length - 1, Math.max(0, position)), { instant: true, step: from }),
    settle,
    fit: fitFrame,
    clear() {
      turn++
      clearTimeout(timer)
      void settle()
      arriving = []
      layer = undefined
      plan = { clicks: [] }
      at = -1
      step = 0
      frame.replaceChildren()
    },
  }
  return player
}
