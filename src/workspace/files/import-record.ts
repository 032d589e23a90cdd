// The file of a record becomes a document: the one road for every editor. Whatever happens, the stored bytes stay
// until the document that was made of them is stored in their place.
import { importEnd, importGuard } from '../../shell/start/import-guard'
import { zipGuard } from '../../shell/zip/guard'
import { Store } from '../store/documents'
import type { DocKind, RecordOf } from '../store/types'

/** `read` gives the record with its content in place of the bytes. Fails with what the user should read. */
export async function importRecord<Kind extends DocKind>(
  record: RecordOf<Kind>,
  read: (bytes: Uint8Array<ArrayBuffer>) => Promise<RecordOf<Kind>>,
): Promise<RecordOf<Kind>> {
  await importGuard(record.id)
  try {
    const bytes = new Uint8Array(record.importData ?? new ArrayBuffer(0))
    await zipGuard(bytes)
    const opened = { ...(await read(bytes)) }
    delete opened.importData
    await Store.put(opened)
    return opened
  } finally {
    importEnd(record.id)
  }
}
