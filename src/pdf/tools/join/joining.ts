// What every part of the work needs while one document is added to another.
import type { PDFContext, PDFDict, PDFDocument, PDFObject, PDFPage, Writer } from '../../lib/writer'

export interface Joining {
  writer: Writer
  into: PDFDocument
  /** The one that is added. It isn't needed afterwards, so that it may be changed on the way. */
  from: PDFDocument
  /** The pages of `from`, as they stand in `into`. */
  pages: readonly PDFPage[]
  /** The same object is copied only once: whatever leads to a page finds it in its new place. */
  copy<T extends PDFObject>(object: T): T
}

/** The dictionary at this place; an empty one is put there when it has none. */
export function dictIn(
  { PDFDict, PDFName }: Writer,
  context: PDFContext,
  from: PDFDict,
  name: string,
): PDFDict {
  const known = from.lookup(PDFName.of(name))
  if (known instanceof PDFDict) return known
  const made = context.obj({})
  from.set(PDFName.of(name), made)
  return made
}

/** The objects of a list, references as they are; none where there is no list. */
export function listIn(
  { PDFArray, PDFDict, PDFName }: Writer,
  from: PDFObject | undefined,
  name: string,
): PDFObject[] {
  const list = from instanceof PDFDict ? from.lookup(PDFName.of(name)) : undefined
  return list instanceof PDFArray ? list.asArray() : []
}
