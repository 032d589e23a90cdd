// Writes a line upon each of many pages, as one step.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { changeFile } from '../file/change-file'
import { loadForWriting } from '../lib/writer'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'
import { type Tell, underProgress } from '../tools/progress'
import { type Ink, type Line, type Place, pageWriter } from './page-writer'

export interface Stamping {
  ink: Ink
  /** What the page at a place (from 0) of the list gets. */
  textAt(at: number): string
  placeAt(page: { width: number; height: number }, line: Line): Place
}

/** `pages` count from 0; one that is there twice is written on twice. */
export async function stamped(
  bytes: Uint8Array,
  pages: readonly number[],
  { ink, textAt, placeAt }: Stamping,
  tell: Tell = async () => {},
): Promise<Uint8Array> {
  const document = await loadForWriting(bytes)
  const writer = await pageWriter(document, ink)
  for (const [at, index] of pages.entries()) {
    await tell(at + 1, pages.length)
    const page = document.getPage(index)
    const line = await writer.line(textAt(at))
    writer.put(page, line, placeAt(writer.sizeOf(page), line))
  }
  writer.finish()
  return document.save({ updateFieldAppearances: false })
}

export const stampPages = (
  screen: PdfScreen,
  title: string,
  pages: readonly number[],
  stamping: Stamping,
): Promise<unknown> =>
  attempt(async () => {
    const isDone = await underProgress(title, tell =>
      changeFile(screen, title, plain => stamped(plain, pages, stamping, tell)),
    )
    if (isDone) toast(_t('Tayyor. Faylga yozish uchun «Saqlash»'), 3500)
  })
