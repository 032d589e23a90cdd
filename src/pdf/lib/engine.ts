// The library that reads and draws PDF files: its script, its worker and its data, brought in on first need. It
// works from a server and from the disk alike: nothing is fetched, everything comes as classic scripts.
import type * as Library from 'pdfjs-dist'
import { loadScriptOnce } from '../../shell/start/load-script'
import { published } from '../../shell/start/publish'
import { passwordBytes } from '../crypt/new-keys'
import { readSecurity } from '../crypt/security'
import { shippedFile } from './shipped-data'

export type Engine = typeof Library
export type PdfDocument = Library.PDFDocumentProxy
export type PdfPage = Library.PDFPageProxy
export type PageViewport = Library.PageViewport
export type RenderTask = Library.RenderTask
export type TextContent = Awaited<ReturnType<PdfPage['getTextContent']>>
export type TextItem = Extract<TextContent['items'][number], { str: string }>

/** What the page holds under these names once the scripts have run. */
const ENGINE = 'KelvaraPdfEngine'
const WORKERS = 'kelvaraWorkers'
const WORKER = 'pdf-worker'

interface Started {
  engine: Engine
  /** One worker serves all documents. */
  worker: Library.PDFWorker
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
  if (!published(ENGINE))
    await Promise.all([loadScriptOnce('scripts/pdf-engine.js'), loadScriptOnce(`scripts/${WORKER}.js`)])
  const engine = published<Engine>(ENGINE)
  const work = published<Record<string, () => void>>(WORKERS)?.[WORKER]
  if (!engine || !work) throw new Error('scripts/pdf-engine.js')
  const port = await startWorker(work)
  // Where no worker may run, the same code does its work on the page.
  if (!port) work()
  // The types of the library forget that a port may be given.
  return { engine, worker: new engine.PDFWorker({ port } as object) }
}

async function startWorker(work: () => void): Promise<Worker | undefined> {
  const address = URL.createObjectURL(new Blob([`(${work})()`], { type: 'text/javascript' }))
  try {
    const worker = new Worker(address)
    await new Promise((resolve, reject) => {
      worker.addEventListener('message', resolve, { once: true })
      worker.addEventListener('error', reject, { once: true })
    })
    return worker
  } catch (error) {
    console.warn('PDF files are read on the page: no worker can run here', error)
    return undefined
  } finally {
    URL.revokeObjectURL(address)
  }
}

export interface OpenOptions {
  password?: string | undefined
  /** Asked until the password fits; null gives up. `wrong` tells that one was tried. */
  askPassword?: (wrong: boolean) => Promise<string | null>
}

/** Opens a document; the bytes stay with the caller. Null when the user gave no password. */
export async function openPdf(
  bytes: Uint8Array,
  { password, askPassword }: OpenOptions = {},
): Promise<{ pdf: PdfDocument; password: string | undefined } | null> {
  const { engine, worker } = await startOnce()
  const task = engine.getDocument({
    worker,
    data: bytes.slice(),
    password: password && asLibraryTakesIt(bytes, password),
    isEvalSupported: false,
    useSystemFonts: await hasOfficeFonts(),
    disableAutoFetch: true,
    enableXfa: false,
    BinaryDataFactory: ShippedData,
    useWorkerFetch: false,
    verbosity: engine.VerbosityLevel.ERRORS,
  })
  let given = password
  let givenUp = false
  if (askPassword)
    task.onPassword = async (answer: (password: string | Error) => void, reason: number) => {
      const typed = await askPassword(reason === engine.PasswordResponses.INCORRECT_PASSWORD)
      givenUp = typed === null
      given = typed ?? undefined
      answer(typed === null ? new Error('No password') : asLibraryTakesIt(bytes, typed))
    }
  try {
    const pdf = await task.promise
    // A file may name pages that it doesn't have.
    await pdf.getPage(1)
    return { pdf, password: given }
  } catch (error) {
    await task.destroy()
    if (givenUp) return null
    throw error
  }
}

/** It knows the letters of a password in every kind of file but those of revision 5, where it wants their bytes. */
function asLibraryTakesIt(bytes: Uint8Array, password: string): string {
  if (readSecurity(bytes)?.revision !== 5) return password.normalize('NFKC')
  return String.fromCharCode(...passwordBytes(password))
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
