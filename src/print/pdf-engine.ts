// The library that reads and draws PDF files: its script, its worker and its data, brought in on first need. It
// works from a server and from the disk alike: nothing is fetched, everything comes as classic scripts.
import type * as Library from 'pdfjs-dist'
import { loadScriptOnce } from '../shell/base/load-script'
import { published } from '../shell/base/publish'
import { shippedFile } from './shipped-data'

export type Engine = typeof Library
export type PdfDocument = Library.PDFDocumentProxy
export type PdfPage = Library.PDFPageProxy

/** What the page holds under these names once the scripts have run. */
const ENGINE = 'KelvaraPdfEngine'
const WORKERS = 'kelvaraWorkers'
const WORKER = 'pdf-worker'

interface Started {
  engine: Engine
  /** One worker serves the file on the screen and all that is made of it. */
  worker: Library.PDFWorker
  /** Another one reads files of the user beside it: what is damaged there isn't missing on the screen. */
  beside(): Promise<Library.PDFWorker>
}

let started: Promise<Started> | undefined

/** The library, ready to open documents. */
export const pdfEngine = async (): Promise<Engine> => (await startOnce()).engine

/** For scripts of their own that are handed an open document: the library is there then. */
export function engineAtHand(): Engine {
  const engine = published<Engine>(ENGINE)
  if (!engine) throw new Error('No document is open')
  return engine
}

/** After a failure the next call tries again. */
function startOnce(): Promise<Started> {
  started ??= start().catch(error => {
    started = undefined
    throw error
  })
  return started
}

async function start(): Promise<Started> {
  const loading = published(ENGINE) ? undefined : loadScriptOnce('scripts/pdf-engine.js')
  const startOne = async (onMissing?: () => void) => {
    const port = await startWorker(onMissing)
    await loading
    // Where no worker may run, the same code does its work on the page.
    if (!port) (await workOnPage())()
    // The types of the library forget that a port may be given.
    return new (engineAtHand().PDFWorker)({ port } as object)
  }
  const first = startOne(() => {
    for (const tell of listeners) tell()
  })
  await Promise.all([loading, first.catch(() => {})])
  const engine = published<Engine>(ENGINE)
  if (!engine) throw new Error('scripts/pdf-engine.js')
  let second: Promise<Library.PDFWorker> | undefined
  return {
    engine,
    worker: await first,
    beside: () => (second ??= startOne()),
  }
}

/** What the worker says when a part of a file is left out. Fonts that need mending are none of it: their letters show. */
const LEFT_OUT =
  /ignoring (?:errors|XObject)|Unable to decode image|Invalid stream|Unknown command|Missing setFont|getHexString|Font failed|fetching "|Bad \(uncompressed\)/
/** Nor is what the page itself called off, because another file or another state of it is shown by now. */
const CALLED_OFF = /Worker task was terminated/
const listeners = new Set<() => void>()

/** Runs whenever a part of the file on the screen turns out to be unreadable: the library goes on without it. */
export function onPartMissing(listener: () => void): void {
  listeners.add(listener)
}

/** Runs in the worker: its warnings come to the page, which the library itself never asks for them. */
const TELL = `console.warn = text => postMessage({ warning: String(text) })`

const shelf = () => published<Record<string, () => void>>(WORKERS)?.[WORKER]

/** The code of the worker as a function of the page. It is long: reading it takes the page's time. */
async function workOnPage(): Promise<() => void> {
  if (!shelf()) await loadScriptOnce(`scripts/${WORKER}.js`)
  const work = shelf()
  if (!work) throw new Error(`scripts/${WORKER}.js`)
  return work
}

/** From a server a worker fetches its code by itself. */
const fetched = () => {
  const address = new URL(`scripts/${WORKER}.js`, document.baseURI).href
  return `importScripts(${JSON.stringify(address)});${WORKERS}['${WORKER}']()`
}

async function startWorker(onMissing?: () => void): Promise<Worker | undefined> {
  const mayFetch = location.protocol !== 'file:' && !shelf()
  return (
    (mayFetch && (await workerOf(fetched(), onMissing))) || workerOf(`(${await workOnPage()})()`, onMissing)
  )
}

async function workerOf(code: string, onMissing?: () => void): Promise<Worker | undefined> {
  const address = URL.createObjectURL(new Blob([`${TELL};${code}`], { type: 'text/javascript' }))
  try {
    const worker = new Worker(address)
    await new Promise((resolve, reject) => {
      worker.addEventListener('message', resolve, { once: true })
      worker.addEventListener('error', reject, { once: true })
    })
    worker.addEventListener('message', ({ data }: MessageEvent<{ warning?: string }>) => {
      const { warning = '' } = data
      if (LEFT_OUT.test(warning) && !CALLED_OFF.test(warning)) onMissing?.()
    })
    return worker
  } catch (error) {
    console.warn('No worker for PDF files can run this way', error)
    return undefined
  } finally {
    URL.revokeObjectURL(address)
  }
}

/** Begins to open a document; the bytes stay with the caller. `destroy` of the task ends what came of it. */
export async function openingTask(
  bytes: Uint8Array,
  password?: string,
  isBeside = false,
): Promise<Library.PDFDocumentLoadingTask> {
  const { engine, worker, beside } = await startOnce()
  return engine.getDocument({
    worker: isBeside ? await beside() : worker,
    data: bytes.slice(),
    ...(password && { password }),
    isEvalSupported: false,
    useSystemFonts: await hasOfficeFonts(),
    disableAutoFetch: true,
    enableXfa: false,
    BinaryDataFactory: ShippedData,
    useWorkerFetch: false,
    verbosity: engine.VerbosityLevel.WARNINGS,
  })
}

/** Hands the library the files that ship with the suite. */
class ShippedData {
  fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    return shippedFile(filename)
  }
}

let officeFonts: Promise<boolean> | undefined

/**
 * A file that lacks its fonts shows best in those of the device, where it has the common ones. Phones don't:
 * there the standard fonts of the suite stand in.
 */
function hasOfficeFonts(): Promise<boolean> {
  const names = ['Times New Roman', 'TimesNewRomanPSMT', 'Liberation Serif', 'Tinos', 'Nimbus Roman']
  officeFonts ??= new FontFace('office-font', names.map(name => `local("${name}")`).join()).load().then(
    () => true,
    () => false,
  )
  return officeFonts
}
