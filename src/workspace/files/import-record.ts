// The file of a record becomes a document: the one road for every editor. The stored bytes stay until autosave has put the
// document that was made of them in their place.
import { statedMeasure } from '../../shell/zip/guard'
import { isBackgroundFrame } from '../autosave/background/background-frame'
import type { DocKind, RecordOf } from '../store/types'
import { whileReading } from './reading'

/** So many unpacked bytes keep the page busy: the user sees at once what it is doing. */
const LONG = 8_000_000

/** Of these the first slide is seen sooner than a dialog. */
const SEEN_AT_ONCE = /^(?:pp[st]|pot)[xm]$/

/**
 * `read` gives the record with its content in place of the bytes, and touches nothing once its signal says that nobody
 * waits any more. Fails with what the user should read.
 */
export async function importRecord<Kind extends DocKind>(
  record: RecordOf<Kind>,
  read: (signal: AbortSignal, seen: () => void) => Promise<RecordOf<Kind>>,
): Promise<RecordOf<Kind>> {
  const bytes = record.importData ?? new ArrayBuffer(0)
  const measure = statedMeasure(bytes)
  const opened = await whileReading(
    record.name ?? '',
    async (signal, seen) => ({ ...(await read(signal, seen)) }),
    {
      isHidden: isBackgroundFrame(),
      isLong: measure !== undefined && measure.size > LONG && !SEEN_AT_ONCE.test(record.importExt ?? ''),
    },
  )
  delete opened.importData
  return opened
}
