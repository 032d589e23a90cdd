// Parts that hold no text, such as settings and lists: they go back as the source has them, with all that hangs on them.
import { partCopier } from '../../../../office/package/kept-parts'
import { relatedPart, relationshipsOf } from '../../../../office/package/package'
import type { PackageDraft } from '../../../../office/package/package-draft'
import { parseXml } from '../../../../office/parse-xml'
import { part } from '../../markup'
import type { Source } from './source'
import { tidy } from './tidy'

export function elementOf(name: string, content = ''): Element {
  const element = parseXml(part(name, content, ['w']))
  if (!element) throw new Error(name)
  return element
}

/** The part and what it refers to: embedded fonts, the template, the letters' addresses, pictures of bullets. */
export function copyOf(
  file: PackageDraft,
  { office, relationships }: Source,
  type: 'settings' | 'fontTable' | 'numbering',
): Element | undefined {
  const path = relatedPart(relationships, type) ?? `word/${type}.xml`
  const root = office.xml(path)?.cloneNode(true) as Element | undefined
  if (!root) return undefined
  const copy = partCopier(file, office)
  for (const [id, { address, target, external }] of relationshipsOf(office, path)) {
    const place = external ? target : copy(target)
    if (place) file.relate(`word/${type}.xml`, address, place, external, id)
  }
  tidy(root)
  return root
}
