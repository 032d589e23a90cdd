// The way out: a deck becomes the package of its file. Media are read first; then the XML is written slide by slide, and
// packed. All of it takes time, in which the user goes on: the file shows the moment in which it was asked for.

import { WORKBOOK_TYPE, writeSheet } from '../../../charts/files/chart-workbook'
import { dims } from '../../../deck/size'
import { themeOf } from '../../../deck/themes/theme-of'
import type { Deck, Slide } from '../../../deck/types'
import { relatedPart } from '../../../office/package/package'
import { draftPackage } from '../../../office/package/package-draft'
import { mainContentType } from '../../../office/package/package-kinds'
import { textOfPart } from '../../../office/part-text'
import { XML_DECLARATION } from '../../../office/xml-text'
import { type Breath, createBreath, inTurns } from '../../../shell/base/breath'
import { _t } from '../../../shell/texts/translate'
import { FIRST_SLIDE, marksOf } from '../marks'
import { emu, MAIN, part, partType } from '../markup'
import { openSource, type SourceFile } from '../source/open-source'
import { hasSameLooks } from '../source/origins'
import {
  freeMasterId,
  keepingOf,
  keepPresentation,
  lossTexts,
  ownLayoutOf,
  placedSlides,
} from './kept/kept-presentation'
import { addMaster } from './master'
import { defaultPoster, POSTER_ID, storedMedia } from './media'
import { addNotesMaster } from './notes'
import type { Draft, SharedParts } from './page'
import { addProperties, keepProperties, type Properties } from './properties'
import { sectionsXml } from './sections'
import { addSlide } from './slide'

export interface WrittenPresentation {
  bytes: Uint8Array<ArrayBuffer>
  /** What of the deck isn't in the file, in words for the user. No file may be replaced in silence then. */
  losses: string[]
}

const PRESENTATION = 'ppt/presentation.xml'

/**
 * Writes the deck as a plain .pptx; `retypePackage` makes templates, shows and files with macros of it. `shrunkIn` tells by how
 * much texts of a slide are smaller than they say, by the ids of their elements. It is asked for slides that are written anew.
 */
export async function writePptx(
  live: Deck,
  properties: Properties = {},
  shrunkIn: (deck: Deck, slide: Slide) => ReadonlyMap<string, number> = () => new Map(),
  breath: Breath = createBreath(),
): Promise<WrittenPresentation> {
  // Media never change under their names.
  const deck: Deck = { ...structuredClone({ ...live, media: {} }), media: { ...live.media } }
  const file = draftPackage()
  const source = await openSource(deck, breath)
  // A name is taken if the new package has it or the source file does, so that new parts don't
  // collide with parts kept from there.
  const nameOf = freeNames(part => file.has(part) || source?.office.bytes(part) !== undefined)
  let missing = 0
  const media = await storedMedia(deck, source, nameOf, () => missing++)
  // Entered for every deck, because `mediaXml` leaves out a film for which it finds no picture at
  // all.
  media.set(POSTER_ID, defaultPoster())
  // Slides get their part names before any is written; `draft.slides` holds them in the order of
  // the deck.
  const placed = placedSlides(deck, nameOf, source)
  const shrunk = new Map<Slide, ReadonlyMap<string, number>>()
  const draft: Draft = {
    file,
    deck,
    theme: themeOf(deck),
    media,
    // Asks `shrunkIn` once per slide and remembers the map, since this is called for each text.
    // Page 1 is `slides[0]`. A page number without a slide, or a text that isn't in the map, gives
    // undefined, which `bodyXml` takes as full size.
    shrunk({ number }, id) {
      const slide = deck.slides[number - 1]
      const known = slide && (shrunk.get(slide) ?? shrunkIn(deck, slide))
      if (known) shrunk.set(slide, known)
      return known?.get(id)
    },
    slides: placed.map(({ own }) => own),
    nameOf,
    shared: sharedParts(deck, nameOf, source),
    workbooks: new Map(),
  }
  const keeping = source && keepingOf(draft, source, placed)
  const own = deck.slides.map((_, index) => FIRST_SLIDE + index)
  // Reads back the XML of a slide that is already in the package, as text even if it is stored as
  // bytes. `marksOf` gets this function, so it may run only after the slides are written, as it
  // does in both branches below.
  const xmlOf = (index: number) => {
    const content = file.content(draft.slides[index] ?? '') ?? ''
    return typeof content === 'string' ? content : textOfPart(content)
  }
  // With a source to keep, the presentation is built upon its parts and keeps the slide numbers
  // that `keepPresentation` returns. Otherwise everything is written from nothing, with the
  // numbers in `own`.
  if (keeping) {
    const numbers = await inTurns(keepPresentation(keeping), breath)
    const foreign = keeping.sameLooks && !keeping.source.hasOwnLooks ? 'looks' : 'shapes'
    keepProperties(draft, keeping.source, properties, marksOf(deck, numbers, xmlOf, foreign) ?? '', foreign)
  } else {
    await inTurns(addPresentation(draft, own), breath)
    addProperties(draft, properties, marksOf(deck, own, xmlOf))
  }
  const losses = missing ? [_t('{n} ta rasm, ovoz yoki video', { n: missing })] : []
  // The map starts empty and is filled while pages are written, so the workbooks can be packed
  // only now.
  for (const [part, rows] of draft.workbooks) file.add(part, await writeSheet(rows), WORKBOOK_TYPE)
  // Has to stay behind every step that adds parts or relationships, and before the package is
  // written.
  if (keeping) file.dropUnrelated()
  return { bytes: await file.write(), losses: [...losses, ...(keeping ? lossTexts(keeping) : [])] }
}

