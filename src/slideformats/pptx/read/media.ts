// Pictures, sounds and films of the file on their way into the deck, each once.

import { newMediaId } from '../../../deck/ids'
import type { OfficePackage } from '../../../office/package/package'
import { toBase64 } from '../../../office/pictures/pictures'
import { type ShownPicture, shownPicture } from '../../../office/pictures/shown-pictures'

export interface MediaStore {
  /** The media id of a part; undefined when it is missing, or a picture that browsers can't show. */
  picture(part: string | undefined): string | undefined
  film(part: string, type: string): string | undefined
  /** Takes over what was made of other pictures. */
  keep(address: string): string
  readonly entries: Record<string, string>
  /** The media ids of the parts that are shown as they are. */
  readonly held: ReadonlyMap<string, string>
}

export function mediaStore(office: OfficePackage): MediaStore {
  const entries: Record<string, string> = {}
  const held = new Map<string, string>()
  const known = new Map<string, string | undefined>()
  const store = (part: string, read: (bytes: Uint8Array) => ShownPicture | undefined) => {
    if (known.has(part)) return known.get(part)
    const bytes = office.bytes(part)
    const shown = bytes && read(bytes)
    const id = shown && newMediaId()
    if (id) {
      // One text from the start: who looks at pieces in a row has to copy them first, all pictures at once.
      entries[id] = [`data:${shown.type};base64,`, toBase64(shown.data)].join('')
      if (shown.data === bytes) held.set(part, id)
    }
    known.set(part, id)
    return id
  }
  return {
    entries,
    held,
    keep(address) {
      const id = known.get(address) ?? newMediaId()
      known.set(address, id)
      entries[id] = address
      return id
    },
    picture: part => part && store(part, withoutTiff),
    film: (part, type) => store(part, data => ({ type, data })),
  }
}

/** For files whose pictures the deck holds already: nothing is taken over, only named. */
export const namedMedia = (nameOf: (part: string) => string): MediaStore => ({
  entries: {},
  held: new Map(),
  keep: address => address,
  picture: part => part && nameOf(part),
  film: nameOf,
})

/** No browser but one shows TIFF. */
function withoutTiff(bytes: Uint8Array): ShownPicture | undefined {
  const shown = shownPicture(bytes)
  return shown?.type === 'image/tiff' ? undefined : shown
}
