// How a function is written down: one typed table for each family, holding everything the engine, the
// completion and the file formats need to know of a function next to its code.
import type { FormulaAst } from '../syntax/tree'
import type { ArrayValue, RangeRef, Scalar, Value } from '../values'

/** What the sheet answers while a formula is computed. */
export interface EvalContext {
  /** The sheet that holds the formula. */
  sheet: string
  row?: number
  col?: number
  /** References evaluate to arrays that carry where they came from. */
  refMode?: boolean
  /** A cell's value: null for a blank one, undefined when there is no such sheet. */
  cell(sheet: string, row: number, col: number): Scalar | undefined
  /**
   * The used extent of a sheet as counts, or null when there is no such sheet. Whole columns and rows end there. `filled` is how
   * far to read, where an array has been placed since.
   */
  bounds(sheet: string): { rows: number; cols: number; filled?: { rows: number; cols: number } } | null
  /** The tree a defined name stands for. */
  name(name: string, sheet: string): FormulaAst | null | undefined
  /** The array spilled from an anchor cell; the cell itself when it spills nothing. */
  spill(sheet: string, row: number, col: number): RangeRef | null
  isFormula?(sheet: string, row: number, col: number): boolean
  formulaText?(sheet: string, row: number, col: number): string | null
  /** How a row is hidden, if it is: SUBTOTAL and AGGREGATE tell the two apart. */
  rowHidden?(sheet: string, row: number): 'filter' | 'hand' | null
  sheetIndex?(sheet: string): number
  sheetCount?(): number
  /**
   * Where ranges and their search tables may be kept, so that ten thousand lookups read their table once. What has a "/" in
   * its name is forgotten at the next change.
   */
  memo?(): Map<string, unknown>
  /** When something last changed in these columns. As long as it stays the same, what was read of them holds. */
  changedAt?(sheet: string, c1: number, c2: number): number
  /** What is read in the middle of a circle holds until the circle is closed. */
  circles?(): CircleWatch
}

/** Tells whether a range was read in the middle of a circle. */
export interface CircleWatch<Circle = unknown> {
  /** Begins to watch, and gives what was seen so far. */
  begin(): Circle | null
  /** The circle seen since, if any. Takes back what `begin` gave. */
  end(before: Circle | null): Circle | null
  /** Whether the circle is still open. Then whoever asks counts as having read of it. */
  isOpen(circle: Circle): boolean
}

/** The answers of a context for a formula at another place, or one that asks for references. */
export function contextWith(
  context: EvalContext,
  change: Pick<EvalContext, 'row' | 'col' | 'refMode'>,
): EvalContext {
  // Its functions may stand in a class, where a copy of its fields would miss them.
  const changed: EvalContext = Object.create(context)
  return Object.assign(changed, change)
}

/** Positions of arguments, counted from 0: all, a list, or every second one from a first. */
export type Positions = 'all' | readonly number[] | { readonly everySecondFrom: number }

export function includes(positions: Positions | undefined, i: number): boolean {
  if (positions === undefined) return false
  if (positions === 'all') return true
  if (!('everySecondFrom' in positions)) return positions.includes(i)
  return i >= positions.everySecondFrom && (i - positions.everySecondFrom) % 2 === 0
}

/** Whether an argument is a single value: a list there runs the function for each of its elements. */
export const isSingle = ({ lift, lists }: Pick<EntryBase, 'lift' | 'lists'>, i: number): boolean =>
  includes(lift, i) || includes(lists, i)

