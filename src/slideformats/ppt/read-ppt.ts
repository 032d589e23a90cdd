// Reads the binary presentations of PowerPoint (.ppt, .pps, .pot of 97 to 2003).

import type { SlideElement } from '../../deck/elements'
import { dayText } from '../../deck/footer'
import { newMediaId, uid } from '../../deck/ids'
import { dims, sizeOf } from '../../deck/size'
import type { Deck as DeckModel, Slide } from '../../deck/types'
import { picturesOf } from '../../office/binary/drawing/pictures'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { pictureAddress } from '../../office/pictures/shown-pictures'
import { noLosses } from '../losses'
import { opaque } from '../see-through'
import type { Deck } from './deck'
import { elementsOf } from './elements'
import { readLinks } from './links'
import { headOf, type Master, readFonts, readMasters, schemeOf, textStyles } from './masters'
import { countMedia } from './media'
import { isMoving } from './motion'
import { type ListedPart, listedParts, NOTES, openPresentation, type Presentation, SLIDES } from './parts'
import { fillOf } from './shapes/paint'
import { type Shape, type SlideShapes, shapesOf } from './shapes/shapes'
import { repeated } from './shapes/textures'
import { looksOfShape, type SlideContext, textOf } from './slide-context'
import { listedNumbering } from './text/numbering'
import { type FieldTexts, textsOf } from './text/text'
import { DEFAULT_SCHEME, themeOf } from './theme'

/**
 * Types of records to look for, not offsets. COMMON is sought inside DRAWINGS and leads to the
 * pictures; SIZE gives the page and also the flag for bare title slides.
 */
const [SIZE, DRAWINGS, COMMON, FOOTERS, SHOW] = [0x03e9, 0x040b, 0xf000, 0x0fd9, 0x03f9]
const [NOTES_HEAD, NOTES_TEXT] = [0x03f1, 12]

/** What readers wrote beside a slide stands among the additions of newer programs to it, one record in the other. */
const COMMENTS = [0x1388, 0x138a, 0x138b, 0x2ee0]

/** Fails for protected files and for what isn't a presentation. `losses` learns what a deck can't hold. */
export function readPpt(data: Uint8Array | ArrayBuffer, losses = noLosses()): DeckModel {
  const presentation = openPresentation(data instanceof Uint8Array ? data : new Uint8Array(data))
  const { bytes, document } = presentation
  const size = childOf(bytes, document, SIZE)
  // Two signed 32-bit numbers in units of the file. Without the record the page is 5760 by 4320,
  // which at 576 units to the inch is 10 by 7.5 inches.
  const [width, height] = [size ? bytes.i32(size.from) : 5760, size ? bytes.i32(size.from + 4) : 4320]
  const format = sizeOf(width, height)
  const listed = listedParts(presentation, SLIDES)
  // Ids are handed out before a slide is read, because links may point to slides further on. The
  // same map later gives each slide its id, so both ends of a link agree.
  const ids = new Map(listed.map(({ identity }) => [identity, uid()]))
  const deck = openDeck(presentation, format, width, height, readLinks(presentation, ids))

  const masters = readMasters(presentation)
  // Shapes by the record object itself, so a master that many slides share is worked out once.
  const drawn = new Map<DrawingRecord, SlideShapes>()
  const shapesOfPart = (part: DrawingRecord): SlideShapes => {
    let shapes = drawn.get(part)
    if (!shapes) drawn.set(part, (shapes = shapesOf(deck, part)))
    return shapes
  }
  const notes = readNotes(deck)
  const slides = listed.map((part): Slide => {
    // Goes down one level per type: the holders found so far are replaced by the matching records
    // inside them. Two 0x138b records with three 0x2ee0 records between them add 3; a level that
    // is absent leaves an empty list and adds 0.
    losses.comments += COMMENTS.reduce(
      (holders, wanted) =>
        holders.flatMap(({ from, to }) => recordsIn(bytes, from, to).filter(({ type }) => type === wanted)),
      [part.record],
    ).length
    if (isMoving(bytes, part.record)) losses.moving++
    const master = masters.of(headOf(bytes, part.record).master)
    const slide = readSlide(deck, part, master, shapesOfPart, notes.get(part.identity) ?? '')
    return { ...slide, id: ids.get(part.identity) ?? slide.id }
  })
  // Must come after the slides are read, since looking up pictures on the way fills this set. A
  // picture number used on several slides counts once.
  losses.ole += deck.unread.size
  losses.media += countMedia(presentation)
  return {
    size: format,
    theme: 'custom',
    customTheme: deck.theme,
    slides,
    media: deck.media,
  }
}

