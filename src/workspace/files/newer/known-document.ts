// Whether a file is a document of the suite already. Opening it again then shows that document, with what the file holds now.

import { h } from '../../../shell/base/dom'
import { fmtDate } from '../../../shell/frame/recent-item'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { docPlaces } from '../../store/summaries'
import type { DocKind, DocPlace, FileHandle, FileMark } from '../../store/types'
import { handleName } from '../file-io'
import { baseName } from '../file-types'
import { allowLookingAt, holdsSame } from './outside-file'

const sameFile = async (a: FileHandle, b: FileHandle): Promise<boolean> => {
  if ('path' in a || 'path' in b) return 'path' in a && 'path' in b && a.path !== null && a.path === b.path
  return a.name === b.name && a.isSameEntry(b).catch(() => false)
}

export interface KnownDocuments {
  /** It belongs to the file, or holds the same. */
  own?: DocPlace | undefined
  /** It was made of this file, which nobody can write to, and was changed since. */
  ahead?: DocPlace | undefined
}

/**
 * The documents that belong to a file. One without a place is known by its name and content; so is one of a kind that isn't
 * written, whose document never is tied to it.
 */
export async function documentsOfFile(
  type: DocKind,
  name: string,
  handle: FileHandle | null,
  mark: FileMark,
): Promise<KnownDocuments> {
  const places = (await docPlaces()).filter(place => place.type === type)
  const hasPlace = handle !== null && handleName(handle) !== undefined
  if (hasPlace)
    for (const place of places)
      if (place.handle && (await sameFile(place.handle, handle))) return { own: place }
  const made = places.filter(place => !(hasPlace && place.handle) && cameFrom(place, name, mark))
  const [ahead] = made.filter(isAhead(mark)).sort((a, b) => (b.updated ?? 0) - (a.updated ?? 0))
  return { own: made.find(place => !isAhead(mark)(place)), ahead }
}

const isAhead = (mark: FileMark) => (place: DocPlace) => place.fileBehind || !holdsSame(place.fileMark, mark)

/** An older version of the suite kept no list: its documents are known until they change. */
const cameFrom = ({ copies, fileMark, name: title, handle }: DocPlace, name: string, mark: FileMark) =>
  copies
    ? copies.some(copy => copy.name === name && holdsSame(copy, mark))
    : !handle && title === baseName(name) && holdsSame(fileMark, mark)

/** Which of the two the user means: the file, or what was made of it here. Null when neither. */
export const askWhichState = (name: string, { updated }: DocPlace): Promise<'file' | 'document' | null> =>
  modal<'file' | 'document'>(
    _t('Bu fayl shu qurilmada oʻzgartirilgan'),
    h(
      'p',
      null,
      _t(
        '«{name}» oʻzgartirilgan holda shu qurilmada turibdi ({when}), faylning oʻzida esa eski holati. Qaysi biri ochilsin?',
        { name, when: fmtDate(updated) },
      ),
    ),
    [
      { label: _t('Fayldagi eski holati'), value: 'file' },
      { label: _t('Oʻzgartirilgani'), value: 'document', primary: true },
    ],
  )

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