interface EntryBase {
  /** Argument keys joined by commas: "son,[xonalar]", "son,son...". Brackets mean optional, dots repeated. */
  args: string
  /** How many arguments it needs, where that is fewer than its keys tell. */
  least?: number
  /** How many arguments it takes, where that is more than its keys tell. */
  most?: number
  /** Arguments that are single values: an array there runs the function element by element. */
  lift?: Positions
  /** Arguments that count as absent when they are written but empty: "FIXED(A1;;TRUE)" has two decimals. */
  omits?: Positions
  /** Further ones that are mostly written out, and rarely as a list. */
  lists?: Positions
  /** Arguments that arrive as ranges carrying their place. */
  ref?: Positions
  /** Makes references: a list among its arguments gives as many, each with its own size. */
  refers?: true
  /** Ranges that are looked at one by one, where a function made several at once. */
  each?: Positions
  /**
   * Gives an array: always, and "new" ones stand in files in array formulas only, while "old" ones mean a single value
   * in plain formulas; or "maybe", as its arguments are.
   */
  array?: 'old' | 'new' | 'maybe'
  /** Whether it is written in such a way that it gives more than one cell. Of a function that only may. */
  area?: (args: readonly FormulaAst[], isArea: (tree: FormulaAst) => boolean) => boolean
  /** Arguments of which it takes the first value, while plain formulas of files take the cell in their own row or column. */
  first?: Positions
  /** Arguments computed with whole areas also in the plain formulas of files, which otherwise take one cell of them. */
  whole?: Positions
  /** Hands on one of its arguments: whether it may be this one. */
  passes?: (argument: number) => boolean
  /** Arguments that choose among these: a list there gives as many results. */
  decides?: Positions
  /** Stands before the name in files: programs older than the function don't know it. */
  prefix?: '_xlfn.' | '_xlfn._xlws.'
}

export interface EagerFunction extends EntryBase {
  lazy?: undefined
  /**
   * Of the first argument only place and size count. Its cells stay unread, so they may refer back to the formula:
   * the number of rows of a table can stand above it and be used in it.
   */
  unread?: true
  /** Ranges of which it looks at some cells alone. It reads them itself: the others may need the very formula that asks. */
  picks?: Positions
  /** Ranges whose cells it counts: whole columns and rows count as long as they are, not as far as they are used. */
  sized?: Positions
  /** Adds up its ranges: those that begin in the same cell share their sums. */
  adds?: true
  /** Gives another value at every call. */
  random?: true
  /** Leaves out hidden rows: it may give another value where no cell has changed. */
  visible?: true
  /** Gets the evaluated arguments; positions beyond the written ones are absent. May throw an FErr. */
  fn: (args: Value[], context: EvalContext, engine: Engine) => Value
}

/** The evaluator, for a function that makes a reference of its own from a text. */
export interface Engine {
  /** The value of a tree with its place on the sheet, where it has one. */
  reference(tree: FormulaAst, context: EvalContext): Value
}

/** What a function receives that decides itself which arguments are computed. */
export interface LazyApi {
  /** A missing tree gives a blank. */
  ev(tree: FormulaAst | undefined): Value
  evRef(tree: FormulaAst | undefined): Value
  implicit(value: Value): Value
  /** The tree's value with further names bound. Keys are upper-case. */
  with(names: ReadonlyMap<string, Value>, tree: FormulaAst | undefined): Value
  readonly ctx: EvalContext
}

export interface LazyFunction extends EntryBase {
  fn?: undefined
  /** Gets the arguments as trees: an empty one is a "blank" tree, one that isn't written is absent. */
  lazy: (trees: readonly FormulaAst[], api: LazyApi) => Value
}

export type FunctionEntry = EagerFunction | LazyFunction

/** A second name is written as the text of the first, or with what is different for it. */
export type SecondName = string | { same: string; prefix: EntryBase['prefix'] }

export type FunctionTable = Readonly<Record<string, FunctionEntry | SecondName>>

interface Prefixed {
  (entry: FunctionEntry): FunctionEntry
  (same: string): SecondName
}

const prefixed = (prefix: EntryBase['prefix']): Prefixed =>
  ((entry: FunctionEntry | string) =>
    typeof entry === 'string' ? { same: entry, prefix } : { ...entry, prefix }) as Prefixed

/** A function of a later generation, with the prefix that files give it. */
export const newer = prefixed('_xlfn.')
export const newest = prefixed('_xlfn._xlws.')

export type { ArrayValue, Scalar, Value }
