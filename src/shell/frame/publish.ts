// The kit as an object on the page, for the shells, other windows and data scripts. Modules of the suite
// import what they need instead.

import { $, $$, esc, h } from '../base/dom'
import { appName, dataT } from '../start/config'
import { importEnd, importGuard } from '../start/import-guard'
import { colorMenu } from '../ui/color-menu'
import { hydrateIcons, icon, iconNames, normalizeIcon, svgIcon } from '../ui/icons'
import { closeMenu, menu } from '../ui/menu'
import { confirm, modal, prompt } from '../ui/modal'
import { toast } from '../ui/toast'
import { about } from './about/open-about'
import { initTabs } from './chrome'
import { openFileMenu, setFormatBadge } from './chrome/format-badge'
import { statusState } from './chrome/save-status'
import { backstage } from './file-menu'
import { openFailed } from './open-failed'
import { fmtDate, recentItem } from './recent-item'

/** What rooms above this one add. */
export interface GivenMembers {
  pageFor: (kind?: string) => string
  docGuard: unknown
}

/** The published `UI`, its members in their fixed order. */
export const uiObject = <T extends GivenMembers>({ pageFor, docGuard }: T) => ({
  appName,
  dataT,
  pageFor,
  icon,
  svgIcon,
  normalizeIcon,
  iconNames,
  $,
  $$,
  h,
  esc,
  hydrateIcons,
  toast,
  menu,
  closeMenu,
  colorMenu,
  modal,
  prompt,
  confirm,
  about,
  initTabs,
  backstage,
  recentItem,
  fmtDate,
  openFileMenu,
  statusState,
  openFailed,
  importGuard,
  importEnd,
  setFormatBadge,
  docGuard,
})
