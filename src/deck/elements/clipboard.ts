// Elements and slides on their way between decks, with the media that they show.
import { isRecord, mapOf } from '../../shell/safe/records'
import { mediaIdsOf } from '../cleaning/media-ids'
import { normalizeDeck } from '../cleaning/normalize'
import type { SlideElement } from '../elements'
import { newMediaId } from '../ids'
import type { Deck, DeckSize, Slide } from '../types'
import { fitSlides } from './resize-deck'

export type SlidesClip =
  | { kind: 'els'; data: SlideElement[]; media: Deck['media'] }
  | { kind: 'slide'; data: Slide; media: Deck['media']; size: DeckSize }
  | { kind: 'slides'; data: Slide[]; media: Deck['media']; size: DeckSize }

/** The entries of the deck's media that these slides, or holders of elements, show. */
function mediaOf(media: Deck['media'], holders: Parameters<typeof mediaIdsOf>[0]): Deck['media'] {
  return Object.fromEntries([...mediaIdsOf(holders)].flatMap(id => (media[id] ? [[id, media[id]]] : [])))
}

export const clipOfEls = (deck: Deck, els: readonly SlideElement[]): SlidesClip => ({
  kind: 'els',
  data: structuredClone([...els]),
  media: mediaOf(deck.media, [{ els: [...els] }]),
})

export function clipOfSlides(deck: Deck, slides: readonly Slide[]): SlidesClip {
  const media = mediaOf(deck.media, [...slides])
  const data = structuredClone([...slides])
  const [only, ...others] = data
  const { size } = deck
  return only && !others.length
    ? { kind: 'slide', data: only, media, size }
    : { kind: 'slides', data, media, size }
}

/** What a deck can hold: pictures as readers give them, films and sounds that browsers play. */
const MEDIA =
  /^data:(?:image\/(?:png|jpeg|gif|bmp|webp|svg\+xml)|video\/(?:mp4|webm|ogg|quicktime)|audio\/(?:mpeg|mp3|wav|x-wav|wave|ogg|mp4|x-m4a|aac))[;,]/i
const mediaEntries = mapOf(value => (typeof value === 'string' && MEDIA.test(value) ? value : undefined))

/** What lies on the clipboard may have been put there by anyone. Undefined when nothing usable is in it. */
export function cleanClip(found: unknown): SlidesClip | undefined {
  if (!isRecord(found)) return undefined
  const { kind, data } = found
  const holders =
    kind === 'slides' ? data : [kind === 'slide' ? data : { els: kind === 'els' ? data : [data] }]
  if (!Array.isArray(holders) || !holders.length || !holders.every(isRecord)) return undefined
  const { slides, media, size } = normalizeDeck({
    slides: holders,
    media: mediaEntries(found.media),
    size: found.size,
  })
  const [cleaned] = slides
  if (!cleaned) return undefined
  if (kind === 'slides') return { kind, data: slides, media, size }
  if (kind === 'slide') return { kind, data: cleaned, media, size }
  return cleaned.els.length ? { kind: 'els', data: cleaned.els, media } : undefined
}

/**
 * Puts the clip's media into the deck and gives its content, which names them as this deck does. Slides get the deck's
 * width.
 */
export function unpackClip<Clip extends SlidesClip>(deck: Deck, clip: Clip): Clip['data'] {
  const renamed = new Map<string, string>()
  for (const [id, data] of Object.entries(clip.media)) {
    const taken = Object.hasOwn(deck.media, id) && deck.media[id] !== data
    const own = taken ? newMediaId() : id
    if (taken) renamed.set(id, own)
    deck.media[own] = data
  }
  const own = structuredClone(clip)
  const holders = own.kind === 'els' ? [{ els: own.data }] : own.kind === 'slide' ? [own.data] : own.data
  for (const holder of holders) renameMedia(holder, renamed)
  if (own.kind !== 'els') fitSlides([own.data].flat(), own.size, deck.size)
  return own.data
}

function renameMedia(
  holder: { els: SlideElement[]; bgImg?: string },
  names: ReadonlyMap<string, string>,
): void {
  if (!names.size) return
  const renamed = (id: string): string => names.get(id) ?? id
  if (holder.bgImg) holder.bgImg = renamed(holder.bgImg)
  for (const el of holder.els) {
    if ((el.type === 'image' || el.type === 'media') && el.media) el.media = renamed(el.media)
    if (el.type === 'media' && el.poster) el.poster = renamed(el.poster)
    if ((el.type === 'text' || el.type === 'shape') && el.imgFill) el.imgFill = renamed(el.imgFill)
  }
}
