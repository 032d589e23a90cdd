// Undo by whole-workbook snapshots. A snapshot holds one JSON text for each sheet; sheets that did not change
// keep their text, so a step costs the changed sheet, in time and in memory. The same form is stored in the
// document's record.
import { forgetIndex } from './cells'
import type { SheetModel, Workbook } from './workbook'

export interface Snapshot {
  readonly sheets: readonly string[]
  /** The workbook without its sheets. */
  readonly rest: string
  readonly cur: number
}

export interface SheetTexts {
  /** The sheet's JSON text, made anew only when the sheet was marked as changed. */
  of(sheet: SheetModel): string
  peek(sheet: SheetModel): string | undefined
  keep(sheet: SheetModel, text: string): void
  /** To be called for each sheet that changes. */
  changed(sheet: SheetModel): void
}

export function createSheetTexts(): SheetTexts {
  const texts = new WeakMap<SheetModel, string>()
  return {
    of(sheet) {
      let text = texts.get(sheet)
      if (text === undefined) {
        text = JSON.stringify(sheet)
        texts.set(sheet, text)
      }
      return text
    },
    peek: sheet => texts.get(sheet),
    keep: (sheet, text) => texts.set(sheet, text),
    changed: sheet => texts.delete(sheet),
  }
}

export function takeSnapshot({ sheets, ...rest }: Workbook, cur: number, texts: SheetTexts): Snapshot {
  return { sheets: sheets.map(texts.of), rest: JSON.stringify(rest), cur }
}

/** The workbook of a snapshot. Sheets of `current` whose text is the same are taken over as they are. */
export function fromSnapshot(snapshot: Snapshot, current: Workbook | null, texts: SheetTexts): Workbook {
  const unchanged = new Map<string, SheetModel>()
  for (const sheet of current?.sheets ?? []) {
    const text = texts.peek(sheet)
    if (text !== undefined) unchanged.set(text, sheet)
  }
  const sheets = snapshot.sheets.map(text => {
    const same = unchanged.get(text)
    // Two sheets of the same text are still two sheets.
    unchanged.delete(text)
    if (same) return same
    const sheet = JSON.parse(text) as SheetModel
    forgetIndex(sheet)
    texts.keep(sheet, text)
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
export function checkpoint(history: History, before: Snapshot): void {
  history.past.push(before)
  history.future = []
  while (history.past.length > 1 && history.past.length > MOST_STEPS) history.past.shift()
  let characters = distinctCharacters(history.past)
  while (history.past.length > 1 && characters > MOST_CHARACTERS) {
    history.past.shift()
    characters = distinctCharacters(history.past)
  }
}

/** Texts that several states share count once. */
function distinctCharacters(states: readonly Snapshot[]): number {
  const seen = new Set<string>()
  let sum = 0
  let before: readonly string[] = []
  for (const { sheets } of states) {
    for (const [i, text] of sheets.entries()) {
      // Sharing is the rule: the same text at the same place needs no look-up of a long text.
      if (before[i] === text || seen.has(text)) continue
      seen.add(text)
      sum += text.length
    }
    before = sheets
  }
  return sum
}
