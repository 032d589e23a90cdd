// Unsaved work survives a crash: a little after each change it goes into the document's record, from where the next
// opening takes it back.

import { Store } from '../../workspace/store/documents'
import { docGuard } from '../../workspace/store/guard'
import { startTroubleNotices, tellTrouble } from '../../workspace/store/trouble-notice'
import type { Mark } from '../screen/mark'
import type { PdfScreen, Protection } from '../screen/screen'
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

  async function now(): Promise<boolean> {
    rest()
    const { file, record, unsaved } = screen
    if (!file || !record || !(await guard.check())) return true
    const own = ++turn
    const started = performance.now()
    const pending: PendingWork = {}
    const values = unsaved.typed ? valuesOf(file) : null
    if (values) pending.form = values
    if (unsaved.marks.length > 0) pending.annots = unsaved.marks
    try {
      if (unsaved.changed) pending.work = await lockedBytes(file.bytes)
      if (own !== turn) return true
      if (Object.keys(pending).length > 0) record.pending = pending
      else delete record.pending
      record.lastPage = screen.view.current
      await Store.put(record)
      lastTook = performance.now() - started
      return true
    } catch (error) {
      console.error('Unsaved work could not be kept', error)
      tellTrouble(error)
      return false
    }
  }

  const soon = (after: number) => {
    rest()
    // A huge file on a slow disk: writing must not be all that the device does.
    timer = window.setTimeout(now, Math.max(after, 5 * lastTook))
  }
  // The window may be closed before the rest is over.
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'hidden' && timer) void now()
  })
  screen.on('work', () => soon(REST))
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
