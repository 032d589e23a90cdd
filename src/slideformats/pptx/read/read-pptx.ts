// Reads a presentation (.pptx and its kinds): from the package to a deck. Nothing in the file runs, and nothing of it is
// fetched from outside.
import { cleanTheme } from '../../../deck/cleaning/clean-theme'
import { slide as cleanSlide } from '../../../deck/cleaning/fields'
import { normalizeInSteps } from '../../../deck/cleaning/normalize'
import { uid } from '../../../deck/ids'
import { dims, sizeOf } from '../../../deck/size'
import { themeOf } from '../../../deck/themes/theme-of'
import type { DeckTheme } from '../../../deck/themes/types'
import type { Deck, DeckSize, Slide } from '../../../deck/types'
import type { ColorScheme } from '../../../office/colors/drawing-colors'
import { damagedInSteps } from '../../../office/package/damage'
import {
  isSigned,
  mainPart,
  type OfficePackage,
  packageOf,
  relatedPart,
  relationshipsOf,
} from '../../../office/package/package'
import { plainPart } from '../../../office/package/plain-parts'
import type { XmlElement } from '../../../office/plain-tree'
import { attr, deep, find, kid, kids, num } from '../../../office/xml'
import { atOnce, type Breath, createBreath, inTurns } from '../../../shell/base/breath'
import { userError } from '../../../shell/texts/failure'
import { _t } from '../../../shell/texts/translate'
import { readZip } from '../../../shell/zip/read'
import { noLosses } from '../../losses'
import type { ReadPresentation } from '../../read-result'
import { type Marks, readMarks } from '../marks'
import { type SlidePart, slidePartsOf } from '../slide-parts'
import type { PageName } from '../source/origins'
import { forgetOrigins, rememberSource } from '../source/remember'
import { fileTheme } from './file-theme'
import { firstSlidePackage } from './first-slide'
import { type MediaStore, mediaStore, namedMedia } from './media'
import type { Page, Source, Template } from './page'
import { tableStyle } from './shapes/table-style'
import { readShapes } from './shapes/tree'
import { groundBehind, isUsers, ownNames, type Reading, readSlide, shapesOf } from './slide'
import { readTemplates } from './templates'

/**
 * Fails when there are no slides to be read; other damaged parts are left out, and the result says so. `show` gets a deck
 * with the first slide while the others are still to be read.
 */
export async function readPptx(
  data: Uint8Array | ArrayBuffer,
  breath: Breath = createBreath(),
  show?: (beginning: Deck) => Promise<void>,
): Promise<ReadPresentation> {
  const beginning = show && (await firstSlidePackage(data))
  if (beginning) await show(atOnce(readInSteps(beginning, 1)).deck)
  const unreadable = new Set<string>()
  const parts = await readZip(data, unreadable)
  const office = packageOf(parts)
  await breath()
  const { source, ...result } = await inTurns(readInSteps(office), breath).catch(problem => {
    // What isn't found in a damaged file says nothing about its kind.
    const [lost] = atOnce(damagedInSteps(parts, unreadable))
    throw lost === undefined ? problem : new Error(lost)
  })
  if (source && !unreadable.size) await rememberSource(result.deck, data, parts, source.media.held, breath)
  else forgetOrigins(result.deck)
  const lost = await inTurns(damagedInSteps(parts, unreadable), breath)
  const damaged = lost.length > 0 || office.malformed.size > 0
  return damaged ? { ...result, damaged } : result
}

/** What is known of the whole file, before any slide is read. */
interface Opened {
  root: Element
  listed: readonly SlidePart[]
  marks?: Marks
  own?: Marks
  source: Source
  reading: Reading
  theme: string
  custom?: DeckTheme
  master?: Template
  deckSize: DeckSize
}

/** Only so many slides are going to be read. */
function* openSlides(
  office: OfficePackage,
  media: MediaStore,
  idOf: (part: string) => string | undefined,
  count = Number.POSITIVE_INFINITY,
): Generator<void, Opened> {
  const main = mainPart(office) ?? 'ppt/presentation.xml'
  const root = office.xml(main)
  if (root?.nodeName !== 'p:presentation') throw userError(_t('Bu PowerPoint taqdimoti emas'))
  const links = relationshipsOf(office, main)
  const listed = slidePartsOf(office, root, links)

  yield
  const marks = yield* readMarks(office, listed.slice(0, count))
  /** The looks are the suite's own, and not those of a file that it wrote into. */
  const own = marks?.foreign === 'looks' ? undefined : marks
  const templates = readTemplates(office, main)
  const size = kid(root, 'p:sldSz')
  const [width, height] = [num(size, 'cx') || 12_192_000, num(size, 'cy') || 6_858_000]
  const deckSize = sizeOf(width, height)
  const [deckWidth, deckHeight] = dims({ size: deckSize })
  const [across, down] = [deckWidth / width, deckHeight / height]
  const tableStyles = deep(office.xml(relatedPart(links, 'tableStyles') ?? ''), 'a:tblStyle')
  const source: Source = {
    office,
    size: [deckWidth, deckHeight],
    across,
    down,
    scale: across * 9525,
    isOwn: Boolean(marks),
    isPure: marks !== undefined && !marks.foreign,
    media,
    slideIds: new Map(listed.map(({ part }) => [part, idOf(part) ?? uid()])),
    theme: themeOf({ theme: 'oddiy' }),
    textStyle: kid(root, 'p:defaultTextStyle'),
    tableStyles: new Map(tableStyles.map(style => [attr(style, 'styleId') ?? '', style])),
  }
  const losses = noLosses()
  const pageOf = (part: string, template?: Template): Page => ({
    source,
    losses,
    template,
    links: relationshipsOf(office, part),
    theme: template?.theme ?? templates.plain,
    ids: new Map(),
    ends: new Map(),
  })

  const first = listed[0] && templates.layoutOf(listed[0].part)
  const master = first?.master
  const custom = own
    ? cleanTheme(own.customTheme)
    : fileTheme(
        themeName(office, links, master),
        master?.theme ?? templates.plain,
        master,
        groundBehind(first, pageOf),
      )
  const theme = own ? own.theme : 'custom'
  const themed: Source = { ...source, theme: themeOf({ theme, customTheme: custom }) }
  const reading: Reading = {
    templates,
    marks,
    hasOwnLooks: Boolean(own),
    theme: themed.theme,
    losses,
    pageOf: (part, template) => ({ ...pageOf(part, template), source: themed }),
    decorations: new Map(),
  }
  return { root, listed, marks, own, source, reading, theme, custom, master, deckSize }
}

