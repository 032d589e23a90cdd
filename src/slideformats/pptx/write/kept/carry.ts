// Parts of the deck's source on their way into the new file, with all that they refer to.
import { relatedPart } from '../../../../office/package/package'
import type { SourceFile } from '../../source/open-source'
import type { Draft } from '../page'
import { keptBytes } from './fragment'

export interface Carrier {
  /** Takes a part over as it is, under its own name, and what it refers to. Drawings on the way may be changed. */
  whole(part: string, change?: Change): void
  /** The same under a name of its own, for a second use. Pictures, sounds and films are shared. */
  copy(part: string, change?: Change): string
}
export type Change = (root: Element) => void

const DRAWING = /drawingml\.(?:chart|chartshapes|diagram\w+)\+xml$/

/** `slides` are the parts of the source's slides that are still in the deck. */
export function carrierOf(
  { file, nameOf }: Draft,
  { office, linksOf, typeOf }: SourceFile,
  slides: ReadonlySet<string>,
): Carrier {
  const add = (part: string, name: string, change: Change | undefined) => {
    const type = typeOf(part)
    // Charts may bring a theme of their own.
    const isDrawing = DRAWING.test(type ?? '') && !relatedPart(linksOf(part), 'themeOverride')
    const root = change && isDrawing ? office.xml(part) : undefined
    if (root) change?.(root)
    file.add(name, root ? keptBytes(root) : (office.bytes(part) ?? ''), type)
  }
  const isShared = (part: string) => /^(?:image|audio|video)\//.test(typeOf(part) ?? '')
  const [first = ''] = slides

  function whole(part: string, change?: Change): void {
    if (file.has(part) || !office.bytes(part)) return
    add(part, part, change)
    for (const [id, { type, address, target, external }] of linksOf(part)) {
      const isSlide = type === 'slide' && !external
      // A slide that was deleted stays away, whoever leads there.
      file.relate(part, address, isSlide && !slides.has(target) ? first : target, external, id)
      if (!external && !isSlide) whole(target, change)
    }
  }

  function copy(part: string, change?: Change, copies = new Map<string, string>()): string {
    const known = copies.get(part)
    if (known) return known
    if (isShared(part) || !office.bytes(part)) {
      whole(part, change)
      return part
    }
    const name = nameOf(part)
    copies.set(part, name)
    add(part, name, change)
    for (const [id, { address, target, external }] of linksOf(part))
      file.relate(name, address, external ? target : copy(target, change, copies), external, id)
    return name
  }

  return { whole, copy: (part, change) => copy(part, change) }
}
