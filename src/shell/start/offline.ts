// On a web site the suite works without a connection after the first visit: the browser keeps its files (tools/write-offline.js).
import { WEB_BUILD } from '../base/channel'

export function startOffline(): void {
  if (!WEB_BUILD || !navigator.serviceWorker) return
  const keep = () =>
    navigator.serviceWorker
      .register('offline.js')
      .catch(error => console.warn('Without a connection these pages will not open', error))
  // The page itself comes first.
  if (document.readyState === 'complete') void keep()
  else addEventListener('load', () => void keep(), { once: true })
}
