/*
 * Sets limits on what the sheet model may cost: formula chains, lookups, running totals, inserted
 * rows, sorting, undo steps and snapshots. Except in two tests, a book is built first, then
 * closures that change something or compute it anew are handed to ratio, which sets the time of
 * the second against that of the first. Those limits therefore don't depend on how fast the
 * machine is. The two others measure for themselves: one compares heap sizes around a hundred undo
 * steps, the other keeps the shortest of seven timings for an edit and for its undoing.
 */
import { expect, test } from 'vitest'
import { addr } from '../../src/formula/addresses'
import { styleCells } from '../../src/workbook/areas/styles'
import { setText, usedExtent } from '../../src/workbook/cells'
import { sortRows } from '../../src/workbook/order/sorting'
import { shiftAxis } from '../../src/workbook/references/lines'
import { at, bookOf } from '../../src/workbook/testing'
import {
  checkpoint,
  createSheetStates,
  fromSnapshot,
  type History,
  takeSnapshot,
} from '../../src/workbook/undo/history'
import { ratio } from '../measure'

/**
 * text gets an index from 0 while rows count from 1: index 0 fills A1 and index 9 fills A10.
 */
const column = (count: number, text: (i: number) => string) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [`A${i + 1}`, text(i)]))

test('a chain of 100,000 formulas costs at most 15 times one of 10,000', async () => {
  const chain = (count: number) => {
    // Index i lands in row i + 1, so the formula points to the row above: A2 is =A1+1. A1 is the
    // constant 1, and the last cell therefore equals count.
    const { evaluation } = bookOf(column(count, i => (i ? `=A${i}+1` : '1')))
    return () => {
      evaluation.invalidate()
      // Only the last cell is asked for. Its value needs all the cells above it, so the evaluation
      // has to get through a dependency up to 100,000 cells deep, and the check proves that it
      // came out right.
      expect(evaluation.value(0, count - 1, 0)).toBe(count)
    }
  }
  expect(await ratio(chain(10_000), chain(100_000))).toBeLessThan(15)
})

// The lookups run against the order of the column: of 1000 cells, A1 looks for 1000 and A1000 for
// 1. If each cell went through the whole column by itself, ten times the cells would cost about a
// hundred times as much, far above the limit of 15.
test.each([
  ['looked up', (i: number, count: number) => `=INDEX(C:C,MATCH(${count - i},B:B,0))`],
  ['compared with their column', (_: number, count: number) => `=MEDIAN(B1:B${count})/STDEV(B1:B${count})`],
  ['ranked among the visible', (i: number, count: number) => `=AGGREGATE(14,5,B1:B${count},${i + 1})`],
])('10,000 cells %s cost at most 15 times 1,000', async (_, formula) => {
  const table = (count: number) => {
    const cells = column(count, i => formula(i, count))
    // B and C both hold 1 to count, so each MATCH finds its number and INDEX returns a number too.
    for (let i = 1; i <= count; i++) cells[`B${i}`] = cells[`C${i}`] = String(i)
    const { evaluation } = bookOf(cells)
    return () => {
      evaluation.invalidate()
      // An error value or a text stops the run, so that formulas which fail quickly can't pass for
      // fast ones.
      for (let i = 0; i < count; i++)
        if (typeof evaluation.value(0, i, 0) !== 'number') throw new Error(cells.A1)
    }
  }
  expect(await ratio(table(1000), table(10_000))).toBeLessThan(15)
})

test('an entry beside 50,000 running totals costs what depends on it', async () => {
  const cells = column(50_000, i => String(i))
  for (let i = 1; i <= 50_000; i++) cells[`B${i}`] = `=SUM($A$1:A${i})`
  const { sheet, evaluation } = bookOf(cells)
  let n = 0
  const enter = (r: number, c: number) => () => {
    // n is shared by the closures that enter makes and rises with each call, so two calls in a row
    // never type the same text.
    setText(sheet, r, c, String(n++))
    evaluation.cellsChanged()
    for (let row = 0; row < 50_000; row++) evaluation.value(0, row, 1)
  }
  evaluation.invalidate()
  // One entry with a full read comes before the timing, so that neither side pays for the first
  // computation of the totals.
  enter(0, 0)()
  // A1 is part of all 50,000 sums and F6 of none. Row index 49,990 is A49991, which only the ten
  // totals in B49991 to B50000 take in.
  expect(await ratio(enter(0, 0), enter(5, 5))).toBeLessThan(0.05)
  expect(await ratio(enter(0, 0), enter(49_990, 0))).toBeLessThan(0.2)
})

const TOTALS = 50_000

