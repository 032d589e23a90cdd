// Drawings of pages as text, one sign for each byte, to be searched and changed.
import type { PDFContext, PDFRawStream, PDFRef, Writer } from '../lib/writer'

export const drawingText = ({ decodePDFRawStream }: Writer, stream: PDFRawStream): string =>
  Array.from(decodePDFRawStream(stream).decode(), byte => String.fromCharCode(byte)).join('')

export const drawingBytes = (text: string): Uint8Array => Uint8Array.from(text, sign => sign.charCodeAt(0))

/** Puts a changed drawing in the place of the old one; its frame and resources stay. */
export function redraw(context: PDFContext, ref: PDFRef, { dict }: PDFRawStream, text: string): void {
  const drawing = context.flateStream(drawingBytes(text))
  for (const [key, value] of dict.entries())
    if (!/^\/(?:Length|Filter|DecodeParms)$/.test(`${key}`)) drawing.dict.set(key, value)
  context.assign(ref, drawing)
}
