// The maker's channel, where news are told that reach nobody by themselves. Without an address it doesn't exist.
import { APP } from '../../../shell/start/config'

export const hasChannel = (): boolean => Boolean(APP.telegram)

export function openChannel(): void {
  const address = APP.telegram || APP.website
  if (address) window.open(address, '_blank', 'noopener')
}
