// A document and its file that both changed. The user says which goes on; the other one stays, in the history or as a
// document of its own, and until the answer nothing is written over.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { lateModal } from '../../../shell/ui/late-modal'
import type { Snapshot } from '../../autosave/types'
import { hashStr } from '../../store/content-hash'
import { Store } from '../../store/documents'
import type { NewerFile } from '../../store/newer-files'
import type { DocRecord } from '../../store/types'
import { sniff } from '../recognise'

export type Answer = 'theirs' | 'mine' | 'both'

export const OF_FILE = 'Fayldagi boshqa holat'
export const BEFORE_FILE = 'Fayl yangilanishidan oldingi holat'

/** Null when the user gave no answer. */
export const askWhich = (name: string, { where }: NewerFile): Promise<Answer | null> =>
  lateModal<Answer>(
    _t('Hujjat boshqa joyda ham oʻzgargan'),
    h(
      'div',
      null,
      h(
        'p',
        null,
        where === 'drive'
          ? _t('«{name}» Google Driveʼda boshqa joydan oʻzgartirilgan. Bu yerda ham oʻzgarishlar bor.', {
              name,
            })
          : _t('«{name}» faylini boshqa odam yoki dastur oʻzgartirgan. Bu yerda ham oʻzgarishlar bor.', {
              name,
            }),
      ),
      h('p', null, _t('Qaysi biri qolsin? Ikkinchisi versiyalar tarixida saqlanadi.')),
    ),
    [
      { label: _t('Fayldagisini olish'), value: 'theirs' },
      { label: _t('Menikini qoldirish'), value: 'mine' },
      { label: _t('Ikkalasini ham saqlash'), value: 'both', primary: true },
    ],
  )

/** The file as a record that no editor has read yet. It keeps the places and the user's answers of the document. */
export function recordOfFile(record: DocRecord, { where, bytes, mark }: NewerFile): DocRecord {
  const { id, type, name, handle, driveId, driveSyncedAt, fileMark, driveMark, autoFile, autoFileAsked } =
    record
  return {
    id,
    type,
    name,
    updated: Date.now(),
    importData: bytes,
    importExt: sniff(bytes, `${name}.${record.fileExt ?? ''}`) || (record.fileExt ?? ''),
    handle,
    driveId,
    driveSyncedAt,
    fileMark,
    driveMark,
    autoFile,
    autoFileAsked,
    autoFileNoticed: record.autoFileNoticed,
    // The other place still holds what was there.
    ...(where === 'drive'
      ? { driveMark: mark, fileBehind: Boolean(handle) }
      : { fileMark: mark, driveDirty: driveId ? Date.now() : false }),
  } as DocRecord
}

/** The document knows this state of its file now, and may write over it. */
export function noteSeen(record: DocRecord, { where, mark }: NewerFile): void {
  if (where === 'drive') record.driveMark = mark
  else record.fileMark = mark
}

/** A state that isn't on the page goes into the history. */
export async function keepState(
  record: DocRecord,
  { data, label, parts }: Snapshot,
  reason: string,
): Promise<void> {
  const text = typeof data === 'string' ? data : JSON.stringify(data)
  const hash = hashStr(text)
  const [newest] = await Store.listVersions(record.id)
  if (newest?.hash === hash) return
  const version = { kind: record.type, data, size: text.length, label, name: record.name ?? '', reason, hash }
  await Store.addVersion(record.id, version, parts)
}

/** A state that has no place in the history, such as a damaged file, stands in the list. */
export const keepAside = (record: DocRecord, newer: NewerFile): Promise<string> =>
  Store.put({
    ...recordOfFile(record, newer),
    id: Store.newId(),
    name: _t('{name} (fayldagi holat)', { name: record.name ?? '' }),
    handle: null,
    driveId: undefined,
    driveDirty: false,
    fileBehind: false,
  })

/**
 * The file becomes a document of its own, which stands where it stood. The one that is open here is tied to that place no
 * more, and gets a name by which the two can be told apart.
 */
export async function separate(record: DocRecord, newer: NewerFile): Promise<void> {
  const theirs = recordOfFile(record, newer)
  const other =
    newer.where === 'drive' ? { handle: null } : { driveId: undefined, driveDirty: false as const }
  await Store.put({ ...theirs, ...other, id: Store.newId(), fileBehind: false })
  record.name = _t('{name} (nusxa)', { name: record.name ?? '' })
  record.driveDirty = Date.now()
  if (newer.where === 'drive') {
    for (const field of ['driveId', 'driveSyncedAt', 'driveMark'] as const) delete record[field]
  } else {
    record.handle = null
    for (const field of ['fileMark', 'fileBehind', 'autoFile', 'savedByKelvara'] as const)
      delete record[field]
  }
}
