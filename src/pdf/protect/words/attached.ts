// Files that are attached to a document or to its pages, with what they say.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'
import { nameEntries, nameTree } from '../../tools/join/name-tree'
import { stringOf, textOfFile } from './texts'

export interface Attached {
  /**
   * The first that isn't empty of UF, F and Desc, or an empty string when there is none.
   */
  name: string
  /** Undefined when nobody can tell. */
  text: string | undefined
  /**
   * The very object from the document, not a copy: detach finds its files by identity.
   */
  entry: PDFDict
}

/**
 * Looks in two places, because an entry written directly into the name tree isn't among the
 * indirect objects. One that turns up in both is the same object, so the set keeps it once.
 */
export async function attachedFiles(writer: Writer, document: PDFDocument): Promise<Attached[]> {
  const { decodePDFRawStream, PDFDict, PDFName, PDFRawStream } = writer
  const { context } = document
  const entries = new Set(
    [
      ...context.enumerateIndirectObjects().map(([, object]) => object),
      ...treeOf(writer, document).map(([, value]) => context.lookup(value)),
    ].filter((one): one is PDFDict => one instanceof PDFDict && one.has(PDFName.of('EF'))),
  )
  return Promise.all(
    Array.from(entries, async entry => {
      const names = ['UF', 'F', 'Desc'].map(name => stringOf(writer, entry.lookup(PDFName.of(name))))
      const streams = entry.lookup(PDFName.of('EF'))
      const stream =
        streams instanceof PDFDict
          ? (streams.lookup(PDFName.of('F')) ?? streams.lookup(PDFName.of('UF')))
          : undefined
      // Without a stream nothing can be read, so the text stays undefined even if the names are
      // known; an empty file differs from that.
      const said =
        stream instanceof PDFRawStream ? await textOfFile(decodePDFRawStream(stream).decode()) : undefined
      // The names count as part of what the file says, so a word that stands only in the file's
      // name is found too.
      const text = said === undefined ? undefined : [...names, said].join('\n')
      return { entry, name: names.find(Boolean) ?? '', text }
    }),
  )
}

/** The document without these files, and without the pins that hold them on pages. */
export function detach(writer: Writer, document: PDFDocument, files: ReadonlySet<PDFObject>): void {
  const { PDFDict, PDFName } = writer
  const { context, catalog } = document
  const names = catalog.lookup(PDFName.of('Names'))
  // Values may be references or the entries themselves, so they are looked up before the
  // comparison; one that leads nowhere stays in the tree.
  const left = treeOf(writer, document).filter(([, value]) => !files.has(context.lookup(value) ?? value))
  if (names instanceof PDFDict && names.has(PDFName.of('EmbeddedFiles')))
    names.set(PDFName.of('EmbeddedFiles'), nameTree(writer, document, left))
  for (const { node } of document.getPages()) {
    const marks = node.Annots()
    // Goes from the end, as removing shifts what follows: going up, with 1 and 2 both to be
    // removed, 2 would slip into place 1 and be skipped.
    for (let at = (marks?.size() ?? 0) - 1; at >= 0; at--) {
      const mark = marks?.lookup(at)
      const file = mark instanceof PDFDict ? mark.lookup(PDFName.of('FS')) : undefined
      if (file && files.has(file)) marks?.remove(at)
    }
  }
  // Other lists may name them as well.
  for (const file of files) if (file instanceof PDFDict) for (const key of file.keys()) file.delete(key)
}

/**
 * Pairs of a name and its value, the value perhaps still a reference; both callers look it up
 * themselves.
 */
function treeOf(writer: Writer, { catalog }: PDFDocument) {
  const { PDFDict, PDFName } = writer
  const names = catalog.lookup(PDFName.of('Names'))
  return nameEntries(writer, names instanceof PDFDict ? names.lookup(PDFName.of('EmbeddedFiles')) : undefined)
}
