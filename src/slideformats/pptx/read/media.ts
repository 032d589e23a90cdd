// Pictures, sounds and films of the file on their way into the deck, each once.
import type { OfficePackage } from '../../../ooxml/package'
import { pictureType, toBase64 } from '../../../ooxml/pictures'
import { newMediaId } from '../../../slides/model/deck/ids'

export interface MediaStore {
  /** The media id of a part; undefined when it is missing, or a picture that browsers can't show. */
  picture(part: string | undefined): string | undefined
  film(part: string, type: string): string | undefined
  readonly entries: Record<string, string>
}

export function mediaStore(office: OfficePackage): MediaStore {
  const entries: Record<string, string> = {}
  const known = new Map<string, string | undefined>()
  const store = (part: string, typeOf: (bytes: Uint8Array) => string | undefined) => {
    if (known.has(part)) return known.get(part)
    const bytes = office.bytes(part)
    const type = bytes && typeOf(bytes)
    const id = type && newMediaId()
    if (bytes && id) entries[id] = `data:${type};base64,${toBase64(bytes)}`
    known.set(part, id)
    return id
  }
  return {
    entries,
    picture: part => part && store(part, bytes => shown(pictureType(bytes))),
    film: (part, type) => store(part, () => type),
  }
}

/** No browser but one shows TIFF. */
const shown = (type: string | undefined) => (type === 'image/tiff' ? undefined : type)
