// The side of the worker: it packs the entries whose pieces come, each under its number.
import { createPacker, type PackedContent, type Packer } from './packer'

/** Without a piece the entry is complete. */
export interface PackingRequest {
  entry: number
  piece?: Uint8Array<ArrayBuffer>
}

export type PackingAnswer =
  | { entry: number; packed: PackedContent }
  | { entry: number; error: string }
  /** A piece is packed. */
  | { room: ArrayBuffer }

export function startPackingWorker(): void {
  const packers = new Map<number, Packer>()
  const answer = (message: PackingAnswer | 'running', transfer: Transferable[] = []): void =>
    postMessage(message, { transfer })
  addEventListener('message', ({ data: { entry, piece } }: MessageEvent<PackingRequest>) => {
    const packer = packers.get(entry) ?? createPacker(room => answer({ room }, [room]))
    packers.set(entry, packer)
    if (piece) return packer.add(piece)
    packers.delete(entry)
    packer
      .end()
      .then(packed =>
        answer(
          { entry, packed },
          packed.data.map(({ buffer }) => buffer),
        ),
      )
      // An answer that can't be sent is a failure, too: somebody waits.
      .catch(error => answer({ entry, error: String(error) }))
  })
  answer('running')
}
