// Files are taken apart in a worker, so that a large one, or a hostile one, never holds up the page. Where no
// worker may run, as in a page opened from the disk, the same script does its work in the page.
import { createBreath } from '../shell/base/breath'
import { loadScriptOnce } from '../shell/base/load-script'
import { published } from '../shell/base/publish'
import {
  type CellPiece,
  type ExtractedBook,
  type Extraction,
  READERS,
  type ReadingAnswer,
  type ReadingRequest,
} from './extraction/extracted-book'
import { isOoxml } from './kinds'

interface Stage {
  /** Ends the work. */
  signal?: AbortSignal
  start?: (script: string) => Worker
}

/** Hands a file's cells over piece by piece, then the book; fails with the reason when it can't be read. */
export async function extractAside(
  request: ReadingRequest,
  take: (piece: CellPiece) => void,
  stage: Stage = {},
): Promise<ExtractedBook> {
  const { script, name } = READERS[isOoxml(request.kind) ? 'ooxml' : 'other']
  const book = await inWorker(script, request, take, stage)
  if (book) return book
  if (!published(name)) await loadScriptOnce(script)
  const extract = published<Extraction>(name)
  if (!extract) throw new Error(script)
  const breath = createBreath(stage.signal)
  return extract(request, piece => {
    take(piece)
    return breath()
  })
}

/** Undefined when no worker can run here. */
function inWorker(
  script: string,
  request: ReadingRequest,
  take: (piece: CellPiece) => void,
  { signal, start = script => new Worker(script) }: Stage,
): Promise<ExtractedBook | undefined> {
  let worker: Worker
  try {
    worker = start(script)
  } catch {
    return Promise.resolve(undefined)
  }
  let running = false
  const answered = new Promise<ExtractedBook | undefined>((resolve, reject) => {
    signal?.addEventListener('abort', () => reject(signal.reason))
    worker.onmessage = ({ data }: MessageEvent<ReadingAnswer>) => {
      if ('running' in data) {
        running = true
        worker.postMessage(request)
      } else if ('book' in data) resolve(data.book)
      else if ('error' in data) reject(new Error(data.error))
      else
        try {
          take(data)
        } catch (problem) {
          reject(problem)
        }
    }
    worker.onerror = event => {
      event.preventDefault()
      // Once it ran, the file brought it down: the page must not try the same.
      if (running) reject(new Error(event.message))
      else resolve(undefined)
    }
  })
  return answered.finally(() => worker.terminate())
}
