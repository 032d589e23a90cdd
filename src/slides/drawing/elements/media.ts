// Films and sounds: players in the show, a picture with a sign everywhere else.

import type { MediaElement } from '../../../deck/elements'
import type { Deck } from '../../../deck/types'
import { fromBase64 } from '../../../office/pictures/pictures'
import { h } from '../../../shell/base/dom'
import type { Drawing } from '../drawing'
import { pictureCss } from '../paint'

const badge = (drawing: string): string => `<svg class="badge" viewBox="0 0 48 48">${drawing}</svg>`
const playBadge = badge(
  '<circle cx="24" cy="24" r="22" fill="#000" fill-opacity=".55"/><path d="M19 14.5 34 24 19 33.5Z" fill="#fff"/>',
)
const audioBadge = badge(
  `<rect x="2" y="2" width="44" height="44" rx="10" fill="#000" fill-opacity=".55"/>
  <path d="M12 20v8h5l8 6.5v-21L17 20Z" fill="#fff"/>
  <path d="M29.5 19a7 7 0 0 1 0 10M33.5 14.5a13.4 13.4 0 0 1 0 19" fill="none" stroke="#fff" stroke-width="2.4" stroke-linecap="round"/>`,
)

export function mediaContent(el: MediaElement, { media, mode }: Drawing): HTMLElement[] {
  const audio = el.kind === 'audio'
  const sign = h('div', { class: 'sign', html: audio ? audioBadge : playBadge })
  const poster = el.poster && media[el.poster]
  const address = mode === 'show' ? mediaUrl(media, el.media) : ''
  if (address) {
    const player = h(audio ? 'audio' : 'video', {
      src: address,
      controls: true,
      preload: 'metadata',
      playsinline: true,
      poster: !audio && poster,
    })
    return audio ? [sign, player] : [player]
  }
  const still =
    !audio && poster
      ? h('div', { class: 'poster', style: { backgroundImage: pictureCss(poster) } })
      : undefined
  return still ? [still, sign] : [sign]
}

/** Addresses made so far, by media id. Decoding a film takes long, so each is made once for the life of the page. */
const addresses = new Map<string, { data: string; address: string }>()

/** An address to load a media entry from; empty when there is none. */
export function mediaUrl(media: Deck['media'], id: string | null | undefined): string {
  const data = id ? media[id] : undefined
  if (!id || !data) return ''
  const [, type] = /^data:((?:video|audio)\/[^;,]+);base64,/.exec(data.slice(0, 200)) ?? []
  if (!type) return data
  const known = addresses.get(id)
  if (known?.data === data) return known.address
  const address = objectAddress(data, type)
  addresses.set(id, { data, address })
  return address
}

function objectAddress(data: string, type: string): string {
  try {
    return URL.createObjectURL(new Blob([fromBase64(data.slice(data.indexOf(',') + 1))], { type }))
  } catch {
    // What can't be decoded here, the player may still understand.
    return data
  }
}
