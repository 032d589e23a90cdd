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
import { isOoxml, type WorkbookKind } from './kinds'

type Start = (script: string) => Worker

interface Stage {
  /** Ends the work. */
  signal?: AbortSignal
  start?: Start
}

interface Reader {
  worker: Worker
  /** False when no worker can run here. */
  runs: Promise<boolean>
}

const readerOf = (kind: WorkbookKind) => READERS[isOoxml(kind) ? 'ooxml' : 'other']

function startReader(script: string, start: Start = script => new Worker(script)): Reader | undefined {
  try {
    const worker = start(script)
    const runs = new Promise<boolean>(resolve => {
      worker.onmessage = () => resolve(true)
      worker.onerror = event => {
        event.preventDefault()
        resolve(false)
      }
    })
    return { worker, runs }
  } catch {
    return undefined
  }
}

/** Started before their file was there, by their scripts. */
const ahead = new Map<string, Reader>()

/** Starts the worker for a file that is about to be read. */
export function startAhead(kind: WorkbookKind): void {
  const { script } = readerOf(kind)
  const reader = startReader(script)
  if (reader) ahead.set(script, reader)
}

/** Hands a file's cells over piece by piece, then the book; fails with the reason when it can't be read. */
export async function extractAside(
  request: ReadingRequest,
  take: (piece: CellPiece) => void,
  { signal, start }: Stage = {},
): Promise<ExtractedBook> {
  const { script, name } = readerOf(request.kind)
  const reader = ahead.get(script) ?? startReader(script, start)
  ahead.delete(script)
  if (reader && (await reader.runs)) return extractIn(reader.worker, request, take, signal)
  if (!published(name)) await loadScriptOnce(script)
  const extract = published<Extraction>(name)
  if (!extract) throw new Error(script)
  const breath = createBreath(signal)
  return extract(request, piece => {
    take(piece)
    return breath()
  })
}

function extractIn(
  worker: Worker,
  request: ReadingRequest,
  take: (piece: CellPiece) => void,
  signal?: AbortSignal,
): Promise<ExtractedBook> {
  const answered = new Promise<ExtractedBook>((resolve, reject) => {
    signal?.throwIfAborted()
    signal?.addEventListener('abort', () => reject(signal.reason))
    worker.onmessage = ({ data }: MessageEvent<ReadingAnswer>) => {
      if ('book' in data) resolve(data.book)
      else if ('error' in data) reject(new Error(data.error))
      else if (!('running' in data))
        try {
          take(data)
        } catch (problem) {
          reject(problem)
        }
    }
    // The file has brought it down: the page must not try the same.
    worker.onerror = event => {
      event.preventDefault()
      reject(new Error(event.message))
    }
    worker.postMessage(request)
  })
  return answered.finally(() => worker.terminate())
}
