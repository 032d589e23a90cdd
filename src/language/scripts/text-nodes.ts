// Conversion of a formatted text. Words are converted whole, also where formatting splits them over several
// text nodes, and each letter of the result goes to the node in which its source letter began: of "Toshk"
// and a bold "entda" come "Тошк" and a bold "ентда". While a service is asked, the user may type on; a
// paragraph that changed meanwhile is left as it is, unless only further words came behind it.
import { type Conversion, type Converted, convertLocally, convertTogether, type Target } from './convert'

/** A stretch of a text node that is to be converted. */
export interface TextPiece {
  readonly node: Text
  readonly start: number
  readonly end: number
}

export interface ConvertedText extends Omit<Converted, 'texts'> {
  /**
   * Writes the result into the nodes and tells how many paragraphs had changed meanwhile and were left. `put` may write
   * a piece in a way of its own; it gets them from the last to the first.
   */
  write(put?: (piece: TextPiece, text: string) => void): number
}

/**
 * Whether a text still says what it said, with nothing but further words behind it. A letter typed right behind it belongs
 * to its last word. The browser writes a space in another way once something follows.
 */
export function stillSays(now: string, before: string): boolean {
  const [is, was] = [now, before].map(text => text.replaceAll('\u00a0', ' ')) as [string, string]
  return is === was || (is.startsWith(was) && /\s/.test(is.slice(was.length - 1, was.length + 1)))
}

const textOf = ({ node, start, end }: TextPiece) => node.data.slice(start, end)

export interface NodeConversion extends Conversion {
  /** In which rows of texts a paragraph stands, the closest first: these tell the language of short ones. */
  readonly near?: (pieces: readonly TextPiece[]) => readonly string[]
}

/** Converts paragraphs, each given as its pieces in reading order. Nothing is written before `write`. */
export async function convertTextNodes(
  paragraphs: readonly (readonly TextPiece[])[],
  target: Target,
  { near, ...how }: NodeConversion = {},
): Promise<ConvertedText> {
  const sent = paragraphs.map(pieces => pieces.map(textOf))
  const nodes = new Map(paragraphs.flat().map(({ node }) => [node, node.data]))
  const { texts, ...about } = await convertTogether(
    paragraphs.map((pieces, at) => ({ text: (sent[at] ?? []).join(''), near: near?.(pieces) ?? [] })),
    target,
    how,
  )
  return {
    ...about,
    write(put = ({ node, start, end }, text) => node.replaceData(start, end - start, text)) {
      const unchanged = paragraphs.map(pieces =>
        pieces.every(({ node }) => node.isConnected && stillSays(node.data, nodes.get(node) ?? '')),
      )
      for (const [index, pieces] of [...paragraphs.entries()].reverse()) {
        const before = sent[index] ?? []
        if (unchanged[index]) writePieces(pieces, before, distribute(before, texts[index] ?? '', target), put)
      }
      return unchanged.filter(same => !same).length
    },
  }
}

/** From the last piece to the first, so that the places of earlier ones in the same node still hold. */
function writePieces(
  pieces: readonly TextPiece[],
  before: readonly string[],
  after: readonly string[],
  put: (piece: TextPiece, text: string) => void,
): void {
  for (let at = pieces.length - 1; at >= 0; at--) {
    const piece = pieces[at]
    const text = after[at] ?? ''
    if (!piece || text === before[at]) continue
    const hasOther = text.endsWith('\u00a0') && piece.node.data[piece.end - 1] === ' '
    put(piece, hasOther ? `${text.slice(0, -1)} ` : text)
  }
}

interface Word {
  readonly text: string
  readonly start: number
  readonly end: number
}

/** Dates have a hyphen or a space, as their script wants it. */
const wordsOf = (text: string): Word[] =>
  [...text.matchAll(/[^\s\u2011-]+/g)].map(({ 0: word, index }) => ({
    text: word,
    start: index,
    end: index + word.length,
  }))

/** Splits a converted text at the places that correspond to the ends of its source's parts. */
export function distribute(parts: readonly string[], converted: string, target: Target): string[] {
  if (parts.length < 2) return [converted]
  const source = parts.join('')
  const from = wordsOf(source)
  const to = wordsOf(converted)
  let word = 0
  let end = 0
  let done = 0

  /** The place in the converted text that corresponds to `end`. */
  const place = () => {
    while ((from[word]?.end ?? Infinity) <= end) word++
    const [old, now] = [from[word], to[word]]
    if (old && now && old.start < end) {
      const before = old.text.slice(0, end - old.start)
      const letters = now.text.startsWith(before) ? before.length : convertLocally(before, target).length
      return now.start + Math.min(letters, now.text.length)
    }
    const space = end - (from[word - 1]?.end ?? 0)
    return Math.min((to[word - 1]?.end ?? 0) + space, now?.start ?? converted.length)
  }

  return parts.map((part, index) => {
    end += part.length
    const start = done
    done = index < parts.length - 1 ? Math.max(done, place()) : converted.length
    return converted.slice(start, done)
  })
}
