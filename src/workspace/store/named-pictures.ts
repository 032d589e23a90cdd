// The pictures of a text stand beside its record and its versions, which only name them: each is stored once, however often
// the text is, and all versions share one copy.
import { hashStr } from './content-hash'

/** Shorter ones are as light as their names. */
const PICTURE = / src="(data:image\/[^"]{2000,})"/g
const NAME = / data-kept="(picture [^"]+)"/g

/** The markup with names in place of its pictures, and the pictures by their names. */
export function namedPictures(html: string): { html: string; parts: ReadonlyMap<string, () => string> } {
  const parts = new Map<string, () => string>()
  if (!html.includes(' src="data:image/')) return { html, parts }
  const named = html.replace(PICTURE, (_, address: string) => {
    const name = `picture ${hashStr(address)}`
    parts.set(name, () => address)
    return ` data-kept="${name}"`
  })
  return { html: named, parts }
}

export const namesPictures = (html: string | undefined): boolean =>
  html?.includes(' data-kept="picture ') === true

export const namesIn = (html: string): string[] => Array.from(html.matchAll(NAME), ([, name = '']) => name)

/** The markup with its pictures; of those that aren't there the name stays. */
export const withPictures = (html: string, pictures: Readonly<Record<string, string>>): string =>
  namesPictures(html)
    ? html.replace(NAME, (named, name: string) => (pictures[name] ? ` src="${pictures[name]}"` : named))
    : html
