// Which elements of the slide are selected. One of them is the primary one, whose look the ribbon shows. Groups are
// selected as one, unless a single member is asked for.
import type { SlideElement } from '../../deck/elements'
import type { Holder } from './stage'

export interface Selection {
  /** In stacking order. */
  readonly els: SlideElement[]
  readonly ids: ReadonlySet<string>
  readonly primary: SlideElement | undefined
  has(el: SlideElement): boolean
  /** Selects an element with its group, or nothing. */
  select(el: SlideElement | null | undefined, how?: 'toggle' | 'only'): void
  /** Selects exactly these; the last is the primary one. */
  set(els: readonly SlideElement[]): void
  all(): void
}

export function createSelection(slide: () => Holder, changed: () => void): Selection {
  let ids = new Set<string>()
  let primary: string | null = null

  /** The slide decides: what is no longer there isn't selected. */
  const selected = (): SlideElement[] => (ids.size ? slide().els.filter(el => ids.has(el.id)) : [])
  const groupOf = (el: SlideElement): SlideElement[] =>
    el.g ? slide().els.filter(other => other.g === el.g) : [el]
  const set = (els: readonly SlideElement[]): void => {
    ids = new Set(els.map(el => el.id))
    primary = els.at(-1)?.id ?? null
    changed()
  }

  return {
    get els() {
      return selected()
    },
    get ids() {
      return new Set(selected().map(el => el.id))
    },
    get primary() {
      const els = selected()
      return els.find(el => el.id === primary) ?? els.at(-1)
    },
    has: el => ids.has(el.id),
    set,
    select(el, how) {
      if (!el) return set([])
      if (how === 'only') return set([el])
      const group = groupOf(el)
      const others = how === 'toggle' ? selected().filter(other => !group.includes(other)) : []
      if (how === 'toggle' && ids.has(el.id)) return set(others)
      set([...others, ...group.filter(member => member !== el), el])
    },
    // What the file's layout draws is no content of the slide.
    all: () => set(slide().els.filter(el => !el.deco)),
  }
}
