// What a file says about itself.

import type { Deck } from '../../../deck/types'
import type { PackageDraft } from '../../../office/package/package-draft'
import { attr, find, kids, num } from '../../../office/xml'
import { serialised, XML_DECLARATION, xmlText } from '../../../office/xml-text'
import { CORE_PART, CUSTOM_PART, categoryIn, categoryOf, type Foreign, PROPERTY } from '../marks'
import type { SourceFile } from '../source/open-source'
import { isSlideUntouched, slideOriginOf } from '../source/origins'
import type { Draft } from './page'

/**
 * An empty string counts as missing, since addCore falls back on its own words for both.
 */
export interface Properties {
  title?: string
  author?: string
}

const FORMATS = 'http://schemas.openxmlformats.org'
const VALUES = `xmlns:vt="${FORMATS}/officeDocument/2006/docPropsVTypes"`
const APP_PART = 'docProps/app.xml'

const TYPES = {
  core: `${FORMATS}/package/2006/relationships/metadata/core-properties`,
  corePart: 'application/vnd.openxmlformats-package.core-properties+xml',
  custom: 'application/vnd.openxmlformats-officedocument.custom-properties+xml',
  app: 'application/vnd.openxmlformats-officedocument.extended-properties+xml',
}

/**
 * The first 19 characters end with the seconds; the cut takes off the milliseconds and the Z, so
 * the Z is put back.
 */
const now = (): string => `${new Date().toISOString().slice(0, 19)}Z`

/**
 * For a deck written without a source. The marks are then the only custom property and get number
 * 2, the first that such properties may use.
 */
export function addProperties(draft: Draft, properties: Properties, marks?: string): void {
  const { file, deck } = draft
  addCore(draft, properties)
  addCounts(file, deck)
  if (!marks) return
  const custom = `${XML_DECLARATION}<Properties xmlns="${FORMATS}/officeDocument/2006/custom-properties" ${VALUES}>${markXml(marks, 2)}</Properties>`
  file.relate('', 'custom-properties', CUSTOM_PART)
  file.add(CUSTOM_PART, custom, TYPES.custom)
}

function addCore({ file, deck }: Draft, { title, author }: Properties): void {
  // Read once, so that the times of creation and change are the same.
  const time = now()
  const date = (name: string) => `<dcterms:${name} xsi:type="dcterms:W3CDTF">${time}</dcterms:${name}>`
  const core = [
    `${XML_DECLARATION}<cp:coreProperties xmlns:cp="${FORMATS}/package/2006/metadata/core-properties"`,
    ' xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/"',
    ' xmlns:dcmitype="http://purl.org/dc/dcmitype/" xmlns:xsi="http://www.w3.org/2001/XMLSchema-instance">',
    `<dc:title>${xmlText(title || 'Taqdimot')}</dc:title><dc:creator>${xmlText(author || 'Kelvara')}</dc:creator>`,
    `<cp:category>${xmlText(categoryOf(deck))}</cp:category>${date('created')}${date('modified')}</cp:coreProperties>`,
  ]
  // The empty first argument links from the package itself and not from a part. This type is given
  // as a full address, because it lies under another base than the short names used for the other
  // two.
  file.relate('', TYPES.core, CORE_PART)
  file.add(CORE_PART, core.join(''), TYPES.corePart)
}

/**
 * The id has to differ from that of every other property in the part, so the caller works it out.
 */
const markXml = (marks: string, id: number): string =>
  `<property fmtid="{D5CDD505-2E9C-101B-9397-08002B2CF9AE}" pid="${id}" name="${PROPERTY}"><vt:lpwstr>${xmlText(marks)}</vt:lpwstr></property>`

/** What people say of their files here, and by which program and version others tell which defaults hold in charts. */
const STAYING = ['Template', 'TotalTime', 'Manager', 'Company', 'HyperlinkBase', 'AppVersion']