/** Units of the file in an inch. */
const UNITS = 576

function openDeck(
  presentation: Presentation,
  size: DeckModel['size'],
  width: number,
  height: number,
  links: Deck['links'],
): Deck {
  const { bytes, document, pictures } = presentation
  const [w, h] = dims({ size })
  const common = childOf(bytes, childOf(bytes, document, DRAWINGS), COMMON)
  const find = picturesOf(bytes, common, pictures)
  const media: DeckModel['media'] = {}
  const unread = new Set<number>()
  const known = new Map<string, string | undefined>()
  const { names: fonts, signs: signFonts } = readFonts(presentation)
  // The scales turn units of the file into those of the deck, and a side of 0 counts as 1 so that
  // nothing is divided by zero. Fonts compare the deck's height with the page at 96 to the inch:
  // 4320 units are 7.5 inches or 720, so a deck height of 540 would give 0.75.
  return {
    ...presentation,
    fonts,
    signFonts,
    links,
    listedNumbering: listedNumbering(bytes, document),
    theme: themeOf(presentation, fonts),
    area: { w, h },
    scale: [w / (width || 1), h / (height || 1)],
    fontScale: h / (((height || 1) / UNITS) * 96),
    media,
    unread,
    picture(number, area) {
      // The area is part of the key because a repeated picture comes out differently for each area
      // it fills.
      const key = area ? `${number} ${area.w} ${area.h}` : `${number}`
      // Asks whether the key is there, not for its value: pictures that gave nothing are kept as
      // undefined and aren't tried again.
      if (!known.has(key)) {
        const picture = find(number)
        if (!picture) unread.add(number)
        const address = picture && ((area && repeated(picture, area)) ?? pictureAddress(picture))
        const id = address && newMediaId()
        if (id && address) media[id] = address
        known.set(key, id)
      }
      return known.get(key)
    },
  }
}

/** Placeholders of masters that hold only hints; date, number, footer and header. */
const HINTS = 6
/**
 * From the kind of placeholder to its bit in the footer flags. The bits don't follow the order of
 * the kinds: 9 has 32, but 10 has 16.
 */
const FOOTER_FLAGS = new Map([
  [7, 1],
  [8, 8],
  [9, 32],
  [10, 16],
])

/** Where the document says that its title slides have no foot lines. */
const BARE_TITLES = 37

