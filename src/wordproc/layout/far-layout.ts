// New looks for a long text: the browser lays out all its lines anew, which takes a part of a second, on a weak phone some
// seconds. Only those near the window are seen. The others leave the page for that time, with room for them where they
// stood above, and come back in turns.
//
// What has come back stays invisible until all is there: after each turn the browser reads all visible text of the document to
// the keyboard of the system, and goes through the selection in it.
//
// Whoever measures the document or reads what it shows must have all of it. So everything that people do ends the wait,
// but for a few things that are known to need nothing of what is far away.
import { BEGINS_ANEW } from '../../richtext/model/pieces'
import { $$, childHolding, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

/** Fewer blocks are laid out in no time. */
const MANY = 100
/** Heights of the window above and below it that are laid out at once. */
const BESIDE = 1
/** Blocks that come back above and below in the first turn, and how long a turn should take, in ms. */
const PORTION = 40
const TURN = 60
/** Each turn styles all blocks anew, however few it brings: on a slow machine many small ones would take twice as long. */
const MOST_TURNS = 18

/** Letters, and keys that give selected text new looks: they go on with the wait. */
const TYPES = /^(.|Enter|Backspace|Delete|Shift|Control|Alt|Meta|Dead|Process|Unidentified)$/u
const LOOKS = /^(Key[BIUELRJ]|Period|Comma|Bracket\w+)$/

/** Links, marks of notes and tables of contents. */
const LEADS_AWAY = 'a,[contenteditable="false"]'

/** Places of children of the document, from 0; the last is no longer part of it. */
interface Stretch {
  from: number
  to: number
}

export interface FarLayout {
  isWaiting(): boolean
  /** Brings the far blocks back, some at each step. */
  steps(): Generator<void>
  atOnce(): void
  /** Runs a task as soon as the whole document is there. */
  whenWhole(task: () => void): void
  /** All of the document stays as long as somebody reads it. */
  keepWhole<Result>(reading: () => Promise<Result>): Promise<Result>
}

export function startFarLayout(editor: Editor): FarLayout {
  const { root, desk } = editor
  const style = h('style')
  const tasks = new Set<() => void>()
  let readers = 0
  /** What looks different, what of it is seen, and what is there already. */
  let changed: Stretch = { from: 0, to: 0 }
  let seen: Stretch = { from: 0, to: 0 }
  let shown: Stretch | undefined
  /** What can be seen of that. */
  let visible = seen
  /** The height of a block that is missing above, on average. */
  let height = 0
  let portion = PORTION

  const atOnce = () => {
    if (!shown) return
    shown = undefined
    style.remove()
    const waiting = [...tasks]
    tasks.clear()
    for (const task of waiting) task()
  }
  /** Room for missing blocks, and the numbers of their notes, which those below go on with. */
  const standIn = (from: number, to: number) => {
    const [first, next] = [root.children[from], root.children[to]]
    const room = `margin-top: ${(to - from) * height}px !important;`
    if (!first || !next || next.matches(BEGINS_ANEW)) return room
    const anew = $$(`:scope > ${BEGINS_ANEW}`, root).findLast(
      one => isBefore(one, next) && (one === first || isBefore(first, one)),
    )
    const missing = (marks: string) =>
      $$(marks, root).filter(mark => isBefore(anew ?? first, mark) && isBefore(mark, next)).length
    const notes = `fn ${missing('.fn-ref:not([data-mark])')} en ${missing('.en-ref:not([data-mark])')}`
    return `${room} counter-${anew ? 'set' : 'increment'}: ${notes}`
  }
  const show = (next: Stretch) => {
    // The ends stay: the selection stands in them.
    const [above, below] = [next.from - changed.from - 1, changed.to - next.to - 1]
    if (above <= 0 && below <= 0) return atOnce()
    shown = next
    const child = (range: string) => `.page-wrap > #${root.id} > ${range}`
    style.textContent = [
      above > 0 && `${child(between(changed.from + 1, next.from))} { display: none !important }`,
      above > 0 && `${child(between(next.from, next.from + 1))} { ${standIn(changed.from + 1, next.from)} }`,
      below > 0 && `${child(between(next.to, changed.to - 1))} { display: none !important }`,
      next.from < visible.from && `${child(between(next.from, visible.from))} { visibility: hidden }`,
      visible.to < next.to && `${child(between(visible.to, next.to))} { visibility: hidden }`,
    ]
      .filter(Boolean)
      .join('\n')
    if (!style.isConnected) document.head.append(style)
  }

  editor.on('looks', ({ first, last }) => {
    // Blocks above the window change their heights: the browser must keep the place that is read.
    if (readers > 0 || !CSS.supports('overflow-anchor: auto')) return
    const blocks = [...root.children]
    const [from, to] = [placeOf(root, first, blocks), placeOf(root, last, blocks) + 1]
    portion = PORTION
    visible = seen
    if (shown && from === changed.from && to === changed.to) return show(seen)
    atOnce()
    const near = inSight(desk, blocks)
    seen = { from: Math.max(from, near.from), to: Math.min(to, near.to) }
    if (seen.from >= seen.to || to - from - (seen.to - seen.from) < MANY) return
    const topOf = (at: number) => blocks[at]?.getBoundingClientRect().top ?? 0
    height = (topOf(seen.from) - topOf(from + 1)) / editor.zoom / Math.max(1, seen.from - from - 1)
    changed = { from, to }
    visible = seen
    show(seen)
  })

  const isInText = (target: EventTarget | null): target is Element =>
    target instanceof Element && root.contains(target)
  const onKey = ({ key, code, ctrlKey, metaKey, altKey, target }: KeyboardEvent) => {
    // Elsewhere Enter looks for the next place of a word.
    if (!isInText(target)) return atOnce()
    const isKnown = ctrlKey || metaKey ? LOOKS.test(code) && !altKey : TYPES.test(key)
    if (!isKnown && !/^(Control|Meta|Shift|Alt)$/.test(key)) atOnce()
  }
  const onPress = ({ target }: Event) => {
    if (!isInText(target) || target.closest(LEADS_AWAY)) atOnce()
  }
  const onSelected = () => {
    if (getSelection()?.isCollapsed === false) atOnce()
  }
  /** The window shows more of what looks different than this. */
  const reachesOver = ({ from, to }: Stretch) => {
    const { top, bottom } = desk.getBoundingClientRect()
    const [first, last] = [root.children[from], root.children[to - 1]]
    const isAbove = from > changed.from + 1 && first && first.getBoundingClientRect().top > top
    const isBelow = to < changed.to - 1 && last && last.getBoundingClientRect().bottom < bottom
    return isAbove || isBelow
  }
  const onScroll = () => {
    if (!shown) return
    if (!reachesOver(visible)) return
    if (reachesOver(shown)) return atOnce()
    visible = shown
    show(shown)
  }
  addEventListener('keydown', onKey, true)
  addEventListener('pointerdown', onPress, true)
  for (const event of ['beforeprint', 'paste', 'drop']) addEventListener(event, atOnce, true)
  for (const event of ['copy', 'cut', 'beforeinput', 'dragstart']) addEventListener(event, onSelected, true)
  desk.addEventListener('scroll', onScroll)
  editor.on('load', atOnce)

  return {
    isWaiting: () => shown !== undefined,
    *steps() {
      while (shown) {
        const begun = performance.now()
        const { from, to } = shown
        show({ from: Math.max(changed.from, from - portion), to: Math.min(changed.to, to + portion) })
        void root.offsetHeight
        const took = Math.max(1, performance.now() - begun)
        const least = Math.ceil((changed.to - changed.from) / MOST_TURNS)
        portion = Math.max(least, Math.round(portion * Math.min(2, TURN / took)))
        yield
      }
    },
    atOnce,
    whenWhole(task) {
      if (shown) tasks.add(task)
      else task()
    },
    async keepWhole(reading) {
      readers++
      try {
        atOnce()
        return await reading()
      } finally {
        readers--
      }
    },
  }
}

const between = (from: number, to: number) => `:nth-child(n+${from + 1}):nth-child(-n+${to})`

/** An element comes before what it holds. */
const isBefore = (one: Node, other: Node) =>
  Boolean(one.compareDocumentPosition(other) & Node.DOCUMENT_POSITION_FOLLOWING)

const placeOf = (root: Element, node: Node, blocks: readonly Element[]): number =>
  blocks.indexOf(childHolding(root, node) as Element)

/** The blocks in the window and beside it. */
function inSight(desk: Element, blocks: readonly Element[]): Stretch {
  const { top, bottom, height } = desk.getBoundingClientRect()
  const firstBelow = (y: number) => {
    let [low, high] = [0, blocks.length]
    while (low < high) {
      const middle = (low + high) >> 1
      if ((blocks[middle]?.getBoundingClientRect().bottom ?? 0) < y) low = middle + 1
      else high = middle
    }
    return low
  }
  return { from: firstBelow(top - BESIDE * height), to: firstBelow(bottom + BESIDE * height) + 1 }
}
