// Builds the spreadsheet's screen: the workbook with its history, and the one road by which a change reaches
// whoever subscribed to it.

import { whenIdle } from '../../shell/base/breath'
import { createEvents } from '../../shell/base/events'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { createEvaluation } from '../../workbook/evaluation/evaluation'
import { tornBy } from '../../workbook/evaluation/joint-arrays'
import { hasLockedCells } from '../../workbook/protection/protection'
import {
  checkpoint,
  createSheetStates,
  differInCells,
  fromSnapshot,
  type History,
  takeSnapshot,
} from '../../workbook/undo/history'
import { newWorkbook, wholeWorkbook } from '../../workbook/whole-workbook'
import type { Workbook } from '../../workbook/workbook'
import { createCellEdit } from '../editing/cell-edit'
import { createTabRun } from '../editing/moves'
import { startOpenKeys } from '../editing/open-keys'
import { createGrid } from '../grid/create-grid'
import { createSelection } from '../grid/selection'
import { startSpokenCell } from '../grid/spoken'
import { startKeys } from '../input/keys'
import { startMouse } from '../input/mouse'
import { startNavigation } from '../input/navigation'
import { createHooks } from '../screen/hooks'
import { tellJoint } from '../screen/joint-arrays'
import type { ScreenEvent, SheetScreen } from '../screen/screen'

/**
 * The state lives in this closure, and `screen` reads it through getters, so features see the
 * present workbook, sheet and history even after these are replaced as a whole.
 */
