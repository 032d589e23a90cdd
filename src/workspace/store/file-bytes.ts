// Files stand in the database as files: what no editor has read yet, and what a text was read from. The browser copies them
// beside the page; a buffer it would copy within the page, on its way in and again on its way out, at each save.
import type { DocRecord, RecordOf } from './types'

/** One file for each buffer: it is copied out of the page once. */
const files = new WeakMap<ArrayBuffer, Blob>()

function fileOf(bytes: ArrayBuffer): Blob {
  const file = files.get(bytes) ?? new Blob([bytes])
  files.set(bytes, file)
  return file
}

/** Whoever reads the record gets the bytes again. */
const asFile = (bytes: ArrayBuffer): ArrayBuffer => fileOf(bytes) as unknown as ArrayBuffer

/** The record as it is written. */
export function withFile(record: DocRecord): DocRecord {
  const { importData } = record
  const source = record.type === 'doc' ? record.srcDocx : undefined
  if (!(importData instanceof ArrayBuffer) && !(source instanceof ArrayBuffer)) return record
  return {
    ...record,
    ...(importData instanceof ArrayBuffer && { importData: asFile(importData) }),
    ...(source instanceof ArrayBuffer && { srcDocx: asFile(source) }),
  }
}

/** The record as it was before. */
export async function withBytes<Kind extends DocRecord>(record: Kind | undefined): Promise<Kind | undefined> {
  if (!record) return record
  const { importData, srcDocx }: { importData?: unknown; srcDocx?: unknown } = record as RecordOf<'doc'>
  const bytes: { importData?: ArrayBuffer; srcDocx?: ArrayBuffer } = {}
  for (const [name, file] of [
    ['importData', importData],
    ['srcDocx', srcDocx],
  ] as const)
    if (file instanceof Blob) {
      bytes[name] = await file.arrayBuffer()
      files.set(bytes[name], file)
    }
  return importData instanceof Blob || srcDocx instanceof Blob ? { ...record, ...bytes } : record
}
