// What tools add to the screen: filters, conditional formats, validation. The grid and the edit ask a hook once; all
// tools that joined it answer, and their answers are put together. No tool can switch another one off.
import type { Scalar } from '../../formula/values'
import type { Evaluation } from '../../workbook/evaluation/evaluation'
import type { RuleLook } from '../../workbook/tool-records'
import type { CellArea } from '../../workbook/workbook'
import type { Place } from './screen'

export interface SheetHooks {
  /** Another window holds the document; tells the user. */
  readOnly(): boolean
  /** The rows that a sheet's filter hides. It may read values. */
  filterRows(si: number, value: Evaluation['value']): ReadonlySet<number>
  /** The look that conditional formats give a cell. */
  ruleLook(si: number, r: number, c: number): RuleLook | null
  /** A ring stands around the cell. */
  isMarked(si: number, r: number, c: number): boolean
  /** The filter button in a header cell: whether its column filters; null where there is none. */
  filterButton(si: number, r: number, c: number): { on: boolean } | null
  openFilter(column: number, button: HTMLElement): void
  /** Whether typed text may become the value of a cell of a sheet. */
  validate(si: number, place: Place, value: Scalar): Refusal | null
  /** Hears the area that was selected by mouse or finger, as the format painter does. */
  areaPicked(): void
  /** Fills the cells that the fill handle was pulled over. */
  fill(source: CellArea, target: CellArea & { direction: Direction }): void
  /** A double click on the fill handle. */
  fillToEnd(): void
}

export type Direction = 'down' | 'up' | 'right' | 'left'

export interface Refusal {
  /** "stop" keeps the edit open, "warning" asks, "information" only tells. */
  style: 'stop' | 'warning' | 'information'
  title: string
  message: string
}

type Combine<Hook> = (answers: readonly Hook[]) => Hook

const noRows: ReadonlySet<number> = new Set()

/** Everybody hears it. */
const each =
  <Details extends readonly unknown[]>(listeners: readonly ((...details: Details) => void)[]) =>
  (...details: Details): void => {
    for (const listener of listeners) listener(...details)
  }

/** The first answer that isn't null; the tool that joined first is asked first. */
const first =
  <Details extends readonly unknown[], Answer>(tools: readonly ((...details: Details) => Answer | null)[]) =>
  (...details: Details): Answer | null => {
    for (const tool of tools) {
      const answer = tool(...details)
      if (answer !== null) return answer
    }
    return null
  }

const together: { [Name in keyof SheetHooks]: Combine<SheetHooks[Name]> } = {
  readOnly: tools => () => tools.some(tool => tool()),
  filterRows: tools => (si, value) => {
    const hidden = tools.map(tool => tool(si, value)).filter(rows => rows.size > 0)
    return hidden.length > 1 ? new Set(hidden.flatMap(rows => [...rows])) : (hidden[0] ?? noRows)
  },
  ruleLook: first,
  isMarked:
    tools =>
    (...cell) =>
      tools.some(tool => tool(...cell)),
  filterButton: first,
  openFilter: each,
  validate: first,
  areaPicked: each,
  fill: each,
  fillToEnd: each,
}

export interface HookBoard {
  /** What the grid and the edit ask. */
  readonly hooks: Readonly<SheetHooks>
  /** Lets a tool answer some of the hooks from now on; the result takes it back. */
  join(tool: Partial<SheetHooks>): () => void
}

export function createHooks(): HookBoard {
  let tools: readonly Partial<SheetHooks>[] = []
  const answer = {} as SheetHooks
  const combine = <Name extends keyof SheetHooks>(name: Name): void => {
    answer[name] = together[name](tools.flatMap(tool => tool[name] ?? []) as SheetHooks[Name][])
  }
  const names = Object.keys(together) as (keyof SheetHooks)[]
  const set = (next: readonly Partial<SheetHooks>[]) => {
    tools = next
    names.forEach(combine)
  }
  set([])
  return {
    hooks: answer,
    join(tool) {
      const joined = { ...tool }
      set([...tools, joined])
      return () => set(tools.filter(one => one !== joined))
    },
  }
}
