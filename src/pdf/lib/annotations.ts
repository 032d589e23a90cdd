// What lies on a page: links, fields, notes and marks. One that is written badly costs none of the others.
import type { PdfPage } from './engine'

type Annotations = Awaited<ReturnType<PdfPage['getAnnotations']>>

const hasPlace = (rect: unknown): boolean =>
  Array.isArray(rect) && rect.length === 4 && rect.every(side => Number.isFinite(side))

/** Only what has a place, but for the windows of notes: many programs leave theirs to the reader. */
export async function annotationsOf(
  page: PdfPage,
  options?: Parameters<PdfPage['getAnnotations']>[0],
): Promise<Annotations> {
  const all = await page.getAnnotations(options)
  return all.flatMap(one => {
    if (hasPlace(one.rect)) return one
    return one.subtype === 'Popup' ? { ...one, rect: [0, 0, 0, 0] } : []
  })
}
