// Colours of workbooks: given outright, by role in the theme, or by number in the old palette, and then perhaps
// made lighter or darker.
import { tinted } from '../../../office/colors/colors'
import { readTheme, WORKBOOK_ROLES } from '../../../office/colors/theme'
import { attr, kids, num } from '../../../office/xml'
import { safeColor } from '../../../shell/safe/colours'

/** The colours that old workbooks name by number; the first eight come twice. */
const BASIC = '000000 ffffff ff0000 00ff00 0000ff ffff00 ff00ff 00ffff'
const PALETTE =
  `${BASIC} ${BASIC} 800000 008000 000080 808000 800080 008080 c0c0c0 808080 9999ff 993366 ffffcc
  ccffff 660066 ff8080 0066cc ccccff 000080 ff00ff ffff00 00ffff 800080 800000 008080 0000ff 00ccff ccffff ccffcc
  ffff99 99ccff ff99cc cc99ff ffcc99 3366ff 33cccc 99cc00 ffcc00 ff9900 ff6600 666699 969696 003366 339966 003300
  333300 993300 993366 333399 333333 000000 ffffff`.split(/\s+/)

/** Reads the colour that an element stands for; undefined for an automatic one. */
export type ColorReader = (element: Element | undefined) => string | undefined

/** `palette` is the element by which a workbook may bring colours of its own for the numbers. */
export function colorReader(theme: Element | undefined, palette?: Element): ColorReader {
  const { colors } = readTheme(theme)
  const own = kids(palette).map(color => attr(color, 'rgb')?.slice(-6))
  return element => {
    if (!element || /^(?:1|true)$/.test(attr(element, 'auto') ?? '')) return undefined
    const role = WORKBOOK_ROLES[num(element, 'theme') ?? -1]
    const index = num(element, 'indexed') ?? -1
    const rgb = /^(?:[\da-f]{2})?([\da-f]{6})$/i.exec(attr(element, 'rgb') ?? '')?.[1]
    const color = safeColor(rgb ?? (role && colors.get(role)) ?? own[index] ?? PALETTE[index])
    return color && tinted(color.toLowerCase(), num(element, 'tint') ?? 0)
  }
}
