// A reading script on its two stages: as a worker it answers messages, in a page it publishes its function.
import { publish } from '../../shell/base/publish'
import {
  type CellPiece,
  type Extraction,
  type READERS,
  type ReadingAnswer,
  type ReadingRequest,
  TOO_LARGE,
} from './extracted-book'

export function startReadingScript(
  extract: Extraction,
  { name }: (typeof READERS)[keyof typeof READERS],
): void {
  if (typeof document !== 'undefined') {
    publish({ [name]: extract })
    return
  }
  const answer = (message: ReadingAnswer, transfer: Transferable[] = []): void =>
    postMessage(message, { transfer })
  const give = (piece: CellPiece): void => answer(piece, 'batch' in piece ? columnsOf(piece.batch) : [])
  addEventListener('message', ({ data }: MessageEvent<ReadingRequest>) => {
    extract(data, give)
      .then(book =>
        answer({ book }, [...new Set([...(book.parts?.values() ?? [])].map(({ buffer }) => buffer))]),
      )
      // An answer that can't be sent is a failure, too: somebody waits.
      .catch(problem => answer({ error: problem?.zipBomb ? TOO_LARGE : String(problem?.message ?? problem) }))
  })
  answer({ running: true })
}

const columnsOf = (batch: object): Transferable[] =>
  Object.values(batch).flatMap(column => (ArrayBuffer.isView(column) ? column.buffer : []) as Transferable[])
