// The spreadsheet's screen as every feature sees it: the workbook, the selection, and the few services through
// which a feature changes cells and hears of changes. A feature subscribes; nothing here knows any feature.
//
// A change is always: canEdit() → checkpoint() → change the workbook → changed().

import type { Evaluation } from '../../workbook/evaluation/evaluation'
import type { Geometry, Rect } from '../../workbook/places/geometry'
import type { Snapshot } from '../../workbook/undo/history'
import type { CellArea, SheetModel, Workbook } from '../../workbook/workbook'
import type { Measure } from '../grid/painting/texts/text-size'
import type { HookBoard } from './hooks'

/** A cell's place; rows and columns count from 0. */
export interface Place {
  r: number
  c: number
}

export type { Rect }

export interface SheetScreen {
  /** Replaced as a whole by undo and by opening: ask for it anew, don't keep it. */
  readonly workbook: Workbook
  /** Index of the sheet that is shown, and the sheet itself. */
  readonly current: number
  readonly sheet: SheetModel
  /** Values, spills and used extents. */
  readonly evaluation: Evaluation
  /** Cells show their formulas in place of their values. Follow a switch with `grid.repaint()`. */
  showFormulas: boolean
  /** What tools such as rules and filters add to the screen; each answers "none" until its tool is there. */
  readonly hooks: HookBoard['hooks']
  /** Lets a tool answer some of the hooks from now on, beside others; the result takes it back. */
  readonly join: HookBoard['join']

  /**
   * Whole columns reach from row 0 to MAXR, whole rows from column 0 to MAXC; they may cut merges, other selections
   * hold them whole.
   */
  readonly selection: CellArea
  /** The cell that typing, the formula bar and the name box mean. Never one that a merge covers. */
  readonly active: Place
  /** The corner that stays when the selection is extended. */
  anchor: Place
  /** Selects an area between two corners; the first one becomes active unless `keepActive` is set. */
  select(from: Place, to?: Place, options?: { keepActive?: boolean }): void
  /** Moves the active cell inside the selection. */
  activate(place: Place): void
  /** Selects one cell alone, makes it the anchor and scrolls to it. */
  goTo(place: Place): void

  /** Puts a workbook into the page. Undo begins here; nobody is told of a change. */
  open(workbook: Workbook): void
  /** Puts another workbook in the place of the open one, as a change: `checkpoint` goes before it. */
  replace(workbook: Workbook): void
  /** The workbook as it is, for good. It costs next to nothing. */
  snapshot(): Snapshot
  /** Shows another sheet and selects its first cell. False when an open edit could not be committed. */
  showSheet(index: number): boolean

  /**
   * Whether protection and array formulas let the cells change, the selection when none are given; tells the user when not.
   * Looks are each cell's own.
   */
  canEdit(area?: CellArea, what?: 'values' | 'looks'): boolean
  /** Records the workbook for undo. Call it right before a change. */
  checkpoint(): void
  /** Tells everyone that the workbook changed. Call it once, after the change. */
  changed(change?: Change): void
  undo(): void
  redo(): void
  canUndo(): boolean
  canRedo(): boolean
  /** Drops every computed value and shows new ones: in the cells, in their sums and in charts. */
  recalculate(): void

  readonly grid: Grid
  readonly edit: CellEdit
  readonly run: TabRun
  /** Gives the keyboard back to the grid, unless a cell is being edited. */
  focus(): void

  /** Hears an event from now on; the answer takes the listener back. */
  on(event: ScreenEvent, listener: () => void): () => void
  emit(event: ScreenEvent): void
  /**
   * Hears keys, written as "Ctrl+Shift+L", "Shift+F3" or "Tab". Ctrl is also the Command key, letters and marks
   * are those of the Latin layout. A name alone, such as "Tab", hears Shift as well. The key counts as taken
   * unless `take` answers false; then the next feature is asked, at last the browser. No key is heard while a cell
   * is edited. The answer takes the listener back.
   */
  onKey(keys: string | readonly string[], take: (event: KeyboardEvent) => unknown): () => void
}

export interface Change {
  /** Sizes, merges, panes, hidden rows or the order of sheets changed: the grid is built anew. */
  layout?: boolean
  /** Defined names changed. */
  names?: boolean
  /** Index of the sheet to show from now on, after sheets came, went or moved. The selection stays. */
  show?: number
}

