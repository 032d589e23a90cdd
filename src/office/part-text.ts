// The text of a part of an Office file. Even decoding takes a weak phone half a second when the part is long.
import { atOnce } from '../shell/base/breath'

/** So many bytes are decoded at a time. */
const PIECE = 1 << 18

export const textOfPart = (content: Uint8Array): string => atOnce(textInSteps(content))

export function* textInSteps(content: Uint8Array): Generator<void, string> {
  const decoder = decoderOf(content)
  const pieces: string[] = []
  let at = 0
  for (; at + PIECE < content.length; at += PIECE) {
    pieces.push(decoder.decode(content.subarray(at, at + PIECE), { stream: true }))
    yield
  }
  // Joined in one go: whoever searches a text that was put together later copies all of it once more.
  pieces.push(decoder.decode(content.subarray(at)))
  return pieces.join('')
}

/** Parts are UTF-8, or UTF-16 with a mark at their beginning. */
function decoderOf([first, second]: Uint8Array): TextDecoder {
  if (first === 0xff && second === 0xfe) return new TextDecoder('utf-16le')
  if (first === 0xfe && second === 0xff) return new TextDecoder('utf-16be')
  return new TextDecoder()
}
