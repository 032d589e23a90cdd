// Keeps the file that a deck was read from beside the deck, so that what nobody changes can go back as it was.

import { newMediaId, uid } from '../../../deck/ids'
import type { Deck } from '../../../deck/types'
import { base64InSteps } from '../../../office/pictures/pictures'
import { type Breath, inTurns } from '../../../shell/base/breath'
import { openZip } from '../../../shell/zip/read'
import { writeZip } from '../../../shell/zip/write'
import { looksPrint, sealOrigins } from './origins'

/** For decks whose file holds nothing but what the deck holds. */
export function forgetOrigins({ slides }: Deck): void {
  for (const slide of slides) for (const each of [slide, ...slide.els]) delete each.origin
}

/**
 * `file` is what the parts were unpacked from; `held` names the media of the deck that are a part of it, byte for byte.
 */
export async function rememberSource(
  deck: Deck,
  file: Uint8Array | ArrayBuffer,
  parts: ReadonlyMap<string, Uint8Array>,
  held: ReadonlyMap<string, string>,
  breath: Breath,
): Promise<void> {
  const media = Object.fromEntries([...held].filter(([, id]) => Object.hasOwn(deck.media, id)))
  const archive = openZip(file)
  const own = [...parts]
    .filter(([name]) => !Object.hasOwn(media, name))
    .map(([name, content]) => {
      // To pack hundreds of parts once more takes longer than to read them.
      const packed = archive?.packed(name)
      return [name, packed?.size === content.length ? packed : content] as const
    })
  const id = newMediaId()
  const packed = await inTurns(base64InSteps(await writeZip(own)), breath)
  deck.media[id] = `data:application/zip;base64,${packed}`
  const key = uid()
  deck.source = { key, parts: id, media, looks: looksPrint(deck) }
  await inTurns(sealOrigins(deck, key), breath)
}
