// Values that were kept through changes must be those of the same workbook computed anew, in whichever order cells are read.
import { expect, test } from 'vitest'
import { addr } from '../../formula/addresses'
import { FErr } from '../../formula/values'
import { mergeCells } from '../areas/merges'
import { setText } from '../cells'
import { copyArea } from '../clipboard/clip'
import { moveClip, pasteClip } from '../clipboard/paste'
import { hiddenRows } from '../filters/hidden-rows'
import { sortRows } from '../order/sorting'
import { deleteLines, shiftAxis } from '../references/lines'
import { renameSheet } from '../references/sheets'
import { bookOf, textsOf } from '../testing'
import { checkpoint, createSheetStates, fromSnapshot, type History, takeSnapshot } from '../undo/history'
import type { CellArea, Workbook } from '../workbook'
import { createEvaluation, type Evaluation } from './evaluation'

/**
 * On so small a grid random references often meet filled cells, one another and themselves.
 * COLUMNS has to agree with the letters in 'ABCDEF' and with the columns A:F written out in the
 * formulas below.
 */
const [ROWS, COLUMNS] = [9, 6]

/**
 * A multiplicative generator: the same seed gives the same numbers, so a failing workbook can be
 * built again. Seed 1 begins with state 7930; the first step makes 382789030 of it, and random(9)
 * answers 4.
 */
function randomFrom(seed: number) {
  // A state of 0 would stay 0 for good, hence the 1 in its place.
  let state = (seed * 7919 + 11) % 2_147_483_647 || 1
  return (below: number): number => {
    state = (state * 48_271) % 2_147_483_647
    return state % below
  }
}

type Random = ReturnType<typeof randomFrom>

