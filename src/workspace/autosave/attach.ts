// The autosave engine of an editor page: the parts put together, and the page's events that drive them.

import { $ } from '../../shell/base/dom'
import { publish } from '../../shell/base/publish'
import { connectFrame } from '../../shell/frame/services'
import { perf } from '../../shell/start/performance-mode'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { addressOf, FORMATS } from '../files/file-types'
import { allowLooking } from '../files/newer/known-document'
import { showRecordInAddress } from '../store/address'
import { onTakeover, openDatabase } from '../store/database'
import { onDeletion } from '../store/deletions'
import { Store } from '../store/documents'
import { beginAnother, docGuard } from '../store/guard'
import { DocLock } from '../store/lock'
import { showNotice } from '../store/notice-bar'
import { storeFailure, troubleOf } from '../store/trouble'
import { startTroubleNotices, tellTrouble } from '../store/trouble-notice'
import type { DocRecord } from '../store/types'
import { createVersionKeeper, VERSION_EVERY } from '../versions/keep-versions'
import { fmtWhen } from '../versions/version-texts'
import { isBackgroundFrame, syncInFrame } from './background/background-frame'
import { createDrivePace } from './drive-pace'
import { type Engine, isStoring, type PageSession } from './engine'
import { startAppLinks } from './leaving/app-links'
import { createClosing } from './leaving/closing'
import { showUnsaved } from './leaving/unsaved'
import { openDocument } from './opening'
import { createOtherSide } from './other-side'
import { createRecordWrites } from './record-writes'
import { statusText } from './status-text'
import type { AutosaveConfig, AutosaveHandle } from './types'
import { createWriteBack, isFileBacked, isUndecided, isWriteBackOn, ownFileName } from './write-back'
import { askWriteBack, createWriteBackSwitch } from './write-back-choice'

/**
 * In milliseconds, as are the times below. Each `touch` of an undecided document starts this wait
 * anew, so the question comes once changes pause.
 */
const QUESTION_DELAY = 1500
/**
 * Versions fall due by age but are looked at only on a tick, so one may come up to this much
 * later.
 */
const TICK = 20_000
const PATIENCE = 60_000
const HIDDEN_VERSION_AFTER = 60_000
const DELETED = 'deletedNotice'

