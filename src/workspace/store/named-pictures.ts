// The pictures of a text stand beside its record and its versions, which only name them: each is stored once, however often
// the text is, and all versions share one copy.
import { hashStr } from './content-hash'

const PICTURE = ' src="data:image/'
/** Shorter ones are as light as their names. */
const LIGHT = 2000
const NAME = / data-kept="(picture [^"]+)"/g

interface Named {
  html: string
  parts: ReadonlyMap<string, () => string>
}

/** The last markup: its record and its version are stored one after the other. */
let last: { from: string; named: Named; pieces?: readonly string[] } | undefined
/** Pieces of it with pictures. */
let known: ReadonlyMap<string, Named> = new Map()

/** The markup with names in place of its pictures, and the pictures by their names. */
export function namedPictures(html: string): Named {
  if (last?.from !== html) last = { from: html, named: named(html) }
  return last.named
}

/**
 * Markup of which only some pieces change from one time to the next: the pictures of the others needn't be named again. The
 * engine writes the whole into one place when somebody reads it, and nobody does who only asks for its named form.
 */
export function joinedMarkup(pieces: readonly string[]): string {
  if (last?.pieces && isSame(last.pieces, pieces)) return last.from
  const before = known
  const now = new Map<string, Named>()
  const parts = new Map<string, () => string>()
  const texts = pieces.map(piece => {
    if (!piece.includes(PICTURE)) return piece
    const own = before.get(piece) ?? named(piece)
    now.set(piece, own)
    for (const [name, address] of own.parts) parts.set(name, address)
    return own.html
  })
  known = now
  const from = chained(pieces)
  last = { from, named: { html: parts.size > 0 ? chained(texts) : from, parts }, pieces }
  return from
}

const chained = (pieces: readonly string[]): string => pieces.reduce((whole, piece) => whole + piece, '')

const isSame = (before: readonly string[], now: readonly string[]): boolean =>
  before.length === now.length && before.every((piece, at) => piece === now[at])

/** Looks for the ends only: pictures are nearly all of the markup. */
function named(html: string): Named {
  const parts = new Map<string, () => string>()
  const pieces: string[] = []
  let told = 0
  for (let at = html.indexOf(PICTURE); at >= 0; at = html.indexOf(PICTURE, at + 1)) {
    const start = at + ' src="'.length
    const end = html.indexOf('"', start)
    if (end - at - PICTURE.length < LIGHT) continue
    const address = html.slice(start, end)
    const name = `picture ${hashStr(address)}`
    parts.set(name, () => address)
    pieces.push(html.slice(told, at), ` data-kept="${name}"`)
    told = end + 1
    at = end
  }
  return { html: pieces.join('') + html.slice(told), parts }
}

export const namesPictures = (html: string | undefined): boolean =>
  html?.includes(' data-kept="picture ') === true

export const namesIn = (html: string): string[] => Array.from(html.matchAll(NAME), ([, name = '']) => name)

/** The markup with its pictures; of those that aren't there the name stays. */
export const withPictures = (html: string, pictures: Readonly<Record<string, string>>): string =>
  namesPictures(html)
    ? html.replace(NAME, (named, name: string) => (pictures[name] ? ` src="${pictures[name]}"` : named))
    : html
