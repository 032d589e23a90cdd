// The shapes of a page by their numbers. Many files give two shapes one id, so a shape is known by its place in the tree.
import { kids } from '../../../office/xml'

/** They hold shapes and are none themselves. */
const HOLDERS = ['p:grpSp', 'mc:AlternateContent', 'mc:Choice', 'mc:Fallback']
const PROPERTIES = ['p:nvGrpSpPr', 'p:grpSpPr', 'p:extLst']

export interface SourceShape {
  readonly element: Element
  /** The child of the tree that the shape is, or lies in. */
  readonly top: Element
}

export function shapesIn(tree: Element | undefined): SourceShape[] {
  const within = (holder: Element | undefined, top?: Element): SourceShape[] =>
    kids(holder).flatMap(child => {
      if (PROPERTIES.includes(child.nodeName)) return []
      if (HOLDERS.includes(child.nodeName)) return within(child, top ?? child)
      return [{ element: child, top: top ?? child }]
    })
  return within(tree)
}

export const numbersOf = (tree: Element | undefined): ReadonlyMap<Element, number> =>
  new Map(shapesIn(tree).map(({ element }, number) => [element, number]))