/** Running totals in column B, and other formulas beside them. */
function totalsBeside(others: Readonly<Record<string, string>>) {
  const cells: Record<string, string> = { ...others }
  for (let i = 1; i <= TOTALS; i++) {
    cells[`A${i}`] = String(i)
    cells[`B${i}`] = `=SUM($A$1:A${i})`
  }
  const { sheet, evaluation } = bookOf(cells)
  evaluation.invalidate()
  const read = () => {
    for (let row = 0; row < TOTALS; row++) evaluation.value(0, row, 1)
    // The formulas beside the totals are read as well, so that what they cost shows in the time.
    for (const address of Object.keys(others)) {
      const { r, c } = at(address)
      evaluation.value(0, r, c)
    }
  }
  read()
  let n = 0
  // One alone takes less than a millisecond.
  return (row: number, column: number) => () => {
    for (let i = 0; i < 10; i++) {
      setText(sheet, row, column, String(n++))
      evaluation.cellsChanged()
      read()
    }
  }
}

const arrays: Record<string, string> = {}
// Columns count from 0 here, and each turn fills four of them: K to N in the first, AA to AD in
// the last. Each array grows down its own column, so none gets in the way of another.
for (let i = 0; i < 5; i++) {
  arrays[addr(0, 10 + i * 4)] = '=FILTER(A1:A5000,A1:A5000>2500)'
  arrays[addr(0, 11 + i * 4)] = '=SORT(A1:A5000,1,-1)'
  arrays[addr(0, 12 + i * 4)] = '=UNIQUE(A1:A5000)'
  arrays[addr(0, 13 + i * 4)] = '=SEQUENCE(5000)'
}

test.each([
  ['20 arrays', arrays],
  ['a circle', { K1: '=L1', L1: '=K1', M1: '=L1+1' }],
  ['formulas that are never at rest', { K1: '=NOW()', L1: '=RAND()+K1', M1: '=SUM(OFFSET(A1,0,0,9))' }],
])('beside %s and 50,000 totals, another entry costs the same as without', async (_, others) => {
  const [plain, full] = [totalsBeside({}), totalsBeside(others)]
  // Row 9, column 5 is F10, which neither the totals nor the formulas beside them refer to. What
  // the ratio shows is the price of having those formulas on the sheet at all.
  expect(await ratio(plain(9, 5), full(9, 5), 20)).toBeLessThan(1.5)
})

test('running totals cost what their rows do', async () => {
  const totals = (count: number) => {
    const cells = column(count, i => String(i))
    for (let i = 1; i <= count; i++) cells[`B${i}`] = `=SUM($A$1:A${i})`
    const { evaluation } = bookOf(cells)
    return () => {
      evaluation.invalidate()
      for (let row = 0; row < count; row++) evaluation.value(0, row, 1)
    }
  }
  // Adding up each range from its start would take about 12.5 million additions for 5000 rows and
  // 1.25 billion for 50,000, a hundred times as many. The limit of 20 only leaves room for growth
  // close to tenfold.
  expect(await ratio(totals(5000), totals(50_000))).toBeLessThan(20)
})

test('inserting a row above 100,000 formulas costs next to nothing beside computing them', async () => {
  const count = 100_000
  const cells = column(count, i => String(i))
  for (let i = 1; i <= count; i++) cells[`B${i}`] = `=A${i}*2+SUM($A$1:A3)`
  const { workbook, sheet, evaluation } = bookOf(cells)
  const compute = () => {
    // New texts are read anew.
    evaluation.forgetNames()
    evaluation.invalidate()
    for (let r = 0; r < count; r++) evaluation.value(0, r, 1)
  }
  // Nothing takes the inserted rows out again: each run of the second task leaves the sheet one
  // row longer, which hardly matters among 100,000.
  expect(await ratio(compute, () => shiftAxis(workbook, sheet, 'row', 5, 1), 3)).toBeLessThan(0.05)
})

/** Twenty columns of plain cells. */
function plainCells(rows: number) {
  const cells: Record<string, string> = {}
  // 7919 shares no factor with 20,000, so for that many rows a column holds each number from 0 to
  // 19,999 once, out of order: the first four rows get 0, 7919, 15838 and 3757.
  for (let c = 0; c < 20; c++) for (let r = 0; r < rows; r++) cells[addr(r, c)] = `${(r * 7919) % rows}`
  return bookOf(cells)
}

test('among 400,000 cells that name no others a row is inserted in a tenth of the time that computing 40,000 formulas takes', async () => {
  // These formulas stand in a book of their own and serve as the yardstick; the row is inserted
  // into the other book, which has no formulas.
  const { evaluation } = bookOf(column(40_000, i => `=B${i + 1}*2`))
  const compute = () => {
    evaluation.invalidate()
    for (let r = 0; r < 40_000; r++) evaluation.value(0, r, 0)
  }
  const { workbook, sheet } = plainCells(20_000)
  expect(await ratio(compute, () => shiftAxis(workbook, sheet, 'row', 5, 1))).toBeLessThan(0.1)
})

