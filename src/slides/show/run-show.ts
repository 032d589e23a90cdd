// Runs a show over the page: puts its parts together, and does what they ask for.

import { dims } from '../../deck/size'
import type { Deck } from '../../deck/types'
import { h } from '../../shell/base/dom'
import type { NativePresent } from '../../shell/base/native'
import { immersive } from '../../shell/input/haptics'
import { _t } from '../../shell/texts/translate'
import { holdFocus } from '../../shell/ui/focus'
import { hideToast } from '../../shell/ui/toast'
import { createGoToNumber } from './input/go-to-number'
import { startKeys } from './input/keys'
import { startPointer } from './input/pointer'
import { createPlayer } from './player/player'
import { fillScreen } from './screen/fill-screen'
import { createInk } from './screen/ink'
import { createToolBar } from './screen/tool-bar'
import { createTools } from './screen/tools'
import { type Action, isAction, type Role, type Show } from './show'
import { createConsole } from './speaker/console'
import { filmsOnNow, followFilm, quietFilms, tellOfFilms } from './speaker/films'
import type { Message } from './speaker/messages'

export interface ShowStart {
  deck: Deck
  at: number
  role?: Role
  /** The way to the other window. */
  link?: NativePresent
  /** Told the slide that was shown last. */
  stopped?(at: number): void
}

/** A show as whoever started it sees it. */
export type RunningShow = Pick<Show, 'act' | 'stop' | 'player'>

/**
 * Builds the parts around one player, then puts them in the page, starts input and shows the first
 * slide. Changes come back from the player through update(), which refreshes the display and, for
 * a presenter, tells the other window. An audience window decides nothing by itself: it sends its
 * actions over the link and follows the messages it gets.
 */
