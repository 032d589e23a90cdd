// Looking up in the XML of Office files. Elements and attributes are asked for by their customary names, such as "w:pPr".
import type { XmlElement } from './plain-tree'

type Maybe<Kind extends XmlElement = XmlElement> = Kind | null | undefined

/** The child elements, all or those of one name. Missing parents have none, so look-ups can be chained. */
export function kids<Kind extends XmlElement>(parent: Maybe<Kind>, name?: string): Kind[] {
  const found: Kind[] = []
  for (let child = first(parent); child; child = next(child))
    if (!name || child.nodeName === name) found.push(child)
  return found
}

/** The first child element of a name. */
export function kid<Kind extends XmlElement>(parent: Maybe<Kind>, name: string): Kind | undefined {
  for (let child = first(parent); child; child = next(child)) if (child.nodeName === name) return child
  return undefined
}

// What lies in an element is of its kind.
const first = <Kind extends XmlElement>(parent: Maybe<Kind>) => parent?.firstElementChild as Maybe<Kind>
const next = <Kind extends XmlElement>(child: Kind) => child.nextElementSibling as Maybe<Kind>

/** All elements of a name at any depth, in document order. */
export const deep = <Kind extends XmlElement>(root: Maybe<Kind>, name: string): Kind[] => [
  ...((root?.getElementsByTagName(name) ?? []) as Iterable<Kind>),
]

/** The first element of a name at any depth. */
export const find = <Kind extends XmlElement>(root: Maybe<Kind>, name: string): Kind | undefined =>
  root?.getElementsByTagName(name)[0] as Kind | undefined

export const attr = (element: Maybe, name: string): string | undefined =>
  element?.getAttribute(name) ?? undefined

/** A whole or decimal number; undefined when the attribute is missing or holds none. */
export function num(element: Maybe, name: string): number | undefined {
  const value = Number.parseFloat(attr(element, name) ?? '')
  return Number.isFinite(value) ? value : undefined
}

/** A part of a whole as drawings write it: thousandths of a percent, or in the strict form "75%". */
export function share(element: Maybe, name: string): number | undefined {
  const value = num(element, name)
  return value === undefined ? undefined : attr(element, name)?.includes('%') ? value / 100 : value / 100_000
}
