// A part's text as it is unpacked, piece by piece. Browsers are twenty times as fast with texts that are whole as with those that
// go on, so no piece ends within a sign.
import type { Failure } from '../../../shell/texts/failure'
import { joinBytes } from '../../../shell/zip/join-bytes'

type Pieces = AsyncIterable<Uint8Array> | Iterable<Uint8Array>

/** Of a damaged part its beginning; `damaged` is called then. */
export async function* textPieces(pieces: Pieces, damaged: () => void): AsyncGenerator<string, void> {
  let encoding: Encoding | undefined
  let rest = new Uint8Array()
  try {
    for await (const piece of pieces) {
      encoding ??= encodingOf(piece)
      const text = rest.length > 0 ? joinBytes([rest, piece]) : piece
      const end = encoding.end(text)
      rest = text.slice(end)
      yield encoding.decoder.decode(text.subarray(0, end))
    }
  } catch (problem) {
    if ((problem as Failure).zipBomb) throw problem
    damaged()
  }
}

interface Encoding {
  decoder: TextDecoder
  /** Where a sign may begin that isn't there as a whole. */
  end: (text: Uint8Array) => number
}

const decoderFor = (name: string): TextDecoder => new TextDecoder(name, { ignoreBOM: true })

/** Parts are UTF-8, or UTF-16 with a mark at their beginning. */
function encodingOf([first, second]: Uint8Array): Encoding {
  if (first === 0xff && second === 0xfe) return { decoder: decoderFor('utf-16le'), end: endOfWide(1) }
  if (first === 0xfe && second === 0xff) return { decoder: decoderFor('utf-16be'), end: endOfWide(2) }
  return { decoder: decoderFor('utf-8'), end: endOfNarrow }
}

function endOfNarrow(text: Uint8Array): number {
  let at = text.length - 1
  while (at > text.length - 4 && ((text[at] ?? 0) & 0xc0) === 0x80) at--
  return (text[at] ?? 0) < 0x80 ? text.length : Math.max(at, 0)
}

/** The first half of a pair tells itself by its high byte. */
const endOfWide =
  (high: number) =>
  (text: Uint8Array): number => {
    const end = text.length & ~1
    return ((text[end - high] ?? 0) & 0xfc) === 0xd8 ? end - 2 : end
  }
