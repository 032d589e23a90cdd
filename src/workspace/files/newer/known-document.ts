// Whether a file is a document of the suite already. Opening it again then shows that document, with what the file holds now.

import { docPlaces } from '../../store/summaries'
import type { DocKind, DocPlace, FileHandle, FileMark } from '../../store/types'
import { handleName } from '../file-io'
import { allowLookingAt, holdsSame } from './outside-file'

const sameFile = async (a: FileHandle, b: FileHandle): Promise<boolean> => {
  if ('path' in a || 'path' in b) return 'path' in a && 'path' in b && a.path !== null && a.path === b.path
  return a.name === b.name && a.isSameEntry(b).catch(() => false)
}

/**
 * The document that belongs to this file. A file without a place is known by its name and content, until the document
 * that was made of it changes.
 */
export async function documentOfFile(
  type: DocKind,
  name: string,
  handle: FileHandle | null,
  mark: FileMark,
): Promise<DocPlace | undefined> {
  const hasPlace = handle !== null && handleName(handle) !== undefined
  for (const place of await docPlaces()) {
    if (place.type !== type) continue
    if (hasPlace ? place.handle && (await sameFile(place.handle, handle)) : isUntouched(place, name, mark))
      return place
  }
  return undefined
}

const isUntouched = (place: DocPlace, name: string, mark: FileMark): boolean =>
  !place.handle && place.type !== 'pdf' && place.name === name && holdsSame(place.fileMark, mark)

/**
 * The browser forgets with its last window that it may look at a file, and asks only on a press: the one that opens the
 * document. Whoever refuses gets the document as it was left.
 */
export async function allowLooking(id: string): Promise<void> {
  const places = await docPlaces().catch(() => [])
  await allowLookingAt(places.find(place => place.id === id)?.handle)
}

export const documentOnDrive = async (driveId: string): Promise<DocPlace | undefined> =>
  (await docPlaces()).find(place => place.driveId === driveId)
