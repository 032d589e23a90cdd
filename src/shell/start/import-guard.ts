// Protects from a document that brings the page down while it is read or shown. The editor marks the record before it
// touches the content and takes the mark away when the page breathes again; a mark that is still there tells that the
// last attempt never ended, and the user is asked before the next one.

import { readRecord, removeSetting, writeSetting } from '../base/settings-store'
import { quietError } from '../texts/failure'
import { _t } from '../texts/translate'
import { confirm } from '../ui/modal'

const KEY = 'kelvara.importing'

/** In ms. Much of a document is laid out and checked after it was opened: a page that still answers then has survived it. */
const CALM = 3000

/** Resolves when the import may begin; rejects quietly when it must not. */
export async function importGuard(recordId: string): Promise<void> {
  const marks = readRecord(KEY)
  // A young mark is that of another window, which opens the same document at this moment.
  const diedBefore = Object.hasOwn(marks, recordId) && Date.now() - Number(marks[recordId]) > 2 * CALM
  // Whoever tries again and again within seconds is asked in the end.
  store({ ...marks, [recordId]: diedBefore ? Date.now() : (marks[recordId] ?? Date.now()) })
  if (!diedBefore || (!isBackgroundFrame() && (await askAgain()))) return
  importEnd(recordId)
  throw quietError('import bekor qilindi')
}

/** The attempt has ended, well or not. */
export function importEnd(recordId: string): void {
  const { [recordId]: mark, ...others } = readRecord(KEY)
  if (mark !== undefined) store(others)
}

/** The document stands on the page. The mark goes when the page is still alive after a while, or ends in good order. */
export function importEndWhenCalm(recordId: string): void {
  const end = () => importEnd(recordId)
  setTimeout(end, CALM)
  addEventListener('pagehide', end, { once: true })
}

function store(marks: Record<string, unknown>): void {
  if (Object.keys(marks).length === 0) removeSetting(KEY)
  else writeSetting(KEY, JSON.stringify(marks))
}

const askAgain = (): Promise<boolean> =>
  confirm(
    _t('Fayl oxirgi marta ochilmagan edi'),
    _t(
      'Bu faylni oxirgi marta ochishda dastur toʻsatdan yopildi: fayl juda katta yoki buzilgan boʻlishi mumkin. Yana urinib koʻrasizmi?',
    ),
    _t('Qayta urinish'),
  )

/** The hidden frame that syncs documents has nobody to ask. */
const isBackgroundFrame = (): boolean => new URLSearchParams(location.search).get('bgsync') === '1'
