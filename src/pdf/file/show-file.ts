// Brings bytes onto the screen in place of what is shown. They are opened first: when that fails, nothing has changed.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { PdfScreen } from '../screen/screen'
import type { OpenFile } from './open-file'
import { readFile } from './read-file'

export const DAMAGED = 'PDF faylni ochib boʻlmadi: fayl buzilgan yoki PDF emas.'

/** Shows a file that is open already; at the given page, or where the reader is. */
export async function showFile(screen: PdfScreen, file: OpenFile, page?: number): Promise<void> {
  const before = screen.file
  screen.file = file
  await screen.view.show(file, page)
  Object.assign(file.pdf.annotationStorage, { onSetModified: () => noteTyping(screen, file) })
  screen.emit('opened')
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
