// What an archive may hold before it counts as a ZIP bomb.
import { type Failure, userError } from '../texts/failure'
import { _t } from '../texts/translate'

export interface ZipLimits {
  /** Unpacked bytes of all entries together. */
  readonly maxTotal: number
  readonly maxEntries: number
  /** Bytes of one part of XML: readers hold it whole, and several times over. */
  readonly maxXml: number
}

export const ZIP_LIMITS: ZipLimits = {
  maxTotal: 300 * 1024 * 1024,
  maxEntries: 20_000,
  maxXml: 100 * 1024 * 1024,
}

export const zipBomb = (): Failure =>
  userError(
    _t(
      'Fayl ochilganda juda katta hajmga yoyiladi (zip-bomba boʻlishi mumkin). Xavfsizlik uchun u ochilmadi.',
    ),
    { zipBomb: true },
  )

/** The file may be honest, and still no page could show it. */
export const partTooLarge = (size: number): Failure =>
  userError(
    _t(
      'Fayl ichidagi bitta qism {size} MB, bunchasini ochib boʻlmaydi. Uni yaratgan dasturda boʻlaklarga boʻlib saqlab koʻring.',
      { size: Math.round(size / 1024 / 1024) },
    ),
  )