export type ScreenEvent =
  /** At once after every change. */
  | 'change'
  /** The selection or the active cell moved. */
  | 'selection'
  /** Other rows and columns are drawn, or stand elsewhere: what floats over the grid is placed anew. */
  | 'drawn'
  /** Another sheet is shown, or names, order or number of the sheets changed. */
  | 'sheets'
  /** An edit began or ended. */
  | 'edit'
  /** The text of the open edit changed. */
  | 'typing'
  /** Time to show the states of the selection in the ribbon. */
  | 'states'

export interface AreaFrame {
  show(area: CellArea): void
  hide(): void
}

/** The drawn grid. Everything over it is placed in unzoomed px, the headers included. */
export interface Grid {
  /** Scrolls both ways. */
  readonly box: HTMLElement
  /** Holds the cells and whatever floats over them; the zoom applies to it. */
  readonly inner: HTMLElement
  /** From 0.3 to 3. */
  readonly zoom: number
  setZoom(zoom: number): void
  /** Where the cells stand as they are drawn: high rows, and none for what a filter hides. */
  readonly geometry: Geometry
  /** What can be seen of the sheet at the moment, with the headers and frozen cells at its edges. */
  readonly view: Rect
  /** Builds everything anew for the current sheet, after its layout changed. */
  render(): void
  /** Paints the drawn cells again. */
  repaint(): void
  /** Where an area stands; merges at its corners count whole. */
  rectOf(area: CellArea): Rect
  /** Puts an element over the grid at a rectangle. It scrolls with the cells. */
  place(element: HTMLElement, rect: Rect): void
  /**
   * The frozen panes that cover a part of a rectangle, each with the place of its corner there. What floats over the cells
   * shows that part in their layers as well.
   */
  frozenParts(rect: Rect): readonly { layer: HTMLElement; x: number; y: number }[]
  /** A frame for areas, hidden at first. It is shown anew on the event `drawn`; the class gives its look. */
  frame(name: string): AreaFrame
  /** The cell under a point of the window, the anchor of a merge for its cells; null beside the cells. */
  cellAt(clientX: number, clientY: number): Place | null
  /** Scrolls the least way that shows a cell. */
  reveal(place: Place): void
  /** The width of a text in a cell's look. */
  readonly measure: Measure
  /** Neither its row nor its column is hidden. */
  isShown(place: Place): boolean
  /** The rows that a filter hides from sight. The one where the user is typing is never among them. */
  readonly filtered: ReadonlySet<number>
  /** The user is pulling something over the cells. */
  busy: boolean
  /** The rows and columns that can be scrolled to at the moment. */
  readonly extent: { rows: number; cols: number }
}

/** One cell is edited at a time, in itself or in the formula bar. */
export interface CellEdit {
  /** Where the text is being typed; null while nothing is edited. */
  readonly open: 'cell' | 'bar' | null
  /** The cell that the open edit writes to, and the index of its sheet. */
  readonly target: (Place & { sheet: number }) | null
  readonly text: string
  /** The field that holds the text and the caret of the open edit. */
  readonly field: HTMLTextAreaElement | HTMLInputElement
  /** Replaces the text of the open edit, in the cell and in the formula bar. */
  setText(text: string, caret?: number): void
  /**
   * Opens the editor on the active cell with its own text, or with the given one. `typing` lets the arrows
   * leave the cell; otherwise they move the caret.
   */
  start(text?: string, options?: { typing?: boolean }): void
  /** Writes the open edit and moves on. False when it stays open, with the reason told to the user. */
  commit(rows?: number, columns?: number): boolean
  cancel(): void
  /** Puts the reference to an area between two cells of the shown sheet at the caret of a formula. */
  pointAt(from: Place, to?: Place): void
  /** The area pointed at last, which the next one replaces until something is typed. */
  readonly pointed: CellArea | null
  /** Writes a text as if it were typed into a cell of the current sheet, as one step for undo. */
  write(place: Place, text: string): boolean
}

/** Where a run of cells typed with Tab began. */
export interface TabRun {
  readonly onThisRow: boolean
  tab(back: boolean): void
  /** Goes to the beginning of the next row when a run was under way. */
  enter(up: boolean): boolean
  forget(): void
}
