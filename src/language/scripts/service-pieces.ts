// The text service takes short texts only. Long ones are cut at sentence ends, short ones travel together.

/**
 * Cuts a text after sentences, and a sentence that is too long after words. Joined, the pieces are the text;
 * only a single word may be longer than the maximum.
 */
export function cutPieces(text: string, max: number): string[] {
  const pieces: string[] = []
  let piece = ''
  const add = (part: string) => {
    if (piece && piece.length + part.length > max) {
      pieces.push(piece)
      piece = ''
    }
    piece += part
  }
  for (const sentence of text.match(/[^.!?\n]*[.!?\n]|[^.!?\n]+$/g) ?? [])
    if (sentence.length > max) for (const word of sentence.match(/\S*\s|\S+$/g) ?? []) add(word)
    else add(sentence)
  if (piece) pieces.push(piece)
  return pieces
}

/** A text without the white space around it, and how to put that back. */
export interface Trimmed {
  readonly core: string
  readonly restore: (core: string) => string
}

export function trimmed(text: string): Trimmed {
  const core = text.trim()
  const start = text.indexOf(core)
  const before = text.slice(0, start)
  const after = text.slice(start + core.length)
  return { core, restore: converted => before + converted + after }
}

/** Groups texts whose lengths, with `extra` for each, stay within the maximum; a longer one goes alone. */
export function inBatches<T>(
  items: readonly T[],
  lengthOf: (item: T) => number,
  max: number,
  extra: number,
): T[][] {
  const batches: T[][] = []
  let batch: T[] = []
  let length = 0
  const close = () => {
    if (batch.length > 0) batches.push(batch)
    batch = []
    length = 0
  }
  for (const item of items) {
    const own = lengthOf(item)
    if (own > max || length + own + extra > max) close()
    batch.push(item)
    length += own + extra
    if (own > max) close()
  }
  close()
  return batches
}
