// What lies behind a slide: its own background, or that of its layout or master.

import type { ThemeBackground } from '../../../deck/themes/types'
import type { Slide } from '../../../deck/types'
import { colorIn } from '../../../office/colors/drawing-colors'
import type { XmlElement } from '../../../office/plain-tree'
import { kid, num } from '../../../office/xml'
import { opaque } from '../../see-through'
import type { Page } from './page'
import { fillIn, readFill } from './shapes/fills'
import { filledWith } from './shapes/tiles'

export type Ground = Pick<Slide, 'bg' | 'bgImg'>

/** References to backgrounds count from here on; lower ones are the theme's plain fills. */
const FIRST_GROUND = 1001

/** Undefined when the page says nothing that can be shown. */
export function readGround(root: XmlElement, page: Page): Ground | undefined {
  const background = kid(kid(root, 'p:cSld'), 'p:bg')
  const own = fillIn(kid(background, 'p:bgPr'))
  if (own) return groundOf(readFill(own, page), own, page)
  const reference = kid(background, 'p:bgRef')
  const index = num(reference, 'idx') ?? 0
  if (!reference || !index || index === FIRST_GROUND - 1) return undefined
  const { theme } = page
  const color = colorIn(reference, theme.colors)
  const look = index >= FIRST_GROUND ? theme.grounds[index - FIRST_GROUND] : theme.fills[index - 1]
  const fill = readFill(look, page, { ...theme.colors, own: color }, theme.links)
  return groundOf(fill, look, { ...page, links: theme.links }) ?? (color ? { bg: color } : undefined)
}

function groundOf(
  fill: ReturnType<typeof readFill>,
  element: XmlElement | undefined,
  page: Page,
): Ground | undefined {
  const [w, h] = page.source.size
  if (fill?.imgFill) return { bg: null, bgImg: filledWith(element, fill.imgFill, { w, h }, page) }
  return fill?.grad ? { bg: opaque(fill.grad) } : fill?.fill ? { bg: fill.fill } : undefined
}

/** A background as a theme can say it: a colour, or two from side to side. */
export function themeGround(ground: Ground | undefined): ThemeBackground | undefined {
  if (!ground?.bg || ground.bgImg) return undefined
  if (typeof ground.bg === 'string') return { c1: ground.bg }
  const { c1, c2, ang, stops, radial } = ground.bg
  return stops || radial ? undefined : { c1, c2, ang }
}

/** The theme shows the same, so that the slide follows the next theme. */
export function isThemes({ bg, bgImg }: Ground, theme: ThemeBackground): boolean {
  if (bgImg || !bg) return false
  if (typeof bg === 'string') return !theme.c2 && bg === theme.c1
  return !bg.stops && !bg.radial && bg.c1 === theme.c1 && bg.c2 === theme.c2 && bg.ang === theme.ang
}