/** Attaches the engine to an editor's page. Call it before the record is loaded, and `init` afterwards. */
export function attachAutosave(config: AutosaveConfig): AutosaveHandle {
  // In a background frame the handle takes no changes, shows no status and listens to no page
  // events; `init` syncs the record instead of opening it.
  const bg = isBackgroundFrame()
  // One object shared with the other parts through `engine`. Change its fields, but don't replace
  // it, or they would go on reading the old one.
  const session: PageSession = {
    openedAt: Date.now(),
    clean: false,
    crashed: false,
    deleted: false,
    edited: false,
    tookOver: false,
  }
  /** The record that this page has made: nobody else can hold it. */
  let own: DocRecord | undefined
  let busy = ''
  // Turns true when `init` starts, not when the document has arrived. Until then `isLoading` can
  // hold back changes.
  let isOpen = false
  /** A change that no stored record carries to the cloud drive yet. */
  let changedForDrive = false
  let questionTimer: number | undefined

  // The callbacks here and below name constants that are declared further down, such as
  // `versions`, `otherSide` and `handle`. They may run only after those lines, or they throw a
  // ReferenceError.
  const guard = docGuard({
    getRec: config.getRec,
    bg,
    setReadOnly: config.setReadOnly,
    // The copy is a document of its own: it has no crash behind it and no version to compare with,
    // and `touch` has it stored.
    afterCopy() {
      session.crashed = false
      versions.compareWith(undefined)
      handle.touch()
    },
  })
  const drivePace = config.drive && createDrivePace(config.drive)
  const records = createRecordWrites({
    delay: perf('autosaveDelay', 350),
    maxWait: perf('autosaveMaxWait', 2000),
    exists: () => config.getRec() !== undefined,
    // Returns false when nothing was written, because there is no record or the guard refuses, and
    // true once the put has succeeded. A failing put rejects and leaves the deletion notice and
    // the drive untouched.
    async write() {
      const record = config.getRec()
      // A page on its way out has no time to wait for a lock that nobody can have.
      const isOwn = record === own && !record?.handle
      // For the page's own record without a file handle nothing is awaited before `Store.put`, so
      // the put begins in the same turn as the call.
      if (!record || (!isOwn && !(await guard.check()))) return false
      fill(record)
      await Store.put(record)
      // The put has brought a deleted document back, so its notice can go. Before the put that
      // would be too early.
      if (session.deleted) notDeleted()
      // Only now does the store hold the state that the drive should get.
      if (record?.driveDirty && !bg) drivePace?.()
      return true
    },
    onChange: () => refreshStatus(),
  })
  const writeBack = createWriteBack({
    config,
    mayWrite: () => otherSide.mayWriteFile(true),
    isReadOnly: () => guard.readOnly,
    saveRecord: records.now,
    onChange: () => refreshStatus(),
  })
  const versions = createVersionKeeper({
    kind: config.kind,
    getRec: config.getRec,
    snapshot: config.snapshot,
    isReadOnly: () => guard.readOnly || session.deleted,
  })
  // One object for the switch and for the delayed question, so both act on the same write-back.
  const choice = { config, writeBack, saveRecord: records.now, onChange: () => refreshStatus() }
  const refreshSwitch = createWriteBackSwitch(choice)
  const engine: Engine = { config, guard, records, writeBack, versions, session, fill, refreshStatus }
  const closing = createClosing(engine)
  const otherSide = createOtherSide({
    config,
    versions,
    fileLacks: () => writeBack.differs,
    // Also true for a hidden page, for one that can only read, and while the session is marked
    // clean.
    isAlone: () => bg || guard.readOnly || session.clean || document.hidden,
    async reopen() {
      // The page reloads only if the flush succeeded; otherwise it stays, since a reload would
      // lose what isn't stored.
      if (await closing.flush()) location.reload()
    },
    onSettled() {
      handle.touch()
      refreshStatus()
    },
  })

  /** The document that the address names is still on its way, and takes the place of what the page shows. */
  const isLoading = () => !isOpen && !config.getRec() && new URLSearchParams(location.search).has('id')

  /**
   * The first change makes the record and puts it into the address, before anything is written: a reload and the way
   * back find it then. A page that goes away writes it, for which the database must be open.
   */
  function begin(): void {
    // Set for existing records too: `fill` reads it to mark the session as open.
    session.edited = true
    closing.pageLives()
    if (config.getRec()) return
    const id = Store.newId()
    const made = { id, type: config.kind, handle: null } as DocRecord
    // `write` compares by identity, so this must be the very object given to `setRec`. Once the
    // page holds another record, the guard is asked again.
    own = made
    // Happens at once, not after the database opens: `touch` reads the record right after `begin`.
    config.setRec(made)
    // The id goes into the address only once the database is open, so a page that can't store
    // doesn't name a record there.
    openDatabase().then(
      () => showRecordInAddress(id),
      () => {}, // Told when the page began.
    )
    void DocLock.claim(id)
  }

  // Brings the record up to date just before it is written, and changes it in place.
  function fill(record: DocRecord): void {
    config.fill(record)
    delete record.importData
    delete record.unread
    record.updated = Date.now()
    // `open` is true only for a page with changes that isn't marked clean. `beginSecond` relies on
    // this to store the record as closed.
    record.session = { open: session.edited && !session.clean, ts: session.openedAt, at: Date.now() }
    // The mark is set while the file lacks changes, but taken away only by a page that took the
    // document over. Otherwise an earlier mark stays.
    if (writeBack.differs && ownFileName(record) !== undefined) record.fileBehind = true
    else if (session.tookOver) delete record.fileBehind
    // The flag is used up here, so a later write after `touchLocal` alone leaves the time of the
    // last drive change as it is. If the put fails, the mark still stands on the record for the
    // next write.
    if (changedForDrive) record.driveDirty = Date.now()
    changedForDrive = false
  }

  function refreshStatus(): void {
    if (bg) return
    const record = config.getRec()
    showUnsaved(engine)
    const file = ownFileName(record)
    config.setStatus(
      statusText({
        failed: records.failures > 0 && (troubleOf(records.problem) ?? true),
        deleted: session.deleted,
        busy: busy || (config.isTyping?.() ? _t('Tahrirlanmoqda...') : ''),
        saving: isStoring(engine),
        hasRecord: record !== undefined,
        saved: records.succeeded,
        file:
          file === undefined
            ? null
            : {
                name: file,
                writeBackOn: isWriteBackOn(record, config.ext) && !otherSide.isOpen,
                failed: writeBack.failed,
                differs: writeBack.differs,
                writing: writeBack.running,
                writtenAt: writeBack.writtenAt,
              },
      }),
    )
    refreshSwitch()
  }

  // For versions that nobody waits for: a failure is logged, where it would otherwise be an
  // unhandled rejection.
  const takeQuietly = (reason: string) => {
    versions.take(reason).catch(error => console.error('No version was kept', error))
  }

  async function restoreVersion(vid: string): Promise<boolean> {
    if (guard.blocked()) return false
    const version = await Store.getVersion(vid)
    if (!version) {
      toast(_t('Versiya topilmadi'))
      return false
    }
    // The present state is kept before it is overwritten. If that fails, the error leaves the
    // function here and nothing has been restored.
    await versions.take('Tiklashdan oldingi holat')
    await config.restore(version.data)
    await records.now()
    // Follows the restoring and storing, when the page shows this version: its hash becomes what
    // later states are compared with.
    versions.compareWith({ hash: version.hash })
    toast(_t('Versiya tiklandi ({when})', { when: fmtWhen(version.ts) }), 3000)
    return true
  }

  async function showVersions(): Promise<void> {
    if (!config.getRec()?.id) return toast(_t('Hozircha versiyalar yoʻq — hujjatga oʻzgartirish kiriting'))
    // Waiting changes are stored and the present state is kept first, so that the list read below
    // includes it.
    if (records.waiting) await records.now()
    if (versions.changed) await versions.take('Joriy holat')
    // Read again, since the page may have got another record during the waits.
    const record = config.getRec()
    if (!record) return
    const { showHistory } = await import('../versions/history-dialog')
    await showHistory(record.name ?? '', await Store.listVersions(record.id), {
      preview: config.preview,
      restore: restoreVersion,
    })
  }

  const handle: AutosaveHandle = {
    touch() {
      if (bg || isLoading() || guard.blocked()) return
      // Has to come first: it makes the record that the lines below ask about. The marks are set
      // before the write is scheduled.
      begin()
      changedForDrive = true
      versions.markChanged()
      writeBack.markDiffering()
      records.schedule()
      const record = config.getRec()
      // Three cases: write-back is on and the file is scheduled, it is undecided and the question
      // is timed, or it is off and only the record is stored.
      if (isWriteBackOn(record, config.ext)) {
        writeBack.schedule()
      } else if (isUndecided(record, config.ext)) {
        // In a pause: a dialog in the middle of a word would take the next key for its answer.
        clearTimeout(questionTimer)
        questionTimer = window.setTimeout(askWriteBack, QUESTION_DELAY, choice)
      }
      refreshStatus()
    },
    // Stores the record without marking a change for the drive, the versions or the file.
    touchLocal() {
      if (bg || isLoading() || guard.blocked()) return
      begin()
      records.schedule()
      refreshStatus()
    },
    get isStored() {
      // False as well while a write is under way and after the document was deleted elsewhere,
      // even if an earlier write succeeded.
      return records.succeeded && !isStoring(engine) && !session.deleted
    },
    saveNow: records.now,
    writeFileNow: writeBack.now,
    fileSaved: writeBack.written,
    mayWriteFile: () => otherSide.mayWriteFile(false),
    settle: newer => (bg ? Promise.resolve(false) : otherSide.settle(newer)),
    // The order matters: `clean` is set so that the last write stores the session as closed, then
    // the second document begins, and only then do changes count as open again.
    async beginSecond() {
      const record = config.getRec()
      if (!record) return
      session.clean = true
      await records.now()
      await beginAnother(record, record.name ?? '')
      session.clean = false
      versions.compareWith(undefined)
    },
    snapshot: versions.take,
    restoreVersion,
    showVersions,
    async during(text, work) {
      busy = text
      refreshStatus()
      // The text goes even when the work throws; the error still reaches the caller.
      try {
        return await work()
      } finally {
        busy = ''
        refreshStatus()
      }
    },
    navigate: closing.navigate,
    init() {
      isOpen = true
      return bg ? syncInFrame(engine) : openDocument(engine, showVersions)
    },
    status: refreshStatus,
    get unclean() {
      return session.crashed
    },
    bg,
    get readOnly() {
      return guard.readOnly
    },
    fileBacked: () => isFileBacked(config.getRec(), config.ext),
    autoFileOn: () => isWriteBackOn(config.getRec(), config.ext),
  }

  // A background frame has no changes of its own to store and answers true at once.
  publish({ KelvaraFlush: bg ? async () => true : closing.flush })
  if (!bg) listen()
  // What follows are function declarations, which exist from the start. A constant placed here
  // would never be set.
  return handle

  function notDeleted(): void {
    session.deleted = false
    $(`#${DELETED}`)?.remove()
  }

  function onDeleted(): void {
    session.deleted = true
    refreshStatus()
    // The button runs `touch`, which schedules a write; the notice goes when that write succeeds,
    // not on the click.
    showNotice(DELETED, _t('Bu hujjat boshqa oynada oʻchirildi. Matni hozircha faqat shu yerda.'), [
      { label: _t('Qayta saqlash'), primary: true, run: handle.touch },
    ])
  }

  function listen(): void {
    startTroubleNotices()
    onDeletion(id => id === config.getRec()?.id && onDeleted())
    // The connection stands before the first key, so that a page which is left at once can still write. A database
    // that can't be opened is told before there is anything to lose.
    openDatabase().catch(tellTrouble)
    onTakeover(async () => {
      // What waits is stored before the trouble is told.
      if (records.waiting) await records.now()
      tellTrouble(storeFailure('OLD'))
    })
    closing.start()
    startAppLinks(closing.navigate)
    connectFrame({
      formats: FORMATS,
      recentFiles: Store.list,
      async openRecent(file) {
        // Must be done before the page leaves, as nothing after the navigation is sure to run.
        await allowLooking(file.id)
        await closing.navigate(addressOf(file))
      },
    })
    // A page that goes to the background may be ended without another event, so this is the last
    // sure chance to store. A version is added only if the last one is more than a minute old.
    document.addEventListener('visibilitychange', () => {
      if (document.visibilityState !== 'hidden') return
      if (records.waiting) void records.now()
      if (!writeBack.running) void writeBack.now()
      if (versions.changed && versions.age() > HIDDEN_VERSION_AFTER) takeQuietly('Avtomatik')
    })
    addEventListener('blur', () => {
      if (records.waiting) void records.now()
    })
    addEventListener('online', () => {
      if (config.getRec()?.driveDirty) config.drive?.schedule(1500)
    })
    setInterval(() => {
      // Picks up changes that wait without a scheduled write, which would otherwise lie until the
      // next change or event.
      if (records.waiting && !records.scheduled) void records.now()
      // A huge document is copied in a pause of the typing, when one comes in time.
      const due = records.heavy && records.waiting ? VERSION_EVERY + PATIENCE : VERSION_EVERY
      // A heavy document with waiting changes gets 60 seconds beyond `VERSION_EVERY`. Once they
      // are stored, the shorter limit holds from the next tick; if the typing never pauses, the
      // copy is made after that minute anyway.
      if (versions.changed && versions.age() >= due) takeQuietly('Avtomatik')
    }, TICK)
  }
}
