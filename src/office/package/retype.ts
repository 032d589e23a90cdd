// Turns a plain package into another kind of its family: a document into a template, or into a document
// with the macros that its file came with.
import { readZip } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'
import { attr, kids } from '../xml'
import { serialised } from '../xml-text'
import { type MacroKeep, restoreMacros, VBA_RELATIONSHIP } from './macros'
import { packageOf, relationshipsPart } from './package'
import { familyOf, hasMacros, isPackageKind, MAIN_PARTS, mainContentType } from './package-kinds'

const CONTENT_TYPES = '[Content_Types].xml'

/** A kind that is no package of this sort, such as "doc", gives the bytes back as they are. */
export async function retypePackage(
  data: Uint8Array<ArrayBuffer>,
  kind: string,
  keep?: MacroKeep | null,
): Promise<Uint8Array<ArrayBuffer>> {
  const family = familyOf(kind)
  if (!family || !isPackageKind(kind)) return data
  const parts = await readZip(data)
  const office = packageOf(parts)
  const types = office.xml(CONTENT_TYPES)
  if (!types) return data

  const main = MAIN_PARTS[family]
  enter(types, main, mainContentType(kind))
  if (keep && hasMacros(kind) && keep.fam === family) {
    restoreMacros(parts, keep)
    for (const { name, ct } of keep.parts) if (ct) enter(types, name, ct)
    const relationships = office.xml(relationshipsPart(main))
    const project = keep.parts[0]
    const folder = main.replace(/[^/]*$/, '')
    const target = project?.name.startsWith(folder) ? project.name.slice(folder.length) : `/${project?.name}`
    if (relationships && addProject(relationships, target))
      parts.set(relationshipsPart(main), serialised(relationships))
  }
  parts.set(CONTENT_TYPES, serialised(types))
  return writeZip(parts, { time: new Date() })
}

/** Names the content type of a part, in place of what was said of it before. */
function enter(types: Element, part: string, contentType: string): void {
  const known = kids(types, 'Override').find(override => attr(override, 'PartName') === `/${part}`)
  const override = known ?? types.appendChild(create(types, 'Override'))
  override.setAttribute('PartName', `/${part}`)
  override.setAttribute('ContentType', contentType)
}

/** Relates the main part to the VBA project; false when it already is. */
function addProject(relationships: Element, target: string): boolean {
  const all = kids(relationships, 'Relationship')
  if (all.some(one => attr(one, 'Type') === VBA_RELATIONSHIP)) return false
  const ids = new Set(all.map(one => attr(one, 'Id')))
  let number = 1
  while (ids.has(`rIdV${number}`)) number++
  const added = relationships.appendChild(create(relationships, 'Relationship'))
  added.setAttribute('Id', `rIdV${number}`)
  added.setAttribute('Type', VBA_RELATIONSHIP)
  added.setAttribute('Target', target)
  return true
}

const create = ({ ownerDocument, namespaceURI }: Element, name: string): Element =>
  ownerDocument.createElementNS(namespaceURI, name)
