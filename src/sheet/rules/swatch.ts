// How a rule looks in a dialog.
import { safeColor } from '../../shell/safe/colours'
import { BAR_COLOR } from '../../workbook/rules/looks'
import type { CfRule } from '../../workbook/tool-records'
import { iconUrl } from '../grid/painting/rule-icons'

type Declarations = Partial<Record<'background' | 'color' | 'fontWeight', string>>

/**
 * Every property gets a value, so the result can be laid over an earlier look.
 */
export const lookOf = ({ bg, fc, b }: NonNullable<CfRule['style']>): Declarations => ({
  background: safeColor(bg, '#ffffff'),
  color: safeColor(fc, '#000000'),
  fontWeight: b ? '700' : '400',
})

export function swatchOf({ type, colors = [], style = {}, icons }: CfRule): Declarations {
  const shown = colors.map(color => safeColor(color, '#ffffff'))
  // A gradient needs two colours; a scale with fewer falls through to the plain look at the end.
  if (type === 'colorScale' && shown.length > 1)
    return { background: `linear-gradient(90deg,${shown.join()})` }
  // Both colours meet at 60%, which makes a hard edge, like a bar filling 60% of the cell.
  if (type === 'dataBar')
    return { background: `linear-gradient(90deg,${shown[0] ?? BAR_COLOR} 60%,#ffffff 60%)` }
  const set = type === 'iconSet' ? (icons ?? '3TrafficLights1') : undefined
  // Its strongest icon in place of the letters.
  const picture = set && iconUrl(set, Number(set.charAt(0)) - 1)
  // The transparent text hides the sample letters behind the icon. Without a picture the plain
  // look is used.
  if (picture) return { background: `url("${picture}") center/16px no-repeat`, color: 'transparent' }
  return lookOf(style)
}
