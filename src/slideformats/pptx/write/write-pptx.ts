// The way out: a deck becomes the package of its file. Media are read first, which takes time; then all XML is written in
// one go, so that the file shows one moment, and packed.
import { draftPackage } from '../../../ooxml/package-draft'
import { mainContentType } from '../../../ooxml/package-kinds'
import { XML_DECLARATION, xmlText } from '../../../ooxml/xml-text'
import { _t } from '../../../shell/texts/translate'
import { footerEls } from '../../../slides/model/deck/footer'
import { dims } from '../../../slides/model/deck/size'
import type { Deck, Slide } from '../../../slides/model/deck/types'
import { themeOf } from '../../../slides/model/themes/theme-of'
import { FIRST_SLIDE } from '../marks'
import { emu, guid, MAIN, part, partType } from '../markup'
import { groundXml } from './fills'
import { addMaster, LAYOUT, MASTER, SAME_COLORS, THEME } from './master'
import { defaultPoster, POSTER_ID, storedMedia } from './media'
import { addNotes, addNotesMaster, NOTES_MASTER } from './notes'
import { type Draft, mediaLink, newPage, type Page } from './page'
import { addProperties, type Properties } from './properties'
import { timingXml } from './timing'
import { transitionXml } from './transitions'
import { ROOT_GROUP, treeXml } from './tree'

export interface WrittenPresentation {
  bytes: Uint8Array<ArrayBuffer>
  /** What of the deck isn't in the file, in words for the user. No file may be replaced in silence then. */
  losses: string[]
}

const PRESENTATION = 'ppt/presentation.xml'

/** Writes the deck as a plain .pptx; `retypePackage` makes templates, shows and files with macros of it. */
export async function writePptx(deck: Deck, properties: Properties = {}): Promise<WrittenPresentation> {
  let missing = 0
  const media = await storedMedia(deck, () => missing++)
  media.set(POSTER_ID, defaultPoster())
  const draft: Draft = { file: draftPackage(), deck, theme: themeOf(deck), media, charts: 0 }
  addPresentation(draft)
  addProperties(draft, properties)
  const losses = missing ? [_t('{n} ta rasm, ovoz yoki video', { n: missing })] : []
  return { bytes: await draft.file.write(), losses }
}

const slidePart = (index: number): string => `ppt/slides/slide${index + 1}.xml`

function addPresentation(draft: Draft): void {
  const { file, deck } = draft
  const hasNotes = deck.slides.some(slide => slide.notes.trim())
  file.relate('', 'officeDocument', PRESENTATION)
  const master = file.relate(PRESENTATION, 'slideMaster', MASTER)
  const notes = hasNotes && file.relate(PRESENTATION, 'notesMaster', NOTES_MASTER)
  const slides = deck.slides.map((slide, index) => {
    addSlide(draft, slide, index)
    return `<p:sldId id="${FIRST_SLIDE + index}" r:id="${file.relate(PRESENTATION, 'slide', slidePart(index))}"/>`
  })
  addMaster(draft)
  if (hasNotes) addNotesMaster(draft)
  for (const [name, xml] of FIXED_PARTS) {
    file.relate(PRESENTATION, name, `ppt/${name}.xml`)
    file.add(`ppt/${name}.xml`, xml, partType(name))
  }
  file.relate(PRESENTATION, 'theme', THEME)

  const [width, height] = dims(deck)
  const content = [
    `<p:sldMasterIdLst><p:sldMasterId id="2147483648" r:id="${master}"/></p:sldMasterIdLst>`,
    notes ? `<p:notesMasterIdLst><p:notesMasterId r:id="${notes}"/></p:notesMasterIdLst>` : '',
    `<p:sldIdLst>${slides.join('')}</p:sldIdLst>`,
    `<p:sldSz cx="${emu(width)}" cy="${emu(height)}"/><p:notesSz cx="6858000" cy="9144000"/>`,
    sectionsXml(deck),
  ]
  file.add(
    PRESENTATION,
    part('p:presentation', content.join(''), ' saveSubsetFonts="1"'),
    mainContentType('pptx'),
  )
}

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

function addSlide(draft: Draft, slide: Slide, index: number): void {
  const { file, deck } = draft
  const own = slidePart(index)
  const page = newPage(draft, own, index + 1)
  file.relate(own, 'slideLayout', LAYOUT)
  const footers = footerEls(deck, index)
  const names = new Map(footers.map(footer => [footer.id, footer.name]))
  const els = [...slide.els, ...footers]
  const shapes = treeXml(page, els, 2, el => names.get(el.id))
  const content = [
    `<p:cSld>${backgroundXml(page, slide)}<p:spTree>${ROOT_GROUP}${shapes}</p:spTree></p:cSld>${SAME_COLORS}`,
    transitionXml(slide.tr),
    timingXml(page, els, slide.anims),
  ]
  const attributes = `${slide.noMaster ? ' showMasterSp="0"' : ''}${slide.hidden ? ' show="0"' : ''}`
  file.add(own, part('p:sld', content.join(''), attributes), partType('slide'))
  if (slide.notes.trim()) addNotes(draft, own, index + 1, slide.notes)
}

function backgroundXml(page: Page, { bg, bgImg }: Slide): string {
  const picture = mediaLink(page, bgImg, 'image')
  const fill = picture
    ? `<a:blipFill dpi="0" rotWithShape="1"><a:blip r:embed="${picture}"/><a:srcRect/><a:stretch><a:fillRect/></a:stretch></a:blipFill>`
    : bg && groundXml(bg)
  return fill ? `<p:bg><p:bgPr>${fill}<a:effectLst/></p:bgPr></p:bg>` : ''
}

/** Slides before the first section belong to one without a name of its own. */
function sectionsXml({ slides }: Deck): string {
  if (slides.every(slide => slide.section === undefined)) return ''
  const sections: { name: string; ids: string[] }[] = []
  slides.forEach(({ section }, index) => {
    if (section !== undefined || !index) sections.push({ name: section ?? _t('Boʻlim'), ids: [] })
    sections.at(-1)?.ids.push(`<p14:sldId id="${FIRST_SLIDE + index}"/>`)
  })
  const written = sections.map(
    ({ name, ids }) =>
      `<p14:section name="${xmlText(name)}" id="${guid()}"><p14:sldIdLst>${ids.join('')}</p14:sldIdLst></p14:section>`,
  )
  return `<p:extLst><p:ext uri="{521415D9-36F7-43E2-AB2F-B90AF26B5E84}"><p14:sectionLst xmlns:p14="http://schemas.microsoft.com/office/powerpoint/2010/main">${written.join('')}</p14:sectionLst></p:ext></p:extLst>`
}
