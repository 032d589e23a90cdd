// What tools add to the screen: filters, conditional formats, validation. Each entry answers "none" until its
// tool replaces it with `Object.assign(screen.hooks, { … })`.
import type { Scalar } from '../../formula/values'
import type { Evaluation } from '../model/evaluation/evaluation'
import type { RuleLook } from '../model/tool-records'
import type { CellArea } from '../model/workbook'
import type { Place } from './screen'

export interface SheetHooks {
  /** Another window holds the document; tells the user. */
  readOnly(): boolean
  /** The rows that a sheet's filter hides. It may read values. */
  filterRows(si: number, value: Evaluation['value']): ReadonlySet<number>
  /** The look that conditional formats give a cell. */
  ruleLook(si: number, r: number, c: number): RuleLook | null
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

const noRows: ReadonlySet<number> = new Set()

export const noHooks = (): SheetHooks => ({
  readOnly: () => false,
  filterRows: () => noRows,
  ruleLook: () => null,
  filterButton: () => null,
  openFilter: () => {},
  validate: () => null,
  areaPicked: () => {},
  fill: () => {},
  fillToEnd: () => {},
})
