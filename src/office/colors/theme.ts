// The theme of an Office file: the fonts and colours that its styles refer to by role.

import { safeColor } from '../../shell/safe/colours'
import type { XmlElement } from '../plain-tree'
import { attr, find, kid, kids } from '../xml'

export interface Theme {
  /** Latin faces of headings and of body text, as written. */
  readonly majorFont?: string
  readonly minorFont?: string
  /** Colours by role: "dk1", "lt1", "dk2", "lt2", "accent1" to "accent6", "hlink", "folHlink". */
  readonly colors: ReadonlyMap<string, string>
}

export function readTheme(root: XmlElement | undefined): Theme {
  const latin = (role: string) => attr(kid(find(root, role), 'a:latin'), 'typeface') || undefined
  const colors = new Map<string, string>()
  for (const role of kids(find(root, 'a:clrScheme'))) {
    const color = safeColor(attr(kid(role, 'a:srgbClr'), 'val') ?? attr(kid(role, 'a:sysClr'), 'lastClr'))
    if (color) colors.set(role.localName, color)
  }
  return { majorFont: latin('a:majorFont'), minorFont: latin('a:minorFont'), colors }
}

/** The roles as workbooks number them, light before dark. */
export const WORKBOOK_ROLES = [
  'lt1',
  'dk1',
  'lt2',
  'dk2',
  'accent1',
  'accent2',
  'accent3',
  'accent4',
  'accent5',
  'accent6',
  'hlink',
  'folHlink',
] as const
