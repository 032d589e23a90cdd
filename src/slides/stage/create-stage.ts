// Builds the stage: the deck with its undo, and the one road by which a change reaches whoever subscribed to it.

import { createHistory, type Restored } from '../../deck/history/history'
import { newDeck } from '../../deck/new-slide'
import type { Deck, DeckMaster, Slide } from '../../deck/types'
import { createEvents } from '../../shell/base/events'
import { startKeys } from './keys'
import { startPointer } from './pointer/start-pointer'
import { createSelection } from './selection'
import { drawFrame } from './selection-frame'
import { type Holder, noHooks, type Stage, type StageEvents } from './stage'
import { createView } from './view'

export function createStage(area: HTMLElement): Stage {
  const { on, emit } = createEvents<StageEvents>()
  const hooks = noHooks()
  let deck: Deck = newDeck()
  let cur = 0
  let master = false

  const currentSlide = (): Slide => {
    const slide = deck.slides[cur]
    if (!slide) throw new Error(`There is no slide ${cur}`)
    return slide
  }
  // Reading the master of a deck that has none gives the deck an empty one.
  const masterOf = (): DeckMaster => (deck.master ??= { els: [] })
  // Whatever is edited now. Selection, undo and typing look elements up through this, so they work
  // the same on a slide and on the master.
  const held = (): Holder => (master ? masterOf() : currentSlide())

  const history = createHistory(
    () => deck,
    () => ({ cur, sel: [...selection.ids] }),
  )
  const selection = createSelection(held, () => {
    const typed = hooks.editing()
    // Typing lasts only while the typed element is the sole one selected; any other selection ends
    // it before the frame is drawn.
    if (typed && !(selection.els.length === 1 && selection.primary?.id === typed)) hooks.endText()
    drawFrame(stage)
    emit('select')
    showStates()
  })

  let statesAsked = 0
  function showStates(now = false): void {
    if (now) emit('states')
    // Many calls within one frame end in a single event. With `now` it goes out at once, and a
    // frame already asked for still sends its own.
    if (now || statesAsked) return
    statesAsked = requestAnimationFrame(() => {
      statesAsked = 0
      emit('states')
    })
  }

  /** Draws what is edited now. */
  function show(): void {
    // The deck may have become shorter: position 7 in a deck of 5 slides becomes 4.
    cur = Math.min(deck.slides.length - 1, Math.max(0, cur))
    view.draw()
    drawFrame(stage)
    emit('slide')
    showStates()
  }

  function travel(step: () => Restored | undefined): void {
    if (hooks.readOnly()) return
    // The typed element and the caret must be noted before endText() and before the step, which
    // may replace the elements.
    const typed = hooks.editing()
    const putCaretBack = hooks.keepCaret()
    hooks.endText()
    const restored = step()
    if (restored) putBack(restored)
    // Whoever types goes on typing: the next letter must not take the place of the text.
    const el = held().els.find(({ id }) => id === typed)
    if (el) {
      hooks.editText(el)
      putCaretBack()
    } else if (typed) stage.focus()
  }
  function putBack(restored: Restored): void {
    // The position comes first, because held() looks up the elements on the slide it points to.
    // Selected ids that aren't there are dropped.
    cur = restored.cur
    selection.set(held().els.filter(el => restored.sel.includes(el.id)))
    // The keys mean what is selected now, also where they meant slides.
    if (selection.els.length) stage.focus()
    if (restored.sizeChanged) view.fits = true
    show()
    emit('change', {
      slides: restored.allChanged ? 'all' : restored.slides,
      list: restored.listChanged,
      typing: false,
    })
  }

  const stage: Stage = {
    get deck() {
      return deck
    },
    get cur() {
      return cur
    },
    get master() {
      return master
    },
    get slide() {
      return held()
    },
    get selection() {
      return selection
    },
    get view() {
      return view
    },
    hooks,

    open(opened) {
      hooks.endText()
      deck = opened
      cur = 0
      master = false
      selection.set([])
      view.fits = true
      show()
      // Comes last, when the new deck is in place, since the history reads the deck through its
      // callback.
      history.reset()
    },
    goTo(position) {
      if (master) return
      hooks.endText()
      cur = position
      selection.set([])
      show()
      history.moved()
    },
    showMaster(wanted) {
      hooks.endText()
      master = wanted
      selection.set([])
      show()
    },

    // Takes one slide, a part to redraw, or the words 'deck' and 'slides'. A slide is only
    // recorded and announced, with nothing drawn here; the other cases draw first, then record,
    // then tell the listeners.
    changed(what, { typing = false, cur: shown } = {}) {
      if (typeof what === 'object' && 'els' in what) {
        history.push([what])
        emit('change', { slides: [what], list: false, typing: false })
        return
      }
      if (shown !== undefined) cur = shown
      const slides = what === 'deck' || master ? 'all' : what === 'slides' ? [] : [currentSlide()]
      if (typeof what === 'object') {
        view.redraw(what)
        drawFrame(stage)
        showStates()
      } else {
        // What was selected belongs to the slide shown before.
        if (shown !== undefined) selection.set([])
        show()
      }
      // For 'slides' the listeners get an empty list with the `list` flag set, while the history
      // records all slides, as their order or number may differ.
      const recorded = what === 'slides' ? 'all' : slides
      if (typing) history.later(recorded)
      else history.push(recorded)
      emit('change', { slides, list: what === 'slides', typing })
    },
    undo: () => travel(history.undo),
    redo: () => travel(history.redo),
    canUndo: history.canUndo,
    canRedo: history.canRedo,

    focus() {
      if (!hooks.focusText()) area.focus({ preventScroll: true })
    },
    on,
    showStates,
    // Wrapped, because onKey gets its value only below, once the stage exists; naming it directly
    // here would throw.
    onKey: (keys, take) => onKey(keys, take),
  }

  const view = createView(stage, area)
  const onKey = startKeys(stage)
  startPointer(stage)
  // Who types without a rest takes back one line, one cell after the other.
  const endsPlace = /^(?:Enter$|Tab$|Arrow|Page|Home$|End$)/
  // Listens in the capture phase, so what was typed so far is flushed as its own step before the
  // key reaches the text.
  area.addEventListener(
    'keydown',
    ({ key }) => hooks.editing() && endsPlace.test(key) && history.flush(),
    true,
  )
  return stage
}
