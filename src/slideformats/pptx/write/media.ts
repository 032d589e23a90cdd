// Pictures, sounds and films of a deck as files of the package. Each is decoded once, however many slides show it.

import { mediaIdsOf } from '../../../deck/cleaning/media-ids'
import type { Deck } from '../../../deck/types'
import { bytesOf, storedPicture } from '../../../office/pictures/stored-pictures'
import { endingOf } from '../media-types'
import type { SourceFile } from '../source/open-source'

export interface StoredMedia {
  readonly part: string
  readonly data: Uint8Array
  /** Pictures tell it by their ending. */
  readonly type?: string
}

/** Drawings without pixels are stored so wide at least: as wide as a slide. */
const LEAST_WIDTH = 1280

/** What can't be had is missing, and told. */
export async function storedMedia(
  { slides, master, media, source }: Deck,
  file: SourceFile | undefined,
  nameOf: (part: string) => string,
  onMissing: (id: string) => void,
): Promise<Map<string, StoredMedia>> {
  const stored = new Map<string, StoredMedia>()
  if (file)
    for (const [part, id] of Object.entries(source?.media ?? {})) {
      const data = file.office.bytes(part)
      if (data) stored.set(id, { part, data, type: file.typeOf(part) })
    }
  for (const id of mediaIdsOf([...slides, ...(master ? [master] : [])])) {
    const address = Object.hasOwn(media, id) ? media[id] : undefined
    if (!address || stored.has(id)) continue
    try {
      const { part, ...medium } = await storedAs(address)
      stored.set(id, { ...medium, part: nameOf(part) })
    } catch {
      onMissing(id)
    }
  }
  return stored
}

async function storedAs(address: string): Promise<StoredMedia> {
  const [, type = ''] = /^data:((?:video|audio)\/[\w.+-]+)[;,]/i.exec(address.slice(0, 200)) ?? []
  if (type) {
    const ending = endingOf(type.toLowerCase())
    return {
      part: `ppt/media/media1.${ending}`,
      data: await bytesOf(address),
      type: type.toLowerCase(),
    }
  }
  const { data, ending } = await storedPicture(address, LEAST_WIDTH)
  return { part: `ppt/media/image1.${ending}`, data }
}

/** One black pixel: the picture of films that have none. */
const POSTER = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mNgYGAAAAAEAAHI6uv5AAAAAElFTkSuQmCC'
export const POSTER_ID = '_poster'
export const defaultPoster = (): StoredMedia => ({
  part: 'ppt/media/poster.png',
  data: Uint8Array.from(atob(POSTER), sign => sign.charCodeAt(0)),
})
