// How a document's file stands outside of the suite, where others may write it too. The record keeps a mark of what the
// file held when both were the same; whoever is about to write the file, or to show the document, compares first.

import { native } from '../../../shell/base/native'
import { userError } from '../../../shell/texts/failure'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { crc32 } from '../../../shell/zip/crc32'
import { lastWritten, leftNewer, type NewerFile } from '../../store/newer-files'
import type { DocRecord, FileCopy, FileHandle, FileMark } from '../../store/types'

const UNREAD = 'Fayl boshqa joyda oʻzgargan, lekin yangi holati oʻqilmadi.'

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

/** More of them are opened again by nobody. */
const MOST_COPIES = 20

/** A browser that has no word for places tells a file by its name and content only. */
export function noteCopy(record: DocRecord, name: string, { size, sum }: FileMark): void {
  const copy: FileCopy = { name, size, sum }
  const others = (record.copies ?? []).filter(one => one.name !== name || !holdsSame(one, copy))
  record.copies = [...others, copy].slice(-MOST_COPIES)
}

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

/** A browser that was started anew has to be asked whether the file may be looked at, in answer to a press. */
export async function allowLookingAt(handle: FileHandle | null | undefined): Promise<void> {
  if (!handle || 'path' in handle) return
  try {
    if ((await handle.queryPermission?.({ mode: 'readwrite' })) === 'prompt')
      await handle.requestPermission?.({ mode: 'readwrite' })
  } catch (error) {
    console.warn('The browser did not ask for the file', error)
  }
}

/** So many bytes are read at once: the page goes on between them. */
const PIECE = 1 << 20

const sums = new WeakMap<Blob, number>()

/** Whoever made a file may know its checksum: then nobody reads it again. */
export function noteSum(content: Blob, sum: number): void {
  sums.set(content, sum)
}

async function sumOf(content: Blob): Promise<number> {
  let sum = sums.get(content)
  if (sum !== undefined) return sum
  sum = 0
  for (let at = 0; at < content.size; at += PIECE)
    sum = crc32(new Uint8Array(await content.slice(at, at + PIECE).arrayBuffer()), sum)
  return sum
}

export const markOfFile = async (content: Blob): Promise<FileMark> => ({
  size: content.size,
  sum: await sumOf(content),
})

/** What a file holds after this content was written to it. */
export async function markAfter(handle: FileHandle, content: Blob): Promise<FileMark> {
  const mark = await markOfFile(content)
  const time = (await lookAt(handle))?.time
  return { ...mark, ...(time !== undefined && { time }) }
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
  // Nobody knows what would be written over.
  if (!bytes) throw userError(_t(UNREAD))
  const mark = markOf(bytes, file.time)
  return holdsSame(mark, known) ? mark : { where, bytes, mark }
}

/** What somebody else has written to the document's own file. Fails when that can't be read. */
export async function newerFile(record: DocRecord): Promise<NewerFile | undefined> {
  const file = await lookAt(record.handle)
  const found = file && (await changedSince(file, record.fileMark, record.updated ?? 0, 'file'))
  if (!found) return undefined
  const mark = 'bytes' in found ? found.mark : found
  if ('bytes' in found && !holdsSame(mark, await lastWritten(record.id).catch(() => undefined))) return found
  record.fileMark = mark
  return undefined
}

/** The document holds it already: a page that went away had no time to say so. */
const isTaken = (record: DocRecord, { where, mark }: NewerFile): boolean =>
  holdsSame(where === 'drive' ? record.driveMark : record.fileMark, mark)

/** What another page has left for this document to take over. */
export async function leftFor(record: DocRecord): Promise<NewerFile | undefined> {
  const left = await leftNewer(record.id)
  return left && !isTaken(record, left) ? left : undefined
}

/** What a document that is being opened lacks. A file that can't be read keeps nobody from the document. */
export async function lackedBy(record: DocRecord): Promise<NewerFile | undefined> {
  const left = await leftFor(record)
  if (left) return left
  try {
    return await newerFile(record)
  } catch (error) {
    console.warn('The newer file could not be read', error)
    toast(_t(UNREAD), 6000)
    return undefined
  }
}
