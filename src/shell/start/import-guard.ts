// Protects from a file that brings the page down while it is read. The editor marks the record before it
// touches the bytes and takes the mark away afterwards; a mark that is still there tells that the last
// attempt never ended, and the user is asked before the next one.
import { quietError } from '../texts/failure'
import { _t } from '../texts/translate'
import { confirm } from '../ui/modal'
import { readRecord, removeSetting, writeSetting } from './settings-store'

const KEY = 'kelvara.importing'

/** Resolves when the import may begin; rejects quietly when it must not. */
export async function importGuard(recordId: string): Promise<void> {
  const marks = readRecord(KEY)
  const diedBefore = Object.hasOwn(marks, recordId)
  store({ ...marks, [recordId]: Date.now() })
  if (!diedBefore || (!isBackgroundFrame() && (await askAgain()))) return
  importEnd(recordId)
  throw quietError('import bekor qilindi')
}

/** The attempt has ended, well or not. */
export function importEnd(recordId: string): void {
  const { [recordId]: mark, ...others } = readRecord(KEY)
  if (mark !== undefined) store(others)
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
