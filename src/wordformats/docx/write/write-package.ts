// The walk over the page, without any waiting: first all text, for the common parts depend on what it needs.

import { isRussianText } from '../../../language/spelling/word-check'
import { partCopier } from '../../../office/package/kept-parts'
import { type OfficePackage, relatedPart } from '../../../office/package/package'
import { draftPackage, type PackageDraft } from '../../../office/package/package-draft'
import { kid } from '../../../office/xml'
import type { ExportSettings } from '../../../richtext/model/page-settings'
import { BEGINS_ANEW, COUNTS_PAGES } from '../../../richtext/model/pieces'
import { APP } from '../../../shell/start/config'
import type { Packing } from '../../../shell/zip/packing'
import { chartsOf } from '../chart-signs'
import { equationsOf } from '../equations'
import { part, TEXT_PREFIXES, xmlOf } from '../markup'
import { alignsTableText } from '../read/parts/properties'
import { paperOfSection, signsOfSections } from '../read/parts/sections'
import { addComments, gatherComments } from './parts/comments'
import { appPropertiesXml, CORE_PROPERTIES, corePropertiesXml } from './parts/document-properties'
import { addOwnHeaders, addPageNumber, isOwn } from './parts/headers'
import { addNotes } from './parts/notes'
import { draftNumbering } from './parts/numbering'
import { sectionWriter } from './parts/sections'
import { fontTableXml, settingsXml } from './parts/settings'
import { styleSheet } from './parts/style-sheet'
import { copyOf } from './source/copied-parts'
import { dataStores } from './source/data-stores'
import { drawingKeeper } from './source/kept-drawings'
import { contentsCode } from './source/kept-fields'
import { markDraft } from './source/marks'
import { drawingMover } from './source/own-drawings'
import { NO_WORDS, sourceWords } from './source/own-words'
import { createdOf, ownersOf, ownProperties, propertiesOf, readSource, type Source } from './source/source'
import { copyHeaders, type SourceHeaders } from './source/source-headers'
import { sourceLists } from './source/source-lists'
import { type Draft, MAIN_PART } from './story'
import { SECTION, writeBlocks } from './text/blocks'
import { writeStory } from './text/flow'
import { firstFont, halfPoints, noPlaces, plainLook } from './text/looks'
import type { Pictures } from './text/pictures'

/**
 * The media types of the Word parts are this prefix plus a tail, so the part called "styles" gets
 * this text with ".styles+xml" behind it.
 */
const WORD = 'application/vnd.openxmlformats-officedocument.wordprocessingml'

/**
 * Must stay synchronous: the caller changes the view class and sizes of the live page just for the
 * length of this call, and a wait in here would let them return to normal in the middle of the
 * walk.
 */
export function writePackage(
  page: HTMLElement,
  settings: ExportSettings,
  pictures: Pictures,
  office: OfficePackage | undefined,
  packing: Packing,
): PackageDraft {
  const source = office && readSource(office)
  const draft = startDraft(page, settings, pictures, source)
  const { file, now } = draft
  file.relate('', 'officeDocument', MAIN_PART)
  addProperties(file, settings.title, source, now)
  // These names are the keys of `common` below, where the parts themselves are added under the
  // same paths. A name changed in one place alone would leave a relationship without its part.
  for (const name of ['styles', 'settings', 'numbering', 'fontTable'])
    file.relate(MAIN_PART, name, `word/${name}.xml`)

  // Styles name fonts and colours by their roles.
  if (source?.related('styles')) draft.keepTheme()
  const story = { draft, part: MAIN_PART, root: page }
  // Gives the blocks as separate texts, not yet in the file: places where sections end are still
  // signs in them, for their properties need the headers, which are written later.
  const body = writeStory(story)
  const footnotes = addNotes(draft, page, 'fn', source)
  const endnotes = addNotes(draft, page, 'en', source)
  addComments(draft, source)
  const headers = addHeaders(draft, page, settings, source)
  const sectionOf = sectionWriter(draft, settings, headers, source)
  // Without sections the blocks are spared the search for signs. A page that counts its pages anew
  // in places needs it even when the source has no sections.
  const hasSections = draft.sections.size > 0 || page.querySelector(COUNTS_PAGES) !== null
  // Signs are resolved in the order of the text. One that the draft doesn't know hands `undefined`
  // to the section writer.
  const blocks = body.map(xml =>
    draft.words.whole(
      hasSections
        ? xml.replace(SECTION, (_, sign: string, behind?: string) =>
            sectionOf(draft.sections.get(sign), behind),
          )
        : xml,
      draft.newId,
    ),
  )
  // The section that ends the document has no sign in the text, so it is written apart; the
  // source's last one serves for it if there are any.
  const last = sectionOf(draft.sections.size > 0 ? source?.sections.at(-1) : undefined)

  // The longest part by far never stands in memory as one text.
  const content = packing.entry()
  // The background of the source must stand before the body in the document element, and is
  // carried over in the way drawings are.
  const ground = kid(source?.main, 'w:background')
  const below = source && ground ? xmlOf(draft.moveDrawing(ground, source.part, story)) : ''
  const [begin = '', end = ''] = part('w:document', `${below}<w:body>|</w:body>`, TEXT_PREFIXES).split('|')
  // The properties of the last section must be the last thing in the body, so they come behind all
  // blocks.
  for (const xml of [begin, ...blocks, last, end]) content.add(xml)
  file.addPacked(MAIN_PART, content.end(''), `${WORD}.document.main+xml`)
  draft.stores?.add(file)
  // Built last because the style sheet, the numbering and the set of fonts are gathered in the
  // draft while the texts are written. In the settings, the values found on the way win over those
  // of the same name passed in.
  const common = {
    styles: draft.sheet.xml(headers.parts ?? []),
    settings: settingsXml(file, source, {
      ...settings,
      footnotes,
      endnotes,
      countsAnew: draft.countsAnew,
      evenAndOdd: headers.evenAndOdd,
    }),
    numbering: draft.numbering.xml(source && copyOf(file, source, 'numbering')),
    fontTable: fontTableXml(file, source, draft.fonts),
  }
  for (const [name, xml] of Object.entries(common)) file.add(`word/${name}.xml`, xml, `${WORD}.${name}+xml`)
  return file
}

