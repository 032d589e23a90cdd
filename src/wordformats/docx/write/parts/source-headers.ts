// The headers and footers that a file came with, copied as they are with everything they refer to: pictures,
// and whatever else hangs on them. Only the names of the parts change.
import {
  contentTypesOf,
  mainPart,
  type OfficePackage,
  relatedPart,
  relationshipsOf,
  relationshipsPart,
  resolvePart,
} from '../../../../ooxml/package'
import { relativeTo } from '../../../../ooxml/package-draft'
import { attr, find, kid, kids, num } from '../../../../ooxml/xml'
import { serialised } from '../../../../ooxml/xml-text'
import { isOn } from '../../read/properties'
import { headerReferences, sectionsOf } from '../../read/sections'
import { type HeaderReference, referTo } from '../headers'
import { type Draft, MAIN_PART } from '../story'
import { stylesNamedIn } from './source-styles'
import type { ForeignStyles } from './styles'

export interface SourceHeaders {
  readonly references: readonly HeaderReference[]
  /** The first page has headers of its own. */
  readonly titlePage: boolean
  readonly evenAndOdd: boolean
  /** How far they stand from the edges of the paper, in twips; absent for the usual distance. */
  readonly fromTop?: number
  readonly fromBottom?: number
  /** The styles that they name. */
  readonly styles?: ForeignStyles
}

/** Copies the headers and footers that are in force at the end of the source. */
export function copyHeaders(draft: Draft, source: OfficePackage): SourceHeaders {
  const main = mainPart(source) ?? 'word/document.xml'
  const document = source.xml(main)
  const relationships = relationshipsOf(source, main)
  const sections = document ? sectionsOf(document) : []
  const copy = copier(draft, source)
  const parts = new Set<string>()
  const references = headerReferences(sections).flatMap(({ kind, type, id }) => {
    const part = relationships.get(id)?.target
    const name = part && copy(part, 'word/')
    if (!name) return []
    parts.add(part)
    return [referTo(draft, kind, type, name)]
  })
  // Fonts and colours by their roles
  const theme = references.length > 0 && relatedPart(relationships, 'theme')
  const copiedTheme = theme && copy(theme, 'word/theme/')
  if (copiedTheme) draft.file.relate(MAIN_PART, 'theme', copiedTheme)
  const margins = kid(sections.at(-1), 'w:pgMar')
  const settings = source.xml(relatedPart(relationships, 'settings') ?? 'word/settings.xml')
  return {
    references,
    titlePage: isOn(kid(sections.at(-1), 'w:titlePg')),
    fromTop: num(margins, 'w:header'),
    fromBottom: num(margins, 'w:footer'),
    evenAndOdd: isOn(kid(settings, 'w:evenAndOddHeaders')),
    styles: parts.size > 0 ? stylesNamedIn([...parts].map(source.xml), source, relationships) : undefined,
  }
}

type Copier = (part: string, folder: string) => string | undefined

/** Copies a part into a folder, once, and gives its new name; undefined when there is no such part. */
function copier({ file }: Draft, source: OfficePackage): Copier {
  const typeOf = contentTypesOf(source)
  const copies = new Map<string, string>()
  const copy: Copier = (part, folder) => {
    const known = copies.get(part)
    if (known) return known
    const content = source.bytes(part)
    if (!content) return undefined
    const name = freeName(file.has, folder, part)
    copies.set(part, name)
    file.add(name, content, typeOf(part))

    const relationships = source.xml(relationshipsPart(part))
    for (const relationship of kids(relationships, 'Relationship')) {
      if (attr(relationship, 'TargetMode') === 'External') continue
      const target = copy(resolvePart(part, attr(relationship, 'Target') ?? ''), 'word/media/')
      if (target) relationship.setAttribute('Target', relativeTo(name, target))
    }
    if (relationships) file.add(relationshipsPart(name), serialised(relationships))
    return name
  }
  return copy
}

/** "orig_" tells copies from the parts of the new file; a copy of a copy has it once. */
function freeName(isTaken: (name: string) => boolean, folder: string, part: string): string {
  const [, stem = '', ending = ''] = part.match(/([^/]*?)(\.\w+)?$/) ?? []
  const base = `${folder}orig_${stem.replace(/^(orig_)+/, '')}`
  let name = base + ending
  for (let number = 2; isTaken(name); number++) name = `${base}_${number}${ending}`
  return name
}

/** Who made the source. */
export const creatorOf = (source: OfficePackage): string =>
  find(
    source.xml(relatedPart(relationshipsOf(source, ''), 'core-properties') ?? 'docProps/core.xml'),
    'dc:creator',
  )?.textContent ?? ''
