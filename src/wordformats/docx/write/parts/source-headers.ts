// The headers and footers that a file came with, copied as they are with everything they refer to: pictures,
// and whatever else hangs on them. Only the names of the parts change.
import { contentTypesOf, type OfficePackage, relationshipsPart, resolvePart } from '../../../../ooxml/package'
import { type PackageDraft, relativeTo } from '../../../../ooxml/package-draft'
import { attr, kid, kids } from '../../../../ooxml/xml'
import { serialised } from '../../../../ooxml/xml-text'
import { isOn } from '../../read/parts/properties'
import { headerReferences } from '../../read/parts/sections'
import type { Draft } from '../story'
import { type HeaderReference, referTo } from './headers'
import type { Source } from './source'
import { stylesNamedIn } from './source-styles'
import type { ForeignStyles } from './styles'

export interface SourceHeaders {
  readonly references: readonly HeaderReference[]
  /** The first page has headers of its own, and so have pages with even numbers. */
  readonly titlePage: boolean
  readonly evenAndOdd: boolean
  /** The styles that they name. */
  readonly styles?: ForeignStyles
}

/** Copies the headers and footers that are in force at the end of the source. */
export function copyHeaders(draft: Draft, source: Source): SourceHeaders {
  const { office, relationships, sections } = source
  const copy = copier(draft.file, office)
  const parts = new Set<string>()
  const references = headerReferences(sections).flatMap(({ kind, type, id }) => {
    const part = relationships.get(id)?.target
    const name = part && copy(part, 'word/')
    if (!name) return []
    parts.add(part)
    return [referTo(draft, kind, type, name)]
  })
  if (parts.size > 0) draft.keepTheme()
  return {
    references,
    titlePage: isOn(kid(sections.at(-1), 'w:titlePg')),
    evenAndOdd: isOn(kid(source.related('settings'), 'w:evenAndOddHeaders')),
    styles: parts.size > 0 ? stylesNamedIn([...parts].map(office.xml), source) : undefined,
  }
}

type Copier = (part: string, folder: string) => string | undefined

/** Copies a part into a folder, once, and gives its new name; undefined when there is no such part. */
export function copier(file: PackageDraft, source: OfficePackage): Copier {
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