/**
 * Sets up the state that all writers of this save share. Nothing of it outlives the save, and
 * whatever depends on a source falls back to something empty without one.
 */
function startDraft(
  page: HTMLElement,
  settings: ExportSettings,
  pictures: Pictures,
  source: Source | undefined,
): Draft {
  const { pw, ph, mt, mr, mb, ml } = settings
  const { fontFamily, fontSize } = getComputedStyle(page)
  const font = firstFont(fontFamily) ?? 'Times New Roman'
  // One counter serves both `newId` and the marks, so their ids can't clash. It is raised before
  // use: the first id is 1.
  let ids = 0
  const file = draftPackage()
  const charts = source && chartsOf(source.office, source.relationships)
  const stores = source && dataStores(source)
  const lists = source && sourceLists(source)
  const plain = plainLook(font, halfPoints(fontSize))
  let themeIsKept = false
  // Undefined means not asked yet. A false answer is kept as well, so the words of the page are
  // gone through once at most.
  let isRussian: boolean | undefined
  // Turned round, from section and sign to sign and section, since the text holds the signs.
  const sections = new Map(
    [...signsOfSections(source?.sections ?? [])].map(([section, sign]) => [sign, section]),
  )
  // May be called from many places: the theme is copied at the first call, and later ones do
  // nothing. The relationship is added only if a part was really copied.
  const keepTheme = () => {
    if (themeIsKept || !source) return
    themeIsKept = true
    const name = partCopier(file, source.office)(relatedPart(source.relationships, 'theme'))
    if (name) file.relate(MAIN_PART, 'theme', name)
  }
  // With paper 600 wide and side margins of 70 left and 50 right, `column` is 480, while
  // `widestAt` starts from 530, as far as the right edge of the paper. A page shown 900 wide then
  // has a scale of 1.5; one without any width counts as 1.
  return {
    file,
    column: pw - ml - mr,
    widestAt: roomInSections(page, pw - ml, sections, source),
    textHeight: ph - mt - mb,
    scale: page.getBoundingClientRect().width / pw || 1,
    plain,
    alignsTableText: source !== undefined && alignsTableText(source.related('settings')),
    sheet: styleSheet(plain, source, lists),
    words: source ? sourceWords(source.office) : NO_WORDS,
    // Asked only about Cyrillic texts.
    get isRussian() {
      return (isRussian ??= isRussianText(page.textContent.match(/\p{L}+/gu) ?? []))
    },
    places: noPlaces(),
    fonts: new Set([font]),
    pictures,
    numbering: draftNumbering(lists),
    lists,
    comments: gatherComments(page),
    equations: equationsOf([source?.main, source?.related('footnotes'), source?.related('endnotes')]),
    // The call inside reaches the imported function, not this property of the same name.
    contentsCode: levels => contentsCode(source?.main, levels),
    keepChart(sign) {
      const part = charts?.get(sign)
      if (!source || !part) return undefined
      // Charts can take their colours from the theme, so it has to come along.
      keepTheme()
      // A drawing that was copied gets a chart of its own.
      return partCopier(file, source.office)(part)
    },
    keepTheme,
    marks: markDraft(source, () => ++ids, stores),
    stores,
    keepDrawing: source ? drawingKeeper(source) : () => undefined,
    moveDrawing: source ? drawingMover(file, source.office, source.part) : drawing => drawing,
    sections,
    framed: new Set(),
    ended: new Set(),
    countsAnew: page.querySelector(BEGINS_ANEW) !== null,
    notes: { fn: [], en: [] },
    captions: new Map(),
    now: new Date().toISOString().replace(/\.\d+/, ''),
    newId: () => ++ids,
    walk: writeBlocks,
  }
}

