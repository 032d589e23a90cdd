// Builds the bridge to the device in the phone app. Everywhere else it does nothing: the desktop shell brings its own
// bridge, a browser has none.

import type { NativeBridge } from '../../shell/base/native'
import { inPhoneShell } from '../../shell/base/phone-shell'
import { publish } from '../../shell/base/publish'
import { createPhoneUpdates } from '../updates/phone-updates'
import { startUsage, usageSwitch } from '../usage'
import { fileInfo, initialFile, listenForFiles, openFile, readFile, saveFile, share } from './files'
import { filePlugin } from './plugins'
import { pagePdf, printPage, printPdf } from './printing'
import { hasBuiltInKey, imloFetch, vivu } from './relays'

export function startPhoneBridge(): void {
  if (!inPhoneShell()) return
  document.documentElement.classList.add('is-android')
  listenForFiles()
  if (filePlugin()) {
    window.print = printPage
    publish({ KelvaraPrintPdf: printPdf })
  }
  const bridge: NativeBridge = {
    platform: 'android',
    openFile,
    saveFile,
    fileInfo,
    readFile,
    share,
    initialFile,
    vivu,
    vivuBuiltin: hasBuiltInKey(),
    imloFetch,
    update: createPhoneUpdates(),
    telemetry: usageSwitch,
  }
  publish({ KelvaraPagePdf: pagePdf, mavrenNative: bridge })
  startUsage()
}