/** `known` is what the deck's source says. */
function addCounts(file: PackageDraft, deck: Deck, known?: Element): void {
  // Without a source nothing is found: Application falls back on the name here and the fields of
  // STAYING drop out.
  const said = (name: string) => find(known, name)?.textContent
  // The counts come from the deck each time, never from the source, since slides may have been
  // added or removed. Notes of nothing but spaces don't count, just as an empty field of the
  // source isn't carried over.
  const fields = {
    Application: said('Application') || 'Kelvara',
    PresentationFormat: formatOf(deck),
    Slides: deck.slides.length,
    Notes: deck.slides.filter(slide => slide.notes.trim()).length,
    HiddenSlides: deck.slides.filter(slide => slide.hidden).length,
    ...Object.fromEntries(STAYING.flatMap(name => (said(name) ? [[name, said(name)]] : []))),
  }
  const app = Object.entries(fields).map(([name, value]) => `<${name}>${xmlText(String(value))}</${name}>`)
  file.relate('', 'extended-properties', APP_PART)
  file.add(
    APP_PART,
    `${XML_DECLARATION}<Properties xmlns="${FORMATS}/officeDocument/2006/extended-properties" ${VALUES}>${app.join('')}</Properties>`,
    TYPES.app,
  )
}

/** What the deck's source says about itself stays: its author, its keywords, the properties that others gave it. */
export function keepProperties(
  draft: Draft,
  source: SourceFile,
  properties: Properties,
  marks: string,
  foreign: Foreign,
): void {
  const { file, deck } = draft
  const { office, linksOf } = source
  const core = office.xml(CORE_PART)
  // Only the time of change is renewed; the time of creation stays as the source has it.
  const modified = find(core, 'dcterms:modified')
  if (modified) modified.textContent = now()
  // This must come before core is serialised, or the category would miss the file.
  if (foreign === 'shapes') nameTheme(core, deck)
  // A source without core properties gets new ones only when foreign is 'shapes'; otherwise the
  // file goes without them.
  if (core) {
    file.relate('', TYPES.core, CORE_PART)
    file.add(CORE_PART, serialised(core), TYPES.corePart)
  } else if (foreign === 'shapes') addCore(draft, properties)
  addCounts(file, deck, office.xml(APP_PART))

  const known = office.xml(CUSTOM_PART)
  // The old mark goes first, because the next two steps read the properties again. Left in, it
  // would be written a second time beside the new one.
  for (const property of kids(known)) if (attr(property, 'name') === PROPERTY) property.remove()
  // The mark takes the number after the highest: with 2 and 5 in use it gets 6. With none in use,
  // the 1 makes it 2.
  const last = Math.max(1, ...kids(known).map(property => num(property, 'pid') ?? 0))
  // Each property is serialised by itself and so brings the namespace declarations it needs into
  // the new root.
  const others = kids(known).map(property => new XMLSerializer().serializeToString(property))
  const custom = `${XML_DECLARATION}<Properties xmlns="${FORMATS}/officeDocument/2006/custom-properties" ${VALUES}>${others.join('')}${markXml(marks, last + 1)}</Properties>`
  file.relate('', 'custom-properties', CUSTOM_PART)
  file.add(CUSTOM_PART, custom, TYPES.custom)

  // It shows the first slide.
  const [first] = deck.slides
  const origin = first && slideOriginOf(first, source.key)
  // The picture stays only while the first slide is still the first one of the source and
  // unchanged. If it was edited, or another slide moved before it, the file gets no thumbnail.
  const isSame = first && origin?.slide === 0 && isSlideUntouched(first, origin, source.key)
  const thumbnail = [...linksOf('').values()].find(({ type }) => isSame && type === 'thumbnail')
  const picture = thumbnail && office.bytes(thumbnail.target)
  if (picture) {
    file.relate('', thumbnail.address, thumbnail.target)
    file.add(thumbnail.target, picture)
  }
}

/** By this the suite knows its own themes again. */
function nameTheme(core: Element | undefined, deck: Deck): void {
  // Nothing is lost without core, as addCore then writes the category itself.
  if (!core) return
  const known = categoryIn(core)
  // A category that is there is overwritten in place, so there is never a second one. A new one
  // takes the namespace of its root, which makes it a true sibling of the other fields.
  const category = known ?? core.ownerDocument.createElementNS(core.namespaceURI, 'cp:category')
  category.textContent = categoryOf(deck)
  if (!known) core.append(category)
}

const formatOf = ({ size }: Deck): string =>
  size === '4:3' ? 'On-screen Show (4:3)' : size === '16:9' ? 'Widescreen' : 'Custom'