/** Gives the name itself, or the next one that nobody has. */
function freeNames(isTaken: (part: string) => boolean): Draft['nameOf'] {
  // Names count as taken from the moment they are given, although their parts enter the package
  // later. Without this, two calls in a row could get the same one.
  const given = new Set<string>()
  return part => {
    // Splits the name around its last digits: `ppt/slides/slide7.xml` becomes `ppt/slides/slide`,
    // `7` and `.xml`, so the next try is `slide8.xml`. A name without digits counts as 0 and goes
    // on with 1: `film.mp4`, then `film1.mp4`.
    const [, start = '', digits = '1', ending = ''] = /^(.*?)(\d*)(\.\w+)?$/.exec(part) ?? []
    let [name, number] = [part, Number(digits)]
    while (given.has(name) || isTaken(name)) name = `${start}${++number}${ending}`
    given.add(name)
    return name
  }
}

/**
 * With a source, the layout is reused if the deck still has the same looks, and its notes master
 * if it has one. `nameOf` runs only where nothing is reused, as each call uses up a name.
 */
const sharedParts = (deck: Deck, nameOf: Draft['nameOf'], source: SourceFile | undefined): SharedParts => ({
  master: nameOf('ppt/slideMasters/slideMaster1.xml'),
  layout:
    (source && hasSameLooks(deck) && ownLayoutOf(source, themeOf(deck))) ||
    nameOf('ppt/slideLayouts/slideLayout1.xml'),
  theme: nameOf('ppt/theme/theme1.xml'),
  notesMaster:
    (source && relatedPart(source.linksOf(source.main), 'notesMaster')) ??
    nameOf('ppt/notesMasters/notesMaster1.xml'),
  notesTheme: nameOf('ppt/theme/theme2.xml'),
  id: source ? freeMasterId(source) : 2_147_483_648,
})

/**
 * Pauses after each slide, so that `inTurns` can let other work through in a long deck.
 */
function* addPresentation(draft: Draft, numbers: readonly number[]): Generator<void, void> {
  const { file, deck, shared } = draft
  const hasNotes = deck.slides.some(slide => slide.notes.trim())
  file.relate('', 'officeDocument', PRESENTATION)
  // `relate` returns the id that the lists below refer to, so it is called before the main part is
  // put together, even for parts that are written later.
  const master = file.relate(PRESENTATION, 'slideMaster', shared.master)
  const notes = hasNotes && file.relate(PRESENTATION, 'notesMaster', shared.notesMaster)
  const slides: string[] = []
  for (const [index, slide] of deck.slides.entries()) {
    const own = draft.slides[index] ?? ''
    addSlide(draft, slide, index, own)
    // `numbers` runs parallel to the slides. `sectionsXml` gets the same list, and so does
    // `marksOf` in `writePptx`; all three must agree on which number is which slide.
    slides.push(`<p:sldId id="${numbers[index]}" r:id="${file.relate(PRESENTATION, 'slide', own)}"/>`)
    yield
  }
  addMaster(draft)
  if (hasNotes) addNotesMaster(draft)
  // One name serves three times: as the kind of relationship, as the file name and as the key of
  // the content type.
  for (const [name, xml] of FIXED_PARTS) {
    file.relate(PRESENTATION, name, `ppt/${name}.xml`)
    file.add(`ppt/${name}.xml`, xml, partType(name))
  }
  file.relate(PRESENTATION, 'theme', shared.theme)

  const [width, height] = dims(deck)
  const sections = sectionsXml(deck, numbers)
  // Masters, notes master, slides, sizes and extensions follow the order of the schema. Lists that
  // would be empty of notes masters or sections are left out.
  const content = [
    `<p:sldMasterIdLst><p:sldMasterId id="2147483648" r:id="${master}"/></p:sldMasterIdLst>`,
    notes ? `<p:notesMasterIdLst><p:notesMasterId r:id="${notes}"/></p:notesMasterIdLst>` : '',
    `<p:sldIdLst>${slides.join('')}</p:sldIdLst>`,
    `<p:sldSz cx="${emu(width)}" cy="${emu(height)}"/><p:notesSz cx="6858000" cy="9144000"/>`,
    sections && `<p:extLst>${sections}</p:extLst>`,
  ]
  file.add(
    PRESENTATION,
    part('p:presentation', content.join(''), ' saveSubsetFonts="1"'),
    mainContentType('pptx'),
  )
}

/**
 * These parts are the same for every deck, so their XML is built once, when the module loads.
 */
const FIXED_PARTS = [
  ['presProps', part('p:presentationPr', '')],
  [
    'viewProps',
    part(
      'p:viewPr',
      '<p:normalViewPr><p:restoredLeft sz="15620"/><p:restoredTop sz="94660"/></p:normalViewPr><p:gridSpacing cx="76200" cy="76200"/>',
    ),
  ],
  [
    'tableStyles',
    `${XML_DECLARATION}<a:tblStyleLst xmlns:a="${MAIN}" def="{5C22544A-7EE6-4342-B048-85BDC9FD1C3A}"/>`,
  ],
] as const
