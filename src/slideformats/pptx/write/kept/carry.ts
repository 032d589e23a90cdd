// Parts of the deck's source on their way into the new file, with all that they refer to.
import type { SourceFile } from '../../source/open-source'
import type { Draft } from '../page'

export interface Carrier {
  /** Takes a part over as it is, under its own name, and what it refers to. */
  whole(part: string): void
  /** The same under a name of its own, for a second use. Pictures, sounds and films are shared. */
  copy(part: string): string
}

/** `slides` are the parts of the source's slides that are still in the deck. */
export function carrierOf(
  { file, nameOf }: Draft,
  { office, linksOf, typeOf }: SourceFile,
  slides: ReadonlySet<string>,
): Carrier {
  const add = (part: string, name: string) => file.add(name, office.bytes(part) ?? '', typeOf(part))
  const isShared = (part: string) => /^(?:image|audio|video)\//.test(typeOf(part) ?? '')
  const [first = ''] = slides

  function whole(part: string): void {
    if (file.has(part) || !office.bytes(part)) return
    add(part, part)
    for (const [id, { type, address, target, external }] of linksOf(part)) {
      const isSlide = type === 'slide' && !external
      // A slide that was deleted stays away, whoever leads there.
      file.relate(part, address, isSlide && !slides.has(target) ? first : target, external, id)
      if (!external && !isSlide) whole(target)
    }
  }

  function copy(part: string, copies = new Map<string, string>()): string {
    const known = copies.get(part)
    if (known) return known
    if (isShared(part) || !office.bytes(part)) {
      whole(part)
      return part
    }
    const name = nameOf(part)
    copies.set(part, name)
    add(part, name)
    for (const [id, { address, target, external }] of linksOf(part))
      file.relate(name, address, external ? target : copy(target, copies), external, id)
    return name
  }

  return { whole, copy: part => copy(part) }
}
