// Versions of a document name its pictures, and all of them share one copy: a report with photos would otherwise fill the
// device with its history.

import { type Parts, partsOf } from '../../workspace/store/large-parts'
import { hashStr } from '../../workspace/versions/content-hash'

/** Shorter ones are as light as their names. */
const PICTURE = / src="(data:image\/[^"]{2000,})"/g
const NAME = / data-kept="([^"]+)"/g

/** The markup with names in place of its pictures. */
export function namedPictures(html: string): { html: string; parts: Parts } {
  const parts = new Map<string, () => string>()
  const named = html.replace(PICTURE, (_, address: string) => {
    const name = `picture ${hashStr(address)}`
    parts.set(name, () => address)
    return ` data-kept="${name}"`
  })
  return { html: named, parts }
}

/** The markup with its pictures; versions of older days hold them themselves. */
export async function shownPictures(html: string, docId: string | undefined): Promise<string> {
  if (!docId || !html.includes(' data-kept="')) return html
  const pictures = await partsOf(docId)
  return html.replace(NAME, (named, name: string) => (pictures[name] ? ` src="${pictures[name]}"` : named))
}
