// Undo by states of the deck. A state is the text of each slide and of the rest; slides that didn't change share their
// text with the state before, and media, which never change, are in none. So a step costs what was changed, and going
// back replaces only the slides that differ.
import type { Deck, Slide } from '../types'

interface State {
  slides: { id: string; text: string }[]
  /** Size, theme, footer and master. */
  rest: string
  /** The slide and the elements that were chosen. */
  cur: number
  sel: readonly string[]
  /** Where the user went from there: the next change was made on that slide. */
  left?: number
}

/** Where the user is. */
export interface Position {
  cur: number
  sel: readonly string[]
}

export interface Restored extends Position {
  sizeChanged: boolean
  /** Theme, footer or master changed, so every slide looks different. */
  allChanged: boolean
  /** The slides that were replaced. */
  slides: Slide[]
  /** Slides came, went or moved. */
  listChanged: boolean
}

export interface History {
  /** Begins anew with the deck as it is. */
  reset(): void
  /**
   * Records a change. Only the slides that are named are looked at, and new ones; what changed on others all the same becomes
   * a step of its own when the user goes back.
   */
  push(changed?: readonly Slide[] | 'all'): void
  /** Records it when no other followed for half a second: typing. */
  later(changed?: readonly Slide[] | 'all'): void
  /** The user went to another slide. Undo of what is done there leads there. */
  moved(): void
  /** Records at once what still waits. */
  flush(): void
  /** Undefined when there is nothing to go back to. */
  undo(): Restored | undefined
  redo(): Restored | undefined
  canUndo(): boolean
  canRedo(): boolean
}

const MOST_STATES = 80
const TYPING_PAUSE = 500

export function createHistory(deck: () => Deck, position: () => Position): History {
  let states: State[] = []
  let index = -1
  let timer: ReturnType<typeof setTimeout> | undefined
  /** What changed since the last state. */
  let changed: Set<Slide> | 'all' = new Set()
  const note = (more: readonly Slide[] | 'all'): void => {
    changed = changed === 'all' || more === 'all' ? 'all' : new Set([...changed, ...more])
  }

  const take = (looked: ReadonlySet<Slide> | 'all' = 'all'): State => {
    const { slides, media: _, master, ...rest } = deck()
    const known = new Map(states[index]?.slides.map(({ id, text }) => [id, text]))
    return {
      // An empty master is none: looking at it changes nothing.
      rest: JSON.stringify({ ...rest, ...(master?.els.length && { master }) }),
      slides: slides.map(slide => {
        const before = known.get(slide.id)
        if (before !== undefined && looked !== 'all' && !looked.has(slide))
          return { id: slide.id, text: before }
        const text = JSON.stringify(slide)
        return { id: slide.id, text: before === text ? before : text }
      }),
      ...position(),
    }
  }

  const push = (more: readonly Slide[] | 'all' = 'all'): void => {
    clearTimeout(timer)
    timer = undefined
    note(more)
    const state = take(changed)
    changed = new Set()
    const present = states[index]
    if (present && isSame(state, present)) {
      present.cur = state.cur
      return
    }
    states = [...states.slice(0, index + 1), state].slice(-MOST_STATES)
    index = states.length - 1
  }

  const go = (step: 1 | -1): Restored | undefined => {
    // Whatever isn't recorded yet is a step of its own and can be redone.
    const present = states[index]
    if (timer || (present && !isSame(take(), present))) push()
    const [from, to] = [states[index], states[index + step]]
    if (!from || !to) return undefined
    index += step
    to.left = step < 0 ? (to.left ?? to.cur) : to.cur
    return restore(deck(), from, { ...to, cur: to.left })
  }

  return {
    push,
    reset() {
      clearTimeout(timer)
      timer = undefined
      changed = new Set()
      states = []
      index = -1
      states = [{ ...take(), sel: [] }]
      index = 0
    },
    later(more = 'all') {
      note(more)
      clearTimeout(timer)
      timer = setTimeout(push, TYPING_PAUSE, [])
    },
    moved() {
      const present = states[index]
      if (present) present.left = position().cur
    },
    flush() {
      if (timer) push([])
    },
    undo: () => go(-1),
    redo: () => go(1),
    canUndo: () => index > 0 || timer !== undefined,
    canRedo: () => index < states.length - 1 && timer === undefined,
  }
}

const isSame = (one: State, other: State): boolean =>
  one.rest === other.rest &&
  one.slides.length === other.slides.length &&
  one.slides.every(({ text }, at) => text === other.slides[at]?.text)

function restore(deck: Deck, from: State, to: State): Restored {
  const texts = new Map(from.slides.map(({ id, text }) => [id, text]))
  const live = new Map(deck.slides.map(slide => [slide.id, slide]))
  const replaced: Slide[] = []
  const slides = to.slides.map(({ id, text }) => {
    const present = live.get(id)
    if (present && texts.get(id) === text) return present
    const slide: Slide = JSON.parse(text)
    replaced.push(slide)
    return slide
  })

  const { size, media } = deck
  const allChanged = from.rest !== to.rest
  if (allChanged) {
    for (const field of Object.keys(deck)) delete deck[field as keyof Deck]
    Object.assign(deck, JSON.parse(to.rest), { media })
  }
  deck.slides = slides
  const cur = Math.min(to.cur, slides.length - 1)
  const known = new Set(slides[cur]?.els.map(el => el.id))
  const sel = to.sel.filter(id => known.has(id))
  const listChanged = from.slides.map(({ id }) => id).join() !== to.slides.map(({ id }) => id).join()
  return { cur, sel, sizeChanged: deck.size !== size, allChanged, listChanged, slides: replaced }
}