function randomText(random: Random, sheets: readonly string[]): string {
  // All choices are evaluated before one is drawn. Formulas are therefore handed over as
  // functions: only the chosen one is built and draws numbers of its own.
  const pick = <T>(...choices: readonly T[]): T => choices[random(choices.length)] as T
  const cell = () => addr(random(ROWS), random(COLUMNS))
  // The end may lie up to three rows and one column outside the grid: from F9 it can reach G12.
  // The reading below goes just as far.
  const range = () => {
    const [r, c] = [random(ROWS), random(COLUMNS)]
    return `${addr(r, c)}:${addr(r + random(4), c + random(2))}`
  }
  const column = () => {
    const letter = 'ABCDEF'[random(COLUMNS)]
    return `${letter}:${letter}`
  }
  const area = () => pick(range, range, range, column)()
  const far = () => `${pick(...sheets)}!${pick(cell, area)()}`
  const n = () => random(5)
  // One text in three is no formula, so that formulas find blanks, numbers and words to read.
  if (random(3) === 0) return pick('', String(n()), String(n()), 'olma')
  // A formula that is listed twice comes twice as often. INT(RAND()) is always 0: the cell is
  // volatile, yet two computations of it can be compared.
  return `=${pick(
    () => `${cell()}+${n()}`,
    () => `${cell()}+${n()}`,
    () => `${cell()}*${cell()}`,
    () => `SUM(${area()})`,
    () => `SUM(${far()})`,
    () => `COUNT(${area()})+COUNTBLANK(${range()})`,
    () => `IF(${cell()}>${n()},${cell()},${cell()})`,
    () => `IFERROR(${cell()},${n()})`,
    () => `narx+${cell()}`,
    () => `SUM(ustun)`,
    () => `SUMIF(${range()},">1",${cell()})`,
    () => `SUMIFS(${column()},${column()},${cell()})`,
    () => `COUNTIF(${area()},${cell()})`,
    () => `VLOOKUP(${cell()},A:F,${n() + 1},FALSE)`,
    () => `VLOOKUP(${cell()},${area()},${pick(1, 2)},FALSE)`,
    () => `HLOOKUP(${n()},${range()},2,TRUE)+XLOOKUP(${cell()},${column()},A:B)`,
    () => `LOOKUP(${cell()},${pick('ustun', area())},${range()})`,
    () => `INDEX(${area()},${n()},1)`,
    () => `SUM(${cell()}:INDEX(${column()},${n() + 1}))`,
    () => `OFFSET(${cell()},1,0)`,
    () => `SUM(INDIRECT("${range()}"))`,
    () => `INT(RAND())+${cell()}`,
    () => `SUBTOTAL(9,${range()})`,
    () => `ROWS(${area()})+ROW(${cell()})`,
    () => `SUMPRODUCT((${column()}="")*1)`,
    () => `SUMPRODUCT((${column()}=${cell()})*(${column()}>${n()})*1)`,
    () => `COUNTIF(${column()},">"&${cell()})+COUNTIF(${column()},"*l*")`,
    () => `MAX(IF(${column()}=${n()},${column()}))`,
    () => `SEQUENCE(${n()},${pick(1, 1, 2)})`,
    () => `SEQUENCE(${cell()})`,
    () => `${range()}*${n()}`,
    () => `FILTER(${range()},${range()}>0,0)`,
    () => `SORT(${area()})`,
    () => `UNIQUE(${range()})`,
    () => `SUM(${cell()}#)`,
    () => `${cell()}#+1`,
  )()}`
}

/** What a cell shows, told so that any difference can be read. */
function shown(evaluation: Evaluation, si: number, r: number, c: number): unknown {
  const value = evaluation.value(si, r, c)
  return value instanceof FErr ? value.err : value
}

/** A page in small, with everything that a user may do. */
function page(seed: number) {
  // Changes and reads draw from this one sequence. An additional draw anywhere gives every later
  // step of the seed another course.
  const random = randomFrom(seed)
  const states = createSheetStates()
  const history: History = { past: [], future: [] }
  let { workbook }: { workbook: Workbook } = bookOf({}, {})
  workbook.names = [
    { name: 'narx', ref: 'Varaq1!$A$3' },
    { name: 'ustun', ref: 'Varaq1!$B:$B' },
  ]
  // The workbook is asked for through a function because undo and redo put another object in its
  // place. The kept evaluation and the new ones share these options.
  const options = {
    workbook: () => workbook,
    filterRows: (si: number, value: Evaluation['value']) => {
      const sheet = workbook.sheets[si]
      return sheet ? hiddenRows(sheet, (r, c) => value(si, r, c)) : new Set<number>()
    },
  }
  const evaluation = createEvaluation(options)
  evaluation.invalidate()
  // Undo doesn't turn this back, so a later rename never takes a name that an undone one had
  // given.
  let names = 0

  const someSheet = () => random(2)
  // Cut off at the edge of the grid: from row 7 with 3 more rows it ends at 8, not 10.
  const someArea = (): CellArea => {
    const [r1, c1] = [random(ROWS), random(COLUMNS)]
    return { r1, c1, r2: Math.min(r1 + random(4), ROWS - 1), c2: Math.min(c1 + random(3), COLUMNS - 1) }
  }
  const sheetAt = (si: number) => {
    const sheet = workbook.sheets[si]
    if (!sheet) throw new RangeError(`There is no sheet ${si}`)
    return sheet
  }
  const type = () => {
    const names = workbook.sheets.map(({ name }) => name)
    setText(sheetAt(someSheet()), random(ROWS), random(COLUMNS), randomText(random, names))
  }

  /** Each tells whether references or names may have changed with it. */
  const changes: Record<string, () => boolean | undefined> = {
    type() {
      type()
      return false
    },
    typeMore() {
      for (let i = 0; i < 5; i++) type()
      return false
    },
    empty() {
      const { r1, c1, r2, c2 } = someArea()
      const sheet = sheetAt(someSheet())
      for (let r = r1; r <= r2; r++) for (let c = c1; c <= c2; c++) setText(sheet, r, c, '')
      return false
    },
    sort() {
      const si = someSheet()
      const area = someArea()
      // Sorting reads the kept evaluation, so values are also computed in the middle of a change,
      // before the evaluation is told of it.
      const valueAt = (r: number, c: number) => evaluation.value(si, r, c)
      sortRows(sheetAt(si), area, [{ c: area.c1, desc: random(2) === 0 }], valueAt)
      return false
    },
    copy() {
      const si = someSheet()
      const cut = random(3) === 0
      const { clip } = copyArea(workbook, evaluation, si, someArea(), { cut })
      const { r1, c1 } = someArea()
      const { r1: top, r2, c1: left, c2 } = clip.area
      // As large as the area of the clip: rows 2 to 4 put down at row 6 reach 6 + 4 - 2 = 8.
      const target = { r1, c1, r2: r1 + r2 - top, c2: c1 + c2 - left }
      if (cut) moveClip(workbook, sheetAt(si), sheetAt(someSheet()), target, clip)
      else pasteClip(sheetAt(someSheet()), target, clip)
      // Cells that were moved may take references with them; a pasted copy only writes into its
      // target.
      return cut
    },
    insert() {
      shiftAxis(workbook, sheetAt(someSheet()), random(2) ? 'row' : 'col', random(ROWS), 1)
      return true
    },
    remove() {
      const at = random(ROWS)
      deleteLines(workbook, sheetAt(someSheet()), random(2) ? 'row' : 'col', [[at, at]])
      return true
    },
    rename() {
      renameSheet(workbook, someSheet(), `Varaq${++names + 2}`)
      return true
    },
    merge() {
      const sheet = sheetAt(someSheet())
      if (random(2)) mergeCells(sheet, someArea())
      else sheet.merges = []
      // False, although more than texts has changed: cellsChanged has to notice merges without
      // being told. The same goes for the filter below, on which SUBTOTAL depends.
      return false
    },
    filter() {
      const sheet = sheetAt(someSheet())
      sheet.filter = sheet.filter
        ? null
        : { r: 0, c1: 0, c2: 2, ex: { [random(3)]: [String(random(5)), ''] } }
      return false
    },
  }
  // These count twice beside one of each change: of 30 entries 9 are "type", 4 "undo" and only one
  // "insert".
  const often = ['type', 'type', 'type', 'type', 'typeMore', 'empty', 'copy', 'undo', 'undo', 'redo']

  function change(): string {
    const names = [...often, ...often, ...Object.keys(changes)]
    const name = names[random(names.length)] ?? ''
    const [from, to] = name === 'redo' ? [history.future, history.past] : [history.past, history.future]
    let renamed = false
    if (name === 'undo' || name === 'redo') {
      const state = from.pop()
      // With nothing to take back the workbook is as it was, and the evaluation needn't hear of
      // it.
      if (!state) return name
      const now = takeSnapshot(workbook, 0, states)
      to.push(now)
      workbook = fromSnapshot(state, workbook.sheets, states)
      // Undo has no change to ask about references and names, so a difference in the rest of the
      // snapshots answers instead.
      renamed = now.rest !== state.rest
    } else {
      checkpoint(history, takeSnapshot(workbook, 0, states))
      renamed = changes[name]?.() === true
      states.changed()
    }
    // Only here is everything given up. In the other case the evaluation must find out by itself
    // which values still hold, and that is what the test is about.
    if (renamed) {
      evaluation.forgetNames()
      evaluation.invalidate()
    } else evaluation.cellsChanged()
    return name
  }

  /** Reads some cells or all, from anywhere on. */
  function read(from: Evaluation, all: boolean): unknown[] {
    const values: unknown[] = []
    const count = 2 * (ROWS + 3) * (COLUMNS + 1)
    // The count is 2 * 12 * 7 = 168. No step shares a factor with it, so a full reading comes to
    // each place exactly once, wherever it begins.
    const [first, step] = [random(count), [1, 5, 11, 13][random(4)] ?? 1]
    // The limit of a glance is drawn anew on every turn: it ends by chance, after 19 cells at the
    // latest.
    for (let i = 0; i < (all ? count : random(20)); i++) {
      const place = (first + i * step) % count
      // Place 101 is sheet 1 with a rest of 50, which is row 7 and column 1: B8.
      const [si, rest] = [place % 2, Math.floor(place / 2)]
      const [r, c] = [Math.floor(rest / (COLUMNS + 1)), rest % (COLUMNS + 1)]
      // Kept by place and not by turn, so that readings in different orders can be compared.
      values[place] = `${workbook.sheets[si]?.name}!${addr(r, c)} ${shown(from, si, r, c)}`
    }
    return values
  }

  return {
    change,
    glance: () => read(evaluation, false),
    values: () => read(evaluation, true),
    anew: () => read(createEvaluation(options), true),
    texts: () => workbook.sheets.map(sheet => ({ ...textsOf(sheet), merges: JSON.stringify(sheet.merges) })),
  }
}

test('after any change, all values are those of a workbook computed anew', () => {
  const [FIRST, WORKBOOKS, CHANGES] = [1, 40, 25]
  for (let seed = FIRST; seed < FIRST + WORKBOOKS; seed++) {
    const { change, glance, values, anew, texts } = page(seed)
    for (let i = 0; i < CHANGES; i++) {
      const before = texts()
      const name = change()
      // Two changes of three are followed by a glance alone. Later changes then meet a mixture of
      // computed and uncomputed cells.
      if (i % 3) {
        glance()
        continue
      }
      // The message names the seed, the step and the texts on both sides of the change, enough to
      // repeat a failure.
      expect(values(), `${seed}, ${i}: ${name} ${JSON.stringify([before, texts()])}`).toEqual(anew())
    }
  }
})
