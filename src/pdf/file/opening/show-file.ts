// Brings bytes onto the screen in place of what is shown. They are opened first: when that fails, nothing has changed.

import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { takenBy } from '../../screen/mark'
import type { PdfScreen, Protection, Unsaved } from '../../screen/screen'
import { isDrawingFields } from '../../view/layers/layers'
import { setValues } from '../values'
import { type FormValues, hideInFile, type OpenFile } from './open-file'
import { readFile } from './read-file'

export const DAMAGED = 'PDF faylni ochib boʻlmadi: fayl buzilgan yoki PDF emas.'

/** What belongs to the new bytes. What isn't named stays as it is. */
export interface ShownWith extends Partial<Omit<Unsaved, 'typed'>> {
  /** The page to show; where the reader is when absent. */
  page?: number
  /** Fields that are filled in, and not in the bytes. */
  values?: FormValues | null
  protection?: Protection | null
}

/** Everything changes at once: nobody sees new bytes with old marks, or the other way round. */
export async function showFile(
  screen: PdfScreen,
  file: OpenFile,
  { page, values, protection, ...unsaved }: ShownWith,
): Promise<void> {
  const before = screen.file
  screen.file = file
  if (protection !== undefined) screen.protection = protection
  if (values) setValues(file, values)
  Object.assign(screen.unsaved, unsaved, { typed: Boolean(values) })
  hideInFile(file, takenBy(screen.unsaved.marks))
  Object.assign(file.pdf.annotationStorage, {
    onSetModified: () => isDrawingFields() || noteTyping(screen, file),
  })
  await screen.view.show(file, page)
  for (const event of ['opened', 'marks', 'work'] as const) screen.emit(event)
  await before?.pdf.loadingTask.destroy()
}

/** Opens other bytes of the same document. Undefined when they can't be read, which the user is told. */
export async function openAgain(bytes: Uint8Array, password?: string): Promise<OpenFile | undefined> {
  try {
    return (await readFile(bytes, password)) ?? undefined
  } catch (error) {
    console.warn('The new bytes are no readable file', error)
    toast(_t(DAMAGED), 5000)
    return undefined
  }
}

export function noteTyping(screen: PdfScreen, file: OpenFile): void {
  if (screen.file !== file) return
  screen.unsaved.typed = true
  screen.emit('work')
}
