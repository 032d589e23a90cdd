// What a column leaves out, changed as one step for undo.
import { clearJudged, filterAnew } from '../../workbook/filters/hidden-rows'
import type { FilterState } from '../../workbook/tool-records'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'

/** Undefined leaves the texts or the condition as they are; null takes a condition away. */
export function setColumn(
  screen: SheetScreen,
  column: number,
  excluded: string[] | undefined,
  condition?: NonNullable<FilterState['cond']>[string] | null,
): void {
  const { filter } = screen.sheet
  if (!filter) return
  changeWorkbook(screen, () => {
    filterAnew(filter)
    clearJudged(filter, column)
    if (excluded) {
      if (excluded.length > 0) filter.ex[column] = excluded
      else delete filter.ex[column]
    }
    if (condition) (filter.cond ??= {})[column] = condition
    else if (condition === null) delete filter.cond?.[column]
  })
}
