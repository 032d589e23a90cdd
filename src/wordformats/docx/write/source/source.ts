// The file that a document was opened from, as far as it is needed again: what the page doesn't show goes back
// as it was.
import {
  mainPart,
  type OfficePackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../../../office/package/package'
import { parseXml } from '../../../../office/parse-xml'
import { textOfPart } from '../../../../office/part-text'
import { find } from '../../../../office/xml'
import { sectionsOf, shownSections } from '../../read/parts/sections'
import { withoutPlainText } from './plain-paragraphs'

export interface Source {
  readonly office: OfficePackage
  /** The name of the main part. */
  readonly part: string
  /** The text, without what needn't go back. */
  readonly main?: Element
  readonly relationships: Relationships
  readonly sections: readonly Element[]
  /** Those up to the one whose pages the document shows. */
  readonly shown: readonly Element[]
  /** A part of the main part, such as "styles". It is only read. */
  related(type: string): Element | undefined
}

export function readSource(office: OfficePackage): Source {
  const main = mainPart(office) ?? 'word/document.xml'
  const relationships = relationshipsOf(office, main)
  const bytes = office.bytes(main)
  const document = bytes && parseXml(textThatGoesBack(bytes))
  const parts = new Map<string, Element | undefined>()
  return {
    office,
    part: main,
    main: document,
    relationships,
    sections: document ? sectionsOf(document) : [],
    shown: document ? shownSections(document) : [],
    related(type) {
      if (!parts.has(type))
        parts.set(type, office.xml(relatedPart(relationships, type) ?? `word/${type}.xml`))
      return parts.get(type)
    },
  }
}

const texts = new WeakMap<Uint8Array, string>()

function textThatGoesBack(main: Uint8Array): string {
  const text = texts.get(main) ?? textOfPart(withoutPlainText(main))
  texts.set(main, text)
  return text
}

export const PROPERTIES: readonly string[] = [
  'dc:title',
  'dc:subject',
  'dc:creator',
  'cp:keywords',
  'dc:description',
  'cp:category',
  'cp:contentStatus',
  'cp:version',
  'cp:lastPrinted',
  'dc:identifier',
  'dc:language',
]

const coreOf = ({ office }: Source): Element | undefined =>
  office.xml(relatedPart(relationshipsOf(office, ''), 'core-properties') ?? 'docProps/core.xml')

/** What the source says of itself: title, subject, who made it. */
export function propertiesOf(source: Source): Record<string, string> {
  const core = coreOf(source)
  const said = PROPERTIES.map(name => [name, find(core, name)?.textContent ?? ''] as const)
  return Object.fromEntries(said.filter(([, text]) => text))
}

/** When it was made, which the text may name, too. */
export const createdOf = (source: Source): string | undefined =>
  find(coreOf(source), 'dcterms:created')?.textContent || undefined

/** For whom it was made, which fields in the text may name, and the place from which its links count. */
export function ownersOf({ office }: Source): Record<string, string> {
  const app = office.xml(
    relatedPart(relationshipsOf(office, ''), 'extended-properties') ?? 'docProps/app.xml',
  )
  const said = ['Manager', 'Company', 'HyperlinkBase'].map(
    name => [name, find(app, name)?.textContent ?? ''] as const,
  )
  return Object.fromEntries(said.filter(([, text]) => text))
}

/** The part with the properties that its owners thought of themselves. */
export const ownProperties = ({ office }: Source): Uint8Array | undefined =>
  office.bytes(relatedPart(relationshipsOf(office, ''), 'custom-properties') ?? 'docProps/custom.xml')
