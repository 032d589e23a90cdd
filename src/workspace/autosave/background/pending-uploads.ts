// The home screen's side of the background upload: documents that changed while there was no cloud drive are
// opened one after another in a hidden frame, whose editor uploads them.
import { h } from '../../../shell/base/dom'
import { addressOf } from '../../files/file-types'
import { Store } from '../../store/documents'
import type { DocListItem } from '../../store/types'
import type { CloudAccount } from '../types'
import { SYNC_MESSAGE, type SyncMessage } from './background-frame'

export interface SyncCounts {
  synced: number
  failed: number
  skipped: number
}

export interface PendingUploads {
  /** Documents that wait for the cloud drive, newest first. */
  list(): Promise<DocListItem[]>
  count(): Promise<number>
  /** Documents that an editor holds open, or held when it crashed. */
  unclean(): Promise<DocListItem[]>
  /** Uploads the waiting documents. A second call during the first does nothing. */
  syncAll(): Promise<SyncCounts>
}

const ANSWER = 60_000

export function createPendingUploads(cloud?: CloudAccount): PendingUploads {
  let running = false

  const list = async () => (await Store.list()).filter(item => item.driveDirty)

  async function syncAll(): Promise<SyncCounts> {
    const counts: SyncCounts = { synced: 0, failed: 0, skipped: 0 }
    if (running || !cloud?.available) return counts
    running = true
    try {
      await cloud.ready
      const waiting = await list()
      const { signedIn, drive } = cloud.state
      if (!signedIn || drive === false || !navigator.onLine) return { ...counts, skipped: waiting.length }
      for (const item of waiting) {
        // Presentations upload from their own editor, PDFs never do.
        if (item.type === 'slides' || item.type === 'pdf') counts.skipped++
        else if (await syncInHiddenFrame(item)) counts.synced++
        else counts.failed++
      }
      return counts
    } finally {
      running = false
    }
  }

  return {
    list,
    count: async () => (await list()).length,
    unclean: async () => (await Store.list()).filter(item => item.sessionOpen),
    syncAll,
  }
}

function syncInHiddenFrame(item: DocListItem): Promise<boolean> {
  return new Promise(resolve => {
    const frame = h('iframe', {
      src: `${addressOf(item)}&bgsync=1`,
      'aria-hidden': 'true',
      tabindex: '-1',
      // A real size: the editor lays its pages out as in a window.
      style: 'position:fixed;left:-10000px;top:0;width:1280px;height:800px;border:0;visibility:hidden',
    })
    const end = (ok: boolean) => {
      clearTimeout(timer)
      removeEventListener('message', onMessage)
      setTimeout(() => frame.remove(), 50)
      resolve(ok)
    }
    const onMessage = ({ source, data }: MessageEvent<Partial<SyncMessage> | null>) => {
      if (source === frame.contentWindow && data?.type === SYNC_MESSAGE) end(Boolean(data.ok))
    }
    const timer = setTimeout(end, ANSWER, false)
    addEventListener('message', onMessage)
    document.body.append(frame)
  })
}
