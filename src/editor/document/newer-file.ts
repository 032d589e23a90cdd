// A document is opened whose file somebody else has written since. Without changes of its own it shows the file; else the
// user says which of them goes on. Whatever gives way stays in the history.

import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { lackedBy } from '../../workspace/files/newer/outside-file'
import {
  askWhich,
  BEFORE_FILE,
  keepAside,
  keepState,
  noteSeen,
  OF_FILE,
  recordOfFile,
  separate,
} from '../../workspace/files/newer/two-sides'
import { Store } from '../../workspace/store/documents'
import { hasLastWords } from '../../workspace/store/last-words'
import { DocLock, lockKeys } from '../../workspace/store/lock'
import { forgetNewer, type NewerFile } from '../../workspace/store/newer-files'
import type { DocKind, RecordOf } from '../../workspace/store/types'
import type { DocumentKind } from './kind'

/**
 * The record to be opened: as it is, or with the file that takes its place and still has to be read. `beforeAsking` shows
 * the page.
 */
export async function withNewerFile<Kind extends DocKind, Format extends string>(
  kind: DocumentKind<Kind, Format>,
  record: RecordOf<Kind>,
  beforeAsking: () => void,
): Promise<RecordOf<Kind>> {
  // Another window that has the document open settles it there.
  for (const key of lockKeys(record)) if (!(await DocLock.claim(key))) return record
  const newer = await lackedBy(record)
  if (!newer) return record
  const theirs = recordOfFile(record, newer) as RecordOf<Kind>
  // Nobody has seen the old one; or somebody wrote on it at once, and is asked before that goes to the file.
  if (record.importData) return hasLastWords(record.id) ? record : theirs
  const answer =
    newer.wanted || !hasChanges(record, newer) ? 'theirs' : await ask(record, newer, beforeAsking)
  if (answer === 'theirs') {
    await keepState(record, kind.versionOf(record), BEFORE_FILE)
    if (!newer.wanted)
      toast(_t('Fayl boshqa joyda oʻzgargan: yangi holati ochildi. Oldingisi versiyalar tarixida.'), 6000)
    return theirs
  }
  if (answer === 'mine') {
    await keepTheirs(kind, record, theirs, newer)
    noteSeen(record, newer)
    if (newer.where === 'drive') record.driveDirty = Date.now()
    else record.fileBehind = true
  }
  if (answer === 'both') await separate(record, newer)
  if (answer) {
    await Store.put(record)
    await forgetNewer(record.id)
  }
  return record
}

/** A record of an older version doesn't tell it for every file. */
const hasChanges = <Kind extends DocKind>(record: RecordOf<Kind>, { where }: NewerFile): boolean =>
  where === 'drive' ? Boolean(record.driveDirty) : Boolean(record.fileBehind || !record.fileMark)

function ask<Kind extends DocKind>(record: RecordOf<Kind>, newer: NewerFile, beforeAsking: () => void) {
  beforeAsking()
  return askWhich(record.name ?? '', newer)
}

async function keepTheirs<Kind extends DocKind, Format extends string>(
  kind: DocumentKind<Kind, Format>,
  record: RecordOf<Kind>,
  theirs: RecordOf<Kind>,
  newer: NewerFile,
): Promise<void> {
  try {
    const content = await kind.read(theirs, new AbortController().signal)
    await keepState(record, kind.versionOf(content), OF_FILE)
  } catch (error) {
    console.warn('The other state has no place in the history', error)
    await keepAside(record, newer)
  }
}
