// Why the document database refuses, in words for the user. None of it is the fault of a document, and none of it
// loses one: what is stored stays stored.
import { type Failure, userError } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'

/** FULL: no room on the device. OLD: a newer version of the suite has taken the database over. BUSY: another window holds it. */
export type StoreTrouble = 'FULL' | 'OLD' | 'BUSY' | 'SHUT'

export const troubleOf = (error: unknown): StoreTrouble | undefined => {
  const { code } = (error ?? {}) as Failure
  return code === 'FULL' || code === 'OLD' || code === 'BUSY' || code === 'SHUT' ? code : undefined
}

export function storeFailure(trouble: StoreTrouble, cause?: unknown): Failure {
  const texts: Record<StoreTrouble, () => string> = {
    FULL: () => _t('Qurilmada joy qolmagan. Keraksiz fayllarni oʻchirib, qayta urinib koʻring.'),
    OLD: () => _t('Dastur yangilangan, bu oyna esa eski. Davom etish uchun sahifani qayta yuklang.'),
    BUSY: () =>
      _t('Hujjatlar ombori boshqa oynada band. Kelvaraning boshqa oynalarini yopib, qayta urinib koʻring.'),
    SHUT: () =>
      _t(
        'Hujjatlar ombori ochilmadi. Brauzer bu sahifaga maʼlumot saqlashga ruxsat bermayotgan boʻlishi mumkin.',
      ),
  }
  return Object.assign(userError(texts[trouble](), { code: trouble }), { cause })
}

const BY_NAME = new Map<string, StoreTrouble>([
  ['QuotaExceededError', 'FULL'],
  ['VersionError', 'OLD'],
  ['UnknownError', 'SHUT'],
  ['InvalidStateError', 'SHUT'],
  ['SecurityError', 'SHUT'],
])

/** The same error in the user's words where its name tells the reason. */
export function explained(error: unknown): unknown {
  if (!(error instanceof DOMException)) return error
  // What a full disk makes of a large record, whose bytes are written to files beside the database.
  const trouble = /write blobs/i.test(error.message) ? 'FULL' : BY_NAME.get(error.name)
  return trouble ? storeFailure(trouble, error) : error
}
