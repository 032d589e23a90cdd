// Where the pages begin while a document is being edited. A change moves the pages behind it, most often only a few: as
// soon as one begins where a page began before, with the same text behind it, the others follow as they were.
import { type Blocks, sharedEnds } from '../../../richtext/surface/blocks'
import { childHolding } from '../../../shell/base/dom'
import { type PageCount, pageCounts } from './counted-pages'
import { paginateInSteps } from './paginate'
import type { PageBreak } from './paper'
import { createRuler, isShown, type Ruler } from './ruler'

interface Start {
  y: number
  /** The child of the document in which the page begins, and its place; none for an empty page at the end. */
  block: Element | undefined
  at: number
  /** From the top of the block to the page. */
  into: number
  /** The page begins with the block, so that the walk can begin here too. */
  isWhole: boolean
  /** How pages are counted from this one on. */
  isAnew: boolean
  numbers: string | undefined
  /** The space with which the page begins, in px. */
  above: number
}

interface Run {
  height: number
  top: number
  /** One object for each state of a child of the document. */
  states: readonly object[]
  starts: readonly Start[]
  end: number
}

export interface PageStarts {
  /** The places of all pages in px, from 0. Between the steps nothing may change but the place of the page on the screen. */
  find(height: number, top: number): Generator<void, number[]>
  /** How the pages found last are counted. */
  counts(): PageCount[]
  /** To be called after a pause between two steps. */
  lookAgain(): void
  /** Everything may be laid out anew, by another font or on other paper. */
  forget(): void
}

/** Blocks that didn't change stand as far from each other as before, to so many px. */
const SAME = 0.1
/** A page begins where it does because of blocks that reach into the next one, never beyond. */
const BACK = 3

export function createPageStarts(root: HTMLElement, blocks: Blocks): PageStarts {
  const statesNow = blocks.memo(() => ({}))
  let last: Run | undefined
  let ruler: Ruler | undefined

  function* find(height: number, top: number): Generator<void, number[]> {
    const own = (ruler = createRuler(root))
    const states = statesNow()
    // Notes at the foot of a page may come from anywhere.
    const isKnown = last?.height === height && last.top === top && !root.querySelector(':scope > .fn-area')
    const before = isKnown ? last : undefined
    const { head, tail } = before ? sharedEnds(before.states, states) : { head: 0, tail: 0 }
    const starts = before ? startsBefore(before.starts, head, own) : []
    const from = starts.at(-1)

    const breaks: PageBreak[] = []
    const begin = { top: from?.y ?? top, from: from?.at, above: from?.above }
    const course = { height, ...begin, ruler: own, breaks, isRough: true }
    const steps = paginateInSteps(root, course)
    const places = new Map(Array.from(root.childNodes, (node, at) => [node as Node, at]))
    const end = endOf(root, own)
    for (let isDone = false; !isDone; ) {
      isDone = steps.next().done === true
      for (const found of breaks.splice(0)) {
        const start = startOf(root, found, places, own)
        starts.push(start)
        const rest = before && start.at >= states.length - tail && startsAfter(before, start, end, own)
        if (!rest) continue
        const moved = states.length - before.states.length
        starts.push(...rest.map(one => ({ ...one, at: one.at + moved })))
        isDone = true
        break
      }
      if (!isDone) yield
    }
    last = { height, top, states, starts, end }
    return [0, ...starts.map(({ y }) => y)]
  }

  return {
    find,
    counts: () => pageCounts(last?.starts ?? []),
    lookAgain: () => ruler?.lookAgain(),
    forget() {
      last = undefined
    },
  }
}

function startOf(
  root: Element,
  { y, pt, isAnew = false, numbers, above = 0 }: PageBreak,
  places: ReadonlyMap<Node, number>,
  ruler: Ruler,
): Start {
  const isWhole = pt.node === root
  const node = isWhole ? root.childNodes[pt.offset] : childHolding(root, pt.node)
  const block = node instanceof Element ? node : undefined
  const at = (block && places.get(block)) ?? root.childNodes.length
  return {
    y,
    block,
    at,
    into: block ? y - ruler.box(block).top : 0,
    isWhole: isWhole && block !== undefined,
    isAnew,
    numbers,
    above,
  }
}

/** The pages in front of a change that it can't have moved. The last of them is one from which the walk can go on. */
function startsBefore(starts: readonly Start[], changed: number, ruler: Ruler): Start[] {
  const from = starts.filter(({ at, isWhole }) => isWhole && at <= changed).at(-BACK)
  const before = from ? starts.slice(0, starts.indexOf(from) + 1) : []
  return before.every(start => hasMoved(start, 0, ruler)) ? before : []
}

/** The pages behind one that begins as a page did before, if all behind it stands as it stood. */
function startsAfter(before: Run, start: Start, end: number, ruler: Ruler): Start[] | undefined {
  const index = before.starts.findIndex(
    one => one.block === start.block && Math.abs(one.into - start.into) < SAME,
  )
  const same = before.starts[index]
  if (!same) return undefined
  const by = start.y - same.y
  const rest = before.starts.slice(index + 1)
  if (Math.abs(end - before.end - by) > SAME || !rest.every(one => hasMoved(one, by, ruler))) return undefined
  return rest.map(one => ({ ...one, y: one.y + by }))
}

const hasMoved = ({ block, y, into }: Start, by: number, ruler: Ruler): boolean =>
  !block || Math.abs(ruler.box(block).top - (y - into + by)) < SAME

function endOf(root: Element, ruler: Ruler): number {
  let last = root.lastElementChild
  while (last && !isShown(last)) last = last.previousElementSibling
  return last ? ruler.box(last).bottom : 0
}