test('rows of twenty columns are sorted in three times the time of rows of three', async () => {
  const rows = 20_000
  const { sheet, evaluation } = plainCells(rows)
  let isDown = false
  const sort = (c2: number) => () => {
    // Both widths share this flag, and each call turns it. Column A is therefore never in the
    // wanted order already, whichever of the two sorted last.
    isDown = !isDown
    const by = [{ c: 0, desc: isDown }]
    sortRows(sheet, { r1: 0, c1: 0, r2: rows - 1, c2 }, by, (r, c) => evaluation.value(0, r, c))
  }
  expect(await ratio(sort(2), sort(19))).toBeLessThan(3)
})

/**
 * About 105 characters a cell, which makes some 20 MB of text.
 */
const big = column(200_000, i => `${i} ${'x'.repeat(100)}`)

test('a hundred undo steps on a small sheet keep one copy of the big sheet beside it', () => {
  const { workbook, write } = bookOf({ A1: '1' }, big)
  const states = createSheetStates()
  const history: History = { past: [], future: [] }
  const step = (text: string) => {
    // The snapshot has to come before the write, or the undo step would hold the new text instead
    // of the old one.
    checkpoint(history, takeSnapshot(workbook, 0, states))
    write({ A1: text })
    states.changed()
  }
  step('0')
  // gc is there only if the runtime exposes it. Without it the heap is measured with its garbage.
  gc?.()
  const before = process.memoryUsage().heapUsed
  for (let i = 1; i <= 100; i++) step(String(i))
  gc?.()
  const grown = (process.memoryUsage().heapUsed - before) / 1e6
  console.log(`${grown.toFixed(1)} MB for 100 steps beside a sheet of 20 MB`)
  // With the step before the measurement there were 101 checkpoints, so the history is expected to
  // have let the oldest go.
  expect(history.past).toHaveLength(100)
  expect(grown).toBeLessThan(5)
})

/** One typed cell with its undo step, and with what a write of the record asks for. */
function edits(sheets: Parameters<typeof bookOf>, saved: boolean) {
  const { workbook, sheet } = bookOf(...sheets)
  const states = createSheetStates()
  const history: History = { past: [], future: [] }
  let n = 0
  return () => {
    for (let i = 0; i < 20; i++) {
      checkpoint(history, takeSnapshot(workbook, 0, states))
      setText(sheet, 5, 0, String(n++))
      states.changed()
      // This second snapshot follows the change, and its length shows that the sheets beside the
      // edited one are in it too.
      if (saved) expect(takeSnapshot(workbook, 0, states).sheets).toHaveLength(sheets.length)
    }
  }
}

// Both take some hundredths of a millisecond; making the whole text anew would take a thousand times as long.
test('an undo step on 200,000 cells costs at most five times one on 1,000', async () => {
  const small = column(1000, i => `${i} ${'x'.repeat(100)}`)
  expect(await ratio(edits([small], false), edits([big], false))).toBeLessThan(5)
})

test('saving a small sheet beside a big one costs at most twice saving it alone', async () => {
  const small = column(1000, i => String(i))
  expect(await ratio(edits([small], true), edits([small, big], true))).toBeLessThan(2)
})

const everywhere = { r1: 0, c1: 0, r2: 99_999, c2: 1 }

test.each<[string, (book: ReturnType<typeof bookOf>) => void]>([
  ['typing into a cell', ({ sheet }) => setText(sheet, 5, 0, '7')],
  [
    'making all cells bold',
    ({ sheet }) => styleCells(sheet, everywhere, usedExtent(sheet), style => ({ ...style, b: true })),
  ],
  ['inserting a row', ({ workbook, sheet }) => shiftAxis(workbook, sheet, 'row', 5, 1)],
])('undoing costs no more than %s', async (_, edit) => {
  const cells = column(100_000, i => String(i))
  for (let i = 1; i <= 100_000; i++) cells[`B${i}`] = `=A${i}*2`
  const book = bookOf(cells)
  const { workbook, evaluation } = book
  const states = createSheetStates()
  const before = takeSnapshot(workbook, 0, states)
  const times = { edit: Number.POSITIVE_INFINITY, undo: Number.POSITIVE_INFINITY }
  const time = (what: keyof typeof times, task: () => void) => {
    const start = performance.now()
    task()
    // What the evaluation has to do after a change is timed as well, for the edit and the undo
    // alike.
    evaluation.cellsChanged()
    evaluation.extent(0)
    // Any first measurement is below infinity; after that the shortest stays, which leaves out
    // turns that something else slowed down.
    times[what] = Math.min(times[what], performance.now() - start)
  }
  for (let turn = 0; turn < 7; turn++) {
    time('edit', () => {
      edit(book)
      states.changed()
    })
    time('undo', () => fromSnapshot(before, workbook.sheets, states))
  }
  console.log(times)
  // The extra millisecond is for edits as short as typing into one cell, where chance could decide
  // between two tiny times.
  expect(times.undo).toBeLessThan(times.edit + 1)
})
