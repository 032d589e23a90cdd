// Reads an OpenDocument presentation, packed or as one XML file. Such files aren't written: their decks go to files of
// their own.

import { normalizeDeck } from '../../deck/cleaning/normalize'
import type { SlideElement } from '../../deck/elements'
import { cloneEls } from '../../deck/elements/copies'
import { newMediaId, uid } from '../../deck/ids'
import { dims, sizeOf } from '../../deck/size'
import { themeOf } from '../../deck/themes/theme-of'
import type { Slide } from '../../deck/types'
import { openDocument } from '../../office/open-document/source'
import { type Properties, readStyles } from '../../office/open-document/styles'
import { attr, deep, kid, kids, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { noLosses } from '../losses'
import type { ReadPresentation } from '../read-result'
import { opaque } from '../see-through'
import { readElements } from './elements'
import { fillOf } from './looks'
import type { Odp } from './page'

/** 28 cm × 15.75 cm, in pt. */
const USUAL_PAGE = [793.7, 446.5] as const

/**
 * Works in three stages: it settles the page size and the looks that all slides share, turns each
 * page into a slide, then passes the whole to normalizeDeck. The page size has to come first,
 * because the scales in slidesOf are worked out from it and every element is read through them.
 */
export async function readOdp(data: Uint8Array | ArrayBuffer): Promise<ReadPresentation> {
  const file = await openDocument(data)
  // Where there is no separate part for styles, masters and page layouts are looked for in the
  // content itself.
  const common = file.styles ?? file.content
  const pages = kids(kid(kid(file.content, 'body'), 'presentation'), 'page')
  const masters = new Map(deep(common, 'master-page').map(master => [attr(master, 'name') ?? '', master]))
  // One deck has one size, so the master of the first page decides it for all pages.
  const layout = layoutOf(common, masters.get(attr(pages[0], 'master-page-name') ?? ''))
  // A width of 0 falls back as well, not just a missing one, since the scales below divide by it.
  const width = points(attr(layout, 'page-width')) || USUAL_PAGE[0]
  const height = points(attr(layout, 'page-height')) || USUAL_PAGE[1]
  const size = sizeOf(width, height)
  const [deckWidth, deckHeight] = dims({ size })
  const media: Record<string, string> = {}
  // Ids by address: a picture that several slides or masters use is stored in media once.
  const known = new Map<string, string>()
  // Spread into both odp and inMasters below, which copies references. Losses counted and pictures
  // stored through either therefore land in the same objects, so change these in place and don't
  // replace them.
  const slidesOf = {
    file,
    across: deckWidth / width,
    down: deckHeight / height,
    scale: (deckHeight / height) * 0.75,
    theme: themeOf({ theme: 'oddiy' }),
    losses: noLosses(),
    looks: new Map(
      ['gradient', 'opacity', 'fill-image', 'hatch', 'stroke-dash'].flatMap(kind =>
        deep(common, kind).map((look): [string, XmlElement] => [`${kind} ${attr(look, 'name')}`, look]),
      ),
    ),
    store(address: string) {
      const id = known.get(address) ?? newMediaId()
      known.set(address, id)
      media[id] = address
      return id
    },
  }
  const odp: Odp = { ...slidesOf, styles: readStyles([file.styles, file.content]) }
  // Masters resolve their style names without the styles of the content, so that one of the same
  // name there can't change how a master looks.
  const inMasters: Odp = { ...slidesOf, styles: readStyles([common]) }

  const decorations = new Map<string, SlideElement[]>()
  /** What a master draws, with the foot lines that a page wants. Most pages want the same. */
  function sharedBy(master: XmlElement | undefined, page: XmlElement, look: Properties): SlideElement[] {
    if (!master) return []
    // Only an explicit "true" shows a place; a page that says nothing of it gets none.
    const places = Object.keys(FOOT).filter(place => look[`display-${place}`] === 'true')
    const texts = new Map(
      Object.entries(FOOT).map(([place, field]) => [field, declared(file.content, page, place)]),
    )
    // Places and texts are part of the key because two pages with one master may differ in them:
    // footers "A" and "B" make two entries. Page numbers need no entry each, as their runs are
    // marked as a field.
    const key = JSON.stringify([attr(master, 'name'), places, ...texts])
    const known = decorations.get(key)
    const els: SlideElement[] =
      known ??
      readElements(master, { ...inMasters, fields: texts }, place => places.includes(place)).map(el => ({
        ...el,
        deco: true,
      }))
    // The stored array is handed out again for later pages, so callers must copy its elements
    // before they change them.
    decorations.set(key, els)
    return els
  }

  const slides = pages.map((page): Slide => {
    slidesOf.losses.comments += deep(page, 'annotation').length
    // A page counts once, however many effects it has.
    if (MOTIONS.some(name => deep(kid(page, 'par'), name).length > 0)) slidesOf.losses.moving++
    const master = masters.get(attr(page, 'master-page-name') ?? '')
    const look = odp.styles.resolve('drawing-page', 'drawing-page', attr(page, 'style-name'))
    const under = inMasters.styles.resolve('drawing-page', 'drawing-page', attr(master, 'style-name'))
    // Here silence means yes: only an explicit "false" hides what the master draws.
    const shared = look['background-objects-visible'] === 'false' ? [] : sharedBy(master, page, look)
    const area = { w: deckWidth, h: deckHeight }
    // The page's own fill comes first. Without one, "background-visible" set to "false" leaves no
    // ground at all, and otherwise the master's fill shows, resolved with the master's styles.
    const own = fillOf(look, odp, area)
    const ground = own?.fill
      ? own
      : look['background-visible'] === 'false'
        ? undefined
        : fillOf(under, inMasters, area)
    // A picture goes to bgImg and leaves bg null; a gradient comes before a plain fill. The mark
    // bgFile or bgDeco tells whether the ground is the page's own or its master's. What the master
    // draws precedes the page's elements, and is cloned because the cached array may serve other
    // slides too.
    return {
      id: uid(),
      layout: 'blank',
      notes: notesOf(page),
      bg: ground?.imgFill ? null : ground?.grad ? opaque(ground.grad) : (ground?.fill ?? null),
      ...(ground?.imgFill && { bgImg: ground.imgFill }),
      ...(ground && (ground === own ? { bgFile: true } : { bgDeco: true })),
      els: [...cloneEls(shared), ...readElements(page, odp)],
      ...(look['visibility'] === 'hidden' && { hidden: true }),
    }
  })
  const deck = normalizeDeck({ size, theme: 'oddiy', slides, media })
  for (const slide of deck.slides) if (slide.bg === '#ffffff') slide.bg = null
  return { deck, foreign: true, losses: slidesOf.losses, ...(file.damaged && { damaged: true }) }
}

/** What may stand on the time line of a page. */
const MOTIONS = [
  'transitionFilter',
  'set',
  'animate',
  'animateMotion',
  'animateColor',
  'animateTransform',
  'audio',
]

/** The places at the foot of a page, by the fields that fill them. */
const FOOT: Readonly<Record<string, string>> = {
  'page-number': 'page-number',
  'date-time': 'date-time',
  footer: 'footer',
}

/** The text that a page declares for its foot. */
function declared(content: XmlElement | undefined, page: XmlElement, place: string): string {
  // A page that names no declaration gets an empty text, even if some declaration has no name
  // either: the test of name in the return sees to that.
  const name = attr(page, `use-${place}-name`)
  const found = deep(content, `${place}-decl`).find(element => attr(element, 'name') === name)
  return (name && found?.textContent) || ''
}

/** The paper of a master; notes and handouts have others. */
function layoutOf(styles: XmlElement | undefined, master: XmlElement | undefined): XmlElement | undefined {
  // When the master or its layout is not found, the result is undefined and readOdp takes the
  // usual page.
  const name = attr(master, 'page-layout-name')
  const layout = deep(styles, 'page-layout').find(element => attr(element, 'name') === name)
  return kid(layout, 'page-layout-properties')
}

/**
 * Takes only frames of the class "notes", so other frames on the notes page add nothing. Each
 * paragraph becomes a line, and a page without notes gives an empty string.
 */
const notesOf = (page: XmlElement): string =>
  deep(kid(page, 'notes'), 'frame')
    .filter(frame => attr(frame, 'class') === 'notes')
    .flatMap(frame => deep(frame, 'p').map(({ textContent }) => textContent))
    .join('\n')
    .trim()
