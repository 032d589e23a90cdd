// Zeros or ones that an unreadable spot has left in a PDF file. The library mends what it can and leaves out the rest, often
// without a word: a letter of a font, a strip of a picture. A sound file has such rows only behind its end and in streams:
// in those that aren't packed, and in packed pictures with large areas of one colour.
import { type Hole, holesIn, ONES, SECTOR, ZEROS } from '../../../office/binary/holes'
import { findLastText, findText, hasText, textOf } from '../../crypt/syntax'

/** Whether anything of the file is gone. What can't be told is taken for sound. */
export async function hasHoles(bytes: Uint8Array, isProtected: boolean): Promise<boolean> {
  for (const hole of holesIn(bytes, SECTOR)) if (await isDamage(bytes, hole, isProtected)) return true
  return false
}

const [STREAM, END] = ['stream', 'endstream']
/** In bytes; no description of a stream is longer. */
const DESCRIPTION = 4096

async function isDamage(bytes: Uint8Array, { from, to }: Hole, isProtected: boolean): Promise<boolean> {
  const word = findLastText(bytes, STREAM, from)
  const isOutside = word < 0 || hasText(bytes, END, word - 3)
  if (isOutside) return to < bytes.length || !/%%EOF\s*$/.test(textOf(bytes, Math.max(0, from - 32), from))
  // What is encrypted looks like chance.
  if (isProtected) return true
  const description = textOf(bytes, Math.max(findLastText(bytes, 'obj', word), word - DESCRIPTION), word)
  const start = word + STREAM.length + (bytes[word + STREAM.length] === CR ? 2 : 1)
  const end = findText(bytes, END, to)
  const length = Number(/\/Length\s+(\d+)\b(?!\s+\d+\s+R)/.exec(description)?.[1] ?? bytes.length)
  const content = bytes.subarray(start, Math.min(start + length, end))
  const filter = /\/Filter\s*\[?\s*\/(\w+)/.exec(description)?.[1] ?? ''
  return !((await MAY_HOLD[filter]?.(content, bytes[from])) ?? true)
}

const CR = 13

/** Where a stream doesn't say how long it is, the end of a line of one or two signs may stand behind it. */
const isWhole = async (content: Uint8Array): Promise<boolean> =>
  (await endsWithSum(content)) ||
  (await endsWithSum(content.subarray(0, -1))) ||
  (await endsWithSum(content.subarray(0, -2)))

/** Packed data ends with a sum of what it was, which the platform compares. */
async function endsWithSum(packed: Uint8Array): Promise<boolean> {
  try {
    const content = new Blob([packed.slice()]).stream().pipeThrough(new DecompressionStream('deflate'))
    await content.pipeTo(new WritableStream())
    return true
  } catch {
    return false
  }
}

/** By their filters: whether what is packed may have a row of such bytes. */
const MAY_HOLD: Readonly<
  Record<string, (content: Uint8Array, byte: number | undefined) => boolean | Promise<boolean>>
> = {
  FlateDecode: isWhole,
  DCTDecode: (picture, byte) => byte === ZEROS && mayHoldZeros(picture),
  // A white line is a single one.
  CCITTFaxDecode: (_, byte) => byte === ONES,
  JBIG2Decode: () => false,
  JPXDecode: () => false,
}

const [TABLES, SCAN] = [0xc4, 0xda]

/**
 * Whether the shortest code of a JPEG, which is made of zeros, says that the rest of a square has one colour. In the tables
 * that most programs use it says something else.
 */
function mayHoldZeros(picture: Uint8Array): boolean {
  const byte = (at: number): number => picture[at] ?? 0
  for (
    let at = 2;
    at < picture.length && byte(at + 1) !== SCAN;
    at += 2 + byte(at + 2) * 256 + byte(at + 3)
  ) {
    if (byte(at + 1) !== TABLES) continue
    const end = at + 2 + byte(at + 2) * 256 + byte(at + 3)
    for (let table = at + 4; table < end; ) {
      const codes = picture.subarray(table + 1, table + 17).reduce((sum, count) => sum + count, 0)
      if (byte(table) >> 4 === 1 && byte(table + 17) === 0) return true
      table += 17 + codes
    }
  }
  return false
}
