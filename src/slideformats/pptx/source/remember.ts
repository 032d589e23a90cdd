// Keeps the file that a deck was read from beside the deck, so that what nobody changes can go back as it was.

import { newMediaId, uid } from '../../../deck/ids'
import type { Deck } from '../../../deck/types'
import { base64InSteps } from '../../../office/pictures/pictures'
import { type Breath, inTurns } from '../../../shell/base/breath'
import { writeZip } from '../../../shell/zip/write'
import { looksPrint, sealOrigins } from './origins'

/** For decks whose file holds nothing but what the deck holds. */
export function forgetOrigins({ slides }: Deck): void {
  for (const slide of slides) for (const each of [slide, ...slide.els]) delete each.origin
}

/** `held` names the media of the deck that are a part of the file, byte for byte. */
export async function rememberSource(
  deck: Deck,
  parts: ReadonlyMap<string, Uint8Array>,
  held: ReadonlyMap<string, string>,
  breath: Breath,
): Promise<void> {
  const media = Object.fromEntries([...held].filter(([, id]) => Object.hasOwn(deck.media, id)))
  const own = [...parts].filter(([name]) => !Object.hasOwn(media, name))
  const id = newMediaId()
  const packed = await inTurns(base64InSteps(await writeZip(own)), breath)
  deck.media[id] = `data:application/zip;base64,${packed}`
  const key = uid()
  deck.source = { key, parts: id, media, looks: looksPrint(deck) }
  await inTurns(sealOrigins(deck, key), breath)
}
