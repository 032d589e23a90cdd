// A file that no editor has read yet stands in the database as a file. The browser copies it beside the page; a buffer it
// would copy within the page, on its way in and again on its way out, and a phone would stand still for a second each time.
import type { DocRecord } from './types'

/** The record as it is written. */
export const withFile = (record: DocRecord): DocRecord =>
  record.importData instanceof ArrayBuffer
    ? // Whoever reads it gets the bytes again.
      { ...record, importData: new Blob([record.importData]) as unknown as ArrayBuffer }
    : record

/** The record as it was before. */
export async function withBytes<Kind extends DocRecord>(record: Kind | undefined): Promise<Kind | undefined> {
  const file: unknown = record?.importData
  return record && file instanceof Blob ? { ...record, importData: await file.arrayBuffer() } : record
}
