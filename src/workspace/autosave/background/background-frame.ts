// A hidden frame of the home screen opens a document only to upload what still waits for the cloud drive, and
// reports how that went.
import { within } from '../../bounded'
import type { Engine } from '../engine'

export const SYNC_MESSAGE = 'kelvara-bgsync'

export interface SyncMessage {
  type: typeof SYNC_MESSAGE
  id: string | null
  ok: boolean
}

const parameters = () => new URLSearchParams(globalThis.location?.search)

/** The page runs in such a frame: nobody looks at it, and nobody can be asked. */
export const isBackgroundFrame = (): boolean =>
  // A link from elsewhere may say the same of a page that somebody writes on.
  parameters().get('bgsync') === '1' && globalThis.parent !== globalThis.window

const UPLOAD = 40_000

export async function syncInFrame({ config, guard }: Engine): Promise<void> {
  let ok = false
  try {
    await config.cloud?.ready
    // Open in a window: that window uploads it.
    if (await guard.check()) {
      const { drive, getRec } = config
      if (getRec()?.driveDirty && drive) await within(UPLOAD, drive.flush)
      // Without a record the document could not be opened.
      const record = getRec()
      ok = Boolean(record && !(drive && record.driveDirty))
    }
  } catch (error) {
    console.error('The document could not be uploaded', error)
  }
  const message: SyncMessage = { type: SYNC_MESSAGE, id: parameters().get('id'), ok }
  // A page opened from the disk has no origin that could be named.
  window.parent.postMessage(message, location.protocol.startsWith('http') ? location.origin : '*')
}
