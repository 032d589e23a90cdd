// The file of a record becomes a document: the one road for every editor. Whatever happens, the stored bytes stay
// until the document that was made of them is stored in their place.
import { zipGuard } from '../../shell/zip/guard'
import { isBackgroundFrame } from '../autosave/background/background-frame'
import { Store } from '../store/documents'
import type { DocKind, RecordOf } from '../store/types'
import { whileReading } from './reading'

/**
 * `read` gives the record with its content in place of the bytes, and touches nothing once its signal says that nobody
 * waits any more. Fails with what the user should read.
 */
export async function importRecord<Kind extends DocKind>(
  record: RecordOf<Kind>,
  read: (signal: AbortSignal) => Promise<RecordOf<Kind>>,
): Promise<RecordOf<Kind>> {
  const opened = await whileReading(
    record.name ?? '',
    async signal => {
      await zipGuard(record.importData ?? new ArrayBuffer(0))
      return { ...(await read(signal)) }
    },
    isBackgroundFrame(),
  )
  delete opened.importData
  await Store.put(opened)
  return opened
}
