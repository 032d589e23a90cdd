// What an archive may hold before it counts as a ZIP bomb.
import { type Failure, userError } from '../texts/failure'
import { _t } from '../texts/translate'

export interface ZipLimits {
  /** Unpacked bytes of all entries together. */
  readonly maxTotal: number
  readonly maxEntries: number
}

export const ZIP_LIMITS: ZipLimits = { maxTotal: 300 * 1024 * 1024, maxEntries: 20_000 }

export const zipBomb = (): Failure =>
  userError(
    _t(
      'Fayl ochilganda juda katta hajmga yoyiladi (zip-bomba boʻlishi mumkin). Xavfsizlik uchun u ochilmadi.',
    ),
    { zipBomb: true },
  )
