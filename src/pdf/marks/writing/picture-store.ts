// Pictures in a file. The same one on many pages, or put there at another time, is there once: each carries a name made of
// what it shows.
import { plainText } from '../../crypt/bytes'
import { md5 } from '../../crypt/keys/md5'
import { type PDFDocument, type PDFRef, pdfWriter } from '../../lib/writer'

const KEY = 'KelvaraPicture'

export async function pictureStore(document: PDFDocument): Promise<(url: string) => Promise<PDFRef>> {
  const { PDFName, PDFRawStream } = await pdfWriter()
  const { context } = document
  const key = PDFName.of(KEY)
  const known = new Map<string, PDFRef>()
  for (const [ref, object] of context.enumerateIndirectObjects()) {
    const name = object instanceof PDFRawStream && object.dict.get(key)
    if (name instanceof PDFName) known.set(name.decodeText(), ref)
  }

  return async url => {
    const name = Array.from(md5(plainText(url)), byte => byte.toString(16).padStart(2, '0')).join('')
    const there = known.get(name)
    if (there) return there
    const isPhoto = /^data:image\/jpe?g/i.test(url)
    const picture = await (isPhoto ? document.embedJpg(url) : document.embedPng(url))
    // Only then it has an object that can carry the name.
    await picture.embed()
    const stream = context.lookup(picture.ref)
    if (stream instanceof PDFRawStream) stream.dict.set(key, PDFName.of(name))
    known.set(name, picture.ref)
    return picture.ref
  }
}
