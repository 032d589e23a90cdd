import type { Geometry } from '../../../workbook/places/geometry'
import type { RuleLook } from '../../../workbook/tool-records'
import type { CellArea, CellRecord, CellStyle, SheetModel } from '../../../workbook/workbook'
import type { Measure } from './texts/text-size'

export interface CellText {
  text: string
  /** "num", "bool" or "err"; empty for texts. */
  cls: string
  color?: string | null
  negative?: boolean
}

/** What the rows of one window are painted from. */
export interface Painting {
  sheet: SheetModel
  geometry: Geometry
  text(r: number, c: number, cell: CellRecord | undefined, rule: RuleLook | null): CellText
  rule: ((r: number, c: number) => RuleLook | null) | null
  /** What lies under the looks of cells. */
  under?: ((r: number, c: number) => CellStyle | undefined) | undefined
  button(r: number, c: number): { on: boolean } | null
  marked?(r: number, c: number): boolean
  measure: Measure
  /** The merge that a cell belongs to. */
  mergeOf(r: number, c: number): CellArea | undefined
  /** The merges that are drawn with a row: it is the first of their rows that is there. */
  mergesWith(r: number): readonly CellArea[]
}
