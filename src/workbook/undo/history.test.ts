/*
 * Undo and redo are tried on a small page that keeps a workbook, its sheet states and a history,
 * as an editor would. Each edit first records the state before it, then changes the sheets, then
 * tells the states that something changed. Travelling moves states between the two stacks and puts
 * the workbook back.
 */
import { expect, test } from 'vitest'
import { styleCells } from '../areas/styles'
import { shiftAxis } from '../references/lines'
import { deleteSheet } from '../references/sheets'
import { storedWorkbook } from '../stored/stored-workbook'
import { bookOf, type Texts, textsOf } from '../testing'
import type { SheetModel, Workbook } from '../workbook'
import {
  checkpoint,
  createSheetStates,
  fromSnapshot,
  type History,
  type Snapshot,
  takeSnapshot,
} from './history'

/** A page in small: changes with undo and redo. */
function page(...sheets: Texts[]) {
  const made = bookOf(...sheets)
  const states = createSheetStates()
  const history: History = { past: [], future: [] }
  let workbook: Workbook = made.workbook
  const snapshot = (): Snapshot => takeSnapshot(workbook, 0, states)
  const travel = (from: 'past' | 'future', to: 'past' | 'future'): void => {
    const state = history[from].pop()
    if (!state) return
    // Has to come before the workbook is put back: the sheets are changed in place, and their
    // present state would be lost.
    history[to].push(snapshot())
    workbook = fromSnapshot(state, workbook.sheets, states)
  }
  return {
    history,
    snapshot,
    sheets: () => workbook.sheets,
    change(edit: (workbook: Workbook) => void) {
      checkpoint(history, snapshot())
      edit(workbook)
      // Without this, the next snapshot would return the state remembered from before the edit.
      states.changed()
    },
    type(address: string, text: string, si = 0) {
      checkpoint(history, snapshot(), 8000)
      made.write({ [address]: text }, si)
      states.changed()
    },
    undo: () => travel('past', 'future'),
    redo: () => travel('future', 'past'),
  }
}

test('every kind of change is undone and done again', () => {
  const { change, type, undo, redo, sheets, snapshot } = page(
    { A1: '1', A70: '=A1', C500: 'x' },
    { A1: '=Varaq1!A1' },
  )
  const plain = () => storedWorkbook(snapshot()).workbook.sheets.map(text => JSON.parse(text))
  const states = [plain()]
  const steps = [
    () => type('A70', '5'),
    () => type('A1', ''),
    () =>
      change(
        ({ sheets: [sheet] }) =>
          sheet &&
          styleCells(sheet, sheetArea, used, style => {
            style.b = true
          }),
      ),
    () => change(workbook => shiftAxis(workbook, workbook.sheets[0] as SheetModel, 'row', 10, 70)),
    () => change(workbook => deleteSheet(workbook, 0)),
  ]
  for (const step of steps) {
    step()
    states.push(plain())
  }
  for (let i = steps.length - 1; i >= 0; i--) {
    undo()
    expect(plain()).toEqual(states[i])
    // After an undo, a snapshot returns the restored state without reading the sheet again, so the
    // sheets themselves are compared too.
    expect(sheets()).toEqual(states[i])
  }
  for (let i = 1; i <= steps.length; i++) {
    redo()
    expect(sheets()).toEqual(states[i])
  }
})
const sheetArea = { r1: 0, c1: 0, r2: 2, c2: 1 }
/**
 * Read only when the test runs, after the whole module, so it may stand below.
 */
const used = { rows: 500, cols: 3 }

test('a hundred steps are kept; a change after an undo forgets what was undone', () => {
  const { type, undo, redo, history, sheets } = page({})
  for (let i = 1; i <= 101; i++) type('A1', String(i))
  expect(history.past).toHaveLength(100)
  undo()
  type('B1', 'yangi')
  // Nothing is left to redo, so A1 stays "100", the text before the last of the 101 steps.
  redo()
  expect(textsOf(sheets()[0] as SheetModel)).toEqual({ A1: '100', B1: 'yangi' })
})

test('states share what did not change, and the oldest go when they take too much', () => {
  const big = 'x'.repeat(3000)
  const { type, history } = page({ A1: '1' }, { A1: big })
  for (let i = 0; i < 50; i++) type('A1', String(i))
  expect(history.past).toHaveLength(50)
  for (let i = 0; i < 4; i++) type('A1', i + big, 1)
  // Three replaced long texts take about 9000 characters, above the limit of 8000. The small
  // states go first, then the oldest long one; the newest state counts nothing.
  expect(history.past).toHaveLength(3)
})