function readSlide(
  deck: Deck,
  { record, texts, identity }: ListedPart,
  master: Master | undefined,
  shapesOfPart: (part: DrawingRecord) => SlideShapes,
  notes: string,
): Slide {
  const { bytes, document } = deck
  const head = headOf(bytes, record)
  const masterShapes = master ? shapesOfPart(master.record) : undefined
  // A slide that claims colours of its own but has no scheme falls through to the main master,
  // then to the default.
  const scheme =
    (head.ownColours && schemeOf(bytes, record)) || (master && schemeOf(bytes, master.main)) || DEFAULT_SCHEME
  const size = childOf(bytes, document, SIZE)
  // The length is checked first, as the byte at 37 is there only if the record has at least 38.
  const isBare =
    head.isTitle && size && size.to > size.from + BARE_TITLES && bytes.u8(size.from + BARE_TITLES)
  // The slide's own record replaces the document's as a whole; the two aren't mixed. For bare
  // titles the flags count as 0, so no foot line of the master is drawn.
  const footers = isBare ? undefined : (footersOf(deck, record) ?? footersOf(deck, document))
  const fields: FieldTexts = footers?.texts ?? { date: '', footer: '', header: '' }
  // Numbering is matched by the position of a text in the list, so the texts must keep their
  // order. Of shapes with equal ids, the one from the slide's direct master wins over the main
  // master's, being put in later.
  const context: SlideContext = {
    deck,
    scheme,
    styles: textStyles(deck, master?.main),
    listed: textsOf(deck, texts, fields).map((text, index) => ({
      ...text,
      numbering: deck.listedNumbering.get(identity)?.get(index),
    })),
    fields,
    masterShapes: byId([
      ...(master ? shapesOfPart(master.main).shapes : []),
      ...(masterShapes?.shapes ?? []),
    ]),
    draws: () => true,
  }
  const below: SlideElement[] =
    head.showsMaster && masterShapes
      ? elementsOf(
          {
            ...context,
            // With flags of 33, kind 9 passes because 33 & 32 isn't 0, while kind 8 fails on 33 &
            // 8. Kinds up to 6 fail before the flags are looked at.
            draws: kind => kind > HINTS && ((footers?.flags ?? 0) & (FOOTER_FLAGS.get(kind) ?? 0)) !== 0,
          },
          masterShapes.shapes,
        )
      : []
  const own = shapesOfPart(record)
  // A slide marked as having its own background but holding none still gets the master's.
  const ground = (head.ownBackground && own.background) || masterShapes?.background
  const { fill, grad, imgFill } = ground ? fillOf(deck, looksOfShape(context, ground), scheme, deck.area) : {}
  const show = childOf(bytes, record, SHOW)
  // Elements of the master come before the slide's own and are marked as decoration. The
  // background is the gradient if there is one, then the plain fill, then the first colour of the
  // scheme.
  return {
    id: uid(),
    layout: 'blank',
    bg: (grad && opaque(grad)) ?? fill ?? scheme[0] ?? null,
    ...(imgFill && { bgImg: imgFill }),
    notes,
    ...(head.ownBackground ? { bgFile: true } : { bgDeco: true }),
    els: [...below.map(el => ({ ...el, deco: true as const })), ...elementsOf(context, own.shapes)],
    ...(show && bytes.u16(show.from + 10) & 4 && { hidden: true }),
  }
}

/** All shapes, also those of groups. */
function byId(shapes: readonly Shape[], found = new Map<number, Shape>()): Map<number, Shape> {
  for (const shape of shapes) {
    found.set(shape.id, shape)
    byId(shape.inner, found)
  }
  return found
}

const [FOOTER_HEAD, TEXT] = [0x0fda, 0x0fba]
/** The date is that of the day on which the slides are shown. */
const TODAY = 2

function footersOf({ bytes }: Deck, part: DrawingRecord): { flags: number; texts: FieldTexts } | undefined {
  // Serves slides and the document alike; records with other instance numbers are passed over.
  const record = recordsIn(bytes, part.from, part.to).find(
    ({ type, instance }) => type === FOOTERS && (instance === 3 || instance === 0),
  )
  if (!record) return undefined
  const records = recordsIn(bytes, record.from, record.to)
  const head = records.find(({ type }) => type === FOOTER_HEAD)
  const text = (wanted: number) => {
    const found = records.find(({ type, instance }) => type === TEXT && instance === wanted)
    // Characters take two bytes, so a record of 10 bytes holds 5 of them.
    return found ? bytes.text(found.from, (found.to - found.from) >> 1) : ''
  }
  const flags = head ? bytes.u16(head.from + 2) : 0
  const date = flags & TODAY ? dayText(new Date()) : text(0)
  return { flags, texts: { date, header: text(1), footer: text(2) } }
}

/** What the speaker wrote, by the identity of the slide. */
function readNotes(deck: Deck): Map<number, string> {
  const { bytes } = deck
  const fields: FieldTexts = { date: '', footer: '', header: '' }
  const found = new Map<number, string>()
  for (const { record, texts } of listedParts(deck, NOTES)) {
    const head = childOf(bytes, record, NOTES_HEAD)
    const listed = textsOf(deck, texts, fields)
    const shape = shapesOf(deck, record).shapes.find(({ placeholder }) => placeholder === NOTES_TEXT)
    const text = shape && textOf({ deck, listed, fields }, shape)
    // The head begins with the identity of the slide, under which the text is looked up later.
    // Both kinds of break become line feeds: "a\rb\v" ends as "a\nb" after trimming. Pages without
    // text leave no entry, and their slides get empty notes.
    if (head && text) found.set(bytes.u32(head.from), text.text.replace(/[\r\v]/g, '\n').trim())
  }
  return found
}
