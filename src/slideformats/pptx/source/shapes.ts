// The shapes of a page by their numbers. Many files give two shapes one id, so a shape is known by its place in the tree.
import type { XmlElement } from '../../../office/plain-tree'
import { kids } from '../../../office/xml'

/** They hold shapes and are none themselves. */
const HOLDERS = ['p:grpSp', 'mc:AlternateContent', 'mc:Choice', 'mc:Fallback']
const PROPERTIES = ['p:nvGrpSpPr', 'p:grpSpPr', 'p:extLst']

export interface SourceShape<Kind = Element> {
  readonly element: Kind
  /** The child of the tree that the shape is, or lies in. */
  readonly top: Kind
}

export function shapesIn<Kind extends XmlElement>(tree: Kind | undefined): SourceShape<Kind>[] {
  const within = (holder: Kind | undefined, top?: Kind): SourceShape<Kind>[] =>
    kids(holder).flatMap(child => {
      if (PROPERTIES.includes(child.nodeName)) return []
      if (HOLDERS.includes(child.nodeName)) return within(child, top ?? child)
      return [{ element: child, top: top ?? child }]
    })
  return within(tree)
}

export const numbersOf = (tree: XmlElement | undefined): ReadonlyMap<XmlElement, number> =>
  new Map(shapesIn(tree).map(({ element }, number) => [element, number]))
