// What drawings say to those who can't see them: texts beside the letters and pictures, for screen readers and for copying.
import type { PDFDocument, PDFRawStream, Writer } from '../../lib/writer'
import { drawingText, redraw } from '../drawing-text'
import { stringOf } from './texts'

const SPOKEN =
  /\/(?:ActualText|Alt|E)\s*(?:\((?:\\[\s\S]|[^\\()]|\((?:\\[\s\S]|[^\\()])*\))*\)|<[\da-f\s]*>)/gi

export interface SpokenText {
  text: string
  say(text: string): void
}

export function* spokenTexts(writer: Writer, { context }: PDFDocument): Generator<SpokenText> {
  const { PDFHexString, PDFName, PDFRawStream, PDFString } = writer
  for (const [ref, object] of context.enumerateIndirectObjects()) {
    if (!(object instanceof PDFRawStream) || !isDrawing(object)) continue
    let drawing = drawingOf(object)
    for (const [whole] of drawing.matchAll(SPOKEN)) {
      const start = whole.search(/[(<]/)
      const inner = whole.slice(start + 1, -1)
      const text = stringOf(writer, whole[start] === '(' ? PDFString.of(inner) : PDFHexString.of(inner)) ?? ''
      const say = (now: string) => {
        drawing = drawing.replace(whole, () => whole.slice(0, start) + PDFHexString.fromText(now))
        redraw(context, ref, object, drawing)
      }
      yield { text, say }
    }
  }

  /** Drawings of pages have no kind, those within them are forms. */
  function isDrawing({ dict }: PDFRawStream): boolean {
    const [type, kind] = ['Type', 'Subtype'].map(name => `${dict.get(PDFName.of(name)) ?? ''}`)
    return kind === '/Form' || (!type && !kind && !dict.has(PDFName.of('Length1')))
  }

  function drawingOf(stream: PDFRawStream): string {
    try {
      return drawingText(writer, stream)
    } catch {
      return '' // Packed in a way of its own: no drawing.
    }
  }
}
