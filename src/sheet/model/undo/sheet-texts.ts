// Sheets as texts, for undo and for the stored record. The cells of a sheet are kept in blocks of rows, so that
// an edit makes one short text anew, however large the sheet, and all states share the texts of the other blocks.
import { addr, parseAddr } from '../../../formula/addresses'
import { forCells, replaceCell, takeUnsaved, usedExtent } from '../cells'
import type { CellRecord, SheetModel } from '../workbook'

export interface SheetState {
  /** Tells a sheet from others through all its states. */
  readonly id: number
  /** The sheet without its cells. */
  readonly head: string
  /** The cells of each block; an empty text for none. */
  readonly blocks: readonly string[]
  /** Characters in all. */
  readonly size: number
  /** The JSON text of the whole sheet, kept while the state is the newest of its sheet. */
  whole?: string
}

export interface SheetTexts {
  /** The state of a sheet; only what changed since the last question is made anew. */
  of(sheet: SheetModel): SheetState
  /** To be called after every change. Which sheets it touched is found out here: nobody can forget one. */
  changed(): void
  /** The sheet of an earlier state: `current`, changed back, when it is the same sheet, else a new one. */
  restore(state: SheetState, current: readonly SheetModel[]): SheetModel
}

type Cells = Record<string, CellRecord>

const ROWS = 64

export function createSheetTexts(): SheetTexts {
  const states = new WeakMap<SheetModel, SheetState>()
  /** The change after which a sheet was looked at last. */
  const lookedAt = new WeakMap<SheetModel, number>()
  let changes = 0
  let ids = 0

  function of(sheet: SheetModel): SheetState {
    const before = states.get(sheet)
    if (before && lookedAt.get(sheet) === changes) return before
    lookedAt.set(sheet, changes)
    const touched = takeUnsaved(sheet)
    const head = headOf(sheet)
    if (before && touched?.size === 0 && head === before.head) return before
    const blocks = before && touched ? patched(before.blocks, sheet, touched) : allBlocks(sheet, before)
    const state = made(before?.id ?? ids++, head, blocks)
    if (before) delete before.whole
    states.set(sheet, state)
    return state
  }

  return {
    of,
    changed() {
      changes++
    },
    restore(state, current) {
      const same = current.find(sheet => states.get(sheet)?.id === state.id)
      const before = same && of(same)
      if (same && before === state) return same
      const head = JSON.parse(state.head) as SheetModel
      const sheet = same && before ? changedBack(same, head, before.blocks, state.blocks) : { ...head }
      if (!same) sheet.cells = Object.assign({}, ...state.blocks.map(readBlock))
      takeUnsaved(sheet)
      states.set(sheet, state)
      lookedAt.set(sheet, changes)
      return sheet
    },
  }
}

const headOf = ({ cells: _, ...head }: SheetModel): string => JSON.stringify(head)

const made = (id: number, head: string, blocks: readonly string[]): SheetState => ({
  id,
  head,
  blocks,
  size: blocks.reduce((sum, block) => sum + block.length, head.length),
})

const readBlock = (block: string): Cells => (block ? JSON.parse(block) : {})

/** Wider sheets may have few cells in many places. */
const NARROW = 64

function allBlocks(sheet: SheetModel, before: SheetState | undefined): string[] {
  const { rows, cols } = usedExtent(sheet)
  const texts = cols <= NARROW ? narrowBlocks(sheet, rows, cols) : wideBlocks(sheet)
  // The old text, not an equal one: it is shared by the states of the past.
  return texts.map((text, i) => (text === before?.blocks[i] ? before.blocks[i] : text))
}

/** Row by row, without a walk through the map. */
function narrowBlocks(sheet: SheetModel, rows: number, cols: number): string[] {
  const texts: string[] = []
  for (let top = 0; top < rows; top += ROWS) {
    const parts: string[] = []
    const area = { r1: top, c1: 0, r2: Math.min(top + ROWS, rows) - 1, c2: cols - 1 }
    forCells(sheet, area, (cell, r, c) => parts.push(`"${addr(r, c)}":${JSON.stringify(cell)}`))
    texts.push(parts.length > 0 ? `{${parts.join(',')}}` : '')
  }
  return texts
}

function wideBlocks({ cells }: SheetModel): string[] {
  const groups: Cells[] = []
  for (const key in cells) {
    const place = parseAddr(key)
    const cell = cells[key]
    if (!place || !cell) continue
    const block = Math.floor(place.r / ROWS)
    groups[block] ??= {}
    groups[block][key] = cell
  }
  return Array.from(groups, group => (group ? JSON.stringify(group) : ''))
}

function patched(blocks: readonly string[], { cells }: SheetModel, touched: ReadonlySet<string>): string[] {
  const changed = new Map<number, Cells>()
  for (const key of touched) {
    const block = Math.floor((parseAddr(key)?.r ?? 0) / ROWS)
    const group = changed.get(block) ?? readBlock(blocks[block] ?? '')
    changed.set(block, group)
    const cell = cells[key]
    if (cell) group[key] = cell
    else delete group[key]
  }
  const result = Array.from(blocks)
  for (const [block, group] of changed) {
    while (result.length < block) result.push('')
    result[block] = Object.keys(group).length > 0 ? JSON.stringify(group) : ''
  }
  return result
}

/** Puts a sheet into an earlier state by way of the blocks that differ. */
function changedBack(
  sheet: SheetModel,
  head: SheetModel,
  from: readonly string[],
  to: readonly string[],
): SheetModel {
  for (const key of Object.keys(sheet))
    if (key !== 'cells' && !(key in head)) delete sheet[key as keyof SheetModel]
  Object.assign(sheet, head)
  for (let i = 0; i < Math.max(from.length, to.length); i++) {
    const [now = '', then = ''] = [from[i], to[i]]
    if (now === then) continue
    const earlier = readBlock(then)
    for (const key of new Set([...Object.keys(readBlock(now)), ...Object.keys(earlier)])) {
      const place = parseAddr(key)
      if (place) replaceCell(sheet, place.r, place.c, earlier[key])
    }
  }
  return sheet
}

/** The JSON text of a whole sheet. */
export function wholeText(state: SheetState): string {
  if (state.whole === undefined) {
    const cells = state.blocks.flatMap(block => (block ? block.slice(1, -1) : []))
    state.whole = `${state.head.slice(0, -1)},"cells":{${cells.join(',')}}}`
  }
  return state.whole
}
