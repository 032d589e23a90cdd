// Pictures, and the sounds and films that are shown as one.

import type { ImageElement, MediaElement } from '../../../../deck/elements'
import { uid } from '../../../../deck/ids'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, find, kid, kids, share } from '../../../../office/xml'
import { mediaTypeOf } from '../../media-types'
import type { Page } from '../page'
import { ancestorsOf } from '../templates'
import { pictureIn, readLine } from './fills'
import { elementPlace, placeOf } from './place'
import { propertiesOf, type Surroundings } from './shape'

const FILMS = ['a:videoFile', 'a:audioFile', 'a:quickTimeFile', 'a:wavAudioFile']

/** Where the picture stands. Some come in several forms, such as a PDF, with one at last that everybody can show. */
export function pictureFill<Kind extends XmlElement>(shape: Kind): Kind | undefined {
  // A fill directly in the shape wins. Of the alternatives the fallback is taken before the
  // choice.
  const forms = kid(shape, 'mc:AlternateContent')
  return kid(shape, 'p:blipFill') ?? kid(kid(forms, 'mc:Fallback') ?? kid(forms, 'mc:Choice'), 'p:blipFill')
}

/** "unknown" for a picture that can't be shown. */
export function readPicture(
  shape: XmlElement,
  { carry }: Surroundings,
  page: Page,
): ImageElement | MediaElement | 'unknown' | undefined {
  // A picture in a place is read only when the page has a template, as with shapes in `readShape`.
  const place = find(kid(shape, 'p:nvPicPr'), 'p:ph')
  if (place && !page.template) return undefined
  // The shape itself comes first, then what it takes after, so the first frame found is the
  // nearest one. Without a frame there is nowhere to put the picture, and nothing is returned.
  const looks = [shape, ...ancestorsOf(place, page.template)].map(propertiesOf)
  const frame = looks.map(look => kid(look, 'a:xfrm')).find(Boolean)
  if (!frame) return undefined
  // `carry` works in EMU and must run before `elementPlace`, which scales to px and rounds.
  const box = { id: uid(), ...elementPlace(carry(placeOf(frame)), page.source) }
  const fill = pictureFill(shape) ?? kid(propertiesOf(shape), 'a:blipFill')
  const picture = fill && pictureIn(fill, page, page.links)
  // Films are settled before the check for a picture: a film without a picture that can be read is
  // still a film, only without a poster, while a still picture becomes "unknown".
  const film = readFilm(shape, page)
  if (film) return { ...box, ...film, ...(picture && { poster: picture }) }
  if (!picture) return 'unknown'

  const look = propertiesOf(shape)
  const blip = find(fill, 'a:blip')
  const cut = kid(fill, 'a:srcRect')
  // In the order left, top, right, bottom. A side that isn't given counts as 0, and four zeros
  // leave `crop` out.
  const crop = ['l', 't', 'r', 'b'].map(side => Math.round((share(cut, side) ?? 0) * 10_000) / 10_000)
  const shapeName = attr(kid(look, 'a:prstGeom'), 'prst')
  const tone = kid(blip, 'a:lum')
  // Shares become whole percents, 0.2 to 20; those that round to 0 are left out below.
  const [bright, contrast] = ['bright', 'contrast'].map(name => Math.round(100 * (share(tone, name) ?? 0)))
  const opacity = share(kid(blip, 'a:alphaModFix'), 'amt')
  return {
    ...box,
    type: 'image',
    media: picture,
    ...(crop.some(Boolean) && { crop: crop as [number, number, number, number] }),
    ...(shapeName && shapeName !== 'rect' && { mask: shapeName }),
    ...(kid(blip, 'a:grayscl') && { gray: true }),
    ...(bright && { bright }),
    ...(contrast && { contrast }),
    ...(opacity !== undefined && opacity < 1 && { fa: Math.round(opacity * 100) / 100 }),
    ...readLine(kid(look, 'a:ln'), kid(shape, 'p:style'), page),
  }
}

function readFilm(
  shape: XmlElement,
  { links, source }: Page,
): Omit<MediaElement, 'id' | 'x' | 'y' | 'w' | 'h'> | undefined {
  const properties = kid(kid(shape, 'p:nvPicPr'), 'p:nvPr')
  const file = kids(properties).find(({ nodeName }) => FILMS.includes(nodeName))
  // Searched in any namespace and at any depth, since this element stands deeper than the direct
  // children that `FILMS` is compared with.
  const embedded = [...(properties?.getElementsByTagNameNS('*', 'media') ?? [])][0]
  if (!file && !embedded) return undefined
  // The embedded medium goes before the link of the older element, which is used when the first
  // leads nowhere.
  const link =
    links.get(attr(embedded, 'r:embed') ?? '') ??
    links.get(attr(file, 'r:link') ?? attr(file, 'r:embed') ?? '')
  const isSound = file?.nodeName === 'a:audioFile' || file?.nodeName === 'a:wavAudioFile'
  // The ending of the target decides the type. If it isn't known, the kind of element does, with
  // MP3 for sounds and MP4 for the rest.
  const known = link && mediaTypeOf(link.target.slice(link.target.lastIndexOf('.') + 1))
  const mime = known ?? (isSound ? 'audio/mpeg' : 'video/mp4')
  // An external target isn't loaded: `media` is null then and `url` holds the address.
  const media = link && !link.external ? source.media.film(link.target, mime) : undefined
  return {
    type: 'media',
    mime,
    kind: isSound || mime.startsWith('audio') ? 'audio' : 'video',
    ...(media ? { media } : { media: null }),
    ...(link?.external && { url: link.target }),
  }
}
