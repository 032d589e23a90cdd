import type { CfRule } from '../../workbook/tool-records'
import type { SheetScreen } from '../screen/screen'

/** A sheet without rules has no list. */
export function setRules({ sheet }: SheetScreen, rules: readonly CfRule[]): void {
  if (rules.length > 0) sheet.cf = [...rules]
  else delete sheet.cf
}
