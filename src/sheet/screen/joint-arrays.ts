// Cells that one array formula fills together can only change together.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { areaText } from '../../workbook/areas/areas'
import type { CellArea } from '../../workbook/workbook'

/** Tells the user of an array formula that stands in the way; false when there is none. */
export function tellJoint(area: CellArea | undefined): boolean {
  if (!area) return false
  const cells = areaText(area)
  toast(_t('{cells} kataklarini bitta formula toʻldiradi: ular faqat birgalikda oʻzgaradi', { cells }), 5000)
  return true
}
