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

/** The last markup with pictures: its record and its version are stored one after the other. */
let last: { from: string; named: Named } | undefined

/** The markup with names in place of its pictures, and the pictures by their names. */
export function namedPictures(html: string): Named {
  if (!html.includes(PICTURE)) return { html, parts: new Map() }
  if (last?.from !== html) last = { from: html, named: named(html) }
  return last.named
}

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
