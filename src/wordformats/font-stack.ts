// A font name of a file as a CSS font list: the name, then the generic family it belongs to.
import { safeFontName } from '../shell/safe/fonts'

const SANS =
  /calibri|arial|helvetica|segoe|verdana|tahoma|roboto|open sans|carlito|liberation sans|arimo|trebuchet|century gothic|franklin|candara|corbel|aptos/i
const MONO = /courier|consol|mono/i

export function fontStack(name: string): string {
  const safe = safeFontName(name) ?? 'Calibri'
  const family = SANS.test(safe) ? 'sans-serif' : MONO.test(safe) ? 'monospace' : 'serif'
  return `'${safe}', ${family}`
}
