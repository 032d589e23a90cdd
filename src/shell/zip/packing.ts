// Large entries of an archive that are packed while they are still being written. A worker does it where one can run, so that
// neither waits for the other; else the page does, in between.
import { loadScriptOnce } from '../base/load-script'
import { published } from '../base/publish'
import { createPacker, type PackedContent, type Packer, withStart } from './packer'
import type { PackingAnswer, PackingRequest } from './packing-worker'

export interface GrowingEntry {
  add(text: string): void
  /** `start` stands before all that was added. */
  end(start: string): Promise<PackedContent>
}

export interface Packing {
  entry(): GrowingEntry
  /** Much is about to come: the worker gets ready meanwhile. */
  expectMuch(): void
  /** Nothing more is to be packed. */
  close(): void
}

/** So many bytes go on their way together. */
const PIECE = 1 << 17
/** Entries of fewer pieces aren't worth a worker, where the page has something else to do. */
const MANY = 4

const WORKER = 'packing-worker'

export function startPacking(many = MANY): Packing {
  let worker: Promise<Worker | undefined> | undefined
  let entries = 0
  /** Where pieces stood that are packed. */
  const rooms: ArrayBuffer[] = []
  const onFree = (room: ArrayBuffer): void => {
    if (room.byteLength === PIECE) rooms.push(room)
  }
  const emptyPiece = () => new Uint8Array(rooms.pop() ?? new ArrayBuffer(PIECE))

  const ready = () => (worker ??= startWorker(onFree))

  /** Packs once it is known where. */
  function beside(first: readonly Uint8Array<ArrayBuffer>[]): Packer {
    const number = entries++
    const packer = ready().then(found => (found ? packerIn(found, number) : createPacker(onFree)))
    const add = (piece: Uint8Array<ArrayBuffer>) => void packer.then(({ add }) => add(piece))
    first.forEach(add)
    return { add, end: async () => (await packer).end() }
  }

  return {
    expectMuch: () => void ready(),
    entry() {
      let piece = emptyPiece()
      let length = 0
      let waiting: Uint8Array<ArrayBuffer>[] = []
      let packer: Packer | undefined
      const send = (bytes: Uint8Array<ArrayBuffer>) => {
        if (packer) return packer.add(bytes)
        waiting.push(bytes)
        if (waiting.length < many) return
        packer = beside(waiting)
        waiting = []
      }
      const next = () => {
        if (length > 0) send(piece.subarray(0, length))
        piece = emptyPiece()
        length = 0
      }
      return {
        add(text) {
          for (let from = 0; from < text.length; ) {
            const part = partFrom(text, from)
            // A sign takes three bytes at most.
            if (length + part.length * 3 > PIECE) next()
            length = write(part, piece, length)
            from += part.length
          }
        },
        async end(start) {
          next()
          if (!packer) {
            packer = createPacker(() => {})
            waiting.forEach(packer.add)
          }
          return withStart(encoder.encode(start), await packer.end())
        },
      }
    },
    close: () => void worker?.then(found => found?.terminate()),
  }
}

const encoder = new TextEncoder()

/** The next part of a text that goes into a piece; the two halves of a sign stay together. */
function partFrom(text: string, from: number): string {
  const part = text.slice(from, from + Math.floor(PIECE / 3))
  return from + part.length < text.length && /[\ud800-\udbff]$/.test(part) ? part.slice(0, -1) : part
}

/** Puts a text into the bytes and gives its end there. Copied sign by sign, short texts take a tenth of the time. */
function write(text: string, bytes: Uint8Array, start: number): number {
  let at = start
  for (let i = 0; i < text.length; i++) {
    const sign = text.charCodeAt(i)
    if (sign < 0x80) bytes[at++] = sign
    else if (sign < 0x800) {
      bytes[at++] = 0xc0 | (sign >> 6)
      bytes[at++] = 0x80 | (sign & 0x3f)
    } else return at + encoder.encodeInto(text.slice(i), bytes.subarray(at)).written
  }
  return at
}

/** Where no worker runs, each further try would only take its time. */
let isRefused = false

async function startWorker(onFree: (room: ArrayBuffer) => void): Promise<Worker | undefined> {
  if (isRefused) return undefined
  let address = ''
  try {
    const work = () => published<Record<string, () => void>>('kelvaraWorkers')?.[WORKER]
    if (!work()) await loadScriptOnce(`scripts/${WORKER}.js`)
    address = URL.createObjectURL(new Blob([`(${work()})()`], { type: 'text/javascript' }))
    const worker = new Worker(address)
    await new Promise((resolve, reject) => {
      worker.onmessage = resolve
      worker.onerror = reject
    })
    worker.onmessage = ({ data }: MessageEvent<PackingAnswer>) => {
      if ('room' in data) onFree(data.room)
    }
    return worker
  } catch {
    // The page does the work.
    isRefused = true
    return undefined
  } finally {
    URL.revokeObjectURL(address)
  }
}

function packerIn(worker: Worker, entry: number): Packer {
  const ask = (request: PackingRequest, transfer: Transferable[] = []) =>
    worker.postMessage(request, transfer)
  return {
    add: piece => ask({ entry, piece }, [piece.buffer]),
    end: () =>
      new Promise((resolve, reject) => {
        worker.addEventListener('message', ({ data }: MessageEvent<PackingAnswer>) => {
          if (!('entry' in data) || data.entry !== entry) return
          if ('packed' in data) resolve(data.packed)
          else reject(new Error(data.error))
        })
        worker.addEventListener('error', event => reject(new Error(event.message)))
        ask({ entry })
      }),
  }
}
