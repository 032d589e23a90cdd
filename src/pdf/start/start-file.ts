// Opens the document that the address names, with the unsaved work of last time.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { Store } from '../../workspace/store/documents'
import type { RecordOf } from '../../workspace/store/types'
import { ProtectionError, readSecurity } from '../crypt/security'
import { showDeadEnd, showMessage } from '../file/message'
import { showName } from '../file/name'
import { takeNewer } from '../file/newer-file'
import type { OpenFile } from '../file/opening/open-file'
import { protectionOf, readFile } from '../file/opening/read-file'
import { DAMAGED, showFile } from '../file/opening/show-file'
import type { Pending, PendingWork } from '../file/pending'
import { pdfEngine } from '../lib/engine'
import { isDirty, type PdfScreen } from '../screen/screen'
import { runInput } from '../tools/added/run-input'

/** Resolves to what the address asked to go on with, once a document is open. */
export async function startFile(screen: PdfScreen, pending: Pending): Promise<string | undefined> {
  const say = (text: string) => showMessage(screen.area, text)
  say(_t('PDF ochilmoqda...'))
  // While the record is being read. Who opens the file hears of a failure.
  pdfEngine().catch(() => undefined)
  try {
    const address = new URLSearchParams(location.search)
    const id = address.get('id')
    const record = id ? await Store.get(id, 'pdf') : undefined
    if (!record) {
      showDeadEnd(screen.area, _t('PDF topilmadi. Bosh sahifadan qayta oching.'))
      return undefined
    }
    const next = await takeHandOver(record)
    if (next === null) return undefined
    if (next === undefined) await takeNewer(record)
    if (!record.pdfData) {
      showDeadEnd(screen.area, _t('PDF maʼlumoti topilmadi.'))
      return undefined
    }
    screen.record = record
    showName(screen)
    const isRestored = record.pending !== undefined
    if (!(await openFirst(screen, record))) return undefined
    const then = address.get('then') ?? next
    // A reload must not do it again.
    if (then) history.replaceState(null, '', `${location.pathname}?id=${encodeURIComponent(record.id)}`)
    if (isRestored) toast(_t('Oldingi safar saqlanmagan oʻzgarishlar tiklandi'), 4000)
    // Whoever was quick has filled in a field already.
    else if (!isDirty(screen)) pending.overtaken()
    return then
  } catch (error) {
    console.error(error)
    showDeadEnd(screen.area, _t('Xato: {err}', { err: (error as Error).message }))
    return undefined
  }
}

/**
 * The home screen hands over a file, or several for a tool. Gives what to go on with, or null when nothing came of it:
 * the home screen is back then.
 */
async function takeHandOver(record: RecordOf<'pdf'>): Promise<string | undefined | null> {
  let next: string | undefined
  if (record.toolInput) {
    const made = await runInput(record)
    if (!made) {
      await Store.del(record.id)
      location.replace('index.html')
      return null
    }
    if (made.merged > 1) next = 'organize'
    record.pdfData = made.bytes.slice().buffer
    record.isNew = true
    delete record.toolInput
  } else if (record.importData) {
    record.pdfData = record.importData
    delete record.importData
    delete record.importExt
  } else return undefined
  await Store.put(record)
  return next
}

/** False when the user gave no password, or the file can't be read: the area says so. */
async function openFirst(screen: PdfScreen, record: RecordOf<'pdf'>): Promise<boolean> {
  const { work, form, annots } = (record.pending ?? {}) as PendingWork
  const file = await readOrExplain(screen, work ?? new Uint8Array(record.pdfData as ArrayBuffer))
  if (!file) return false
  showMessage(screen.area)
  if (!work) screen.savedPassword = file.password
  await showFile(screen, file, {
    page: Math.max(1, Number(record.lastPage) || 1),
    protection: await protectionOf(file),
    values: form ?? null,
    marks: Array.isArray(annots) ? annots : [],
    changed: Boolean(work),
  })
  return true
}

async function readOrExplain(screen: PdfScreen, bytes: Uint8Array): Promise<OpenFile | undefined> {
  const { area } = screen
  try {
    const file = await readFile(bytes)
    if (file) return file
  } catch (error) {
    console.warn('The file was not opened', error)
    showDeadEnd(area, hasOtherLock(bytes) ? _t('Bu PDF maxsus himoya usulidan foydalanadi') : _t(DAMAGED))
    return undefined
  }
  // Without a password: the user may have to look for it first.
  return new Promise(resolve => {
    const again = () => {
      showMessage(area, _t('PDF ochilmoqda...'))
      resolve(readOrExplain(screen, bytes))
    }
    showMessage(area, _t('PDF parol bilan himoyalangan — ochilmadi.'), {
      label: _t('Parolni kiritish'),
      run: again,
    })
  })
}

/** Protected by something else than passwords, such as a certificate. */
function hasOtherLock(bytes: Uint8Array): boolean {
  try {
    readSecurity(bytes)
    return false
  } catch (error) {
    return error instanceof ProtectionError
  }
}
