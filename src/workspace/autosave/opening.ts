// What happens once an editor has loaded its document: the lock, the first version, and word to the user when
// the last page ended badly. Nothing needs restoring then: the record holds all that was written.
import { _t } from '../../shell/texts/translate'
import { Store } from '../store/documents'
import { hasLastWords } from '../store/last-words'
import { showNotice } from '../store/notice-bar'
import type { Engine } from './engine'
import { isWriteBackOn } from './write-back'

const NOTICE = 'recoveryBanner'

export async function openDocument(engine: Engine, showVersions: () => unknown): Promise<void> {
  const { config, guard, session, versions, writeBack, records } = engine
  // The open mark of another window's document is no crash, and its history belongs to that window.
  if (!(await guard.check())) return engine.refreshStatus()

  const record = config.getRec()
  // A new document may have been stored by this page before it came here.
  session.crashed = record?.session?.open === true && record.session.ts !== session.openedAt
  // After a crash nobody knows whether the last edits reached the file.
  if ((session.crashed && isWriteBackOn(record, config.ext)) || record?.fileBehind) {
    writeBack.markDiffering()
    writeBack.schedule()
  }
  session.tookOver = true
  // What the database still lacks isn't saved yet, and the status must say so.
  if (record && hasLastWords(record.id)) records.schedule()
  if (record?.id) {
    // The user may be writing before the history has been read.
    const asOpened = config.snapshot()
    const newest = await newestVersion(record.id)
    versions.compareWith(newest)
    const reason = session.crashed
      ? 'Tiklangan holat (kutilmagan yopilishdan keyin)'
      : newest
        ? 'Ochilganda'
        : 'Asl holat (birinchi ochilganda)'
    versions
      .take(reason, { earlier: asOpened })
      .catch(error => console.error('No version was kept at opening', error))
    if (record.driveDirty) config.drive?.schedule(4000)
    else if (record.driveId) void config.drive?.look?.()
  }
  if (session.crashed) showRecovery(showVersions)
  engine.refreshStatus()
}

async function newestVersion(docId: string) {
  try {
    return (await Store.listVersions(docId))[0]
  } catch (error) {
    console.error('The history cannot be read', error)
    return undefined
  }
}

function showRecovery(showVersions: () => unknown): void {
  const notice = showNotice(
    NOTICE,
    _t('Oldingi seans kutilmaganda yopilgan edi — oxirgi soniyalargacha yozilganlar tiklandi'),
    [
      {
        label: _t('Versiyalar tarixi'),
        run: () => {
          notice.remove()
          showVersions()
        },
      },
      { label: '×', title: _t('Yopish'), run: () => notice.remove() },
    ],
  )
  setTimeout(() => notice.classList.add('faded'), 15_000)
}
