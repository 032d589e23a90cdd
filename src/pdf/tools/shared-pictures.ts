// Some programs let each page list the pictures of all pages. What only a page showed that goes, or is blacked out, must
// leave such lists, or it would stay in the file.
import {
  type PDFName as Name,
  type PDFDict,
  type PDFDocument,
  type PDFObject,
  type PDFPage,
  pdfWriter,
} from '../lib/writer'

const SHOWN = /\/([^\s/<>[\](){}%]+)\s+Do\b/g

async function listOf({ node }: PDFPage): Promise<PDFDict | undefined> {
  const { PDFDict, PDFName } = await pdfWriter()
  const pictures = node.Resources()?.lookup(PDFName.of('XObject'))
  return pictures instanceof PDFDict ? pictures : undefined
}

/** The pictures that a page lists, whether it shows them or not. */
export const picturesOf = async (page: PDFPage): Promise<PDFObject[]> => (await listOf(page))?.values() ?? []

/** Gives each page the list that it has from the tree of pages, where it would outlive the page. */
export async function ownResources(document: PDFDocument): Promise<void> {
  const { PDFName } = await pdfWriter()
  const name = PDFName.of('Resources')
  const pages = document.getPages()
  for (const { node } of pages) {
    const list = node.getInheritableAttribute(name)
    if (list) node.set(name, list)
  }
  for (const { node } of pages)
    for (let above = node.Parent(); above; above = above.Parent()) above.delete(name)
}

/** `suspects` are the pictures of pages that are gone or blacked out, `pages` those that are left. */
export async function dropSharedPictures(
  document: PDFDocument,
  suspects: ReadonlySet<PDFObject>,
  pages: Iterable<PDFPage> = document.getPages(),
): Promise<void> {
  const { decodePDFRawStream, PDFArray, PDFName, PDFRawStream } = await pdfWriter()

  /** The names of the pictures that a drawing shows. */
  function shownIn(content: PDFObject | undefined): Name[] {
    const streams = content instanceof PDFArray ? content.asArray() : [content]
    const texts = streams
      .map(item => item && document.context.lookup(item))
      .map(item => (item instanceof PDFRawStream ? decodePDFRawStream(item).decode() : new Uint8Array()))
      .map(bytes => new TextDecoder('latin1').decode(bytes))
    return [...texts.join('\n').matchAll(SHOWN)].map(([, name = '']) => PDFName.of(name))
  }

  const used = new Map<PDFDict, Set<PDFObject>>()
  for (const page of pages) {
    const pictures = await listOf(page)
    if (!pictures?.values().some(one => suspects.has(one))) continue
    const names = used.get(pictures) ?? new Set()
    used.set(pictures, names)
    const waiting = shownIn(page.node.Contents())
    for (let name = waiting.pop(); name; name = waiting.pop()) {
      if (names.has(name)) continue
      names.add(name)
      // A drawing of the list may show others of it.
      const picture = pictures.lookup(name)
      if (picture instanceof PDFRawStream && `${picture.dict.get(PDFName.of('Subtype'))}` === '/Form')
        waiting.push(...shownIn(picture))
    }
  }
  for (const [pictures, names] of used)
    for (const [name, one] of pictures.entries())
      if (suspects.has(one) && !names.has(name)) pictures.delete(name)
}
