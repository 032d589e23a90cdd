// Errors on their way to the user. What a failure means to whoever shows it stands on the error itself.
import { _t } from './translate'

export interface Failure extends Error {
  /** The message is written for the user and is shown unchanged. */
  userMsg?: boolean
  /** The user cancelled: there is nothing to show. */
  quiet?: boolean
  /** What a program can tell the failure by, such as "NET". */
  code?: string
  /** A ZIP archive that would unpack to an extreme size. */
  zipBomb?: boolean
}

/** An error whose message the user reads as it stands. */
export function userError(message: string, marks: Omit<Partial<Failure>, keyof Error> = {}): Failure {
  return Object.assign(new Error(message), { userMsg: true }, marks)
}

/** Ends an action without a word to the user, who has just said no. */
export const quietError = (message: string): Failure => Object.assign(new Error(message), { quiet: true })

/** For a damaged file that opened in part, with the names of the sheets that are gone. */
export function damagedText(sheets: readonly string[] = []): string {
  const text = _t('Fayl buzilgan: undan faqat bir qismi oʻqildi. Bu yangi hujjat, asl fayl oʻzgarmaydi.')
  return sheets.length > 0
    ? `${text} ${_t('Oʻqilmagan varaqlar: {list}', { list: sheets.join(', ') })}`
    : text
}

/** For a file that can't be read without its password. */
export const protectedFile = (): Failure =>
  userError(
    _t(
      'Fayl parol bilan himoyalangan (shifrlangan). Uni Microsoft Officeʼda ochib, parolni olib tashlang va qayta saqlang.',
    ),
  )
