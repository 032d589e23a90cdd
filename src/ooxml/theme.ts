// The theme of an Office file: the fonts and colours that its styles refer to by role.
import { attr, find, kid, kids } from './xml'

export interface Theme {
  /** Latin faces of headings and of body text, as written. */
  readonly majorFont?: string
  readonly minorFont?: string
  /** Colours by role ("dk1", "accent1" ...), six hexadecimal digits without "#". */
  readonly colors: ReadonlyMap<string, string>
}

export function readTheme(root: Element | undefined): Theme {
  const latin = (role: string) => attr(kid(find(root, role), 'a:latin'), 'typeface') || undefined
  const colors = new Map<string, string>()
  for (const role of kids(find(root, 'a:clrScheme'))) {
    const color = role.firstElementChild
    const value = attr(color, 'lastClr') ?? attr(color, 'val')
    if (value) colors.set(role.localName, value)
  }
  return { majorFont: latin('a:majorFont'), minorFont: latin('a:minorFont'), colors }
}
