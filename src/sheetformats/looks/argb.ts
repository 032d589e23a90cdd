// Colours as files have them.
import { safeColor } from '../../shell/safe/colours'

/** "#rrggbb" with the opaque part in front; black for what is no colour. */
export const argb = (color: string): string => `FF${safeColor(color, '#000000').slice(1).toUpperCase()}`
