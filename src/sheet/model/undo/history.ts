// Undo by states of the whole workbook. States share the texts of everything that did not change, so a step
// costs what it changed, in time and in memory. The document's record stores a workbook in the same form.
import { forgetIndex } from '../cells'
import type { SheetModel, Workbook } from '../workbook'
import { type SheetState, type SheetTexts, wholeText } from './sheet-texts'

export { createSheetTexts, type SheetTexts } from './sheet-texts'

export interface Snapshot {
  /** The JSON text of each sheet, put together when it is asked for. */
  readonly sheets: readonly string[]
  /** The workbook without its sheets. */
  readonly rest: string
  readonly cur: number
}

/** The sheets of snapshots that were taken on this page; those of a record have only their texts. */
const statesOf = new WeakMap<Snapshot, readonly SheetState[]>()

export function takeSnapshot({ sheets, ...rest }: Workbook, cur: number, texts: SheetTexts): Snapshot {
  const states = sheets.map(texts.of)
  const snapshot: Snapshot = {
    get sheets() {
      return states.map(wholeText)
    },
    rest: JSON.stringify(rest),
    cur,
  }
  statesOf.set(snapshot, states)
  return snapshot
}

/** Whether two states of a page differ in nothing but the cells of their sheets. */
export function differInCells(a: Snapshot, b: Snapshot): boolean {
  const [then, now] = [statesOf.get(a), statesOf.get(b)]
  const sameSheets = then?.every(({ id, head }, i) => now?.[i]?.id === id && now[i]?.head === head)
  return sameSheets === true && then?.length === now?.length && a.cur === b.cur && a.rest === b.rest
}

/** The workbook of a snapshot. The sheets of `current` are taken over; only what differs in them changes. */
export function fromSnapshot(snapshot: Snapshot, current: Workbook | null, texts: SheetTexts): Workbook {
  const states = statesOf.get(snapshot)
  const sheets = states
    ? states.map(state => texts.restore(state, current?.sheets ?? []))
    : snapshot.sheets.map(text => {
        const sheet = JSON.parse(text) as SheetModel
        forgetIndex(sheet)
        return sheet
      })
  return { ...(JSON.parse(snapshot.rest) as Omit<Workbook, 'sheets'>), sheets }
}

export interface History {
  past: Snapshot[]
  /** The next one to redo last. */
  future: Snapshot[]
}

const MOST_STEPS = 100
const MOST_CHARACTERS = 80_000_000

/** Records the state before a change. The oldest states go when the texts take too much memory. */
export function checkpoint(history: History, before: Snapshot, most = MOST_CHARACTERS): void {
  history.past.push(before)
  history.future = []
  const sizes = sizesOf(history.past)
  let characters = sizes.reduce((sum, size) => sum + size, 0)
  let gone = Math.max(0, history.past.length - MOST_STEPS)
  for (const size of sizes.slice(0, gone)) characters -= size
  while (gone < history.past.length - 1 && characters > most) characters -= sizes[gone++] ?? 0
  history.past.splice(0, gone)
}

/** What each state takes beside the next one: texts that both have count for the later. */
function sizesOf(past: readonly Snapshot[]): number[] {
  return past.map((snapshot, i) => {
    const next = past[i + 1]
    const later = new Map((next && statesOf.get(next))?.map(state => [state.id, state]))
    return (statesOf.get(snapshot) ?? []).reduce(
      (sum, state) => sum + sizeBeside(state, later.get(state.id)),
      0,
    )
  })
}

/** Known sizes, since most states are looked at again with every step. */
const sizesBeside = new WeakMap<SheetState, { next: SheetState; size: number }>()

function sizeBeside(state: SheetState, next: SheetState | undefined): number {
  if (state === next) return 0
  if (!next) return state.size
  const known = sizesBeside.get(state)
  if (known?.next === next) return known.size
  const own = state.blocks.reduce((sum, block, i) => (block === next.blocks[i] ? sum : sum + block.length), 0)
  const size = own + (state.head === next.head ? 0 : state.head.length)
  sizesBeside.set(state, { next, size })
  return size
}
