// Two screens in a browser: a second window of the page, which the speaker moves to the projector. It speaks the same
// way as the one that a desktop shell opens.
import type { NativePresent } from '../../../shell/base/native'

type Heard = { t: string }

const asMessage = (data: unknown): Heard | undefined =>
  typeof data === 'object' && data !== null && typeof (data as Heard).t === 'string'
    ? (data as Heard)
    : undefined

/** Hears only that window. Pages opened from the disk have no origin to go by. */
function hearFrom(other: () => Window | null, listener: (message: Heard) => void): () => void {
  const hear = ({ source, data }: MessageEvent) => {
    const message = source && source === other() ? asMessage(data) : undefined
    if (message) listener(message)
  }
  addEventListener('message', hear)
  return () => removeEventListener('message', hear)
}

/**
 * For the speaker's window. None where the browser knows that there is only one screen. The other window opens at once,
 * blank: a little later the browser may no longer count it as the user's wish.
 */
export function speakerLink(): NativePresent | undefined {
  if ((screen as Screen & { isExtended?: boolean }).isExtended === false) return undefined
  const audience = window.open('', 'kelvara-audience', 'popup,width=960,height=540')
  return {
    async open({ id, from }) {
      const address = new URL(location.pathname, location.href)
      address.search = String(new URLSearchParams({ id, show: 'audience', from: String(from) }))
      audience?.location.replace(address)
      return audience ? { ok: true } : { ok: false, reason: 'blocked' }
    },
    send: message => audience?.postMessage(message, '*'),
    onMsg: listener => hearFrom(() => audience, listener),
    close: () => audience?.close(),
  }
}

/** For the window that the speaker's has opened. */
export function audienceLink(): NativePresent | undefined {
  const speaker: Window | null = window.opener
  if (!speaker) return undefined
  addEventListener('pagehide', () => speaker.postMessage({ t: 'closed' }, '*'))
  return {
    send: message => speaker.postMessage(message, '*'),
    onMsg: listener => hearFrom(() => speaker, listener),
  }
}
