// OpenDocument elements are told by their local names: programs bind the namespaces to prefixes as they like.
import type { XmlElement } from '../plain-tree'

type Maybe<Kind extends XmlElement = XmlElement> = Kind | undefined | null

// What lies in an element is of its kind.
const first = <Kind extends XmlElement>(parent: Maybe<Kind>) => parent?.firstElementChild as Maybe<Kind>
const next = <Kind extends XmlElement>(child: Kind) => child.nextElementSibling as Maybe<Kind>

/** Elements by their local name; all of them without one. */
export function kids<Kind extends XmlElement>(parent: Maybe<Kind>, name?: string): Kind[] {
  const found: Kind[] = []
  for (let child = first(parent); child; child = next(child))
    if (name === undefined || child.localName === name) found.push(child)
  return found
}

export function kid<Kind extends XmlElement>(parent: Maybe<Kind>, name: string): Kind | undefined {
  for (let child = first(parent); child; child = next(child)) if (child.localName === name) return child
  return undefined
}

/** At any depth, in document order. */
export const deep = <Kind extends XmlElement>(parent: Maybe<Kind>, name: string): Kind[] => [
  ...((parent?.getElementsByTagNameNS('*', name) ?? []) as Iterable<Kind>),
]

export function attr(element: Maybe, name: string): string | undefined {
  if (!element) return undefined
  // Most attributes have the prefix of their element, and asking for a name is far cheaper than going through them.
  const own = element.getAttribute(`${element.prefix}:${name}`)
  if (own !== null) return own
  // Their names are had without making an object of each.
  const full = element.getAttributeNames().find(one => one === name || one.endsWith(`:${name}`))
  return full === undefined ? undefined : (element.getAttribute(full) ?? undefined)
}

/** A count that a file gives, held within what can be shown; 1 when it gives none. */
export function count(element: XmlElement, name: string, most: number): number {
  const number = Number.parseInt(attr(element, name) ?? '1', 10)
  return Math.min(most, Math.max(1, Number.isNaN(number) ? 1 : number))
}

const POINTS: Readonly<Record<string, number>> = {
  cm: 72 / 2.54,
  mm: 72 / 25.4,
  in: 72,
  inch: 72,
  pt: 1,
  pc: 12,
  px: 0.75,
  '': 0.75,
}

/** A length in points; undefined for percentages and for what is none. */
export function points(length: string | undefined): number | undefined {
  const [, size, unit = ''] = length?.trim().match(/^(-?\d*\.?\d+)\s*([a-z]*)$/) ?? []
  if (size === undefined || !Object.hasOwn(POINTS, unit)) return undefined
  return Number(size) * (POINTS[unit] ?? 1)
}