/** Sections of the source that go back as they were have their own paper; `shown` is the room on that of the document. */
function roomInSections(
  page: HTMLElement,
  shown: number,
  sections: Draft['sections'],
  source: Source | undefined,
): Draft['widestAt'] {
  // Looked up once, before the walk: only direct children of the page count as breaks.
  const breaks = [...page.querySelectorAll<HTMLElement>(':scope > [data-section]')]
  return (element, inSource = false) => {
    // A section is described at its end, so an element belongs to the first known break that
    // follows it.
    const end = breaks.find(
      one =>
        element.compareDocumentPosition(one) & Node.DOCUMENT_POSITION_FOLLOWING &&
        sections.has(one.dataset['section'] ?? ''),
    )
    // Behind the last break, the source's final section holds.
    const section = end ? sections.get(end.dataset['section'] ?? '') : source?.sections.at(-1)
    // The last of the shown sections has the paper of the settings, unless the caller asks for
    // that of the source.
    if (!section || (!inSource && section === source?.shown.at(-1))) return shown
    const { width, margins } = paperOfSection(section)
    // The same measure as `shown`: a width of 800 with a left margin of 100 gives 700.
    return width - margins[3]
  }
}

/** The headers and footers that are in force: changed ones, those of the source, or only a page number. */
function addHeaders(
  draft: Draft,
  page: HTMLElement,
  { hf, pageNumbers }: ExportSettings,
  source: Source | undefined,
): SourceHeaders {
  // The last argument tells whether the source has more than one section.
  const own =
    hf && isOwn(hf, source) ? addOwnHeaders(draft, page, hf, (source?.sections.length ?? 0) > 1) : undefined
  // With no source there is nothing to merge, and own headers stand alone: the page number setting
  // isn't looked at here.
  if (hf && own && !source) return { references: own, titlePage: !!hf.diffFirst, evenAndOdd: !!hf.diffEven }
  const kept: SourceHeaders = source
    ? copyHeaders(draft, source, hf ?? undefined, own)
    : { references: [], titlePage: false, evenAndOdd: false }
  // Only a default footer keeps the page number away; one for first or even pages alone doesn't.
  const hasFooter = kept.references.some(({ kind, type }) => kind === 'footer' && type === 'default')
  return pageNumbers && !hasFooter
    ? { ...kept, references: [...kept.references, addPageNumber(draft, page)] }
    : kept
}

function addProperties(file: PackageDraft, title: string, source: Source | undefined, now: string): void {
  const core = 'docProps/core.xml'
  const app = 'docProps/app.xml'
  // What the source says of itself is spread last, so it wins over the title given and the empty
  // creator where it has the same names.
  file.add(
    core,
    corePropertiesXml(
      { 'dc:title': title, 'dc:creator': '', ...(source && propertiesOf(source)) },
      now,
      source && createdOf(source),
    ),
    'application/vnd.openxmlformats-package.core-properties+xml',
  )
  file.add(
    app,
    appPropertiesXml(APP.name, source ? ownersOf(source) : {}),
    'application/vnd.openxmlformats-officedocument.extended-properties+xml',
  )
  // An empty first argument relates the part to the package itself, as with the main document.
  file.relate('', CORE_PROPERTIES, core)
  file.relate('', 'extended-properties', app)
  const own = source && ownProperties(source)
  // Without custom properties neither the part nor its relationship is written.
  if (!own) return
  file.add('docProps/custom.xml', own, 'application/vnd.openxmlformats-officedocument.custom-properties+xml')
  file.relate('', 'custom-properties', 'docProps/custom.xml')
}