export function createScreen(box: HTMLElement): SheetScreen {
  const { on, emit } = createEvents<Record<ScreenEvent, undefined>>()
  const states = createSheetStates()
  const { hooks, join } = createHooks()
  let workbook: Workbook = newWorkbook()
  let current = 0
  let history: History = { past: [], future: [] }
  const evaluation = createEvaluation({
    workbook: () => workbook,
    // The hook is looked up at each call, because every join puts a new function into `hooks`.
    filterRows: (si, value) => hooks.filterRows(si, value),
  })

  const sheetAt = (index: number) => {
    const sheet = workbook.sheets[index]
    if (!sheet) throw new Error(`There is no sheet ${index}`)
    return sheet
  }

  /** When the page has time, so that the next change finds what depends on it. */
  let isPreparing = false
  // One idle wait runs at a time. While `prepare` answers false, another round is asked for; the
  // flag must be down before that, or the repeated call would return at once.
  function prepareLater(): void {
    if (isPreparing) return
    isPreparing = true
    whenIdle(() => {
      isPreparing = false
      if (!evaluation.prepare()) prepareLater()
    }, 2000)
  }

  // Undo and redo are the same step in opposite directions. With past [A, B] and C on screen, undo
  // shows B and leaves past [A] and C on the end of future. An empty stack changes nothing.
  function travel(from: 'past' | 'future', to: 'past' | 'future'): void {
    const state = history[from].pop()
    if (!state) return
    // Taken before `workbook` is replaced, or the way back would be lost.
    const now = takeSnapshot(workbook, current, states)
    history[to].push(now)
    workbook = fromSnapshot(state, workbook.sheets, states)
    const before = current
    // The stored index may lie past the end: 2 with two sheets left becomes 1.
    current = Math.min(state.cur, workbook.sheets.length - 1)
    // Names stand in what is kept beside the sheets.
    if (now.rest !== state.rest) {
      // `rest` is compared by identity. While it is the same object, the costlier reset of names
      // and values is spared.
      evaluation.forgetNames()
      evaluation.invalidate()
    } else evaluation.cellsChanged()
    screen.emit('change')
    if (differInCells(state, now)) {
      grid.repaint()
      screen.emit('states')
    } else show()
    // The selection was one of the other sheet.
    if (current !== before) selection.goTo({ r: 0, c: 0 })
  }

  // Shared by `open` and `replace`. The open edit is dropped first, since its target belongs to
  // the workbook that goes. It emits no "change" and leaves the history alone.
  function take(next: Workbook): void {
    edit.cancel()
    workbook = wholeWorkbook(next)
    current = workbook.active
    evaluation.forgetNames()
    evaluation.invalidate()
    show()
    selection.goTo({ r: 0, c: 0 })
    prepareLater()
  }

  /** Builds the grid for what is current now, the selection stays where it is. */
  function show(): void {
    grid.render()
    screen.emit('sheets')
    screen.emit('states')
  }

  const screen: SheetScreen = {
    get workbook() {
      return workbook
    },
    get current() {
      return current
    },
    get sheet() {
      return sheetAt(current)
    },
    evaluation,
    showFormulas: false,
    hooks,
    join,

    get selection() {
      return selection.area
    },
    get active() {
      return selection.active
    },
    get anchor() {
      return selection.anchor
    },
    set anchor(place) {
      selection.anchor = place
    },
    select: (from, to, options) => selection.select(from, to, options),
    activate: place => selection.activate(place),
    goTo: place => selection.goTo(place),

    open(opened) {
      // A new history means that undo can't lead back into the workbook that was open before.
      history = { past: [], future: [] }
      take(opened)
    },
    replace(next) {
      take(next)
      screen.emit('change')
    },
    showSheet(index) {
      // The index is tested first, so a sheet that doesn't exist leaves the open edit untouched.
      if (!workbook.sheets[index] || !edit.leaveSheet()) return false
      current = index
      show()
      // Back on the sheet of a formula that is being typed, its cell is the active one again.
      selection.goTo(edit.target?.sheet === index ? edit.target : { r: 0, c: 0 })
      return true
    },

    canEdit(area = selection.area, what = 'values') {
      const sheet = sheetAt(current)
      // Protection is asked before array formulas, and looks skip the second question. `tellJoint`
      // shows its own message and answers true when a formula stands in the way, hence the
      // negation.
      if (!hasLockedCells(sheet, area)) return what === 'looks' || !tellJoint(tornBy(sheet, area))
      toast(
        _t(
          'Varaq himoyalangan — bu katakni oʻzgartirib boʻlmaydi. Himoyani «Maʼlumotlar → Himoya» orqali olib tashlang.',
        ),
        3500,
      )
      return false
    },
    checkpoint: () => checkpoint(history, takeSnapshot(workbook, current, states)),
    // `show` is renamed because the function of that name is called below. It is compared with
    // undefined since sheet 0 is a valid answer. `current` is set before anything is emitted, so
    // listeners already see the new sheet.
    changed({ layout = false, names = false, show: shown } = {}) {
      if (shown !== undefined) current = shown
      states.changed()
      prepareLater()
      if (names) {
        evaluation.forgetNames()
        evaluation.invalidate()
      } else evaluation.cellsChanged()
      screen.emit('change')
      if (layout || shown !== undefined) show()
      else {
        grid.repaint()
        screen.emit('states')
      }
    },
    undo() {
      // An open edit is dropped even when the past is empty, which is why `canUndo` is also true
      // during an edit.
      edit.cancel()
      travel('past', 'future')
    },
    redo: () => travel('future', 'past'),
    canUndo: () => history.past.length > 0 || Boolean(edit.open),
    canRedo: () => history.future.length > 0,
    recalculate() {
      evaluation.invalidate()
      show()
    },
    snapshot: () => takeSnapshot(workbook, current, states),

    // A getter, because the grid is made after `screen` and needs it; reading the constant here
    // directly would throw. The same holds for `edit`, `run` and `onKey`.
    get grid() {
      return grid
    },
    get edit() {
      return edit
    },
    get run() {
      return run
    },
    focus: () => {
      if (!edit.open) edit.focus()
    },
    on,
    emit,
    onKey: (keys, take) => onKey(keys, take),
  }

  // The order matters: the edit and the selection take the grid, and the keys take the edit and
  // the run. Until its line has run, reading one of them through `screen` throws.
  const grid = createGrid(screen, box)
  const edit = createCellEdit(screen, grid)
  const selection = createSelection(screen, grid)
  const run = createTabRun(screen)
  const onKey = startKeys(screen, edit, run)
  screen.on('drawn', selection.draw)
  screen.on('edit', selection.draw)
  startMouse(screen, grid, edit, run)
  startNavigation(screen, run)
  startOpenKeys(screen)
  startSpokenCell(screen)
  return screen
}
