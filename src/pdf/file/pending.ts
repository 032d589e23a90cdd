// Unsaved work survives a crash: a little after each change it goes into the document's record, from where the next
// opening takes it back.

import { native } from '../../shell/base/native'
import { Store } from '../../workspace/store/documents'
import { docGuard } from '../../workspace/store/guard'
import { startTroubleNotices, tellTrouble } from '../../workspace/store/trouble-notice'
import type { Mark } from '../screen/mark'
import { isDirty, type PdfScreen, type Protection } from '../screen/screen'
import type { FormValues } from './opening/open-file'
import { protectedAgain } from './out/output'
import { valuesOf } from './values'

/** The field `pending` of a record; absent when everything is in the file. */
export interface PendingWork {
  /** The changed file, protected like the document. */
  work?: Uint8Array
  form?: FormValues
  annots?: readonly Mark[]
}

/** After a change, and after a turn of the page, in ms. */
const REST = 700
const PAGE_REST = 1500
/** Steady work waits no longer than this. */
const LONGEST = 2000

export interface Pending {
  /** False in a window that only looks at a document of another one. */
  mayWrite(): Promise<boolean>
  /** Writes at once what is not saved yet. False when it could not be kept. */
  now(): Promise<boolean>
  /** The document was saved or its changes thrown away: a write that is under way is out of date. */
  overtaken(): void
}

export function startPending(screen: PdfScreen): Pending {
  startTroubleNotices()
  const guard = docGuard({ getRec: () => screen.record })
  let timer = 0
  /** Since when something waits to be written. */
  let since = 0
  /** The last write didn't succeed: what it was to keep stands only on the screen. */
  let failed = false
  /** A write that is on its way: the browser drops it when the page goes away first. */
  let writing: Promise<boolean> | undefined
  let turn = 0
  let lastTook = 0
  let locked: { bytes: Uint8Array; protection: Protection | null; result: Uint8Array } | undefined

  /** A large file is encrypted once, however often marks are added to it. */
  async function lockedBytes(bytes: Uint8Array): Promise<Uint8Array> {
    const { protection } = screen
    if (locked?.bytes !== bytes || locked.protection !== protection)
      locked = { bytes, protection, result: await protectedAgain(bytes, protection) }
    return locked.result
  }

  const rest = () => {
    clearTimeout(timer)
    timer = 0
  }

  function now(): Promise<boolean> {
    const own = write().finally(() => {
      if (writing === own) writing = undefined
    })
    writing = own
    return own
  }

  async function write(): Promise<boolean> {
    rest()
    const { file, record, unsaved, hooks } = screen
    since = 0
    if (!file || !record || !(await guard.check())) return true
    const own = ++turn
    const started = performance.now()
    const pending: PendingWork = {}
    const values = unsaved.typed ? valuesOf(file) : null
    if (values) pending.form = values
    const draft = hooks.draft?.()
    const marks = draft ? [...unsaved.marks.filter(({ id }) => id !== draft.id), draft] : unsaved.marks
    if (marks.length > 0) pending.annots = marks
    try {
      if (unsaved.changed) pending.work = await lockedBytes(file.bytes)
      if (own !== turn) return true
      if (Object.keys(pending).length > 0) record.pending = pending
      else delete record.pending
      record.lastPage = screen.view.current
      await Store.put(record)
      lastTook = performance.now() - started
      failed = false
      return true
    } catch (error) {
      console.error('Unsaved work could not be kept', error)
      failed = true
      tellTrouble(error)
      return false
    }
  }

  const soon = (after: number) => {
    rest()
    since ||= performance.now()
    const left = Math.max(0, since + LONGEST - performance.now())
    // A huge file on a slow disk: writing must not be all that the device does.
    timer = window.setTimeout(now, Math.max(Math.min(after, left), 5 * lastTook))
  }
  // The window may be closed before the rest is over.
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden' && timer) void now()
  })
  addEventListener('beforeunload', event => {
    screen.hooks.endEdit?.()
    const written = timer ? now() : writing
    if (!written && !failed) return
    // The shell around the page asks nobody: it closes when all is written.
    if (native() && !written) return
    event.preventDefault()
    if (native()) {
      void written?.then(() => window.close())
      return
    }
    // Engines of 2023 and before ask for this instead.
    event.returnValue = true
  })
  screen.on('work', () => {
    // The document is held from the first change on: a page on its way out can't wait for that.
    if (isDirty(screen)) void guard.check()
    soon(REST)
  })
  screen.on('page', () => {
    if (screen.record && screen.record.lastPage !== screen.view.current) soon(PAGE_REST)
  })

  return {
    mayWrite: guard.check,
    now,
    overtaken() {
      rest()
      turn++
    },
  }
}
