// The file that the app was started with opens at once: the curtain stays down, and nobody sees the home
// screen flash by.

import { native } from '../../shell/base/native'
import { holdCurtain, leaveBehindCurtain } from '../../shell/start/curtain'
import { languageReady } from '../../shell/texts/interface-language'
import { importFile } from './opening'
import type { HomeServices } from './services'

/** To be called while the page's script runs: later the curtain would already be up. */
export function startLaunchFile({ openShared }: HomeServices): void {
  if (!native()?.initialFile) return
  const release = holdCurtain()
  // On the way back from the editor the browser may show this very page again.
  addEventListener('pageshow', event => {
    if (event.persisted) release()
  })
  openLaunchFile(openShared).then(
    opened => {
      if (!opened) release()
    },
    error => {
      console.warn('The shell could not tell the launch file', error)
      release()
    },
  )
}

/** True when the page is about to be left for the file's editor. */
async function openLaunchFile(openShared: HomeServices['openShared']): Promise<boolean> {
  // A first choice of the language loads the page anew, and the shell tells the file only once.
  await languageReady
  const given = await native()?.initialFile?.()
  if (!given) return false
  if ('share' in given) {
    void openShared?.(given.share)
    return false
  }
  leaveBehindCurtain()
  document.documentElement.classList.add('boot-wait')
  return importFile({ name: given.name, data: given.data.slice().buffer, handle: { path: given.path } })
}
