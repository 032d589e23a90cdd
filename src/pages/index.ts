// The home page: what it publishes for the shells, then its sections.

import { startPhoneHome } from '../phone/home/start-home'
import { startLayout } from '../phone/layout/phone-layout'
import { startPhoneBridge } from '../platform/device/bridge'
import { UpdateUI } from '../platform/updates/dialog/start-updates'
import { publish } from '../shell/base/publish'
import { uiObject } from '../shell/frame/publish'
import { startPage } from '../shell/start/start-page'
import { createPendingUploads } from '../workspace/autosave/background/pending-uploads'
import { createCloud } from '../workspace/cloud/account'
import { mountWidget, type WidgetOptions } from '../workspace/cloud/widget'
import { pageFor } from '../workspace/files/file-types'
import { startHome } from '../workspace/home/start-home'
import { KelvaraNamuna } from '../workspace/official/loader'
import { startOwnLists } from '../workspace/own-lists'
import { Autosave, DocLock, FileIO, Store } from '../workspace/published'
import { canShare, openSharedInAddress, ShareLink } from '../workspace/sharing/share-link'
import { docGuard } from '../workspace/store/guard'

startPhoneBridge()
startLayout()
startPage()
startOwnLists()
/**
 * One cloud object for the whole page: the uploads, the published names and the home sections
 * share it.
 */
const cloud = createCloud()
const uploads = createPendingUploads(cloud)
publish({
  UI: uiObject({ pageFor, docGuard }),
  DocLock,
  Store,
  FileIO,
  Autosave,
  KelvaraPending: uploads,
  KelvaraNamuna,
  UpdateUI,
  ShareLink,
  Cloud: cloud,
  // This page holds no document.
  KelvaraFlush: async () => {},
})
// Where sharing or the cloud isn't available, a falsy value is spread, which adds nothing: the key
// is then absent.
startHome({
  uploads,
  samples: KelvaraNamuna,
  ...(canShare() && { openShared: ShareLink.open }),
  ...(cloud.available && {
    cloud: Object.assign(cloud, {
      // Object.assign changes cloud itself and makes no copy, so the object given to publish above
      // is the one that gains this method. Callers leave out the first argument of the imported
      // mountWidget, which is filled in here.
      mountWidget: (box: HTMLElement, options: WidgetOptions) => mountWidget(cloud, box, options),
    }),
  }),
})
startPhoneHome()
// Not awaited, so the updates start without waiting for a shared document.
if (canShare()) void openSharedInAddress()
UpdateUI.init()
