// Uploads one document, one at a time. Wishes that come during an upload are folded into one that follows it.
import { _t } from '../../shell/texts/translate'
import type { DriveSync } from '../autosave/types'
import { TYPES } from '../files/file-types'
import { markOf } from '../files/newer/outside-file'
import { DocLock } from '../store/lock'
import type { NewerFile } from '../store/newer-files'
import type { DocRecord } from '../store/types'
import { type Cloud, DriveError } from './account'
import { fileOnDrive, newerOnDrive } from './drive-file'

export interface DriveSyncConfig {
  getRec(): DocRecord | undefined
  build(): Promise<{ blob: Blob; name: string; ext: string }>
  /** Stores the live record. */
  persist(): Promise<unknown>
  /** Somebody else has written the file there. True when this document may take its place. */
  settle(newer: NewerFile): Promise<boolean>
  onStatus(text: string, kind: '' | 'wait' | 'busy' | 'ok' | 'err'): void
}

export interface DriveSyncHandle extends DriveSync {
  now(): Promise<void>
  readonly busy: boolean
}

/**
 * The delays are in ms. This one restarts with each schedule() call, so a run of changes goes up
 * 15 s after the last of them.
 */
const USUAL = 15_000
const AGAIN = 3000
const RETRY = 60_000

export function createDriveSync(cloud: Cloud, config: DriveSyncConfig): DriveSyncHandle {
  const { getRec, onStatus } = config
  let timer: ReturnType<typeof setTimeout> | undefined
  // Set from the start of an upload until its failure handling has ended. This is the lock that
  // keeps uploads one at a time.
  let running: Promise<void> | undefined
  let wanted = false

  // Only an explicit false in drive counts as a refusal; undefined passes.
  const granted = () => cloud.available && cloud.state.signedIn && cloud.state.drive !== false
  /** Another window that holds the document uploads it itself. */
  const own = () => {
    const record = getRec()
    return record && !DocLock.isReadOnly(record.id) ? record : undefined
  }
  const possible = () => granted() && navigator.onLine && own() !== undefined
  const stop = () => {
    clearTimeout(timer)
    timer = undefined
  }

  function schedule(ms = USUAL): void {
    // The old timer goes first, so at most one is ever waiting.
    stop()
    timer = setTimeout(() => {
      // Cleared before now(), which can return early without calling stop(). A stale timer would
      // make isMissing() and pending() report an upload that nobody has planned.
      timer = undefined
      void now()
    }, ms)
  }

  /** False while the user hasn't said what becomes of what somebody else wrote there. */
  async function mayWrite(record: DocRecord): Promise<boolean> {
    const newer = await newerOnDrive(cloud, record)
    return !newer || config.settle(newer)
  }

  /** The next comparison finds it out when the list doesn't answer. */
  const timeOf = (id: string): Promise<number | undefined> =>
    fileOnDrive(cloud, id).then(
      file => file?.time,
      () => undefined,
    )

  async function upload(record: DocRecord): Promise<void> {
    // A refusal leaves driveDirty as it is, and the question comes up again after RETRY.
    if (!(await mayWrite(record))) {
      onStatus(_t('Drive: u yerda boshqa holat bor'), 'wait')
      schedule(RETRY)
      return
    }
    onStatus(_t('Driveʼga saqlanmoqda...'), 'busy')
    // Taken before build(), so a change during the build or the transfer shows as a difference at
    // the end. With 1 here and 2 afterwards, the record stays dirty and another upload follows.
    const mark = record.driveDirty
    const { blob, name, ext } = await config.build()
    const data = new Uint8Array(await blob.arrayBuffer())
    const { id } = await cloud.upload({
      name,
      mime: TYPES[ext]?.mime ?? 'application/octet-stream',
      data,
      fileId: record.driveId ?? null,
    })
    // The next upload passes this id as fileId; the first one passes null.
    record.driveId = id
    record.driveSyncedAt = Date.now()
    record.driveMark = markOf(data, await timeOf(id))
    // A change that came meanwhile has left a later time.
    if (record.driveDirty === mark) record.driveDirty = false
    else wanted = true
    // Stored only after driveDirty is decided, so the saved record carries the new id, the mark
    // and the right dirty state together.
    await config.persist()
    const time = new Date().toTimeString().slice(0, 5)
    onStatus(_t('Driveʼda saqlandi {time}', { time }), 'ok')
  }

  async function failed(record: DocRecord, error: unknown): Promise<void> {
    // An earlier time is kept. A record without one gets it now, so that the online and account
    // listeners see something left to upload.
    record.driveDirty ||= Date.now()
    const code = error instanceof DriveError ? error.code : ''
    // Otherwise the finally step in now() would replace the 60 s retry with one after 3 s.
    wanted = false
    // No timer is set here, since repeating can't help without the permission. A later account
    // change schedules the upload again.
    if (code === 'NO_DRIVE_SCOPE') {
      await cloud.refresh()
      onStatus(_t('Drive ruxsati yoʻq — hisob menyusidan ruxsat bering'), 'err')
      return
    }
    if (code === 'NOT_SIGNED_IN') {
      await cloud.refresh()
      onStatus('', '')
    } else onStatus(_t('Drive: saqlab boʻlmadi, qayta urinadi'), 'err')
    schedule(RETRY)
  }

  function now(): Promise<void> {
    const record = own()
    if (!granted() || !record) return Promise.resolve()
    if (!navigator.onLine) {
      // The online listener looks only at driveDirty, so the wish has to be noted there.
      record.driveDirty ||= Date.now()
      onStatus(_t('Drive: internet ulanganda yuboriladi'), 'wait')
      return Promise.resolve()
    }
    if (running) {
      // The caller gets the promise of the current upload, which doesn't cover the one that
      // follows.
      wanted = true
      return running
    }
    stop()
    // The catch stands before the finally, so the lock holds while failed() waits for the account.
    running = upload(record)
      .catch(error => failed(record, error))
      .finally(() => {
        running = undefined
        if (wanted) schedule(AGAIN)
        wanted = false
      })
    return running
  }

  const isMissing = () => {
    const record = getRec()
    // A document without a driveId and without changes counts only while a timer waits for it.
    return Boolean(record?.driveDirty) || (record !== undefined && !record.driveId && timer !== undefined)
  }

  addEventListener('online', () => {
    if (getRec()?.driveDirty) schedule(2000)
  })
  cloud.onChange(() => {
    const record = getRec()
    if (!cloud.state.signedIn) onStatus('', '')
    else if (record && (record.driveDirty || !record.driveId)) schedule(AGAIN)
  })

  return {
    schedule,
    now,
    async flush() {
      // The running upload must end first: only then does driveDirty tell whether a later change
      // is still left.
      await running
      if (isMissing() && possible()) await now()
    },
    async look() {
      await cloud.ready
      const record = own()
      // Called for its question alone; the answer is dropped and nothing is uploaded here.
      if (record && possible()) await mayWrite(record)
    },
    pending: () =>
      running !== undefined || (possible() && (Boolean(getRec()?.driveDirty) || timer !== undefined)),
    get busy() {
      return running !== undefined
    },
  }
}
