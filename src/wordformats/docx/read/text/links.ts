import type { Relationships } from '../../../../office/package/package'
import { attr } from '../../../../office/xml'

/** Where a link leads: outside, to a place in the file there, or to a bookmark here. */
export function linkTarget(relationships: Relationships, link: Element): string | undefined {
  const anchor = attr(link, 'w:anchor')
  const outside = relationships.get(attr(link, 'r:id') ?? '')?.target
  if (outside === undefined) return anchor && `#${anchor}`
  return anchor && !outside.includes('#') ? `${outside}#${anchor}` : outside
}
