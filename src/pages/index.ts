// The home page: what it publishes for the shells, then its sections.

import { startPhoneBridge } from '../platform/device/bridge'
import { UpdateUI } from '../platform/updates/dialog/start-updates'
import { publish } from '../shell/start/publish'
import { startPage } from '../shell/start/start-page'
import { files } from '../shell/texts/dictionary/files'
import { home } from '../shell/texts/dictionary/home'
import { platform } from '../shell/texts/dictionary/platform'
import { templateNames } from '../shell/texts/dictionary/templates'
import { updates } from '../shell/texts/dictionary/updates'
import { uiObject } from '../shell/ui/publish'
import { createPendingUploads } from '../workspace/autosave/background/pending-uploads'
import { pageFor } from '../workspace/files/file-types'
import { startHome } from '../workspace/home/start-home'
import { KelvaraNamuna } from '../workspace/official/loader'
import { Autosave, DocLock, FileIO, Store } from '../workspace/published'
import { docGuard } from '../workspace/store/guard'

startPhoneBridge()
startPage({ dictionaries: [platform, updates, home, templateNames, files] })
const uploads = createPendingUploads()
publish({
  UI: uiObject({ pageFor, docGuard }),
  DocLock,
  Store,
  FileIO,
  Autosave,
  KelvaraPending: uploads,
  KelvaraNamuna,
  UpdateUI,
  // This page holds no document.
  KelvaraFlush: async () => {},
})
startHome({ uploads, samples: KelvaraNamuna })
UpdateUI.init()
