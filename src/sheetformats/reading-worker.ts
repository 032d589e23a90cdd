// Files are taken apart in a worker, so that a large one, or a hostile one, never holds up the page. Where no
// worker may run, as in a page opened from the disk, the same script does its work in the page.
import { createBreath } from '../shell/base/breath'
import { loadScriptOnce } from '../shell/base/load-script'
import { published } from '../shell/base/publish'
import type { extractBook } from './extraction/extract-book'
import {
  type CellBatch,
  EXTRACT,
  type ExtractedBook,
  type ReadingAnswer,
  type ReadingRequest,
} from './extraction/extracted-book'

const SCRIPT = 'scripts/workbook-reader.js'

export interface Receiver {
  book(book: ExtractedBook): void
  /** Called for one batch after the other, once the book is there. */
  batch(batch: CellBatch): void
}

interface Stage {
  /** Ends the work. */
  signal?: AbortSignal
  start?: () => Worker
}

/** Hands a file's content over piece by piece; fails with the reason when it can't be read. */
export async function extractAside(
  request: ReadingRequest,
  receiver: Receiver,
  stage: Stage = {},
): Promise<void> {
  if (await inWorker(request, receiver, stage)) return
  if (!published(EXTRACT)) await loadScriptOnce(SCRIPT)
  const extract = published<typeof extractBook>(EXTRACT)
  if (!extract) throw new Error(SCRIPT)
  const { book, batches } = await extract(request.bytes, request.kind)
  receiver.book(book)
  const breath = createBreath()
  for (const batch of batches) {
    receiver.batch(batch)
    await breath()
    stage.signal?.throwIfAborted()
  }
}

/** False when no worker can run here. */
function inWorker(
  request: ReadingRequest,
  receiver: Receiver,
  { signal, start = () => new Worker(SCRIPT) }: Stage,
): Promise<boolean> {
  let worker: Worker
  try {
    worker = start()
  } catch {
    return Promise.resolve(false)
  }
  let running = false
  const answered = new Promise<boolean>((resolve, reject) => {
    signal?.addEventListener('abort', () => reject(signal.reason))
    worker.onmessage = ({ data }: MessageEvent<ReadingAnswer>) => {
      if ('running' in data) {
        running = true
        worker.postMessage(request)
      } else if ('book' in data) receiver.book(data.book)
      else if ('batch' in data) receiver.batch(data.batch)
      else if ('error' in data) reject(new Error(data.error))
      else resolve(true)
    }
    worker.onerror = event => {
      event.preventDefault()
      // Once it ran, the file brought it down: the page must not try the same.
      if (running) reject(new Error(event.message))
      else resolve(false)
    }
  })
  return answered.finally(() => worker.terminate())
}