export function runShow({ deck, at, role = 'plain', link, stopped }: ShowStart): RunningShow {
  // What has to be undone at the end, run last to first by stop(). Parts add to it through onStop.
  const undo: (() => void)[] = []
  const stage = h('div', { class: 'show-stage' })
  const root = h('div', {
    class: role === 'presenter' ? 'show presenter' : 'show',
    role: 'application',
    'aria-label': _t('Namoyish'),
    tabindex: '-1',
  })
  const counter = h('div', { class: 'show-count' })
  const blank = h('div', { class: 'show-blank' })
  const end = h('div', { class: 'show-end' }, _t('Namoyish tugadi. Chiqish uchun bosing.'))
  // Turns false once and for all in stop(); from then on act() and stop() do nothing.
  let running = true
  /** The other window is there and listens. */
  let linked = role === 'audience'

  const player = createPlayer(stage, deck, {
    onChange: update,
    // The first press past the last slide only brings up the end notice; the second stops the
    // show. An audience window waits for the 'end' message instead.
    onEnd: again => again && role !== 'audience' && stop(),
  })
  const ink = createInk(player, () => player.at)
  stage.append(ink.surface, blank, end)

  // Messages from a presenter are dropped until the other window has said 'ready', and again after
  // 'closed'. tellAll() makes up for what was dropped.
  function send(message: Message): void {
    if (linked) link?.send?.(message)
  }
  const sync = () => send({ t: 'sync', i: player.at, step: player.step, ended: player.ended })

  const bare = {
    role,
    deck,
    root,
    stage,
    player,
    ink,
    act,
    stop,
    send,
    onStop: (one: () => void) => undo.push(one),
  }
  // createTools may keep the callback but not call it at once: updateTools() reads show and bar,
  // which don't exist yet at that point.
  const show: Show = { ...bare, tools: createTools(bare, () => updateTools()) }
  const bar = createToolBar(show)
  const desk = role === 'presenter' ? createConsole(show, bar.element) : undefined
  root.append(...(desk ? [desk.element] : [stage, counter, bar.element]))

  function updateTools(): void {
    const { tool } = show.tools
    root.classList.toggle('pen', tool === 'pen')
    root.classList.toggle('laser', tool === 'laser')
    bar.update()
  }
  function update(): void {
    counter.textContent = `${player.at + 1} / ${deck.slides.length}`
    end.classList.toggle('on', player.ended)
    ink.draw()
    desk?.update()
    if (role === 'audience') quietFilms(stage)
    if (role === 'presenter') sync()
  }

  // Sets the blank here and in the other window. Black and white share one class attribute, so one
  // replaces the other.
  function setBlank(colour: 'black' | 'white', on: boolean): void {
    blank.className = on ? `show-blank ${colour}` : 'show-blank'
    send({ t: colour, on })
  }

  const lift = () => {
    setBlank('black', false)
    setBlank('white', false)
  }
  /** What moves or blanks the screen first lifts a blank one. */
  const unlessBlank = (work: () => unknown) => () => (blank.matches('.black, .white') ? lift() : work())
  const actions: Readonly<Record<string, () => unknown>> = {
    next: unlessBlank(player.next),
    prev: unlessBlank(player.prev),
    black: unlessBlank(() => setBlank('black', true)),
    white: unlessBlank(() => setBlank('white', true)),
    first: () => player.go(0),
    last: () => player.go(deck.slides.length - 1),
    stop,
  }
  // An audience window passes the action on and sees its effect when the presenter's sync returns.
  // Otherwise 'go4' becomes player.go(4), the fifth slide, as positions count from 0; player.go
  // keeps the number within the deck.
  function act(action: Action): void {
    if (!running) return
    if (role === 'audience') send({ t: 'key', a: action })
    else if (action.startsWith('go')) void player.go(Number(action.slice('go'.length)))
    else actions[action]?.()
  }

  /** A screen that joins later shows what this one does. */
  function tellAll(): void {
    sync()
    for (const colour of ['black', 'white'] as const)
      if (blank.matches(`.${colour}`)) send({ t: colour, on: true })
    // Strokes of all slides are sent, not just those of the current one, since a sync carries no
    // ink when the slide changes later.
    for (const [i, strokes] of ink.strokes) for (const s of strokes) send({ t: 'ink', i, s })
    for (const film of filmsOnNow(stage)) send(film)
  }

  // A presenter only reacts to 'ready', 'key' and 'closed', and checks a key with isAction before
  // acting on it. A null message matches nothing in either role.
  async function hearOther(message: Message | null): Promise<void> {
    if (role === 'presenter') {
      if (message?.t === 'ready') {
        linked = true
        tellAll()
      } else if (message?.t === 'key' && isAction(message.a)) act(message.a)
      else if (message?.t === 'closed') linked = false
      return
    }
    switch (message?.t) {
      case 'sync': {
        const { i, step, ended } = message
        // A step that is still being played ends first: otherwise the press would only finish it.
        await player.settle()
        // One step ahead on the same slide is played with its movement; any other difference is a
        // jump without one. At slide 3, step 1, a sync to step 2 calls next(), while one to step 4
        // calls go(3, 4). If both agree, only the end notice can change.
        if (i === player.at && step === player.step + 1) void player.next()
        else if (i !== player.at || step !== player.step) void player.go(i, step)
        // Has to follow next() and go(): they run update(), which sets this class from the
        // window's own player.
        end.classList.toggle('on', ended)
        return
      }
      case 'black':
      case 'white':
        // Written directly, because setBlank() would send the message back.
        blank.className = message.on ? `show-blank ${message.t}` : 'show-blank'
        return
      case 'laser':
        return show.tools.point(message.p)
      case 'ink':
        return ink.add(message.i, message.s)
      case 'clear':
        return ink.clear(message.i)
      case 'film':
        return followFilm(stage, message)
      case 'end':
        return stop()
    }
  }

  function stop(): void {
    if (!running) return
    // Set before anything is taken down, so that a second call coming from the clean-up or from
    // leaving full screen returns at once.
    running = false
    // Read before player.clear(), which sets the position to -1.
    const last = player.at
    if (role === 'presenter') {
      send({ t: 'end' })
      link?.close?.()
    }
    for (const one of undo.reverse()) one()
    if (document.fullscreenElement) document.exitFullscreen().catch(() => {})
    player.clear()
    root.remove()
    stopped?.(last)
  }

  const [width, height] = dims(deck)
  root.style.setProperty('--shape', String(width / height))
  const giveFocusBack = holdFocus()
  hideToast()
  document.body.append(root)
  root.focus({ preventScroll: true })
  undo.push(giveFocusBack)
  if (link?.onMsg) undo.push(link.onMsg(message => void hearOther(message as Message | null)))
  startKeys(show, createGoToNumber(bare))
  startPointer(show)
  if (role === 'presenter') tellOfFilms(show)
  updateTools()
  // Also called once soon after observing begins. The frame is fitted before the ink is drawn,
  // because the strokes are placed by the frame's measured position and size.
  const sizes = new ResizeObserver(() => {
    player.fit()
    ink.draw()
    desk?.fit()
  })
  sizes.observe(stage)
  undo.push(() => sizes.disconnect())
  if (role !== 'presenter') {
    immersive(true)
    undo.push(() => immersive(false))
    fillScreen(show)
  }
  // Only a plain show looks for a visible slide; the other roles take the position as given.
  void player.go(role === 'plain' ? visibleFrom(deck, at) : at)
  // Sent once the listener above is in place, as the presenter answers with everything it shows.
  if (role === 'audience') link?.send?.({ t: 'ready' })
  return show
}

/** A show doesn't begin on a hidden slide, unless only hidden ones follow. */
function visibleFrom({ slides }: Deck, at: number): number {
  // With slide 2 hidden and 3 visible, a start at 2 gives 3. Slides before the start aren't
  // considered; if none is found, the hidden one is shown.
  const found = slides.findIndex((slide, position) => position >= at && !slide.hidden)
  return found < 0 ? at : found
}
