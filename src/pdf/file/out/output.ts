// Makes bytes out of all that the screen holds: the shown file, typed values and marks, protected as the file was.

import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { confirm, modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { decryptPdf } from '../../crypt/decrypt'
import { encryptPdf } from '../../crypt/encrypt'
import { isProtected, ProtectionError } from '../../crypt/security'
import { loadForWriting, UnwritableError } from '../../lib/writer'
import type { Mark } from '../../screen/mark'
import type { PdfScreen, Protection } from '../../screen/screen'
import type { FormValues, OpenFile } from '../opening/open-file'
import { picturesOfPages } from '../picture-copy'
import { valuesOf, withDrawnSigns } from '../values'
import { finishedHidden, finishedValues } from './field-values'

/** All unsaved work at one moment. What comes later is not in it, and must not get lost. */
export interface Snapshot {
  file: OpenFile
  marks: readonly Mark[]
  values: FormValues | null
}

export function snapshot({ file, unsaved }: PdfScreen): Snapshot | null {
  return file ? { file, marks: unsaved.marks, values: unsaved.typed ? valuesOf(file) : null } : null
}

/** Says that marked secrets are still in the file; empty when there are none. */
export function stillToRemove({ marks }: Snapshot): string {
  const n = marks.filter(({ type }) => type === 'redact').length
  return n > 0
    ? _t(
        'Diqqat: {n} ta «oʻchiriladigan joy» hali qoʻllanmagan — avval «Belgilanganlarni oʻchirish» ni bosing.',
        { n },
      )
    : ''
}

/**
 * The file with the work written into it. A protected one stays closed as long as nothing but fields was filled in.
 * Null when the user was asked for something and refused; `why` tells what it is for.
 */
export async function written(screen: PdfScreen, work: Snapshot, why: string): Promise<Uint8Array | null> {
  const filled = work.values ? await withValues(work.file) : work.file.bytes
  if (work.marks.length === 0) return filled
  const plain = work.file.isProtected ? await plainCopy(work.file, filled, why) : filled
  return plain && withMarks(screen, plain, work.marks)
}

/** The same in plain, for a tool that changes the whole file. */
export async function writtenPlain(
  screen: PdfScreen,
  work: Snapshot,
  why: string,
): Promise<Uint8Array | null> {
  const bytes = await written(screen, work, why)
  return bytes && work.file.isProtected && isProtected(bytes) ? plainCopy(work.file, bytes, why) : bytes
}

/** A file that can only be shown gets its marks on pictures of its pages, if the user agrees. */
async function withMarks(
  { hooks }: PdfScreen,
  bytes: Uint8Array,
  marks: readonly Mark[],
): Promise<Uint8Array | null> {
  if (!hooks.writeMarks) throw new Error('Nobody can write marks')
  try {
    return await hooks.writeMarks(bytes, marks)
  } catch (error) {
    if (!(error instanceof UnwritableError)) throw error
  }
  const text = _t(
    'Bu PDF tuzilishi nostandart. Izohlar sahifalar rasm koʻrinishiga oʻtkazilgan nusxaga yoziladi (matnni qidirib boʻlmaydi). Davom etilsinmi?',
  )
  if (!(await confirm(_t('Izohlarni yozib boʻlmadi'), text, _t('Davom etish')))) return null
  return hooks.writeMarks(await picturesOfPages(bytes), marks)
}

/** The library adds what changed at the end, so a signature of the rest stays whole. */
async function withValues(file: OpenFile): Promise<Uint8Array> {
  const bytes = await withDrawnSigns(file, () => file.pdf.saveDocument())
  const typed = valuesOf(file) ?? {}
  return file.isProtected
    ? finishedHidden(bytes, file.bytes, file.password, typed)
    : finishedValues(bytes, file.bytes, file.isSigned, typed)
}

/** Puts the protection on that belongs to the document; what is protected already stays as it is. */
export async function protectedAgain(bytes: Uint8Array, protection: Protection | null): Promise<Uint8Array> {
  if (!protection || isProtected(bytes)) return bytes
  return encryptPdf(await savedAnew(bytes, false), protection.lock)
}

/** Written once more by the library, in a sound order. `packed` makes it smaller. */
async function savedAnew(bytes: Uint8Array, packed: boolean): Promise<Uint8Array> {
  const document = await loadForWriting(bytes)
  return document.save({ useObjectStreams: packed, addDefaultPage: false, updateFieldAppearances: false })
}

/** A protected file in plain. Where that can't be, the user may go on with pictures of its pages. */
export async function plainCopy(file: OpenFile, bytes: Uint8Array, why: string): Promise<Uint8Array | null> {
  try {
    const plain = await decryptPdf(bytes, file.password)
    if (plain) return await savedAnew(plain, true)
  } catch (error) {
    if (error instanceof ProtectionError && error.reason === 'denied') {
      await refused()
      return null
    }
    console.warn('The protection of the file could not be taken off', error)
  }
  const text = _t(
    'Bu PDF shifrlangan. {why} uchun sahifalar rasm koʻrinishiga oʻtkazilgan nusxa yaratiladi (matnni qidirib boʻlmaydi). Davom etilsinmi?',
    { why },
  )
  if (!(await confirm(_t('Himoyalangan PDF'), text, _t('Davom etish')))) return null
  toast(_t('Tayyorlanmoqda...'), 3000)
  return picturesOfPages(bytes, file.password)
}

export const refused = () =>
  modal(
    _t('Oʻzgartirish taqiqlangan'),
    h(
      'p',
      null,
      _t(
        'Bu PDF muallifi uni oʻzgartirishni (izoh, sahifa amallari) taqiqlagan. Faylni faqat koʻrish va chop etish mumkin.',
      ),
    ),
  )
