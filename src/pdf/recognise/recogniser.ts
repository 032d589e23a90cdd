// The engine that reads pictures, behind one function. It runs in a worker that is started for one piece of work and ended
// with it: its memory is large, and ending it is the one way to break a page off.

import { shippedFile } from '../../print/shipped-data'
import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'

export type Language = 'uzb' | 'uzb_cyrl' | 'eng'

interface Box {
  x0: number
  y0: number
  x1: number
  y1: number
}

export interface FoundLine {
  baseline: Box
  words: { text: string; confidence: number; bbox: Box }[]
}

export interface Found {
  lines: FoundLine[]
  /** How sure the engine is, from 0 to 100. */
  confidence: number
}

export interface Recogniser {
  /** Reads a JPEG or PNG. `onProgress` tells the part that is done, up to 1. */
  read(picture: Uint8Array, onProgress: (part: number) => void): Promise<Found>
  end(): void
}

interface Answer {
  jobId?: string
  status: 'resolve' | 'reject' | 'progress'
  data: unknown
}

const WORKER = 'ocr-worker'
/** The newer one of its two engines, which alone is shipped. */
const NETWORK = 1

export async function startRecogniser(
  languages: readonly Language[],
  signal: AbortSignal,
): Promise<Recogniser> {
  const load = async (code: Language) => ({ code, data: await shippedFile(`${code}.traineddata.gz`) })
  const data = await Promise.all(languages.map(load))
  const work = () => published<Record<string, () => void>>('kelvaraWorkers')?.[WORKER]
  if (!work()) await loadScriptOnce(`scripts/${WORKER}.js`)
  signal.throwIfAborted()
  const address = URL.createObjectURL(new Blob([`(${work()})()`], { type: 'text/javascript' }))
  const worker = new Worker(address)
  let jobs = 0

  const ask = <Result>(action: string, payload: object, onProgress?: (part: number) => void) =>
    new Promise<Result>((resolve, reject) => {
      const jobId = `${++jobs}`
      const stop = new AbortController()
      const end = (settle: () => void) => {
        stop.abort()
        settle()
      }
      const answered = ({ data: answer }: MessageEvent<Answer>) => {
        if (answer.jobId !== jobId) return
        if (answer.status === 'resolve') end(() => resolve(answer.data as Result))
        else if (answer.status === 'reject') end(() => reject(new Error(String(answer.data))))
        else onProgress?.((answer.data as { progress: number }).progress)
      }
      const failed = (event: ErrorEvent) => end(() => reject(new Error(event.message)))
      worker.addEventListener('message', answered, { signal: stop.signal })
      worker.addEventListener('error', failed, { signal: stop.signal })
      signal.addEventListener('abort', () => end(() => reject(signal.reason)), { signal: stop.signal })
      worker.postMessage({ workerId: WORKER, jobId, action, payload })
    })

  const end = () => {
    worker.terminate()
    URL.revokeObjectURL(address)
  }
  try {
    await ask('load', { options: { lstmOnly: true, logging: false } })
    await ask('loadLanguage', { langs: data, options: { cacheMethod: 'none', lstmOnly: true } })
    await ask('initialize', { langs: languages.join('+'), oem: NETWORK })
  } catch (error) {
    end()
    throw error
  }
  return {
    end,
    async read(image, onProgress) {
      interface Result {
        confidence: number
        blocks: { paragraphs: { lines: FoundLine[] }[] }[] | null
      }
      const output = { text: false, blocks: true }
      const { blocks, confidence } = await ask<Result>(
        'recognize',
        { image, options: {}, output },
        onProgress,
      )
      const lines = (blocks ?? []).flatMap(({ paragraphs }) => paragraphs.flatMap(one => one.lines))
      return { lines, confidence }
    },
  }
}
