// The addresses that a page may connect to. They are told when a page starts: from then on the browser
// refuses every other address, whoever asks.

import { readSetting } from '../base/settings-store'
import { APP } from './config'

/** Settings in which users keep the address of a service. Whoever adds such a setting names its key here. */
const SERVICE_SETTINGS: readonly string[] = []

const originOf = (address: string | null | undefined): string => {
  try {
    const { origin, protocol } = new URL(address ?? '')
    return /^https?:$/.test(protocol) ? origin : ''
  } catch {
    return '' // Nothing is set, or nothing that could be connected to.
  }
}

export function limitConnections(): void {
  const { website, shareOrigin, services = {} } = APP
  const set = [website, shareOrigin, ...Object.values(services), ...SERVICE_SETTINGS.map(readSetting)]
  const policy = document.createElement('meta')
  policy.httpEquiv = 'Content-Security-Policy'
  // data: and blob: are the page's own: pictures of documents on their way into files.
  policy.content = `connect-src 'self' file: data: blob: ${set.map(originOf).join(' ')}`
  document.head.append(policy)
}
