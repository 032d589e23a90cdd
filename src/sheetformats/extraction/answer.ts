// The reading script on its two stages: as a worker it answers messages, in a page it publishes its function.
import { publish } from '../../shell/base/publish'
import { extractBook } from './extract-book'
import { EXTRACT, type ReadingAnswer, type ReadingRequest, TOO_LARGE } from './extracted-book'

export function startReadingScript(): void {
  if (typeof document !== 'undefined') {
    publish({ [EXTRACT]: extractBook })
    return
  }
  const answer = (message: ReadingAnswer, transfer: Transferable[] = []): void =>
    postMessage(message, { transfer })
  addEventListener('message', ({ data }: MessageEvent<ReadingRequest>) => {
    respond(data, answer).catch(problem =>
      answer({ error: problem?.zipBomb ? TOO_LARGE : String(problem?.message ?? problem) }),
    )
  })
  answer({ running: true })
}

async function respond(
  { bytes, kind }: ReadingRequest,
  answer: (message: ReadingAnswer, transfer?: Transferable[]) => void,
): Promise<void> {
  const { book, batches } = await extractBook(bytes, kind)
  answer({ book }, [...new Set([...(book.parts?.values() ?? [])].map(({ buffer }) => buffer))])
  for (const batch of batches) answer({ batch })
  answer({ done: true })
}
