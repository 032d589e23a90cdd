// Shapes that the menu doesn't offer. Files of other programs bring them, and they are drawn and written like the rest.
import { ARROWS } from './arrows'
import { BANNERS } from './banners'
import { CORNERS } from './corners'
import { LINE_CALLOUTS } from './line-callouts'
import { SECTORS } from './sectors'
import { SIGNS } from './signs'

export const FOREIGN = { ...SECTORS, ...CORNERS, ...ARROWS, ...BANNERS, ...LINE_CALLOUTS, ...SIGNS }
