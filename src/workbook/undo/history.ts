// Undo by states of the whole workbook. States share everything that did not change, so a step costs what it changed, in
// time and in memory.
import type { KeptFile, SheetModel, Workbook } from '../workbook'
import { type SheetState, type SheetStates, sizeBeside } from './sheet-states'

export { createSheetStates, type SheetStates } from './sheet-states'

export interface Snapshot {
  readonly sheets: readonly SheetState[]
  /** The workbook without its sheets and without `keep`, as JSON. */
  readonly rest: string
  /** It may be large and is never changed, so all states share it. */
  readonly keep?: KeptFile
  readonly cur: number
}

export const takeSnapshot = (
  { sheets, keep, ...rest }: Workbook,
  cur: number,
  states: SheetStates,
): Snapshot => ({
  sheets: sheets.map(states.of),
  rest: JSON.stringify(rest),
  cur,
  ...(keep && { keep }),
})

/** Whether two states of a page differ in nothing but the cells of their sheets. */
export const differInCells = (a: Snapshot, b: Snapshot): boolean =>
  a.sheets.length === b.sheets.length &&
  a.sheets.every(({ id, head }, i) => b.sheets[i]?.id === id && b.sheets[i].head === head) &&
  a.cur === b.cur &&
  a.rest === b.rest

/** The workbook of a snapshot. The sheets of `current` are taken over; only what differs in them changes. */
export const fromSnapshot = (
  { sheets, rest, keep }: Snapshot,
  current: readonly SheetModel[],
  states: SheetStates,
): Workbook => ({
  ...(JSON.parse(rest) as Omit<Workbook, 'sheets'>),
  ...(keep && { keep }),
  sheets: sheets.map(state => states.restore(state, current)),
})

export interface History {
  past: Snapshot[]
  /** The next one to redo last. */
  future: Snapshot[]
}

const MOST_STEPS = 100
const MOST_CHARACTERS = 80_000_000

/** Records the state before a change. The oldest states go when they take too much memory. */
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

/** What each state takes beside the next one. The last is that of the workbook itself and takes nothing. */
function sizesOf(past: readonly Snapshot[]): number[] {
  return past.map(({ sheets }, i) => {
    const next = past[i + 1]
    if (!next) return 0
    const later = new Map(next.sheets.map(state => [state.id, state]))
    return sheets.reduce((sum, state) => sum + sizeBeside(state, later.get(state.id)), 0)
  })
}
