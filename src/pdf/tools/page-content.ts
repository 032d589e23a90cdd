// What tools draw upon pages.
import type { PDFContext, PDFDict, Writer } from '../lib/writer'

/** After all that the page has, whatever that left set. */
export function addContent(
  { PDFArray, PDFName }: Writer,
  context: PDFContext,
  page: PDFDict,
  operators: string,
): void {
  const key = PDFName.of('Contents')
  const contents = page.lookup(key)
  const before =
    contents instanceof PDFArray ? contents.asArray() : [page.get(key)].filter(one => one !== undefined)
  const stream = (text: string) => context.register(context.flateStream(text))
  // The array may belong to several pages.
  page.set(key, context.obj([stream('q'), ...before, stream(`Q\n${operators}`)]))
}
