// Takes everything out of a document that nothing leads to any more. The writing library would write it all the same,
// and what was removed could still be read in the file.
import { type PDFDocument, type PDFObject, pdfWriter } from '../lib/writer'

export async function dropUnreached({ context }: PDFDocument): Promise<void> {
  const { PDFArray, PDFDict, PDFRef, PDFStream } = await pdfWriter()
  const { Root, Info, Encrypt, ID } = context.trailerInfo
  const reached = new Set<PDFObject>()
  const waiting = [Root, Info, Encrypt, ID].filter(start => start !== undefined)
  for (let next = waiting.pop(); next; next = waiting.pop()) {
    if (reached.has(next)) continue
    reached.add(next)
    if (next instanceof PDFRef) {
      const object = context.lookup(next)
      if (object) waiting.push(object)
    } else if (next instanceof PDFArray) waiting.push(...next.asArray())
    else if (next instanceof PDFDict) waiting.push(...next.values())
    else if (next instanceof PDFStream) waiting.push(next.dict)
  }
  for (const [ref] of context.enumerateIndirectObjects()) if (!reached.has(ref)) context.delete(ref)
  // The file says how many objects it has. Some may be reached that are written only with it.
  const refs = [...reached].filter(one => one instanceof PDFRef)
  context.largestObjectNumber = refs.reduce((most, ref) => Math.max(most, ref.objectNumber), 0)
}
