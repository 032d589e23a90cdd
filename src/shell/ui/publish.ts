// The kit as an object on the page, for the shells, other windows and data scripts. Modules of the suite
// import what they need instead.

import { about } from '../frame/about/about'
import { initTabs } from '../frame/chrome'
import { openFileMenu, setFormatBadge } from '../frame/chrome/format-badge'
import { statusState } from '../frame/chrome/save-status'
import { backstage } from '../frame/file-menu'
import { openFailed } from '../frame/open-failed'
import { fmtDate, recentItem } from '../frame/recent-item'
import { appName, dataT } from '../start/config'
import { importEnd, importGuard } from '../start/import-guard'
import { colorMenu } from './color-menu'
import { $, $$, esc, h } from './dom'
import { hydrateIcons, icon, iconNames, normalizeIcon, svgIcon } from './icons'
import { closeMenu, menu } from './menu'
import { confirm, modal, prompt } from './modal'
import { toast } from './toast'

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
