// How a document's file stands outside of the suite, where others may write it too. The record keeps a mark of what the
// file held when both were the same; whoever is about to write the file, or to show the document, compares first.

import { native } from '../../../shell/base/native'
import { crc32 } from '../../../shell/zip/crc32'
import { lastWritten, type NewerFile } from '../../store/newer-files'
import type { DocRecord, FileHandle, FileMark } from '../../store/types'

/** The file as it stands now. It is read only when its time or size differ. */
export interface OutsideFile {
  time: number
  size?: number
  read(): Promise<ArrayBuffer | undefined>
}

export function markOf(data: ArrayBuffer | Uint8Array, time?: number): FileMark {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  return { size: bytes.length, sum: crc32(bytes), ...(time !== undefined && { time }) }
}

export const holdsSame = (a: FileMark | undefined, b: FileMark | undefined): boolean =>
  a !== undefined && a.size === b?.size && a.sum === b.sum

/** Undefined when nobody tells: the file is gone, may not be read, or the shell has no word for it. */
export async function lookAt(handle: FileHandle | null | undefined): Promise<OutsideFile | undefined> {
  if (!handle) return undefined
  try {
    if ('path' in handle) {
      const { path } = handle
      const info = path ? await native()?.fileInfo?.(path) : undefined
      if (!path || !info) return undefined
      return {
        time: info.modified,
        ...(info.size >= 0 && { size: info.size }),
        read: async () => (await native()?.readFile?.(path))?.data.slice().buffer,
      }
    }
    const file = await handle.getFile()
    return { time: file.lastModified, size: file.size, read: () => file.arrayBuffer() }
  } catch (error) {
    console.warn('The file cannot be looked at', error)
    return undefined
  }
}

/** What a file holds after this content was written to it. */
export async function markAfter(handle: FileHandle, content: Blob): Promise<FileMark> {
  const bytes = await content.arrayBuffer()
  return markOf(bytes, (await lookAt(handle))?.time)
}

/**
 * What somebody else has written since the mark was made. Without a mark, as in records of older versions, whatever was
 * written after `since` is from somebody else. A file that was only copied over itself holds the same: the caller's new
 * mark says so.
 */
export async function changedSince(
  file: OutsideFile,
  known: FileMark | undefined,
  since: number,
  where: NewerFile['where'],
): Promise<NewerFile | FileMark | undefined> {
  const isOld = known?.time === undefined ? file.time <= since : file.time === known.time
  if (isOld && (known === undefined || file.size === undefined || file.size === known.size)) return undefined
  const bytes = await file.read()
  if (!bytes) return undefined
  const mark = markOf(bytes, file.time)
  return holdsSame(mark, known) ? mark : { where, bytes, mark }
}

/** What somebody else has written to the document's own file. */
export async function newerFile(record: DocRecord): Promise<NewerFile | undefined> {
  const file = await lookAt(record.handle)
  const found = file && (await changedSince(file, record.fileMark, record.updated ?? 0, 'file'))
  if (!found) return undefined
  const mark = 'bytes' in found ? found.mark : found
  if ('bytes' in found && !holdsSame(mark, await lastWritten(record.id).catch(() => undefined))) return found
  record.fileMark = mark
  return undefined
}