/** A file as it is when it is read, piece by piece on demand. */
export interface ReadAgain {
  slide(index: number): Slide | undefined
  /** The deck's theme at that time. */
  readonly theme: DeckTheme
  /** What the colours of the theme are called on a page, and which they are. */
  colors(page: PageName): ColorScheme
  /** The fonts, fills and lines that its theme offers for references to them. */
  styles(page: PageName): string
  /** A style of its tables, also one that every program knows. */
  tableStyle(id: string): Element | undefined
}

/** `idOf` gives the ids of the slides and `mediaOf` those of the pictures by their parts. */
export function readAgain(
  office: OfficePackage,
  idOf: (part: string) => string | undefined,
  mediaOf: (part: string) => string,
): ReadAgain {
  const { listed, reading, source } = atOnce(openSlides(office, namedMedia(mediaOf), idOf))
  return {
    slide(index) {
      const found = listed[index]
      const content = found && plainPart(office, found.part)
      return content && cleanSlide(readSlide(found.part, content, index, reading))
    },
    theme: reading.theme,
    tableStyle: id => tableStyle(id, source.tableStyles),
    colors(page) {
      const part = listed[Number(page.slice(1))]?.part ?? ''
      const layout = reading.templates.layoutOf(part)
      const { colors } =
        (page.startsWith('m') && layout?.master ? layout.master : layout)?.theme ?? reading.templates.plain
      const names = page.startsWith('s') ? ownNames(plainPart(office, part)) : undefined
      return names ? { ...colors, names } : colors
    },
    styles(page) {
      const { master } = reading.templates.layoutOf(listed[Number(page.slice(1))]?.part ?? '') ?? {}
      const theme = master && office.text(relatedPart(master.links, 'theme') ?? '')
      return /<a:fontScheme.*<\/a:fmtScheme>/s.exec(theme ?? '')?.[0] ?? ''
    },
  }
}

function* readInSteps(
  office: OfficePackage,
  count = Number.POSITIVE_INFINITY,
): Generator<void, ReadPresentation & { source?: Source }> {
  const { root, listed, marks, own, source, reading, theme, custom, master, deckSize } = yield* openSlides(
    office,
    mediaStore(office),
    () => undefined,
    count,
  )
  const { losses } = reading
  if (isSigned(office)) losses.signature++
  const masterEls =
    marks && master ? readShapes(masterShapes(master, Boolean(own)), reading.pageOf(master.part)) : []
  const sections = sectionsOf(root)
  const slides: Slide[] = []
  for (const [index, { part, number }] of listed.slice(0, count).entries()) {
    yield
    const content = plainPart(office, part)
    if (!content) continue
    const section = sections.get(number)
    slides.push({
      ...readSlide(part, content, index, reading),
      ...(section !== undefined && { section }),
    })
  }
  yield
  const deck = yield* normalizeInSteps({
    size: deckSize,
    theme,
    slides,
    media: source.media.entries,
    ...(custom && { customTheme: custom }),
    ...(marks?.footer !== undefined && { footer: marks.footer }),
    ...(masterEls.length && { master: { els: masterEls } }),
  })
  // Another program may have worked on a file of the suite since.
  const isMixed = !own || own.foreign || writerOf(office) !== 'Kelvara'
  const isStrict = /^http:\/\/purl/.test(root.namespaceURI ?? '')
  return { deck, foreign: !marks, losses, ...(isMixed && !isStrict && { source }) }
}

function themeName(
  office: OfficePackage,
  links: ReturnType<typeof relationshipsOf>,
  master: Template | undefined,
) {
  const part = relatedPart(master?.links ?? links, 'theme')
  return part ? attr(plainPart(office, part), 'name') : undefined
}

const writerOf = (office: OfficePackage): string =>
  find(plainPart(office, 'docProps/app.xml'), 'Application')?.textContent ?? ''

/** In another program's master only some shapes are the user's own. */
const masterShapes = ({ root }: Template, isOwn: boolean): XmlElement[] =>
  kids(shapesOf(root)).filter(shape => isOwn || isUsers(shape))

/** The names of sections, by the number of the slide that begins them. */
function sectionsOf(presentation: XmlElement): Map<string, string> {
  return new Map(
    [...presentation.getElementsByTagNameNS('*', 'section')].flatMap((section): [string, string][] => {
      const first = section.getElementsByTagNameNS('*', 'sldId')[0]
      return first ? [[attr(first, 'id') ?? '', attr(section, 'name') ?? '']] : []
    }),
  )
}
