// A PDF file that somebody else has written since. PDFs have no history: whichever side gives way stays in the list of
// documents.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { lateModal } from '../../shell/ui/late-modal'
import { allowLookingAt, lackedBy, newerFile } from '../../workspace/files/newer/outside-file'
import { keepAside, noteSeen } from '../../workspace/files/newer/two-sides'
import { Store } from '../../workspace/store/documents'
import { DocLock, lockKeys } from '../../workspace/store/lock'
import { forgetNewer, leaveNewer } from '../../workspace/store/newer-files'
import type { RecordOf } from '../../workspace/store/types'

const ask = (name: string) =>
  lateModal<'theirs' | 'mine'>(
    _t('Hujjat boshqa joyda ham oʻzgargan'),
    h(
      'div',
      null,
      h(
        'p',
        null,
        _t('«{name}» faylini boshqa odam yoki dastur oʻzgartirgan. Bu yerda ham oʻzgarishlar bor.', { name }),
      ),
      h('p', null, _t('Qaysi biri qolsin? Ikkinchisi hujjatlar roʻyxatida alohida saqlanadi.')),
    ),
    [
      { label: _t('Fayldagisini olish'), value: 'theirs' },
      { label: _t('Menikini qoldirish'), value: 'mine', primary: true },
    ],
  )

/** Brings the record up to its file before it is shown. */
export async function takeNewer(record: RecordOf<'pdf'>): Promise<void> {
  for (const key of lockKeys(record)) if (!(await DocLock.claim(key))) return
  const newer = await lackedBy(record)
  if (!newer) return
  const answer = record.pending && !newer.wanted ? await ask(record.name ?? '') : 'theirs'
  if (!answer) return
  if (answer === 'mine') await keepAside(record, newer)
  else {
    if (record.pending) {
      const name = _t('{name} (nusxa)', { name: record.name ?? '' })
      await Store.put({ ...record, id: Store.newId(), name, handle: null })
    }
    record.pdfData = newer.bytes
    delete record.pending
  }
  noteSeen(record, newer)
  await Store.put(record)
  await forgetNewer(record.id)
}

/** False when the file holds what the user doesn't want written over. `keep` stores the unsaved work. */
export async function mayWriteFile(record: RecordOf<'pdf'>, keep: () => Promise<boolean>): Promise<boolean> {
  await allowLookingAt(record.handle)
  const newer = await newerFile(record)
  if (!newer) return true
  const answer = await ask(record.name ?? '')
  if (answer === 'theirs' && (await keep())) {
    await leaveNewer(record.id, { ...newer, wanted: true })
    location.reload()
  }
  if (answer !== 'mine') return false
  await keepAside(record, newer)
  noteSeen(record, newer)
  return true
}
