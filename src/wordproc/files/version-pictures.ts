// Versions of a document name its pictures, as its record does.
import { partsOf } from '../../workspace/store/large-parts'
import { namesPictures, withPictures } from '../../workspace/store/named-pictures'

/** The markup with its pictures; versions of older days hold them themselves. */
export const shownPictures = async (html: string, docId: string | undefined): Promise<string> =>
  docId && namesPictures(html) ? withPictures(html, await partsOf(docId)) : html
